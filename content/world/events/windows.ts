import { tileSets, tileSize } from '../../pictures/tiles.ts'
import { type HousePlan, housePlans, partsOf } from '../../pictures/tilesets/housePlans.ts'
import type { EventSource } from './records.ts'
import { lightAt } from './things.ts'

type House = keyof typeof housePlans

/** By night, a light for each lit window of houses that stand in these columns, on these rows. By id, from this one on. */
export function litWindows(
  firstId: number,
  ...houses: readonly (readonly [house: House, column: number, foot: number])[]
): Record<number, EventSource> {
  const lights = houses.flatMap(([house, column, foot]) => {
    const { width, height } = tileSets.purrow.tiles[house]
    const plan: HousePlan = housePlans[house]
    return partsOf(plan, width * tileSize, height * tileSize)
      .windows.filter(({ lit }) => lit)
      .map(({ x, y }) =>
        lightAt('Window', column + x / tileSize, foot + 1 - height + y / tileSize, {
          radius: 150,
          night: true,
        }),
      )
  })
  return Object.fromEntries(lights.map((light, i) => [firstId + i, light]))
}
