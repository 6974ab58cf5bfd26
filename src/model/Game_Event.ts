import { RunningEvent } from '../engine/model/character/RunningEvent.ts'

export class Game_Event extends RunningEvent {}
