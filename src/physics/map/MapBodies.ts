import { type Point, verticesBound } from '../../core/UtilsGeometry.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Map } from '../../model/Game_Map.ts'
import type { BodyState } from '../body/BodyState.ts'
import { lastingHits } from '../solver/HitList.ts'
import { type Hull, hullOf } from '../solver/Hull.ts'
import { PhysicsGrid } from '../solver/PhysicsGrid.ts'
import { Solver } from '../solver/Solver.ts'

const found = lastingHits()

export const solver = new Solver()

/** Who is dead, and has shown that, has none any more. */
export const hasBody = (character: Game_CharacterBase, body: BodyState) =>
  body._physics && !(body._deathAnimationCompleted && character.isDeath())

/** Who takes part in the physics, and how bodies find each other. */
export class MapBodies {
  /** All bodies of this step, then the movable ones with the lowest first, then the fixed ones; and each once more by place. */
  declare _physicsObject: Game_CharacterBase[]
  declare _physicsDynamicObject: Game_CharacterBase[]
  declare _physicsFixObject: Game_CharacterBase[]
  declare _physicsGrid: PhysicsGrid
  declare _physicsDynamicGrid: PhysicsGrid
  declare _physicsFixGrid: PhysicsGrid
  declare _terrain: PhysicsGrid

  initBodies(): void {
    this.clearPhysicsObject()
    this._terrain = new PhysicsGrid([], false)
  }

  clearPhysicsObject(): void {
    this._physicsObject = []
    this._physicsDynamicObject = []
    this._physicsFixObject = []
    this.setupPhysicsGrid()
    solver.forget()
  }

  setupPhysicsGrid(): void {
    this._physicsGrid = new PhysicsGrid()
    this._physicsDynamicGrid = new PhysicsGrid()
    this._physicsFixGrid = new PhysicsGrid()
  }

  makePhysicsObject(this: Game_Map, useHibernation: boolean): void {
    const all = this._physicsObject
    const movable = this._physicsDynamicObject
    const fixed = this._physicsFixObject
    // Lists are written over, not emptied: an array that shrinks to nothing starts anew.
    all[0] = $gamePlayer
    let count = this.enlist(useHibernation ? this._updateEvents : this._events, useHibernation, 1)
    count = this.enlist(this._dynamicCharacters, useHibernation, count)
    all.length = count
    solver.enlist(all)
    for (let i = 0; i < solver.movable.length; i++) movable[i] = solver.movable[i]!.character
    for (let i = 0; i < solver.fixed.length; i++) fixed[i] = solver.fixed[i]!.character
    movable.length = solver.movable.length
    fixed.length = solver.fixed.length
    this._physicsGrid.reset(all)
    this._physicsDynamicGrid.reset(movable)
    this._physicsFixGrid.reset(fixed)
  }

  enlist(characters: readonly Game_CharacterBase[], useHibernation: boolean, count: number): number {
    for (let i = 0; i < characters.length; i++) {
      const character = characters[i]!
      const body = character.bodyState
      if (hasBody(character, body) && !(useHibernation && body._shouldHibernate))
        this._physicsObject[count++] = character
    }
    return count
  }

  /** The bodies that stop this one at its tentative place, then the terrain that does; null when nothing does. */
  hitTest(body: Game_CharacterBase, grid: PhysicsGrid, terrain = true): Game_CharacterBase[] | null {
    return this.hitTestHull(hullOf(body).read(), grid, terrain)
  }

  hitTestHull(body: Hull, grid: PhysicsGrid, terrain = true): Game_CharacterBase[] | null {
    found.count = 0
    grid.find(body, found)
    if (terrain) this._terrain.find(body, found)
    if (found.count === 0) return null
    return Array.from({ length: found.count }, (_, i) => found.hulls[i]!.character)
  }

  verticesBound(points: readonly Point[]) {
    return verticesBound(points)
  }
}
