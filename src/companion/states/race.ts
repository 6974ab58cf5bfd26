import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gameMap } from '../../engine/model/game.ts'
import { Game_Cyclones } from '../games/raceWeather.ts'
import { backToUsual } from './backToUsual.ts'
import type { CompanionState } from './CompanionState.ts'
import { dashBack, needsNoRest } from './fairMoves.ts'

const goal = { x: 10416, y: 624, direction: Direction.right } as const

/** Dash by dash, with her back to the goal. In a whirlwind she would rather see where she is going. */
export const dashesToGoal: CompanionState = {
  isGame: true,
  enter: needsNoRest,

  act(she) {
    if ($gameMap.isEventCurrentRunning()) return
    if ($gameMap.madeOf(Game_Cyclones).length > 0) she.updateSpecMove2(goal)
    else dashBack(she)
  },

  leave: backToUsual,
}
