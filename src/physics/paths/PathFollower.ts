import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Axis } from '../body/collisionClasses.ts'
import {
  type Game_ProperPathFindContext,
  grid,
  type PathGoal,
  type PathNode,
} from './Game_ProperPathFindContext.ts'
import { flightOn, indexOfNearest, isThere, nextNode, thereAlready, untilLanding } from './nextNode.ts'

/** What a way asks of a character in this step. */
export const Move = { none: 0, right: 1, left: 2, jump: 3 } as const

/** Pixels beside the character that is followed: nobody wants to stand on its toes. */
const besides = 32
/** Pixels to the side in which a character counts as right above a point. */
const rightAbove = 4
/** Pixels that nobody has to jump for. */
const kerb = 24
/** So far a jump takes everybody at least. */
const jump = { width: 240, height: 144 }

/** What a follower keeps between the steps. */
export interface FollowerMembers {
  pathFinder: Game_ProperPathFindContext
  /** The rise of the present jump has been cut short. */
  jumpSimulate: boolean
  /** In a jump, its way to the landing; empty for none. */
  flight?: readonly PathNode[] | undefined
  /** Who floats rises so fast in the next step; below 0 it sinks. */
  rise?: number | undefined
  /** The same for the last step, and how long it has gone on so since it was to turn back. */
  lastRise?: number
  riseKept?: number
}

/** Walks and jumps along a way. */
export class PathFollower {
  /** One step of walking; characters that can walk do so here. */
  performMove(
    _moveStrength: number,
    _maxMoveSpeed: number,
    _isLeft: boolean,
    _isRight: boolean,
    _noDirectionSet = false,
  ): boolean {
    return true
  }

  /** Whether others can stay standing on it. */
  isFirmGround(): boolean {
    return true
  }

  /** Whether it gets anywhere without ground. */
  floats(): boolean {
    return $gameMap.hasNoGravity()
  }

  /** Whether a jump would start from firm ground. */
  canJumpOnWay(this: Game_CharacterBase): boolean {
    return this.isGrounding()
  }

  /** Without a range, as near as its own size is near enough. */
  followCharacter(
    this: Game_CharacterBase,
    character: Game_CharacterBase | undefined,
    members: FollowerMembers,
    rangeX = this.hitOffsetL() + this.hitOffsetR(),
    rangeY = this.hitOffsetT() + this.hitOffsetB(),
  ): number {
    if (!character || !this.battleObject()) return Move.none
    const { px, py } = character
    const side = px < this.px ? character.hitOffsetR() + besides : -character.hitOffsetL() - besides
    // whoever stands is met on the ground
    const needsGround = character.isGrounding()
    const goal = { x: px + side, y: py, width: rangeX, height: rangeY, column: px, needsGround }
    const move = this.findPathTo(goal, members)
    return this.waitsFor(character) ? Move.none : move
  }

  /** While the heroine is in the air, whoever follows her on dry ground stays there: who knows where she lands. */
  waitsFor(this: Game_CharacterBase, character: Game_CharacterBase): boolean {
    if (character !== $gamePlayer || character.isGrounding()) return false
    return this.isGrounding() && !this.isInWater() && !this.floats()
  }

  followPlayer(this: Game_CharacterBase, members: FollowerMembers): number {
    return this.followCharacter($gamePlayer, members)
  }

  /** Answers a `Move`; until the first search has ended, none. */
  findPathTo(this: Game_CharacterBase, goal: PathGoal, members: FollowerMembers): number {
    const { pathFinder } = members
    const isInAir = !this.canJumpOnWay()
    if (isInAir && this.keepsFlight(members)) return this.keepToFlight(members.flight!, members)
    const way = pathFinder.findProperGridPath(this, goal)?.path
    if (!way || way.length < 2) return Move.none
    // the point before tells which way it goes on
    const path = way.slice(Math.max(0, indexOfNearest(way, this.px, this.py) - 1))
    if (isInAir) {
      const flight = untilLanding(path)
      // who was thrown into the air keeps to the first landing that was found, too
      if (!way[0]!.grounding && flight.at(-1)!.grounding) members.flight = flight
      return this.keepToFlight(flight, members)
    }
    members.flight = undefined
    const node = nextNode(path, this)
    if (this.isLevelWith(node)) return towards(node, this.px)
    // Who wants to get off the ground goes on to the pixel.
    if (pathFinder.isFall(node, node.x, this.py) || this.isBelowCeiling() || this.jumpsLater(node))
      return towards(node, this.px, 0)
    const landing = untilLanding(path.slice(path.indexOf(node))).at(-1)!
    if (this.isWayDownBack(node, landing) || this.isPlankOverWayDown(node, landing))
      return towards(node, this.px, 0)
    members.jumpSimulate = false
    return Move.jump
  }

  /** A jump ends as it was meant when it began. Only who misses the landing looks for another one. */
  keepsFlight(this: Game_CharacterBase, members: FollowerMembers): boolean {
    members.flight ??= flightOn(members.pathFinder.bufferResult()?.path ?? [], this)
    const landing = members.flight.at(-1)
    if (landing && !this.isRising() && this.heightAbove(landing) < -kerb) members.flight = []
    return members.flight.length > 0
  }

  keepToFlight(this: Game_CharacterBase, path: readonly PathNode[], members: FollowerMembers): number {
    const node = nextNode(path, this)
    // under water she would swim up again and again to where the way turns round
    const isPastTurn = node !== path.at(-1) && isThere(node, this.px) && this.heightAbove(node) >= 0
    if (this.isInWater() && isPastTurn && path === members.flight)
      members.flight = path.slice(path.indexOf(node) + 1)
    // who falls past an edge and still steers for it would land on it again
    const fallsPast = !this.isRising() && this.heightAbove(node) > grid
    if (fallsPast && this.hitPreviewAntiVGround(this.stepTo(node), -kerb * this.up)) return Move.none
    return this.steerInAir(node, members)
  }

  /** Pixels from the node up to the character. */
  heightAbove(this: Game_CharacterBase, node: PathNode): number {
    return (this.py - node.y) * this.up
  }

  /** Points lie far apart: the next one up a slope is higher than the slope, but takes no jump. */
  isLevelWith(this: Game_CharacterBase, node: PathNode): boolean {
    const height = this.heightAbove(node)
    if (!node.grounding || height > kerb || height < -grid) return false
    // it has just tried to walk there, and something was too steep
    if (height < 0 && this.impactAlong(Axis.horizontal)) return false
    return height >= 0 || !this.hitPreviewNoVGround(this.stepTo(node), kerb * this.up)
  }

  /** A short step to the node's side, in pixels. */
  stepTo(this: Game_CharacterBase, node: PathNode): number {
    return node.x < this.px ? -kerb : kerb
  }

  /** There is no room for a jump. */
  isBelowCeiling(this: Game_CharacterBase): boolean {
    return !!this.hitPreviewNoVGround(0, kerb * this.up)
  }

  /** The way leads over an edge and back below it: a jump would only end where it began. */
  isWayDownBack(this: Game_CharacterBase, node: PathNode, landing: PathNode): boolean {
    return this.heightAbove(landing) > grid && (landing.x - this.px) * (node.x - this.px) < 0
  }

  /** The way leads down under a plank: a jump would end on it, and the way begin anew. */
  isPlankOverWayDown(this: Game_CharacterBase, node: PathNode, landing: PathNode): boolean {
    if (this.heightAbove(landing) < jump.height || this.heightAbove(node) < 0) return false
    const way = Math.min(Math.abs(landing.x - this.px), jump.width)
    for (let x = grid; x <= way; x += grid)
      for (let height = grid; height <= jump.height; height += grid)
        if (this.hitPreviewAntiVGround(x * Math.sign(landing.x - this.px), height * this.up)) return true
    return false
  }

  /** Something hangs in the way of the jump, and there is ground to walk on until it doesn't. */
  jumpsLater(this: Game_CharacterBase, node: PathNode): boolean {
    if (isThere(node, this.px)) return false
    const { up } = this
    const ahead = this.stepTo(node)
    if (this.hitPreviewNoVGround(ahead, 0) || !this.hitPreviewAntiVGround(ahead, -kerb * up)) return false
    const rise = ((node.top ?? node.y) - this.py) * up
    for (let height = grid; height <= rise; height += grid)
      if (this.hitPreviewNoVGround(0, height * up)) return true
    return false
  }

  /** Ends the rise of a jump as soon as the fall leads to the node. */
  steerInAir(this: Game_CharacterBase, node: PathNode, members: FollowerMembers): number {
    if (this.isRising() && !members.jumpSimulate && this.isHighEnough(node, members.pathFinder)) {
      this._vy = 0
      members.jumpSimulate = true
    } else if (this.swimsUpTo(node)) return Move.jump
    return towards(node, this.px)
  }

  /** Under water another jump needs no ground. */
  swimsUpTo(this: Game_CharacterBase, node: PathNode): boolean {
    return this.isInWater() && this.heightAbove(node) < -grid && !this.isBelowCeiling()
  }

  isRising(this: Game_CharacterBase): boolean {
    return this.vy * this.up > 0
  }

  isHighEnough(this: Game_CharacterBase, node: PathNode, pathFinder: Game_ProperPathFindContext): boolean {
    if (node.grounding || node.landing) return pathFinder.isFall(node, this.px, this.py)
    return this.heightAbove(node) > grid && Math.abs(node.x - this.px) <= rightAbove
  }

  /** Carries out an answer of `findPathTo`. */
  processFinderResult(this: Game_CharacterBase, move: number): void {
    const traits = this.battleObject()
    if (!traits || move === Move.none) return
    if (move === Move.jump) this._vy = -traits.jumpStrength * this.up
    else this.performMove(traits.moveStrength, traits.maxMoveSpeed, move === Move.left, move === Move.right)
  }
}

export function towards(node: PathNode, x: number, near = thereAlready): number {
  if (Math.abs(node.x - x) <= near) return Move.none
  return node.x > x ? Move.right : Move.left
}
