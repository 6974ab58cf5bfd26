import { ActorState } from '../engine/model/state/ActorState.ts'

export class Game_Actor extends ActorState {}
