import type { Pen } from '../kit/canvas.ts'
import { blush, fade, ink, light, line, paper, paperShade, rose, shade } from '../kit/palette.ts'

/** What a plate says about what stands on it. */
export type State = 'plain' | 'chosen' | 'locked'

const fills: Record<State, [plate: string, inner: string]> = {
  plain: [paper, rose],
  chosen: [rose, paper],
  locked: [paperShade, light(shade(paperShade), 0.4)],
}

export function triangle(pen: Pen, ...points: number[]) {
  pen.beginPath()
  for (let i = 0; i < points.length; i += 2) pen.lineTo(points[i]!, points[i + 1]!)
  pen.closePath()
}

/** Two ears on the upper edge of whatever is chosen. */
export function ears(pen: Pen, x: number, y: number, width: number, size: number, colour = rose) {
  for (const [middle, turn] of [
    [x + width * 0.16, -1],
    [x + width * 0.84, 1],
  ] as const) {
    for (const [scale, fill] of [
      [1, colour],
      [0.5, blush],
    ] as const) {
      triangle(
        pen,
        middle - size * scale,
        y + 2,
        middle + turn * size * 0.45 * scale,
        y - size * 1.15 * scale,
        middle + size * scale,
        y + 2,
      )
      pen.fillStyle = fill
      pen.fill()
      if (scale < 1) continue
      pen.strokeStyle = ink
      pen.lineWidth = 3
      pen.lineJoin = 'round'
      pen.stroke()
    }
  }
}

/** Paper with round corners, an ink edge, a rose line inside, a short shadow below. */
export function plate(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  state: State = 'plain',
  round = 10,
) {
  const corner = Math.min(round, height / 2 - 2)
  const [fill, inner] = fills[state]
  pen.fillStyle = fade(ink, 0.25)
  pen.beginPath()
  pen.roundRect(x, y + 3, width, height - 3, corner)
  pen.fill()
  pen.fillStyle = fill
  pen.strokeStyle = ink
  pen.lineWidth = 3
  pen.beginPath()
  pen.roundRect(x + 1.5, y + 1.5, width - 3, height - 6, corner)
  pen.fill()
  pen.stroke()
  if (height < 26) return
  pen.strokeStyle = inner
  pen.lineWidth = 1
  pen.beginPath()
  pen.roundRect(x + 6.5, y + 6.5, width - 13, height - 16, Math.max(2, corner - 5))
  pen.stroke()
}

/** The frame of a bar: ink, hollow, with round ends. */
export function trough(pen: Pen, x: number, y: number, width: number, height: number, floor = '#6B3A44') {
  pen.fillStyle = ink
  pen.beginPath()
  pen.roundRect(x, y, width, height, height / 2)
  pen.fill()
  pen.fillStyle = floor
  pen.beginPath()
  pen.roundRect(x + 2, y + 2, width - 4, height - 4, height / 2 - 2)
  pen.fill()
}

/** What fills a bar: lit above, darker below. */
export function filling(pen: Pen, width: number, height: number, colour: string) {
  pen.beginPath()
  pen.roundRect(1, 1, width - 2, height - 2, height / 2 - 1)
  pen.save()
  pen.clip()
  pen.fillStyle = colour
  pen.fillRect(0, 0, width, height)
  pen.fillStyle = light(colour, 0.45)
  pen.fillRect(0, 0, width, height * 0.3)
  pen.fillStyle = shade(colour)
  pen.fillRect(0, height * 0.76, width, height)
  pen.restore()
}

export type Mood = 'awake' | 'asleep' | 'happy'

/** The head that sits on buttons, guides and titles. */
export function catHead(pen: Pen, x: number, y: number, size: number, fur: string, mood: Mood = 'awake') {
  pen.lineJoin = 'round'
  pen.strokeStyle = ink
  pen.lineWidth = Math.min(Math.max(2, size * 0.07), 9)
  for (const side of [-1, 1]) {
    triangle(
      pen,
      x + side * size * 0.46,
      y - size * 0.06,
      x + side * size * 0.43,
      y - size * 0.6,
      x + side * size * 0.08,
      y - size * 0.32,
    )
    pen.fillStyle = fur
    pen.fill()
    pen.stroke()
    triangle(
      pen,
      x + side * size * 0.39,
      y - size * 0.2,
      x + side * size * 0.38,
      y - size * 0.46,
      x + side * size * 0.2,
      y - size * 0.3,
    )
    pen.fillStyle = blush
    pen.fill()
  }
  pen.fillStyle = fur
  pen.beginPath()
  pen.ellipse(x, y, size * 0.5, size * 0.4, 0, 0, 7)
  pen.fill()
  pen.stroke()
  pen.save()
  pen.clip()
  pen.fillStyle = paper
  pen.beginPath()
  pen.ellipse(x, y + size * 0.26, size * 0.28, size * 0.2, 0, 0, 7)
  pen.fill()
  pen.restore()
  pen.fillStyle = line
  pen.lineWidth = Math.min(Math.max(1.4, size * 0.05), 7)
  for (const side of [-1, 1]) {
    const at = x + side * size * 0.2
    pen.beginPath()
    if (mood === 'awake') pen.ellipse(at, y, size * 0.055, size * 0.09, 0, 0, 7)
    else
      pen.arc(
        at,
        y + (mood === 'happy' ? size * 0.04 : -size * 0.04),
        size * 0.08,
        mood === 'happy' ? Math.PI : 0,
        mood === 'happy' ? 0 : Math.PI,
      )
    if (mood === 'awake') pen.fill()
    else pen.stroke()
    pen.fillStyle = rose
    pen.beginPath()
    pen.ellipse(at + side * size * 0.09, y + size * 0.14, size * 0.07, size * 0.04, 0, 0, 7)
    pen.fill()
    pen.fillStyle = line
  }
  pen.beginPath()
  pen.arc(x - size * 0.055, y + size * 0.13, size * 0.055, Math.PI, 0, true)
  pen.arc(x + size * 0.055, y + size * 0.13, size * 0.055, Math.PI, 0, true)
  pen.stroke()
}

export function star(pen: Pen, x: number, y: number, size: number, fill: string, edge = ink) {
  pen.beginPath()
  for (let i = 0; i < 10; i++) {
    const radius = i % 2 ? size * 0.5 : size
    const turn = (i / 10) * Math.PI * 2 - Math.PI / 2
    pen.lineTo(x + Math.cos(turn) * radius, y + Math.sin(turn) * radius)
  }
  pen.closePath()
  pen.lineJoin = 'round'
  pen.strokeStyle = edge
  pen.lineWidth = Math.max(2, size * 0.22)
  pen.stroke()
  pen.fillStyle = fill
  pen.fill()
}

export function arrow(pen: Pen, x: number, y: number, size: number, degrees: number, fill = rose) {
  pen.save()
  pen.translate(x, y)
  pen.rotate((degrees * Math.PI) / 180)
  triangle(pen, size * 0.6, 0, -size * 0.42, -size * 0.6, -size * 0.2, 0, -size * 0.42, size * 0.6)
  pen.lineJoin = 'round'
  pen.strokeStyle = ink
  pen.lineWidth = Math.max(3, size * 0.2)
  pen.stroke()
  pen.fillStyle = fill
  pen.fill()
  pen.restore()
}

export function fishMark(pen: Pen, x: number, y: number, length: number, colour: string) {
  pen.save()
  pen.translate(x, y)
  pen.lineJoin = 'round'
  pen.strokeStyle = ink
  pen.lineWidth = Math.max(2, length * 0.05)
  triangle(
    pen,
    -length * 0.24,
    0,
    -length * 0.5,
    -length * 0.2,
    -length * 0.42,
    0,
    -length * 0.5,
    length * 0.2,
  )
  pen.fillStyle = shade(colour)
  pen.fill()
  pen.stroke()
  pen.fillStyle = colour
  pen.beginPath()
  pen.ellipse(length * 0.08, 0, length * 0.38, length * 0.19, 0, 0, 7)
  pen.fill()
  pen.stroke()
  pen.fillStyle = line
  pen.beginPath()
  pen.arc(length * 0.28, -length * 0.05, Math.max(1.2, length * 0.035), 0, 7)
  pen.fill()
  pen.restore()
}
