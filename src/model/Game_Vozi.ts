import { MapCompanion } from '../engine/model/character/MapCompanion.ts'

export class Game_Vozi extends MapCompanion {}
