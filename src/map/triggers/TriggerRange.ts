/** Where the heroine has to be for an event to begin. */
export interface TriggerRange {
  /** Pixels around its hit box. */
  l: number
  t: number
  r: number
  b: number
  /** Key of the text that tells what it is; without one no key starts it. */
  tips: string
  /** Played as it begins. */
  se: string
  hold: Hold
  /** Down starts it, not Up. */
  dir: boolean
}

/** What else must hold: a ladder's way through a floor, a side of the map that the heroine runs against. */
export const Hold = { nothing: 0, movingUp: 1, movingDown: 2, leftSide: 3, rightSide: 4 } as const
export type Hold = (typeof Hold)[keyof typeof Hold]
