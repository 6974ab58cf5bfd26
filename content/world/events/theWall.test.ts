import { expect, test } from 'vitest'
import { Eye } from '../../../src/behaviors/bosses/theWall/eyeStates.ts'
import {
  Game_WallDivisionBullet,
  Game_WallPurpleFlower,
  Game_WallRat,
} from '../../../src/behaviors/bosses/theWall/missiles.ts'
import type { WallsEye } from '../../../src/behaviors/bosses/theWall/WallsEye.ts'
import { AiState } from '../../../src/companion/aiStates.ts'
import { Game_VoziBombPartner } from '../../../src/companion/weapons/Game_VoziBombPartner.ts'
import {
  $gameMap,
  $gamePlayer,
  $gameSelfSwitches,
  $gameSwitches,
  $gameSystem,
  $gameVozi,
} from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { Stone } from '../../../src/statem/player/stones.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { theWall } from '../../skills/theWall.ts'
import { switches } from '../switches.ts'
import { CarefulWithTheWall } from './testing/CarefulWithTheWall.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

/** What Zozuz says of the flower. */
const complaint = 281
const ids = { wall: 21, eye: 22, lamp: 26, pillar: 27, remains: 29 }
const event = (id: number) => $gameMap.mapEvent(id) as Game_Event
const eye = () => event(ids.eye).statemBehavior() as WallsEye

testFights('The Wall', {
  map: 17,
  boss: ids.eye,
  skills: theWall,
  // what the big eye in the barrier sends out
  notHere: ['evil_wall_division2', 'evil_wall_division_fragment2'],
  careful: CarefulWithTheWall,
  careless: CarelessPlayer,
  withZozuz: true,
  story: { place: [17, 11, 11], beat: 6, withZozuz: true },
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
  expect(event(ids.eye).battleObject()!.getBuffVal('def_up')).toBe(0)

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

test('a flower sends the bomb back until its mouth is shut; then Tobrel carries it to the eye', async () => {
  const play = await standBeforeIt(0)
  const flower = $gameMap.madeOf(Game_WallPurpleFlower)[0]!
  const playUntil = (isDone: () => boolean, act: (step: number) => readonly string[]) => {
    const move = (step: number) => {
      for (const rat of $gameMap.madeOf(Game_WallRat)) rat.battleObject().hp = 0
      const keys = act(step)
      for (const key of ['left', 'right', 'up', 'attack']) play.press(key, keys.includes(key))
      play.step(1)
    }
    play.until(isDone, { move })
  }

  // far from it no half of a bullet goes up to the flower
  $gamePlayer.placeAt(1000, 1152)
  const flies = () => $gameMap.madeOf(Game_VoziBombPartner)[0]
  playUntil(
    () => (flies()?._vx ?? 0) < 0,
    () => [],
  )
  expect($gameVozi.px).toBeLessThan(200)
  const complains = () => $gameVozi._nextUniqueFloatMessage === complaint
  expect(complains(), 'too far away to be heard').toBe(false)
  $gamePlayer.placeAt(600, 1152)
  play.step(2)
  expect(complains()).toBe(true)

  $gamePlayer.placeAt(flower.px, 1152)
  playUntil(
    () => flower.characterName() === ';evil_purple_flower_break',
    () => [],
  )
  playUntil(
    () => eye().state === Eye.dazed,
    step => {
      const bomb = flies()
      if (!bomb) return []
      const place = bomb.px - 50
      const isThere = Math.abs($gamePlayer.px - place) <= 8
      const strikes = bomb._vy > 2 && bomb.py > 955 && step % 8 < 4
      return ['up', isThere ? '' : $gamePlayer.px < place ? 'right' : 'left', strikes ? 'attack' : '']
    },
  )
})

test('a dumpling that is struck as small as can be bursts on the shutter beside the wall, and reaches the eye', async () => {
  const play = await standBeforeIt(-1)
  const bomb = new Game_VoziBombPartner()
  bomb.initBombWall($gameVozi)
  for (let strokes = 0; strokes < 5; strokes++) bomb.shrink()
  bomb.placeAt(1400, event(ids.eye).py)
  Object.assign(bomb, { _vx: 3, _vy: 0 })
  $gameMap.createCharacter(bomb)
  play.step(60)
  expect([bomb.bombLevel(), eye().state]).toEqual([1, Eye.dazed])
})

test('it slides in, nods off, sinks, and leaves a bell, a stone and the way to the tower', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 17, "x": 2, "y": 11 }'))
  $gameVozi.setRemove(false)
  const state = () => [
    $gameSwitches.value(switches.wallFights),
    $gameSwitches.value(switches.wallBeaten),
    $gameVozi._aiState,
  ]
  const { usual, stoneWall } = AiState
  play.step(30)
  expect(state()).toEqual([false, false, usual])
  $gamePlayer.placeAt(1080, 1152)
  play.step(900)
  expect([state(), eye().state, event(ids.wall).px]).toEqual([[true, false, stoneWall], Eye.open, 1560])

  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
  const ball = new Game_WallDivisionBullet()
  ball.placeAt(1500, 900)
  $gameMap.createCharacter(ball)
  event(ids.eye).requestDamage(99999)
  play.step(120)
  expect([state(), event(ids.remains).px]).toEqual([[false, true, usual], 1560])
  // nobody would see it come while the picture is at the wall
  expect($gameMap.madeOf(Game_WallDivisionBullet)).toEqual([])
  play.step(1500)
  expect($gameSelfSwitches.value([17, ids.remains, 'B'])).toBe(true)
  expect($gamePlayer.actor().isStoneEquip(Stone.upDash)).toBe(true)
})
