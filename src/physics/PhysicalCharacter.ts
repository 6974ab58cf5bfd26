import { ImageFrame } from '../combatdata/ImageFrame.ts'
import { AnimatedCharacter } from '../core/AnimatedCharacter.ts'
import { $gameMap } from '../model/globals.ts'

/** The body of a character: its place in pixels and the box around it. */
export class PhysicalCharacter extends AnimatedCharacter {
  declare px: number
  declare py: number
  declare rx: number
  declare ry: number
  declare physics: boolean
  declare _invertMode: boolean
  declare _phAnchorX: number
  declare _phAnchorY: number
  declare _preventAutoPhAnchor: boolean
  declare _hitOffsetL: number
  declare _hitOffsetT: number
  declare _hitOffsetR: number
  declare _hitOffsetB: number

  override initMembers(): void {
    super.initMembers()
    this.px = 0
    this.py = 0
    this.rx = 0
    this.ry = 0
    this.physics = false
    this._invertMode = false
    this._phAnchorX = 0
    this._phAnchorY = 0
    this._preventAutoPhAnchor = false
    this._hitOffsetL = 0
    this._hitOffsetT = 0
    this._hitOffsetR = 0
    this._hitOffsetB = 0
  }

  hitOffsetL(): number {
    return this._mirrorLR ? this._hitOffsetR : this._hitOffsetL
  }

  hitOffsetR(): number {
    return this._mirrorLR ? this._hitOffsetL : this._hitOffsetR
  }

  hitOffsetT(): number {
    return this._invertMode ? this._hitOffsetB : this._hitOffsetT
  }

  hitOffsetB(): number {
    return this._invertMode ? this._hitOffsetT : this._hitOffsetB
  }

  phAnchorX(): number {
    return this._mirrorLR ? this.patternWidth() - this._phAnchorX : this._phAnchorX
  }

  phAnchorY(): number {
    return this._phAnchorY
  }

  override placePhysicsAnchor(): void {
    if (!this._characterName || this._preventAutoPhAnchor) return
    const { anchorX, anchorY } = ImageFrame.info(this._characterName)
    this._phAnchorX = Math.round(anchorX * this.patternWidth())
    this._phAnchorY = Math.round(anchorY * this.patternHeight())
  }

  override unflush(): void {
    this.px = this.rx = Math.round(this.tileXToCenterX(this._x))
    this.py = this.ry = Math.round(this.tileYToCenterY(this._y))
  }

  tileXToCenterX(x: number): number {
    const width = this.hitOffsetL() + this.hitOffsetR()
    const tile = $gameMap.tileWidth()
    return x * tile + Math.trunc((tile - width) / 2) + this.hitOffsetL()
  }

  tileYToCenterY(y: number): number {
    return (y + 1) * $gameMap.tileHeight() - this.hitOffsetB()
  }
}
