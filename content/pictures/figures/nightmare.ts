/*
 * Dresses the cook figure from zozuz.ts in a look of its own: a table of colours plus two
 * callbacks, one painting the hat and one the face. Both paint straight onto the pen they are
 * given, back to front, so the order of their calls decides what stays visible. The figure is
 * built once, when the module loads.
 */
import type { Pen } from '../kit/canvas.ts'
import { danger, mix, night, shade } from '../kit/palette.ts'
import { at, box, circle, fill, put } from '../kit/shapes.ts'
import { type CooksLook, cook, rimmed } from './zozuz.ts'

const dough = '#F2E6FF'
const iron = '#1C1533'

/** A hat like risen dough. */
const hugeHat = (pen: Pen) => {
  const cap = () => {
    pen.beginPath()
    pen.moveTo(-8, -13)
    pen.bezierCurveTo(-26, -13, -37, -26, -29, -38)
    pen.bezierCurveTo(-33, -55, -15, -63, -7, -56)
    pen.bezierCurveTo(1, -65, 19, -62, 20, -52)
    pen.bezierCurveTo(33, -52, 36, -34, 29, -29)
    pen.bezierCurveTo(29, -18, 17, -13, 9, -13)
    pen.closePath()
  }
  rimmed(pen, cap, dough)
  pen.save()
  // Traced anew so that clip takes the hat's outline as its path; shade, folds and gloss then stay
  // inside it.
  cap()
  pen.clip()
  pen.fillStyle = mix(dough, '#8F7FC0', 0.5)
  pen.beginPath()
  pen.ellipse(-28, -26, 14, 30, 0.24, 0, 7)
  pen.fill()
  // folds, from the band on
  pen.strokeStyle = pen.fillStyle
  pen.lineWidth = 1.6
  for (const [from, to, top] of [
    [-6, -14, -34],
    [0, -3, -44],
    [6, 10, -36],
  ] as const) {
    pen.beginPath()
    // Starts at -16, within the band's -17 to -12, so the band painted later covers the lower end.
    pen.moveTo(from, -16)
    pen.quadraticCurveTo(from, -26, to, top)
    pen.stroke()
  }
  pen.fillStyle = '#FFFFFF'
  pen.beginPath()
  pen.ellipse(8, -53, 7, 2.4, 0.2, 0, 7)
  pen.fill()
  // Lifts the clip before the band, whose lower edge at -12 lies below the hat's bottom at -13 and
  // would be cut off.
  pen.restore()
  rimmed(
    pen,
    () => {
      pen.beginPath()
      pen.roundRect(-9.4, -17, 19.6, 5, 1.6)
    },
    '#D34F7A',
  )
}

/** Two pans for eyes, with fire in them. */
const pans = (pen: Pen) => {
  for (const [x, side] of [
    [-2, -1],
    [7.4, 1],
  ] as const) {
    at(pen, x, -7, side * 52, () => put(pen, box(-1.2, -13, 2.4, 10, 1), '#8C6A9E'))
    put(pen, circle(x, -7, 5, 5), iron)
    fill(pen, circle(x, -7, 3.6), mix(iron, '#6C5C9E', 0.45))
    fill(pen, circle(x + 0.8, -6.6, 1.5), danger)
  }
  // a straight mouth
  pen.fillStyle = iron
  pen.fillRect(0, -0.8, 6, 1)
}

const look: CooksLook = {
  hair: '#7A2F62',
  skin: '#C9B6DD',
  coat: '#3A2F66',
  coatShade: night,
  trousers: shade(night),
  shoe: '#D34F7A',
  scarf: '#D34F7A',
  hat: hugeHat,
  face: pans,
}

/** Zozuz, as she dreams of herself. */
export const nightmare = cook(look)
