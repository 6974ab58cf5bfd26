import { tileSets, tileSize } from '../../pictures/tiles.ts'
import { type Properties, propertiesElement } from '../tiled/elements.ts'
import { firstGidOf } from '../tiled/tileIds.ts'
import { element, writeXml } from '../tiled/xml.ts'
import type { Layer } from './layers.ts'
import { Sheet, type Site } from './Sheet.ts'

/** How a map begins. */
export interface Sketch {
  /** In tiles. */
  width: number
  height: number
  /** The first one gives the ground. */
  tileSets: (keyof typeof tileSets)[]
  seed: number
  /** The solid world in letters, see `terrain.ts`. */
  terrain: string
  /** The row right above the ground: the last line of drawings that show things. Else it is the map's last row. */
  foot?: number
  /** The farthest first. */
  layers: Layer[]
  is?: Properties
}

/** From the maps' folder to the tile sets that the last build made. */
const tileSetFolder = '../../../build/content/img/tilesets'

export function drawMap({
  width,
  height,
  tileSets: names,
  seed,
  terrain,
  foot,
  layers,
  is = {},
}: Sketch): string {
  const sets = names.map(name => tileSets[name])
  const site: Site = { width, height, sets, seed, foot, terrain: new Sheet(terrain, width, height) }
  const drawn = layers.map((layer, index) => {
    const drawing = layer(site)
    drawing.attributes.id = `${index + 1}`
    return drawing
  })
  let objects = 0
  for (const layer of drawn) for (const object of layer.all('object')) object.attributes.id = `${++objects}`
  const map = element(
    'map',
    {
      version: '1.10',
      tiledversion: '1.10.2',
      orientation: 'orthogonal',
      renderorder: 'right-down',
      width,
      height,
      tilewidth: tileSize,
      tileheight: tileSize,
      infinite: 0,
      nextlayerid: layers.length + 1,
      nextobjectid: objects + 1,
    },
    [
      ...propertiesElement(is),
      ...sets.map(({ name }, index) =>
        element('tileset', { firstgid: firstGidOf(index), source: `${tileSetFolder}/${name}.tsx` }),
      ),
      ...drawn,
    ],
  )
  return writeXml(map)
}
