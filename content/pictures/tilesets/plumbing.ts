/*
 * Paints the stamps of a bath-house among clouds: two portholes with a bather each, a steam duct
 * with gauge and valve, a cloud with a face, and a shower head. All of them go through one
 * wrapper, which opens a canvas of the stamp's size, runs the painting and then lays a wash of
 * dark cloud colour over it. Within a painting the order of calls is the depth: what comes later
 * covers what came before. Colours are picked once from the cloud region, so the region a painter
 * is handed plays no part.
 */
import { crisp, over, type Pen } from '../kit/canvas.ts'
import {
  blush,
  deep,
  fade,
  gold,
  light,
  line,
  mix,
  paper,
  regions,
  rose,
  shade,
  skin,
  slate,
  teal,
  water,
  wine,
} from '../kit/palette.ts'
import { along, at, box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { sizeOf } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'

const { dark, lit, odd: brassy } = regions.clouds
const rim = mix(dark, '#5A6BB0', 0.55)

/** Within a cloud, and half hidden by it. */
const sunkIn =
  (paint: (pen: Pen, w: number, h: number) => void): StampPainter =>
  stamp => {
    const [w, h] = sizeOf(stamp)
    return crisp(
      w,
      h,
      pen => {
        paint(pen, w, h)
        // The wash has to come last, so that the white highlights sink into the cloud along with
        // the rest.
        over(pen, () => fill(pen, box(0, 0, w, h), fade(dark, 0.42)))
      },
      { outline: false },
    )
  }

/** Cloud that has closed over the end of a pipe. */
function closing(pen: Pen, x: number, y: number, wide: number): void {
  // Sideways offsets and sizes grow with the width, but the heights are plain pixels. For x 30 and
  // a width of 28 the puffs sit at 16, 31.4 and 45.4 with radii 11.2, 14 and 10.64, so they
  // overlap into one bank.
  for (const [dx, dy, size] of [
    [-0.5, 2, 0.4],
    [0.05, -2, 0.5],
    [0.55, 3, 0.38],
  ] as const)
    fill(pen, circle(x + dx * wide, y + dy, size * wide), dark)
}

/** A window of the bath-house, and who sits behind it. */
const porthole = (bather: (pen: Pen) => void) =>
  sunkIn((pen, w, h) => {
    const [x, y] = [w / 2, h / 2]
    put(pen, circle(x, y, 36), brassy)
    fill(pen, circle(x - 2, y - 2, 33), light(brassy, 0.35))
    // Eight bolts, 45 degrees apart, at 31 from the middle: that is between the glass, which ends
    // at 26, and the rim at 36.
    for (let i = 0; i < 8; i++) {
      const turn = (i * Math.PI) / 4 + 0.4
      fill(pen, circle(x + Math.cos(turn) * 31, y + Math.sin(turn) * 31, 2), shade(brassy))
    }
    const glass = circle(x, y, 26)
    put(pen, glass, mix(deep, water, 0.55))
    // The bather draws around 0,0 as the middle of the glass, and the clip cuts off whatever
    // reaches past it. The suds follow after restore, back in the stamp's own coordinates, and
    // hide the bather from about 16 below the middle.
    inside(pen, glass, () => {
      pen.save()
      pen.translate(x, y)
      bather(pen)
      pen.restore()
      for (const dx of [-18, -8, 4, 15]) fill(pen, circle(x + dx, y + 25, 9), lit)
      draw(pen, curve(x - 19, y - 4, x - 17, y - 17, x - 5, y - 20), fade('#FFFFFF', 0.7), 3)
    })
  })

/** With a towel round her head. She has been in there since Tuesday. */
const withTowel = porthole(pen => {
  put(pen, circle(0, 4, 12, 12), skin)
  const towel = polygon(-14, 0, -11, -14, 3, -21, 12, -12, 14, 0)
  put(pen, towel, rose)
  draw(pen, curve(-10, -4, 2, -6, 10, -14), shade(rose), 2)
  for (const x of [-5, 5]) draw(pen, curve(x - 3, 4, x, 7, x + 3, 4), line, 1.6)
  for (const x of [-8, 8]) fill(pen, circle(x, 9, 2.4), blush)
})

/** A cat that has been told it is a lion. */
const withFoam = porthole(pen => {
  const fur = '#A9A2B8'
  for (const side of [-1, 1]) put(pen, polygon(side * 12, -6, side * 11, -19, side * 3, -11), fur)
  put(pen, circle(0, 2, 14, 12), fur)
  // Foam goes on after the ears and the head and before the eyes. The outer blobs end 7 from the
  // middle and the eyes begin at 6.5, so the face stays free.
  for (const [x, y, size] of [
    [-13, 3, 6],
    [-10, -6, 6],
    [0, -10, 7],
    [10, -6, 6],
    [13, 3, 6],
  ] as const)
    put(pen, circle(x, y, size), '#FFFFFF', rim)
  for (const x of [-5, 5]) fill(pen, box(x - 1.5, 0, 3, 4, 1), line)
  draw(pen, curve(-4, 8, 0, 5, 4, 8), line, 1.6)
})

/** Steam goes up here, and tells how warm it is. */
const duct = sunkIn((pen, _w, h) => {
  const tube = (shape: Shape, thick: number) => {
    draw(pen, shape, line, thick + 4)
    draw(pen, shape, brassy, thick)
  }
  const way = along(30, 4, 30, 74, 62, 96, 62, h - 4)
  tube(way, 16)
  draw(pen, along(25, 4, 25, 76, 57, 99, 57, h - 4), light(brassy, 0.5), 3)
  for (const [x, y] of [
    [30, 34],
    [62, 132],
  ] as const)
    put(pen, box(x - 13, y, 26, 8, 3), light(brassy, 0.2))
  put(pen, circle(62, 36, 15), slate)
  put(pen, circle(62, 36, 12), paper)
  for (const turn of [-70, -35, 0, 35, 70])
    at(pen, 62, 36, turn, () => fill(pen, box(-0.8, -11, 1.6, 3), wine))
  draw(pen, along(62, 36, 69, 29), wine, 2)
  for (const turn of [0, 60, 120]) at(pen, 28, 118, turn, () => put(pen, box(-14, -2, 28, 4), wine))
  draw(pen, circle(28, 118, 13), line, 6)
  draw(pen, circle(28, 118, 13), wine, 3.4)
  put(pen, circle(28, 118, 4), gold)
  draw(pen, along(40, 118, 56, 118), slate, 4)
  // Last, because these puffs hide the cut ends of the pipe.
  closing(pen, 30, 4, 28)
  closing(pen, 62, h - 3, 28)
})

/** Nor can the clouds sleep: too much steam. */
const face = sunkIn((pen, w, h) => {
  const x = w / 2
  for (const side of [-1, 1]) {
    put(pen, circle(x + side * 26, h * 0.42, 13, 14), '#FFFFFF', rim)
    // The shift of 3 is not multiplied by side, so both pupils look the same way instead of
    // mirroring each other.
    fill(pen, circle(x + side * 26 + 3, h * 0.42 + 4, 6, 7), '#4A5688')
    fill(pen, circle(x + side * 26 + 1, h * 0.42 + 1, 2), '#FFFFFF')
    inside(pen, circle(x + side * 26, h * 0.42, 14, 15), () =>
      fill(pen, box(x + side * 26 - 16, 0, 32, h * 0.42 - 5), mix(dark, '#5A6BB0', 0.25)),
    )
    draw(pen, curve(x + side * 15, h * 0.58, x + side * 26, h * 0.64, x + side * 37, h * 0.57), rim, 2)
    fill(pen, circle(x + side * 44, h * 0.66, 9, 6), blush)
  }
  put(pen, circle(x, h * 0.74, 8, 10), '#5A6BB0', rim)
  for (const [dx, dy, size] of [
    [16, 4, 5],
    [27, 1, 7],
    [40, -4, 9],
  ] as const)
    fill(pen, circle(x + dx, h * 0.78 + dy, size), lit)
})

/** Below a cloud; who stands there gets wet, and says thank you. */
const shower = sunkIn((pen, w) => {
  draw(pen, along(w / 2, -4, w / 2, 18), line, 11)
  draw(pen, along(w / 2, -4, w / 2, 18), brassy, 7)
  put(pen, polygon(w / 2 - 8, 17, w / 2 + 8, 17, w / 2 + 19, 30, w / 2 - 19, 30), brassy)
  fill(pen, box(w / 2 - 16, 27, 32, 2), light(brassy, 0.5))
  // Four drops to a row, each row 2 further right and 15 lower. Drop 6 is the third of the second
  // row, at w / 2 + 7.2 and 52.
  for (let i = 0; i < 11; i++) {
    const [x, y] = [
      w / 2 - 16 + (i % 4) * 10.6 + Math.floor(i / 4) * 2,
      37 + Math.floor(i / 4) * 15 + (i % 3) * 4,
    ]
    fill(pen, circle(x, y, 1.6, 3.4), mix(water, teal, 0.3))
  }
})

export const plumbingPainters: StampPainters = { withTowel, withFoam, duct, face, shower }
