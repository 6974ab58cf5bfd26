import { Game_BodyAttackExtensions } from '../combatdata/skills/Game_BodyAttackExtensions.ts'
import type { Game_BodyHit } from '../combatdata/skills/Game_BodyHit.ts'
import type { Game_BulletCreate } from '../combatdata/skills/Game_BulletCreate.ts'
import type { Point } from '../core/UtilsGeometry.ts'
import { Squash } from '../physics/body/ShapedBody.ts'

/** A skill's name and the steps until it may be used again. */
export interface Cooldown {
  name: string
  cd: number
}

/** The skill that a character changes to in its next step; without a name it just ends the present one. */
export interface AttackChange {
  name: string
  /** Power, speed and steps. */
  screenShake?: readonly [power: number, speed: number, duration: number]
  pauseTime?: number
  noSyncDirection?: boolean
}

/**
 * All that a fight knows of a character: what it is doing, what has befallen it, and its skill. Beside `BodyState`, and
 * for the same reason: characters are of many classes, these records of one, so hundreds are stepped through in no time.
 * To everybody else, and in saves, these are members of the character. Times are in steps and run by `deltaTime`.
 */
export class FightState {
  /** See `State`: as of the last step, and as it is now. */
  _pRealState = 0
  _pBufferState = -1
  _stateChangeRequest = false
  /** It walks to this side in the present step. */
  _isTriggeredLeft = false
  _isTriggeredRight = false
  /** It counts as walking whenever it moves on its ground: for bodies that are pushed. */
  _shoundUseSpeedCompareForMovingState = false
  /** The step of the game in which it last walked. */
  _performMoveFrame = 0

  /** It was put into the air above its floor; else it may stand too deep. */
  searchSmoothFloorOutside = true
  _skipFloorSearch = false

  _isNoHpSmallBar = false
  /** How full the bar of its own mechanism is, 0 to 1. */
  _specProgress = 0
  _specProgressVisible = false
  /** Its small bars hang below its feet. */
  _isReverseBarUpToDown = false

  /** What throws it when a fixed stagger ends. */
  _staggerFx = 0
  _staggerFy = 0
  _invincibleTime = 0
  _invincibleLock = false
  _skillInvincibleLock = false
  _noControlTime = 0
  _squashTime = 0
  _squashMode: number = Squash.flat
  _stoneTime = 0
  _stoneImmueTime = 0
  _magnetTime = 0
  _tempFriction: number | undefined = undefined
  _tempAirFriction: number | undefined = undefined
  _tempFrictionTime = 0
  /** Who wants it to pass through others; the class that it had before; whether it has another now. */
  _requestPhysicsFlag1 = false
  _skillRequestPhysicsFlag1 = false
  _originalPhysicsFlag = 0
  _temporaryChangePhysicsFlag1 = false
  /** Steps until it may be heard bouncing again. */
  elasticSeCd = 0

  /** The running skill, "" for none, and the steps that it still has. */
  _bodyAttacking = ''
  _attackingCounter = 0
  _bodyHit: Game_BodyHit[] = []
  _bulletCreate: Game_BulletCreate[] = []
  _bodyAttackFirstDirection = 0
  _bodyAttackExtensions = new Game_BodyAttackExtensions()
  /** How long the skill before it ran. */
  _latestBodyAttackingLaunchFrame = 0
  /** Free for the actions of skills. */
  _bodyAttackParameterA = 0
  _bodyAttackParameterB = 0
  /** The chain: what was asked for, what would follow, the steps in which it may, whether it is asked for already. */
  _nextAttackRootName = ''
  _nextAttackName = ''
  _nextAttackDelay = 0
  _prepareNextAttackInput = false
  _attackcd: Cooldown[] = []
  _attackCdReduce = 0
  /** Skills that were free once in the air. */
  _airAttack: unknown[] = []
  _attackPauseTime = 0
  _changeAttackInfo: AttackChange | null = null

  /** The blade of the running skill: where it is, which of its boxes, for how long, and what it does when it meets another. */
  _sparVertices: readonly Point[] | null = null
  _sparId = -2
  _sparTime = 0
  /** The frame in which `_sparTime` last grew. */
  _sparCountedIn = -1
  _sparFx = 0
  _sparFy = 0
  _sparSfx = 0
  _sparSfy = 0
  _sparNoControlTime = 0
  _hasSpar = false

  _beHitNum = 0
  /** Class names of who has hit it since its last step. */
  _latestHitObjectsConstructor: string[] = []
  _cacheDragFx = 0
  _hasCacheDragFx = false
  /** The last push that it got along each axis. */
  _attackForceDirX = 0
  _attackForceDirY = 0
  _latestBeHitPositionX = 0
  _latestBeHitPositionY = 0
  _latestBeHitDamage = 0
  /** It is pushed aside also by who stands on it. */
  _hitForceXInGround = false

  _deathFadeoutCounter = 0
  terrainDamageCD = 0
  /** Until a pit gives it back. */
  _delayRevertToLastGroundingPosTime = 0
}
