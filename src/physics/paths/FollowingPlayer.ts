import { $gameMap } from '../../engine/model/game.ts'
import type { Game_Player } from '../../model/Game_Player.ts'
import { PhysicalPlayer } from '../PhysicalPlayer.ts'
import type { PathGoal, PathNode } from './Game_ProperPathFindContext.ts'
import { indexOfNearest, thereAlready } from './nextNode.ts'
import { type FollowerMembers, Move, towards } from './PathFollower.ts'

/** Pixels a step, up or down; the companion slows down on the last stretch. */
const fastest = 8
const slowing = 1 / 8
/** She sinks to the ground when there is some so few pixels below her. */
const nearGround = 96
const sinking = 2

/** The companion's own way to follow: her jumps are cut only on the way up, and in water she swims. */
export class FollowingPlayer extends PhysicalPlayer {
  /** Also right after she has run off an edge. */
  isFlexibleGrounding(): boolean {
    return this.isGrounding()
  }

  override floats(): boolean {
    return $gameMap.isInWater() || super.floats()
  }

  /** Where she floats, she goes straight from point to point. */
  override findPathTo(this: Game_Player, goal: PathGoal, members: FollowerMembers): number {
    if (!this.floats()) return super.findPathTo(goal, members)
    const path = members.pathFinder.findProperGridPath(this, goal)?.path
    if (!path || path.length < 2) {
      members.rise = goal.needsGround && this.hitPreview(0, nearGround) ? -sinking : 0
      return Move.none
    }
    const next = pointAfterNearest(path, this.px, this.py)
    members.rise = Math.max(-fastest, Math.min((this.py - next.y) * slowing, fastest))
    return towards(next, this.px)
  }
}

/** The first point of a way may lie right beside her: she is there already, and goes on to the one after it. */
function pointAfterNearest(path: readonly PathNode[], x: number, y: number): PathNode {
  const ahead = path.slice(indexOfNearest(path, x, y) + 1)
  return ahead.find(node => Math.hypot(node.x - x, node.y - y) > thereAlready) ?? path.at(-1)!
}
