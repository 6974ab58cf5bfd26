import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import type * as Platform from '../../src/engine/model/platform.ts'
import type * as Scenes from '../../src/engine/view/SceneManager.ts'
import type * as Boot from '../../src/ui/frontend/boot/Scene_Boot.ts'
import type { Scene_Boot } from '../../src/ui/frontend/boot/Scene_Boot.ts'
import { inModule, openPage } from '../../tools/lib/page.ts'
import { smallWorld } from './smallWorld.ts'

const inBoot = inModule<typeof Boot>('/src/ui/frontend/boot/Scene_Boot.ts')
const inScenes = inModule<typeof Scenes>('/src/engine/view/SceneManager.ts')
const inPlatform = inModule<typeof Platform>('/src/engine/model/platform.ts')

/** Runs the first scene anew, up to where the game is loaded. */
async function boot(page: Page): Promise<void> {
  await inBoot(page, ({ Scene_Boot }) => {
    Scene_Boot.startsAtOnce = false
    window.game.run('SceneManager.goTo("Scene_Boot")')
    window.game.step(60)
  })
  // what earlier games left behind
  await inScenes(page, async ({ SceneManager }) => {
    const boot = SceneManager.currentScene() as Scene_Boot
    while (!boot._loaded) await new Promise(resolve => setTimeout(resolve, 10))
  })
}

/** Steps until the first scene of the game runs, 2000 at most, and which that is. */
const begin = (page: Page) =>
  page.evaluate(() => {
    const scene = () => window.game.look('SceneManager.currentName()') as string
    let steps = 0
    for (; scene() === 'Scene_Boot' && steps < 2000; steps++) window.game.step()
    return { steps, scene: scene() }
  })

test('the makers are seen for two seconds, or until any key is pressed; a publisher comes first', async () => {
  const page = await openPage('?manual', { files: smallWorld() })
  await page.evaluate(() => window.game.ready)
  await boot(page)
  // dark, the makers, dark again
  const fades = 60 * 3
  const own = await begin(page)
  expect(own).toEqual({ scene: 'Scene_Title', steps: expect.closeTo(fades + 122, -1) })

  await boot(page)
  await page.keyboard.down('q')
  expect(await begin(page)).toEqual({ scene: 'Scene_Title', steps: expect.closeTo(fades, -1) })
  await page.keyboard.up('q')

  await inPlatform(page, ({ platform }) => {
    platform.bridge = { getReleaseFlag: () => 1 }
  })
  await boot(page)
  const published = await begin(page)
  expect(published.scene).toBe('Scene_LegalTips')
  expect(published.steps).toBeGreaterThan(own.steps + fades)
  await page.close()
})
