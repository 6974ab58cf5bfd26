import { $gamePlayer, $gameVozi } from '../engine/model/game.ts'
import { EngineMap } from '../engine/model/map/EngineMap.ts'
import { mixIn } from '../engine/model/mixIn.ts'
import type { Game_Map } from '../model/Game_Map.ts'
import type { BodyState } from './body/BodyState.ts'
import { MapCamera } from './camera/MapCamera.ts'
import { MapAttacks } from './map/MapAttacks.ts'
import { hasBody, MapBodies } from './map/MapBodies.ts'
import { MapMotion } from './map/MapMotion.ts'
import { ReservedEvents } from './map/ReservedEvents.ts'
import { everybody, noteTouches, renewTouches, type Touch } from './map/touches.ts'
import { hullOf } from './solver/Hull.ts'
import { generateObjectPhysicsInfo } from './solver/probeGround.ts'
import { Surroundings } from './solver/Surroundings.ts'
import { MapTerrain } from './terrain/MapTerrain.ts'
import { TiledTerrain } from './terrain/TiledTerrain.ts'
import { MapScenery } from './tiled/MapScenery.ts'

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

export interface PhysicalMap
  extends ReservedEvents,
    MapAttacks,
    MapBodies,
    MapTerrain,
    MapMotion,
    MapScenery,
    TiledTerrain,
    MapCamera {}

/** The physics of a map, from its setup over saves to loads. What a step does has a file for each concern. */
export class PhysicalMap extends EngineMap {
  /** Only in a save. */
  declare _touches: Touch[]

  override initialize(): void {
    super.initialize()
    this.clearReservedEvent()
    this.clearAttacks()
    this.initBodies()
    this.clearExternalVertices()
    this.initMotion()
    this._touches = []
    this.initCamera()
  }

  override setupEvents(this: Game_Map): void {
    this.detachReservedEvents()
    super.setupEvents()
  }

  override resetPhysics(this: Game_Map): void {
    super.resetPhysics()
    this.clearAttacks()
    this.releaseCamera()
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
    for (const [body, others] of ties) Object.assign(body, others)
    this._physicsGrid.rebuild()
  }

  /** What everybody stands on: links between characters aren't saved. */
  regenerateGrounding(this: Game_Map): void {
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

mixIn(
  PhysicalMap,
  ReservedEvents,
  MapAttacks,
  MapBodies,
  MapTerrain,
  MapMotion,
  MapScenery,
  TiledTerrain,
  MapCamera,
)
