import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'

const cell = 32
const perRow = 12
/** First row of each kind on the sheet "icons". */
const rows: Readonly<Record<string, number>> = { weapons: 0, consumables: 1, stones: 2, ornaments: 3 }
/** Kinds with a picture of their own. */
const pictures: Readonly<Record<string, string>> = {
  bell: 'bell',
  joycoin: 'joycoin',
  skillst: 'skillst',
  hpst: 'hpst',
  revert_step: 'revert_step',
  normal_attack: 'normal_attack_icon',
  up_attack: 'up_attack_icon',
  down_attack: 'down_attack_icon',
  dash: 'dash_icon',
  hpmax: 'hpmax_icon',
}

/** The picture of a thing that the heroine can own, or of what she can learn. */
export class Sprite_ItemIcon extends Sprite {
  private category = ''

  constructor(category: string, idx = 0) {
    super()
    this.refreshAll(category, idx)
  }

  refreshAll(category: string, idx: number): void {
    this.category = category
    this.bitmap = ImageManager.loadUI(pictures[category] ?? 'icons')
    // cells of the sheet would shine through at each other's edges
    this.bitmap.smooth = false
    this.refreshIdx(idx)
  }

  refreshIdx(idx: number): void {
    const row = rows[this.category]
    if (row === undefined) return
    this.showPart((idx % perRow) * cell, (row + Math.trunc(idx / perRow)) * cell, cell, cell)
  }
}
