/*
 * Paints what stands in the pond, an arch and four frogs, and hands it out as one table of named
 * shots. The painters build upwards from y = 0, so heights are negative, and later shapes cover
 * earlier ones. Each frog goes in twice, silent and singing, from the same painter.
 */
import type { Pen } from '../kit/canvas.ts'
import {
  gold,
  leaf,
  light,
  lilac,
  line,
  mix,
  night,
  paper,
  rose,
  shade,
  slate,
  stone,
  teal,
} from '../kit/palette.ts'
import { box, circle, curve, draw, fill, inside, put } from '../kit/shapes.ts'
import type { Shots } from '../shots/shot.ts'
import { slab, solid, standing } from './kit.ts'

/** A way on, under water: a dark arch with a cat for a keystone. */
const door = standing([168, 204], pen => {
  // One reach sets both width and height: 40 puts the crown at -92 and 29 puts it at about -82,
  // and the difference between the two is what remains as the stone rim.
  const arch = (reach: number) => (pen: Pen) => {
    pen.beginPath()
    pen.moveTo(-reach, 0)
    pen.lineTo(-reach, -56)
    pen.bezierCurveTo(-reach, -56 - reach * 1.2, reach, -56 - reach * 1.2, reach, -56)
    pen.lineTo(reach, 0)
  }
  put(pen, arch(40), stone)
  inside(pen, arch(40), () => {
    fill(pen, box(22, -100, 20, 100), shade(stone))
    for (const y of [-20, -40, -60]) draw(pen, curve(-40, y, 0, y - 3, 40, y), mix(stone, slate, 0.6), 1.5)
  })
  put(pen, arch(29), night)
  inside(pen, arch(29), () => fill(pen, circle(-8, -66, 30, 12), light(night, 0.15)))
  slab(pen, -42, -4, 84, 4, stone, 1)
})

/** A frog in the colour of the shell it sings for. Its throat swells as it sings. */
const frog = (colour: string, sings: boolean) =>
  standing([84, 64], pen => {
    put(pen, circle(0, -3, 19, 3), leaf)
    solid(pen, circle(0, -13, 14, 10), colour, circle(4, -8, 13, 8))
    for (const side of [-1, 1]) {
      put(pen, circle(side * 7, -23, 4.5), colour)
      fill(pen, circle(side * 7, -23, 2.6), paper)
      fill(pen, circle(side * 7 + 0.6, sings ? -24 : -22.6, 1.4), line)
      put(pen, circle(side * 13, -5, 5, 3), shade(colour))
    }
    if (sings) solid(pen, circle(0, -8, 9, 7.5), paper, circle(3, -5, 7, 5))
    else draw(pen, curve(-6, -14, 0, -11, 6, -14), line, 1.6)
  })

/**
 * The order fixes the names: the second colour makes frog2 and frog2_sings.
 */
const colours = [rose, gold, teal, lilac]

export const pondThings: Shots = {
  sunken_door: door,
  ...Object.fromEntries(
    colours.flatMap((colour, i) => [
      [`frog${i + 1}`, frog(colour, false)],
      [`frog${i + 1}_sings`, frog(colour, true)],
    ]),
  ),
}
