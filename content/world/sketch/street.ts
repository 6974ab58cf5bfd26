import { type Stamp, tileSets, tileSize } from '../../pictures/tiles.ts'
import { type HousePlan, housePlans, partsOf } from '../../pictures/tilesets/housePlans.ts'
import { type Layer, type LayerOptions, type Shape, shapes, things } from './layers.ts'

type HouseName = keyof typeof housePlans
/** Its first column, and the row that it stands on. */
type Standing = readonly [house: HouseName, column: number, foot: number]

/** How far roofs end before the edges of their pictures, in tiles. */
const eaves = 0.6
const thick = 0.3

const sizeOf = (name: HouseName): Stamp => tileSets.purrow.tiles[name]

function place([name, column, foot]: Standing) {
  const { width, height } = sizeOf(name)
  const plan: HousePlan = housePlans[name]
  const parts = partsOf(plan, width * tileSize, height * tileSize)
  const ledge = (x: number, y: number, wide: number): Shape => [
    column + x / tileSize,
    foot + 1 - height + y / tileSize,
    wide / tileSize,
    thick,
  ]
  return { parts, ledge, width: width * tileSize }
}

/**
 * Houses side by side, and what one can run over: ridges and flower boxes, and cloth that throws up whoever jumps on it.
 * Houses that share columns need a street each.
 */
export function street(houses: Standing[]): { fronts: Layer; roofs: Layer; awnings: Layer } {
  const letters = Object.fromEntries(houses.map(([name], i) => [String.fromCharCode(65 + i), name]))
  const lowest = Math.max(...houses.map(([, , foot]) => foot))
  const rows = Array.from({ length: lowest + 1 }, (_, y) => {
    const row: string[] = []
    houses.forEach(([, column, foot], i) => {
      if (foot === y) row[column] = String.fromCharCode(65 + i)
    })
    return Array.from(row, letter => letter ?? ' ').join('')
  })
  const through: LayerOptions = { is: { vground: true, footstep: 2 } }
  return {
    fronts: things('houses', letters, `\n${rows.join('\n')}\n`, { foot: lowest }),
    roofs: shapes(
      'roofs',
      houses.flatMap(house => {
        const { parts, ledge, width } = place(house)
        const start = eaves * tileSize
        return [
          ledge(start, parts.ridge, width - 2 * start),
          ...parts.boxes.map(({ x, y, width }) => ledge(x, y, width)),
        ]
      }),
      through,
    ),
    awnings: shapes(
      'awnings',
      houses.flatMap(house => {
        const { parts, ledge } = place(house)
        return parts.awning ? [ledge(parts.awning.x, parts.awning.y, parts.awning.width)] : []
      }),
      { is: { ...through.is, ...springyCloth } },
    ),
  }
}

export const springyCloth = { elastic: 1.3 }
