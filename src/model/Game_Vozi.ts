import { MapCompanion } from './character/MapCompanion.ts'

export class Game_Vozi extends MapCompanion {}
