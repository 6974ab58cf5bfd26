import { $gameMap, $gamePlayer } from '../engine/model/game.ts'
import { PhysicsFlag } from '../physics/body/collisionClasses.ts'
import { emptyPhysicsGrid } from '../physics/solver/PhysicsGrid.ts'
import { AiState } from './aiStates.ts'
import type { Game_Vozi } from './Game_Vozi.ts'
import { LifeMode } from './Posing.ts'

const aside = 96
/** Pixels over the heroine's head while the heroine is in the air, by how both came. */
const gapAbove = { edge: 48, other: 72 } as const
const longestDrop = 300

/** Is put down beside the heroine on each new map, and thrown up after her from the map below. */
export class Arriving {
  /** `transferType`: 0 unless both came over an edge of the map. */
  adjustPlayerTransfer(this: Game_Vozi, transferType: number): void {
    const flag = this._physicsFlag
    this._physicsFlag = PhysicsFlag.unit
    this._vx = this._vy = 0
    // what she ran into on the last map would stop her here once more
    this.clearImpact()
    this.placeAt($gamePlayer.px, $gamePlayer.py)
    const ground = $gamePlayer.hitPreview(0, 1)?.[0] ?? null
    this._groundHitObj = ground
    this._isGrounding = ground !== null
    this.beginHunt()
    if (this.lifeMode() === LifeMode.usual) this.findRoom(transferType !== 0)
    else this.dropToFloor()
    this._physicsFlag = flag
    this.initTerrainGrounding()
  }

  findRoom(this: Game_Vozi, overEdge: boolean): void {
    const { px, py } = $gamePlayer
    const isInAir = !$gamePlayer.hitPreview(0, 1)
    const gap = isInAir ? (overEdge ? gapAbove.edge : gapAbove.other) : 0
    const above = () => this.adjustPlayerTransferPosition(px, py - $gamePlayer.hitOffsetT() - gap)
    const besides = () =>
      this.adjustPlayerTransferPosition(px - aside, py, true) ||
      this.adjustPlayerTransferPosition(px + aside, py, true)
    const below = () =>
      this.adjustPlayerTransferPosition(px, py + this.hitOffsetT() + $gamePlayer.hitOffsetB() + 1)
    const hasRoom = overEdge ? above() || besides() || below() : besides() || above() || below()
    if (!hasRoom) this.stepOutOfWall()
  }

  /** Answers whether there is one so near below; else she stays where she is. */
  dropToFloor(this: Game_Vozi, longest = longestDrop): boolean {
    for (let depth = 1; depth <= longest; depth++)
      if (this.hitPreview(0, depth)) {
        this.placeAt(this.px, this.py + depth - 1)
        return true
      }
    return false
  }

  /** Goes there if she has room, and ground if she needs it. */
  adjustPlayerTransferPosition(this: Game_Vozi, x: number, y: number, needsGround = false): boolean {
    const { l, t, r, b } = this.hitOffsets()
    const isOnMap = x >= -r && x <= l + $gameMap.pixelWidth() && y >= -b && y <= t + $gameMap.pixelHeight()
    const [dx, dy] = [x - this.px, y - this.py]
    if (!isOnMap || this.hitPreview(dx, dy) || (needsGround && !this.hitPreview(dx, dy + 1))) return false
    this.placeAt(x, y)
    return true
  }

  /** She is broader than the heroine: next to a wall, where the heroine stands, she would be in it. */
  stepOutOfWall(this: Game_Vozi): void {
    const broader = this.hitOffsetL() - $gamePlayer.hitOffsetL()
    const besideWall = [0, -broader, broader].find(x => !this.hitPreview(x, 0, emptyPhysicsGrid))
    this.shift(besideWall ?? 0, 0)
  }

  /** After the heroine, and a little faster. */
  forUpTransfer(this: Game_Vozi, speed: number): void {
    this.throwUp(speed)
    this._staggerTime = 0
  }

  /** For scripts: thrown up from somewhere else. */
  nonFollowUpTransfer(this: Game_Vozi, speed: number, dx: number, dy: number): void {
    this.shift(dx, dy)
    this.throwUp(speed)
  }

  throwUp(this: Game_Vozi, speed: number): void {
    this._vy = -speed
    this._aiState = AiState.thrownUp
    this.forgetJump()
    this.forgetWay()
  }
}
