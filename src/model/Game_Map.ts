import { FightingMap } from '../statem/hits/FightingMap.ts'

export class Game_Map extends FightingMap {}
