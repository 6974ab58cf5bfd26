import { TempState } from '../engine/model/state/TempState.ts'

export class Game_Temp extends TempState {}
