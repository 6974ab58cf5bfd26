import { $gameMap } from '../../engine/model/game.ts'
import { device } from '../../engine/model/ports.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { type Hull, hullOf } from '../solver/Hull.ts'
import type { PhysicsGrid } from '../solver/PhysicsGrid.ts'
import { type BodyState, copyShape } from './BodyState.ts'
import { PhysicsFlag, physicsFlagOf } from './collisionClasses.ts'

/** Which other bodies a body runs into. */
export class CollidingBody {
  declare readonly bodyState: BodyState

  /** Never pushed: it moves at its own speed and takes along whoever is in its way. */
  get fix(): boolean {
    return this.bodyState._fix
  }

  set fix(on: boolean) {
    this.bodyState._fix = on
  }

  physicsFlag(this: Game_CharacterBase): number {
    return physicsFlagOf(this._physicsFlag, this._fix || this.terrain)
  }

  /** Whether it passes through what it overlaps as a step begins. Every class answers a constant. */
  shouldUseImmuePhysicsObject(): boolean {
    return !device.phone
  }

  setAntiVground(this: Game_CharacterBase, on: boolean): void {
    this._antiVground = on
  }

  isAntiVground(this: Game_CharacterBase): boolean {
    return this._antiVground
  }

  setImmueVground(this: Game_CharacterBase, on: boolean): void {
    this._immueVground = on
  }

  isImmueVground(this: Game_CharacterBase): boolean {
    return this._immueVground
  }

  /** Moves through everything; others still run into it. */
  suspendPhysicsHitTest(this: Game_CharacterBase): void {
    this._suspendPhysicsHitTest = true
  }

  resumePhysicsHitTest(this: Game_CharacterBase): void {
    this._suspendPhysicsHitTest = false
  }

  /** Whether the other body stops this one at its tentative place. */
  hitTest(this: Game_CharacterBase, other: Game_CharacterBase): boolean {
    return hullOf(this).read().isStoppedBy(hullOf(other).read())
  }

  /** Whether the shapes overlap, whatever the bodies are to each other. */
  baseHitTest(this: Game_CharacterBase, other: Game_CharacterBase): boolean {
    const { rx, ry } = this
    return hullOf(this).read().overlapsFrom(rx, ry, hullOf(other).read())
  }

  /** What would be in the way if the body stood so many pixels further on; null when nothing is. Nothing moves. */
  hitPreview(
    this: Game_CharacterBase,
    x = 0,
    y = 0,
    grid: PhysicsGrid = $gameMap._physicsGrid,
  ): Game_CharacterBase[] | null {
    const hull = hullOf(this).read()
    hull.place(this.px + x, this.py + y)
    hull.vx = x
    hull.vy = y
    return $gameMap.hitTestHull(hull, grid)
  }

  /**
   * Changes size or shape, if the body has room for that where it stands; else it stays as it was. Who needn't know simply
   * sets them: the next step makes room.
   */
  reshape(this: Game_CharacterBase, change: () => void): boolean {
    const before = copyShape(this.bodyState)
    change()
    if (!this.hitPreviewNoVGround()) return true
    Object.assign(this.bodyState, before)
    return false
  }

  hitPreviewDynamicObject(this: Game_CharacterBase, x: number, y: number): Game_CharacterBase[] | null {
    return this.hitPreview(x, y, $gameMap._physicsDynamicGrid)
  }

  /** The same for a body of its shape that is of another class. */
  hitPreviewAs(
    this: Game_CharacterBase,
    physicsFlag: number,
    x = 0,
    y = 0,
    grid: PhysicsGrid = $gameMap._physicsGrid,
  ): Game_CharacterBase[] | null {
    const own = this._physicsFlag
    this._physicsFlag = physicsFlag
    const found = this.hitPreview(x, y, grid)
    this._physicsFlag = own
    return found
  }

  /** Whom an ordinary body would run into where this one stands, whatever its own class is. */
  overlapped(this: Game_CharacterBase, grid?: PhysicsGrid): Game_CharacterBase[] {
    return this.hitPreviewAs(PhysicsFlag.unit, 0, 0, grid) ?? []
  }

  hitPreviewFixObject(this: Game_CharacterBase, x: number, y: number): Game_CharacterBase[] | null {
    return this.hitPreview(x, y, $gameMap._physicsFixGrid)
  }

  /** From where the body is about to be, with planks as air. */
  hitPreviewNoVGround(this: Game_CharacterBase, x = 0, y = 0): Game_CharacterBase[] | null {
    this._immueVground = false
    const hull = hullOf(this).read()
    hull.ignoresPlanks = true
    return previewFurther(hull, x, y)
  }

  /** From where the body is about to be, with every plank solid. */
  hitPreviewAntiVGround(this: Game_CharacterBase, x = 0, y = 0): Game_CharacterBase[] | null {
    this._antiVground = false
    const hull = hullOf(this).read()
    hull.meetsPlanks = true
    return previewFurther(hull, x, y)
  }
}

function previewFurther(hull: Hull, x: number, y: number): Game_CharacterBase[] | null {
  hull.place(hull.rx + x, hull.ry + y)
  hull.vx += x
  hull.vy += y
  return $gameMap.hitTestHull(hull, $gameMap._physicsGrid)
}
