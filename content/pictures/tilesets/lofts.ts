import { dice, type Pen } from '../kit/canvas.ts'
import {
  deep,
  fade,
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
  teal,
  wine,
} from '../kit/palette.ts'
import { along, at, box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { thing, whole } from './brush.ts'
import { candle } from './digging.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { darkWood, wood } from './houses.ts'
import { mouse, nightcap } from './smallFolk.ts'
import { bell } from './town.ts'

/** A room behind the front of a house; `walls`: its left and right one, its ceiling and its floor. */
const room = (
  walls: [left: number, right: number, top: number, floor: number],
  wallpaper: string,
  paint: (pen: Pen, floor: number) => void,
): StampPainter => {
  const [left, right, top, floor] = walls
  const inner = box(left, top, right - left, floor - top + 3)
  return thing(pen => {
    put(pen, box(left - 4, top - 3, right - left + 8, floor - top + 10, 2), darkWood)
    fill(pen, inner, wallpaper)
    inside(pen, inner, () => {
      paint(pen, floor)
      fill(pen, box(left, floor, right - left, 4), wood)
      fill(pen, box(left, floor, right - left, 1), light(wood, 0.3))
      fill(pen, box(left, top, right - left, 3), fade(line, 0.35))
    })
  })
}

/** As one sees it from inside: there is evening on the other side. */
function porthole(pen: Pen, x: number, y: number, radius: number): void {
  put(pen, circle(x, y, radius + 3), darkWood)
  put(pen, circle(x, y, radius), mix(regions.purrow.odd, gold, 0.55))
  inside(pen, circle(x, y, radius), () => {
    fill(pen, circle(x, y + radius * 0.9, radius, radius * 0.6), mix(wine, night, 0.4))
    fill(pen, box(x - 1, y - radius, 2, radius * 2), darkWood)
    fill(pen, box(x - radius, y - 1, radius * 2, 2), darkWood)
  })
}

/** Half way up the bell tower somebody has been waiting for work. Each of the eight has a cosy for the winter. */
const ringersLoft = room([44, 148, 4, 92], '#6E5468', (pen, floor) => {
  const chance = dice(5)
  for (let row = 0; row < 8; row++)
    for (let x = 40 + (row % 2) * 9; x < 150; x += 18)
      if (chance() < 0.45)
        fill(pen, box(x, 5 + row * 11, 16, 9, 1), mix('#6E5468', line, 0.12 + chance() * 0.14))
  porthole(pen, 96, 44, 17)
  for (const [i, colour] of [rose, teal, gold, paper].entries())
    for (const side of [-1, 1]) {
      const x = 96 + side * (28 + (i % 2) * 13)
      const y = i < 2 ? 20 : 42
      fill(pen, box(x - 0.8, y - 12, 1.6, 5), darkWood)
      pen.save()
      pen.translate(x, y)
      pen.scale(0.36, 0.4)
      put(pen, bell, side < 0 ? colour : shade(colour))
      pen.restore()
      fill(pen, box(x - 5, y + 1, 10, 1.6), side < 0 ? wine : paperShade)
    }
  // a bed for one who only lies down between two hours
  put(pen, box(104, floor - 9, 42, 7, 3), paperShade)
  put(pen, box(112, floor - 13, 34, 9, 3), deep)
  for (const x of [118, 128, 138]) fill(pen, circle(x, floor - 9, 1.6), gold)
  put(pen, box(104, floor - 14, 12, 7, 3), paper)
  mouse(pen, { x: 134, y: floor - 13, turned: true, cap: wine })
  draw(pen, curve(100, floor - 2, 92, floor - 8, 99, floor - 10), paperShade, 2)
})

/** Under the inn's roof: everything that guests have taken along against a night without sleep, and left there. */
const innAttic = room([12, 228, 6, 62], '#5E4656', (pen, floor) => {
  for (let x = 12; x < 228; x += 12) fill(pen, box(x, 6, 1.4, 56), '#523C4C')
  for (const x of [44, 92, 148, 196]) {
    fill(pen, box(x, 6, 5, 56), darkWood)
    draw(pen, along(x + 2, 24, x + (x < 120 ? 16 : -12), 7), darkWood, 4)
  }
  porthole(pen, 120, 31, 11)
  // pillows that were too soft, and too hard
  for (const [i, colour] of [teal, rose, paperShade, gold].entries())
    put(pen, box(162 + (i % 2) * 3, floor - 9 - i * 8, 28, 9, 4), mix(colour, line, 0.15))
  // a bear that stayed awake with somebody
  const fur = '#B98455'
  put(pen, circle(212, floor - 8, 8, 9), fur)
  for (const dx of [-6, 6]) put(pen, circle(212 + dx, floor - 27, 3), fur)
  put(pen, circle(212, floor - 21, 8, 7), fur)
  for (const dx of [-3, 3]) fill(pen, circle(212 + dx, floor - 22, 1.4), line)
  fill(pen, circle(212, floor - 18, 2.4, 1.8), paperShade)
  nightcap(pen, 211, floor - 27, 11, wine)
  // a clock that was too loud
  put(pen, box(54, floor - 12, 18, 12, 2), slate)
  put(pen, circle(63, floor - 18, 8), paper)
  draw(pen, along(63, floor - 18, 63, floor - 23), line, 1.2)
  draw(pen, along(63, floor - 18, 67, floor - 16), line, 1.2)
  for (const dx of [-5, 5]) put(pen, circle(63 + dx, floor - 27, 2.6), gold)
  candle(pen, 82, floor)
  // and somebody who came with the house
  draw(pen, along(28, 6, 28, 16), darkWood, 1.4)
  put(pen, polygon(20, 18, 28, 14, 36, 18, 33, 33, 28, 36, 23, 33), '#6C5A86')
  put(pen, circle(28, 37, 5), '#6C5A86')
  for (const dx of [-2, 2]) fill(pen, circle(28 + dx, 37, 1.5), gold)
})

/** Somebody has gone in there, and it wasn't the rain. */
const looseShingles = whole(pen => {
  const shingle: Shape = pen => {
    pen.beginPath()
    pen.arc(0, 0, 7, 0, Math.PI)
    pen.closePath()
  }
  for (const [x, y] of [
    [8, 20],
    [16, 32],
  ] as const)
    at(pen, x, y, 0, () => fill(pen, shingle, '#3A2C44'))
  at(pen, 31, 33, 38, () => put(pen, shingle, '#8285BE'))
})

/** Under a soft place in the ground: deep enough for a chest, and for whoever digs for it. */
const dugOut = whole((pen, w, h, { dark: earth }) => {
  const dark = shade(earth, 2)
  fill(pen, box(0, 0, w, h), dark)
  fill(pen, circle(w / 2, h / 2, 17, 19), mix(dark, earth, 0.3))
  for (const [x, y] of [
    [8, 14],
    [39, 22],
    [12, 33],
    [34, 8],
  ] as const)
    fill(pen, circle(x, y, 3, 2), mix(dark, earth, 0.55))
  for (const [x, long] of [
    [11, 12],
    [17, 7],
    [36, 10],
  ] as const)
    draw(pen, curve(x, 0, x + 2, long / 2, x - 1, long), mix(earth, paperShade, 0.3), 1.2)
  fill(pen, box(0, h - 4, w, 4), mix(earth, paperShade, 0.16))
  for (const x of [0, w - 1.5]) fill(pen, box(x, 0, 1.5, h), line)
  fill(pen, box(0, h - 1.5, w, 1.5), line)
})

export const loftPainters: StampPainters = { ringersLoft, innAttic, looseShingles, dugOut }
