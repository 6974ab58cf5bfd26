import { $gameParty, $gameSelfSwitches, $gameSwitches, $gameVariables } from '../game.ts'
import type { Conditions } from '../records.ts'

/** Whether all enabled conditions of a page, or of an "if" command, hold for this event. */
export function meetsConditions(conditions: Conditions, mapId: number, eventId: number): boolean {
  const c = conditions
  if (c.switch1Valid && !$gameSwitches.value(c.switch1Id ?? 0)) return false
  if (c.switch2Valid && !$gameSwitches.value(c.switch2Id ?? 0)) return false
  if (c.variableValid && $gameVariables.value(c.variableId ?? 0) < (c.variableValue ?? 0)) return false
  if (c.selfSwitchValid && !$gameSelfSwitches.value([mapId, eventId, c.selfSwitchCh ?? 'A'])) return false
  if (c.itemValid && !$gameParty.hasItem(c.itemId ?? 0)) return false
  if (c.actorValid && !$gameParty.hasActor(c.actorId ?? 0)) return false
  return true
}
