import { Path2D } from '@napi-rs/canvas'
import type { Pen } from '../kit/canvas.ts'
import { ink, paper } from '../kit/palette.ts'
import { triangle } from './shapes.ts'

/** Drawn in a square of 32, the middle at the origin. */
export type Icon = (pen: Pen) => void

export const filled = (pen: Pen, colour: string) => {
  pen.lineJoin = 'round'
  pen.strokeStyle = ink
  pen.lineWidth = 2.4
  pen.stroke()
  pen.fillStyle = colour
  pen.fill()
}
export const disc =
  (x: number, y: number, width: number, height: number, colour: string): Icon =>
  pen => {
    pen.beginPath()
    pen.ellipse(x, y, width, height, 0, 0, 7)
    filled(pen, colour)
  }
export const box =
  (x: number, y: number, width: number, height: number, colour: string, round = 2): Icon =>
  pen => {
    pen.beginPath()
    pen.roundRect(x, y, width, height, round)
    filled(pen, colour)
  }
export const shape =
  (colour: string, ...points: number[]): Icon =>
  pen => {
    triangle(pen, ...points)
    filled(pen, colour)
  }
export const shine =
  (x: number, y: number): Icon =>
  pen => {
    pen.fillStyle = paper
    pen.beginPath()
    pen.ellipse(x, y, 2.6, 1.5, -0.6, 0, 7)
    pen.fill()
  }
export const all =
  (...parts: Icon[]): Icon =>
  pen => {
    for (const part of parts) part(pen)
  }

export const small =
  (icon: Icon, size: number): Icon =>
  pen => {
    pen.save()
    pen.translate(0, 2)
    pen.scale(size, size)
    icon(pen)
    pen.restore()
  }
export const tilted =
  (icon: Icon, degrees: number): Icon =>
  pen => {
    pen.save()
    pen.rotate((degrees * Math.PI) / 180)
    icon(pen)
    pen.restore()
  }

/** Outlines and lines as in SVG: "M0 0 L5 5". */
export const cut =
  (colour: string, way: string): Icon =>
  pen => {
    const path = new Path2D(way)
    pen.lineJoin = 'round'
    pen.strokeStyle = ink
    pen.lineWidth = 2.4
    pen.stroke(path)
    pen.fillStyle = colour
    pen.fill(path)
  }
/** A line of its own colour, with a dark edge where it is thick enough to have one. */
export const cord =
  (colour: string, width: number, way: string): Icon =>
  pen => {
    const path = new Path2D(way)
    pen.lineJoin = pen.lineCap = 'round'
    if (width > 1.8) {
      pen.strokeStyle = ink
      pen.lineWidth = width + 2.4
      pen.stroke(path)
    }
    pen.strokeStyle = colour
    pen.lineWidth = width
    pen.stroke(path)
  }
/** Dots, holes, patches: no edge. */
export const spot =
  (colour: string, ...places: [x: number, y: number, radius: number][]): Icon =>
  pen => {
    pen.fillStyle = colour
    for (const [x, y, radius] of places) {
      pen.beginPath()
      pen.arc(x, y, radius, 0, 7)
      pen.fill()
    }
  }
