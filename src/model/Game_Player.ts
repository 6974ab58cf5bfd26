import { StandInControl } from '../statem/StandInControl.ts'

export class Game_Player extends StandInControl {}
