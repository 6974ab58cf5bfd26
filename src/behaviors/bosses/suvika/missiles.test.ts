import { expect, it } from 'vitest'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../engine/model/game.ts'
import type { HeadlessRun } from '../../../engine/model/headless/HeadlessRun.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { skillActions } from '../../../statem/skills/skillActions.ts'
import { beginArena, fighter, ground, learn } from '../../../statem/testing/arena.ts'
import { Game_SuvikaButterflyBullet, Game_SuvikaFlame, Game_SuvikaLaser, Sweep } from './missiles.ts'
import '../../skillActions.ts'

let run: HeadlessRun
let suvika: Game_CharacterBase

function begin(difficulty: number): void {
  run = beginArena()
  $gameSystem._difficulty = difficulty
  suvika = fighter(1000, 1)
  Object.defineProperty($gameMap, 'event', { value: () => suvika, configurable: true })
  run.steps(4)
}

function act(name: string, ...parameters: number[]): void {
  skillActions.get(name)!.run(suvika, parameters, 0)
  $gameMap.clearReserveCharacter()
}

it('flames stand in a row, or in its gaps; they come up only while Suvika calls them', () => {
  begin(0)
  learn(['suvika_flame'], { time: 900 })
  expect(suvika.requestBodyAttack('suvika_flame')).toBe(true)
  const width = $gameMap.pixelWidth()
  for (const [a, first] of [
    [0, 0],
    [1, 96],
  ] as const) {
    suvika.fightState._bodyAttackParameterA = a
    act('suvika_flame', 192)
    const row = $gameMap.madeOf(Game_SuvikaFlame)
    expect([row[0]!.px, row[1]!.px, row.length]).toEqual([
      first,
      first + 192,
      Math.floor((width - first) / 192) + 1,
    ])
    run.steps(69)
    expect($gameMap.madeOf(Game_SuvikaFlame)).toHaveLength(row.length)
    if (a === 1) suvika.endBodyAttack(false)
    run.steps(40)
    const floor = ($gameMap.height() - 1) * $gameMap.tileHeight()
    expect($gameMap.madeOf(Game_SuvikaFlame).every(({ py }) => py === floor)).toBe(true)
    expect($gameMap.madeOf(Game_SuvikaFlame)).toHaveLength(a === 0 ? row.length : 0)
    for (const flame of row) flame.requestRemove()
    run.steps(2)
  }
})

it.each([
  [-1, 5],
  [0, 6],
  [1, 7],
])('at difficulty %d a butterfly stops after %d dashes, and leaves with the next', (difficulty, dashes) => {
  begin(difficulty)
  $gamePlayer.placeAt(900, ground)
  act('suvika_butterfly_bullet')
  const [butterfly] = $gameMap.madeOf(Game_SuvikaButterflyBullet)
  for (let step = 0; step < 6000 && !butterfly!.isRemove(); step++) run.step()
  expect([butterfly!._cycle, butterfly!.isRemove()]).toEqual([dashes, true])
})

it('two threads have the heroine between them, sweep as a pair to both walls, and part', () => {
  begin(0)
  $gamePlayer.placeAt(1200, ground)
  act('suvika_laser')
  const [left, right] = $gameMap.madeOf(Game_SuvikaLaser)
  run.steps(50)
  expect([left!.px, right!.px]).toEqual([1020, 1380])
  const reached = new Set<number>()
  for (let step = 0; step < 3000 && left!.moveState() < Sweep.apart; step++) {
    run.step()
    expect(Math.abs(right!.px - left!.px - 360)).toBeLessThan(10)
    reached.add(left!.moveState())
  }
  expect([...reached]).toEqual([Sweep.ahead, Sweep.back, Sweep.apart])
  run.steps(900)
  expect($gameMap.madeOf(Game_SuvikaLaser)).toEqual([])
})
