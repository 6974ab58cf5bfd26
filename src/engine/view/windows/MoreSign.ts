/*
 * Draws a tab with an arrow once, keeps it for all later signs and flips it by its vertical scale.
 */
import { Bitmap } from '../base/Bitmap.ts'
import { Sprite } from '../base/Sprite.ts'

const width = 72
const height = 26

let tab: Bitmap | null = null

function drawTab(): Bitmap {
  const bitmap = new Bitmap(width, height)
  const { context } = bitmap
  context.lineWidth = 3
  context.lineJoin = 'round'
  context.strokeStyle = '#551717'
  context.fillStyle = '#fff4d6'
  context.beginPath()
  // Starts above the bitmap, so the upper corners and line are cut off; the lower edge at -10 + 34
  // = 24 leaves room for the stroke.
  context.roundRect(2, -10, width - 4, height + 8, 10)
  context.fill()
  context.stroke()
  context.beginPath()
  context.moveTo(width / 2 - 12, 7)
  context.lineTo(width / 2, 17)
  context.lineTo(width / 2 + 12, 7)
  context.closePath()
  context.fillStyle = '#ff9bb7'
  context.fill()
  context.stroke()
  bitmap.changed()
  return bitmap
}

/** A tab at the edge of a list: there are more rows, above (-1) or below (1). */
export class MoreSign extends Sprite {
  constructor(side: -1 | 1) {
    tab ??= drawTab()
    super(tab)
    this.anchor.x = 0.5
    this.scale.y = side
  }
}
