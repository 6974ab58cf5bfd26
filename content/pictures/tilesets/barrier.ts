import { crisp, dice, type Pen, type Picture, sheet } from '../kit/canvas.ts'
import {
  brass,
  danger,
  gold,
  light,
  line,
  mix,
  night,
  paper,
  paperShade,
  regions,
  rose,
  shade,
  slate,
  stone,
  teal,
  wine,
} from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, fivePoints, inside, polygon, put } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { hills, needles, sky, torn } from './barrierSky.ts'
import { halo, type Paint, strip, thing } from './brush.ts'
import { campSkyPainters } from './campSky.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { marginPainters } from './marginalia.ts'
import { type EarthPainter, earthOf, earthPainters } from './terrain.ts'

const { lit, dark, odd: white } = regions.barrier
const size = tileSize
const thread = mix(rose, white, 0.25)

/** Lines of writing, too small to read. */
export function writing(
  pen: Pen,
  chance: () => number,
  [x, y, w, h]: readonly number[],
  colour: string,
  gap = 6,
) {
  for (let row = y!; row < y! + h!; row += gap)
    for (let at = x!; at < x! + w! - 2; ) {
      const long = Math.min(3 + chance() * 8, x! + w! - at)
      fill(pen, box(at, row, long, 1.3), colour)
      at += long + 2.5
    }
}

/** Pages, one on the other, sewn together along the top. What can be walked on is torn. */
const pages: EarthPainter = piece =>
  earthOf(
    piece,
    (pen, chance, surface) => {
      fill(pen, box(-2, -2, size + 4, size + 4), dark)
      writing(pen, chance, [3, surface ? 27 : 4, 42, 42], mix(dark, lit, 0.32), 8)
      if (piece.left) fill(pen, box(0, 0, 3.4, size), mix(dark, lit, 0.8))
      if (piece.right) fill(pen, box(size - 3.4, 0, 3.4, size), shade(dark))
      if (piece.under !== undefined) {
        fill(pen, box(0, piece.under - 5, size, 5), shade(dark))
        for (let x = 3; x < size; x += 12) fill(pen, box(x, piece.under - 9, 7, 1.6), mix(thread, dark, 0.45))
      }
      if (!surface) return
      const band = (from: number, to: (x: number) => number, colour: string) => {
        pen.fillStyle = colour
        pen.beginPath()
        pen.moveTo(-2, surface(-2) + from)
        pen.lineTo(size + 2, surface(size + 2) + from)
        for (let x = size + 2; x >= -2; x -= 2) pen.lineTo(x, surface(x) + to(x))
        pen.fill()
      }
      const rough = (x: number) => torn(x, size, 1, 0.22)
      band(0, () => 20, lit)
      band(0, x => 10.5 + rough(x), shade(lit))
      band(0, x => 8.5 + rough(x), paperShade)
      band(0, x => 6.5 + rough(x), white)
      // a wall that isn't one lacks a stitch
      for (let x = 3; x < size; x += 12)
        if (!piece.bald || x !== 27) fill(pen, box(x, surface(x + 3) + 14, 7, 2), thread)
    },
    mix(line, dark, 0.4),
  )

/** A loose page. */
const page = (left: boolean, right: boolean): StampPainter =>
  strip((pen, i) => {
    const [from, to] = [left ? 2 : -6, right ? size - 2 : size + 6]
    put(pen, box(from, 1, to - from, 12, 1), white)
    fill(pen, box(from, 10, to - from, 3), paperShade)
    writing(pen, dice(i + (left ? 3 : right ? 8 : 5)), [left ? 8 : 0, 4, right ? 34 : 48, 5], '#B8A8D8', 3.4)
    if (left) put(pen, polygon(1, 1, 11, 1, 2, 10), paperShade)
    if (right) put(pen, polygon(size - 1, 13, size - 11, 13, size - 2, 4), paperShade)
  }, line)

/** Pins, every one with its head in the paper. */
const pins = (hanging: boolean): StampPainter =>
  strip(pen => {
    if (hanging) {
      pen.translate(0, size)
      pen.scale(1, -1)
    }
    for (const [x, tall, lean] of [
      [6, 22, -2],
      [15, 30, 1],
      [24, 25, -1],
      [33, 31, 2],
      [42, 21, 0],
    ] as const) {
      fill(pen, polygon(x - 5, size, x + lean, size - tall - 3, x + 5, size), danger)
      fill(pen, polygon(x - 3, size, x + lean, size - tall, x + 3, size), stone)
      fill(pen, polygon(x - 3, size, x + lean, size - tall, x - 0.6, size), white)
    }
  }, line)

/** Single tiles, each painted a little otherwise. */
const some =
  (paint: (pen: Pen, chance: () => number) => void): StampPainter =>
  ({ width }) =>
    sheet(
      Array.from({ length: width }, (_, i): Picture => crisp(size, size, pen => paint(pen, dice(i * 7 + 2)))),
    )

const scraps = some((pen, chance) => {
  for (let i = 0; i < 3; i++)
    at(pen, 9 + i * 14 + chance() * 4, size - 3 - chance() * 3, chance() * 60 - 30, () => {
      put(pen, polygon(-6, -3, 3, -5, 6, 1, -2, 4), i === 1 ? paperShade : white)
    })
})

const buttons = some((pen, chance) => {
  for (let i = 0; i < 2; i++) {
    const [x, radius] = [12 + i * 20 + chance() * 5, 4.5 + chance() * 1.5]
    put(pen, circle(x, size - radius, radius), [rose, teal, gold, wine][Math.floor(chance() * 4)]!)
    for (const dx of [-1.5, 1.5]) fill(pen, circle(x + dx, size - radius, 0.9), line)
  }
})

const balls = some((pen, chance) => {
  for (const x of [13, 33]) {
    const radius = 5 + chance() * 3
    put(pen, circle(x, size - radius * 0.9, radius, radius * 0.9), white)
    draw(
      pen,
      curve(x - radius * 0.6, size - radius, x, size - radius * 1.5, x + radius * 0.5, size - 3),
      '#C9BCE0',
      1.4,
    )
  }
})

const threads = some((pen, chance) => {
  for (let i = 0; i < 4; i++) {
    const [x, long] = [7 + i * 11, 10 + chance() * 26]
    draw(
      pen,
      curve(x, 0, x + chance() * 10 - 5, long * 0.6, x, long),
      i % 2 ? thread : mix(thread, lit, 0.5),
      1.6,
    )
  }
})

/** An open book, put down like a tent. */
const tent: Paint = (pen, w, h) => {
  const top = 22
  const [left, middle, right] = [16, w / 2, w - 16]
  put(pen, polygon(left - 10, h, middle, top - 12, right + 10, h), wine)
  fill(pen, polygon(middle, top - 12, right + 10, h, right - 4, h, middle, top + 8), shade(wine))
  put(pen, polygon(left + 6, h, middle, top + 4, right - 6, h), white)
  inside(pen, polygon(left + 6, h, middle, top + 4, right - 6, h), () => {
    for (let i = 1; i < 6; i++) {
      draw(pen, polygon(left + 6 + i * 7, h, middle, top + 4 + i * 10, middle, h), paperShade, 1.4)
      draw(pen, polygon(right - 6 - i * 7, h, middle, top + 4 + i * 10, middle, h), paperShade, 1.4)
    }
  })
  const way = polygon(left + 58, h, middle, top + 62, right - 58, h)
  put(pen, way, night)
  inside(pen, way, () => {
    fill(pen, circle(middle, h, 52, 40), mix(night, gold, 0.42))
    fill(pen, box(middle - 40, h - 12, 80, 12, 6), rose)
    fill(pen, box(middle - 40, h - 16, 26, 12, 6), paper)
  })
  // its ribbon
  draw(pen, curve(middle, top - 12, middle + 24, top - 18, middle + 34, top + 8), rose, 5)
  for (const [x, y] of [
    [left + 20, h - 40],
    [left + 44, h - 82],
  ] as const)
    fill(pen, circle(x, y, 2.6), gold)
}

const kettle: Paint = (pen, w, h) => {
  const middle = w / 2
  for (const [x, tall, colour] of [
    [-14, 17, '#FF7A45'],
    [0, 24, gold],
    [13, 18, '#FF7A45'],
  ] as const)
    put(pen, polygon(middle + x - 8, h - 4, middle + x - 2, h - tall - 4, middle + x + 8, h - 4), colour)
  for (const turn of [-14, 14]) at(pen, middle, h - 4, turn, () => put(pen, box(-26, -3, 52, 7, 3), brass))
  for (const side of [-1, 1])
    draw(pen, curve(middle + side * 36, h, middle + side * 30, h - 36, middle + side * 20, h - 36), slate, 4)
  put(pen, box(middle - 36, h - 40, 72, 4, 2), slate)
  const pot = circle(middle, h - 56, 25, 18)
  put(pen, polygon(middle + 18, h - 56, middle + 38, h - 72, middle + 42, h - 66, middle + 22, h - 46), teal)
  put(pen, pot, teal)
  inside(pen, pot, () => fill(pen, circle(middle - 8, h - 64, 13, 6), light(teal, 0.35)))
  draw(pen, curve(middle - 18, h - 70, middle, h - 98, middle + 18, h - 70), slate, 3.4)
  put(pen, circle(middle, h - 76, 4), wine)
}

/** A rope that hangs from a star. */
const starRope: Paint = (pen, w, h) => {
  const x = w / 2
  fill(pen, box(x - 2.4, 40, 4.8, h - 62), mix(gold, paper, 0.4))
  for (let y = 42; y < h - 24; y += 6) fill(pen, box(x - 2.4, y, 4.8, 2), brass)
  put(pen, fivePoints(x, 24, 19, 8), gold)
  for (const dx of [-4, 4]) fill(pen, box(x + dx - 1, 22, 2.4, 4), line)
  put(pen, box(x - 5, h - 30, 10, 30, 2), brass)
  for (let i = 0; i < 3; i++) put(pen, box(x - 10, h - 26 + i * 6, 20, 5, 2), mix(gold, paper, 0.3))
}

/** A door in the paper, opened along its seam. */
const door: Paint = (pen, w, h) => {
  put(pen, box(6, 8, w - 12, h + 80, 70), white)
  put(pen, box(18, 20, w - 36, h + 80, 60), light(lit, 0.12))
  const leaf = box(24, 26, w - 48, h + 80, 56)
  inside(pen, leaf, () => {
    writing(pen, dice(349), [36, 78, w - 72, h - 100], mix(lit, dark, 0.5), 11)
    fill(pen, box(w / 2 - 2, 0, 4, h), shade(dark))
  })
  for (let y = 44; y < h - 14; y += 18)
    at(pen, w / 2, y, y % 36 === 8 ? 8 : -8, () => put(pen, box(-12, -2, 24, 4, 2), thread))
  for (const side of [-1, 1]) put(pen, circle(w / 2 + side * 18, h - 88, 5), gold)
  // a chair over it, as a sign
  const x = w / 2
  put(pen, box(x - 13, 32, 5, 34, 1), wine)
  put(pen, box(x - 13, 48, 26, 6, 1), wine)
  put(pen, box(x + 8, 50, 5, 16, 1), wine)
}

const sign: Paint = (pen, w, h) => {
  put(pen, box(w / 2 - 4, h - 50, 8, 50, 2), slate)
  at(pen, w / 2, h - 62, -4, () => {
    put(pen, polygon(-34, -22, 30, -24, 35, 20, 8, 17, -6, 21, -33, 18), white)
    writing(pen, dice(4), [-26, -14, 50, 24], slate, 7)
    put(pen, circle(0, -19, 3.4), wine)
  })
}

const stack =
  (rows: number): Paint =>
  (pen, w, h) => {
    const chance = dice(rows * 5)
    for (let i = 0; i < rows; i++) {
      const wide = w - 22 - chance() * 22
      const x = (w - wide) / 2 + chance() * 10 - 5
      const y = h - 15 * (i + 1)
      const colour = [wine, teal, lit, rose, slate][(i + rows) % 5]!
      put(pen, box(x, y, wide, 15, 2), colour)
      fill(pen, box(x + wide - 14, y + 3, 14, 9), white)
      fill(pen, box(x + 8, y + 3, 3, 9), gold)
    }
  }

const lantern: Paint = (pen, w, h) => {
  draw(pen, curve(w / 2 - 14, h, w / 2 - 16, 14, w / 2 + 2, 16), slate, 4)
  put(pen, box(w / 2 - 9, 26, 22, 30, 9), gold)
  fill(pen, box(w / 2 - 3, 30, 9, 22, 4), paper)
  for (const y of [34, 42, 49]) fill(pen, box(w / 2 - 9, y, 22, 1.4), brass)
  put(pen, box(w / 2 - 4, 22, 12, 5, 1), wine)
}

export const barrierPainters: StampPainters = {
  ...marginPainters,
  ...campSkyPainters,
  ...earthPainters(pages),
  plankLeft: page(true, false),
  plank: page(false, false),
  plankRight: page(false, true),
  plankSingle: page(true, true),
  thorns: pins(false),
  thornsHanging: pins(true),
  tufts: scraps,
  flowers: buttons,
  pebbles: balls,
  hanging: threads,
  sky,
  skyNight: sky,
  far: hills,
  near: needles,
  tent: thing(tent),
  kettle: thing(kettle),
  starRope: thing(starRope),
  door: thing(door),
  sign: thing(sign),
  books: thing(stack(2)),
  booksTall: thing(stack(5)),
  lantern: thing(lantern),
  needle: thing((pen, w, h) => {
    put(pen, polygon(w / 2 - 5, 14, w / 2, 2, w / 2 + 5, 14, w / 2 + 2, h, w / 2 - 2, h), stone)
    fill(pen, circle(w / 2, 20, 1.8, 9), night)
    draw(pen, curve(w / 2, 20, w / 2 + 22, 60, w / 2 + 6, 104), thread, 2.4)
  }),
  spool: thing((pen, w, h) => {
    put(pen, box(14, h - 66, w - 28, 10, 3), brass)
    put(pen, box(24, h - 58, w - 48, 50, 2), rose)
    for (let y = h - 54; y < h - 10; y += 6) fill(pen, box(24, y, w - 48, 2), shade(rose))
    put(pen, box(14, h - 10, w - 28, 10, 3), brass)
    draw(pen, curve(w - 26, h - 30, w + 4, h - 26, w - 8, h - 2), rose, 2.4)
  }),
  pages: thing((pen, w, h) => {
    const chance = dice(3)
    for (let i = 0; i < 9; i++)
      at(pen, 16 + (i / 8) * (w - 32), h - 6 - chance() * 8, chance() * 50 - 25, () => {
        put(pen, box(-15, -5, 30, 10, 1), i % 3 ? white : paperShade)
        fill(pen, box(-9, -1.4, 16, 1.4), '#B8A8D8')
      })
  }),
  cushions: thing((pen, w, h) => {
    for (const [x, colour] of [
      [w * 0.2, rose],
      [w * 0.5, gold],
      [w * 0.8, teal],
    ] as const)
      put(pen, circle(x, h - 9, 22, 9), colour)
  }),
  glow: halo('#FFD9A0', 0.5),
}
