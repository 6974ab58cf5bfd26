import { $gamePlayer, $gameVozi } from '../model/globals.ts'
import { MapMotion } from './map/MapMotion.ts'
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

interface Detached {
  /** What the engine below has taken off. */
  engine: unknown
  physics: Record<string, unknown>
}

/** The physics of the map, as saves and loads see it. */
export class PhysicalMap extends MapMotion {
  override readyForSave(): Detached {
    for (const character of this.allCharacters()) character.clearPhysicsObject()
    $gameVozi.clearPhysicsObject()
    const physics = Object.fromEntries(links.map(name => [name, this[name]]))
    Object.assign(this, Object.fromEntries(links.map(name => [name, undefined])))
    return { engine: super.readyForSave(), physics }
  }

  override completeSave({ engine, physics }: Detached): void {
    super.completeSave(engine)
    Object.assign(this, physics)
    this._physicsGrid.rebuild()
    this.regenerateGrounding()
  }

  override regenerateGrounding(): void {
    const around = new Surroundings(this._physicsGrid, this._terrain)
    const characters = [...this._events, ...this._dynamicCharacters].filter(
      character => character !== $gameVozi && !character._fix && character.isPhysicObjectWithoutHibernate(),
    )
    for (const character of [...characters, $gamePlayer, $gameVozi]) {
      const hull = hullOf(character).read()
      // Between two steps a body has already gone where its speed took it.
      hull.go(0, 0)
      generateObjectPhysicsInfo(hull, around)
    }
  }
}
