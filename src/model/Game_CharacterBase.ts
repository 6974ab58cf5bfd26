import { GuidedCharacter } from '../map/triggers/GuidedCharacter.ts'

export class Game_CharacterBase extends GuidedCharacter {}
