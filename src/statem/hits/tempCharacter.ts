import type { Point } from '../../core/UtilsGeometry.ts'
import { $gameTemp } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'

/** The one shape for all tests: at (0, 0), so that a polygon of the map lies where it says. Nothing else of it counts. */
export function tempCharacter(
  physicsFlag: number,
  polygon: readonly Point[] | null = null,
): Game_CharacterBase {
  const shape = $gameTemp.tempCharacter()
  shape._physicsFlag = physicsFlag
  shape.setAntiVground(false)
  shape.setImmueVground(false)
  shape.setVertices(polygon)
  return shape
}
