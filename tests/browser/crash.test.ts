import { expect, test } from 'vitest'
import { Trigger } from '../../src/engine/model/records.ts'
import type * as Screen from '../../src/engine/view/Graphics.ts'
import { command, page as eventPage, madeUpMap } from '../../src/model/testing/madeUpGame.ts'
import { inModule, openPage } from '../../tools/lib/page.ts'
import { smallWorld } from './smallWorld.ts'

const script = (text: string) =>
  madeUpMap([{ name: 'door', pages: [eventPage([command('script', text)], { trigger: Trigger.AutoStart })] }])

test.each([
  ['a script that throws', smallWorld([script('missing.door()')]), /map 2, event 1.*missing/],
  ['a picture that is missing', { ...smallWorld(), 'img/ui/message.png': null }, /img\/ui\/message\.png/],
  ['a map file that is broken', { ...smallWorld(), 'data/Map002.json': '{"width": 4' }, /data\/Map002\.json/],
  ['a Tiled map that is missing', { ...smallWorld(), 'data/Map002.tmx': null }, /data\/Map002\.tmx/],
])('%s ends on the crash screen, which names it', async (_, files, message) => {
  const page = await openPage('?map=2', { files })
  const crash = page.locator('#crash')
  await crash.waitFor({ state: 'visible' })
  expect(await crash.innerText()).toMatch(message)
  await page.close()
})

test('a promise that nobody answers for stops the game, too', async () => {
  const page = await openPage('?map=2', { files: smallWorld() })
  const steps = () => page.evaluate(() => window.game.look('$gameSystem.frameCount()') as number)
  await page.evaluate(() => window.game.ready)
  await expect.poll(steps).toBeGreaterThan(0)
  await page.evaluate(() => void Promise.reject('<b>the sea is shut</b>'))
  const crash = page.locator('#crash')
  await crash.waitFor({ state: 'visible' })
  expect(await crash.innerText()).toContain('<b>the sea is shut</b>')
  const last = await steps()
  await page.waitForTimeout(100)
  expect(await steps()).toBe(last)
})

test('a graphics card that was taken away before there was a program to draw is asked for once more', async () => {
  const page = await openPage('tests/browser/empty.html')
  const isLost = await inModule<typeof Screen>('/src/engine/view/Graphics.ts')(page, async ({ Graphics }) => {
    const canvas = document.createElement('canvas')
    const context = canvas.getContext('webgl2')!
    context.getExtension('WEBGL_lose_context')!.loseContext()
    await Graphics.initialize(1280, { canvas, context })
    return Graphics.renderer.context.isLost
  })
  expect(isLost).toBe(false)
})

test.each([
  ['without graphics', ''],
  ['with those of an old graphics card', 'webgl'],
])('%s a player learns what to do', async (_, only) => {
  const page = await openPage('tests/browser/empty.html')
  const initialize = ({ Graphics }: typeof Screen, only: string) => {
    const { getContext } = HTMLCanvasElement.prototype
    HTMLCanvasElement.prototype.getContext = function (this: HTMLCanvasElement, kind: string) {
      return kind === only ? Reflect.apply(getContext, this, [kind]) : null
    } as typeof getContext
    return Graphics.initialize(1280).catch(error => error.message)
  }
  const message = await inModule<typeof Screen>('/src/engine/view/Graphics.ts')(page, initialize, only)
  expect(message).toContain('hardware acceleration')
})
