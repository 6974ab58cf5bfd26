import { ports } from '../../engine/model/ports.ts'

/** By key, pad or screen. */
export const isHeld = (action: string, button = action) =>
  ports.input.isPressed(action) || ports.input.isScreenButtonPressed(button)

/** Begun in this step. */
export const isPressedNow = (action: string) =>
  ports.input.isStrictTriggered(action) || ports.input.isScreenButtonTriggered(action)
