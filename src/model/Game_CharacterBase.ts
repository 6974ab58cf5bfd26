import { PhysicalCharacter } from '../physics/PhysicalCharacter.ts'

export class Game_CharacterBase extends PhysicalCharacter {}
