/*
 * Dresses the shared `cat` figure in grey fur with a wine collar.
 */
import { gold, slate, wine } from '../kit/palette.ts'
import { cat } from './cat.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'

/** The tabby, with the clapper of a bell on its collar. */
export const tabbyPortrait = cat({
  fur: '#8C8AA3',
  belly: '#E4DDE8',
  mark: slate,
  iris: '#E8B23A',
  dress(pen) {
    part(pen, blob(138, 340, 222, 356, 306, 340, 304, 366, 222, 386, 140, 366), wine)
    // Begins at y 372, above the collar's lower edge, and is painted after it, so that it hangs in
    // front.
    part(pen, blob(222, 372, 240, 388, 244, 412, 222, 424, 200, 412, 204, 388), gold, (dark, bright) => {
      stroke(pen, dark, 5, 202, 408, 222, 416, 242, 408)
      fillShape(pen, oval(214, 394, 4, 7), bright)
    })
  },
})
