import { dice, type Pen } from '../kit/canvas.ts'
import {
  brass,
  gold,
  light,
  lilac,
  line,
  mix,
  night,
  paper,
  paperShade,
  regions,
  rose,
  shade,
  slate,
  teal,
  wine,
} from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { papered, sheep, shelf, wayBack } from './bedrooms.ts'
import { whole } from './brush.ts'
import type { StampPainters } from './draw.ts'

const { lit, dark, odd: white } = regions.bedrooms
const wall = mix(dark, lit, 0.45)
const chalk = mix(wall, white, 0.3)
/** It lies behind people, one of whom wears the same patches. */
const faded = (colour: string) => mix(colour, wall, 0.62)
const patches = [lilac, rose, gold, teal, mix(lilac, white, 0.5), '#7C8FD0'].map(faded)

/** A tally of counted sheep. */
function tally(pen: Pen, x: number, y: number): void {
  for (let i = 0; i < 4; i++)
    draw(pen, curve(x + i * 6, y - 8, x + i * 6 + 1, y, x + i * 6 - 0.5, y + 8), chalk, 2)
  draw(pen, curve(x - 5, y + 5, x + 9, y, x + 23, y - 6), chalk, 2)
}

/** A window with the moon, awake. */
function moonWindow(pen: Pen, x: number, y: number, radius: number): void {
  put(pen, circle(x, y, radius + 13), white)
  fill(pen, circle(x, y, radius + 4), paperShade)
  const pane = circle(x, y, radius)
  put(pen, pane, regions.bedrooms.skyTop)
  inside(pen, pane, () => {
    const chance = dice(358)
    for (let i = 0; i < 34; i++)
      fill(
        pen,
        circle(
          x + (chance() - 0.5) * 2 * radius,
          y + (chance() - 0.5) * 2 * radius,
          chance() < 0.2 ? 2 : 1.1,
        ),
        mix(regions.bedrooms.far, white, 0.7),
      )
    fill(pen, circle(x + 6, y + 4, radius * 0.62), mix(regions.bedrooms.skyTop, gold, 0.2))
    fill(pen, circle(x + 6, y + 4, radius * 0.48), light(gold, 0.5))
    for (const side of [-1, 1]) {
      fill(pen, circle(x + 6 + side * 14, y, 8, 9), '#FFFFFF')
      fill(pen, circle(x + 6 + side * 12, y + 2, 3.6), wine)
      draw(
        pen,
        curve(x + 6 + side * 14 - 9, y + 13, x + 6 + side * 14, y + 17, x + 6 + side * 14 + 9, y + 13),
        mix(gold, lilac, 0.6),
        2.4,
      )
    }
    draw(pen, curve(x - 2, y + 23, x + 6, y + 20, x + 14, y + 23), wine, 2.4)
  })
  draw(pen, polygon(x, y - radius, x, y + radius, x, y - radius), white, 5)
  draw(pen, polygon(x - radius, y, x + radius, y, x - radius, y), white, 5)
}

/** The witch's great bed. */
function greatBed(pen: Pen, x: number, floor: number): void {
  const head: Shape = pen => {
    pen.beginPath()
    pen.moveTo(x - 190, floor)
    pen.lineTo(x - 190, floor - 236)
    pen.bezierCurveTo(x - 150, floor - 330, x + 150, floor - 330, x + 190, floor - 236)
    pen.lineTo(x + 190, floor)
    pen.closePath()
  }
  put(pen, head, mix(wine, dark, 0.3))
  inside(pen, head, () => {
    draw(
      pen,
      pen => {
        pen.beginPath()
        pen.moveTo(x - 168, floor)
        pen.lineTo(x - 168, floor - 226)
        pen.bezierCurveTo(x - 132, floor - 304, x + 132, floor - 304, x + 168, floor - 226)
        pen.lineTo(x + 168, floor)
      },
      mix(wine, rose, 0.25),
      5,
    )
    // a sheep jumps a fence
    for (const [dx, dy] of [
      [-96, 190],
      [-40, 238],
      [34, 236],
      [92, 190],
    ] as const)
      sheep(pen, x + dx, floor - dy, mix(wine, paper, 0.5))
    for (const dx of [-18, 0, 18]) fill(pen, box(x + dx - 3, floor - 214, 6, 34), mix(wine, gold, 0.4))
    for (const dy of [208, 194]) fill(pen, box(x - 30, floor - dy, 60, 5), mix(wine, gold, 0.4))
  })
  for (const side of [-1, 1]) {
    put(pen, box(x + side * 198 - 11, floor - 262, 22, 262, 4), brass)
    put(pen, circle(x + side * 198, floor - 272, 15), gold)
    fill(pen, circle(x + side * 198 - 4, floor - 277, 5, 4), light(gold, 0.6))
  }
  for (const [dx, dy, turn, half] of [
    [-96, 158, -12, 62],
    [88, 162, 10, 64],
    [-8, 150, 2, 58],
  ] as const)
    at(pen, x + dx, floor - dy, turn, () => {
      const cushion = polygon(
        [-half, -30],
        [0, -36],
        [half, -30],
        [half - 6, 0],
        [half, 30],
        [0, 35],
        [-half, 30],
        [6 - half, 0],
      )
      put(pen, cushion, mix(paper, wall, 0.3))
      inside(pen, cushion, () => {
        for (let sx = -half + 10; sx < half; sx += 22)
          fill(pen, box(sx, -40, 5, 80), mix(mix(rose, paper, 0.3), wall, 0.35))
        fill(pen, circle(10, 44, half, 24), mix(paperShade, wall, 0.3))
      })
    })
  const quilt: Shape = pen => {
    pen.beginPath()
    pen.moveTo(x - 214, floor + 4)
    pen.bezierCurveTo(x - 226, floor - 60, x - 206, floor - 118, x - 160, floor - 120)
    pen.bezierCurveTo(x - 110, floor - 158, x - 70, floor - 92, x - 20, floor - 124)
    pen.bezierCurveTo(x + 30, floor - 160, x + 70, floor - 96, x + 120, floor - 132)
    pen.bezierCurveTo(x + 190, floor - 150, x + 222, floor - 80, x + 252, floor + 4)
    pen.closePath()
  }
  put(pen, quilt, faded(lilac))
  inside(pen, quilt, () => {
    for (let row = 0; row < 5; row++)
      for (let column = 0; column < 14; column++)
        at(pen, x - 226 + column * 36, floor - 160 + row * 36 + (column % 3) * 4, (column % 4) - 2, () => {
          fill(pen, box(0, 0, 33, 33, 3), patches[(row * 2 + column * 5) % patches.length]!)
        })
    for (const dx of [-150, -60, 40, 130])
      draw(
        pen,
        curve(x + dx, floor - 150, x + dx + 24, floor - 60, x + dx - 6, floor + 8),
        faded(shade(lilac)),
        5,
      )
  })
}

/** A mobile over the bed. */
function mobile(pen: Pen, x: number, y: number): void {
  draw(pen, curve(x, 0, x, y / 2, x, y), slate, 2)
  draw(pen, curve(x - 84, y + 14, x, y - 12, x + 84, y + 14), brass, 5)
  for (const [dx, long, i] of [
    [-80, 46, 0],
    [-28, 76, 1],
    [28, 58, 2],
    [80, 84, 3],
  ] as const) {
    draw(pen, curve(x + dx, y + 8, x + dx, y + long / 2, x + dx, y + long), slate, 1.6)
    if (i % 2) {
      fill(pen, circle(x + dx, y + long + 10, 12), gold)
      fill(pen, circle(x + dx + 6, y + long + 7, 10), wall)
    } else sheep(pen, x + dx, y + long + 8, white)
  }
}

/** A row of books. */
function books(pen: Pen, x: number, bottom: number, count: number, seed: number): void {
  const chance = dice(seed)
  let left = x
  for (let i = 0; i < count; i++) {
    const [wide, tall] = [9 + chance() * 7, 34 + chance() * 20]
    const colour = [wine, teal, slate, '#7C5CC4', '#B9785A'][Math.floor(chance() * 5)]!
    put(pen, box(left, bottom - tall, wide, tall, 1.5), colour)
    fill(pen, box(left + 2, bottom - tall + 7, wide - 4, 3), gold)
    // where the last page was
    fill(
      pen,
      polygon(left + 1, bottom - tall, left + wide * 0.5, bottom - tall - 5, left + wide - 1, bottom - tall),
      white,
    )
    left += wide + 1
  }
}

const bedside = whole((pen, w, h) => {
  papered(pen, w, h, (x, y, i) => {
    if (i % 5 === 4) sheep(pen, x, y, chalk)
    else tally(pen, x - 9, y)
  })
  moonWindow(pen, 152, 176, 68)
  for (const [x, y, count, seed] of [
    [706, h - 336, 15, 3],
    [730, h - 232, 12, 9],
  ] as const) {
    shelf(pen, x, y, count * 14 + 12)
    books(pen, x + 8, y, count, seed)
  }
  mobile(pen, 470, 58)
  greatBed(pen, 478, h - 2)
  wayBack(pen, h)
  // a small table, a smaller lamp
  put(pen, box(136, h - 76, 96, 10, 3), brass)
  for (const x of [144, 218]) put(pen, box(x, h - 68, 7, 68, 2), brass)
  fill(pen, circle(184, h - 112, 60), 'rgba(255, 214, 130, 0.16)')
  put(pen, polygon(164, h - 98, 172, h - 128, 196, h - 128, 204, h - 98), light(gold, 0.45))
  put(pen, box(181, h - 98, 6, 22), brass)
  // and a heap of books
  for (let i = 0; i < 6; i++) {
    const [x, colour] = [800 + ((i * 37) % 17), [wine, teal, lilac, slate, rose, gold][i]!]
    put(pen, box(x, h - 16 - i * 15, 78 - i * 5, 15, 2), colour)
    fill(pen, box(x + 5, h - 12 - i * 15, 70 - i * 5, 7), paper)
  }
  fill(pen, box(0, h - 5, w, 5), mix(night, wine, 0.5))
  const chance = dice(12)
  for (let i = 0; i < 16; i++)
    at(pen, chance() * w, h - 7 - chance() * 3, chance() * 40 - 20, () => {
      fill(pen, polygon(-9, -4, 8, -6, 10, 3, 2, 5, -8, 4), white)
      fill(pen, box(-5, -2, 9, 1), line)
    })
})

export const bedsidePainters: StampPainters = { bedside }
