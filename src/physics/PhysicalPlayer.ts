import { MapPlayer } from '../model/character/MapPlayer.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { $gameMap } from '../model/globals.ts'
import { TerrainType } from './body/collisionClasses.ts'
import type { HitList } from './map/HitList.ts'
import type { PhysicsGrid } from './map/PhysicsGrid.ts'

/** Pixels that the heroine is helped over a step, or aside below the corner of a ceiling. */
const smoothCornerThreshold = 24

/** Rising faster than this, she jumps at a ledge, and nothing lifts her onto it. */
const slowRise = 4

/** Pixels below the ordinary ground probe in which ground is good for a jump. */
const jumpProbe = 4

const halfTile = 48
const returnTries = 8

/** What makes moving through a world of corners forgiving, for the heroine and her companion. */
export class PhysicalPlayer extends MapPlayer {
  declare _isJumpGrounding: boolean

  override initMembers(): void {
    super.initMembers()
    this.fix = false
    this.physics = true
    this.setFriction(6)
    this.setAirFriction(6)
    this._isJumpGrounding = false
  }

  override shouldUseImmuePhysicsObject(): boolean {
    return true
  }

  /** Also true a little above the ground, so that a jump pressed early counts. */
  isJumpGrounding(): boolean {
    return this._isJumpGrounding
  }

  /** Every place she was put at is safe to return to, until she lands somewhere. */
  override initTerrainGrounding(): void {
    this._terrainGroundingX = this._px
    this._terrainGroundingY = this._py
    this._generateGroundingForNewMap = true
  }

  override smoothCorner(this: Game_CharacterBase, grid: PhysicsGrid, hits: HitList): void {
    const slope = this._groundGradientObj?.vertices
    if (slope && slope.length <= 3) return
    for (let i = 0; i < hits.count; i++) if (!hits.bodies[i]!.terrain) return
    const vx = this._tvx
    const vy = this._tvy
    const up = this._invertMode ? 1 : -1
    const rise = vy * up
    this.testV(0, vy)
    if (!$gameMap.isBlocked(this, grid)) {
      if (vx !== 0 && rise < slowRise) slipPast(this, grid, 0, up)
    } else if (rise > 0 && !slipPast(this, grid, -1, 0)) slipPast(this, grid, 1, 0)
  }

  override revertToLastGroundingPos(this: Game_CharacterBase): void {
    this._px = this._rx = this._terrainGroundingX
    this._py = this._ry = this._terrainGroundingY
    this._vx = 0
    this._vy = 0
    this.setImmueVground(true)
    let tries = 0
    while (tries < returnTries && this.hitPreview(0, -halfTile * tries)) tries++
    this.setImmueVground(false)
    if (tries < returnTries) this.shift(0, -halfTile * tries)
  }

  override generateOtherPhysicsInfo(this: Game_CharacterBase & PhysicalPlayer, grid: PhysicsGrid): void {
    this.testVY(this._vy + (this._invertMode ? -jumpProbe : jumpProbe))
    const ground = $gameMap.firstHit(this, grid)
    if (!ground || ground.type === TerrainType.killFloor) this._isJumpGrounding = false
    else this._isJumpGrounding = ground.triggerDamage ? this._isGrounding : true
  }
}

/**
 * Moves the body aside, as little as lets it take its full move from there. Leaves it where it was when even the
 * farthest place is no good, or when it would not fit in where it starts from.
 */
function slipPast(body: Game_CharacterBase, grid: PhysicsGrid, x: number, y: number): boolean {
  body.testV(body._tvx, body._tvy)
  let distance = smoothCornerThreshold
  body.shift(x * distance, y * distance)
  while (distance > 0 && !$gameMap.isBlocked(body, grid)) {
    body.shift(-x, -y)
    distance--
  }
  if (distance === smoothCornerThreshold) {
    body.shift(-x * distance, -y * distance)
    return false
  }
  distance++
  body.shift(x, y)
  body.testV(0, 0)
  if (!$gameMap.isBlocked(body, grid)) return true
  body.shift(-x * distance, -y * distance)
  return false
}
