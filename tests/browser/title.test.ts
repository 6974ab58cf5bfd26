/*
 * Plays through the title screen in a small made-up game and loads a story workbook by key. The
 * game moves on only when the test steps it, whereas saves and files take real time, so steps
 * alternate with waiting. One test follows a variable through a save and back, the other reads the
 * messages that the game shows.
 */
import { expect, test } from 'vitest'
import type { Sprite_NotificationBar } from '../../src/core/view/Sprite_NotificationBar.ts'
import type * as Scenes from '../../src/engine/view/SceneManager.ts'
import { inModule, openPage } from '../../tools/lib/page.ts'
import { smallWorld, workbook } from './smallWorld.ts'

const inScenes = inModule<typeof Scenes>('/src/engine/view/SceneManager.ts')

test('the title begins a game, and goes on with the newest save once there is one', async () => {
  const page = await openPage('?manual', { files: smallWorld() })
  const seen = await page.evaluate(async () => {
    await window.game.ready
    const { game } = window
    const scene = () => game.look('SceneManager.currentName()')
    // The button is held for a single step, after 40 steps in which the scene can settle.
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
    // Set back after saving, so that the 77 at the end can come only from the save.
    game.run('$gameVariables.set(3, 0)')
    game.run('SceneManager.goTo("Scene_Title")')
    game.step(70)
    const left = scene()
    // the list of saves, and in it the newest
    choose()
    choose()
    // Reading the save takes real time, which steps do not give it; the scene changes once it has
    // been read.
    while (!game.look('SceneManager.isChangePending()')) await new Promise(resolve => setTimeout(resolve, 10))
    game.step(70)
    return [...begun, left, scene(), game.look('$gameVariables.value(3)')]
  })
  expect(seen).toEqual(['Scene_Map', 2, 'Scene_Title', 'Scene_Map', 77])
  await page.close()
})

test('F6 reads a story workbook of the player, and says how that went', async () => {
  const page = await openPage('?manual', { files: smallWorld() })
  let picked = { name: '', mimeType: '', buffer: Buffer.of() as Buffer }
  // listened for all the time: a busy page hears of a key before it hears of a new listener
  page.on('filechooser', chooser => chooser.setFiles(picked))
  await page.evaluate(() => window.game.ready)
  // Sets the file before the key is pressed, because the listener reads it at the moment the
  // chooser opens.
  const pick = (name: string, buffer: Buffer) => {
    picked = { name, mimeType: '', buffer }
    return page.keyboard.press('F6')
  }
  // Moves the game on by one step at each poll, or a message that is due would not appear.
  const told = () =>
    inScenes(page, ({ SceneManager }) => {
      window.game.step()
      return SceneManager.currentScene()!.children.flatMap(child =>
        'shownFor' in child ? (child as Sprite_NotificationBar).texts.join('\n') : [],
      )
    })
  const texts = [
    ['GAME_NAME', 'My own words'],
    ['STATIC_TEXT_LANGUAGE_LOAD_SUCCESS', 'Read'],
    ['STATIC_TEXT_LANGUAGE_LOAD_FAILED', 'No texts: %1'],
    ['STATIC_TEXT_LANGUAGE_RESET_DEFAULT', 'Still %1'],
  ]
  await pick('mine.xlsx', workbook({ '#actor': [], '#ui': texts }))
  await expect.poll(() => page.title()).toMatch(/^My own words/)
  await expect.poll(told).toEqual(['Read\n'])
  // These bytes are no workbook, so reading fails. The words of the message are still those of the
  // first workbook, with the file and then the language put in for %1.
  await pick('cake.xlsx', Buffer.from('flour'))
  await expect.poll(told).toEqual(['No texts: cake.xlsx\nStill schinese'])
  await page.close()
})
