import { VariableState } from '../engine/model/state/VariableState.ts'

export class Game_Variables extends VariableState {}
