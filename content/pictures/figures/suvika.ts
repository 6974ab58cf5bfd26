import { gold, light, line, mix, rose, shade, stone } from '../kit/palette.ts'
import { box, circle, curve, draw, fill, polygon, put } from '../kit/shapes.ts'
import { heroic } from './body.ts'
import { type Neighbour, neighbour } from './neighbours.ts'

const jet = '#45406A'
const ivory = '#F8F0DC'
const face = '#F9E6DC'

/** Thin and straight. The measure hangs where others wear a scarf. */
export const tailor: Neighbour = {
  measures: {
    ...heroic,
    trunk: 21,
    thigh: 11,
    shin: 11,
    legThick: 3,
    armThick: 3.2,
    upperArm: 8,
    forearm: 8,
  },
  coat: jet,
  front: mix(jet, stone, 0.25),
  legs: ivory,
  shoes: '#2F2A4A',
  hair: jet,
  skin: face,
  shoulders: 3.8,
  hem: 7.4,
  long: 12,
  face: { eyes: 'half', mouth: 'flat', blush: false, iris: rose },
  hairBehind(pen) {
    // a bun, and the needle that holds it
    draw(pen, curve(-9, -27, 0, -22, 8, -17), line, 3)
    draw(pen, curve(-9, -27, 0, -22, 8, -17), '#DDE2F0', 1.4)
    put(pen, circle(-1.6, -21.6, 5, 5.6), jet)
    fill(pen, circle(-0.4, -24, 2.2, 1.6), light(jet, 0.35))
    fill(pen, box(-5.4, -17.8, 8, 1.8), ivory)
    put(pen, circle(-9.4, -27.4, 1.7), rose)
  },
  over(pen) {
    // one pleat of ivory, from the collar to the hem
    fill(pen, polygon(0.6, -22, 3.4, -22, 7, 14, -0.6, 14), ivory)
    fill(pen, polygon(0.6, -22, 1.6, -22, 1, 14, -0.6, 14), shade(ivory))
    pen.fillStyle = jet
    for (const y of [-15, -10, -5, 0, 5]) pen.fillRect(2.4, y, 1.4, 1.4)
    fill(pen, box(-12, 8.4, 24, 1.6), ivory)
  },
  hat(pen) {
    // hair, pinned up, and her ear
    fill(pen, polygon(-9, -4.6, -4.4, -7.6, 0, -3, 0, 2, -7, 2), face)
    fill(pen, circle(-4, -4.6, 1.6, 2), shade(face))
    fill(pen, circle(-4, -1.4, 1), gold)
    // a white lock
    draw(pen, curve(-5, -13.6, 2, -15, 8.4, -9.4), ivory, 2)
    // collar, and her measure over it
    put(pen, polygon(-5, 0, 0, 1.4, 5, 0, 6, 2.6, 0, 4, -6, 2.6), ivory)
    put(pen, box(-5.6, 2, 2.8, 17, 1), gold)
    fill(pen, box(-5.6, 5, 1.4, 1), line)
    fill(pen, box(-5.6, 9, 1.4, 1), line)
    fill(pen, box(-5.6, 13, 1.4, 1), line)
  },
  held(pen) {
    // a needle as long as her arm, threaded
    draw(pen, curve(0, -8, 8, -14, 1, -22), rose, 1.4)
    put(pen, polygon(-1.2, -9, 1.2, -9, 1, 18, 0, 31, -1, 18), '#DDE2F0')
    fill(pen, box(-0.5, -7, 1, 4), line)
    put(pen, circle(0, 0, 2.4, 2), stone)
  },
}

export const suvika = neighbour(tailor)
