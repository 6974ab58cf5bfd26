import { expect, test } from 'vitest'
import type * as Slots from '../../src/engine/model/data/SlotList.ts'
import type * as Scenes from '../../src/engine/view/SceneManager.ts'
import type * as Thumbnails from '../../src/persist/view/thumbnailCache.ts'
import type { Scene_Save } from '../../src/ui/frontend/saves/Scene_Save.ts'
import { inModule, openPage } from '../../tools/lib/page.ts'
import { smallWorld } from './smallWorld.ts'

const inScenes = inModule<typeof Scenes>('/src/engine/view/SceneManager.ts')
const inSlots = inModule<typeof Slots>('/src/engine/model/data/SlotList.ts')
const inThumbnails = inModule<typeof Thumbnails>('/src/persist/view/thumbnailCache.ts')

test('the menu opens over the map, options act at once, a game is saved by hand and loaded by a tap', async () => {
  const page = await openPage('?manual', { files: smallWorld() })
  const seen = await page.evaluate(async () => {
    await window.game.ready
    const { game } = window
    const scene = () => game.look('SceneManager.currentName()')
    const press = (...keys: string[]) => {
      for (const key of keys) {
        game.press(key, true)
        game.step(2)
        game.press(key, false)
        game.step(40)
      }
    }
    game.step(40)
    press('ok')
    game.step(70)
    press('menu')
    const opened = scene()
    // past the last row of the bag and back; the last command, its fourth row, the third option a step down
    press('ok', 'ok', 'down', 'down', 'cancel', 'cancel')
    press('up', 'ok', 'down', 'down', 'down', 'ok', 'down', 'down', 'left', 'cancel')
    const volume = game.look('ConfigManager.getBgmVolume()')
    press('cancel', 'cancel')
    const closed = scene()
    game.run("AudioManager.playBgm({ name: 'lake', volume: 90, pitch: 100, pan: 0 })")
    game.run("SceneManager.push('Scene_Save')")
    game.step(60)
    const slots = () => [0, 1, 2, 3].filter(slot => game.look(`DataManager.isSaveFileExist(${slot})`)).join()
    const saved = ['']
    for (const way of ['down', 'right']) {
      press(way, 'ok')
      while (slots() === saved.at(-1)) await new Promise(resolve => setTimeout(resolve, 10))
      game.step(2)
      saved.push(slots())
    }
    press('cancel')
    return { opened, volume, closed, saved, end: scene() }
  })
  expect(seen).toEqual({
    opened: 'Scene_Menu',
    volume: 0.95,
    closed: 'Scene_Map',
    saved: ['', '1', '1,3'],
    end: 'Scene_Map',
  })

  /** What the last expression promises has come when this has. */
  const run = (script: string, steps: number) =>
    page.evaluate(
      async ([script, steps]) => {
        await window.game.look(script)
        window.game.step(steps)
      },
      [script, steps] as const,
    )
  await run("SceneManager.push('Scene_Save')", 60)
  const shown = await inScenes(page, ({ SceneManager }) => {
    const { _save } = SceneManager.currentScene() as Scene_Save
    SceneManager.pop()
    return [1, 3].map(slot => _save['upper'][slot]!.children.length)
  })
  await run('0', 60)
  expect(shown[1]! - shown[0]!, 'the newest has a mark').toBe(1)

  const widths: number[] = []
  for (const width of [4, 8]) {
    await inSlots(
      page,
      ({ SlotList }, width) => {
        const canvas = Object.assign(document.createElement('canvas'), { width })
        SlotList.info(1)!.thumbnail = canvas.toDataURL('image/jpeg')
      },
      width,
    )
    const read = inThumbnails(page, async ({ currentThumbnail }) => {
      await currentThumbnail(1)!.loaded()
      return currentThumbnail(1)!.width
    })
    widths.push(await read)
  }
  expect(widths, 'a slot that was written again shows its new picture').toEqual([4, 8])

  await run("(AudioManager.stopBgm(), SceneManager.push('Scene_Menu'))", 60)
  await inScenes(page, ({ SceneManager }) => (SceneManager.currentScene() as Scene_Save).loadSlot(3))
  const music = () =>
    page.evaluate(() => {
      window.game.step(2)
      return window.game.look('[SceneManager.currentName(), AudioManager.saveBgm().name].join()')
    })
  await expect.poll(music, { message: 'the music of the place where it was saved' }).toBe('Scene_Map,lake')

  // one tap in the menu goes back to what the game has saved by itself
  await run('($gameVariables.set(9, 1), DataManager.autoSaveGame())', 2)
  await run("($gameVariables.set(9, 2), SceneManager.push('Scene_Menu'))", 60)
  await page.mouse.click(1073, 322)
  const value = () =>
    page.evaluate(() => {
      window.game.step(2)
      return window.game.look('$gameVariables.value(9)')
    })
  await expect.poll(value).toBe(1)

  const scene = () => page.evaluate(() => window.game.look('SceneManager.currentName()'))
  /** From the last command of the menu on. */
  const inSystem = (...keys: string[]) =>
    page.evaluate(keys => {
      window.game.run("SceneManager.push('Scene_Menu')")
      window.game.step(80)
      for (const key of ['up', 'ok', ...keys]) {
        window.game.press(key, true)
        window.game.step(2)
        window.game.press(key, false)
        window.game.step(40)
      }
    }, keys)
  await run('0', 100)
  await inSystem('down', 'down', 'ok')
  await page.mouse.click(276, 54)
  await run('0', 60)
  expect(await scene(), "the menu's own way out, under the list of saves").toBe('Scene_Map')
  await inSystem('up', 'down', 'down', 'down', 'down', 'ok', 'left', 'ok')
  await run('0', 60)
  expect(await scene(), 'quit in a page that nobody may close').toBe('Scene_Title')
  await page.close()
})
