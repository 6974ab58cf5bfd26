/*
 * Sends a player through shop, trainer and menu book with one device at a time, and then tries
 * both places with a thousand random acts each. All the play happens in the page, and only a
 * summary comes back to be compared.
 */
import { expect, test } from 'vitest'
import { inModule, openPage } from '../../tools/lib/page.ts'
import { smallWorld } from './smallWorld.ts'
import type * as Stage from './townStage.ts'

const onStage = inModule<typeof Stage>('/tests/browser/townStage.ts')

test.each([
  ['pad', ''],
  ['fingers', '&touch'],
  ['mouse', ''],
] as const)('with %s alone she buys a bell, gets better and reads the book', async (device, options) => {
  const page = await openPage(`?manual&map=2${options}`, { files: smallWorld() })
  // The same result is expected of every device, so whatever one of them cannot do shows up as a
  // difference.
  expect(await onStage(page, ({ visitTown }, name) => visitTown(name), device)).toEqual({
    refused: [3999, 0, false, true],
    asked: [7999, 0, true],
    twoAreTooDear: [7999, 0],
    bought: [3999, 1],
    afterwards: 'Scene_ItemObtain',
    jingles: ['bell_found'],
    learned: [{}, { 1: 1 }, 0],
    lowest: true,
    seen: [false, true, false, false],
  })
  await page.close()
})

test.each([
  ['shop', 1],
  ['trainer', 4],
] as const)('nothing gets lost at the %s, whatever is pressed', async (place, seed) => {
  const page = await openPage('?manual&map=2', { files: smallWorld() })
  expect(await onStage(page, ({ trade }, ordeal) => trade(ordeal), { place, seed, count: 1000 })).toEqual({
    faults: [],
    hasDealt: true,
  })
  await page.close()
})
