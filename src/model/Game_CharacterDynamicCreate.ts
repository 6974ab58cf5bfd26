import { CombatCreation } from '../combatdata/CombatCreation.ts'

export class Game_CharacterDynamicCreate extends CombatCreation {}
