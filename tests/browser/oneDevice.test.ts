/*
 * Lets one input device alone play the game in a browser page and compares the record that comes
 * back with the expected one. The first test sends keys, pad, fingers and mouse through the same
 * course, from the language setting to quitting; the second has keys and pad bound anew and reset.
 * Each case opens a page of its own on a small made-up world, and the playing itself happens
 * inside that page, in the stage module.
 */
import { expect, test } from 'vitest'
import { openSaves, range } from '../../content/world/events/commands.ts'
import { page as eventPage, madeUpMap } from '../../src/model/testing/madeUpGame.ts'
import { inModule, openPage } from '../../tools/lib/page.ts'
import type * as Stage from './oneDeviceStage.ts'
import { smallWorld, workbook } from './smallWorld.ts'

const onStage = inModule<typeof Stage>('/tests/browser/oneDeviceStage.ts')

/**
 * Ground for the whole width: 40 tiles of 48 make 1920. It begins at 288, six tiles down, and is
 * two tiles thick.
 */
const floor = `<map version="1.10" orientation="orthogonal" width="40" height="20" tilewidth="48" tileheight="48">
<objectgroup id="1" name="floor"><object id="1" x="0" y="288" width="1920" height="96"/></objectgroup>
</map>`
const bell = { x: 5, y: 5, pages: [eventPage([range({ tips: 'REST' }), openSaves()])] }

test.each([
  ['keys', ''],
  ['pad', ''],
  ['fingers', '&touch'],
  ['mouse', ''],
] as const)('with %s alone one finds through the whole game', async (device, options) => {
  // with all that she can do
  const { 'data/iframe.xlsx': _, ...files } = smallWorld([madeUpMap([bell])])
  const page = await openPage(`?manual${options}`, {
    files: {
      ...files,
      'data/Map002.tmx': floor,
      'data/story-english.xlsx': workbook({ '#actor': [], '#ui': [] }),
    },
  })
  expect(await onStage(page, ({ playWith }, name) => playWith(name), device)).toEqual({
    language: 'english',
    begun: 'Scene_Map',
    saved: [true, 'Scene_Map'],
    fallen: 'Scene_Gameover',
    loaded: ['Scene_Map', 77],
    bag: {
      scenes: ['Scene_ItemObtain', 'Scene_ItemObtain', 'Scene_Map'],
      guide: 'STATIC_TEXT_MENU_EQUIP',
      isFed: true,
      isEaten: true,
      isLighter: true,
    },
    hasQuit: true,
  })
  await page.close()
})

test.each(['keys', 'pad'] as const)('all %s can change places, and come back', async device => {
  const page = await openPage('?manual', { files: smallWorld() })
  expect(await onStage(page, ({ bindAnew }, name) => bindAnew(name), device)).toEqual({
    isBound: true,
    isClosed: true,
    isReset: true,
    isClosedAgain: true,
  })
  await page.close()
})
