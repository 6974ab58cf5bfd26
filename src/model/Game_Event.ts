import { PhysicalEvent } from '../physics/PhysicalEvent.ts'

export class Game_Event extends PhysicalEvent {}
