/*
 * Runs one step of the heroine under the player's hands and holds the state that the mixed-in
 * parts share. updateStatemInternal first brings the jump count up to date, then lets
 * playerControl turn keys into speeds and postures, then moves the timers on, and only then hands
 * over to the parent's step. The parts work on the same fields through this, so a flag set in one
 * of them is often read in another. The gravity and hit box overrides are derived from such flags,
 * and so depend on when in the step these change.
 */
import { Ornament } from '../../combatdata/items/ornaments.ts'
import type { AttackFrameData } from '../../combatdata/skills/AttackFrameData.ts'
import { $gameMap } from '../../engine/model/game.ts'
import { mixIn } from '../../engine/model/mixIn.ts'
import { ports } from '../../engine/model/ports.ts'
import { regionOf } from '../../engine/model/regions.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Player } from '../../model/Game_Player.ts'
import type { HitRect } from '../../physics/body/HitRect.ts'
import { Squash } from '../../physics/body/ShapedBody.ts'
import { FightingPlayer } from '../FightingPlayer.ts'
import { BladeClash } from './BladeClash.ts'
import { BossScore } from './BossScore.ts'
import { Charging } from './Charging.ts'
import { Growth } from './Growth.ts'
import { Postures } from './Postures.ts'
import { Running } from './Running.ts'
import { Services } from './Services.ts'
import { SkillChoice } from './SkillChoice.ts'
import { SlowTime } from './SlowTime.ts'
import { Transforming } from './Transforming.ts'

/** The heroine is pulled down more strongly than others, and jumps as high all the same. */
const own = { gravity: 0.1, fallSpeed: 4, jumpFactor: 1.118 } as const

/**
 * Merges with the class below, so that the type checker knows the parts' methods. It gives no code
 * by itself: a part must also stand in the mixIn call at the end.
 */
export interface ControlledPlayer
  extends Running,
    Postures,
    SkillChoice,
    Charging,
    Transforming,
    Growth,
    SlowTime,
    BladeClash,
    BossScore,
    Services {}

/** The heroine under the player's hands. Each thing that she can do has a file of its own. */
export class ControlledPlayer extends FightingPlayer {
  /** Steps since the last ground, or wall that she can jump from. */
  declare _groundingFlexibleFrame: number
  /** It was a wall; and the way that a jump leads from there: -1 to the left. */
  declare _jumpGroundingLR: boolean
  /**
   * Set by slideDownWall against the push into the wall: an _impactvx of 3 gives -1. jumpOffWall
   * multiplies her speed by it.
   */
  declare _jumpGroundingD: number
  /**
   * Runs from 0 to 4 while she slides, and dust rises only at 0, so once in five steps.
   */
  declare _jumpGroundAnimationInterval: number
  /** The next jump, the next dash is a great one. */
  declare _nextHyperJump: boolean
  declare _nextHyperDash: boolean
  /**
   * True only in the step in which she goes down, as controlGetDown works it out anew each time.
   */
  declare _isTriggeredGetDown: boolean
  /** She may talk to somebody although she flies. */
  declare _noGroundingInteract: boolean
  declare _chargeTime: number
  declare _isAngoraCat: boolean
  declare _angoraCatShouldPreventJump: boolean
  declare _weaponChangeRequest: boolean
  declare _lowerGravityMode: boolean
  /** She can't clash for a while, and the steps of it. */
  declare _currentSparSkillActive: boolean
  declare _currentSparSkillActiveTimer: number
  declare _previousAttackHitLaunching: number
  declare _cyberSavingTime: number
  declare _isCyberSaving: boolean

  override initMembers(): void {
    // The fields above are only declared and have no value until they are set here.
    super.initMembers()
    this._groundingFlexibleFrame = 0
    this._jumpGroundingLR = false
    this._jumpGroundingD = 0
    this._jumpGroundAnimationInterval = 0
    this._nextHyperJump = false
    this._nextHyperDash = false
    this._isTriggeredGetDown = false
    this._noGroundingInteract = false
    this._chargeTime = 0
    this._isAngoraCat = false
    this._angoraCatShouldPreventJump = false
    this._weaponChangeRequest = false
    this._lowerGravityMode = false
    this._currentSparSkillActive = false
    this._currentSparSkillActiveTimer = 0
    this._previousAttackHitLaunching = 0
    this._cyberSavingTime = 0
    this._isCyberSaving = false
    this._bossScoreRecording = false
    this.clearBossScore()
  }

  /** One step of hers, in this order. */
  override updateStatemInternal(this: Game_Player): void {
    // Comes before playerControl, because the jumps there ask how many steps ago she left the
    // ground or wall.
    this.updateJumpingFrame()
    this.updateInWater()
    this.checkNextBodyAttack()
    this.playerControl()
    // Counted down after the controls have read it, so a 1 still lets a jump in this step run on
    // fast.
    this.updateFastMoveTriggerTime()
    this.updateGetDown()
    this.updateSlowJumpDown()
    this.updateCharge()
    this.updateDeltaTimeSkill()
    this.updateSparSkillActive()
    super.updateStatemInternal()
    this.updateBossScoreRecording()
    this.updateOrnaments()
    this.updateCyberSave()
  }

  override doPState(this: Game_Player, state: number): void {
    super.doPState(state)
    this.updateFootStepSe(state)
  }

  updateOrnaments(): void {}

  playerControl(this: Game_Player): void {
    // Stands before the check below, so it runs even while she is out of control.
    this.controlWeaponChange()
    if (this.isOutControl() || this.controlAngoraCat()) return
    const isSuppressed = this.controlAttack()
    if (!isSuppressed && this.canAttackWithJump()) {
      // Both jumps read the same key press. The count of steps since the ground decides between
      // them: up to 5 it belongs to controlJump, from 6 on to controlDoubleJump.
      this.controlJump()
      this.controlDoubleJump()
    }
    // From here on the controls work even if an attack has suppressed the jump, so letting go of
    // the key still cuts a rise short.
    this.controlBreakJump()
    this.controlGetDown()
    this.controlFastMove()
    this.controlMove()
  }

  override isOutControl(): boolean {
    // A running event takes the keys from her, and so does a cyber save for its 60 steps.
    return super.isOutControl() || $gameMap.isEventCurrentRunning() || this._isCyberSaving
  }

  // ---- gravity ----

  extG(): number {
    return this._lowerGravityMode ? 0 : own.gravity
  }

  extMg(): number {
    return this._lowerGravityMode ? 0 : own.fallSpeed
  }

  override g(): number {
    // Gliding in this mode, the map's value with its sign changed stands alone, without the 0.1
    // from extG.
    if (this._isSlowDown && this.isVoziMode()) return -$gameMap.g()
    return super.g() + this.extG()
  }

  override mg(this: Game_Player): number {
    // The wall comes before the glide, because slideDownWall runs while _isSlowDown may still be
    // set from the step before. If the map gives 8, the results are -4 on a wall, -6 gliding and
    // -8 gliding in Vozi mode.
    if (this.isWallDown()) return -$gameMap.mg() / 2
    if (this._isSlowDown) return -$gameMap.mg() * (this.isVoziMode() ? 1 : 0.75)
    return super.mg() + this.extMg()
  }

  override hyperGravityJumpAdd(speed: number): number {
    // Height grows with the square of the speed, and 1.118 squared is about 1.25, which makes up
    // for gravity a quarter stronger, as when 0.1 is added to 0.4. Without the extra gravity the
    // factor must go too.
    return this._lowerGravityMode ? speed : speed * own.jumpFactor
  }

  override groundingUpElastic(this: Game_Player): number {
    return this.wears(Ornament.noBounce) ? 0 : super.groundingUpElastic()
  }

  override doSpecialElastic(this: Game_Player, surface: Game_CharacterBase, direction: number): void {
    if (!this.wears(Ornament.noBounce)) super.doSpecialElastic(surface, direction)
    // Decided with or without the ornament, and anew at each such contact, so a surface that
    // doesn't bounce clears it again under ordinary gravity.
    if (direction === 1)
      this._noGroundingInteract =
        surface.upElasticWithJumpStrength() !== 0 || this._invertMode || $gameMap.hasNoGravity()
  }

  /** Crouching, she is half as high. */
  override setHitRect({ l, t, r, b }: HitRect): void {
    const width = this.isSquashedTo(Squash.narrow) ? 0.5 : 1
    // Crouching and being flat together still give 0.5, not 0.25. The bottom is not scaled, so her
    // feet stay where they are: a top of -40 becomes -20 over a bottom of 0.
    const height = this._isGetDown || this.isSquashedTo(Squash.flat) ? 0.5 : 1
    this._hitOffsetL = l * width
    this._hitOffsetT = t * height
    this._hitOffsetR = r * width
    this._hitOffsetB = b
  }

  // ---- skills ----

  override checkSpecialActionEnd(this: Game_Player, info: AttackFrameData): void {
    super.checkSpecialActionEnd(info)
    if (!info.spar || this._hasSpar) return
    this._currentSparSkillActive = true
    this._currentSparSkillActiveTimer = 0
  }

  override attackChangeHookAction(name: string): void {
    if (name === 'vozi_pan_attack_in' || name === 'vozi_pan_normal_in2')
      ports.achievements.activate('HIDDEN5')
  }

  // ---- from place to place ----

  override takeUpStateAfterTransfer(this: Game_Player, oldMapId: number): void {
    super.takeUpStateAfterTransfer(oldMapId)
    this.requestStateChange()
    this.restartChargeAnimation()
    this.clearBodyHitObj()
    // Needs the map to have changed already, or the old region would be compared with itself.
    if (regionOf(oldMapId) === regionOf($gameMap.mapId())) this.restartHyperAnimation()
    else this.endHyperSkills()
    if (this.isVoziMode() && this.isBodyAttacking()) this.clearImpact()
  }
}

// Must follow the class, which has to exist before it can be given the parts.
mixIn(
  ControlledPlayer,
  Running,
  Postures,
  SkillChoice,
  Charging,
  Transforming,
  Growth,
  SlowTime,
  BladeClash,
  BossScore,
  Services,
)
