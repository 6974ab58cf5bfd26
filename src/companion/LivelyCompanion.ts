import { $gameMap, $gamePlayer, $gameSystem } from '../engine/model/game.ts'
import { ports } from '../engine/model/ports.ts'
import { Exclamation } from '../map/speech/exclamations.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import type { Game_Vozi } from '../model/Game_Vozi.ts'
import { PhysicsFlag } from '../physics/body/collisionClasses.ts'
import { transportFrames } from '../visuals/SeenCharacter.ts'
import { playNormalSe } from '../visuals/soundCues.ts'
import { AiState } from './aiStates.ts'
import { CatPlayer } from './CatPlayer.ts'
import { LifeMode } from './PosingCompanion.ts'
import { panJump, panStrike } from './partnerSkills.ts'

const sleeping = 10
const camp = 339
const guide = 'STATIC_TEXT_VOZI_AI'
/** Nothing wakes her: renewed in each step. */
const soundSleep = { buffs: ['def_up', 'anti_stagger', 'skill_force_immue'], steps: 2 } as const

const coldSpell = { after: 200, until: 340 }
const growth = 0.04
const bigCat = 41

/** What she does by herself, when no key moves her. */
export class LivelyCompanion extends CatPlayer {
  /** The player has told her to wait. */
  declare _isStopAI: boolean

  override initMembers(): void {
    super.initMembers()
    this.m = 0.4
    this._isStopAI = false
  }

  override playerControl(this: Game_Vozi): void {
    const move = this._specMoveCommand
    if (move && !this.updateSpecMove(move)) return
    this._specMoveCommand = null
    if (this._lifeMode === LifeMode.usual) this.updateVoziControl()
    else this.updateLifeMode()
  }

  updateVoziControl(this: Game_Vozi): void {
    if (this._aiState === AiState.stoneWall) this.processEvilWallBomb()
    if (this._aiState === AiState.iceHeart2) this.processIceHeartPhase2()
    if (this._aiState === AiState.volleyball) this.processVolleyBallAttacking()
    if (this.isOutControl()) {
      this.wayTo(this.targetIdToObject(this._currentFollowFindId))
      return
    }
    if ($gameMap.hasNoGravity()) this.executeFrictionY()
    if (!this._isStopAI) this.updateCreateFloatMessage()
    if (this.isBodyAttacking()) return
    this.countTurnDelay()
    if (this._aiState === AiState.thrownUp) this.keepUnderHer()
    else if (this._aiState === AiState.stoneWall) this.processEvilWall()
    else if (this._aiState === AiState.iceHeart) this.processIceHeart()
    else if (this._aiState === AiState.volleyball) this.processVolleyBall()
    else if (this._aiState === AiState.race) this.processShortRace()
    else if (this._aiState === AiState.catAndMouse) this.processCatchMouse()
    else if (this._aiState === AiState.fallingBlocks) this.processTumblox()
    else if (!this.updatePlayerAIControl()) return
    else if (this._tobrelMode) this.processFinderResult(this.wayTo($gamePlayer))
    else this.helpHer()
  }

  private helpHer(this: Game_Vozi): void {
    const [isPanCooling, isJumpCooling] = [this.isAttackCD(panStrike), this.isAttackCD(panJump)]
    if (!this.processTargetAttack(isPanCooling, isJumpCooling))
      this.findBestAttackTarget(isPanCooling, isJumpCooling)
  }

  // ---- rest ----

  /** The player can have her wait, and come along again. False: she sleeps. */
  updatePlayerAIControl(this: Game_Vozi): boolean {
    if ($gameMap.mapId() === camp) this._isStopAI = false
    else if (ports.input.isStrictTriggered('cfish2') || ports.input.isScreenButtonTriggered('zzz')) {
      this._isStopAI = !this._isStopAI
      playNormalSe('vozi_ai')
      this.clearFloatingGuide()
    }
    this._physicsFlag = this._isStopAI ? PhysicsFlag.ghost : PhysicsFlag.unit
    if (this._isStopAI) this.sleep()
    return !this._isStopAI
  }

  private sleep(this: Game_Vozi): void {
    for (const buff of soundSleep.buffs) this.battleObject().addBuff(buff, soundSleep.steps)
    if (!this.showsBalloon() && !$gameMap.isEventCurrentRunning()) this.requestBalloon(sleeping)
  }

  /** Tells the player how. */
  requestAIControlGuide(this: Game_Vozi): void {
    this.setFloatingGuide(guide, 'down')
  }

  // ---- comes and goes ----

  /** Back on the map she is as new. */
  override setRemove(this: Game_Vozi, flag: boolean): void {
    const returns = this._remove && !flag
    super.setRemove(flag)
    if (!returns) return
    this.resetImage(this.battleObject().standingImage)
    this.clearPhysicsObject()
    this._isGrounding = false
    this.requestStateChange()
    this.resetHitOffset()
    $gameMap.setupStaticCharacters()
  }

  /** She travels with the heroine, and only arrives. */
  override endTransport(this: Game_Vozi): void {
    if (!this._transportMapId) {
      this.completeTransport()
      return
    }
    this._transportEnding = true
    this._transportFrame = transportFrames.end
  }

  /** Follows the heroine again, whatever she was up to. */
  resetAIState(this: Game_Vozi): void {
    if (this._aiState >= AiState.iceHeart) {
      this._physicsFlag = PhysicsFlag.unit
      this.clearTemporaryScreenZ()
      this.battleObject().team = 0
      this.battleObject().delBuff('anti_stagger')
      this.reduceAttackCD(0)
    }
    this._aiState = AiState.usual
  }

  override isMiniGameState(): boolean {
    return this._aiState >= AiState.volleyball
  }

  // ---- what befalls her ----

  override recoverFromHit(this: Game_Vozi, ...blow: Parameters<Game_CharacterBase['beHit']>): void {
    const [, , attacker, , , , existDamage = 0] = blow
    if (this._aiState === AiState.fallingBlocks) this.tumbloxAddHp(-existDamage)
    if (attacker !== $gamePlayer && !this.isMiniGameState())
      this.makeInvincible(this.actor().beHitInvincibleTime())
    if (attacker?.battleObject()?.templateId() === bigCat) this.requestUniqueFloatMessage(Exclamation.bigCat)
  }

  override requestSquashEffect(this: Game_Vozi, mode?: number): boolean {
    const isSquashed = super.requestSquashEffect(mode)
    if (isSquashed) this.requestUniqueFloatMessage(Exclamation.squashed)
    return isSquashed
  }

  override coldSpell(): { after: number; until: number } {
    return coldSpell
  }

  // ---- her blows ----

  override numericalAttackUp(): number {
    if (this.isMiniGameState()) return 0
    if (!$gameMap.isInBossRoom()) return growth * $gameSystem.numericalStep()
    return $gamePlayer.isEmptySkillStep() ? 0 : growth * $gameSystem.bossRoomStep()
  }

  override internalAttackUp(): number {
    return 0
  }

  override shouldSetHotEvent(): boolean {
    return false
  }

  // ---- what only the heroine does ----

  override isTerrainAttackHit(): void {}
  override updateFootStepSe(): void {}
  override syncDirectionFromInput(): void {}
  override playVibration(): void {}
  override updateCharge(): void {}
  override updateDeltaTimeSkill(): void {}
  override updateOrnaments(): void {}

  override isTriggerSlowJumpDown(): boolean {
    return false
  }

  override checkSpar(): boolean {
    return false
  }
}
