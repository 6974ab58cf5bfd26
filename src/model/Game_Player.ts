import { MapPlayer } from '../engine/model/character/MapPlayer.ts'

export class Game_Player extends MapPlayer {}
