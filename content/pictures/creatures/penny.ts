/*
 * Describes a grumpy cat to the shared cat builder and paints a waistcoat with one gold button
 * over her body. The waistcoat is measured in shares of the body, so it follows a change of size.
 */
import { gold, leaf, slate, wine } from '../kit/palette.ts'
import { circle, fill, type Shape } from '../kit/shapes.ts'
import { cat } from './kits/cat.ts'

/** Shopkeeper, in a waistcoat too small for her. */
export const penny = cat({
  name: 'penny',
  called: { stand: 'penny_standing' },
  body: [60, 92],
  fur: '#9A98AE',
  belly: '#D9D6E2',
  mark: slate,
  eyes: leaf,
  grumpy: true,
  extra(pen, width, height) {
    const waistcoat: Shape = pen => {
      pen.beginPath()
      pen.moveTo(-width * 0.48, height * 0.18)
      pen.quadraticCurveTo(width * 0.1, height * 0.3, width * 0.48, height * 0.16)
      pen.lineTo(width * 0.36, height * 0.37)
      pen.quadraticCurveTo(width * 0.1, height * 0.46, -width * 0.38, height * 0.37)
      pen.closePath()
    }
    fill(pen, waistcoat, wine)
    // Painted last, or the waistcoat would cover it.
    fill(pen, circle(width * 0.14, height * 0.32, 1.5), gold)
  },
})
