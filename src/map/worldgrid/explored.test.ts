import { expect, it } from 'vitest'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { $gameSelfSwitches, $gameSystem } from '../../engine/model/game.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { getRegionExploreItem, getRegionThumbnailExplore } from './explored.ts'

it('tells how much of a region she has seen, and how much she has found there', () => {
  const [width, height, pond] = [10, 6, 3]
  const regions = new Array(6 * width * height).fill(0)
  // the layer of regions is the sixth
  for (const x of [1, 2]) regions[(5 * height + 1) * width + x] = pond
  const cells = [1, 2, 3].map(x => ({ x, y: 1, note: '<m:2>', pages: [page()] }))
  beginMadeUpGame([madeUpMap(cells, { width, height, data: regions })])
  const chests = [1, 2, 28].map(x => ({ x, y: 3, pages: [page()] }))
  DataManager.enterMap(2, { ...madeUpMap(chests, { width: 30, height: 12 }), itempoint: [1, 2, 3] })
  $gameSystem.unlockThumbnail(2, 1)
  $gameSelfSwitches.set([2, 1, 'A'], true)
  expect([getRegionThumbnailExplore(pond), getRegionExploreItem(pond)]).toEqual([
    { has: 1, all: 2 },
    { has: 1, all: 2 },
  ])
  expect(getRegionExploreItem(9)).toEqual({ has: 0, all: 0 })
})
