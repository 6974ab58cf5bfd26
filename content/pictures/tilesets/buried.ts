import { crisp, dice, type Pen } from '../kit/canvas.ts'
import {
  brass,
  light,
  line,
  mix,
  paper,
  paperShade,
  regions,
  rose,
  shade,
  slate,
  teal,
  wine,
} from '../kit/palette.ts'
import {
  along,
  at,
  box,
  circle,
  curve,
  draw,
  fill,
  letterZ,
  polygon,
  put,
  type Shape,
} from '../kit/shapes.ts'
import { around, sizeOf, whole } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'

const earth = regions.purrow.dark
/** What has lain in the earth for long looks like it. */
const old = (colour: string) => mix(colour, earth, 0.5)

/** Further down it is darker, and there are more stones. */
const deepEarth: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  const colour = mix(earth, shade(earth), 0.45)
  return crisp(
    w,
    h,
    pen => {
      const chance = dice(12)
      const top = (x: number) =>
        14 + Math.sin((x / w) * Math.PI * 6) * 5 + Math.sin((x / w) * Math.PI * 14 + 1) * 3
      for (const [rise, tone] of [
        [0, mix(earth, colour, 0.5)],
        [8, colour],
      ] as const) {
        pen.beginPath()
        pen.moveTo(0, h)
        for (let x = 0; x <= w; x += 4) pen.lineTo(x, top(x) + rise)
        pen.lineTo(w, h)
        pen.fillStyle = tone
        pen.fill()
      }
      around(pen, w, () => {
        const chance = dice(5)
        for (let i = 0; i < 46; i++) {
          const [x, y, size] = [chance() * w, 28 + chance() * 16, 2 + chance() * 5]
          fill(pen, circle(x, y, size, size * 0.6), i % 3 ? shade(earth) : mix(earth, slate, 0.4))
          if (i % 3 === 0) fill(pen, circle(x - 1, y - 1, size * 0.6, size * 0.3), mix(earth, slate, 0.2))
        }
      })
      for (let i = 0; i < 20; i++) fill(pen, circle(chance() * w, 30 + chance() * 14, 1.2), old(paperShade))
    },
    { outline: false },
  )
}

/** A fish that has eaten a fish. */
const nestedFish = whole((pen, _, h) => {
  const bone = old(paperShade)
  const fish = (x: number, y: number, long: number, tall: number, colour: string) => {
    const head = tall * 0.4
    draw(pen, along(x, y, x + long, y), colour, tall / 14)
    fill(pen, polygon(x + 2, y, x - head, y - head, x - head * 0.5, y, x - head, y + head), colour)
    fill(pen, polygon(x + long, y - head, x + long + head * 1.9, y + head * 0.3, x + long, y + head), colour)
    fill(pen, circle(x + long + head * 0.6, y - head * 0.2, Math.max(1.2, head * 0.22)), shade(earth))
  }
  const middle = h / 2 + 2
  fish(24, middle, 116, 36, bone)
  // its belly is round, and what is in it
  const belly = circle(84, middle, 46, 17)
  fill(pen, belly, mix(earth, shade(earth), 0.7))
  draw(pen, belly, bone, 2)
  for (const x of [52, 62, 106, 116])
    draw(pen, curve(x, middle - 12, x + (x < 84 ? -5 : 5), middle, x, middle + 12), bone, 1.6)
  fish(72, middle, 20, 15, light(bone, 0.4))
  for (const x of [78, 83, 88]) draw(pen, along(x, middle - 4, x, middle + 4), light(bone, 0.4), 1.2)
})

/** They have been tucked in since autumn: the only ones in town who sleep. */
const bulbs = whole((pen, _, h) => {
  const skins = ['#E3B98C', '#D9A0A0', '#E8D0A8']
  for (const [i, x] of [26, 66, 106].entries()) {
    const colour = mix(skins[i]!, earth, 0.24)
    draw(pen, curve(x, 12, x + 2, 5, x, 0), mix('#8DB255', earth, 0.3), 2.4)
    put(pen, circle(x, 27, 13, 13), colour, shade(earth, 2))
    fill(pen, polygon(x - 7, 18, x, 8, x + 7, 18), colour)
    draw(pen, curve(x - 9, 24, x - 6, 16, x - 1, 12), light(colour, 0.4), 1.6)
    for (const dx of [-5, 5]) draw(pen, curve(x + dx - 3, 24, x + dx, 27, x + dx + 3, 24), line, 1.4)
  }
  const quilt = [wine, teal, rose, paperShade]
  for (let i = 0; i < 9; i++)
    put(
      pen,
      box(8 + i * 14, 32, 14, h - 34, i === 0 || i === 8 ? 3 : 0),
      mix(quilt[i % 4]!, earth, 0.3),
      shade(earth),
    )
  for (const [x, y, size] of [
    [128, 25, 6],
    [137, 17, 4],
  ] as const)
    draw(pen, letterZ(x, y, size), old(paper), 1.4)
})

/** What a tree holds on to. */
const treeRoots = whole((pen, w, h) => {
  const middle = w / 2
  const bark = mix('#7E4F3E', shade('#7E4F3E', 2), 0.55)
  const root = (x: number, y: number, long: number, turn: number, thick: number, seed: number): void => {
    const chance = dice(seed)
    const steps = 7
    let [left, top, way] = [x, y, turn]
    for (let i = 0; i < steps; i++) {
      const [nextX, nextY] = [left + Math.cos(way) * (long / steps), top + Math.sin(way) * (long / steps)]
      const wide = thick * (1 - i / (steps + 1))
      draw(pen, along(left, top, nextX, nextY), bark, wide)
      draw(pen, along(left, top - wide * 0.2, nextX, nextY - wide * 0.2), light(bark, 0.14), wide * 0.3)
      if (i === 3 && thick > 3)
        root(nextX, nextY, long * 0.5, way + (chance() < 0.5 ? 0.8 : -0.7), wide * 0.7, seed * 3)
      ;[left, top] = [nextX, nextY]
      way += (chance() - 0.5) * 0.7
    }
  }
  for (const [dx, turn, long, thick, seed] of [
    [-14, 2.7, 78, 6, 3],
    [-8, 2.1, 74, 7, 5],
    [2, 1.5, 66, 6, 8],
    [9, 1, 78, 7, 13],
    [14, 0.4, 80, 6, 21],
  ] as const)
    root(middle + dx, 12, Math.min(long, h * 0.9), turn, thick, seed)
})

/** Nobody has missed it for long enough. */
const lost = (turn: number, paint: (pen: Pen, lay: (shape: Shape, colour: string) => void) => void) =>
  whole((pen, w, h) =>
    at(pen, w / 2, h / 2 + 2, turn, () =>
      paint(pen, (shape, colour) => put(pen, shape, old(colour), shade(earth, 2))),
    ),
  )

const lostBoot = lost(-18, (_, lay) => {
  lay(polygon(-6, -14, 4, -14, 5, 2, 15, 5, 15, 12, -6, 12), wine)
  lay(box(-7, -16, 12, 5, 2), paperShade)
})

const lostClock = lost(14, (pen, lay) => {
  lay(circle(0, 0, 13), brass)
  lay(circle(0, 0, 10), paperShade)
  draw(pen, along(0, -6, 0, 0, 5, 0), shade(earth, 2), 1.6)
})

const lostGlasses = lost(-12, pen => {
  for (const x of [-8, 8]) {
    draw(pen, circle(x, 0, 6), old(brass), 2)
    fill(pen, circle(x, 0, 4.6), old(light(teal, 0.6)))
  }
  draw(pen, curve(-2, -1, 0, -4, 2, -1), old(brass), 2)
})

const lostWheel = lost(6, (pen, lay) => {
  const wood = old('#C98B5E')
  draw(pen, circle(0, 0, 15), wood, 4)
  for (const turn of [0, 45, 90, 135]) at(pen, 0, 0, turn, () => draw(pen, along(-14, 0, 14, 0), wood, 2))
  lay(circle(0, 0, 4), slate)
})

const lostTeapot = lost(22, (pen, lay) => {
  lay(circle(0, 3, 12, 9), teal)
  lay(polygon(9, 2, 19, -8, 20, -5, 12, 8), teal)
  lay(box(-6, -9, 12, 4, 2), teal)
  draw(pen, curve(-11, -2, -20, 2, -10, 9), old(teal), 2.6)
})

export const buriedPainters: StampPainters = {
  deepEarth,
  nestedFish,
  bulbs,
  treeRoots,
  lostBoot,
  lostClock,
  lostGlasses,
  lostWheel,
  lostTeapot,
}
