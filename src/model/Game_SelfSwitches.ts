/*
 * Adds nothing to SelfSwitchState; state and behaviour are inherited unchanged.
 */
import { SelfSwitchState } from '../engine/model/state/SelfSwitchState.ts'

export class Game_SelfSwitches extends SelfSwitchState {}
