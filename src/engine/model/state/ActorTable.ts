import type { Game_Actor } from '../../../model/Game_Actor.ts'
import { create } from '../classes.ts'

/** All actors by id, made when first asked for, whether they are in the party or not. */
export class ActorTable {
  declare _data: (Game_Actor | null)[]

  constructor() {
    this.initialize()
  }

  initialize(): void {
    this._data = []
  }

  actor(id: number): Game_Actor {
    while (this._data.length <= id) this._data.push(null)
    return (this._data[id] ??= create<Game_Actor>('Game_Actor', id))
  }
}
