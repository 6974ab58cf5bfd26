import { TravellingPlayer } from '../map/worldgrid/TravellingPlayer.ts'

export class Game_Player extends TravellingPlayer {}
