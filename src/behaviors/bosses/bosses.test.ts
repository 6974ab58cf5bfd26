import { beforeEach, describe, expect, it } from 'vitest'
import { behaves, numbers } from '../../../content/world/events/commands.ts'
import {
  $gameMap,
  $gamePlayer,
  $gameSwitches,
  $gameSystem,
  $gameVariables,
  $gameVozi,
} from '../../engine/model/game.ts'
import type { HeadlessRun } from '../../engine/model/headless/HeadlessRun.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { beginMadeUpGame, enterStories, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../physics/testing/yard.ts'
import { learn } from '../../statem/testing/arena.ts'
import type { Boss } from './Boss.ts'
import { appear, vanish } from './blink.ts'

const floor = 960
const [bossId, shieldId] = [1, 6]
const hardest = 1
const storySwitch = 56
const bossRoom = 173
const firstBreath = 60

let run: HeadlessRun
let boss: Game_Event
let shield: Game_Event

/** Zozuz at 1500 and her shield, on a long floor. */
beforeEach(() => {
  const names = ['pan_attack', 'pan_jump_attack', 'fan', 'zxc'].flatMap(name => [name, `${name}_hard`])
  learn(
    [...names, 'throw_bomb', 'floating'].map(name => `vozi_${name}`),
    { jumpimage: '', cd: 300 },
  )
  const nobody = { pages: [page()] }
  run = beginMadeUpGame([
    madeUpMap([
      { x: 15, y: 9, pages: [page([behaves(18, 35)])] },
      ...Array(4).fill(nobody),
      { x: 15, y: 9, pages: [page([behaves(301, 36), numbers('factorA', bossId)])] },
    ]),
  ])
  layGround(block(0, floor, 3840, 1152))
  boss = $gameMap.event(bossId) as Game_Event
  shield = $gameMap.event(shieldId) as Game_Event
  boss.placeAt(1500, floor)
  $gamePlayer.placeAt(1100, floor)
})

const skillOf = (event: Game_Event) => event.fightState._bodyAttacking

it.each([
  ['the story', storySwitch],
  ['a boss room', bossRoom],
])('a boss waits for %s, then takes a breath', (_, id) => {
  run.steps(200)
  expect(skillOf(boss)).toBe('')
  $gameSwitches.set(id, true)
  run.steps(firstBreath)
  expect(skillOf(boss)).toBe('')
  run.steps(2)
  expect(skillOf(boss)).toBe('vozi_throw_bomb')
})

it('a boss speaks at once, whoever else does, and so does the companion', () => {
  enterStories({ 7: ['Mind the pins!'], 8: ['Hey!'] })
  $gameVariables.set(6, 1)
  $gameMap.setBossEvent(bossId)
  $gameVozi.setRemove(false)
  $gameVozi.placeAt(1000, floor)
  $gameVozi.requestFloatMessage(8)
  const words: string[] = []
  for (let step = 0; step < 400; step++) {
    ;(boss.statemBehavior() as Boss).remark(boss, [[1, 7]])
    if (step === 100) $gameVozi.triggerUniqueFloatMessage(8)
    run.step()
    const now = [boss, $gameVozi].map(one => one.floatMessage()).join(' ')
    if (now !== ' ' && now !== words.at(-1)) words.push(now)
  }
  expect(words).toEqual(['Mind the pins! Hey!', 'Mind the pins! ', 'Mind the pins! Hey!', ' Hey!'])
})

describe('Zozuz', () => {
  const begin = (difficulty: number) => {
    $gameSystem.setDifficulty(difficulty)
    $gameSwitches.set(storySwitch, true)
  }

  it.each([
    [100, 1, 0, 'vozi_pan_attack'],
    [200, 1, 0.5, 'vozi_pan_jump_attack_hard'],
    [400, 1, 0, ''],
    [700, 1, 0, 'vozi_fan'],
    [400, 0.5, 0, 'vozi_zxc'],
  ])(
    '%i pixels away, with %d of her HP at difficulty %d, chooses "%s"',
    (distance, hp, difficulty, skill) => {
      begin(difficulty)
      run.steps(firstBreath)
      boss.setCD('vozi_throw_bomb', 9999)
      boss.battleObject()!.hp *= hp
      $gamePlayer.placeAt(boss.px - distance, floor)
      run.steps(2)
      expect(skillOf(boss)).toBe(skill)
    },
  )

  it('decides anew as soon as a blow is over', () => {
    begin(0)
    run.steps(firstBreath + 2)
    expect(skillOf(boss)).toBe('vozi_throw_bomb')
    $gamePlayer.placeAt(boss.px - 100, floor)
    for (let step = 0; step < 400 && skillOf(boss) === 'vozi_throw_bomb'; step++) run.step()
    run.step()
    expect(skillOf(boss)).toBe('vozi_pan_attack')
  })

  it('is safe behind her shield, open for a while when it breaks, and safe again', () => {
    begin(hardest)
    run.steps(30)
    expect([boss.isInvincible(), shield.px, shield.opacity()]).toEqual([true, boss.px, 255])
    shield.battleObject()!.hp = 0
    run.steps(3)
    expect([boss.isInvincible(), $gameMap.specProgressVisible()]).toEqual([true, true])
    run.steps(45)
    expect(boss.isInvincible()).toBe(false)
    run.steps(556 - 45 - 10)
    expect(boss.isInvincible()).toBe(false)
    run.steps(20)
    expect([boss.isInvincible(), shield.isDeath(), $gameMap.specProgressVisible()]).toEqual([
      true,
      false,
      false,
    ])
  })

  it('has no shield below the hardest difficulty', () => {
    begin(0.5)
    run.steps(30)
    expect([boss.isInvincible(), shield.isInvincible(), shield.opacity()]).toEqual([false, true, 0])
  })

  it('takes her bar along, and that of what belongs to her, whoever strikes the last blow and whenever', () => {
    begin(hardest)
    run.steps(30)
    shield.battleObject()!.hp = 0
    run.steps(60)
    $gameMap.setHotEvent(shield.eventId())
    expect($gameMap.specProgressVisible()).toBe(true)
    boss.placeAt(boss.px, 500)
    boss.requestDamage(9999)
    run.steps(2)
    expect([$gameMap.specProgressVisible(), $gameMap.hotEvent()]).toEqual([false, undefined])
    expect(boss.isDeathAnimationComplete()).toBe(true)
  })
})

it('a boss who may not fall yet keeps her last HP until the next phase', () => {
  const behavior = boss.statemBehavior() as Boss
  const battleObject = boss.battleObject()!
  battleObject.immueDeath = true
  expect(behavior.endsPhase(boss)).toBe(false)
  boss.requestDamage(9999)
  expect([behavior.endsPhase(boss), behavior.endsPhase(boss)]).toEqual([true, false])
  boss.requestDamage(9999)
  expect(battleObject.hp).toBe(1)
  battleObject.delBuff('hp_lock')
  boss.requestDamage(9999)
  expect(battleObject.hp).toBe(0)
})

it('nothing touches who has vanished, until she appears elsewhere', () => {
  vanish(boss, 0)
  expect(boss.isInvincible()).toBe(true)
  appear(boss, 700, floor)
  expect([boss.isInvincible(), boss.px]).toEqual([false, 700])
})
