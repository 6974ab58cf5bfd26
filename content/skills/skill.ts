import type {
  AttackFrameActionData,
  AttackFrameBulletData,
  AttackFrameData,
  AttackFrameSectionActionData,
} from '../../src/combatdata/skills/AttackFrameData.ts'
import type {
  AttackFrameHitData,
  AttackFrameOnHitAttackChangeData,
  AttackFrameOnHitData,
} from '../../src/combatdata/skills/AttackFrameHitData.ts'

/** What a record holds but for what `Left` names; all of it may be left out, and is then as the record has it. */
type Told<T, Left extends keyof T = never> = {
  readonly [K in keyof T as K extends Left
    ? never
    : T[K] extends (...args: never) => unknown
      ? never
      : K]?: T[K]
}

export interface OnHit extends Told<AttackFrameOnHitData, 'attackChange' | 'bulletHitForceMode' | 'noBeHit'> {
  readonly attackChange?: Told<AttackFrameOnHitAttackChangeData, 'noSyncDirection'>
}

export interface Hit extends Told<AttackFrameHitData, 'onHit'> {
  readonly onHit: OnHit
}

type Lists = 'hit' | 'bullet' | 'action' | 'sectionAction'
type Worked = 'spar' | 'jumpnoend' | 'downnoend' | 'upnoend'

/** A skill as it is written down. What each field means stands in `src/combatdata/skills/`. */
export interface Skill extends Told<AttackFrameData, Lists | Worked> {
  readonly hit?: readonly Hit[]
  readonly bullet?: readonly Told<AttackFrameBulletData>[]
  readonly action?: readonly Told<AttackFrameActionData>[]
  readonly sectionAction?: readonly Told<AttackFrameSectionActionData>[]
}

export type Skills = Readonly<Record<string, Skill>>

/** As long as the skill lasts. */
export const toTheEnd = -1

/** A box that strikes for `time` steps once `delay` steps are over. Without corners the body itself strikes. */
export const strike = (
  delay: number,
  time: number,
  vertices: AttackFrameHitData['vertices'],
  onHit: OnHit,
  more: Omit<Hit, 'onHit'> = {},
): Hit => ({ vertices, delay, time, onHit, ...more })

export const ownBody = [] as const

export const act = (delay: number, type: string, ...para: unknown[]) => ({ type, delay, para })

/** The same action again in each of `time` steps. */
export const keep = (delay: number, time: number, type: string, ...para: unknown[]) => ({
  type,
  delay,
  time,
  para,
})

export const shoot = (delay: number, name: string, x: number, y: number, duplicate = 0) => ({
  delay,
  name,
  x,
  y,
  duplicate,
})
