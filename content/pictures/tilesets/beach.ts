/*
 * Paints the beach: sandy ground, a sea at sunset, and the net, parasol, towels, castle and bench.
 * `dune` describes how one piece of ground is painted and goes to `earthPainters`, while the props
 * are drawn in pixels, mostly upward from the foot of their stamp at `h`. In `beachPainters` the
 * ground comes first and `sandPainters` last, so on a shared name the later entry wins.
 */
import { soft } from '../kit/canvas.ts'
import {
  blush,
  fade,
  gold,
  light,
  line,
  mix,
  paper,
  paperShade,
  regions,
  rose,
  shade,
  teal,
  water,
} from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { paperSky, sizeOf, thing } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { type Earth, earthOf, earthPainters } from './terrain.ts'
import { behindTheCourt, sandPainters } from './underTheSand.ts'

const { skyTop, skyBottom, lit: sand, dark: wetSand } = regions.beach
const pole = '#B97A2E'

/** Ribbed by the wind, with what the sea has left in it. */
const dune = (piece: Earth) =>
  earthOf(piece, (pen, chance, surface) => {
    pen.fillStyle = wetSand
    pen.fillRect(0, 0, tileSize, tileSize)
    for (let i = 0; i < 5; i++) {
      const [x, y] = [6 + chance() * 30, 14 + chance() * 30]
      draw(pen, curve(x, y, x + 5, y - 3, x + 11, y), mix(wetSand, sand, 0.5), 1.6)
    }
    // The place is drawn before it is known whether a shell will lie there, so those two numbers
    // are used up either way.
    const [x, y] = [10 + chance() * 26, 24 + chance() * 16]
    if (chance() < 0.4) fill(pen, circle(x, y, 3.4, 2.6), chance() < 0.5 ? blush : paper)
    // Without a surface the piece is plain wet sand, and the dry layers below are skipped.
    if (!surface) return
    // Two full waves fit in a tile and both ends are 0, so the ribs meet those of the next tile
    // without a step.
    const ripple = (x: number) => Math.sin((x / tileSize) * Math.PI * 4) * 1.4
    // Deepest first: each layer covers the upper part of the last. That leaves about 2 pixels of
    // bright crest, 7 of dry sand and 4 of the damp mix. The crest takes no ripple and follows the
    // surface evenly.
    for (const [depth, colour] of [
      [13, mix(sand, wetSand, 0.45)],
      [9, sand],
      [2, light(sand, 0.5)],
    ] as const) {
      pen.fillStyle = colour
      pen.beginPath()
      pen.moveTo(-2, surface(-2) - 4)
      for (let x = -2; x <= tileSize + 2; x++) pen.lineTo(x, surface(x) + depth + (depth > 2 ? ripple(x) : 0))
      pen.lineTo(tileSize + 2, surface(tileSize + 2) - 4)
      pen.fill()
    }
  })

/** The sea at sunset. */
const sea: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  const horizon = h * 0.6
  return soft(w, h, pen => {
    paperSky(pen, w, horizon + 8, [skyTop, skyBottom])
    const sun = w * 0.5
    // The faint wide discs come before the solid one and stay visible as a glow. The water is
    // painted afterwards and cuts off whatever hangs below the horizon.
    for (const [radius, strength] of [
      [110, 0.18],
      [84, 0.28],
      [58, 1],
    ] as const)
      fill(pen, circle(sun, horizon - 10, radius), fade(paper, strength))
    fill(pen, box(0, horizon, w, h), mix(water, rose, 0.18))
    for (let row = 0; row < 9; row++) {
      // The squared row spreads the waves toward the viewer: the second lies 2.1 below the first,
      // the ninth 134.4.
      const y = horizon + 6 + row * row * 2.1
      for (let i = 0; i < 9; i++) {
        // Fixed multiples scatter the waves without dice, and the shift of 30 lets some begin
        // outside the left side.
        const x = ((i * 137 + row * 71) % w) - 30
        fill(pen, box(x, y, 36 + row * 5, 2 + row * 0.3, 1), fade(paper, 0.24))
      }
      // Starting 3 further in and ending 6 shorter keeps each streak centred under the sun, from
      // 100 wide down to 52.
      fill(pen, box(sun - 50 + row * 3, y, 100 - row * 6, 2.4, 1), fade(paper, 0.75))
    }
    // a boat
    const [x, y] = [w * 0.2, horizon + 14]
    fill(pen, polygon(x - 30, y - 6, x + 30, y - 6, x + 20, y + 5, x - 20, y + 5), mix(pole, rose, 0.3))
    fill(pen, polygon(x, y - 8, x, y - 52, x + 26, y - 12), mix(paper, rose, 0.2))
    for (let i = 0; i < 4; i++)
      fill(pen, box(w * 0.78 + i * 18, horizon - 7 - (i % 2) * 5, 20, 12, 6), mix(skyBottom, '#7A4A6A', 0.34))
  })
}

/** The net; it stops nobody. */
const net = thing((pen, w, h) => {
  put(pen, box(w / 2 - 3, 0, 6, h, 3), pole)
  // The meshes are 10 tall but only 9 apart, so each overlaps the next and the net has no gaps.
  for (let y = 10; y < h * 0.66; y += 9)
    for (const lean of [-1, 1])
      draw(pen, polygon(w / 2 + lean * 3, y, w / 2 + lean * 14, y + 5, w / 2 + lean * 3, y + 10), paper, 1.4)
  for (const y of [8, h * 0.66]) put(pen, box(w / 2 - 15, y, 30, 5, 2), paper)
  put(pen, circle(w / 2, 3, 6), rose)
})

const parasol = behindTheCourt((pen, w, h) => {
  // The origin moves to the foot of the pole and the lean turns about it, so heights inside are
  // negative and the foot stays where it stands.
  at(pen, w / 2, h, -5, () => {
    put(pen, box(-3, -h + 26, 6, h - 20, 3), pole)
    const cloth = curve(-66, -h + 62, 0, -h - 42, 66, -h + 62)
    put(pen, cloth, rose)
    inside(pen, cloth, () => {
      for (const side of [-1, 1]) {
        fill(pen, curve(side * 12, -h + 66, side * 10, -h + 10, 0, -h + 8), paper)
        fill(pen, polygon(side * 30, -h + 66, side * 46, -h + 66, 0, -h + 8), paper)
      }
    })
    put(pen, circle(0, -h + 9, 4), gold)
  })
})

const towel = (colour: string) =>
  thing((pen, w, h) => {
    put(pen, box(4, h - 8, w - 8, 8, 3), colour)
    for (let x = 14; x < w - 12; x += 14) fill(pen, box(x, h - 7, 5, 6), paper)
    put(pen, box(6, h - 15, 18, 9, 4), light(colour, 0.3))
  })

const castle = behindTheCourt((pen, w, h) => {
  // The middle tower comes last and stands before the others. Each box goes 4 below the stamp,
  // which puts its rounded lower corners out of sight.
  for (const [x, wide, tall] of [
    [w * 0.2, 18, 26],
    [w * 0.74, 18, 30],
    [w * 0.46, 26, 40],
  ] as const) {
    put(pen, box(x - wide / 2, h - tall, wide, tall + 4, 2), sand)
    for (const side of [-1, 1])
      put(
        pen,
        polygon(x + side * wide * 0.5, h - tall, x + side * wide * 0.4, h - tall - 9, x, h - tall),
        sand,
      )
  }
  put(pen, box(w * 0.46 - 5, h - 14, 10, 14, 5), shade(wetSand))
  draw(pen, polygon(w * 0.46, h - 42, w * 0.46, h - 58), line, 1.6)
  fill(pen, polygon(w * 0.46, h - 58, w * 0.46 + 12, h - 54, w * 0.46, h - 50), teal)
})

const bench = behindTheCourt((pen, w, h) => {
  for (const x of [12, w - 22]) put(pen, box(x, h - 20, 9, 20, 2), shade(pole))
  put(pen, box(2, h - 26, w - 4, 9, 3), pole)
  fill(pen, box(5, h - 25, w - 10, 2, 1), paperShade)
})

export const beachPainters: StampPainters = {
  ...earthPainters(dune),
  sea,
  net,
  parasol,
  towelRose: towel(rose),
  towelTeal: towel(teal),
  castle,
  bench,
  ...sandPainters,
}
