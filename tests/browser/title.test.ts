import { afterAll, expect, test } from 'vitest'
import { closePages, openPage } from './page.ts'
import { smallWorld, workbook } from './smallWorld.ts'

afterAll(closePages)

test('the title begins a game, and goes on with the newest save once there is one', async () => {
  const page = await openPage('?manual', { files: smallWorld() })
  const seen = await page.evaluate(async () => {
    await window.game.ready
    const { game } = window
    const scene = () => game.look('SceneManager.currentName()')
    const choose = () => {
      game.step(40)
      game.press('ok', true)
      game.step()
      game.press('ok', false)
    }
    choose()
    game.step(70)
    const begun = [scene(), game.look('$gameMap.mapId()')]
    game.run('$gameVariables.set(3, 77)')
    await game.look('DataManager.saveGame(2)')
    game.run('$gameVariables.set(3, 0)')
    game.run('SceneManager.goTo("Scene_Title")')
    game.step(70)
    const left = scene()
    choose()
    while (!game.look('SceneManager.isChangePending()')) await new Promise(resolve => setTimeout(resolve, 10))
    game.step(70)
    return [...begun, left, scene(), game.look('$gameVariables.value(3)')]
  })
  expect(seen).toEqual(['Scene_Map', 2, 'Scene_Title', 'Scene_Map', 77])
  await page.close()
}, 60_000)

test('F6 reads a story workbook of the player', async () => {
  const page = await openPage('?manual', { files: smallWorld() })
  // listened for early: a busy page hears of the key before it hears of the listener
  const chooser = page.waitForEvent('filechooser')
  await page.evaluate(() => window.game.ready)
  await page.keyboard.press('F6')
  const buffer = workbook({ '#actor': [], '#ui': [['GAME_NAME', 'My own words']] })
  await (await chooser).setFiles({ name: 'mine.xlsx', mimeType: '', buffer })
  await expect.poll(() => page.title()).toMatch(/^My own words/)
  await page.close()
}, 60_000)
