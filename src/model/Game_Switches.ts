/*
 * Adds nothing to SwitchState; state and behaviour are inherited unchanged.
 */
import { SwitchState } from '../engine/model/state/SwitchState.ts'

export class Game_Switches extends SwitchState {}
