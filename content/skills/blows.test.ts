import { expect, test, vi } from 'vitest'
import { readIFrame } from '../../src/combatdata/workbook/loadIFrame.ts'
import { readWorkbook } from '../../src/engine/model/data/workbook.ts'
import { $gameMap, $gamePlayer } from '../../src/engine/model/game.ts'
import type { GameRun } from '../../src/model/GameRun.ts'
import { Stone } from '../../src/statem/player/stones.ts'
import { beginArena, fighter, ground } from '../../src/statem/testing/arena.ts'
import { frames, skills } from './skills.ts'
import { iframeWorkbook } from './workbook.ts'

const workbook = (await readWorkbook(iframeWorkbook(frames, skills)))!
const middle = 1000

/** With the skills that are built into the game. */
function begin(): GameRun {
  const run = beginArena()
  readIFrame(workbook)
  $gamePlayer.placeAt(middle, ground)
  $gamePlayer.setDirection(6)
  return run
}

test.each([
  ['zxc_fish1', 67],
  ['zxc_fish2', 45],
  ['zxc_fish3', 14],
])('"%s" strikes who stands before her, for %i in all, and is over', (skill, damage) => {
  const run = begin()
  const enemy = fighter(middle + 60, 1, { _hp: 1000 })
  run.steps(3)
  $gamePlayer.battleObject().zp = 200
  expect($gamePlayer.requestBodyAttack(skill)).toBe(true)
  for (let step = 0; step < 250; step++) {
    // he stays where he is
    enemy.placeAt(middle + 60, ground)
    run.step()
  }
  expect([enemy.battleObject().hp, $gameMap.dynamicCharacters()]).toEqual([1000 - damage, [enemy]])
})

test.each([
  ['vozi_pan_attack', 16, 45],
  ['vozi_pan_normal', 12, 35],
])(
  '"%s" and the blow that follows hold the heroine as long as one blow, and count for an achievement',
  (skill, damage, held) => {
    const run = begin()
    const enemy = fighter(middle + 60, 1)
    enemy.setDirection(4)
    run.steps(3)
    const { hp } = $gamePlayer.battleObject()
    const achieve = vi.spyOn(run.ports.achievements, 'activate')
    expect(enemy.requestBodyAttack(skill)).toBe(true)
    let steps = 0
    for (let step = 0; step < 120; step++) {
      run.step()
      if ($gamePlayer.isStagger()) steps++
    }
    expect([hp - $gamePlayer.battleObject().hp, steps]).toEqual([damage, held])
    expect(achieve).toHaveBeenCalledExactlyOnceWith('HIDDEN5')
  },
)

test('three strokes leave her on the ground', () => {
  const run = begin()
  const enemy = fighter(middle + 80, 1, { _hp: 1000 })
  let highest = ground
  for (let step = 0; step < 75; step++) {
    run.ports.input.hold('attack', step % 4 < 2)
    run.step()
    highest = Math.min(highest, $gamePlayer.py)
  }
  expect([1000 - enemy.battleObject().hp, highest]).toEqual([28, ground])
})

test.each([120, 230])('out of a dash, both blows meet who stands %i px away', distance => {
  const run = begin()
  const enemy = fighter(middle + distance, 1)
  run.steps(3)
  $gamePlayer.actor().unlockStones(Stone.dashAttack)
  run.ports.input.hold('bullet')
  run.steps(7)
  run.ports.input.hold('attack')
  run.steps(50)
  expect(enemy.battleObject().hp).toBe(100 - 7 - 12)
})

test.each([1, 2, 4])(
  'who strikes in haste while she crouches stays down, and does less: keys held for %i steps',
  held => {
    const run = begin()
    $gamePlayer.actor().unlockStones(Stone.crawl)
    const enemy = fighter(middle + 60, 1, { _hp: 1000 })
    run.ports.input.hold('down')
    run.steps(30)
    const struck = new Set<string>()
    for (let step = 0; step < 100; step++) {
      enemy.placeAt(middle + 60, ground)
      run.ports.input.hold('attack', step % (2 * held) < held)
      run.step()
      struck.add($gamePlayer._bodyAttacking)
    }
    expect([...struck].filter(Boolean)).toEqual(['quarn_get_down_normal'])
    // the first has no other before it
    const damage = 1000 - enemy.battleObject().hp
    expect([8 + 3 * 7, 8 + 4 * 7]).toContain(damage)
  },
)
