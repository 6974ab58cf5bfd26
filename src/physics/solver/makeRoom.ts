import { type BodyShape, copyShape, isSameShape } from '../body/BodyState.ts'
import { steepestSlope } from '../geometry/slants.ts'
import { lastingHits } from './HitList.ts'
import type { Hull } from './Hull.ts'
import type { Surroundings } from './Surroundings.ts'

const hits = lastingHits()

/**
 * Whoever has grown or turned since the last step may reach into a wall now, or into the ground. It moves out of there, no
 * further than it has grown. Where that doesn't help, it has its old size and shape again.
 */
export function makeRoom(body: Hull, around: Surroundings): void {
  const { state, lastShape } = body
  if (!lastShape) body.lastShape = copyShape(state)
  else if (!isSameShape(state, lastShape)) {
    if (!fits(body, lastShape, around)) {
      takeBack(body, lastShape)
      // It may have turned round all the same.
      fits(body, lastShape, around)
    }
    copyShape(state, lastShape)
    state.shift(body.px - state._px, body.py - state._py)
    body.startY = body.py
  }
}

function fits(body: Hull, lastShape: BodyShape, around: Surroundings): boolean {
  const { state } = body
  takeOldShape(body, lastShape)
  const { left, top, right, bottom } = body
  // What it was in already needn't let it out.
  body.ignored = null
  around.find(body, hits)
  body.ignored = hits.hulls.slice(0, hits.count).map(({ character }) => character)
  takeShape(body, state)
  const hasRoom =
    isClear(body, around) ||
    moveOut(body, around, {
      left: grown(body.left, left),
      top: grown(body.top, top),
      right: grown(body.right, right),
      bottom: grown(body.bottom, bottom),
    })
  body.ignored = state._immuePhysicsObject
  return hasRoom
}

function takeShape(body: Hull, shape: BodyShape): void {
  body.readShape(shape)
  body.cacheEdges()
}

function takeOldShape(body: Hull, lastShape: BodyShape): void {
  takeShape(body, lastShape)
  if (body.state._invertMode === lastShape._invertMode) return
  // Turned over, it has its anchor at the other end of the same pixels.
  const way = body.py - body.lastY
  body.top += way
  body.bottom -= way
  body.cacheEdges()
}

/** All but the sides to which it looks now. */
function takeBack(body: Hull, lastShape: BodyShape): void {
  const { state } = body
  takeOldShape(body, lastShape)
  const { top } = body
  const { _mirrorLR, _invertMode } = state
  Object.assign(state, lastShape, { _mirrorLR, _invertMode })
  takeShape(body, state)
  if (_invertMode !== lastShape._invertMode) body.shift(0, body.top - top)
}

const grown = (now: number, then: number) => Math.max(0, Math.ceil(now - then))

/** Other bodies give way; what it stands on doesn't, even if that is a plank. */
function isClear(body: Hull, around: Surroundings): boolean {
  const { ground, ignored, rx, ry } = body
  if (ground && !ignored?.includes(ground.character) && body.overlapsFrom(rx, ry, ground)) return false
  around.find(body, hits)
  for (let i = 0; i < hits.count; i++)
    if (hits.hulls[i]!.isFixture || hits.hulls[i]!.state.terrain) return false
  return true
}

type Growth = Record<'left' | 'top' | 'right' | 'bottom', number>

function moveOut(body: Hull, around: Surroundings, { left, top, right, bottom }: Growth): boolean {
  const isOnSlant = body.slants.length > 0 || (body.ground?.slants.length ?? 0) > 0
  const climb = isOnSlant ? steepestSlope * Math.max(left, right) * body.up : 0
  for (const x of [0, left, -right])
    for (const y of [0, climb, -bottom, top]) if ((x || y) && moveBy(body, around, x, y)) return true
  return false
}

/** Moves the body so far, if it is clear there, and then back as near as it can stand to where it was. */
function moveBy(body: Hull, around: Surroundings, x: number, y: number): boolean {
  body.shift(x, y)
  if (!isClear(body, around)) {
    body.shift(-x, -y)
    return false
  }
  goBack(body, around, Math.abs(x), -Math.sign(x), 0)
  goBack(body, around, Math.abs(y), 0, -Math.sign(y))
  return true
}

function goBack(body: Hull, around: Surroundings, pixels: number, x: number, y: number): void {
  for (let i = 0; i < pixels; i++) {
    body.shift(x, y)
    if (isClear(body, around)) continue
    body.shift(-x, -y)
    return
  }
}
