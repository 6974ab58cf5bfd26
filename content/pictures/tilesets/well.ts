/*
 * Builds the table of painters for everything in the well, joining those of the ground, the shaft
 * and the beams to its own. Painters made with `strip` vary their picture by an index, those made
 * with `thing` measure from width and height, and those made with `afloat` draw around a middle
 * point and are tilted as a whole. Curved lines go through `stroke`, while `dim` colours the
 * things that float far from a lamp. Random shapes come from seeded dice, so the order in which
 * numbers are drawn is part of the picture.
 */
import { crisp, dice, type Pen, type Picture, sheet, soft } from '../kit/canvas.ts'
import {
  blush,
  brass,
  deep,
  fade,
  gold,
  light,
  lilac,
  line,
  mix,
  night,
  paper,
  paperShade,
  regions,
  rose,
  shade,
  slate,
  stone,
  teal,
  water,
  wine,
} from '../kit/palette.ts'
import { box, circle, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { halo, strip, thing } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { mushroom } from './mushroom.ts'
import { mossLit, wellGround } from './wellGround.ts'
import { beams, shaft } from './wellShaft.ts'

/**
 * The region's odd colour serves as lamplight here: the warm glow, the lantern and the eyes share
 * it.
 */
const { odd: lamp, dark, lit } = regions.well
/** Things far from any lamp take on the evening's blue. */
const dim = (colour: string) => mix(colour, mix(deep, lilac, 0.3), 0.38)
/**
 * Dimmed for the floating bucket; the signs use the same brown undimmed.
 */
const wood = dim('#C98B5E')
const cap = mix(water, paper, 0.25)
const root = mix(lit, dark, 0.35)

/**
 * The path is a starting point followed by groups of four numbers, a control point and an end,
 * each curve going on from the last end. Its length must therefore be 2 plus a multiple of 4: 6
 * numbers give one curve, 10 give two. The compiler does not check this, and the canvas silently
 * skips a curve with a missing number. Colour and line width stay set on the pen afterwards.
 */
function stroke(pen: Pen, colour: string, width: number, ...path: number[]) {
  pen.strokeStyle = colour
  pen.lineWidth = width
  pen.beginPath()
  pen.moveTo(path[0]!, path[1]!)
  for (let i = 2; i < path.length; i += 4)
    pen.quadraticCurveTo(path[i]!, path[i + 1]!, path[i + 2]!, path[i + 3]!)
  pen.stroke()
}

/** Roots and threads of moss that hang from a ceiling. */
function rootlets(pen: Pen, i: number) {
  const chance = dice(i * 7 + 91)
  for (let n = 0; n < 5; n++) {
    const x = 5 + n * 9.5
    const long = 9 + chance() * 26
    const lean = (chance() - 0.5) * 12
    // Moss and root alternate, and the next tile swaps them: an even i has moss at n = 0, 2 and 4,
    // an odd one at 1 and 3.
    const green = n % 2 === i % 2
    stroke(pen, green ? mossLit : root, green ? 2 : 2.6, x, -2, x + lean, long * 0.6, x + lean * 0.4, long)
    if (green) put(pen, circle(x + lean * 0.4, long, 2.2), light(mossLit, 0.6), false)
  }
}

/** A hollow in the shaft's wall, with a sill of bricks round it. */
function hollow(pen: Pen, w: number, h: number) {
  // One outline serves both the bricks and the opening, grown by `rim` at the sides and the
  // bottom. At the crown it grows less, because the curve reaches only three quarters of the way
  // to its control points: the top lies at 21.5 for rim 0 and at 13.25 for rim 11.
  const arch =
    (rim: number): Shape =>
    p => {
      p.beginPath()
      p.moveTo(18 - rim, h - 18 + rim)
      p.lineTo(18 - rim, 62)
      p.bezierCurveTo(18 - rim, 8 - rim, w - 18 + rim, 8 - rim, w - 18 + rim, 62)
      p.lineTo(w - 18 + rim, h - 18 + rim)
      p.closePath()
    }
  const brick = mix(deep, lilac, 0.35)
  const dusk = mix(night, deep, 0.18)
  put(pen, arch(11), brick, false)
  inside(pen, arch(11), () => {
    for (let i = 0; i <= 14; i++) {
      // Runs from pi to 2 pi, the upper half circle on a canvas, where y grows downwards. At i = 7
      // it is 1.5 pi, straight up.
      const turn = Math.PI * (1 + i / 14)
      stroke(
        pen,
        shade(brick),
        1.6,
        w / 2,
        66,
        w / 2,
        66,
        w / 2 + Math.cos(turn) * 90,
        66 + Math.sin(turn) * 90,
      )
    }
    for (let y = 74; y < h; y += 13) {
      pen.fillStyle = shade(brick)
      pen.fillRect(0, y, w, 1.6)
    }
  })
  // Goes on after the joints and covers their inner parts, so that they remain only in the ring of
  // bricks.
  put(pen, arch(0), dusk, shade(brick, 2))
  put(pen, box(4, h - 19, w - 8, 10, 3), light(brick, 0.15), shade(brick, 2))
}

/** Fills the middle of two tiles, so that it can turn without losing a corner. */
const afloat =
  (paint: (pen: Pen) => void, tilt = 0): StampPainter =>
  ({ width, height }) =>
    crisp(
      width * tileSize,
      height * tileSize,
      pen => {
        // The origin moves to the middle before the turn, so the picture spins about its own
        // centre and painters use coordinates on both sides of 0. The tilt is in radians,
        // clockwise when positive.
        pen.translate((width * tileSize) / 2, (height * tileSize) / 2)
        pen.rotate(tilt)
        paint(pen)
      },
      { outline: mix(line, deep, 0.45) },
    )

/** A drop swells, lets go and, weighing nothing, takes its time. */
const drip = (stamp: { width: number }): Picture =>
  sheet(
    Array.from({ length: stamp.width }, (_, i) =>
      crisp(
        tileSize,
        tileSize,
        pen => {
          const swollen = Math.min(1, (i + 1) / 3)
          // The drop hangs at 2 for the three frames in which it swells, then sinks 8 a frame: 10
          // at i = 3, 18 at i = 4.
          const y = i < 3 ? 2 : 2 + (i - 2) * 8
          put(pen, circle(24, y, 1.4 + swollen * 1.6, 1.6 + swollen * 2.2), water, false)
          put(pen, circle(23.4, y - 1, 1), paper, false)
        },
        { outline: i === stamp.width - 1 ? false : deep },
      ),
    ),
  )

function fishSign(pen: Pen, x: number, y: number) {
  put(
    pen,
    p => {
      p.beginPath()
      p.moveTo(x + 37, y)
      p.bezierCurveTo(x + 22, y - 18, x - 10, y - 16, x - 24, y - 3)
      p.lineTo(x - 38, y - 14)
      p.lineTo(x - 34, y)
      p.lineTo(x - 38, y + 14)
      p.lineTo(x - 24, y + 3)
      p.bezierCurveTo(x - 10, y + 16, x + 22, y + 18, x + 37, y)
    },
    '#C98B5E',
  )
  stroke(pen, shade('#C98B5E'), 1.6, x - 16, y + 5, x, y + 8, x + 16, y + 6)
  put(pen, circle(x + 20, y - 3, 3), paper)
  put(pen, circle(x + 21, y - 3, 1.2), line, false)
}

/**
 * The ground's painters are spread in first, so a key of the same name further down would replace
 * one of them.
 */
export const wellPainters: StampPainters = {
  ...wellGround,
  shaft,
  beams,
  glow: halo(mix(water, paper, 0.2), 0.55),
  glowWarm: halo(lamp, 0.5),
  hanging: strip((pen, i) => rootlets(pen, i), line),
  roots: strip((pen, i) => {
    stroke(pen, root, 4, 10 + i * 6, -2, 30 - i * 8, 18, 16 + i * 7, 30)
    stroke(pen, root, 2.6, 22, 12, 34, 18, 36 - i * 3, 38)
  }, line),
  tufts: strip((pen, i) => {
    const chance = dice(i + 31)
    for (let n = 0; n < 6; n++) {
      const x = 7 + n * 7 + chance() * 3
      // Between 6 and 14 tall at i = 0, with the upper limit rising by 2 for each further tile.
      const tall = 6 + chance() * (8 + i * 2)
      stroke(
        pen,
        n % 2 ? mossLit : shade(mossLit),
        2.4,
        x,
        49,
        x + 1,
        48 - tall * 0.6,
        x + (chance() - 0.5) * 10,
        48 - tall,
      )
    }
  }, line),
  mushrooms: strip((pen, i) => {
    // Odd tiles swap the two places: the larger stands at 16 and the smaller at 34 when i is even,
    // at 30 and 12 when it is odd.
    mushroom(pen, 16 + (i % 2) * 14, 48, 13 + i * 3, 9 + (i % 3) * 1.5, cap)
    mushroom(pen, 34 - (i % 2) * 22, 48, 7 + i, 6, i === 2 ? blush : cap)
  }, line),
  mushroomTall: thing((pen, _, h) => {
    mushroom(pen, 70, h, 24, 13, blush)
    mushroom(pen, 40, h, 54, 25, cap)
    mushroom(pen, 14, h, 16, 9, cap)
  }),
  lantern: thing((pen, w) => {
    // Chain and flame follow w, but roof, glass and base have fixed places around x = 24, so they
    // line up only at a width of 48.
    stroke(pen, slate, 2.4, w / 2, -2, w / 2, 20, w / 2, 38)
    put(pen, polygon(10, 48, 13, 36, 19, 42, 29, 42, 35, 36, 38, 48), wine)
    put(pen, box(13, 48, 22, 26, 5), lamp)
    put(pen, circle(w / 2, 62, 6, 8), paper, false)
    pen.fillStyle = line
    pen.fillRect(18, 56, 2.4, 3.4)
    pen.fillRect(28, 56, 2.4, 3.4)
    put(pen, box(11, 73, 26, 5, 2), wine)
  }),
  signRight: thing((pen, w, h) => {
    put(pen, box(w / 2 - 4, 40, 8, h), shade('#C98B5E'))
    fishSign(pen, w / 2, 34)
    mushroom(pen, w / 2 + 20, h, 9, 7, cap)
  }),
  signUp: thing((pen, w, h) => {
    put(pen, box(w / 2 - 3, 40, 7, h), shade('#C98B5E'))
    // The post has to be painted before this, since everything after it is turned too. A quarter
    // turn to the left points the fish's nose upwards: 37 to the right of its middle becomes 37
    // above 44, at y = 7.
    pen.translate(w / 2, 44)
    pen.rotate(-Math.PI / 2)
    fishSign(pen, 0, 0)
  }),
  rootsLong: thing((pen, w, h) => {
    stroke(pen, root, 9, 30, -4, 66, 50, 44, 96, 30, 130, 52, h - 24)
    stroke(pen, root, 6, 80, -4, 60, 40, 92, 84, 116, 110, 100, 134)
    stroke(pen, root, 4, 46, 90, 14, 110, 18, 150)
    stroke(pen, light(root, 0.2), 1.6, 30, -4, 64, 50, 42, 94)
    // These are the ends of the three roots above; move a root's end and its bead has to move with
    // it.
    for (const [x, y] of [
      [52, h - 24],
      [18, 150],
      [100, 134],
    ] as const)
      put(pen, circle(x, y, 3), light(mossLit, 0.5))
    pen.clearRect(0, h, w, 9)
  }),
  drip,
  fishbone: thing((pen, w) => {
    stroke(pen, paperShade, 2.6, 20, 26, w / 2, 20, w - 20, 26)
    // Ribs shorten towards the head, from 21 at i = 0 (14 to 35) to 13 at i = 4 (18 to 31).
    for (let i = 0; i < 5; i++)
      stroke(pen, paperShade, 2, 34 + i * 8, 14 + i, 38 + i * 8, 24, 34 + i * 8, 35 - i)
    put(pen, polygon(8, 14, 21, 26, 8, 36), paperShade)
    put(pen, circle(w - 16, 26, 10, 9), paperShade)
    put(pen, circle(w - 14, 24, 2.4), line, false)
  }),
  spoon: thing((pen, w) => {
    stroke(pen, stone, 4, 14, 34, 40, 24, w - 28, 18)
    put(pen, circle(w - 20, 15, 12, 8, -0.3), stone)
    put(pen, circle(w - 21, 14, 8, 4.4, -0.3), slate, false)
  }),
  bucket: afloat(pen => {
    stroke(pen, slate, 2.4, -19, -14, 0, -44, 19, -14)
    const pail = polygon(-21, -16, 21, -16, 15, 22, -15, 22)
    put(pen, pail, wood)
    // Clipping to the pail lets the hoops be plain bars 48 wide, though the pail narrows from 42
    // to 30.
    inside(pen, pail, () => {
      for (const x of [-8, 5]) stroke(pen, shade(wood), 1.6, x, -16, x, 0, x * 0.8, 22)
      put(pen, box(-24, -6, 48, 5), slate, false)
      put(pen, box(-24, 10, 48, 5), slate, false)
    })
    put(pen, circle(0, -16, 21, 5), water)
  }, 0.5),
  teacup: afloat(pen => {
    // The same path is drawn twice, and the thinner stroke leaves (7 - 3.4) / 2 = 1.8 of dark on
    // either side. The bowl comes later and hides both ends.
    stroke(pen, line, 7, 15, -6, 32, -6, 14, 8)
    stroke(pen, dim(paper), 3.4, 15, -6, 32, -6, 14, 8)
    const bowl: Shape = p => {
      p.beginPath()
      p.moveTo(-19, -12)
      p.quadraticCurveTo(-16, 18, 0, 18)
      p.quadraticCurveTo(16, 18, 19, -12)
    }
    put(pen, bowl, dim(paper))
    put(pen, circle(0, -12, 19, 4.4), dim(brass))
    // drops of tea above it
    put(pen, circle(-2, -27, 6, 4.4), dim(brass))
    put(pen, circle(9, -35, 3), dim(brass))
    for (const x of [-8, 0, 8]) put(pen, circle(x, 2, 2.6), dim(rose), false)
  }, -0.35),
  boot: afloat(pen => {
    const leather = dim(wine)
    put(
      pen,
      p => {
        p.beginPath()
        p.moveTo(-14, -28)
        p.lineTo(6, -28)
        p.lineTo(7, 2)
        p.quadraticCurveTo(28, 4, 27, 18)
        p.lineTo(-15, 18)
        p.closePath()
      },
      leather,
    )
    put(pen, box(-17, 16, 46, 6, 2), slate)
    put(pen, box(-17, -32, 26, 9, 4), dim(paperShade))
    for (const y of [-16, -8, 0]) stroke(pen, dim(paper), 2, -2, y, 2, y + 2, 7, y)
    put(pen, circle(-6, -36, 4), light(stone, 0.3))
  }, 0.25),
  boat: afloat(pen => {
    const sheetOf = dim(paper)
    put(pen, polygon(-14, 2, 0, -26, 14, 2), shade(sheetOf))
    put(pen, polygon(0, 2, 0, -26, 14, 2), sheetOf)
    put(pen, polygon(-33, -6, -12, 2, 12, 2, 33, -6, 19, 16, -19, 16), sheetOf)
    stroke(pen, shade(sheetOf), 1.4, -14, 9, 0, 10, 14, 9)
  }, 0.12),
  umbrella: afloat(pen => {
    stroke(pen, line, 5, 0, -24, 0, 10, 0, 24, 0, 34, 9, 28)
    stroke(pen, dim(brass), 2.6, 0, -24, 0, 10, 0, 24, 0, 34, 9, 28)
    const canopy: Shape = p => {
      p.beginPath()
      p.moveTo(-33, 0)
      p.bezierCurveTo(-30, -42, 30, -42, 33, 0)
      p.quadraticCurveTo(22, -7, 11, 0)
      p.quadraticCurveTo(0, -7, -11, 0)
      p.quadraticCurveTo(-22, -7, -33, 0)
    }
    put(pen, canopy, dim(teal))
    inside(pen, canopy, () => {
      // Reaches above the crown and below the hem, and the clip trims it to both. At the hem it is
      // as wide as the middle scallop, from -11 to 11.
      put(pen, polygon(0, -34, -11, 2, 11, 2), dim(paper), false)
    })
  }, 0.6),
  coins: afloat(pen => {
    for (const [x, y, size, tall] of [
      [-20, -8, 8, 7],
      [6, -20, 7, 3],
      [18, 6, 8, 8],
      [-6, 18, 7, 5],
    ] as const) {
      put(pen, circle(x, y, size, tall, 0.3), dim(brass))
      put(pen, circle(x - 1, y - 1, size * 0.7, tall * 0.6, 0.3), dim(gold), false)
    }
  }),
  sock: afloat(pen => {
    const knit: Shape = p => {
      p.beginPath()
      p.moveTo(-12, -30)
      p.lineTo(8, -30)
      p.lineTo(8, 0)
      p.quadraticCurveTo(28, 8, 24, 20)
      p.quadraticCurveTo(8, 28, -12, 12)
      p.closePath()
    }
    put(pen, knit, dim(rose))
    inside(pen, knit, () => {
      for (let y = -22; y < 24; y += 11) put(pen, box(-20, y, 60, 5), dim(paper), false)
    })
  }, -0.4),
  drops: ({ width, height }) =>
    crisp(
      width * tileSize,
      height * tileSize,
      pen => {
        for (const [x, y, size] of [
          [26, 30, 8],
          [58, 22, 4],
          [66, 58, 6],
          [38, 70, 3],
        ] as const) {
          put(pen, circle(x, y, size, size * 0.9, 0.4), mix(water, paper, 0.2), false)
          // Offsets grow with the drop, so all sizes are lit alike: at size 8 the darker core
          // moves 1.6 right and 2 down, the glint 2.8 left and up.
          put(pen, circle(x + size * 0.2, y + size * 0.25, size * 0.66, size * 0.5, 0.4), water, false)
          put(pen, circle(x - size * 0.35, y - size * 0.35, size * 0.24), paper, false)
        }
      },
      { outline: deep },
    ),
  alcove: thing((pen, w, h) => hollow(pen, w, h)),
  alcoveTeapot: thing((pen, w, h) => {
    hollow(pen, w, h)
    const pot = dim(teal)
    // The belly is 20 tall from its middle, so it ends at h - 20, just above the sill that
    // `hollow` begins at h - 19.
    const [x, y] = [w / 2, h - 40]
    stroke(pen, pot, 4, x - 20, y - 10, x - 40, y - 8, x - 20, y + 8)
    put(pen, polygon(x + 14, y + 6, x + 30, y - 18, x + 37, y - 15, x + 22, y + 12), pot)
    put(pen, circle(x, y, 23, 20), pot)
    put(pen, circle(x, y - 21, 4), dim(gold))
    stroke(pen, shade(pot), 2, x - 16, y - 12, x, y - 6, x + 16, y - 12)
    for (const dx of [-8, 8]) stroke(pen, line, 2, x + dx - 4, y, x + dx, y + 4, x + dx + 4, y)
  }),
  eyes: thing(pen => {
    for (const x of [15, 33]) {
      put(pen, circle(x, 24, 6, 7), lamp, false)
      put(pen, circle(x, 24, 1.8, 6), line, false)
    }
  }),
  motes: ({ width, height }) =>
    soft(width * tileSize, height * tileSize, pen => {
      const chance = dice(12)
      for (let i = 0; i < 34; i++) {
        pen.fillStyle = fade(i % 3 ? paper : cap, 0.35 + chance() * 0.5)
        const size = chance() < 0.25 ? 2 : 1
        // Rounded down to whole pixels, so that a mote does not blur over its neighbours. The
        // field is fixed at 220 by 364, whatever the stamp's size.
        pen.fillRect(10 + Math.floor(chance() * 220), 10 + Math.floor(chance() * 364), size, size)
      }
    }),
}
