import { $gamePlayer, $gameVozi } from '../engine/model/game.ts'
import type { Game_Map } from '../model/Game_Map.ts'
import type { BodyState } from './body/BodyState.ts'
import { hasBody } from './map/MapBodies.ts'
import { MapMotion } from './map/MapMotion.ts'
import { everybody, noteTouches, renewTouches, type Touch } from './map/touches.ts'
import { hullOf } from './solver/Hull.ts'
import { generateObjectPhysicsInfo } from './solver/probeGround.ts'
import { Surroundings } from './solver/Surroundings.ts'

/** What links characters to each other; it can be found out anew, and no save holds it. */
const links = [
  '_physicsObject',
  '_physicsDynamicObject',
  '_physicsFixObject',
  '_physicsGrid',
  '_physicsDynamicGrid',
  '_physicsFixGrid',
  '_terrain',
] as const

/** What links a body to others. */
const ties = [
  '_isGrounding',
  '_groundHitObj',
  '_groundGradient',
  '_groundGradientObj',
  '_impact',
  '_immuePhysicsObject',
] as const

interface Detached {
  /** What the engine below has taken off. */
  engine: unknown
  physics: Record<string, unknown>
  ties: [BodyState, Partial<BodyState>][]
}

/** The physics of the map, as saves and loads see it. */
export class PhysicalMap extends MapMotion {
  /** Only in a save. */
  declare _touches: Touch[]

  override initialize(): void {
    super.initialize()
    this._touches = []
  }

  override readyForSave(this: Game_Map): Detached {
    this._touches = noteTouches(this)
    const bodies = everybody(this)
    const tied = bodies.map(({ bodyState }): Detached['ties'][number] => [
      bodyState,
      Object.fromEntries(ties.map(name => [name, bodyState[name]])),
    ])
    for (const body of bodies) body.clearPhysicsObject()
    const physics = Object.fromEntries(links.map(name => [name, this[name]]))
    Object.assign(this, Object.fromEntries(links.map(name => [name, undefined])))
    return { engine: super.readyForSave(), physics, ties: tied }
  }

  override completeSave({ engine, physics, ties }: Detached): void {
    super.completeSave(engine)
    Object.assign(this, physics)
    this._touches = []
    for (const [body, links] of ties) Object.assign(body, links)
    this._physicsGrid.rebuild()
  }

  override regenerateGrounding(this: Game_Map): void {
    const around = new Surroundings(this._physicsGrid, this._terrain)
    const characters = [...this._events, ...this._dynamicCharacters].filter(
      character => character !== $gameVozi && !character._fix && hasBody(character, character.bodyState),
    )
    for (const character of [...characters, $gamePlayer, $gameVozi]) {
      const hull = hullOf(character).read()
      // Between two steps a body has already gone where its speed took it.
      hull.go(0, 0)
      const { _terrainGroundingX, _terrainGroundingY, _generateGroundingForNewMap } = hull.state
      generateObjectPhysicsInfo(hull, around)
      // nobody has landed
      Object.assign(hull.state, { _terrainGroundingX, _terrainGroundingY, _generateGroundingForNewMap })
    }
    // saves of older versions have none
    renewTouches(this, this._touches ?? [])
    this._touches = []
  }
}
