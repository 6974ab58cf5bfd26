import { expect, it, vi } from 'vitest'
import { behaves, hurts, numbers } from '../../../content/world/events/commands.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../engine/model/game.ts'
import type { Command } from '../../engine/model/records.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../physics/testing/yard.ts'
import { learn } from '../../statem/testing/arena.ts'
import { beginWithEvent } from '../testing/beginWithEvent.ts'
import type { HealingOwl } from './HealingOwl.ts'

const inAir = { skipSmoothfloor: true }
const floor = 960

/** In the air over an endless floor, with the heroine somewhere below. */
function begin(x: number, y: number, ...settings: Command[]) {
  const { run, event } = beginWithEvent(...settings)
  event.placeAt(x, y)
  $gamePlayer.placeAt(1000, floor)
  return { run, event }
}

it.each([
  [-1, 'cat5_attack_easy', 90, 10],
  [0, 'cat5_attack', 70, 12],
  [0.5, 'cat5_attack_hard', 50, 14],
  [1, 'cat5_attack_hard', 50, 14],
])(
  'at difficulty %d the flying cat warns, hangs still, dives and climbs',
  (difficulty, skill, windUp, speed) => {
    learn([skill])
    const { run, event } = begin(1150, 800, behaves(20, 40, inAir))
    $gameSystem.setDifficulty(difficulty)
    let sign = 0
    let dive = 0
    for (let step = 1; step < 140 && !dive; step++) {
      run.step()
      if (event.showsBalloon()) sign ||= step
      if (event.isBodyAttacking()) dive = step
    }
    expect(dive - sign).toBe(windUp)
    run.steps(2)
    expect([event._vx, event._vy]).toEqual([-speed, speed])
    run.steps(140)
    expect($gamePlayer.py - event.py).toBeGreaterThan(240)
  },
)

it('the yawn takes the shorter way round, however often the heroine has circled it', () => {
  learn([])
  const { run, event } = begin(1000, 500, behaves(115, 615, inAir), hurts(9))
  const headings: number[] = []
  for (let step = 0; step < 1500; step++) {
    const turn = step / 60
    event.placeAt(1000, 500)
    $gamePlayer.placeAt(1000 + 300 * Math.sin(turn), 500 - 300 * Math.cos(turn))
    $gamePlayer._vx = $gamePlayer._vy = 0
    run.step()
    headings.push((event.statemBehavior() as { currentDir?: number }).currentDir!)
  }
  const turns = headings.slice(1).map((heading, i) => heading - headings[i]!)
  expect(Math.max(...turns)).toBeLessThanOrEqual(0.0501)
  // once it has found the heroine, it never turns against her way
  expect(Math.min(...turns.slice(100))).toBeGreaterThanOrEqual(0)
})

it('the medusa bobs between the speeds that its page gives', () => {
  learn(['medusa_attack'])
  const bob = [numbers('factorA', 3), numbers('factorB', [0, 1, 0]), numbers('moveStrength', 0.5)]
  const { run, event } = begin(1200, 500, behaves(116, 616, inAir), ...bob)
  const speeds = Array.from({ length: 14 }, () => {
    run.step()
    return event._vy
  })
  const from = speeds.indexOf(3)
  expect(speeds.slice(from - 2, from + 8)).toEqual([2, 2.5, 3, 2.5, 2, 1.5, 1, 0.5, 0, -0.5])
})

it('the owl keeps near the friend who is nearest to the heroine, and looks for one again soon when there is none', () => {
  learn([])
  const at = (x: number, ...settings: Command[]) => ({ x, y: 9, pages: [page(settings)] })
  const run = beginMadeUpGame([
    madeUpMap([
      at(5, behaves(92, 160, inAir)),
      at(9, behaves(1, 1)),
      at(12, behaves(2, 2)),
      at(7, behaves(2, 2)),
    ]),
  ])
  layGround(block(0, floor, 3840, floor + 200))
  $gamePlayer.placeAt(800, floor)
  const owl = $gameMap.event(1) as Game_Event
  const behavior = owl.statemBehavior() as HealingOwl
  run.steps(301)
  expect([behavior.isMoving, behavior.targetId]).toEqual([true, 4])
  run.steps(300)
  const friend = $gameMap.event(4)!
  expect(Math.hypot(owl.px - friend.px, owl.py - friend.py + 200)).toBeLessThan(200)

  for (const id of [3, 4]) ($gameMap.event(id) as Game_Event).battleObject()!.unlimitHp = true
  behavior.isMoving = false
  behavior.moveWait = 300
  run.step()
  expect([behavior.isMoving, behavior.moveWait]).toEqual([false, 150])
})

it.each([
  ['the parking head', 149],
  ['the splitting head', 152],
  ['the cell', 180],
  ['the medusa', 116],
])('%s keeps its height while a story is told', (_name, number) => {
  learn([])
  const { run, event } = begin(1150, 500, behaves(number, 500 + number, inAir))
  vi.spyOn($gameMap, 'isEventCurrentRunning').mockReturnValue(true)
  run.steps(120)
  expect(event.py).toBe(500)
})

it('the cat bird flees for as far as it sees the heroine, while its blow cools', () => {
  learn(['cat_bird_attack'])
  const { run, event } = begin(1800, floor, behaves(94, 162, inAir))
  event.setCD('cat_bird_attack', 300)
  run.steps(30)
  expect(event.px).toBeGreaterThan(1810)
})
