import type { BodyState } from '../body/BodyState.ts'
import { TerrainType } from '../body/collisionClasses.ts'
import { physicsASMHeap64 } from '../geometry/physicsASM.ts'
import { steepestSlope } from '../geometry/slants.ts'
import { lastingHits } from './HitList.ts'
import type { Hull } from './Hull.ts'
import type { Surroundings } from './Surroundings.ts'

const hits = lastingHits()

/** Finds out what a body stands on: it is tried a pixel further towards its feet than it goes. */
export function generateObjectPhysicsInfo(body: Hull, around: Surroundings): void {
  body.foundX = body.vx
  body.foundY = body.vy
  body.vy -= body.up
  body.follow()
  const ground = around.find(body, hits) ? hits.hulls[0]! : null
  if (!ground) takeOff(body.state)
  else if (ground.type === TerrainType.killFloor) clearGrounding(body.state)
  else landOn(body.state, ground)
  findSlope(body)
  if (body.isHelped) body.character.generateOtherPhysicsInfo(body, around)
  body.vx = body.foundX
  body.vy = body.foundY
  body.follow()
}

function landOn(body: BodyState, ground: Hull): void {
  const isNew = !body._isGrounding || body._generateGroundingForNewMap
  if (isNew && ground.state.terrain && !ground.state.triggerDamage) {
    body._generateGroundingForNewMap = false
    body._terrainGroundingX = body._px
    body._terrainGroundingY = body._py
  }
  body._isGrounding = true
  body._groundHitObj = ground.character
}

function takeOff(body: BodyState): void {
  if (body._isGrounding) {
    body._groundingX = body._px
    body._groundingY = body._py
  }
  clearGrounding(body)
}

function clearGrounding(body: BodyState): void {
  body._isGrounding = false
  body._groundHitObj = null
}

/** A slope counts when its edge is the only slanted one under the feet: on a crest the ground is flat. */
function findSlope(body: Hull): void {
  const { state, slope, gradient } = body
  let edges = 0
  if (!body.points)
    for (let i = 0; i < hits.count; i++)
      if (hits.hulls[i]!.slants.length > 0) edges += countSlopes(body, hits.hulls[i]!)
  body.isOnCrest = edges > 1
  if (edges !== 1) {
    body.gradient = 0
    body.slope = null
  } else state._groundHitObj = body.slope
  if (body.slope === slope && body.gradient === gradient) return
  state._groundGradient = body.gradient
  state._groundGradientObj = body.slope
}

/**
 * The slanted edges of the ground that cross the body's lowest row, or the highest while it is upside down. The last one
 * becomes its slope. All is reckoned in place: handing eight fractions to a function may cost as many objects.
 */
function countSlopes(body: Hull, ground: Hull): number {
  const left = body.rx - body.left
  const right = body.rx + body.right - 1
  const feet = body.upsideDown ? body.ry - body.top : body.ry + body.bottom - 1
  const end = ground.writeShape(ground.rx, ground.ry, 0)
  let x = physicsASMHeap64[end - 2]!
  let y = physicsASMHeap64[end - 1]!
  let edges = 0
  for (let i = 0; i < end; i += 2) {
    const nextX = physicsASMHeap64[i]!
    const nextY = physicsASMHeap64[i + 1]!
    const width = nextX - x
    const height = nextY - y
    if (
      height !== 0 &&
      Math.abs(height) < steepestSlope * Math.abs(width) &&
      (feet - y) * (feet - nextY) <= 0
    ) {
      // Both sides times height * height: without a division nothing is rounded.
      const crossing = (feet - y) * width * height
      if ((left - x) * height * height <= crossing && crossing <= (right - x) * height * height) {
        edges++
        body.gradient = height / width
        body.slope = ground.character
      }
    }
    x = nextX
    y = nextY
  }
  return edges
}
