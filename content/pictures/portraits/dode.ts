/*
 * Paints a figure in a big chair, with long hair on both sides, a gown with moons and a sleeping
 * mask pushed up on the forehead. The chair and the two lengths of hair are parts with their own
 * pivots, handed to person beside the painting functions for the rest. One maker builds both
 * lengths of hair from a position and a lean.
 */
import {
  brass,
  gold,
  light,
  lilac,
  paper,
  rose,
  shade,
  skin,
  skinShade,
  slate,
  teal,
  wine,
} from '../kit/palette.ts'
import { blob, fillShape, oval, type Part, part, stroke } from './parts.ts'
import { person } from './person.ts'

const dusk = '#5A4A86'

/** Her chair, behind her. */
const chair: Part = {
  name: 'load',
  pivot: [220, 620],
  paint(pen) {
    // The brass wings come before the back of the chair, which covers their inner ends.
    for (const side of [-1, 1])
      part(pen, blob(222 + side * 150, 130, 222 + side * 214, 30, 222 + side * 216, 190), brass)
    part(
      pen,
      blob(20, 660, 8, 300, 36, 160, 120, 96, 222, 80, 324, 96, 408, 160, 436, 300, 424, 660),
      wine,
      (dark, bright) => {
        fillShape(pen, blob(0, 120, 60, 140, 64, 680, 0, 680), dark)
        stroke(pen, bright, 9, 380, 170, 406, 300, 400, 460)
        for (const [x, y] of [
          [70, 250],
          [376, 250],
          [54, 400],
          [394, 400],
        ] as const)
          part(pen, oval(x, y, 10), gold)
      },
    )
  },
}

/**
 * Builds one length of hair that hangs from y 190. The lean is added once at y 360 and twice at y
 * 660, so the hair swings outwards: x 120 with lean -18 ends centred on 84, and x 324 with 18 on
 * 360. The strands inside use the same steps and so follow the shape.
 */
const side = (name: string, x: number, lean: number): Part => ({
  name,
  pivot: [x, 190],
  paint(pen) {
    part(
      pen,
      blob(
        [x - 44, 150],
        [x + 44, 150],
        [x + 60 + lean, 360],
        [x + 52 + lean * 2, 660],
        [x - 52 + lean * 2, 660],
        [x - 60 + lean, 360],
      ),
      dusk,
      (dark, bright) => {
        for (const at of [-26, 4])
          stroke(pen, dark, 7, x + at, 220, x + at + lean, 420, x + at + lean * 2, 640)
        stroke(pen, bright, 7, x + 26, 230, x + 32 + lean, 400, x + 24 + lean * 2, 580)
      },
    )
  },
})

/** Dode. */
export const dodePortrait = person({
  above: 40,
  hair: dusk,
  iris: slate,
  back: [chair],
  hairBehind: [side('hair left', 120, -18), side('hair right', 324, 18)],
  body(pen) {
    part(
      pen,
      blob(152, 350, 222, 366, 292, 350, 350, 396, 376, 500, 384, 660, 60, 660, 68, 500, 94, 396),
      lilac,
      (dark, bright) => {
        fillShape(pen, blob(50, 390, 112, 390, 120, 700, 40, 700), dark)
        // half moons
        for (const [x, y] of [
          [170, 470],
          [270, 440],
          [230, 540],
          [310, 560],
          [150, 590],
        ] as const) {
          fillShape(pen, oval(x, y, 13), gold)
          // A smaller disc in the gown's own colour, shifted right and up, bites a crescent out of
          // the gold one. It has to match the fill of the gown, or the bite shows as a spot.
          fillShape(pen, oval(x + 7, y - 4, 11), lilac)
        }
        stroke(pen, bright, 7, 330, 420, 350, 500, 354, 600)
      },
    )
    // she holds on to the end of it
    part(pen, oval(250, 606, 26, 22), skin, () => stroke(pen, skinShade, 6, 236, 612, 252, 618, 266, 610))
  },
  neck(pen) {
    for (const way of [-1, 1])
      part(pen, blob(222, 340, 222 + way * 66, 332, 222 + way * 78, 370, 222 + way * 30, 390), paper)
    // The knot hides the seam where the two loops meet at x 222.
    part(pen, oval(222, 368, 13), rose)
  },
  fringe(pen) {
    part(
      pen,
      blob([
        108, 236, 106, 140, 150, 88, 222, 70, 294, 86, 340, 140, 336, 240, 316, 262, 308, 190, 276, 214, 250,
        170, 222, 206, 196, 168, 164, 212, 140, 184, 128, 262,
      ]),
      dusk,
      (dark, bright) => {
        for (const x of [160, 222, 282]) stroke(pen, dark, 6, x, 106, x + 2, 140, x - 4, 172)
        stroke(pen, bright, 8, 142, 142, 168, 114, 206, 100)
      },
    )
    // a sleeping mask
    stroke(pen, shade(teal), 12, 108, 150, 222, 92, 338, 150)
    // The eye pieces go over the strap. The sign in turn mirrors only the highlight: on the left
    // it runs from 202 to 156, on the right from 244 to 290.
    for (const [x, turn] of [
      [176, -1],
      [270, 1],
    ] as const) {
      part(pen, oval(x, 118, 44, 27), teal, (dark, bright) => {
        stroke(pen, paper, 6, x - 18, 116, x, 130, x + 18, 116)
        stroke(pen, dark, 5, x - 36, 128, x, 144, x + 36, 128)
        stroke(pen, bright, 5, x - 26 * turn, 102, x, 96, x + 20 * turn, 100)
      })
    }
    // Bridges the gap between the two ovals, which end at 220 and begin again at 226.
    part(pen, blob(208, 106, 236, 106, 234, 122, 210, 122), light(teal, 0.2))
  },
})
