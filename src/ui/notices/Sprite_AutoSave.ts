import { Sprite_KeyFrameAnimation } from '../../core/view/Sprite_KeyFrameAnimation.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { device, view } from '../../engine/model/ports.ts'
import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { $gameMessage } from '../../model/globals.ts'

const turn = 30
const showing = { steps: 55, fade: 24 } as const

/** A cat turns round after each save that the game made itself. */
export class Sprite_AutoSave extends Sprite {
  private readonly _animation = new AnimationController()

  constructor() {
    super()
    const back = this.addChild(new Sprite_KeyFrameAnimation('autosave_back', 4, 'img/ui/', 10))
    back.anchor.set(0.5)
    back.adjustAnchor()
    back.scale.set(0.3)
    back.y = -32
    const cat = this.addPicture('autosave_cat', 0)
    this.addPicture('autosave_text', 64)
    this._animation.add(cat, {
      loop: true,
      data: [{ property: 'rotation', from: 0, to: Math.PI * 2, duration: turn, easingType: 'linear' }],
    })
    if (device.phone) this.position.set(view.width - 360, 96)
    else this.position.set(view.width - 124, view.height - 110)
    this.alpha = 0
  }

  private addPicture(name: string, y: number): Sprite {
    const sprite = this.addChild(new Sprite(ImageManager.loadUI(name)))
    sprite.anchor.set(0.5)
    sprite.y = y
    return sprite
  }

  override update(): void {
    super.update()
    if (DataManager.pollAutoSaveRequest()) {
      this.alpha = 1
      this._animation.clear(this)
      const { steps: delay, fade: duration } = showing
      this._animation.add(this, {
        data: [{ property: 'alpha', to: 0, duration, delay, easingType: 'linear' }],
      })
    }
    if (this.alpha > 0) this._animation.update()
    // there, a story has its own cat
    this.visible = !$gameMessage.isBusy()
  }
}
