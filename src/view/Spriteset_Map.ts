import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { HitShapesSpriteset } from '../physics/view/HitShapesSpriteset.ts'
import { Sprite_Character } from './Sprite_Character.ts'

export class Spriteset_Map extends HitShapesSpriteset {
  override makeCharacterSprite(character: Game_CharacterBase): Sprite_Character {
    return new Sprite_Character(character)
  }
}
