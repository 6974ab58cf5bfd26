/*
 * Plays the same trip once by pad and once by touch in a real page, with files made up for it, and
 * expects one and the same result from both devices.
 */
import { expect, test } from 'vitest'
import { inModule, openPage } from '../../tools/lib/page.ts'
import type * as Stage from './travelStage.ts'
import { travelWorld } from './travelWorld.ts'

const onStage = inModule<typeof Stage>('/tests/browser/travelStage.ts')

test.each([
  ['pad', ''],
  ['fingers', '&touch'],
] as const)('by %s alone one sees where to go, and travels there', async (device, options) => {
  const page = await openPage(`?manual&map=2${options}`, { files: travelWorld() })
  // The function runs in the page, so the device has to cross over as an argument.
  expect(await onStage(page, ({ findTheWay }, name) => findTheWay(name), device)).toEqual({
    isHeld: true,
    isGone: true,
    shown: 1,
    bothShown: ['above', 'below'],
    hasColumn: true,
    back: 'Scene_Map',
    stone: 'Scene_Transport',
    region: 2,
    arrived: [3, 12],
  })
  await page.close()
})
