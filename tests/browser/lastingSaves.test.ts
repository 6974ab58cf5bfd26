import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import type * as Slots from '../../src/engine/model/data/SlotList.ts'
import type * as Scenes from '../../src/engine/view/SceneManager.ts'
import { madeUpMap } from '../../src/model/testing/madeUpGame.ts'
import type { InformingScene } from '../../src/persist/view/InformingScene.ts'
import { inModule, openPage } from '../../tools/lib/page.ts'
import { smallWorld } from './smallWorld.ts'

const inSlots = inModule<typeof Slots>('/src/engine/model/data/SlotList.ts')
const inScenes = inModule<typeof Scenes>('/src/engine/view/SceneManager.ts')

const look = (page: Page, expression: string) =>
  page.evaluate(text => window.game.look(text) as Promise<unknown>, expression)

test('the game saves itself in a worker; save and settings are there when the page is opened again', async () => {
  const page = await openPage('?map=2', { files: smallWorld([madeUpMap(), madeUpMap(), madeUpMap()]) })
  const begin = () => page.evaluate(() => window.game.ready)
  await begin()
  expect(page.workers()).toHaveLength(1)
  await page.evaluate(() => window.game.run('$gameVariables.set(1, 7); ConfigManager.setBgmVolume(0.3)'))
  for (const map of [3, 4]) {
    await page.evaluate(id => window.game.run(`$gamePlayer.reserveTransfer(${id}, 5, 5)`), map)
    await page.waitForFunction(id => window.game.look('$gameMap.mapId()') === id, map)
  }
  await expect.poll(() => inSlots(page, ({ SlotList }) => SlotList.info(0) !== null)).toBe(true)
  // a worker that fails is no reason to stop
  const failure = page.waitForEvent('console', message => /storage worker/.test(message.text()))
  await page.workers()[0]!.evaluate(
    () =>
      void setTimeout(() => {
        throw new Error('the sea is shut')
      }),
  )
  await failure
  expect(await page.locator('#crash:visible').count()).toBe(0)
  await look(page, 'ConfigManager.save()')

  // whoever starts the game may choose another language than the stored one
  await page.goto(`${page.url()}&language=english`)
  await begin()
  const kept = '[DataManager.isSaveFileExist(0), ConfigManager.getBgmVolume(), ConfigManager.language]'
  expect(await look(page, kept)).toEqual([true, 0.3, 'english'])
  await look(page, 'DataManager.loadGame(0)')
  expect(await look(page, '[$gameMap.mapId(), $gameVariables.value(1)]')).toEqual([4, 7])

  const picture = await inSlots(page, async module => {
    const image = new Image()
    image.src = module.SlotList.info(0)!.thumbnail
    await image.decode()
    return [image.src.slice(0, 22), image.width, image.height]
  })
  expect(picture).toEqual(['data:image/jpeg;base64', 271, 149])
  await page.close()
})

test('a browser that keeps nothing can be played in all the same, and the game says so', async () => {
  const page = await openPage('tests/browser/empty.html', { files: smallWorld() })
  await page.addInitScript(() => {
    Object.defineProperty(window, 'indexedDB', {
      get() {
        throw new DOMException('Not in a private window', 'SecurityError')
      },
    })
  })
  await page.goto(new URL('/?map=2', page.url()).href)
  await page.evaluate(() => window.game.ready)
  const told = () =>
    inScenes(page, module => {
      const { _notificationBar: bar, _notice } = module.SceneManager.currentScene() as InformingScene
      return bar?.isRunning() ? _notice : []
    })
  await look(page, '$gameTemp.requestAutoSave()')
  await expect.poll(told).toEqual([['STATIC_TEXT_SAVE_FAILURE']])
  await expect.poll(told).toEqual([])
  expect(await look(page, 'SceneManager.currentName()')).toBe('Scene_Map')
  await page.close()
})

test('a browser that never says what it keeps ends the start with advice, not with an empty list of saves', async () => {
  const page = await openPage('tests/browser/empty.html', { files: smallWorld() })
  await page.addInitScript(() => {
    IDBFactory.prototype.open = () => new EventTarget() as IDBOpenDBRequest
    const { setTimeout } = window
    Object.assign(window, { setTimeout: (work: () => void, ms = 0) => setTimeout(work, ms / 20) })
  })
  await page.goto(new URL('/?map=2', page.url()).href)
  const crash = page.locator('#crash')
  await crash.waitFor({ state: 'visible' })
  expect(await crash.innerText()).toMatch(/load the page again/)
  await page.close()
})

test('width and full screen change at once, the map is built anew for them, and the next start asks for both', async () => {
  const page = await openPage('?map=2', { files: smallWorld() })
  await page.evaluate(() => window.game.ready)
  const becomes = (width: number, mode: string) =>
    page.waitForFunction(
      ([width, mode]) =>
        document.querySelector('canvas')!.width === width &&
        window.game.look('[ConfigManager.displayMode, SceneManager.currentName()].join()') ===
          `${mode},Scene_Map`,
      [width, mode] as const,
    )
  await look(page, 'ConfigManager.setScreenWidth(1440)')
  await becomes(1440, 'window')
  // only somebody at the page may ask for it
  await page.evaluate(() => {
    const enter = () => window.game.look("ConfigManager.setDisplayMode('fullscreen')")
    document.addEventListener('click', enter, { once: true })
  })
  await page.mouse.click(9, 9)
  await becomes(1280, 'fullscreen')
  await look(page, 'ConfigManager.save()')

  await page.reload()
  await page.evaluate(() => window.game.ready)
  const isFull = () => page.evaluate(() => document.fullscreenElement !== null)
  expect(await isFull(), 'before anybody has touched it').toBe(false)
  await page.keyboard.press('x')
  await expect.poll(isFull).toBe(true)
  await becomes(1280, 'fullscreen')
  await look(page, "ConfigManager.setDisplayMode('window')")
  await becomes(1440, 'window')
  await page.close()
})
