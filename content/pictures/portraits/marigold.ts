import { gold, leaf, light, line, moss, wine } from '../kit/palette.ts'
import { cat } from './cat.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'

const fur = '#F0A050'
const belly = '#FFE3B8'
const mark = '#CF6F38'

/** Marigold, the landlady. */
export const marigoldPortrait = cat({
  fur,
  belly,
  mark,
  iris: leaf,
  dress(pen) {
    part(
      pen,
      blob([222, 316, 344, 340, 414, 440, 426, 600, 400, 700, 40, 700, 14, 600, 28, 440, 98, 340]),
      fur,
      dark => {
        fillShape(pen, blob(-10, 420, 50, 400, 70, 700, -10, 700), dark)
        for (const side of [-1, 1])
          for (const y of [450, 516, 582]) stroke(pen, mark, 18, 222 + side * 210, y, 222 + side * 170, y + 8)
        fillShape(pen, blob(222, 360, 320, 420, 340, 560, 300, 700, 144, 700, 104, 560, 124, 420), belly)
      },
    )
    part(pen, blob(104, 336, 222, 372, 340, 336, 336, 368, 222, 404, 108, 368), wine)
    // the keys of her rooms
    for (const [colour, thick] of [
      [line, 20],
      [gold, 11],
    ] as const)
      for (const [x, y, turn] of [
        [196, 436, -14],
        [222, 446, 2],
        [250, 436, 16],
      ] as const) {
        stroke(pen, colour, thick, 222, 404, x, y, x + turn, y + 46)
        stroke(pen, colour, thick, x + turn, y + 42, x + turn + 17, y + 40)
      }
    part(pen, oval(222, 400, 18), gold)
    fillShape(pen, oval(222, 400, 8), wine)
  },
  fringe(pen) {
    const [x, y] = [112, 112]
    part(pen, blob(x - 20, y + 30, x - 74, y + 34, x - 96, y + 66, x - 40, y + 66), leaf)
    part(pen, blob(x + 22, y + 30, x + 72, y + 42, x + 88, y + 72, x + 36, y + 66), moss)
    for (const [count, far, size, colours] of [
      [12, 44, 19, ['#E2752B', '#F08A2E']],
      [9, 24, 15, [gold, '#FFD166']],
    ] as const)
      for (let i = 0; i < count; i++) {
        const turn = (i / count) * Math.PI * 2
        part(pen, oval(x + Math.cos(turn) * far, y + Math.sin(turn) * far, size), colours[i % 2]!)
      }
    part(pen, oval(x, y, 14), '#B9602A')
    fillShape(pen, oval(x - 4, y - 4, 4), light(gold, 0.4))
  },
})
