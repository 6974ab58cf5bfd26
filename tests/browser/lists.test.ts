import { expect, test } from 'vitest'
import { inModule, openPage } from '../../tools/lib/page.ts'
import type * as Stage from './listStage.ts'
import { smallWorld } from './smallWorld.ts'

const onStage = inModule<typeof Stage>('/tests/browser/listStage.ts')

/** Chosen row and first seen row after each move, six rows a page. */
const plays: {
  rows: number
  confirmsTouch?: boolean
  moves: [Stage.Move, chosen: number, first: number][]
  confirmed?: number[]
}[] = [
  {
    rows: 10,
    moves: [
      ['up', 9, 4],
      ['up', 8, 4],
      ['down', 9, 4],
      ['down', 0, 0],
      ['drag -1.6', 2, 2],
      ['drag -60', 4, 4],
      ['drag 60', 0, 0],
      ['tap 2', 2, 0],
      // a row that keys can't choose; a tap asks whoever owns the list
      ['tap 3', 3, 0],
      ['ok', 3, 0],
      ['down', 4, 0],
      ['ok', 4, 0],
    ],
    confirmed: [2, 3, 4],
  },
  {
    rows: 10,
    confirmsTouch: true,
    moves: [
      ['tap 2', 2, 0],
      ['drag -3', 2, 3],
      ['tap 2', 5, 3],
      ['tap 2', 5, 3],
      ['drag -1', 5, 4],
      ['up', 4, 4],
    ],
    confirmed: [5],
  },
  {
    rows: 1,
    moves: [
      ['down', 0, 0],
      ['drag -2', 0, 0],
      ['ok', 0, 0],
    ],
    confirmed: [0],
  },
  {
    rows: 0,
    moves: [
      ['up', 0, 0],
      ['ok', 0, 0],
      ['drag 5', 0, 0],
      ['tap 0', 0, 0],
    ],
  },
]

test('lists go page by page for keys, taps and drags, and the book scrolls down to its last row', async () => {
  const page = await openPage('?manual', { files: smallWorld() })
  await page.evaluate(() => window.game.ready)
  for (const { rows, confirmsTouch, moves, confirmed = [] } of plays) {
    const asked = moves.map(([move]) => move)
    const { seen, chosen } = await onStage(
      page,
      ({ play }, [rows, asked, confirms]) => play(rows, asked, confirms),
      [rows, asked, confirmsTouch] as const,
    )
    expect(seen).toEqual(moves.map(([, ...places]) => places))
    expect(chosen).toEqual(confirmed)
  }
  // with a full last row and without
  const last = await onStage(page, ({ rowOfLastPlace }) => [15, 16].map(rowOfLastPlace))
  expect(last).toEqual([7, 7])
  await page.close()
})
