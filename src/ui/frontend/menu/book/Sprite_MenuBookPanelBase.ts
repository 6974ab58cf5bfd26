import { Graphics as Shape } from 'pixi.js'
import { SoundManager } from '../../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../../engine/devices/input/TouchInput.ts'
import { AnimationController } from '../../../../engine/model/tween/AnimationController.ts'
import { Sprite } from '../../../../engine/view/base/Sprite.ts'
import { touchPlace } from '../../../../engine/view/base/touch.ts'
import { Sprite_MoveSign } from '../../lists/Sprite_MoveSign.ts'

export interface BookPageOptions {
  width: number
  height: number
  moveSignName: string
}

export interface BookScroll {
  /** Height of a band at the top that stays where it is. */
  panelOffsetY: number
  /** Pixels that one press of a key scrolls. */
  scrollDelta: number
  /** How far the contents can go up; 0 or less where all of them fit. */
  maxScroll: number
}

const slide = 16

/** A page of the book. Its contents scroll up and down where they are too long for it. */
export class Sprite_MenuBookPanelBase extends Sprite {
  protected readonly _panelWidth: number
  protected readonly _panelHeight: number
  protected readonly _animation = new AnimationController()
  /** All that scrolls. */
  protected readonly _baseSprite = this.addChild(new Sprite())
  private readonly scroll: BookScroll
  private readonly signs: { up: Sprite; down: Sprite } | null = null
  _active = false
  /** From the contents' upper edge to the finger that drags them. */
  private _dragStartY: number | null = null

  constructor({ width, height, moveSignName }: BookPageOptions, scroll: Partial<BookScroll> = {}) {
    super()
    this._panelWidth = width
    this._panelHeight = height
    this.scroll = { panelOffsetY: 0, scrollDelta: 0, maxScroll: 0, ...scroll }
    const { panelOffsetY } = this.scroll
    this._baseSprite.y = panelOffsetY
    if (!this.supportScroll()) return
    const seen = new Shape().rect(0, panelOffsetY, width, height - panelOffsetY).fill(0xffffff)
    this._baseSprite.mask = this.addChild(seen)
    const addSign = (flip: 1 | -1) => {
      const sign = this.addChild(new Sprite_MoveSign(moveSignName))
      sign.scale.y = flip
      sign.position.set(this.centerX(), flip === 1 ? sign.height / 2 : height - sign.height / 2)
      return sign
    }
    this.signs = { up: addSign(1), down: addSign(-1) }
    this.updateMoveSign()
  }

  active(): void {
    this._active = true
  }

  deactive(): void {
    this._active = false
    this._dragStartY = null
  }

  onLanguageChange(): void {}

  centerX(): number {
    return this._panelWidth / 2
  }

  centerY(): number {
    return this._panelHeight / 2
  }

  override hitTestWidth(): number {
    return this._panelWidth
  }

  override hitTestHeight(): number {
    return this._panelHeight
  }

  private supportScroll(): boolean {
    return this.scroll.maxScroll > 0
  }

  override update(): void {
    super.update()
    this._animation.update()
    if (!this.supportScroll()) return
    if (this._active) {
      if (this._dragStartY === null) this.updateInput()
      this.updateTouchInput()
    }
    this.updateMoveSign()
  }

  /** Counted from where the contents are, also while they still move. */
  updateInput(): void {
    const { panelOffsetY, scrollDelta, maxScroll } = this.scroll
    const place = this._baseSprite.y - panelOffsetY
    if (place < 0 && Input.isUITriggered('up')) this.scrollTo(Math.min(0, place + scrollDelta))
    else if (place > -maxScroll && Input.isUITriggered('down'))
      this.scrollTo(Math.max(-maxScroll, place - scrollDelta))
  }

  private scrollTo(place: number): void {
    SoundManager.playCursor()
    this._animation.run(this._baseSprite, 'y', place + this.scroll.panelOffsetY, slide, 'easeOutQuart')
  }

  updateTouchInput(): void {
    if (!TouchInput.isPressed()) this._dragStartY = null
    else if (this._dragStartY !== null) this.drag(touchPlace(this).y - this._dragStartY)
    else if (this.isBeingTouched()) {
      this._animation.clear(this._baseSprite)
      this._dragStartY = touchPlace(this).y - this._baseSprite.y
    }
  }

  private drag(y: number): void {
    const { panelOffsetY, maxScroll } = this.scroll
    this._baseSprite.y = Math.max(panelOffsetY - maxScroll, Math.min(y, panelOffsetY))
  }

  private updateMoveSign(): void {
    const { panelOffsetY, maxScroll } = this.scroll
    const place = this._baseSprite.y - panelOffsetY
    this.signs!.up.visible = place < 0
    this.signs!.down.visible = place > -maxScroll
  }
}
