import { round } from '../../core/UtilsNumbers.ts'
import { Axis } from '../body/collisionClasses.ts'
import { riseOf, steepestSlope } from '../geometry/slants.ts'
import { HitList } from './HitList.ts'
import type { Hull } from './Hull.ts'
import type { Surroundings } from './Surroundings.ts'

/** Whatever speed a behaviour comes up with, a sweep ends. */
const mostSteps = 1000

const hits = new HitList()
const above = new HitList()
const stack = new HitList()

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
  const steps = Math.min(Math.ceil(Math.max(1, Math.abs(fullX), Math.abs(fullY))), mostSteps)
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
  const up = upwards(body)
  let climbed = 0
  body.vx = body.nextX
  body.follow()
  while (around.find(body, hits, 2)) {
    const obstacle = hits.hulls[0]!
    const climbs = climbsSlope(body) || isLip(body, around)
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
  if (followsSlopeDown(body)) for (let i = riseUnder(body); i > 0; i--) gradientGroundWalk(body, around, -up)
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

const upwards = (body: Hull) => (body.upsideDown ? 1 : -1)

/** Whole pixels that the ground under the body may rise or fall within one. */
const riseUnder = (body: Hull) =>
  body.isOnCrest ? steepestSlope : Math.max(1, Math.ceil(Math.abs(body.gradient)))

/** Whether the body keeps to its ground; who falls or jumps goes its own way. */
const walks = (body: Hull) => round(body.fullY) === 0 && body.fullX !== 0

/** How the slope under the body goes on: below 0 it rises away from the ground, above 0 it falls. */
const slopeAhead = (body: Hull) => -upwards(body) * body.gradient * body.fullX

/** Whether nothing but the slope that the body climbs is in its way. */
function climbsSlope(body: Hull): boolean {
  const isOnlySlope = hits.count === 1 && hits.hulls[0]!.character === body.slope
  return isOnlySlope && slopeAhead(body) < 0 && walks(body)
}

/**
 * Whether the obstacle is no higher than a slope rises within one pixel. So it is where a slope meets other ground, and
 * wherever somebody who runs up a slope jumps off it or lands. Who jumps past an upright edge isn't helped.
 */
function isLip(body: Hull, around: Surroundings): boolean {
  const up = upwards(body)
  const { slants } = hits.hulls[0]!
  const isUpright = slants.length === 0
  if (!around.terrain || (body.fullY * up > 0 && isUpright)) return false
  const highest = Math.max(riseUnder(body), riseOf(slants))
  let height = 0
  let isFree = false
  for (; height < highest && !isFree; height++) {
    body.shift(0, up)
    isFree = around.isFree(body)
  }
  body.shift(0, -up * height)
  return isFree
}

/** Whether the ground may fall away under a body that keeps to it: on the way down a slope, and from its landing there on. */
function followsSlopeDown(body: Hull): boolean {
  if (!walks(body)) return hasLandedOnSlope(body)
  return (
    body.isOnCrest || (body.slope !== null && body.ground?.character === body.slope && slopeAhead(body) > 0)
  )
}

function hasLandedOnSlope({ impact, impactAxis, fullY, upsideDown }: Hull): boolean {
  return (
    impact !== null && impactAxis === Axis.vertical && impact.slants.length > 0 && fullY < 0 === upsideDown
  )
}

/** Takes the body one pixel up or down, with everybody who stands on it; or nobody moves. */
function gradientGroundWalk(body: Hull, around: Surroundings, dy: number): boolean {
  if (!around.terrain) return false
  findUpImpact(body, around)
  const riders = stack.count - 1
  for (let i = 0; i < riders; i++) around.bodies.remove(stack.hulls[i]!)
  let moved = 0
  let isFree = true
  while (isFree && moved < stack.count) {
    const member = stack.hulls[moved++]!
    member.shift(0, dy)
    isFree = around.isFree(member)
  }
  if (!isFree) for (let i = 0; i < moved; i++) stack.hulls[i]!.shift(0, -dy)
  for (let i = 0; i < riders; i++) around.bodies.add(stack.hulls[i]!)
  return isFree
}

/** Lists who stands on the body, who stands on them and so on, and at the end the body itself. */
function findUpImpact(body: Hull, around: Surroundings): void {
  stack.count = 0
  for (let i = -1; i < stack.count; i++) {
    const member = i < 0 ? body : stack.hulls[i]!
    const { vx, vy } = member
    member.go(vx, -1)
    above.count = 0
    around.bodies.find(member, above)
    member.go(vx, vy)
    for (let j = 0; j < above.count; j++) {
      const rider = above.hulls[j]!
      // Nobody carries what stands fixed: it is in the way.
      if (rider !== body && !rider.isFixture && !stack.includes(rider)) stack.add(rider)
    }
  }
  stack.add(body)
}
