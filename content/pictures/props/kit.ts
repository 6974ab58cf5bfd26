import type { Pen } from '../kit/canvas.ts'
import { danger, light, line, paper, rose, shade } from '../kit/palette.ts'
import { box, circle, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { frameOf, type Shot } from '../shots/shot.ts'

type Size = readonly [width: number, height: number]

/** Stands on its lower edge, and there is the origin. Sizes are those of the game, the pen's are half of them. */
export function standing([width, height]: Size, paint: Shot['paint'], more: Partial<Shot> = {}): Shot {
  const size = [width, height] as const
  const [, tall] = frameOf({ size, paint, ...more })
  return {
    size,
    anchorY: (tall / 2 + height / 4) / tall,
    paint(pen, time) {
      pen.translate(0, height / 4)
      paint(pen, time)
    },
    ...more,
  }
}

/** Hangs from its upper edge, where the origin is; its place is its lower edge, as a body has it. */
export function hanging([width, height]: Size, paint: Shot['paint'], more: Partial<Shot> = {}): Shot {
  return standing(
    [width, height],
    (pen, time) => {
      pen.translate(0, -height / 2)
      paint(pen, time)
    },
    more,
  )
}

/** One colour, lit from the upper left. */
export function solid(pen: Pen, shape: Shape, colour: string, shadow: Shape, shine?: Shape): void {
  put(pen, shape, colour)
  inside(pen, shape, () => {
    fill(pen, shadow, shade(colour))
    if (shine) fill(pen, shine, light(colour, 0.4))
  })
}

/** A block with a lit upper edge and a dark lower one. */
export function slab(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  colour: string,
  round = 3,
) {
  const low = Math.min(4, height / 4)
  solid(
    pen,
    box(x, y, width, height, round),
    colour,
    box(x, y + height - low, width, low),
    box(x + 2, y + 1.5, width - 4, 2, 1),
  )
}

/** A thorn with a yellow tip, as all that hurts. `(x, y)` is its foot. */
export function thorn(
  pen: Pen,
  x: number,
  y: number,
  long: number,
  thick: number,
  turn: number,
  colour: string,
) {
  pen.save()
  pen.translate(x, y)
  pen.rotate(turn)
  put(pen, polygon(-thick / 2, 1, 0, -long, thick / 2, 1), colour)
  fill(pen, polygon(0, 0, 0, -long, thick / 2, 0), shade(colour))
  fill(pen, polygon(-thick * 0.17, -long * 0.66, 0, -long, thick * 0.17, -long * 0.66), danger)
  pen.restore()
}

/** Things here have faces, too; most of them sleep. */
export function face(
  pen: Pen,
  x: number,
  y: number,
  apart: number,
  mood: 'asleep' | 'awake' | 'cross',
): void {
  pen.fillStyle = line
  for (const side of [-1, 1]) {
    const eye = x + side * apart
    if (mood === 'asleep') pen.fillRect(eye - 2, y, 4, 1.4)
    else {
      pen.fillRect(eye - 1, y - 2, 2.4, 4)
      if (mood === 'cross') {
        pen.save()
        pen.translate(eye, y - 4)
        pen.rotate(side * -0.5)
        pen.fillRect(-3, 0, 6, 1.4)
        pen.restore()
      } else {
        pen.fillStyle = paper
        pen.fillRect(eye - 1, y - 2, 1, 1)
        pen.fillStyle = line
      }
    }
  }
  pen.fillStyle = rose
  for (const side of [-1, 1]) fill(pen, circle(x + side * (apart + 3.4), y + 3.4, 1.8, 1), rose)
}

/** Lines of a break, the same each time. */
export function cracks(pen: Pen, colour: string, ...lines: number[][]): void {
  pen.strokeStyle = colour
  pen.lineWidth = 1.5
  for (const points of lines) {
    pen.beginPath()
    for (let i = 0; i < points.length; i += 2) pen.lineTo(points[i]!, points[i + 1]!)
    pen.stroke()
  }
}
