import type { Game_Actor } from '../../../model/Game_Actor.ts'
import { $systemData } from '../data.ts'
import { $gameActors } from '../game.ts'

export class PartyState {
  declare _actors: number[]

  constructor() {
    this.initialize()
  }

  initialize(): void {
    this._actors = []
  }

  setupStartingMembers(): void {
    this._actors = [...$systemData.party]
  }

  members(): Game_Actor[] {
    return this._actors.map(id => $gameActors.actor(id))
  }

  leader(): Game_Actor {
    return $gameActors.actor(this._actors[0] ?? 1)
  }

  hasActor(id: number): boolean {
    return this._actors.includes(id)
  }

  /** Things belong to the actor who found them, so a page that asks the party for one never shows. */
  hasItem(_id: number): boolean {
    return false
  }
}
