import { expect, it } from 'vitest'
import { behaves, numbers, path } from '../../../content/world/events/commands.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../../engine/model/game.ts'
import type { Command } from '../../engine/model/records.ts'
import { Game_MapCoin } from '../../map/pickups/Game_MapCoin.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../physics/testing/yard.ts'
import type { Cannon } from './Cannon.ts'

const floor = 960
const inAir = { skipSmoothfloor: true }

function begin(...pages: Command[][]) {
  const events = pages.map((settings, i) => ({ x: 5 + 2 * i, y: 9, pages: [page(settings)] }))
  const run = beginMadeUpGame([madeUpMap(events)])
  layGround(block(0, floor, 3840, floor + 200))
  $gamePlayer.placeAt(3000, floor)
  return { run, event: $gameMap.event(1) as Game_Event }
}

it.each([
  [[1, 2, 3, 4, 1, 2], 341, false],
  [[3, 4, 1], 341, true],
  [[2, 3, 4, 1], 341, false],
  [[3, 4, 1, 2, 3], 341234, false],
  [[2, 2, 3, 4, 1, 2, 3, 4], 341234, true],
])('boxes struck in the order %j, by whomever, against the code %d', (order, code, opens) => {
  const boxes = [0, 1, 2, 3].map(() => [behaves(46, 80)])
  const { run, event } = begin(
    [behaves(45, 79), numbers('factorA', code), numbers('factorB', [2, 3, 4, 5, 301])],
    ...boxes,
  )
  // what was struck before it stood there counts for nothing
  $gameMap.event(2)!.beHit()
  run.steps(2)
  const start = event.px
  for (const [i, box] of order.entries()) {
    $gameMap.event(box + 1)!.beHit(false, 0, i % 2 ? $gameVozi : $gamePlayer)
    run.step()
  }
  run.steps(200)
  expect([$gameSwitches.value(301), event.px < start]).toEqual([opens, opens])
})

it('a spring throws the heroine up, and a blow on its switch turns it', () => {
  const { run, event } = begin(
    [behaves(163, 663, inAir), numbers('factorB', [20, 2, 0])],
    [behaves(164, 664)],
  )
  event.placeAt(event.px, 800)
  $gamePlayer.placeAt(event.px, 810)
  run.step()
  expect($gamePlayer._vy).toBeLessThan(-19)
  $gamePlayer.placeAt(3000, floor)
  $gameMap.event(2)!.beHit()
  run.steps(40)
  expect(event.rotation()).toBeCloseTo(Math.PI / 2)
  $gamePlayer.placeAt(event.px, 820)
  run.step()
  expect($gamePlayer._vx).toBe(20)
})

it('a coin in a vent is worth more after each throw', () => {
  const { run, event } = begin([behaves(30, 52, { fix: true }), numbers('factorB', [10, 20, 0])])
  const coin = new Game_MapCoin(1)
  coin.placeAt(event.px, event.py - 20)
  $gameMap.createCharacter(coin)
  run.steps(16)
  expect([coin.coin(), coin.vy < 0]).toEqual([5, true])
  run.steps(7)
  expect(coin.coin()).toBe(20)
})

it('a cannon holds the heroine, and throws her as strongly as its power says', () => {
  const { run, event } = begin([behaves(27, 47), numbers('factorA', 2)], [])
  event.setDirection(6)
  const cannon = event.statemBehavior() as Cannon
  cannon.isIn = true
  run.steps(100)
  expect([cannon.strength, $gameMap.movingCursorProgress()]).toEqual([1, 1001])
  expect(Math.hypot($gamePlayer.px - event.px, $gamePlayer.py - event.py + 85)).toBeCloseTo(130, -1)
  run.ports.input.hold('attack')
  run.step()
  expect([cannon.isIn, $gameMap.movingCursorProgress()]).toEqual([false, 0])
  expect($gamePlayer._vx).toBeGreaterThan(44)
})

it('a board on a track waits for the heroine, carries her to its end, and stays there', () => {
  const { run, event } = begin([behaves(114, 614, { fix: true, ...inAir }), path([100, 0], [100, -200])])
  const [x, y] = [event.px, 800]
  event.placeAt(x, y)
  event.setupPageSettings()
  const from = [event.px, event.py]
  run.steps(30)
  expect([event.px, event.py]).toEqual(from)
  $gamePlayer.placeAt(event.px, event.py - event.hitOffsetT())
  run.steps(200)
  expect([event.px - from[0]!, event.py - from[1]!]).toEqual([100, -200])
  expect(Math.abs($gamePlayer.px - event.px)).toBeLessThan(event.hitOffsetR() + 30)
})

it('blocks rise once the heroine stands in the room of their beam, each in its time, and break above', () => {
  const { run, event } = begin(
    [behaves(165, 665, inAir), numbers('factorB', [2, 30, 0.1, 4])],
    [behaves(166, 666, inAir), numbers('factorA', 1500), numbers('factorB', [0, 0, 2000, 0])],
  )
  layGround(block(0, floor, 3840, floor + 200), block(0, 300, 1000, 340))
  $gamePlayer.placeAt(1900, floor)
  const y = event.py
  run.steps(60)
  expect(event.py).toBe(y)
  $gamePlayer.placeAt(2100, floor)
  run.steps(25)
  expect(event.py).toBe(y)
  run.steps(60)
  expect(event.py).toBeLessThan(y)
  run.steps(240)
  expect([event.isDeath(), $gameMap.event(2)!.px]).toEqual([true, 1500])
})

it('a ray opens what only rays open', () => {
  const { run } = begin([behaves(154, 654, inAir), numbers('factorB', [1, 0])], [behaves(145, 645, inAir)])
  const seal = $gameMap.event(2)!
  run.steps(280)
  expect(seal.isDeath()).toBe(false)
  run.steps(40)
  expect(seal.isDeath()).toBe(true)
})

it('an energy field bursts at a blow, and the heroine gets what was in it', () => {
  const { run, event } = begin([behaves(160, 660, inAir)])
  $gamePlayer.placeAt(event.px + 300, floor)
  const actor = $gamePlayer.battleObject()
  actor.mzp = 200
  actor.zp = 0
  run.steps(5)
  event.beHit()
  run.steps(74)
  expect([event.isDeath(), actor.zp]).toEqual([true, 0])
  run.steps(200)
  expect(actor.zp).toBe(100)
})
