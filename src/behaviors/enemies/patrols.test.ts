import { expect, it } from 'vitest'
import { behaves } from '../../../content/world/events/commands.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { pictureSizes } from '../../engine/model/ports.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../physics/testing/yard.ts'
import { learn } from '../../statem/testing/arena.ts'

pictureSizes.set('characters/;strikes', { width: 24, height: 44 })

const skills = ['cat1_normal', 'cat2_normal', 'cat7_attack', 'cat6_normal', 'cat6_jump', 'tortoise_attack']
const floor = 960

/** One enemy on a ledge from 300 to 900, which looks to the left, and the heroine far away. */
function beginWith(number: number, template: number) {
  learn(skills, { jumpimage: '' })
  const run = beginMadeUpGame([madeUpMap([{ x: 6, y: 9, pages: [page([behaves(number, template)])] }])])
  layGround(block(300, floor, 900, floor + 200), block(2000, floor, 4000, floor + 200))
  $gamePlayer.placeAt(3000, floor)
  return { run, enemy: $gameMap.event(1) as Game_Event }
}

it.each([
  [2, 2],
  [3, 3],
  [21, 41],
  [22, 42],
  [37, 68],
])('behaviour %i walks to and fro on its ledge', (number, template) => {
  const { run, enemy } = beginWith(number, template)
  const places: number[] = []
  for (let step = 0; step < 2000; step++) {
    run.step()
    places.push(enemy.px)
  }
  expect(Math.max(...places) - Math.min(...places)).toBeGreaterThan(400)
  expect(enemy.py).toBe(floor)
})

it.each([
  ['before it, after a sign', -150, 1, 60],
  ['never behind it', 150, 0, 0],
])('the bubble cat strikes at who is %s', (_, side, strikes, windUp) => {
  const { run, enemy } = beginWith(2, 2)
  run.steps(62)
  enemy.placeAt(600, floor)
  $gamePlayer.placeAt(600 + side, floor)
  let signAt = 0
  let strikesAt = 0
  for (let step = 1; step < 90; step++) {
    run.step()
    if (enemy.showsBalloon()) signAt ||= step
    if (enemy.isBodyAttacking()) strikesAt ||= step
  }
  // the step of the sign is the first of the wind-up
  expect([strikesAt > 0 ? 1 : 0, strikesAt && strikesAt - signAt + 1]).toEqual([strikes, windUp])
})
