import { type ByDifficulty, byDifficulty } from '../../combatdata/byDifficulty.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { ShownBehavior } from '../ShownBehavior.ts'

const exclamationMark = 1

/** Over who is about to strike; anew for each blow, whatever it has shown a moment ago. */
export function giveSign(user: Game_Event): void {
  user.stopBalloon()
  user.requestBalloon(exclamationMark)
}

/** Whoever hunts the heroine. Its pictures follow from what happens to it. */
export abstract class Enemy extends ShownBehavior {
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

/** So many pixels to the heroine's side, or away from her when they are below 0. */
export const towardsPlayer = (user: Game_Event, pixels: number) =>
  user.px > $gamePlayer.px ? -pixels : pixels

export const walkToPlayer = (user: Game_Event, speedRate = 1) =>
  user.updateMoveSimple(user.px > $gamePlayer.px, speedRate)

/** Begins a skill if it may, and turns to the heroine for it. */
export function strikeAtPlayer(user: Game_Event, skill: string): boolean {
  const begins = user.requestBodyAttack(skill)
  if (begins) {
    user.faceToPlayer()
    user.fightState._bodyAttackFirstDirection = user.direction()
  }
  return begins
}

/** Begins a skill if it may, and its next one so many steps earlier. */
export function strike(user: Game_Event, skill: string, cooldownCut: ByDifficulty<number>): boolean {
  const begins = user.requestBodyAttack(skill)
  if (begins) user.reduceAttackCD(byDifficulty(cooldownCut))
  return begins
}
