import { harder } from '../../../combatdata/byDifficulty.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { create } from '../../../engine/model/classes.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'

import type { Game_MechineCatCopy } from './Game_MechineCatCopy.ts'

const bullets = 4
const warnsBefore = 40
const exclamationMark = 1
export const mostCopies = 3
const sounds = ['plague_eye_attack1', 'plague_eye_attack2', 'plague_eye_attack3']

/** Left, up, right, down; or the other way round. */
const legs = [
  [-1, 0],
  [0, -1],
  [1, 0],
  [0, 1],
] as const

/** How far somebody has come on his way round and round. */
export interface RoundWalk {
  /** 1: right, up, left, down. */
  moveType: number
  moveState: number
  stateTime: number
  copyTime: number
  copyCount: number
  /** With what count the next one begins who leaves him: from 3 on it copies itself no more. */
  countOfCopies(): number
}

/** One step along a rectangle; at its corners four bullets, and now and then another who goes the other way. */
export function walkRound(user: Game_CharacterBase, walk: RoundWalk): void {
  const length = harder(200, 20)
  if (walk.stateTime < length) {
    const before = walk.stateTime
    walk.stateTime += user.deltaTime()
    const warns = length - warnsBefore
    if (before < warns && walk.stateTime >= warns) user.requestBalloon(exclamationMark)
  } else {
    walk.moveState = (walk.moveState + 1) % legs.length
    walk.stateTime = 0
    burst(user)
  }
  const [x, y] = legs[walk.moveState]!
  const speed = user.battleObject()!.maxMoveSpeed
  user._vx = x * speed * (walk.moveType === 1 ? -1 : 1)
  user._vy = y * speed
  user.setDirection(user.vx > 0 ? Direction.right : Direction.left)
  if (walk.copyCount < mostCopies) grow(user, walk)
}

function burst(user: Game_CharacterBase): void {
  for (let i = 0; i < bullets; i++) {
    user.createBulletDirectly(user.physicsCenterX(), user.physicsCenterY(), 'mechine_cat3_bullet', i, bullets)
    user.playPlayerRoundSe(randomElement(sounds)!)
  }
}

function grow(user: Game_CharacterBase, walk: RoundWalk): void {
  const period = harder(480, 120)
  if (walk.copyTime < period) {
    walk.copyTime += user.deltaTime()
    user.setSpecProgress(Math.min(1, walk.copyTime / period))
    return
  }
  user.clearSpecProgress()
  walk.copyTime = 0
  walk.copyCount++
  const copy = create<Game_MechineCatCopy>('Game_MechineCatCopy', walk.countOfCopies())
  copy.moveType = 1 - walk.moveType
  copy.placeAt(user.px, user.py)
  $gameMap.createCharacter(copy)
}
