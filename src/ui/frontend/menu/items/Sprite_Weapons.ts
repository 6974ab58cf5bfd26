import { SoundManager } from '../../../../engine/devices/audio/SoundManager.ts'
import { $gamePlayer } from '../../../../engine/model/game.ts'
import { ImageManager } from '../../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../../engine/view/base/Sprite.ts'
import { type GridItem, type GridLayout, Sprite_ItemBase } from './Sprite_ItemBase.ts'

const layout: GridLayout = {
  category: 'weapons',
  halo: 'menu_item_selected_back1',
  columns: 4,
  nudges: [0, 1, 0, 1],
  desc: { x: 39, y: 69, width: 214, height: 96 },
}
const markPlace = { x: -5, y: 16 }

/** Calls `f` for each thing of a kind that the heroine can wear. */
type Fold = (f: (idx: number, row: { desc: string }, owned: boolean) => void) => void

const itemsOf = (fold: Fold): GridItem[] => {
  const items: GridItem[] = []
  fold((_, { desc }, owned) => items.push({ desc, num: owned ? 1 : 0 }))
  return items
}

/** The fish that the heroine strikes with. She holds one of them. */
export class Sprite_Weapons extends Sprite_ItemBase {
  private readonly marks: readonly Sprite[]

  constructor(gridLayout: GridLayout = layout, fold: Fold = f => $gamePlayer.actor().foldWeapons(f)) {
    super(gridLayout, itemsOf(fold))
    this.marks = this.icons.map(icon => {
      const mark = icon.addChild(new Sprite(ImageManager.loadUI('menu_item_equip')))
      mark.anchor.set(0.5)
      mark.position.copyFrom(markPlace)
      return mark
    })
  }

  isEquip(index: number): boolean {
    return $gamePlayer.actor().isWeaponEquip(index)
  }

  /** Answers whether that did anything. */
  changeEquip(index: number): boolean {
    return $gamePlayer.actor().changeWeapon(index)
  }

  override pressOk(index: number): void {
    if (this.items[index]!.num > 0 && this.changeEquip(index)) SoundManager.playOk()
  }

  override update(): void {
    super.update()
    for (const [i, mark] of this.marks.entries()) mark.visible = this.isEquip(i)
  }
}
