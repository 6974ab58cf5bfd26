import { beforeEach, describe, expect, it } from 'vitest'
import { behaves, numbers } from '../../../../content/world/events/commands.ts'
import { nameOf } from '../../../engine/model/classes.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameSystem } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import type { GameRun } from '../../../model/GameRun.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../../physics/testing/yard.ts'
import { learn } from '../../../statem/testing/arena.ts'
import type { DreamEye } from './DreamEye.ts'
import type { OtherSelf } from './OtherSelf.ts'

const floor = 864
const bossRoom = 173
const [eyeId, bearId, rabbitId] = [2, 3, 4]
const skills = ['grab_attack', 'down_attack_p1', 'jump_attack', 'rolling', 'bullet', 'plague_eye_attack']

let run: GameRun
let boss: Game_Event
let behavior: OtherSelf
const event = (id: number) => $gameMap.event(id) as Game_Event
const loose = (name: string) => $gameMap.dynamicCharacters().filter(body => nameOf(body) === name).length

/** In a room 1920 pixels wide: she at 1400, the heroine at 600, out of reach. */
function begin(difficulty: number): void {
  learn(
    skills.flatMap(name => ['', '_easy', '_hard'].map(variant => `tobrel_${name}${variant}`)),
    { time: 60, cd: 0 },
  )
  const as = (behavior: number, template: number, ...more: ReturnType<typeof numbers>[]) => ({
    x: 9,
    y: 8,
    pages: [page([behaves(behavior, template, { skipSmoothfloor: true }), ...more])],
  })
  run = beginMadeUpGame([
    madeUpMap(
      [
        as(87, 149, numbers('factorB', [eyeId])),
        as(88, 153, numbers('factorA', 1), numbers('factorB', [-100, -200])),
        as(89, 155, numbers('factorA', rabbitId)),
        as(90, 156),
      ],
      { width: 20, height: 10 },
    ),
  ])
  $gameSystem._difficulty = difficulty
  layGround(block(0, floor, 1920, 960), block(0, 0, 24, floor), block(1896, 0, 1920, floor))
  boss = event(1)
  boss.placeAt(1400, floor)
  $gamePlayer.placeAt(600, floor)
  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
  behavior = boss.statemBehavior() as OtherSelf
}

describe.each([
  [-1, '_easy', 45],
  [0, '', 30],
  [1, '_hard', 0],
])('at difficulty %d', (difficulty, variant, wait) => {
  beforeEach(() => begin(difficulty))

  it('she appears, waits for the story, and then goes round her five skills', () => {
    run.steps(60)
    expect([boss.opacity(), behavior.state]).toEqual([255, -1])
    behavior.start(boss)
    const seen: string[] = []
    const sides: boolean[] = []
    let last = ''
    run.until(() => {
      const skill = boss.fightState._bodyAttacking
      if (skill && !last) {
        seen.push(skill.replace('tobrel_', ''))
        if (skill.includes('grab')) sides.push(boss.px < $gamePlayer.px)
      }
      last = skill
      return seen.length === 10
    })
    const claws = `grab_attack${variant}`
    const round = [...Array(5).fill(claws), `down_attack_p1${variant}`, 'jump_attack', 'rolling', 'bullet']
    expect(seen).toEqual([...round, claws])
    expect(sides).toEqual([true, false, true, false, true, true])
  })

  it('she is gone for 40 steps, and rests before that', () => {
    behavior.start(boss)
    run.until(() => boss.isBodyAttacking())
    run.until(() => !boss.isBodyAttacking())
    const pause = run.until(() => boss.isBodyAttacking())
    expect(Math.abs(pause - wait - 40)).toBeLessThanOrEqual(4)
  })
})

it('her eyes open together, once in 400 steps; on the hardest difficulty who has nodded off looks on', () => {
  for (const difficulty of [0, 1]) {
    begin(difficulty)
    behavior.start(boss)
    run.until(() => !event(eyeId).isInvincible())
    expect([event(eyeId).px, event(eyeId).py]).toEqual([500, floor - 200])
    event(eyeId).requestDamage(99)
    run.steps(4)
    expect(event(eyeId).isDeath()).toBe(difficulty === 0)
  }
  const eye = event(eyeId).statemBehavior() as DreamEye
  expect(eye.respawnReady).toBe(true)
  run.steps(800)
  expect([event(eyeId).isInvincible(), event(eyeId).isBodyAttacking()]).toEqual([true, false])
  run.until(() => !eye.respawnReady)
  run.until(() => !event(eyeId).isInvincible())
})

describe('the dolls', () => {
  const wait = () => {
    behavior.start(boss)
    $gameMap.setBossEvent(1)
    behavior.rabbitAppearTime = 3590
    run.steps(80)
  }

  it('come after a minute, with an eye to spare', () => {
    begin(0)
    wait()
    expect([bearId, rabbitId].map(id => event(id).opacity())).toEqual([255, 255])
    expect(loose('Game_BearEye')).toBe(1)
    run.steps(222)
    expect(loose('Game_BearEye')).toBe(2)
  })

  it('stay away from boss rooms', () => {
    begin(0)
    $gameSwitches.set(bossRoom, true)
    wait()
    expect([behavior.rabbitAppear, event(bearId).opacity()]).toEqual([false, 0])
  })
})
