/*
 * Paints Dizo's pillars of sleep with their dome, clock and glow, and the heart, head and sigh
 * that fly about. Both pillars share one painter and one set of options and differ in colour only,
 * and so do the two glows. Painters count in units of two pixels: a pillar of 145 fills 290.
 * Pillar and dome first move the origin down to their feet, so heights above the floor are
 * negative from there on.
 */
import { outlines } from '../../../src/spawned/outlines.ts'
import { copper } from '../figures/dizo.ts'
import type { Pen } from '../kit/canvas.ts'
import {
  brass,
  danger,
  gold,
  light,
  lilac,
  line,
  mix,
  paper,
  rose,
  shade,
  slate,
  stone,
  teal,
} from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put, wave } from '../kit/shapes.ts'
import { painted, shaped } from './kit.ts'
import type { Shots } from './shot.ts'

const dusk = '#8A6BB8'
const cream = '#FFF1C4'

/** Her feet are at the origin of a pillar: 290 pixels high, and what has sunk is below the floor. */
const high = 145
/**
 * Reaches from -129 to -12. Its upper end lies behind the cap, which ends at -127, and its lower
 * end behind the base, which starts at -15.
 */
const glass = box(-16, -high + 16, 32, high - 28, 15)

/** A tall glass of sleep. */
function pillar(pen: Pen, sleep: string, cap: string): void {
  // Goes from the middle of the picture to the feet. This isn't undone here, so whatever is
  // painted after a pillar on the same pen starts from there.
  pen.translate(0, high / 2)
  put(pen, glass, mix(sleep, paper, 0.66))
  // The sleep is drawn as plain boxes that reach far below the floor; the glass cuts them to its
  // round shape.
  inside(pen, glass, () => {
    fill(pen, box(-16, -high + 34, 32, high), sleep)
    fill(pen, box(-16, -high + 34, 10, high), shade(sleep))
    // it never lies quite still
    fill(pen, circle(-6, -high + 35, 9, 4), sleep)
    fill(pen, circle(8, -high + 34, 8, 3), light(sleep, 0.5))
    // The letters shrink on their way down, from 9 to 5, and lie left and right in turn.
    for (const [x, y, size] of [
      [-3, -96, 9],
      [4, -72, 7],
      [-4, -50, 6],
      [3, -32, 5],
    ] as const) {
      const z = polygon(x, y, x + size, y, x + 2, y + size, x + size, y + size)
      draw(pen, z, light(sleep, 0.62), 2)
    }
    fill(pen, box(9, -high + 26, 3, high - 46, 1.5), paper)
  })
  for (let y = -high + 42; y < -16; y += 10) fill(pen, box(-16, y, y % 20 ? 4 : 7, 1.2), line)
  // Cap and base are put down after the glass, to hide its ends.
  put(pen, box(-20, -high + 8, 40, 10, 3), cap)
  fill(pen, box(-17, -high + 10, 30, 2.4, 1), light(cap, 0.5))
  put(pen, circle(0, -high + 5, 5, 4), cap)
  put(pen, box(-20, -15, 40, 15, 3), cap)
  fill(pen, box(-17, -13, 30, 2.4, 1), light(cap, 0.5))
}

/**
 * Two pixels more than the pillar's 290.
 */
const pillarSize = [88, 2 * high + 2] as const
const standing = { anchorY: 0.993, frames: 3, speed: 60 } as const

/** A dome of glass over it, with a label. */
function dome(pen: Pen): void {
  // From here the bell is 154 high and 30 to each side, which clears a pillar of 144 by 20.
  pen.translate(0, 78)
  const bell = polygon(-30, 0, -30, -128, -24, -146, -11, -154, 11, -154, 24, -146, 30, -128, 30, 0)
  // Half clear, so that the pillar shows through.
  fill(pen, bell, 'rgba(220, 244, 244, 0.42)')
  draw(pen, bell, paper, 2.4)
  draw(pen, curve(-23, -20, -25, -80, -21, -134), '#FFFFFF', 3)
  draw(pen, curve(22, -100, 23, -60, 22, -30), 'rgba(255, 255, 255, 0.7)', 2)
  fill(pen, circle(0, -157, 4), paper)
  fill(pen, box(-33, -5, 66, 5, 2), slate)
}

const glow = (colour: string) =>
  painted(
    [100, 300],
    pen => {
      // Within this painter the name hides the palette's `light`.
      const light = pen.createRadialGradient(0, 0, 4, 0, 0, 46)
      light.addColorStop(0, colour)
      light.addColorStop(1, 'rgba(0, 0, 0, 0)')
      // The pen's scale also stretches the gradient when it fills, so the round glow becomes an
      // ellipse 46 wide and 138 high.
      pen.scale(0.5, 1.5)
      pen.fillStyle = light
      pen.fillRect(-48, -48, 96, 96)
    },
    { clear: true, anchorY: 1 },
  )

/** Dizo's pillars and thoughts. */
export const dizosThings: Shots = {
  dizo_pillar: painted(pillarSize, pen => pillar(pen, gold, teal), standing),
  dizo_pillar_bad: painted(pillarSize, pen => pillar(pen, dusk, slate), standing),
  dizo_pillar_shield: painted([140, 328], dome, { clear: true, anchorY: 0.978, frames: 6, speed: 60 }),
  dizo_pillar_clock: painted([44, 44], pen => {
    put(pen, circle(0, 0, 9), brass)
    fill(pen, circle(0, 0, 6.6), paper)
    draw(pen, polygon(0, -4.4, 0, 0), line, 1.4)
    draw(pen, polygon(0, 0, 3, 1.6), line, 1.4)
  }),
  dizo_pillar_light_good: glow('rgba(255, 214, 110, 0.55)'),
  dizo_pillar_light_bad: glow('rgba(170, 120, 255, 0.5)'),

  // a heart that follows the heroine
  dizo_follow_bullet: painted(
    [72, 72],
    (pen, time) => {
      const beat = 1 + wave(time) * 0.08
      pen.scale(beat, beat)
      // Moves the points outwards by `grow` and gives back the path. The larger heart goes beneath
      // as a rim, and the plain one serves as both fill and clip.
      const heart = (grow: number) => (p: Pen) => {
        p.beginPath()
        p.moveTo(0, 12 + grow)
        p.bezierCurveTo(-22 - grow, -2, -13 - grow, -18 - grow, 0, -7 - grow)
        p.bezierCurveTo(13 + grow, -18 - grow, 22 + grow, -2, 0, 12 + grow)
      }
      fill(pen, heart(1.6), danger)
      fill(pen, heart(0), rose)
      inside(pen, heart(0), () => {
        fill(pen, circle(3, 9, 14, 8), shade(rose))
        // Covers most of the shadow again, which leaves it along the lower edge.
        fill(pen, circle(-2, -1, 12, 8), rose)
        fill(pen, circle(-7, -7, 3, 2, -0.6), paper)
      })
      for (const x of [-5, 3]) fill(pen, box(x, -4, 2, 3.4), line)
      draw(pen, curve(-3, 1.6, 0, 4, 3, 1.6), line, 1.3)
    },
    { frames: 4, speed: 6 },
  ),
  // her own head
  dizo_thought: painted(
    [76, 76],
    (pen, time) => {
      // Moves the whole head, so the face and the lid bob with it.
      pen.translate(0, wave(time) * 1.2)
      fill(pen, circle(0, 0, 15.6), danger)
      fill(pen, circle(0, 0, 14), cream)
      inside(pen, circle(0, 0, 14), () => {
        // Both halves of the hair start at 16, outside the face's radius of 14, and are cut to its
        // round edge.
        fill(pen, polygon(-16, -16, 0, -16, -3, -6, -8, -2, -10, 8, -16, 8), copper)
        fill(pen, polygon(0, -16, 16, -16, 16, 6, 11, -2, 9, 2, 6, -6, 3, -3, 1, -8), dusk)
      })
      for (const x of [-5, 4]) fill(pen, box(x, -1, 2, 4), line)
      // The two halves of the mouth meet at (0, 7), one bent down and the other up.
      draw(pen, curve(-4, 7, -1, 9, 0, 7), line, 1.3)
      draw(pen, curve(0, 7, 2, 5.4, 4, 8), line, 1.3)
      // it has a lid
      at(pen, 0, -14, wave(time) * 8, () => put(pen, box(-5, -3, 10, 3, 1), stone))
    },
    { frames: 6, speed: 5 },
  ),
  dizo_prop: shaped(outlines.sigh, lilac, {}, (pen, time, body) => {
    fill(pen, body(0.8), light(lilac, 0.35))
    fill(pen, body(0.56), light(lilac, 0.6))
    // The height of each wisp shifts its phase, so they don't all sway together.
    for (const [x, y] of [
      [-20, -40],
      [6, -16],
      [-16, 14],
      [6, 44],
    ] as const)
      draw(pen, curve(x - 16, y, x + wave(time, y / 90) * 5, y - 9, x + 18, y), dusk, 2)
  }),
}
