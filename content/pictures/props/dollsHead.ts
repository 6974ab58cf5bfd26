/*
 * Paints a doll's head with a pincushion for a hat, and a round portrait made from that same head.
 * The head sits far above the origin, around y -63, so it fits a body painted from the same
 * origin. The portrait calls the same painter with an empty pose, whose defaults give open eyes,
 * no glow and a closed mouth.
 */
import { pebble } from '../creatures/kits/face.ts'
import type { CreaturePose } from '../creatures/kits/pose.ts'
import type { Pen, Picture } from '../kit/canvas.ts'
import { medallion } from '../kit/medallion.ts'
import { alarm, danger, gold, light, line, mix, paper, rose, shade, slate, teal } from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put } from '../kit/shapes.ts'

export const tape = '#FFD65C'
export const cloth = '#2F8F97'
export const lens = '#FF7A45'
const china = '#FBEBDD'

/** Her hat, a cushion. */
function cushion(pen: Pen): void {
  // The pins come before the cushion, which then covers their lower ends, so they seem stuck in
  // it.
  for (const [lean, colour] of [
    [-30, teal],
    [4, paper],
    [32, gold],
  ] as const)
    at(pen, 0, -74, lean, () => {
      fill(pen, box(-0.6, -13, 1.4, 10), slate)
      put(pen, circle(0, -13, 2), colour)
    })
  put(pen, circle(0, -75, 9, 6.4), alarm)
  inside(pen, circle(0, -75, 9, 6.4), () => {
    fill(pen, circle(-4, -78, 5, 2.4), light(alarm, 0.4))
    for (const x of [-4, 1, 6]) draw(pen, curve(0, -82, x * 1.6, -76, x, -68), shade(alarm), 1)
  })
}

const shut: readonly CreaturePose['eyes'][] = ['shut', 'happy', 'tight']

/** Of the tape-measure doll, whose feet stand at the origin. */
export function dollsHead(pen: Pen, pose: CreaturePose): void {
  const { eyes = 'open', glow = 0, open = 0 } = pose
  cushion(pen)
  const skull = circle(0, -63, 11.4, 10.6)
  put(pen, skull, china)
  inside(pen, skull, () => {
    fill(pen, circle(-9, -62, 6, 13), mix(china, rose, 0.45))
    // a crack
    draw(pen, polygon(-9, -74, -6, -68, -8, -65), mix(china, line, 0.5), 1)
    fill(pen, circle(9, -58, 2.6, 1.8), rose)
  })
  // one eye is a button, the other measures
  const isShut = shut.includes(eyes)
  if (isShut) pebble(pen, -6, -64, 5, 1, line)
  else {
    put(pen, circle(-3, -64, 2.8), teal)
    fill(pen, box(-4.4, -64.6, 1, 1), line)
    fill(pen, box(-2.4, -64.6, 1, 1), line)
  }
  put(pen, circle(6, -64, 4.8), slate)
  // Shut wins over glow: a shut eye stays dark even at glow 1.
  fill(pen, circle(6, -64, 3.4), isShut ? shade(slate) : glow > 0.5 ? danger : lens)
  if (!isShut) fill(pen, box(5, -66, 1.6, 1.6), paper)
  if (open > 0.3) fill(pen, circle(2.4, -57, 1.6, 1 + open * 1.6), line)
  else pebble(pen, 0, -57, 4, 1, line)
}

/** As bars and lists show her. */
export const dollsFace = (): Picture =>
  medallion(pen => {
    pen.fillStyle = mix(cloth, paper, 0.5)
    pen.fillRect(0, 0, 100, 104)
    // Moves before it scales, so y -64 of the head lands at 60: 245.6 - 64 * 2.9.
    pen.translate(50, 60 + 64 * 2.9)
    pen.scale(2.9, 2.9)
    dollsHead(pen, {})
  })
