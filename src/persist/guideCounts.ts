import { ports, type SettingsPort } from '../engine/model/ports.ts'

/** Guides that a fight shows only a few times. */
export const ACHIEVES = {
  GUIDE_VOZI_BOMB: 0,
  GUIDE_VOZI_PROP: 1,
  PIEBALD_EYES: 2,
  GUIDE_VOZI_BUBBLE: 3,
  GUIDE_VOLMIRA_FILED: 4,
} as const

/**
 * How often each was shown since the program started: new games and loads don't begin anew. What is played apart has
 * settings of its own, and takes none away.
 */
const shown = new WeakMap<SettingsPort, Map<number, number>>()

/** Whether a boss may show this guide now, and counts it: only players who haven't beaten the boss yet need one. */
export function takeBossGuide(guideId: number, limit: number, bossTemplate: number): boolean {
  const { settings } = ports
  const counts = shown.get(settings) ?? new Map<number, number>()
  const count = counts.get(guideId) ?? 0
  if (settings.bossScore(bossTemplate) !== 0 || count >= limit) return false
  shown.set(settings, counts.set(guideId, count + 1))
  return true
}
