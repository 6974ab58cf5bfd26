import { expect, test } from 'vitest'
import type * as Scenes from '../../src/engine/view/SceneManager.ts'
import { madeUpMap } from '../../src/model/testing/madeUpGame.ts'
import type { HudScene } from '../../src/ui/hud/HudScene.ts'
import type * as Floating from '../../src/ui/hud/overhead/Window_FloatMessage.ts'
import type { NoticeScene } from '../../src/ui/notices/NoticeScene.ts'
import { inModule, openPage } from '../../tools/lib/page.ts'
import type * as Recorded from './recordingScenes.ts'
import { smallWorld } from './smallWorld.ts'

const inScenes = inModule<typeof Scenes>('/src/engine/view/SceneManager.ts')
const inFloating = inModule<typeof Floating>('/src/ui/hud/overhead/Window_FloatMessage.ts')
const inRecorded = inModule<typeof Recorded>('/tests/browser/recordingScenes.ts')

test('a transfer darkens the old map, brings the new one, and lightens it again', async () => {
  const page = await openPage('?manual&map=2', { files: smallWorld([madeUpMap(), madeUpMap()]) })
  const seen = await inScenes(page, async ({ SceneManager }) => {
    await window.game.ready
    const { game } = window
    game.step(30)
    game.run('$gamePlayer.reserveTransfer(3, 7, 5, 2, 0)')
    return Array.from({ length: 14 }, () => {
      game.step()
      const cover = SceneManager.currentScene()!._colorFilter.alpha
      return `${game.look('$gameMap.mapId()')}:${Math.round(cover * 6)}`
    })
  })
  // the new map's first step already lightens
  expect(seen.join(' ')).toBe('2:1 2:2 2:3 2:4 2:5 2:6 3:5 3:4 3:3 3:2 3:1 3:0 3:0 3:0')
  await page.close()
})

test('a menu over the map shows it as a still picture, and leads back to where one was', async () => {
  const page = await openPage('?manual&map=2', { files: smallWorld() })
  const seen = await inRecorded(page, async ({ SceneManager, StillMenu }) => {
    await window.game.ready
    const { game } = window
    game.step(30)
    const place = () => `${game.look('[$gameMap.mapId(), $gamePlayer.x, $gameMap.displayX()]')}`
    const before = place()
    let waits = 0
    const { readPixels } = WebGL2RenderingContext.prototype
    WebGL2RenderingContext.prototype.readPixels = function (...values: unknown[]) {
      // into the page's own memory
      if (typeof values.at(-1) !== 'number') waits++
      Reflect.apply(readPixels, this, values)
    }
    SceneManager.push(StillMenu)
    game.step()
    const waitsForMenu = waits
    const [picture] = SceneManager.currentScene()!.children
    const size = [picture!.width, picture!.height]
    SceneManager.pop()
    game.step()
    const scene = game.look('SceneManager.currentName()')
    const thumbnail = SceneManager.cacheAchieveUrl().slice(0, 23)
    return { size, waitsForMenu, waitsForSave: waits, thumbnail, same: place() === before, scene }
  })
  expect(seen).toEqual({
    size: [1280, 720],
    waitsForMenu: 0,
    waitsForSave: 1,
    thumbnail: 'data:image/jpeg;base64,',
    same: true,
    scene: 'Scene_Map',
  })
  await page.close()
})

test('after a find in the midst of a talk her bar stands there while the talk goes on', async () => {
  const page = await openPage('?manual&map=2', { files: smallWorld() })
  const seen = await inScenes(page, async ({ SceneManager }) => {
    await window.game.ready
    const { game } = window
    const bar = () => (SceneManager.currentScene() as unknown as HudScene)._playerBar.x
    game.step(60)
    const before = bar()
    game.run("$gameMessage.add('Well?'); $gameSystem.setLastObtainItem({ type: 'bell' })")
    game.step(4)
    const between = game.look('SceneManager.currentName()')
    for (let i = 0; i < 20 && game.look('SceneManager.currentName()') !== 'Scene_Map'; i++) {
      game.press('ok', i % 2 === 1)
      game.step(20)
    }
    game.press('ok', false)
    game.step(60)
    return [before, between, game.look('$gameMessage.isBusy()'), bar()]
  })
  expect(seen).toEqual([24, 'Scene_ItemObtain', true, 24])
  await page.close()
})

test('news that are being told cover nobody who begins to speak', async () => {
  const page = await openPage('?manual&map=2', { files: smallWorld() })
  const news = await inScenes(page, async ({ SceneManager }) => {
    await window.game.ready
    const { game } = window
    game.step(60)
    const bar = (SceneManager.currentScene() as unknown as NoticeScene)._notificationBarTaskMain
    bar.run()
    const { left, bottom } = bar.area()
    // just under it
    game.run(`
      $gameVozi.setRemove(false)
      $gameVozi.floatMessage = () => 'I had a plan.'
      $gameVozi.placeAt(${left + 200} + $gameMap.displayLeft(), ${bottom + 60} + $gameMap.displayTop())`)
    game.step(2)
    return bar.area()
  })
  const words = await inFloating(page, ({ Window_FloatMessage }) => Window_FloatMessage.areas())
  expect(words).toHaveLength(1)
  expect(words[0]!.top >= news.bottom || words[0]!.bottom <= news.top).toBe(true)
  await page.close()
})

test('the first save by itself finds a picture of the map, and takes none in the middle of the game', async () => {
  const page = await openPage('?manual&map=2', { files: smallWorld() })
  const seen = await inScenes(page, async ({ SceneManager }) => {
    await window.game.ready
    const snap = SceneManager.snapForBackground
    let stills = 0
    SceneManager.snapForBackground = (...values) => {
      stills++
      snap(...values)
    }
    const { toDataURL } = HTMLCanvasElement.prototype
    const isPictureMade = new Promise(resolve => {
      HTMLCanvasElement.prototype.toDataURL = function (type) {
        setTimeout(resolve)
        return toDataURL.call(this, type)
      }
    })
    window.game.step(60)
    window.game.draw()
    await isPictureMade
    await window.game.look('DataManager.autoSaveGame()')
    const image = new Image()
    image.src = SceneManager.cacheAchieveUrl()
    await image.decode()
    return [stills, image.width, image.height]
  })
  expect(seen).toEqual([0, 271, 149])
  await page.close()
})

test('buffs may end while their icons still close up', async () => {
  const page = await openPage('?manual&map=2', { files: smallWorld() })
  const steps = await page.evaluate(async () => {
    await window.game.ready
    for (const [name, time] of Object.entries({ def_up: 60, mov_up: 66, atk_up: 72 }))
      window.game.run(`$gamePlayer.battleObject().addBuff('${name}', ${time}, 0.1)`)
    window.game.step(200)
    return window.game.stepsBegun
  })
  expect(steps).toBeGreaterThanOrEqual(200)
})
