import type { InputPort } from '../../engine/model/ports.ts'
import { ActionInput } from './ActionInput.ts'
import { inputPort } from './inputPort.ts'
import { ScreenTouch } from './ScreenTouch.ts'

/** From this step on, the first being 0, the action is held or let go. */
export interface InputCue {
  step: number
  action: string
  held: boolean
}

/** Plays a script by the rules that hold for a player's keys. `update` begins a step, as in play. */
export class ScriptedInput {
  readonly keys = new ActionInput()
  readonly touch = new ScreenTouch(this.keys)
  readonly port: InputPort = inputPort(this.keys, this.touch)
  private readonly cues: InputCue[]
  private step = 0

  constructor(cues: readonly InputCue[] = []) {
    this.cues = cues.toSorted((a, b) => a.step - b.step)
  }

  update(): void {
    while (this.cues[0] && this.cues[0].step <= this.step) {
      const { action, held } = this.cues.shift()!
      this.keys.setAction(action, held)
    }
    this.step++
    this.keys.update()
    this.touch.update()
  }
}
