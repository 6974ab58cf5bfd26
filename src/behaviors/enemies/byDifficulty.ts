import { $gameSystem } from '../../model/globals.ts'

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

/** Some do more only then. */
export const isHardest = (): boolean => $gameSystem.difficulty() === 1
