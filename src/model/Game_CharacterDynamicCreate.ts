import { CreatedCharacter } from '../engine/model/character/CreatedCharacter.ts'

export class Game_CharacterDynamicCreate extends CreatedCharacter {}
