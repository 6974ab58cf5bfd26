/*
 * Shows a story's text in place of a picture file when the picture's name asks for it. The text is
 * drawn into a bitmap that the sprite itself owns, and so has to destroy when it is replaced or
 * the sprite goes.
 */
import { warnOnce } from '../../engine/model/warn.ts'
import { Bitmap } from '../../engine/view/base/Bitmap.ts'
import { Sprite_Picture } from '../../engine/view/map/Sprite_Picture.ts'
import { type StoryText, storyTextLines, storyTextOf } from '../story/storyText.ts'

/** Of the size of the letters: between two lines. */
const margin = 0.2

/** A picture of the screen that may be a text. */
export class Sprite_StoryPicture extends Sprite_Picture {
  private text: Bitmap | null = null

  override loadBitmap(): void {
    const old = this.text
    const asked = storyTextOf(this.pictureName)
    this.text = asked && drawText(asked)
    if (this.text) this.bitmap = this.text
    else super.loadBitmap()
    // Freed last, so that the old bitmap is still intact while its replacement is put in place.
    old?.destroy()
  }

  override destroy(): void {
    super.destroy()
    this.text?.destroy()
  }
}

/** All lines in the middle, one below the other. */
function drawText(text: StoryText): Bitmap {
  const { storyId, fontSize, textColor, outlineWidth, outlineColor } = text
  const lines = storyTextLines(text)
  if (lines.length === 0) warnOnce(`A picture is to show the text of story ${storyId}, which has none`)
  const style = { fontSize, textColor, outlineWidth, outlineColor }
  // With size 28 and an outline of 3 this is 28 + 6 + 6 = 40 pixels.
  const lineHeight = fontSize + 2 * outlineWidth + Math.round(margin * fontSize)
  // Widths depend on the style and must be known before the real bitmap can be made.
  const scratch = Object.assign(new Bitmap(1, 1), style)
  const width = Math.max(0, ...lines.map(line => scratch.textWidth(line)))
  scratch.destroy()
  const bitmap = new Bitmap(width + 2 * outlineWidth, Math.max(lines.length, 1) * lineHeight)
  Object.assign(bitmap, style)
  for (const [i, line] of lines.entries())
    bitmap.drawText(line, outlineWidth, outlineWidth + i * lineHeight, width, lineHeight, 'center')
  return bitmap
}
