import { Graphics as Shape } from 'pixi.js'
import { SoundManager } from '../../engine/devices/audio/SoundManager.ts'
import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { TextManager } from '../../engine/model/data/TextManager.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { Sprite_UnderlineTextLink } from './Sprite_UnderlineTextLink.ts'

/** So far the plate under the link reaches beyond its letters, which are dark by day and by night. */
const plate = { x: 12, y: 7, radius: 12, colour: 0xffffff, alpha: 0.85 } as const

/** What the publisher's release shows beside the commands of the title: the age rating, and the way to the policy. */
export class PublisherMarks extends Sprite {
  private readonly rating = new Sprite(ImageManager.loadUI('cadpa'))
  private readonly policy = new Sprite_UnderlineTextLink(TextManager.get('STATIC_TEXT_POLICY_LINK') ?? '')
  private readonly onRating: () => void
  private readonly onPolicy: () => void

  constructor(onRating: () => void, onPolicy: () => void) {
    super()
    this.onRating = onRating
    this.onPolicy = onPolicy
    this.rating.position.set(18, 12)
    this.policy.position.set(140, 40)
    this.addChild(this.rating, this.policyPlate(), this.policy)
    this.visible = false
  }

  private policyPlate(): Shape {
    const { x, y, width, height } = this.policy
    return new Shape()
      .roundRect(x - plate.x, y - plate.y, width + 2 * plate.x, height + 2 * plate.y, plate.radius)
      .fill(plate)
  }

  override update(): void {
    super.update()
    if (!this.visible || !TouchInput.isTriggered()) return
    if (this.rating.isBeingTouched()) this.answer(this.onRating)
    if (this.policy.isBeingTouched()) this.answer(this.onPolicy)
  }

  private answer(callback: () => void): void {
    SoundManager.playOk()
    callback()
  }
}
