import { AnimatedCharacter } from '../../core/AnimatedCharacter.ts'
import { round } from '../../core/UtilsNumbers.ts'
import { Motion } from './Motion.ts'

/** What a character and everybody else knows of its motion. */
export class MovingBody extends AnimatedCharacter {
  declare motion: Motion
  /** Mass. */
  declare m: number
  declare _physics: boolean

  override initMembers(): void {
    super.initMembers()
    this.initPhysicsMembers()
  }

  /** All that terrain has of a character. */
  initPhysicsMembers(): void {
    this.motion = new Motion()
    this.m = 1
    this._physics = false
  }

  /** Where the anchor is, in pixels of the map. */
  get px(): number {
    return this.motion._px
  }

  set px(x: number) {
    this.motion._px = x
  }

  get py(): number {
    return this.motion._py
  }

  set py(y: number) {
    this.motion._py = y
  }

  /** Where it is about to be, or tried. */
  get rx(): number {
    return this.motion._rx
  }

  set rx(x: number) {
    this.motion._rx = x
  }

  get ry(): number {
    return this.motion._ry
  }

  set ry(y: number) {
    this.motion._ry = y
  }

  /** In whole pixels a step; `_vx` is the exact speed. */
  get vx(): number {
    return round(this.motion._vx)
  }

  set vx(speed: number) {
    this._vx = speed
  }

  get vy(): number {
    return round(this.motion._vy)
  }

  set vy(speed: number) {
    this._vy = speed
  }

  get _vx(): number {
    return this.motion._vx
  }

  set _vx(speed: number) {
    this.motion._vx = speed
  }

  get _vy(): number {
    return this.motion._vy
  }

  set _vy(speed: number) {
    this.motion._vy = speed
  }

  get dotX(): number {
    return this.motion.dotX
  }

  set dotX(part: number) {
    this.motion.dotX = part
  }

  get dotY(): number {
    return this.motion.dotY
  }

  set dotY(part: number) {
    this.motion.dotY = part
  }

  get _groundGradient(): number {
    return this.motion._groundGradient
  }

  set _groundGradient(gradient: number) {
    this.motion._groundGradient = gradient
  }

  /** Whether the character takes part in the physics. */
  get physics(): boolean {
    return this._physics
  }

  set physics(on: boolean) {
    this._physics = on
  }

  makeMomentum(): void {
    this.motion.makeMomentum()
  }

  flush(): void {
    this.motion.flush()
  }

  shift(dx: number, dy: number): void {
    this.motion.shift(dx, dy)
  }

  startTestV(): void {
    this.motion.startTestV()
  }

  testV(x: number, y: number): void {
    this.motion.testV(x, y)
  }

  endTestV(): void {
    this.motion.endTestV()
  }

  impu(x: number, y: number): void {
    this.impux(x)
    this.impuy(y)
  }

  impux(x: number): void {
    this._vx += x / this.m
  }

  impuy(y: number): void {
    this._vy += y / this.m
  }
}
