import { BehavingEvent } from '../behaviors/BehavingEvent.ts'

export class Game_Event extends BehavingEvent {}
