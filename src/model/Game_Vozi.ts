/*
 * Adds nothing to LivelyCompanion; state and behaviour are inherited unchanged.
 */
import { LivelyCompanion } from '../companion/LivelyCompanion.ts'

export class Game_Vozi extends LivelyCompanion {}
