import { $gameMap, $gameSelfSwitches, $gameSwitches, $gameVariables } from '../engine/model/game.ts'
import type { SelfSwitchKey } from '../engine/model/state/SelfSwitchState.ts'

const ending = 27
/** Between the switches of the last fights: the heroine has not begun them. */
const notBegun = 232
const firstSwitch = 230
const lastSwitch = 252

const selfSwitches: SelfSwitchKey[] = [
  [348, 3, 'A'],
  [348, 3, 'B'],
  [348, 4, 'A'],
  [348, 5, 'A'],
  [348, 14, 'A'],
  [350, 8, 'A'],
  [350, 12, 'A'],
  [350, 14, 'A'],
  [358, 4, 'A'],
  [182, 5, 'A'],
]

/** The last fights can be fought again from their beginning. */
export function revertLastBossFlag(): void {
  $gameVariables.set(ending, 0)
  for (let id = firstSwitch; id <= lastSwitch; id++) $gameSwitches.set(id, id === notBegun)
  $gameMap.clearReservedEvent()
  for (const key of selfSwitches) $gameSelfSwitches.set(key, false)
}
