import { AnimatedCharacter } from '../../core/AnimatedCharacter.ts'
import { round } from '../../core/UtilsNumbers.ts'

/**
 * Where a body is and how fast. It stands on whole pixels; what is left of its speed waits in `dotX` and `dotY`.
 * Within a step `rx` and `ry` tell where it would go, and `flush` takes it there.
 */
export class MovingBody extends AnimatedCharacter {
  declare _px: number
  declare _py: number
  declare _rx: number
  declare _ry: number
  declare _vx: number
  declare _vy: number
  declare dotX: number
  declare dotY: number
  /** Mass. */
  declare m: number
  declare _physics: boolean
  /** A test velocity is in force; the real one waits in `_tvx` and `_tvy`. */
  declare _testV: boolean
  declare _tvx: number
  declare _tvy: number

  override initMembers(): void {
    super.initMembers()
    this.initPhysicsMembers()
  }

  /** All that terrain has of a character. */
  initPhysicsMembers(): void {
    this._px = 0
    this._py = 0
    this._rx = 0
    this._ry = 0
    this._vx = 0
    this._vy = 0
    this.dotX = 0
    this.dotY = 0
    this.m = 1
    this._physics = false
    this._testV = false
    this._tvx = 0
    this._tvy = 0
  }

  get px(): number {
    return this._px
  }

  set px(x: number) {
    this._px = x
  }

  get py(): number {
    return this._py
  }

  set py(y: number) {
    this._py = y
  }

  get rx(): number {
    return this._rx
  }

  set rx(x: number) {
    this._rx = x
  }

  get ry(): number {
    return this._ry
  }

  set ry(y: number) {
    this._ry = y
  }

  /** In whole pixels a step; `_vx` has the exact speed. */
  get vx(): number {
    return round(this._vx)
  }

  set vx(speed: number) {
    this._vx = speed
  }

  get vy(): number {
    return round(this._vy)
  }

  set vy(speed: number) {
    this._vy = speed
  }

  /** Whether the character takes part in the physics. */
  get physics(): boolean {
    return this._physics
  }

  set physics(on: boolean) {
    this._physics = on
  }

  makeMomentum(): void {
    this._rx = reach(this._px, this._vx, this.dotX)
    this._ry = reach(this._py, this._vy, this.dotY)
  }

  flush(): void {
    this._px = this._rx
    this._py = this._ry
    this.dotX = rest(this._vx, this.dotX)
    this.dotY = rest(this._vy, this.dotY)
  }

  /** Puts the body somewhere else in the middle of a step; where it is going moves along. */
  shift(dx: number, dy: number): void {
    this._px += dx
    this._py += dy
    this._rx += dx
    this._ry += dy
  }

  /** From here on speeds are only tried out. A probe within a probe keeps the first real speed. */
  startTestV(): void {
    if (this._testV) return
    this._testV = true
    this._tvx = this._vx
    this._tvy = this._vy
  }

  testV(x: number, y: number): void {
    this._vx = x
    this._vy = y
    this.makeMomentum()
  }

  testVX(x: number): void {
    this._vx = x
    this.makeMomentum()
  }

  testVY(y: number): void {
    this._vy = y
    this.makeMomentum()
  }

  endTestV(): void {
    if (!this._testV) return
    this._testV = false
    this.testV(this._tvx, this._tvy)
  }

  /** Ends the test; what was tried last is the speed from now on. */
  flushTestV(): void {
    this._testV = false
  }

  impu(x: number, y: number): void {
    this._vx += x / this.m
    this._vy += y / this.m
  }

  impux(x: number): void {
    this._vx += x / this.m
  }

  impuy(y: number): void {
    this._vy += y / this.m
  }
}

/** The place that a speed leads to, with the whole pixels that have come together since. */
export function reach(from: number, speed: number, carry: number): number {
  const whole = round(speed)
  return from + whole + Math.trunc(carry + speed - whole)
}

function rest(speed: number, carry: number): number {
  const sum = carry + speed - round(speed)
  return sum - Math.trunc(sum)
}
