/*
 * Starts a fade in and a fade out whenever the picture changes, and steps them in `update` after
 * the base class.
 */
import { Sprite_KeyFrameAnimation } from '../../../core/view/Sprite_KeyFrameAnimation.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'

/** Each picture fades in and out. */
export class Sprite_KeyFrameAnimationEx extends Sprite_KeyFrameAnimation {
  private readonly _animation = new AnimationController()
  private readonly _fadeTime: number
  private readonly _stayTime: number

  constructor(prefix: string, frameCount: number, folder: string, frameSpeed: number, fadeTime = 0) {
    super(prefix, frameCount, folder, frameSpeed)
    this._fadeTime = fadeTime
    // A picture's time less both fades: 24 with fades of 8 leaves 8. `frameSpeed` has to be at
    // least twice `fadeTime`, or this is negative.
    this._stayTime = frameSpeed - 2 * fadeTime
  }

  override update(): void {
    super.update()
    this._animation.update()
  }

  protected override onFrameIdxChange(): void {
    const fade = { property: 'alpha', duration: this._fadeTime, easingType: 'linear' } as const
    // Ends the last picture's fade, which would write alpha too.
    this._animation.clear(this)
    this.alpha = 0
    this._animation.add(this, {
      data: [
        { ...fade, to: 1 },
        { ...fade, to: 0, delay: this._stayTime },
      ],
    })
  }
}
