import { Bitmap } from '../../engine/view/base/Bitmap.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'

const fontSize = 22
const colour = '#551717'

/** A line of text that leads somewhere when it is touched. */
export class Sprite_UnderlineTextLink extends DrawnSprite {
  constructor(text: string) {
    const bitmap = new Bitmap()
    Object.assign(bitmap, { fontSize, outlineWidth: 0, textColor: colour })
    bitmap.resize(bitmap.textWidth(text), 26)
    bitmap.drawText(text, 0, 0, bitmap.width, bitmap.height, 'center')
    bitmap.fillBox(0, 24, bitmap.width, 2, colour)
    super(bitmap)
  }
}
