import { AttackFrame } from '../../combatdata/skills/AttackFrame.ts'
import { SoftBreak } from '../../combatdata/skills/codes.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gameTemp } from '../../engine/model/game.ts'
import { ports } from '../../engine/model/ports.ts'
import type { Game_Player } from '../../model/Game_Player.ts'
import type { Game_Terrain } from '../../model/Game_Terrain.ts'
import { Axis, TerrainType } from '../../physics/body/collisionClasses.ts'
import { RL_PLAYER_FOOTSTEP } from '../../visuals/randomLoops.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { State } from '../machine/states.ts'
import { isHeld, isPressedNow } from './buttons.ts'
import { Stone } from './stones.ts'

/** Steps after the last ground or wall in which a jump still counts as one from there. */
const flexibleSteps = 6
/** Steps of a wall jump in which the heroine can't steer. */
const wallJumpSteps = 7
/** Upward speed above which letting go of the key ends a jump. */
const cutAbove = 0.5
const magnetBonus = { strength: 10, speed: 20 } as const

const wallDust = { effect: 42, every: 5 } as const
const hyperJump = { waiting: 160, jump: 156 } as const

/** How the heroine walks, jumps and slides down walls. */
export class Running {
  /** As the ground sounds under her shoes; paws make none. */
  updateFootStepSe(this: Game_Player, state: number): void {
    const isWalking = (state === State.moving || state === State.attackMoving) && !this.isAngoraCat()
    const sound = isWalking ? (this._groundHitObj as Game_Terrain | null)?.footstepId : 0
    if (sound) $gameMap.playRandLoopSe(sound)
    else $gameMap.stopRandLoopSe(RL_PLAYER_FOOTSTEP)
  }

  isTriggerLeft(): boolean {
    return isHeld('left')
  }

  isTriggerRight(): boolean {
    return isHeld('right')
  }

  isTriggeredJump(): boolean {
    return isPressedNow('jump')
  }

  isRepeatJump(): boolean {
    return isHeld('jump')
  }

  /** Upside down, up and down change places, unless the player would rather not. */
  upButton(this: Game_Player): string {
    return this._invertMode && ports.settings.invertControl ? 'down' : 'up'
  }

  downButton(this: Game_Player): string {
    return this._invertMode && ports.settings.invertControl ? 'up' : 'down'
  }

  isPressUp(this: Game_Player): boolean {
    return isHeld(this.upButton())
  }

  isPressDown(this: Game_Player): boolean {
    return isHeld(this.downButton())
  }

  isTriggerUp(this: Game_Player): boolean {
    return isPressedNow(this.upButton())
  }

  isTriggerDown(this: Game_Player): boolean {
    return isPressedNow(this.downButton())
  }

  syncDirectionFromInput(this: Game_Player): void {
    this.turnTo(this.isTriggerLeft(), this.isTriggerRight())
  }

  /** A dash keeps its own speed. */
  controlMove(this: Game_Player): void {
    const [isLeft, isRight] = [this.isTriggerLeft(), this.isTriggerRight()]
    if (AttackFrame.info(this._bodyAttacking)?.softBreak === SoftBreak.dash) {
      this._isTriggeredLeft = isLeft
      this._isTriggeredRight = isRight
      return
    }
    const bonus = this.magnetTime() > 0 ? magnetBonus.strength : 0
    this.performMove(this.battleObject().moveStrength + bonus, this.currentMaxMoveSpeed(), isLeft, isRight)
  }

  currentMaxMoveSpeed(this: Game_Player): number {
    const { maxMoveSpeed, dashJumpAddSpeed } = this.battleObject()
    const fast = this.isFastMoveEffect() ? dashJumpAddSpeed : 0
    return maxMoveSpeed + fast + (this.magnetTime() > 0 ? magnetBonus.speed : 0)
  }

  // ---- jumps ----

  /** Speeds upwards are as the screen has them, also upside down. */
  jumpStrength(this: Game_Player): number {
    return this.hyperGravityJumpAdd(this.battleObject().jumpStrength) * -this.up
  }

  jumpingFrame(this: Game_Player): number {
    return this._groundingFlexibleFrame
  }

  isFlexibleGrounding(this: Game_Player): boolean {
    return this._groundingFlexibleFrame < flexibleSteps
  }

  /** She slides down a wall, or did in the step before. */
  isWallDown(this: Game_Player): boolean {
    return this._jumpGroundingLR && this._groundingFlexibleFrame <= 1
  }

  /** How long ago she left the ground, or a wall that she can jump from. */
  updateJumpingFrame(this: Game_Player): void {
    if (this.isJumpGrounding()) {
      this._groundingFlexibleFrame = 0
      this._jumpGroundingLR = false
    } else if (this.touchesWall()) this.slideDownWall()
    else this._groundingFlexibleFrame++
  }

  touchesWall(this: Game_Player): boolean {
    const { _impact, _impactDirection } = this.bodyState
    if (this.py < 0 || !_impact?.terrain || _impactDirection !== Axis.horizontal) return false
    const isClimbable =
      _impact.type === TerrainType.solid && !(_impact as Game_Terrain).antiWallJump && !_impact.triggerDamage
    const isFree = (!this.isBodyAttacking() || this.isInDashSkill()) && !this.isAngoraCat()
    return isClimbable && isFree && this.actor().isStoneEquip(Stone.wall)
  }

  slideDownWall(this: Game_Player): void {
    this._groundingFlexibleFrame = 0
    this._jumpGroundingLR = true
    this._airAttack = []
    this._jumpGroundingD = this._impactvx > 0 ? -1 : 1
    this.adjustCurrentMG()
    if (this._jumpGroundAnimationInterval === 0) {
      const [x, y] = [this.physicsCenterX(), this.py + this.hitOffsetB()]
      this.requestAnimation(wallDust.effect, { staticPosition: true, x, y })
    }
    this._jumpGroundAnimationInterval = (this._jumpGroundAnimationInterval + 1) % wallDust.every
  }

  controlJump(this: Game_Player): void {
    if (!this.isFlexibleGrounding()) return
    if (this.isTriggeredJump()) {
      const speed = this.jumpStrength() * (this._nextHyperJump ? 2 : 1) + this.standstilly()
      const isFaster = (this._vy - speed) * this.up > 0
      this.leaveGround(isFaster ? this._vy : speed, 'mtv_jump1')
      this.clearImpact()
      if (this._jumpGroundingLR) this.jumpOffWall()
    } else if (this.isGrounding()) {
      this.frameJump = false
      if (this.groundingUpElastic() === 0) this.setFastMoveEffect(false)
    }
  }

  leaveGround(this: Game_Player, speed: number, sound: string): void {
    this._vy = speed
    this.frameJump = true
    this._nextFrameImmueElasticCollision = true
    playNormalSe(sound)
    if (!this._nextHyperJump) return
    this.endHyperJump()
    const { px: x, py: y } = this
    this.requestAnimation(hyperJump.jump, { staticPosition: true, x, y, z: this.screenZ() + 1 })
  }

  jumpOffWall(this: Game_Player): void {
    this.setNoControlTimeEx2(wallJumpSteps)
    this._vx = this.currentMaxMoveSpeed() * this._jumpGroundingD
    this.setDirection(this._jumpGroundingD > 0 ? Direction.right : Direction.left)
  }

  /** Once in each flight; where nothing falls, as often as she likes. */
  controlDoubleJump(this: Game_Player): void {
    if (this.isFlexibleGrounding()) this.useDoubleJump = false
    else if ((!this.useDoubleJump || $gameMap.hasNoGravity()) && this.isTriggeredJump()) {
      const rate = this.battleObject().doubleJumpRate * (this._nextHyperJump ? 2 : 1)
      this.leaveGround(this.jumpStrength() * rate, 'mtv_jump2')
      this.useDoubleJump = true
    }
  }

  /** The longer the key is held, the higher she jumps. */
  controlBreakJump(this: Game_Player): void {
    if (this.isRepeatJump() || !this.frameJump || this._vy * this.up <= cutAbove) return
    this._vy = $gameMap.hasNoGravity() ? 0 : this._vy / 2
  }

  /** Jumping out of a dash she runs on fast. */
  controlFastMove(this: Game_Player): void {
    if (this._fastMoveTriggerTime > 0 && this.isTriggeredJump()) this.setFastMoveEffect(true)
  }

  updateFastMoveTriggerTime(this: Game_Player): void {
    if (this._fastMoveTriggerTime > 0) this._fastMoveTriggerTime--
  }

  updateInWater(this: Game_Player): void {
    if (this.isInWater()) this.refreshAir()
  }

  // ---- things that make the next jump or dash a great one ----

  startHyperJump(this: Game_Player): void {
    this._nextHyperJump = true
    playNormalSe('rouse')
    this.restartHyperJumpAnimation()
  }

  endHyperJump(this: Game_Player): void {
    this._nextHyperJump = false
    $gameTemp.requestRemoveAnimation([this], hyperJump.waiting)
  }

  restartHyperJumpAnimation(this: Game_Player): void {
    this.requestAnimation(hyperJump.waiting, { physicsPosition: true, unique: true, z: 2 })
  }
}
