import type { Point } from '../../core/UtilsGeometry.ts'
import { AttackFrameOnHitData } from '../skills/AttackFrameHitData.ts'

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

export const PathType = {
  /** a, b: speeds. */
  straight: 0,
  /** b to g, e to d: random speeds at the start; a: gravity up to the speed c; f: brakes; h: follows the facing. */
  thrown: 1,
  /** a: speed; copies share a circle that begins at the heroine. */
  atHeroine: 2,
  /** a: speed; copies share a circle that begins below. */
  ring: 3,
  /** a: speed; the direction stands in the owner's skill parameters. */
  aimedBySkill: 4,
  /** a, b: place beside the owner. */
  withOwner: 5,
  /** a, b: place of the first in its arm; c, d: from one to the next; e: how many in an arm; f: opacity. */
  arms: 6,
  /** a to b: speeds of the first and the last copy; c: upwards; d: gravity. */
  fan: 7,
  /** As `ring`, and the picture turns along; b: turns it further. */
  turnedRing: 8,
  /** As `straight`, turned by c. */
  turned: 9,
  /** As `ring`, beginning below and to the right. */
  diagonalRing: 10,
} as const

/** All about a bullet but its owner, place and direction. Of windows that cover one step the first counts. */
export class BulletFrameData {
  type: number = PathType.straight
  /** Then `endimage` follows. */
  liveTime = 0
  canThroughTerrain = false
  onHit = new AttackFrameOnHitData()
  /** When it strikes, and how long it then leaves the same body alone. */
  attackTime: readonly (TimeWindow & { readonly interval: number })[] = []
  image: readonly (TimeWindow & { readonly name: string })[] = []
  endimage: { readonly time: number; readonly name: string; readonly type: '' | 'fadeout' } = {
    time: 1,
    name: '',
    type: '',
  }
  /** Convex, about its position, flying right. */
  vertices: readonly Point[] = []
  path: readonly PathSegment[] = []
  /** One of them. */
  start_se: readonly string[] = []
  end_se = ''
  /** Drawn before the characters. */
  upper = false
  /** Not 0: weaker the shorter the skill before it ran; full from so many steps on. */
  latestAttackingCounterDamageScale = 0
  /** An effect that goes along; 0 for none. */
  animationId = 0
}
