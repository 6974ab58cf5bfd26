import { beforeEach, describe, expect, it } from 'vitest'
import { behaves } from '../../../../content/world/events/commands.ts'
import { nameOf } from '../../../engine/model/classes.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../engine/model/game.ts'
import type { HeadlessRun } from '../../../engine/model/headless/HeadlessRun.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../../physics/testing/yard.ts'
import { learn } from '../../../statem/testing/arena.ts'
import type { SeaZozuz } from './SeaZozuz.ts'

const floor = 864
const skills = ['fan_dash', 'fan_normal', 'fan_down', 'fan'].flatMap(name => [name, `${name}_hard`])

let run: HeadlessRun
let boss: Game_Event
let behavior: SeaZozuz

/** In a room 1920 pixels wide, she at 1200, the heroine at 600. */
beforeEach(() => {
  learn(
    [...skills, 'reverse_dash', 'throw_sea_bomb', 'pan_summon'].map(name => `vozi_${name}`),
    { jumpimage: ';strikes', cd: 300, time: 20 },
  )
  run = beginMadeUpGame([
    madeUpMap([{ x: 12, y: 8, pages: [page([behaves(49, 87)])] }], { width: 20, height: 10 }),
  ])
  layGround(block(0, floor, 1920, 960), block(-96, 0, 0, 960), block(1920, 0, 2016, 960))
  boss = $gameMap.event(1) as Game_Event
  boss.placeAt(1200, floor)
  $gamePlayer.placeAt(600, floor)
  behavior = boss.statemBehavior() as SeaZozuz
})

const skill = () => boss.fightState._bodyAttacking
const notYet = (...names: string[]) => {
  for (const name of names) boss.setCD(`vozi_${name}`, 9999)
}

it('stands until the story begins the fight', () => {
  run.steps(100)
  expect([boss.px, skill()]).toEqual([1200, ''])
  behavior.isStarted = true
  run.steps(2)
  expect(skill()).toBe('vozi_throw_sea_bomb')
})

describe('in the fight', () => {
  beforeEach(() => {
    behavior.isStarted = true
    notYet('throw_sea_bomb')
  })

  it.each([
    ['beside her', [1100, floor], 1, 0, 'vozi_fan_normal'],
    ['below her', [1300, floor], 1, 0, 'vozi_fan_down', 130],
    ['far off', [400, floor], 1, 0, 'vozi_fan'],
    ['on her height, when half of her HP is gone', [800, floor], 0.4, 0, 'vozi_fan_dash'],
    ['on her height, but above', [800, floor - 200], 0.4, 0, ''],
    ['anywhere, on the hardest difficulty', [800, floor], 1, 1, 'vozi_pan_summon'],
  ])('strikes at who is %s', (_, [x, y], hp, difficulty, expected, above = 0) => {
    $gameSystem.setDifficulty(difficulty)
    boss.placeAt(1200, floor - above)
    boss.battleObject()!.hp *= hp
    $gamePlayer.placeAt(x!, y!)
    run.steps(1)
    expect(skill()).toBe(expected)
  })

  it('steps back from a flurry, or past her when a wall is behind', () => {
    notYet('fan_normal', 'fan_down', 'fan')
    const hit = (times: number, pause: number) => {
      for (let i = 0; i < times; i++) {
        boss.beHit(false, 1)
        run.steps(pause)
      }
    }
    hit(6, 31)
    expect(skill()).toBe('')
    hit(4, 2)
    expect([skill(), boss.direction()]).toEqual(['vozi_reverse_dash', 4])
    run.steps(200)
    boss.placeAt(1860, floor)
    boss.setCD('vozi_reverse_dash', 0)
    run.steps(1)
    hit(4, 2)
    expect([skill(), boss.direction()]).toEqual(['vozi_reverse_dash', 6])
  })

  it('has one bubble at a time rise, left and right by turns', () => {
    const bubble = () => $gameMap.dynamicCharacters().find(body => nameOf(body) === 'Game_VoziBubble')
    notYet('fan_normal', 'fan_down', 'fan')
    run.steps(298)
    expect(bubble()).toBeUndefined()
    run.steps(55)
    expect([bubble()!.px, bubble()!.py]).toEqual([640, 480])
    run.steps(650)
    bubble()!.requestRemove()
    run.steps(598)
    expect(bubble()).toBeUndefined()
    run.steps(5)
    expect(bubble()!.px).toBe(1280)
  })
})
