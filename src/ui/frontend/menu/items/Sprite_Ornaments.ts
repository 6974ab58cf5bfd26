import { textOf, textPicture } from '../../../../core/view/textPicture.ts'
import { SoundManager } from '../../../../engine/devices/audio/SoundManager.ts'
import { TextManager } from '../../../../engine/model/data/TextManager.ts'
import { $gamePlayer } from '../../../../engine/model/game.ts'
import { DrawnSprite } from '../../../../engine/view/base/DrawnSprite.ts'
import { descStyle, type GridLayout } from './Sprite_ItemBase.ts'
import { Sprite_Weapons } from './Sprite_Weapons.ts'

const layout: GridLayout = {
  category: 'ornaments',
  halo: 'menu_item_selected_back3',
  columns: 13,
  nudges: [-2, -3, -2, -3, -2, -3, -4, -3, -4, -3, -4, -5, -6],
  desc: { x: 39, y: 161, width: 784, height: 48 },
}
const remain = { y: 232, height: 22 }
const flash = { steps: 30, bits: 6 }

/** The heroine's charms, and how many more she can wear. */
export class Sprite_Ornaments extends Sprite_Weapons {
  private readonly remainTips = this.addChild(new DrawnSprite())
  private shownRest = -1
  private flashCounter = 0

  constructor() {
    super(layout, f => $gamePlayer.actor().foldOrnaments(f))
    this.remainTips.y = remain.y
  }

  override isEquip(index: number): boolean {
    return $gamePlayer.actor().isOrnamentEquip(index)
  }

  override changeEquip(index: number): boolean {
    const hasChanged = $gamePlayer.actor().changeOrnament(index)
    if (!hasChanged) this.flashRemainTips()
    return hasChanged
  }

  /** Tells that she can't wear another one. */
  private flashRemainTips(): void {
    this.flashCounter = flash.steps
    SoundManager.playBuzzer()
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this.shownRest = -1
  }

  override update(): void {
    super.update()
    this.refreshRemainTips()
    if (this.flashCounter === 0) return
    this.flashCounter--
    const strength = (this.flashCounter & flash.bits) / flash.bits
    this.remainTips.blendColor = [255, 255, 255, Math.round(strength * 255)]
  }

  private refreshRemainTips(): void {
    const rest = $gamePlayer.actor().ornamentsRest()
    if (rest === this.shownRest) return
    this.shownRest = rest
    const text = TextManager.format(textOf('STATIC_TEXT_ITEM_ORNAMENTS_REMAIN'), `${rest}`)
    this.remainTips.redraw(textPicture(text, this.backWidth, remain.height, descStyle))
  }
}
