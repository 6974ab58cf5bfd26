/*
 * Writes small Tiled maps as XML text, builds the map's terrain from them and compares the pieces
 * with expected places and marks. The text helpers feed groundOf, which stores the parsed map
 * where the game looks for it and returns the pieces without the bounds. That needs a running
 * game, so one begins before each test. Expected places are twice the size drawn in the text.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameSystem } from '../../engine/model/game.ts'
import type { Game_Terrain } from '../../model/Game_Terrain.ts'
import { beginMadeUpGame, madeUpMap } from '../../model/testing/madeUpGame.ts'
import { TerrainType } from '../body/collisionClasses.ts'
import { join } from '../testing/yard.ts'
import type { Properties } from '../tiled/parsedMap.ts'
import { parsedMaps, tmxFileName } from '../tiled/parsedMaps.ts'
import { TiledReader } from '../tiled/reader.ts'

const is = (properties: Properties) =>
  `<properties>${Object.entries(properties)
    .map(([name, value]) => {
      const type = { boolean: 'bool', number: 'float', string: 'string' }[typeof value as 'number']
      return `<property name="${name}" type="${type}" value="${value}"/>`
    })
    .join('')}</properties>`

const shapes = (properties: Properties, ...objects: string[]) =>
  `<objectgroup name="shapes" offsetx="10">${is(properties)}${objects.join('')}</objectgroup>`
const object = (x: number, y: number, width: number, height: number, properties: Properties = {}) =>
  `<object x="${x}" y="${y}" width="${width}" height="${height}">${is(properties)}</object>`
const tiles = (properties: Properties, ...cells: number[]) =>
  `<layer name="tiles">${is(properties)}<data encoding="csv">${cells}</data></layer>`

/** Whole tile, triangle in its upper left, plank. */
const [whole, triangle, board] = [1, 2, 3] as const
/**
 * Tile id 0 is cell number 1, as the first gid is 1; having no shape, it counts as whole.
 */
const tileSet = `
  <tileset firstgid="1" tilewidth="48" tileheight="48"><image source="a.png" width="144" height="48"/>
    <tile id="0">${is({ antiWallJump: true, footstep: 4 })}</tile>
    <tile id="1"><objectgroup><object x="0" y="0"><polygon points="0,0 48,0 0,24"/></object></objectgroup></tile>
    <tile id="2">${is({ vground: true })}<objectgroup><object x="0" y="8" width="48" height="8"/></objectgroup></tile>
  </tileset>`

/** The ground of a map of 3 by 2 tiles, but for its bounds. */
function groundOf(...layers: string[]): Game_Terrain[] {
  const text = `<map width="3" height="2" tilewidth="48" tileheight="48">${tileSet}${layers.join('')}</map>`
  // The terrain is built right after this call, so the callback must have run by the time parse
  // returns.
  TiledReader.parse(text, 'map', (error, map) => {
    if (error) throw error
    parsedMaps.set(tmxFileName(1), map!)
  })
  $gameMap.setupTilemapLayers()
  $gameMap.buildTerrain()
  // buildTerrain adds its three bounds last, so cutting three from the end leaves what the layers
  // gave.
  return $gameMap._terrain._allMembers.slice(0, -3) as Game_Terrain[]
}

const corners = ({ px, py, vertices }: Game_Terrain) => vertices!.map(({ x, y }) => [x + px, y + py])
/**
 * Right and lower edges of drawn pieces lie one pixel further out: a tile from 96 to 192 ends at
 * 193.
 */
const box = (piece: Game_Terrain) => [
  piece.px - piece.hitOffsetL(),
  piece.py - piece.hitOffsetT(),
  piece.px + piece.hitOffsetR(),
  piece.py + piece.hitOffsetB(),
]

// Vitest runs the returned function after each test, so that no parsed map is left for the next
// one.
beforeEach(() => {
  beginMadeUpGame([madeUpMap([], { width: 3, height: 2 })])
  return () => parsedMaps.clear()
})

describe('painted ground', () => {
  // Tiled keeps flips in the highest bits of a cell's number. They are added, since a bitwise or
  // with 0x80000000 would turn negative.
  const [across, down, diagonal] = [0x80000000, 0x40000000, 0x20000000]

  // The diagonal flip swaps x and y before the others mirror; in the other order, the turns to the
  // right and left would change places. Unflipped, the points 0,0 48,0 0,24 land at 96,96 192,96
  // 96,144.
  it.each([
    ['as it is', 0, 'left top, right top, left middle'],
    ['mirrored', across, 'right top, left top, right middle'],
    ['upside down', down, 'left bottom, right bottom, left middle'],
    ['turned by half', across + down, 'right bottom, left bottom, right middle'],
    ['mirrored across its falling diagonal', diagonal, 'left top, left bottom, middle top'],
    ['turned to the right', diagonal + across, 'right top, right bottom, middle top'],
    ['turned to the left', diagonal + down, 'left bottom, left top, middle bottom'],
    [
      'mirrored across its rising diagonal',
      diagonal + across + down,
      'right bottom, right top, middle bottom',
    ],
  ])('turns with its tile: %s', (_, flips, expected) => {
    // in the second cell of the second row
    const places = { left: 96, middle: 144, right: 192, top: 96, bottom: 192 } as Record<string, number>
    const [piece] = groundOf(tiles({ collision: true }, 0, 0, 0, 0, triangle + flips, 0))
    expect(corners(piece!)).toEqual(
      expected.split(', ').map(corner => corner.split(' ').map(at => places[at])),
    )
  })

  it('is whole tiles where no shape is drawn; of planks only the boards count', () => {
    const cells = [0, whole, 0, board, whole, 0]
    const solid = groundOf(tiles({ collision: true }, ...cells))
    // the first one reaches the top of the map and goes on above it
    expect(solid.map(box)).toEqual([
      [96, 0, 193, 97],
      [96, -9999, 193, 0],
      [0, 112, 97, 129],
      [96, 96, 193, 193],
    ])
    expect(solid[0]).toMatchObject({ antiWallJump: true, footstepId: 4, type: TerrainType.solid })
    const planks = groundOf(tiles({ collision: true, vground: true }, ...cells))
    expect(planks.map(piece => [...box(piece), piece.type])).toEqual([[0, 112, 97, 129, TerrainType.plank]])
    expect(groundOf(tiles({}, ...cells))).toEqual([])
  })

  it('goes when its switch does, from that step on, and comes back with it, in the very first step too', async () => {
    const bridge = tiles({ collision: true, collisionSwitchId: 7 }, 0, 0, 0, whole, whole, whole)
    const run = beginMadeUpGame([madeUpMap([], { width: 3, height: 2 })])
    groundOf(bridge)
    // groundOf built the map while the switch was still off, so the bridge has to appear with the
    // next step.
    $gameSwitches.set(7, true)
    run.step()
    join($gamePlayer, 144, 96)
    run.steps(10)
    expect([$gamePlayer.py, $gamePlayer.isGrounding()]).toEqual([96, true])
    $gameSwitches.set(7, false)
    run.steps(5)
    expect($gamePlayer.isGrounding()).toBe(false)
    expect($gamePlayer.py).toBeGreaterThan(96)
    // the first one after a load, that is
    DataManager.unpackGame(DataManager.packGame())
    $gameSwitches.set(7, true)
    run.step()
    // Six pixels above the bridge, so that ending at 96 takes a real landing.
    join($gamePlayer, 144, 90)
    run.steps(10)
    expect([$gamePlayer.py, $gamePlayer.isGrounding()]).toEqual([96, true])
  })
})

describe('drawn shapes', () => {
  it('have the marks of their layer, and their own', () => {
    const marks = { elastic: 1.5, elasticSe: 1, friction: 0.3, footstep: 2, damage: 8, moveBack: true }
    // At y 20 pieces begin 40 pixels down, beyond nearTop, so no walls above join the list.
    const pieces = groundOf(
      shapes(marks, object(0, 20, 10, 10), object(0, 20, 10, 10, { friction: 0, footstep: 5 })),
      shapes({ damage: 0, staggerTime: 9 }, object(0, 20, 10, 10, { friction: 0 }), object(0, 20, 10, 10)),
    )
    // An object's friction of 0 falls back to the layer's 0.3, and stays 0 where the layer has
    // none; 0.6 is the usual one.
    expect(pieces.map(piece => piece.friction())).toEqual([0.3, 0.3, 0, 0.6])
    expect(pieces.map(piece => piece.footstepId)).toEqual([2, 5, 0, 0])
    expect(pieces.map(piece => piece.triggerDamage?.damage)).toEqual([8, 8, undefined, undefined])
    expect(pieces[0]).toMatchObject({ upElastic: 1.5, elasticSe: 1, triggerDamage: { moveBack: true } })
  })

  it.each([
    [-1, false],
    [0, true],
  ])('at difficulty %d, those that spare beginners hurt: %s', (difficulty, hurts) => {
    // Before the ground is built, since the damage record is dropped while the layer is read.
    $gameSystem.setDifficulty(difficulty)
    const [piece] = groundOf(shapes({ damage: 8, noDamageIfEasy: true }, object(0, 20, 10, 10)))
    expect(piece!.triggerDamage !== null).toBe(hurts)
  })

  it('with an id wait for an event; round ones and hidden layers are nothing', () => {
    const round = '<object x="0" y="0" width="9" height="9"><ellipse/></object>'
    const hidden = shapes({}, object(0, 0, 9, 9)).replace('<objectgroup', '<objectgroup visible="0"')
    expect(groundOf(shapes({}, object(30, 40, 10, 20, { id: 3 }), round), hidden)).toEqual([])
    const vertices = [
      { x: -10, y: -20 },
      { x: 10, y: -20 },
      { x: 10, y: 20 },
      { x: -10, y: 20 },
    ]
    // The box spans 60 to 80 and 80 to 120 once doubled, so its middle is 70, 100; the layer's
    // offset adds 20 to x.
    expect($gameMap.getExternalVertices(3)).toEqual({ ox: 90, oy: 100, vertices })
  })

  it('go on above the map where an upright wall reaches its top', () => {
    const drawn = (points: string) => `<object x="0" y="0"><polygon points="${points}"/></object>`
    // Drawn at 11, a wall begins at 22 pixels, within the 24 of nearTop; at 12 it begins at 24 and
    // gets nothing above. Five points are still upright, while a slant or a plank is not
    // continued.
    const walls = [
      shapes({}, object(0, 11, 10, 40)),
      shapes({}, drawn('0,0 5,0 10,0 10,40 0,40')),
      shapes({}, object(0, 12, 10, 40)),
      shapes({}, drawn('0,0 10,0 10,40')),
      shapes({ vground: true }, object(0, 0, 10, 40)),
    ]
    expect(walls.map(wall => groundOf(wall).slice(1).map(box))).toEqual([
      [[20, -9999, 41, 0]],
      [[20, -9999, 41, 0]],
      [],
      [],
      [],
    ])
  })

  it('lean on the ground beside them without a gap, when they are to stand on whole tiles', () => {
    const slope = '<object x="2.5" y="2"><polygon points="0,48 0,0 47.5,48"/></object>'
    // Doubled, the corners are 5,100 5,4 and 100,100; aligned, y falls to 96 and 0, x to 1 and 97.
    const [piece] = groundOf(shapes({ autoAlignTile: true }, slope))
    expect(piece!.vertices).toEqual([
      { x: 1, y: 96 },
      { x: 1, y: 0 },
      { x: 97, y: 96 },
    ])
  })
})
