import { $gameMap } from '../game.ts'

/** Map, event, letter "A" to "D". */
export type SelfSwitchKey = readonly [mapId: number, eventId: number, letter: string]

/** The switches that each event has for itself, of every map. */
export class SelfSwitchState {
  /** Holds only what is on. */
  declare _data: Record<string, true>

  constructor() {
    this.initialize()
  }

  initialize(): void {
    this.clear()
  }

  clear(): void {
    this._data = {}
  }

  value(key: SelfSwitchKey): boolean {
    return this._data[key.join()] === true
  }

  set(key: SelfSwitchKey, on: boolean): void {
    if (this.value(key) === on) return
    if (on) this._data[key.join()] = true
    else delete this._data[key.join()]
    $gameMap.markPages()
  }
}
