import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { guideOf } from './guideButtons.ts'
import { PadPlate } from './PadPlate.ts'
import { Sprite_GuideRow } from './Sprite_GuideRow.ts'

const pad = { edgeName: 'task_guide_pad_edge', innerName: 'task_guide_pad_inner' }
const row = { textSize: 18, scale: 0.75, height: 40 }

/** A guide on a plate as long as itself. Its middle is its origin. */
export class GuidePlate extends Sprite {
  textWidth = 0

  /** In the words and with the keys that hold now. */
  show(key: string): void {
    for (const child of this.removeChildren()) child.destroy()
    const words = new Sprite_GuideRow(guideOf(key), row)
    this.textWidth = words.rowWidth
    this.addChild(new PadPlate(pad, this.textWidth))
    this.addChild(words).x = -Math.round(this.textWidth / 2)
  }

  /** From the middle to either end. */
  reach(): number {
    return this.textWidth / 2 + ImageManager.loadUI(pad.edgeName).width
  }
}
