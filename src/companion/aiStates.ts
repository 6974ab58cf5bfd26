/** What she is up to, as `_aiState` has it; `companionStates` tells what she does then. */
export const AiState = {
  usual: 0,
  /** Comes up after the heroine, from the map below. */
  thrownUp: 1,
  stoneWall: 2,
  iceHeart: 3,
  iceHeart2: 4,
  volleyball: 5,
  race: 6,
  catAndMouse: 7,
  fallingBlocks: 8,
} as const
