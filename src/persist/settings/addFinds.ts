import type { StoredSettings } from './StoredSettings.ts'
import { bestRushes, type StoredKey, storedFields } from './storedFields.ts'

const marks = ['cgUnlock', 'bgmUnlock', '_storyRead', '_achievementNative'] as const
const scores = ['_bossScore', '_bossScoreVozi'] as const
const tables = [...marks, ...scores]

/** What counts for ever: nobody takes it back. */
export const finds: readonly StoredKey[] = [
  ...tables,
  ...Object.values(bestRushes).flatMap(({ stars, time }) => [stars, time]),
  'hasCompleteGame',
]

/**
 * Adds what only the stored record knows of all that counts for ever: it could not be read at the start, or another
 * window of the game has written it since.
 */
export function addFinds(settings: StoredSettings, record: Record<string, unknown>): void {
  for (const key of marks) Object.assign(settings[key], storedFields[key](record[key]))
  for (const key of scores)
    for (const [boss, score] of Object.entries(storedFields[key](record[key]) ?? {}))
      settings[key][boss] = Math.max(settings[key][boss] ?? 0, score)
  for (const { stars, time } of Object.values(bestRushes)) {
    const storedStars = storedFields[stars](record[stars]) ?? 0
    const storedTime = storedFields[time](record[time]) ?? 0
    const isFaster = storedTime > 0 && (settings[time] === 0 || storedTime < settings[time])
    if (storedStars < settings[stars] || (storedStars === settings[stars] && !isFaster)) continue
    settings[stars] = storedStars
    settings[time] = storedTime
  }
  if (record.hasCompleteGame === true) settings.hasCompleteGame = true
}
