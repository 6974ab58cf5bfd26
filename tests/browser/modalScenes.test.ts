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
  const page = await openPage('?manual&map=2&phone=success', {
    files: smallWorld([madeUpMap([{ pages: [clock] }])]),
  })
  await page.evaluate(() => window.game.ready)
  const look = (script: string) => page.evaluate(script => window.game.look(script), script)
  const time = () => look('$gameVariables.value(5)') as Promise<number>
  /** The scene that is there a third of a second later. */
  const sceneAfter = async (happening: () => Promise<unknown>) => {
    await happening()
    await page.evaluate(() => window.game.step(20))
    return await look('SceneManager.currentName()')
  }
  const back = () => inScenes(page, ({ SceneManager }) => SceneManager.requestAndroidBackButton())
  const unplug = () =>
    page.evaluate(() => {
      const event = new Event('gamepaddisconnected')
      window.dispatchEvent(Object.assign(event, { gamepad: { index: 0 } }))
    })
  const press = (action: string) => () =>
    page.evaluate(name => {
      for (const held of [true, false]) {
        window.game.press(name, held)
        window.game.step()
      }
    }, action)

  expect(await sceneAfter(async () => {})).toBe('Scene_Map')
  expect(await time()).toBeGreaterThan(0)
  expect(await sceneAfter(back)).toBe('Scene_AndroidExitGame')
  const halted = await time()
  expect([await sceneAfter(unplug), await time()]).toEqual(['Scene_AndroidExitGame', halted])
  expect(await sceneAfter(press('ok'))).toBe('Scene_Map')
  expect(await time()).toBeGreaterThan(halted)

  expect(await sceneAfter(unplug)).toBe('Scene_GamepadDisconnected')
  expect(await sceneAfter(back)).toBe('Scene_GamepadDisconnected')
  // the player turns the tablet
  await inGraphics(page, ({ Graphics }) => Graphics.resize(1500, 720))
  expect(await sceneAfter(press('ok'))).toBe('Scene_Map')
  const bannerWidth = await inScenes(
    page,
    ({ SceneManager }) => (SceneManager.currentScene() as Scene_Map)._messageWindow?.width,
  )
  expect(bannerWidth).toBe(1500)

  await inScenes(page, ({ SceneManager }) => {
    SceneManager.quit = () => document.body.classList.add('left')
  })
  expect(await sceneAfter(back)).toBe('Scene_AndroidExitGame')
  await press('left')()
  await press('ok')()
  expect(await page.locator('.left').count()).toBe(1)
  await page.close()
})
