import { onPixels, over, type Pen } from '../kit/canvas.ts'
import { line, paper, rose, wine } from '../kit/palette.ts'
import type { Eyes, Mouth, Pose } from './poses.ts'

/** Rectangles of whole pixels: left, top, width and height of each. */
const dots = (pen: Pen, colour: string, ...rectangles: [number, number, number, number][]) => {
  pen.fillStyle = colour
  for (const rectangle of rectangles) pen.fillRect(...rectangle)
}

/** Two pixels wide and four high. Closed eyes reach one pixel farther, away from the nose. */
function eye(pen: Pen, x: number, look: Eyes, isLeft: boolean, iris: string) {
  const outer = isLeft ? x - 1 : x
  const [far, near] = isLeft ? [x - 1, x + 1] : [x + 2, x]
  switch (look) {
    case 'open':
    case 'wide': {
      const top = look === 'wide' ? -1 : 0
      dots(pen, line, [x, top, 2, 4 - top])
      dots(pen, iris, [x, 2, 2, 1])
      return dots(pen, paper, [x + 1, top, 1, 1])
    }
    case 'half':
      return dots(pen, line, [outer, 1, 3, 1], [x, 2, 2, 2])
    case 'shut':
      return dots(pen, line, [outer, 3, 3, 1])
    case 'happy':
      return dots(pen, line, [outer, 3, 1, 1], [outer + 1, 2, 1, 1], [outer + 2, 3, 1, 1])
    case 'tight':
      return dots(pen, line, [far, 1, 1, 1], [(far + near) / 2, 2, 1, 1], [near, 2, 1, 1], [far, 3, 1, 1])
  }
}

/** From the mouth's left corner. */
const mouths: Record<Mouth, (pen: Pen, x: number, y: number) => void> = {
  flat: (pen, x, y) => dots(pen, line, [x, y, 2, 1]),
  smile: (pen, x, y) => dots(pen, line, [x, y, 3, 1], [x + 3, y - 1, 1, 1]),
  open: (pen, x, y) => dots(pen, wine, [x, y - 1, 3, 2]),
  grin: (pen, x, y) => dots(pen, wine, [x - 1, y - 1, 5, 1], [x, y, 3, 1]),
  wavy: (pen, x, y) =>
    dots(pen, line, [x - 1, y, 1, 1], [x, y - 1, 1, 1], [x + 1, y, 1, 1], [x + 2, y - 1, 1, 1]),
}

export interface FaceLook {
  /** Left edge of the left eye, top of both. */
  x: number
  y: number
  apart?: number
  iris?: string
  blush?: string | false
  eyes?: Eyes
  mouth?: Mouth
  mouthY?: number
}

/** Eyes, cheeks and mouth; a pose may change the expression. */
export function drawFace(pen: Pen, pose: Pose, look: FaceLook) {
  const { x, y, apart = 6, blush = rose, iris = line, mouthY = 5 } = look
  const eyes = pose.eyes ?? look.eyes ?? 'open'
  const features = () => {
    if (blush) dots(pen, blush, [-2, 4, 2, 1], [apart + 1, 4, 2, 1])
    eye(pen, 0, eyes, true, iris)
    eye(pen, apart, eyes, false, iris)
    mouths[pose.mouth ?? look.mouth ?? 'flat'](pen, apart / 2, mouthY)
  }
  over(pen, () => onPixels(pen, x, y, features))
}
