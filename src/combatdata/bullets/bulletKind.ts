import { AttackFrameOnHitData } from '../skills/AttackFrameHitData.ts'
import { BulletFrameData, type PathSegment } from './BulletFrameData.ts'

type Told = 'liveTime' | 'type' | 'canThroughTerrain' | 'vertices' | 'start_se' | 'end_se' | 'upper'

/** What a kind says of itself. Pictures, blows and ways last as long as the bullet flies, unless they say otherwise. */
export interface BulletRow extends Partial<Pick<BulletFrameData, Told>> {
  liveTime: number
  onHit?: Partial<AttackFrameOnHitData>
  /** How long it leaves alone whom it has struck; without one it strikes nobody. */
  interval?: number
  /** First and last step in which it strikes. */
  strikes?: readonly [start: number, end: number]
  image?: string
  /** Without one the last picture stays for a step more. */
  end?: { time: number; name: string } | { time: number; fadeout: true }
  path?: Partial<PathSegment> | readonly Partial<PathSegment>[]
  /** See `latestAttackingCounterDamageScale`. */
  fullDamageFrom?: number
}

/** Enemies' bullets hold the heroine still for a moment. */
const blow: Partial<AttackFrameOnHitData> = { staggerTime: 35, fix: true }

const still: PathSegment = { start: 1, end: 0, type: -1, a: 0, b: 0, c: 0, d: 0, e: 0, f: 0, g: 0, h: 0 }

export function bulletKind(row: BulletRow): BulletFrameData {
  const { onHit, interval, strikes, image = '', end = { time: 1, name: image }, path = {}, ...told } = row
  const { fullDamageFrom = 0, ...fields } = told
  const life = { start: 1, end: row.liveTime }
  const segments = Array.isArray(path) ? path : [path]
  const [from, to] = strikes ?? [life.start, life.end]
  return Object.assign(new BulletFrameData(), fields, {
    onHit: Object.assign(new AttackFrameOnHitData(), blow, onHit),
    attackTime: interval === undefined ? [] : [{ start: from, end: to, interval }],
    image: [{ ...life, name: image }],
    endimage: 'name' in end ? { ...end, type: '' } : { time: end.time, name: '', type: 'fadeout' },
    path: segments.map(segment => ({ ...still, ...life, ...segment })),
    latestAttackingCounterDamageScale: fullDamageFrom,
  })
}
