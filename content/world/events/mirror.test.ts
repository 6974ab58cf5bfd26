import { expect, test } from 'vitest'
import { Game_BearEye } from '../../../src/behaviors/bosses/otherSelf/missiles.ts'
import type { OtherSelf } from '../../../src/behaviors/bosses/otherSelf/OtherSelf.ts'
import {
  $gameMap,
  $gamePlayer,
  $gameSelfSwitches,
  $gameSwitches,
  $gameVozi,
} from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { otherSelf } from '../../skills/otherSelf.ts'
import { switches } from '../switches.ts'
import { CarefulWithOtherSelf } from './testing/CarefulWithOtherSelf.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

testFights('Her other self', {
  map: 20,
  skills: otherSelf,
  careful: CarefulWithOtherSelf,
  careless: CarelessPlayer,
  story: { place: [20, 3, 8], beat: 8, comesNear: true },
})

const event = (id: number) => $gameMap.event(id) as Game_Event

/** In front of the mirror, and on until they fight. */
async function begin(): Promise<HeadlessGame> {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 20, "x": 3, "y": 8 }'))
  play.step(20)
  expect(event(2).px).toBe(1920 - $gamePlayer.px)
  $gamePlayer.placeAt(820, 864)
  play.until(() => $gameSwitches.value(switches.otherSelfFights))
  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
  play.step(10)
  expect($gameMap.bossEvent()).toBe(event(2))
  return play
}

async function comesBackToGarden(play: HeadlessGame): Promise<void> {
  for (let i = 0; i < 60 && $gameMap.mapId() === 20; i++) play.step(60)
  expect([$gameMap.mapId(), $gameSwitches.value(switches.otherSelfBeaten)]).toEqual([196, true])
  // the dream doesn't fold again
  play.step(200)
  expect($gameMap.mapId()).toBe(196)
}

test('she meets herself, and is back in the garden when all is said', async () => {
  const play = await begin()
  event(2).requestDamage(9999)
  await comesBackToGarden(play)
})

test('bear and rabbit fall silent as soon as she is beaten, and go with their eyes', async () => {
  const play = await begin()
  const behavior = event(2).statemBehavior() as OtherSelf
  play.step(240)
  behavior.rabbitAppearTime = 3590
  const says = () => [7, 8].map(id => event(id).floatMessage() || event(id).floatingGuide()).join('')
  play.until(() => says() !== '')
  expect($gameMap.madeOf(Game_BearEye)).toHaveLength(2)
  event(2).requestDamage(9999)
  play.until(() => $gameMap.isEventBusy())
  while (!$gameSwitches.value(switches.otherSelfBeaten)) {
    play.step(1)
    expect(says()).toBe('')
  }
  play.step(3)
  expect([$gameMap.mapId(), $gameMap.madeOf(Game_BearEye)]).toEqual([20, []])
})

test('after a minute a bear lends a rabbit his eyes, and that is the end of it', async () => {
  const play = await begin()
  const behavior = event(2).statemBehavior() as OtherSelf
  play.step(240)
  behavior.rabbitAppearTime = 3590
  play.step(200)
  expect([event(7).opacity(), event(8).opacity(), behavior.rabbitAppear]).toEqual([255, 255, true])
  const eyes = () => $gameMap.madeOf(Game_BearEye)
  const seeing = () => eyes().filter(eye => eye.isInTarget()).length
  for (const count of [1, 2]) {
    for (let i = 0; i < 4000 && seeing() < count; i++) {
      const eye = eyes().find(eye => !eye.isInTarget() && (eye._isMove || eye.isLeft || count === 2))
      // from behind, at its height
      if (eye && i % 30 === 0) $gamePlayer.placeAt(eye.px - 60, Math.min(eye.py + 20, 864))
      if (i % 30 === 0) $gamePlayer.setDirection(6)
      play.press('attack', i % 30 < 4)
      play.step(1)
    }
    expect(seeing()).toBe(count)
  }
  // blades that meet hold everything up
  play.step(24)
  expect($gameSwitches.value(switches.rabbitSees)).toBe(true)
  await comesBackToGarden(play)
})

test.each([
  ['on the ground', false],
  ['along the sky', true],
])(
  'alone in the garden she goes too far from the fountain, %s, and stands before the mirror',
  async (_, isInverted) => {
    const play = await HeadlessGame.begin(parsePlayScript('{ "map": 196, "x": 35, "y": 9 }'))
    $gameSwitches.set(switches.dreamFolds, true)
    $gameSelfSwitches.set([196, 1, 'C'], true)
    $gameVozi.setRemove(true)
    play.step(60)
    expect($gameMap.mapId()).toBe(196)
    $gamePlayer.setInvertMode(isInverted)
    play.press('left', true)
    for (let i = 0; i < 10 && $gameMap.mapId() === 196; i++) play.step(20)
    play.press('left', false)
    play.step(20)
    play.until(() => $gamePlayer.isGrounding())
    expect([$gameMap.mapId(), $gamePlayer.px < 600, $gamePlayer._invertMode]).toEqual([20, true, false])
  },
)
