import type { Pen } from '../kit/canvas.ts'
import { light, line, shade } from '../kit/palette.ts'
import type { Points } from '../kit/shapes.ts'

export type Shape = (pen: Pen) => void

/** One layer of a portrait, painted in the portrait's own coordinates and moved about its pivot. */
export interface Part {
  name: string
  pivot: [x: number, y: number]
  parent?: string
  /** A layer without one only carries others. */
  paint?: Shape
  /** Not shown while the figure rests: other eyes, other mouths. */
  hidden?: boolean
}

export interface Portrait {
  /** Room above the usual height, for hats. */
  above: number
  width: number
  height: number
  /** From back to front. */
  parts: Part[]
}

/** A closed curve through its points, smooth. */
export const blob =
  (...given: Points): Shape =>
  pen => {
    const points = given.flat()
    const count = points.length / 2
    const at = (i: number): [number, number] => [
      points[((i + count) % count) * 2]!,
      points[((i + count) % count) * 2 + 1]!,
    ]
    pen.beginPath()
    pen.moveTo(...at(0))
    for (let i = 0; i < count; i++) {
      const [ax, ay] = at(i - 1)
      const [bx, by] = at(i)
      const [cx, cy] = at(i + 1)
      const [dx, dy] = at(i + 2)
      pen.bezierCurveTo(
        bx + (cx - ax) / 6,
        by + (cy - ay) / 6,
        cx - (dx - bx) / 6,
        cy - (dy - by) / 6,
        cx,
        cy,
      )
    }
    pen.closePath()
  }

export const oval =
  (x: number, y: number, width: number, height = width, turn = 0): Shape =>
  pen => {
    pen.beginPath()
    pen.ellipse(x, y, width, height, turn, 0, Math.PI * 2)
  }

/** A flat shape with the book's line round it; shade and light are painted inside it. */
export function part(
  pen: Pen,
  shape: Shape,
  colour: string,
  inside?: (dark: string, bright: string) => void,
) {
  pen.lineJoin = 'round'
  shape(pen)
  pen.strokeStyle = line
  pen.lineWidth = 9
  pen.stroke()
  pen.fillStyle = colour
  pen.fill()
  if (!inside) return
  pen.save()
  shape(pen)
  pen.clip()
  inside(shade(colour), light(colour, 0.4))
  pen.restore()
}

export function fillShape(pen: Pen, shape: Shape, colour: string) {
  shape(pen)
  pen.fillStyle = colour
  pen.fill()
}

export function stroke(pen: Pen, colour: string, width: number, ...points: number[]) {
  pen.strokeStyle = colour
  pen.lineWidth = width
  pen.lineCap = 'round'
  pen.lineJoin = 'round'
  pen.beginPath()
  pen.moveTo(points[0]!, points[1]!)
  if (points.length === 6) pen.quadraticCurveTo(points[2]!, points[3]!, points[4]!, points[5]!)
  else for (let i = 2; i < points.length; i += 2) pen.lineTo(points[i]!, points[i + 1]!)
  pen.stroke()
}

export interface EyeLook {
  iris: string
  width?: number
  height?: number
}

/** A large eye: lash, two tones of iris, two lights. */
export function openEye(
  pen: Pen,
  x: number,
  y: number,
  side: number,
  { iris, width = 17, height = 26 }: EyeLook,
) {
  const shape = oval(x, y, width, height)
  fillShape(pen, shape, line)
  pen.save()
  shape(pen)
  pen.clip()
  fillShape(pen, oval(x, y + height * 0.5, width * 0.86, height * 0.72), iris)
  fillShape(pen, oval(x, y + height * 0.78, width * 0.6, height * 0.34), light(iris, 0.45))
  pen.restore()
  fillShape(pen, oval(x - width * 0.3, y - height * 0.4, width * 0.34, height * 0.26), '#FFFFFF')
  fillShape(pen, oval(x + width * 0.36, y + height * 0.28, width * 0.16, height * 0.12), '#FFFFFF')
  // the lash lifts outward: polite, not angry
  const outer = x + side * width * 1.2
  const inner = x - side * width * 0.85
  stroke(pen, line, 7, inner, y - height * 0.78, x, y - height * 1.2, outer, y - height * 0.6)
  stroke(pen, line, 5, outer, y - height * 0.6, outer + side * 7, y - height * 0.82)
}

export function shutEye(pen: Pen, x: number, y: number, side: number, width = 19) {
  stroke(pen, line, 7, x - width, y + 2, x, y + 16, x + width, y + 2)
  stroke(pen, line, 5, x + side * width, y + 3, x + side * (width + 8), y + 8)
}
