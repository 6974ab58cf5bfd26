import { FightingCharacter } from '../statem/FightingCharacter.ts'

export class Game_CharacterBase extends FightingCharacter {}
