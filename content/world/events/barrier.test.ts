import { expect, test } from 'vitest'
import type { BigEye } from '../../../src/behaviors/enemies/doorEyes.ts'
import type { Prism } from '../../../src/behaviors/mechanisms/prism.ts'
import {
  $gameMap,
  $gamePlayer,
  $gameSelfSwitches,
  $gameSwitches,
  $gameSystem,
  $gameVariables,
  $gameVozi,
} from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { Stone } from '../../../src/statem/player/stones.ts'
import { switches } from '../switches.ts'
import { Walker } from './testing/Walker.ts'

const [tower, camp, corridor] = [182, 339, 342]
const tile = 96
const prism = 20
const eyes = [30, 31]
const event = (id: number) => $gameMap.event(id) as Game_Event
const at = () => [$gamePlayer.px / tile, $gamePlayer.py / tile].map(Math.round)

async function begin(map: number, x: number, y: number): Promise<Walker> {
  const walker = await Walker.begin(map, x, y)
  for (const id of [switches.eveningBegan, switches.zozuzJoined, switches.snows, switches.refuge])
    $gameSwitches.set(id, true)
  for (const stone of Object.values(Stone).filter(stone => stone !== Stone.crawl))
    $gamePlayer.actor().unlockStones(stone)
  $gameVozi.setRemove(false)
  $gameVozi.placeAt($gamePlayer.px, $gamePlayer.py)
  return walker
}

/** But for the eyes, nobody is in her way today. */
function quiet(): void {
  for (const event of $gameMap.events() as Game_Event[])
    if (event.battleObject()?.isMonster && !eyes.includes(event.eventId())) event.battleObject()!.hp = 0
}

test('up the rope into the camp: from there on nothing leads back', async () => {
  const walker = await begin(tower, 9, 3)
  for (let tries = 0; tries < 5 && $gameMap.mapId() === tower; tries++) {
    walker.wait(90)
    walker.step('up')
  }
  expect($gameMap.mapId()).toBe(camp)
  walker.wait(120)
  expect([$gameSwitches.value(switches.barrier), $gameVariables.value(6)]).toEqual([true, 5])
  expect($gameMap.mapId()).toBe(camp)
})

test("Penny's parcel comes to whoever sits there and is sorry", async () => {
  const walker = await begin(camp, 20, 14)
  const parcel = 13
  $gamePlayer.actor().addTask(parcel)
  for (let tries = 0; tries < 8 && !$gamePlayer.actor().isTaskCompleted(parcel); tries++) {
    walker.wait(60)
    walker.step('up')
  }
  expect($gamePlayer.actor().isTaskCompleted(parcel)).toBe(true)
})

test('through the corridor: Zozuz lies down, the prism carries her up, and the eyes shut', async () => {
  const walker = await begin(camp, 20, 14)
  walker.wait(120)
  walker.until(() => $gameMap.mapId() === corridor, 'right')
  quiet()
  walker.wait(120)
  expect($gameVozi.lifeMode()).toBe(1)
  walker.jumpTo(2.6)
  walker.jumpTo(3.9)
  walker.jumpTo(7.9)
  walker.walkTo(10)
  walker.until(() => $gameVozi.lifeMode() === 2)
  expect(Math.abs($gameVozi.px - 850)).toBeLessThan(20)
  walker.jumpTo(13)
  walker.walkTo(15.8)
  walker.jumpTo(18.6)
  walker.walkTo(21.7)
  walker.step('up')
  walker.wait(5)
  expect((event(prism).statemBehavior() as Prism).isOn).toBe(true)
  const ride = event(prism)
  walker.until(() => ride.py < 9.8 * tile, 'up')
  walker.until(() => ride.px < 21.7 * tile, 'left')
  walker.until(() => ride.py < 4 * tile, 'up')
  walker.until(() => ride.px > 27 * tile, 'right')
  walker.until(() => ride.isDeath(), 'up')
  walker.until(() => $gamePlayer.isGrounding())
  expect(at()).toEqual([27, 6])

  const isAwake = () => eyes.map(id => (event(id).statemBehavior() as BigEye).isStarted)
  walker.walkTo(31)
  walker.wait(15)
  expect(isAwake()).toEqual([false, true])
  const [big, small] = eyes.map(id => event(id).battleObject()!)
  small!.hp = 0
  walker.wait(15)
  expect(isAwake()[0]).toBe(true)
  big!.hp = 0
  walker.until(() => $gameSwitches.value(switches.zozuzGotUp))
  walker.walkTo(36)
  expect(at()).toEqual([36, 6])
})

test('whoever ducks at once when the game tells it gets below the ray of the fog', async () => {
  const walker = await begin(corridor, 7, 14)
  $gameVozi.setRemove(true)
  for (const other of $gameMap.events() as Game_Event[])
    if (other !== event(10) && other.battleObject()?.isMonster) other.battleObject()!.hp = 0
  walker.until(() => $gameSystem.softGuide().message === 'TIP_DUCK_RAY')
  const { hp } = $gamePlayer.battleObject()
  for (let step = 0; step < 200; step++) walker.step('down')
  expect($gamePlayer.battleObject().hp).toBe(hp)
})

test('behind the crystal waits the fog, and the game tells how to get it out of the way, until she has hurt it', async () => {
  const walker = await begin(corridor, 4, 14)
  const told = () => $gameSystem.softGuide().message ?? ''
  const [fog, duck] = [event(10), 52]
  $gameVozi.setRemove(true)
  for (const other of $gameMap.events() as Game_Event[])
    if (other !== fog && other.battleObject()?.isMonster) other.battleObject()!.hp = 0
  $gameSelfSwitches.set([corridor, duck, 'A'], true)
  walker.wait(600)
  expect([fog.px > 7 * tile, told()]).toEqual([true, ''])
  walker.jumpTo(2.6)
  walker.jumpTo(3.9)
  walker.jumpTo(7.9)
  walker.until(() => told().includes('TIP_FOG'))
  fog.battleObject()!.hp -= 1
  walker.until(() => $gameSelfSwitches.value([corridor, 53, 'A']))
})

test('who nods off in the corridor has a rested Zozuz at her side, who is worn out there once more', async () => {
  const walker = await begin(corridor, 2, 14)
  $gameSwitches.set(switches.barrier, true)
  quiet()
  const hearsHer = () => {
    let hears = false
    walker.until(() => {
      hears ||= $gameMap.isStoryTold()
      return $gameVozi.lifeMode() === 1
    })
    return hears
  }
  expect(hearsHer()).toBe(true)
  $gamePlayer.battleObject().hp = 0
  walker.until(() => $gameMap.mapId() === camp)
  walker.wait(30)
  expect([$gameVozi.lifeMode(), $gameVozi.isRemove()]).toEqual([0, false])
  walker.until(() => !$gameMap.isEventBusy())
  $gamePlayer.reserveTransfer(corridor, 2, 14)
  expect(hearsHer(), 'once is enough').toBe(false)
})

test('and back, down the shaft and into the camp', async () => {
  const walker = await begin(corridor, 36, 5)
  quiet()
  for (const id of eyes) event(id).battleObject()!.hp = 0
  walker.wait(120)
  walker.walkTo(23.5)
  walker.until(() => $gamePlayer.py > 11 * tile && $gamePlayer.isGrounding(), 'left')
  walker.until(() => $gamePlayer.py === 15 * tile && $gamePlayer.isGrounding(), 'right')
  walker.walkTo(19.7)
  walker.walkTo(18.8)
  walker.jumpTo(16)
  walker.walkTo(13.6)
  walker.jumpTo(10.2)
  walker.jumpTo(8.9)
  walker.jumpTo(7.6)
  walker.jumpTo(3.4)
  walker.until(() => $gameMap.mapId() === camp, 'left')
  walker.wait(30)
  expect(at()).toEqual([24, 15])
})
