/** Runs in the page: layers of scenery without tiles, over a small made-up map. */

import { $gameMap, $gamePlayer } from '../../src/engine/model/game.ts'
import { Graphics } from '../../src/engine/view/Graphics.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../src/model/testing/madeUpGame.ts'
import type {
  ParsedMap,
  ParsedObject,
  ParsedTileLayer,
  Properties,
} from '../../src/physics/tiled/parsedMap.ts'
import { parsedMaps } from '../../src/physics/tiled/parsedMaps.ts'
import { TileLayer } from '../../src/physics/view/TileLayer.ts'

export { $gameMap, $gamePlayer, type TileLayer }

const base = { name: '', visible: true, offsetx: 0, offsety: 0, properties: {} }
/** In Tiled pixels: on the map, twice that. */
const cave = { ...base, type: 'object', name: 'cave', objects: [{ x: 480, y: 0, width: 96, height: 480 }] }
const map = { width: 40, height: 20, tileWidth: 48, tileHeight: 48, properties: {}, tileSets: [] }

/** One event, and an object layer "cave" over the pixels 960 to 1152. */
export async function begin(): Promise<void> {
  if (!Graphics.renderer) await Graphics.initialize(1152)
  for (const object of cave.objects) Object.assign(object, { properties: {}, ellipse: false } as ParsedObject)
  parsedMaps.set('data/Map001.tmx', { ...map, layers: [cave] } as unknown as ParsedMap)
  beginMadeUpGame([madeUpMap([{ pages: [page()] }])])
}

export function layerWith(properties: Properties, rest: Partial<ParsedTileLayer> = {}): TileLayer {
  return new TileLayer({ ...base, type: 'tile', opacity: 1, map, tiles: [], properties, ...rest } as never)
}

/** What the layer is like after each of so many steps, with the map's corner at the screen's. */
export function watch<T>(layer: TileLayer, steps: number, look: (layer: TileLayer) => T): T[] {
  return Array.from({ length: steps }, () => {
    layer.updateLayer(0, 0)
    return look(layer)
  })
}
