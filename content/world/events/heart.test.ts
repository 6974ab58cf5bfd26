import { expect, test } from 'vitest'
import { Game_IceMagicBall, Game_IceMagicField } from '../../../src/behaviors/bosses/heart/iceBlock.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../../../src/engine/model/game.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { heart } from '../../skills/heart.ts'
import { switches } from '../switches.ts'
import { CarefulWithHeart } from './testing/CarefulWithHeart.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

testFights('Heart', {
  map: 22,
  skills: heart,
  careful: CarefulWithHeart,
  careless: CarelessPlayer,
  withZozuz: true,
  story: { place: [22, 2.5, 10], beat: 10, withZozuz: true, comesNear: true },
})

test('whoever stands in the middle as her ice closes stands beside it; a dash goes through', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 22, "x": 4, "y": 10 }'))
  $gameSwitches.set(switches.heartFights, false)
  $gamePlayer.placeAt(800, 1056)
  play.until(() => $gameSwitches.value(switches.heartFights))
  $gamePlayer.placeAt(950, 1056)
  play.until(() => $gameMap.madeOf(Game_IceMagicBall).length > 0)
  play.step(5)
  expect($gamePlayer.px).toBeLessThan(850)
  play.press('right', true)
  play.step(30)
  expect($gamePlayer.px).toBeLessThan(850)
  play.tap('bullet')
  play.until(() => $gamePlayer.px > 1088, { within: 60 })
})

test('as long as the heroine only watches, Zozuz doesn’t break the ball that keeps Heart cold', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 22, "x": 4, "y": 10 }'))
  $gameSwitches.set(switches.heartFights, false)
  $gameVozi.setRemove(false)
  $gamePlayer.placeAt(800, 1056)
  const balls = () => $gameMap.madeOf(Game_IceMagicBall).length
  play.until(() => balls() > 0)
  $gamePlayer.battleObject().addBuff('unvisible_invincible', 9999, 1)
  play.step(1500)
  expect(balls()).toBe(1)
})

test('whoever fights alone breaks that ball from its field with one good stroke', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 22, "x": 4, "y": 10 }'))
  $gameSwitches.set(switches.heartFights, false)
  $gamePlayer.placeAt(800, 1056)
  const ball = () => $gameMap.madeOf(Game_IceMagicBall)[0]
  play.until(() => ball() !== undefined)
  const [field] = $gameMap.madeOf(Game_IceMagicField)
  $gamePlayer.placeAt(field!.px, field!.py)
  play.until(() => ball()!.bufferState, { within: 10 })
  ball()!.requestDamage(25)
  play.step(1)
  expect(ball()!.isDeath()).toBe(true)
})

test('she offers whoever comes in the last flavour, until somebody has it; then her sledge goes to the tower', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 296, "x": 37, "y": 5 }'))
  const state = () => [switches.heartFights, switches.heartBeaten].map(id => $gameSwitches.value(id))
  const goIn = () => {
    for (const _ of [1, 2]) {
      play.step(60)
      play.tap('up')
    }
    play.step(120)
  }
  $gameVozi.setRemove(false)
  // Purrow has to fall asleep first
  play.step(900)
  goIn()
  expect([$gameMap.mapId(), ...state()]).toEqual([22, false, false])
  $gamePlayer.placeAt(800, 1056)
  play.step(1000)
  expect(state()).toEqual([true, false])

  // who has lost is asked again
  $gamePlayer.reserveTransfer(22, 1, 10)
  play.step(60)
  expect(state()).toEqual([false, false])
  $gamePlayer.placeAt(800, 1056)
  play.step(500)
  expect(state()).toEqual([true, false])

  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
  for (const body of $gameMap.madeOf(Game_IceMagicBall)) body.requestRemove()
  play.step(200)
  const held = [$gameVozi.px, $gameVozi.py]
  $gameMap.event(2)!.requestDamage(9999)
  play.step(1500)
  expect([...state(), held]).toEqual([false, true, [1488, 676]])
  expect([$gameVozi.py, $gameVozi.isGrounding()]).toEqual([1056, true])

  $gamePlayer.reserveTransfer(296, 34, 5)
  goIn()
  expect($gameMap.mapId()).toBe(182)
})
