/*
 * Defines two cats on the shared cat kit, which differ in colours, markings and what hangs at the
 * neck; each draws that ornament in its own `extra`.
 */
import { brass, gold, slate, wine } from '../kit/palette.ts'
import { circle, fill, polygon, put } from '../kit/shapes.ts'
import { cat, collar, stripes } from './kits/cat.ts'

/** With the clapper of a bell on its collar. */
export const tabby = cat({
  name: 'tabby',
  called: { stand: 'tabby_standing' },
  body: [60, 62],
  fur: '#8C8AA3',
  belly: '#E4DDE8',
  mark: slate,
  marks: stripes,
  eyes: '#E8B23A',
  extra(pen, width, height, colour) {
    // The collar comes first, so that the clapper and its glint lie on top of it.
    collar(wine)(pen, width, height, colour)
    fill(pen, circle(width * 0.14, height * 0.5, 2.4, 3.2), brass)
    fill(pen, circle(width * 0.12, height * 0.48, 1, 1.4), gold)
  },
})

/** With a bow tie. */
export const soot = cat({
  name: 'soot',
  called: { stand: 'soot_standing' },
  body: [60, 60],
  fur: '#4A4058',
  belly: '#6C6080',
  mark: '#33294A',
  eyes: '#B9E06A',
  grumpy: true,
  extra(pen, width, height) {
    // The knot, where both triangles meet: 8.4, 24 at 60 by 60. The bow's wings keep their 5
    // pixels at whatever size.
    const [x, y] = [width * 0.14, height * 0.4]
    put(pen, polygon(x, y, x - 5, y - 3, x - 5, y + 3), gold)
    put(pen, polygon(x, y, x + 5, y - 3, x + 5, y + 3), gold)
  },
})
