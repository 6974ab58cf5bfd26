import { Sprite_KeyFrameAnimation } from '../../core/view/Sprite_KeyFrameAnimation.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { device, view } from '../../engine/model/ports.ts'
import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { type Area, areaAt, wayClear } from '../hud/areas.ts'

const turn = 30
/** Around its place: the pictures above, the word below. */
const size = { left: -70, top: -44, right: 70, bottom: 80 } as const
const showing = { steps: 55, fade: 24 } as const

/** A cat that turns round for a moment whenever the game has saved itself. */
export class Sprite_AutoSave extends Sprite {
  private readonly _animation = new AnimationController()
  private readonly taken: () => readonly Area[]
  private showNextFrame = false

  /** `taken`: what it keeps clear of. */
  constructor(taken: () => readonly Area[] = () => []) {
    super()
    this.taken = taken
    const back = this.addChild(new Sprite_KeyFrameAnimation('autosave_back', 4, 'img/ui/', 10))
    back.anchor.set(0.5)
    back.adjustAnchor()
    back.scale.set(0.3)
    back.y = -32
    const cat = this.addChild(new Sprite(ImageManager.loadUI('autosave_cat')))
    cat.anchor.set(0.5)
    const text = this.addChild(new Sprite(ImageManager.loadUI('autosave_text')))
    text.anchor.set(0.5)
    text.y = 64
    this._animation.add(cat, {
      loop: true,
      data: [{ property: 'rotation', from: 0, to: Math.PI * 2, duration: turn, easingType: 'linear' }],
    })
    this.alpha = 0
    this.updatePosition()
  }

  private updatePosition(): void {
    const [x, y] = device.phone ? [view.width - 360, 96] : [view.width - 124, view.height - 110]
    this.position.set(x, y + this.shift(areaAt(x, y, size)))
  }

  /** Upwards: below lie a phone's buttons. It only comes near those when there is no room above. */
  private shift(place: Area): number {
    const up = wayClear('up', this.taken(), place)
    return place.top + up >= 0 ? up : wayClear('down', this.taken(), place)
  }

  override update(): void {
    super.update()
    this.checkPopup()
    if (this.alpha === 0) return
    this._animation.update()
    this.updatePosition()
  }

  /** Saving takes its time: the cat comes in the step after. */
  private checkPopup(): void {
    if (this.showNextFrame) {
      this.alpha = 1
      this._animation.clear(this)
      const { steps: delay, fade: duration } = showing
      this._animation.add(this, {
        data: [{ property: 'alpha', to: 0, duration, delay, easingType: 'linear' }],
      })
    }
    this.showNextFrame = DataManager.pollAutoSaveRequest()
  }
}
