/*
 * Walks over the snowy pass and back, and plays the cats' game in the cellar of its refuge. The
 * walk is a fixed chain of targets in tiles, where each move starts from where the last one ended,
 * and heights in pixels are checked at the turning points. The cellar tests share one way in, then
 * end the game by winning or by being caught.
 */
import { expect, test } from 'vitest'
import {
  $gameMap,
  $gamePlayer,
  $gameSelfSwitches,
  $gameSwitches,
  $gameVozi,
} from '../../../src/engine/model/game.ts'
import { endLostGame, leaveLostGame } from '../../../src/map/lostGame.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { switches } from '../switches.ts'
import { Walker } from './testing/Walker.ts'

const pass = 296

test('over the pass: along the valley, up to the refuge, through the ice, along the ridge; and back', async () => {
  const walker = await Walker.begin(pass, 2, 18)
  // who lives there is in nobody's way today
  for (const event of $gameMap.events() as Game_Event[])
    if (event.battleObject()?.isMonster) event.battleObject()!.hp = 0

  walker.walkTo(36.8)
  // The ledges have to be taken in this order, each being reached from the one before; a changed
  // map usually means new numbers here.
  for (const ledge of [37.8, 37.5, 35]) walker.jumpTo(ledge)
  // Tiles are 96 pixels, so 1344 is the lower edge of row 13. The ridge below is at 576, row 5,
  // and the valley at 1824, row 18, where she began.
  expect($gamePlayer.py).toBe(1344)
  walker.walkTo(25.4)
  walker.jumpTo(23.3)
  walker.walkTo(4.6)
  for (const ledge of [2, 3.8, 2.6]) walker.jumpTo(ledge)
  walker.walkTo(3.6)
  walker.jumpTo(6.6)
  walker.walkTo(22.2)
  for (const ledge of [24.5, 27.6]) walker.jumpTo(ledge)
  walker.walkTo(38)
  expect($gamePlayer.py).toBe(576)

  walker.walkTo(26.3)
  // On the way back she drops from edges, and the next walk has to wait until she has landed.
  walker.until(() => $gamePlayer.isGrounding())
  walker.walkTo(24.2)
  walker.until(() => $gamePlayer.isGrounding())
  walker.walkTo(23.4)
  walker.jumpTo(21)
  walker.walkTo(2)
  expect($gamePlayer.py).toBe(1824)
})

/** Into the cellar, until the cats run. */
async function playsMouse(): Promise<Walker> {
  const walker = await Walker.begin(pass, 35.5, 13)
  for (const id of [switches.zozuzJoined, switches.snows]) $gameSwitches.set(id, true)
  $gameVozi.setRemove(false)
  walker.go(
    () => $gameMap.mapId() !== pass,
    step => walker.step(...(step % 20 < 4 ? ['up'] : [])),
  )
  walker.until(() => $gameSwitches.value(switches.catsRun))
  return walker
}

test('in the cellar of the refuge one plays cat and mouse for nothing, and is back in the snow afterwards', async () => {
  const walker = await playsMouse()
  // Counted before the game is won, so that any coin paid out by the end of it would show.
  const before = $gamePlayer.actor().joyCoinNum()
  // all the cheese is hers
  $gameSelfSwitches.set([$gameMap.mapId(), 1, 'B'], true)
  walker.until(() => $gameMap.mapId() === pass)
  // Time for the events on the pass to finish; the checks below want nothing running any more and
  // Zozuz back with her.
  walker.wait(120)
  expect([$gamePlayer.actor().joyCoinNum(), $gameSwitches.value(switches.catsRun)]).toEqual([before, false])
  expect([$gameVozi.isRemove(), $gameMap.isEventBusy()]).toEqual([false, false])
})

test('whoever is caught there may begin again at once', async () => {
  const walker = await playsMouse()
  // Noted while she is still in the cellar, as the last wait needs to know the map to return to.
  const larder = $gameMap.mapId()
  endLostGame()
  leaveLostGame()
  // She comes out to the pass first and goes in again from there, so both changes of map are
  // waited for in turn.
  walker.until(() => $gameMap.mapId() === pass)
  walker.until(() => $gameMap.mapId() === larder)
  expect($gameSwitches.value(switches.gameLost)).toBe(false)
})
