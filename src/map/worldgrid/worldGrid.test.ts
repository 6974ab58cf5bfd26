import { expect, test } from 'vitest'
import { worldFinds } from '../../core/mapNotes.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameSystem } from '../../engine/model/game.ts'
import type { HeadlessRun } from '../../engine/model/headless/HeadlessRun.ts'
import { beginMadeUpGame, type MadeUpEvent, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { $dataRegion } from '../../persist/story/tables.ts'
import { box } from '../../physics/testing/yard.ts'
import { getShopPosition, worldGrid } from './places.ts'
import type { Side } from './ThumbnailCell.ts'
import { WorldGrid } from './WorldGrid.ts'
import { pointerCell } from './wayToTask.ts'

const cell = (x: number, y: number, note: string): MadeUpEvent => ({ x, y, note, pages: [page()] })

/**
 *     2 2      40 by 12 tiles over two cells
 *     3 4 5    20 by 12 tiles each
 */
const world = [
  cell(1, 1, '<m:2>'),
  cell(2, 1, '<m:2><uv:20>'),
  cell(1, 2, '<m:3><or:-2>'),
  cell(2, 2, '<m:4><ot:0>'),
  cell(3, 2, '<m:5>'),
]
const regions = new Array(6 * 60).fill(0)

function beginAt(map: number): HeadlessRun {
  const run = beginMadeUpGame([madeUpMap(world, { width: 10, height: 6, data: regions })])
  DataManager.enterMap(2, madeUpMap([], { height: 12 }))
  for (const id of [3, 4, 5]) DataManager.enterMap(id, madeUpMap([], { width: 20, height: 12 }))
  goTo(run, map)
  return run
}

function goTo(run: HeadlessRun, map: number): void {
  $gamePlayer.reserveTransfer(map, 5, 5)
  for (let i = 0; i < 200 && $gameMap.mapId() !== map; i++) run.step()
  expect($gameMap.mapId()).toBe(map)
}

test.each<[string, number, [x: number, y: number], Side, [map: number, x: number, y: number] | null]>([
  ['keeps her place along the edge', 4, [500, 40], 'up', [2, 500 + 1920, 11.5 * 96]],
  ['moves her in where she would stick out', 2, [20.2 * 96, 1200], 'down', [4, 24, 96]],
  ['shifts her as the cells say', 3, [1900, 900], 'right', [4, 48, 900 - 192]],
  ['and back', 4, [20, 900], 'left', [3, 19.5 * 96, 900 + 192]],
  ['leads nowhere without a mark', 4, [1900, 900], 'right', null],
  ['leads nowhere where the next map has no room', 3, [1900, 100], 'right', null],
  ['leads nowhere at the end of the world', 3, [20, 900], 'left', null],
])('an edge %s', (_, map, [x, y], side, arrival) => {
  beginAt(map)
  $gamePlayer.setHitRect({ l: 24, t: 80, r: 24, b: 0 })
  $gamePlayer.placeAt(x, y)
  expect($gamePlayer.autoTransfer(side)).toBe(arrival !== null)
  if (!arrival) return
  const body = box(0, 0)
  body.setHitRect({ l: 24, t: 80, r: 24, b: 0 })
  body.locate($gamePlayer._newX, $gamePlayer._newY)
  expect([$gamePlayer.targetMapId(), body.px, body.py]).toEqual(arrival)
})

test('who jumps out of a map is thrown into the next, and both cells are known then', () => {
  const run = beginAt(2)
  $gamePlayer.placeAt(2500, 1190)
  for (let i = 0; i < 300 && $gameMap.mapId() !== 4; i++) run.step()
  expect($gameMap.mapId()).toBe(4)
  $gamePlayer.placeAt(500, 60)
  $gamePlayer._vy = -10
  for (let i = 0; i < 300 && $gameMap.mapId() !== 2; i++) run.step()
  expect($gamePlayer._vy).toBeLessThan(-20)
  run.step()
  expect([1, 2].map(y => $gameSystem.isThumbnailActive(y * 1024 + 2))).toEqual([true, true])
})

test('cells of regions that join by themselves are open where one walks over', () => {
  const region = { name: '', nightSilent: false }
  $dataRegion.set(0, { ...region, autoConnectEnabled: true })
  const map = madeUpMap(world, { width: 10, height: 6, data: regions })
  DataManager.enterMap(1, map)
  const grid = new WorldGrid(map)
  $dataRegion.delete(0)
  const closed = (x: number, y: number) => {
    const { l, t, r, b } = grid.cellAt(x, y)!
    return [l, t, r, b]
  }
  expect(closed(1, 1)).toEqual([false, false, false, true])
  expect(closed(2, 2)).toEqual([false, false, true, false])
})

test('the shop is where a keeper sells now', () => {
  beginAt(4)
  const sells = (switch1Id: number) => page([], { conditions: { switch1Valid: true, switch1Id } })
  const keeper = { x: 2, y: 5, pages: [page(), sells(7), sells(8)] }
  DataManager.enterMap(5, madeUpMap([keeper], { width: 20, height: 12 }))
  worldFinds.shops = [{ mapId: 5, eventId: 1, pageIndex: [1] }]
  const places = [[], [7], [7, 8]].map(switches => {
    for (const id of switches) $gameSwitches.set(id, true)
    return getShopPosition()?.mapId
  })
  worldFinds.shops = []
  expect(places).toEqual([undefined, 5, undefined])
})

test('a task is pointed at where the way to it leaves the sheet', () => {
  const sheets = [
    // 5 <- 1 2 3, and 4 through a tunnel from 3; a wall between 2 and what lies below
    cell(2, 1, '<m:2><p:1><pl>'),
    cell(3, 1, '<m:2><p:1><b>'),
    cell(4, 1, '<m:2><p:1><c:4><cs:7>'),
    cell(8, 4, '<m:3><p:2>'),
    cell(1, 1, '<m:4><p:3>'),
    cell(3, 2, '<m:5><p:1><pb>'),
    cell(3, 3, '<m:6><p:4>'),
  ]
  beginMadeUpGame([madeUpMap(sheets, { width: 10, height: 6, data: regions })])
  const at = (x: number, y: number) => worldGrid().cellAt(x, y)!
  const here = at(3, 1)
  expect(pointerCell(here, at(2, 1))).toBe(at(2, 1))
  expect(pointerCell(here, at(1, 1))).toBe(at(1, 1))
  expect(pointerCell(here, at(8, 4))).toBe(at(4, 1))
  expect(pointerCell(here, at(3, 3))).toBe(null)
  $gameSwitches.set(7, true)
  expect(pointerCell(here, at(8, 4))).toBe(null)
})
