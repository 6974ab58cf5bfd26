import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../../../src/engine/model/game.ts'
import { isHiddenRegion, taskCell, worldGrid } from '../../../src/map/worldgrid/places.ts'
import { type Side, sides, type ThumbnailCell } from '../../../src/map/worldgrid/ThumbnailCell.ts'
import { pointerCell } from '../../../src/map/worldgrid/wayToTask.ts'
import { $dataTask } from '../../../src/persist/story/tables.ts'
import { isAstray } from '../../../src/physics/testing/isAstray.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { switches } from '../switches.ts'
import { places } from './maps.ts'

const tile = 96
const run = 6
const [rising, falling] = [-12, 8]

/** Every way over an edge, in both directions. */
function ways(): [here: ThumbnailCell, side: Side, next: ThumbnailCell][] {
  const grid = worldGrid()
  return [...grid.cells.values()].flatMap(here =>
    (Object.keys(sides) as Side[]).flatMap(side => {
      const { open, faces } = sides[side]
      const next = grid.next(here, side)
      const isWay = next && next.mapId !== here.mapId && (here[open] || next[sides[faces].open])
      return isWay ? [[here, side, next] as [ThumbnailCell, Side, ThumbnailCell]] : []
    }),
  )
}

/** A tile apart, along the part of the edge that belongs to the cell; as she is about to leave there. */
function placesAt({ x, y, mapId }: ThumbnailCell, side: Side): [x: number, y: number][] {
  const { minX, minY, maxX, maxY } = worldGrid().maps.get(mapId)!
  const [width, height] = [$gameMap.width(), $gameMap.height()]
  const along = (cell: number, least: number, most: number, tiles: number) => {
    const length = tiles / (most - least + 1)
    return Array.from({ length }, (_, i) => (cell - least) * length + i + 0.9)
  }
  if (side === 'up' || side === 'down')
    return along(x, minX, maxX, width).map(x => [x, side === 'up' ? 1 : height - 0.1])
  return along(y, minY, maxY, height).map(y => [side === 'left' ? 0.5 : width - 0.5, y])
}

test('every edge leads her into no wall, her companion beside her', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{"map": 9}'))
  const { eveningBegan, zozuzJoined, cloudsOpen, marigoldBeaten, courtSettled, volmiraBeaten } = switches
  const opening = [eveningBegan, zozuzJoined, cloudsOpen, marigoldBeaten, courtSettled, volmiraBeaten]
  for (const id of opening) $gameSwitches.set(id, true)
  for (const id of [switches.wellLid, switches.leavesOverHole]) $gameSwitches.set(id, false)
  $gameVozi.setRemove(false)
  const goTo = (map: number) => {
    $gamePlayer.reserveTransfer(map, 5, 5)
    play.step(2)
  }

  const faults: string[] = []
  for (const [here, side, next] of ways()) {
    goTo(here.mapId)
    const isUpright = side === 'left' || side === 'right'
    const speeds = isUpright ? [rising, falling] : [side === 'up' ? 2 * rising : falling]
    let crossings = 0
    for (const [x, y] of placesAt(here, side))
      for (const speed of speeds) {
        if ($gameMap.mapId() !== here.mapId) goTo(here.mapId)
        $gamePlayer.placeAt(x * tile, y * tile)
        // worn out, she would be dropped on the floor
        $gameVozi.resetLifeMode()
        if (isAstray($gamePlayer)) continue
        const way = side === 'left' ? 'left' : 'right'
        play.press(way, isUpright)
        $gamePlayer._vx = isUpright ? (way === 'left' ? -run : run) : 0
        $gamePlayer._vy = speed
        let height = 0
        for (let steps = 0; steps < 30 && $gameMap.mapId() === here.mapId; steps++) {
          height = $gamePlayer.py
          play.step(1)
        }
        play.press(way, false)
        if ($gameMap.mapId() === here.mapId) continue
        crossings++
        const isWell =
          $gameMap.mapId() === next.mapId &&
          !isAstray($gamePlayer) &&
          !isAstray($gameVozi) &&
          $gameVozi.pixelDistanceToPlayer() < 2 * tile
        if (!isWell) faults.push(`map ${here.mapId}, ${side} at ${x}, ${height / tile}: ${speed}`)
      }
    if (crossings === 0) faults.push(`map ${here.mapId}, ${side}: nobody gets over`)
  }
  expect(faults).toEqual([])
})

test('where a door leads to the place beside it, the map of the world draws one, and nowhere else', async () => {
  await HeadlessGame.begin(parsePlayScript('{"map": 9}'))
  const leadsTo = (from: number, to: number) =>
    places[from]!.events.some(event =>
      event?.pages
        .filter(({ conditions }) => conditions.switch1Id !== switches.bossRoom)
        .some(({ list }) => list.some(({ code, parameters }) => code === 'transfer' && parameters[0] === to)),
    )
  const grid = worldGrid()
  const faults = [...grid.cells.values()].flatMap(here =>
    (['right', 'down'] as const).flatMap(side => {
      const next = grid.next(here, side)
      if (!next || next.mapId === here.mapId || isHiddenRegion(here.regionId)) return []
      const { closed, open, faces } = sides[side]
      const isDrawn = !here[closed] || !next[sides[faces].closed]
      const isEdge = here[open] || next[sides[faces].open]
      const isWay = isEdge || leadsTo(here.mapId, next.mapId) || leadsTo(next.mapId, here.mapId)
      return isDrawn === isWay ? [] : [`map ${here.mapId}, ${side}: ${isDrawn ? 'no way' : 'a way'}`]
    }),
  )
  expect(faults).toEqual([])
})

test('wherever she is, the map points to each of her tasks', async () => {
  await HeadlessGame.begin(parsePlayScript('{"map": 9}'))
  const places = [...worldGrid().cells.values()].filter(({ regionId }) => !isHiddenRegion(regionId))
  const lost = [...$dataTask.keys()].flatMap(task => {
    const there = taskCell(task)
    return places.filter(here => !there || !pointerCell(here, there)).map(here => [task, here.mapId])
  })
  expect([$dataTask.size > 0, lost]).toEqual([true, []])
})
