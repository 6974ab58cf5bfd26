import { beforeEach, describe, expect, it } from 'vitest'
import { behaves } from '../../../../content/world/events/commands.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import type { GameRun } from '../../../model/GameRun.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../../physics/testing/yard.ts'
import { learn } from '../../../statem/testing/arena.ts'
import type { MeasuringDoll } from './MeasuringDoll.ts'
import {
  Game_DizoBlueBallBoom,
  Game_DizoDollLaser,
  Game_DizoShield,
  Game_MechineNeedlesBall,
} from './missiles.ts'

const floor = 864
const prefix = 'dizo_doll_'
const alike = ['red_ball', 'laser_summon', 'blue_ball', 'blue_ball_summon']
const varied = ['ball_summon', 'down_dash', 'dash']

let run: GameRun
let boss: Game_Event
let behavior: MeasuringDoll
/** In a room 1920 pixels wide: she at 1400, the heroine at 600, looking right. */
function begin(difficulty: number): void {
  learn(
    [...alike, ...varied.flatMap(name => ['', '_easy', '_hard'].map(ending => name + ending))].map(
      name => prefix + name,
    ),
    { time: 70, cd: 0 },
  )
  run = beginMadeUpGame([
    madeUpMap([{ x: 9, y: 8, pages: [page([behaves(155, 655, { skipSmoothfloor: true })])] }], {
      width: 20,
      height: 10,
    }),
  ])
  $gameSystem._difficulty = difficulty
  layGround(block(0, floor, 1920, 960), block(0, 0, 24, floor), block(1896, 0, 1920, floor))
  boss = $gameMap.event(1) as Game_Event
  boss.placeAt(1400, floor)
  $gamePlayer.placeAt(600, floor)
  $gamePlayer.setDirection(6)
  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
  behavior = boss.statemBehavior() as MeasuringDoll
  run.steps(4)
}

/** Where she is as each of her skills begins, from the present one on. */
function skills(count: number): [name: string, x: number][] {
  const seen: [string, number][] = []
  let last = ''
  run.until(() => {
    const skill = boss.fightState._bodyAttacking
    if (skill && skill !== last) seen.push([skill.replace(prefix, ''), boss.px])
    last = skill
    return seen.length === count
  })
  return seen
}

it.each([
  [-1, '_easy', 4],
  [0, '', 4],
  [0.5, '_hard', 5],
  [1, '_hard', 6],
])('at difficulty %d her round is always the same', (difficulty, ending, spools) => {
  begin(difficulty)
  run.steps(60)
  expect([behavior.state, boss.isInvincible()]).toEqual([0, true])
  behavior.start(boss)
  const [dive, dash] = [`down_dash${ending}`, `dash${ending}`]
  const dives = [dive, dive, dive, dash]
  const round = [
    'red_ball',
    'laser_summon',
    ...Array(spools).fill(`ball_summon${ending}`),
    ...dives,
    ...dives,
    'blue_ball',
    'blue_ball_summon',
    'red_ball',
  ]
  const seen = skills(round.length)
  expect(seen.map(([name]) => name)).toEqual(round)
  const places = (name: string) => seen.filter(([skill]) => skill === name).map(([, x]) => x)
  // in the middle; behind Tobrel; over her head; from both sides
  expect(places('laser_summon')).toEqual([960])
  expect(places(`ball_summon${ending}`)).toEqual(Array(spools).fill(504))
  expect(places(dive)).toEqual(Array(6).fill(600))
  expect(places(dash)).toEqual([-96, 2016])
})

it.each([
  [100, 196],
  [1820, 1724],
])('beside the wall, at %d, there is only one side to appear on', (x, appears) => {
  begin(0)
  $gamePlayer.placeAt(x, floor)
  $gamePlayer.setDirection(x < 960 ? 6 : 4)
  behavior.start(boss)
  behavior.currentSkillIndex = 2
  expect(skills(1)).toEqual([['ball_summon', appears]])
})

it.each([
  [-1, 600],
  [0, 432],
])('at difficulty %d the red ball comes to rest at %d', (difficulty, target) => {
  begin(difficulty)
  behavior.start(boss)
  run.until(() => behavior.followTime > 0)
  expect(behavior.followTargetX).toBe(target)
  run.until(() => behavior.followCount === 1)
  expect(boss.px).toBe(target)
  expect(boss.py).toBeLessThanOrEqual(floor - 32)
})

describe('below 60 % of her HP', () => {
  it.each([
    [-1, []],
    [0, [[-1, 0]]],
    [
      1,
      [
        [0, -1],
        [0, 1],
      ],
    ],
  ])('at difficulty %d, pincushions roll round the room', (difficulty, ways) => {
    begin(difficulty)
    behavior.start(boss)
    boss.battleObject()!._hp *= 0.55
    run.steps(4)
    const balls = $gameMap.madeOf(Game_MechineNeedlesBall) as Game_MechineNeedlesBall[]
    expect(balls.map(ball => [ball._directionX, ball._directionY])).toEqual(ways)
    run.steps(90)
    const [ball] = balls
    if (!ball) return
    expect([Math.sign(ball._vx), Math.sign(ball._vy)]).toEqual(ways[0])
    boss.requestRealDamage(9999)
    run.steps(4)
    expect($gameMap.madeOf(Game_MechineNeedlesBall)).toEqual([])
  })
})

describe('on the hardest difficulty', () => {
  beforeEach(() => {
    begin(1)
    behavior.start(boss)
    run.steps(6)
  })

  it('a shield takes five blows, however hard, and comes back', () => {
    const [shield] = $gameMap.madeOf(Game_DizoShield) as Game_DizoShield[]
    expect(boss.isInvincible()).toBe(true)
    expect([0.5, 1, 2, 99].map(damage => shield!.overrideBeAttackDamage(damage))).toEqual([0, 0, 1, 1])
    for (let i = 0; i < 5; i++) shield!.requestDamage(1)
    const { hp } = boss.battleObject()!
    run.until(() => $gameMap.madeOf(Game_DizoShield).length === 0, { within: 60 })
    run.steps(2)
    expect([boss.isInvincible(), boss.battleObject()!.hp]).toEqual([false, hp - 20])
    run.steps(300)
    expect([boss.battleObject()!.hasSpecProgress, boss.specProgressVisible()]).toEqual([true, true])
    expect(boss.specProgress()).toBeCloseTo(0.25, 1)
    const gone = run.until(() => $gameMap.madeOf(Game_DizoShield).length > 0)
    expect(Math.abs(gone - 900)).toBeLessThan(8)
  })

  it('two lines leave only the way that she has dashed along', () => {
    behavior.currentSkillIndex = 3
    behavior.stateRepeat = 3
    run.until(() => $gameMap.madeOf(Game_DizoDollLaser).length > 0)
    const lines = $gameMap.madeOf(Game_DizoDollLaser) as Game_DizoDollLaser[]
    const targets = [...new Set(lines.map(line => line._targetY))].sort()
    expect([lines.length, targets[1]! - targets[0]!]).toEqual([40, 192])
    boss.requestRealDamage(9999)
    run.steps(4)
    expect($gameMap.madeOf(Game_DizoDollLaser)).toEqual([])
  })
})

it('a bar of the map tells when the blue ball bursts', () => {
  begin(0)
  behavior.start(boss)
  behavior.currentSkillIndex = 4
  run.until(() => behavior.state === 10)
  run.steps(35)
  expect($gameMap.specProgressVisible()).toBe(true)
  expect($gameMap.specProgress()).toBeCloseTo(0.5, 1)
  run.until(() => behavior.state !== 10)
  expect($gameMap.specProgressVisible()).toBe(false)
})

it('she bursts twice, and almost fills the room', () => {
  begin(0)
  behavior.start(boss)
  behavior.currentSkillIndex = 5
  const blasts = new Set<unknown>()
  let widest = 0
  run.until(() => behavior.state === 11)
  run.until(() => {
    for (const blast of $gameMap.madeOf(Game_DizoBlueBallBoom) as Game_DizoBlueBallBoom[]) {
      blasts.add(blast)
      widest = Math.max(widest, blast.hitOffsetL())
    }
    return behavior.state !== 11
  })
  expect(blasts.size).toBe(2)
  expect(widest).toBeGreaterThan(690)
})
