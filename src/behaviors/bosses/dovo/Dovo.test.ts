import { describe, expect, it } from 'vitest'
import { behaves, numbers } from '../../../../content/world/events/commands.ts'
import { AttackFrame } from '../../../combatdata/skills/AttackFrame.ts'
import { nameOf } from '../../../engine/model/classes.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameSystem } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import type { GameRun } from '../../../model/GameRun.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../../physics/testing/yard.ts'
import { learn } from '../../../statem/testing/arena.ts'
import type { Dovo } from './Dovo.ts'
import { Game_Dovo2EyesBall } from './eye.ts'
import { Game_Dovo2BlackBullet } from './missiles.ts'

const floor = 1056
const bossRoom = 173
const places = [2, 3, 4]
const skills = `floating_eye_closed vertical_bullet lightning_summon backflip down_dash dash_attack
  magic_bullet_summon lockon_attack resist dode_awake normal_attack_front normal_attack_up
  normal_attack_down`.split(/\s+/)

let run: GameRun
let boss: Game_Event
let behavior: Dovo
const falseSelves = () => $gameMap.dynamicCharacters().filter(body => nameOf(body) === 'Game_Dovo2FakeBody')
const count = (name: string) => $gameMap.dynamicCharacters().filter(body => nameOf(body) === name).length
const skill = () => boss.fightState._bodyAttacking.replace('dovo2_', '')

/** In a room 1920 pixels wide: she in the middle, the heroine at 600, out of reach. */
function begin(difficulty = 0, isRematch = false): void {
  learn(
    skills.flatMap(name => ['', '_easy', '_hard'].map(variant => `dovo2_${name}${variant}`)),
    { time: 30, cd: 0 },
  )
  const witch = {
    x: 9,
    y: 10,
    pages: [page([behaves(199, 699, { skipSmoothfloor: true }), numbers('factorB', places)])],
  }
  const place = (x: number) => ({ x, y: 4, pages: [page([])] })
  run = beginMadeUpGame([madeUpMap([witch, place(3), place(9), place(16)], { width: 20, height: 12 })])
  $gameSystem._difficulty = difficulty
  if (isRematch) $gameSwitches.set(bossRoom, true)
  layGround(block(0, floor, 1920, 1152))
  boss = $gameMap.event(1) as Game_Event
  boss.placeAt(960, floor)
  $gamePlayer.placeAt(600, floor)
  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
  behavior = boss.statemBehavior() as Dovo
  run.steps(2)
}

/** From the end of one skill to the next, and which that is. */
function nextSkill(): string {
  run.until(() => skill() === '')
  run.until(() => skill() !== '')
  return skill()
}

it.each([
  [-1, 120, '_easy'],
  [0, 84, ''],
  [0.5, 60, '_hard'],
])(
  'at difficulty %d she waits %d steps, and goes round five skills; weary, six',
  (difficulty, wait, form) => {
    begin(difficulty)
    expect([skill(), boss.isInvincible()]).toEqual(['floating_eye_closed', true])
    behavior.start(boss)
    expect(Math.abs(run.until(() => behavior.isBlinking) - wait)).toBeLessThanOrEqual(2)
    const five = [
      'vertical_bullet',
      `dash_attack${form}`,
      `lightning_summon${form}`,
      `backflip${form}`,
      `down_dash${form}`,
    ]
    expect(five.map(nextSkill)).toEqual(five)
    boss.battleObject()!.hp = boss.battleObject()!.mhp * 0.4
    expect([...five, 'magic_bullet_summon', five[0]].map(nextSkill)).toEqual([
      ...five,
      'magic_bullet_summon',
      five[0],
    ])
  },
)

it('among her false selves she stands elsewhere each time, looks as they do, and they see her dash off', () => {
  begin()
  behavior.start(boss)
  for (const id of [...places, places[0]!]) {
    behavior.skillIndex = 1
    run.until(() => behavior.state === 1)
    run.steps(3)
    const looks = [boss, ...falseSelves()].map(body => body.characterName())
    expect([boss.px, looks]).toEqual([$gameMap.event(id)!.px, Array(3).fill(';dovo2_move')])
    run.until(() => behavior.state === 0)
    run.until(() => falseSelves().length === 0)
  }
})

describe('blows', () => {
  it.each([
    [-1, '', 10],
    [0, '', 5],
    [0, 'dovo2_backflip', 10],
    [1, '', 5],
  ])('at difficulty %d, in the skill "%s", take %d of 10', (difficulty, busy, taken) => {
    begin(difficulty)
    behavior.start(boss)
    run.steps(2)
    if (busy) boss.requestBodyAttack(busy)
    expect(boss.overrideBeAttackDamage(10)).toBe(taken)
    expect(skill()).toBe(busy ? 'backflip' : taken < 10 ? 'resist' : '')
  })

  it.each([
    ['front', 200, 0],
    ['up', 0, -200],
    ['down', 0, 200],
  ])('are answered where they come from: %s', (side, x, y) => {
    begin(1)
    const answer = `normal_attack_${side}`
    AttackFrame.info('dovo2_resist')!.action = [{ type: 'dovo2_resist', delay: 2, para: [] }]
    AttackFrame.info(`dovo2_${answer}`)!.breakPriority = 1
    behavior.start(boss)
    run.steps(2)
    boss.placeAt(960, 600)
    $gamePlayer.placeAt(960 + x, 600 + y)
    boss.overrideBeAttackDamage(10)
    run.steps(5)
    expect(skill()).toBe(answer)
  })

  it('never send her to sleep before somebody knows the end, but in a rematch they do', () => {
    begin()
    behavior.start(boss)
    const battleObject = boss.battleObject()!
    battleObject.hp = battleObject.mhp / 3 - 1
    expect([boss.overrideBeAttackDamage(10), battleObject.immueDeath]).toEqual([0, true])
    begin(0, true)
    boss.setupPageSettings()
    expect(boss.battleObject()!.immueDeath).toBe(false)
  })
})

describe('cues of the story', () => {
  it('end whatever she is about', () => {
    for (const isBlinking of [true, false]) {
      begin()
      behavior.start(boss)
      if (isBlinking) run.until(() => behavior.isBlinking)
      else boss.requestBodyAttack('dovo2_backflip')
      behavior.performRabbitDollTransfer(boss)
      run.steps(200)
      expect([boss.px, skill(), boss.isInvincible()]).toEqual([960, '', true])
      // nothing more befalls her until the heroine is back
      behavior.performDodeAwake(boss)
      run.steps(100)
      expect(behavior.isWeakMode).toBe(false)
      behavior.cancelPerformRabbitDollTransfer(boss)
      const { hp } = boss.battleObject()!
      run.until(() => behavior.isWeakMode)
      expect([boss.battleObject()!.hp, skill()]).toEqual([hp / 2, 'dode_awake'])
      run.until(() => skill() === '')
      run.steps(2)
      expect(boss.isInvincible()).toBe(false)
    }
  })

  it('a heavy thought bursts when she is beaten, not when the story takes it away', () => {
    for (const [isForgotten, blasts] of [
      [true, 0],
      [false, 1],
    ] as const) {
      begin()
      behavior.start(boss)
      const thought = new Game_Dovo2BlackBullet(false)
      thought.setupOwner(1)
      thought.placeAt(1500, 900)
      $gameMap.createCharacter(thought)
      run.steps(5)
      if (isForgotten) thought.storyRemove()
      else {
        boss.battleObject()!.immueDeath = false
        boss.battleObject()!.hp = 0
      }
      run.steps(4)
      expect([count('Game_Dovo2BlackBullet'), count('Game_TobrelBoom')]).toEqual([0, blasts])
    }
  })
})

it.each([
  [0, 1600],
  [1, 1400],
])(
  'at difficulty %d her eye, struck often enough, closes for %d steps; without her it ends',
  (difficulty, steps) => {
    begin(difficulty)
    behavior.start(boss)
    run.until(() => count('Game_Dovo2EyesPupil') === 1)
    const eye = $gameMap.madeOf(Game_Dovo2EyesBall)[0]!
    eye.requestDamage(9999)
    run.steps(2)
    expect([eye.battleObject().hp, eye.isInvincible()]).toEqual([1, true])
    expect(Math.abs(run.until(() => !eye.isEyeClosed()) - steps)).toBeLessThanOrEqual(4)
    expect(eye.battleObject().hp).toBe(eye.battleObject().mhp)
    behavior.isWeakMode = true
    run.steps(40)
    expect(['Ball', 'Shadow', 'Skin', 'Pupil', 'Region'].map(part => count(`Game_Dovo2Eyes${part}`))).toEqual(
      Array(5).fill(0),
    )
  },
)

it('on the hardest difficulty whoever stays near her eye is called to account, and then left alone for a while', () => {
  begin(1)
  behavior.start(boss)
  run.until(() => skill() === 'lockon_attack')
  run.until(() => !behavior.waitingForLockonAttack)
  expect(run.until(() => skill() === 'lockon_attack')).toBeGreaterThan(290)
})
