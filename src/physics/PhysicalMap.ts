import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { $gamePlayer, $gameVozi } from '../model/globals.ts'
import { MapGrounding } from './map/MapGrounding.ts'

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
export class PhysicalMap extends MapGrounding {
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
    for (const character of [...this._events, ...this._dynamicCharacters])
      if (character !== $gameVozi && !character._fix && character.isPhysicObjectWithoutHibernate())
        this.regenerateGroundingOf(character)
    this.regenerateGroundingOf($gamePlayer)
    this.regenerateGroundingOf($gameVozi)
  }

  /** Between two steps a body has already gone where its speed took it. */
  regenerateGroundingOf(body: Game_CharacterBase): void {
    body.startTestV()
    body.testV(0, 0)
    this.generateObjectPhysicsInfo(body, this._physicsGrid)
    body.rx = body.px
    body.ry = body.py
  }
}
