import { type Stamp, type TileSet, tileSize } from '../tiles.ts'

/** What a tile says to physics beside its picture; a tile without a shape is solid all over. */
export interface TileFacts {
  points?: [number, number][]
  box?: [x: number, y: number, width: number, height: number]
  properties?: Record<string, boolean | number>
  /** Number of frames that follow, this one included, and how long each lasts, in milliseconds. */
  frames?: [count: number, duration: number]
}

const whole = tileSize
const half = tileSize / 2

/** Thickness of a floor that can be jumped through. */
export const plankThickness = 14

const wood = { footstep: 2 }
const through: TileFacts = { box: [0, 0, whole, plankThickness], properties: { vground: true, ...wood } }

const facts: Record<string, TileFacts> = {
  slopeUpLow: {
    points: [
      [0, whole],
      [whole, half],
      [whole, whole],
    ],
  },
  slopeUpHigh: {
    points: [
      [0, half],
      [whole, 0],
      [whole, whole],
      [0, whole],
    ],
  },
  slopeDownHigh: {
    points: [
      [0, 0],
      [whole, half],
      [whole, whole],
      [0, whole],
    ],
  },
  slopeDownLow: {
    points: [
      [0, half],
      [whole, whole],
      [0, whole],
    ],
  },
  steepUp: {
    points: [
      [0, whole],
      [whole, 0],
      [whole, whole],
    ],
  },
  steepDown: {
    points: [
      [0, 0],
      [whole, whole],
      [0, whole],
    ],
  },
  halfLower: { box: [0, half, whole, half] },
  halfUpper: { box: [0, 0, whole, half] },
  kerbLow: { box: [0, whole - 5, whole, 5] },
  kerbHigh: { box: [0, whole - 15, whole, 15] },
  plankLeft: through,
  plank: through,
  plankRight: through,
  plankSingle: through,
  ledgeLeft: through,
  ledge: through,
  ledgeRight: through,
  jetty: through,
  lanterns: through,
  thorns: { box: [2, 16, whole - 4, whole - 16] },
  thornsHanging: { box: [2, 0, whole - 4, whole - 16] },
  waterTop: { frames: [4, 200] },
  water: { frames: [4, 200] },
  waterfall: { frames: [4, 120] },
  drip: { frames: [8, 260] },
}

/** Facts by tile id; all tiles of a stamp share them, only the first of an animated one moves. */
export function tileFacts(set: TileSet): Map<number, TileFacts> {
  const result = new Map<number, TileFacts>()
  for (const [name, stamp] of Object.entries(set.tiles) as [string, Stamp][]) {
    const fact = facts[name]
    if (!fact) continue
    for (let x = 0; x < (fact.frames ? 1 : stamp.width); x++) result.set(stamp.id + x, fact)
  }
  return result
}
