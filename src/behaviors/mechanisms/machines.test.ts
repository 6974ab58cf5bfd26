import { expect, it } from 'vitest'
import { behaves, numbers } from '../../../content/world/events/commands.ts'
import { nameOf } from '../../engine/model/classes.ts'
import { ImageFrame } from '../../engine/model/data/ImageFrame.ts'
import { $gameMap, $gamePlayer, $gameVozi } from '../../engine/model/game.ts'
import type { Command } from '../../engine/model/records.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { block, box, layGround } from '../../physics/testing/yard.ts'
import type { Prism } from './prism.ts'

const floor = 960
const inAir = { skipSmoothfloor: true }
const fixed = { fix: true, ...inAir }

/** Events side by side on the floor, but for a gap after the third, and the heroine far off. */
function begin(...pages: Command[][]) {
  const events = pages.map((settings, i) => ({
    x: 5 + i + (i > 2 ? 1 : 0),
    y: 9,
    pages: [page(settings)],
  }))
  const run = beginMadeUpGame([madeUpMap(events)])
  layGround(block(0, floor, 3840, floor + 200))
  $gamePlayer.placeAt(3000, floor)
  return { run, event: (id: number) => $gameMap.event(id) as Game_Event }
}

const strike = (event: Game_Event, striker = 'Game_Player') => {
  event.fightState._beHitNum++
  event.fightState._latestHitObjectsConstructor.push(striker)
}

it('a belt of three pieces carries who stands on it, and only the two of them can turn it', () => {
  const { run, event } = begin(
    [],
    [],
    [],
    [behaves(97, 166, fixed), numbers('factorA', 1)],
    [behaves(98, 165, inAir), numbers('factorA', 4)],
  )
  event(4).setDirection(6)
  event(5).setDirection(6)
  run.steps(2)
  expect([event(4).hitOffsetL() * 2, event(2).characterName()]).toEqual([268, ';conveyor_middle_right'])
  $gamePlayer.placeAt(event(4).px - 80, floor - 80)
  run.steps(15)
  const x = $gamePlayer.px
  run.steps(10)
  expect($gamePlayer.px - x).toBe(50)
  const facing = event(4).direction()
  strike(event(5), 'Game_Bullet')
  run.steps(2)
  expect(event(4).direction()).toBe(facing)
  strike(event(5), 'Game_Vozi')
  run.steps(2)
  expect(event(4).direction()).not.toBe(facing)
})

it('a seesaw sinks where more weight lies, and never into the ground', () => {
  const { run, event } = begin([behaves(29, 51, fixed), numbers('factorA', 2)], [behaves(29, 51, fixed)])
  event(1).placeAt(600, 700)
  event(2).placeAt(1200, 700)
  run.steps(30)
  expect([event(1).py, event(2).py]).toEqual([700, 700])
  const weight = box(1200, 660)
  run.steps(200)
  expect(event(2).py).toBeGreaterThan(940)
  expect(event(1).py + event(2).py).toBe(1400)
  expect(event(2).py).toBeLessThanOrEqual(floor)
  expect(weight.py).toBe(event(2).py - event(2).hitOffsetT())
})

it('a mine cart waits for the first blow on its lever, and the second makes it race', () => {
  const { run, event } = begin(
    [behaves(24, 44), numbers('factorB', [2, 3, 4, 5, 6, 7])],
    ...[1, 2, 3, 4, 5].map(() => []),
    [behaves(25, 45, inAir)],
  )
  event(1).setDirection(6)
  event(1).setupPageSettings()
  event(1).setDirection(6)
  Object.assign(event(1).statemBehavior(), { isTriggerLeft: false })
  const way = () => {
    const x = event(1).px
    run.steps(20)
    return event(1).px - x
  }
  run.steps(10)
  expect(way()).toBe(0)
  strike(event(7))
  run.steps(2)
  expect(way()).toBe(60)
  strike(event(7))
  run.steps(2)
  expect(way()).toBe(120)
  expect(Math.abs(event(1).px - 88 - event(2).px)).toBeLessThanOrEqual(6)
})

it('whoever a mine cart has come down on gets out from under it', () => {
  const { run, event } = begin(
    [behaves(24, 44), numbers('factorB', [2, 3, 4, 5, 6, 7])],
    ...[1, 2, 3, 4, 5].map(() => []),
    [behaves(25, 45, inAir)],
  )
  $gamePlayer.placeAt(event(1).px, floor)
  event(1).placeAt(event(1).px, floor - 120)
  run.steps(60)
  expect(event(1)._groundHitObj).toBe($gamePlayer)
  $gamePlayer.placeAt(event(1).px + 400, floor)
  run.steps(60)
  expect([event(1).py, $gamePlayer.py]).toEqual([floor, floor])
})

it('a vent blows up along its axis, once a round', () => {
  const { run, event } = begin([behaves(30, 52, inAir), numbers('factorB', [60, 20, 0])])
  const feather = box(event(1).px, floor - 40)
  const blown: number[] = []
  for (let step = 1; step <= 87 * 2; step++) {
    feather.placeAt(event(1).px, floor - 40)
    feather._vy = 0
    run.step()
    if (feather._vy < -15) blown.push(step)
  }
  expect(blown).toEqual([65, 72, 79, 86, 152, 159, 166, 173])
})

it('a vent stays where it is when the heroine walks into it, and throws her up', () => {
  const { run, event } = begin([behaves(30, 52, fixed), numbers('factorB', [40, 20, 0])])
  const place = event(1).px
  $gamePlayer.placeAt(place - 60, floor)
  run.ports.input.hold('right')
  run.steps(10)
  run.ports.input.hold('right', false)
  run.steps(40)
  expect([event(1).px, $gamePlayer.py < floor - 60]).toEqual([place, true])
})

it('a bubble holds the heroine for three seconds, then bursts', () => {
  const { run, event } = begin([behaves(36, 67, fixed)])
  event(1).placeAt(event(1).px, 500)
  $gamePlayer.placeAt(event(1).px + 30, 520)
  run.steps(170)
  expect([$gamePlayer.px, event(1).isDeath()]).toEqual([event(1).px, false])
  run.steps(80)
  expect([event(1).isDeath(), $gamePlayer.py > 800]).toEqual([true, true])
})

it('a radish takes the heroine up, and another grows', () => {
  const { run, event } = begin([behaves(161, 661, inAir)])
  ImageFrame.load([[';lab_radish', { width: 9, frameSpeed: 3 }]])
  run.steps(2)
  const radishes = () => $gameMap.dynamicCharacters().filter(body => nameOf(body) === 'Game_FlyingRadish')
  expect(radishes()).toHaveLength(1)
  expect(event(1).characterName(), 'the bed stands in the way, so it is seen').toBe(';radish_bed')
  const [first] = radishes()
  $gamePlayer.placeAt(event(1).px, floor)
  first!.beHit()
  let highest: number = floor
  for (let step = 0; step < 200; step++) {
    run.step()
    highest = Math.min(highest, $gamePlayer.py)
  }
  expect(highest).toBeLessThan(700)
  run.steps(200)
  expect(radishes().includes(first!)).toBe(false)
  expect(radishes()).toHaveLength(1)
})

it('the heroine steers a prism until it breaks, and it comes back where it was', () => {
  const { run, event } = begin([behaves(186, 686, inAir)], [behaves(187, 687, inAir), numbers('factorA', 1)])
  event(1).placeAt(600, 500)
  run.steps(2)
  ;(event(1).statemBehavior() as Prism).start()
  run.ports.input.hold('right')
  run.steps(20)
  expect(event(1).px).toBeGreaterThan(740)
  expect(Math.abs($gamePlayer.px - event(1).px)).toBeLessThan(10)
  event(1).battleObject()!.hp = 0
  run.steps(130)
  expect([event(1).isDeath(), event(1).px, event(1).py]).toEqual([false, 600, 500])
})

it('a dream folds only around who is alone, and leaves her as she is', () => {
  const { run, event } = begin([behaves(130, 630, fixed), numbers('factorB', [1, 2000, 1, 960, 0])])
  $gameVozi.setRemove(false)
  $gamePlayer.placeAt(event(1).px + 100, floor)
  $gamePlayer.setInvertMode(true)
  run.steps(20)
  expect($gamePlayer.isTransferPending()).toBe(false)
  $gameVozi.setRemove(true)
  run.steps(20)
  expect([$gamePlayer.px > event(1).px + 900, $gamePlayer._invertMode]).toEqual([true, true])
})
