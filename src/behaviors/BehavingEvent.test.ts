/*
 * Runs one made-up event through three pages and checks what each makes of it. The first page
 * gives good and bad settings together, the second asks for a behaviour and a template that don't
 * exist, and the third sets nothing. Switches 3 and 4 turn the later pages on, and each takes
 * effect with the next step of the game.
 */
import { expect, it, vi } from 'vitest'
import { Direction } from '../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gameSwitches } from '../engine/model/game.ts'
import { Code, SettingsPlugin } from '../engine/model/records.ts'
import type { Game_Event } from '../model/Game_Event.ts'
import { beginMadeUpGame, command, madeUpMap, page } from '../model/testing/madeUpGame.ts'
import { Crate } from './props.ts'

/**
 * Every value goes in as text, in the fourth parameter, where readBehaviorSettings looks for it.
 */
const set = (name: string, values: Record<string, string | number>) => {
  const texts = Object.fromEntries(Object.entries(values).map(([key, value]) => [key, `${value}`]))
  return command(Code.plugin, SettingsPlugin.behavior, name, '', texts)
}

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
    page([set('ai', { type: 999, battleObject: 9999 })], {
      conditions: { switch1Valid: true, switch1Id: 3 },
    }),
    page([], { conditions: { switch1Valid: true, switch1Id: 4 } }),
  ]
  const run = beginMadeUpGame([madeUpMap([{ x: 5, y: 9, pages }])])
  const event = $gameMap.event(1) as Game_Event
  expect(event.statemBehavior()).toBeInstanceOf(Crate)
  // The broken '{' comes after '[3, 4]' and must not wipe it out; 'fast' leaves the speed at 0.
  expect(event.battleObject()).toMatchObject({ factorB: [3, 4], maxMoveSpeed: 0 })
  // Column 5 of 96-pixel tiles plus half a tile gives 528; the offset of two tiles adds 192, so
  // 720.
  expect(event.px).toBe(5 * 96 + 48 + 192)
  expect(warnings).toHaveBeenCalledTimes(3)

  $gameSwitches.set(3, true)
  run.step()
  expect(event.statemBehavior()).not.toBeInstanceOf(Crate)
  // The first three warnings belong to the page before. The body remains because the earlier
  // battle object does.
  expect([event.physics, warnings.mock.calls.slice(3).flat()]).toEqual([
    true,
    ['Map 1, event 1: there is no template 9999', 'Map 1, event 1: there is no behaviour 999'],
  ])
  $gameSwitches.set(4, true)
  run.step()
  expect(event.physics).toBe(false)
  event.setDirection(Direction.left)
  expect(event._mirrorLR, 'seen at once, without a body').toBe(true)
  warnings.mockRestore()
})
