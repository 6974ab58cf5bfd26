import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { SpeakingCharacter } from '../speech/SpeakingCharacter.ts'

/** A character over whom a hint may hang, with an arrow to it. */
export class GuidedCharacter extends SpeakingCharacter {
  /** Key of the text; "" for none. */
  declare _floatingGuide: string
  /** "left", "right", "up" or "down". */
  declare _floatingGuideDir: string
  declare _floatingGuideOffset: number

  override initMembers(this: Game_CharacterBase): void {
    super.initMembers()
    this._floatingGuide = ''
    this._floatingGuideDir = ''
    this._floatingGuideOffset = 0
  }

  /** The same text again changes nothing, not even the arrow. */
  setFloatingGuide(this: Game_CharacterBase, message: string, dir: string, offset = 0): void {
    if (message === this._floatingGuide) return
    this.clearFloatingGuide()
    this._floatingGuide = message
    this._floatingGuideDir = dir
    this._floatingGuideOffset = offset
    $gameMap.requestFloatingGuide(this.eventId())
  }

  override clearFloatingGuide(this: Game_CharacterBase): void {
    if (!this._floatingGuide) return
    $gameMap.removeFloatingGuide(this.eventId())
    this._floatingGuide = ''
    this._floatingGuideDir = ''
    this._floatingGuideOffset = 0
  }

  floatingGuide(): string {
    return this._floatingGuide
  }

  floatingGuideDir(): string {
    return this._floatingGuideDir
  }

  floatingGuideOffset(): number {
    return Math.trunc(this._floatingGuideOffset)
  }
}
