import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { Stone } from '../../../src/statem/player/stones.ts'
import { switches } from '../switches.ts'
import { Walker } from './testing/Walker.ts'

const [garden, mirror] = [196, 20]
const tile = 96
const at = () => [$gamePlayer.px / tile, $gamePlayer.py / tile].map(Math.round)

async function begin(): Promise<Walker> {
  const walker = await Walker.begin(garden, 16, 7)
  for (const id of [switches.eveningBegan, switches.zozuzJoined]) $gameSwitches.set(id, true)
  for (const stone of Object.values(Stone).filter(stone => stone !== Stone.crawl))
    $gamePlayer.actor().unlockStones(stone)
  // who lives there is in nobody's way today
  for (const event of $gameMap.events() as Game_Event[])
    if (event.battleObject()?.isMonster) event.battleObject()!.hp = 0
  return walker
}

test('through the garden after somebody: on a radish to the other side of the sky, down to the fountain, and into the Mirror', async () => {
  const walker = await begin()
  const isAhead = (way: number) => ($gameVozi.px - $gamePlayer.px) * way > 100
  walker.until(() => !$gameVozi.isRemove())
  walker.wait(60)
  for (const x of [13, 10, 6]) {
    walker.walkTo(x)
    expect([$gameVozi.isTobrelMode(), isAhead(-1)]).toEqual([true, true])
  }
  walker.jumpTo(4.5)
  walker.step('up', 'attack')
  walker.until(() => $gamePlayer.py < 4.6 * tile)
  walker.until(() => $gamePlayer.isGrounding(), 'left')
  walker.walkTo(2.2)
  walker.strike('left')
  walker.until(() => at()[1] === 2)
  expect([$gamePlayer._invertMode, $gameVozi._invertMode]).toEqual([true, true])

  walker.walkTo(7.4)
  walker.jumpTo(9)
  for (const x of [12, 21]) {
    walker.walkTo(x)
    expect(isAhead(1)).toBe(true)
  }
  walker.jumpTo(25)
  walker.walkTo(30.5)
  for (let i = 0; i < 23; i++) walker.step('jump', ...(i ? [] : ['right']))
  walker.strike()
  walker.until(() => $gamePlayer.isGrounding())
  expect($gamePlayer._invertMode).toBe(false)
  walker.walkTo(34)
  walker.until(() => $gameVozi.isRemove())
  walker.until(() => $gameMap.mapId() === mirror, 'left')
  walker.until(() => $gamePlayer.isGrounding())
})

test('behind the fountain the garden ends in the Mirror, too, and the bell is free', async () => {
  const walker = await begin()
  walker.until(() => $gameVozi.isTobrelMode())
  $gameVozi.placeAt(35.5 * tile, 10 * tile)
  $gamePlayer.placeAt(37 * tile, 10 * tile)
  walker.until(() => $gameVozi.isRemove())
  // she has run past her, and still they look at each other
  expect([$gamePlayer.direction(), $gameVozi.direction()]).toEqual([4, 6])
  walker.walkTo(38)
  walker.wait(60)
  expect($gameMap.mapId()).toBe(garden)
  // onto the coin heap, which is whole
  walker.jumpTo(39)
  walker.until(() => $gameMap.mapId() === mirror, 'right')
  walker.until(() => $gamePlayer.isGrounding())
  expect($gamePlayer.px).toBeLessThan(5 * tile)
})

test('the chest on the wall opens for whoever hangs over it, though Up makes her crouch there', async () => {
  const walker = await begin()
  walker.until(() => $gameVozi.isTobrelMode())
  walker.wait(60)
  $gamePlayer.setInvertMode(true)
  $gamePlayer.placeAt(28.5 * tile, 3 * tile)
  walker.until(() => $gamePlayer.interactSign() === 'OPEN')
  walker.wait(60)
  walker.step('up')
  expect($gamePlayer.isInteractSignClicked()).toBe(true)
})

test('elsewhere Zozuz is awake, and herself', async () => {
  const walker = await begin()
  walker.until(() => $gameVozi.isTobrelMode())
  $gamePlayer.reserveTransfer(5, 23, 8)
  walker.until(() => $gameMap.mapId() === 5)
  walker.wait(60)
  expect([$gameVozi.isTobrelMode(), $gameVozi._isStopAI, $gameVozi.isRemove()]).toEqual([false, false, false])
})
