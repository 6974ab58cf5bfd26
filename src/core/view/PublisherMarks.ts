import { SoundManager } from '../../engine/devices/audio/SoundManager.ts'
import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { TextManager } from '../../engine/model/data/TextManager.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { Sprite_UnderlineTextLink } from './Sprite_UnderlineTextLink.ts'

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
    this.addChild(this.rating, this.policy)
    this.rating.position.set(18, 12)
    this.policy.position.set(140, 40)
    this.visible = false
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
