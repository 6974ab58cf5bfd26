import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSwitches } from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { Stone } from '../../../src/statem/player/stones.ts'
import { switches } from '../switches.ts'
import { settle } from './bosses.ts'
import { commonEvent } from './records.ts'
import { Walker } from './testing/Walker.ts'

const [wood, clouds] = [7, 14]
const mushroom = 3

/** Who lives there is in nobody's way today. */
function sendHome(): void {
  for (const event of $gameMap.events() as Game_Event[])
    if (event.battleObject()?.isMonster) event.battleObject()!.hp = 0
}

test('from the top of the old tree into the clouds, once both who stood in the way are settled', async () => {
  const walker = await Walker.begin(clouds, 10, 25)
  for (const id of [switches.eveningBegan, switches.leavesOverHole]) $gameSwitches.set(id, true)
  const goTo = (map: number, x: number, y: number) => {
    $gamePlayer.reserveTransfer(map, x, y)
    walker.until(() => $gameMap.mapId() === map)
  }
  goTo(wood, 29, 1)
  walker.wait(200)
  expect($gameMap.mapId()).toBe(wood)

  goTo(clouds, 10, 25)
  const both = [settle(switches.marigoldBeaten, 13004), settle(switches.courtSettled, 10004)]
  $gameMap.interpreter().setup(commonEvent('Both', both).list)
  walker.wait(30)
  goTo(wood, 29, 1)
  walker.until(() => $gameMap.mapId() === clouds)
  walker.until(() => $gamePlayer.isGrounding(), 'left')
  expect($gameMap.mapId()).toBe(clouds)
})

test('up the Cloud Stairs: past the big mushroom, between two walls, with a great leap, and gliding', async () => {
  const walker = await Walker.begin(clouds, 10, 25)
  sendHome()
  $gamePlayer.actor().unlockStones(Stone.wall)
  const guided = () => ($gameMap.event(4) as Game_Event).floatingGuide()
  walker.jumpTo(12.9)
  expect(guided()).toBe('STATIC_TEXT_GUIDE_PHYSICS1')
  for (let rung = 0; rung < 4; rung++) {
    walker.strike('up')
    walker.wait(40)
  }
  expect(guided()).toBe('STATIC_TEXT_GUIDE_PHYSICS2')
  walker.walkTo(16.6)
  walker.jumpTo(16.6)
  walker.until(() => $gameMap.event(mushroom)!.px < 560, 'left')
  walker.wait(2)
  expect(guided()).toBe('STATIC_TEXT_GUIDE_PHYSICS3')
  walker.jumpTo(5.6, 'twice')
  walker.wait(2)
  expect([$gamePlayer.py, $gameSwitches.value(switches.mushroomPassed)]).toEqual([1728, true])

  walker.walkTo(16.5)
  walker.climbTo(12)
  walker.walkTo(6.3)
  walker.jumpTo(2.4)
  walker.walkTo(1.6)
  walker.step('up')
  walker.wait(60)
  expect($gamePlayer.actor().isStoneEquip(Stone.glide)).toBe(true)
  walker.walkTo(2.75)
  walker.jumpTo(15.5, 'twice')
  expect([$gamePlayer.px > 14 * 96, $gamePlayer.py]).toEqual([true, 576])
})

test('Zozuz can’t settle the first horned cat from below, before Tobrel is past the mushroom', async () => {
  const walker = await Walker.begin(clouds, 10, 25)
  const isSafe = () => {
    walker.wait(5)
    return $gameMap.event(10)!.isInvincible()
  }
  expect(isSafe()).toBe(true)
  $gameSwitches.set(switches.mushroomPassed, true)
  expect(isSafe()).toBe(false)
})

test('and down again, into the wood', async () => {
  const walker = await Walker.begin(clouds, 16, 5)
  sendHome()
  walker.walkTo(13.3)
  walker.until(() => $gamePlayer.isGrounding())
  for (const [x, y] of [
    [4.4, 18],
    [1.2, 26],
  ] as const) {
    walker.walkTo(x)
    walker.until(() => $gamePlayer.py === y * 96)
  }
  walker.walkTo(7)
  walker.until(() => $gameMap.mapId() !== clouds, 'right')
  expect($gameMap.mapId()).toBe(wood)
})

test('wherever the bell can be rung, one gets well, and nothing strikes', async () => {
  const walker = await Walker.begin(clouds, 15, 5)
  walker.wait(300)
  const edge = 15.5 * 96 + 116
  $gamePlayer.placeAt(edge, 576)
  const battleObject = $gamePlayer.battleObject()
  battleObject.hp = 1
  const blows = $gamePlayer.beHitNum()
  walker.wait(1500)
  const isWell = battleObject.hp === battleObject.mhp
  expect([$gamePlayer._interactSign, isWell, $gamePlayer.beHitNum(), $gamePlayer.px]).toEqual([
    'REST',
    true,
    blows,
    edge,
  ])
})
