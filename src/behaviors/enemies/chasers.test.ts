import { expect, it } from 'vitest'
import { behaves, numbers } from '../../../content/world/events/commands.ts'
import { AttackFrame } from '../../combatdata/skills/AttackFrame.ts'
import { create } from '../../engine/model/classes.ts'
import { ImageFrame } from '../../engine/model/data/ImageFrame.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameSystem, $gameVozi } from '../../engine/model/game.ts'
import type { Command } from '../../engine/model/records.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../physics/testing/yard.ts'
import type { CalicoCat } from './chasers.ts'
import type { GreyRat } from './GreyRat.ts'
import type { Game_Mucus } from './missiles/Game_Mucus.ts'
import type { SlimeRat } from './SlimeRat.ts'

const floor = 960

/** Events side by side from tile 5 on, a gap in the floor from 1400 to 1500, and the heroine at `x`. */
function begin(x: number, ...pages: Command[][]) {
  AttackFrame.data = new Map()
  const events = pages.map((settings, i) => ({ x: 5 + i, y: 9, pages: [page(settings)] }))
  const run = beginMadeUpGame([madeUpMap(events)])
  layGround(block(0, floor, 1400, floor + 200), block(1500, floor, 3840, floor + 200))
  $gamePlayer.placeAt(x, floor)
  return { run, event: $gameMap.event(1) as Game_Event }
}

it.each([
  [0, 0.7],
  [0.5, 3],
])('at difficulty %d the black cat comes over a gap and pushes her along', (difficulty, mass) => {
  const { run, event } = begin(2000, [behaves(9, 15)])
  $gameSystem.setDifficulty(difficulty)
  event.setupPageSettings()
  expect(event.m).toBe(mass)
  run.steps(700)
  expect($gamePlayer.px).toBeGreaterThan(2000)
  expect($gamePlayer.px - event.px).toBeLessThan(100)
  expect(event.py).toBe(floor)
})

it.each([
  ['nobody, as the switch has it', -1, true, 'heroine'],
  ['nobody, as the switch has it', -1, false, 'companion'],
  ['the heroine', 0, false, 'heroine'],
  ['the companion', 1, true, 'companion'],
])('when %s ate the fish (%d, %s), the calico cat goes after the %s', (_, targetType, isHers, who) => {
  const { run, event } = begin(1100, [behaves(138, 638), numbers('factorA', 2)], [behaves(139, 639)])
  run.steps(60)
  expect(event.px).toBe(528)
  const fish = $gameMap.event(2) as Game_Event
  Object.assign(fish.statemBehavior(), { targetType })
  $gameSwitches.set(167, isHers)
  fish.battleObject()!.hp = 0
  run.steps(60)
  expect(event.px).not.toBe(528)
  const target = (event.statemBehavior() as CalicoCat).targetCharacter(event)
  expect(target).toBe(who === 'heroine' ? $gamePlayer : $gameVozi)
})

it('the calico cat runs along ceilings as it does over floors, and jumps down at gaps', () => {
  const upsideDown = [behaves(138, 638), numbers('factorA', 2), numbers('factorB', [1])]
  const { run, event } = begin(1800, upsideDown, [behaves(139, 639)])
  layGround(block(0, 0, 900, 400), block(980, 0, 3840, 400), block(0, floor, 3840, floor + 200))
  event.placeAt(600, 400)
  const fish = $gameMap.event(2) as Game_Event
  Object.assign(fish.statemBehavior(), { targetType: 0 })
  fish.battleObject()!.hp = 0
  run.steps(20)
  expect([event.px > 620, event.py]).toEqual([true, 400])
  run.steps(100)
  expect([event.px > 1300, event.py]).toEqual([true, 400])
})

it('the grey rat hangs on whom it touches and slows them, until it staggers', () => {
  const { run, event } = begin(900, [behaves(70, 118)])
  const rat = event.statemBehavior() as GreyRat
  run.steps(120)
  expect(rat.bite).toBe(true)
  $gamePlayer.placeAt(1100, 700)
  run.steps(2)
  expect(Math.abs(event.px - $gamePlayer.px)).toBeLessThan(30)
  expect($gamePlayer.battleObject().getBuffVal('mov_down')).toBe(0.5)
  event.requestStagger(20)
  run.steps(2)
  expect([rat.bite, event._suspendGravity]).toEqual([false, false])
})

it.each([
  [-1, 360],
  [0, 300],
  [1, 240],
])(
  'at difficulty %d the slime rat gets up after %d steps, unless slime goes off beside it',
  (difficulty, steps) => {
    const { run, event } = begin(1100, [behaves(125, 625)])
    ImageFrame.load([[';mucus_boom', { width: 9, frameSpeed: 7, noCycle: true }]])
    $gameSystem.setDifficulty(difficulty)
    const rat = event.statemBehavior() as SlimeRat
    const battleObject = event.battleObject()!
    battleObject.hp = 0
    run.steps(steps + 1)
    expect([rat.isDeathing, battleObject.hp]).toEqual([true, 1])
    run.step()
    expect([rat.isDeathing, battleObject.hp]).toEqual([false, battleObject.mhp])

    battleObject.hp = 0
    run.steps(40)
    const mucus = create<Game_Mucus>('Game_Mucus')
    mucus.placeAt(event.px + 60, event.py - 40)
    $gameMap.createCharacter(mucus)
    run.steps(140)
    expect(event.isDeath()).toBe(true)
  },
)
