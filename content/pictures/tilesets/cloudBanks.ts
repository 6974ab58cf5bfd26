/*
 * Paints the ground, ledges, skies and distant layers of a tileset made of clouds. One outline,
 * `heap`, serves both the ground pieces from `earthPainters` and the ledges: `cloud` paints within
 * it and then strokes it. The four backdrops fill a whole stamp, and two of them finish with a row
 * of `bank` calls that share one dice. Seeds are fixed, so an extra throw or a table row put in
 * the middle changes the shapes painted after it.
 */
import { crisp, dice, type Painter, type Pen, soft } from '../kit/canvas.ts'
import { fade, leaf, light, lilac, mix, moss, night, paper, regions, rose, shade } from '../kit/palette.ts'
import { box, circle, fill, inside, polygon } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { paperSky, sizeOf } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { plankThickness } from './shapes.ts'
import { type Earth, earthPainters } from './terrain.ts'

const size = tileSize
/**
 * How far an outline runs past the tile on a side that is not open. The rim is stroked along that
 * outline, so this distance keeps it out of sight where two tiles of cloud join.
 */
const beyond = 24
const { skyTop, skyBottom, far, lit, dark, odd } = regions.clouds
/**
 * clouds.ts mixes the same tone for its own `rim`; change both, or loose puffs and ground no
 * longer match.
 */
const rim = mix(dark, '#5A6BB0', 0.55)
const belly = mix(dark, lilac, 0.22)

// ---- ground: a cloud is a heap of circles, on each side that is open

/** Two puffs a tile, whose ends lie on the tile's corners: so neighbours meet. */
const puffWidth = size / 2
/** 0 on top of a puff, 1 where it meets the next. */
function puff(along: number): number {
  // Adding the width after the first remainder keeps `share` between 0 and 1 for a negative
  // `along` too, which `heap` passes when it starts left of the tile. The rest is a half circle:
  // share 0.5 gives 0, 0.25 gives about 0.13, and 0 gives 1.
  const share = (((along % puffWidth) + puffWidth) % puffWidth) / puffWidth
  return 1 - Math.sqrt(1 - (2 * share - 1) ** 2)
}

/** `deep`: how far the outline lies within the tile. */
function heap(pen: Pen, { surface, left, right, under }: Earth, deep = 0): void {
  // Without a surface the top is a flat line above the tile, with no puffs. With one, the two
  // heights belong to the left and right edge, and a slope runs on straight past both.
  const [from, to] = surface ?? [-beyond, -beyond]
  const top = (x: number) => from + ((to - from) * x) / size + (surface ? 8 * puff(x) + deep : 0)
  const floor = (x: number) => (under === undefined ? size + beyond : under - 8 * puff(x) - deep)
  const [start, end] = [left ? 0 : -beyond, right ? size : size + beyond]
  const west = (y: number) => (left ? 8 * puff(y) + deep : -beyond)
  const east = (y: number) => (right ? size - 8 * puff(y) - deep : size + beyond)
  pen.beginPath()
  // The path goes clockwise: top, right, underside, left. The first `lineTo` after `beginPath`
  // acts as a `moveTo`. On open sides the top and the underside stop 4 short of the corner, and a
  // short slanting line joins them to the side.
  for (let x = start + (left ? 4 : 0); x <= end - (right ? 4 : 0); x++) pen.lineTo(x, top(x))
  for (let y = Math.max(top(size) + 4, -beyond); y <= floor(size) - 4; y++) pen.lineTo(east(y), y)
  for (let x = end - (right ? 4 : 0); x >= start + (left ? 4 : 0); x--) pen.lineTo(x, floor(x))
  for (let y = floor(0) - 4; y >= Math.max(top(0) + 4, -beyond); y--) pen.lineTo(west(y), y)
  pen.closePath()
}

const cloud =
  (piece: Earth): Painter =>
  pen => {
    const { surface, seed = 1, under, bald } = piece
    const chance = dice(seed * 977 + 13)
    inside(
      pen,
      pen => heap(pen, piece),
      () => {
        fill(pen, box(-2, -2, size + 4, size + 4), dark)
        // A pale circle, then one in the ground colour a little right and down: a thin crescent is
        // left at the upper left.
        for (let i = 0; i < 3; i++) {
          const [x, y, radius] = [8 + chance() * 32, 14 + chance() * 24, 5 + chance() * 5]
          fill(pen, circle(x, y, radius, radius * 0.8), mix(dark, lit, 0.22))
          fill(pen, circle(x + 1, y + 2, radius, radius * 0.8), dark)
        }
        if (under !== undefined)
          for (let x = 0; x <= size; x += 8) fill(pen, circle(x, under + 1, 9, 7 + 3 * puff(x + 8)), belly)
        if (surface) {
          const [from, to] = surface
          const at = (x: number) => from + ((to - from) * x) / size
          // Both passes fill everything above a wavy line, so the order matters: the lighter one
          // goes second and leaves a strip of the middle tone below it. The waves are shifted by
          // half a puff, so they hang lowest (9 + 9 * 0.6 = 14.4 for the lighter one) under the
          // notches of the outline.
          for (const [down, tone, radius] of [
            [17, mix(dark, lit, 0.5), 9],
            [9, bald ? mix(dark, lit, 0.8) : lit, 9],
          ] as const) {
            pen.fillStyle = tone
            pen.beginPath()
            pen.moveTo(-beyond, at(-beyond) - size)
            for (let x = -2; x <= size + 2; x++)
              pen.lineTo(x, at(x) + down + radius * (1 - puff(x + puffWidth / 2)) * 0.6)
            pen.lineTo(size + beyond, at(size + beyond) - size)
            pen.fill()
          }
        }
        // The fills above have replaced the current path, so the outline has to be traced again
        // before the stroke.
        heap(pen, piece)
        pen.strokeStyle = rim
        pen.lineWidth = 2.4
        pen.stroke()
      },
    )
  }

/**
 * The underside hangs to `plankThickness + 8` in the middle of a puff and rises to
 * `plankThickness` where puffs meet. `piece` is spread last, so it can override these defaults.
 */
const shelf = (piece: Earth) => () =>
  crisp(size, size, cloud({ surface: [0, 0], under: plankThickness + 8, ...piece }), { outline: false })

// ---- what lies behind

/** A heap with a flat base, lit from the left. */
function bank(pen: Pen, x: number, y: number, wide: number, colour: string, chance: () => number): void {
  // Six circles, larger towards the middle: for `wide` 100 the outer radii are 13 to 17, and the
  // inner two 25 to 30. This takes six throws of the caller's dice.
  const puffs = Array.from({ length: 6 }, (_, i) => {
    const along = (i / 5) * 2 - 1
    const radius = wide * (0.13 + 0.13 * (1 - along * along) + chance() * 0.04)
    return [x + along * wide * 0.5, y - radius * 0.55, radius] as const
  })
  // The shaded circles all come before the coloured ones; in a single loop, a puff's shade would
  // fall on the lit face of its neighbour.
  for (const [px, py, radius] of puffs) fill(pen, circle(px + 2, py + 3, radius), mix(colour, dark, 0.4))
  for (const [px, py, radius] of puffs)
    fill(pen, circle(px - radius * 0.12, py - radius * 0.08, radius * 0.88), colour)
  fill(
    pen,
    box(x - wide * 0.64, y - wide * 0.1, wide * 1.28, wide * 0.13, wide * 0.06),
    mix(colour, dark, 0.4),
  )
}

const day: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  return soft(w, h, pen => {
    paperSky(pen, w, h, [skyTop, skyBottom])
    for (const [radius, alpha] of [
      [104, 0.2],
      [78, 0.28],
      [52, 1],
    ] as const)
      fill(pen, circle(w * 0.74, h * 0.26, radius), fade(paper, alpha))
  })
}

const nightSky: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  return soft(w, h, pen => {
    const chance = dice(31)
    paperSky(pen, w, h, [night, mix(night, lilac, 0.45)])
    for (let i = 0; i < 150; i++)
      fill(
        pen,
        box(Math.floor(chance() * w), Math.floor(chance() * h * 0.9), 1 + (i % 9 === 0 ? 1 : 0), 1),
        paper,
      )
    fill(pen, circle(w * 0.72, h * 0.28, 40), paper)
    // A smaller disc in a night tone, 17 right and 7 up, bites into the moon and leaves a crescent
    // at the lower left.
    fill(pen, circle(w * 0.72 + 17, h * 0.28 - 7, 36), mix(night, lilac, 0.12))
  })
}

/** The wood and Purrow far below, under banks of clouds. */
const below: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  return soft(w, h, pen => {
    const chance = dice(14)
    const haze = (colour: string, share: number) => mix(colour, skyBottom, share)
    // Rows go from far to near: `down` shrinks, so the wood comes lower, and less of the sky is
    // mixed into its colour.
    for (const [down, share, tall] of [
      [150, 0.62, 26],
      [112, 0.5, 22],
      [72, 0.36, 18],
      [34, 0.22, 15],
    ] as const) {
      const tone = haze(down === 34 ? leaf : moss, share)
      // Crowns stand 1.5 `tall` apart and are at least 1.6 `tall` wide, so a row has no gaps.
      for (let x = -20; x < w + 20; x += tall * 1.5) {
        const radius = tall * (0.8 + chance() * 0.5)
        const y = h - down + Math.sin((x / w) * Math.PI * 4 + down) * 12
        fill(pen, box(x - radius, y, radius * 2, down + 20), tone)
        fill(pen, circle(x, y, radius, radius * 0.8), tone)
        fill(pen, circle(x - radius * 0.2, y - radius * 0.25, radius * 0.6, radius * 0.4), light(tone, 0.16))
      }
      // The roofs belong on the second row, so they are painted before the two nearer rows.
      if (down !== 112) continue
      // roofs with ears, smoke, and the bell tower
      for (const [x, tall] of [
        [150, 15],
        [176, 20],
        [205, 14],
        [228, 34],
        [252, 17],
        [282, 13],
      ] as const) {
        const y = h - down - 8
        fill(pen, box(x - tall * 0.4, y - tall, tall * 0.8, tall + 12), haze(paper, 0.2))
        fill(
          pen,
          polygon(
            [x - tall * 0.6, y - tall],
            [x - tall * 0.46, y - tall * 1.7],
            [x - tall * 0.14, y - tall * 1.32],
            [x + tall * 0.14, y - tall * 1.32],
            [x + tall * 0.46, y - tall * 1.7],
            [x + tall * 0.6, y - tall],
          ),
          haze(rose, 0.32),
        )
      }
    }
    // `y` is a share of the height and also sets the haze: at 0.66 the colour is 43 per cent sky,
    // at 0.08 it is 14, so high banks look nearer.
    for (const [x, y, wide] of [
      [120, 0.6, 170],
      [760, 0.66, 200],
      [430, 0.46, 130],
      [880, 0.36, 160],
      [90, 0.28, 190],
      [560, 0.2, 150],
      [330, 0.08, 110],
    ] as const)
      bank(pen, x, y * h, wide, mix(far, skyBottom, 0.1 + y * 0.5), chance)
  })
}

/** A brass pipe from top to bottom, with a ring wherever two lengths meet. */
export function pipe(pen: Pen, x: number, from: number, to: number, thick: number, colour = odd): void {
  fill(pen, box(x - thick / 2, from, thick, to - from), colour)
  fill(pen, box(x - thick / 2, from, thick * 0.24, to - from), light(colour, 0.5))
  fill(pen, box(x + thick * 0.2, from, thick * 0.3, to - from), shade(colour))
  // The first ring sits 30 below the top, the others 96 apart: a pipe from 120 has them at 150,
  // 246, 342 and so on, as long as they start above `to`.
  for (let y = from + 30; y < to; y += 96) {
    fill(pen, box(x - thick / 2 - 3, y, thick + 6, 9, 2), light(colour, 0.15))
    fill(pen, box(x + thick * 0.2, y, thick * 0.3 + 3, 9, 2), shade(colour))
  }
}

/** Volmira's pipes bring up warm steam, and let it go: that is where clouds come from. */
const works: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  return soft(w, h, pen => {
    const chance = dice(23)
    const tone = mix(odd, far, 0.58)
    for (const [x, top, thick] of [
      [70, 120, 20],
      [112, 330, 14],
      [842, 60, 24],
      [900, 250, 16],
      [478, 560, 16],
    ] as const) {
      pipe(pen, x, top, h, thick, tone)
      fill(pen, box(x - thick, top - 8, thick * 2, 12, 3), light(tone, 0.15))
      for (const [dx, up, radius] of [
        [0, 16, 17],
        [13, 34, 22],
        [-4, 56, 26],
        [22, 78, 30],
      ] as const) {
        fill(pen, circle(x + dx + 2, top - up + 3, radius), mix(far, dark, 0.35))
        fill(pen, circle(x + dx, top - up, radius * 0.92), mix(far, lit, 0.4))
      }
    }
    // Painted after the pipes, so the banks hide parts of them and the pipes seem to rise out of
    // cloud.
    for (const [x, y, wide] of [
      [210, 0.9, 260],
      [700, 0.97, 300],
      [940, 0.72, 220],
      [20, 0.62, 230],
      [600, 0.5, 170],
      [330, 0.3, 190],
      [960, 0.12, 200],
    ] as const)
      bank(pen, x, y * h, wide, mix(far, lit, 0.4), chance)
  })
}

export const cloudBanks: StampPainters = {
  ...earthPainters(piece => cloud(piece)),
  ledgeLeft: shelf({ left: true, seed: 5 }),
  ledge: shelf({ seed: 6 }),
  ledgeRight: shelf({ right: true, seed: 7 }),
  sky: day,
  skyNight: nightSky,
  far: below,
  near: works,
}
