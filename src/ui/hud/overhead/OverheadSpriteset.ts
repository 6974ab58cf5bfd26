import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import type { Sprite_Character } from '../../../view/Sprite_Character.ts'
import { LitSpriteset } from '../../../visuals/view/LitSpriteset.ts'
import { Sprite_HPSmallBar } from './Sprite_HPSmallBar.ts'
import { Sprite_SmallSpecProgress } from './Sprite_SmallSpecProgress.ts'
import { Sprite_SPSmallBar } from './Sprite_SPSmallBar.ts'
import { hpSmallBarName, spSmallBarName } from './smallBars.ts'
import { Window_FloatMessage } from './Window_FloatMessage.ts'

/** Small bars over whoever fights. */
export abstract class OverheadSpriteset extends LitSpriteset {
  override createCharacter(character: Game_CharacterBase): Sprite_Character {
    const sprite = super.createCharacter(character)
    if (character.battleObject()) {
      this.createSpSmallBar(character)
      this.createHpSmallBar(character)
      this.createSpecProgress(character)
      this.createFloatMessageWindow(character)
    }
    return sprite
  }

  createSpSmallBar(character: Game_CharacterBase): void {
    const name = spSmallBarName(character)
    if (name) this.addCharacterPart(character, new Sprite_SPSmallBar(character, name))
  }

  createHpSmallBar(character: Game_CharacterBase): void {
    const name = hpSmallBarName(character)
    if (!name || character.isNoHpSmallBar() || character.battleObject()?.unlimitHp) return
    const below = spSmallBarName(character)
    const lift = below ? ImageManager.loadUI(below).height : 0
    this.addCharacterPart(character, new Sprite_HPSmallBar(character, name, lift))
  }

  createSpecProgress(character: Game_CharacterBase): void {
    if (character.battleObject()?.hasSpecProgress)
      this.addCharacterPart(character, new Sprite_SmallSpecProgress(character))
  }

  createFloatMessageWindow(character: Game_CharacterBase): void {
    if (character.enableFloatMessage()) this.addCharacterPart(character, new Window_FloatMessage(character))
  }
}
