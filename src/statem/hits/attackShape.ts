import type { Point } from '../../core/UtilsGeometry.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'

/** Where the points of a skill lie on the map: they turn with their user. */
export function placeShape(user: Game_CharacterBase, points: readonly Point[]): Point[] {
  const { _px, _py, _mirrorLR, _invertMode } = user.bodyState
  return points.map(({ x, y }) => ({ x: _px + (_mirrorLR ? -x : x), y: _py + (_invertMode ? -y : y) }))
}

/** The body itself as a weapon. */
export function bodyShape(user: Game_CharacterBase): Point[] {
  const { px, py } = user
  if (user.vertices) return placeShape(user, user.vertices)
  const { l, t, r, b } = user.hitOffsets()
  const right = px + r - 1
  const bottom = py + b - 1
  return [
    { x: px - l, y: py - t },
    { x: right, y: py - t },
    { x: right, y: bottom },
    { x: px - l, y: bottom },
  ]
}
