import { CombatActor } from '../combatdata/actor/CombatActor.ts'

export class Game_Actor extends CombatActor {}
