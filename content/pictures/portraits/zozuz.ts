/*
 * Paints two portraits of the same cook from one recipe. `cook` fixes what both share, namely the
 * load on the back, the plait, the coat, the scarf, the grin and the jagged fringe, and takes
 * colours and a hat painter from the caller. Whatever else the caller gives is passed through to
 * `person` last, so it can replace a shared piece. `coat` is exported on its own and depends on
 * nothing but its arguments.
 */
import type { Pen } from '../kit/canvas.ts'
import {
  danger,
  deep,
  gold,
  lilac,
  line,
  mix,
  night,
  paper,
  paperShade,
  rose,
  shade,
  slate,
  stone,
  teal,
} from '../kit/palette.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'
import { type PersonLook, person, sleeves } from './person.ts'

/**
 * Makes `hair`, `iris` and the clothes colours compulsory, although they are optional in the
 * partial look it extends. `cloth`, `clothShade`, `scarf` and `hat` are used up inside `cook` and
 * not handed on to `person`.
 */
interface CooksLook extends Partial<PersonLook> {
  hair: string
  iris: string
  skin?: string
  cloth: string
  clothShade: string
  scarf: string
  hat: (pen: Pen) => void
}

/** With two rows of buttons, and a ribbon round its hem. */
export function coat(pen: Pen, cloth: string, clothShade: string, ribbon: string) {
  part(
    pen,
    blob(164, 344, 276, 344, 304, 400, 318, 520, 322, 660, 118, 660, 124, 520, 138, 400),
    cloth,
    () => {
      fillShape(pen, blob(100, 340, 156, 350, 148, 660, 90, 660), clothShade)
      pen.fillStyle = ribbon
      // Runs from x 100 to 340, wider than the coat's points at 118 to 322, so the ribbon reaches
      // both edges. The seam stroked next ends at y 560, exactly where the ribbon begins.
      pen.fillRect(100, 560, 240, 16)
      stroke(pen, clothShade, 6, 212, 380, 208, 480, 210, 560)
    },
  )
  for (const x of [236, 286]) for (const y of [416, 462, 508]) part(pen, oval(x, y, 8), gold)
}

/**
 * Five settings are taken out by name and the rest stays in `look`, which is spread after the
 * shared painters. That is why a `mouth` in the caller's settings wins over the grin below. Move
 * the spread to the top and the grin would win instead.
 */
const cook = ({ hair, cloth, clothShade, scarf, hat, ...look }: CooksLook) =>
  person({
    hair,
    back: [
      {
        name: 'load',
        pivot: [330, 470],
        paint(pen) {
          // The pan's handle comes before its round body, so the body covers the lower end of it.
          part(pen, blob(318, 380, 330, 376, 372, 250, 366, 226, 348, 230, 306, 370), '#B97A2E')
          part(pen, oval(318, 460, 92, 104, 0.2), slate, () =>
            fillShape(pen, oval(306, 448, 66, 76, 0.2), stone),
          )
        },
      },
    ],
    hairBehind: [
      {
        name: 'plait',
        pivot: [140, 150],
        paint(pen) {
          part(
            pen,
            blob([
              160, 120, 80, 116, 30, 190, 26, 300, 56, 410, 84, 330, 110, 300, 100, 360, 136, 290, 160, 210,
            ]),
            hair,
            (dark, bright) => {
              stroke(pen, dark, 12, 130, 150, 78, 200, 70, 340)
              stroke(pen, bright, 9, 84, 150, 46, 200, 44, 270)
            },
          )
        },
      },
    ],
    body(pen) {
      // `sleeves` returns a function that must wait until the coat is painted; calling it earlier
      // would put the coat on top of whatever it draws. `look.skin` may be undefined here, as it
      // is for the ordinary portrait.
      const hands = sleeves(pen, cloth, look.skin)
      coat(pen, cloth, clothShade, hair)
      hands()
    },
    neck(pen) {
      part(
        pen,
        blob(150, 330, 222, 312, 296, 330, 292, 354, 244, 372, 222, 410, 198, 372, 152, 354),
        scarf,
        (dark, bright) => {
          stroke(pen, dark, 7, 158, 352, 222, 380, 290, 352)
          stroke(pen, bright, 6, 176, 330, 220, 322, 262, 328)
        },
      )
    },
    // a wide grin, all teeth
    mouth(pen) {
      part(pen, blob(198, 279, 226, 285, 253, 277, 246, 298, 226, 303, 206, 299), paper)
      stroke(pen, line, 3, 202, 292, 226, 296, 249, 290)
    },
    fringe(pen) {
      // On a path just begun, the first `lineTo` only sets the starting point, so no `moveTo` is
      // needed. From the flat top at y 130 the points run right to left along the lower edge,
      // alternating between tips, such as 290, 214, and notches, such as 270, 180.
      const spikes = (p: Pen) => {
        p.beginPath()
        for (const [x, y] of [
          [112, 130],
          [336, 130],
          [336, 214],
          [324, 268],
          [308, 186],
          [290, 214],
          [270, 180],
          [244, 214],
          [222, 180],
          [196, 216],
          [180, 186],
          [160, 226],
          [134, 296],
          [110, 220],
        ] as const)
          p.lineTo(x, y)
        p.closePath()
      }
      part(pen, spikes, hair, dark => {
        // These three strokes start in notches of the outline and run upwards, so they must move
        // along with the points above.
        stroke(pen, dark, 6, 222, 180, 220, 156)
        stroke(pen, dark, 6, 270, 180, 264, 156)
        stroke(pen, dark, 6, 180, 186, 184, 160)
      })
      // The hat shares this painter with the fringe in order to lie over it: both hat bands cross
      // y 130 and hide the straight top of the hair.
      hat(pen)
    },
    ...look,
  })

const white = '#FFFBEF'
const whiteShade = mix(paperShade, '#B79BE0', 0.25)

/**
 * The hat's points go up to y -52 here and `above` is 64; in the other portrait they go up to -176
 * and it is 190. Keep the two in step when a hat grows.
 */
export const zozuzPortrait = cook({
  above: 64,
  hair: teal,
  iris: shade(deep),
  cloth: white,
  clothShade: whiteShade,
  scarf: rose,
  hat(pen) {
    part(
      pen,
      blob([
        126, 130, 60, 110, 62, 40, 116, 18, 130, -30, 216, -52, 296, -34, 326, 12, 384, 36, 384, 106, 320,
        130,
      ]),
      white,
      () => {
        fillShape(pen, blob(40, 30, 96, 40, 106, 140, 40, 140), whiteShade)
        stroke(pen, whiteShade, 8, 176, 96, 170, 60, 176, 30)
        stroke(pen, whiteShade, 8, 262, 96, 270, 60, 262, 30)
      },
    )
    part(pen, blob(112, 104, 222, 90, 332, 104, 336, 150, 222, 138, 108, 150), paper, () =>
      stroke(pen, rose, 10, 104, 148, 222, 132, 342, 148),
    )
  },
})

const dough = '#F2E6FF'
const iron = '#1C1533'

/** Zozuz, as she dreams of herself: a hat like risen dough, and a pan for each eye. */
export const nightmarePortrait = cook({
  above: 190,
  hair: '#7A2F62',
  skin: '#C9B6DD',
  iris: iron,
  cloth: '#3A2F66',
  clothShade: night,
  scarf: '#D34F7A',
  onFace(pen) {
    for (const [x, side] of [
      [180, -1],
      [270, 1],
    ] as const) {
      // The handle leans outwards by `side`: for the left eye it runs from 154, 206 to 114, 150.
      // Its inner end lies about 38 from the pan's centre, within the radius of 43, so the pan
      // painted afterwards hides it. The lighter stroke of 14 over the dark one of 26 leaves an
      // edge of 6 on both sides.
      stroke(pen, line, 26, x + side * 26, 206, x + side * 66, 150)
      stroke(pen, '#8C6A9E', 14, x + side * 26, 206, x + side * 66, 150)
      part(pen, oval(x, 234, 43, 43), iron, () => fillShape(pen, oval(x, 234, 33, 33), mix(iron, lilac, 0.3)))
      // The offset of 5 is not multiplied by `side`, so both pupils sit off-centre in the same
      // direction.
      fillShape(pen, oval(x + 5, 238, 11, 13), danger)
    }
  },
  // a straight mouth
  mouth: pen => stroke(pen, line, 6, 202, 292, 250, 292),
  hat(pen) {
    part(
      pen,
      blob([
        120, 130, 34, 112, 8, 20, 44, -60, 84, -140, 176, -130, 226, -176, 316, -166, 340, -96, 424, -84, 436,
        16, 410, 104, 326, 130,
      ]),
      dough,
      () => {
        fillShape(pen, blob(0, -160, 60, -120, 84, 20, 110, 140, 0, 160), mix(dough, lilac, 0.6))
        // Each crease climbs straight from y 100 to y 40 and then bends away: the first goes from
        // x 160 over to 124 at y -20.
        for (const [from, to, top] of [
          [160, 124, -20],
          [222, 214, -80],
          [290, 326, -30],
        ] as const)
          stroke(pen, mix(dough, lilac, 0.6), 9, from, 100, from, 40, to, top)
      },
    )
    part(pen, blob(108, 100, 222, 84, 336, 100, 340, 152, 222, 138, 104, 152), '#D34F7A')
  },
})
