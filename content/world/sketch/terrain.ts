import { groundTile, side, type TileSet } from '../../pictures/tiles.ts'
import type { Sheet } from './Sheet.ts'

/** Which tile a letter of the terrain drawing becomes at its place; a local id. */
export type Rule = (set: TileSet, sheet: Sheet, x: number, y: number) => number

/** Ground, closed toward its neighbours. */
const dressed: Rule = (set, sheet, x, y) => {
  const under = slopeAbove[sheet.at(x, y - 1) + (sheet.before(x, y - 1) % 2)]
  if (under) return set.tiles[under].id
  const solid = (dx: number, dy: number, bit: number) => (filled.has(sheet.at(x + dx, y + dy)) ? bit : 0)
  const mask =
    solid(0, -1, side.up) + solid(1, 0, side.right) + solid(0, 1, side.down) + solid(-1, 0, side.left)
  return groundTile(set, mask, x, y)
}

/**
 * The letters of a terrain drawing:
 *
 *     #   ground, dressed by its neighbours       =   plank to jump through     ~   water
 *     / \ slope, one tile up over two             +   ledge to jump through     ^ v thorns, standing and hanging
 *     < > steep slope, one up over one            _ - kerbs of 10 and 30 px     n u half a tile, below and above
 *     X   cracked slab                            ?   wall that isn't one
 *     %   ground that hides a hollow, drawn on a layer of its own
 *     .   nothing: it keeps an empty row
 */
const ground: Record<string, Rule> = {
  '#': dressed,
  '/': (set, sheet, x, y) => (sheet.before(x, y) % 2 ? set.tiles.slopeUpHigh : set.tiles.slopeUpLow).id,
  '\\': (set, sheet, x, y) => (sheet.before(x, y) % 2 ? set.tiles.slopeDownLow : set.tiles.slopeDownHigh).id,
  '<': set => set.tiles.steepUp.id,
  '>': set => set.tiles.steepDown.id,
  _: set => set.tiles.kerbLow.id,
  '-': set => set.tiles.kerbHigh.id,
  n: set => set.tiles.halfLower.id,
  u: set => set.tiles.halfUpper.id,
  X: set => set.tiles.cracked.id,
}

const slopeAbove: Record<string, 'underSlopeUp' | 'underSlopeDown' | 'underSteepUp' | 'underSteepDown'> = {
  '/0': 'underSlopeUp',
  '\\1': 'underSlopeDown',
  '<0': 'underSteepUp',
  '<1': 'underSteepUp',
  '>0': 'underSteepDown',
  '>1': 'underSteepDown',
}

/** Ground is closed toward these. */
const filled = new Set(['#', '/', '\\', '<', '>', 'X', '?', '%'])

const row =
  (left: 'plankLeft' | 'ledgeLeft', middle: 'plank' | 'ledge', right: 'plankRight' | 'ledgeRight'): Rule =>
  (set, sheet, x, y) => {
    const letter = sheet.at(x, y)
    const starts = sheet.at(x - 1, y) !== letter
    const ends = sheet.at(x + 1, y) !== letter
    if (starts && ends && middle === 'plank') return set.tiles.plankSingle.id
    return set.tiles[starts ? left : ends ? right : middle].id
  }

export const terrainRules = {
  ground,
  planks: {
    '=': row('plankLeft', 'plank', 'plankRight'),
    '+': row('ledgeLeft', 'ledge', 'ledgeRight'),
  },
  water: {
    '~': (set, sheet, x, y) => (sheet.at(x, y - 1) === '~' ? set.tiles.water : set.tiles.waterTop).id,
  },
  thorns: {
    '^': set => set.tiles.thorns.id,
    v: set => set.tiles.thornsHanging.id,
  },
  cover: { '%': dressed },
  fake: {
    // it gives itself away by one tuft that is missing
    '?': (set, sheet, x, y) =>
      sheet.before(x, y) === 0 && !filled.has(sheet.at(x, y - 1))
        ? set.tiles.fake.id
        : dressed(set, sheet, x, y),
  },
} satisfies Record<string, Record<string, Rule>>

/** One drawing serves all kinds of terrain. */
export const terrainLetters = new Set(['.', ...Object.values(terrainRules).flatMap(Object.keys)])

export type TerrainKind = keyof typeof terrainRules
