import { round } from '../../core/UtilsNumbers.ts'

/**
 * Where a body is and how fast. It stands on whole pixels; what is left of its speed waits in `dotX` and `dotY`. Within
 * a step `_rx` and `_ry` tell where it would go, and `flush` takes it there.
 *
 * Characters are of many classes, motions are of one: so the physics can go through hundreds of them in no time and
 * without garbage.
 */
export class Motion {
  _px = 0
  _py = 0
  _rx = 0
  _ry = 0
  _vx = 0
  _vy = 0
  dotX = 0
  dotY = 0
  /** A speed is being tried out; the real one waits in `_tvx` and `_tvy`. */
  _testV = false
  _tvx = 0
  _tvy = 0
  /** Of the slope under the feet, height by width; 0 on flat ground. */
  _groundGradient = 0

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

  endTestV(): void {
    if (!this._testV) return
    this._testV = false
    this.testV(this._tvx, this._tvy)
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
