import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { Move } from '../../physics/paths/PathFollower.ts'
import { AiState } from '../aiStates.ts'
import type { CompanionState } from './CompanionState.ts'

const rightBelow = 12

/** Comes up from the map below, and lands where the heroine does. Where nothing falls, she needn't land. */
export const staysUnderHeroine: CompanionState = {
  act(she) {
    const distance = $gamePlayer.px - she.px
    if (she.isGrounding() || $gameMap.hasNoGravity()) she._aiState = AiState.usual
    else if (Math.abs(distance) > rightBelow) she.processFinderResult(distance > 0 ? Move.right : Move.left)
  },
}
