import type { Point } from '../core/UtilsGeometry.ts'
import { round } from '../core/UtilsNumbers.ts'
import { $gameMap } from '../engine/model/game.ts'
import { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { TerrainType } from './body/collisionClasses.ts'

/** Pixels that the side walls of a map reach above and below its top edge. */
const wallAbove = 6000
const wallBelow = 12000

/** A piece of ground: a body that never moves. It is in no list of the physics, only in the map's terrain. */
export class TerrainPiece extends Game_CharacterBase {
  /** How strongly the piece throws up who lands on it. */
  declare upElastic: number
  declare antiWallJump: boolean
  /** The sound of steps on it; 0 for none. */
  declare footstepId: number

  constructor(
    px: number,
    py: number,
    type: number = TerrainType.solid,
    vertices: readonly Point[] | null = null,
  ) {
    super(px, py, type, vertices)
  }

  override initialize(px: number, py: number, type: number, vertices: readonly Point[] | null): void {
    super.initialize()
    this.type = type
    this.placeAt(px, py)
    this.setVertices(vertices)
  }

  /** A map has thousands of these: they do without all else that a character has. */
  override initMembers(): void {
    this._linkId = 0
    this._fix = true
    this.terrain = true
    this._hitOffsetL = this._hitOffsetR = $gameMap.tileWidth() / 2
    this._hitOffsetT = this._hitOffsetB = $gameMap.tileHeight() / 2
    this.upElastic = 0
    this.antiWallJump = false
    this.footstepId = 0
  }

  override upElasticWithJumpStrength(): number {
    return this.upElastic
  }

  override get _vx(): number {
    return 0
  }

  override set _vx(_speed: number) {}

  override get _vy(): number {
    return 0
  }

  override set _vy(_speed: number) {}

  makeMapBoundL(): void {
    this.placeAt(round(-0.1 * $gameMap.tileWidth()), 0)
    this.makeWall()
  }

  makeMapBoundR(): void {
    this.placeAt(round(($gameMap.width() + 1.1) * $gameMap.tileWidth()), 0)
    this.makeWall()
  }

  makeWall(): void {
    const width = $gameMap.tileWidth()
    this.setVertices([
      { x: -width, y: -wallAbove },
      { x: 0, y: -wallAbove },
      { x: 0, y: wallBelow },
      { x: -width, y: wallBelow },
    ])
  }

  /** A line below the map that catches who has fallen off it. */
  makeMapBoundB(): void {
    const height = $gameMap.tileHeight()
    this.placeAt($gameMap.centerX(), ($gameMap.height() + 2) * height)
    this.setVertices([
      { x: -9999, y: height },
      { x: 9999, y: height },
      { x: 9999, y: height },
      { x: -9999, y: height },
    ])
  }
}
