import 'pixi.js/sprite-tiling'
import { ObservablePoint, TilingSprite as PixiTilingSprite, Texture } from 'pixi.js'
import type { Bitmap } from './Bitmap.ts'
import { isInTouchArea, touchPlace } from './touch.ts'
import { updateChildren } from './updateChildren.ts'

/** Within one picture's size, however far the origin has gone: large offsets lose their fractions. */
export function tileOffset(origin: number, size: number): number {
  return Math.round(-(size > 0 ? origin % size : origin)) + 0
}

/** An area filled with a bitmap side by side. `origin` is the point of the endless pattern at its top left. */
export class TilingSprite extends PixiTilingSprite {
  z = 0
  private _bitmap: Bitmap | null = null
  private readonly _scroll: ObservablePoint

  constructor(bitmap: Bitmap | null = null, width = 0, height = 0) {
    super({ texture: Texture.EMPTY, width, height })
    this.allowChildren = true
    this._scroll = new ObservablePoint({ _onUpdate: () => this.placeTiles() })
    if (bitmap) this.bitmap = bitmap
  }

  get bitmap(): Bitmap | null {
    return this._bitmap
  }

  set bitmap(bitmap: Bitmap | null) {
    if (bitmap === this._bitmap) return
    this._bitmap = bitmap
    this.texture = Texture.EMPTY
    bitmap?.whenLoaded(() => {
      if (this._bitmap !== bitmap || this.destroyed) return
      this.texture = bitmap.texture
      this.placeTiles()
    })
  }

  override get origin(): ObservablePoint {
    return this._scroll
  }

  override set origin(origin: { x: number; y: number }) {
    this._scroll.copyFrom(origin)
  }

  private placeTiles(): void {
    const bitmap = this._bitmap
    this.tilePosition.set(
      tileOffset(this._scroll.x, bitmap?.width ?? 0),
      tileOffset(this._scroll.y, bitmap?.height ?? 0),
    )
  }

  get opacity(): number {
    return this.alpha * 255
  }

  set opacity(opacity: number) {
    this.alpha = Math.min(Math.max(opacity / 255, 0), 1)
  }

  /** Also while it is hidden. */
  isBeingTouched(): boolean {
    const { x, y } = touchPlace(this)
    return this.hitTest(x, y)
  }

  hitTest(x: number, y: number): boolean {
    return isInTouchArea(this, this.width, this.height, x, y, true)
  }

  update(): void {
    updateChildren(this)
  }

  override destroy(): void {
    if (this.destroyed) return
    this.texture = Texture.EMPTY
    super.destroy({ children: true })
    this._bitmap = null
  }
}
