import type { Game_Player } from '../../model/Game_Player.ts'
import { $gameMap } from '../../model/globals.ts'
import { PhysicalPlayer } from '../PhysicalPlayer.ts'
import { grid, type PathNode } from './Game_ProperPathFindContext.ts'
import { type FollowerMembers, Move } from './PathFollower.ts'

/** The companion's own way to follow: her jumps are cut only on the way up, and in water she swims. */
export class FollowingPlayer extends PhysicalPlayer {
  /** Also right after she has run off an edge. */
  isFlexibleGrounding(): boolean {
    return this.isGrounding()
  }

  /** One jump is one push: the moment of grace is for whoever fell, not for whoever has just jumped. */
  override canJumpOnWay(): boolean {
    return this.isGrounding() || (this.isFlexibleGrounding() && !this.isRising())
  }

  override steerInAir(this: Game_Player, node: PathNode, members: FollowerMembers): number {
    const isInWater = $gameMap.isInWater()
    if (isInWater && this.heightAbove(node) < -grid) return Move.jump
    const move = super.steerInAir(node, members)
    if (isInWater) members.jumpSimulate = false
    return move
  }
}
