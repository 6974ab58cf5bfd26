import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { $gameMap } from '../../model/globals.ts'
import { PhysicalPlayer } from '../PhysicalPlayer.ts'
import type { PathNode } from './Game_ProperPathFindContext.ts'
import { type FollowerMembers, Move, towards } from './PathFollower.ts'

/** The companion's own way to follow: her jumps are cut only on the way up, and in water she swims. */
export class FollowingPlayer extends PhysicalPlayer {
  /** Also right after she has run off an edge. */
  isFlexibleGrounding(): boolean {
    return this.isGrounding()
  }

  override canJumpOnWay(): boolean {
    return this.isFlexibleGrounding()
  }

  override steerInAir(
    this: Game_CharacterBase,
    node: PathNode,
    above: number,
    gridY: number,
    members: FollowerMembers,
  ): number {
    const isInWater = $gameMap.isInWater()
    const rises = this._invertMode ? this.vy > 0 : this.vy < 0
    if (above > gridY && rises && !members.jumpSimulate && Math.abs(node.x - this.px) <= 4) {
      this._vy = 0
      members.jumpSimulate = !isInWater
    } else if (isInWater && above < -gridY) return Move.jump
    return towards(node, this.px)
  }
}
