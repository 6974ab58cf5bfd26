import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { $gameMap, $gamePlayer } from '../../model/globals.ts'
import { PhysicalCharacter } from '../PhysicalCharacter.ts'
import type { Game_ProperPathFindContext, PathNode } from './Game_ProperPathFindContext.ts'

/** What a way asks of a character in this step. */
export const Move = { none: 0, right: 1, left: 2, jump: 3 } as const

const grid = 48
/** Pixels beside the character that is followed: nobody wants to stand on its toes. */
const besides = 32
/** Pixels to the side in which a character counts as right above a point. */
const rightAbove = 4

/** Pixels that nobody has to jump for. */
const kerb = 24

/** Nobody stops more exactly than that, and who tries to wavers to and fro. */
const thereAlready = 8

/** What a follower keeps between the steps. */
export interface FollowerMembers {
  pathFinder: Game_ProperPathFindContext
  /** The rise of the present jump has been cut short. */
  jumpSimulate: boolean
}

/** Walks and jumps along a way. */
export class PathFollower extends PhysicalCharacter {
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

  /** Whether a jump would start from firm ground. */
  canJumpOnWay(): boolean {
    return this.isGrounding()
  }

  /** Without a range, as near as its own size is near enough. */
  followCharacter(
    this: Game_CharacterBase,
    character: Game_CharacterBase | undefined,
    members: FollowerMembers,
    rangeX?: number,
    rangeY?: number,
  ): number {
    if (!character || !this.battleObject()) return Move.none
    const dx = character.px - this.px
    const side = dx < 0 ? character.hitOffsetR() + besides : -character.hitOffsetL() - besides
    const move = this.findPathTo(
      character.px + side,
      character.py,
      rangeX ?? this.hitOffsetL() + this.hitOffsetR(),
      rangeY ?? this.hitOffsetT() + this.hitOffsetB(),
      members,
      grid,
      grid,
      dx,
      character.isGrounding(),
    )
    if (character === $gamePlayer && !character.isGrounding() && this.waitsForLanding()) return Move.none
    if ($gameMap.hasNoGravity() && character.py - this.py > grid)
      this._vy = -this.battleObject()!.jumpStrength
    return move
  }

  /** Where the heroine will come down, nobody knows as long as she is in the air. */
  waitsForLanding(): boolean {
    return this.isGrounding() && !$gameMap.isInWater() && !$gameMap.hasNoGravity()
  }

  followPlayer(this: Game_CharacterBase, members: FollowerMembers): number {
    return this.followCharacter($gamePlayer, members)
  }

  /** Answers a `Move`; until the first search has ended, none. */
  findPathTo(
    this: Game_CharacterBase,
    x: number,
    y: number,
    smoothX: number,
    smoothY: number,
    members: FollowerMembers,
    gridX: number,
    gridY: number,
    offsetX = 0,
    needsGround = false,
  ): number {
    const result = members.pathFinder.findProperGridPath(
      this,
      x,
      y,
      smoothX,
      smoothY,
      gridX,
      gridY,
      offsetX,
      needsGround,
    )
    const path = result?.path
    if (!path || path.length < 2) return Move.none
    const node = nextNode(path, this.px)
    const above = (node.y - this.py) * (this._invertMode ? -1 : 1)
    if (!this.isGrounding() && above > gridY && this.fallsBefore(node, path)) return Move.none
    if (this.canJumpOnWay() || $gameMap.hasNoGravity()) {
      const isOnFoot = node.grounding && (above >= 0 || this.canWalkUpTo(node, above, gridY))
      if (isOnFoot) return towards(node, this.px, above > kerb ? 0 : thereAlready)
      if (members.pathFinder.isFall(node, node.x, this.py) || this.isBelowCeiling() || this.jumpsLater(node))
        return towards(node, this.px, 0)
      members.jumpSimulate = false
      return Move.jump
    }
    return this.steerInAir(node, above, gridY, members)
  }

  /** Points lie far apart: the next one up a slope is higher than the slope, but takes no jump. */
  canWalkUpTo(this: Game_CharacterBase, { x }: PathNode, above: number, gridY: number): boolean {
    const up = this._invertMode ? kerb : -kerb
    return above >= -gridY && !this.hitPreviewNoVGround(x < this.px ? -kerb : kerb, up)
  }

  /** A jump would only hurt the head. */
  isBelowCeiling(this: Game_CharacterBase): boolean {
    return !!this.hitPreviewNoVGround(0, this._invertMode ? kerb : -kerb)
  }

  /** Something hangs in the way of the jump, and there is ground to walk on until it doesn't. */
  jumpsLater(this: Game_CharacterBase, node: PathNode): boolean {
    if (Math.abs(node.x - this.px) <= thereAlready) return false
    const down = this._invertMode ? -1 : 1
    const ahead = node.x < this.px ? -kerb : kerb
    if (this.hitPreviewNoVGround(ahead, 0) || !this.hitPreviewAntiVGround(ahead, kerb * down)) return false
    const rise = (this.py - (node.top ?? node.y)) * down
    for (let height = grid; height <= rise; height += grid)
      if (this.hitPreviewNoVGround(0, -height * down)) return true
    return false
  }

  /** The way leads straight down beside a wall before it turns to the node. */
  fallsBefore(this: Game_CharacterBase, node: PathNode, path: readonly PathNode[]): boolean {
    const down = this._invertMode ? -1 : 1
    const bottom = path.findLastIndex(({ x }) => Math.abs(x - this.px) <= thereAlready)
    if (bottom < 1 || bottom > path.indexOf(node)) return false
    const [before, end] = [path[bottom - 1]!, path[bottom]!]
    return before.x === end.x && (end.y - before.y) * down > 0 && (end.y - this.py) * down > 0
  }

  /** `above`: pixels from the node up to the character. */
  steerInAir(
    this: Game_CharacterBase,
    node: PathNode,
    above: number,
    gridY: number,
    members: FollowerMembers,
  ): number {
    if (this.isRising() && !members.jumpSimulate && this.isHighEnough(node, above, gridY, members)) {
      this._vy = 0
      members.jumpSimulate = true
    }
    return towards(node, this.px)
  }

  isRising(): boolean {
    return this._invertMode ? this.vy > 0 : this.vy < 0
  }

  isHighEnough(
    this: Game_CharacterBase,
    node: PathNode,
    above: number,
    gridY: number,
    { pathFinder }: FollowerMembers,
  ): boolean {
    if (node.grounding || node.landing) return pathFinder.isFall(node, this.px, this.py)
    return above > gridY && Math.abs(node.x - this.px) <= rightAbove
  }

  processFinderResult(this: Game_CharacterBase, move: number): void {
    const traits = this.battleObject()
    if (!traits || move === Move.none) return
    if (move === Move.jump) this._vy = this._invertMode ? -traits.jumpStrength : traits.jumpStrength
    else this.performMove(traits.moveStrength, traits.maxMoveSpeed, move === Move.left, move === Move.right)
  }
}

/** To the pixel only who wants to get off the ground. */
function towards(node: PathNode, x: number, near = thereAlready): number {
  if (Math.abs(node.x - x) <= near) return Move.none
  return node.x > x ? Move.right : Move.left
}

/** The nearest point ahead on the stretch until the way turns round, or else the end of that stretch. */
function nextNode(path: readonly PathNode[], x: number): PathNode {
  const isThere = (node: PathNode) => Math.abs(x - node.x) <= thereAlready
  let first = 0
  let last = endOfStretch(path, first)
  while (last < path.length - 1 && path[last]!.grounding && isThere(path[last]!))
    last = endOfStretch(path, (first = last))
  const end = path[last]!
  if (isThere(end)) return end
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
