import { crisp, sheet } from '../kit/canvas.ts'
import {
  blush,
  brass,
  deep,
  gold,
  light,
  line,
  paper,
  paperShade,
  regions,
  rose,
  shade,
  slate,
  stone,
  teal,
  water,
  wine,
} from '../kit/palette.ts'
import { along, box, circle, curve, draw, fill, fivePoints, polygon, put } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { halo } from './brush.ts'
import { buried, candle, den } from './digging.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { ant, awake, mole, mouse, nightcap } from './smallFolk.ts'

const earth = regions.purrow.dark
const wood = '#A9744F'

/** A mole with the evening paper. It is the paper of the evening before last. */
const moleParlour = buried((pen, w, h) => {
  den(pen, earth, [w / 2, 58, w - 12, 70], 3, h - 10, () => {
    const floor = h - 10
    put(pen, box(42, floor - 2, 92, 3, 1), wine)
    // armchair, its ears those of a cat
    put(
      pen,
      polygon(48, floor, 46, floor - 36, 50, floor - 44, 56, floor - 38, 72, floor - 38, 72, floor),
      rose,
    )
    put(pen, box(48, floor - 16, 42, 14, 4), rose)
    mole(pen, { x: 68, y: floor - 10, cap: teal })
    put(pen, box(76, floor - 20, 17, 8, 4), light(rose, 0.15))
    // newspaper
    put(pen, polygon(88, floor - 36, 104, floor - 40, 106, floor - 20, 90, floor - 16), paper)
    for (const y of [-33, -29, -25, -21]) draw(pen, along(91, floor + y, 102, floor + y - 3), stone, 1)
    // tea and light
    put(pen, box(114, floor - 16, 24, 3, 1), wood)
    put(pen, box(124, floor - 14, 3, 14), wood)
    candle(pen, 132, floor - 16)
    put(pen, box(116, floor - 22, 8, 6, 2), teal)
    // a picture of the family
    put(pen, box(110, 30, 22, 16, 2), brass)
    fill(pen, box(113, 33, 16, 10), paperShade)
    draw(pen, curve(115, 40, 121, 32, 127, 38), rose, 2.6)
    // what time it is
    put(pen, circle(30, 42, 9), paperShade, brass)
    draw(pen, along(30, 36, 30, 42, 35, 42), line, 1.4)
    put(pen, box(150, floor - 20, 14, 20, 2), wood)
    for (const y of [-18, -12, -6]) fill(pen, box(152, floor + y, 10, 4), y === -12 ? teal : wine)
  })
})

/** One long worm, one long bed, one small pillow. */
const wormBed = buried((pen, w, h) => {
  den(pen, earth, [w / 2, h / 2 + 2, w - 10, h - 14], 8, h - 10, () => {
    const floor = h - 10
    put(pen, box(16, floor - 18, 5, 18, 2), wood)
    put(pen, box(w - 26, floor - 12, 5, 12, 2), wood)
    put(pen, box(20, floor - 7, w - 44, 4), wood)
    put(pen, circle(30, floor - 9, 9, 4), paper)
    const worm = '#E08C8C'
    put(pen, box(27, floor - 16, 22, 8, 4), worm)
    awake(pen, 32, floor - 13)
    put(pen, box(44, floor - 15, w - 84, 10, 4), deep)
    for (let x = 56; x < w - 50; x += 16) fill(pen, circle(x, floor - 10, 2), gold)
    put(pen, box(w - 44, floor - 13, 14, 6, 3), worm)
    nightcap(pen, 30, floor - 17, 8, wine)
  })
})

/** What grows up there is pulled down here. */
const carrotTug = buried((pen, w, h) => {
  den(pen, earth, [w / 2, 66, w - 14, 54], 21, h - 10, () => {
    mouse(pen, { x: 56, y: h - 10, tilt: -16 })
    mole(pen, { x: 82, y: h - 10, tilt: -12, cap: teal })
    mouse(pen, { x: 158, y: h - 10, turned: true, cap: rose })
  })
  for (const [x, long, colour] of [
    [30, 34, '#E8894A'],
    [112, 52, '#E8894A'],
    [156, 28, '#D98AA8'],
  ] as const) {
    put(pen, polygon(x - 8, 18, x - 5, 14, x + 5, 14, x + 8, 18, x + 1, 14 + long), colour)
    for (const y of [22, 29, 36]) if (y < long) draw(pen, along(x - 5, y, x, y + 1), shade(colour), 1.2)
    draw(pen, curve(x, 12 + long, x + 2, 16 + long, x - 1, 20 + long), colour, 1.2)
  }
  for (const y of [58, 66]) draw(pen, curve(84, 74, 96, y + 8, 109, y), rose, 3.4)
})

/** They are moving to somewhere quieter. */
const movingAnts = buried((pen, w, h) => {
  den(pen, earth, [w / 2, h / 2 + 3, w - 10, h - 16], 30, h - 9, () => {
    const floor = h - 9
    for (const x of [34, 46, 58, 70, 98, 110, 136, 160, 172, 202]) ant(pen, x, floor)
    put(pen, box(28, floor - 13, 50, 4, 1), wood)
    put(pen, box(28, floor - 21, 4, 12, 1), wood)
    put(pen, box(33, floor - 17, 42, 5, 2), teal)
    put(pen, circle(38, floor - 18, 5, 3), paper)
    fill(pen, circle(40, floor - 20, 3), '#3A2430')
    awake(pen, 41, floor - 20)
    put(pen, box(94, floor - 14, 20, 7, 3), rose)
    put(pen, box(132, floor - 18, 8, 10, 4), paper, brass)
    draw(pen, along(136, floor - 16, 136, floor - 13, 138, floor - 13), line, 1)
    put(pen, box(152, floor - 9, 28, 2, 1), wood)
    put(pen, box(164, floor - 18, 3, 9), slate)
    put(pen, polygon(158, floor - 16, 162, floor - 22, 170, floor - 22, 173, floor - 16), gold)
  })
})

/** "And then?" asks everybody. Below the town, too, the last page is missing. */
const bedtimeStory = buried((pen, w, h) => {
  den(pen, earth, [w / 2, 58, w - 12, 72], 44, h - 10, () => {
    const floor = h - 10
    put(pen, box(26, floor - 34, 6, 34, 2), wood)
    put(pen, box(136, floor - 22, 6, 22, 2), wood)
    put(pen, box(30, floor - 22, 106, 12, 4), paper)
    for (const [i, cap] of [teal, rose, gold, wine].entries()) {
      const x = 44 + i * 24
      put(pen, circle(x, floor - 25, 8, 7), '#5A4254')
      fill(pen, polygon(x + 5, floor - 28, x + 13, floor - 23, x + 5, floor - 21), blush)
      awake(pen, x + 3, floor - 24)
      nightcap(pen, x - 1, floor - 32, 11, cap)
    }
    const patches = [deep, teal, wine, deep, rose, teal, deep, wine]
    for (const [i, colour] of patches.entries()) put(pen, box(31 + i * 13, floor - 18, 13, 14), colour)
    put(pen, box(170, floor - 12, 26, 12, 3), wood)
    mole(pen, { x: 184, y: floor - 9, turned: true })
    put(pen, polygon(150, floor - 34, 164, floor - 30, 166, floor - 14, 152, floor - 18), wine)
    put(
      pen,
      polygon(
        152,
        floor - 35,
        164,
        floor - 31,
        165,
        floor - 25,
        160,
        floor - 22,
        163,
        floor - 17,
        153,
        floor - 20,
      ),
      paper,
    )
    draw(pen, curve(176, floor - 20, 170, floor - 16, 164, floor - 20), rose, 3.4)
    candle(pen, 210, floor - 14)
    put(pen, box(202, floor - 14, 18, 3, 1), wood)
    put(pen, box(209, floor - 12, 3, 12), wood)
    // a mobile: moon and stars
    draw(pen, along(90, 20, 90, 30), paperShade, 1)
    draw(pen, along(72, 30, 108, 30), paperShade, 1.4)
    for (const [x, long] of [
      [73, 6],
      [107, 7],
    ] as const) {
      draw(pen, along(x, 30, x, 30 + long), paperShade, 1)
      fill(pen, fivePoints(x, 33 + long, 4, 2), gold)
    }
  })
})

/** A pipe from the well. There is a cup for each hour. */
const drippingPipe = buried((pen, w, h) => {
  den(pen, earth, [w / 2 + 2, 60, w - 20, 66], 17, h - 10, () => {
    const floor = h - 10
    for (const [x, colour] of [
      [34, rose],
      [48, gold],
      [62, teal],
    ] as const) {
      put(pen, box(x, floor - 9, 11, 9, 3), colour)
      fill(pen, box(x + 1, floor - 9, 9, 2), water)
    }
    mouse(pen, { x: 112, y: floor, turned: true })
    // it covers its ears
    draw(pen, curve(113, floor - 8, 121, floor - 16, 115, floor - 22), '#8F8088', 3)
  })
  put(pen, box(66, 29, w - 62, 9, 2), slate)
  put(pen, box(62, 28, 11, 20, 3), slate)
  fill(pen, box(72, 31, w - 72, 2), stone)
  for (const x of [84, 124]) put(pen, box(x, 27, 6, 13, 2), slate)
  put(pen, box(59, 46, 17, 4, 2), slate)
})

/** What comes out of it: a drop swells, lets go, and is heard all over the town. */
const drip: StampPainter = ({ width }) =>
  sheet(
    Array.from({ length: width }, (_, i) =>
      crisp(
        tileSize,
        tileSize,
        pen => {
          const falls = i - (width - 4)
          if (falls === 3) for (const x of [-5, 0, 5]) fill(pen, circle(24 + x, 24 - (x ? 0 : 3), 1.2), water)
          else
            fill(pen, circle(24, falls < 0 ? 2 : 8 + falls * 8, 1 + Math.min(1, i / 4), 1.2 + i / 4), water)
        },
        { outline: false },
      ),
    ),
  )

export const burrowPainters: StampPainters = {
  moleParlour,
  wormBed,
  carrotTug,
  movingAnts,
  bedtimeStory,
  drippingPipe,
  drip,
  candleLight: halo('#FFB35C', 0.95),
}
