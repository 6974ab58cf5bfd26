import { CanvasSource, Texture, type TextureSource } from 'pixi.js'
import { DataManager } from '../../model/data/DataManager.ts'
import { wrapText } from '../windows/lineBreaks.ts'
import { mainFontFace } from './fonts.ts'
import { measureText } from './measureText.ts'
import { readInline, sizeOf } from './readImage.ts'
import { StoredPicture } from './StoredPicture.ts'
import { uploadBeforeDrawing } from './uploads.ts'

export type TextAlign = 'left' | 'center' | 'right'

/** How far letters stand below the middle of their line, as a share of their size. */
export const baselineShare = 0.35

/**
 * A picture: either drawn here, text and boxes on a canvas, or a file of the game. Files are shared by everybody who
 * shows them and can't be drawn on; `copy` takes parts of them.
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
  private _file: Uint8Array | null = null
  private _stored: StoredPicture | null = null
  private _texture: Texture | null = null
  private _alphas: Uint8ClampedArray | null = null
  private _listeners: ((failed: boolean) => void)[] | null = null
  /** Why it can't be shown. */
  failure: Error | null = null
  private _state: 'loading' | 'ready' | 'failed' | 'destroyed' = 'ready'

  constructor(width = 1, height = 1, url = '') {
    this._width = Math.ceil(width)
    this._height = Math.ceil(height)
    this.url = url
  }

  /** Of a path of the game's files, or inline image data. */
  static load(url: string): Bitmap {
    const isInline = /^data:image/i.test(url)
    const bitmap = new Bitmap(0, 0, isInline ? '' : url)
    bitmap._state = 'loading'
    void bitmap.read(url, isInline)
    return bitmap
  }

  /** At once when the file lies in memory. */
  private async read(url: string, isInline: boolean): Promise<void> {
    try {
      if (isInline) return this.onInline(await readInline(url))
      const file = DataManager.read(url)
      this.onFile(file instanceof Uint8Array ? file : await file)
    } catch (error) {
      this.onError(error as Error)
    }
  }

  private onFile(file: Uint8Array): void {
    if (this._state === 'destroyed') return
    const { width, height } = sizeOf(file)
    this._file = file
    this._width = width
    this._height = height
    this.settle('ready')
  }

  private onInline(image: ImageBitmap): void {
    if (this._state !== 'destroyed') {
      this.resize(image.width, image.height)
      this.context.drawImage(image, 0, 0)
      this.settle('ready')
    }
    image.close()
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

  /** It can be shown. */
  isReady(): boolean {
    return this._state === 'ready'
  }

  /** What lies behind a file of the game, as soon as that is there. */
  get stored(): StoredPicture | null {
    if (!this._stored && this._file) {
      this._stored = new StoredPicture(this.url, this._file, this._width, this._height)
      scale(this._stored, this._smooth)
    }
    return this._stored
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

  /** 0 until the file has arrived. */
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
    const source = this._stored ?? this._texture?.source
    if (source) scale(source, smooth)
  }

  /** Somebody has asked for its texture. */
  get isShown(): boolean {
    return this._texture !== null
  }

  /** The whole picture, one texture for all who show it. */
  get texture(): Texture {
    if (this._texture) return this._texture
    if (this._state !== 'ready' || this._width === 0 || this._height === 0) return Texture.EMPTY
    const source = this.stored ?? new CanvasSource({ resource: this.canvas })
    scale(source, this._smooth)
    this._texture = new Texture({ source, dynamic: !this.stored })
    return this._texture
  }

  get canvas(): HTMLCanvasElement {
    return this.context.canvas
  }

  get context(): CanvasRenderingContext2D {
    if (this._context) return this._context
    if (this.url) throw new Error(`A picture of the game can't be drawn on: ${this.url}`)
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
    const from = source.stored ? drawnOn(source.stored) : source.canvas
    context.drawImage(from, sx, sy, width, height, x, y, toWidth, toHeight)
    this.changed()
  }

  /** 0 to 255; 0 outside the picture. */
  alphaAt(x: number, y: number): number {
    if (x < 0 || y < 0 || x >= this._width || y >= this._height || !this.isReady()) return 0
    const [column, row] = [Math.floor(x), Math.floor(y)]
    if (!this.stored) return this.context.getImageData(column, row, 1, 1).data[3]!
    this._alphas ??= this.stored.read().data.filter((_, i) => i % 4 === 3)
    return this._alphas[row * this._width + column]!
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
    // no translation: a gradient is laid over the whole bitmap
    context.scale(squeeze, 1)
    const at = [left / squeeze, baseline] as const
    context.shadowBlur = this.shadowBlur
    context.shadowColor = this.shadowBlur > 0 ? this.shadowColor : 'transparent'
    if (this.outlineWidth > 0 && !this.outlineBelow) this.strokeLine(context, line, at)
    context.fillStyle = this.textColor
    context.fillText(line, ...at)
    if (this.outlineWidth > 0 && this.outlineBelow) {
      context.globalCompositeOperation = 'destination-over'
      this.strokeLine(context, line, at)
    }
    context.restore()
    this.changed()
  }

  /** As many lines as it takes, all of them in the middle. `margin` lies between them. */
  drawCenterTextMutiline(text: string, margin = 4): void {
    const pitch = this.fontSize + margin
    // a line that is just as wide as the picture is full, too
    const lines = wrapText(text, this._width - 0.01, line => this.textWidth(line))
    const top = (this._height - lines.length * pitch + margin) / 2
    for (const [i, line] of lines.entries())
      this.drawText(line.trim(), 0, top + i * pitch, this._width, this.fontSize, 'center')
  }

  private strokeLine(context: CanvasRenderingContext2D, line: string, at: readonly [number, number]): void {
    context.lineJoin = 'round'
    context.lineWidth = this.outlineWidth
    context.strokeStyle = this.outlineColor
    context.strokeText(line, ...at)
    // the glow has its place now; the letters themselves need none
    context.shadowColor = 'transparent'
  }

  /** Also takes the picture from whoever still shows it. */
  destroy(): void {
    this._state = 'destroyed'
    this._texture?.destroy(true)
    // its pixels go now, not when the browser tidies up
    if (this._canvas) this._canvas.width = 0
    this._texture = null
    this._canvas = null
    this._context = null
    this._file = null
    this._stored = null
    this._alphas = null
    this._listeners = null
  }
}

/** It may be on the graphics card already. */
function scale(source: TextureSource, smooth: boolean): void {
  const mode = smooth ? 'linear' : 'nearest'
  if (source.scaleMode === mode) return
  source.scaleMode = mode
  source.style.update()
}

function drawnOn(stored: StoredPicture): HTMLCanvasElement {
  const canvas = document.createElement('canvas')
  canvas.width = stored.pixelWidth
  canvas.height = stored.pixelHeight
  canvas.getContext('2d')!.putImageData(stored.read(), 0, 0)
  return canvas
}
