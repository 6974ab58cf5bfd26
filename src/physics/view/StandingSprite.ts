import { CharacterSprite } from '../../engine/view/map/CharacterSprite.ts'
import { gapOverSlope } from '../terrain/gapOverSlope.ts'

/** Stands on slopes with both feet, where its body touches them with a corner. */
export class StandingSprite extends CharacterSprite {
  override updatePosition(): void {
    super.updatePosition()
    this._contentSprite.y = gapOverSlope(this._character)
  }
}
