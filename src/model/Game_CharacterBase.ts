import { LandingCharacter } from '../behaviors/LandingCharacter.ts'

export class Game_CharacterBase extends LandingCharacter {}
