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
  const playUntil = (done: () => boolean) => {
    for (let steps = 0; !done(); steps++) {
      if (steps > 6000) throw new Error(`It goes on and on: ${message.said.slice(-6).join(' / ')}`)
      play.step(1)
    }
  }
  const run = (key: string, done: () => boolean) => {
    play.press(key, true)
    playUntil(done)
    play.press(key, false)
  }
  const goTo = (x: number, y = 9) => {
    $gamePlayer.locate(x, y)
    play.step(40)
  }
  const isFree = () => !$gameMap.isEventBusy()

  message.answer(1)
  playUntil(() => $gameSwitches.value(switches.eveningBegan) && isFree())
  expect($gameScreen.picture(1)).toBeFalsy()

  run('right', () => $gamePlayer.px > 900)
  run('up', () => $gameSelfSwitches.value([9, 2, 'A']))

  goTo(38)
  message.answer(2)
  run('up', () => $gameSelfSwitches.value([9, 3, 'A']))
  playUntil(isFree)

  // over the bridge before it goes
  goTo(32)
  run('up', () => $gameSwitches.value(switches.yardBridge))
  run('right', () => $gamePlayer.px > 3500)
  expect($gamePlayer.py).toBe(960)
  playUntil(() => !$gameSwitches.value(switches.yardBridge))

  goTo(5)
  run('left', () => $gameMap.mapId() === 3)
  playUntil(isFree)
  // to the light, stroke by stroke
  goTo(24)
  let time = 0
  playUntil(() => {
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
    playUntil(() => {
      wanderer(way)
      return done()
    })
    for (const key of ['left', 'right', 'jump', 'attack']) play.press(key, false)
  }
  $gamePlayer.battleObject().immueDeath = true
  goTo(37)
  wander('right', () => $gameSwitches.value(switches.clearingShut))
  playUntil(() => $gameSwitches.value(switches.zozuzFights))
  play.step(2)
  $gameMap.mapEvent(2)!.battleObject()!.hp = 0
  playUntil(() => $gameSwitches.value(switches.zozuzJoined) && isFree())
  expect([$gameMap.mapId(), ...$gamePlayer.actor()._taskCompleted]).toEqual([7, 1, 2, 3])
  wander('left', () => $gameMap.mapId() === 9)
  playUntil(() => !$gameSwitches.value(switches.wellLid))
  playUntil(() => Math.abs($gameVozi.px - $gamePlayer.px) < 120)

  goTo(30, 7)
  playUntil(() => $gameMap.mapId() === 4)
})
