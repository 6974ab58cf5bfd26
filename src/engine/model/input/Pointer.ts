/** Farther than this from its start, in pixels, a press has moved and is no click any more. */
export const moveThreshold = 10
const longPress = 30
const dragTime = 12

/**
 * Mouse or finger as menus know it: one place, pressed or not. Events may come at any time; `update`, once a step,
 * settles them. Answers hold for that step, whoever asks and however often.
 */
export class Pointer {
  /** In game pixels. */
  x = 0
  y = 0
  startX = 0
  startY = 0
  readonly wheel = { x: 0, y: 0 }
  /** The press has moved. Set it, and its release will be no click. */
  _moved = false
  protected pressed = false
  /** In steps. */
  protected pressedTime = 0
  private now: Events = noEvents()
  private next: Events = noEvents()

  update(): void {
    const { now, next } = this
    this.now = next
    this.next = now
    this.wheel.x = next.wheelX
    this.wheel.y = next.wheelY
    Object.assign(now, none)
    if (this.pressed) this.pressedTime++
  }

  clear(): void {
    this.pressed = this._moved = false
    this.pressedTime = this.wheel.x = this.wheel.y = 0
    Object.assign(this.now, none)
    Object.assign(this.next, none)
  }

  onTrigger(x: number, y: number): void {
    this.pressed = true
    this.pressedTime = 0
    this._moved = false
    this.next.triggered = true
    this.x = this.startX = x
    this.y = this.startY = y
  }

  onMove(x: number, y: number): void {
    this.x = x
    this.y = y
    if (!this.pressed) return
    this._moved ||= Math.hypot(this.moveDeltaX, this.moveDeltaY) >= moveThreshold
    this.next.moved ||= this._moved
  }

  onRelease(x: number, y: number): void {
    this.x = x
    this.y = y
    this.next.released = true
    // what went down beside the picture clicks nothing in it
    this.next.clicked = this.pressed && !this._moved
    this.pressed = false
  }

  /** The system took the press away: it ends, but as nothing that was meant. */
  onCancel(): void {
    this.pressed = false
  }

  onWheel(deltaX: number, deltaY: number): void {
    this.next.wheelX += deltaX
    this.next.wheelY += deltaY
  }

  /** Also in the step that sees a tap which is over already. */
  isPressed(): boolean {
    return this.pressed || this.now.triggered
  }

  isTriggered(): boolean {
    return this.now.triggered
  }

  isReleased(): boolean {
    return this.now.released
  }

  isMoved(): boolean {
    return this.now.moved
  }

  /** Released without having moved. */
  isClicked(): boolean {
    return this.now.clicked
  }

  /** `within`: only a press that began in the last so many steps. */
  isLongPressed(within = Number.POSITIVE_INFINITY): boolean {
    return this.pressed && longPress <= this.pressedTime && this.pressedTime <= within
  }

  isInteract(): boolean {
    return this.now.released || this.now.moved || this.now.triggered
  }

  isDraged(): boolean {
    return this.pressed && (this.pressedTime >= dragTime || this._moved)
  }

  get moved(): boolean {
    return this._moved
  }

  get moveDeltaX(): number {
    return this.x - this.startX
  }

  get moveDeltaY(): number {
    return this.y - this.startY
  }
}

const none = { triggered: false, released: false, clicked: false, moved: false, wheelX: 0, wheelY: 0 }
type Events = typeof none
const noEvents = (): Events => ({ ...none })
