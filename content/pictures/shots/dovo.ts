/*
 * Draws the great eye in layers, two bullets, a dark thought and a rabbit's door with its light.
 * The eye is split into ball, pupil and lids, each a shot of its own, so that a pupil can move
 * between the other two. Ball and lids both take their size from half, which keeps the lids' rim
 * just outside the ball. The lid shots all go through blink, which asks lids for one degree of
 * openness per picture. Door and light likewise share arch.
 */
import type { Pen } from '../kit/canvas.ts'
import { danger, gold, light, lilac, line, mix, night, paper, rose, shade, wine } from '../kit/palette.ts'
import { box, circle, curve, draw, fill, inside, polygon, put, type Shape, wave } from '../kit/shapes.ts'
import { standing } from '../props/kit.ts'
import { blade, orb, painted } from './kit.ts'
import type { Shot, Shots } from './shot.ts'

const curse = '#7A52B8'
const half = 57

/** The ball of her great eye, behind lids and pupil. */
const ball = (): Shot =>
  painted([240, 240], pen => {
    put(pen, circle(0, 0, half), paper)
    // The clip keeps shade and veins within the ball. The paper disc sits up and to the left of
    // the shaded one, which leaves the shade at the lower right.
    inside(pen, circle(0, 0, half), () => {
      fill(pen, circle(14, 26, half, half * 0.9), mix(paper, lilac, 0.5))
      fill(pen, circle(-5, -7, half * 0.95), paper)
      for (const [x, y, bend] of [
        [-48, -22, 8],
        [-46, 20, -7],
        [48, -14, 9],
        [44, 26, -8],
      ] as const)
        draw(pen, curve(x, y, x * 0.72, y + bend, x * 0.5, y * 0.7), rose, 1.6)
    })
  })

const pupil = (isAttacking: boolean): Shot =>
  painted(
    [104, 104],
    (pen, time) => {
      const beat = isAttacking ? 1 + wave(time) * 0.08 : 1
      const iris = isAttacking ? '#C1306A' : curse
      put(pen, circle(0, 0, 23), iris)
      fill(pen, circle(0, 0, 18), light(iris, 0.3))
      // Twelve spokes, 30 degrees apart, run from radius 11 to 20. They begin where the calm pupil
      // ends; when it shrinks for an attack, a bare ring of iris shows between.
      for (let i = 0; i < 12; i++) {
        const turn = (i / 12) * Math.PI * 2
        draw(
          pen,
          curve(
            ...([
              Math.cos(turn) * 11,
              Math.sin(turn) * 11,
              Math.cos(turn) * 15,
              Math.sin(turn) * 15,
            ] as const),
            ...([Math.cos(turn) * 20, Math.sin(turn) * 20] as const),
          ),
          iris,
          1.6,
        )
      }
      fill(pen, circle(0, 0, isAttacking ? 5 * beat : 11), line)
      fill(pen, circle(-7, -8, 4.4, 3.4), '#FFFFFF')
    },
    { frames: isAttacking ? 4 : 1, speed: 4 },
  )

/** Lids that meet in the middle: 0 shut, 1 open, more: wide. */
function lids(pen: Pen, open: number): void {
  // The lid's edge is a quadratic curve, which gets only half way to its control point, so its
  // middle lies at 0.75 of gap. Open 0.86 gives a gap of about 45 and an edge about 34 from the
  // centre; at 0 both edges lie on the same line.
  const gap = half * 0.92 * Math.min(1.12, open)
  const rim = circle(0, 0, half + 3)
  const skin = mix(night, lilac, 0.42)
  for (const side of [-1, 1]) {
    // Reaches past the eye on its outer side; the clip to rim cuts it round.
    const lid: Shape = pen => {
      pen.beginPath()
      pen.moveTo(-half - 8, 0)
      pen.quadraticCurveTo(0, side * gap * 1.5, half + 8, 0)
      pen.lineTo(half + 8, side * (half + 8))
      pen.lineTo(-half - 8, side * (half + 8))
      pen.closePath()
    }
    inside(pen, rim, () => {
      put(pen, lid, side < 0 ? skin : shade(skin))
      // creases, as of somebody who hasn't slept for long
      draw(
        pen,
        curve(-34, side * (gap * 0.8 + 13), 0, side * (gap * 1.1 + 15), 34, side * (gap * 0.8 + 13)),
        shade(shade(skin)),
        1.8,
      )
    })
  }
  draw(pen, circle(0, 0, half + 2), line, 2)
  for (const x of [-30, -15, 0, 15, 30]) {
    // Follows the upper lid's edge closely, so the lashes ride along with gap and lie on the seam
    // when the eye is shut.
    const y = -gap * 0.76 * (1 - (x / 60) ** 2)
    draw(pen, curve(x, y, x * 1.1, y - 5, x * 1.25, y - 9), line, 2)
  }
}

const blink = (from: number, to: number, frames = 6): Shot => ({
  size: [250, 260],
  frames,
  speed: 5,
  once: true,
  outline: false,
  paint(pen, time) {
    // Time is the picture's number divided by frames, so the last of six has only 5/6; the factor
    // 6/5 brings it to a full 1, and the move ends exactly on `to`. A single picture would divide
    // by zero and takes `to` at once. The attack's three pictures open to 0.86, 0.98 and 1.1.
    const share = frames > 1 ? Math.min(1, (time * frames) / (frames - 1)) : 1
    lids(pen, from + (to - from) * share)
  },
})

/** A dark cloud of thoughts. */
const heavyThought: Shot = {
  size: [84, 84],
  frames: 4,
  speed: 6,
  paint(pen, time) {
    for (let i = 0; i < 5; i++) {
      // One run of time turns the five puffs by a fifth of a circle, to the places of their
      // neighbours.
      const turn = (i / 5 + time / 5) * Math.PI * 2
      put(pen, circle(Math.cos(turn) * 7, Math.sin(turn) * 7, 8), i % 2 ? '#3A2A5C' : '#4A3774')
    }
    fill(pen, circle(0, 0, 10), '#2A1C48')
    draw(pen, curve(-4, -3, 3, -7, 4, -1), danger, 2)
    draw(pen, curve(4, -1, 3, 2, 0, 3), danger, 2)
    fill(pen, circle(0, 7, 1.3), danger)
  },
}

const arch =
  (grow: number): Shape =>
  pen => {
    // The feet stay on the floor line whatever grow is. The sides move out by grow, the top by
    // three quarters of it: from 55 high to 59.5 at 6.
    pen.beginPath()
    pen.moveTo(-21 - grow, 0)
    pen.lineTo(-21 - grow, -34)
    pen.bezierCurveTo(-21 - grow, -62 - grow, 21 + grow, -62 - grow, 21 + grow, -34)
    pen.lineTo(21 + grow, 0)
    pen.closePath()
  }

/** Light that falls out round the door. */
const doorLight: Shot = {
  ...standing([190, 190], (pen, time) => {
    for (let i = 0; i < 9; i++) {
      const turn = Math.PI * (1 + i / 8)
      const [x, y] = [Math.cos(turn), Math.sin(turn)]
      const long = 40 + wave(time, i / 3) * 4
      // A triangle with its base 30 from the centre and its tip at long; the next line lifts the y
      // values, at odd places in the list, by 26. The middle ray gets its base at y -56, just
      // above the door, and its tip near -66.
      const ray = [x * 30 - y * 4, y * 30 + x * 4, x * long, y * long, x * 30 + y * 4, y * 30 - x * 4]
      fill(pen, polygon(...ray.map((at, axis) => (axis % 2 ? at - 26 : at))), light(gold, 0.4))
    }
    draw(pen, arch(6), light(gold, 0.65), 3 + wave(time))
  }),
  frames: 4,
  speed: 8,
  outline: false,
}

/** Low, round, with a knocker in the shape of a carrot. Light falls through its gap. */
const rabbitsDoor = standing([110, 136], (pen: Pen) => {
  put(pen, arch(3), shade(gold))
  put(pen, arch(0), wine)
  inside(pen, arch(0), () => {
    for (const x of [-14, -5, 4, 13]) fill(pen, box(x, -64, 1.4, 66), shade(wine))
    fill(pen, box(-21, -64, 5, 66), '#FFF0B0')
  })
  for (const side of [-1, 1]) put(pen, circle(side * 6, -60, 3.4, 9, side * 0.2), paper)
  put(pen, polygon(9, -30, 15, -28, 10, -17), '#F08A3C')
  fill(pen, circle(13, -30, 2, 1.4), '#8DB255')
})

/** What the witch who can't sleep has about her. */
export const dovosThings: Shots = {
  dovo2_vertical_bullet: orb(58, curse, {}, (pen, radius) => {
    // The second disc has the orb's own colour and hides most of the gold, so a crescent is left.
    fill(pen, circle(radius * 0.3, -radius * 0.1, radius * 0.6), gold)
    fill(pen, circle(radius * 0.55, -radius * 0.22, radius * 0.52), curse)
  }),
  dovo2_backflip_bullet: blade([56, 60], rose),
  dovo2_black_bullet: heavyThought,
  dovo2_eye_stand: ball(),
  dovo2_eye_pupil: pupil(false),
  dovo2_eye_pupil_attacking: pupil(true),
  dovo2_eye_skin: blink(0.86, 0.86, 1),
  dovo2_eye_opening: blink(0, 0.86),
  dovo2_eye_closing: blink(0.86, 0),
  dovo2_eye_attack: blink(0.86, 1.1, 3),
  rabbit_door: rabbitsDoor,
  frame: doorLight,
}
