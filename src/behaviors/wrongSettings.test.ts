import { expect, it, vi } from 'vitest'
import { behaves, numbers } from '../../content/world/events/commands.ts'
import { $gameMap, $gamePlayer } from '../engine/model/game.ts'
import { behaviors } from './behaviors.ts'
import { beginWithEvent } from './testing/beginWithEvent.ts'

const types = Object.keys(behaviors)
  .map(name => Number(/\d+$/.exec(name)?.[0] ?? 0))
  .filter(type => type > 0)

it('whatever a page says wrongly, the map goes on', () => {
  const warnings = vi.spyOn(console, 'warn').mockImplementation(() => {})
  const cat = 3
  for (const type of types)
    for (const settings of [
      [behaves(type, 0)],
      [behaves(type, cat), numbers('factorA', -1), numbers('factorB', [-1, -1, -1, -1, -1, -1])],
      [behaves(type, cat), numbers('factorA', 99999999), numbers('coin', [5])],
    ]) {
      const { run, event } = beginWithEvent(...settings)
      $gamePlayer.placeAt(event.px + 60, 960)
      expect(() => run.steps(40), `behaviour ${type}`).not.toThrow()
      expect(Number.isFinite($gameMap.event(1)!.px + $gamePlayer.px), `behaviour ${type}`).toBe(true)
    }
  warnings.mockRestore()
})

it.each([
  [undefined, 150],
  [-50, 150],
  [40, 110],
])('damage of %s leaves her %d HP', (damage, hp) => {
  beginWithEvent()
  $gamePlayer.requestDamage(damage as number)
  expect($gamePlayer.battleObject().hp).toBe(hp)
})
