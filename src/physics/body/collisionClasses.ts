/** What a body is to others when they meet. Behaviours change their own class as they like. */
export const PhysicsFlag = {
  unit: 0,
  /** A unit that stops even those who pass through units. */
  solidUnit: 1,
  /** Units that don't mind each other. */
  crowd: 2,
  /** Only skills touch it. */
  target: 3,
  skill: 4,
  ghost: 5,
  /** Terrain, and whatever stands fixed without a class of its own. */
  fixture: 6,
  /** Meets nothing but fixtures. */
  spirit: 7,
} as const

/** What stands fixed is a fixture, unless it has a class of its own. */
export function physicsFlagOf(own: number, isFixed: boolean): number {
  return own === PhysicsFlag.unit && isFixed ? PhysicsFlag.fixture : own
}

/** Class by class, whom it collides with. */
export const flagMatrix: readonly (readonly number[])[] = [
  [0, 1, 2, 4, 6],
  [0, 1, 2, 4, 5, 6],
  [0, 1, 4, 6],
  [4],
  [0, 1, 2, 3, 5, 6],
  [1, 4, 6],
  [0, 1, 2, 4, 5, 6, 7],
  [6],
]

/** The same as bits: bit n of a row stands for class n. */
export const flagRows: readonly number[] = flagMatrix.map(row =>
  row.reduce((bits, flag) => bits | (1 << flag), 0),
)

/** The kinds of ground. Moving planks are ordinary bodies of kind `plank`. */
export const TerrainType = { solid: 0, plank: 1, killFloor: 2, leftBound: 3, rightBound: 4 } as const

/** The left or the right end of a map. */
export const isSideBound = (terrainType: number | undefined) =>
  terrainType === TerrainType.leftBound || terrainType === TerrainType.rightBound

export const Axis = { horizontal: 0, vertical: 1 } as const
