import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { view } from '../../../engine/model/ports.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import type { EasingName } from '../../../engine/model/tween/easing.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { type AlbumEntry, cutOut } from './Sprite_Gallery.ts'

const grow = 25
const fade = 22

/** Shows an entry of the album over the whole screen, one picture after the other. */
export class Sprite_CG extends Sprite {
  /** Called when it is back in the album. */
  pressCancel: () => void = () => {}
  private readonly _animation = new AnimationController()
  /** The first picture on top. */
  private readonly pictures = this.addChild(new Sprite())
  private _showIndex = 0
  private isOpen = false
  private thumbnail: Sprite | null = null

  constructor() {
    super()
    this.visible = false
  }

  /** It grows out of its small picture, and takes keys and touches once it is there. */
  setup({ pictures, thumbnail }: AlbumEntry): void {
    this.visible = true
    this._showIndex = 0
    this.thumbnail = thumbnail
    for (const picture of pictures.toReversed())
      this.pictures.addChild(cutOut(picture, view.width)).scale.set(picture.scale)
    const { x, y, scale } = this.smallPlace()
    this.pictures.position.set(x, y)
    this.pictures.scale.set(scale)
    this.resize({ x: 0, y: 0, scale: 1 }, 'easeOutQuart', () => {
      this.isOpen = true
    })
  }

  unsetup(): void {
    this.isOpen = false
    this.resize(this.smallPlace(), 'easeInQuart', () => {
      for (const picture of [...this.pictures.children]) picture.destroy()
      this.visible = false
      this.pressCancel()
    })
  }

  /** Where the small picture is on the screen, and how small. */
  private smallPlace(): { x: number; y: number; scale: number } {
    const { x, y } = this.thumbnail!.getGlobalPosition()
    return { x, y, scale: (this.thumbnail!.height * this.thumbnail!.scale.y) / view.height }
  }

  private resize(
    to: { x: number; y: number; scale: number },
    easing: EasingName,
    complete: () => void,
  ): void {
    const { pictures, _animation } = this
    _animation.run(pictures.scale, 'x', to.scale, grow, easing)
    _animation.run(pictures.scale, 'y', to.scale, grow, easing)
    _animation.run(pictures, 'x', to.x, grow, easing)
    _animation.run(pictures, 'y', to.y, grow, easing, complete)
  }

  override update(): void {
    super.update()
    this._animation.update()
    if (this.isOpen) this.updateInput()
  }

  private updateInput(): void {
    if (Input.isUITriggered('cancel')) {
      SoundManager.playCancel()
      this.unsetup()
    } else if (Input.isUITriggered('ok') || TouchInput.isTriggered()) this.turn()
  }

  /** The next picture lies under this one; after the last, the album. */
  private turn(): void {
    const { children } = this.pictures
    if (this._showIndex >= children.length - 1) this.unsetup()
    else this._animation.run(children[children.length - 1 - this._showIndex++]!, 'alpha', 0, fade)
  }
}
