import { round } from '../../core/UtilsNumbers.ts'
import type { BodyState } from './BodyState.ts'

/** Of all that the body knows, what is asked for so often that it has quick ways of its own. */
export class MovingBody {
  declare readonly bodyState: BodyState

  /** Where the anchor is, in pixels of the map. */
  get px(): number {
    return this.bodyState._px
  }

  set px(x: number) {
    this.bodyState._px = x
  }

  get py(): number {
    return this.bodyState._py
  }

  set py(y: number) {
    this.bodyState._py = y
  }

  /** Where it is about to be, or tried. */
  get rx(): number {
    return this.bodyState._rx
  }

  set rx(x: number) {
    this.bodyState._rx = x
  }

  get ry(): number {
    return this.bodyState._ry
  }

  set ry(y: number) {
    this.bodyState._ry = y
  }

  /** In whole pixels a step; `_vx` is the exact speed. */
  get vx(): number {
    return round(this.bodyState._vx)
  }

  set vx(speed: number) {
    this._vx = speed
  }

  get vy(): number {
    return round(this.bodyState._vy)
  }

  set vy(speed: number) {
    this._vy = speed
  }

  get _vx(): number {
    return this.bodyState._vx
  }

  set _vx(speed: number) {
    this.bodyState._vx = speed
  }

  get _vy(): number {
    return this.bodyState._vy
  }

  set _vy(speed: number) {
    this.bodyState._vy = speed
  }

  get _impact(): BodyState['_impact'] {
    return this.bodyState._impact
  }

  set _impact(other: BodyState['_impact']) {
    this.bodyState._impact = other
  }

  get _impactDirection(): number {
    return this.bodyState._impactDirection
  }

  set _impactDirection(axis: number) {
    this.bodyState._impactDirection = axis
  }

  get _isGrounding(): boolean {
    return this.bodyState._isGrounding
  }

  set _isGrounding(on: boolean) {
    this.bodyState._isGrounding = on
  }

  get _groundHitObj(): BodyState['_groundHitObj'] {
    return this.bodyState._groundHitObj
  }

  set _groundHitObj(ground: BodyState['_groundHitObj']) {
    this.bodyState._groundHitObj = ground
  }

  get up(): number {
    return this.bodyState.up
  }

  /** Whether the character takes part in the physics. */
  get physics(): boolean {
    return this.bodyState._physics
  }

  set physics(on: boolean) {
    this.bodyState._physics = on
  }

  makeMomentum(): void {
    this.bodyState.makeMomentum()
  }

  flush(): void {
    this.bodyState.flush()
  }

  shift(dx: number, dy: number): void {
    this.bodyState.shift(dx, dy)
  }

  impu(x: number, y: number): void {
    this.impux(x)
    this.impuy(y)
  }

  impux(x: number): void {
    this._vx += x / this.bodyState.m
  }

  impuy(y: number): void {
    this._vy += y / this.bodyState.m
  }
}
