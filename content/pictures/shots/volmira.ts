/*
 * Paints things that carry current, such as a ball, a field, a shield, a lamp and a burst, along
 * with a mark, a rock and a tub. Jagged sparks come from `spark`, whose bends depend on a seed
 * that callers work out from `time`, so they leap from frame to frame without any stored state.
 * `ringed` puts sparks on a circle and returns a paint function, which the field and both states
 * of the shield use.
 */
import { dice, type Pen } from '../kit/canvas.ts'
import {
  alarm,
  brass,
  danger,
  fade,
  gold,
  light,
  mix,
  paper,
  shade,
  slate,
  stone,
  teal,
  water,
} from '../kit/palette.ts'
import { box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { standing } from '../props/kit.ts'
import { painted } from './kit.ts'
import type { Shots } from './shot.ts'

const current = '#BFEFFF'
const copper = '#C9784A'

/** From the middle outwards, each time another way. */
function spark(pen: Pen, turn: number, from: number, to: number, seed: number, thick = 1.6): void {
  const random = dice(seed)
  const bends = 4
  const points = Array.from({ length: bends + 1 }, (_, i) => {
    const far = from + ((to - from) * i) / bends
    // The two ends keep to `turn`, so a spark starts and lands where it is aimed. With `random()`
    // from 0 to 1, the three points between stray by up to 0.25 radians.
    const angle = turn + (i === 0 || i === bends ? 0 : (random() - 0.5) * 0.5)
    return [Math.cos(angle) * far, Math.sin(angle) * far] as const
  })
  const line: Shape = pen => {
    pen.beginPath()
    // No `moveTo` is needed: on an empty path the first `lineTo` just sets the start.
    for (const [x, y] of points) pen.lineTo(x, y)
  }
  draw(pen, line, danger, thick + 2)
  draw(pen, line, '#FFFFFF', thick)
}

/** A ring of current, open wherever a spark leaves it. */
const ringed =
  (radius: number, count: number, strength = 1) =>
  (pen: Pen, time: number) => {
    const seed = Math.round(time * 12)
    draw(pen, circle(0, 0, radius), fade(danger, 0.9 * strength), 3)
    draw(pen, circle(0, 0, radius - 1.4), fade(current, strength), 1.6)
    for (let i = 0; i < count; i++) {
      // In six frames the seed is 0, 2, 4, 6, 8 and 10, which moves the sparks by 0, 2/3 and 1/3
      // of the space between them, and then the same again.
      const turn = ((i + (seed % 3) / 3) / count) * Math.PI * 2
      // Seeds of different frames are at least 17 apart, and a ring here has 9 sparks at most, so
      // no two sparks share a seed.
      spark(pen, turn, radius * 0.84, radius * 1.08, seed * 17 + i)
    }
  }

const ball = painted(
  [64, 64],
  (pen, time) => {
    const seed = Math.round(time * 6)
    fill(pen, circle(0, 0, 10.6), danger)
    fill(pen, circle(0, 0, 9), current)
    fill(pen, circle(-1.6, -1.8, 5.4), '#FFFFFF')
    for (let i = 0; i < 4; i++) spark(pen, (i + (seed % 2) / 2) * (Math.PI / 2), 5, 15, seed * 7 + i, 1)
  },
  { frames: 6, speed: 3 },
)

/** The circle that holds whoever is in it. The game shows it twice as large, grown from its lowest point. */
const field = painted(
  [148, 148],
  (pen, time) => {
    const radius = 34
    fill(pen, circle(0, 0, radius), fade(current, 0.3))
    for (const share of [0, 0.5]) {
      // Two circles shrink towards the middle, half a loop apart: 34 and 17 at time 0, and the
      // same pair again at 0.5.
      const inwards = 1 - ((time + share) % 1)
      draw(pen, circle(0, 0, radius * inwards), fade(current, 0.8), 1.4)
    }
    ringed(radius, 9)(pen, time)
    fill(pen, circle(0, 0, 2.6), '#FFFFFF')
  },
  { frames: 6, speed: 4, anchorY: 80 / 148, largest: 2, outline: false },
)

/** A lamp on a drain, which bursts when it is struck. */
const orb = standing(
  [112, 92],
  (pen, time) => {
    const glass = circle(0, -21, 15, 15)
    // Goes between 0 and 1, so the gold swells from 5 to 8 and the white from 2.6 to 4.6, which
    // keeps it inside the gold.
    const beat = 0.5 + Math.sin(time * Math.PI * 2) * 0.5
    fill(pen, circle(0, -21, 17.4), danger)
    put(pen, glass, light(teal, 0.5))
    inside(pen, glass, () => {
      fill(pen, circle(3, -13, 14, 10), teal)
      fill(pen, circle(0, -21, 5 + beat * 3), gold)
      fill(pen, circle(0, -21, 2.6 + beat * 2), '#FFFFFF')
      draw(pen, curve(-10, -20, -11, -30, -2, -33), paper, 2)
    })
    put(pen, box(-17, -9, 34, 6, 2), brass)
    put(pen, box(-23, -4, 46, 4, 2), shade(brass))
    fill(pen, box(-14, -8, 12, 1.4, 1), light(brass, 0.5))
  },
  { frames: 6, speed: 7 },
)

/** All over the room: the game shows it ten times as large, grown from its lowest point. */
const burst = painted(
  [376, 376],
  (pen, time) => {
    // The root makes it rush out and then slow down: 20 at time 0, about 70 at 0.5 and 85 in the
    // last frame, at 7/8.
    const radius = 20 + 70 * Math.sqrt(time)
    // so large, hard edges would be steps
    for (const share of [1, 0.96, 0.92, 0.8, 0.6, 0.4])
      fill(pen, circle(0, 0, radius * share), fade(current, 0.24 * (1 - time)))
  },
  { frames: 8, speed: 4, once: true, anchorY: (376 / 2 + 184) / 376, clear: true },
)

const lockOn = painted(
  [96, 96],
  (pen, time) => {
    const pull = 18 - Math.abs(Math.sin(time * Math.PI)) * 3
    // The whole mark is drawn broad in `danger` before any of it is drawn thin in `alarm`, or the
    // broad ticks would cover parts of the thin circle.
    for (const [colour, thick] of [
      [danger, 4.4],
      [alarm, 2.2],
    ] as const) {
      draw(pen, circle(0, 0, pull), colour, thick)
      for (let i = 0; i < 4; i++) {
        pen.save()
        pen.rotate((i * Math.PI) / 2)
        draw(pen, curve(pull - 4, 0, pull, 0, pull + 4, 0), colour, thick)
        pen.restore()
      }
    }
    fill(pen, circle(0, 0, 2.4), alarm)
  },
  { frames: 6, speed: 4, outline: false },
)

const block = standing([56, 84], pen => {
  const rock = polygon(-12, -3, -9, -30, -2, -40, 8, -36, 12, -14, 7, -1)
  put(pen, rock, stone)
  inside(pen, rock, () => {
    fill(pen, polygon(0, -42, 16, -42, 16, 2, 4, 2, 6, -20), shade(stone))
    draw(pen, curve(-8, -24, -3, -22, -4, -12), slate, 1.4)
    fill(pen, polygon(-8, -30, -2, -38, 0, -30), light(stone, 0.4))
  })
})

const shield = painted([196, 196], ringed(42, 8), { frames: 6, speed: 4, outline: false })

/** A tub. Foam keeps the current in. */
const tub = standing([250, 116], pen => {
  // The tub has its own measures, 0 to 124 across and down to 56; the shift brings its middle to x
  // = 0 and its feet to y = 0.
  pen.translate(-62, -56)
  for (const x of [22, 88]) put(pen, polygon(x, 46, x + 12, 46, x + 9, 56, x + 3, 56), gold)
  const bowl = polygon(6, 18, 118, 18, 102, 49, 22, 49)
  put(pen, bowl, copper)
  inside(pen, bowl, () => {
    fill(pen, polygon(80, 10, 130, 10, 130, 56, 72, 56), shade(copper))
    draw(pen, curve(16, 26, 20, 36, 28, 44), light(copper, 0.5), 3)
  })
  put(pen, box(2, 14, 120, 7, 3), light(copper, 0.2))
  for (const [x, y, size] of [
    [20, 12, 7],
    [34, 9, 9],
    [48, 12, 7],
    [76, 12, 8],
    [92, 8, 10],
    [108, 12, 6],
  ] as const) {
    put(pen, circle(x, y, size), '#FFFFFF')
    fill(pen, circle(x + 2, y + 3, size * 0.6), mix(water, paper, 0.75))
  }
})

/** What Volmira sets loose, and what she wears when it is hers. */
export const volmirasThings: Shots = {
  volmira_tub: tub,
  volmira_ball_lighting: ball,
  volmira_em_field: field,
  volmira_recover_sheild: orb,
  volmira_lockon: lockOn,
  volmira_stone1: block,
  volmira_electronic_shield: shield,
  volmira_electronic_shield_off: {
    ...shield,
    once: true,
    // Replaces the `paint` that comes with the spread, so it has to stand after it. The ring
    // widens from 42 towards 48 and grows faint, and over the six frames it has 8, 7, 5, 4, 3 and
    // 1 sparks.
    paint: (pen, time) => ringed(42 + time * 6, Math.round(8 * (1 - time)), 1 - time)(pen, time),
  },
  vozi_bomb_boom_volmira: burst,
}
