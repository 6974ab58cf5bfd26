import { Game_EventBehavior } from '../Game_EventBehavior.ts'

/** Does nothing: the battle object of its event has the companion's HP in a game of falling blocks. */
export class CompanionHp extends Game_EventBehavior {}
