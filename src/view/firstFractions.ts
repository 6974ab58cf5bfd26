import type { Container } from 'pixi.js'
import type { Game_BattleObject } from '../combatdata/Game_BattleObject.ts'
import { $gameMap } from '../engine/model/game.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import type { BodyState } from '../physics/body/BodyState.ts'
import type { FightState } from '../statem/FightState.ts'

type Member = string &
  (keyof Game_CharacterBase | keyof BodyState | keyof FightState | keyof Game_BattleObject)

/** Whole until somebody is half seen, turned, hurt, pushed or pulled, or a gauge fills. */
const measures: Member[] = [
  '_attackForceDirX',
  '_elastic',
  '_extGravity',
  '_extMGravity',
  '_floatMessageStoryID',
  '_hp',
  '_opacity',
  '_rotation',
  '_specProgress',
  '_staggerFx',
  '_staggerFy',
  '_temporaryScreenZ',
]
const measuresOfSprites = ['_cx', '_cy', '_rotation', '_sx', '_sy', 'groupAlpha', 'localAlpha', 'z']

/**
 * Where a member held nothing but whole numbers, browsers build fast code on that. With the first fraction in one object
 * they throw away all code that knows its class, which costs a slow machine a frame or two. So each class has its first
 * fractions here, while nobody waits, and nothing has changed afterwards.
 */
export function tryFractions(scene: Container): void {
  const known = new Set<unknown>()
  const tryIn = (object: object | null, names: readonly string[]) => {
    if (!object || known.has(object.constructor)) return
    known.add(object.constructor)
    const members = object as Record<string, number>
    for (const name of names) {
      const value = members[name]
      if (value === undefined) continue
      members[name] = value + 0.5
      members[name] = value
    }
  }
  const tryInSprites = (sprite: Container) => {
    tryIn(sprite, measuresOfSprites)
    for (const child of sprite.children) tryInSprites(child)
  }
  tryIn($gameMap, measures)
  for (const character of $gameMap.allCharacters()) {
    const { bodyState, fightState } = character
    for (const part of [character, bodyState, fightState, character.battleObject()]) tryIn(part, measures)
  }
  tryInSprites(scene)
}
