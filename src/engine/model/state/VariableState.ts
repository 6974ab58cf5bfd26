/*
 * Keeps numbers by id; a write that changes one also marks the map's pages.
 */
import { $gameMap } from '../game.ts'

/** Numbers of the story, 0 at first. */
export class VariableState {
  declare _data: number[]

  constructor() {
    this.initialize()
  }

  initialize(): void {
    this.clear()
  }

  clear(): void {
    this._data = []
  }

  value(id: number): number {
    return this._data[id] ?? 0
  }

  set(id: number, value: number): void {
    if (this.value(id) === value || !(id > 0)) return
    // Zeros fill the gap: id 3 on an empty list gives [0, 0, 0, value].
    while (this._data.length < id) this._data.push(0)
    this._data[id] = value
    $gameMap.markPages()
  }
}
