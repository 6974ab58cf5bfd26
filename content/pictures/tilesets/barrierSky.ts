/*
 * Paints three wide backdrop layers: a night sky behind torn paper, hills made of open books, and
 * tall needles joined by thread above a stitched cloth. `torn` is the shared piece, since both the
 * sky and the cloth under the needles take their ragged outline from it. Within each layer paint
 * goes from back to front, and a later shape often leaves just a rim of the one before, so the
 * order of calls is part of the picture.
 */
import { dice, type Pen, soft } from '../kit/canvas.ts'
import { fade, light, mix, night, paper, paperShade, regions, rose, shade } from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon } from '../kit/shapes.ts'
import { around, paperSky, sizeOf, whole } from './brush.ts'
import type { StampPainter } from './draw.ts'

const { skyTop, skyBottom, far } = regions.barrier

/** A torn edge from left to right, the same at both ends. */
export const torn = (x: number, width: number, seed: number, rough = 1) => {
  // Over the width `turn` runs once round the circle, and 2, 7 and 23 are whole numbers, so each
  // wave ends where it began. A fractional factor would put a step where the ends meet. The result
  // stays within 15.4 times `rough`.
  const turn = (x / width) * Math.PI * 2
  return (
    (Math.sin(turn * 2 + seed) * 9 + Math.sin(turn * 7 + seed * 3) * 4 + Math.sin(turn * 23 + seed) * 2.4) *
    rough
  )
}

/**
 * Fills everything from the top down to `edge`. The edge is sampled every 4 pixels, so it reaches
 * the right side exactly only when `width` is a multiple of 4.
 */
function tornAway(pen: Pen, width: number, edge: (x: number) => number, colour: string): void {
  pen.fillStyle = colour
  pen.beginPath()
  pen.moveTo(0, 0)
  for (let x = 0; x <= width; x += 4) pen.lineTo(x, edge(x))
  pen.lineTo(width, 0)
  pen.fill()
}

/** The sky, torn off: behind it only dark, and a few stars. */
export const sky: StampPainter = stamp => {
  const [width, height] = sizeOf(stamp)
  return soft(width, height, pen => {
    paperSky(pen, width, height, [mix(skyTop, skyBottom, 0.22), mix(skyBottom, '#C9A8F0', 0.45)], {
      sheets: 9,
      bend: 1.5,
    })
    // One full wave of 46 around 112, plus the tear, keeps the edge between about 50 and 174 and
    // equal at both ends.
    const edge = (x: number) => 112 + Math.sin((x / width) * Math.PI * 2 + 0.8) * 46 + torn(x, width, 3)
    // Each pass covers all but a strip of the last. Shadow and paper rim share seed 9, so their
    // gap is 7 plus a tenth of the tear, between about 5.5 and 8.5 pixels, and the shadow never
    // slips out of sight.
    tornAway(pen, width, x => edge(x) + 15 + torn(x, width, 9, 0.6), fade(night, 0.35))
    tornAway(pen, width, x => edge(x) + 8 + torn(x, width, 9, 0.5), paperShade)
    tornAway(pen, width, x => edge(x) + 5, '#FFFFFF')
    tornAway(pen, width, edge, '#120D30')
    const chance = dice(339)
    for (let i = 0; i < 150; i++) {
      const [x, y] = [chance() * width, chance() * height * 0.8]
      const isBehind = y < edge(x) - 8
      const large = chance() < 0.08
      // A star over the dark takes no extra number for its strength, while one on the paper does.
      // Adding or dropping a `chance()` call here shifts the numbers of every later star.
      pen.fillStyle = fade(paper, isBehind ? 0.9 : 0.25 + chance() * 0.3)
      if (large) {
        pen.fillRect(x - 3, y, 7, 1)
        pen.fillRect(x, y - 3, 1, 7)
      }
      pen.fillRect(x, y, 1 + Math.round(chance()), 1)
    }
  })
}

/** An open book as large as a hill, seen from its spine. */
function openBook(pen: Pen, x: number, ground: number, wide: number, tall: number, tone: string): void {
  // Pages are painted from the highest down. `lift` lowers the top edge, by 1.4 times as much at
  // the outer side, while the feet stay put, so the slivers left showing widen away from the
  // spine.
  const half = wide / 2
  for (const side of [-1, 1]) {
    const leaf = (lift: number) =>
      polygon(
        [x, ground - tall * 0.62 + lift],
        [x + side * half * 0.5, ground - tall + lift * 1.2],
        [x + side * half, ground - tall * 0.8 + lift * 1.4],
        [x + side * half, ground],
        [x, ground],
      )
    fill(pen, leaf(0), light(tone, 0.16))
    for (let i = 1; i < 5; i++) fill(pen, leaf(i * tall * 0.05), i % 2 ? tone : light(tone, 0.1))
  }
  fill(pen, box(x - 2, ground - tall * 0.62, 4, tall), shade(tone))
}

/** Hills of books; between them loose pages go up. */
export const hills = whole((pen, width, height) => {
  const chance = dice(11)
  const ground = height - 40
  const tone = mix(far, skyBottom, 0.34)
  // Later rows stand in front. Foot and height both grow by 60, so a peak stays at `ground - tall`
  // while the foot drops 20 below the picture.
  for (const [x, wide, tall, share] of [
    [120, 250, 190, 0.2],
    [430, 320, 260, 0.12],
    [760, 270, 170, 0.2],
    [610, 190, 120, 0],
    [270, 200, 110, 0],
    [930, 210, 130, 0],
  ] as const)
    around(pen, width, () => openBook(pen, x, ground + 60, wide, tall + 60, mix(tone, skyBottom, share)))
  for (let i = 0; i < 16; i++) {
    const [x, y] = [chance() * width, 30 + chance() * (height - 240)]
    const turn = chance() * 70 - 35
    around(pen, width, () =>
      at(pen, x, y, turn, () => {
        fill(pen, box(-11, -14, 22, 28, 1), mix(tone, paper, 0.34))
        for (let row = 0; row < 4; row++) fill(pen, box(-7, -9 + row * 5, 14 - (row % 3) * 3, 1.4), tone)
      }),
    )
  }
  fill(pen, box(0, ground + 20, width, 60), tone)
})

/** Needles as tall as towers, and a thread that goes from one to the next. */
export const needles = whole((pen, width, height) => {
  const tone = mix(far, skyTop, 0.15)
  const steel = light(mix(far, skyBottom, 0.3), 0.12)
  const places = [90, 330, 520, 790] as const
  const tops = [150, 90, 220, 120] as const
  places.forEach((x, i) => {
    // The last needle's thread runs to the first one's place plus `width`, 90 past the right side.
    // The 4 and the 3 here are tied to the length of `places` and `tops`.
    const [next, top] = [places[(i + 1) % 4]! + (i === 3 ? width : 0), tops[i]!]
    const to = tops[(i + 1) % 4]!
    around(pen, width, () => {
      const sag = Math.max(top, to) + 130
      draw(pen, curve(x, top + 22, (x + next) / 2, sag, next, to + 22), mix(rose, tone, 0.5), 2.4)
      fill(pen, polygon(x - 7, top + 8, x, top - 10, x + 7, top + 8, x + 3, height, x - 3, height), steel)
      fill(pen, circle(x, top + 22, 2.4, 12), tone)
    })
  })
  const seam = height - 150
  const edge = (x: number) => seam + torn(x, width, 5, 1.6)
  // The paler cloth goes first and the darker one 6 lower, which leaves a pale rim along the tear.
  for (const [lower, colour] of [
    [0, mix(tone, paper, 0.5)],
    [6, tone],
  ] as const) {
    pen.fillStyle = colour
    pen.beginPath()
    pen.moveTo(0, height)
    for (let x = 0; x <= width; x += 4) pen.lineTo(x, edge(x) + lower)
    pen.lineTo(width, height)
    pen.fill()
  }
  inside(pen, box(0, seam + 30, width, height), () => {
    const chance = dice(5)
    for (let row = 0; row < 8; row++)
      for (let x = 20; x < width - 20; ) {
        // `x` moves on by the stitch and 12 more even when the stitch is left out, so a skipped
        // one leaves a longer gap.
        const long = 16 + chance() * 50
        if (chance() < 0.8)
          fill(pen, box(x, seam + 44 + row * 16, Math.min(long, width - x), 2.4), light(tone, 0.1))
        x += long + 12
      }
  })
})
