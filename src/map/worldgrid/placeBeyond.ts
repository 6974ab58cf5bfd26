import { type Side, sides, type ThumbnailCell } from './ThumbnailCell.ts'
import type { WorldGrid } from './WorldGrid.ts'

/** All lengths are tiles. */
interface Size {
  width: number
  height: number
}
interface Place {
  x: number
  y: number
}
/** Reach of a body from its feet. */
interface Reach {
  l: number
  t: number
  r: number
  b: number
}

/** Where the heroine arrives, counted from the edge that she comes over. */
const inside = { up: 0.5, down: 1, left: 0.5, right: 0.5 } as const
/** How far the heroine may stand out of the next map. */
const overhang = { side: 0.5, top: 1, bottom: 0.5 } as const

/** Who walks over an edge keeps the place along it; null where no way leads on, or the next map ends. */
export function placeBeyond(
  grid: WorldGrid,
  sizeOf: (mapId: number) => Size | null | undefined,
  [here, side, next]: readonly [here: ThumbnailCell, side: Side, next: ThumbnailCell],
  feet: Place,
  { l, t, r, b }: Reach,
): Place | null {
  const { open, offset, faces } = sides[side]
  const [left, arrived] = [sizeOf(here.mapId), sizeOf(next.mapId)]
  if (!left || !arrived || !(here[open] || next[sides[faces].open])) return null
  const shift = here[open] ? here[offset] : -next[sides[faces].offset]
  const [from, to] = [grid.maps.get(here.mapId)!, grid.maps.get(next.mapId)!]
  const edge = (cell: number, least: number, most: number, tiles: number) =>
    ((cell - least) / (most - least + 1)) * tiles

  if (side === 'up' || side === 'down') {
    const away =
      edge(next.x, to.minX, to.maxX, arrived.width) - edge(here.x, from.minX, from.maxX, left.width)
    const x = feet.x + away + shift
    if (x - l < -overhang.side || x + r > arrived.width + overhang.side) return null
    const mended = x - l < 0 ? l : x + r > arrived.width ? arrived.width - r : x
    return { x: mended, y: side === 'up' ? arrived.height - inside.up : inside.down }
  }
  const away =
    edge(next.y, to.minY, to.maxY, arrived.height) - edge(here.y, from.minY, from.maxY, left.height)
  const y = feet.y + away + shift
  if (y - t < -overhang.top || y + b > arrived.height + overhang.bottom) return null
  return { x: side === 'left' ? arrived.width - inside.left : inside.right, y }
}
