import { mixIn } from '../engine/model/mixIn.ts'
import { Speaking } from '../map/speech/Speaking.ts'
import { Guided } from '../map/triggers/Guided.ts'
import { FightingCharacter } from '../statem/FightingCharacter.ts'

export interface Game_CharacterBase extends Speaking, Guided {}

/** Everybody on a map. */
export class Game_CharacterBase extends FightingCharacter {
  override initMembers(): void {
    super.initMembers()
    this.clearFloatMessage()
    this.initFloatingGuide()
  }
}

mixIn(Game_CharacterBase, Speaking, Guided)
