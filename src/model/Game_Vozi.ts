import { ArrivingCompanion } from '../companion/ArrivingCompanion.ts'

export class Game_Vozi extends ArrivingCompanion {}
