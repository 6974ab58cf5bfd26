import { $commonEvents } from '../data.ts'
import { $gameSwitches } from '../game.ts'
import { Game_Interpreter } from '../interpreter/Game_Interpreter.ts'

/** Runs a parallel common event over and over while its switch is on. */
export class CommonEventRunner {
  declare _id: number
  declare _interpreter: Game_Interpreter

  constructor(id: number) {
    this._id = id
    this._interpreter = new Game_Interpreter()
  }

  update(): void {
    const event = $commonEvents[this._id]
    if (!event || !$gameSwitches.value(event.switchId)) {
      if (this._interpreter.isRunning()) this._interpreter.clear()
      return
    }
    if (!this._interpreter.isRunning()) this._interpreter.setup(event.list, 0)
    this._interpreter.update()
  }
}
