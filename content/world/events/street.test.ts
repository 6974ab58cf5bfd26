/*
 * Walks through the old town in both directions, and checks what bars the way to it and what is
 * hidden by its gate. The walks go by targets in tiles, each starting where the last one ended,
 * with Zozuz in tow; at some points they wait for her, which fails if she can't follow. The road
 * from the wood is tried before and after Volmira is beaten.
 */
import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { Stone } from '../../../src/statem/player/stones.ts'
import { switches } from '../switches.ts'
import { Walker } from './testing/Walker.ts'

const [wood, street] = [7, 16]
const slab = 30

/** With Zozuz, and with what Volmira has left her. Who lives there is in nobody's way today. */
async function begin(x: number, y: number): Promise<Walker> {
  const walker = await Walker.begin(street, x, y)
  for (const id of [switches.zozuzJoined, switches.volmiraBeaten]) $gameSwitches.set(id, true)
  // The way needs these: the return climbs with a second jump, and below the gate a slab has to be
  // smashed from above.
  for (const stone of [Stone.wall, Stone.downSmash]) $gamePlayer.actor().unlockStones(stone)
  for (const event of $gameMap.events() as Game_Event[])
    if (event.battleObject()?.isMonster) event.battleObject()!.hp = 0
  $gameVozi.setRemove(false)
  // She is put beside the player, so that any distance measured later comes from the walk itself.
  $gameVozi.placeAt($gamePlayer.px, $gamePlayer.py)
  return walker
}

const keepsUp = (walker: Walker) => {
  // About three tiles. The wait gives her time to catch up, and a place she can't get past shows
  // up here.
  walker.until(() => $gameVozi.pixelDistanceToPlayer() < 300)
}

test('vines hang over the road to it until Volmira is unplugged', async () => {
  const walker = await Walker.begin(wood, 39, 9)
  $gameSwitches.set(switches.zozuzJoined, true)
  $gamePlayer.placeAt(5600, 960)
  for (let i = 0; i < 200; i++) walker.step('right')
  // 200 steps to the right carry her from 5600 to 5712 and no farther, which is where the vines
  // stop her.
  expect([$gameMap.mapId(), $gamePlayer.px]).toEqual([wood, 5712])
  $gameSwitches.set(switches.volmiraBeaten, true)
  walker.until(() => $gameMap.mapId() === street, 'right')
  walker.wait(40)
  expect($gamePlayer.py).toBe(960)
})

test('through the old town: over the roof, through the chapel, and below the gate', async () => {
  const walker = await begin(1, 9)
  walker.walkTo(11.9)
  walker.jumpTo(12)
  walker.jumpTo(12.8)
  walker.jumpTo(15)
  keepsUp(walker)
  walker.walkTo(21)
  walker.walkTo(30.5)
  keepsUp(walker)
  expect($gamePlayer.py).toBe(960)
  walker.jumpTo(34)
  walker.jumpTo(36)
  walker.walkTo(36.5)
  // On top at 672, three tiles above the street at 960, the slab lies between her and the way
  // below.
  expect($gamePlayer.py).toBe(672)
  // She has to be in the air before down and the second attack are pressed; the blow then goes
  // through the slab and she lands at street height.
  for (let i = 0; i < 24; i++) walker.step('jump')
  walker.until(() => $gamePlayer.isGrounding(), 'down', 'subattack')
  walker.wait(80)
  expect([$gamePlayer.py, ($gameMap.event(slab) as Game_Event).isDeath()]).toEqual([960, true])
  keepsUp(walker)
})

test('and back, into the wood', async () => {
  const walker = await begin(38, 9)
  walker.wait(60)
  walker.walkTo(36.5)
  walker.jumpTo(35.6, 'twice')
  walker.walkTo(22.9)
  walker.jumpTo(23)
  walker.jumpTo(21)
  walker.jumpTo(21)
  walker.walkTo(13)
  keepsUp(walker)
  walker.until(() => $gameMap.mapId() !== street, 'left')
  expect($gameMap.mapId()).toBe(wood)
})

test('into the hollow by the gate, past a coin heap with nothing left in it', async () => {
  const walker = await begin(29, 9)
  // the heap, then the wall behind it
  for (let strokes = 0; strokes < 24; strokes++) {
    for (let steps = 0; steps < 20; steps++) walker.step('right')
    walker.strike()
  }
  // The sign appears only where something can be opened, so it proves that she stands inside the
  // hollow.
  expect($gamePlayer.interactSign()).toBe('OPEN')
})
