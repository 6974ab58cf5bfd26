import { CombatPlayer } from '../combatdata/CombatPlayer.ts'
import { Direction } from '../engine/model/character/PlacedCharacter.ts'
import { ports } from '../engine/model/ports.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import type { Game_Player } from '../model/Game_Player.ts'
import { $gameMap, $gamePlayer, $gameVozi } from '../model/globals.ts'
import { TerrainType } from '../physics/body/collisionClasses.ts'
import { Game_ProperPathFindContext } from '../physics/paths/Game_ProperPathFindContext.ts'
import { type FollowerMembers, Move } from '../physics/paths/PathFollower.ts'

/** Steps after the last ground in which a jump still counts as one from the ground. */
const jumpFlexibleFrame = 6
/** She is pulled down more strongly than others, and jumps as high all the same. */
const jumpFactor = 1.118
/** Pixels around the heroine in which Up starts an event. */
const reach = { x: 160, y: 120 }

/** Pixels from her to her companion on arrival. */
const beside = 96

const isHeld = (action: string) => ports.input.isPressed(action) || ports.input.isScreenButtonPressed(action)
const isPressedNow = (action: string) =>
  ports.input.isStrictTriggered(action) || ports.input.isScreenButtonTriggered(action)

interface Follower extends FollowerMembers {
  /** Steps until she may turn again: else she would waver over a point. */
  directionChangeCD: number
}

const followers = new WeakMap<object, Follower>()

function followerOf(character: Game_Player): Follower {
  let members = followers.get(character)
  if (!members) {
    members = { pathFinder: new Game_ProperPathFindContext(), jumpSimulate: false, directionChangeCD: 0 }
    followers.set(character, members)
  }
  return members
}

/**
 * Lets the heroine run, jump and talk, and her companion run after her, until both have their real control. Then this
 * file goes, and `Game_Player` extends `CombatPlayer` again.
 */
export class StandInControl extends CombatPlayer {
  declare _moveSuspendFriction: boolean
  /** Steps since the last ground. */
  declare _groundingFlexibleFrame: number
  /** The present flight began with a jump, which ends when the key is let go. */
  declare frameJump: boolean
  declare useDoubleJump: boolean
  /** What she looks like unless the story has put another picture on her. */
  declare _usualImage: string

  override initMembers(): void {
    super.initMembers()
    this._moveSuspendFriction = false
    this._groundingFlexibleFrame = 0
    this.frameJump = false
    this.useDoubleJump = false
    this._usualImage = ''
  }

  override g(): number {
    return super.g() + 0.1
  }

  override mg(): number {
    return super.mg() + 4
  }

  override hyperGravityJumpAdd(speed: number): number {
    return speed * jumpFactor
  }

  override isFlexibleGrounding(): boolean {
    return this._groundingFlexibleFrame < jumpFlexibleFrame
  }

  override onMushroomHit(): void {
    this.frameJump = false
    this.useDoubleJump = false
  }

  override pollMoveSuspendFriction(): boolean {
    const walked = this._moveSuspendFriction
    this._moveSuspendFriction = false
    return walked
  }

  override performMove(strength: number, maxSpeed: number, isLeft: boolean, isRight: boolean): boolean {
    if (isLeft === isRight) return true
    const ground = this._groundHitObj?._vx ?? 0
    this.impux(isLeft ? -strength : strength)
    this._vx = isLeft ? Math.max(this._vx, ground - maxSpeed) : Math.min(this._vx, ground + maxSpeed)
    this.setDirection(isLeft ? Direction.left : Direction.right)
    this._moveSuspendFriction = true
    return true
  }

  override updateStatem(this: Game_Player): void {
    this._groundingFlexibleFrame = this.isJumpGrounding() ? 0 : this._groundingFlexibleFrame + 1
    if (this._groundHitObj?.triggerDamage?.moveBack) this.revertToLastGroundingPos()
    if ($gameMap.isEventCurrentRunning()) return
    if (this === $gameVozi) this.runAfterHeroine(followerOf(this))
    else this.playerControl()
  }

  runAfterHeroine(this: Game_Player, members: Follower): void {
    const move = this.followPlayer(members)
    const ahead = this.direction() === Direction.left ? Move.left : Move.right
    if (members.directionChangeCD > 0) members.directionChangeCD--
    if (move === Move.none || move === Move.jump || move === ahead) this.processFinderResult(move)
    else if (members.directionChangeCD > 0) this.processFinderResult(ahead)
    else {
      members.directionChangeCD = 10
      this.processFinderResult(move)
    }
  }

  playerControl(): void {
    const { jumpStrength, doubleJumpRate, moveStrength, maxMoveSpeed } = this.battleObject()
    if (this.isFlexibleGrounding() || $gameMap.isInWater() || $gameMap.hasNoGravity())
      this.useDoubleJump = false
    if (isPressedNow('jump')) {
      const speed = this.hyperGravityJumpAdd(jumpStrength)
      if (this.isFlexibleGrounding())
        this.jump(Math.min(this._vy, speed + (this._groundHitObj?._vy ?? 0)), 'mtv_jump1')
      else if (!this.useDoubleJump) {
        this.jump(speed * doubleJumpRate, 'mtv_jump2')
        this.useDoubleJump = true
      }
    } else if (this.isGrounding()) this.frameJump = false
    if (this.frameJump && !isHeld('jump') && this._vy < -0.5)
      this._vy = $gameMap.hasNoGravity() ? 0 : this._vy / 2
    // where nothing falls, she would never come down again
    if ($gameMap.hasNoGravity() && isHeld('down')) this._vy = maxMoveSpeed
    this.performMove(moveStrength, maxMoveSpeed, isHeld('left'), isHeld('right'))
  }

  jump(speed: number, sound: string): void {
    ports.sound.playSe({ name: sound, volume: 90, pitch: 100, pan: 0 })
    this._vy = speed
    this.frameJump = true
    this._nextFrameImmueElasticCollision = true
    this.clearImpact()
    this._groundingFlexibleFrame = jumpFlexibleFrame
  }

  override flushPState(): void {
    const { standingImage, movingImage, jumpUpImage, jumpDownImage } = this.battleObject()
    const flies = this.vy < 0 ? jumpUpImage : jumpDownImage
    const walks = this._moveSuspendFriction ? movingImage : standingImage
    const image = this.isGrounding() ? walks : flies
    if (image !== this._usualImage) this.resetImage(image)
    this._usualImage = image
    this.dir2Mirror()
  }

  /** Off the map, back to where she stood. */
  override updateFallDown(this: Game_CharacterBase): void {
    if (this.impactObject()?.type === TerrainType.killFloor && !$gamePlayer.isTransferPending())
      this.revertToLastGroundingPos()
  }

  override updateUpInteract(): void {
    const stands = this.isGrounding() || $gameMap.isInWater() || $gameMap.hasNoGravity()
    if (!isPressedNow('up') || !stands || $gameMap.isEventBusy()) return
    const near = $gameMap
      .updatingEvents()
      .filter(event => event.trigger() === 0 && event.hasWork())
      .filter(({ px, py }) => Math.abs(px - this.px) <= reach.x && Math.abs(py - this.py) <= reach.y)
    near.sort((a, b) => Math.abs(a.px - this.px) - Math.abs(b.px - this.px))[0]?.start()
  }

  /** She comes along to every place, unless the story has her elsewhere. */
  override bringCompanion(): void {
    $gameVozi.placeAt(this.px, this.py)
    const places = [-beside, beside].filter(x => !$gameVozi.hitPreview(x, 0))
    const onGround = places.find(x => $gameVozi.hitPreview(x, 1))
    $gameVozi.shift(onGround ?? places[0] ?? 0, 0)
    $gameVozi.initTerrainGrounding()
    followerOf($gameVozi).pathFinder.clear()
  }
}
