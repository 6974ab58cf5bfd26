import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'

/** A head at one end of a text, -1 for the left one. The two are each other's mirror, and never sit still. */
export class RockingCat extends Sprite {
  private readonly side: number
  private readonly turn: number
  private readonly beat: number
  private time = 0

  /** `beat`: steps from one side to the other. */
  constructor(picture: string, side: -1 | 1, turn: number, beat: number) {
    super(ImageManager.loadUI(picture))
    this.side = side
    this.turn = turn
    this.beat = beat
    this.anchor.set(0.5)
    this.scale.x = -side
  }

  override update(): void {
    super.update()
    this.time++
    this.rotation = this.side * this.turn * Math.sin((this.time / this.beat) * Math.PI)
  }
}
