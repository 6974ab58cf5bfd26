import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'

/** A head at one end of a text, which never sits still. */
export class RockingCat extends Sprite {
  private readonly _animation = new AnimationController()

  /** `turns`: where it leans to, in radians, from one to the next in `beat` steps, and all over again. */
  constructor(picture: string, turns: readonly number[], beat: number) {
    super(ImageManager.loadUI(picture))
    this.anchor.set(0.5)
    this._animation.add(this, {
      loop: true,
      data: turns.map(to => ({ property: 'rotation', to, duration: beat, easingType: 'linear' })),
    })
  }

  override update(): void {
    super.update()
    this._animation.update()
  }
}

/** One for the left end and one for the right, which is its mirror. `turn`: where the left one leans to first. */
export function twoCats(picture: string, turn: number, beat: number): readonly [RockingCat, RockingCat] {
  const [left, right] = [
    new RockingCat(picture, [turn, -turn], beat),
    new RockingCat(picture, [-turn, turn], beat),
  ]
  right.scale.x = -1
  return [left, right]
}
