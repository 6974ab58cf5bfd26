import { describe, expect, test } from 'vitest'
import type { ZozuzAtLast } from '../../../src/behaviors/bosses/dovo/bedside.ts'
import type { Dovo } from '../../../src/behaviors/bosses/dovo/Dovo.ts'
import {
  $gameMap,
  $gamePlayer,
  $gameSelfSwitches,
  $gameSwitches,
  $gameVariables,
  $gameVozi,
} from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { dovo } from '../../skills/dovo.ts'
import { switches } from '../switches.ts'
import { CarefulWithDovo } from './testing/CarefulWithDovo.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

testFights('The witch who can’t sleep', {
  map: 358,
  skills: dovo,
  // her answers to blows from right above and below; and what the story does after the fight
  notHere: [
    'dovo2_normal_attack_up',
    'dovo2_normal_attack_down',
    'dovo2_dode_awake',
    'dode_awake_attack',
    'suvika_damage',
  ],
  careful: CarefulWithDovo,
  careless: CarelessPlayer,
  // from then on she only asks for the end: with that, and who helps, it takes half a minute more
  isBeaten: boss => boss.battleObject()!._hp < boss.battleObject()!.mhp / 3,
  // whoever has gone through the rabbit's door frees him first
  elsewhere: play => {
    const strike = () => {
      event(3).requestDamage(60)
      play.step(1)
    }
    play.until(() => isOn(switches.rabbitIsFree), { move: strike })
  },
  story: { place: [358, 4, 10], beat: 10, comesNear: true },
})

const event = (id: number) => $gameMap.event(id) as Game_Event
const witch = () => event(2)
const isOn = (id: number) => $gameSwitches.value(id)

describe('the last night', () => {
  let play: HeadlessGame

  function hold(key: string, isDone: () => boolean): void {
    const move = (step: number) => {
      // again and again, as one does at a door
      play.press(key, key !== 'up' || step % 20 < 6)
      play.step(1)
    }
    play.until(isDone, { move })
    play.press(key, false)
  }

  const stayAwake = () => $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)

  test.each([
    [7, 1, 196],
    [8, 3, 5],
  ])('with %d bells she gets ending %d', async (bells, ending, morning) => {
    play = await HeadlessGame.begin(parsePlayScript('{ "map": 349, "x": 17, "y": 12 }'))
    const { barrier, snows, firstIsSettled, dodeAsleep, suvikaSits, nightmareBeaten } = switches
    for (const id of [barrier, snows, firstIsSettled, dodeAsleep, suvikaSits, nightmareBeaten])
      $gameSwitches.set(id, true)
    $gamePlayer.actor()._ornaments._hasBuyBellNum = bells
    $gameVozi.setRemove(false)
    play.until(() => $gameVozi.isRemove())
    hold('up', () => $gameMap.mapId() === 358)
    hold('right', () => isOn(switches.witchFights))
    play.until(() => (witch().statemBehavior() as Dovo).isStarted)

    // however hard the blow, she stays up
    stayAwake()
    witch().requestDamage(9999)
    play.step(30)
    expect(witch().battleObject()!.hp).toBe(1)

    play.until(() => event(3).triggerRange !== null)
    $gamePlayer.placeAt(960, 1056)
    play.step(40)
    hold('up', () => $gameMap.mapId() === 361)
    $gameSwitches.set(switches.rabbitIsFree, true)
    play.until(() => $gameSelfSwitches.value([361, 9, 'A']))
    $gamePlayer.placeAt(event(9).px, event(9).py)
    hold('up', () => $gameMap.mapId() === 358)
    stayAwake()
    play.until(() => (witch().statemBehavior() as Dovo).isWeakMode)
    play.until(() => (event(17).statemBehavior() as ZozuzAtLast).isStarted)
    play.until(() => !witch().battleObject()!.immueDeath)

    witch().requestDamage(9999)
    // the Principal takes her aside, until Dode runs into both their lives
    play.until(() => isOn(switches.dodeComes))
    expect($gamePlayer.px).toBe(event(14).px)
    play.until(() => event(13).characterName() === ';sakura_stagger')
    play.until(() => event(15).isDeath())
    play.until(() => $gameVariables.value(27) !== 0)
    expect([$gameVariables.value(27), isOn(switches.storyOver)]).toEqual([ending, true])
    // after the staff has gone by
    $gamePlayer.reserveTransfer(morning, 16, 7)
    play.until(() => $gameMap.mapId() === morning)
    play.step(60)
    expect([isOn(switches.witchFights), $gameVozi.isRemove()]).toEqual([false, false])
    play.until(() => !$gameMap.isEventBusy())
  })
})
