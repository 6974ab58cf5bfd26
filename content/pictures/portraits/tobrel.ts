/*
 * Builds two portraits from one figure. `girl` turns a set of colours and a painter for the load
 * into a look for `person`, so both girls share every outline and differ only in what `GirlLook`
 * names. One carries a fish, the other its bones. The names load and plait are among those that
 * the `life` motion sways.
 */
import type { Pen } from '../kit/canvas.ts'
import { otherSelfsColours } from '../kit/otherSelf.ts'
import {
  deep,
  gold,
  light,
  line,
  mix,
  paper,
  paperShade,
  rose,
  shade,
  skin,
  water,
  wine,
} from '../kit/palette.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'
import { person, sleeves } from './person.ts'

/**
 * The tail comes first, so that the body covers its root. The eye and mouth follow outside the
 * body's `part`, over all its shading.
 */
function paintFish(pen: Pen) {
  part(pen, blob(66, 520, 38, 564, 44, 504, 28, 462, 72, 484), shade(water))
  const body = blob(56, 508, 112, 372, 232, 250, 346, 150, 404, 108, 424, 132, 414, 190, 336, 312, 204, 446)
  part(pen, body, water, (dark, bright) => {
    // The belly reaches well past the fish's outline and relies on the clip; the dark back and the
    // bright streak go over it.
    fillShape(pen, blob(90, 530, 230, 400, 350, 262, 430, 130, 470, 300, 240, 520), paper)
    stroke(pen, dark, 20, 60, 480, 200, 290, 392, 104)
    stroke(pen, bright, 7, 110, 420, 204, 306, 300, 226)
    stroke(pen, dark, 6, 352, 172, 388, 196, 378, 238)
  })
  fillShape(pen, oval(392, 142, 12), paper)
  fillShape(pen, oval(394, 143, 7), line)
  stroke(pen, line, 5, 421, 160, 410, 168, 402, 164)
}

/** What Tobrel and whoever looks like her differ in. */
interface GirlLook {
  hair: string
  skin: string
  iris: string
  dress: string
  apron: string
  /**
   * Given apart because the apron's side and band take this colour, not the shade that `part`
   * works out.
   */
  apronShade: string
  scarf: string
  paintFish(pen: Pen): void
}

/**
 * `face` gathers what isn't named before it, skin and iris, and passes them on to `person`.
 */
const girl = ({ hair, dress, apron, apronShade, scarf, paintFish, ...face }: GirlLook) =>
  person({
    hair,
    ...face,
    back: [{ name: 'load', pivot: [200, 430], paint: paintFish }],
    hairBehind: [
      {
        name: 'plait',
        pivot: [132, 250],
        paint(pen) {
          part(pen, blob(138, 234, 94, 244, 62, 288, 74, 330, 106, 322, 142, 282), hair, (dark, bright) => {
            stroke(pen, dark, 8, 122, 262, 96, 280, 84, 312)
            stroke(pen, bright, 7, 100, 256, 84, 274, 78, 294)
          })
          // The loose end hangs just below the plait, and the gold clasp is painted last to cover
          // the gap between them.
          part(pen, blob(74, 334, 94, 336, 92, 366, 70, 380, 58, 360), hair)
          part(pen, oval(84, 328, 18, 11, 0.3), gold)
        },
      },
    ],
    body(pen) {
      // The sleeves lie under the dress, the hands over the apron, hence the call at the end. The
      // skin is passed on so that the hands match the face.
      const hands = sleeves(pen, dress, face.skin)
      part(
        pen,
        blob(168, 344, 272, 344, 298, 400, 316, 540, 330, 660, 110, 660, 124, 540, 144, 400),
        dress,
        dark => fillShape(pen, blob(100, 340, 158, 350, 146, 660, 90, 660), dark),
      )
      part(
        pen,
        blob(186, 378, 262, 378, 274, 440, 300, 540, 306, 660, 144, 660, 146, 540, 172, 440),
        apron,
        () => {
          fillShape(pen, blob(140, 380, 186, 380, 170, 660, 120, 660), apronShade)
          pen.fillStyle = apronShade
          // Wider than the apron, from x 120 to 340; the clip makes it a band from edge to edge.
          pen.fillRect(120, 478, 220, 10)
        },
      )
      part(pen, blob(200, 530, 256, 528, 260, 580, 228, 596, 198, 582), light(hair, 0.4))
      stroke(pen, scarf, 4, 206, 546, 250, 544)
      hands()
    },
    neck(pen) {
      // The hanging end goes first, so that the loop round the neck covers its top.
      part(pen, blob(150, 352, 118, 384, 92, 450, 116, 470, 150, 452, 176, 390), scarf, dark =>
        stroke(pen, dark, 12, 142, 372, 124, 410, 118, 456),
      )
      part(
        pen,
        blob(138, 326, 178, 304, 264, 304, 304, 326, 306, 360, 262, 380, 180, 380, 136, 362),
        scarf,
        (dark, bright) => {
          stroke(pen, dark, 12, 140, 366, 220, 386, 304, 364)
          stroke(pen, mix(scarf, bright, 0.6), 7, 150, 340, 160, 326, 176, 322)
        },
      )
    },
    fringe(pen) {
      // Written out because `blob` would round every point, while these curves meet in corners and
      // give pointed locks. It must begin a new path, since `part` runs the shape twice: for
      // outline and fill, then for the clip.
      const locks = (p: Pen) => {
        p.beginPath()
        p.moveTo(110, 212)
        p.bezierCurveTo(102, 116, 158, 58, 224, 58)
        p.bezierCurveTo(298, 58, 344, 116, 336, 212)
        p.quadraticCurveTo(336, 244, 324, 266)
        p.quadraticCurveTo(310, 220, 310, 168)
        p.quadraticCurveTo(302, 196, 282, 202)
        p.quadraticCurveTo(278, 178, 262, 160)
        p.quadraticCurveTo(240, 194, 196, 202)
        p.quadraticCurveTo(202, 182, 200, 168)
        p.quadraticCurveTo(176, 186, 160, 214)
        p.quadraticCurveTo(152, 262, 134, 292)
        p.quadraticCurveTo(112, 260, 110, 212)
        p.closePath()
      }
      part(pen, locks, hair, (dark, bright) => {
        stroke(pen, dark, 6, 262, 160, 250, 130, 224, 112)
        stroke(pen, dark, 6, 200, 168, 196, 146, 206, 122)
        stroke(pen, bright, 13, 146, 136, 174, 98, 222, 90)
        fillShape(pen, oval(254, 93, 9, 6, 0.2), bright)
      })
      // one lock that never lies down
      part(pen, blob(214, 62, 218, 30, 244, 12, 282, 16, 254, 30, 238, 46, 236, 62), hair)
      // Has no outline: it wipes out the line where the stray lock grows from the hair.
      fillShape(pen, oval(225, 68, 15, 9), hair)
      stroke(pen, light(hair, 0.4), 4, 230, 42, 238, 28, 256, 22)
    },
  })

export const tobrelPortrait = girl({
  hair: rose,
  skin,
  iris: wine,
  dress: deep,
  apron: paper,
  apronShade: paperShade,
  scarf: wine,
  paintFish,
})

/**
 * Draws the whole skeleton twice, first dark at 20, then pale at 10, which leaves 5 of outline on
 * either side. Bone by bone, the dark strokes would cut across bones already painted.
 */
function paintBones(pen: Pen) {
  for (const [thick, colour] of [
    [20, line],
    [10, otherSelfsColours.bone],
  ] as const) {
    stroke(pen, colour, thick, 60, 500, 210, 300, 360, 176)
    for (const [x, y] of [
      [110, 434],
      [160, 364],
      [216, 298],
      [280, 238],
    ] as const) {
      // Two curves meet at each point of the spine. For 110, 434 one comes from 64, 408 and the
      // other runs on to 136, 488.
      stroke(pen, colour, thick, x - 46, y - 26, x - 18, y - 14, x, y)
      stroke(pen, colour, thick, x, y, x + 18, y + 24, x + 26, y + 54)
    }
    stroke(pen, colour, thick, 16, 486, 50, 500, 60, 500)
    stroke(pen, colour, thick, 60, 500, 60, 530, 72, 556)
  }
  part(pen, oval(384, 148, 46, 36, -0.7), otherSelfsColours.bone)
  // The same place and size as the eye in `paintFish`.
  fillShape(pen, oval(392, 142, 12), otherSelfsColours.rose)
}

/** Tobrel's other self, as she meets her in a dream. */
export const otherSelfPortrait = girl({
  hair: otherSelfsColours.violet,
  skin: otherSelfsColours.skin,
  iris: otherSelfsColours.rose,
  dress: otherSelfsColours.dusk,
  apron: otherSelfsColours.apron,
  apronShade: otherSelfsColours.apronShade,
  scarf: otherSelfsColours.rose,
  paintFish: paintBones,
})
