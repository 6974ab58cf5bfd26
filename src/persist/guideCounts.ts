import { ports } from '../engine/model/ports.ts'

/** Guides that a fight shows only a few times. */
export const ACHIEVES = {
  GUIDE_VOZI_BOMB: 0,
  GUIDE_VOZI_PROP: 1,
  PIEBALD_EYES: 2,
  GUIDE_VOZI_BUBBLE: 3,
  GUIDE_VOLMIRA_FILED: 4,
  GUIDE_WALL_DUMPLING: 5,
} as const

/** How often each was shown since the program started: new games and loads don't begin anew. */
const shown = new Map<number, number>()

export function restGuideCount(guideId: number): number {
  return shown.get(guideId) ?? 0
}

export function hasRestGuideCount(guideId: number, limit = 3): boolean {
  return restGuideCount(guideId) < limit
}

export function reduceRestGuideCount(guideId: number): void {
  shown.set(guideId, restGuideCount(guideId) + 1)
}

/** As if the program had just started. */
export function forgetGuideCounts(): void {
  shown.clear()
}

/** Whether a boss may show this guide now, and counts it: only players who haven't beaten the boss yet need one. */
export function takeBossGuide(guideId: number, limit: number, bossTemplate: number): boolean {
  if (ports.settings.bossScore(bossTemplate) !== 0 || !hasRestGuideCount(guideId, limit)) return false
  reduceRestGuideCount(guideId)
  return true
}
