/*
 * Checks that a reserved fade and tone serve one transfer only, and that loading a game leaves no
 * fade behind. The made-up game is moved on by steps, without any scene to use up what was
 * reserved.
 */
import { expect, test } from 'vitest'
import { DataManager } from '../engine/model/data/DataManager.ts'
import { $gameMap, $gamePlayer, $gameScreen } from '../engine/model/game.ts'
import { beginMadeUpGame, madeUpMap } from '../model/testing/madeUpGame.ts'

test('a transfer uses up the fade and the tone that were reserved for it, with nobody looking', () => {
  const run = beginMadeUpGame([madeUpMap(), madeUpMap()])
  const circles = [{ centerX: 0.5, centerY: 0.5, fadeSpeed: 30, fadeDelay: 0 }]
  for (const [type, channel] of [
    [0, -255],
    [1, 255],
  ] as const) {
    // Type 0 must give black and type 1 white, in all three colour channels.
    $gamePlayer.reserveTransferFade(11, 30, 48, circles)
    $gamePlayer.reserveTransferBlackTone(true, type)
    expect($gamePlayer.transferFade()).toEqual({ type: 11, speed: 30, delay: 48, circles })
    // Goes to the other of the two maps in each round.
    $gamePlayer.reserveTransfer($gameMap.mapId() === 1 ? 2 : 1, 5, 5)
    run.steps(2)
    expect($gamePlayer.transferFade()).toMatchObject({ type: 0, speed: 0, circles: [] })
    expect($gameScreen.tone()).toEqual([channel, channel, channel, 0])
  }
  // Takes away the white of the last round; a transfer without a reservation must then leave the
  // tone alone.
  $gameScreen.changeTone([0, 0, 0, 0])
  $gamePlayer.reserveTransfer(2, 5, 5)
  run.steps(2)
  expect($gameScreen.tone()).toEqual([0, 0, 0, 0])
})

test('a loaded game has no fade in store', async () => {
  beginMadeUpGame([madeUpMap()]).step()
  // Still in store when the game is saved, so the 0 below shows that it doesn't come back.
  $gamePlayer.reserveTransferFade(8)
  await DataManager.saveGame(1)
  await DataManager.loadGame(1)
  expect($gamePlayer.transferFade().type).toBe(0)
})
