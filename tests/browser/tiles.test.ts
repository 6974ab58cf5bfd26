import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { closePages, inModule, openPage } from './page.ts'
import type * as Stage from './tileStage.ts'

let page: Page

beforeAll(async () => {
  page = await openPage('tests/browser/empty.html')
}, 60_000)
afterAll(closePages)

const inPage = <T>(work: (stage: typeof Stage) => T) =>
  inModule<typeof Stage, undefined, T>(page, '/tests/browser/tileStage.ts', work)

test('tiles are turned and mirrored as Tiled has stored it', async () => {
  const seen = await inPage(stage =>
    stage.drawTiles(['', 'h', 'v', 'hv', 'd', 'dh', 'dv', 'dhv'].map(flips => ({ gid: 1, flips }))),
  )
  expect(seen).toEqual([
    ...['rgbw', 'grwb', 'bwrg', 'wbgr'],
    // Across the falling diagonal, a quarter turn right, a quarter turn left, across the rising diagonal.
    ...['rbgw', 'brwg', 'gwrb', 'wgbr'],
  ])
})

test('animated tiles find their frame by the clock, and go round', async () => {
  const frames = await inPage(async stage => {
    const seen: string[] = []
    for (const clock of [0, 5, 6, 12, 17, 18]) seen.push(...(await stage.drawTiles([{ gid: 2 }], clock)))
    return seen
  })
  expect(frames).toEqual(['rgbw', 'rgbw', 'brwg', 'wbgr', 'wbgr', 'rgbw'])
})
