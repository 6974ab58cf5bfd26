import { Graphics as Shape } from 'pixi.js'
import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { keepInReach, type ScreenButton } from '../../engine/model/input/settings.ts'
import { Sprite_ScreenButtonBase } from './Sprite_ScreenButtonBase.ts'

const radiusAlpha = 0.4

/** A button of the touch screen that can be moved with one finger, and made larger or smaller with two. */
export class Sprite_ScreenButtonForConfig extends Sprite_ScreenButtonBase {
  /** As the player would have it. */
  button: ScreenButton
  /** Whether all buttons can stay as they are now. */
  private readonly isAllowed: () => boolean
  private readonly _radiusGraphics = new Shape()
  private dragStart: ScreenButton | null = null
  private pinchStart: { rad: number; distance: number } | null = null

  constructor(button: ScreenButton, isAllowed: () => boolean) {
    super(button.name)
    this.button = button
    this.isAllowed = isAllowed
    this._unpressedSprite.alpha = 1
    this._radiusGraphics.alpha = radiusAlpha
    this.addChildAt(this._radiusGraphics, 0)
    this.show(button)
    this.doPress(false)
  }

  /** Fingers move it here: it never looks pressed. */
  override updatePressed(): void {}

  show(button: ScreenButton): void {
    this.button = button
    this.position.set(button.x, button.y)
    this._radiusGraphics.clear().circle(0, 0, button.rad).fill(0xffffff)
  }

  /** Where another button is in the way, it waits until the finger has passed that one. */
  private tryOut(wish: ScreenButton): void {
    const before = this.button
    this.show(keepInReach(wish))
    if (!this.isAllowed()) this.show(before)
  }

  updateDrag(): void {
    if (TouchInput.isDoublePressed()) this.updatePinch()
    else this.updateMove()
  }

  private updatePinch(): void {
    this.dragStart = null
    const { x, y, rad } = this.button
    const distance = TouchInput.doublePressedDistance()
    if (this.pinchStart)
      this.tryOut({ ...this.button, rad: this.pinchStart.rad + distance - this.pinchStart.distance })
    else if (TouchInput.isFirstPressedInCirCle(x, y, rad)) this.pinchStart = { rad, distance }
  }

  private updateMove(): void {
    this.pinchStart = null
    const isHeld = TouchInput.isPressed() && this.isTouched()
    this.doPress(isHeld)
    if (isHeld && TouchInput.isTriggered()) this.dragStart = this.button
    else if (!TouchInput.isPressed()) this.dragStart = null
    else if (this.dragStart) {
      const { x, y } = this.dragStart
      this.tryOut({ ...this.button, x: x + TouchInput.moveDeltaX, y: y + TouchInput.moveDeltaY })
    }
  }

  private isTouched(): boolean {
    return this._pressedSprite.isBeingTouched() || this._unpressedSprite.isBeingTouched()
  }
}
