import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { grid, type PathNode } from './Game_ProperPathFindContext.ts'

/** Nobody stops more exactly than that, and who tries to wavers to and fro. */
export const thereAlready = 8

export const isThere = (node: PathNode, x: number) => Math.abs(node.x - x) <= thereAlready

/** Points that may lie between the feet and the edge from which somebody jumps. */
const stepsToEdge = 2

/** The nearest point ahead on the stretch until the way turns round, or else the end of that stretch. */
export function nextNode(path: readonly PathNode[], { px: x, py: y }: Game_CharacterBase): PathNode {
  const hasReached = (node: PathNode) => node.grounding && isThere(node, x) && Math.abs(node.y - y) <= grid
  let first = 0
  let last = endOfStretch(path, first)
  while (last < path.length - 1 && hasReached(path[last]!)) last = endOfStretch(path, (first = last))
  const end = path[last]!
  if (isThere(end, x)) return end
  const side = x > end.x ? 1 : -1
  let next = end
  let nearest = Infinity
  for (let i = first; i <= last; i++) {
    const ahead = (x - path[i]!.x) * side
    if (ahead <= thereAlready || ahead > nearest) continue
    nearest = ahead
    next = path[i]!
  }
  return next
}

function endOfStretch(path: readonly PathNode[], first: number): number {
  let direction = 0
  for (let i = first + 1; i < path.length; i++) {
    const step = Math.sign(path[i]!.x - path[i - 1]!.x)
    if (step === 0) continue
    if (direction !== 0 && step !== direction) return i - 1
    direction = step
  }
  return path.length - 1
}

export function indexOfNearest(path: readonly PathNode[], px: number, py: number): number {
  let nearest = 0
  let least = Infinity
  path.forEach(({ x, y }, index) => {
    const distance = Math.hypot(x - px, y - py)
    if (distance >= least) return
    least = distance
    nearest = index
  })
  return nearest
}

/** The part of a way that somebody who has just left the ground spends in the air, with its landing; none if it doesn't. */
export function flightOn(
  path: readonly PathNode[],
  { _groundingX, _groundingY }: Game_CharacterBase,
): readonly PathNode[] {
  const start = indexOfNearest(path, _groundingX, _groundingY)
  const takeOff = path.findIndex(({ grounding }, index) => index > start && !grounding)
  if (takeOff < 0 || takeOff > start + stepsToEdge) return []
  const landing = path.findIndex(({ grounding }, index) => index > takeOff && grounding)
  return landing < 0 ? [] : path.slice(takeOff, landing + 1)
}

/** Of a way that was found in the air, the part until the landing: from there it may turn round. */
export function untilLanding(path: readonly PathNode[]): readonly PathNode[] {
  const landing = path.findIndex(({ grounding }, index) => index > 0 && grounding)
  return landing < 0 ? path : path.slice(0, landing + 1)
}
