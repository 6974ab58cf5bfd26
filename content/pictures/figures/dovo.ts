/*
 * Draws a sleeper in her bedclothes. neighbour makes the body from measures and colours and gets
 * two extra drawings, one over the coat and one for the head; the patched hair and the thing in
 * her hand are added to its result afterwards. The same pillow serves on her head and in her hand.
 */
import type { Pen } from '../kit/canvas.ts'
import { gold, lilac, line, paper, paperShade, rose, teal } from '../kit/palette.ts'
import { at, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { type Figure, heroic } from './body.ts'
import { neighbour } from './neighbours.ts'
import type { Pose } from './poses.ts'

const sheet = '#EFE6FB'
const quilt = '#8A6FC0'

/** A pillow with stripes and four tired corners; its middle is the origin. */
function pillow(pen: Pen, half: number): void {
  // A half of 14 gives a pillow 28 wide between its corners, with y at 6.16. The sides curve
  // inwards and the top and bottom outwards, which leaves the corners sticking out.
  const [x, y] = [half, half * 0.44]
  const cushion: Shape = pen => {
    pen.beginPath()
    pen.moveTo(-x, -y)
    pen.quadraticCurveTo(0, -y * 1.5, x, -y)
    pen.quadraticCurveTo(x * 0.86, 0, x, y)
    pen.quadraticCurveTo(0, y * 1.4, -x, y)
    pen.quadraticCurveTo(-x * 0.86, 0, -x, -y)
    pen.closePath()
  }
  put(pen, cushion, paper)
  inside(pen, cushion, () => {
    pen.fillStyle = rose
    // For a half of 14 the stripes start at -9.8, -3.36, 3.08 and 9.52. They are taller than the
    // pillow and rely on inside to cut them off. Within the loop, at is a number and hides the
    // imported function.
    for (let at = -x * 0.7; at < x; at += x * 0.46) pen.fillRect(at, -y * 1.5, x * 0.12, y * 3)
    fill(pen, circle(x * 0.3, y * 1.25, x, y * 0.6), paperShade)
  })
}

const patches = ['#B79BE0', rose, gold, teal, '#EFE6FB', '#7C8FD0']

/** It hangs at 0 and streams behind her at 90, patched like a quilt. */
function quiltedHair(pen: Pen, { plait = 20 }: Pose): void {
  at(pen, -2, -9, plait, () => {
    const fall = polygon(-9, -5, 7, -5, 9, 10, 12, 26, 8, 38, 3, 35, -3, 40, -8, 36, -14, 39, -12, 20)
    put(pen, fall, quilt)
    inside(pen, fall, () => {
      for (let row = 0; row < 5; row++)
        for (let column = 0; column < 4; column++) {
          // One column on adds 3 and one row down adds 2, out of six colours, so patches side by
          // side or above each other never share an entry.
          pen.fillStyle = patches[(row * 2 + column * 3) % patches.length]!
          pen.fillRect(-14 + column * 7, 2 + row * 8, 6, 7)
        }
      fill(pen, polygon(-16, -6, -8, -6, -8, 42, -16, 42), 'rgba(59, 20, 60, 0.28)')
    })
  })
}

/** Dovo, in her bedclothes. */
export const dovo: Figure = {
  ...neighbour({
    measures: { ...heroic, trunk: 17, thigh: 9, shin: 9, upperArm: 7.4, forearm: 7.4, armThick: 4.2 },
    coat: sheet,
    front: '#FFFFFF',
    legs: '#F7DCE0',
    shoes: '#F7DCE0',
    hair: lilac,
    skin: '#F9E2DE',
    shoulders: 5,
    hem: 10,
    long: 11,
    face: { eyes: 'shut', mouth: 'flat' },
    over(pen) {
      // frills and stars
      pen.fillStyle = lilac
      pen.fillRect(-13, 7, 28, 1.6)
      for (const [x, y] of [
        [4, -9],
        [-3, -3],
        [6, 1],
      ] as const)
        fill(pen, polygon(x, y - 2, x + 0.8, y - 0.6, x + 2, y, x + 0.8, y + 0.6, x, y + 2, x - 2, y), gold)
    },
    hat(pen) {
      // the sheet has slipped over her brow, and the pillow stayed where it was
      put(
        pen,
        polygon(-11, -8, -10, -16, -4, -20, 5, -20, 11, -15, 11, -9, 7, -12.4, 2, -10.6, -4, -12.6),
        sheet,
      )
      draw(pen, curve(-7, -13, -1, -16, 7, -14), lilac, 1.3)
      at(pen, -1.5, -20.6, -9, () => pillow(pen, 14))
      for (const [x, y, x2, y2] of [
        [-9, -17, -15, -22],
        [8, -18, 14, -22],
        [-10, -12, -15, -12],
      ] as const)
        draw(pen, curve(x, y, (x + x2) / 2, y - 3, x2, y2), lilac, 2.2)
    },
  }),
  headBehind: quiltedHair,
  held(pen) {
    // Comes before the pillow, which on its end reaches from 1 to 29 and so covers the lower part
    // of this string.
    draw(pen, curve(0, 0, 1, 3, 0, 6), line, 1.6)
    at(pen, 0, 15, 90, () => pillow(pen, 14))
  },
}
