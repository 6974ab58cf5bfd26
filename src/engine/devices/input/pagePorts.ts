import { inputPort } from '../../model/input/inputPort.ts'
import type { InputPort, RumblePort } from '../../model/ports.ts'
import { Input } from './Input.ts'
import { TouchInput } from './TouchInput.ts'

export const pageInputPort: InputPort = inputPort(Input, TouchInput)

export const pageRumblePort: RumblePort = {
  play: (milliseconds, strength) => Input.playVibration(milliseconds, strength),
}
