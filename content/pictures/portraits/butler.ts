/*
 * Paints a thin figure in a tailcoat, with an eyeglass and a tray, as colours and painting
 * functions for person. The body is built here from its own shapes and does not go through
 * dressed, so the coat, shirt, lapels, tray and hand depend on the order of the calls below.
 * Mirrored pieces are made by a loop over -1 and 1 around x 222.
 */
import { brass, gold, light, paper, wine } from '../kit/palette.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'
import { person } from './person.ts'

const tails = '#6474B4'
/**
 * Shared by the hair, the moustache and the tray, so a change here alters all three.
 */
const silver = '#D5D3E2'
const pale = '#E6D8EE'

/** The butler: thin, in tails, with a silver tray. */
export const butlerPortrait = person({
  hair: silver,
  skin: pale,
  iris: '#565470',
  body(pen) {
    part(
      pen,
      blob(176, 356, 222, 366, 268, 356, 306, 400, 316, 520, 308, 660, 136, 660, 128, 520, 138, 400),
      tails,
      dark => fillShape(pen, blob(110, 380, 158, 390, 160, 700, 100, 700), dark),
    )
    part(pen, blob(196, 356, 248, 356, 254, 470, 222, 560, 190, 470), paper, dark => {
      fillShape(pen, blob(180, 350, 200, 350, 206, 560, 180, 560), dark)
      for (const y of [424, 466, 508]) fillShape(pen, oval(224, y, 5), gold)
    })
    // The lapels go over the shirt's edges and narrow it to a wedge: their inner edges stand 24
    // from the middle at the top and 8 at y 556, which leaves a gap of 48 and then 16.
    for (const side of [-1, 1])
      part(
        pen,
        blob(222 + side * 24, 354, 222 + side * 56, 378, 222 + side * 46, 470, 222 + side * 8, 556),
        light(tails, 0.16),
      )
    // his tray
    part(pen, oval(330, 560, 92, 15, -0.04), silver, (_, bright) =>
      fillShape(pen, oval(300, 555, 56, 5), bright),
    )
    // Its foot at y 552 falls inside the tray's oval, which spans about 545 to 575, so it seems to
    // stand on the tray.
    part(pen, blob(306, 500, 356, 500, 352, 552, 310, 552), paper, dark => {
      fillShape(pen, blob(300, 496, 318, 496, 320, 560, 300, 560), dark)
      fillShape(pen, blob(330, 520, 340, 514, 346, 524, 332, 538, 318, 524, 324, 514), wine)
    })
    // Drawn after the tray and across its lower rim, so that the hand holds it from the front.
    part(pen, oval(300, 582, 25, 21), paper)
  },
  neck(pen) {
    for (const side of [-1, 1])
      part(pen, blob(222, 340, 222 + side * 40, 330, 222 + side * 44, 358, 222 + side * 12, 372), paper)
    // Goes over the collar, whose two halves meet behind the knot.
    part(pen, blob(222, 362, 190, 346, 184, 376, 222, 370, 260, 376, 254, 346), wine)
  },
  onFace(pen) {
    // an eyeglass on a cord
    stroke(pen, brass, 6, 300, 246, 322, 300, 300, 372)
    // An oval only traces a path when called with the pen. It is stroked by hand because the rim
    // must stay unfilled for the eye to show through. The cord was drawn before it, so the rim
    // covers its upper end.
    oval(266, 232, 32, 34)(pen)
    pen.strokeStyle = brass
    pen.lineWidth = 7
    pen.stroke()
    // The two halves of the moustache meet at 222, 276.
    stroke(pen, silver, 12, 188, 276, 206, 266, 222, 276)
    stroke(pen, silver, 12, 222, 276, 240, 266, 258, 276)
  },
  fringe(pen) {
    part(
      pen,
      blob([
        112, 222, 110, 140, 160, 84, 236, 74, 302, 96, 338, 160, 332, 216, 314, 172, 262, 132, 196, 134, 146,
        168, 130, 232,
      ]),
      silver,
      (dark, bright) => {
        stroke(pen, dark, 6, 196, 84, 176, 106, 168, 150)
        stroke(pen, bright, 8, 212, 96, 256, 92, 296, 124)
        stroke(pen, bright, 8, 206, 112, 250, 108, 290, 140)
      },
    )
  },
})
