import { device } from '../../engine/model/ports.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { $gameMap } from '../../model/globals.ts'
import { isConvexPolygonIntersect, isRectOutBound } from '../geometry/physicsASM.ts'
import type { PhysicsGrid } from '../map/PhysicsGrid.ts'
import { flagRows, PhysicsFlag, TerrainType } from './collisionClasses.ts'
import { reach } from './MovingBody.ts'
import { ShapedBody } from './ShapedBody.ts'

/** Which other bodies a body runs into. */
export class CollidingBody extends ShapedBody {
  /** See `TerrainType`. */
  declare type: number
  declare terrain: boolean
  declare _fix: boolean
  declare _physicsFlag: number
  /** Planks are solid from all sides, or not there at all. */
  declare _antiVground: boolean
  declare _immueVground: boolean
  /** What the body overlaps as the step begins: it may leave that. None when it overlaps nothing. */
  declare _immuePhysicsObject: Game_CharacterBase[] | null
  declare _suspendPhysicsHitTest: boolean
  /** Of the slope under the feet, height by width; 0 on flat ground. */
  declare _groundGradient: number

  override initPhysicsMembers(): void {
    super.initPhysicsMembers()
    this.type = TerrainType.solid
    this.terrain = false
    this._fix = false
    this._physicsFlag = PhysicsFlag.unit
    this._antiVground = false
    this._immueVground = false
    this._immuePhysicsObject = []
    this._suspendPhysicsHitTest = false
    this._groundGradient = 0
  }

  /** Never pushed: it moves at its own speed and takes along whoever is in its way. */
  get fix(): boolean {
    return this._fix
  }

  set fix(on: boolean) {
    this._fix = on
  }

  physicsFlag(): number {
    return this._physicsFlag === 0 && (this._fix || this.terrain) ? PhysicsFlag.fixture : this._physicsFlag
  }

  /** Whether fixed bodies that aren't terrain are air to it, and it to them. */
  immueFixObject(): boolean {
    return false
  }

  /** Whether it passes through what it overlaps as a step begins. */
  shouldUseImmuePhysicsObject(): boolean {
    return !device.phone
  }

  setAntiVground(on: boolean): void {
    this._antiVground = on
  }

  isAntiVground(): boolean {
    return this._antiVground
  }

  setImmueVground(on: boolean): void {
    this._immueVground = on
  }

  isImmueVground(): boolean {
    return this._immueVground
  }

  /** Moves through everything; others still run into it. */
  suspendPhysicsHitTest(): void {
    this._suspendPhysicsHitTest = true
  }

  resumePhysicsHitTest(): void {
    this._suspendPhysicsHitTest = false
  }

  /** Whether the body is stopped by another one that it would overlap. */
  hitTest(this: Game_CharacterBase, other: Game_CharacterBase): boolean {
    if ((flagRows[this.physicsFlag()]! & (1 << other.physicsFlag())) === 0) return false
    if (this._immuePhysicsObject?.includes(other)) return false
    if (other._fix && !other.terrain && this.immueFixObject()) return false
    if (this._fix && !this.terrain && other.immueFixObject()) return false
    if (!this.baseHitTest(other)) return false
    if (other.type === TerrainType.plank && this.isVGroundTerrain(other)) return false
    return this.type !== TerrainType.plank || !other.isVGroundTerrain(this)
  }

  /** The shapes alone. */
  baseHitTest(this: Game_CharacterBase, other: Game_CharacterBase): boolean {
    return this.overlapsFrom(this._rx, this._ry, other)
  }

  overlapsFrom(this: Game_CharacterBase, x: number, y: number, other: Game_CharacterBase): boolean {
    const isOut = isRectOutBound(
      x,
      y,
      this.hitOffsetL(),
      this.hitOffsetT(),
      this.hitOffsetR(),
      this.hitOffsetB(),
      other._rx,
      other._ry,
      other.hitOffsetL(),
      other.hitOffsetT(),
      other.hitOffsetR(),
      other.hitOffsetB(),
    )
    if (isOut) return false
    if (this._isFastRect && other._isFastRect) return true
    const end = this.writeShape(x, y, 0)
    return isConvexPolygonIntersect(0, end, end, other.staticBound(end))
  }

  /** Whether a plank that the body overlaps is air to it: it holds only who comes down on it. */
  isVGroundTerrain(this: Game_CharacterBase, plank: Game_CharacterBase): boolean {
    if (this._immueVground) return true
    if (this._antiVground || this._groundGradient !== 0) return false
    const fall = this._vy - plank._vy
    if (this._invertMode ? fall > 0 : fall < 0) return true
    return (
      this.overlapsAtSpeed(this._vx - plank._vx, plank._vy, plank) ||
      this.overlapsAtSpeed(plank._vx, plank._vy, plank)
    )
  }

  overlapsAtSpeed(this: Game_CharacterBase, vx: number, vy: number, other: Game_CharacterBase): boolean {
    return this.overlapsFrom(reach(this._px, vx, this.dotX), reach(this._py, vy, this.dotY), other)
  }

  /** What would be in the way if the body stood so many pixels further on; null when nothing is. Nothing moves. */
  hitPreview(
    this: Game_CharacterBase,
    x = 0,
    y = 0,
    grid: PhysicsGrid = $gameMap._physicsGrid,
  ): Game_CharacterBase[] | null {
    return this.previewAt(this._px + x, this._py + y, x, y, grid)
  }

  hitPreviewDynamicObject(this: Game_CharacterBase, x: number, y: number): Game_CharacterBase[] | null {
    return this.hitPreview(x, y, $gameMap._physicsDynamicGrid)
  }

  hitPreviewFixObject(this: Game_CharacterBase, x: number, y: number): Game_CharacterBase[] | null {
    return this.hitPreview(x, y, $gameMap._physicsFixGrid)
  }

  /** From where the body is about to be, with planks as air. */
  hitPreviewNoVGround(this: Game_CharacterBase, x = 0, y = 0): Game_CharacterBase[] | null {
    this._immueVground = true
    const hits = this.previewFurther(x, y)
    this._immueVground = false
    return hits
  }

  /** From where the body is about to be, with every plank solid. */
  hitPreviewAntiVGround(this: Game_CharacterBase, x = 0, y = 0): Game_CharacterBase[] | null {
    this._antiVground = true
    const hits = this.previewFurther(x, y)
    this._antiVground = false
    return hits
  }

  previewFurther(this: Game_CharacterBase, x: number, y: number): Game_CharacterBase[] | null {
    const grid = $gameMap._physicsGrid
    return this.previewAt(this._rx + x, this._ry + y, this._vx + x, this._vy + y, grid)
  }

  previewAt(
    this: Game_CharacterBase,
    x: number,
    y: number,
    vx: number,
    vy: number,
    grid: PhysicsGrid,
  ): Game_CharacterBase[] | null {
    const { _rx, _ry, _vx, _vy } = this
    this._rx = x
    this._ry = y
    this._vx = vx
    this._vy = vy
    const hits = $gameMap.hitTest(this, grid)
    this._rx = _rx
    this._ry = _ry
    this._vx = _vx
    this._vy = _vy
    return hits
  }
}
