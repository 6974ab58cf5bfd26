import type { Side } from '../../../src/map/worldgrid/ThumbnailCell.ts'
import { event, type MapSource, map, page } from './records.ts'

interface Cell {
  at: [x: number, y: number]
  map: number
  region: number
  /** Sheet of the full map. */
  page: number
  /** The story begins here. */
  start?: true
  /** Sides over which one walks into the next place, and by how many tiles one is shifted there. */
  open?: Partial<Record<Side, number>>
  /** Rock lies between it and its neighbour there. */
  closed?: Side[]
  /** A door leads to the neighbour there, in a region whose places are closed to each other by themselves. */
  door?: Side[]
  /** On that side the next sheet goes on. */
  nextSheet?: Side
  /** A cell elsewhere that a door, a shaft or a travel stone leads to. */
  wayTo?: number
  /** Speed that who comes in from below has at least. */
  rises?: number
}

/** The world as the player sees it on her map: equal parts of each place. Ids stay for ever, saves know them. */
export const cells: Record<number, Cell> = {
  1: { at: [4, 10], map: 9, region: 1, page: 1, start: true, rises: 16, open: { down: 0 } },
  2: { at: [5, 10], map: 9, region: 1, page: 1, rises: 22, open: { down: -0.5, right: 0 } },
  3: { at: [3, 11], map: 3, region: 3, page: 1, wayTo: 11 },
  4: { at: [4, 11], map: 3, region: 3, page: 1, open: { up: 0 }, closed: ['right'] },
  5: { at: [6, 10], map: 5, region: 1, page: 1, open: { left: 0, right: 0 } },
  6: { at: [5, 11], map: 4, region: 4, page: 1, closed: ['left'] },
  7: { at: [5, 12], map: 4, region: 4, page: 1, open: { right: 0 } },
  8: { at: [5, 16], map: 400, region: 91, page: 4 },
  9: { at: [6, 16], map: 400, region: 91, page: 4 },
  10: { at: [7, 16], map: 401, region: 90, page: 4 },
  12: { at: [2, 16], map: 225, region: 90, page: 4 },
  13: { at: [3, 16], map: 225, region: 90, page: 4 },
  11: { at: [2, 11], map: 10, region: 3, page: 1, wayTo: 3 },
  15: { at: [9, 12], map: 13, region: 4, page: 1, wayTo: 28 },
  20: { at: [7, 10], map: 6, region: 1, page: 1, open: { left: 0, right: 0 } },
  21: { at: [8, 10], map: 7, region: 2, page: 1, open: { left: 0 } },
  22: { at: [9, 10], map: 7, region: 2, page: 1, open: { up: 2 } },
  23: { at: [10, 10], map: 7, region: 2, page: 1, open: { right: 0 }, nextSheet: 'right' },
  24: { at: [9, 8], map: 14, region: 5, page: 1 },
  25: { at: [9, 9], map: 14, region: 5, page: 1, open: { down: -2 }, rises: 16 },
  30: { at: [10, 8], map: 15, region: 5, page: 1, wayTo: 24 },
  26: { at: [6, 12], map: 11, region: 4, page: 1, open: { left: 0 } },
  27: { at: [7, 12], map: 11, region: 4, page: 1 },
  28: { at: [8, 12], map: 11, region: 4, page: 1, wayTo: 15 },
  50: { at: [11, 10], map: 16, region: 6, page: 2, open: { left: 0 }, nextSheet: 'left', wayTo: 80 },
  51: { at: [12, 10], map: 16, region: 6, page: 2 },
  52: { at: [13, 10], map: 17, region: 6, page: 2, wayTo: 51 },
  63: { at: [15, 8], map: 18, region: 7, page: 2, wayTo: 70, door: ['left'] },
  72: { at: [19, 9], map: 20, region: 8, page: 2 },
  60: { at: [14, 8], map: 182, region: 7, page: 2, wayTo: 82, door: ['right'] },
  61: { at: [14, 9], map: 182, region: 7, page: 2, wayTo: 63 },
  62: { at: [14, 10], map: 182, region: 7, page: 2, wayTo: 52 },
  70: { at: [17, 9], map: 196, region: 8, page: 2, wayTo: 60 },
  71: { at: [18, 9], map: 196, region: 8, page: 2 },
  80: { at: [21, 9], map: 21, region: 9, page: 3 },
  81: { at: [22, 9], map: 21, region: 9, page: 3, wayTo: 42 },
  82: { at: [25, 10], map: 339, region: 11, page: 3, open: { right: 0 }, wayTo: 60 },
  83: { at: [26, 10], map: 342, region: 11, page: 3, open: { left: 0 } },
  84: { at: [27, 10], map: 342, region: 11, page: 3 },
  40: { at: [21, 11], map: 296, region: 10, page: 3 },
  41: { at: [22, 11], map: 296, region: 10, page: 3, wayTo: 60 },
  42: { at: [21, 12], map: 296, region: 10, page: 3, wayTo: 81 },
  43: { at: [22, 12], map: 296, region: 10, page: 3 },
  85: { at: [28, 10], map: 349, region: 11, page: 3, wayTo: 89 },
  87: { at: [23, 9], map: 304, region: 9, page: 3, wayTo: 81 },
  86: { at: [29, 10], map: 348, region: 11, page: 3, wayTo: 85, closed: ['right'] },
  89: { at: [31, 10], map: 358, region: 11, page: 3, wayTo: 85, closed: ['left'] },
  44: { at: [23, 11], map: 22, region: 10, page: 3, wayTo: 41 },
  88: { at: [30, 10], map: 350, region: 11, page: 3, wayTo: 85, closed: ['left', 'right'] },
}

const width = 36
const height = 20
const regionLayer = 5

const letters: Record<Side, string> = { left: 'l', up: 't', right: 'r', down: 'b' }

/** How the game reads it: `src/map/worldgrid/ThumbnailCell.ts`. */
const marks: { [Name in keyof Cell]-?: (value: NonNullable<Cell[Name]>) => string } = {
  at: () => '',
  map: id => `<m:${id}>`,
  region: () => '',
  page: sheet => `<p:${sheet}>`,
  start: () => '<start>',
  open: sides =>
    Object.entries(sides)
      .map(([side, shift]) => `<o${letters[side as Side]}:${shift}>`)
      .join(''),
  closed: sides => sides.map(side => `<${letters[side]}>`).join(''),
  // such a region turns the mark round
  door: sides => sides.map(side => `<${letters[side]}>`).join(''),
  nextSheet: side => `<p${letters[side]}>`,
  wayTo: cell => `<c:${cell}>`,
  rises: speed => `<uv:${speed}>`,
}

const note = (cell: Cell) =>
  Object.entries(cell)
    .map(([name, value]) => marks[name as keyof Cell](value as never))
    .join('')

function regions(): number[] {
  const data = new Array<number>(width * height * (regionLayer + 1)).fill(0)
  for (const { at, region } of Object.values(cells))
    data[(regionLayer * height + at[1]) * width + at[0]] = region
  return data
}

export const isCell = (id: number): boolean => Object.hasOwn(cells, id)

export const isOnWorldMap = (id: number): boolean => Object.values(cells).some(({ map }) => map === id)

/** Never played, so without a Tiled file. */
export const world: MapSource = {
  ...map({
    name: 'World',
    events: Object.fromEntries(
      Object.entries(cells).map(([id, cell]) => [
        id,
        { ...event(`Map ${cell.map}`, cell.at, page({})), note: note(cell) },
      ]),
    ),
  }),
  width,
  height,
  data: regions(),
}
