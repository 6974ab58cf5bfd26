/*
 * Describes the story's people as data for the doll painter: colours, a usual face, and functions
 * for hair and clothes. Those functions are called layer by layer, with hair behind first, then
 * the garment, then the front hair over a finished face. Their numbers are in the doll's own
 * measures, with the feet at 0 and the middle of the head at -372, so they must agree with the
 * body drawn there. The doll also sets lean and tilt beforehand, which is why nothing here turns
 * the pen for them. Only the tailor brings a back view of hair and garment.
 */
import type { Pen } from '../../kit/canvas.ts'
import {
  blush,
  deep,
  gold,
  lilac,
  line,
  mix,
  paper,
  paperShade,
  rose,
  shade,
  slate,
  stone,
  teal,
  water,
  wine,
} from '../../kit/palette.ts'
import { blob, fillShape, oval, part, stroke } from '../../portraits/parts.ts'
import { type DollLook, gown } from './doll.ts'

/** Yuro. Her hair looks like a ruffled bed. */
const pillow = '#F6B8CC'
export const yuro: DollLook = {
  hair: pillow,
  sleeve: paper,
  legs: '#FFD9B8',
  shoes: rose,
  eyes: 'awake',
  mouth: 'smile',
  // Reaches about 130 to either side, while the face ends at 92, so the tufts still show once the
  // head is painted over them.
  hairBehind(pen) {
    part(
      pen,
      blob([
        -104, -392, -128, -452, -92, -446, -96, -498, -50, -482, -20, -520, 16, -486, 62, -512, 66, -466, 118,
        -470, 98, -416, 132, -378, 100, -352, 114, -306, 70, -308, 0, -296, -70, -306, -116, -314, -102, -354,
        -134, -372,
      ]),
      pillow,
      dark => {
        fillShape(pen, blob(-140, -380, -60, -330, 60, -320, 120, -340, 120, -280, -140, -280), dark)
      },
    )
  },
  body: gown(paper, 78, -78, (pen, dark) => {
    // The stripes spread with the skirt: the outermost goes from 34.8 at the top to 69.6 near the
    // hem.
    for (const x of [-58, -30, 0, 30, 58]) stroke(pen, rose, 7, x * 0.6, -280, x * 1.2, -60)
    // Laid after the stripes, whereas the gown's own shade comes before them.
    fillShape(pen, blob(-100, -270, -52, -262, -62, -50, -110, -50), mix(dark, rose, 0.2))
  }),
  // The fringe is painted over the eyes, so its gaps matter: it rises to about -412 near x 50 and
  // -44, and the eyes at 40 and -40 have their tops at -383. Longer locks there would cover them.
  hairFront(pen) {
    part(
      pen,
      blob([
        -98, -376, -104, -430, -58, -474, 0, -482, 58, -474, 104, -430, 98, -372, 82, -396, 66, -382, 50,
        -412, 26, -392, 4, -424, -18, -394, -44, -414, -58, -384, -80, -398,
      ]),
      pillow,
      (dark, bright) => {
        stroke(pen, bright, 9, -62, -440, -40, -460, -14, -466)
        stroke(pen, dark, 6, 4, -424, 6, -448, 18, -462)
        stroke(pen, dark, 6, 50, -412, 52, -436, 46, -450)
      },
    )
    // hair that stands up
    part(pen, blob(-8, -470, -34, -520, -6, -512, 8, -546, 22, -508, 46, -520, 30, -470), pillow)
  },
}

/** Dode, always asleep, with very long hair. */
const dusk = '#5A4A86'
export const dode: DollLook = {
  hair: dusk,
  sleeve: lilac,
  legs: paperShade,
  shoes: slate,
  eyes: 'asleep',
  mouth: 'small',
  // Hangs down to -70, below the hips at -96. Legs and gown are painted afterwards, so the length
  // shows only beside and between them.
  hairBehind(pen) {
    part(
      pen,
      blob([
        -100, -390, -78, -462, 0, -484, 78, -462, 100, -390, 112, -260, 118, -130, 84, -70, 40, -86, 0, -70,
        -44, -88, -88, -70, -118, -130, -112, -260,
      ]),
      dusk,
      (dark, bright) => {
        fillShape(pen, blob(-140, -300, -66, -300, -70, -50, -140, -50), dark)
        for (const x of [-64, 74]) stroke(pen, dark, 6, x, -300, x * 1.1, -200, x * 1.05, -100)
        stroke(pen, bright, 7, 92, -290, 100, -220, 98, -160)
      },
    )
  },
  body: gown(lilac, 72, -76, (pen, dark, bright) => {
    // The light panel goes first and the buttons on top of it.
    fillShape(pen, blob(-16, -276, 16, -276, 22, -60, -22, -60), bright)
    for (const y of [-236, -200, -164]) fillShape(pen, oval(0, y, 6), dark)
  }),
  hairFront(pen) {
    part(
      pen,
      blob([
        -98, -356, -108, -430, -58, -476, 0, -484, 58, -476, 108, -430, 98, -356, 84, -390, 62, -404, 0, -410,
        -62, -404, -84, -390,
      ]),
      dusk,
      (dark, bright) => {
        stroke(pen, bright, 9, -66, -434, -30, -460, 16, -460)
        for (const x of [-44, -8, 30]) stroke(pen, dark, 5, x, -408, x + 2, -420, x + 6, -432)
      },
    )
    // a nightcap
    part(
      pen,
      blob(-92, -430, -60, -500, 20, -540, 96, -520, 142, -462, 128, -440, 92, -474, 92, -430, 0, -446),
      teal,
      (dark, bright) => {
        // The stripes lean to the right, the way the cap falls.
        for (const x of [-50, 0, 50]) stroke(pen, bright, 10, x - 10, -430, x + 4, -480, x + 40, -530)
        fillShape(pen, blob(-100, -440, -60, -500, -50, -440), dark)
      },
    )
    // The brim follows the cap to cover its lower edge, and the bobble then sits on the tip that
    // hangs down at the right.
    part(pen, blob(-100, -414, -96, -440, 0, -456, 96, -440, 100, -414, 0, -430), paper)
    part(pen, oval(138, -440, 18), paper)
  },
}

/** The tailor: thin, in black and ivory. */
const ivory = '#FFF6E2'
/**
 * The principal's legs, shoes and mortarboard use this too, so a change shows on both.
 */
const black = '#3A2B46'
/**
 * The one look here with a skin of its own, which also makes the head mix its forehead shade from
 * that tone instead of taking the palette's.
 */
export const vika: DollLook = {
  skin: '#F7E3D8',
  hair: black,
  sleeve: black,
  legs: black,
  shoes: black,
  eyes: 'narrow',
  mouth: 'flat',
  long: 1.7,
  // The bun rises to -538, and the front hair painted later ends at -484, so the upper part stays
  // in view above it.
  hairBehind(pen) {
    part(pen, oval(0, -500, 44, 38), black, (_, bright) =>
      stroke(pen, bright, 6, -20, -510, 0, -524, 18, -516),
    )
    // the needle in it
    stroke(pen, line, 12, -74, -470, 78, -540)
    // The same points twice, first 12 wide and then 5, leave an edge of 3.5 on either side. Move
    // one stroke and the other has to follow.
    stroke(pen, stone, 5, -74, -470, 78, -540)
    part(pen, oval(80, -541, 9), rose)
  },
  body(pen) {
    // `gown` only returns a painter, hence the second call with the pen. It has to run before the
    // collar and the measure, which lie on the cloth.
    gown(black, 40, -70, (p, _, bright) => {
      fillShape(p, blob(-16, -290, 16, -290, 12, -50, -12, -50), ivory)
      for (const y of [-240, -205, -170, -135]) fillShape(p, oval(0, y, 5), black)
      stroke(p, bright, 5, 34, -250, 32, -180, 30, -100)
    })(pen)
    part(pen, blob(-40, -282, 0, -268, 40, -282, 52, -262, 0, -244, -52, -262), ivory)
    // her measure
    stroke(pen, line, 17, -34, -268, -48, -200, -40, -150)
    // Over a stroke of 17, this leaves an edge of 4 on either side.
    stroke(pen, gold, 9, -34, -268, -48, -200, -40, -150)
  },
  bodyBack: gown(black, 40, -70, (pen, _, bright) => stroke(pen, bright, 5, 0, -262, 2, -160, 0, -60)),
  hairFront(pen) {
    part(
      pen,
      blob([
        -97, -350, -106, -424, -60, -474, 0, -484, 60, -474, 106, -424, 97, -350, 88, -392, 60, -420, 6, -432,
        -60, -420, -88, -392,
      ]),
      black,
      (_, bright) => {
        stroke(pen, bright, 8, -70, -430, -40, -460, 0, -466)
        stroke(pen, bright, 5, 10, -434, 14, -460, 10, -480)
      },
    )
  },
  // Called after the doll has laid a plain oval of hair for the back of the head. Nothing follows
  // to cover the bun, so it sits lower than in front, at -474 instead of -500, and the whole
  // needle is seen.
  hairBack(pen) {
    part(pen, oval(0, -474, 50, 42), black, (_, bright) =>
      stroke(pen, bright, 6, -24, -484, 0, -502, 24, -490),
    )
    stroke(pen, line, 12, -84, -446, 84, -512)
    stroke(pen, stone, 5, -84, -446, 84, -512)
    part(pen, oval(86, -513, 9), rose)
    // Combed up from the nape to the bun: a strand that starts at 50 passes 40 and ends at 20,
    // just where the bun's lower edge is.
    for (const x of [-50, -20, 20, 50])
      stroke(pen, mix(black, paper, 0.2), 5, x, -310, x * 0.8, -380, x * 0.4, -436)
  },
}

/** The principal. */
const plum = '#6B3550'
const blossom = '#F7A8C4'
export const morvent: DollLook = {
  hair: blossom,
  sleeve: plum,
  legs: black,
  shoes: black,
  eyes: 'cross',
  mouth: 'flat',
  long: 1.7,
  hairBehind(pen) {
    part(
      pen,
      blob(-100, -380, -90, -470, 0, -492, 90, -470, 100, -380, 92, -300, 0, -290, -92, -300),
      blossom,
      dark => fillShape(pen, blob(-110, -400, -60, -340, 60, -340, 110, -360, 110, -280, -110, -280), dark),
    )
  },
  body(pen) {
    // A hem of 86 and a bottom of -30 make this wider and longer than the tailor's 40 and -70.
    gown(plum, 86, -30, (p, dark, bright) => {
      stroke(p, dark, 6, 0, -270, 0, -30)
      // Four rows of two, on either side of the dark line where the coat closes.
      for (const y of [-226, -180, -134, -88]) for (const x of [-16, 16]) fillShape(p, oval(x, y, 6), gold)
      stroke(p, bright, 6, 52, -240, 62, -140, 72, -50)
    })(pen)
    part(pen, blob(-44, -286, 0, -262, 44, -286, 34, -306, 0, -296, -34, -306), paper)
    // petals
    for (const [x, y, turn] of [
      [-62, -270, 0.3],
      [-44, -280, -0.5],
      [58, -272, 0.9],
      [44, -284, 0.1],
      [66, -250, -0.4],
    ] as const)
      part(pen, oval(x, y, 13, 8, turn), blush)
  },
  hairFront(pen) {
    part(
      pen,
      blob([
        -98, -352, -108, -426, -58, -476, 0, -486, 58, -476, 108, -426, 98, -352, 92, -392, 70, -418, 36,
        -428, 0, -402, -36, -428, -70, -418, -92, -392,
      ]),
      blossom,
      (dark, bright) => {
        // Starts at the point of the fringe in the middle and runs up as its parting.
        stroke(pen, dark, 6, 0, -402, 0, -440, 0, -478)
        stroke(pen, bright, 8, -66, -434, -44, -456, -18, -464)
      },
    )
    // a mortarboard
    part(pen, blob(-62, -466, 0, -482, 62, -466, 60, -500, 0, -512, -60, -500), black)
    part(
      pen,
      p => {
        // The board needs straight edges and sharp corners, so its path is laid by hand. It only
        // lays the path; the colouring is left to `part`, as with any other shape. Coming after
        // the cap, it covers the cap's top.
        p.beginPath()
        p.moveTo(-120, -512)
        p.lineTo(0, -546)
        p.lineTo(120, -512)
        p.lineTo(0, -484)
        p.closePath()
      },
      black,
      (_, bright) => stroke(pen, bright, 5, -96, -514, 0, -538),
    )
    stroke(pen, line, 10, 4, -516, 86, -500, 92, -452)
    stroke(pen, gold, 5, 4, -516, 86, -500, 92, -452)
    // Covers the end of the cord, which stops at -452.
    part(pen, oval(92, -442, 9, 13), gold)
  },
}

/** The girl with the fish, as a book draws her. */
export const tobrel: DollLook = {
  hair: rose,
  sleeve: deep,
  legs: paperShade,
  shoes: wine,
  eyes: 'plain',
  mouth: 'small',
  hairBehind(pen) {
    // Called from here, the fish lies behind hair, body and legs, tilts along with the head, and
    // is left out when the doll is seen from behind.
    paintFish(pen)
    part(pen, blob(-100, -370, -134, -350, -150, -300, -126, -262, -104, -286, -90, -320), rose, dark =>
      stroke(pen, dark, 7, -112, -344, -130, -312, -124, -280),
    )
    part(pen, oval(-124, -268, 15, 10, 0.4), gold)
    // Covers the root of the tail of hair, so it has to come after it.
    part(pen, blob(-98, -380, -84, -462, 0, -484, 84, -462, 98, -380, 84, -312, 0, -300, -84, -312), rose)
  },
  body(pen) {
    gown(deep, 74, -78)(pen)
    part(pen, blob(-34, -236, 34, -236, 54, -84, 0, -74, -54, -84), paper, () =>
      fillShape(pen, blob(-14, -150, 16, -150, 14, -120, -12, -120), blush),
    )
    part(pen, blob(-60, -288, 0, -304, 60, -288, 58, -262, 0, -246, -58, -262), wine, dark =>
      stroke(pen, dark, 7, -44, -274, 0, -260, 44, -276),
    )
    // The loose end of the scarf, painted last so that it hangs over both the scarf and the apron.
    part(pen, blob(24, -262, 52, -262, 62, -204, 40, -190, 26, -206), wine)
  },
  hairFront(pen) {
    part(
      pen,
      blob([
        -98, -352, -108, -424, -58, -474, 0, -484, 58, -474, 108, -424, 98, -352, 88, -396, 50, -418, 26,
        -384, 4, -420, -50, -412, -84, -380,
      ]),
      rose,
      (dark, bright) => {
        stroke(pen, bright, 9, -66, -430, -40, -456, -10, -462)
        stroke(pen, dark, 6, 4, -420, 8, -444, 24, -460)
      },
    )
    // Its foot at about -472 lies within the fringe, so the tuft seems to grow out of it.
    part(pen, blob(-12, -472, -10, -510, 22, -536, 50, -516, 30, -514, 14, -474), rose)
  },
}

/**
 * Slants from the tail fin at the lower left to the head at the upper right. The doll later covers
 * the middle, so what shows is mainly the two ends, and the eye at 122 lies clear of her hair,
 * which ends at 108.
 */
function paintFish(pen: Pen) {
  part(pen, blob(-96, -150, -142, -112, -128, -168, -150, -212, -108, -196), shade(water))
  part(
    pen,
    blob(-118, -164, -60, -262, 40, -368, 122, -444, 146, -428, 138, -376, 70, -276, -40, -180),
    water,
    dark => {
      fillShape(pen, blob(-100, -150, 20, -250, 150, -400, 170, -300, 0, -140), paper)
      stroke(pen, dark, 8, 92, -398, 116, -382, 112, -352)
    },
  )
  fillShape(pen, oval(122, -420, 8), line)
}

/** The cook, as a book draws her. */
export const zozuz: DollLook = {
  hair: teal,
  sleeve: paper,
  legs: slate,
  shoes: line,
  eyes: 'glad',
  mouth: 'laugh',
  hairBehind(pen) {
    part(pen, blob(-84, -420, -140, -380, -160, -280, -132, -190, -112, -250, -96, -300), teal, dark =>
      stroke(pen, dark, 7, -116, -380, -140, -310, -134, -230),
    )
    // Goes over the top of the hanging hair, which then seems to come from behind the head.
    part(pen, blob(-98, -380, -84, -462, 0, -484, 84, -462, 98, -380, 84, -312, 0, -300, -84, -312), teal)
  },
  body(pen) {
    gown(paper, 70, -78, (p, dark) => {
      // Two rows of buttons, at -16 and 20, so they are even about the seam at 2 and not about the
      // middle.
      for (const y of [-226, -188, -150]) for (const x of [-16, 20]) fillShape(p, oval(x, y, 6), gold)
      stroke(p, dark, 5, 2, -270, 2, -90)
    })(pen)
    part(pen, blob(-52, -288, 0, -302, 52, -288, 30, -262, 8, -232, -14, -258), blush)
  },
  hairFront(pen) {
    part(
      pen,
      blob([
        -98, -352, -108, -424, -58, -474, 0, -484, 58, -474, 108, -424, 98, -352, 82, -396, 56, -372, 36,
        -412, 8, -378, -18, -414, -46, -376, -66, -408, -86, -384,
      ]),
      teal,
      (_, bright) => stroke(pen, bright, 9, -66, -430, -40, -450, -14, -456),
    )
    // Follows the fringe, so the hat sits on the hair; the darker band comes last and covers the
    // hat's lower edge.
    part(
      pen,
      blob(-88, -430, -116, -520, -60, -570, 0, -552, 60, -574, 118, -524, 90, -430, 0, -446),
      paper,
      dark => {
        stroke(pen, dark, 8, -40, -470, -50, -510, -30, -540)
        stroke(pen, dark, 8, 40, -470, 50, -510, 34, -540)
      },
    )
    part(pen, blob(-92, -418, -90, -450, 0, -466, 90, -450, 92, -418, 0, -434), paperShade)
  },
}
