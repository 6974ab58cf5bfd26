import { expect, test } from 'vitest'
import { Trigger } from '../../src/engine/model/records.ts'
import type * as Screen from '../../src/engine/view/Graphics.ts'
import type * as Scenes from '../../src/engine/view/SceneManager.ts'
import { command, page as eventPage, madeUpMap } from '../../src/model/testing/madeUpGame.ts'
import type { Scene_Map } from '../../src/view/Scene_Map.ts'
import { inModule, openPage } from '../../tools/lib/page.ts'
import { smallWorld } from './smallWorld.ts'

const inScenes = inModule<typeof Scenes>('/src/engine/view/SceneManager.ts')
const inGraphics = inModule<typeof Screen>('/src/engine/view/Graphics.ts')

/** Counts its steps in variable 5. */
const clock = eventPage([command('script', '$gameVariables.set(5, $gameVariables.value(5) + 1)')], {
  trigger: Trigger.Parallel,
})

test('back button and lost gamepad halt the game until they are answered', async () => {
  const page = await openPage('?map=2&phone=success', {
    files: smallWorld([madeUpMap([{ pages: [clock] }])]),
  })
  await page.evaluate(() => window.game.ready)
  const look = (script: string) => page.evaluate(script => window.game.look(script), script)
  const scene = () => look('SceneManager.currentName()')
  const time = () => look('$gameVariables.value(5)') as Promise<number>
  const back = () => page.evaluate('SceneManager.requestAndroidBackButton()')
  const unplug = () =>
    page.evaluate(() => {
      const event = new Event('gamepaddisconnected')
      window.dispatchEvent(Object.assign(event, { gamepad: { index: 0 } }))
    })
  await expect.poll(scene).toBe('Scene_Map')
  await expect.poll(time).toBeGreaterThan(0)

  await back()
  await expect.poll(scene).toBe('Scene_AndroidExitGame')
  const halted = await time()
  await unplug()
  await page.waitForTimeout(200)
  expect([await scene(), await time()]).toEqual(['Scene_AndroidExitGame', halted])
  await page.keyboard.press('Enter', { delay: 60 })
  await expect.poll(scene).toBe('Scene_Map')
  await expect.poll(time).toBeGreaterThan(halted)

  await unplug()
  await expect.poll(scene).toBe('Scene_GamepadDisconnected')
  await back()
  await page.waitForTimeout(200)
  // the player turns the tablet
  await inGraphics(page, ({ Graphics }) => Graphics.resize(1500, 720))
  await page.keyboard.press('Enter', { delay: 60 })
  await expect.poll(scene).toBe('Scene_Map')
  const bannerWidth = () =>
    inScenes(page, ({ SceneManager }) => (SceneManager.currentScene() as Scene_Map)._messageWindow?.width)
  await expect.poll(bannerWidth).toBe(1500)

  await inScenes(page, ({ SceneManager }) => {
    SceneManager.quit = () => document.body.classList.add('left')
  })
  await back()
  await expect.poll(scene).toBe('Scene_AndroidExitGame')
  await page.waitForTimeout(200)
  await page.keyboard.press('ArrowLeft', { delay: 60 })
  await page.keyboard.press('Enter', { delay: 60 })
  await page.locator('.left').waitFor({ state: 'attached' })
  await page.close()
})
