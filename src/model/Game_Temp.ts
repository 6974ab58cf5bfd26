import { FightTemp } from '../statem/FightTemp.ts'

export class Game_Temp extends FightTemp {}
