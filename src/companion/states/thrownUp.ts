import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { Move } from '../../physics/paths/PathFollower.ts'
import { AiState } from '../aiStates.ts'
import type { CompanionState } from './CompanionState.ts'

const underHer = 12

/** Until she lands, which nobody does where nothing falls. */
export const staysUnderHeroine: CompanionState = {
  act(she) {
    const distance = $gamePlayer.px - she.px
    if (she.isGrounding() || $gameMap.hasNoGravity()) she._aiState = AiState.usual
    else if (Math.abs(distance) > underHer) she.processFinderResult(distance > 0 ? Move.right : Move.left)
  },
}
