import { ports } from '../engine/model/ports.ts'

type Place = [x: number, y: number]

/** A curve that somebody flies along, and how far they have come. */
export interface BezierContext {
  /** Start, control point and end. */
  bezierList: [Place, Place, Place]
  /** 0 to 1. */
  bezierInterpolation: number
  /** Of the way, in each step; 0 until it is drawn. */
  _bezierd: number
}

interface Flyer {
  px: number
  py: number
  deltaTime(): number
}

const chance = () => ports.random.next()

export function createBezierContext(
  x: number,
  y: number,
  left: number,
  top: number,
  right: number,
  bottom: number,
): BezierContext {
  const somewhere = (): Place => {
    const placeX = Math.trunc(chance() * (right - left) + left)
    return [placeX, Math.trunc(chance() * (bottom - top) + top)]
  }
  return { bezierList: [[x, y], somewhere(), somewhere()], bezierInterpolation: 0, _bezierd: 0 }
}

/**
 * Flies one step on. At the end of a curve the next one begins in the same direction and leads to a place whose distance
 * from the middle of the rectangle is, on each axis, from `rangeBase` to `rangeBase + rangeRate` of the way to its edge.
 */
export function updateBezierContext(
  context: BezierContext,
  left: number,
  top: number,
  right: number,
  bottom: number,
  user: Flyer,
  autoUpdateDelta = true,
  rangeBase = 0,
  rangeRate = 1,
): void {
  if (context._bezierd === 0) context._bezierd = 0.002 + chance() * 0.002
  context.bezierInterpolation += context._bezierd * user.deltaTime()
  const t = context.bezierInterpolation
  const [start, control, end] = context.bezierList
  const along = (axis: 0 | 1) =>
    Math.floor((1 - t) ** 2 * start[axis] + 2 * t * (1 - t) * control[axis] + t ** 2 * end[axis])
  user.px = along(0)
  user.py = along(1)
  if (t < 1) return

  if (autoUpdateDelta) context._bezierd = 0
  const next = goOn(control, end)
  const around = (from: number, to: number) => {
    const side = chance() < 0.5 ? 1 : -1
    const half = (to - from) / 2
    return Math.trunc(from + half + side * (rangeBase + chance() * rangeRate) * half)
  }
  context.bezierList = [[user.px, user.py], next, [around(left, right), around(top, bottom)]]
  context.bezierInterpolation = 0
}

/** A place further on in the direction of the last stretch, at 0.6 to 1 of its length. */
function goOn([x1, y1]: Place, [x2, y2]: Place): Place {
  const length = chance() * 0.4 + 0.6
  return [x2 + length * (x2 - x1), y2 + length * (y2 - y1)]
}
