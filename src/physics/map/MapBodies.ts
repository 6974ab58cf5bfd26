import { type Point, verticesBound } from '../../core/UtilsGeometry.ts'
import { MapSetup } from '../../engine/model/map/MapSetup.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { $gamePlayer } from '../../model/globals.ts'
import { HitList } from '../solver/HitList.ts'
import { type Hull, hullOf } from '../solver/Hull.ts'
import { PhysicsGrid } from '../solver/PhysicsGrid.ts'
import { Solver } from '../solver/Solver.ts'

/** While this is on, what is hit is drawn: attacks leave their shapes for it. */
export const debugHitBoxes = { on: false }

interface ReservedEvent {
  mapId: number
  event: Game_Event
}

const found = new HitList()

export const solver = new Solver()

/** Who takes part in the physics, and how bodies find each other. */
export class MapBodies extends MapSetup {
  /** All bodies of this step, then the movable ones with the lowest first, then the fixed ones; and each once more by place. */
  declare _physicsObject: Game_CharacterBase[]
  declare _physicsDynamicObject: Game_CharacterBase[]
  declare _physicsFixObject: Game_CharacterBase[]
  declare _physicsGrid: PhysicsGrid
  declare _physicsDynamicGrid: PhysicsGrid
  declare _physicsFixGrid: PhysicsGrid
  declare _terrain: PhysicsGrid
  declare _reservedEvents: ReservedEvent[]
  declare _bullets: Game_CharacterBase[]
  /** Attack shapes that wait to be drawn. */
  declare _attackBox: (readonly Point[])[]

  override initialize(): void {
    super.initialize()
    this.clearPhysicsObject()
    this._terrain = new PhysicsGrid([], false)
    this._reservedEvents = []
    this._bullets = []
    this._attackBox = []
  }

  override resetPhysics(): void {
    super.resetPhysics()
    this._bullets = []
    this._attackBox = []
  }

  override clearPhysicsObject(): void {
    this._physicsObject = []
    this._physicsDynamicObject = []
    this._physicsFixObject = []
    this.setupPhysicsGrid()
  }

  setupPhysicsGrid(): void {
    this._physicsGrid = new PhysicsGrid()
    this._physicsDynamicGrid = new PhysicsGrid()
    this._physicsFixGrid = new PhysicsGrid()
  }

  override makePhysicsObject(useHibernation = true): void {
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
      const body = characters[i]!
      if (useHibernation ? body.isPhysicObject() : body.isPhysicObjectWithoutHibernate())
        this._physicsObject[count++] = body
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

  /** Sets an event aside: the next visit to this map finds it as it is now. */
  addReservedEvent(event: Game_Event): void {
    event.clearPhysicsObject()
    this._reservedEvents.push({ mapId: this._mapId, event })
  }

  override getReservedEvent(eventId: number): Game_Event | undefined {
    const reserved = this._reservedEvents
    const index = reserved.findIndex(
      ({ mapId, event }) => mapId === this._mapId && event.eventId() === eventId,
    )
    return index < 0 ? undefined : reserved.splice(index, 1)[0]!.event
  }

  clearReservedEvent(): void {
    this._reservedEvents = []
  }

  bullets(): readonly Game_CharacterBase[] {
    return this._bullets
  }

  addBullet(bullet: Game_CharacterBase): void {
    this._bullets.push(bullet)
  }

  /** Bullets that are made meanwhile fly from the next step on. */
  override updateBullets(): void {
    const bullets = this._bullets
    const count = bullets.length
    for (let i = 0; i < count; i++) bullets[i]!.update()
    let kept = 0
    for (const bullet of bullets) if (bullet._physics) bullets[kept++] = bullet
    if (kept < bullets.length) bullets.length = kept
  }

  showHitBoxes(on = true): void {
    debugHitBoxes.on = on
    this._attackBox = []
  }

  debugAttackHitBoxInfo(points: readonly Point[]): void {
    if (debugHitBoxes.on) this._attackBox.push(points)
  }
}
