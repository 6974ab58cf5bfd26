import { type ByDifficulty, byDifficulty } from '../../combatdata/byDifficulty.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { PhysicsFlag, TerrainType } from '../../physics/body/collisionClasses.ts'
import { tempCharacter } from '../../statem/hits/tempCharacter.ts'
import { ShownBehavior } from '../ShownBehavior.ts'

const exclamationMark = 1

/** Over who is about to strike; anew for each blow, whatever it has shown a moment ago. */
export function giveSign(user: Game_Event): void {
  user.stopBalloon()
  user.requestBalloon(exclamationMark)
}

/** Whoever hunts the heroine. Its pictures follow from what happens to it. */
export abstract class Enemy extends ShownBehavior {
  /** It has come down on somebody's head, and gets off. */
  getsOff = false
  /** To that side, until it is down. */
  getsOffLeft = false

  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    user.requestStateChange()
  }

  override doPState(user: Game_Event): void {
    if (!user.isAttackOutControl()) this.act(user)
  }

  /** Each step in which it is its own master. */
  act(_user: Game_Event): void {}

  override leave(user: Game_Event): void {
    user.endBodyAttack(false)
    user.clearSpecProgress()
    user.unlockSkillInvincible()
    user.clearTemporaryScreenZ()
    user.resumeGravity()
    user.setFriction(undefined)
    user.setAirFriction(undefined)
    user.m = 1
  }

  /** Whether it stands on the heroine, and uses this step to get off her. */
  getOffPlayer(user: Game_Event): boolean {
    return this.getOff(user, $gamePlayer)
  }

  /** The same for several heads. From one onto the next it slides on to the same side. */
  getOff(user: Game_Event, ...heads: readonly Game_CharacterBase[]): boolean {
    const had = this.getsOff
    if (user.isGrounding()) this.getsOff = heads.some(head => head === user._groundHitObj)
    if (!this.getsOff) return false
    if (!had) {
      const isLeft = user.direction() === Direction.left
      const side = isLeft ? -1 : 1
      const isBlocked = user.hitPreviewAs(PhysicsFlag.ghost, side * edge.ahead) !== null
      const isSafe = !isBlocked && hasFloor(user, side * edge.aside, edge.leap)
      this.getsOffLeft = isLeft === isSafe
    }
    user.updateMoveSimple(this.getsOffLeft)
    return true
  }
}

/** Stays where it is, also in the air. */
export abstract class RootedEnemy extends Enemy {
  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    super.doPState(user)
  }
}

/** How far the heroine is to the side, and how far above or below. */
export const distanceX = (user: Game_Event) => Math.abs(user.px - $gamePlayer.px)
export const distanceY = (user: Game_Event) => Math.abs(user.py - $gamePlayer.py)

export const middleDistance = (a: Game_CharacterBase, b: Game_CharacterBase) =>
  Math.hypot(a.physicsCenterX() - b.physicsCenterX(), a.physicsCenterY() - b.physicsCenterY())

/** Whether there is a floor so far to the side, planks included, and no deeper than that. */
export function hasFloor(user: Game_Event, x: number, depth: number): boolean {
  const shape = tempCharacter(PhysicsFlag.ghost)
  shape.setHitRect({ l: user.hitOffsetL(), t: 0, r: user.hitOffsetR(), b: depth })
  shape.placeAt(user.px + x, user.py)
  const grounds: readonly number[] = [TerrainType.solid, TerrainType.plank]
  return shape.hitPreviewAntiVGround()?.some(({ type }) => grounds.includes(type)) ?? false
}

const fallsBy = 0.4
const stride = 96

/** Whether a leap to that side, as far as its legs take it, ends on a floor no deeper than that. */
export function canLeap(user: Game_Event, isLeft: boolean, depth: number = edge.step): boolean {
  const { maxMoveSpeed, jumpStrength } = user.battleObject()!
  const reach = (2 * Math.abs(jumpStrength) * maxMoveSpeed) / fallsBy
  for (let x = stride; x <= reach; x += stride) if (hasFloor(user, isLeft ? -x : x, depth)) return true
  return false
}

/** Whether it runs left to get there. A dash of its prey may end inside it: then it runs on until it is out. */
export function runsLeft(user: Game_Event, prey: Game_CharacterBase, goal = prey.px): boolean {
  const isInside = user._vx !== 0 && user.baseHitTest(prey)
  return isInside ? user._vx < 0 : user.px > goal
}

/** So many pixels to the heroine's side, or away from her when they are below 0. */
export const towardsPlayer = (user: Game_Event, pixels: number) =>
  user.px > $gamePlayer.px ? -pixels : pixels

/** How far ahead it looks, on foot and from the heroine's head, and how deep it goes down on foot and from there. */
export const edge = { ahead: 48, aside: 110, step: 100, leap: 700 }

/** Out of a leap, too, it comes no deeper than a step below where it has left the ground. */
const stepBelow = (user: Game_Event) =>
  user.isGrounding() ? edge.step : Math.max(0, user._groundingY - user.py) + edge.step

/** Goes to that side, but down no more than a step. */
export function walkAside(user: Game_Event, isLeft: boolean, speedRate = 1): void {
  if (hasFloor(user, isLeft ? -edge.ahead : edge.ahead, stepBelow(user)))
    user.updateMoveSimple(isLeft, speedRate)
}

export const walkToPlayer = (user: Game_Event, speedRate = 1) =>
  walkAside(user, user.px > $gamePlayer.px, speedRate)

/** Begins a skill if it may, and turns to the heroine for it. */
export function strikeAtPlayer(user: Game_Event, skill: string): boolean {
  const begins = user.requestBodyAttack(skill)
  if (begins) {
    user.faceToPlayer()
    user.fightState._bodyAttackFirstDirection = user.direction()
  }
  return begins
}

/** A rush of its own never takes it over an edge. */
export function stopAtEdge(user: Game_Event): void {
  const ahead = Math.sign(user._vx) * edge.ahead
  if (ahead !== 0 && !hasFloor(user, ahead, stepBelow(user))) user._vx = 0
}

/** Begins a skill if it may, and its next one so many steps earlier. */
export function strike(user: Game_Event, skill: string, cooldownCut: ByDifficulty<number>): boolean {
  const begins = user.requestBodyAttack(skill)
  if (begins) user.reduceAttackCD(byDifficulty(cooldownCut))
  return begins
}
