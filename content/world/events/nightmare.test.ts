import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSwitches } from '../../../src/engine/model/game.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { nightmare } from '../../skills/nightmare.ts'
import { switches } from '../switches.ts'
import { CarefulWithNightmare } from './testing/CarefulWithNightmare.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

testFights('A bad dream of Zozuz', {
  map: 20,
  boss: 21,
  choice: [switches.secondInRoom],
  skills: nightmare,
  careful: CarefulWithNightmare,
  careless: CarelessPlayer,
  story: {
    place: [20, 3, 8],
    beat: 8,
    on: [switches.otherSelfBeaten, switches.nightmareNear],
    comesNear: true,
  },
})

test('the dream folds once more, and after her Tobrel wakes up in another bed; it is day', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 20, "x": 3, "y": 8 }'))
  const isOn = (id: number) => $gameSwitches.value(id)
  // back from her other self
  for (const id of [switches.volmiraBeaten, switches.dreamFolds, switches.otherSelfBeaten])
    $gameSwitches.set(id, true)
  $gameMap.setNightEnabled(true)
  play.until(() => $gameMap.mapId() === 196)
  play.step(400)
  expect($gameMap.mapId()).toBe(196)
  play.press('left', true)
  play.until(() => $gameMap.mapId() === 20)
  play.press('left', false)

  $gamePlayer.placeAt(700, 864)
  play.until(() => isOn(switches.nightmareFights))
  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
  play.step(300)
  $gameMap.bossEvent()!.requestDamage(9999)
  play.until(() => $gameMap.mapId() === 21)
  expect(isOn(switches.nightmareBeaten)).toBe(true)
  play.until(() => !$gameMap.isEventBusy())
  expect($gameMap.isNight()).toBe(false)
})
