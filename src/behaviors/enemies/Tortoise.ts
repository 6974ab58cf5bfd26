import { byDifficulty } from '../../combatdata/byDifficulty.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { ImageFrame } from '../../engine/model/data/ImageFrame.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { State } from '../../statem/machine/states.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'

const hidesAt = 180
const comesOutAt = 560
const staysOutFor = { hard: 220, usual: 300, easy: 480 }
const cooldownCut = { hard: 20, usual: 14, easy: 0 }
const startledSpeed = 1.5
/** Steps before it is inside in which its shell protects it already. */
const closes = 40

/** Bites, and hides in its shell from whoever comes too near. */
export class Tortoise extends Game_EventBehavior {
  isShrink = false
  /** Steps until it is inside; until it is outside again; until it may hide once more. */
  shrinkBefore = 0
  shrinkAfter = 0
  shrinkCd = 0
  isFastMove = false

  override initStatemMembers(user: Game_Event): void {
    this.commonInit(user)
    this.isTriggerLeft = user.direction() === Direction.left
  }

  override doPState(user: Game_Event): void {
    if (user.isAttackOutControl()) {
      this.shrinkBefore = 0
      this.shrinkAfter = 0
      this.isShrink = false
      return
    }
    const isOut = !this.isShrink && this.shrinkBefore === 0 && this.shrinkAfter === 0
    if (isOut && user.isGrounding()) this.walkAndBite(user)
    this.hideOrComeOut(user)
    this.countDown(user)
    if (this.isShrink || (this.shrinkBefore > 0 && this.shrinkBefore < closes))
      user.battleObject()!.addBuff('def_up', 2, 0.8)
  }

  walkAndBite(user: Game_Event): void {
    user.updateMoveSimple(this.isTriggerLeft, this.isFastMove ? startledSpeed : 1)
    const ahead = 8 * user.battleObject()!.maxMoveSpeed * (this.isTriggerLeft ? -1 : 1)
    const isWay = (x: number) => user.hitPreview(x, 1) !== null && user.hitPreview(x, 0) === null
    if (!isWay(ahead) && isWay(-ahead)) this.isTriggerLeft = !this.isTriggerLeft
    if (user.requestBodyAttack('tortoise_attack')) user.reduceAttackCD(byDifficulty(cooldownCut))
  }

  hideOrComeOut(user: Game_Event): void {
    const { jumpUpImage, jumpDownImage } = user.battleObject()!
    const playTime = (image: string) => user.getAllFrameTime(ImageFrame.info(image))
    const distance = user.pixelDistanceToPlayer()
    const mayHide = (this.shrinkCd <= 0 || !user.isGrounding()) && !this.isShrink && this.shrinkBefore === 0
    if (distance < hidesAt && mayHide) this.shrinkBefore = playTime(jumpUpImage)
    else if (distance > comesOutAt && this.isShrink && user.isGrounding()) {
      this.isShrink = false
      this.shrinkCd = byDifficulty(staysOutFor)
      this.shrinkAfter = playTime(jumpDownImage)
    }
  }

  countDown(user: Game_Event): void {
    const time = user.deltaTime()
    const hides = this.shrinkBefore > 0
    this.shrinkCd = Math.max(0, this.shrinkCd - time)
    this.shrinkBefore = Math.max(0, this.shrinkBefore - time)
    this.shrinkAfter = Math.max(0, this.shrinkAfter - time)
    if (!hides || this.shrinkBefore > 0) return
    this.isShrink = true
    this.isFastMove = true
  }

  /** In place of those of a jump: going in, coming out, inside. */
  override detectState(user: Game_Event): void {
    if (user.isJumping(user.pstate())) user.setPstate(State.moving)
    if (this.isShrink) user.setPstate(State.floating)
    else if (this.shrinkBefore !== 0) user.setPstate(State.rising)
    else if (this.shrinkAfter !== 0) user.setPstate(State.falling)
  }

  override doPStateChange(user: Game_Event, old: number, state: number): void {
    user.commonDoPStateChangeWithJumpMiddle(old, state)
  }
}
