/*
 * Walks through the album and the music box of the title screen in one page and notes what is
 * selected or played after each move. The table of moves holds both what to do and what to expect:
 * the page gets it as an argument, and the test takes the expected entries from it. Each move
 * starts where the last one ended, so their order matters.
 */
import { expect, test } from 'vitest'
import type * as Scenes from '../../src/engine/view/SceneManager.ts'
import type { Scene_Title } from '../../src/ui/frontend/title/Scene_Title.ts'
import { inModule, openPage } from '../../tools/lib/page.ts'
import { smallWorld } from './smallWorld.ts'

const inScenes = inModule<typeof Scenes>('/src/engine/view/SceneManager.ts')

/** What is done in the album, one after the other, and the entry that is selected then: two rows, three columns a page. */
const album: [does: string | [fromX: number, toX: number], entry: number][] = [
  ['up', 0],
  ['left', 0],
  ['down', 1],
  ['right', 3],
  ['right', 5],
  // the last column of the next page
  ['right', 11],
  ['right', 11],
  ['left', 9],
  ['left', 7],
  ['left', 1],
  // a finger turns the page if it goes far enough
  [[900, 540], 1],
  [[900, 539], 7],
  [[300, 661], 1],
  ['right', 3],
  [[300, 661], 0],
]

test('the album turns its pages by keys and fingers, and the music box plays one piece at a time', async () => {
  const page = await openPage('?manual', { files: smallWorld() })
  await page.evaluate(() => window.game.ready)
  const seen = await inScenes(
    page,
    async ({ SceneManager }, moves) => {
      const { game } = window
      // Three unlocked pieces give the music box something to choose from.
      game.run("for (const name of ['lake', 'cave', 'meow_town']) ConfigManager.unlockBgm(name)")
      game.run('SceneManager.goTo("Scene_Title")')
      // The new scene needs steps to be changed to and real time to load. Taking the current scene
      // earlier could give the one before it.
      while (!SceneManager.isSceneReady() || SceneManager.isChangePending()) {
        game.step()
        await new Promise(resolve => setTimeout(resolve, 5))
      }
      game.step(60)
      const title = SceneManager.currentScene() as Scene_Title
      const press = (...keys: string[]) => {
        for (const key of keys) {
          game.press(key, true)
          game.step()
          game.press(key, false)
          game.step(40)
        }
      }
      // The last 40 steps let a turning page come to rest before the entry is read.
      const drag = (from: number, to: number) => {
        const mouse = (type: string, clientX: number) => {
          document.dispatchEvent(new MouseEvent(type, { clientX, clientY: 300 }))
          game.step(3)
        }
        mouse('mousedown', from)
        mouse('mousemove', to)
        mouse('mouseup', to)
        game.step(40)
      }
      press('right', 'right', 'right', 'ok')
      // Entries run down the columns, six to a page, so right adds 2, and turning a page adds or
      // takes 6: from 5 to 11, from 7 to 1. A drag of 360 pixels is not enough and one of 361 is.
      // Dragging back on the first page leads to entry 0.
      const entries = moves.map(([does]) => {
        if (typeof does === 'string') press(does)
        else drag(...does)
        return title._gallery.selectIndex()
      })
      press('cancel', 'right', 'ok')
      // Choosing another piece replaces the one that plays, and choosing the same one again stops
      // it, which is -1.
      const music = [['ok'], ['down', 'down', 'ok'], ['ok']].map(keys => {
        press(...keys)
        return title._music.playIndex()
      })
      return { entries, music }
    },
    album,
  )
  expect(seen).toEqual({ entries: album.map(([, entry]) => entry), music: [0, 2, -1] })
  await page.close()
})
