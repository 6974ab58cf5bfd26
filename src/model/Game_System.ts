import { SystemState } from '../engine/model/state/SystemState.ts'

export class Game_System extends SystemState {}
