import { device } from '../ports.ts'
import type { ActionInput, TouchLink } from './ActionInput.ts'
import { directionOf, isDirectionButtonEqual, isJoystickButton } from './joystick.ts'
import { moveThreshold, Pointer } from './Pointer.ts'
import { defaultInputSettings, type InputSettings, type ScreenButton } from './settings.ts'

/** Pixels, sideways and down together, that a finger may lie off the stick's centre and still lean nowhere. */
const deadZone = 16

export interface Finger {
  id: number
  /** The button on the screen that it holds, or "". */
  name: string
  /** Steps since it got there. */
  triggered: number
  x: number
  y: number
  /** Where it went down; `null` once it has moved from there. */
  start: Place | null
}

interface Place {
  x: number
  y: number
}

/** The pointer, and next to it every finger with the screen button that it holds. */
export class ScreenTouch extends Pointer implements TouchLink {
  settings: InputSettings = defaultInputSettings()
  /** These aren't there for now; the player's layout keeps their places. */
  buttonsAway: readonly string[] = []
  /** Where the stick was put down last, when it follows the finger. */
  _joystickPressX = 0
  _joystickPressY = 0
  /** In the order in which they came. */
  private readonly fingers: Finger[] = []
  /** Lifted before any step has seen them: a tap between two steps still counts for the next one. */
  private readonly tapped: Finger[] = []
  /** Lifted since the last step, and before it. */
  private lifted: Finger[] = []
  private liftedNow: Finger[] = []

  private readonly input: ActionInput

  constructor(input: ActionInput) {
    super()
    this.input = input
    input.touch = this
  }

  override update(): void {
    super.update()
    let kept = 0
    for (const finger of this.tapped) if (finger.triggered++ === 0) this.tapped[kept++] = finger
    this.tapped.length = kept
    for (const finger of this.fingers) finger.triggered++
    this.liftedNow = this.lifted
    this.lifted = []
  }

  override clear(): void {
    super.clear()
    this.fingers.length = 0
    this.tapped.length = 0
    this.lifted = []
    this.liftedNow = []
  }

  resetJoystick(): void {
    this._joystickPressX = 0
    this._joystickPressY = 0
  }

  // Fingers come, move and go; positions in game pixels

  /** Only a finger that is alone steers the pointer of the menus. */
  touchStart(id: number, x: number, y: number, isAlone: boolean): void {
    this.pressed = true
    this.pressedTime = 0
    if (isAlone) this.onTrigger(x, y)
    this.add(id, x, y)
  }

  /** On a phone a touch anywhere brings the buttons on the screen back. */
  beginTouchMode(): void {
    if (device.phone) this.input.setMode(null)
  }

  touchMove(id: number, x: number, y: number): void {
    this.onMove(x, y)
    this.move(id, x, y)
  }

  touchEnd(id: number, x: number, y: number): void {
    this.onRelease(x, y)
    const finger = this.fingers.find(finger => finger.id === id)
    if (finger) this.lifted.push(finger)
    this.del(id)
  }

  touchCancel(id: number): void {
    this.onCancel()
    this.del(id)
  }

  add(id: number, x: number, y: number): void {
    if (this.fingers.some(finger => finger.id === id)) return
    const name = this.calcTouchButton(x, y)
    const isRefused = this.checkScreenButtonMutex(id, name)
    if (name === 'joystick' && !isRefused && !this.settings.isFixedJoystick) {
      this._joystickPressX = x
      this._joystickPressY = y
    }
    this.fingers.push({ id, name: isRefused ? '' : name, triggered: 0, x, y, start: { x, y } })
  }

  move(id: number, x: number, y: number): void {
    const finger = this.fingers.find(finger => finger.id === id)
    if (!finger) return
    const name = this.calcTouchButton(x, y, true, finger.name)
    if (this.checkScreenButtonMutex(id, name)) finger.name = ''
    else if (name !== finger.name) {
      finger.name = name
      finger.triggered = 0
    }
    finger.x = x
    finger.y = y
    if (finger.start && Math.hypot(x - finger.start.x, y - finger.start.y) >= moveThreshold)
      finger.start = null
  }

  del(id: number): void {
    const index = this.fingers.findIndex(finger => finger.id === id)
    if (index < 0) return
    const [finger] = this.fingers.splice(index, 1)
    if (finger!.triggered === 0) this.tapped.push(finger!)
  }

  /** The others went without a word: a call came while they played, say. */
  keepOnly(ids: readonly number[]): void {
    for (const { id } of [...this.fingers]) if (!ids.includes(id)) this.touchCancel(id)
  }

  /** Something else that is drawn on the screen was touched: the next step hears of it as of a button. */
  tap(name: string): void {
    this.tapped.push({ id: -1, name, triggered: 0, x: this.x, y: this.y, start: null })
  }

  // Which button a finger is on

  /**
   * A finger that went down on the stick steers it to the end, wherever it slides. Any other has the button that it is
   * on, and the stick only leans from its next move on.
   */
  calcTouchButton(x: number, y: number, isMove = false, previousName = ''): string {
    const isSteering = isJoystickButton(previousName)
    for (const button of this.settings.screenButtons) {
      if (this.buttonsAway.includes(button.name)) continue
      const isStick = button.name === 'joystick'
      if (isStick && isSteering) return this.steer(button, x, y)
      if (isSteering || !this.checkInCircle(x, y, button.x, button.y, button.rad)) continue
      return isStick && !isMove ? this.putDownStick(button, x, y) : button.name
    }
    return ''
  }

  private putDownStick(stick: ScreenButton, x: number, y: number): string {
    return this.settings.isFixedJoystick ? this.steer(stick, x, y) : stick.name
  }

  private steer(stick: ScreenButton, x: number, y: number): string {
    if (!this.settings.isFixedJoystick)
      return this.classifyScreenButton(stick.name, x, y, this._joystickPressX, this._joystickPressY)
    if (Math.abs(stick.x - x) + Math.abs(stick.y - y) < deadZone) return stick.name
    return this.classifyScreenButton(stick.name, x, y, stick.x, stick.y)
  }

  classifyScreenButton(_name: string, tx: number, ty: number, sx: number, sy: number): string {
    return directionOf(tx, ty, sx, sy)
  }

  isJoystickButton(name: string): boolean {
    return isJoystickButton(name)
  }

  checkInCircle(tx: number, ty: number, sx: number, sy: number, r: number): boolean {
    return Math.hypot(tx - sx, ty - sy) <= r
  }

  /** One finger a button, and one for the stick in whatever direction. */
  checkScreenButtonMutex(id: number, name: string): boolean {
    const isStick = isJoystickButton(name)
    return this.fingers.some(
      other => other.id !== id && (other.name === name || (isStick && isJoystickButton(other.name))),
    )
  }

  // What the game asks

  isScreenButtonPressed(name: string): boolean {
    return isHeld(this.fingers, name) || isHeld(this.tapped, name)
  }

  isScreenButtonTriggered(name: string): boolean {
    return isHeld(this.fingers, name, 1) || isHeld(this.tapped, name, 1)
  }

  isDirectionButtonEqual(name: string, touchName: string): boolean {
    return isDirectionButtonEqual(name, touchName)
  }

  getJoystickButtonPressed(): Finger | null {
    return this.fingers.find(finger => isJoystickButton(finger.name)) ?? null
  }

  /**
   * Where the picture itself was clicked in this step: by the mouse, or by any finger that was on no button, whatever
   * the others do.
   */
  playClick(): Place | null {
    if (this.liftedNow.length === 0) return this.isClicked() ? { x: this.x, y: this.y } : null
    return this.liftedNow.find(({ start, name }) => start && (!name || isJoystickButton(name))) ?? null
  }

  isDoublePressed(): boolean {
    return this.fingers.length >= 2
  }

  doublePressedDistance(): number {
    const [first, second] = this.fingers
    return first && second ? Math.round(Math.hypot(first.x - second.x, first.y - second.y)) : 0
  }

  isFirstPressedInCirCle(x: number, y: number, radius: number): boolean {
    const [first] = this.fingers
    return first !== undefined && this.checkInCircle(first.x, first.y, x, y, radius)
  }
}

/** `steps`: only for exactly so long. */
function isHeld(fingers: Finger[], name: string, steps?: number): boolean {
  for (const finger of fingers)
    if ((steps === undefined || finger.triggered === steps) && isDirectionButtonEqual(name, finger.name))
      return true
  return false
}
