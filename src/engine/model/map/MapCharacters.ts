import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { nameOf } from '../classes.ts'
import { $gamePlayer, $gameVozi } from '../game.ts'

const firstDynamicId = 1000

/** Everybody on the map: the events of its data, and the characters that join and leave while it runs. */
export class MapCharacters {
  /** By rising id, without gaps. */
  declare _events: Game_Event[]
  declare _dynamicCharacters: Game_CharacterBase[]
  /** Made, but not on the map yet. */
  declare _reserveCharacters: Game_CharacterBase[]
  /** The id under which each of the dynamic characters is found. */
  declare _dynamicCharactersPosMap: number[]
  declare _dynamicCharactersCounter: number

  initCharacters(): void {
    this._events = []
    this.clearDynamicCharacters()
  }

  clearDynamicCharacters(): void {
    this._dynamicCharacters = []
    this._reserveCharacters = []
    this._dynamicCharactersPosMap = []
    this._dynamicCharactersCounter = firstDynamicId
  }

  events(): readonly Game_Event[] {
    return this._events
  }

  dynamicCharacters(): readonly Game_CharacterBase[] {
    return this._dynamicCharacters
  }

  reserveCharacters(): readonly Game_CharacterBase[] {
    return this._reserveCharacters
  }

  allCharacters(): Game_CharacterBase[] {
    return [...this._events, ...this._dynamicCharacters, $gamePlayer]
  }

  /**
   * All of this class, and of those that extend it, that were made here and are still there. Who is about to leave is
   * there until the next step: so all who ask in one step get the same answer, whoever of them moves first.
   */
  madeOf<T extends Game_CharacterBase>(type: abstract new (...args: never[]) => T): T[] {
    return this._dynamicCharacters.filter((character): character is T => character instanceof type)
  }

  /** Whether somebody of exactly this class was made here, and isn't about to leave. */
  isAnyConstructorExist(type: abstract new (...args: never[]) => object): boolean {
    return this._dynamicCharacters.some(character => character.constructor === type && !character.isRemove())
  }

  /** Anybody by id, -1 the heroine, -2 the companion. Nobody for an id that isn't on the map. */
  event(id: number): Game_CharacterBase | undefined {
    if (id === -1) return $gamePlayer
    if (id === -2) return $gameVozi
    return id < firstDynamicId ? this.mapEvent(id) : this._dynamicCharacters[this.dynamicPosition(id)]
  }

  /** An event of the map's data. */
  mapEvent(id: number): Game_Event | undefined {
    const events = this._events
    let from = 0
    let to = events.length
    while (from < to) {
      const middle = (from + to) >> 1
      if (events[middle]!._eventId < id) from = middle + 1
      else to = middle
    }
    return events[from]?._eventId === id ? events[from] : undefined
  }

  /** 0 when no event was put on the tile. */
  eventIdOnTile(x: number, y: number): number {
    for (const event of this._events)
      if (event.tileX() === x && event.tileY() === y && !event.isErased()) return event.eventId()
    return 0
  }

  /** The character joins at the end of the step; until then nobody finds it. */
  createCharacter(character: Game_CharacterBase): void {
    this._reserveCharacters.push(character)
  }

  createCharacters(...characters: Game_CharacterBase[]): void {
    for (const character of characters) this.createCharacter(character)
  }

  clearReserveCharacter(): void {
    if (this._reserveCharacters.length === 0) return
    for (const character of this._reserveCharacters) {
      character.setLinkId(this._dynamicCharactersCounter)
      this._dynamicCharacters.push(character)
      this._dynamicCharactersPosMap.push(this._dynamicCharactersCounter)
      this._dynamicCharactersCounter++
    }
    this._reserveCharacters = []
  }

  removeDynamicCharacter(id: number): void {
    const position = this._dynamicCharacters.findLastIndex(character => character.eventId() === id)
    if (position < 0) return
    this._dynamicCharacters.splice(position, 1)
    this._dynamicCharactersPosMap.splice(position, 1)
  }

  rebuildDynamicCharacterPosMap(): void {
    this._dynamicCharactersCounter = firstDynamicId
    this._dynamicCharactersPosMap = this._dynamicCharacters.map(character => {
      character.setLinkId(this._dynamicCharactersCounter++)
      return character.eventId()
    })
  }

  dynamicPosition(id: number): number {
    return this._dynamicCharactersPosMap.indexOf(id)
  }

  /** The companion joins every map, unless she is away. */
  setupStaticCharacters(): void {
    const isHere = this._dynamicCharacters.includes($gameVozi) || this._reserveCharacters.includes($gameVozi)
    if (!$gameVozi.isRemove() && !isHere) this.createCharacter($gameVozi)
  }

  /** Whoever is of a class that this version doesn't know stays behind in the save. */
  dropStrangers(): void {
    const isKnown = (character: object) => nameOf(character) !== ''
    const known = this._dynamicCharacters.map(isKnown)
    this._dynamicCharacters = this._dynamicCharacters.filter((_, i) => known[i])
    this._dynamicCharactersPosMap = this._dynamicCharactersPosMap.filter((_, i) => known[i])
    this._reserveCharacters = this._reserveCharacters.filter(isKnown)
  }

  /** The present companion takes the place of the one that a save brought along, and her turn among the others. */
  replaceCompanion(): void {
    const companion = $gameVozi.eventId()
    const isShe = (character: Game_CharacterBase) => character.eventId() === companion
    const stays = $gameVozi.isRemove() ? 0 : 1
    while (this._dynamicCharacters.filter(isShe).length > stays) this.removeDynamicCharacter(companion)
    const place = this._dynamicCharacters.findIndex(isShe)
    if (place >= 0) this._dynamicCharacters[place] = $gameVozi
    this._reserveCharacters = this._reserveCharacters.filter(character => !isShe(character))
  }

  /**
   * Who is marked as removed drops out. The lists are replaced, not changed: an update may walk them, and it finds
   * everybody who was there when the step began.
   */
  updateDynamicCharacters(): void {
    const all = this._dynamicCharacters
    const ids = this._dynamicCharactersPosMap
    let kept: Game_CharacterBase[] | null = null
    let keptIds: number[] = []
    for (let i = 0; i < all.length; i++) {
      const character = all[i]!
      if (character.isRemove()) {
        if (kept) continue
        kept = all.slice(0, i)
        keptIds = ids.slice(0, i)
        continue
      }
      character.update()
      if (!kept) continue
      kept.push(character)
      keptIds.push(ids[i]!)
    }
    if (!kept) return
    this._dynamicCharacters = kept
    this._dynamicCharactersPosMap = keptIds
  }
}
