/*
 * Probes each movable body one pixel beyond the speed that the sweep left it, and keeps what it
 * meets there as its ground, with the slope under its feet if there is just one. One hit list
 * serves all bodies, so the slope search must read it before the next body is probed.
 */
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { TerrainType } from '../body/collisionClasses.ts'
import { isSegmentIntersect, physicsASMHeap64 } from '../geometry/physicsASM.ts'
import { HitList } from './HitList.ts'
import { MapPushes } from './MapPushes.ts'
import { PhysicsGrid } from './PhysicsGrid.ts'

/** Steeper than this, a slope is a wall. */
const steepest = 2

const probeGrid = new PhysicsGrid()
const hits = new HitList()

/** Finds what everybody stands on, now that all have moved. */
export class MapGrounding extends MapPushes {
  override probeGround(): void {
    this.generatePhysicsInfo(this._physicsObject, this._physicsDynamicObject)
  }

  generatePhysicsInfo(all: Game_CharacterBase[], movable: Game_CharacterBase[]): void {
    probeGrid.reset(all)
    for (const body of movable) this.generateObjectPhysicsInfo(body, probeGrid)
  }

  generateObjectPhysicsInfo(body: Game_CharacterBase, grid: PhysicsGrid): void {
    body.startTestV()
    // Touching edges are no overlap: a body at rest on a floor has a speed of 0 and meets the
    // floor only when probed at 1, or at -1 when inverted.
    body.testVY(body._vy + (body._invertMode ? -1 : 1))
    if (this.findHits(body, grid, true, hits)) {
      if (hits.bodies[0]!.type === TerrainType.killFloor) body.clearGrounding()
      else landOn(body, hits.bodies[0]!)
    } else {
      if (body._isGrounding) {
        body._groundingX = body._px
        body._groundingY = body._py
      }
      body.clearGrounding()
    }
    findSlope(body, hits)
    body.generateOtherPhysicsInfo(grid)
    body.endTestV()
  }
}

function landOn(body: Game_CharacterBase, ground: Game_CharacterBase): void {
  // Walking on doesn't move the saved terrain place; only a new landing does, or the flag, which
  // stays set until the body stands on terrain that does no damage.
  const isNew = !body._isGrounding || body._generateGroundingForNewMap
  if (isNew && ground.terrain && !ground.triggerDamage) {
    body._generateGroundingForNewMap = false
    body._terrainGroundingX = body._px
    body._terrainGroundingY = body._py
  }
  body._isGrounding = true
  body._groundHitObj = ground
}

/** A slope counts when its edge is the only slanted one under the feet: on a crest the ground is flat. */
function findSlope(body: Game_CharacterBase, hits: HitList): void {
  body._groundGradient = 0
  body._groundGradientObj = null
  if (body.vertices) return
  let edges = 0
  for (let i = 0; i < hits.count; i++)
    if (hits.bodies[i]!.vertices) edges += countSlopes(body, hits.bodies[i]!)
  // The slope replaces the first hit as ground, because the sweep follows a slope down only when
  // both are the same object.
  if (edges === 1) body._groundHitObj = body._groundGradientObj
  else {
    body._groundGradient = 0
    body._groundGradientObj = null
  }
}

function countSlopes(body: Game_CharacterBase, ground: Game_CharacterBase): number {
  const left = body._rx - body.hitOffsetL()
  // The right edge is outside the box: at 100 with 8 on either side, the feet reach from 92 to
  // 107.
  const right = body._rx + body.hitOffsetR() - 1
  const bottom = body._ry + body.hitOffsetB() - 1
  // The corners now lie at the start of the shared buffer, so nothing in the loop may write to it.
  const end = ground.staticBound()
  let x = physicsASMHeap64[end - 2]!
  let y = physicsASMHeap64[end - 1]!
  let edges = 0
  for (let i = 0; i < end; i += 2) {
    const nextX = physicsASMHeap64[i]!
    const nextY = physicsASMHeap64[i + 1]!
    // From (700, 1056) to (900, 956) this is -0.5, in either direction. An upright edge divides by
    // 0, but the test of x below rules it out.
    const gradient = (nextY - y) / (nextX - x)
    const isSlope = nextX !== x && nextY !== y && Math.abs(gradient) < steepest
    if (isSlope && isSegmentIntersect(right, bottom, left, bottom, x, y, nextX, nextY)) {
      edges++
      body._groundGradient = gradient
      body._groundGradientObj = ground
    }
    x = nextX
    y = nextY
  }
  return edges
}
