import { FightingCreation } from '../statem/FightingCreation.ts'

export class Game_CharacterDynamicCreate extends FightingCreation {}
