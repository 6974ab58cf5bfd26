import { CombatPlayer } from '../combatdata/CombatPlayer.ts'
import type { AttackFrameActionData, AttackFrameData } from '../combatdata/skills/AttackFrameData.ts'
import { SoftBreak } from '../combatdata/skills/codes.ts'
import type { Game_BodyOnHit } from '../combatdata/skills/Game_BodyOnHit.ts'
import type { Point } from '../core/UtilsGeometry.ts'
import type { Game_RangeRandPoint } from '../core/UtilsRandom.ts'
import { $gameMap, $gameScreen, $gameVozi } from '../engine/model/game.ts'
import { mixIn } from '../engine/model/mixIn.ts'
import { ports } from '../engine/model/ports.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import type { Game_Player } from '../model/Game_Player.ts'
import { Squash } from '../physics/body/ShapedBody.ts'
import { transportFrames } from '../visuals/SeenCharacter.ts'
import { State } from './machine/states.ts'
import { Blows } from './player/Blows.ts'
import { SkillTerms } from './player/SkillTerms.ts'
import { Stance } from './player/Stance.ts'

/** Seconds in which music and background sound fade when the heroine has no HP left. */
const deathFade = (23 + 40) / 60
const gameOverStep = 23

export interface FightingPlayer extends Stance, SkillTerms, Blows {}

/** How the heroine, and her companion with her, fights otherwise than all others. */
export class FightingPlayer extends CombatPlayer {
  /** Steps in which a jump makes a fast runner of her. */
  declare _fastMoveTriggerTime: number
  /** The present flight began with a jump, which ends when the key is let go. */
  declare frameJump: boolean
  declare useDoubleJump: boolean
  declare _isGetDown: boolean
  declare _isSlowDown: boolean
  /** Steps that she has stood in the snow. */
  declare _standStateTime: number
  /** How much less blows do that follow too fast. */
  declare _previousAttackHitRate: number

  override initMembers(): void {
    super.initMembers()
    this._fastMoveTriggerTime = 0
    this.frameJump = false
    this.useDoubleJump = false
    this._isGetDown = false
    this._isSlowDown = false
    this._standStateTime = 0
    this._previousAttackHitRate = 0
  }

  // ---- state ----

  override detectState(this: Game_Player): void {
    super.detectState()
    const state = this.pstate()
    this.setPstate(this.posture(state))
  }

  override hasUsedDoubleJump(): boolean {
    return this.useDoubleJump
  }

  override isStanding(state: number): boolean {
    return super.isStanding(state) || state === State.shivering
  }

  override doPStateChange(this: Game_Player, old: number, state: number): void {
    super.doPStateChange(old, state)
    if (this.isAttacking(state)) this.showAttackImage(old, state)
    else this.resetImage(this.battleObject()[imageOf[state] ?? 'standingImage'])
  }

  // ---- what befalls her ----

  override isInvincible(): boolean {
    return super.isInvincible() || this.isTransferPending()
  }

  override requestStagger(time: number, fx = 0, fy = 0, fix = true): void {
    super.requestStagger(time, fx, fy, fix)
    if (!fix) this.endFrameJump()
    if (time !== 0) this.playVibration(Math.trunc((time / 60) * 1000))
  }

  override requestSquashEffect(mode: number = Squash.flat): boolean {
    const isSquashed = super.requestSquashEffect(mode)
    if (isSquashed) $gameScreen.startShake(4, 20, 30)
    return isSquashed
  }

  override startShake(power: number, speed: number, duration: number): void {
    super.startShake(power, speed, duration)
    if (duration !== 0)
      this.playVibration(Math.trunc((duration / 60) * 1000), Math.min(Math.max(power * 0.3, 0.1), 1))
  }

  playVibration(milliseconds: number, strength = 0.5): void {
    ports.rumble.play(milliseconds, strength)
  }

  override endTransport(this: Game_Player): void {
    if (!this._transportMapId) this.completeTransport()
    else {
      this.reserveTransfer(this._transportMapId, this._transportX, this._transportY)
      this._transportEnding = true
      this._transportFrame = transportFrames.end
    }
  }

  /** The music fades. Her body stays until the game is over. */
  override performDeath(): void {
    ports.sound.fadeOutBgm(deathFade)
    ports.sound.fadeOutBgs(deathFade)
    this.battleObject().clearBuff()
  }

  override updateDeathAnimation(this: Game_Player): void {
    const fight = this.fightState
    if (!this.isDeath() || fight._deathFadeoutCounter > gameOverStep) return
    if (fight._deathFadeoutCounter === gameOverStep) ports.scenes.goTo('Scene_Gameover')
    fight._deathFadeoutCounter++
  }

  override updateFallDown(this: Game_Player): void {
    if (!this.isFallDown() || this.isTransferPending()) return
    this.revertToLastGroundingPos()
    // a pause that begins now would have her fall in each of its steps
    this.clearImpact()
    this.requestStagger(35)
    this.playPlayerRoundSe('player_fall')
  }

  override beHit(this: Game_Player, ...blow: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...blow)
    this.recoverFromHit(...blow)
  }

  /** Nothing hurts her for a while. */
  recoverFromHit(this: Game_Player, ...blow: Parameters<Game_CharacterBase['beHit']>): void {
    const [, damage = 0, , , , noDamage] = blow
    if (this.isDeath()) this.lockSkillInvincible()
    else if (!noDamage) this.makeInvincible(this.actor().beHitInvincibleTime())
    if (damage > 0) this.triggerBossScoreOnHit()
  }

  triggerBossScoreOnHit(): void {}
  triggerBossScoreUseConsumables(): void {}

  override endFrameJump(): void {
    this.frameJump = false
  }

  /** Once more she may jump and dash in the air. */
  refreshAir(): void {
    this._airAttack = []
    this.useDoubleJump = false
  }

  override onMushroomHit(this: Game_Player): void {
    this.frameJump = false
    this.useDoubleJump = false
    if (this.isInDashSkill()) this.endBodyAttack(false)
  }

  // ---- her skills ----

  override hasButtons(): boolean {
    return true
  }

  override canBodyAttack(this: Game_Player, name: string, info: AttackFrameData, isBullet: boolean): boolean {
    const { sp, zp } = this.battleObject()
    const hasSp = this.checkAttackSpEnough(name, info, sp)
    if (!hasSp) this.requestSpLackEffect()
    return (
      super.canBodyAttack(name, info, isBullet) &&
      hasSp &&
      zp >= this.numericalZpStep(name, info.zp) &&
      this.checkSpecialActionCanBodyAttack(info)
    )
  }

  override onBodyAttack(
    this: Game_Player,
    name: string,
    info: AttackFrameData,
    isContinuation: boolean,
  ): void {
    super.onBodyAttack(name, info, isContinuation)
    const battleObject = this.battleObject()
    if (this.isAirAttackFreeSp(info)) this._airAttack.push(info.airFreeSp)
    else battleObject.sp -= this.numericalSpStep(name, info.sp)
    if (info.softBreak === SoftBreak.dash) this._fastMoveTriggerTime = info.time + 6
    else if (info.softBreak === SoftBreak.hyperDash) this._fastMoveTriggerTime = Number.MAX_SAFE_INTEGER
    battleObject.zp -= this.numericalZpStep(name, info.zp)
    this.executeSpecialActionCanBodyAttack(info)
    this._previousAttackHitRate = 0
  }

  override updateAttack(this: Game_Player): void {
    super.updateAttack()
    this.updateNextAttack()
  }

  override updateAttackGroundingRecover(this: Game_Player): void {
    if (this.isJumpGrounding()) this.fightState._airAttack = []
  }

  override endBodyAttackSoftBreak({ softBreak }: AttackFrameData, breaksFastMove: boolean): void {
    if (softBreak !== SoftBreak.hyperDash && !(softBreak === SoftBreak.dash && breaksFastMove)) return
    this.controlFastMove()
    this._fastMoveTriggerTime = 0
  }

  controlFastMove(): void {}

  override checkSpecialActionEnd(this: Game_Player, { specialAction }: AttackFrameData): void {
    const isJump = specialAction === 'condition_jump' || specialAction === 'condition_double_jump'
    if (isJump && !this.fightState._prepareNextAttackInput) this._vy = 0
    this._previousAttackHitRate = 0
  }

  override attackAction(this: Game_Player, action: AttackFrameActionData, launchFrame = 0): void {
    super.attackAction(action, launchFrame)
    if (action.type !== 'use_consumable') return
    this.actor().performUseConsumable()
    this.triggerBossScoreUseConsumables()
  }

  override clearUsingConsumable(this: Game_Player, info: AttackFrameData): void {
    if (info.action.some(({ type }) => type === 'use_consumable')) this.actor().clearConsumableUsing()
  }

  override checkZXCOnceMap(): boolean {
    return !$gameMap.playerZXCOnce() && ports.settings.zxcCutsceneEnabled
  }

  override setPlayerZXCOnce(): void {
    $gameMap.setPlayerZXCOnce()
  }

  override zxcArtworkMirror(): boolean {
    return false
  }

  // ---- her blows ----

  override checkSameTeam(this: Game_Player, other: Game_CharacterBase): boolean {
    const teases = other === $gameVozi && $gameVozi.lifeMode() === 0 && !$gameMap.isEventCurrentRunning()
    return !teases && super.checkSameTeam(other)
  }

  /** Where nothing falls, walls throw her back. */
  override isTerrainAttackHit(this: Game_Player, onHit: Game_BodyOnHit, polygon: readonly Point[]): void {
    if (this.py > 0 && this.strikesTerrain())
      $gameMap.isTerrainAttackHit(
        onHit,
        polygon,
        (_, piece, effectPos) => this.onTerrainAttackHit(onHit, piece, effectPos),
        this,
      )
  }

  override onAttackHit(
    this: Game_Player,
    onHit: Game_BodyOnHit,
    target: Game_CharacterBase,
    effectPos: Game_RangeRandPoint,
  ): boolean {
    const others = target.battleObject()!
    if (!super.onAttackHit(onHit, target, effectPos)) return false
    const info = onHit.metaData
    const isBullet = onHit.bulletOwner !== null
    if (!others.unlimitHp && !others.noHotEvent) this.markTarget(target, info.damage)
    if (others.hp <= 0) this.onKill(target, isBullet)
    else if (!isBullet && onHit.firstHitObj === 0) {
      const pause = info.pauseTime + others.beAttackPause
      this.requestAttackPause(pause)
      if (pause > 0) {
        this.startShake(1, 25, pause)
        onHit.firstHitObj = target.eventId()
      }
    }
    this.showHit(info, target, effectPos)
    if (info.refresh_air) this.refreshAir()
    if (!this.isShake() && !$gameScreen.isShake()) this.playVibration(200, 0.3)
    return true
  }
}

mixIn(FightingPlayer, Stance, SkillTerms, Blows)

type ImageName =
  | 'movingImage'
  | 'jumpUpImage'
  | 'jumpDownImage'
  | 'jumpMiddleImage'
  | 'doubleJumpUpImage'
  | 'staggerImage'
  | 'wallDownImage'
  | 'getDownImage'
  | 'getDownMoveImage'
  | 'slowDownImage'
  | 'coldImage'

/** All others show her standing. */
const imageOf: Partial<Record<number, ImageName>> = {
  [State.moving]: 'movingImage',
  [State.rising]: 'jumpUpImage',
  [State.falling]: 'jumpDownImage',
  [State.floating]: 'jumpMiddleImage',
  [State.doubleJumping]: 'doubleJumpUpImage',
  [State.staggered]: 'staggerImage',
  [State.dead]: 'staggerImage',
  [State.wallSliding]: 'wallDownImage',
  [State.crouching]: 'getDownImage',
  [State.crawling]: 'getDownMoveImage',
  [State.gliding]: 'slowDownImage',
  [State.shivering]: 'coldImage',
}
