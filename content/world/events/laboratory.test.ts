import { expect, test } from 'vitest'
import { nameOf } from '../../../src/engine/model/classes.ts'
import {
  $gameMap,
  $gamePlayer,
  $gameSelfSwitches,
  $gameSwitches,
  $gameSystem,
  $gameVozi,
} from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { Stone } from '../../../src/statem/player/stones.ts'
import { switches } from '../switches.ts'
import { Walker } from './testing/Walker.ts'

const [laboratory, pass] = [21, 296]
const slab = 39
const glows = 130

const event = (id: number) => $gameMap.event(id) as Game_Event

/** With Zozuz, and with what Durod has left her. Who works there has the day off, but for the turret. */
async function begin(x: number, y: number): Promise<Walker> {
  const walker = await Walker.begin(laboratory, x, y)
  $gameSwitches.set(switches.zozuzJoined, true)
  for (const stone of [Stone.wall, Stone.charge]) $gamePlayer.actor().unlockStones(stone)
  walker.wait(10)
  walker.until(() => !$gameMap.isEventBusy())
  for (const event of $gameMap.events() as Game_Event[])
    if (event.battleObject()?.isMonster) event.battleObject()!.hp = 0
  return walker
}

const keepsUp = (walker: Walker) => {
  walker.until(() => $gameVozi.pixelDistanceToPlayer() < 300)
}

function goesThroughDoor(walker: Walker, to: number): void {
  for (let taps = 0; taps < 40 && $gameMap.mapId() !== to; taps++) {
    walker.step('up')
    walker.wait(20)
  }
  expect($gameMap.mapId()).toBe(to)
}

const flying = (name: string) => $gameMap.dynamicCharacters().find(body => nameOf(body) === name)

test('from the bed through both storeys to where one is measured, and down the hatch', async () => {
  const walker = await begin(35, 9)
  walker.walkTo(30.4)
  for (let i = 0; i < glows; i++) walker.step('attack')
  walker.wait(60)
  walker.walkTo(25.9)
  walker.jumpTo(23)
  walker.walkTo(16.6)
  keepsUp(walker)
  walker.jumpTo(15)
  walker.walkTo(5.5)
  keepsUp(walker)
  walker.jumpTo(4.4)
  walker.walkTo(3.4)
  walker.jumpTo(3)
  walker.jumpTo(3)
  expect($gamePlayer.py).toBe(480)
  keepsUp(walker)

  walker.walkTo(3.7)
  walker.jumpTo(6.3)
  walker.walkTo(13.8)
  walker.until(() => Math.abs((flying('Game_PlasmaRay')?.py ?? 0) - 365) < 10)
  walker.strike()
  walker.wait(60)
  walker.walkTo(18)
  walker.jumpTo(19.6)
  walker.jumpTo(23.6, 'twice')
  walker.walkTo(25)
  const body = $gamePlayer.battleObject()
  body.hp = 30
  // she reads what is on the pod, and then stands still in it
  for (let taps = 0; taps < 20 && !$gamePlayer.isCyberSaving(); taps++) {
    walker.step('up')
    walker.wait(10)
  }
  walker.wait(60)
  // the hot floor may still burn her
  expect([body.hp > body.mhp - 3, body.getBuffVal('def_up2')]).toEqual([true, 0.5])
  walker.walkTo(28.3)
  keepsUp(walker)
  // the turret's shots follow her, and end somewhere
  for (let shots = 0; shots < 4 && !event(slab).isDeath(); shots++) walker.wait(400)
  walker.wait(60)
  walker.walkTo(30.9)
  walker.step('up')
  walker.wait(60)
  walker.walkTo(32.6)
  keepsUp(walker)
  walker.walkTo(33.5)
  walker.wait(60)
  expect($gamePlayer.py).toBe(960)
  keepsUp(walker)
})

test.each([-1, 0, 0.5, 1])(
  'at difficulty %d the turret never shoots through the floor, and opens the slab for who stands before it',
  async difficulty => {
    const walker = await begin(23, 9)
    $gameSystem.setDifficulty(difficulty)
    const body = $gamePlayer.battleObject()
    body.hp = body.mhp
    walker.wait(1200)
    expect(body.hp).toBe(body.mhp)
    $gamePlayer.placeAt(28.3 * 96, 480)
    // one shot, and its way
    walker.until(() => event(slab).isDeath())
  },
)

test('in by the back door, up the hatch, and all the way back', async () => {
  const walker = await begin(37, 9)
  $gameSwitches.set(switches.labHatchShut, false)
  for (const id of [10, 11, 30, 31, slab]) event(id).battleObject()!.hp = 0
  walker.wait(60)
  walker.walkTo(32)
  for (const x of [31.6, 31.6, 30.4]) walker.jumpTo(x)
  expect($gamePlayer.py).toBe(480)
  keepsUp(walker)
  walker.walkTo(23.5)
  walker.jumpTo(19.6, 'twice')
  walker.walkTo(6.3)
  walker.jumpTo(3.5)
  walker.walkTo(1.5)
  walker.until(() => $gamePlayer.py === 960)
  keepsUp(walker)
  walker.walkTo(11.7)
  walker.jumpTo(13)
  walker.walkTo(23)
  walker.jumpTo(26)
  walker.walkTo(37.5)
  keepsUp(walker)
  for (const [map, id] of [
    [304, 3],
    [laboratory, 7],
  ])
    $gameSelfSwitches.set([map!, id!, 'A'], true)
  walker.wait(3)
  goesThroughDoor(walker, pass)
  // whoever has new things to learn is told here, not in the next boss's room; and not while they talk
  expect($gameMap._guideStep).toBe(8)
  const told = () => $gameSystem.softGuide().message
  expect([$gameMap.isEventBusy(), told()]).toEqual([true, undefined])
  walker.until(() => !$gameMap.isEventBusy())
  expect(told()).toContain('ST_NEW')
  // she reads what is on it first
  goesThroughDoor(walker, laboratory)
  walker.wait(30)
  expect($gamePlayer.py).toBe(960)
})
