import { CombatActor } from '../combatdata/CombatActor.ts'

export class Game_Actor extends CombatActor {}
