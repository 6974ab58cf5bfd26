import { expect, test } from 'vitest'
import * as madeUp from '../../src/model/testing/madeUpGame.ts'
import { inModule, openPage } from '../../tools/lib/page.ts'
import type * as Stage from './barsStage.ts'
import { smallWorld } from './smallWorld.ts'

const onStage = inModule<typeof Stage>('/tests/browser/barsStage.ts')

test('all bars at once show what is left and lose no number, at any frame rate and over a menu', async () => {
  const enemies = Array.from({ length: 3 }, () => ({ pages: [madeUp.page()] }))
  const page = await openPage('?manual&map=2', { files: smallWorld([madeUp.madeUpMap(enemies)]) })
  await page.evaluate(() => window.game.ready)
  const [at60, at30, at144, ...overMenu] = await onStage(page, ({ begin, play }) => {
    begin()
    return [play(60), play(30), play(144), play(60, 1), play(60, 4)]
  })
  const always = { mechanism: 0.5, cannon: true }
  const numbers = [10, 63, 30, -20, 36]
  // who is new begins with what is left and the damage that the blow's record names
  expect(at60!.slice(0, 5)).toEqual([
    { heroine: '100 100', enemy: '70 93', boss: '100 100', ...always, numbers: numbers.slice(0, 1) },
    { heroine: '100 100', enemy: '66 93', boss: '89 100', ...always, numbers: numbers.slice(0, 2) },
    { heroine: '83 100', enemy: '66 93', boss: '87 100', ...always, numbers: numbers.slice(0, 3) },
    { heroine: '92 100', enemy: '66 93', boss: '87 100', ...always, numbers: numbers.slice(0, 4) },
    { heroine: '93 100', enemy: '15 100', boss: '87 100', ...always, numbers },
  ])
  expect(at30).toEqual(at60)
  expect(at144).toEqual(at60)
  for (const looks of overMenu)
    expect(looks.at(-1)).toMatchObject({ heroine: '93 93', boss: '87 87', ...always, numbers })
  await page.close()
})
