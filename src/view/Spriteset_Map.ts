import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { Sprite_StoryPicture } from '../persist/view/Sprite_StoryPicture.ts'
import { OverheadSpriteset } from '../ui/hud/overhead/OverheadSpriteset.ts'
import { Sprite_Character } from './Sprite_Character.ts'

export class Spriteset_Map extends OverheadSpriteset {
  override makeCharacterSprite(character: Game_CharacterBase): Sprite_Character {
    return new Sprite_Character(character)
  }

  override makePictureSprite(number: number): Sprite_StoryPicture {
    return new Sprite_StoryPicture(number)
  }
}
