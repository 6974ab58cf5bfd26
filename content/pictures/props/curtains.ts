/*
 * Draws the sixteen curtains, one for each stage, and exports them by numbered name. Every design
 * is plain data: a colour, an optional pattern for the cloth and a sign. `drawn` turns one into a
 * shot by painting cloth, sign, folds and trimming in that order, all clipped to the same outline.
 * Cloth painters count from the curtain's foot, with y from -138 to 0, whereas sign painters work
 * around their own origin. They may paint past the edge, which is why many loops run on to x 40.
 */
import type { Pen } from '../kit/canvas.ts'
import {
  brass,
  deep,
  elements,
  fade,
  gold,
  light,
  lilac,
  line,
  mix,
  night,
  paper,
  paperShade,
  rose,
  shade,
  slate,
  stone,
  teal,
  water,
  wine,
} from '../kit/palette.ts'
import { along, at, box, circle, curve, draw, fill, inside, letterZ, polygon, put } from '../kit/shapes.ts'
import type { Shot } from '../shots/shot.ts'
import { standing } from './kit.ts'

/**
 * The curtain reaches from x -38 to 38 and up to y -138, which leaves a small margin within the
 * picture of 166 by 292 pixels.
 */
const left = -38
const wide = 76
const tall = 138

/** A stage's curtain tells who will stand behind it: `cloth` is what it is made of, `sign` what is on it. */
interface Curtain {
  colour: string
  /**
   * Left out, the curtain is plain `colour`. It runs before the sign and may fill the whole area.
   */
  cloth?: (pen: Pen) => void
  /** Its middle is the origin. */
  sign: (pen: Pen) => void
}

/**
 * Paints level bands from `from` down to the foot. With step 46 and start -110 they lie at -110,
 * -64 and -18. `step` has to be above zero, or the loop would not end.
 */
const across = (pen: Pen, step: number, thick: number, colour: string, from = -tall) => {
  for (let y = from; y < 0; y += step) fill(pen, box(left, y, wide, thick), colour)
}

const closedEyes = (pen: Pen, apart: number, colour: string) => {
  for (const x of [-apart, apart]) draw(pen, curve(x - 6, -1, x, 6, x + 6, -1), colour, 2.4)
}

const zozuz: Curtain = {
  colour: paper,
  cloth: pen => across(pen, 46, 10, teal, -110),
  sign(pen) {
    // The handle goes first, so that the pan covers its upper end at 8, 8. Brass over a wider dark
    // stroke leaves an edge.
    draw(pen, along(8, 8, 24, 24), line, 8)
    draw(pen, along(8, 8, 24, 24), brass, 5)
    put(pen, circle(-4, -4, 18), slate)
    fill(pen, circle(-4, -4, 13), shade(slate))
    fill(pen, circle(-5, -4, 9, 8), paper)
    fill(pen, circle(-3, -4, 4), gold)
  },
}

const marigold: Curtain = {
  colour: '#E8923E',
  cloth(pen) {
    for (let y = -120; y < -6; y += 22)
      for (const side of [-1, 1])
        fill(pen, polygon(side * 40, y, side * 18, y + 7, side * 40, y + 12), '#B8602C')
  },
  sign(pen) {
    // The outer ring is painted first and the inner one over it. Both have nine petals, 40 apart,
    // but `turn + size` starts one at 15 and the other at 9, so the petals do not line up.
    for (const [size, colour] of [
      [15, gold],
      [9, '#E8742F'],
    ] as const)
      for (let turn = 0; turn < 360; turn += 40)
        at(pen, 0, 0, turn + size, () => put(pen, circle(0, -size * 0.8, size * 0.42), colour))
    put(pen, circle(0, 0, 5), wine)
  },
}

const underWater: Curtain = {
  colour: water,
  cloth(pen) {
    for (let y = -124; y < 0; y += 20)
      for (let x = left; x < 40; x += 19)
        draw(pen, curve(x, y, x + 9.5, y + 10, x + 19, y), light(water, 0.35), 2)
  },
  sign(pen) {
    for (let turn = -60; turn <= 60; turn += 24)
      at(pen, 0, 16, turn, () => put(pen, polygon(-1, 0, -7, -32, 7, -32, 1, 0), turn % 48 ? paper : rose))
    // The pin covers the point where the narrow ends of the blades come together.
    put(pen, circle(0, 15, 3), brass)
  },
}

const volmira: Curtain = {
  colour: rose,
  cloth(pen) {
    for (const y of [-34, -27, -20]) fill(pen, box(left, y, wide, 3.6), paper)
  },
  sign(pen) {
    put(pen, circle(0, 0, 20), paper)
    put(pen, polygon(3, -16, -9, 3, -1, 3, -4, 16, 9, -4, 1, -4), gold)
  },
}

const townWall: Curtain = {
  colour: stone,
  cloth(pen) {
    // Twelve rows of 12 make 144, enough for the height of 138. Odd rows begin 11 further left,
    // half a stone, so the joints are staggered. The stones are 1.6 smaller than their spacing,
    // and the curtain's colour shows through as mortar.
    for (let row = 0; row < 12; row++)
      for (let x = left - (row % 2) * 11; x < 40; x += 22)
        fill(
          pen,
          box(x, -tall + row * 12, 20.4, 10.4, 2),
          row % 3 ? mix(stone, slate, 0.25) : mix(stone, slate, 0.45),
        )
  },
  sign(pen) {
    put(pen, polygon(-26, 0, -12, -14, 12, -14, 26, 0, 12, 14, -12, 14), paper)
    put(pen, circle(0, 0, 10), '#B9E06A')
    fill(pen, circle(0, 0, 4, 8), line)
  },
}

const durod: Curtain = {
  colour: elements.gold,
  cloth(pen) {
    // The stripes follow the order in which `elements` lists its colours. Five of them cover 77
    // units, one more than the curtain's width; a sixth would start at x 39, out of sight.
    for (const [i, colour] of Object.values(elements).entries())
      fill(pen, box(left + i * 15.4, -tall, 15.4, tall), mix(colour, wine, 0.18))
  },
  sign(pen) {
    put(pen, box(-24, -17, 48, 34, 3), brass)
    fill(pen, box(-20, -13, 40, 26), '#2F4A48')
    for (const x of [-13, 13]) for (const y of [-7, 7]) fill(pen, circle(x, y, 3), paper)
    fill(pen, circle(0, 0, 5), paper)
  },
}

const butler: Curtain = {
  colour: '#3A3450',
  cloth(pen) {
    fill(pen, polygon(-16, -tall, 16, -tall, 0, -44), paper)
    fill(pen, polygon(-10, 0, 10, 0, 0, -44), shade('#3A3450'))
    // Painted after the shirt front, so the lapels lie over its slanting edges.
    for (const side of [-1, 1])
      put(pen, polygon(side * 16, -tall, side * 26, -104, side * 3, -44), light('#3A3450', 0.14))
  },
  sign(pen) {
    for (const side of [-1, 1]) put(pen, polygon(0, -32, side * 12, -39, side * 12, -25), wine)
    // In the curtain's own measure these studs sit at y -86, -72 and -58, on the shirt front that
    // `cloth` paints down to -44. Move one and the other has to follow.
    for (const y of [-18, -4, 10]) fill(pen, circle(0, y, 2), gold)
  },
}

const count: Curtain = {
  colour: wine,
  cloth(pen) {
    for (let row = 0; row < 8; row++)
      for (let x = left + (row % 2) * 12; x < 40; x += 24) fill(pen, circle(x, -130 + row * 18, 2.4), rose)
  },
  sign(pen) {
    put(pen, circle(0, 4, 19, 12), paper)
    fill(pen, circle(0, -1, 17, 9), '#C2606A')
    for (const x of [-9, 9]) put(pen, polygon(x - 4, 3, x + 4, 3, x, 14), paper)
    put(pen, polygon(-17, -7, -2, -26, 20, -22, 26, -8, 14, -14, 17, -7), deep)
    put(pen, box(-19, -9, 38, 6, 3), paper)
    put(pen, circle(26, -6, 4), paper)
  },
}

/**
 * Faces right, its eye at x 12 and its tail at -24. The body goes over the root of the tail.
 */
const fish = (pen: Pen, colour: string) => {
  put(pen, polygon(-12, 0, -24, -9, -20, 0, -24, 9), colour)
  put(pen, circle(2, 0, 18, 9), colour)
  fill(pen, circle(12, -2, 2), line)
}

const otherSelf: Curtain = {
  colour: mix(night, lilac, 0.3),
  cloth: pen => fill(pen, box(left, -tall, wide, tall / 2), mix(rose, lilac, 0.4)),
  sign(pen) {
    at(pen, 0, -13, 0, () => fish(pen, water))
    pen.save()
    // The second fish is the first one's reflection, 13 below the sign's middle as the other is 13
    // above. The move has to come before the flip: the other way round, the 13 would count upwards
    // and both fish would land on the same spot.
    pen.translate(0, 13)
    pen.scale(1, -1)
    fish(pen, deep)
    pen.restore()
  },
}

const nightmare: Curtain = {
  colour: '#4A2A5C',
  cloth(pen) {
    // Pairs of eyes, given by the point between them and placed high or low to keep clear of the
    // sign.
    for (const [x, y] of [
      [-24, -116],
      [20, -108],
      [-20, -26],
      [24, -36],
    ] as const)
      for (const dx of [-4, 4]) fill(pen, circle(x + dx, y, 2, 3), '#FFE36E')
  },
  sign(pen) {
    for (const x of [-11, 0, 11]) put(pen, circle(x, -10, 10), lilac)
    put(pen, box(-13, -6, 26, 18, 3), lilac)
    fill(pen, box(-12, -10, 24, 10), lilac)
    put(pen, circle(0, 0, 7, 5), paper)
    fill(pen, circle(0, 0, 2.4, 4), wine)
  },
}

const doll: Curtain = {
  colour: '#D8C4B0',
  cloth(pen) {
    // One tape measure along each side; the right one starts at 27 and is 11 wide, so it ends at
    // the edge, 38.
    for (const x of [left, 27]) {
      fill(pen, box(x, -tall, 11, tall), gold)
      // Long and short marks take turns, because every second y is divisible by 4: -138 gives a
      // short mark, -132 a long one, -126 a short one.
      for (let y = -tall; y < 0; y += 6) fill(pen, box(x, y, y % 4 ? 4 : 8, 1.4), line)
    }
  },
  sign(pen) {
    for (const x of [-11, 11]) {
      put(pen, circle(x, -4, 8), teal)
      for (const dx of [-2.4, 2.4]) fill(pen, circle(x + dx, -4, 1.4), line)
    }
    draw(pen, along(-10, 13, 10, 13), wine, 2)
    for (const x of [-6, 0, 6]) draw(pen, along(x, 10, x, 16), wine, 1.6)
  },
}

const dizo: Curtain = {
  colour: '#EEF3F0',
  cloth(pen) {
    fill(pen, box(0, -tall, 40, tall), '#B5C4C8')
    for (let y = -130; y < 0; y += 13) draw(pen, along(4, y, 18, y + 8, 36, y - 4), '#8FA2AA', 2)
  },
  sign(pen) {
    put(pen, circle(0, 0, 20), '#FF9A6A')
    for (const x of [-7, 7]) fill(pen, circle(x, -5, 2.4, 3.4), line)
    // The two halves of the mouth join at 0, 9 but bend in opposite directions, which makes it
    // wavy.
    draw(pen, curve(-11, 4, -7, 12, 0, 9), line, 2.4)
    draw(pen, curve(0, 9, 7, 4, 11, 12), line, 2.4)
  },
}

const heart: Curtain = {
  colour: '#BFD8F4',
  cloth(pen) {
    fill(pen, box(left, -tall, wide, 20), '#FF8FA3')
    // The drips differ in length by arithmetic instead of dice, so they are the same at each
    // painting. A remainder takes the sign of `x`, so drips left of the middle come out shorter
    // than 18 and those right of it longer: 15 at x -32, 33 at x 7.
    for (let x = left + 6; x < 40; x += 13) fill(pen, box(x - 5, -126, 10, 18 + ((x * 7) % 17), 5), '#FF8FA3')
  },
  sign(pen) {
    put(pen, polygon(-11, 2, 11, 2, 0, 26), '#E0A866')
    // The upper scoop is last in the list, so it rests on the two below.
    for (const [x, y, colour] of [
      [-7, -3, paper],
      [7, -3, '#FF8FA3'],
      [0, -13, water],
    ] as const)
      put(pen, circle(x, y, 9), colour)
  },
}

const dode: Curtain = {
  colour: '#3A2C4A',
  cloth(pen) {
    for (let x = left; x < 40; x += 7)
      draw(pen, curve(x, -tall, x + Math.sin(x) * 9, -60, x - 3, 0), light('#3A2C4A', x % 2 ? 0.16 : 0.08), 2)
  },
  sign(pen) {
    put(pen, box(-13, -24, 26, 26, 4), '#8A3A44')
    put(pen, box(-16, 0, 32, 8, 2), '#A8484E')
    for (const x of [-14, 10]) put(pen, box(x, 8, 4, 14, 1), brass)
  },
}

const suvika: Curtain = {
  colour: '#F8F0DC',
  cloth(pen) {
    fill(pen, box(left, -tall, wide / 2, tall), '#3C3446')
    // Stitches across the seam at x 0, where the dark half meets the light one.
    for (let y = -132; y < 0; y += 12) draw(pen, along(-6, y, 6, y + 5), wine, 2)
  },
  sign(pen) {
    at(pen, 0, 0, 38, () => {
      put(pen, polygon(-3, -24, 3, -24, 1, 28, -1, 28), stone)
      fill(pen, box(-1, -21, 2, 7, 1), line)
      // The thread starts at y -18, within the needle's eye.
      draw(pen, curve(0, -18, 26, -26, 20, 4), rose, 2)
    })
  },
}

const dovo: Curtain = {
  colour: lilac,
  cloth(pen) {
    const patches = [lilac, deep, rose, mix(night, lilac, 0.4), paperShade]
    for (let row = 0; row < 8; row++)
      for (let i = 0; i < 4; i++) {
        const [x, y] = [left + i * 19, -tall + row * 18]
        // Four columns of 19 fill the width exactly. The colour index moves by 2 from one column
        // to the next and by 3 from row to row, so patches side by side or one above the other
        // never share a colour. The remainder keeps it between 0 and 4, which is why `!` can stand
        // here.
        fill(pen, box(x, y, 18, 17), patches[(i * 2 + row * 3) % 5]!)
      }
  },
  sign(pen) {
    put(pen, circle(0, 0, 24, 15), paper)
    closedEyes(pen, 10, line)
    draw(pen, letterZ(20, -22, 8), paper, 2.4)
  },
}

/** In the order of the stages. */
const curtains = [
  ...[zozuz, marigold, underWater, volmira, townWall, durod, butler, count],
  ...[otherSelf, nightmare, doll, dizo, heart, dode, suvika, dovo],
]

/** Drawn across a stage whose boss hasn't been met yet. */
const drawn = ({ colour, cloth, sign }: Curtain): Shot =>
  standing([166, 292], pen => {
    // The upper corners are cut off, from y -110 at the sides to -138 at x -20 and 20.
    const shape = polygon(left, 0, left, -110, -20, -tall, 20, -tall, 38, -110, 38, 0)
    put(pen, shape, colour)
    inside(pen, shape, () => {
      cloth?.(pen)
      pen.save()
      // Puts the sign's origin about halfway up the curtain. The save and restore around it keep
      // this move, and whatever the sign sets, away from the folds, which count from the foot
      // again.
      pen.translate(0, -68)
      sign(pen)
      pen.restore()
      // folds
      pen.globalAlpha = 0.22
      // The folds lie over cloth and sign alike, so the sign looks woven in rather than laid on
      // top. They are faint because of the `globalAlpha` set just before.
      for (let x = -33; x < 38; x += 15) fill(pen, curve(x, -140, x + 8, -60, x, 0), line)
      for (let x = -33; x < 38; x += 15) fill(pen, box(x, -140, 3, 140), line)
      // Has to go back to 1, or the wine-coloured wash and the gold hem would come out almost
      // invisible.
      pen.globalAlpha = 1
      fill(pen, box(left, -tall, wide, tall), fade(shade(wine, 2), 0.24))
      fill(pen, box(left, -9, wide, 3), gold)
    })
    // The slit where the two halves meet, painted over everything, the sign included.
    draw(pen, curve(0, -134, -2, -60, 0, 0), shade(wine, 2), 1.6)
  })

/**
 * The names come from the place in the list, counted from 1: `zozuz` is `rematch_curtain1` and
 * `dovo` is `rematch_curtain16`. Putting a curtain in between would shift the name of every one
 * after it.
 */
export const curtainThings = Object.fromEntries(
  curtains.map((curtain, i) => [`rematch_curtain${i + 1}`, drawn(curtain)]),
)
