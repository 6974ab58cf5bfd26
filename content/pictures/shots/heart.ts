/*
 * Draws the ice of Heart's room: the block round her in two layers, scoops, a cone, a shield, a
 * sledge and a soft ice machine. Three helpers carry the common look: scoop paints a shaded round
 * of ice, sprinkles scatters coloured crumbs over it, and ball joins the two in a frozen and a
 * melting state. The two layers of the block use the same size so that they line up. Sprinkles go
 * on after the scoop, which would otherwise hide them.
 */
import { outlines } from '../../../src/spawned/outlines.ts'
import type { Pen } from '../kit/canvas.ts'
import {
  brass,
  danger,
  fade,
  gold,
  light,
  line,
  mix,
  paper,
  rose,
  shade,
  slate,
  teal,
} from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put, wave } from '../kit/shapes.ts'
import { cornersOf, painted } from './kit.ts'
import type { Shots } from './shot.ts'

const ice = '#8FD8E8'
const snow = '#EAF4FF'
const pink = '#FF8FA3'
const wafer = '#E2B06E'

const corners = cornersOf(outlines.parlourBlock)
const block = polygon(...corners)

/** Heart's block of ice; she is seen through it. */
const blockSize = [232, 324] as const

/** Sprinkles. */
function sprinkles(pen: Pen, radius: number): void {
  for (const [i, colour] of [pink, teal, gold, '#B79BE0', pink, gold, teal].entries()) {
    // Scattered without chance, so the crumbs stay put from picture to picture. Each is 2.4
    // radians further round and at a quarter, half or three quarters of the radius: with radius 13
    // the second lands at about (-4.8, 4.4).
    const turn = i * 2.4
    const far = radius * (0.25 + (i % 3) * 0.25)
    at(pen, Math.cos(turn) * far, Math.sin(turn) * far, i * 67, () =>
      fill(pen, box(-2, -0.8, 4, 1.6, 0.8), colour),
    )
  }
}

/** One scoop: round, with a ruffle where the spoon has pressed it down. */
function scoop(pen: Pen, radius: number, colour: string, rim = danger): void {
  // The rim is a disc 1.3 larger underneath. The shading is given in shares of the radius, so
  // scoops of 15.5 and 24 are lit alike.
  fill(pen, circle(0, 0, radius + 1.3), rim)
  fill(pen, circle(0, 0, radius), colour)
  inside(pen, circle(0, 0, radius), () => {
    fill(pen, circle(radius * 0.3, radius * 0.42, radius * 0.95), shade(colour))
    fill(pen, circle(-radius * 0.12, -radius * 0.14, radius * 0.86), colour)
    fill(pen, circle(-radius * 0.42, -radius * 0.46, radius * 0.22, radius * 0.14, -0.7), '#FFFFFF')
  })
}

/** A scoop under glass. `melts`: now it feels a blow. */
const ball = (melts: boolean) =>
  painted(
    [92, 100],
    (pen, time) => {
      const colour = melts ? pink : '#7FB8EA'
      scoop(pen, 15.5, colour, melts ? danger : snow)
      sprinkles(pen, 13)
      // Drips start at y 11, inside the scoop and in its colour, so no seam shows. The return
      // below leaves out the glass and its sparkles, which belong to the frozen state alone.
      if (melts) {
        for (const [x, long] of [
          [-8, 5],
          [0, 8],
          [7, 4],
        ] as const)
          fill(pen, box(x - 2, 11, 4, long + 2 + wave(time, x / 16) * 2, 2), colour)
        return
      }
      draw(pen, circle(0, 0, 19), fade('#FFFFFF', 0.8), 1.4)
      draw(pen, curve(-15, -6, -12, -14, -4, -16), '#FFFFFF', 2)
      for (let i = 0; i < 6; i++) {
        // Six equal sparkles move on by a sixth of the circle in one run, so the end joins the
        // beginning without a jump.
        const turn = ((i + time) / 6) * Math.PI * 2
        fill(pen, circle(Math.cos(turn) * 19, Math.sin(turn) * 19, 1.4), '#FFFFFF')
      }
    },
    { frames: 6, speed: 6 },
  )

/** All that stands and flies in Heart's room. */
export const heartsThings: Shots = {
  heart_frozen_ice: painted(
    blockSize,
    pen => {
      fill(pen, block, fade(mix(ice, '#5A8FD0', 0.35), 0.45))
      inside(pen, block, () => {
        // The left and right planes both start from (7, -74), and the white lines drawn later run
        // along their inner edges; move one and the other must follow. The clip cuts off what
        // reaches past the block.
        fill(pen, polygon(7, -74, -56, -5, -56, 79, -18, 79), fade(snow, 0.28))
        fill(pen, polygon(7, -74, 52, -24, 52, 79, 30, 79), fade('#3E6BB0', 0.3))
        // what was frozen in together with her
        at(pen, -36, 52, 24, () => {
          fill(pen, polygon(-5, -6, 5, -6, 0, 10), fade(wafer, 0.75))
          fill(pen, circle(0, -8, 5.4), fade(pink, 0.75))
        })
        at(pen, 36, 30, -30, () => {
          fill(pen, box(-1.4, -10, 2.8, 16, 1), fade(brass, 0.75))
          fill(pen, circle(0, -12, 4, 5), fade(snow, 0.8))
        })
      })
      // A dark stroke of 3 under a pale one of 1.6 leaves 0.7 of dark on either side, which sets
      // the see-through block off from any background.
      draw(pen, block, line, 3)
      draw(pen, block, snow, 1.6)
      draw(pen, curve(7, -73, -5, 2, -18, 78), '#FFFFFF', 1.4)
      draw(pen, curve(7, -73, 18, 2, 30, 78), '#FFFFFF', 1.2)
      for (const [x, y, wide] of [
        [9, -72, 8],
        [22, -58, 7],
        [-12, -54, 8],
        [36, -42, 6],
        [-34, -30, 8],
      ] as const)
        fill(pen, circle(x, y, wide, 4.4, x > 9 ? 0.8 : -0.8), snow)
    },
    { clear: true },
  ),
  // in front of her bubble, too: so it leaves room for what she says
  heart_frozen_ice_upper: painted(
    blockSize,
    pen => {
      // The streaks keep to the left part of the block.
      draw(pen, curve(-46, -8, -38, -17, -30, -26), '#FFFFFF', 3)
      draw(pen, curve(-50, 4, -35, -12, -20, -29), '#FFFFFF', 2)
      // snow at its feet
      for (let x = -52; x < 54; x += 10) fill(pen, circle(x, 79, 8, 5.4 + (x % 3)), snow)
    },
    { outline: false },
  ),
  heart_ice_ball: ball(false),
  heart_ice_ball_weak: ball(true),
  ice_magic_bullet: painted([84, 84], pen => {
    scoop(pen, 15.5, '#BFE6F5')
    sprinkles(pen, 14)
  }),
  // a cone, point first
  ice_spike: painted([104, 44], pen => {
    const cone = polygon(-12, -7, 21, 0, -12, 7)
    draw(pen, cone, danger, 2.6)
    fill(pen, cone, wafer)
    inside(pen, cone, () => {
      // Each step draws two mirrored strokes, which cross into a waffle pattern. They begin left
      // of the cone and end beyond its edges, and the clip trims them.
      for (let x = -16; x < 22; x += 6)
        for (const lean of [-1, 1])
          draw(pen, curve(x, -8 * lean, x + 5, 0, x + 10, 8 * lean), shade(wafer), 1)
    })
    // Covers the cone's open end: its corners are about 7.3 from this centre, within the radius of
    // 8.8.
    fill(pen, circle(-14, 0, 8.8), danger)
    fill(pen, circle(-14, 0, 7.6), snow)
    fill(pen, circle(-12, 3, 5.4, 4), '#BFDDF2')
    fill(pen, circle(-16, -2.6, 2, 1.4), '#FFFFFF')
  }),
  // shown twice as large, below her feet
  ice_shield: painted(
    [88, 40],
    (pen, time) => {
      const y = -2
      fill(pen, circle(0, y, 20, 5), fade(ice, 0.5))
      draw(pen, circle(0, y, 20, 5), snow, 1.2)
      for (let i = 0; i < 8; i++) {
        // The spikes go round on a flat ellipse, 17 wide and 4 high, which makes the ring look as
        // if seen from the side. One run moves them by an eighth, to the next one's place.
        const turn = ((i + time) / 8) * Math.PI * 2
        const [x, up] = [Math.cos(turn) * 17, Math.sin(turn) * 4]
        fill(pen, polygon(x - 1.6, y + up, x, y + up - 5, x + 1.6, y + up), '#FFFFFF')
      }
    },
    { clear: true, frames: 4, speed: 6, anchorY: 0.9 },
  ),
  heart_snow_ball: painted([112, 112], pen => {
    scoop(pen, 24, snow)
    sprinkles(pen, 22)
    // a bite, by which one sees it turn
    fill(pen, circle(17, -16, 6), '#BFDDF2')
    fill(pen, circle(20, -10, 4), '#BFDDF2')
  }),
  // a sledge with a parcel
  delivery_sledge: painted(
    [176, 96],
    pen => {
      // Both dark strokes come before both pale ones. Drawn piece by piece, the second dark stroke
      // would cut across the first pale one where they meet at (36, 20).
      draw(pen, curve(-38, 20, 20, 23, 36, 20), line, 4.4)
      draw(pen, curve(36, 20, 42, 16, 39, 8), line, 4.4)
      draw(pen, curve(-38, 20, 20, 23, 36, 20), '#DCEBF7', 2.4)
      draw(pen, curve(36, 20, 42, 16, 39, 8), '#DCEBF7', 2.4)
      // The posts reach up to y 10 and the deck, painted next from 6 to 11, hides their ends.
      for (const x of [-26, 0, 24]) put(pen, box(x - 1.6, 10, 3.2, 10), brass)
      put(pen, box(-36, 6, 72, 5, 2), pink)
      put(pen, box(-30, -12, 28, 18, 3), '#FFE3E8')
      for (const x of [-27, -19, -11]) fill(pen, box(x, -11, 4, 16), pink)
      put(pen, box(-32, -15, 32, 4, 2), snow)
      put(pen, polygon(6, -4, 20, -4, 13, 7), wafer)
      put(pen, circle(13, -7, 7), teal)
      fill(pen, circle(11, -9, 2, 1.4), '#FFFFFF')
      draw(pen, curve(36, 8, 42, -6, 36, -12), brass, 1.4)
    },
    { anchorY: 0.94 },
  ),
  // a machine for soft ice
  heart_ice_generator: painted(
    [124, 132],
    (pen, time) => {
      put(pen, box(-21, -24, 42, 44, 8), pink)
      // The same box as the one just painted, so shade and stripe stop at its edge; a change of
      // size has to be made in both.
      inside(pen, box(-21, -24, 42, 44, 8), () => {
        fill(pen, box(10, -30, 20, 60), shade(pink))
        fill(pen, box(-24, -14, 50, 5), paper)
      })
      put(pen, circle(0, -25, 13, 5), snow)
      put(pen, box(-14, -6, 28, 17, 4), slate)
      // The index puts the second tap half a run behind the first, for its lever as well as its
      // ice.
      for (const [i, x] of [-8, 8].entries()) {
        put(pen, box(x - 2.4, -9, 4.8, 9, 1.4), '#DCEBF7')
        at(pen, x, -9, wave(time, i / 2) * 24, () => {
          put(pen, box(-1, -8, 2, 8), brass)
          fill(pen, circle(0, -8, 2.4), i ? teal : gold)
        })
        // The ice grows from 3 towards 10 and then starts again. Over the four pictures the first
        // tap shows 3, 4.75, 6.5 and 8.25, the second 6.5, 8.25, 3 and 4.75.
        fill(pen, box(x - 1.4, 0, 2.8, 3 + 7 * ((time + i / 2) % 1), 1.4), snow)
      }
      fill(pen, circle(0, 15, 3), time < 0.5 ? danger : light(danger, 0.6))
      for (const side of [-1, 1])
        put(pen, polygon(side * 21, -8, side * 29, -14, side * 29, 10, side * 21, 6), rose)
      draw(pen, curve(0, 20, 6, 27, 14, 25), line, 2)
      fill(pen, box(13, 23, 5, 4, 1), slate)
    },
    { frames: 4, speed: 7 },
  ),
}
