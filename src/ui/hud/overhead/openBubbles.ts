import type { Area } from '../areas.ts'

/** What is covered by the speech bubbles that are open, the oldest first: as seen from the picture's corner, on a map that isn't zoomed. */
export const openBubbles = new Map<object, Area>()
