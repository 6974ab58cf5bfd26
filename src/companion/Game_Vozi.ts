import type { AttackFrameData } from '../combatdata/skills/AttackFrameData.ts'
import { $gameActors, $gameMap, $gamePlayer, $gameSystem } from '../engine/model/game.ts'
import { mixIn } from '../engine/model/mixIn.ts'
import { Exclamation } from '../map/speech/exclamations.ts'
import type { Game_Actor } from '../model/Game_Actor.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { Game_Player } from '../model/Game_Player.ts'
import { PhysicsFlag } from '../physics/body/collisionClasses.ts'
import type { PathGoal } from '../physics/paths/Game_ProperPathFindContext.ts'
import type { FollowerMembers } from '../physics/paths/PathFollower.ts'
import { transportFrames } from '../visuals/SeenCharacter.ts'
import { Arriving } from './Arriving.ts'
import { CatchingUp } from './CatchingUp.ts'
import { Costume } from './Costume.ts'
import { Following } from './Following.ts'
import { Hunting } from './Hunting.ts'
import { LifeMode, Posing } from './Posing.ts'
import { Roles } from './Roles.ts'
import { ScriptedWalk } from './ScriptedWalk.ts'
import { Talking } from './Talking.ts'

const actorId = 4
const coldSpell = { after: 200, until: 340 }
const growth = 0.04
const bigCat = 41

export interface Game_Vozi
  extends Arriving,
    CatchingUp,
    Following,
    Hunting,
    Talking,
    Roles,
    ScriptedWalk,
    Posing,
    Costume {}

/**
 * The heroine's companion: one more player on the map, whom no key moves. What she does instead stands in
 * `companionStates`; here is how else she differs from the heroine.
 */
export class Game_Vozi extends Game_Player {
  override initMembers(this: Game_Vozi): void {
    super.initMembers()
    this._remove = true
    this.m = 0.4
    this.initRoles()
    this.initHunting()
    this.initFollowing()
    this.initFloatMessageMembers()
    this.delSpecMoveCommand()
    this.initPosing()
    this._tobrelMode = false
  }

  override eventId(): number {
    return -2
  }

  override actor(): Game_Actor {
    return $gameActors.actor(actorId)
  }

  // ---- one step ----

  /** The way that a script sends her goes first; then how a story has her lie there; then what she does by herself. */
  override playerControl(this: Game_Vozi): void {
    this.forgetLagUnlessFollowing()
    const move = this._specMoveCommand
    if (move && !this.updateSpecMove(move)) return
    this._specMoveCommand = null
    if (this._lifeMode === LifeMode.usual) this.updateVoziControl()
    else this.updateLifeMode()
  }

  updateVoziControl(this: Game_Vozi): void {
    const state = this.aiState()
    state.always?.(this)
    if (this.isOutControl()) {
      // she can think about her way all the same
      this.wayTo(this.targetIdToObject(this._currentFollowFindId))
      return
    }
    if ($gameMap.hasNoGravity()) this.executeFrictionY()
    if (!this._isStopAI) this.updateCreateFloatMessage()
    if (this.isBodyAttacking()) return
    this.countTurnDelay()
    state.act?.(this)
  }

  override detectState(this: Game_Vozi): void {
    super.detectState()
    this.aiState().pose?.(this)
  }

  override doPStateChange(this: Game_Vozi, old: number, state: number): void {
    super.doPStateChange(old, state)
    if (this._lifeMode !== LifeMode.usual) this.resetImage(this.lifeModeImage(state))
  }

  /** The map updates her like any other character that joined it. */
  override updateAnimation(): void {
    this.updateAnimationFT()
  }

  // ---- her way ----

  override findPathTo(this: Game_Vozi, goal: PathGoal, members: FollowerMembers): number {
    return this.floats() ? this.floatTo(goal, members) : super.findPathTo(goal, members)
  }

  override processFinderResult(this: Game_Vozi, move: number): void {
    this.riseOnWay()
    super.processFinderResult(this.calmMove(move))
  }

  override performMove(
    this: Game_Vozi,
    strength: number,
    maxSpeed: number,
    ...rest: [isLeft: boolean, isRight: boolean, noDirectionSet?: boolean]
  ): boolean {
    return super.performMove(strength, maxSpeed * this.walkingRate(), ...rest)
  }

  override isJumpGrounding(): boolean {
    return this.isGrounding()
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

  /** She comes back where the heroine does: at a place of her own she might be alone. */
  override revertToLastGroundingPos(this: Game_Vozi): void {
    this.placeAt($gamePlayer._terrainGroundingX, $gamePlayer._terrainGroundingY)
    this._vx = 0
    this._vy = 0
    this.stepOutOfWall()
  }

  // ---- what befalls her ----

  override recoverFromHit(this: Game_Vozi, ...blow: Parameters<Game_CharacterBase['beHit']>): void {
    const [, , attacker, , , , existDamage = 0] = blow
    this.aiState().beHit?.(this, existDamage)
    if (attacker !== $gamePlayer && !this.isMiniGameState())
      this.makeInvincible(this.actor().beHitInvincibleTime())
    if (attacker?.battleObject()?.templateId() === bigCat) this.requestUniqueFloatMessage(Exclamation.bigCat)
  }

  override requestStagger(time: number, fx = 0, fy = 0, fix = true): void {
    if (this._lifeMode === LifeMode.usual) super.requestStagger(time, fx, fy, fix)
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

  /** She has come down from her leap past the falling blocks: they hold her again. */
  override checkSpecialActionEnd(this: Game_Vozi, info: AttackFrameData): void {
    super.checkSpecialActionEnd(info)
    if (info.specialAction === 'vozi_zxc_next_tumblox') this._physicsFlag = PhysicsFlag.unit
  }

  override shouldSetHotEvent(): boolean {
    return false
  }

  // ---- what only the heroine does ----

  override bringCompanion(): void {}
  override generateOtherPhysicsInfo(): void {}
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

mixIn(Game_Vozi, Arriving, CatchingUp, Following, Hunting, Talking, Roles, ScriptedWalk, Posing, Costume)
