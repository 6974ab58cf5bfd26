import type { AttackFrameOnHitData } from '../combatdata/skills/AttackFrameHitData.ts'
import { Game_BodyHit } from '../combatdata/skills/Game_BodyHit.ts'
import type { Point } from '../core/UtilsGeometry.ts'

/** What something strikes with that has no skills. Without a shape it is the whole body. */
export function ownHit(onHit: Partial<AttackFrameOnHitData>, vertices: readonly Point[] = []): Game_BodyHit {
  return new Game_BodyHit({
    vertices: [...vertices],
    time: -1,
    onHit: Object.assign(new Game_BodyHit().metaData.onHit, { fix: true, ...onHit }),
  })
}
