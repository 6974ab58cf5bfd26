import { expect, test } from 'vitest'
import {
  $gameMap,
  $gamePlayer,
  $gameSelfSwitches,
  $gameSwitches,
  $gameVozi,
} from '../../../src/engine/model/game.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { measuringDoll } from '../../skills/measuringDoll.ts'
import { switches } from '../switches.ts'
import { CarefulWithDoll } from './testing/CarefulWithDoll.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

testFights('The tape-measure doll', {
  map: 304,
  skills: measuringDoll,
  careful: CarefulWithDoll,
  careless: CarelessPlayer,
  story: { place: [304, 8, 8], beat: 9, withZozuz: true },
})

function press(play: HeadlessGame, key: string): void {
  play.tap(key)
  play.step(4)
}

test('she is measured, reads what has come of it, and the back door of the laboratory opens', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 21, "x": 34, "y": 4 }'))
  $gameSelfSwitches.set([21, 1, 'A'], true)
  $gamePlayer.placeAt(3312, 480)
  play.step(10)
  // the notice on the door, and then the door
  press(play, 'up')
  play.until(() => !$gameMap.isEventCurrentRunning())
  press(play, 'up')
  play.until(() => $gameMap.mapId() === 304)

  play.step(30)
  $gamePlayer.placeAt(800, 864)
  play.until(() => $gameSwitches.value(switches.dollFights) && !$gameMap.isEventCurrentRunning())
  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
  play.step(90)
  $gameMap.event(2)!.requestRealDamage(9999)
  play.until(() => $gameSwitches.value(switches.dollBeaten) && !$gameMap.isEventCurrentRunning())

  // now she comes herself, and has two moods to be tired in
  $gamePlayer.placeAt(1000, 864)
  play.until(() => $gameSwitches.value(switches.dizoFights) && !$gameMap.isEventCurrentRunning())
  play.step(30)
  for (const pillar of [22, 27]) $gameMap.event(pillar)!.battleObject()!.hp = 1
  $gameMap.event(21)!.battleObject()!.hp = 1
  play.until(() => $gameSwitches.value(switches.dizoBeaten) && !$gameMap.isEventCurrentRunning())

  $gamePlayer.placeAt(1008, 864)
  $gameVozi.placeAt(1300, 864)
  play.step(10)
  // where a pillar stood, Zozuz has nobody left to strike
  expect($gameVozi.sortAllTarget().map(event => event.eventId())).toEqual([])
  press(play, 'up')
  play.until(() => $gameSelfSwitches.value([304, 3, 'A']) && !$gameMap.isEventCurrentRunning())
  $gamePlayer.placeAt(104, 864)
  play.step(10)
  press(play, 'up')
  play.until(() => $gameMap.mapId() === 21)

  play.step(30)
  $gamePlayer.placeAt(3600, 960)
  play.step(10)
  press(play, 'up')
  play.until(() => $gameMap.mapId() === 296)
})
