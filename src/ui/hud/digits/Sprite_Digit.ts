import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'

/** Digits on a sheet: 1 to 9, then 0. */
export const digitsOnSheet = 10

export class Sprite_Digit extends Sprite {
  constructor(sheetName: string, value: number) {
    const bitmap = ImageManager.loadUI(sheetName)
    super(bitmap)
    const width = bitmap.width / digitsOnSheet
    this.showPart(((value + digitsOnSheet - 1) % digitsOnSheet) * width, 0, width, bitmap.height)
  }
}
