import { expect, test } from 'vitest'
import { script, when } from '../../content/world/events/commands.ts'
import type { Command } from '../../src/engine/model/records.ts'
import { mapScriptFaults } from './mapScripts.ts'

test('a wrong letter in a script or condition is named with its place', async () => {
  const list = [
    script('for (const one of $gameMap.dynamicCharacters()) if (one.coin?.()) one.battleObject().hp = 0'),
    ...(when('$gameMap.bosEvent()', []) as Command[]).slice(0, 1),
    script('this.findEventById(2).statemBehavior().isStared = true'),
    script('$gameVariables.set(1, Date.now())'),
    script('if ($gamePlayer.isDeath() {\n}'),
    script('this.findEventById(2).statemBehavior().isStarted = true'),
  ]
  const faults = await mapScriptFaults([
    { place: 'map 13, event 2', list },
    { place: 'common event 3', list: list.slice(0, 2) },
  ])
  expect(faults.sort()).toEqual([
    expect.stringMatching(/^map 13, event 2, command 2 \(and 1 more\): .*'bosEvent'.*'bossEvent'/),
    expect.stringMatching(/^map 13, event 2, command 3: .*'isStared'/),
    expect.stringMatching(/^map 13, event 2, command 4: .*'now'/),
    expect.stringMatching(/^map 13, event 2, command 5: Unexpected token/),
  ])
})
