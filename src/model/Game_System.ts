import { DifficultySystemState } from '../combatdata/DifficultySystemState.ts'

export class Game_System extends DifficultySystemState {}
