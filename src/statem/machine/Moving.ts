import { AttackFrame } from '../../combatdata/skills/AttackFrame.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../engine/model/game.ts'
import { view } from '../../engine/model/ports.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { isRectOutBound } from '../../physics/geometry/physicsASM.ts'

/** Walks, turns, and knows where it is to others. */
export class Moving {
  /** One step of walking, for everybody who can: as fast as `maxMoveSpeed` over the ground, and against what drags it. */
  performMove(
    this: Game_CharacterBase,
    moveStrength: number,
    maxMoveSpeed: number,
    isLeft: boolean,
    isRight: boolean,
    noDirectionSet = false,
  ): boolean {
    if (isLeft && isRight) return true
    const fight = this.fightState
    const mayTurn = !noDirectionSet && !this.attackDirectionLock()
    if (this.noControlTime() || !this.canAttackWithMove()) {
      if (mayTurn && !(this.bodyState._noControlTimeEx2 > 0)) this.turnTo(isLeft, isRight)
      return true
    }
    fight._isTriggeredLeft = isLeft
    fight._isTriggeredRight = isRight
    if (isLeft || isRight) {
      const dragged = this.standstillx() + this.attackDragFx()
      this.impux(isLeft ? -moveStrength : moveStrength)
      this._vx = isLeft
        ? Math.max(this._vx, dragged - maxMoveSpeed)
        : Math.min(this._vx, dragged + maxMoveSpeed)
      if (mayTurn) this.turnTo(isLeft, isRight)
      fight._performMoveFrame = $gameSystem.frameCount()
      this.bodyState._moveSuspendFriction = true
    } else if (fight._performMoveFrame === $gameSystem.frameCount() - 1) this.doFriction()
    return true
  }

  turnTo(this: Game_CharacterBase, isLeft: boolean, isRight: boolean): void {
    if (isLeft !== isRight) this.setDirection(isLeft ? Direction.left : Direction.right)
  }

  /** Most skills are carried out in the direction in which they began. */
  attackDirectionLock(this: Game_CharacterBase): boolean {
    const { _bodyAttacking } = this.fightState
    return _bodyAttacking !== '' && !AttackFrame.info(_bodyAttacking)?.noDirectionLock
  }

  /** Walks as its battle object can. */
  updateMoveSimple(
    this: Game_CharacterBase,
    isLeft: boolean,
    speedRate = 1,
    noDirectionSet = false,
    strengthRate = 1,
  ): void {
    const { moveStrength, maxMoveSpeed } = this.battleObject()!
    this.performMove(moveStrength * strengthRate, maxMoveSpeed * speedRate, isLeft, !isLeft, noDirectionSet)
  }

  /** For who sets its own speed: what drags it is added. */
  setVXWithAttackDragFx(this: Game_CharacterBase, speed: number): void {
    this._vx = speed + this.attackDragFx()
  }

  /** No faster than it can fall now. */
  adjustCurrentMG(this: Game_CharacterBase): void {
    const limit = ($gameMap.mg() + this.mg()) * -this.up
    if (limit === 0) this._vy = 0
    else if (limit > 0) this._vy = Math.min(this._vy, limit)
    else this._vy = Math.max(this._vy, limit)
  }

  /** At most a tile down to the floor, or, when it may stand too deep, up out of it. */
  executeFloorSearch(this: Game_CharacterBase): void {
    if (!this._physics || this._skipFloorSearch) return
    const height = $gameMap.tileHeight()
    let way = 0
    if (this.searchSmoothFloorOutside) {
      while (way < height && !this.hitPreview(0, way + 1)) way++
      if (way < height) this.shift(0, way)
    } else {
      while (way < height && this.hitPreview(0, -way)) way++
      if (way < height) this.shift(0, -way)
    }
  }

  pixelDistanceToCharacter(this: Game_CharacterBase, { px, py }: Game_CharacterBase): number {
    return Math.hypot(px - this.px, py - this.py)
  }

  pixelDistanceToPlayer(this: Game_CharacterBase): number {
    return this.pixelDistanceToCharacter($gamePlayer)
  }

  faceToCharacter(this: Game_CharacterBase, character: Game_CharacterBase): void {
    this.setDirection(character.px > this.px ? Direction.right : Direction.left)
  }

  faceToPlayer(this: Game_CharacterBase): void {
    this.faceToCharacter($gamePlayer)
  }

  backToCharacter(this: Game_CharacterBase, character: Game_CharacterBase): void {
    this.setDirection(character.px > this.px ? Direction.left : Direction.right)
  }

  backToPlayer(this: Game_CharacterBase): void {
    this.backToCharacter($gamePlayer)
  }

  /** So many pixels around its own anchor, edges included. */
  isCharacterInRect(
    this: Game_CharacterBase,
    { px, py }: Game_CharacterBase,
    l: number,
    t: number,
    r: number,
    b: number,
  ): boolean {
    return px >= this.px - l && px <= this.px + r && py >= this.py - t && py <= this.py + b
  }

  isInPlayerRectRange(this: Game_CharacterBase, width: number, height: number): boolean {
    const { px, py } = $gamePlayer
    return !isRectOutBound(this.px, this.py, width, height, width, height, px, py, 1, 1, 1, 1)
  }

  /** Its picture has left the screen to one side. */
  isXOutOfScreen(this: Game_CharacterBase): boolean {
    const width = this.patternWidth()
    const left = $gameMap.displayLeft() - width
    return this.px <= left || this.px >= left + 2 * width + view.width
  }

  isOutMapBound(this: Game_CharacterBase, dx = 0, dy = 0): boolean {
    const x = this.px + dx
    const y = this.py + dy
    const { l, t, r, b } = this.hitOffsets()
    return x < -r || x > l + $gameMap.pixelWidth() || y < -b || y > t + $gameMap.pixelHeight()
  }

  /** Everybody who stands on it, and on those in turn. */
  findUpperEvent(this: Game_CharacterBase, found: Game_CharacterBase[] = []): Game_CharacterBase[] {
    for (const character of this.hitPreviewNoVGround(0, -1) ?? []) {
      if (character.terrain || found.includes(character)) continue
      found.push(character)
      character.findUpperEvent(found)
    }
    return found
  }
}
