import { beforeEach, describe, expect, it } from 'vitest'
import { behaves, numbers } from '../../../../content/world/events/commands.ts'
import { AttackFrame } from '../../../combatdata/skills/AttackFrame.ts'
import { nameOf } from '../../../engine/model/classes.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameSystem } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import type { GameRun } from '../../../model/GameRun.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../../physics/testing/yard.ts'
import { learn } from '../../../statem/testing/arena.ts'
import type { Marigold } from './Marigold.ts'

const floor = 768
const storySwitch = 27
const hardest = 1
const cloneIds = [2, 3]
const varied = ['fast_move_ready', 'up_attack', 'down_attack', 'black_hole']
const skills = ['attack', 'summon', ...varied, ...varied.map(name => `${name}_hard`)]

let run: GameRun
let boss: Game_Event
let behavior: Marigold

/** In a room 2304 pixels wide: she at 1500, the heroine at 1200, and two clones that nobody has called yet. */
beforeEach(() => {
  learn(
    skills.map(name => `orange_cat_${name}`),
    { jumpimage: ';strikes', cd: 300 },
  )
  AttackFrame.info('orange_cat_summon')!.action = [{ type: 'orange_cat_summon', delay: 5, para: cloneIds }]
  const clone = { y: 7, pages: [page([behaves(33, 59), numbers('factorA', 60)])] }
  run = beginMadeUpGame([
    madeUpMap(
      [
        { x: 15, y: 7, pages: [page([behaves(32, 58)])] },
        { x: 4, ...clone },
        { x: 20, ...clone },
      ],
      { width: 24, height: 9 },
    ),
  ])
  layGround(block(0, floor, 2304, 864))
  boss = $gameMap.event(1) as Game_Event
  boss.placeAt(1500, floor)
  $gamePlayer.placeAt(1200, floor)
  behavior = boss.statemBehavior() as Marigold
  for (const id of cloneIds) ($gameMap.event(id) as Game_Event).initToDeath()
  run.steps(2)
  $gameSwitches.set(storySwitch, true)
})

const skill = () => boss.fightState._bodyAttacking
const clones = () => cloneIds.map(id => $gameMap.event(id) as Game_Event)
const face = (who: { setDirection(direction: number): void }, side: 'left' | 'right') =>
  who.setDirection(side === 'left' ? 4 : 6)

describe('her gaze', () => {
  const hp = () => $gamePlayer.battleObject()._hp

  beforeEach(() => {
    for (const name of skills) boss.setCD(`orange_cat_${name}`, 9999)
    behavior.eyesOpen = true
    face(boss, 'left')
    face($gamePlayer, 'right')
    $gamePlayer.battleObject().addBuff('invincible', 9999)
  })

  it('hurts whoever looks back for too long, again and again, however safe she is', () => {
    const before = hp()
    run.steps(21)
    expect(hp()).toBe(before)
    run.steps(2)
    expect([before - hp(), $gamePlayer.isStagger()]).toEqual([15, false])
    run.steps(60)
    expect(before - hp()).toBe(30)
  })

  it.each(['away', 'from behind her'])('does nothing to who looks %s', how => {
    const before = hp()
    run.steps(18)
    if (how === 'away') face($gamePlayer, 'left')
    else $gamePlayer.placeAt(1700, floor)
    run.steps(2)
    face($gamePlayer, 'right')
    if (how === 'away') run.steps(18)
    else run.steps(100)
    expect(hp()).toBe(before)
  })

  it.each([
    [-1, 180, 460],
    [0, 210, 410],
    [0.5, 240, 360],
  ])('opens and shuts at difficulty %d after %i and %i steps', (difficulty, open, shut) => {
    $gameSystem.setDifficulty(difficulty)
    for (const [steps, isOpen] of [
      [open, true],
      [shut, false],
    ] as const) {
      run.steps(steps)
      expect([behavior.eyesOpen, boss.specProgressVisible()]).toEqual([isOpen, !isOpen])
      run.steps(1)
      expect(behavior.eyesOpen).toBe(!isOpen)
    }
  })

  it('stops humming when she is beaten', () => {
    run.steps(5)
    expect($gameMap._randLoopBuffers).toHaveLength(1)
    boss.requestDamage(9999)
    run.steps(2)
    expect($gameMap._randLoopBuffers).toHaveLength(0)
  })
})

it('runs up to who is far off, and strikes where she was', () => {
  $gamePlayer.placeAt(700, floor)
  run.steps(2)
  expect(skill()).toBe('orange_cat_fast_move_ready')
  $gamePlayer.placeAt(200, floor)
  run.steps(100)
  expect(Math.abs(boss.px - 800)).toBeLessThan(60)
  expect(boss.isAttackCD('orange_cat_attack')).toBe(true)
})

it('leaps at who is nearer, and strikes from up there', () => {
  run.steps(2)
  run.until(() => !boss.isGrounding())
  run.until(() => skill() !== '' || boss.isGrounding())
  expect([skill(), floor - boss.py > 250]).toEqual(['orange_cat_down_attack', true])
})

it('opens one hole at a time, and only when half of her HP is gone', () => {
  boss.setCD('orange_cat_down_attack', 9999)
  run.steps(30)
  expect(skill()).toBe('')
  boss.battleObject()!.hp *= 0.4
  run.steps(2)
  expect(skill()).toBe('orange_cat_black_hole')
})

describe('her clones', () => {
  beforeEach(() => {
    $gameSystem.setDifficulty(hardest)
    for (const name of ['down_attack_hard', 'black_hole_hard']) boss.setCD(`orange_cat_${name}`, 9999)
    behavior.summonSkillStartCD = 0
  })

  it('come when she calls, and go to her when they are ripe', () => {
    run.steps(2)
    expect([clones().map(clone => clone.isDeath()), $gameMap.specProgressVisible()]).toEqual([
      [true, true],
      false,
    ])
    run.steps(78)
    expect(clones().map(clone => [clone.isDeath(), clone.opacity()])).toEqual([
      [false, 255],
      [false, 255],
    ])
    boss.setCD('orange_cat_summon', 9999)
    boss.battleObject()!.hp -= 100
    const hurt = boss.battleObject()!.hp
    clones()[0]!.battleObject()!.hp = 0
    run.steps(500)
    const orbs = () => $gameMap.dynamicCharacters().filter(body => nameOf(body) === 'Game_BossRecover')
    expect([clones()[1]!.isDeath(), orbs().length]).toEqual([true, 1])
    run.steps(200)
    expect([boss.battleObject()!.hp - hurt, $gameMap.specProgressVisible()]).toEqual([29, false])
  })

  it('fall with her', () => {
    run.steps(80)
    boss.requestDamage(9999)
    run.steps(2)
    expect([clones().every(clone => clone.isDeath()), $gameMap.specProgressVisible()]).toEqual([true, false])
  })
})
