import { fade, light, line, mix, paper, regions, shade } from '../kit/palette.ts'
import { box, circle, fill } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import type { StampPainters } from './draw.ts'
import { type EarthPainter, earthOf, earthPainters } from './terrain.ts'

const size = tileSize
const { lit, dark, odd } = regions.laboratory

/** Panels with a rivet in each corner, and a floor that has just been wiped. */
const panels: EarthPainter = piece =>
  earthOf(piece, (pen, chance, surface) => {
    const { left, right, under, bald } = piece
    fill(pen, box(-2, -2, size + 4, size + 4), shade(dark))
    const tone = mix(dark, lit, 0.12 + chance() * 0.16)
    fill(pen, box(1, 1, size - 2, size - 2, 5), tone)
    fill(pen, box(4, 2, size - 8, 1.6), light(tone, 0.16))
    for (const x of [6.5, size - 6.5])
      for (const y of [6.5, size - 6.5]) fill(pen, circle(x, y, 1.6), shade(dark))
    if (chance() < 0.2) for (let i = 0; i < 4; i++) fill(pen, box(14, 16 + i * 5, 20, 2, 1), shade(dark))
    if (left) fill(pen, box(0, 0, 3.5, size), mix(dark, lit, 0.7))
    if (right) fill(pen, box(size - 4, 0, 5, size), shade(dark))
    if (under !== undefined) fill(pen, box(-2, under - 6, size + 4, 6), mix(dark, lit, 0.5))
    if (!surface) return
    const top = surface(24)
    fill(pen, box(-2, top, size + 4, 11), shade(lit))
    fill(pen, box(-2, top, size + 4, 8), lit)
    fill(pen, box(-2, top, size + 4, 2.4), light(lit, 0.6))
    for (let x = 4; x < size; x += 12) if (!bald || x !== 28) fill(pen, box(x, top + 5, 5, 1.8), odd)
    fill(pen, box(-2, top + 11, size + 4, 2), fade(line, 0.5))
    if (chance() < 0.5) fill(pen, box(30, top + 1, 9, 1.4), paper)
  })

export const laboratoryPainters: StampPainters = {
  ...earthPainters(panels),
}
