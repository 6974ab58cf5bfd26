import { SoftBreak } from '../../combatdata/skills/codes.ts'
import { ports } from '../../engine/model/ports.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'

/** Steps of a dash in which it can't be turned back. */
const firmDashSteps = 4

const isPressed = (action: string) =>
  ports.input.isStrictTriggered(action) || ports.input.isScreenButtonTriggered(action)
const isAnyPressed = (...actions: string[]) => actions.some(isPressed)

/** Whether a skill of the new kind may begin in the midst of one of the running kind, whatever their priorities. */
export function mayInterrupt(running: number, next: number): boolean {
  if (running === SoftBreak.none) return false
  if (running === SoftBreak.upDash) return next !== SoftBreak.upDash
  if (running === SoftBreak.hyperDash) return next !== SoftBreak.dash
  return true
}

/** Whether the player's keys end a skill of this kind that has run for so many steps. */
export function isCutByInput(user: Game_CharacterBase, kind: number, launchFrame: number): boolean {
  switch (kind) {
    case SoftBreak.dash:
      if (launchFrame >= firmDashSteps && isPressed(user.vx > 0 ? 'left' : 'right') && user.vx !== 0)
        return true
      return isAnyPressed('attack', 'jump')
    case SoftBreak.downSmash:
      return user.hasButtons() && (user.isTriggerUp() || isAnyPressed('attack', 'jump'))
    case SoftBreak.upDash:
      return user.hasButtons() && (user.isTriggerDown() || isPressed('attack'))
    case SoftBreak.smashLanding:
      return launchFrame > 0 && isAnyPressed('left', 'right', 'jump')
    case SoftBreak.hyperDash:
      return isAnyPressed('attack', 'jump')
    default:
      return false
  }
}
