import { Direction } from '../engine/model/character/PlacedCharacter.ts'
import { Move } from '../physics/paths/PathFollower.ts'
import { type Approach, hasGivenUp } from '../statem/machine/scriptedWalk.ts'
import type { Game_Vozi } from './Game_Vozi.ts'

/** Pixels ahead that she looks for something to jump over. */
const lookAhead = 24

interface ScriptedMove {
  x: number
  /** Something so high takes jumps. */
  y: number
  /** That she looks in at the end. */
  direction: number
  tries?: Approach
}

/** Goes where a script sends her, also while an event runs. */
export class ScriptedWalk {
  declare _specMoveCommand: ScriptedMove | null

  setSpecMoveCommand(x: number, y: number, direction: number): void {
    this._specMoveCommand = { x, y, direction }
  }

  delSpecMoveCommand(): void {
    this._specMoveCommand = null
  }

  /** Nobody waits for her while she is away. */
  isSpecMoveCommandComplete(this: Game_Vozi): boolean {
    return this._specMoveCommand === null || this.isRemove()
  }

  /** One step of the way. Answers whether she has arrived; where she can't get to, she is put. */
  updateSpecMove(this: Game_Vozi, move: ScriptedMove): boolean {
    if (!this.isAbove(move.x) && hasGivenUp(move, Math.abs(move.x - this.px))) {
      this.warn(`she can't walk to ${move.x}, ${move.y}`)
      this.placeAt(move.x, move.y)
      this.executeFloorSearch()
    }
    const hasArrived = this.updateSpecMove2(move)
    if (!hasArrived && this.isGrounding() && this.py - this.hitOffsetT() + this.hitOffsetB() > move.y)
      this.jump()
    return hasArrived
  }

  /** The same without a look at the height. */
  updateSpecMove2(this: Game_Vozi, { x, direction }: ScriptedMove): boolean {
    const hasArrived = this.isAbove(x)
    if (hasArrived) this.setDirection(direction)
    else this.commonDirectionMove(this.px > x ? Direction.left : Direction.right)
    return hasArrived
  }

  /** Whether her body reaches over it. */
  isAbove(this: Game_Vozi, x: number): boolean {
    return x >= this.px - this.hitOffsetL() && x < this.px + this.hitOffsetR()
  }

  /** One step that way, with a jump over what is ahead. */
  commonDirectionMove(this: Game_Vozi, direction: number): void {
    const isLeft = direction === Direction.left
    if (this.isGrounding() && this.hitPreview(isLeft ? -lookAhead : lookAhead, 0)) this.jump()
    else this.updateMoveSimple(isLeft)
  }

  jump(this: Game_Vozi): void {
    this.processFinderResult(Move.jump)
  }
}
