import { ActorTable } from '../engine/model/state/ActorTable.ts'

export class Game_Actors extends ActorTable {}
