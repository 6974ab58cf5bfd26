import { VisitingPlayer } from '../map/VisitingPlayer.ts'

export class Game_Player extends VisitingPlayer {}
