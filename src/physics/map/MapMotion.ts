import { $dataMap } from '../../engine/model/data.ts'
import type { Game_Map } from '../../model/Game_Map.ts'
import { applyForces } from '../body/DrivenBody.ts'
import { solver } from './MapBodies.ts'

/** What a step does to all bodies alike: forces before they move, and time that may run slowly. */
export class MapMotion {
  declare _inWater: boolean

  initMotion(): void {
    this._inWater = false
  }

  initInWater(): void {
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

  applyForces(): void {
    for (const { character, state } of solver.movable) applyForces(character, state)
  }

  updateStatems(this: Game_Map): void {
    for (const body of this._physicsObject) body.updateStatem()
  }

  /** Slow time alone changes speeds here; where they lead, the solver finds out. */
  makeMomentums(this: Game_Map): void {
    if (this._deltaTime === 1) return
    for (const body of this._physicsObject) body.cacheDeltaTimeSpeed()
  }

  prepareSweep(this: Game_Map): void {
    solver.generateImmuePhysicsObject(this._terrain)
  }

  sweepBodies(this: Game_Map): void {
    solver.executeHitTest(this._terrain)
  }

  probeGround(this: Game_Map): void {
    solver.generatePhysicsInfo(this._terrain)
  }

  flushBodies(this: Game_Map): void {
    const isSlow = this._deltaTime !== 1
    for (const { character, state } of solver.all) {
      state.flush()
      if (isSlow) character.revertDeltaTimeSpeed()
    }
  }

  flushStates(this: Game_Map): void {
    for (const body of this._physicsObject) body.flushPState()
  }
}
