import { CanvasSource, ImageSource, Texture } from 'pixi.js'
import { mainFontFace } from './fonts.ts'
import { measureText } from './measureText.ts'
import { heightOf, type Image, readImage, widthOf } from './readImage.ts'
import { uploadBeforeDrawing } from './uploads.ts'

export type TextAlign = 'left' | 'center' | 'right'

/** How far letters stand below the middle of their line, as a share of their size. */
export const baselineShare = 0.35

/**
 * A picture: either drawn here, text and boxes on a canvas, or loaded. Loaded ones are shared by everybody who shows
 * them and can't be drawn on; `copy` takes parts of them.
 */
export class Bitmap {
  fontFace = mainFontFace
  fontSize = 24
  fontBold = false
  textColor: string | CanvasGradient = '#ffffff'
  outlineColor = 'rgba(0, 0, 0, 0.5)'
  /** 0 for none. */
  outlineWidth = 3
  /** Puts outlines beneath all that is there, so that letters typed one by one don't cut into their neighbours. */
  outlineBelow = false
  shadowBlur = 0
  shadowColor = '#000000'
  letterSpacing = 0

  readonly url: string
  private _width: number
  private _height: number
  private _smooth = true
  private _canvas: HTMLCanvasElement | null = null
  private _context: CanvasRenderingContext2D | null = null
  private _image: Image | null = null
  private _texture: Texture | null = null
  private _listeners: ((failed: boolean) => void)[] | null = null
  /** Why it can't be shown. */
  failure: Error | null = null
  private _state: 'loading' | 'ready' | 'failed' | 'destroyed' = 'ready'

  constructor(width = 1, height = 1, url = '') {
    this._width = Math.ceil(width)
    this._height = Math.ceil(height)
    this.url = url
  }

  /** Of a path below the page, or inline image data. */
  static load(url: string): Bitmap {
    const bitmap = new Bitmap(0, 0, url)
    bitmap._state = 'loading'
    readImage(url).then(
      image => bitmap.onLoad(image),
      error => bitmap.onError(error),
    )
    return bitmap
  }

  private onLoad(image: Image): void {
    if (this._state === 'destroyed') {
      image.close()
      return
    }
    this._image = image
    this._width = widthOf(image)
    this._height = heightOf(image)
    this.settle('ready')
  }

  private onError({ message }: Error): void {
    if (this._state !== 'loading') return
    this.failure = new Error(`The picture "${this.url}" can't be read: ${message}`)
    this.settle('failed')
  }

  private settle(state: 'ready' | 'failed'): void {
    this._state = state
    const listeners = this._listeners ?? []
    this._listeners = null
    for (const listener of listeners) listener(state === 'failed')
  }

  isReady(): boolean {
    return this._state === 'ready'
  }

  hasFailed(): boolean {
    return this._state === 'failed'
  }

  /** At once when the picture is there; never when it fails. */
  whenLoaded(callback: () => void): void {
    if (this._state === 'ready') callback()
    else if (this._state === 'loading') this.listen(failed => !failed && callback())
  }

  loaded(): Promise<void> {
    if (this._state === 'ready') return Promise.resolve()
    return new Promise((resolve, reject) => {
      const answer = (failed: boolean) => {
        if (failed) reject(this.failure)
        else resolve()
      }
      if (this._state === 'loading') this.listen(answer)
      else answer(true)
    })
  }

  private listen(listener: (failed: boolean) => void): void {
    ;(this._listeners ??= []).push(listener)
  }

  /** 0 until a loaded picture has arrived. */
  get width(): number {
    return this._width
  }

  get height(): number {
    return this._height
  }

  get smooth(): boolean {
    return this._smooth
  }

  set smooth(smooth: boolean) {
    this._smooth = smooth
    if (this._texture) this._texture.source.scaleMode = smooth ? 'linear' : 'nearest'
  }

  /** The whole picture, one texture for all who show it. */
  get texture(): Texture {
    if (this._texture) return this._texture
    if (this._state !== 'ready' || this._width === 0 || this._height === 0) return Texture.EMPTY
    const scaleMode = this._smooth ? 'linear' : 'nearest'
    const source = this._image
      ? new ImageSource({ resource: this._image, scaleMode })
      : new CanvasSource({ resource: this.canvas, scaleMode })
    this._texture = new Texture({ source, dynamic: !this._image })
    return this._texture
  }

  get canvas(): HTMLCanvasElement {
    return this.context.canvas
  }

  get context(): CanvasRenderingContext2D {
    if (this._context) return this._context
    if (this.url) throw new Error(`A loaded picture can't be drawn on: ${this.url}`)
    const canvas = document.createElement('canvas')
    canvas.width = Math.max(1, this._width)
    canvas.height = Math.max(1, this._height)
    this._canvas = canvas
    this._context = canvas.getContext('2d')!
    return this._context
  }

  /** Whoever draws through `context` says so here; the drawing methods do it themselves. */
  changed(): void {
    if (this._texture) uploadBeforeDrawing(this._texture.source)
  }

  resize(width: number, height: number): void {
    this._width = Math.ceil(width)
    this._height = Math.ceil(height)
    if (!this._canvas) return
    const canvas = this._canvas
    canvas.width = Math.max(1, this._width)
    canvas.height = Math.max(1, this._height)
    this._texture?.source.resize(canvas.width, canvas.height)
    this.changed()
  }

  clear(): void {
    if (!this._context) return
    this._context.clearRect(0, 0, this._width, this._height)
    this.changed()
  }

  fill(colour: string | CanvasGradient): void {
    this.fillBox(0, 0, this._width, this._height, colour)
  }

  fillBox(x: number, y: number, width: number, height: number, colour: string | CanvasGradient): void {
    const context = this.context
    context.fillStyle = colour
    context.fillRect(x, y, width, height)
    this.changed()
  }

  /** Puts a part of another picture here, stretched to the last two numbers when they are given. */
  copy(
    source: Bitmap,
    sx: number,
    sy: number,
    width: number,
    height: number,
    x: number,
    y: number,
    toWidth = width,
    toHeight = height,
  ): void {
    if (!source.isReady()) return
    const context = this.context
    context.imageSmoothingEnabled = source.smooth
    context.drawImage(source._image ?? source.canvas, sx, sy, width, height, x, y, toWidth, toHeight)
    this.changed()
  }

  /** 0 to 255; 0 outside the picture. */
  alphaAt(x: number, y: number): number {
    if (x < 0 || y < 0 || x >= this._width || y >= this._height || !this.isReady()) return 0
    return this.readingContext().getImageData(Math.floor(x), Math.floor(y), 1, 1).data[3]!
  }

  private readingContext(): CanvasRenderingContext2D {
    if (this._context || !this._image) return this.context
    const canvas = document.createElement('canvas')
    canvas.width = this._width
    canvas.height = this._height
    this._context = canvas.getContext('2d', { willReadFrequently: true })!
    this._context.drawImage(this._image, 0, 0)
    return this._context
  }

  /** From top to bottom or from left to right, in even steps, for `textColor` and `fill`. */
  gradient(direction: 'down' | 'right', ...colours: string[]): CanvasGradient {
    const down = direction === 'down'
    const gradient = this.context.createLinearGradient(0, 0, down ? 0 : this._width, down ? this._height : 0)
    for (const [i, colour] of colours.entries()) gradient.addColorStop(i / (colours.length - 1), colour)
    return gradient
  }

  private applyFont(context: CanvasRenderingContext2D): void {
    context.font = `${this.fontBold ? 'bold ' : ''}${this.fontSize}px ${this.fontFace}`
    context.letterSpacing = `${this.letterSpacing}px`
  }

  textWidth(text: string | number): number {
    const context = this.context
    this.applyFont(context)
    return measureText(context, `${text}`)
  }

  /** One line, centred in the line height; wider than `maxWidth`, it is squeezed. */
  drawText(
    text: string | number,
    x: number,
    y: number,
    maxWidth: number,
    lineHeight: number,
    align: TextAlign = 'left',
  ): void {
    const line = `${text}`
    if (!line || maxWidth <= 0) return
    const context = this.context
    this.applyFont(context)
    const width = measureText(context, line)
    const squeeze = Math.min(1, maxWidth / width)
    const room = Math.max(0, maxWidth - width)
    const shift = align === 'center' ? room / 2 : align === 'right' ? room : 0
    // Whole pixels keep stems sharp. Where the caller says the place, it's the caller's: letters of a run have fractions.
    const left = shift > 0 ? Math.round(x + shift) : x
    const baseline = Math.round(y + lineHeight / 2 + this.fontSize * baselineShare)
    context.save()
    context.translate(left, baseline)
    context.scale(squeeze, 1)
    context.shadowBlur = this.shadowBlur
    context.shadowColor = this.shadowBlur > 0 ? this.shadowColor : 'transparent'
    if (this.outlineWidth > 0 && !this.outlineBelow) this.strokeLine(context, line)
    context.fillStyle = this.textColor
    context.fillText(line, 0, 0)
    if (this.outlineWidth > 0 && this.outlineBelow) {
      context.globalCompositeOperation = 'destination-over'
      this.strokeLine(context, line)
    }
    context.restore()
    this.changed()
  }

  private strokeLine(context: CanvasRenderingContext2D, line: string): void {
    context.lineJoin = 'round'
    context.lineWidth = this.outlineWidth
    context.strokeStyle = this.outlineColor
    context.strokeText(line, 0, 0)
    // the glow has its place now; the letters themselves need none
    context.shadowColor = 'transparent'
  }

  /** Also takes the picture from whoever still shows it. */
  destroy(): void {
    this._state = 'destroyed'
    this._texture?.destroy(true)
    this._image?.close()
    this._texture = null
    this._canvas = null
    this._context = null
    this._image = null
    this._listeners = null
  }
}
