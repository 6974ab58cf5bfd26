import type { Pen } from '../kit/canvas.ts'
import { blush, fade, gold, ink, paper, paperShade, rose, shade } from '../kit/palette.ts'
import { type Look, type Looks, sized } from './look.ts'

/** How far the paper's ends stay off the screen's edges, and how round their corners are. */
const margin = 13.5
const round = 22

/**
 * The sheet of paper that messages stand on. It runs below the lower edge of the screen, so only its top has a line;
 * the middle part is stretched and must look the same all along.
 */
const sheet =
  (part: 'left' | 'middle' | 'right'): Look =>
  (pen, width, height) => {
    const left = part === 'left' ? margin : -60
    const right = part === 'right' ? width - margin : width + 60
    const outline = (inset: number, corner: number) => {
      pen.beginPath()
      pen.roundRect(left + inset, inset + 1.5, right - left - inset * 2, height + 60, corner)
    }
    outline(0, round)
    pen.fillStyle = paper
    pen.fill()
    pen.strokeStyle = ink
    pen.lineWidth = 3
    pen.stroke()
    outline(6, round - 5)
    pen.strokeStyle = rose
    pen.lineWidth = 1
    pen.stroke()
  }

/** `size` pixels from its middle to its toes, which point up before it is turned. */
export function paw(pen: Pen, x: number, y: number, size: number, degrees: number) {
  pen.save()
  pen.translate(x, y)
  pen.rotate((degrees * Math.PI) / 180)
  pen.scale(size, size)
  pen.beginPath()
  pen.ellipse(0, 0.3, 0.5, 0.38, 0, 0, 7)
  for (const [dx, dy] of [
    [-0.58, -0.12],
    [-0.2, -0.45],
    [0.2, -0.45],
    [0.58, -0.12],
  ] as const) {
    pen.moveTo(dx + 0.2, dy)
    pen.ellipse(dx, dy, 0.18, 0.22, 0, 0, 7)
  }
  pen.fill()
  pen.restore()
}

/** Paw prints across the paper. */
const pawPrints: Look = (pen, _width, height) => {
  pen.fillStyle = paperShade
  for (let i = 0; i < 4; i++)
    paw(pen, 52 + i * 26, height - 24 - i * 26 + (i % 2) * 16, 13, 35 + (i % 2) * 12)
}

/** The cat that waits for the reader sits on it. */
const cushion: Look = (pen, width, height) => {
  const x = width - 80
  const y = height - 15
  pen.fillStyle = fade(ink, 0.16)
  pen.beginPath()
  pen.ellipse(x, y + 8, 50, 7, 0, 0, 7)
  pen.fill()
  pen.strokeStyle = ink
  pen.lineWidth = 3
  pen.fillStyle = rose
  pen.beginPath()
  pen.ellipse(x, y, 45, 12, 0, 0, 7)
  pen.fill()
  pen.stroke()
  pen.fillStyle = blush
  pen.beginPath()
  pen.ellipse(x, y - 4, 34, 5.5, 0, 0, 7)
  pen.fill()
  pen.fillStyle = shade(rose)
  for (const side of [-1, 1]) {
    pen.beginPath()
    pen.arc(x + side * 45, y + 1, 4, 0, 7)
    pen.fill()
    pen.stroke()
  }
}

/** Dark, since names are light, with a rim that shows from afar who speaks. The paw takes the end that is away from the portrait. */
const nameTag: Look = (pen, width, height) => {
  pen.fillStyle = ink
  pen.strokeStyle = ink
  pen.lineWidth = 3
  pen.beginPath()
  pen.roundRect(1.5, 4, width - 3, height - 6, 12)
  pen.fill()
  pen.stroke()
  pen.strokeStyle = gold
  pen.lineWidth = 3
  pen.beginPath()
  pen.roundRect(4.5, 7, width - 9, height - 12, 9.5)
  pen.stroke()
  pen.fillStyle = gold
  paw(pen, 24, height / 2 + 1, 8, -15)
}

export const messageLooks: Looks = {
  message_left: sized(140, 190, sheet('left')),
  message: sized(720, 190, sheet('middle')),
  // the middle stands 2 pixels left of the screen's
  message_right: sized(144, 190, sheet('right')),
  message_lt: sized(160, 140, pawPrints),
  message_rb: sized(160, 60, cushion),
  message_namebox: sized(288, 48, nameTag),
}
