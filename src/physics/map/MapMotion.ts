import { $dataMap } from '../../engine/model/data.ts'
import { applyForces } from '../body/DrivenBody.ts'
import { solver } from './MapBodies.ts'
import { MapTerrain } from './MapTerrain.ts'

/** What a step does to all bodies alike: forces before they move, and time that may run slowly. */
export class MapMotion extends MapTerrain {
  declare _inWater: boolean

  override initialize(): void {
    super.initialize()
    this._inWater = false
  }

  override initInWater(): void {
    this._inWater = $dataMap.meta.water !== undefined
  }

  isInWater(): boolean {
    return this._inWater
  }

  hasNoGravity(): boolean {
    return $dataMap.meta.noGravity !== undefined
  }

  /** Pixels a step that each step of a fall adds. */
  g(): number {
    return this._inWater ? 0.2 : 0.4
  }

  /** The fastest fall. */
  mg(): number {
    return this._inWater ? 6 : 12
  }

  /** The middle of the map in pixels. */
  centerX(): number {
    return (this.width() * this.tileWidth()) / 2
  }

  centerY(): number {
    return (this.height() * this.tileHeight()) / 2
  }

  override applyForces(): void {
    for (const { character, state } of solver.movable) applyForces(character, state)
  }

  override updateStatems(): void {
    for (const body of this._physicsObject) body.updateStatem()
  }

  /** Slow time alone changes speeds here; where they lead, the solver finds out. */
  override makeMomentums(): void {
    if (this._deltaTime === 1) return
    for (const body of this._physicsObject) body.cacheDeltaTimeSpeed()
  }

  override prepareSweep(): void {
    solver.generateImmuePhysicsObject(this._terrain)
  }

  override sweepBodies(): void {
    solver.executeHitTest(this._terrain)
  }

  override probeGround(): void {
    solver.generatePhysicsInfo(this._terrain)
  }

  override flushBodies(): void {
    const isSlow = this._deltaTime !== 1
    for (const { character, state } of solver.all) {
      state.flush()
      if (isSlow) character.revertDeltaTimeSpeed()
    }
  }

  override flushStates(): void {
    for (const body of this._physicsObject) body.flushPState()
  }
}
