/*
 * Adds nothing to PartyState; state and behaviour are inherited unchanged.
 */
import { PartyState } from '../engine/model/state/PartyState.ts'

export class Game_Party extends PartyState {}
