import { Sprite } from '../../engine/view/base/Sprite.ts'

/** The picture of a key or button in a guide. It stands on the middle line of its row, and knows when it is obeyed. */
export abstract class Sprite_GuideButtonBase extends Sprite {
  /** Called in each step in which the player does what the picture shows. */
  pressButton: (() => void) | null = null

  /** What it takes up in its row. */
  abstract allWidth(): number
  abstract allHeight(): number
  abstract checkButtonPressed(): boolean

  override update(): void {
    super.update()
    if (this.checkButtonPressed()) this.pressButton?.()
  }
}
