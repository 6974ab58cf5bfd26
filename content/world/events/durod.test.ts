import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSwitches } from '../../../src/engine/model/game.ts'
import { Stone } from '../../../src/statem/player/stones.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { durod } from '../../skills/durod.ts'
import { switches } from '../switches.ts'
import { CarefulWithDurod } from './testing/CarefulWithDurod.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

testFights('Durod', {
  map: 18,
  skills: durod,
  careful: CarefulWithDurod,
  careless: CarelessPlayer,
  story: { place: [18, 2.5, 7], beat: 7, withZozuz: true, comesNear: true },
})

test('she teaches whoever comes in; then the floor goes, and the door can still be reached', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 18, "x": 1, "y": 7 }'))
  const state = () => [switches.durodFights, switches.durodBeaten].map(id => $gameSwitches.value(id))
  play.step(60)
  expect([...state(), $gamePlayer.py]).toEqual([false, false, 816])
  $gamePlayer.placeAt(800, 816)
  play.step(1000)
  expect(state()).toEqual([true, false])

  // who has lost is asked again
  $gamePlayer.reserveTransfer(18, 1, 7)
  play.step(60)
  expect(state()).toEqual([false, false])
  $gamePlayer.placeAt(800, 816)
  play.step(400)

  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
  $gameMap.event(2)!.requestDamage(9999)
  play.step(1800)
  expect([...state(), $gamePlayer.py]).toEqual([false, true, 968])
  expect($gamePlayer.actor().isStoneEquip(Stone.charge)).toBe(true)

  play.press('left', true)
  play.step(180)
  play.press('jump', true)
  play.step(60)
  expect([$gamePlayer.py, $gamePlayer.isGrounding()]).toEqual([816, true])
})
