import { expect, it } from 'vitest'
import { $gameMap } from '../../../src/model/globals.ts'
import { Walker } from './testing/Walker.ts'

const well = 4

it.each([7.3, 12.7])('from under the vault at %s she gets out of the well', async x => {
  const walker = await Walker.begin(well, x, 4)
  for (let i = 0; i < 90; i++) walker.step('jump')
  walker.walkTo(10)
  walker.until(() => $gameMap.mapId() !== well, 'jump')
  expect($gameMap.mapId()).toBe(9)
})
