import { round } from '../../core/UtilsNumbers.ts'
import { Axis } from '../body/collisionClasses.ts'
import { riseOf, steepestSlope } from '../geometry/slants.ts'
import { type HitList, lastingHits } from './HitList.ts'
import type { Hull } from './Hull.ts'
import type { Surroundings } from './Surroundings.ts'

const above = lastingHits()
const stack = lastingHits()

/** Whether what stops the body a little further on is only ground that rises there. */
export function canClimb(body: Hull, hits: HitList, around: Surroundings): boolean {
  return climbsSlope(body, hits) || isLip(body, hits, around)
}

/** Whether nothing but the slope that the body climbs is in its way. */
function climbsSlope(body: Hull, hits: HitList): boolean {
  const isOnlySlope = hits.count === 1 && hits.hulls[0]!.character === body.slope
  return isOnlySlope && riseAhead(body) > 0 && walks(body)
}

/**
 * Whether the obstacle is no higher than a slope rises within one pixel. So it is where a slope meets other ground, and
 * wherever somebody who runs up a slope jumps off it or lands. Who jumps past an upright edge isn't helped.
 */
function isLip(body: Hull, hits: HitList, around: Surroundings): boolean {
  const { up } = body
  const isUpright = hits.hulls[0]!.slants.length === 0
  if (!around.terrain || (body.fullY * up > 0 && isUpright)) return false
  let highest = riseUnder(body)
  // At the bottom of a narrow dip, more than one slope is in the way.
  for (let i = 0; i < hits.count; i++) highest = Math.max(highest, riseOf(hits.hulls[i]!.slants))
  let height = 0
  let isFree = false
  for (; height < highest && !isFree; height++) {
    body.shift(0, up)
    isFree = around.isFree(body)
  }
  body.shift(0, -up * height)
  return isFree
}

/** After a pixel to the side: the body goes down as far as its ground has fallen away. */
export function stayOnGround(body: Hull, around: Surroundings): void {
  if (!followsSlopeDown(body)) return
  for (let i = gapBelow(body, around) ?? riseUnder(body); i > 0; i--)
    gradientGroundWalk(body, around, -body.up)
}

/** Pixels down to where a slope has gone on, however steep it is there; undefined when it has ended. */
function gapBelow(body: Hull, around: Surroundings): number | undefined {
  for (let gap = 0; gap <= steepestSlope; gap++) {
    const way = -body.up * (gap + 1)
    body.shift(0, way)
    const isFree = around.isFree(body)
    body.shift(0, -way)
    if (!isFree) return gap
  }
  return undefined
}

/** On the way down a slope, and from its landing there on. */
function followsSlopeDown(body: Hull): boolean {
  if (!walks(body)) return hasLandedOnSlope(body)
  return (
    body.isOnCrest || (body.slope !== null && body.ground?.character === body.slope && riseAhead(body) < 0)
  )
}

function hasLandedOnSlope({ impact, impactAxis, fullY, up }: Hull): boolean {
  return impact !== null && impactAxis === Axis.vertical && impact.slants.length > 0 && fullY * up <= 0
}

/** Whether the body keeps to its ground; who falls or jumps goes its own way. */
const walks = (body: Hull) => round(body.fullY) === 0 && body.fullX !== 0

/** How the slope under the body goes on: above 0 it rises, below 0 it falls. */
const riseAhead = (body: Hull) => body.gradient * body.fullX * body.up

/** Whole pixels that the ground under the body may rise or fall within one. */
const riseUnder = (body: Hull) =>
  body.isOnCrest ? steepestSlope : Math.max(1, Math.ceil(Math.abs(body.gradient)))

/** Takes the body one pixel up or down, with everybody who stands on it; or nobody moves. */
export function gradientGroundWalk(body: Hull, around: Surroundings, dy: number): boolean {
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
    member.go(vx, vy - 1)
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
