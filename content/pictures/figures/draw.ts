/*
 * Draws the moves listed for one role, then saves the pictures together under paths made from
 * their keys.
 */
import { type Picture, save } from '../kit/canvas.ts'
import { drawMove, type Figure } from './body.ts'
import { cast, type Role, type RoleName } from './cast.ts'
import { moveOf } from './poses.ts'

/** All sheets of one figure. */
export function drawRole(out: string, name: RoleName, figure: Figure): Promise<string[]> {
  const { prefix, keys, headroom }: Role = cast[name]
  const pictures: Record<string, Picture> = {}
  // Prefix and key are joined without a separator.
  for (const [key, move] of Object.entries(keys))
    pictures[`characters/${prefix}${key}`] = drawMove(figure, moveOf(move), headroom)
  return save(out, pictures)
}
