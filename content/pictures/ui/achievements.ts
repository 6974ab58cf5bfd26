/*
 * Paints a square badge for each achievement in two states. An emblem gets nothing but the pen and
 * draws in the coordinates of the 128 square, over a plate that is already there. It may leave the
 * pen moved or scaled, since the badge sets the transform back before it adds the mark of a won
 * one.
 */
import { type Pen, type Picture, soft } from '../kit/canvas.ts'
import { gold, lilac, mix, paper, rose, slate, teal, water, wine } from '../kit/palette.ts'
import { catHead, fishMark, plate, star } from './shapes.ts'

const size = 128
const middle = size / 2

const stars = (count: number) => (pen: Pen) => {
  for (let i = 0; i < count; i++) {
    // The quarter turn back puts the first star at the top, and the rest follow clockwise: four
    // stand above, right, below and left.
    const angle = (i / count) * Math.PI * 2 - Math.PI / 2
    star(pen, middle + Math.cos(angle) * 26, middle + 4 + Math.sin(angle) * 26, 17, gold)
  }
}

const turnedHead = (width: number, height: number, fur: string) => (pen: Pen) => {
  // Moving comes before scaling, so the head flips or flattens about its own middle. A height of
  // -1 stands it on its head; 0.42 squashes it.
  pen.translate(middle, middle + 4)
  pen.scale(width, height)
  catHead(pen, 0, 0, 70, fur, 'asleep')
}

/** What each achievement shows once it is won. */
const emblems: Readonly<Record<string, (pen: Pen) => void>> = {
  BR: pen => {
    catHead(pen, middle, middle + 6, 66, wine)
    star(pen, middle + 30, 38, 16, gold)
  },
  BR_30star: stars(3),
  BR_40star: stars(4),
  BR_50star: stars(5),
  // a pan
  HIDDEN5: pen => {
    pen.fillStyle = slate
    pen.beginPath()
    pen.arc(middle - 10, middle + 8, 30, 0, Math.PI * 2)
    pen.fill()
    pen.fillRect(middle + 14, middle - 2, 38, 11)
    pen.fillStyle = mix(slate, paper, 0.35)
    pen.beginPath()
    pen.arc(middle - 10, middle + 8, 21, 0, Math.PI * 2)
    pen.fill()
  },
  HIDDEN6: turnedHead(1, -1, rose),
  HIDDEN7: turnedHead(1.15, 0.42, teal),
  HIDDEN9: pen => fishMark(pen, middle, middle + 4, 84, water),
}

const badge = (emblem: (pen: Pen) => void, isWon: boolean): Picture =>
  soft(size, size, pen => {
    plate(pen, 4, 4, size - 8, size - 8, isWon ? 'chosen' : 'locked', 18)
    // Set after the plate, so a locked badge keeps its full plate and just the emblem fades.
    if (!isWon) pen.globalAlpha = 0.3
    emblem(pen)
    if (!isWon) return
    pen.resetTransform()
    star(pen, size - 24, 24, 9, lilac)
  })

/** Each twice: locked, and with an "A" after its name won. */
export const achievements = (): Record<string, Picture> =>
  Object.fromEntries(
    Object.entries(emblems).flatMap(([name, emblem]) => [
      [`achievement/${name}`, badge(emblem, false)],
      [`achievement/${name}A`, badge(emblem, true)],
    ]),
  )
