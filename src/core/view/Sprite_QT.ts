import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import type { Bitmap } from '../../engine/view/base/Bitmap.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'

export interface BounceOptions {
  x: number
  y: number
  minY: number
  maxY: number
  /** Steps of one fall. */
  duration: number
  /** Steps of one squash. */
  scaleDuration: number
  minScaleY: number
}

/** Hops on the spot for ever: falls, squashes on the ground, springs back. */
export class Sprite_QT extends Sprite {
  private readonly _animation = new AnimationController()

  constructor(bitmap: Bitmap, options: BounceOptions) {
    super(bitmap)
    const { x, y, minY, maxY, duration, scaleDuration, minScaleY } = options
    this.anchor.y = 1
    this.position.set(x, y)
    const rest = Math.round((scaleDuration * 4) / 3)
    this._animation.add(this, {
      loop: true,
      data: [
        { property: 'y', to: maxY, duration, easingType: 'easeInQuad' },
        { property: 'y', to: minY, duration, easingType: 'easeOutQuad', delay: rest },
      ],
    })
    const left = duration - (scaleDuration * 5) / 3
    this._animation.add(this, {
      loop: true,
      data: [
        { property: 'scaleY', to: 1, duration, easingType: 'linear' },
        { property: 'scaleY', to: minScaleY, duration: scaleDuration, easingType: 'easeOutQuad' },
        { property: 'scaleY', to: 1, duration: scaleDuration * 2, easingType: 'easeOutBackCat' },
        { property: 'scaleY', to: 1, duration: left, easingType: 'linear' },
      ],
    })
  }

  get scaleY(): number {
    return this.scale.y
  }

  set scaleY(scale: number) {
    this.scale.y = scale
  }

  pause(): void {
    this._animation.pause(this)
  }

  resume(): void {
    this._animation.resume(this)
  }

  override update(): void {
    super.update()
    this._animation.update()
  }
}
