import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSwitches } from '../../../src/engine/model/game.ts'
import { Stone } from '../../../src/statem/player/stones.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { marigold } from '../../skills/marigold.ts'
import { switches } from '../switches.ts'
import { CarefulWithMarigold } from './testing/CarefulWithMarigold.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

testFights('Marigold', {
  map: 13,
  story: { place: [13, 12.5, 7], beat: 4, withZozuz: true },
  skills: marigold,
  careful: CarefulWithMarigold,
  careless: CarelessPlayer,
})

test('she gets up for nobody, but who comes back after a lost fight finds her on her bell; beaten, she gives it away', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 13, "x": 11, "y": 7 }'))
  const state = () => [
    $gameSwitches.value(switches.marigoldFights),
    $gameSwitches.value(switches.marigoldBeaten),
    $gameMap.mapEvent(2)!.characterName(),
  ]
  play.step(10)
  expect(state()).toEqual([false, false, ';orange_cat_loaf'])

  $gamePlayer.placeAt(1250, 768)
  play.step(1000)
  expect(state().slice(0, 2)).toEqual([true, false])

  $gamePlayer.reserveTransfer(13, 4, 7)
  play.step(60)
  expect(state()).toEqual([false, false, ';orange_cat_loaf'])

  $gamePlayer.placeAt(1250, 768)
  play.step(400)
  $gameMap.mapEvent(2)!.requestDamage(9999)
  play.step(1500)
  expect(state()).toEqual([false, true, ''])
  expect($gamePlayer.actor().isStoneEquip(Stone.wall)).toBe(true)
})
