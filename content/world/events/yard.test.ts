import { expect, test } from 'vitest'
import { $gameMap, $gameScreen, $gameSelfSwitches, $gameSwitches } from '../../../src/model/globals.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { buildContent } from '../../build.ts'
import { switches } from '../switches.ts'

test('the first evening: half a story, the gate, the lever, the pond and back', async () => {
  await buildContent()
  const play = await HeadlessGame.begin(parsePlayScript('{}'))
  const { message } = play.game.ports
  const playUntil = (done: () => boolean) => {
    for (let steps = 0; !done(); steps++) {
      if (steps > 6000) throw new Error(`It goes on and on: ${message.said.slice(-6).join(' / ')}`)
      play.step(1)
    }
  }

  message.answer(1)
  playUntil(() => $gameSwitches.value(switches.eveningBegan))
  expect($gameScreen.picture(1)).toBeFalsy()

  // where to: the gate, quite awake; the lever; the pond
  message.answer(2, 1, 3)
  playUntil(() => $gameSwitches.value(switches.yardBridge))
  expect($gameSelfSwitches.value([9, 4, 'A'])).toBe(true)
  message.answer(4)
  playUntil(() => $gameMap.mapId() === 3)
  message.answer(0)
  playUntil(() => $gameMap.mapId() === 9)
  playUntil(() => !$gameSwitches.value(switches.yardBridge))
  expect($gameSwitches.value(switches.staysHere)).toBe(true)
}, 60_000)
