import { expect, it, vi } from 'vitest'
import type { Game_Event } from '../model/Game_Event.ts'
import { $gameMap, $gamePlayer, $gameSwitches } from '../model/globals.ts'
import { beginMadeUpGame, command, madeUpMap, page } from '../model/testing/madeUpGame.ts'
import { block, drive, join, layGround } from '../physics/testing/yard.ts'
import { Crate } from './props.ts'

const set = (name: string, values: Record<string, string | number>) => {
  const texts = Object.fromEntries(Object.entries(values).map(([key, value]) => [key, `${value}`]))
  return command(357, 'KOV.EVENT.AI_Adapter', name, '', texts)
}

/** One event with these settings, on a floor at 960. It stands on tile (5, 9). */
function begin(...settings: ReturnType<typeof command>[]) {
  const run = beginMadeUpGame([madeUpMap([{ x: 5, y: 9, pages: [page(settings)] }])])
  layGround(block(0, 960, 3840, 1152))
  return { run, event: $gameMap.event(1) as Game_Event }
}

const lift = (...values: [x: number, y: number][]) => [
  set('ai', { type: 11, battleObject: 16, fix: 'true', skipSmoothfloor: 'true' }),
  set(
    'setPath',
    Object.fromEntries(
      values.flatMap(([x, y], i) => [
        [`x${i + 1}`, x],
        [`y${i + 1}`, y],
      ]),
    ),
  ),
]

it.each([
  ['up and down', [500, 500] as const, [500, 800] as const],
  ['to and fro', [500, 800] as const, [900, 800] as const],
])('a lift goes %s for ever, and takes along who stands on it', (_, from, to) => {
  const { run, event } = begin(...lift([...from], [...to]))
  join($gamePlayer, from[0], from[1] - 114)
  run.steps(30)
  const seen = new Set<string>()
  for (let step = 0; step < 500; step++) {
    run.step()
    expect($gamePlayer.isGrounding()).toBe(true)
    expect($gamePlayer.py).toBe(event.py - 114)
    expect(Math.abs($gamePlayer.px - event.px)).toBeLessThan(10)
    seen.add(`${event.px},${event.py}`)
  }
  expect([...seen]).toEqual(expect.arrayContaining([`${from}`, `${to}`]))
})

it('a crate is pushed, and stands still when nobody does', () => {
  const { run, event } = begin(set('ai', { type: 103, battleObject: 144 }))
  run.step()
  const start = event.px
  join($gamePlayer, start - 70, 960)
  drive($gamePlayer, 6)
  run.steps(60)
  expect(event.px).toBeGreaterThan(start + 60)
  expect($gamePlayer.px).toBeLessThanOrEqual(event.px - event.hitOffsetL() - $gamePlayer.hitOffsetR())
  drive($gamePlayer, 0)
  run.steps(20)
  const end = event.px
  run.steps(60)
  expect([event.px, event.py]).toEqual([end, 960])
})

it('a spring throws up who comes down on it, whoever is in it passes', () => {
  const { run, event } = begin(set('ai', { type: 7, battleObject: 13, fix: 'true' }))
  join($gamePlayer, event.px, 700)
  let highest = 960
  for (let step = 0; step < 60; step++) {
    run.step()
    if (step > 20) highest = Math.min(highest, $gamePlayer.py)
  }
  // a jump alone lifts her by two tiles
  expect(highest).toBeLessThan(880 - 250)
})

it('its page makes the event what it is, anew each time; what it names wrongly is passed over', () => {
  const warnings = vi.spyOn(console, 'warn').mockImplementation(() => {})
  const pages = [
    page([
      set('ai', { type: 103, battleObject: 144 }),
      set('setBattleObjectPara', { name: 'factorB', para: '[3, 4]' }),
      set('setBattleObjectPara', { name: 'maxMoveSpeed', para: 'fast' }),
      set('setBattleObjectPara', { name: 'factorB', para: '{' }),
      set('setBattleObjectPara', { name: 'constructor', para: '1' }),
      set('attach_vertices', { verticesId: 12 }),
      set('eventTileOffset', { ox: 2, oy: 0 }),
    ]),
    page([set('ai', { type: 999 })], { conditions: { switch1Valid: true, switch1Id: 3 } }),
    page([], { conditions: { switch1Valid: true, switch1Id: 4 } }),
  ]
  const run = beginMadeUpGame([madeUpMap([{ x: 5, y: 9, pages }])])
  const event = $gameMap.event(1) as Game_Event
  expect(event.statemBehavior()).toBeInstanceOf(Crate)
  expect(event.battleObject()).toMatchObject({ factorB: [3, 4], maxMoveSpeed: 0 })
  expect(event.px).toBe(5 * 96 + 48 + 192)
  expect(warnings).toHaveBeenCalledTimes(3)

  $gameSwitches.set(3, true)
  run.step()
  expect(event.statemBehavior()).not.toBeInstanceOf(Crate)
  expect([event.physics, warnings.mock.calls.at(-1)]).toEqual([
    true,
    ['Map 1, event 1: there is no behaviour 999'],
  ])
  $gameSwitches.set(4, true)
  run.step()
  expect(event.physics).toBe(false)
  warnings.mockRestore()
})
