import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSwitches } from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { Stone } from '../../../src/statem/player/stones.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { volmira } from '../../skills/volmira.ts'
import { switches } from '../switches.ts'
import { CarefulWithVolmira } from './testing/CarefulWithVolmira.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

testFights('Volmira', {
  map: 15,
  story: { place: [15, 7.4, 7], beat: 5, withZozuz: true },
  skills: volmira,
  careful: CarefulWithVolmira,
  careless: CarelessPlayer,
})

test('she is woken by whoever comes near; unplugged, she gives the bell away, and it is night', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 15, "x": 5, "y": 7 }'))
  const state = () => [
    $gameSwitches.value(switches.volmiraFights),
    $gameSwitches.value(switches.volmiraBeaten),
    $gameMap.isNight(),
  ]
  play.step(10)
  expect(state()).toEqual([false, false, false])
  $gamePlayer.placeAt(800, 768)
  play.step(1000)
  expect(state()).toEqual([true, false, false])

  $gamePlayer.reserveTransfer(15, 4, 7)
  play.step(60)
  expect(state()).toEqual([false, false, false])

  $gamePlayer.placeAt(800, 768)
  play.step(600)
  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
  const boss = $gameMap.mapEvent(2) as Game_Event
  for (let i = 0; i < 10 && !boss.isDeath(); i++) {
    boss.requestDamage(9999)
    play.step(400)
  }
  play.step(1500)
  expect(state()).toEqual([false, true, true])
  expect($gamePlayer.actor().isStoneEquip(Stone.downSmash)).toBe(true)

  // she is in the square from when Tobrel has gone out by the door
  const isHere = () => $gameMap.event(9)!.characterName() !== ''
  expect(isHere()).toBe(true)
  $gamePlayer.placeAt(240, 768)
  play.step(20)
  play.tap('up')
  play.step(120)
  expect($gameMap.mapId()).toBe(14)
  $gamePlayer.reserveTransfer(15, 4, 7)
  play.step(60)
  expect(isHere()).toBe(false)
})

test('the night of her second phase ends with the fight, however it ends; the story makes it stay', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 15, "x": 4, "y": 7 }'))
  $gameSwitches.set(switches.bossRoom, true)
  play.step(10)
  const boss = $gameMap.mapEvent(2) as Game_Event
  boss.requestDamage(9999)
  for (let i = 0; i < 60 && $gameMap.isDay(); i++) {
    $gamePlayer.battleObject().hp = $gamePlayer.battleObject().mhp
    play.step(30)
  }
  expect($gameMap.isNight()).toBe(true)
  await play.load(await play.save())
  expect($gameMap.isNight()).toBe(true)
  $gamePlayer.reserveTransfer(5, 10, 8)
  play.step(30)
  expect([$gameMap.mapId(), $gameMap.isNight()]).toEqual([5, false])
})

test('she has a word for each part of the fight, and none comes early', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 15, "x": 5, "y": 7 }'))
  play.step(10)
  $gamePlayer.placeAt(800, 768)
  play.step(600)
  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
  const boss = $gameMap.mapEvent(2) as Game_Event
  const battleObject = boss.battleObject()!
  const heard = (share: number) => {
    battleObject.hp = battleObject.mhp * share
    const stories = new Set<number>()
    for (let i = 0; i < 900; i++) {
      play.step(1)
      if (boss._floatMessageStoryID) stories.add(boss._floatMessageStoryID)
    }
    return [...stories]
  }
  expect([heard(0.5), heard(0), heard(0.7), heard(0.3)]).toEqual([[15011], [15012], [15013], [15014]])
})
