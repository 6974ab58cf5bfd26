import { $gameSystem } from '../../../engine/model/game.ts'
import type { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { isHiddenRegion } from '../../../map/worldgrid/places.ts'
import { $dataRegion } from '../../../persist/story/tables.ts'
import { type SelectOptions, Sprite_SelectBase } from './Sprite_SelectBase.ts'

const lockShift = { x: 1, y: 3 }

/** All regions of the world. Those whose travel stone the heroine hasn't found yet have no name. */
export class Sprite_RegionSelect extends Sprite_SelectBase<number> {
  constructor(options: SelectOptions) {
    const regions = [...$dataRegion.keys()].filter(id => id > 0 && !isHiddenRegion(id))
    super(
      regions.sort((a, b) => a - b),
      options,
    )
    for (const { dataId, back, text } of this.rows) {
      text.visible = $gameSystem.isRegionUnlock(dataId)
      if (text.visible) continue
      back.bitmap = ImageManager.loadUI('transport_command_lock')
      back.position.set(back.x + lockShift.x, back.y + lockShift.y)
    }
    this.refreshAllItems()
  }

  override refreshItemText(region: number, bitmap: Bitmap): void {
    bitmap.drawText($dataRegion.get(region)!.name, 0, 0, bitmap.width, bitmap.height, 'center')
  }

  /** Nobody can touch a lock. */
  override touchedIndex(): number {
    const index = super.touchedIndex()
    return this.rows[index]?.text.visible ? index : -1
  }

  /** The first touch only shows the map of a region. */
  override shouldUseTouchConfirm(): boolean {
    return true
  }

  /** Dragging only moves the list: the chosen region stays, and so does its map beside it. */
  override shouldMoveCursorAfterDrag(): boolean {
    return false
  }
}
