import { harder } from '../combatdata/byDifficulty.ts'
import { makeRegularPolygon, type Point } from '../core/UtilsGeometry.ts'
import { type BoomPlan, Game_CommonBoom } from './Game_CommonBoom.ts'

const corners = 24
const radius = 140
const size = { first: 0.9, growth: 0.096, fullAt: 12, further: 0.2 }
const plan: BoomPlan = {
  template: 285,
  damage: 23,
  staggerTime: 35,
  boomEffectId: 180,
  maxExistTime: 22,
  keepsEffect: true,
  radiusPerScale: radius,
  initScale: size.first,
  scaleIncreasePerFrame: size.growth,
}

/** Shoots up, then hardly grows any more. */
export class Game_IceBoom extends Game_CommonBoom {
  override get plan(): BoomPlan {
    return plan
  }

  override extraScale(): number {
    return harder(1.5, 0.5)
  }

  override attackVertice(frame: number): Point[] {
    const { first, growth, fullAt, further } = size
    const late = frame > fullAt ? further * (1 - 1 / (frame - fullAt + 1)) : 0
    const scale = first + growth * Math.min(frame, fullAt) + late
    return makeRegularPolygon(radius * scale * this.extraScale(), corners)
  }
}

const minePlan: BoomPlan = { ...plan, damage: 5, staggerTime: 90, boomEffectId: 187 }

/** Freezes more than it hurts. */
export class Game_MineBoom extends Game_IceBoom {
  override get plan(): BoomPlan {
    return minePlan
  }

  override extraScale(): number {
    return 1
  }
}
