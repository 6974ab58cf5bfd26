import { crisp, dice, type Pen } from '../kit/canvas.ts'
import {
  blush,
  brass,
  gold,
  leaf,
  light,
  lilac,
  mix,
  night,
  paper,
  regions,
  rose,
  shade,
  slate,
  teal,
  water,
  wine,
} from '../kit/palette.ts'
import { box, circle, curve, draw, fill, inside, polygon, put } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { sizeOf, whole } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { type Earth, earthOf, earthPainters } from './terrain.ts'

const { far, lit: wood, dark: grain } = regions.pantry
const contents = [rose, leaf, gold, teal, lilac, wine, blush, water] as const
const dim = (colour: string) => mix(colour, far, 0.56)

/** Boards, with a strip of lace along the front edge. */
const shelf = (piece: Earth) =>
  earthOf(piece, (pen, chance, surface) => {
    pen.fillStyle = grain
    pen.fillRect(0, 0, tileSize, tileSize)
    for (let i = 0; i < 4; i++) {
      const y = 14 + i * 9 + chance() * 4
      draw(pen, curve(-2, y, 20 + chance() * 8, y - 3, tileSize + 2, y), mix(grain, wood, 0.4), 1.4)
    }
    if (!surface) return
    pen.fillStyle = wood
    pen.fillRect(0, surface(0), tileSize, 10)
    pen.fillStyle = light(wood, 0.4)
    pen.fillRect(0, surface(0), tileSize, 2.4)
    for (let x = 6; x < tileSize; x += 12) {
      fill(pen, circle(x, 11, 6, 6), paper)
      fill(pen, circle(x, 11.5, 1.6), mix(wood, grain, 0.5))
    }
    fill(pen, box(0, 8, tileSize, 3), paper)
  })

const backboard = whole((pen, w, h) => {
  pen.fillStyle = far
  pen.fillRect(0, 0, w, h)
  for (let x = 0; x < w; x += 40) {
    fill(pen, box(x, 0, 2, h), shade(far))
    fill(pen, box(x + 2, 0, 1.4, h), light(far, 0.08))
  }
})

function jar(pen: Pen, x: number, floor: number, wide: number, tall: number, colour: string): void {
  const glass = box(x - wide / 2, floor - tall, wide, tall, 8)
  put(pen, glass, dim(mix(paper, water, 0.4)))
  inside(pen, glass, () => {
    fill(pen, box(x - wide / 2, floor - tall * 0.7, wide, tall), dim(colour))
    fill(pen, box(x - wide / 2 + 4, floor - tall + 6, 4, tall - 12, 2), dim(paper))
  })
  put(pen, box(x - wide * 0.42, floor - tall - 7, wide * 0.84, 9, 3), dim(brass))
  put(pen, box(x - wide * 0.3, floor - tall * 0.5, wide * 0.6, 13, 2), dim(paper))
}

function tin(pen: Pen, x: number, floor: number, wide: number, tall: number, colour: string): void {
  put(pen, box(x - wide / 2, floor - tall, wide, tall, 3), dim(slate))
  fill(pen, box(x - wide / 2, floor - tall + 7, wide, tall - 14), dim(colour))
  // a fish on the label
  put(pen, circle(x - 2, floor - tall / 2, wide * 0.24, 5), dim(paper))
  fill(
    pen,
    polygon(
      [x + wide * 0.16, floor - tall / 2],
      [x + wide * 0.34, floor - tall / 2 - 5],
      [x + wide * 0.34, floor - tall / 2 + 5],
    ),
    dim(paper),
  )
}

const row =
  (seed: number, paint: typeof jar): StampPainter =>
  stamp => {
    const [w, h] = sizeOf(stamp)
    const isAtDoor = (x: number) => Math.abs(x - w / 2) < tileSize
    return crisp(w, h, pen => {
      const chance = dice(seed)
      for (let x = 34; x < w - 26; x += 54 + chance() * 26) {
        const [wide, tall] = [34 + chance() * 14, 38 + chance() * 30]
        const colour = contents[Math.floor(chance() * 8)]!
        if (!isAtDoor(x)) paint(pen, x, h, wide, tall, colour)
      }
    })
  }

/** Darker than the boards: there one falls. */
const shaft = whole((pen, w, h) => {
  fill(pen, box(0, 0, w, h), shade(shade(far)))
  for (const x of [0, w - 5]) fill(pen, box(x, 0, 5, h), shade(far))
})

const window: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  return crisp(w, h, pen => {
    put(pen, box(16, 8, w - 32, h - 22, 4), grain)
    const panes = box(23, 15, w - 46, h - 36, 2)
    fill(pen, panes, dim(night))
    inside(pen, panes, () => {
      fill(pen, circle(w * 0.66, 34, 11), dim(paper))
      fill(pen, circle(w * 0.66 - 6, 31, 10), dim(night))
      for (const [x, y] of [
        [38, 26],
        [52, 50],
        [70, 22],
      ] as const)
        fill(pen, circle(x, y, 1.6), dim(paper))
    })
    fill(pen, box(w / 2 - 2, 15, 4, h - 36), grain)
    fill(pen, box(23, h / 2 - 5, w - 46, 4), grain)
    put(pen, box(10, h - 18, w - 20, 7, 2), dim(wood))
  })
}

const sausages: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  return crisp(w, h, pen => {
    draw(pen, curve(6, 0, w / 2, 52, w - 6, 0), dim(paper), 2)
    for (let i = 0; i < 5; i++) {
      const t = (i + 0.5) / 5
      const [x, y] = [6 + (w - 12) * t, 104 * t * (1 - t)]
      put(pen, circle(x, y + 3, 11, 6.5), dim(i % 2 ? rose : wine))
    }
  })
}

/** A ladder against the shelves. */
const ladder: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  return crisp(w, h, pen => {
    for (let y = 16; y < h - 6; y += 16) put(pen, box(10, y, w - 20, 4, 1), dim(wood))
    for (const x of [8, w - 13]) put(pen, box(x, 4, 5, h - 4, 2), dim(wood))
  })
}

export const pantryPainters: StampPainters = {
  ...earthPainters(shelf),
  backboard,
  jars: row(3, jar),
  tins: row(8, tin),
  pickles: row(15, jar),
  shaft,
  window,
  sausages,
  ladder,
}
