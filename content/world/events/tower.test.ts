import { expect, test } from 'vitest'
import type { NailBoard } from '../../../src/behaviors/hazards/NailBoard.ts'
import {
  $gameMap,
  $gamePlayer,
  $gameSwitches,
  $gameSystem,
  $gameVozi,
} from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { Stone } from '../../../src/statem/player/stones.ts'
import { switches } from '../switches.ts'
import { Walker } from './testing/Walker.ts'

const tower = 182
const tile = 96
const lift = 10
const firstBoard = 20
const nailBoards = [28, 29]
const beam = 60
const blocks = [61, 62, 63, 64, 65]
const event = (id: number) => $gameMap.event(id) as Game_Event
const at = () => [$gamePlayer.px / tile, $gamePlayer.py / tile].map(Math.round)
const standsOn = (row: number) => () => $gamePlayer.py === row * tile && $gamePlayer.isGrounding()

async function begin(x: number, y: number): Promise<Walker> {
  const walker = await Walker.begin(tower, x, y)
  for (const id of [switches.eveningBegan, switches.zozuzJoined]) $gameSwitches.set(id, true)
  // nobody has to have found how to crawl, and the last one is Durod's
  const known = Object.values(Stone).filter(stone => stone !== Stone.crawl && stone !== Stone.charge)
  for (const stone of known) $gamePlayer.actor().unlockStones(stone)
  // who lives there is in nobody's way today
  for (const event of $gameMap.events() as Game_Event[])
    if (event.battleObject()?.isMonster) event.battleObject()!.hp = 0
  $gameVozi.setRemove(false)
  walker.wait(60)
  return walker
}

/** Zozuz can't go every way, but is there again soon. */
function expectCompany(walker: Walker): void {
  walker.until(() => $gameVozi.pixelDistanceToPlayer() < 300)
}

test('up the tower: a dash, a lift, boards, a spring, two boards with nails, and the examination', async () => {
  const walker = await begin(3, 34)
  walker.walkTo(12.9)
  for (let i = 0; i < 22; i++) walker.step('jump')
  walker.step('subattack')
  walker.until(() => $gamePlayer.isGrounding(), 'right')
  expect(at()[1]).toBe(31)
  expectCompany(walker)

  walker.walkTo(14.4)
  const liftTop = () => (event(lift).py - 266) / tile
  walker.until(() => liftTop() > 30.8)
  walker.jumpTo(13)
  walker.until(() => liftTop() < 26.2)
  walker.jumpTo(9.5)
  walker.jumpTo(7)
  walker.until(() => event(firstBoard).px === 9 * tile)
  walker.walkTo(14)
  expect(at()[1]).toBe(21)
  expectCompany(walker)

  walker.jumpTo(16.2)
  walker.step('left')
  walker.wait(3)
  // what a blow past the switch does
  $gameSystem.setGuideCompleted()
  const told = () => $gameSystem.softGuide()
  expect([told().message, told().isClosing ?? false]).toEqual(['~TIP_CART', false])
  walker.strike()
  expect(told().isClosing).toBe(true)
  walker.until(() => $gamePlayer.py < 15.8 * tile, 'jump', 'right')
  walker.until(() => $gamePlayer.isGrounding(), 'left')

  walker.walkTo(16.5)
  const isUp = (id: number) => (event(id).statemBehavior() as NailBoard).state === 3
  walker.until(() => isUp(nailBoards[0]!))
  walker.until(() => $gamePlayer.px < 11 * tile, 'left')
  expectCompany(walker)
  walker.jumpTo(10.5)
  walker.jumpTo(12.4, 'twice')
  walker.walkTo(17.4)
  walker.jumpTo(18.5)
  walker.jumpTo(16.4, 'twice')
  expect(at()[1]).toBe(8)
  expectCompany(walker)

  walker.walkTo(10.6)
  walker.step('up')
  walker.wait(60)
  expect(at()).toEqual([9, 16])
  walker.jumpTo(event(blocks[0]!).px / tile)
  for (const block of blocks.slice(1)) {
    walker.until(() => event(beam).px - $gamePlayer.px < 120)
    walker.jumpTo(event(block).px / tile)
  }
  walker.until(() => $gamePlayer.py < 7.4 * tile)
  // through the gap in the roof, to its left end and over
  walker.jumpTo(0.7, 'twice')
  walker.jumpTo(3.5, 'twice')
  expect(at()).toEqual([3, 4])
  expectCompany(walker)
})

test('who jumps at the spring before it is turned finds what stands on the shelf', async () => {
  const walker = await begin(16, 20)
  walker.until(() => $gamePlayer.vx < -10, 'jump', 'right')
  walker.until(() => $gamePlayer.px < 2 * tile)
  walker.until(() => $gamePlayer.py < 18.5 * tile)
  walker.until(() => $gamePlayer.isGrounding(), 'right')
  expect(at()[1]).toBe(19)
})

test('the examination begins on whichever block she lands, and can be passed from there', async () => {
  const walker = await begin(8, 15)
  $gamePlayer.placeAt(event(blocks[2]!).px, 14.9 * tile)
  walker.until(() => event(beam).vx < 0)
  for (const block of blocks.slice(3)) {
    walker.until(() => event(beam).px - $gamePlayer.px < 120)
    walker.jumpTo(event(block).px / tile)
  }
  walker.until(() => $gamePlayer.py < 7.4 * tile)
  walker.jumpTo(0.7, 'twice')
  expect(at()).toEqual([1, 4])
})

test('below the ceiling both blocks wait under whoever stands astride of them', async () => {
  const walker = await begin(8, 15)
  const [left, right] = [event(blocks[1]!), event(blocks[0]!)]
  $gamePlayer.placeAt((left.px + right.px) / 2, 15 * tile)
  walker.wait(600)
  expect([left.py, left.isDeath(), right.isDeath()]).toEqual([right.py, false, false])
})

test('who has failed the examination finds all its blocks again, once she is out of their way', async () => {
  const walker = await begin(8, 15)
  for (const id of blocks) event(id).battleObject()!.hp = 0
  $gamePlayer.placeAt(5.3 * tile, 16 * tile)
  const areBack = () => blocks.every(id => !event(id).isDeath())
  walker.wait(120)
  expect(areBack()).toBe(false)
  walker.walkTo(1.6)
  walker.until(areBack)
  expect(event(blocks[4]!).px).toBe(7.5 * tile - 4 * 102)
})

test('they come back, too, when Zozuz was left asleep on the last one', async () => {
  const walker = await begin(8, 15)
  const [last, ...others] = blocks.map(event)
  walker.play.tap('cfish2')
  $gameVozi.placeAt(last!.px, 15 * tile)
  $gamePlayer.placeAt(others[1]!.px, 15 * tile)
  walker.wait(60)
  $gamePlayer.placeAt(1.6 * tile, 16 * tile)
  walker.until(() => others.every(block => block.isDeath()))
  expect(last!.isDeath()).toBe(false)
  walker.until(() => !others.some(block => block.isDeath()))
})

test('and down again, past the bell, to the door in the wall', async () => {
  const walker = await begin(8, 3)
  walker.walkTo(1.5)
  walker.until(standsOn(6))
  walker.until(() => !$gamePlayer.isGrounding(), 'right')
  walker.until(standsOn(16))
  walker.walkTo(1.5)
  walker.step('up')
  walker.wait(60)
  expect(at()).toEqual([12, 8])
  walker.until(standsOn(10), 'right')
  walker.until(standsOn(12), 'left')
  walker.until(standsOn(14), 'left')
  walker.walkTo(11.5)
  walker.until(standsOn(16))
  expectCompany(walker)
  walker.until(() => $gamePlayer.py > 17 * tile, 'right')
  walker.until(standsOn(21), 'left')
  walker.until(standsOn(26), 'left')
  walker.until(() => $gamePlayer.py > 30 * tile, 'right')
  walker.until(standsOn(35), 'left')
  walker.walkTo(1.5)
  expectCompany(walker)
})

test.each([
  ['lift', lift, 12, 30],
  ['board', firstBoard, 6, 23],
  ['block', blocks[0]!, 7, 14],
])('saved on a %s she goes on as if nothing had been', async (_, ride, x, y) => {
  const walker = await begin(x, y)
  const { play } = walker
  const places = () =>
    [ride, beam].flatMap(id => [event(id).px, event(id).py]).concat($gamePlayer.px, $gamePlayer.py)
  const before = places()
  const save = await play.save()
  walker.wait(90)
  const after = places()
  expect(after).not.toEqual(before)
  await play.load(save)
  expect(places()).toEqual(before)
  walker.wait(90)
  expect(places()).toEqual(after)
})

test('the gate in the town wall is open from both sides', async () => {
  const walker = await begin(2, 34)
  const goThrough = (map: number) => {
    // who comes for the first time reads what is on it
    for (let tries = 0; tries < 3 && $gameMap.mapId() !== map; tries++) {
      walker.step('up')
      walker.wait(60)
    }
    expect($gameMap.mapId()).toBe(map)
  }
  $gameSwitches.set(switches.wallBeaten, true)
  goThrough(17)
  walker.walkTo(17.6)
  goThrough(tower)
  expect(at()[1]).toBe(35)
})
