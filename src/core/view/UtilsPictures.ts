import { ColorMatrixFilter, type Filter, Sprite } from 'pixi.js'
import type { Bitmap } from '../../engine/view/base/Bitmap.ts'
import { Graphics } from '../../engine/view/Graphics.ts'
import { ScreenTexture } from '../../engine/view/ScreenTexture.ts'

/** Turns hues by degrees, then adds so many hundredths of saturation and brightness. */
export function colorMatrixHSL(h: number, s: number, l: number): ColorMatrixFilter {
  const filter = new ColorMatrixFilter()
  filter.hue(h, true)
  filter.saturate(s / 100, true)
  filter.brightness(l / 100 + 1, true)
  return filter
}

/** The picture as the filters show it, drawn once and for all. */
export function snapBaseTexture(bitmap: Bitmap, filters: Filter[]): ScreenTexture {
  const target = new ScreenTexture(bitmap.width, bitmap.height)
  target.paintAgain = () => {
    const container = new Sprite(bitmap.texture)
    container.filters = filters
    Graphics.draw({ container, target, clearColor: [0, 0, 0, 0] })
    container.destroy()
  }
  target.paintAgain()
  return target
}
