import { line, paper, shade } from '../kit/palette.ts'
import { box, fill, put } from '../kit/shapes.ts'
import { neighbour } from './neighbours.ts'
import { tailor } from './suvika.ts'

/** Suvika with the last page, which she reads out. */
export const readingSuvika = neighbour({
  ...tailor,
  held(pen) {
    put(pen, box(-3, -13, 9, 15, 1), paper)
    fill(pen, box(-3, -1, 9, 3), shade(paper))
    for (const y of [-10, -7, -4]) fill(pen, box(-1, y, 5, 1), line)
  },
})
