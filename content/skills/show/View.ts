import type { Point } from '../../../src/core/UtilsGeometry.ts'
import type { Pen } from '../../pictures/kit/canvas.ts'
import { ink, mix, paper, stone } from '../../pictures/kit/palette.ts'
import { Figure } from '../../pictures/page.ts'
import { frames } from '../skills.ts'
import type { Sight, Step } from './rehearsal.ts'

/** Pictures are drawn at half the size that the game shows. */
const gameSize = 2
const border = 12
const behind = mix(stone, paper, 0.6)

const rows = new Map(frames.map(row => [row.key, row]))
const figures = new Map<string, Figure>()

/** A view shows only what has been loaded. */
export async function loadFigures(steps: readonly Step[]): Promise<void> {
  const names = new Set(steps.flatMap(({ user, shots }) => [user, ...shots].map(({ picture }) => picture)))
  for (const name of names) {
    const row = rows.get(name)
    if (row && !figures.has(name)) figures.set(name, await Figure.of(row))
  }
}

/** Upper left and lower right. */
export function cornersOf({ picture, x, y }: Sight): Point[] {
  const figure = figures.get(picture)
  if (!figure) return []
  const [width, height] = [figure.width * gameSize, figure.height * gameSize]
  const [left, top] = [x - figure.row.anchorX * width, y - figure.row.anchorY * height]
  return [
    { x: left, y: top },
    { x: left + width, y: top + height },
  ]
}

/** A part of the stage, in pixels of the game. */
export class Section {
  readonly left: number
  readonly top: number
  readonly width: number
  readonly height: number

  /** Room for all of these. */
  constructor(points: readonly Point[]) {
    const [xs, ys] = [points.map(({ x }) => x), points.map(({ y }) => y)]
    this.left = Math.min(...xs) - border
    this.top = Math.min(...ys) - border
    this.width = Math.max(...xs) + border - this.left
    this.height = Math.max(...ys) + border - this.top
  }
}

/** Shows a section of the stage at a place of the page; whatever is drawn gives its place on the stage. */
export class View {
  private readonly pen: Pen
  private readonly section: Section
  private readonly scale: number
  private readonly place: (point: Point) => [x: number, y: number]

  constructor(pen: Pen, section: Section, x: number, y: number, scale = 1) {
    this.pen = pen
    this.section = section
    this.scale = scale
    this.place = point => [x + (point.x - section.left) * scale, y + (point.y - section.top) * scale]
    pen.fillStyle = behind
    pen.fillRect(x, y, section.width * scale, section.height * scale)
  }

  sight(sight: Sight, alpha = 1): void {
    const [corner] = cornersOf(sight)
    if (!corner) return
    this.pen.globalAlpha = alpha
    figures.get(sight.picture)!.drawFrame(this.pen, sight.frame, ...this.place(corner), gameSize * this.scale)
    this.pen.globalAlpha = 1
  }

  shape(points: readonly Point[], colour: string, filled = 0): void {
    const { pen } = this
    pen.beginPath()
    for (const point of points) pen.lineTo(...this.place(point))
    pen.closePath()
    pen.strokeStyle = pen.fillStyle = colour
    pen.globalAlpha = filled
    pen.fill()
    pen.globalAlpha = 1
    pen.stroke()
  }

  floor(y: number, colour: string): void {
    const { left, width } = this.section
    this.shape(
      [
        { x: left, y },
        { x: left + width, y },
      ],
      colour,
    )
  }

  text(text: string, at: Point): void {
    this.pen.fillStyle = ink
    this.pen.fillText(text, ...this.place(at))
  }
}
