import { expect, test } from 'vitest'
import {
  $gameMap,
  $gamePlayer,
  $gameScreen,
  $gameSelfSwitches,
  $gameSwitches,
  $gameVozi,
} from '../../../src/engine/model/game.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { switches } from '../switches.ts'
import { runner } from './testing/runner.ts'

test('the first evening: half a story, the gate, the lever, the pond, the town, Zozuz, the well', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{}'))
  const { message } = play.game.ports
  const run = (key: string, done: () => boolean) => {
    play.press(key, true)
    play.until(done)
    play.press(key, false)
  }
  const goTo = (x: number, y = 9) => {
    $gamePlayer.locate(x, y)
    play.step(40)
  }
  const isFree = () => !$gameMap.isEventBusy()

  message.answer(1)
  play.until(() => $gameSwitches.value(switches.eveningBegan) && isFree())
  expect($gameScreen.picture(1)).toBeFalsy()

  run('right', () => $gamePlayer.px > 900)
  run('up', () => $gameSelfSwitches.value([9, 2, 'A']))

  // also who jumps past the gatepost is asked
  goTo(36)
  message.answer(2)
  play.press('jump', true)
  run('right', () => $gameSelfSwitches.value([9, 3, 'A']))
  play.press('jump', false)
  play.until(isFree)

  // over the bridge before it goes
  goTo(32)
  run('up', () => $gameSwitches.value(switches.yardBridge))
  run('right', () => $gamePlayer.px > 3500)
  expect($gamePlayer.py).toBe(960)
  play.until(() => !$gameSwitches.value(switches.yardBridge))

  goTo(5)
  run('left', () => $gameMap.mapId() === 3)
  play.until(isFree)
  // to the light, stroke by stroke
  goTo(24)
  let time = 0
  play.until(() => {
    play.press('jump', time++ % 16 < 8)
    return $gameMap.mapId() === 9
  })
  play.press('jump', false)
  // thrown out of the water, she reaches the shore
  run('right', () => $gamePlayer.isGrounding())
  expect([$gameMap.mapId(), $gamePlayer.py]).toEqual([9, 960])

  // through the town, over whatever lies in the way, into the wood, and home again with her
  const wanderer = runner(play)
  const wander = (way: 'left' | 'right', done: () => boolean) => {
    play.until(() => {
      wanderer(way)
      return done()
    })
    for (const key of ['left', 'right', 'jump', 'attack']) play.press(key, false)
  }
  $gamePlayer.battleObject().immueDeath = true
  goTo(37)
  wander('right', () => $gameSwitches.value(switches.clearingShut))
  play.until(() => $gameSwitches.value(switches.zozuzFights))
  play.step(2)
  $gameMap.mapEvent(2)!.battleObject()!.hp = 0
  play.until(() => $gameSwitches.value(switches.zozuzJoined) && isFree())
  expect([$gameMap.mapId(), ...$gamePlayer.actor()._taskCompleted]).toEqual([7, 1, 2, 3])
  wander('left', () => $gameMap.mapId() === 9)
  play.until(() => !$gameSwitches.value(switches.wellLid))
  play.until(() => Math.abs($gameVozi.px - $gamePlayer.px) < 120)

  goTo(30, 7)
  play.until(() => $gameMap.mapId() === 4)
})
