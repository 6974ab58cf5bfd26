/*
 * Adds nothing to ExploringSystem; state and behaviour are inherited unchanged.
 */
import { ExploringSystem } from '../map/worldgrid/ExploringSystem.ts'

export class Game_System extends ExploringSystem {}
