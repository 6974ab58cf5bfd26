import type { Point } from '../../core/UtilsGeometry.ts'
import { randomInt } from '../../core/UtilsRandom.ts'

/** A shape that strikes for a while. */
export class AttackFrameHitData {
  /** From the feet, facing right; empty: the body itself. */
  vertices: readonly Point[] = []
  delay = 0
  /** -1: to the end of the skill; 0: never. */
  time = 0
  /** One of up to two sounds, when the delay is over. */
  se = ''
  se2 = ''
  /** Clashes with an opponent's blade. */
  spar = false
  /** Strokes of the heroine that follow each other faster than this do less damage. */
  maxIntervalControl = 0
  onHit = new AttackFrameOnHitData()

  randSelectSe(): string {
    return this.se2 && randomInt(0, 1) === 1 ? this.se2 : this.se
  }
}

export type Buff = readonly [
  name: string,
  time: number,
  value: number,
  effect?: { effectId: number; effectInterval: number },
]

/** What a hit does to whom it strikes, and to the striker. Skills and bullets share it. */
export class AttackFrameOnHitData {
  /** Below 0 it heals. */
  damage = 0
  staggerTime = 0
  /** Whoever is staggered hangs still, and is thrown when it is over. */
  fix = false
  /** The throw: plus is away from the striker, and down. */
  fx = 0
  fy = 0
  /** The striker's own speeds afterwards, unless `noHitF`. */
  sfx = 0
  sfy = 0
  noHitF = false
  /** The striker may dash and jump in the air once more. */
  refresh_air = false
  noControlTime = 0
  /** How hard the screen shakes while the blow pauses; 0: the striker alone trembles. */
  shake = 0
  pauseTime = 0
  /** One of these; empty: the sound of what is struck. */
  se: readonly string[] = []
  animationId = 0
  buff: readonly Buff[] = []
  stone = 0
  frozen = 0
  /** Counts as damage of the ground. */
  terrain = false
  /** Some things are struck only by hits of their own class. */
  specailHitFlag = 0
  attackForSpecialFlag = false
  /** Strikes the same body again after `hitCDTime`. */
  noHitOnce = false
  hitCDTime = 0
  /** Which line of the heroine's growth adds to it. */
  nid = 0
  attackChange = new AttackFrameOnHitAttackChangeData()
  // bullets only
  /** 0 throws away from the bullet, 1 along its flight. */
  bulletHitForceMode = 0
  noBeHit = false
}

/** The skill that follows at once when a blow has struck. */
export class AttackFrameOnHitAttackChangeData {
  name = ''
  pauseTime = 0
  /** Keeps facing the same way, whatever the keys say. */
  noSyncDirection = true
}
