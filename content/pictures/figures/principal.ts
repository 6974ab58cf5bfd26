/*
 * Describes one figure as data for `neighbour`: measures, colours and callbacks that paint her
 * extras. The measures start from `heroic` and override six of its values, so other changes to
 * `heroic` reach her too. Coat, front and legs derive from a single colour.
 */
import { brass, gold, light, line, rose, shade } from '../kit/palette.ts'
import { box, circle, draw, fill, put } from '../kit/shapes.ts'
import { heroic } from './body.ts'
import { neighbour } from './neighbours.ts'

const severe = '#4A3350'

/** The principal: petals on her shoulders, and a ruler. */
export const principal = neighbour({
  measures: { ...heroic, trunk: 19, thigh: 10, shin: 10, upperArm: 8, forearm: 8, armThick: 4.4 },
  coat: severe,
  front: light(severe, 0.12),
  legs: shade(severe),
  shoes: '#2E1E36',
  hair: '#7A4A62',
  skin: '#F7DCD0',
  shoulders: 6.6,
  hem: 9.4,
  long: 15,
  face: { eyes: 'half', mouth: 'flat', blush: false },
  hairBehind(pen) {
    put(pen, circle(-8, -13, 5, 4.6), '#7A4A62')
    fill(pen, circle(-7, -15, 2, 1.2), light('#7A4A62', 0.3))
  },
  over(pen) {
    // buttoned up to the chin
    pen.fillStyle = gold
    for (const y of [-15, -10, -5, 0]) pen.fillRect(2.6, y, 1.8, 1.8)
    pen.fillStyle = '#F7DCD0'
    // The last number follows x, from -1.2 at -6 to 1.2 at 6, so petals on opposite sides tilt
    // opposite ways.
    for (const [x, y] of [
      [-6, -18],
      [-3, -16.6],
      [6, -17.6],
      [3.4, -18.6],
    ] as const)
      fill(pen, circle(x, y, 2, 1.2, x * 0.2), rose)
  },
  hat(pen) {
    // spectacles, and a petal in her hair
    for (const x of [1.4, 7.4]) draw(pen, circle(x, -7.4, 2.8), brass, 1)
    fill(pen, circle(-3, -16.6, 2.4, 1.4, -0.4), rose)
  },
  held(pen) {
    put(pen, box(-1.6, -3, 3.2, 27, 0.6), gold)
    pen.fillStyle = line
    // Eight marks, at 1, 4 and so on to 22, half as wide as the ruler and short of its end at 24.
    for (let y = 1; y < 23; y += 3) pen.fillRect(-1.6, y, 1.6, 0.8)
  },
})
