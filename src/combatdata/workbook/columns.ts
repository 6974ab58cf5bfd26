import { tryParseBoolean, tryParseInt, tryParseIntArray, tryParseNumber } from '../../core/UtilsText.ts'
import type { ImageFrameData } from '../../engine/model/data/ImageFrame.ts'
import type {
  AttackFrameActionData,
  AttackFrameBulletData,
  AttackFrameData,
  AttackFrameSectionActionData,
} from '../skills/AttackFrameData.ts'
import type {
  AttackFrameHitData,
  AttackFrameOnHitAttackChangeData,
  AttackFrameOnHitData,
} from '../skills/AttackFrameHitData.ts'

/**
 * How the text of a cell becomes the field of a record; `undefined` when it can't. An empty cell leaves the record's standard
 * value.
 */
export type CellKind = (text: string) => unknown

/** Fields by the letter of their column. Column A names the picture or the skill that a row belongs to. */
export type Columns<T> = Readonly<Record<string, readonly [field: keyof T, kind: CellKind]>>

const text: CellKind = String
const integer: CellKind = tryParseInt
const number: CellKind = tryParseNumber
const flag: CellKind = tryParseBoolean
const list: CellKind = text => {
  try {
    const value: unknown = tryParseIntArray(text)
    return Array.isArray(value) ? value : undefined
  } catch {
    return undefined
  }
}

export const imageFrameColumns: Columns<ImageFrameData> = {
  B: ['width', integer],
  C: ['height', integer],
  D: ['anchorX', number],
  E: ['anchorY', number],
  F: ['frameSpeed', integer],
  G: ['rtl', flag],
  H: ['frameSpeedDetail', list],
  I: ['res', text],
  J: ['blendMode', integer],
  K: ['noCycle', flag],
  L: ['endOffset', integer],
  M: ['startOffset', integer],
}

export const attackFrameColumns: Columns<AttackFrameData> = {
  B: ['next', text],
  C: ['nextDelay', integer],
  D: ['cd', integer],
  E: ['sp', integer],
  F: ['time', integer],
  G: ['image', text],
  H: ['moveimage', text],
  I: ['jumpimage', text],
  J: ['breakPriority', integer],
  K: ['lockMoveInGround', flag],
  L: ['suspendGravity', flag],
  M: ['suspendFriction', flag],
  N: ['softBreak', integer],
  O: ['heavyLock', flag],
  P: ['se', text],
  Q: ['se2', text],
  R: ['se3', text],
  S: ['zxc', text],
  T: ['zp', integer],
  U: ['specialAction', text],
  V: ['fx', integer],
  W: ['fy', integer],
  X: ['enableFx', flag],
  Y: ['enableFy', flag],
  Z: ['airFreeSp', flag],
  AA: ['endFlags', list],
  AB: ['lockInvincible', flag],
  AC: ['ftime', integer],
  AD: ['temporaryScreenZ', number],
  AE: ['changePhysicsFlag', integer],
  AF: ['animationId', integer],
  AG: ['staticAnimationId', integer],
  AH: ['noControlTimeExBreak', flag],
  AI: ['nextAttackNoSe', flag],
  AJ: ['noDirectionLock', flag],
  AK: ['noJumpTime', integer],
  AL: ['buffName', text],
  AM: ['buffVal', number],
}

export const hitColumns: Columns<AttackFrameHitData> = {
  B: ['vertices', list],
  C: ['delay', integer],
  D: ['time', integer],
  E: ['se', text],
  F: ['se2', text],
  G: ['spar', flag],
  H: ['maxIntervalControl', integer],
}

export const onHitColumns: Columns<AttackFrameOnHitData> = {
  B: ['noHitF', flag],
  C: ['staggerTime', integer],
  D: ['shake', integer],
  E: ['damage', integer],
  F: ['fx', integer],
  G: ['fy', integer],
  H: ['sfx', integer],
  I: ['sfy', integer],
  J: ['refresh_air', flag],
  K: ['noControlTime', integer],
  L: ['specailHitFlag', integer],
  M: ['noHitOnce', flag],
  N: ['hitCDTime', integer],
  O: ['pauseTime', integer],
  P: ['se', list],
  Q: ['fix', flag],
  R: ['animationId', integer],
  S: ['attackForSpecialFlag', flag],
  T: ['buff', list],
  U: ['stone', integer],
  V: ['terrain', flag],
  W: ['frozen', integer],
  X: ['nid', integer],
}

export const attackChangeColumns: Columns<AttackFrameOnHitAttackChangeData> = {
  B: ['name', text],
  C: ['pauseTime', integer],
}

export const actionColumns: Columns<AttackFrameActionData> = {
  B: ['type', text],
  C: ['delay', integer],
  D: ['para', list],
}

export const bulletColumns: Columns<AttackFrameBulletData> = {
  B: ['x', integer],
  C: ['y', integer],
  D: ['delay', integer],
  E: ['name', text],
  F: ['duplicate', integer],
  G: ['dirLock', flag],
}

export const sectionActionColumns: Columns<AttackFrameSectionActionData> = {
  B: ['type', text],
  C: ['delay', integer],
  D: ['time', integer],
  E: ['para', list],
}
