import { round } from '../../core/UtilsNumbers.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Axis } from '../body/collisionClasses.ts'
import { HitList } from './HitList.ts'
import { MapMotion } from './MapMotion.ts'
import { PhysicsGrid } from './PhysicsGrid.ts'

/** Who may stand in the way now: bodies that have moved are filed at their new place, moving platforms are left out. */
export const sweepGrid = new PhysicsGrid()
/** Platforms that stand still, doors and the like. */
export const standingGrid = new PhysicsGrid()

const hits = new HitList()
const stack = new HitList()

/** Moves every body as far as it gets: over slopes, up to walls, floors and each other. */
export class MapSweep extends MapMotion {
  override prepareSweep(): void {
    this.generateImmuePhysicsObject(this._physicsDynamicObject, this._physicsFixObject, this._physicsObject)
  }

  override sweepBodies(): void {
    this.doExecuteHitTest(this._physicsDynamicObject)
  }

  /** What a body overlaps as the step begins can't hold it: whoever is stuck gets free. */
  generateImmuePhysicsObject(
    movable: Game_CharacterBase[],
    fixed: Game_CharacterBase[],
    all: Game_CharacterBase[],
  ): void {
    for (const body of all) {
      body.startTestV()
      body.testV(0, 0)
    }
    sweepGrid.reset(all)
    standingGrid.reset(fixed)
    for (const body of movable) if (body.shouldUseImmuePhysicsObject()) this.renewImmuePhysicsObject(body)
    for (const body of fixed) {
      if (body._tvx === 0 && body._tvy === 0) continue
      sweepGrid.gridOpDel(body)
      standingGrid.gridOpDel(body)
    }
    for (const body of all) body.endTestV()
  }

  renewImmuePhysicsObject(body: Game_CharacterBase): void {
    const old = body._immuePhysicsObject
    body._immuePhysicsObject = null
    if (!this.findHits(body, sweepGrid, true, hits)) return
    const list = old ?? []
    for (let i = 0; i < hits.count; i++) list[i] = hits.bodies[i]!
    list.length = hits.count
    body._immuePhysicsObject = list
  }

  doExecuteHitTest(movable: Game_CharacterBase[]): void {
    for (const body of movable) {
      body.startTestV()
      body.testV(0, 0)
    }
    for (const body of movable) {
      if (body._suspendPhysicsHitTest) continue
      sweepGrid.gridOpDel(body)
      body.testV(body._tvx, body._tvy)
      if (this.checkShouldUseInternalTest(body, sweepGrid)) {
        body.smoothCorner(sweepGrid, hits)
        this.internalHitTest(body, sweepGrid)
      } else body.clearImpact()
      body.flushTestV()
      sweepGrid.gridOpAdd(body)
    }
  }

  /** Whether the body can't simply be put where it is going. */
  checkShouldUseInternalTest(body: Game_CharacterBase, grid: PhysicsGrid): boolean {
    hits.clear()
    if (body._groundGradientObj) return true
    return this.findHits(body, grid, true, hits) || leapsOverItself(body)
  }

  /**
   * Takes the body to its saved speed pixel by pixel and leaves it with the speed that it reached. An axis that runs
   * `fromFull` begins at its full speed and comes back towards 0.
   */
  internalHitTest(
    body: Game_CharacterBase,
    grid: PhysicsGrid,
    xFromFull = false,
    yFromFull = false,
    terrain = true,
  ): void {
    const vx = body._tvx
    const vy = body._tvy
    const steps = Math.ceil(Math.max(1, Math.abs(vx), Math.abs(vy)))
    let xOpen = true
    let yOpen = true
    // A place that was found free needs no second look when an axis stands still.
    let isFree = false
    body.testV(xFromFull ? vx : 0, yFromFull ? vy : 0)
    for (let step = 1; step <= steps && (xOpen || yOpen); step++) {
      const lastX = body._vx
      const nextX = signRound(vx, step, steps, xFromFull)
      if (xOpen && !(isFree && nextX === lastX)) {
        body.testVX(nextX)
        if (this.findHits(body, grid, terrain, hits, 2)) {
          const onlySlope = hits.count === 1 && hits.bodies[0] === body._groundGradientObj
          body.makeImpact(hits.bodies[0]!, Axis.horizontal)
          body.testVX(lastX)
          if (onlySlope && body._groundGradient * vx < 0 && this.gradientGroundWalk(body, grid)) {
            body.clearImpact()
            isFree = false
            step--
            continue
          }
          xOpen = false
        } else isFree = !(this.followsSlopeDown(body, vx) && this.gradientGroundWalk(body, grid))
      }
      const lastY = body._vy
      const nextY = signRound(vy, step, steps, yFromFull)
      if (yOpen && !(isFree && nextY === lastY)) {
        body.testVY(nextY)
        if (this.findHits(body, grid, terrain, hits, 1)) {
          body.makeImpact(hits.bodies[0]!, Axis.vertical)
          body.testVY(lastY)
          yOpen = false
        } else isFree = true
      }
    }
    if (xOpen && yOpen) body.clearImpact()
  }

  followsSlopeDown(body: Game_CharacterBase, vx: number): boolean {
    return (
      body._groundGradientObj !== null &&
      body._groundHitObj === body._groundGradientObj &&
      body._groundGradient * vx > 0
    )
  }

  /** Takes the body one pixel up or down its slope, with everybody who stands on it; or nobody moves. */
  gradientGroundWalk(body: Game_CharacterBase, grid: PhysicsGrid): boolean {
    if (body._groundGradient === 0 || round(body._tvy) !== 0 || round(body._tvx) === 0) return false
    const dy = body._groundGradient * body._tvx < 0 ? -1 : 1
    stack.clear()
    this.findUpImpact(stack, body, grid)
    const riders = stack.count - 1
    for (let i = 0; i < riders; i++) grid.gridOpDel(stack.bodies[i]!)
    let moved = 0
    let isFree = true
    while (isFree && moved < stack.count) {
      const member = stack.bodies[moved++]!
      member.shift(0, dy)
      isFree = !this.findHits(member, grid, true, hits, 1)
    }
    if (!isFree) for (let i = 0; i < moved; i++) stack.bodies[i]!.shift(0, -dy)
    for (let i = 0; i < riders; i++) grid.gridOpAdd(stack.bodies[i]!)
    return isFree
  }

  /** Lists who stands on the body, who stands on them and so on, and the body itself at the end. */
  findUpImpact(list: HitList, body: Game_CharacterBase, grid: PhysicsGrid): void {
    for (let i = -1; i < list.count; i++) {
      const member = i < 0 ? body : list.bodies[i]!
      // Who has already been moved in this step keeps the speed it was left with.
      const vy = member._testV ? 0 : member._vy
      member.testVY(-1)
      hits.clear()
      grid.getObjGrid(member, hits)
      member.testVY(vy)
      for (let j = 0; j < hits.count; j++) {
        const rider = hits.bodies[j]!
        // Nobody carries what stands fixed: it is in the way.
        if (rider !== body && !rider._fix && !list.includes(rider)) list.add(rider)
      }
    }
    list.add(body)
  }
}

/** The speed at one of the samples on the way from 0 to full speed, or from there back to 0. */
function signRound(speed: number, step: number, steps: number, fromFull: boolean): number {
  const part = fromFull ? steps - step : step
  return part === steps ? speed : (speed * part) / steps
}

/** Whether the body is so fast that something could slip between its old and its new place. */
function leapsOverItself(body: Game_CharacterBase): boolean {
  const width = body.hitOffsetL() + body.hitOffsetR()
  const height = body.hitOffsetT() + body.hitOffsetB()
  return width > 0 && height > 0 && (Math.abs(body._vx) > width || Math.abs(body._vy) > height)
}
