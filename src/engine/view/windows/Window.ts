import { Container, type Graphics } from 'pixi.js'
import { Bitmap } from '../base/Bitmap.ts'
import { DrawnSprite } from '../base/DrawnSprite.ts'
import { Sprite } from '../base/Sprite.ts'
import { updateChildren } from '../base/updateChildren.ts'
import { PauseSign } from './PauseSign.ts'
import { WindowPlate } from './WindowPlate.ts'

export interface Rect {
  x: number
  y: number
  width: number
  height: number
}

/** Openness gained or lost in a step, of 255. */
const openingSpeed = 30
const cursorBeat = 40

/**
 * A framed area that opens and closes. From bottom to top: frame, what lies behind the contents, cursor, contents,
 * pause sign. Its constructor calls `initialize`, so subclasses declare their fields and set them there.
 */
export class Window extends Container {
  declare z: number
  declare active: boolean
  /** Between the window's edge and its contents. */
  declare padding: number
  declare _width: number
  declare _height: number
  declare _openness: number
  declare _opening: boolean
  declare _closing: boolean
  declare _cursorRect: Rect
  declare _steps: number
  /** Carries everything; opening and closing move or scale it. */
  declare _container: Container
  /** Back and frame; takes more children, such as a bubble's pointer. */
  declare _frameContainer: Container
  declare _plate: WindowPlate | null
  declare _contentsBackLayer: Sprite
  declare _cursor: WindowPlate | null
  declare _contentsSprite: DrawnSprite
  declare _pauseSign: PauseSign

  // biome-ignore lint/suspicious/noExplicitAny: subclasses type their own options
  constructor(rect: Rect = { x: 0, y: 0, width: 0, height: 0 }, ...options: any[]) {
    super()
    this.initialize(rect, ...options)
  }

  // biome-ignore lint/suspicious/noExplicitAny: subclasses type their own options
  initialize(rect: Rect, ..._options: any[]): void {
    this.z = 0
    this.active = true
    this.padding = 12
    this._width = 0
    this._height = 0
    this._openness = 255
    this._opening = false
    this._closing = false
    this._cursorRect = { x: 0, y: 0, width: 0, height: 0 }
    this._steps = 0
    this._plate = null
    this._cursor = null
    this._container = new Container()
    this._frameContainer = new Container()
    this._contentsBackLayer = new Sprite()
    this._contentsSprite = new DrawnSprite()
    this._pauseSign = new PauseSign()
    this._container.addChild(
      this._frameContainer,
      this._contentsBackLayer,
      this._contentsSprite,
      this._pauseSign,
    )
    this.addChild(this._container)
    this.loadWindowskin()
    this.move(rect.x, rect.y, rect.width, rect.height)
  }

  loadWindowskin(): void {
    this._plate = new WindowPlate('plate')
    this._frameContainer.addChildAt(this._plate, 0)
    this._cursor = new WindowPlate('cursor')
    this._cursor.visible = false
    this._container.addChildAt(this._cursor, this._container.getChildIndex(this._contentsSprite))
  }

  override get width(): number {
    return this._width
  }

  override set width(width: number) {
    this._width = width
    this.arrange()
  }

  override get height(): number {
    return this._height
  }

  override set height(height: number) {
    this._height = height
    this.arrange()
  }

  move(x: number, y: number, width: number, height: number): void {
    this.x = x
    this.y = y
    if (width === this._width && height === this._height) return
    this._width = width
    this._height = height
    this.arrange()
  }

  /** Fits the layers to the window's size and padding. */
  arrange(): void {
    this._refreshBack()
    this._contentsBackLayer.position.set(this.padding, this.padding)
    this._contentsSprite.position.set(this.padding, this.padding)
    this._pauseSign.position.set(Math.round(this._width / 2), this._height)
    this._refreshCursor()
    this._updateOpennessLook()
  }

  _refreshBack(): void {
    this._plate?.resize(this._width, this._height)
  }

  get innerWidth(): number {
    return Math.max(0, this._width - this.padding * 2)
  }

  get innerHeight(): number {
    return Math.max(0, this._height - this.padding * 2)
  }

  get contents(): Bitmap {
    if (!this._contentsSprite.bitmap) this.createContents()
    return this._contentsSprite.bitmap!
  }

  /** New contents, as large as the window has room for. */
  createContents(): void {
    this._contentsSprite.redraw(new Bitmap(this.innerWidth, this.innerHeight))
  }

  /** 0 to 255: how much of the plate shows. */
  get backOpacity(): number {
    return this._frameContainer.alpha * 255
  }

  set backOpacity(opacity: number) {
    this._frameContainer.alpha = Math.min(Math.max(opacity / 255, 0), 1)
  }

  get contentsOpacity(): number {
    return this._contentsSprite.opacity
  }

  set contentsOpacity(opacity: number) {
    this._contentsSprite.opacity = opacity
  }

  get pause(): boolean {
    return this._pauseSign.shown
  }

  set pause(pause: boolean) {
    this._pauseSign.shown = pause
  }

  /** 0 closed to 255 open. */
  get openness(): number {
    return this._openness
  }

  set openness(openness: number) {
    const clamped = Math.min(Math.max(openness, 0), 255)
    if (clamped === this._openness) return
    this._openness = clamped
    this._updateOpennessLook()
  }

  /** Grows from the window's centre and shrinks into it. */
  _updateOpennessLook(): void {
    const share = this._openness / 255
    this._container.scale.set(share)
    this._container.position.set((this._width / 2) * (1 - share), (this._height / 2) * (1 - share))
    this._container.visible = share > 0
  }

  open(): void {
    if (!this.isOpen()) this._opening = true
    this._closing = false
  }

  close(): void {
    if (!this.isClosed()) this._closing = true
    this._opening = false
  }

  isOpen(): boolean {
    return this._openness >= 255
  }

  isClosed(): boolean {
    return this._openness <= 0
  }

  isOpening(): boolean {
    return this._opening
  }

  isClosing(): boolean {
    return this._closing
  }

  activate(): void {
    this.active = true
  }

  deactivate(): void {
    this.active = false
  }

  /** In the contents' coordinates. No width: no cursor. */
  setCursorRect(x: number, y: number, width: number, height: number): void {
    const rect = this._cursorRect
    if (rect.x === x && rect.y === y && rect.width === width && rect.height === height) return
    this._cursorRect = { x, y, width, height }
    this._refreshCursor()
  }

  _refreshCursor(): void {
    const cursor = this._cursor
    if (!cursor) return
    const { x, y, width, height } = this._cursorRect
    cursor.visible = width > 0 && height > 0
    cursor.position.set(this.padding + x, this.padding + y)
    cursor.resize(width, height)
  }

  /** The cursor breathes while the window takes input. */
  _makeCursorAlpha(): number {
    const full = this.contentsOpacity / 255
    if (!this.active) return full
    const beat = this._steps % cursorBeat
    return full * (1 - Math.min(beat, cursorBeat - beat) / 32)
  }

  update(): void {
    this._steps++
    if (this._opening) {
      this.openness += openingSpeed
      if (this.isOpen()) this._opening = false
    }
    if (this._closing) {
      this.openness -= openingSpeed
      if (this.isClosed()) this._closing = false
    }
    if (this._cursor?.visible) this._cursor.alpha = this._makeCursorAlpha()
    this._pauseSign.update()
    updateChildren(this._frameContainer)
    updateChildren(this._contentsBackLayer)
    updateChildren(this._contentsSprite)
  }

  /** What hides windows beneath, in the coordinates of the window layer. */
  drawShape(graphics: Graphics): void {
    const share = this._openness / 255
    const { x, y } = this._container.position
    graphics.roundRect(this.x + x, this.y + y, this._width * share, this._height * share, 10)
  }

  override destroy(): void {
    if (this.destroyed) return
    super.destroy({ children: true })
  }
}
