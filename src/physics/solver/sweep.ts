import { Axis } from '../body/collisionClasses.ts'
import { steepestSlope } from '../geometry/slants.ts'
import { lastingHits } from './HitList.ts'
import type { Hull } from './Hull.ts'
import type { Surroundings } from './Surroundings.ts'
import { canClimb, gradientGroundWalk, stayOnGround } from './slopes.ts'

const hits = lastingHits()

/** Most bodies can simply be put where they are going. */
export function sweep(hull: Hull, around: Surroundings): void {
  around.bodies.remove(hull)
  // Nothing stops who stays where it is and passes through whatever is there.
  if (hull.isMoving() || !hull.passesOverlaps) {
    hull.go(hull.fullX, hull.fullY)
    const isAtCorner = hull.isHelped && around.find(hull, hits)
    if (isAtCorner) hull.character.smoothCorner(hull, around, hits)
    if (isAtCorner || mustGoSlowly(hull) || !around.isFree(hull)) internalHitTest(hull, around)
  }
  around.bodies.add(hull)
}

/** Whether it follows a slope, or could leap over something: however free its place is, the way there counts. */
const mustGoSlowly = (hull: Hull) => hull.slope !== null || hull.isOnCrest || leapsOverItself(hull)

/** Whether the body is so fast that something could slip between its old and its new place. */
function leapsOverItself(hull: Hull): boolean {
  const width = hull.left + hull.right
  const height = hull.top + hull.bottom
  return width > 0 && height > 0 && (Math.abs(hull.vx) > width || Math.abs(hull.vy) > height)
}

/**
 * Takes a body to its full speed pixel by pixel, and leaves it with the speed that it reached on each axis. An axis that
 * runs `fromFull` begins at its full speed and comes back towards 0.
 */
export function internalHitTest(
  body: Hull,
  around: Surroundings,
  xFromFull = false,
  yFromFull = false,
): void {
  const { fullX, fullY } = body
  const steps = Math.ceil(Math.max(1, Math.abs(fullX), Math.abs(fullY)))
  let xOpen = true
  let yOpen = true
  // A place that was found free needs no second look while an axis stands still.
  let isFree = false
  body.go(xFromFull ? fullX : 0, yFromFull ? fullY : 0)
  for (let step = 1; step <= steps && (xOpen || yOpen); step++) {
    body.nextX = signRound(fullX, step, steps, xFromFull)
    if (xOpen && !(isFree && body.nextX === body.vx)) isFree = xOpen = goAside(body, around)
    body.nextY = signRound(fullY, step, steps, yFromFull)
    if (yOpen && !(isFree && body.nextY === body.vy)) isFree = yOpen = goUpOrDown(body, around)
  }
  if (xOpen && yOpen) body.impact = null
}

/** Tries the next speed along x, up and down slopes. What is in the way becomes the impact, and the speed stays as it was. */
function goAside(body: Hull, around: Surroundings): boolean {
  const lastX = body.vx
  const { up } = body
  let climbed = 0
  body.vx = body.nextX
  body.follow()
  while (around.find(body, hits, 2)) {
    const obstacle = hits.hulls[0]!
    const climbs = climbed < steepestSlope && canClimb(body, hits, around)
    body.vx = lastX
    body.follow()
    if (!climbs || !gradientGroundWalk(body, around, up)) {
      // Up there, but not a pixel further, it would hang in the air.
      while (climbed-- > 0) gradientGroundWalk(body, around, -up)
      body.makeImpact(obstacle, Axis.horizontal)
      return false
    }
    climbed++
    body.vx = body.nextX
    body.follow()
  }
  stayOnGround(body, around)
  return true
}

function goUpOrDown(body: Hull, around: Surroundings): boolean {
  const lastY = body.vy
  body.vy = body.nextY
  body.follow()
  if (!around.find(body, hits, 1)) return true
  body.makeImpact(hits.hulls[0]!, Axis.vertical)
  body.vy = lastY
  body.follow()
  return false
}

/** The speed at one of the samples on the way from 0 to full speed, or from there back to 0. */
function signRound(speed: number, step: number, steps: number, fromFull: boolean): number {
  const part = fromFull ? steps - step : step
  return part === steps ? speed : (speed * part) / steps
}
