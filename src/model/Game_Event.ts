import { TriggeringEvent } from '../map/triggers/TriggeringEvent.ts'

export class Game_Event extends TriggeringEvent {}
