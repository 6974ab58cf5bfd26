import { MapPlayer } from './character/MapPlayer.ts'

export class Game_Player extends MapPlayer {}
