import { type TextStyle, textPicture } from '../../../../core/view/textPicture.ts'
import { SoundManager } from '../../../../engine/devices/audio/SoundManager.ts'
import { $gamePlayer } from '../../../../engine/model/game.ts'
import { ports } from '../../../../engine/model/ports.ts'
import { DrawnSprite } from '../../../../engine/view/base/DrawnSprite.ts'
import { type GridItem, type GridLayout, Sprite_ItemBase } from './Sprite_ItemBase.ts'

const layout: GridLayout = {
  category: 'consumables',
  halo: 'menu_item_selected_back0',
  columns: 6,
  nudges: [0, 1, 0, 1, 0, 1],
  desc: { x: 35, y: 69, width: 348, height: 96 },
}
const countStyle: TextStyle = { fontSize: 16, textColor: '#551717' }
const count = { x: 16, y: 2, width: 36, height: 26 }

/** Food and drink. Choosing something closes the menu, and the heroine has it at once. */
export class Sprite_Consumables extends Sprite_ItemBase {
  constructor() {
    const items: GridItem[] = []
    $gamePlayer.actor().foldConsumables((_, { desc }, num) => items.push({ desc, num }))
    super(layout, items)
    for (const [i, icon] of this.icons.entries()) {
      const { num } = items[i]!
      if (num < 2) continue
      const text = icon.addChild(new DrawnSprite())
      text.redraw(textPicture(`x${num}`, count.width, count.height, countStyle, 'left'))
      text.position.set(count.x, count.y)
    }
  }

  override pressOk(index: number): void {
    const isCat = $gamePlayer.isAngoraCat() && !$gamePlayer.isVoziMode()
    if (isCat || ports.scenes.isChangePending() || !$gamePlayer.actor().requestUseConsumable(index)) return
    SoundManager.playOk()
    ports.scenes.pop()
  }
}
