import { RunningEvent } from './character/RunningEvent.ts'

export class Game_Event extends RunningEvent {}
