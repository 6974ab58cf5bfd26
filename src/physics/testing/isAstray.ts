import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { TerrainType } from '../body/collisionClasses.ts'
import { emptyPhysicsGrid } from '../solver/PhysicsGrid.ts'

/** Whether a body has got off the map or into a wall, or has no place at all any more. */
export function isAstray(body: Game_CharacterBase): boolean {
  const { px, py, rx, ry, _vx, _vy, dotX, dotY } = body
  if (!Number.isFinite(px + py + rx + ry + _vx + _vy + dotX + dotY)) return true
  const right = $gameMap.width() * $gameMap.tileWidth()
  const bottom = ($gameMap.height() + 3) * $gameMap.tileHeight()
  return px < -10 || px > right + 10 || py > bottom || isInWall(body)
}

function isInWall(body: Game_CharacterBase): boolean {
  // what it overlaps already would count as air
  body._immuePhysicsObject = null
  const hits = body.hitPreview(0, 0, emptyPhysicsGrid) ?? []
  return hits.some(({ type }) => type !== TerrainType.plank)
}
