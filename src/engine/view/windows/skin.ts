import { Rectangle, Texture } from 'pixi.js'
import { pictureSizes } from '../../model/ports.ts'
import type { Bitmap } from '../base/Bitmap.ts'
import { ImageManager } from '../base/ImageManager.ts'

/** The plates of "img/system/Window.png", side by side, each with a border that isn't stretched. */
export type SkinPart = 'plate' | 'cursor'
export const plateSize = 64
export const plateBorder = 16
const columns: Record<SkinPart, number> = { plate: 0, cursor: 1 }

/** To their right: the pause sign, four cells in two rows. */
export const pauseCell = 32
export const pauseLeft = plateSize * 2

/** None when the game has no such picture: windows then draw themselves. */
export function skinBitmap(): Bitmap | null {
  return pictureSizes.has('system/Window') ? ImageManager.systemPicture('Window') : null
}

const plates = new Map<SkinPart, Texture>()

export function plateTexture(skin: Bitmap, part: SkinPart): Texture {
  let texture = plates.get(part)
  if (!texture) {
    const frame = new Rectangle(columns[part] * plateSize, 0, plateSize, plateSize)
    texture = new Texture({ source: skin.texture.source, frame })
    plates.set(part, texture)
  }
  return texture
}
