import { CombatSystemState } from '../combatdata/CombatSystemState.ts'

export class Game_System extends CombatSystemState {}
