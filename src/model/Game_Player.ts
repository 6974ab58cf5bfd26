import { FadingPlayer } from '../map/FadingPlayer.ts'

export class Game_Player extends FadingPlayer {}
