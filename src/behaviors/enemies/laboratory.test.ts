import { expect, it } from 'vitest'
import { behaves } from '../../../content/world/events/commands.ts'
import { nameOf } from '../../engine/model/classes.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../physics/testing/yard.ts'
import { learn } from '../../statem/testing/arena.ts'

const floor = 960
const cellar = 1120

/** Somebody at 1000 who looks to the left, in a corridor as long as the map, and the heroine at `x`. */
function begin(number: number, x: number, difficulty = 0) {
  learn([
    'drill_cat_up_attack',
    'drill_cat_attack',
    'lab_maid2_attack',
    'lab_maid3_attack',
    'lab_maid4_attack',
  ])
  const run = beginMadeUpGame([
    madeUpMap([{ x: 10, y: 9, pages: [page([behaves(number, 500 + number)])] }], { height: 12 }),
  ])
  $gameSystem._difficulty = difficulty
  layGround(block(0, floor, 3840, floor + 20), block(0, cellar, 3840, cellar + 20))
  const event = $gameMap.event(1) as Game_Event
  event.placeAt(1000, floor)
  // awake also while nobody sees it
  event._enableHibernate = false
  $gamePlayer.placeAt(x, floor)
  return { run, event }
}

const plates = () => $gameMap.dynamicCharacters().filter(body => nameOf(body) === 'Game_CycleRotationBullet')

it.each([
  [-1, 1],
  [0, 2],
  [0.5, 3],
  [1, 3],
])('at difficulty %s the first maid juggles with %s plates, until she nods off', (difficulty, count) => {
  const { run, event } = begin(156, 3000, difficulty)
  run.steps(30)
  expect(plates()).toHaveLength(count)
  for (const plate of plates())
    expect(
      Math.round(Math.hypot(plate.px - event.physicsCenterX(), plate.py - event.physicsCenterY())),
    ).toBeCloseTo(240, -1)
  event.battleObject()!.hp = 0
  run.steps(3)
  expect(plates()).toEqual([])
})

it('the first maid rests five seconds, walks three, and comes back', () => {
  const { run, event } = begin(156, 1800)
  run.steps(299)
  const start = event.px
  run.steps(190)
  const away = event.px
  run.steps(500)
  expect([start, away < 700, Math.abs(event.px - start) < 30]).toEqual([1000, true, true])
})

it('the second maid goes to and fro between two places', () => {
  const { run, event } = begin(157, 1800)
  const seen = [200, 200, 150, 250].map(steps => {
    run.steps(steps)
    return Math.round(event.px / 40) * 40
  })
  expect(seen).toEqual([1000, 680, 680, 1000])
})

it('the fourth maid goes nowhere, until somebody near her pushes her', () => {
  const { run, event } = begin(159, 1150)
  run.steps(60)
  expect(event.px).toBe(1000)
  event._vx = -6
  run.steps(130)
  const place = event.px
  run.steps(60)
  expect([place < 800, event.px]).toEqual([true, place])
})

it.each([
  ['up, if she stands beside it', floor, false],
  ['down, if she is below it', cellar, true],
])('the drill cat drills %s', (_, y, isUpsideDown) => {
  const { run, event } = begin(151, 1000)
  $gamePlayer.placeAt(1150, y)
  for (let i = 0; i < 90 && !event.isBodyAttacking(); i++) run.step()
  expect([event.fightState._bodyAttacking, event._invertMode]).toEqual(['drill_cat_up_attack', isUpsideDown])
  event.endBodyAttack(false)
  run.steps(2)
  expect(event._invertMode).toBe(false)
})
