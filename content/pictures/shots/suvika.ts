/*
 * Paints sewing things that fly or stab, a veil, a giant rabbit, a chain and a gap in a seam, and
 * gathers them by name for the game. What hurts is mostly painted twice, first a little larger in
 * `danger` and then in its own colour, so the rim is what the second coat leaves uncovered. The
 * rabbit is built from back to front, and the moving shots take their movement from `time` alone.
 */
import type { Pen } from '../kit/canvas.ts'
import { danger, gold, light, line, mix, paper, rose, shade, stone, wine } from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put, type Shape, wave } from '../kit/shapes.ts'
import { standing } from '../props/kit.ts'
import { ray, spinning } from './kit.ts'
import type { Shot, Shots } from './shot.ts'

const steel = '#DDE2F0'
const wool = '#E9DDF2'
const ink = '#6A2C4E'

/** Point up, as long as said. What hurts has a yellow rim. */
function needle(pen: Pen, x: number, foot: number, long: number, thick: number): void {
  // Wider by `more` on either side and higher by three times that, with the foot left at the same
  // height. For 4 thick and 96 long, 1.6 gives 5.6 to either side at the foot and a tip at -100.8
  // instead of -96, so the rim thins upwards.
  const blade = (more: number): Shape =>
    polygon(x - thick - more, foot + 4, x, foot - long - more * 3, x + thick + more, foot + 4)
  fill(pen, blade(1.6), danger)
  put(pen, blade(0), steel)
  fill(pen, polygon(x, foot + 4, x, foot - long, x + thick, foot + 4), shade(steel))
  fill(
    pen,
    polygon(x - thick * 0.3, foot - long * 0.7, x, foot - long, x + thick * 0.3, foot - long * 0.7),
    danger,
  )
  fill(pen, circle(x, foot - long * 0.3, thick * 0.3, thick * 1.1), line)
}

/** Two blades for wings: they open and shut. */
const scissors: Shot = {
  size: [72, 64],
  frames: 6,
  speed: 3,
  paint(pen, time) {
    // In degrees, as `at` takes them. With `wave` between -1 and 1, each blade turns 10 to 58 away
    // from the middle.
    const open = 34 + wave(time) * 24
    for (const side of [-1, 1])
      at(pen, 0, 3, side * open, () => {
        const wing = polygon(-2, 0, side * 4, -9, side * 1.4, -17, -1.4, -8)
        draw(pen, wing, danger, 3)
        put(pen, wing, steel)
        put(pen, circle(side * -3.4, 7, 4.2, 4.6), rose)
        fill(pen, circle(side * -3.4, 7, 1.8, 2), line)
      })
    fill(pen, circle(0, 3, 1.8), gold)
  },
}

/** A button. */
const button: Shot = {
  size: [38, 38],
  paint(pen) {
    fill(pen, circle(0, 0, 8.6), danger)
    put(pen, circle(0, 0, 7.4), wine)
    draw(pen, circle(0, 0, 5.2), light(wine, 0.3), 1.2)
    for (const [x, y] of [
      [-1.8, -1.8],
      [1.8, -1.8],
      [-1.8, 1.8],
      [1.8, 1.8],
    ] as const)
      fill(pen, circle(x, y, 1), paper)
  },
}

/** A pincushion. */
const cushion: Shot = {
  size: [52, 52],
  paint(pen) {
    for (const turn of [0, 60, 120, 180, 240, 300])
      at(pen, 0, 0, turn, () => {
        fill(pen, polygon(-1.8, -6, 0, -13, 1.8, -6), danger)
        fill(pen, polygon(-0.9, -6, 0, -11.6, 0.9, -6), steel)
      })
    // After the pins, so that the ball of 7.4 hides their roots, which begin at 6.
    put(pen, circle(0, 0, 7.4), rose)
    fill(pen, circle(-2, -2.4, 3, 2.2), light(rose, 0.5))
  },
}

/** A giant rabbit without eyes. */
const giantRabbit = standing([416, 572], pen => {
  // A function, so that the shaded arm can be painted before the body and the other one after it,
  // in front.
  const arm = (side: number) =>
    put(pen, circle(side * 74, -92, 20, 46, side * -0.5), side < 0 ? shade(wool) : wool)
  const ear = (side: number, turn: number) =>
    at(pen, side * 30, -202, turn, () => {
      put(pen, circle(0, -34, 17, 46), side < 0 ? shade(wool) : wool)
      fill(pen, circle(0, -30, 8, 32), mix(rose, wool, 0.35))
    })
  ear(-1, -12)
  ear(1, 34)
  for (const side of [-1, 1]) put(pen, circle(side * 46, -18, 38, 19), shade(wool))
  arm(-1)
  const body = circle(0, -76, 74, 74)
  put(pen, body, wool)
  inside(pen, body, () => {
    fill(pen, circle(-76, -60, 50, 90), shade(wool))
    fill(pen, circle(14, -60, 44, 50), light(wool, 0.5))
  })
  // a patch, and a seam that gives
  put(pen, polygon(22, -66, 52, -72, 56, -44, 26, -38), mix(rose, wool, 0.2))
  const stitches = (path: Shape) => {
    // The dashes must not stay on the pen, or the mouth, stroked later, would be broken up too.
    pen.save()
    pen.setLineDash([5, 4])
    draw(pen, path, ink, 2)
    pen.restore()
  }
  stitches(polygon(25, -63, 49, -68, 53, -47, 29, -41))
  stitches(curve(-6, -140, -16, -80, -4, -8))
  arm(1)
  const head = circle(0, -172, 62, 50)
  put(pen, head, wool)
  inside(pen, head, () => {
    fill(pen, circle(-64, -160, 40, 60), shade(wool))
    fill(pen, circle(18, -160, 30, 20), light(wool, 0.5))
  })
  for (const x of [-16, 34])
    for (const turn of [-42, 42]) at(pen, x, -178, turn, () => fill(pen, box(-9, -1.8, 18, 3.6), ink))
  put(pen, circle(10, -162, 6, 4.4), rose)
  draw(pen, curve(10, -157, 10, -148, 0, -148), ink, 2)
  draw(pen, curve(10, -157, 10, -148, 20, -148), ink, 2)
})

const chain = standing([44, 560], pen => {
  for (let i = 0; i < 21; i++) {
    // Links go up in steps of 13: rings for even `i`, links seen from the side for odd. A side
    // link is 16 high and so laps over the rings next to it. An odd number of links, 21, gives a
    // ring at both ends.
    const y = -9 - i * 13
    if (i % 2) put(pen, box(-2.4, y - 8, 4.8, 16, 2.4), shade(stone))
    else {
      draw(pen, circle(0, y, 6, 8), line, 5)
      draw(pen, circle(0, y, 6, 8), stone, 3)
    }
  }
})

/** A gap between two stitches, with daylight behind it. */
const gap = standing(
  [104, 168],
  (pen, time) => {
    const wide = 15 + wave(time) * 1.4
    const slit: Shape = pen => {
      pen.beginPath()
      pen.moveTo(0, -80)
      // A quadratic curve bulges half as far as its control point, so the gap is `wide` to either
      // side at its middle, not twice that.
      pen.quadraticCurveTo(wide * 2, -38, 0, 2)
      pen.quadraticCurveTo(-wide * 2, -38, 0, -80)
      pen.closePath()
    }
    draw(pen, slit, ink, 5)
    fill(pen, slit, '#A894B4')
    inside(pen, slit, () => {
      fill(pen, circle(0, -34, wide * 0.8, 34), mix(gold, paper, 0.5))
      fill(pen, circle(0, -32, wide * 0.4, 24), '#FFFFFF')
    })
    for (const y of [-66, -50, -34, -18])
      for (const side of [-1, 1]) {
        // Keeps the stitches close to the edge of the slit while it opens and shuts. At -34 the
        // factor is 0.99 and at -66 about 0.6, so a `wide` of 15 gives 8.9 there.
        const edge = side * wide * (1 - ((y + 38) / 44) ** 2)
        draw(pen, curve(edge, y, edge + side * 5, y - 2, edge + side * 9, y), wine, 2.4)
      }
  },
  { frames: 4, speed: 10 },
)

/** What Suvika sews with, and what she has sewn. */
export const suvikasThings: Shots = {
  suvika_needle: spinning(cushion),
  suvika_butterfly: scissors,
  suvika_thread: spinning(button),
  suvika_flame: standing([76, 248], pen => {
    needle(pen, -8, 0, 96, 4)
    needle(pen, 9, 0, 104, 4)
    needle(pen, 0, 0, 118, 5.4)
  }),
  // shown twice as large: from its place half of it still goes down
  suvika_laser: { ...ray([22, 620], rose), anchorY: 0 },
  // a veil, hemmed
  suvika_shield: {
    size: [248, 248],
    frames: 4,
    speed: 8,
    clear: true,
    paint(pen, time) {
      pen.globalAlpha = 0.26
      fill(pen, circle(0, 0, 59), rose)
      pen.globalAlpha = 0.5
      for (let i = 0; i < 8; i++)
        at(pen, 0, 0, i * 22.5, () => draw(pen, circle(0, 0, 59, 8 + i * 4), paper, 0.8))
      pen.globalAlpha = 0.95
      pen.setLineDash([8, 5])
      // One dash and one space make 13, so over a loop the hem moves on by exactly one pattern and
      // starts again without a jump.
      pen.lineDashOffset = time * 13
      draw(pen, circle(0, 0, 58), paper, 2.6)
      pen.setLineDash([])
    },
  },
  giant_rabbit: giantRabbit,
  rabbit_chain: chain,
  seam: gap,
}
