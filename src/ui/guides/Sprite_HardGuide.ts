import { type TextStyle, textOf, textPicture, textWidth } from '../../core/view/textPicture.ts'
import { SoundManager } from '../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../engine/devices/input/Input.ts'
import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import type { CardClass } from './cards.ts'
import { twoCats } from './RockingCat.ts'

const opening = 12
/** Steps in which it can't be pressed away by mistake. */
const leastStay = 60
/** `y`: of its middle. */
const line = { y: 388, height: 28, rim: 4 }
const style: TextStyle = { fontSize: 22, textColor: '#ff9bb7', outlineColor: '#ffffff', outlineWidth: 3 }
const cat = { name: 'hard_guide_cat', gap: 28, turn: 0.4, beat: 60 }

/** A card that teaches one thing. It grows, shows what it has to say, and after a while any key closes it. */
export class Sprite_HardGuide extends Sprite {
  pressOk: () => void = () => {}
  private readonly _animation = new AnimationController()
  private readonly plate = this.addChild(new Sprite(ImageManager.loadUI('hard_guide_back')))
  private readonly content = this.addChild(new Sprite())
  private readonly continueLine = this.content.addChild(new Sprite())
  private readonly continueText = this.continueLine.addChild(new DrawnSprite())
  private readonly cats = twoCats(cat.name, cat.turn, cat.beat)
  private time = 0

  constructor(Card: CardClass) {
    super()
    const { width, height } = this.plate
    this.plate.anchor.set(0.5)
    this.content.position.set(-Math.round(width / 2), -Math.round(height / 2))
    this.content.addChildAt(new Card(width, height), 0)
    this.continueLine.addChild(...this.cats)
    this.continueLine.position.set(width / 2, line.y)
    this.continueLine.visible = false
    this.refreshContinueText()
    this.content.alpha = 0
    this.plate.scale.set(0)
    this._animation.run(this.plate.scale, 'x', 1, opening, 'easeOutQuart')
    this._animation.run(this.plate.scale, 'y', 1, opening, 'easeOutQuart', () =>
      this._animation.run(this.content, 'alpha', 1, opening),
    )
  }

  private refreshContinueText(): void {
    const text = textOf('STATIC_TEXT_PRESS_ANY_CONTINUE')
    const width = textWidth(text, style)
    this.continueText.redraw(textPicture(text, width + 2 * line.rim, line.height, style))
    this.continueText.position.set(-width / 2 - line.rim, -line.height / 2)
    for (const [i, head] of this.cats.entries()) head.x = (i - 0.5) * (width + 2 * cat.gap)
  }

  onLanguageChange(): void {
    this.refreshContinueText()
  }

  override update(): void {
    super.update()
    this._animation.update()
    this.continueLine.visible = this.time++ > leastStay
    if (!this.continueLine.visible || !Input.isAnyTriggered()) return
    SoundManager.playCancel()
    this.pressOk()
  }
}
