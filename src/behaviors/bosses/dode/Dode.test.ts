import { beforeEach, describe, expect, it, test } from 'vitest'
import { behaves } from '../../../../content/world/events/commands.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameSystem } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import type { GameRun } from '../../../model/GameRun.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../../physics/testing/yard.ts'
import { learn } from '../../../statem/testing/arena.ts'
import type { Dode } from './Dode.ts'
import { Game_DodeShield } from './missiles.ts'

const floor = 1152
const middle = 960
const Story = { bossRoom: 173, satDown: 231, sits: 232, hasBegun: 237, leavesHerAlone: 239 } as const
const skills = [
  'chair_off',
  'sitdown',
  'sitdown2',
  'jumpattack',
  'circle_bullet',
  'laser',
  'laser_v',
  'laser_hv',
  'laser_h',
  'jump_rotate_attack',
  'z_attack',
  ...['lockon_boom', 'dash', 'rotate_attack', 'normal_attack', 'jump_normal_attack'].flatMap(name => [
    name,
    `${name}_easy`,
    `${name}_hard`,
  ]),
]

let run: GameRun
let she: Game_Event
let behavior: Dode
/** Her skills in the order in which they begin. */
let log: string[]

/** She in the middle of a room 1920 pixels wide, the heroine so far to her left. */
function begin(difficulty: number, away: number, ...on: number[]): void {
  learn(
    skills.map(name => `dode_${name}`),
    { time: 30, cd: 0, breakPriority: 1 },
  )
  const her = { x: 9, y: 11, pages: [page([behaves(194, 694, { skipSmoothfloor: true })])] }
  run = beginMadeUpGame([
    madeUpMap([], { width: 20, height: 13 }),
    madeUpMap([her], { width: 20, height: 13 }),
  ])
  $gameSystem._difficulty = difficulty
  for (const id of on) $gameSwitches.set(id, true)
  $gamePlayer.reserveTransfer(2, 3, 11)
  run.until(() => $gameMap.mapId() === 2)
  layGround(block(0, floor, 1920, 1248), block(0, 0, 24, floor), block(1896, 0, 1920, floor))
  she = $gameMap.event(1) as Game_Event
  behavior = she.statemBehavior() as Dode
  $gamePlayer.placeAt(she.px - away, floor)
  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
  log = []
}

function step(count = 1): void {
  for (let i = 0; i < count; i++) {
    const before = she.fightState._bodyAttacking
    run.step()
    const now = she.fightState._bodyAttacking
    if (now && now !== before) log.push(now.replace('dode_', ''))
  }
}

const until = (isDone: () => boolean, within?: number) => run.until(isDone, { within, move: () => step() })

describe('in her chair', () => {
  it.each([
    [280, [] as number[], false],
    [279, [], true],
    [100, [Story.leavesHerAlone], false],
  ])('%d pixels from her, with switches %j: she gets up: %s', (away, on, getsUp) => {
    begin(0, away, Story.sits, ...on)
    expect([she.px, she.py, she.isInvincible()]).toEqual([middle, 1132, true])
    $gamePlayer.placeAt(middle - away, floor)
    step(40)
    expect([behavior.isStarted, $gameSwitches.value(Story.hasBegun)]).toEqual([getsUp, getsUp])
    expect($gamePlayer.isBossScoreRecording()).toBe(getsUp)
  })
})

test('half asleep she goes round the same five', () => {
  begin(1, 200, Story.bossRoom)
  until(() => log.length >= 7)
  expect(log.slice(0, 7)).toEqual([
    'jumpattack',
    'circle_bullet',
    'lockon_boom_hard',
    'dash_hard',
    'laser',
    'jumpattack',
    'circle_bullet',
  ])
})

describe('beaten once', () => {
  it('she sits down in the dark, and gets up with all her strength', () => {
    begin(0, 200, Story.sits)
    until(() => behavior.isStarted && !she.isBodyAttacking())
    $gameMap.setBossEvent(1)
    she.requestDamage(9999)
    expect(she.battleObject()!.hp).toBe(1)
    until(() => $gameSwitches.value(Story.satDown))
    expect([she.px, she.py, $gameMap.bossEvent(), $gameSwitches.value(Story.sits)]).toEqual([
      middle,
      1132,
      undefined,
      false,
    ])
    expect([$gamePlayer.isBossScoreRecording(), log.at(-1)]).toEqual([false, 'sitdown'])
    until(() => behavior.step === 1)
    const { hp, mhp, immueDeath } = she.battleObject()!
    expect([hp, immueDeath, $gameMap.bossEvent(), $gameSwitches.value(Story.sits)]).toEqual([
      mhp,
      false,
      she,
      true,
    ])
    she.requestDamage(9999)
    expect(she.isDeath()).toBe(true)
  })

  it('she is beaten for good in the boss room', () => {
    begin(0, 200, Story.bossRoom)
    step(5)
    she.requestDamage(9999)
    expect(she.isDeath()).toBe(true)
  })

  it('she has got up already when the story says so', () => {
    begin(0, 200)
    expect(she.battleObject()!.hp).toBe(1)
    until(() => behavior.step === 1)
    expect(she.battleObject()!.hp).toBe(she.battleObject()!.mhp)
  })
})

describe('awake', () => {
  beforeEach(() => {
    begin(0, 100, Story.bossRoom)
    behavior.statueEnterStep1(she)
    behavior.step1Skill1Counter = 2
  })

  /** Where the heroine is, from her. */
  const at = (dx: number, dy: number) => {
    she.placeAt(middle, floor)
    $gamePlayer.placeAt(middle + dx, floor + dy)
    behavior.doPState1(she)
    return she.fightState._bodyAttacking.replace('dode_', '')
  }

  it.each([
    [100, 0, 'normal_attack'],
    [-100, 0, 'normal_attack'],
    [10, 0, 'rotate_attack'],
    [0, -150, 'rotate_attack'],
    [120, -60, 'jump_normal_attack'],
    [300, 0, ''],
  ])('to somebody %d aside and %d above she answers with "%s"', (dx, dy, skill) => {
    expect(at(dx, dy)).toBe(skill)
  })

  it('comes out of the air where somebody was who is out of her reach', () => {
    at(300, -400)
    expect(behavior.isBlinking).toBe(true)
    $gamePlayer.placeAt(500, floor)
    until(() => !behavior.isBlinking, 80)
    expect(she.px).toBeGreaterThan(450)
    expect(she.px).toBeLessThan(550)
  })

  it('dives while her strokes rest', () => {
    behavior.step1Skill1Counter = 0
    $gamePlayer.placeAt(middle - 100, floor)
    until(() => log.includes('z_attack'))
    expect([behavior.step1Skill234Counter, ...log.slice(-2)]).toEqual([5, 'jump_rotate_attack', 'z_attack'])
  })

  it('aims as the heroine stands to her', () => {
    behavior.step1Skill1Counter = 0
    expect(at(400, 0)).toBe('laser_h')
    she.endBodyAttack(false)
    expect(at(-300, -300)).toBe('laser_hv')
    she.endBodyAttack(false)
    behavior.step1Skill1Counter = 0
    expect(at(20, -400)).toBe('laser_v')
  })
})

test('under her blanket blows do her good; only the hardest difficulty has one', () => {
  begin(1, 200, Story.bossRoom)
  behavior.statueEnterStep1(she)
  behavior.isStarted = true
  step(3)
  const [shield] = $gameMap.madeOf(Game_DodeShield)
  expect(behavior.overrideBeAttackDamage(she, 12)).toBe(-12)
  shield!.battleObject()!.hp = 0
  expect(behavior.overrideBeAttackDamage(she, 12)).toBe(12)
  begin(0.5, 200, Story.bossRoom)
  behavior.statueEnterStep1(she)
  step(30)
  expect($gameMap.isAnyConstructorExist(Game_DodeShield)).toBe(false)
})
