import type { Point } from '../core/UtilsGeometry.ts'

/** Outlines for boxes of skills and for bullets: pixels from the feet or the middle, y down. */
export function box(left: number, top: number, right: number, bottom: number): Point[] {
  return [
    { x: left, y: top },
    { x: right, y: top },
    { x: right, y: bottom },
    { x: left, y: bottom },
  ]
}

/** About the middle; `height` is half of the height, as `width` is half of the width. */
export function block(width: number, height = width): Point[] {
  return box(-width, -height, width, height)
}

/** Eight corners about the middle: flat sides at `radius`, each reaching `side` to both ends. */
export function octagon(radius: number, side: number): Point[] {
  return points(
    [side, -radius],
    [radius, -side],
    [radius, side],
    [side, radius],
    [-side, radius],
    [-radius, side],
    [-radius, -side],
    [-side, -radius],
  )
}

export function points(...corners: readonly (readonly [x: number, y: number])[]): Point[] {
  return corners.map(([x, y]) => ({ x, y }))
}

/** Any corners: x, y, x, y ... */
export function outline(numbers: readonly number[]): Point[] {
  return Array.from({ length: numbers.length / 2 }, (_, i) => ({
    x: numbers[2 * i]!,
    y: numbers[2 * i + 1]!,
  }))
}
