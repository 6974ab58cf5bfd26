/*
 * Adds nothing to CombatVariables; state and behaviour are inherited unchanged.
 */
import { CombatVariables } from '../combatdata/CombatVariables.ts'

export class Game_Variables extends CombatVariables {}
