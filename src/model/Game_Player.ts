import { PhysicalPlayer } from '../physics/PhysicalPlayer.ts'

export class Game_Player extends PhysicalPlayer {}
