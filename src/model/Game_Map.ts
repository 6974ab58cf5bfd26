import { CombatMap } from '../combatdata/CombatMap.ts'

export class Game_Map extends CombatMap {}
