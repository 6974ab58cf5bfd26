import { ink, rose, shade, wine } from '../kit/palette.ts'
import { type Look, type Looks, sized } from './look.ts'
import { ears } from './shapes.ts'

/** Lies over the middle of a chosen button: ears on its upper edge, nothing on its text. */
const buttonEars: Look = (pen, width, height) => ears(pen, 0, height / 2 - 24, width, 11)

/**
 * From edge to edge of the screen, with a seam along each side: white letters stand on its middle. Below it hangs a
 * fringe, so that whoever stands behind it ends there.
 */
const ribbon =
  (middle: number, height: number): Look =>
  (pen, width, whole) => {
    const top = middle - height / 2
    const bottom = middle + height / 2
    pen.fillStyle = shade(wine, 2)
    pen.fillRect(0, bottom - 4, width, whole - bottom + 4)
    pen.strokeStyle = ink
    pen.lineWidth = 3
    for (let x = 0; x < width; x += 40) {
      pen.beginPath()
      pen.arc(x + 20, bottom - 6, 18, 0, Math.PI)
      pen.fillStyle = shade(wine)
      pen.fill()
      pen.stroke()
    }
    pen.fillStyle = ink
    pen.fillRect(0, top, width, height)
    pen.fillStyle = wine
    pen.fillRect(0, top + 3, width, height - 6)
    pen.strokeStyle = rose
    pen.lineWidth = 2
    pen.setLineDash([10, 6])
    for (const y of [top + 9, bottom - 9]) {
      pen.beginPath()
      pen.moveTo(0, y)
      pen.lineTo(width, y)
      pen.stroke()
    }
  }

export const selectionLooks: Looks = {
  button_cursor: sized(189, 80, buttonEars),
  title_select_background: sized(1760, 134, ribbon(72, 60)),
}
