/*
 * Shows a plate or a cursor, as nine slices of the skin bitmap or, without a skin, as plain
 * rounded shapes. The constructor settles which, so one of `slices` and `shape` stays null, and
 * `resize` passes the size to the other. The plain shape has nothing to show until the first
 * `resize`.
 */
import 'pixi.js/graphics'
import 'pixi.js/sprite-nine-slice'
import { Container, Graphics, NineSliceSprite, Texture } from 'pixi.js'
import { plateBorder, plateTexture, type SkinPart, skinBitmap } from './skin.ts'

interface PlainLook {
  fill: number
  edge: number
  edgeWidth: number
  inner: number | null
}

const plainLooks: Record<SkinPart, PlainLook> = {
  plate: { fill: 0xfff4d6, edge: 0x551717, edgeWidth: 3, inner: 0xff9bb7 },
  cursor: { fill: 0xff9bb7, edge: 0x822626, edgeWidth: 2, inner: null },
}

/** A plate of the window skin at any size, its border unstretched. */
export class WindowPlate extends Container {
  private readonly part: SkinPart
  private readonly slices: NineSliceSprite | null = null
  private readonly shape: Graphics | null = null

  constructor(part: SkinPart) {
    super()
    this.part = part
    const skin = skinBitmap()
    if (skin) {
      const slices = new NineSliceSprite({
        texture: Texture.EMPTY,
        leftWidth: plateBorder,
        topHeight: plateBorder,
        rightWidth: plateBorder,
        bottomHeight: plateBorder,
      })
      this.slices = slices
      this.addChild(slices)
      // The skin may arrive after the plate is gone, so the slices are checked then. Until it
      // comes they hold the empty texture.
      skin.whenLoaded(() => {
        if (!slices.destroyed) slices.texture = plateTexture(skin, part)
      })
    } else {
      this.shape = new Graphics()
      this.addChild(this.shape)
    }
  }

  resize(width: number, height: number): void {
    if (this.slices) {
      this.slices.width = width
      this.slices.height = height
    } else if (this.shape) this.draw(this.shape, width, height)
  }

  private draw(shape: Graphics, width: number, height: number): void {
    const { fill, edge, edgeWidth, inner } = plainLooks[this.part]
    shape.clear()
    if (width < 12 || height < 12) return
    // A stroke lies half on each side of its path. At width 100 and edge 3 the path runs from 1.5
    // to 98.5, so the edge ends exactly at 0 and 100.
    const half = edgeWidth / 2
    shape.roundRect(half, half, width - edgeWidth, height - edgeWidth, 10).fill(fill)
    shape.stroke({ width: edgeWidth, color: edge })
    if (inner === null) return
    const inset = edgeWidth + 4.5
    shape.roundRect(inset, inset, width - inset * 2, height - inset * 2, 5).stroke({ width: 1, color: inner })
  }
}
