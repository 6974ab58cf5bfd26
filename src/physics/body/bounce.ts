import type { BodyState } from './BodyState.ts'
import { Axis } from './collisionClasses.ts'

/** Gives a body, and what it ran into in the last step, the speeds that they have after their hit. */
export function bounce(body: BodyState, other: BodyState): void {
  const elastic = Math.max(body._elastic, other._elastic)
  const isVertical = body._impactDirection === Axis.vertical
  const own = isVertical ? body._impactvy : body._impactvx
  const others = isVertical ? body.__impactvy : body.__impactvx
  // Whoever rides on a lift is hit by it in each step, and would lose all parts of pixels that it goes aside.
  if (other.terrain || body._groundHitObj !== body._impact) body.dotX = 0
  body.dotY = 0
  if (!body._nextFrameImmueElasticCollision)
    executeElasticCollision(body, other, elastic, own, others, isVertical)
  if (!other._fix && !other._nextFrameImmueElasticCollision)
    executeElasticCollision(other, body, elastic, others, own, isVertical)
}

/** Only the speed along the axis of the hit changes. */
function executeElasticCollision(
  body: BodyState,
  other: BodyState,
  elastic: number,
  own: number,
  others: number,
  isVertical: boolean,
): void {
  const speed = other._fix ? others - elastic * own : speedAfterHit(body.m, other.m, elastic, own, others)
  if (isVertical) body._vy = restsAfterHit(body, other, elastic, speed) ? 0 : speed
  else body._vx = speed
}

function speedAfterHit(m: number, otherM: number, elastic: number, own: number, others: number): number {
  const bounced = ((m - otherM) * own + 2 * otherM * others) / (m + otherM)
  const stuck = (m * own + otherM * others) / (m + otherM)
  return elastic * (bounced - stuck) + stuck
}

/**
 * On the ground small hops end, and nobody is pressed into who stands there, too. Nor does a lift throw up a stack: it
 * pushes anew in each step, and when it turns round they stay on it. Who jumps below a crate does throw that up.
 */
function restsAfterHit(body: BodyState, other: BodyState, elastic: number, speed: number): boolean {
  if (!body._isGrounding) return false
  if (Math.abs(speed) < 1) return true
  const isThrownUp = speed * body.up > 0
  if (!isThrownUp) return other._isGrounding
  return elastic === 0 && (isLiftedBy(body, other) || isLiftedBy(other, body))
}

/** Whether one stands on the other, and that is a platform or was itself pushed by what it stands on. */
function isLiftedBy(above: BodyState, below: BodyState): boolean {
  if (above._groundHitObj?.bodyState !== below) return false
  if (below._fix) return true
  const pusher = below._impact
  return pusher !== null && pusher === below._groundHitObj && pusher.bodyState !== above
}
