/*
 * Paints a curtain, a cup whole and broken, and the moons, waves and sheep that are thrown. Small
 * helpers for the letter, the sheep and the cup are shared between entries, and painters that move
 * take their pose from `time` alone, so they keep nothing from one picture to the next. The blade
 * and the wave get their shapes from outlines in the src tree, so a change there changes these
 * pictures too.
 */
import { outlines } from '../../../src/spawned/outlines.ts'
import type { Pen } from '../kit/canvas.ts'
import {
  alarm,
  brass,
  danger,
  fade,
  gold,
  light,
  lilac,
  line,
  mix,
  night,
  paper,
  paperShade,
  wine,
} from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, letterZ, polygon, put, wave } from '../kit/shapes.ts'
import { standing } from '../props/kit.ts'
import { painted, shaped, soap } from './kit.ts'
import type { Shots } from './shot.ts'

const moon = '#FFF0B8'

/**
 * The line is a quarter of the letter's size, so large and small letters look equally bold.
 */
const snore = (pen: Pen, x: number, y: number, size: number, colour: string) =>
  draw(pen, letterZ(x, y, size), colour, size / 4)

/** A sheep: wool, four legs and a face. */
function sheep(pen: Pen, size: number, step: number, wool = paper): void {
  pen.save()
  pen.scale(size, size)
  // Legs right of the middle grow by `step` while those on the left shrink by it, so a step that
  // swings between plus and minus makes the sheep walk.
  for (const x of [-4, -1.4, 2, 4.4]) put(pen, box(x - 0.9, 3, 1.8, 4.4 + (x > 0 ? step : -step), 0.8), night)
  const lumps = [
    [-5, 0, 3.4],
    [-1.6, -3, 3.8],
    [3, -2.6, 3.6],
    [4.6, 1, 3.2],
    [0, 1.6, 4.6],
  ] as const
  for (const [x, y, radius] of lumps) put(pen, circle(x, y, radius), wool)
  // The second pass covers the edges between the lumps. It must wait until all are put down, and
  // leaves one line around the whole wool.
  for (const [x, y, radius] of lumps) fill(pen, circle(x, y, radius), wool)
  put(pen, circle(7.6, -1.6, 3, 2.6), night)
  fill(pen, polygon(5.4, -3.4, 3.4, -5.4, 6.6, -4.4), night)
  pen.fillStyle = paper
  pen.fillRect(7.6, -2.6, 1.4, 1)
  pen.restore()
}

/** A blind, drawn down against the moon. */
const blind = standing([540, 556], pen => {
  const cloth = mix(wine, night, 0.45)
  const shape: Parameters<typeof put>[1] = pen => {
    pen.beginPath()
    pen.moveTo(-130, -274)
    pen.lineTo(130, -274)
    pen.lineTo(130, -14)
    // Ten scallops of 26 make up the width of 260, drawn from right to left. Each sags from -14 to
    // -5 in its middle, as a curve goes only halfway to its control point.
    for (let i = 4; i >= -5; i--) pen.quadraticCurveTo(i * 26 + 13, 4, i * 26, -14)
    pen.closePath()
  }
  put(pen, shape, cloth)
  // Stripes and letters run past the edge and are cut here: in odd rows the last letter sits right
  // on it, at 130.
  inside(pen, shape, () => {
    for (let x = -130; x < 130; x += 52) fill(pen, box(x, -276, 26, 280), mix(cloth, night, 0.25))
    for (let row = 0; row < 5; row++)
      for (let i = 0; i < 5; i++)
        snore(pen, -104 + i * 52 + (row % 2) * 26, -242 + row * 46, 9 + row * 1.5, mix(cloth, lilac, 0.3))
    fill(pen, box(-130, -26, 260, 5), mix(gold, night, 0.35))
  })
  put(pen, box(-134, -278, 268, 8, 4), mix(brass, night, 0.3))
  draw(pen, curve(0, -8, 0, -4, 0, -3), mix(gold, night, 0.3), 2)
  put(pen, circle(0, -1, 3), mix(gold, night, 0.3))
})

const cup = (pen: Pen) => {
  // The handle comes first, so the cup hides its near half.
  draw(pen, circle(6, -7, 3, 3.4), paper, 2)
  put(pen, box(-6, -13, 12, 12, 3), paper)
  fill(pen, box(-5, -13, 10, 2.4, 1), '#FFFFFF')
  fill(pen, polygon(-2.6, -7, 0, -3.4, 2.6, -7, 0, -6), alarm)
}

/** The butler's yawns and thunder, the count's moonlight, blankets and sheep. */
export const castleThings: Shots = {
  dracula_curtain: blind,
  dracula_cup: standing([44, 36], cup),
  dracula_cup_break: standing(
    [88, 44],
    (pen, time) => {
      // The pieces start at 0.2 of their way and arrive when `time` is 0.5; after that they lie
      // still.
      const far = Math.min(1, time * 1.6 + 0.2)
      fill(pen, circle(0, -0.6, 18 * far, 1.6), '#FFFFFF')
      // Where each piece lands, how high it flies and how far it turns. Its height follows half a
      // sine, so at `far` 0.5 the first is 6 up and halfway out, and at 1 it is down again.
      for (const [x, y, turn] of [
        [-15, 6, -60],
        [-6, 9, 20],
        [5, 8, 80],
        [14, 5, 150],
      ] as const)
        at(pen, x * far, -2 - y * Math.sin(far * Math.PI), turn * far, () =>
          put(pen, polygon(-4, 1, -2, -4, 4, -3, 3, 2), paper),
        )
      draw(pen, circle(18 * far, -3, 2.6), paper, 1.6)
    },
    { frames: 5, speed: 4, once: true },
  ),

  dracula_doll_yawn: {
    ...soap(40, lilac),
    // Replaces the painter it was just spread with, so it has to call the soap's own one before
    // the letter goes on top.
    paint(pen, time) {
      soap(40, lilac).paint(pen, time)
      snore(pen, 0, 0, 6, line)
    },
  },

  dracula_prop: shaped(outlines.moonBlade, moon, {}, (pen, time, body) => {
    fill(pen, body(0.84), light(moon, 0.5))
    fill(pen, circle(8, -30 + wave(time), 26, 30), mix(moon, lilac, 0.45))
    fill(pen, circle(16, -32, 25, 30), mix(moon, lilac, 0.7))
  }),
  dracula_moonlight: painted(
    [48, 48],
    (pen, time) => {
      // One full turn in the whole cycle, so the last picture leads back to the first.
      pen.rotate(time * Math.PI * 2)
      fill(pen, circle(0, 0, 10), danger)
      fill(pen, circle(0, 0, 8.4), moon)
      // Set off from the middle, it leaves a crescent of the moon. It also reaches over the rim on
      // that side, 10.5 against 10.
      fill(pen, circle(4, -1, 6.4), mix(night, lilac, 0.4))
    },
    { frames: 6, speed: 4 },
  ),
  // his blanket, as a wave
  dracula_bullet: shaped(outlines.surf, mix(lilac, night, 0.2), {}, (pen, time, body) => {
    // Stripes stand 22 apart and move 22 in a cycle, so each ends where the next one began and the
    // loop shows no jump.
    for (let i = -6; i < 8; i++) {
      const x = i * 22 + time * 22
      fill(pen, polygon(x - 30, -100, x - 19, -100, x + 31, 90, x + 20, 90), paper)
    }
    // The shift is for the shadow alone; without the restore the foam would move too.
    pen.save()
    pen.translate(-22, -6)
    fill(pen, body(0.86), fade(night, 0.3))
    pen.restore()
    for (const [x, y] of [
      [22, -82],
      [62, -58],
      [80, -20],
      [90, 30],
    ] as const)
      fill(pen, circle(x, y + wave(time, x / 90) * 2, 9), '#FFFFFF')
  }),

  // a sheep
  dracula_energy_ball: painted(
    [76, 68],
    (pen, time) => {
      fill(pen, circle(0, 0, 15 + wave(time)), danger)
      fill(pen, circle(0, 0, 13 + wave(time)), light(lilac, 0.4))
      pen.translate(-1, -1)
      sheep(pen, 1.15, wave(time) * 0.8, '#FFFFFF')
    },
    { frames: 6, speed: 7 },
  ),
  // sheep that go round and round
  dracula_magic_field: painted(
    [196, 196],
    (pen, time) => {
      fill(pen, circle(0, 0, 45), mix(night, lilac, 0.35))
      draw(pen, circle(0, 0, 44), danger, 3)
      draw(pen, circle(0, 0, 39), lilac, 1.6)
      draw(pen, circle(0, 0, 15), lilac, 1.6)
      for (let i = 0; i < 5; i++)
        at(pen, 0, 0, i * 72 + time * 72, () => {
          // Just the upper half of the wave lifts a sheep, by 3 at a wave of 1. Each is a fifth of
          // a cycle apart from the next, so they hop in turn.
          pen.translate(0, -27 - Math.max(0, wave(time, i / 5)) * 3)
          sheep(pen, 0.92, 0, i === 0 ? '#FFFFFF' : paperShade)
        })
      snore(pen, 0, 0, 12 + wave(time) * 2, paper)
    },
    { frames: 12, speed: 6 },
  ),
}
