/*
 * Opens the title scene of a small world that has texts for the privacy notice and a connected
 * phone shell, and checks that keys don't reach what lies beneath a notice or an unanswered cloud
 * copy. Input comes as mouse taps and as game keys, with the steps of the game asked for by hand
 * in between. After each round the cursors of the title are read: one that has not moved shows
 * that the key was held back.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import type { AudioManager } from '../../src/engine/devices/audio/AudioManager.ts'
import type * as Platform from '../../src/engine/model/platform.ts'
import type * as Scenes from '../../src/engine/view/SceneManager.ts'
import type * as PhoneShell from '../../src/persist/view/phoneShell.ts'
import type { Window_PolicyConfirm } from '../../src/ui/frontend/publisher/Window_PolicyConfirm.ts'
import type { Scene_Title } from '../../src/ui/frontend/title/Scene_Title.ts'
import { inModule, openPage } from '../../tools/lib/page.ts'
import { smallWorld, workbook } from './smallWorld.ts'

const inPlatform = inModule<typeof Platform>('/src/engine/model/platform.ts')
const inScenes = inModule<typeof Scenes>('/src/engine/view/SceneManager.ts')
const inShell = inModule<typeof PhoneShell>('/src/persist/view/phoneShell.ts')

async function tap(page: Page, x: number, y: number): Promise<void> {
  await page.mouse.move(x, y)
  await page.mouse.down()
  // Steps in between let the game see the button down before it is released.
  await page.evaluate(() => window.game.step(2))
  await page.mouse.up()
  await page.evaluate(() => window.game.step(40))
}

const press = (page: Page, ...keys: string[]) =>
  page.evaluate(all => {
    // One key after another, each released for 20 steps, so that the same key twice counts as two
    // presses.
    for (const key of all) {
      window.game.press(key, true)
      window.game.step(2)
      window.game.press(key, false)
      window.game.step(20)
    }
  }, keys)

/** Where the cursors are: in the row of commands and in the list of saves. */
const cursors = (page: Page) =>
  inScenes(page, ({ SceneManager }) => {
    const title = SceneManager.currentScene() as Scene_Title
    return [title._selectGroup.selected().replace('STATIC_TEXT_TITLE_', ''), title._load.selectIndex()]
  })

/** The middle of a link in the notice about privacy. */
const link = (page: Page, index: number) =>
  inScenes(
    page,
    ({ SceneManager }, i) => {
      const windows = SceneManager.currentScene()!._windowLayer!.children
      // The class is imported as a type alone, so the window is known by its property and not by
      // instanceof.
      const notice = windows.find(window => '_hyperLink' in window) as Window_PolicyConfirm
      const { x, y, width, height } = notice._hyperLink[i]!
      // Rectangles of links are measured within the notice's contents, while the mouse needs a
      // place on the whole stage.
      const place = notice._contentsSprite.toGlobal({ x: x + width / 2, y: y + height / 2 })
      return { x: place.x, y: place.y }
    },
    index,
  )

test('notices and the cloud of a publisher hold the keys until they are answered', async () => {
  const texts = [
    ['STATIC_TEXT_POLICY_LINK', 'Privacy'],
    ['STATIC_TEXT_POLICY_CONTENT', 'Read *here* and *there*.'],
  ]
  const story = { 'data/story-schinese.xlsx': workbook({ '#actor': [], '#ui': texts }) }
  const page = await openPage('?manual&phone=never', { files: { ...smallWorld(), ...story } })
  await page.evaluate(() => window.game.ready)
  await inShell(page, ({ connectPhoneShell }) => connectPhoneShell({} as AudioManager))
  await inPlatform(page, ({ platform }) => {
    platform.bridge!.OpenUserUrl = () => void (window.name += ' agreement')
    platform.bridge!.OpenPolicyUrl = () => void (window.name += ' policy')
  })
  await page.evaluate(() => window.game.run('SceneManager.goTo("Scene_Title")'))
  await page.evaluate(() => window.game.step(80))

  // the age rating, then privacy: only their answer closes them
  for (const [x, y, next] of [
    [60, 60, 'LOAD_SAVED_GAME'],
    [160, 52, 'OPTIONS'],
  ] as const) {
    const [before] = await cursors(page)
    await tap(page, x, y)
    // Link 1 is tapped before link 0, which is why the window's name ends up with the policy first
    // and the agreement second.
    for (const index of next === 'OPTIONS' ? [1, 0] : []) {
      const place = await link(page, index)
      await tap(page, place.x, place.y)
    }
    await press(page, 'cancel', 'right')
    expect(await cursors(page)).toEqual([before, 0])
    // Once ok has closed the notice, right moves the cursor: to LOAD_SAVED_GAME in the first
    // round, from there to OPTIONS in the second.
    await press(page, 'ok', 'right')
    expect(await cursors(page)).toEqual([next, 0])
  }
  expect(await page.evaluate(() => window.name)).toBe(' policy agreement')

  // the saves, and their copy: there is nothing to press before the publisher has answered
  await press(page, 'left', 'ok')
  await tap(page, 1280 - 192, 140 - 48)
  await press(page, 'ok', 'cancel', 'down')
  expect(await cursors(page)).toEqual(['LOAD_SAVED_GAME', 0])
  // Here the publisher answers. Until now the index stayed 0 in spite of down; afterwards the same
  // key brings it to 1.
  await inShell(page, ({ vantorCloud }) => vantorCloud!.callCloudResult(1))
  await press(page, 'down', 'ok', 'down')
  expect(await cursors(page)).toEqual(['LOAD_SAVED_GAME', 1])
  await page.close()
})
