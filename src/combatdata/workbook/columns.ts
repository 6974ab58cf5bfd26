/*
 * Describes sheets of animation and attack data as lookup tables, one for each type of record. An
 * entry is found by its column letter; its `read` takes the cell's text, and the result belongs in
 * the record's `field`. The compiler checks `field` against the record type, but `read` returns
 * `unknown`, so a reader of the wrong kind still compiles and has to be matched to the field by
 * hand. Inserting a column in a sheet shifts the letters of all that follow it, and the table has
 * to shift with them.
 */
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
export type Columns<T> = Readonly<Record<string, { readonly field: keyof T; readonly read: CellKind }>>

/**
 * Cannot fail: digits stay a string, so a cell with 12 gives '12', and `undefined` never comes
 * from here.
 */
const text: CellKind = String
const integer: CellKind = tryParseInt
const number: CellKind = tryParseNumber
const flag: CellKind = tryParseBoolean
/**
 * Takes the whole cell or nothing: a throw and a result that is no array both end as `undefined`,
 * so one test covers both.
 */
const list: CellKind = text => {
  try {
    const value: unknown = tryParseIntArray(text)
    // Only the outer shape is tested. An empty array passes as a value, and the elements are not
    // looked at.
    return Array.isArray(value) ? value : undefined
  } catch {
    return undefined
  }
}

/**
 * The end offset stands before the start offset, L before M; putting them in the usual order would
 * swap the two values.
 */
export const imageFrameColumns: Columns<ImageFrameData> = {
  B: { field: 'width', read: integer },
  C: { field: 'height', read: integer },
  D: { field: 'anchorX', read: number },
  E: { field: 'anchorY', read: number },
  F: { field: 'frameSpeed', read: integer },
  G: { field: 'rtl', read: flag },
  H: { field: 'frameSpeedDetail', read: list },
  I: { field: 'res', read: text },
  J: { field: 'blendMode', read: integer },
  K: { field: 'noCycle', read: flag },
  L: { field: 'endOffset', read: integer },
  M: { field: 'startOffset', read: integer },
}

/**
 * Letters go on after Z as in a spreadsheet: AA is column 27 and AM is 26 + 13 = 39. A key is
 * therefore the whole letter group, not its first character.
 */
export const attackFrameColumns: Columns<AttackFrameData> = {
  B: { field: 'next', read: text },
  C: { field: 'nextDelay', read: integer },
  D: { field: 'cd', read: integer },
  E: { field: 'sp', read: integer },
  F: { field: 'time', read: integer },
  G: { field: 'image', read: text },
  H: { field: 'moveimage', read: text },
  I: { field: 'jumpimage', read: text },
  J: { field: 'breakPriority', read: integer },
  K: { field: 'lockMoveInGround', read: flag },
  L: { field: 'suspendGravity', read: flag },
  M: { field: 'suspendFriction', read: flag },
  N: { field: 'softBreak', read: integer },
  O: { field: 'heavyLock', read: flag },
  P: { field: 'se', read: text },
  Q: { field: 'se2', read: text },
  R: { field: 'se3', read: text },
  S: { field: 'zxc', read: text },
  T: { field: 'zp', read: integer },
  U: { field: 'specialAction', read: text },
  V: { field: 'fx', read: integer },
  W: { field: 'fy', read: integer },
  X: { field: 'enableFx', read: flag },
  Y: { field: 'enableFy', read: flag },
  Z: { field: 'airFreeSp', read: flag },
  AA: { field: 'endFlags', read: list },
  AB: { field: 'lockInvincible', read: flag },
  AC: { field: 'ftime', read: integer },
  AD: { field: 'temporaryScreenZ', read: number },
  AE: { field: 'changePhysicsFlag', read: integer },
  AF: { field: 'animationId', read: integer },
  AG: { field: 'staticAnimationId', read: integer },
  AH: { field: 'noControlTimeExBreak', read: flag },
  AI: { field: 'nextAttackNoSe', read: flag },
  AJ: { field: 'noDirectionLock', read: flag },
  AK: { field: 'noJumpTime', read: integer },
  AL: { field: 'buffName', read: text },
  AM: { field: 'buffVal', read: number },
}

export const hitColumns: Columns<AttackFrameHitData> = {
  B: { field: 'vertices', read: list },
  C: { field: 'delay', read: integer },
  D: { field: 'time', read: integer },
  E: { field: 'se', read: text },
  F: { field: 'se2', read: text },
  G: { field: 'spar', read: flag },
  H: { field: 'maxIntervalControl', read: integer },
}

/**
 * `se` is a list here, but plain text in the attack and hit tables, so the readers can't be copied
 * across by field name. Spellings such as `specailHitFlag` must match the record type, or `keyof`
 * rejects them.
 */
export const onHitColumns: Columns<AttackFrameOnHitData> = {
  B: { field: 'noHitF', read: flag },
  C: { field: 'staggerTime', read: integer },
  D: { field: 'shake', read: integer },
  E: { field: 'damage', read: integer },
  F: { field: 'fx', read: integer },
  G: { field: 'fy', read: integer },
  H: { field: 'sfx', read: integer },
  I: { field: 'sfy', read: integer },
  J: { field: 'refresh_air', read: flag },
  K: { field: 'noControlTime', read: integer },
  L: { field: 'specailHitFlag', read: integer },
  M: { field: 'noHitOnce', read: flag },
  N: { field: 'hitCDTime', read: integer },
  O: { field: 'pauseTime', read: integer },
  P: { field: 'se', read: list },
  Q: { field: 'fix', read: flag },
  R: { field: 'animationId', read: integer },
  S: { field: 'attackForSpecialFlag', read: flag },
  T: { field: 'buff', read: list },
  U: { field: 'stone', read: integer },
  V: { field: 'terrain', read: flag },
  W: { field: 'frozen', read: integer },
  X: { field: 'nid', read: integer },
}

export const attackChangeColumns: Columns<AttackFrameOnHitAttackChangeData> = {
  B: { field: 'name', read: text },
  C: { field: 'pauseTime', read: integer },
}

/**
 * `para` goes through the list reader, so a cell that can't be read as a list gives `undefined` as
 * a whole, not a shorter list.
 */
export const actionColumns: Columns<AttackFrameActionData> = {
  B: { field: 'type', read: text },
  C: { field: 'delay', read: integer },
  D: { field: 'para', read: list },
}

export const bulletColumns: Columns<AttackFrameBulletData> = {
  B: { field: 'x', read: integer },
  C: { field: 'y', read: integer },
  D: { field: 'delay', read: integer },
  E: { field: 'name', read: text },
  F: { field: 'duplicate', read: integer },
  G: { field: 'dirLock', read: flag },
}

/**
 * Differs from the plain actions by `time` in D, which moves `para` to E. Read with the other
 * table, a row's time would land in `para`.
 */
export const sectionActionColumns: Columns<AttackFrameSectionActionData> = {
  B: { field: 'type', read: text },
  C: { field: 'delay', read: integer },
  D: { field: 'time', read: integer },
  E: { field: 'para', read: list },
}
