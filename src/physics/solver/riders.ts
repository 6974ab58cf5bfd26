import { TerrainType } from '../body/collisionClasses.ts'
import type { Hull } from './Hull.ts'

/**
 * Whoever stands on a moving platform goes down exactly as far as it does, and so does who stands on them: falling
 * behind, they would land on it again and again; a pixel ahead, they would be inside it. On its way up it pushes them.
 * The bodies come with the lowest first: so each finds out after its ground.
 */
export function sinkWithGround(bodies: readonly Hull[]): void {
  for (const body of bodies) if (!body.upsideDown) sink(body)
  for (let i = bodies.length - 1; i >= 0; i--) if (bodies[i]!.upsideDown) sink(bodies[i]!)
}

function sink(body: Hull): void {
  const { ground, up } = body
  if (!ground?.carries || ground.sinks * up > 0) return
  const jumps = body.fullY * up > 0
  if (jumps || body.isSuspended || body.character.isSuspendGravity()) return
  if (body.ignoresPlanks && ground.type === TerrainType.plank) return
  body.carries = true
  body.sinks = body.fullY = ground.sinks
}
