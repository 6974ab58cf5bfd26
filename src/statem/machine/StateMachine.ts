import type { Game_BattleObject } from '../../combatdata/Game_BattleObject.ts'
import { AttackFrame } from '../../combatdata/skills/AttackFrame.ts'
import { round } from '../../core/UtilsNumbers.ts'
import { $gameMap, $gameSystem } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { BodyState } from '../../physics/body/BodyState.ts'
import type { FightState } from '../FightState.ts'
import { isAttackingState, isJumpingState, isMovingState, State } from './states.ts'

type ImageName = 'standingImage' | 'movingImage' | 'staggerImage'

/** Pictures of simple bodies; in all other states they show themselves moving. */
const simpleImages: Partial<Record<number, ImageName>> = {
  [State.standing]: 'standingImage',
  [State.staggered]: 'staggerImage',
}

const jumpingImages = new Map([
  [State.moving, 'movingImage'],
  [State.rising, 'jumpUpImage'],
  [State.falling, 'jumpDownImage'],
  [State.doubleJumping, 'jumpUpImage'],
  [State.staggered, 'staggerImage'],
  [State.dead, 'staggerImage'],
] as const satisfies [number, keyof Game_BattleObject][])

/** Finds out in each step what a character is doing, and shows it. */
export class StateMachine {
  pstate(this: Game_CharacterBase): number {
    return this.fightState._pBufferState
  }

  /** Holds until the next detection; hooks of the detection have the last word. */
  setPstate(this: Game_CharacterBase, state: number): void {
    this.fightState._pBufferState = state
  }

  /** The picture is chosen anew, also when the state stays the same. */
  requestStateChange(this: Game_CharacterBase): void {
    this.fightState._stateChangeRequest = true
  }

  pollStateChangeRequest(this: Game_CharacterBase): boolean {
    const { fightState } = this
    const isRequested = fightState._stateChangeRequest
    fightState._stateChangeRequest = false
    return isRequested
  }

  resetStatem(this: Game_CharacterBase): void {
    const { fightState } = this
    fightState._pRealState = State.standing
    fightState._pBufferState = State.unknown
    this.bodyState._deathAnimationCompleted = false
    fightState._deathFadeoutCounter = 0
  }

  updateStatem(this: Game_CharacterBase): void {
    const { fightState } = this
    fightState._hasCacheDragFx = false
    this.updateStatemInternal()
    if (fightState._latestHitObjectsConstructor.length > 0) fightState._latestHitObjectsConstructor = []
  }

  /**
   * One step of all that can befall a character, in this order. Hundreds of characters of many classes come here, and
   * most of them have next to nothing: what their records can answer, they needn't be asked for.
   */
  updateStatemInternal(this: Game_CharacterBase): void {
    const { fightState: fight, bodyState: body } = this
    const battleObject = this.battleObject()
    if (battleObject) this.updateTerrainDamage()
    if (fight._changeAttackInfo) this.updateAttackChange()
    this.updateAttack()
    if (body._staggerTime > 0) this.updateStagger()
    if (fight._stoneTime > 0 || fight._stoneImmueTime > 0) this.updateStoneState()
    if (body._frozenTime > 0) this.updateFrozenState()
    if (fight._magnetTime > 0) this.updateMagnetState()
    if (fight._invincibleTime > 0) this.updateInvincible()
    if (fight._squashTime > 0) this.updateSquash()
    this.updateNoControlTime()
    if (fight._tempFrictionTime > 0) this.updateTempFriction()
    if (fight._temporaryChangePhysicsFlag1) this.updateTemporaryPhysicsFlag1()
    if (battleObject) this.updateSpecialGrounding()
    if (body._isImapctSuspendGravity) this.updateImpactSuspendGravity()
    if (fight._bodyAttacking) this.updateBodyAttack()
    if (battleObject) this.updateAttackDragFx()
    this.doPState(fight._pBufferState)
    if (battleObject) this.updateBattleObject(battleObject)
  }

  /** What it gains and loses in a step, and the effects of its buffs. */
  updateBattleObject(this: Game_CharacterBase, battleObject: Game_BattleObject): void {
    battleObject.update()
    for (const { effectId, effectInterval } of battleObject.allBuff())
      if (effectId && this.isFrameCounteDivide(effectInterval))
        this.requestAnimation(effectId, { physicsPosition: true })
  }

  /** Once in so many steps of the character's own time. */
  isFrameCounteDivide(this: Game_CharacterBase, steps: number): boolean {
    return steps > 0 && $gameSystem.frameCount() % (steps / this.deltaTime()) === 0
  }

  /** Each step, after the state is known and before anybody moves. */
  doPState(_state: number): void {}

  flushPState(this: Game_CharacterBase): void {
    this.detectState()
    const { fightState } = this
    const old = fightState._pRealState
    const state = fightState._pBufferState
    if (old !== state || (fightState._stateChangeRequest && this.pollStateChangeRequest()))
      this.doPStateChange(old, state)
    this.dir2Mirror()
    fightState._pRealState = state
  }

  doPStateChange(this: Game_CharacterBase, _old: number, state: number): void {
    if (state === State.dead) this.performDeath(this.standardScale())
  }

  /** After everybody has moved. */
  detectState(this: Game_CharacterBase): void {
    const { fightState: fight, bodyState } = this
    const state = plainState(this, fight, bodyState)
    fight._pBufferState = fight._bodyAttacking ? this.stateInAttack(state) : state
    fight._isTriggeredLeft = false
    fight._isTriggeredRight = false
  }

  /** A posture for which the skill has no picture stays as it is. */
  stateInAttack(this: Game_CharacterBase, state: number): number {
    let posture: number = state
    if (this.isStanding(state)) posture = State.attackStanding
    else if (this.isMoving(state)) posture = State.attackMoving
    else if (this.isJumping(state)) posture = State.attackJumping
    return posture !== state && this.preferAttackImage(posture) ? posture : state
  }

  isOnFirmGround(this: Game_CharacterBase): boolean {
    return standsFirmly(this, this.bodyState)
  }

  hasUsedDoubleJump(): boolean {
    return false
  }

  isStanding(state: number): boolean {
    return state === State.standing || state === State.crouching
  }

  isMoving(state: number): boolean {
    return isMovingState(state)
  }

  isJumping(state: number): boolean {
    return isJumpingState(state)
  }

  isAttacking(state: number): boolean {
    return isAttackingState(state)
  }

  isAttackStanding(state: number): boolean {
    return state === State.attackStanding
  }

  isAttackMoving(state: number): boolean {
    return state === State.attackMoving
  }

  isAttackJumping(state: number): boolean {
    return state === State.attackJumping
  }

  bodyAttackImage(this: Game_CharacterBase): string {
    return AttackFrame.info(this.fightState._bodyAttacking)?.image ?? ''
  }

  bodyAttackImageMoving(this: Game_CharacterBase): string {
    return AttackFrame.info(this.fightState._bodyAttacking)?.moveimage ?? ''
  }

  bodyAttackImageJumping(this: Game_CharacterBase): string {
    return AttackFrame.info(this.fightState._bodyAttacking)?.jumpimage ?? ''
  }

  /** A skill may have pictures of its own for those who walk or fly. */
  preferAttackImage(this: Game_CharacterBase, state: number): string {
    if (state === State.attackMoving) return this.bodyAttackImageMoving() || this.bodyAttackImage()
    if (state === State.attackJumping) return this.bodyAttackImageJumping() || this.bodyAttackImage()
    return this.bodyAttackImage()
  }

  /** The skill's picture goes on where it was when only the posture changes. */
  showAttackImage(this: Game_CharacterBase, old: number, state: number): void {
    if (!isAttackingState(old)) this.resetFrameAnimation()
    this.setImage(this.preferAttackImage(state))
  }

  /** For bodies without pictures of their own in the air. */
  baseDoPStateChange(this: Game_CharacterBase, old: number, state: number): void {
    const battleObject = this.battleObject()
    if (isAttackingState(state)) this.showAttackImage(old, state)
    else if (battleObject) this.resetImage(battleObject[simpleImages[state] ?? 'movingImage'])
  }

  /** For who has pictures of its own in the air. */
  commonDoPStateChangeWithJump(this: Game_CharacterBase, old: number, state: number): void {
    showJumping(this, old, state, 'jumpUpImage')
  }

  /** And one for the top of its jump. */
  commonDoPStateChangeWithJumpMiddle(this: Game_CharacterBase, old: number, state: number): void {
    showJumping(this, old, state, 'jumpMiddleImage')
  }

  /** One picture for standing, moving and staggering. */
  setCommonImage(this: Game_CharacterBase, name: string): void {
    const battleObject = this.battleObject()!
    battleObject.standingImage = name
    battleObject.movingImage = name
    battleObject.staggerImage = name
    this.resetImage(name)
  }

  /** As its template has them; the picture that shows stays until the next change. */
  resetCommonImage(this: Game_CharacterBase): void {
    const battleObject = this.battleObject()!
    const template = battleObject.templateData()
    battleObject.standingImage = template?.standingImage ?? ''
    battleObject.movingImage = template?.movingImage ?? ''
    battleObject.staggerImage = template?.staggerImage ?? ''
  }

  isDeath(this: Game_CharacterBase): boolean {
    return isBeaten(this)
  }

  isStagger(this: Game_CharacterBase): boolean {
    return isHelpless(this.fightState, this.bodyState) || this.isDeath()
  }

  isOutControl(this: Game_CharacterBase): boolean {
    return this.fightState._invincibleLock || this.isStagger()
  }

  /** Nobody begins a blow while a story is told. */
  isAttackOutControl(this: Game_CharacterBase): boolean {
    return this.isOutControl() || $gameMap.isEventCurrentRunning()
  }

  isTriggeredLeft(this: Game_CharacterBase): boolean {
    return this.fightState._isTriggeredLeft
  }

  isTriggeredRight(this: Game_CharacterBase): boolean {
    return this.fightState._isTriggeredRight
  }

  /** The speed at which it would stand still on its ground. */
  standstillx(this: Game_CharacterBase): number {
    return this._groundHitObj?._vx ?? 0
  }

  standstilly(this: Game_CharacterBase): number {
    return this._groundHitObj?._vy ?? 0
  }

  isHitForceInGround(this: Game_CharacterBase): boolean {
    return this.fightState._hitForceXInGround
  }

  isNoHpSmallBar(this: Game_CharacterBase): boolean {
    return this.fightState._isNoHpSmallBar
  }

  setNoHpSmallBar(this: Game_CharacterBase, on: boolean): void {
    this.fightState._isNoHpSmallBar = on
  }

  isReverseBarUpToDown(this: Game_CharacterBase): boolean {
    return this.fightState._isReverseBarUpToDown
  }

  /** Shows the bar of its own mechanism, so full: 0 to 1. */
  setSpecProgress(this: Game_CharacterBase, share: number): void {
    this.fightState._specProgress = share
    this.fightState._specProgressVisible = true
  }

  specProgress(this: Game_CharacterBase): number {
    return this.fightState._specProgress
  }

  specProgressVisible(this: Game_CharacterBase): boolean {
    return this.fightState._specProgressVisible
  }

  clearSpecProgress(this: Game_CharacterBase): void {
    this.fightState._specProgress = 0
    this.fightState._specProgressVisible = false
  }
}

// Everybody is asked these in each step. Characters are of many classes, so a function is quicker than an operation.

function isBeaten(body: Game_CharacterBase): boolean {
  const battleObject = body.battleObject()
  return battleObject !== null && battleObject.hp <= 0
}

/** What throws up whoever stands on it is no ground to stand on. */
function standsFirmly(character: Game_CharacterBase, body: BodyState): boolean {
  return body._isGrounding && character.groundingUpElastic() === 0
}

/** Without a skill. */
function plainState(character: Game_CharacterBase, fight: FightState, body: BodyState): number {
  if (isBeaten(character)) return State.dead
  if (isHelpless(fight, body)) return State.staggered
  if (!standsFirmly(character, body)) {
    const rise = round(body._vy) * body.up
    if (Math.abs(rise) <= 1) return State.floating
    if (rise < 0) return State.falling
    return character.hasUsedDoubleJump() ? State.doubleJumping : State.rising
  }
  const isMoving = fight._shoundUseSpeedCompareForMovingState
    ? body._vx !== character.standstillx()
    : fight._isTriggeredLeft || fight._isTriggeredRight
  return isMoving ? State.moving : State.standing
}

function isHelpless({ _stoneTime }: FightState, { _staggerTime, _frozenTime }: BodyState): boolean {
  return _staggerTime > 0 || _stoneTime > 0 || _frozenTime > 0
}

function showJumping(
  character: Game_CharacterBase,
  old: number,
  state: number,
  atTop: 'jumpUpImage' | 'jumpMiddleImage',
): void {
  if (character.isAttacking(state)) character.showAttackImage(old, state)
  else {
    const name = state === State.floating ? atTop : jumpingImages.get(state as 1)
    character.resetImage(character.battleObject()![name ?? 'standingImage'])
  }
}
