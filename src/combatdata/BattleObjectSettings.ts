import type { HitRect } from '../physics/body/HitRect.ts'

/** A point that a character walks or flies to, in pixels, and how near to it is near enough. */
export interface PathPoint {
  x: number
  y: number
  smooth: number
}

/** So many coins of one value. */
export interface CoinDrop {
  num: number
  count: number
}

/** Pieces of one picture that fly off at a chance speed between these. */
export interface Fragment {
  name: string
  minX: number
  maxX: number
  minY: number
  maxY: number
  duplicate: number
}

const nothing: readonly never[] = Object.freeze([])
const nowhere: HitRect = Object.freeze({ l: 0, t: 0, r: 0, b: 0 })

/**
 * What can be set of a battle object, by templates, pages, behaviours and items, as it is when nobody sets it. Lists and
 * records are shared with the template: replace them, never change them in place.
 *
 * Fields are set by name: objects that get theirs from a loop are slow to save. Lengths are in pixels, times in steps,
 * speeds in pixels a step.
 */
export class BattleObjectSettings {
  /** Greatest SP; 0: it has none. */
  msp = 0
  /** The same for specials. */
  mzp = 0
  _jumpStrength = 0
  /** Speed that each step of walking adds. */
  moveStrength = 0
  _maxMoveSpeed = 0
  /** Strength of the jump in the air, as a share of the first. */
  doubleJumpRate = 0
  beHitInvincibleTime = 0
  /** Speed that a running start adds. */
  dashJumpAddSpeed = 0
  /** All 0: the size of the picture. */
  hitRect: HitRect = nowhere

  movingImage = ''
  standingImage = ''
  jumpUpImage = ''
  doubleJumpUpImage = ''
  jumpDownImage = ''
  jumpMiddleImage = ''
  jumpGroundImage = ''
  staggerImage = ''
  wallDownImage = ''
  getDownImage = ''
  getDownMoveImage = ''
  slowDownImage = ''
  coldImage = ''

  /** Effects on whom it hits, unless they or the blow have their own. */
  attackSlashAnimations: readonly number[] = nothing
  spResumeSpeed = 0
  /** One of them sounds when it is hit. */
  onHitSe: readonly string[] = nothing
  /** Allies have the same. 0 the heroine's, 1 her enemies', -1 everybody's enemy, -2 everybody's friend. */
  team = 0
  /** The heroine's own: growth and difficulty change its HP, and its step doesn't. */
  player = false
  faceName = ''
  dangerFaceName = ''
  deathAnimation = 0
  /** Can be hit, but loses no HP. */
  unlimitHp = false
  coin: readonly CoinDrop[] = nothing
  /** Where it goes to and fro, and how long it waits there. */
  targets: readonly PathPoint[] = nothing
  maxWaiting = 0
  minWaiting = 0
  /** Above 0: only blows of the same class hit it. */
  specailHitFlag = 0
  immueSquash = false
  /** Collision class of an event with this object. */
  physicsFlag = 0
  /** Put back to its place when it falls out of the map. */
  fallDownReset = false
  fallDownSe = ''
  fallDownCommonEventId = 0
  /** What these two mean is up to the behaviour. */
  factorA = 0
  factorB: readonly number[] = nothing
  isBoss = false
  /** Effects on it, whoever strikes. */
  beAttackSlashAnimations: readonly number[] = nothing
  /** Its death neither stops the blow nor shakes the screen. */
  noDeathShake = false
  /** Shows neither its HP nor numbers when it is hit. */
  noHotEvent = false
  /** 0: the usual time. */
  deathFadeoutDuration = 0
  /** Leaves something to heal with. */
  mapRecoverCreate = false
  hitCreateFragment: readonly Fragment[] = nothing
  isMonster = false
  enableFloatMessage = false
  /** How far over its body its words hang: higher, where something else does. */
  floatMessageDistance = 36
  /** ZP for its death, beside the usual. */
  deathAddZp = 0
  /** Factor on the recoil of who hits it. */
  sfadd = 1
  /** A spring: throws others up with so many times their own strength. */
  upElasticWithJumpStrength = 0
  alwaysShowDamageDigit = false
  deathNoZp = false
  immueDeath = false
  /** Blows that stagger do it no harm. */
  immueStaggerAttack = false
  /** The map shows a bar for its own mechanism. */
  hasSpecProgress = false
  /** What to tell, in turn, to whom it has beaten. */
  hint: readonly number[] = nothing
  /** Effects of blows stay where they began. */
  staticBeHitAnimation = false
  /** An event rests while it is far from the screen. */
  longDistanceHibernate = false
  /** Can be hit although it never moves. */
  canBeAttackWithFix = false
  /** How far outside the screen it still acts; 0 leaves it to whoever asks. */
  hibernateDistanceExpand = 0
  hibernateDistanceExpandB = 0
  /** A tile that stands for it when somebody asks whether it is near. */
  hibernateX = 0
  hibernateY = 0
  immueTerrainDamage = false
  onHitNoPlayerRound = false
  /** Drops coins by its HP. */
  coinLevel = false
  /** How strong it is among its kind: 5 % more HP each. For the heroine how often her HP has grown. */
  step = 0
  /** Grows in boss rooms also without a step. */
  hasNumericalStep = false
  /** Stops whoever hits it longer. */
  beAttackPause = 0
  immueDebuff = false
}

const usual = new BattleObjectSettings()

/** What lists hold; numbers, where nothing else is said. */
const entries: Readonly<Record<string, unknown>> = {
  onHitSe: '',
  coin: { num: 0, count: 0 },
  targets: { x: 0, y: 0, smooth: 0 },
  hitCreateFragment: { name: '', minX: 0, maxX: 0, minY: 0, maxY: 0 },
}

export const entryOf = (setting: string): unknown => entries[setting] ?? 0

/** What a setting is when nobody sets it, by its name as pages know it. */
export function usualSetting(name: string): unknown {
  for (const key of [name, `_${name}`])
    if (Object.hasOwn(usual, key)) return usual[key as keyof BattleObjectSettings]
  return undefined
}
