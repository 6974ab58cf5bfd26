/*
 * Steps through four cells of the window skin, fading in while shown and vanishing at once when
 * not.
 */
import { Sprite } from '../base/Sprite.ts'
import { pauseCell, pauseLeft, skinBitmap } from './skin.ts'

const stepsPerCell = 15

/** Tells that the window waits for the player. */
export class PauseSign extends Sprite {
  shown = false
  private steps = 0

  constructor() {
    super(skinBitmap())
    this.anchor.set(0.5, 1)
    this.showCell(0)
    this.alpha = 0
  }

  override update(): void {
    super.update()
    this.alpha = this.shown ? Math.min(this.alpha + 0.1, 1) : 0
    if (!this.shown) return
    this.steps++
    // A new cell at every 15th step: step 45 shows cell 3, step 60 cell 0 again.
    if (this.steps % stepsPerCell === 0) this.showCell((this.steps / stepsPerCell) % 4)
  }

  private showCell(cell: number): void {
    this.showPart(pauseLeft + (cell % 2) * pauseCell, Math.floor(cell / 2) * pauseCell, pauseCell, pauseCell)
  }
}
