import { Direction } from '../engine/model/character/PlacedCharacter.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import {
  Game_ProperPathFindContext,
  type PathGoal,
  type PathNode,
} from '../physics/paths/Game_ProperPathFindContext.ts'
import { indexOfNearest, thereAlready } from '../physics/paths/nextNode.ts'
import { type FollowerMembers, Move, towards } from '../physics/paths/PathFollower.ts'
import type { Game_Vozi } from './Game_Vozi.ts'

/** Steps until she may turn again: else she would waver over a point. */
const stepsToTurn = 10
/** Floating, pixels a step, up or down; she slows down on the last stretch. */
const fastest = 8
const slowing = 1 / 8
/** She sinks to the ground when there is some so few pixels below her. */
const nearGround = 96
const sinking = 2

/** Not saved: a way is found anew. What is known of her jump is saved with her. */
const followers = new WeakMap<object, FollowerMembers>()

function followerOf(companion: object): FollowerMembers {
  let members = followers.get(companion)
  if (!members) {
    members = { pathFinder: new Game_ProperPathFindContext(), jumpSimulate: true }
    followers.set(companion, members)
  }
  return members
}

/** Finds her way to others, and goes it. */
export class Following {
  /** Steps until she may turn again. */
  declare directionChangeCD: number
  /** The rise of the present jump has been cut short. */
  declare jumpSimulate: boolean

  initFollowing(): void {
    this.directionChangeCD = 0
    this.jumpSimulate = true
  }

  /** Looks for a way there, a little in each step, and answers a `Move`. To nobody there is none. */
  wayTo(
    this: Game_Vozi,
    character: Game_CharacterBase | undefined,
    ...range: [x?: number, y?: number]
  ): number {
    if (!character) this.forgetWay()
    const members = followerOf(this)
    members.jumpSimulate = this.jumpSimulate
    const move = this.followCharacter(character, members, ...range)
    this.jumpSimulate = members.jumpSimulate
    return move
  }

  /** The last search has ended; the next begins with the next step. */
  hasFinishedSearch(): boolean {
    return followerOf(this).pathFinder.isCompleted()
  }

  hasFoundWay(): boolean {
    return followerOf(this).pathFinder.bufferResult()?.success ?? false
  }

  forgetWay(): void {
    followerOf(this).pathFinder.clear()
  }

  /** The next jump can be cut short again. */
  forgetJump(): void {
    this.jumpSimulate = false
  }

  /** Once in each step in which she can turn. */
  countTurnDelay(): void {
    if (this.directionChangeCD > 0) this.directionChangeCD--
  }

  /** Walks on for a moment before she turns back again. Answers what she does in place of `move`. */
  calmMove(this: Game_Vozi, move: number, steps = stepsToTurn): number {
    const ahead = this.direction() === Direction.left ? Move.left : Move.right
    const isBack = (move === Move.left || move === Move.right) && move !== ahead
    // who has just arrived looks out of the picture, and may set out either way
    if (!isBack || this.direction() === Direction.down) return move
    if (this.directionChangeCD > 0) return ahead
    this.directionChangeCD = steps
    return move
  }

  /** Where she floats, she goes straight from point to point. Answers like `findPathTo`. */
  floatTo(this: Game_Vozi, goal: PathGoal, members: FollowerMembers): number {
    const path = members.pathFinder.findProperGridPath(this, goal)?.path
    if (!path || path.length < 2) {
      // her blows need whom she follows at her own height
      members.rise = goal.needsGround && this.hitPreview(0, nearGround) ? -sinking : this.riseTo(goal.y)
      return Move.none
    }
    const next = pointAfterNearest(path, this.px, this.py)
    members.rise = this.riseTo(next.y)
    return towards(next, this.px)
  }

  riseTo(this: Game_Vozi, y: number): number {
    return Math.max(-fastest, Math.min((this.py - y) * slowing, fastest))
  }

  /**
   * As fast as the way asks of her, if she floats. A new way may lead past the other side of a ledge: she goes on for a
   * moment before she turns back.
   */
  riseOnWay(this: Game_Vozi): void {
    const members = followerOf(this)
    const { rise, lastRise = 0, riseKept = 0 } = members
    members.rise = undefined
    if (rise === undefined) return
    const goesOn = rise * lastRise < 0 && riseKept < stepsToTurn
    members.riseKept = goesOn ? riseKept + 1 : 0
    members.lastRise = goesOn ? lastRise : rise
    this._vy = -members.lastRise
  }
}

/** The first point of a way may lie right beside her: she is there already, and goes on to the one after it. */
function pointAfterNearest(path: readonly PathNode[], x: number, y: number): PathNode {
  const ahead = path.slice(indexOfNearest(path, x, y) + 1)
  return ahead.find(node => Math.hypot(node.x - x, node.y - y) > thereAlready) ?? path.at(-1)!
}
