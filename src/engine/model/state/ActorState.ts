import { isMakingBlank } from '../classes.ts'
import { $dataActors } from '../data.ts'
import type { ActorRecord } from '../records.ts'

/** A person who belongs to the player: the heroine, her companion. What she owns and can do comes in higher layers. */
export class ActorState {
  declare _actorId: number
  declare _name: string
  declare _characterName: string
  declare _characterIndex: number

  constructor(actorId: number) {
    if (isMakingBlank()) this.initMembers()
    else this.initialize(actorId)
  }

  initialize(actorId: number): void {
    this.initMembers()
    this.setup(actorId)
  }

  initMembers(): void {
    this._actorId = 0
    this._name = ''
    this._characterName = ''
    this._characterIndex = 0
  }

  setup(actorId: number): void {
    const record = $dataActors[actorId]
    this._actorId = actorId
    this._name = record?.name ?? ''
    this._characterName = record?.characterName ?? ''
  }

  actorId(): number {
    return this._actorId
  }

  /** Her record of the database. */
  actor(): ActorRecord | undefined {
    return $dataActors[this._actorId] ?? undefined
  }

  name(): string {
    return this._name
  }

  characterName(): string {
    return this._characterName
  }

  characterIndex(): number {
    return this._characterIndex
  }

  setCharacterImage(name: string, index = 0): void {
    this._characterName = name
    this._characterIndex = index
  }
}
