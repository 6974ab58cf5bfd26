/*
 * Paints the wall and furnishings of a hall and gathers them in one table of painters by name.
 * Most pieces draw with a pen in a box of given width and height and are wrapped by thing or
 * whole; the string of lights takes the stamp itself and asks for its size. Within a piece the
 * order of calls decides what covers what.
 */
import { type Pen, soft } from '../kit/canvas.ts'
import {
  brass,
  fade,
  gold,
  ink,
  light,
  mix,
  night,
  paper,
  paperShade,
  regions,
  rose,
  shade,
  wine,
} from '../kit/palette.ts'
import { box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { star } from '../ui/shapes.ts'
import { sizeOf, thing, whole } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { parlourPainters } from './parlour.ts'
import { understagePainters } from './understage.ts'

const { far, lit: timber, dark: earth, odd: lamp } = regions.hall
const bulbs = [lamp, rose, paper] as const

/** Wallpaper with cats' heads on it, over a panel of boards. */
const wall = whole((pen, w, h) => {
  const panel = h - 60
  pen.fillStyle = far
  pen.fillRect(0, 0, w, h)
  for (let x = 0; x < w; x += 48) {
    pen.fillStyle = light(far, 0.05)
    pen.fillRect(x, 0, 24, panel)
    for (let y = 30; y < panel; y += 44) {
      const tone = mix(far, x % 96 ? lamp : rose, 0.14)
      // Odd columns hang half a row lower: at x 48 the first head is at y 52 instead of 30. The
      // lowest may then reach below panel, so the boards have to be filled after the heads.
      const [cx, cy] = [x + 12, y + ((x / 48) % 2) * 22]
      fill(pen, circle(cx, cy, 7, 6), tone)
      for (const side of [-1, 1])
        fill(pen, polygon(cx + side * 7, cy, cx + side * 6.4, cy - 10, cx + side, cy - 5), tone)
    }
  }
  const board = mix(timber, earth, 0.5)
  pen.fillStyle = board
  pen.fillRect(0, panel, w, h)
  for (let x = 0; x < w; x += 32) fill(pen, box(x + 5, panel + 12, 22, 34, 3), shade(board))
  pen.fillStyle = light(board, 0.2)
  pen.fillRect(0, panel - 5, w, 5)
  pen.fillStyle = shade(board, 2)
  pen.fillRect(0, 0, w, 14)
})

/**
 * A larger rim moves sides and crown inwards, but the foot stays at h - 8. The crown's top lies at
 * 20 + 0.75 * rim, so rims 1 and 9 leave a frame 8 px wide at the sides and 6 px at the top.
 */
const arch =
  (w: number, h: number, rim: number): Shape =>
  pen => {
    pen.beginPath()
    pen.moveTo(rim, h - 8)
    pen.lineTo(rim, 44)
    pen.bezierCurveTo(rim, 12 + rim, w - rim, 12 + rim, w - rim, 44)
    pen.lineTo(w - rim, h - 8)
    pen.closePath()
  }

/** A stage for one, with a row of lights around it. */
function niche(pen: Pen, w: number, h: number): void {
  put(pen, arch(w, h, 1), wine)
  const room = arch(w, h, 9)
  put(pen, room, shade(far, 2))
  inside(pen, room, () => {
    fill(pen, circle(w / 2, h - 14, 44, 70), fade(lamp, 0.1))
    fill(pen, circle(w / 2, h - 14, 34, 46), fade(lamp, 0.14))
    for (const side of [-1, 1])
      for (const [along, tone] of [
        [40, wine],
        [33, shade(wine)],
      ] as const)
        fill(
          pen,
          curve(w / 2 + side * along, 20, w / 2 + side * (along - 14), 70, w / 2 + side * 40, 150),
          tone,
        )
  })
  for (let i = 0; i < 7; i++) {
    // From π to 2π is the upper half, because y grows downwards: the first bulb sits at the left
    // at y 47, the fourth at the top at y 22.
    const turn = Math.PI * (1 + i / 6)
    put(pen, circle(w / 2 + Math.cos(turn) * 43.5, 47 + Math.sin(turn) * 25, 2.8), bulbs[i % 2]!)
  }
  // Comes after the arches to cover their lower edge at h - 8.
  put(pen, box(0, h - 10, w, 10, 2), timber)
  fill(pen, box(2, h - 9, w - 4, 2, 1), light(timber, 0.4))
}

/** A tray from the tower's kitchen, and a spoon: struck, it calls everybody. */
function gong(pen: Pen, w: number, h: number): void {
  for (const side of [-1, 1]) {
    put(pen, box(w / 2 + side * 42 - 4, 14, 8, h - 14, 2), timber)
    put(pen, box(w / 2 + side * 42 - 11, h - 8, 22, 8, 2), timber)
  }
  put(pen, box(0, 8, w, 9, 4), timber)
  // The cords end 12.8 px from the middle at y 36, just inside the disc, whose rim is at about
  // 35.6 there; the disc painted next hides the ends.
  for (const x of [-16, 16]) draw(pen, curve(w / 2 + x, 16, w / 2 + x, 24, w / 2 + x * 0.8, 36), ink, 2)
  put(pen, circle(w / 2, 66, 33), brass)
  put(pen, circle(w / 2, 66, 25), gold)
  fill(pen, circle(w / 2, 66, 10), light(gold, 0.4))
  draw(pen, curve(w / 2 - 18, 62, w / 2 - 16, 48, w / 2 - 2, 45), paper, 2.6)
  draw(pen, curve(w - 12, h - 8, w - 17, h - 30, w - 15, h - 52), mix(brass, timber, 0.4), 4)
  put(pen, circle(w - 14, h - 58, 6, 9), mix(brass, timber, 0.4))
}

/** In it hangs a second white jacket. */
function wardrobe(pen: Pen, w: number, h: number): void {
  put(pen, box(4, 12, w - 8, h - 16, 6), timber)
  put(pen, box(12, 20, w - 24, h - 36, 3), shade(timber, 2))
  put(pen, box(0, 6, w, 11, 4), light(timber, 0.1))
  for (const x of [10, w - 20]) put(pen, box(x, h - 6, 10, 6, 2), shade(timber))
  draw(pen, polygon(13, 32, w - 13, 32), brass, 3)
  const jacket = polygon(34, 42, 46, 37, 58, 42, 68, 62, 60, 68, 58, 104, 34, 104, 32, 68, 24, 62)
  // Drawn before the jacket, whose neckline at y 37 covers the end of the hook.
  draw(pen, curve(46, 30, 50, 34, 46, 38), brass, 2)
  put(pen, jacket, paper)
  inside(pen, jacket, () => fill(pen, box(50, 40, 20, 66), paperShade))
  for (const y of [56, 68, 80]) fill(pen, circle(43, y, 1.8), wine)
  put(pen, box(64, 22, 18, 13, 4), paper)
  put(pen, circle(73, 21, 11, 7), paper)
  put(pen, polygon(4, 12, 4, h - 6, -8, h, -8, 18), light(timber, 0.15))
}

/** Where the best rush is written down. */
function board(pen: Pen, w: number, h: number): void {
  for (const x of [30, w - 30]) draw(pen, curve(x, 0, x, 8, x, 20), ink, 2)
  put(pen, box(4, 18, w - 8, h - 24, 8), timber)
  put(pen, box(11, 25, w - 22, h - 38, 4), mix(night, '#2F4A3C', 0.6))
  star(pen, w / 2 - 24, 39, 7, gold)
  fill(pen, box(30, h - 15, 26, 4, 2), paper)
}

/** Lights on a string; it ends where the next begins. */
const lights: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  return soft(w, h, pen => {
    for (let x = 0; x < w; x += 120) {
      draw(pen, curve(x, 4, x + 60, 46, x + 120, 4), ink, 1.6)
      for (let i = 0; i < 5; i++) {
        // Half a gap is left at both ends, so bulbs stay 24 px apart from one string to the next:
        // 12, 36, 60, 84, 108, then 132.
        const along = (i + 0.5) / 5
        // The height of a quadratic curve through the string's three points, written out: the
        // middle bulb hangs at y 25. Whoever changes the sag has to change it in both places.
        const [cx, cy] = [x + along * 120, 4 + 84 * along * (1 - along)]
        fill(pen, circle(cx, cy + 5, 11), fade(bulbs[i % 3]!, 0.22))
        fill(pen, circle(cx, cy + 5, 4.2, 5), bulbs[i % 3]!)
      }
    }
  })
}

/**
 * The understage table is spread last, so a painter of the same name in it would replace the one
 * above.
 */
export const hallPainters: StampPainters = {
  ground: parlourPainters.ground!,
  groundTops: parlourPainters.groundTops!,
  groundInsides: parlourPainters.groundInsides!,
  wall,
  niche: thing(niche),
  gong: thing(gong),
  wardrobe: thing(wardrobe),
  board: thing(board),
  lights,
  ...understagePainters,
}
