import { ports } from '../ports.ts'

/** The swing of a shaken screen or character: along one direction, through the rest position, until it comes to rest. */
export class Shake {
  declare _power: number
  declare _speed: number
  declare _duration: number
  declare _direction: number
  declare _amount: number
  declare _angle: number

  constructor() {
    this.clear()
  }

  clear(): void {
    this._power = 0
    this._speed = 0
    this._duration = 0
    this._direction = 1
    this._amount = 0
    this._angle = 0
  }

  start(power: number, speed: number, duration: number): void {
    this._power = power
    this._speed = speed
    this._duration = duration
  }

  isRunning(): boolean {
    return this._duration > 0
  }

  amount(): number {
    return this._amount
  }

  angle(): number {
    return this._angle
  }

  x(): number {
    return Math.round(this._amount * Math.cos(this._angle))
  }

  y(): number {
    return Math.round(this._amount * Math.sin(this._angle))
  }

  /** `time`: 1, or the time scale of a slowed character. */
  update(time: number): void {
    if (this._duration <= 0 && this._amount === 0) return
    const change = (this._power * this._speed * this._direction) / 10
    const ending = this._duration <= 1
    if (ending && (change === 0 || this._amount * (this._amount + change) < 0)) this._amount = 0
    else this._amount += change
    // Each swing through the rest position may take a new direction.
    if (this._amount === 0) this._angle = ports.random.next() * 2 * Math.PI
    if (this._amount > this._power * 2) this._direction = -1
    else if (this._amount < -this._power * 2) this._direction = 1
    this._duration -= time
  }
}
