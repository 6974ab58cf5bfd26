import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { distanceX, distanceY } from '../enemies/Enemy.ts'

/** A skill, and when a boss thinks of it. Lengths are pixels. */
export interface Blow {
  readonly skill: string
  /** The control state in which it is asked for, for who has such states. */
  readonly state?: number
  /** Each difficulty has a form of its own. */
  readonly varies?: boolean
  /** Only with so much of her HP left, 0 to 1. */
  readonly upToHp?: number
  /** The heroine is nearer than this, and no more than this above or below; or farther. */
  readonly within?: number
  readonly height?: number
  readonly beyond?: number
  /** Near and far are meant to the side alone, however high up she is. */
  readonly level?: boolean
  /** She turns to the heroine first. */
  readonly aimed?: boolean
  /** Only at who is below. */
  readonly above?: boolean
}

export const nameOfBlow = (user: Game_Event, { skill, varies }: Blow) =>
  varies ? user.difficultySkillName(skill) : skill

export const isReady = (user: Game_Event, blow: Blow) => !user.isAttackCD(nameOfBlow(user, blow))

/** The first of them that is ready and fits where the heroine is. */
export function chooseBlow(user: Game_Event, blows: readonly Blow[]): Blow | undefined {
  const { hp, mhp } = user.battleObject()!
  const distance = user.pixelDistanceToPlayer()
  const isAbove = user.py < $gamePlayer.py
  const fits = (blow: Blow) => {
    const { upToHp = 1, within = Infinity, height = Infinity, beyond = -1, level, above = isAbove } = blow
    const far = level ? distanceX(user) : distance
    return hp <= mhp * upToHp && far < within && distanceY(user) < height && far > beyond && above === isAbove
  }
  const blow = blows.find(blow => fits(blow) && isReady(user, blow))
  if (blow?.aimed) user.faceToPlayer()
  return blow
}

/** Asks for the blow of this control state. It may be refused: then she is free to do something else. */
export function strikeIn(user: Game_Event, blows: readonly Blow[], state: number): boolean {
  const blow = blows.find(blow => blow.state === state)
  return blow !== undefined && user.requestBodyAttack(nameOfBlow(user, blow))
}
