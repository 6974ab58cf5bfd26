import { randomInt } from '../../core/UtilsRandom.ts'
import type { AttackFrameHitData } from './AttackFrameHitData.ts'

/**
 * One skill of any character. Its pictures decide from which pose it can start; one without pictures is a bullet
 * attack: all its bullets and actions come in the very step, beside whatever else runs.
 *
 * Times are steps since the skill began, lengths are pixels from the feet of whoever faces right, speeds pixels a step.
 * Class and field names stand in saves.
 */
export class AttackFrameData {
  /** The next stroke of the chain, and how long it can still be asked for when this one is over. */
  next = ''
  nextDelay = 0
  /** Pause before the skill can start again, from its end. */
  cd = 0
  /** What it costs the heroine. */
  sp = 0
  zp = 0
  /** 0: as long as its first picture plays, less one step. */
  time = 0
  /** Pictures on the ground, while walking, and in the air. */
  image = ''
  moveimage = ''
  jumpimage = ''
  /** A skill of a higher rank ends this one. */
  breakPriority = 0
  /** Which keys or skills may cut it short: one of `SoftBreak`. */
  softBreak = 0
  lockMoveInGround = false
  /** Neither walking nor jumping. */
  heavyLock = false
  noJumpTime = 0
  noDirectionLock = false
  /** The start gives back a control that was taken away. */
  noControlTimeExBreak = false
  /** When the push, the effects, the buff and the freedom from gravity and friction begin. */
  ftime = 0
  fx = 0
  fy = 0
  /** `enableFx` sets both speeds, `enableFy` the vertical one alone. */
  enableFx = false
  enableFy = false
  suspendGravity = false
  suspendFriction = false
  /** An effect that goes along, and one that stays where it began. */
  animationId = 0
  staticAnimationId = 0
  buffName = ''
  /** 0 counts as 1. */
  buffVal = 0
  lockInvincible = false
  /** Not 0: passes through other characters. */
  changePhysicsFlag = 0
  /** Drawing depth; 0 for the usual one. */
  temporaryScreenZ = 0
  /** One of up to three sounds. */
  se = ''
  se2 = ''
  se3 = ''
  /** Silent when it follows from a key that was pressed during the stroke before. */
  nextAttackNoSe = false
  /** Picture of the cut-in that makes it a special move. */
  zxc = ''
  specialAction = ''
  /** Once between two landings, such skills cost no SP in the air. */
  airFreeSp = false
  /** Holds the skill on its last step until one of these `EndFlag`s lets it go; empty: it ends by its time. */
  endFlags: readonly number[] = []
  /** One of its boxes can clash with another blade. */
  spar = false
  hit: AttackFrameHitData[] = []
  bullet: AttackFrameBulletData[] = []
  action: AttackFrameActionData[] = []
  sectionAction: AttackFrameSectionActionData[] = []
  // kept for the table that `AttackFrame.extractXLSX` writes
  jumpnoend = false
  downnoend = false
  upnoend = false

  randSelectSe(): string {
    if (!this.se3) return this.se2 && randomInt(0, 1) === 1 ? this.se2 : this.se
    return [this.se, this.se2, this.se3][randomInt(0, 2)]!
  }
}

/** Bullets that a skill sends out, once. */
export class AttackFrameBulletData {
  x = 0
  y = 0
  delay = 0
  /** A bullet kind. */
  name = ''
  /** How many at a time; 0 counts as 1. */
  duplicate = 0
  /** Flies to the right also when its owner faces left. */
  dirLock = false
}

/** Something that a skill does at one moment. */
export class AttackFrameActionData {
  /** A skill action; what `para` holds is up to it. */
  type = ''
  delay = 0
  para: readonly unknown[] = []
}

/** Something that a skill does in every step of a stretch. */
export class AttackFrameSectionActionData {
  type = ''
  delay = 0
  /** -1: to the end of the skill. */
  time = 0
  para: readonly unknown[] = []
}
