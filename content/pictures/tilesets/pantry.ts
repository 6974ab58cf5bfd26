import { crisp, dice, type Pen } from '../kit/canvas.ts'
import {
  blush,
  brass,
  gold,
  leaf,
  light,
  lilac,
  mix,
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
import { sizeOf } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { type Earth, earthOf, earthPainters } from './terrain.ts'

const { far, lit: wood, dark: grain } = regions.pantry
const contents = [rose, leaf, gold, teal, lilac, wine, blush, water] as const
const dim = (colour: string) => mix(colour, far, 0.42)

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

const backboard: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  return crisp(
    w,
    h,
    pen => {
      pen.fillStyle = far
      pen.fillRect(0, 0, w, h)
      for (let x = 0; x < w; x += 40) {
        fill(pen, box(x, 0, 2, h), shade(far))
        fill(pen, box(x + 2, 0, 1.4, h), light(far, 0.08))
      }
    },
    { outline: false },
  )
}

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
  // whatever it says, it is fish
  put(pen, circle(x - 2, floor - tall / 2, wide * 0.24, 5), dim(paper))
  fill(
    pen,
    polygon(
      x + wide * 0.16,
      floor - tall / 2,
      x + wide * 0.34,
      floor - tall / 2 - 5,
      x + wide * 0.34,
      floor - tall / 2 + 5,
    ),
    dim(paper),
  )
}

const row =
  (seed: number, paint: typeof jar): StampPainter =>
  stamp => {
    const [w, h] = sizeOf(stamp)
    return crisp(w, h, pen => {
      const chance = dice(seed)
      for (let x = 44; x < w - 40; x += 58 + chance() * 44)
        paint(pen, x, h, 38 + chance() * 16, 44 + chance() * 34, contents[Math.floor(chance() * 8)]!)
    })
  }

export const pantryPainters: StampPainters = {
  ...earthPainters(shelf),
  backboard,
  jars: row(3, jar),
  tins: row(8, tin),
}
