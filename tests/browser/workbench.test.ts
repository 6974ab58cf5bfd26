/*
 * Has the workbench put sheets together in a page and compares them cell by cell, then asks which
 * files it wrote.
 */
import { expect, test } from 'vitest'
import { inModule, openPage } from '../../tools/lib/page.ts'
import type * as Stage from './workbenchStage.ts'

const onStage = inModule<typeof Stage>('/tests/browser/workbenchStage.ts')

test('sheets are put together from cells, numbered pictures and folders, and kept as files', async () => {
  const page = await openPage('tests/browser/empty.html')
  const made = await onStage(page, async ({ workbench, cells, written }) => {
    const chosen = await workbench.bitmapFrameOutput('sheet', 4, [2, 0])
    const row = await workbench.bitmapFrameFlatten('img/a/', 1, 2, 96)
    const tiles = await workbench.makeTileA5('img/a', 8)
    // The row reads "r.lb", as the first picture fills only half of its 96 pixels; doubled, that
    // gives "rr..llbb".
    const large = workbench.rebuildScaleBitmap('img/a/twice', row)
    return [cells(chosen), cells(large), cells(tiles), cells(tiles, 1), ...written]
  })
  expect(made).toEqual([
    'br',
    'rr..llbb',
    '........',
    'rl......',
    'sheet.png PNG',
    'img/a/.png PNG',
    'output.png PNG',
  ])
})
