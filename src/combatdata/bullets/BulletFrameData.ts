import type { Point } from '../../core/UtilsGeometry.ts'
import type { AttackFrameOnHitData } from '../skills/AttackFrameHitData.ts'

/** Steps of a bullet's own clock, which begins with 1; both ends belong to it. */
export interface TimeWindow {
  readonly start: number
  readonly end: number
}

/** How a bullet moves for a while. What the numbers mean is up to the type. */
export interface PathSegment extends TimeWindow {
  /** A `PathType`; -1: that of the kind. */
  readonly type: number
  readonly a: number
  readonly b: number
  readonly c: number
  readonly d: number
  readonly e: number
  readonly f: number
  readonly g: number
  readonly h: number
}

/** All about a bullet but its owner, place and direction. Of windows that cover one step the first counts. */
export interface BulletFrameData {
  readonly type: number
  /** Then `endimage` follows. */
  readonly liveTime: number
  readonly canThroughTerrain: boolean
  readonly onHit: AttackFrameOnHitData
  /** When it strikes, and how long it then leaves the same body alone. */
  readonly attackTime: readonly (TimeWindow & { readonly interval: number })[]
  readonly image: readonly (TimeWindow & { readonly name: string })[]
  readonly endimage: { readonly time: number; readonly name: string; readonly type: '' | 'fadeout' }
  /** Convex, about its position, flying right. */
  readonly vertices: readonly Point[]
  readonly path: readonly PathSegment[]
  readonly start_se: readonly string[]
  readonly end_se: string
  /** Drawn before the characters. */
  readonly upper: boolean
  /** Not 0: weaker the shorter the skill before it ran; full from so many steps on. */
  readonly latestAttackingCounterDamageScale: number
  /** An effect that goes along; 0 for none. */
  readonly animationId: number
}

export const PathType = {
  straight: 0,
  thrown: 1,
  atHeroine: 2,
  ring: 3,
  aimedBySkill: 4,
  withOwner: 5,
  arms: 6,
  fan: 7,
  turnedRing: 8,
  turned: 9,
  diagonalRing: 10,
} as const
