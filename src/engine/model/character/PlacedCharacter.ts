import { CharacterIdentity } from './CharacterIdentity.ts'

export const Direction = { down: 2, left: 4, right: 6, up: 8 } as const

/** Where a character was put, and what it looks like. */
export class PlacedCharacter extends CharacterIdentity {
  declare _x: number
  declare _y: number
  declare _direction: number
  declare _directionFix: boolean
  declare _characterName: string
  declare _characterIndex: number
  declare _tileId: number
  declare _opacity: number
  declare _blendMode: number

  override initMembers(): void {
    super.initMembers()
    this._x = 0
    this._y = 0
    this._direction = Direction.down
    this._directionFix = false
    this._characterName = ''
    this._characterIndex = 0
    this._tileId = 0
    this._opacity = 255
    this._blendMode = 0
  }

  /** The tile of the last placement, not of where the character has run to since. May have fractions. */
  tileX(): number {
    return this._x
  }

  tileY(): number {
    return this._y
  }

  locate(x: number, y: number): void {
    this._x = x
    this._y = y
    this.unflush()
  }

  /** Takes the exact place in pixels from the tile. */
  unflush(): void {}

  direction(): number {
    return this._direction
  }

  /** Along x: 1 to the right, -1 to the left. */
  ahead(): 1 | -1 {
    return this._direction === Direction.left ? -1 : 1
  }

  setDirection(direction: number): void {
    if (!this._directionFix && direction) this._direction = direction
  }

  directionFixed(): boolean {
    return this._directionFix
  }

  fixDirection(on: boolean): void {
    this._directionFix = on
  }

  /** 0 to 255; logic reads it back, so nothing clamps it here. */
  opacity(): number {
    return this._opacity
  }

  setOpacity(opacity: number): void {
    this._opacity = opacity
  }

  blendMode(): number {
    return this._blendMode
  }

  setBlendMode(blendMode: number): void {
    this._blendMode = blendMode
  }

  characterName(): string {
    return this._characterName
  }

  characterIndex(): number {
    return this._characterIndex
  }

  tileId(): number {
    return this._tileId
  }

  setImage(name: string, index = 0): void {
    this._characterName = name
    this._characterIndex = index
    this.cacheOneFrameSize()
    this.enterFrameRange()
    this.placePhysicsAnchor()
  }

  cacheOneFrameSize(): void {}
  enterFrameRange(): void {}
  placePhysicsAnchor(): void {}

  /** Depth among the characters: the usual one, unless something lifts it for a while. */
  screenZ(): number {
    return this.usualScreenZ()
  }

  /** -4 to 99, with fractions. */
  usualScreenZ(): number {
    return 3
  }

  shiftY(): number {
    return 0
  }

  isBigCharacter(): boolean {
    return false
  }
}
