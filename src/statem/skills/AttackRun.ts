import { endless } from '../../combatdata/BuffedObject.ts'
import { AttackFrame } from '../../combatdata/skills/AttackFrame.ts'
import type { AttackFrameActionData, AttackFrameData } from '../../combatdata/skills/AttackFrameData.ts'
import { $gameTemp } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { maySkillEnd } from './endFlags.ts'
import { type Parameters, skillActions } from './skillActions.ts'
import { isCutByInput } from './softBreaks.ts'
import { specialActions } from './specialActions.ts'

/** The course of a running skill, step by step, to its end and the next of its chain. */
export class AttackRun {
  updateBodyAttack(this: Game_CharacterBase): void {
    const fight = this.fightState
    const info = AttackFrame.info(fight._bodyAttacking)
    const time = this.deltaTime()
    if (!info) this.endUnknownAttack()
    else if (this.checkBodyAttackBreak(info)) this.endBodyAttack(false, true)
    else if (fight._attackPauseTime > 0) {
      fight._attackPauseTime -= time
      if (fight._attackPauseTime <= 0) this.resumeAttackPause()
    } else {
      fight._attackingCounter -= time
      const isOver = fight._attackingCounter <= 0
      if (isOver && this.checkSpecialEndCondition(info)) this.endBodyAttack()
      else {
        // Held on its last step until something lets it go.
        if (isOver) fight._attackingCounter = time
        this.runAttackStep(info)
      }
    }
  }

  runAttackStep(this: Game_CharacterBase, info: AttackFrameData): void {
    this.updateBodyAttackHit()
    this.updateSpar()
    this.updateBulletCreate()
    const launchFrame = this.attackLaunchFrame(info) - 1
    this.updateAttackAction(info, launchFrame)
    this.updateSectionAttackAction(info, launchFrame)
    this.updateSpecialAction(info)
    this.updateZXCPlayDelayPlaySe(info)
    this.checkSpar()
  }

  /** A save of an older version may run a skill that there isn't any more. */
  endUnknownAttack(this: Game_CharacterBase): void {
    const fight = this.fightState
    fight._bodyAttacking = ''
    fight._bodyHit = []
    fight._bulletCreate = []
    this.clearNextAttack()
  }

  checkBodyAttackBreak(this: Game_CharacterBase, info: AttackFrameData): boolean {
    if (this.isStagger()) return true
    if (!info.image && this.isOnFirmGround()) return true
    return this.checkBodyAttackSoftBreak(info)
  }

  checkBodyAttackSoftBreak(this: Game_CharacterBase, info: AttackFrameData): boolean {
    return info.softBreak !== 0 && isCutByInput(this, info.softBreak, this.attackLaunchFrame(info))
  }

  /** Only the heroine and her companion have any. */
  hasButtons(): boolean {
    return false
  }

  isTriggerUp(): boolean {
    return false
  }

  isTriggerDown(): boolean {
    return false
  }

  checkSpecialEndCondition(this: Game_CharacterBase, info: AttackFrameData): boolean {
    return maySkillEnd(this, info.endFlags)
  }

  updateBulletCreate(this: Game_CharacterBase): void {
    for (const bullet of this.fightState._bulletCreate)
      if (bullet.delay > 0) bullet.delay -= this.deltaTime()
      else if (!bullet.created) {
        bullet.created = true
        this.createBullet(bullet)
      }
  }

  updateAttackAction(this: Game_CharacterBase, info: AttackFrameData, launchFrame: number): void {
    const isNow = (frame: number) => frame <= launchFrame && launchFrame < frame + this.deltaTime()
    for (const action of info.action) if (isNow(action.delay)) this.attackAction(action, launchFrame)
    if (isNow(info.ftime)) launch(this, info)
  }

  updateSectionAttackAction(this: Game_CharacterBase, info: AttackFrameData, launchFrame: number): void {
    for (const action of info.sectionAction)
      if (action.delay <= launchFrame && (action.time === -1 || launchFrame < action.delay + action.time))
        this.attackAction(action, launchFrame)
  }

  updateSpecialAction(this: Game_CharacterBase, info: AttackFrameData): void {
    specialActions.get(info.specialAction)?.(this, info)
  }

  attackAction(this: Game_CharacterBase, action: AttackFrameActionData, launchFrame = 0): void {
    skillActions.get(action.type)?.run(this, action.para as Parameters, launchFrame)
  }

  /** `mayGoOn`: its chain may. `keepsFastMove`: what a dash has opened stays open. */
  endBodyAttack(this: Game_CharacterBase, mayGoOn = true, keepsFastMove = false): void {
    const fight = this.fightState
    const info = AttackFrame.info(fight._bodyAttacking)
    if (!info) return
    this.enterCD(info, fight._nextAttackRootName)
    fight._bodyAttacking = ''
    fight._bodyHit = []
    fight._bulletCreate = []
    fight._attackPauseTime = 0
    fight._latestBodyAttackingLaunchFrame = this.attackLaunchFrame(info)
    fight._attackingCounter = 0
    takeBack(this, info)
    this.resumeAttackPause()
    this.clearUsingConsumable(info)
    this.endBodyAttackSoftBreak(info, !mayGoOn && !keepsFastMove)
    this.checkSpecialActionEnd(info)
    this.resetSpar()
    if (mayGoOn && info.nextDelay !== 0) {
      fight._nextAttackDelay = info.nextDelay + 1
      this.checkNextBodyAttack(false)
    } else this.clearNextAttack()
  }

  endBodyAttackSoftBreak(_info: AttackFrameData, _breaksFastMove: boolean): void {}
  checkSpecialActionEnd(_info: AttackFrameData): void {}
  clearUsingConsumable(_info: AttackFrameData): void {}
  syncDirectionFromInput(): void {}

  clearNextAttack(this: Game_CharacterBase): void {
    const fight = this.fightState
    fight._nextAttackName = ''
    fight._nextAttackDelay = 0
    fight._prepareNextAttackInput = false
  }

  /** What was asked for too early begins now. */
  checkNextBodyAttack(this: Game_CharacterBase, syncDirection = true): void {
    const fight = this.fightState
    if (!fight._prepareNextAttackInput || !fight._nextAttackName) return
    if (this.requestBodyAttack(fight._nextAttackRootName, undefined, syncDirection))
      fight._prepareNextAttackInput = false
  }
}

/** What a skill does to its user once, at its `ftime`. */
function launch(user: Game_CharacterBase, info: AttackFrameData): void {
  const { enableFx, enableFy, fx, fy } = info
  if (enableFx) user._vx = user._mirrorLR ? -fx : fx
  if (enableFx || enableFy) {
    user.clearImpact()
    user._vy = user._invertMode ? -fy : fy
    if (fy !== 0) user.endFrameJump()
  }
  if (info.suspendFriction) user.suspendFriction()
  if (info.suspendGravity) user.suspendGravity()
  if (info.animationId) user.requestAnimation(info.animationId, { physicsPosition: true })
  const staticEffect = info.staticAnimationId || user.fightState._bodyAttackExtensions.staticAnimationId
  if (staticEffect) {
    const [x, y, z] = [user.physicsCenterX(), user.physicsCenterY(), user.screenZ()]
    user.requestAnimation(staticEffect, { staticPosition: true, x, y, z })
  }
  if (info.buffName) user.battleObject()?.addBuff(info.buffName, endless, info.buffVal || 1, true)
}

function takeBack(user: Game_CharacterBase, info: AttackFrameData): void {
  if (info.suspendFriction) user.resumeFriction()
  if (info.suspendGravity) user.resumeGravity()
  if (info.lockInvincible) user.unlockSkillInvincible()
  if (info.zxc) user.setPlayerZXCOnce()
  if (info.temporaryScreenZ) user.clearTemporaryScreenZ()
  if (info.changePhysicsFlag) user.cancelSkillTemporaryPhysicsFlag1()
  if (info.animationId) $gameTemp.requestRemoveAnimation([user], info.animationId)
  if (info.buffName) user.battleObject()?.delBuff(info.buffName)
}
