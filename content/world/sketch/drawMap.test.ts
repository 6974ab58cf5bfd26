import { expect, test } from 'vitest'
import { gameMap } from '../tiled/gameMap.ts'
import { readGameMap, shapeFaults, solidsOf } from '../tiled/solids.ts'
import { presentTileIds } from '../tiled/tileIds.ts'
import { parseXml } from '../tiled/xml.ts'
import { drawMap, type Sketch } from './drawMap.ts'
import { shapes, terrain, things } from './layers.ts'

const sketch: Sketch = {
  width: 12,
  height: 4,
  tileSets: ['purrow'],
  seed: 1,
  foot: 2,
  terrain: String.raw`
  //##\\
//######\\_
############
`,
  layers: [terrain('ground', 'ground', { is: { collision: true, footstep: 3 } })],
}
const withThings = (drawing: string): Sketch => ({
  ...sketch,
  layers: [things('things', { c: 'crate', b: 'barrel', s: { turned: 'sign' }, H: 'haystack' }, drawing)],
})
const read = (drawn: Sketch, ids = presentTileIds()) => readGameMap(gameMap(drawMap(drawn), ids))

test('a slope is one shape, however many tiles it takes, and floors have no seams', () => {
  const corners = solidsOf(read(sketch)).map(solid => solid.corners.map(({ x, y }) => [x, y]))
  expect(corners).toHaveLength(5)
  expect(corners).toEqual(
    expect.arrayContaining([
      // up and down
      [
        [0, 3],
        [4, 1],
        [4, 3],
      ],
      [
        [10, 3],
        [6, 1],
        [6, 3],
      ],
      // hilltop, floor, kerb of ten pixels
      [
        [4, 1],
        [6, 1],
        [6, 3],
        [4, 3],
      ],
      [
        [0, 3],
        [12, 3],
        [12, 4],
        [0, 4],
      ],
      [
        [10, 3 - 5 / 48],
        [11, 3 - 5 / 48],
        [11, 3],
        [10, 3],
      ],
    ]),
  )
  expect(read(sketch).layers.map(({ properties }) => properties)).toEqual([
    { footstep: 3 },
    { autoAlignTile: true, footstep: 3 },
  ])
})

test('things stand where their letters are; no two share a tile', () => {
  const { purrow } = presentTileIds()
  const [layer] = read(withThings('c s')).layers
  if (layer?.type !== 'tile') throw new Error('no tiles')
  const placed = layer.tiles.flatMap((tile, cell) => (tile ? [[cell, tile.gid - 1]] : []))
  expect(placed).toEqual([
    [24, purrow!.crate![0]],
    [26, purrow!.sign![0]],
  ])
  expect(layer.horizontalFlips.indexOf(true)).toBe(26)
  expect(() => drawMap(withThings('Hc'))).toThrow('two things meet at (1, 2)')
  expect(() => drawMap(withThings('?'))).toThrow('nothing stands for the letter "?"')
  expect(() => drawMap({ ...sketch, terrain: '#Q#' })).toThrow('no terrain has the letter "Q"')
})

test('maps keep their tiles when the tile table changes', () => {
  const before = presentTileIds()
  const purrow = { ...before.purrow!, crate: before.purrow!.barrel!, barrel: before.purrow!.crate! }
  const firstGid = (drawn: Sketch, ids = before) => {
    const [layer] = read(drawn, ids).layers
    return layer?.type === 'tile' && layer.tiles.find(tile => tile)?.gid
  }
  // drawn when the two stood in each other's place
  expect(firstGid(withThings('c'), { ...before, purrow })).toBe(firstGid(withThings('b')))
  const { crate, ...others } = before.purrow!
  expect(firstGid(withThings('c'), { ...before, purrow: others }), 'painted with a new tile').toBe(
    firstGid(withThings('c')),
  )
  const withAnother = { ...others, kettle: crate! }
  expect(() => firstGid(withThings('c'), { ...before, purrow: withAnother })).toThrow('is no longer there')
})

test('a tile set that the Tiled editor has embedded is the same one', () => {
  const drawn = drawMap(sketch)
  const withSet = (set: string) => drawn.replace(/source="[^"]*purrow\.tsx"/, set)
  expect(gameMap(withSet('name="purrow" tilewidth="48"'))).toBe(gameMap(drawn))
  expect(() => gameMap(withSet('source="moss.tsx"'))).toThrow('there is no tile set "moss"')
})

test('a shape that would not do what it is drawn for is named', () => {
  const corners = (...corners: [x: number, y: number][]) => ({ corners })
  const map = drawMap({
    ...sketch,
    layers: [
      shapes('roof', [
        [0, 0, 1, 1],
        corners([0, 0], [2, 0], [2, 2]),
        corners([0, 0], [4, 0], [1, 1], [0, 4]),
      ]),
      shapes('gate', [[5, 0, 1, 1]], { is: { collisionSwitchId: 300 } }),
    ],
  })
  const turned = map.replace('<object id="1"', '<object id="1" rotation="45"')
  expect(shapeFaults(parseXml(turned))).toEqual([
    'layer "roof", object 3: not convex; draw two that are',
    'layer "roof", object 1: turned; draw it as a polygon',
    'layer "gate": no switch takes shapes away, only tiles',
  ])
})
