import { $gameVozi } from '../engine/model/game.ts'
import { MapPlayer } from '../model/character/MapPlayer.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { TerrainType } from './body/collisionClasses.ts'
import type { HitList } from './solver/HitList.ts'
import type { Hull } from './solver/Hull.ts'
import type { Surroundings } from './solver/Surroundings.ts'

/** Pixels that the heroine is helped over a step, or aside below the corner of a ceiling. */
const smoothCornerThreshold = 24

/** Rising faster than this, she jumps at a ledge, and nothing lifts her onto it. */
const slowRise = 4

/** Pixels below the ordinary ground probe in which ground is good for a jump. */
const jumpProbe = 4

const halfTile = 48
const heights = Array.from({ length: 8 }, (_, i) => i)
/** Where there may be room for who comes back, in half tiles. */
const above = heights.map(y => [0, -y] as const)
/** For who would be in the ground there, because she was narrower or upside down when she stood there. */
const around = [
  ...[-1, 1].flatMap(x => heights.map(y => [x, -y] as const)),
  ...heights.map(y => [0, y] as const),
]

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

  override setupForNewGame(): void {
    super.setupForNewGame()
    this.resetHitOffset()
    $gameVozi.resetHitOffset()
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
    this._terrainGroundingX = this.px
    this._terrainGroundingY = this.py
    this._generateGroundingForNewMap = true
  }

  override takeUpStateAfterTransfer(oldMapId: number): void {
    super.takeUpStateAfterTransfer(oldMapId)
    this.resetHitOffset()
  }

  override isHelpedAlong(): boolean {
    return true
  }

  override smoothCorner(body: Hull, around: Surroundings, hits: HitList): void {
    const slope = body.slope?.vertices
    if (slope && slope.length <= 3) return
    for (let i = 0; i < hits.count; i++) if (!hits.hulls[i]!.character.terrain) return
    const { up } = body
    const rise = body.fullY * up
    body.go(0, body.fullY)
    if (around.isFree(body)) {
      if (body.fullX !== 0 && rise < slowRise) slipPast(body, around, 0, up)
    } else if (rise > 0 && !slipPast(body, around, -1, 0)) slipPast(body, around, 1, 0)
  }

  override revertToLastGroundingPos(this: Game_CharacterBase): void {
    this.placeAt(this._terrainGroundingX, this._terrainGroundingY)
    this._vx = 0
    this._vy = 0
    this.setImmueVground(true)
    const isFree = ([x, y]: readonly [number, number]) => !this.hitPreview(x * halfTile, y * halfTile)
    const isInGround = this.hitPreview(0, 0)?.some(({ terrain }) => terrain)
    const place = above.find(isFree) ?? (isInGround ? around.find(isFree) : undefined)
    this.setImmueVground(false)
    if (place) this.shift(place[0] * halfTile, place[1] * halfTile)
  }

  override generateOtherPhysicsInfo(body: Hull, around: Surroundings): void {
    body.go(body.vx, body.vy - jumpProbe * body.up)
    const ground = around.first(body)
    if (!ground || ground.type === TerrainType.killFloor) this._isJumpGrounding = false
    else this._isJumpGrounding = ground.character.triggerDamage ? this._isGrounding : true
  }
}

/**
 * Moves the body aside, as little as lets it take its full move from there. It stays where it was when even the farthest
 * place is no good, or when it would not fit in where it has to start from.
 */
function slipPast(body: Hull, around: Surroundings, x: number, y: number): boolean {
  const { px, py, fullX, fullY } = body
  body.shift(x * smoothCornerThreshold, y * smoothCornerThreshold)
  body.go(fullX, fullY)
  let tries = 0
  for (; tries < smoothCornerThreshold && around.isFree(body); tries++) body.shift(-x, -y)
  body.shift(x, y)
  body.go(0, 0)
  if (tries > 0 && around.isFree(body)) return true
  body.px = px
  body.py = py
  return false
}
