import { beforeEach, describe, expect, it } from 'vitest'
import { behaves, numbers } from '../../../../content/world/events/commands.ts'
import { AttackFrame } from '../../../combatdata/skills/AttackFrame.ts'
import { nameOf } from '../../../engine/model/classes.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameSystem, $gameVozi } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import type { GameRun } from '../../../model/GameRun.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../../physics/testing/yard.ts'
import { learn } from '../../../statem/testing/arena.ts'
import type { Durod } from './Durod.ts'
import { Game_DurodShieldBoom } from './missiles.ts'

const floor = 816
const [shieldId, gemId, caseId, firstBall, firstSign, picture] = [2, 4, 5, 6, 11, 16]
const skills = ['stun', 'dizzy', 'summon_stone', 'normal_attack', 'jump_attack', 'attack_gold', 'attack_wood']
const moreSkills = ['attack_water', 'fire_attack', 'attack_stone']
const elements = ['gold', 'wood', 'water', 'fire', 'soil']

let run: GameRun
let boss: Game_Event
let behavior: Durod
const event = (id: number) => $gameMap.event(id) as Game_Event
const gem = () => event(gemId)
const fairies = () =>
  $gameMap.dynamicCharacters().filter(body => nameOf(body).startsWith('Game_DurodFairy') && !body.isDeath())
const buffs = () => ['hp_resume', 'def_up'].map(name => boss.battleObject()!.getBuffVal(name))

/** In a room 1920 pixels wide: she at 1200, the heroine out of reach on the left. */
function begin(difficulty: number): void {
  learn(
    [...skills, ...moreSkills].map(name => `durod_${name}`),
    { time: 80, cd: 10 },
  )
  AttackFrame.info('durod_stun')!.breakPriority = 1
  const as = (behavior: number, template: number, ...more: ReturnType<typeof numbers>[]) => ({
    x: 9,
    y: 6,
    pages: [page([behaves(behavior, template, { skipSmoothfloor: true }), numbers('factorA', 1), ...more])],
  })
  const nothing = { x: 9, y: 6, pages: [page([])] }
  run = beginMadeUpGame([
    madeUpMap(
      [
        {
          x: 12,
          y: 7,
          pages: [
            page([
              behaves(104, 604),
              numbers('factorA', shieldId),
              numbers('factorB', [gemId, firstBall, firstSign]),
            ]),
          ],
        },
        as(106, 606),
        as(107, 607, numbers('factorB', [shieldId])),
        as(109, 609),
        as(108, 608, numbers('factorB', [picture, picture + 1, gemId])),
        ...elements.map(() => as(105, 605)),
        ...elements.map(() => nothing),
        nothing,
        nothing,
      ],
      { width: 20, height: 11 },
    ),
  ])
  $gameSystem._difficulty = difficulty
  for (const id of [1, shieldId, caseId]) event(id).respawn()
  layGround(block(0, floor, 1920, 1056), block(0, 0, 24, floor), block(1896, 0, 1920, floor))
  boss = event(1)
  boss.placeAt(1200, floor)
  $gamePlayer.placeAt(200, floor)
  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
  behavior = boss.statemBehavior() as Durod
}

const breakGem = () => {
  gem().battleObject()!.hp = 0
}

describe('in her first phase', () => {
  it('she waits for the story, then calls a fairy before anything else', () => {
    begin(0)
    run.steps(60)
    expect([behavior.stoneStep, boss.isBodyAttacking(), gem().isDeath()]).toEqual([0, false, true])
    behavior.start(boss)
    const seen = new Set<string>()
    run.until(() => {
      seen.add(boss.fightState._bodyAttacking)
      return fairies().length > 0
    })
    expect([...seen]).toEqual(['', 'durod_summon_stone'])
    expect([nameOf(fairies()[0]!), gem().isDeath()]).toEqual(['Game_DurodFairyGold', false])
  })

  it.each([
    [-1, 0.09, 0.9],
    [0, 0.1, 0.9],
    [0.5, 0.1, 0.9],
    [1, 0.07, 0],
  ])(
    'at difficulty %d she heals by %d and is guarded by %d, but for her dizzy spells',
    (level, heals, guard) => {
      begin(level)
      behavior.start(boss)
      run.until(() => fairies().length > 0)
      expect(buffs()[0]).toBeCloseTo(heals)
      expect(buffs()[1]).toBe(guard)
      run.until(() => !boss.isBodyAttacking())
      breakGem()
      run.until(() => boss.fightState._bodyAttacking === 'durod_dizzy')
      expect(buffs()[1]).toBe(0)
      expect(buffs()[0]).toBeCloseTo(level === 1 ? heals : 0)
      expect($gameMap.specProgress()).toBeGreaterThan(0)
      run.until(() => fairies().length > 1)
      expect([behavior.stoneStep, event(firstBall).isDeath(), $gameMap.specProgress()]).toEqual([2, true, 0])
    },
  )

  it('a broken gem waits until she can be dizzy', () => {
    begin(0)
    behavior.start(boss)
    run.until(() => fairies().length > 0 && !boss.isBodyAttacking())
    boss.setCD('durod_dizzy', 100)
    breakGem()
    run.steps(60)
    expect([behavior.stoneStep, event(firstBall).isDeath()]).toEqual([1, false])
    run.until(() => behavior.stoneStep === 2)
  })

  it('her gem lies open while no fairy teaches', () => {
    begin(0)
    behavior.start(boss)
    run.until(() => fairies().length > 0)
    run.steps(40)
    gem().requestDamage(5)
    const { mhp } = gem().battleObject()!
    expect([gem().battleObject()!.hp, event(caseId).opacity(), gem().opacity()]).toEqual([mhp, 255, 0])
    for (const fairy of fairies()) fairy.battleObject()!.hp = 0
    run.steps(60)
    gem().requestDamage(5)
    expect([gem().battleObject()!.hp, event(caseId).opacity(), gem().opacity()]).toEqual([mhp - 5, 0, 255])
  })

  it('she strikes by hand, and with a leap, in turn', () => {
    begin(0)
    behavior.start(boss)
    const seen: string[] = []
    let last = ''
    run.until(() => {
      const skill = boss.fightState._bodyAttacking
      if (skill && skill !== last) seen.push(skill)
      last = skill
      return seen.length === 5
    })
    expect(seen.slice(1)).toEqual([1, 0, 1, 0].map(i => `durod_${i ? 'jump' : 'normal'}_attack`))
  })

  it('she leaps at the heroine, also after she has gone back for it', () => {
    begin(0)
    behavior.start(boss)
    $gamePlayer.placeAt(900, floor)
    run.until(() => boss.fightState._bodyAttacking === 'durod_jump_attack')
    const side = Math.sign($gamePlayer.px - boss.px)
    expect([boss.ahead(), boss.fightState._bodyAttackFirstDirection]).toEqual([side, side < 0 ? 4 : 6])
  })

  it('tells once that now is the time, if the story lets her', () => {
    begin(0)
    $gameSwitches.set(141, true)
    behavior.start(boss)
    for (const isShown of [true, false]) {
      run.until(() => !gem().isDeath() && !boss.isBodyAttacking())
      breakGem()
      run.until(() => boss.fightState._bodyAttacking === 'durod_dizzy')
      expect($gameSwitches.value(142)).toBe(isShown)
      run.until(() => boss.fightState._bodyAttacking === 'durod_summon_stone')
      run.steps(2)
      expect($gameSwitches.value(142)).toBe(false)
    }
  })
})

describe('on the hardest difficulty', () => {
  beforeEach(() => {
    begin(1)
    behavior.start(boss)
    run.until(() => fairies().length > 0)
  })

  it('her shield is open for a moment in each stroke, and who uses it gets at the gem', () => {
    const isOpen: boolean[] = []
    run.until(() => boss.fightState._bodyAttacking === 'durod_jump_attack')
    for (let i = 0; i < 78; i++) {
      run.step()
      isOpen.push(!boss.isInvincible())
    }
    const from = isOpen.indexOf(true)
    expect(from).toBeGreaterThan(58)
    expect(isOpen.filter(Boolean).length).toBeGreaterThan(8)
    expect(isOpen.filter(Boolean).length).toBeLessThan(20)

    run.until(() => boss.fightState._bodyAttacking === 'durod_normal_attack')
    run.until(() => !boss.isInvincible())
    boss.requestDamage(5)
    run.steps(3)
    expect([boss.fightState._bodyAttacking, behavior.isStun]).toEqual(['durod_stun', true])
    run.steps(2)
    expect(gem().battleObject()!.getBuffVal('def_up')).toBe(0)
    run.until(() => !behavior.isStun)
    run.steps(2)
    expect(gem().battleObject()!.getBuffVal('def_up')).toBe(1)
  })

  it('it strikes back, whoever strikes it', () => {
    run.steps(20)
    const answers = [$gameVozi, $gamePlayer].map(striker => {
      event(shieldId).beHit(false, 0, striker)
      run.steps(2)
      return $gameMap.madeOf(Game_DurodShieldBoom).length
    })
    expect(answers).toEqual([1, 2])
  })
})

describe.each([0, 1])('in her second phase, at difficulty %d', level => {
  beforeEach(() => {
    begin(level)
    behavior.start(boss)
    run.until(() => fairies().length > 0 && !boss.isBodyAttacking())
    behavior.stoneStep = 5
    breakGem()
    run.steps(4)
  })

  it('nothing heals or covers her any more, and she gives one lesson after the other', () => {
    expect([behavior.isP2(), ...buffs(), event(shieldId).isDeath()]).toEqual([true, 0, 0, true])
    run.steps(30)
    expect(boss.isInvincible()).toBe(false)
    const seen: string[] = []
    run.until(() => {
      const skill = boss.fightState._bodyAttacking
      if (skill && skill !== seen.at(-1)) seen.push(skill)
      return seen.length > 5
    })
    const names = ['attack_gold', 'attack_wood', 'attack_water', 'fire_attack', 'attack_stone', 'attack_gold']
    expect(seen).toEqual(names.map(name => `durod_${name}`))
  })

  it('gold is taught in the air, between two heights', () => {
    run.until(() => boss.fightState._bodyAttacking === 'durod_attack_gold')
    expect(boss.py).toBeGreaterThan(580)
    expect(boss.py).toBeLessThan(670)
  })
})

it('all that is hers ends with her', () => {
  begin(0)
  behavior.start(boss)
  run.until(() => fairies().length > 0)
  boss.battleObject()!.hp = 0
  run.steps(4)
  const things = [gemId, caseId, ...elements.map((_, i) => firstBall + i)]
  expect([...things.map(id => event(id).isDeath()), fairies().length]).toEqual([...things.map(() => true), 0])
})
