import { Sprite as PixiSprite, Rectangle, Texture } from 'pixi.js'
import { TouchInput } from '../../devices/input/TouchInput.ts'
import type { Bitmap } from './Bitmap.ts'
import './ColouredSpritePipe.ts'
import { packBytes } from './packBytes.ts'
import { isInTouchArea } from './touch.ts'
import { updateChildren } from './updateChildren.ts'

let lastSpriteId = 0

/** The next number of the one counter that orders sprites of equal depth by age. */
export function nextSpriteId(): number {
  return ++lastSpriteId
}

/** Three channels and a strength, 0 to 255. */
export type Colour = readonly [number, number, number, number]

const clear: Colour = [0, 0, 0, 0]

const byte = (value: number) => Math.min(Math.max(Math.round(value), 0), 255)
/** -255 to 255 in a signed byte. */
const half = (value: number) => Math.min(Math.max(Math.round((value * 127) / 255), -127), 127)

/**
 * Shows a bitmap or a part of it, and carries children. Its constructor calls nothing that a subclass replaces, so
 * subclasses may give their fields values in place.
 */
export class Sprite extends PixiSprite {
  override readonly renderPipeId: string = 'colouredSprite'
  readonly spriteId: number = nextSpriteId()
  /** Depth in the map's container. */
  z = 0
  /** Blend colour and tone as the graphics card takes them. */
  blendWord = 0
  toneWord = 0
  private _bitmap: Bitmap | null = null
  private _part: Texture | null = null
  private _blendColor: Colour = clear
  private _colorTone: Colour = clear

  constructor(bitmap: Bitmap | null = null) {
    super()
    this.allowChildren = true
    if (bitmap) this.bitmap = bitmap
  }

  get bitmap(): Bitmap | null {
    return this._bitmap
  }

  /** A new one shows whole, as soon as it is there. */
  set bitmap(bitmap: Bitmap | null) {
    if (bitmap === this._bitmap) return
    this._bitmap = bitmap
    if (bitmap?.isReady()) this.texture = bitmap.texture
    else {
      this.texture = Texture.EMPTY
      bitmap?.whenLoaded(() => {
        if (this._bitmap === bitmap && !this.destroyed) this.texture = bitmap.texture
      })
    }
  }

  /** Shows only this part of the bitmap, as far as it lies within it. Fractions are allowed. */
  showPart(x: number, y: number, width: number, height: number): void {
    const bitmap = this._bitmap
    if (!bitmap) return
    if (!bitmap.isReady()) {
      bitmap.whenLoaded(() => {
        if (this._bitmap === bitmap && !this.destroyed) this.showPart(x, y, width, height)
      })
      return
    }
    const left = Math.min(Math.max(x, 0), bitmap.width)
    const top = Math.min(Math.max(y, 0), bitmap.height)
    const right = Math.min(Math.max(x + width, left), bitmap.width)
    const bottom = Math.min(Math.max(y + height, top), bitmap.height)
    this.showFrame(bitmap.texture, left, top, right - left, bottom - top)
  }

  private showFrame(whole: Texture, x: number, y: number, width: number, height: number): void {
    const part = this._part
    if (!part || part.source !== whole.source) {
      this._part = new Texture({ source: whole.source, frame: new Rectangle(x, y, width, height) })
      this.texture = this._part
      part?.destroy()
      return
    }
    const frame = part.frame
    const same = frame.x === x && frame.y === y && frame.width === width && frame.height === height
    if (!same) {
      frame.x = x
      frame.y = y
      frame.width = width
      frame.height = height
      part.updateUvs()
    }
    if (this.texture !== part) this.texture = part
    else if (!same) this.onViewUpdate()
  }

  /** Of the shown part, not times the sprite's own scale; 0 while there is nothing to show. */
  override get width(): number {
    return this.texture === Texture.EMPTY ? 0 : this.texture.orig.width
  }

  override set width(width: number) {
    const { x, y, height } = this.texture.frame
    this.showPart(x, y, width, height)
  }

  override get height(): number {
    return this.texture === Texture.EMPTY ? 0 : this.texture.orig.height
  }

  override set height(height: number) {
    const { x, y, width } = this.texture.frame
    this.showPart(x, y, width, height)
  }

  /** 0 to 255. */
  get opacity(): number {
    return this.alpha * 255
  }

  set opacity(opacity: number) {
    this.alpha = Math.min(Math.max(opacity / 255, 0), 1)
  }

  /** Laid over the opaque pixels. */
  get blendColor(): Colour {
    return this._blendColor
  }

  set blendColor(colour: Colour) {
    this._blendColor = colour
    this.paint(packBytes(byte(colour[0]), byte(colour[1]), byte(colour[2]), byte(colour[3])), this.toneWord)
  }

  /** Added to red, green and blue (-255 to 255); the last takes the colours out, up to full grey at 255. */
  get colorTone(): Colour {
    return this._colorTone
  }

  set colorTone(tone: Colour) {
    this._colorTone = tone
    this.paint(this.blendWord, packBytes(half(tone[0]), half(tone[1]), half(tone[2]), half(tone[3])))
  }

  private paint(blendWord: number, toneWord: number): void {
    if (blendWord === this.blendWord && toneWord === this.toneWord) return
    this.blendWord = blendWord
    this.toneWord = toneWord
    this.onViewUpdate()
  }

  /** Whether neither this nor anything above it is hidden. */
  get worldVisible(): boolean {
    for (let at: typeof this.parent = this; at; at = at.parent) if (!at.visible) return false
    return true
  }

  /** Whether finger or mouse are on it. With slack, also a little beside it. */
  isBeingTouched(slack = true): boolean {
    return this.isAt(TouchInput, slack)
  }

  /** Whether it can be seen, and this place on the screen lies on it. */
  isAt(place: { x: number; y: number }, slack = true): boolean {
    if (!this.worldVisible) return false
    const { x, y } = this.toLocal(place)
    return this.hitTest(x, y, slack)
  }

  isChildrenBeingTouched(slack = true): boolean {
    return this.children.some(child => child instanceof Sprite && child.isBeingTouched(slack))
  }

  /** In the sprite's own coordinates. */
  hitTest(x: number, y: number, slack = true): boolean {
    return isInTouchArea(this, this.hitTestWidth(), this.hitTestHeight(), x, y, slack)
  }

  hitTestWidth(): number {
    return this.width
  }

  hitTestHeight(): number {
    return this.height
  }

  /** One step. Subclasses call this before their own work, so that children come first. */
  update(): void {
    updateChildren(this)
  }

  /** With its children. Bitmaps live on. */
  override destroy(): void {
    if (this.destroyed) return
    this.texture = Texture.EMPTY
    super.destroy({ children: true })
    this._part?.destroy()
    this._part = null
    this._bitmap = null
  }
}
