/*
 * Adds nothing to TravelTemp; state and behaviour are inherited unchanged.
 */
import { TravelTemp } from '../map/TravelTemp.ts'

export class Game_Temp extends TravelTemp {}
