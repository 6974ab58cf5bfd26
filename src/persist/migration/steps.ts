import { migrationSteps } from '../../engine/model/data/DataManager.ts'
import { steps0To41 } from './steps0To41.ts'
import { steps42To82 } from './steps42To82.ts'

/**
 * Version of a save -> what makes it one of the next version. The steps run on the loaded game before the map builds
 * what it derives. A version without a step changed nothing that lasts.
 */
export type Steps = Record<number, () => void>

/** Teaches the loader to read the saves of older versions. */
export function learnOldSaves(): void {
  for (const [version, step] of Object.entries({ ...steps0To41, ...steps42To82 }))
    migrationSteps.set(Number(version), step)
}
