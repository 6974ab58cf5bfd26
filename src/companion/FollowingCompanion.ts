import { Direction } from '../engine/model/character/PlacedCharacter.ts'
import type { Game_Vozi } from '../model/Game_Vozi.ts'
import { PhysicalCompanion } from '../physics/PhysicalCompanion.ts'
import { Game_ProperPathFindContext } from '../physics/paths/Game_ProperPathFindContext.ts'
import { type FollowerMembers, Move } from '../physics/paths/PathFollower.ts'

/** Steps until she may turn again: else she would waver over a point. */
const stepsToTurn = 10

interface Follower extends FollowerMembers {
  directionChangeCD: number
}

/** Not saved: a way is found anew. */
const followers = new WeakMap<object, Follower>()

function followerOf(companion: object): Follower {
  let members = followers.get(companion)
  if (!members) {
    members = { pathFinder: new Game_ProperPathFindContext(), jumpSimulate: false, directionChangeCD: 0 }
    followers.set(companion, members)
  }
  return members
}

/** Runs after the heroine, wherever she goes. No keys move her. */
export class FollowingCompanion extends PhysicalCompanion {
  override playerControl(this: Game_Vozi): void {
    if (this.isOutControl()) return
    const members = followerOf(this)
    const move = this.followPlayer(members)
    const ahead = this.direction() === Direction.left ? Move.left : Move.right
    if (members.directionChangeCD > 0) members.directionChangeCD--
    if (move === Move.none || move === Move.jump || move === ahead) this.processFinderResult(move)
    else if (members.directionChangeCD > 0) this.processFinderResult(ahead)
    else {
      members.directionChangeCD = stepsToTurn
      this.processFinderResult(move)
    }
  }

  forgetWay(): void {
    followerOf(this).pathFinder.clear()
  }

  override updateFootStepSe(): void {}
  override syncDirectionFromInput(): void {}
  override playVibration(): void {}
  override updateCharge(): void {}
  override updateDeltaTimeSkill(): void {}
  override updateOrnaments(): void {}

  override isTriggerSlowJumpDown(): boolean {
    return false
  }

  override checkSpar(): boolean {
    return false
  }

  override shouldSetHotEvent(): boolean {
    return false
  }

  override internalAttackUp(): number {
    return 0
  }
}
