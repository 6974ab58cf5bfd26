import { describe, expect, it } from 'vitest'
import { behaves, numbers } from '../../../../content/world/events/commands.ts'
import { nameOf } from '../../../engine/model/classes.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../engine/model/game.ts'
import type { HeadlessRun } from '../../../engine/model/headless/HeadlessRun.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../../physics/testing/yard.ts'
import { learn } from '../../../statem/testing/arena.ts'
import type { Dizo } from './Dizo.ts'

const floor = 864
const [good, goodShield, goodClock, bad, badShield, badClock, gold, purple, light] = [
  2, 3, 4, 5, 6, 7, 8, 9, 10,
] as const
const inAir = { skipSmoothfloor: true }

let run: HeadlessRun
const event = (id: number) => $gameMap.event(id!) as Game_Event
const dizo = () => event(1)
const she = () => dizo().statemBehavior() as Dizo
const hp = (...ids: number[]) => ids.map(id => event(id).battleObject()!.hp)
const canBeHurt = (...ids: number[]) => ids.filter(id => !event(id).isInvincible())
const breaks = (id: number) => {
  event(id).requestDamage(999)
  run.steps(2)
}

/** She, her pillars and all that belongs to them. */
function begin(difficulty: number): void {
  learn(
    ['mode_change', 'n_dash_up_attack', 'n_down_attack', 'n_reback_attack', 'n_prop_attack'].map(
      name => `dizo_${name}`,
    ),
    { time: 30, cd: 9999 },
  )
  const at = (x: number, ...settings: ReturnType<typeof numbers>[]) => ({ x, y: 8, pages: [page(settings)] })
  const pillar = (x: number, mood: number, [shield, clock]: readonly [number, number]) => [
    at(
      x,
      behaves(173, 673, inAir),
      numbers('factorA', shield),
      numbers('factorB', [1, mood, light, light, clock]),
    ),
    at(x, behaves(174, 674, inAir), numbers('factorA', 1)),
    at(x, behaves(176, 676, inAir)),
  ]
  run = beginMadeUpGame([
    madeUpMap(
      [
        at(12, behaves(175, 675), numbers('factorB', [good, bad])),
        ...pillar(5, 0, [goodShield, goodClock]),
        ...pillar(16, 1, [badShield, badClock]),
        at(12, behaves(177, 677, inAir), numbers('factorA', 1)),
        at(12, behaves(178, 678, inAir), numbers('factorA', 1)),
        at(5),
      ],
      { width: 20, height: 10 },
    ),
  ])
  $gameSystem._difficulty = difficulty
  layGround(block(0, floor, 1920, 960), block(0, 0, 24, floor), block(1896, 0, 1920, floor))
  $gamePlayer.placeAt(900, floor)
  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
  run.steps(2)
}

/** She doesn't strike unless a test lets her. */
const starts = () => {
  she().start(dizo())
  run.steps(2)
}

function becomesCross(): void {
  she().modeChangeCounter = 2000
  for (let i = 0; i < 400 && (i === 0 || she().modeChanging); i++) run.step()
  expect([she().mode, she().modeChanging]).toEqual([1, false])
}

it('Dizo gives way to the heroine as somebody as heavy as she does, at half her pace', () => {
  begin(0)
  const from = dizo().px
  $gamePlayer.placeAt(from - 60, floor)
  run.ports.input.hold('right')
  run.steps(60)
  run.ports.input.hold('right', false)
  const pace = (dizo().px - from) / 60
  expect(pace).toBeGreaterThan(1)
  expect(pace).toBeLessThan(3)
})

describe('Dizo and her pillars', () => {
  it('nobody hurts any of them before she has begun; then a pillar goes by her, or she by it', () => {
    begin(0)
    expect(canBeHurt(1, good, goodShield, bad, badShield, gold, purple)).toEqual([])
    starts()
    expect(canBeHurt(1, good, goodShield, bad, badShield, gold, purple)).toEqual([1, goodShield, badShield])
    const full = dizo().battleObject()!.mhp
    dizo().requestDamage(140)
    run.steps(3)
    expect(hp(1, good, bad)).toEqual([full - 140, full - 140, full])

    breaks(goodShield)
    expect(canBeHurt(1, good, gold, purple)).toEqual([good, gold])
    event(good).requestDamage(full / 2 - 140)
    run.steps(3)
    expect(hp(1, good, bad)).toEqual([full / 2, full / 2, full])
    // half of what it can sink
    run.steps(40)
    expect(event(good).py).toBe(floor + 72)
  })

  it.each([
    [-1, 1000],
    [0, 680],
    [0.5, 420],
    [1, 420],
  ])(
    'at difficulty %d a broken glass is back after %d steps, and can be broken again',
    (difficulty, steps) => {
      begin(difficulty)
      starts()
      breaks(badShield)
      run.steps(steps - 6)
      expect([event(badShield).isDeath(), event(badClock).specProgress() > 0.98]).toEqual([true, true])
      run.steps(10)
      expect([event(badShield).opacity() < 90, event(badClock).specProgressVisible()]).toEqual([true, false])
      run.steps(40)
      expect([hp(badShield), event(badShield).opacity(), canBeHurt(badShield)]).toEqual([
        [60],
        255,
        [badShield],
      ])
    },
  )

  it('at her last HP she stays awake until the other pillar is as empty; then nothing keeps her up', () => {
    begin(0)
    starts()
    const full = dizo().battleObject()!.mhp
    for (let i = 0; i < 2; i++) {
      dizo().requestDamage(999)
      run.steps(5)
    }
    expect([hp(1, good, bad), dizo().isDeath()]).toEqual([[1, 1, full], false])
    becomesCross()
    expect([hp(1, good, bad), dizo().battleObject()!.getBuffVal('hp_lock')]).toEqual([[full, 1, full], 0])
    breaks(badShield)
    event(bad).requestDamage(999)
    run.steps(5)
    expect([dizo().isDeath(), event(badClock).specProgressVisible()]).toEqual([true, false])
    // a late blow doesn't wake her
    dizo().requestDamage(5)
    run.steps(5)
    expect(dizo().isDeath()).toBe(true)
  })

  it('changes her mood out of everybody’s reach, and looks like it', () => {
    begin(0)
    starts()
    she().modeChangeCounter = 2000
    run.steps(60)
    expect([canBeHurt(1), $gameMap.isHiddenBossHpBar(), dizo().blackBlend()]).toEqual([[], true, 255])
    becomesCross()
    const { standingImage, faceName } = dizo().battleObject()!
    expect([canBeHurt(1), $gameMap.isHiddenBossHpBar(), dizo().blackBlend()]).toEqual([[1], false, 0])
    expect([standingImage, faceName]).toEqual([';dizo_n_stand', 'map_player_face14'])
  })

  it('only on the hardest difficulty what rests fills up, and her golden shield answers each blow', () => {
    const filled: unknown[] = []
    for (const difficulty of [0.5, 1]) {
      begin(difficulty)
      starts()
      event(bad).battleObject()!.hp = 100
      run.steps(400)
      breaks(goodShield)
      event(gold)._beHitNum++
      run.steps(2)
      const answers = $gameMap
        .dynamicCharacters()
        .filter(body => nameOf(body).includes('PositiveShieldBullet'))
      filled.push([hp(bad)[0]! > 110, answers.length])
    }
    expect(filled).toEqual([
      [false, 0],
      [true, 1],
    ])
  })
})

it('in her bad mood she vanishes, and comes back beside the heroine, then above her', () => {
  begin(0)
  starts()
  becomesCross()
  for (const name of ['n_reback_attack', 'n_prop_attack']) dizo().setCD(`dizo_${name}`, 9999)
  const seen: unknown[] = []
  for (let i = 0; i < 900 && seen.length < 2; i++) {
    const before = she().isBlinking
    run.step()
    if (before && !she().isBlinking) seen.push([dizo().px - $gamePlayer.px, $gamePlayer.py - dizo().py])
  }
  expect(seen).toEqual([
    [180, 0],
    [0, 360],
  ])
})
