import { gold, light, line, rose, stone } from '../kit/palette.ts'
import { box, circle, curve, draw, fill, polygon, put } from '../kit/shapes.ts'
import { heroic } from './body.ts'
import { neighbour } from './neighbours.ts'

const jet = '#3E3A5C'
const ivory = '#F8F0DC'

/** As thin as her needle, and as straight. The measure hangs where others wear a scarf. */
export const suvika = neighbour({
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
  front: ivory,
  legs: '#2F2A4A',
  shoes: '#2F2A4A',
  hair: jet,
  skin: '#F7E3D8',
  shoulders: 4,
  hem: 6.6,
  long: 13,
  face: { eyes: 'half', mouth: 'flat', blush: false, iris: rose },
  hairBehind(pen) {
    // a pincushion of a bun, and what keeps it up
    put(pen, circle(-5, -18.6, 5.4, 5), jet)
    fill(pen, circle(-3.8, -20.4, 2.2, 1.4), light(jet, 0.3))
    draw(pen, curve(-13, -15, -5, -20, 4, -25), stone, 1.4)
    put(pen, circle(4.4, -25.2, 1.8), rose)
  },
  over(pen) {
    pen.fillStyle = jet
    for (const y of [-16, -11.6, -7.2, -2.8]) pen.fillRect(2.4, y, 1.6, 1.6)
    // her measure
    pen.fillStyle = gold
    pen.fillRect(-4.6, -22, 2.2, 20)
    pen.fillStyle = line
    for (const y of [-18, -14, -10, -6]) pen.fillRect(-4.6, y, 1.2, 0.8)
  },
  hat(pen) {
    put(pen, polygon(-5, 0, 0, 1.6, 5, 0, 6, 2.8, 0, 4.2, -6, 2.8), ivory)
  },
  held(pen) {
    // a needle as long as her arm, threaded
    draw(pen, curve(0, -8, 7, -14, 1, -20), rose, 1.2)
    put(pen, polygon(-1.4, -9, 1.4, -9, 1, 20, 0, 30, -1, 20), '#DDE2F0')
    fill(pen, box(-0.5, -7, 1, 4), line)
    put(pen, circle(0, 0, 2.4, 2), stone)
  },
})
