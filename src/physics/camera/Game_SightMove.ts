import { ports } from '../../engine/model/ports.ts'
import { easings } from '../../engine/model/tween/easing.ts'

/** Tiles that the player can look beyond the heroine. */
const maxDistance = 5
/** Steps that this takes. */
const maxTime = 60

/** How far the player looks ahead along one axis. */
export class Game_SightMove {
  /** -1 towards smaller coordinates, 1 towards larger ones, 0 not at all. */
  declare _state: number
  /** Tiles. */
  declare _current: number
  /** Where it was when the state changed last, and the steps since. */
  declare _start: number
  declare _timeline: number

  constructor() {
    this.clear()
  }

  clear(): void {
    this._state = 0
    this._current = 0
    this._start = 0
    this._timeline = 0
  }

  /**
   * Answers how far the view should stand from where it would centre the heroine. At an edge of the map it begins there:
   * so looking moves the view at once.
   */
  update(centred: number, max: number, back: string, ahead: string): number {
    this.checkNewState(ports.input.isPressed(back) ? -1 : ports.input.isPressed(ahead) ? 1 : 0)
    if (this._timeline < maxTime) this._timeline++
    const share = easings.easeOutCubic(this._timeline / maxTime)
    this._current = share * (maxDistance * this._state - this._start) + this._start
    return this._current + Math.min(Math.max(centred, 0), max) - centred
  }

  checkNewState(state: number): void {
    if (state === this._state) return
    this._state = state
    this._start = this._current
    this._timeline = 0
  }
}
