import { AiState } from './aiStates.ts'
import type { CompanionState } from './states/CompanionState.ts'
import { chasesHeroine } from './states/catAndMouse.ts'
import { playsFallingBlocks } from './states/fallingBlocks.ts'
import { ridesIceField } from './states/iceHeart.ts'
import { isHeldByIce } from './states/iceHeart2.ts'
import { dashesToGoal } from './states/race.ts'
import { throwsBombsAtWall } from './states/stoneWall.ts'
import { staysUnderHeroine } from './states/thrownUp.ts'
import { helpsHeroine } from './states/usual.ts'
import { playsVolleyball } from './states/volleyball.ts'

/** What she does, by the number in `_aiState`. */
export const companionStates: Readonly<Record<number, CompanionState>> = {
  [AiState.usual]: helpsHeroine,
  [AiState.thrownUp]: staysUnderHeroine,
  [AiState.stoneWall]: throwsBombsAtWall,
  [AiState.iceHeart]: ridesIceField,
  [AiState.iceHeart2]: isHeldByIce,
  [AiState.volleyball]: playsVolleyball,
  [AiState.race]: dashesToGoal,
  [AiState.catAndMouse]: chasesHeroine,
  [AiState.fallingBlocks]: playsFallingBlocks,
} satisfies Record<(typeof AiState)[keyof typeof AiState], CompanionState>
