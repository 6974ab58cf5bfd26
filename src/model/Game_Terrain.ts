/*
 * Adds nothing to PeacefulTerrain; state and behaviour are inherited unchanged.
 */
import { PeacefulTerrain } from '../statem/PeacefulTerrain.ts'

export class Game_Terrain extends PeacefulTerrain {}
