import { type Painter, type Picture, soft } from './canvas.ts'

/** A face as bars and lists show it: hats and plaits end with the ring behind it. */
export const medallion = (paint: Painter): Picture =>
  soft(100, 104, pen => {
    pen.beginPath()
    pen.arc(50, 54, 50, 0, 7)
    pen.clip()
    paint(pen)
  })
