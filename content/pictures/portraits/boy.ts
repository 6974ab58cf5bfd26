/*
 * Paints a figure with a lamp on a pole, a striped shirt and a cap whose end hangs to one side,
 * all passed to person as colours and painting functions. Outlines and overlaps come from painting
 * order: a wide dark stroke goes under a narrower coloured one, and bands go last over raw edges.
 */
import { brass, deep, light, line, mix, paper, rose, teal, wine } from '../kit/palette.ts'
import { dressed, slimTrunk } from './clothes.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'
import { person } from './person.ts'

const straw = '#F2C76A'
/** The lamplighter's boy, in a nightcap. */
export const boyPortrait = person({
  above: 10,
  hair: straw,
  iris: deep,
  back: [
    {
      name: 'load',
      pivot: [350, 560],
      paint(pen) {
        // The same line is drawn twice, 21 wide and then 11 wide, which leaves 5 of the dark
        // colour showing on either side as an outline.
        stroke(pen, line, 21, 330, 620, 372, 150)
        stroke(pen, brass, 11, 330, 620, 372, 150)
        // The glow goes down before the lamp, so that it shows only around it.
        fillShape(pen, oval(376, 96, 60, 64), '#FFE9A8')
        part(pen, blob(344, 132, 346, 74, 376, 42, 408, 76, 406, 134), '#FFD76E', () => {
          fillShape(pen, blob(362, 128, 360, 98, 378, 66, 394, 100, 392, 128), '#FFF7DC')
        })
        // Painted last because it covers both the lamp's lower edge and the pole's end at y 150.
        part(pen, blob(338, 142, 342, 128, 410, 128, 414, 142, 396, 156, 356, 156), brass)
      },
    },
  ],
  body(pen) {
    dressed(pen, slimTrunk, teal)
    // These strokes are drawn after dressed has finished, so they lie over the coat. Their ends at
    // 146 and 298 stay just within slimTrunk, which spans 142 to 300 at y 400; a change of trunk
    // needs new ends.
    for (const y of [402, 446, 490, 534]) stroke(pen, paper, 11, 146, y, 222, y + 10, 298, y)
  },
  neck: pen => part(pen, blob(156, 334, 222, 318, 292, 334, 290, 360, 222, 372, 158, 360), light(teal, 0.35)),
  mouth: pen => stroke(pen, line, 6, 206, 284, 228, 302, 250, 280),
  onFace(pen) {
    for (const [x, y] of [
      [160, 262],
      [174, 270],
      [150, 274],
      [278, 262],
      [292, 270],
      [300, 258],
    ] as const)
      fillShape(pen, oval(x, y, 3.4), '#D98A5C')
  },
  fringe(pen) {
    part(
      pen,
      blob([
        112, 224, 110, 150, 222, 100, 336, 150, 336, 226, 318, 250, 306, 190, 282, 214, 262, 176, 232, 206,
        204, 172, 178, 212, 152, 196, 134, 254,
      ]),
      straw,
      (dark, bright) => {
        stroke(pen, dark, 6, 262, 178, 258, 154)
        stroke(pen, dark, 6, 204, 174, 206, 152)
        stroke(pen, bright, 8, 142, 176, 160, 150, 180, 142)
      },
    )
    // The hanging end and the crown are separate shapes and must share this colour to read as one
    // cap.
    const cap = mix(wine, rose, 0.3)
    part(
      pen,
      blob(206, 40, 130, 4, 66, 50, 30, 150, 48, 216, 78, 206, 90, 140, 140, 96, 210, 96),
      cap,
      dark => stroke(pen, dark, 9, 150, 44, 92, 80, 72, 160),
    )
    part(pen, oval(58, 224, 30), paper, dark => stroke(pen, dark, 5, 44, 232, 60, 240, 74, 228))
    // The crown comes after the hanging end and covers the place where that joins it. The paper
    // band below then covers the crown's lower edge.
    part(pen, blob(108, 150, 122, 62, 190, 12, 262, 20, 322, 70, 338, 150, 222, 116), cap, (dark, bright) => {
      stroke(pen, rose, 17, 126, 92, 222, 56, 322, 96)
      stroke(pen, dark, 8, 196, 14, 160, 40, 150, 60)
      stroke(pen, bright, 8, 236, 36, 270, 40, 292, 60)
    })
    part(pen, blob(100, 148, 222, 104, 344, 148, 342, 178, 222, 138, 102, 180), paper)
  },
})
