import { expect, it } from 'vitest'
import { behaves } from '../../../content/world/events/commands.ts'
import { nameOf } from '../../engine/model/classes.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../physics/testing/yard.ts'
import { learn } from '../../statem/testing/arena.ts'

const floor = 960
type Ground = [from: number, to: number, top?: number]

/** Somebody who looks to the left at 1000, and the heroine at `x`, on these pieces of ground. */
function begin(number: number, template: number, x: number, ...grounds: Ground[]) {
  const names = [
    'lion_attack',
    'gopher_appear',
    'gopher_disappear',
    'electron_cat_attack',
    'electron_cat_blink_attack',
    'flower_attack',
  ]
  learn(names)
  const run = beginMadeUpGame([madeUpMap([{ x: 10, y: 9, pages: [page([behaves(number, template)])] }])])
  layGround(...grounds.map(([from, to, top = floor]) => block(from, top, to, floor + 200)))
  const event = $gameMap.event(1) as Game_Event
  event.placeAt(1000, floor)
  $gamePlayer.placeAt(x, floor)
  return { run, event }
}

it.each([
  ['throws at who is far', 759, 1000, true],
  ['backs off from who is near', 760, 1002, false],
])('the lion %s', (_, x, place, throwsDisc) => {
  const { run, event } = begin(50, 91, x, [0, 3840])
  run.steps(3)
  expect([event.px >= place, event.isBodyAttacking()]).toEqual([true, throwsDisc])
})

it.each([-1, 0, 1])('at difficulty %d the bar over a lion fills from one throw to the next', difficulty => {
  const { run, event } = begin(50, 91, 400, [0, 3840])
  $gameSystem.setDifficulty(difficulty)
  const isThrowing = () => event.isBodyAttacking()
  run.until(isThrowing)
  run.until(() => !isThrowing())
  run.step()
  expect(event.specProgress()).toBeCloseTo(0, 1)
  let last = 0
  const move = () => {
    last = event.specProgress()
    run.step()
  }
  run.until(isThrowing, { move })
  expect(last).toBeCloseTo(1, 1)
})

it.each([
  ['right under her', 1400, 1400],
  ['beside her, where the ground ends', 1590, 1546],
  ['not where there is no ground', 1700, 1000],
])('the mole comes up %s', (_, x, place) => {
  const { run, event } = begin(118, 618, x, [0, 1600])
  run.steps(2)
  expect(event.px).toBe(place)
})

it.each<[string, Ground[], number]>([
  ['behind it', [[0, 3840]], 1300],
  ['before it, if there is a pit behind', [[0, 1200]], 700],
  ['nowhere else, if there are pits on both sides', [[850, 1150]], 1000],
])('whoever comes too near the electric cat finds it %s', (_, pieces, place) => {
  const { run, event } = begin(117, 617, 900, ...pieces)
  run.steps(45 + 20 + 60 + 5)
  expect([event.px, event.isInvincible()]).toEqual([place, false])
})

it('the turret fires every 401 steps, though nobody is near', () => {
  const { run } = begin(150, 650, 1700, [0, 3840])
  const bullets = new Set<object>()
  const shots: number[] = []
  for (let step = 1; step <= 810; step++) {
    run.step()
    for (const body of $gameMap.dynamicCharacters()) {
      if (nameOf(body) !== 'Game_FollowBoomBullet' || bullets.has(body)) continue
      bullets.add(body)
      shots.push(step)
    }
  }
  expect(shots[1]! - shots[0]!).toBe(401)
})

it('the thorn flower reaches for whoever has touched it, three seconds later', () => {
  const { run, event } = begin(188, 688, 990, [0, 3840])
  run.steps(2)
  $gamePlayer.placeAt(1090, floor)
  const seen = [175, 10, 60].map(steps => {
    run.steps(steps)
    return [event.isBodyAttacking(), event.baseHitTest($gamePlayer)]
  })
  expect(seen).toEqual([
    [false, false],
    [true, true],
    [false, false],
  ])
})
