import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'

const blink = 50

/** Blinks on the side where a list or an album has more to show. */
export class Sprite_MoveSign extends Sprite {
  private readonly _animation = new AnimationController()

  constructor(name: string) {
    super(ImageManager.loadUI(name))
    const fade = { property: 'alpha', duration: blink, easingType: 'linear' } as const
    this.anchor.set(0.5)
    this._animation.add(this, {
      loop: true,
      data: [
        { ...fade, to: 0 },
        { ...fade, to: 1 },
      ],
    })
  }

  override update(): void {
    super.update()
    this._animation.update()
  }
}
