import { CreatedCharacter } from './character/CreatedCharacter.ts'

export class Game_CharacterDynamicCreate extends CreatedCharacter {}
