import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'

/** A character over whom a hint may hang, with an arrow to it. */
export class Guided {
  /** Key of the text; "" for none. */
  declare _floatingGuide: string
  /** "left", "right", "up" or "down". */
  declare _floatingGuideDir: string
  declare _floatingGuideOffset: number

  initFloatingGuide(): void {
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

  clearFloatingGuide(this: Game_CharacterBase): void {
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
