import { beforeEach, describe, expect, it } from 'vitest'
import { behaves, numbers } from '../../../../content/world/events/commands.ts'
import { AttackFrame } from '../../../combatdata/skills/AttackFrame.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../engine/model/game.ts'
import type { HeadlessRun } from '../../../engine/model/headless/HeadlessRun.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../../physics/testing/yard.ts'
import { learn } from '../../../statem/testing/arena.ts'
import { Game_BallLighting, Game_VolmiraShieldRecover } from './missiles.ts'
import { Control } from './moves.ts'
import type { Volmira } from './Volmira.ts'

const floor = 768
const varied = ['line_attack', 'lightning_boom', 'wall_attack', 'prop_down_attack', 'head_attack']
/**
 * 17 names: two that don't vary, and five with a plain, a hard and an easy form.
 */
const skills = ['stage2', 'stone_attack', ...varied.flatMap(name => [name, `${name}_hard`, `${name}_easy`])]

let run: HeadlessRun
let boss: Game_Event
let current: Game_Event
let behavior: Volmira

/** In a room 1920 pixels wide: she at 1200, the heroine at 700. */
beforeEach(() => {
  learn(
    skills.map(name => `volmira_${name}`),
    { image: ';strikes', jumpimage: ';strikes', time: 20, cd: 9999 },
  )
  AttackFrame.info('volmira_stage2')!.action = [{ type: 'volmira_stage2', delay: 10, para: [] }]
  // The two events name each other in `factorA`: the first is the boss, the second her current.
  run = beginMadeUpGame([
    madeUpMap(
      [
        { x: 12, y: 7, pages: [page([behaves(65, 109), numbers('factorA', 2)])] },
        { x: 12, y: 7, pages: [page([behaves(66, 112), numbers('factorA', 1)])] },
      ],
      { width: 20, height: 9 },
    ),
  ])
  // A floor, and a wall 24 pixels wide at either end for her to run against.
  layGround(block(0, floor, 1920, 864), block(0, 0, 24, floor), block(1896, 0, 1920, floor))
  boss = $gameMap.event(1) as Game_Event
  current = $gameMap.event(2) as Game_Event
  boss.placeAt(1200, floor)
  $gamePlayer.placeAt(700, floor)
  $gamePlayer.battleObject().addBuff('invincible', 99999)
  behavior = boss.statemBehavior() as Volmira
})

function beginSecondPhase(difficulty: number): void {
  $gameSystem._difficulty = difficulty
  boss.requestDamage(9999)
  // Stops at the very step in which the phase changes, so the steps that tests count afterwards
  // start from there. The limit turns a change that never comes into a failure.
  for (let i = 0; i < 2000 && behavior.stage === 0; i++) run.step()
  expect(behavior.stage).toBe(1)
}

it.each([
  [-1, -80],
  [0, 0],
  [0.5, 70],
  [1, 140],
])(
  'at difficulty %d no blow, however hard, is her last, and she comes back with %d HP more',
  (difficulty, more) => {
    // Read before the difficulty is set, as the base to which the second phase's HP are compared.
    const { mhp } = boss.battleObject()!
    $gameSystem._difficulty = difficulty
    boss.requestDamage(9999)
    run.steps(2)
    boss.requestDamage(9999)
    run.steps(2)
    // Two blows far above her HP leave 1 in the first phase.
    expect(boss.battleObject()!.hp).toBe(1)
    beginSecondPhase(difficulty)
    const { hp, _buff } = boss.battleObject()!
    // The empty list shows that the anti_stagger of the change is gone by now.
    expect([hp, _buff.map(({ name }) => name)]).toEqual([mhp + more, []])
    expect($gameMap.isNight()).toBe(true)
    boss.requestDamage(9999)
    run.steps(2)
    // In the second phase the same blow does kill her, and her current dies with her.
    expect([boss.isDeath(), current.isDeath()]).toEqual([true, true])
  },
)

describe('under current', () => {
  beforeEach(() => {
    // The current needs the hardest difficulty. Its counter starts at the limit of 1300, so it is
    // due almost at once and 300 steps are enough.
    beginSecondPhase(1)
    for (let i = 0; i < 300 && !behavior.emState; i++) run.step()
    expect([behavior.emState, boss.isInvincible(), current.isInvincible()]).toEqual([true, true, false])
  })

  it('she is on her guard when it ends by itself, and sparks fly', () => {
    // One short of the 1500 at which the current ends, which saves running them all.
    behavior.emStateEndCounter = 1499
    run.steps(2)
    expect([behavior.emState, boss.isInvincible(), boss.battleObject()!.getBuffVal('def_up')]).toEqual([
      false,
      false,
      0.75,
    ])
    expect($gameMap.bullets()).toHaveLength(8)
  })

  it('a field breaks it, and hurts her', () => {
    const { hp } = boss.battleObject()!
    boss.requestStagger(5)
    run.step()
    // 20 is the damage that the broken current does to her; she gets it although she was
    // invincible.
    expect([behavior.emState, boss.isInvincible(), hp - boss.battleObject()!.hp]).toEqual([false, false, 20])
    // Sparks belong to the current's natural end, not to a broken one.
    expect($gameMap.bullets()).toHaveLength(0)
  })
})

it('she runs from wall to wall until something makes her stagger', () => {
  // Below the hardest difficulty the wait for a rush starts at 0, so the first comes early in the
  // phase.
  beginSecondPhase(0)
  const seen: number[] = []
  for (let i = 0; i < 300; i++) {
    run.step()
    // Notes a state when it changes, not how long it lasts.
    if (seen.at(-1) !== behavior.state) seen.push(behavior.state)
  }
  const { awayToRush, headPause, headAttack, pause } = Control
  expect(seen.slice(seen.indexOf(awayToRush), seen.indexOf(awayToRush) + 5)).toEqual([
    awayToRush,
    headPause,
    headAttack,
    headPause,
    headAttack,
  ])
  boss.requestStagger(5)
  run.steps(40)
  expect(behavior.state).toBe(pause)
})

// The lightning's counter starts at 800, so a period of 1200 leaves 400 steps and one of 900
// leaves 100. The orb comes 100 before the lightning, and not at all on the easiest difficulty.
it.each([
  [-1, 0, 400],
  [0, 1, 400],
  [1, 1, 100],
])('at difficulty %d, %d orb waits for lightning that comes after %d steps', (difficulty, orbs, steps) => {
  beginSecondPhase(difficulty)
  // Three steps short there must be no ball yet; the four below carry the counter past the mark.
  run.steps(steps - 3)
  expect([
    $gameMap.madeOf(Game_VolmiraShieldRecover).length,
    $gameMap.madeOf(Game_BallLighting).length,
  ]).toEqual([orbs, 0])
  run.steps(4)
  expect($gameMap.madeOf(Game_BallLighting)).toHaveLength(1)
})
