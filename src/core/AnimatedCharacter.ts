import { Direction, PlacedCharacter } from '../engine/model/character/PlacedCharacter.ts'
import { ImageFrame, type ImageFrameData } from '../engine/model/data/ImageFrame.ts'
import { $gameMap } from '../engine/model/game.ts'
import { pictureSizes } from '../engine/model/ports.ts'
import { warnOnce } from '../engine/model/warn.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'

/** Pictures are drawn at twice their size. */
const drawnScale = 2
const nothing = { width: 0, height: 0 } as const

/** Steps through the cells of the character's picture, and knows where the picture stands on the screen. */
export class AnimatedCharacter extends PlacedCharacter {
  declare _framePos: number
  declare _frameAnimationCounter: number
  declare _frameStartPos: number
  declare _frameEndPos: number
  declare _mirrorLR: boolean
  declare _pauseFrameAnimation: boolean
  declare _oneFrameWidth: number
  declare _oneFrameHeight: number

  override initMembers(): void {
    super.initMembers()
    this._framePos = 0
    this._frameAnimationCounter = 0
    this._frameStartPos = 0
    this._frameEndPos = 0
    this._mirrorLR = false
    this._pauseFrameAnimation = false
    this._oneFrameWidth = 0
    this._oneFrameHeight = 0
  }

  framePos(): number {
    return this._framePos
  }

  setFramePos(pos: number): void {
    this._framePos = pos
  }

  setMirrorLR(flag: boolean): void {
    this._mirrorLR = flag
  }

  /** Pictures show their characters facing right. */
  dir2Mirror(this: Game_CharacterBase): void {
    const { _direction: direction, bodyState } = this
    if (direction === Direction.right) bodyState._mirrorLR = false
    else if (direction === Direction.left) bodyState._mirrorLR = true
  }

  /** The picture file below "img/characters/". */
  bitmapName(): string {
    return ImageFrame.info(this._characterName).res || this._characterName
  }

  /** It was saved when the game still had such a picture. */
  hasLostPicture(): boolean {
    const name = this.bitmapName()
    return name !== '' && !pictureSizes.has(`characters/${name}`)
  }

  /** Of the whole sheet, in screen pixels. */
  get width(): number {
    return this.sheetSize().width * drawnScale
  }

  get height(): number {
    return this.sheetSize().height * drawnScale
  }

  /** In pixels of the picture. */
  sheetSize(): { width: number; height: number } {
    const name = this.bitmapName()
    if (!name) return nothing
    const size = pictureSizes.get(`characters/${name}`)
    if (!size) warnOnce(`There is no character picture "${name}"`)
    return size ?? nothing
  }

  override cacheOneFrameSize(): void {
    const cells = ImageFrame.info(this._characterName)
    const { width, height } = this.sheetSize()
    this._oneFrameWidth = (width * drawnScale) / cells.width
    this._oneFrameHeight = (height * drawnScale) / cells.height
  }

  patternWidth(): number {
    return this._oneFrameWidth
  }

  patternHeight(): number {
    return this._oneFrameHeight
  }

  override blendMode(): number {
    return ImageFrame.info(this._characterName).blendMode || super.blendMode()
  }

  /** A new sheet goes on at the old cell, unless its own play begins further on. */
  override enterFrameRange(): void {
    const start = this.getStartFramePos(ImageFrame.info(this._characterName))
    if (start !== 0) this._framePos = start
  }

  pauseFrameAnimation(): void {
    this._pauseFrameAnimation = true
  }

  resumeFrameAnimation(): void {
    this._pauseFrameAnimation = false
  }

  isFrameAnimationPause(): boolean {
    return this._pauseFrameAnimation || $gameMap.isPhysicPause()
  }

  getStartFramePos(info: ImageFrameData): number {
    return info.startOffset + this._frameStartPos
  }

  getEndFramePos(info: ImageFrameData): number {
    if (this._frameEndPos !== 0) return info.startOffset + this._frameEndPos
    return info.width * info.height - 1 - info.endOffset
  }

  /** Absent when the sheet times its cells one by one and leaves this one out. */
  getFrameSpeed(info: ImageFrameData): number | undefined {
    return info.frameSpeedDetail ? info.frameSpeedDetail[this._framePos - info.startOffset] : info.frameSpeed
  }

  getAllFrameTime(info: ImageFrameData): number {
    return ImageFrame.playTime(info)
  }

  /** Limits play to a stretch of the sheet, counted from its first cell; 0 leaves an end open. */
  setFrameSection(start = 0, end = 0): void {
    this.setFrameSectionNoClamp(start, end)
    this._framePos = Math.min(Math.max(this._framePos, start), end)
  }

  setFrameSectionNoClamp(start = 0, end = 0): void {
    this._frameStartPos = start
    this._frameEndPos = end
  }

  resetFrameAnimation(): void {
    this._frameAnimationCounter = 0
    this._framePos = 0
    this._pauseFrameAnimation = false
    this.setFrameSectionNoClamp()
  }

  /** Shows another sheet from its first cell on. */
  resetImage(name: string): void {
    this.resetFrameAnimation()
    this.setImage(name)
  }

  /** How much time passes for this character in a step. */
  deltaTime(): number {
    return $gameMap.deltaTime()
  }

  override updateAnimation(): void {
    this.updateFrameAnimation(ImageFrame.info(this._characterName))
    this.updateTransport()
  }

  updateTransport(): void {}

  updateFrameAnimation(info: ImageFrameData): void {
    if (this.isFrameAnimationPause()) return
    const time = this.getFrameSpeed(info)
    if (!time) return
    this._frameAnimationCounter += this.deltaTime()
    if (this._frameAnimationCounter < time) return
    this._frameAnimationCounter = 0
    this._framePos++
    if (this._framePos > this.getEndFramePos(info))
      this._framePos = info.noCycle ? this._framePos - 1 : this.getStartFramePos(info)
  }

  /** The bottom centre of the cell. */
  screenX(this: Game_CharacterBase): number {
    const left = this.px - this.phAnchorX()
    return left + this.patternWidth() / 2 - $gameMap.displayLeft() + this.shakeX()
  }

  screenY(this: Game_CharacterBase): number {
    const height = this.patternHeight()
    const upsideDown = this._invertMode ? 2 * (height - this.phAnchorY()) : 0
    const bottom = this.py - this.phAnchorY() + height - upsideDown
    return bottom - $gameMap.displayTop() + this.shakeY()
  }

  shakeX(): number {
    return 0
  }

  shakeY(): number {
    return 0
  }
}
