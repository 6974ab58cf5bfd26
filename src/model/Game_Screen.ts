/*
 * Adds nothing to ScreenState; state and behaviour are inherited unchanged.
 */
import { ScreenState } from '../engine/model/state/ScreenState.ts'

export class Game_Screen extends ScreenState {}
