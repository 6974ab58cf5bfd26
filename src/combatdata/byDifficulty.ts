import { $gameSystem } from '../engine/model/game.ts'

export interface ByDifficulty<T> {
  hard: T
  usual: T
  easy: T
}

export function byDifficulty<T>({ hard, usual, easy }: ByDifficulty<T>): T {
  const difficulty = $gameSystem.difficulty()
  if (difficulty > 0) return hard
  return difficulty < 0 ? easy : usual
}

/** From a table by the numbers of the difficulties; what isn't in it is as usual. */
export const atDifficulty = <T>(table: ReadonlyMap<number, T>): T =>
  table.get($gameSystem.difficulty()) ?? table.get(0)!

/** More for each step of the difficulty, which goes from -1 to 1. */
export const harder = (usual: number, more: number): number => usual + more * $gameSystem.difficulty()

/** -1, 0 or 1: between the usual and the hardest difficulty it counts as the hardest. */
export const wholeDifficulty = (): number => Math.round($gameSystem.difficulty())

export const isEasiest = (): boolean => $gameSystem.difficulty() === -1
export const isHard = (): boolean => $gameSystem.difficulty() > 0
/** Some do more only then. */
export const isHardest = (): boolean => $gameSystem.difficulty() === 1
