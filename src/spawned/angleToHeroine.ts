import { rotationDXDY } from '../core/UtilsGeometry.ts'
import { $gamePlayer } from '../engine/model/game.ts'

/** From a place to the heroine's middle, as `rotationDXDY` has angles. */
export const angleToHeroine = (x: number, y: number): number =>
  rotationDXDY($gamePlayer.physicsCenterX() - x, $gamePlayer.physicsCenterY() - y)
