import { expect, test } from 'vitest'
import { Eye, type WallsEye } from '../../../src/behaviors/bosses/theWall/WallsEye.ts'
import { Game_VoziBombPartner } from '../../../src/companion/weapons/Game_VoziBombPartner.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import {
  $gameMap,
  $gamePlayer,
  $gameSelfSwitches,
  $gameSwitches,
  $gameSystem,
  $gameVozi,
} from '../../../src/model/globals.ts'
import { Game_WallRat } from '../../../src/spawned/theWall.ts'
import { Stone } from '../../../src/statem/player/stones.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { switches } from '../switches.ts'
import { CarefulWithTheWall } from './testing/CarefulWithTheWall.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

const ids = { wall: 21, eye: 22, lamp: 26, pillar: 27, remains: 29 }
const event = (id: number) => $gameMap.mapEvent(id) as Game_Event
const eye = () => event(ids.eye).statemBehavior() as WallsEye

testFights('The Wall', {
  map: 17,
  boss: ids.eye,
  careful: CarefulWithTheWall,
  careless: CarelessPlayer,
  withZozuz: true,
})

/** In the rematch's room; nothing hurts her. */
async function standBeforeIt(difficulty: number): Promise<HeadlessGame> {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 17, "x": 4, "y": 11 }'))
  $gameSystem.setDifficulty(difficulty)
  $gameSwitches.set(switches.bossRoom, true)
  $gameVozi.setRemove(false)
  $gameVozi.placeAt(120, 1152)
  play.step(200)
  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
  return play
}

test('the eye is shut while its light is out; hits daze it, but not before it is wide awake again', async () => {
  const play = await standBeforeIt(-1)
  const states: number[] = []
  const hit = () => {
    event(ids.eye).beHit()
    play.step(1)
  }
  const note = () => states.push(eye().state)
  note()

  event(ids.pillar).battleObject()!.hp = 0
  play.step(2)
  note()
  const { hp } = event(ids.eye).battleObject()!
  event(ids.eye).requestDamage(500)
  expect(event(ids.eye).battleObject()!.hp).toBeGreaterThanOrEqual(hp)
  for (let i = 0; i < 12; i++) hit()
  note()
  play.step(320)
  note()

  for (let i = 0; i < 11; i++) hit()
  note()
  expect(event(ids.pillar).isDeath()).toBe(true)
  play.step(481)
  note()
  for (let i = 0; i < 12; i++) hit()
  play.step(20)
  note()
  const { open, shut, dazed } = Eye
  expect(states).toEqual([open, shut, shut, open, dazed, open, open])
})

test('Zozuz goes to her post, cooks for ten seconds, and what Tobrel keeps in the air dazes the eye', async () => {
  const play = await standBeforeIt(0)
  const bomb = () => $gameMap.dynamicCharacters().find(body => body instanceof Game_VoziBombPartner)
  const rats = () => $gameMap.dynamicCharacters().filter(body => body instanceof Game_WallRat)
  $gamePlayer.placeAt(420, 1152)
  let steps = 0
  for (; steps < 4000 && eye().state !== Eye.dazed; steps++) {
    for (const rat of rats()) rat.battleObject().hp = 0
    const target = bomb()
    const keys = new Set<string>()
    if (target) {
      const place = target.px - 50
      if (Math.abs($gamePlayer.px - place) > 8) keys.add($gamePlayer.px < place ? 'right' : 'left')
      keys.add('up')
      if (target._vy > 2 && target.py > 955 && steps % 8 < 4) keys.add('attack')
    }
    for (const key of ['left', 'right', 'up', 'attack']) play.press(key, keys.has(key))
    play.step(1)
  }
  expect(steps).toBeGreaterThan(500)
  expect([eye().state, $gameVozi.px < 240]).toEqual([Eye.dazed, true])
})

test('it slides in, nods off, sinks, and leaves a bell, a stone and the way to the tower', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 17, "x": 2, "y": 11 }'))
  const state = () => [$gameSwitches.value(switches.wallFights), $gameSwitches.value(switches.wallBeaten)]
  play.step(30)
  expect(state()).toEqual([false, false])
  $gamePlayer.placeAt(1080, 1152)
  play.step(900)
  expect([state(), eye().state, event(ids.wall).px]).toEqual([[true, false], Eye.open, 1560])

  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
  event(ids.eye).requestDamage(99999)
  play.step(120)
  expect([state(), event(ids.remains).px]).toEqual([[false, true], 1560])
  play.step(1500)
  expect($gameSelfSwitches.value([17, ids.remains, 'B'])).toBe(true)
  expect($gamePlayer.actor().isStoneEquip(Stone.upDash)).toBe(true)
})
