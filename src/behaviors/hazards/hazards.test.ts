import { expect, it } from 'vitest'
import { behaves, moved, numbers } from '../../../content/world/events/commands.ts'
import { nameOf } from '../../engine/model/classes.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import type { Command } from '../../engine/model/records.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { block, box, layGround } from '../../physics/testing/yard.ts'
import { learn } from '../../statem/testing/arena.ts'
import type { NailBoard } from './NailBoard.ts'

const floor = 960
const inAir = { skipSmoothfloor: true }

/** Events on tiles 5, 7, 9 ... , in the air or on the floor, and the heroine far off. */
function begin(height: number, ...pages: Command[][]) {
  const skills = [
    'spike_attack',
    'spike_attack_r',
    'iron_ball_attack',
    'stone_spike_attack',
    'nailboard_attack',
  ]
  learn(skills, { time: 27, cd: 1 })
  const events = pages.map((settings, i) => ({ x: 5 + 2 * i, y: height, pages: [page(settings)] }))
  const run = beginMadeUpGame([madeUpMap(events)])
  layGround(block(0, floor, 3840, floor + 200), block(1600, 0, 1700, floor))
  $gamePlayer.placeAt(3000, floor)
  return { run, event: $gameMap.event(1) as Game_Event }
}

it('a boulder rolls until a wall stops it, and flattens whom it lands on', () => {
  const { run, event } = begin(9, [behaves(8, 14), moved(0, -84)])
  event.setDirection(6)
  run.steps(20)
  const start = event.px
  run.steps(20)
  expect([event.px - start, event.rotation() > 0.5]).toEqual([120, true])
  run.steps(200)
  expect(event.px).toBeGreaterThan(1450)
  $gamePlayer.placeAt(600, floor)
  event.placeAt(600, 500)
  run.steps(60)
  expect($gamePlayer.isSquash()).toBe(true)
})

it('a ball swings on its rope to the same heights for ever', () => {
  const { run, event } = begin(
    3,
    [behaves(26, 46, inAir), numbers('factorA', 1), numbers('factorB', [2, 0.05, 0.001])],
    [],
  )
  const top = $gameMap.event(2) as Game_Event
  Object.assign(top, { patternHeight: () => 400 })
  event.placeAt(top.px, top.py)
  const angles: number[] = []
  for (let step = 0; step < 2000; step++) {
    run.step()
    angles.push(Math.atan2(event.px - top.px, event.py - (top.py - 200)))
  }
  expect(angles[0]).toBeCloseTo(0.051, 1)
  const late = angles.slice(1000)
  expect(Math.max(...late)).toBeCloseTo(1.25, 1)
  expect(Math.min(...late)).toBeCloseTo(-1.25, 1)
})

it('a spike of stone falls when the heroine is near, and breaks below', () => {
  const { run, event } = begin(3, [behaves(31, 56, inAir), numbers('factorA', 200)])
  const y = event.py
  $gamePlayer.placeAt(event.px + 200, floor)
  run.steps(30)
  expect(event.py).toBe(y)
  $gamePlayer.placeAt(event.px + 199, floor)
  run.steps(90)
  expect(event.isDeath()).toBe(true)
})

it('a chandelier comes down with its chain, and leaves fire', () => {
  const { run, event } = begin(4, [behaves(80, 133, inAir), numbers('factorA', 2)], [behaves(81, 134, inAir)])
  const chain = $gameMap.event(2)!
  $gamePlayer.placeAt(chain.px + 200, floor)
  run.steps(30)
  expect([chain.isDeath(), event.isDeath()]).toEqual([false, false])
  $gamePlayer.placeAt(chain.px + 199, chain.py + 300)
  run.steps(2)
  expect(chain.isDeath()).toBe(true)
  run.steps(70)
  expect(event.isDeath()).toBe(true)
  expect($gameMap.dynamicCharacters().map(nameOf)).toContain('Game_FloorFire')
})

it('a nail board rests above, slams, rests below and rises', () => {
  const { run, event } = begin(3, [
    behaves(110, 610, inAir),
    numbers('factorA', 50),
    numbers('factorB', [60]),
  ])
  const board = event.statemBehavior() as NailBoard
  const phases: number[] = []
  const top = event.py
  for (let step = 0; step < 500; step++) {
    run.step()
    if (board.state !== phases.at(-1)) phases.push(board.state)
  }
  expect(phases.slice(0, 5)).toEqual([0, 1, 2, 3, 0])
  expect(Math.abs(board.initY - top)).toBe(0)
  // it goes through whoever stands there
  const somebody = box(event.px, floor)
  run.until(() => board.state === 0)
  run.until(() => board.state === 2)
  expect([event.py, somebody.py]).toEqual([floor, floor])
})

it.each([
  ['drops', 47, 76, 'py'],
  ['dashes', 48, 78, 'px'],
] as const)('an urchin %s on her and goes back', (_, behavior, template, axis) => {
  const { run, event } = begin(5, [behaves(behavior, template, inAir)])
  layGround(
    block(0, floor, 3840, floor + 200),
    block(0, 0, 3840, 480),
    block(380, 480, 420, 960),
    block(900, 480, 940, 960),
  )
  event.placeAt(axis === 'px' ? 460 : 600, axis === 'px' ? 700 : 516)
  event.setDirection(6)
  const start = event[axis]
  run.steps(20)
  expect(event[axis]).toBe(start)
  $gamePlayer.placeAt(axis === 'px' ? 3000 : 600, axis === 'px' ? 800 : floor)
  run.steps(40)
  expect(event[axis]).toBeGreaterThan(start + 300)
  $gamePlayer.placeAt(3000, 200)
  run.steps(400)
  expect(Math.abs(event[axis] - start)).toBeLessThan(10)
})

it('a spike thrusts, steps on, and begins again where it was', () => {
  const { run, event } = begin(5, [
    behaves(82, 136, inAir),
    numbers('factorA', 2),
    numbers('factorB', [0, 1]),
  ])
  const start = event.px
  const places = new Set<number>()
  let longest = 0
  for (let step = 0; step < 300; step++) {
    run.step()
    if (event.isBodyAttacking()) places.add(event.px - start)
    longest = Math.max(longest, event.hitOffsetT())
    expect(event.hitOffsetT()).toBeGreaterThanOrEqual(7)
  }
  expect([[...places], longest]).toEqual([[0, 48, 96], 134])
})

it('a switched spike slides out while something lies on its switch', () => {
  const { run, event } = begin(
    9,
    [behaves(112, 612, inAir), numbers('factorA', 2), numbers('factorB', [0, -1, 200, 5, 0])],
    [behaves(111, 611, inAir)],
  )
  const plate = $gameMap.mapEvent(2)!
  const start = event.py
  run.step()
  expect(plate.characterName(), 'it shows before anything has lain on it').not.toBe('')
  $gamePlayer.placeAt(plate.px, plate.py - plate.hitOffsetT())
  run.steps(80)
  expect(start - event.py).toBe(200)
  $gamePlayer.placeAt(3000, floor)
  run.steps(80)
  expect(Math.abs(event.py - start)).toBeLessThan(5)
})

it('a mine goes off four steps after the heroine has touched it', () => {
  const { run, event } = begin(9, [behaves(144, 644, inAir)])
  $gamePlayer.placeAt(event.px, event.py)
  run.steps(5)
  expect(event.isDeath()).toBe(false)
  run.step()
  expect(event.isDeath()).toBe(true)
  run.step()
  expect(
    $gameMap
      .dynamicCharacters()
      .map(nameOf)
      .filter(name => name === 'Game_MineBoom'),
  ).toHaveLength(1)
})

it('lava burns the heroine with one fire, however long she stands in it', () => {
  const { run, event } = begin(9, [behaves(147, 647, inAir)])
  $gamePlayer.placeAt(event.px, event.py)
  run.steps(30)
  expect(
    $gameMap
      .dynamicCharacters()
      .map(nameOf)
      .filter(name => name === 'Game_FireFieldAttach'),
  ).toHaveLength(1)
})

it('a sticky floor holds whoever stands on it, and some time after', () => {
  const { run, event } = begin(9, [behaves(143, 643, { fix: true, ...inAir }), moved(0, 19)])
  const slowness = () => $gamePlayer.battleObject().getBuffVal('mov_down')
  $gamePlayer.placeAt(event.px, floor - 20)
  run.steps(20)
  expect(slowness()).toBe(0.9)
  $gamePlayer.placeAt(3000, floor)
  run.steps(170)
  expect(slowness()).toBe(0.9)
  run.steps(20)
  expect(slowness()).toBe(0)
})
