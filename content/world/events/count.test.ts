import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSwitches } from '../../../src/model/globals.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { switches } from '../switches.ts'
import { CarefulWithButler } from './testing/CarefulWithButler.ts'
import { CarefulWithCount } from './testing/CarefulWithCount.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

testFights('the butler', {
  map: 18,
  boss: 33,
  choice: [switches.secondInRoom],
  careful: CarefulWithButler,
  careless: CarelessPlayer,
})

testFights('the count', {
  map: 18,
  boss: 34,
  choice: [switches.secondInRoom, switches.thirdInRoom],
  careful: CarefulWithCount,
  careless: CarelessPlayer,
  fair: [-1, 0, 0.5],
})

test('the butler serves milk, the count sleeps at last, and so does Tobrel, in the garden', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 18, "x": 1, "y": 7 }'))
  const isOn = (id: number) => $gameSwitches.value(id)
  $gameSwitches.set(switches.durodBeaten, true)
  play.step(200)
  // whoever comes in by the door hears nothing before she is down
  expect([isOn(switches.butlerFights), $gamePlayer.py]).toEqual([false, 816])
  $gamePlayer.placeAt(400, 900)
  play.step(900)
  expect([isOn(switches.butlerFights), $gameMap.bossEvent()?.eventId()]).toEqual([true, 33])

  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99_999)
  $gamePlayer.battleObject().hp = 10
  $gameMap.event(33)!.requestDamage(9999)
  for (let i = 0; i < 1500 && !isOn(switches.countFights); i++) play.step(1)
  const { hp, mhp } = $gamePlayer.battleObject()
  expect([$gameMap.bossEvent()?.eventId(), hp]).toEqual([34, mhp])

  // who has lost to him finds the butler asleep
  $gamePlayer.reserveTransfer(182, 15, 3)
  play.step(30)
  $gamePlayer.reserveTransfer(18, 1, 7)
  play.step(60)
  expect(isOn(switches.countFights)).toBe(false)
  $gamePlayer.placeAt(400, 900)
  play.step(900)
  expect([$gameMap.event(33)!.isDeath(), $gameMap.bossEvent()?.eventId()]).toEqual([true, 34])

  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99_999)
  const bells = $gamePlayer.actor().bellNum()
  $gameMap.event(34)!.requestDamage(9999)
  play.step(1800)
  expect([$gameMap.mapId(), isOn(169), $gamePlayer.actor().bellNum()]).toEqual([196, true, bells + 1])
})
