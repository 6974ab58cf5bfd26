import { PhysicalCompanion } from '../physics/PhysicalCompanion.ts'

export class Game_Vozi extends PhysicalCompanion {}
