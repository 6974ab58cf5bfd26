import { Direction } from '../engine/model/character/PlacedCharacter.ts'
import { ports } from '../engine/model/ports.ts'
import type { Game_Player } from '../model/Game_Player.ts'
import { $gameMap, $gameVozi } from '../model/globals.ts'
import { Game_ProperPathFindContext } from '../physics/paths/Game_ProperPathFindContext.ts'
import { type FollowerMembers, Move } from '../physics/paths/PathFollower.ts'
import { FightingPlayer } from './FightingPlayer.ts'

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
 * file goes, and `Game_Player` extends `FightingPlayer` again.
 */
export class StandInControl extends FightingPlayer {
  /** Steps since the last ground. */
  declare _groundingFlexibleFrame: number

  override initMembers(): void {
    super.initMembers()
    this._groundingFlexibleFrame = 0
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

  override updateStatemInternal(this: Game_Player): void {
    this._groundingFlexibleFrame = this.isJumpGrounding() ? 0 : this._groundingFlexibleFrame + 1
    this.checkNextBodyAttack()
    if (!this.isOutControl())
      if (this === $gameVozi) this.runAfterHeroine(followerOf(this))
      else this.playerControl()
    super.updateStatemInternal()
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
