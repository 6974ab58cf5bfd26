import { $gameMap } from '../game.ts'

/** What of the story has happened. A real change has the map look at the pages of its events again. */
export class SwitchState {
  declare _data: boolean[]
  declare _recovers: { id: number; time: number }[]

  constructor() {
    this.initialize()
  }

  initialize(): void {
    this.clear()
  }

  clear(): void {
    this._data = []
    this._recovers = []
  }

  value(id: number): boolean {
    return this._data[id] === true
  }

  set(id: number, on: boolean): void {
    if (this.value(id) === on || !(id > 0)) return
    while (this._data.length < id) this._data.push(false)
    this._data[id] = on
    $gameMap.markPages()
  }

  /** Turns the switch off again after so many steps of map time. */
  setAutoRecover(id: number, time: number): void {
    this._recovers = this._recovers.filter(recover => recover.id !== id)
    this._recovers.push({ id, time })
  }

  update(): void {
    if (this._recovers.some(isOver)) this.turnOffRecovered()
    const time = $gameMap.deltaTime()
    for (const recover of this._recovers) recover.time -= time
  }

  turnOffRecovered(): void {
    const over = this._recovers.filter(isOver)
    this._recovers = this._recovers.filter(recover => !isOver(recover))
    for (const { id } of over) this.set(id, false)
  }
}

function isOver(recover: { time: number }): boolean {
  return recover.time <= 0
}
