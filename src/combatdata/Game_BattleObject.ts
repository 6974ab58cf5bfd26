import type { BodyTraits, HitRect } from '../physics/body/BodyTraits.ts'
import { battleObjects } from './battleObjects.ts'

/** A point that a character walks or flies to, in pixels, and how near to it is near enough. */
export interface PathPoint {
  x: number
  y: number
  smooth: number
}

/** What a template says about a kind of character; all it leaves out is as here. */
export const defaults = {
  mhp: 1,
  team: 0,
  jumpStrength: 0,
  /** Strength of the jump in the air, as a share of the first. */
  doubleJumpRate: 0,
  moveStrength: 0,
  maxMoveSpeed: 0,
  hitRect: { l: 0, t: 0, r: 0, b: 0 } as HitRect,
  physicsFlag: 0,
  standingImage: '',
  movingImage: '',
  jumpUpImage: '',
  jumpDownImage: '',
  targets: [] as readonly PathPoint[],
  maxWaiting: 0,
  minWaiting: 0,
  /** What they mean is up to the behaviour. */
  factorA: 0,
  factorB: [] as readonly number[],
  longDistanceHibernate: false,
  hibernateDistanceExpand: 0,
  hibernateDistanceExpandB: 0,
  hibernateX: 0,
  hibernateY: 0,
}

export type BattleObjectFields = typeof defaults

/** The numbers of one character. They begin as its template has them; pages, behaviours and items change them. */
export interface Game_BattleObject extends BattleObjectFields {}

// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the constructor copies every default
export class Game_BattleObject implements BodyTraits {
  declare _templateId: number
  declare hp: number

  constructor(templateId: number) {
    this._templateId = templateId
    Object.assign(this, defaults, battleObjects.get(templateId))
    this.hp = this.mhp
  }
}
