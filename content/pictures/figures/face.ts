import type { Pen } from '../kit/canvas.ts'
import { line, paper, rose, wine } from '../kit/palette.ts'
import type { Eyes, Mouth, Pose } from './poses.ts'

const stroke = (pen: Pen, width: number, colour: string, points: number[]) => {
  pen.strokeStyle = colour
  pen.lineWidth = width
  pen.beginPath()
  for (let i = 0; i < points.length; i += 2) pen.lineTo(points[i]!, points[i + 1]!)
  pen.stroke()
}

function eye(pen: Pen, x: number, y: number, look: Eyes, inner: number, iris: string) {
  pen.fillStyle = line
  if (look === 'open' || look === 'wide') {
    const tall = look === 'wide' ? 5 : 4
    pen.fillRect(x, y - tall + 4, 2, tall)
    pen.fillStyle = iris
    pen.fillRect(x, y + 2, 2, 1)
    pen.fillStyle = paper
    pen.fillRect(x + 1, y - tall + 4, 1, 1)
  } else if (look === 'half') {
    pen.fillRect(x - 0.5, y + 1, 3, 1)
    pen.fillRect(x, y + 2, 2, 2)
  } else if (look === 'shut') pen.fillRect(x - 0.5, y + 3, 3, 1)
  else if (look === 'happy') stroke(pen, 1.1, line, [x - 0.8, y + 3, x + 1, y + 1, x + 2.8, y + 3])
  else {
    const tip = inner > 0 ? x + 2.6 : x - 0.6
    const end = inner > 0 ? x - 0.6 : x + 2.6
    stroke(pen, 1.1, line, [end, y + 0.6, tip, y + 2.2, end, y + 3.8])
  }
}

const mouths: Record<Mouth, (pen: Pen, x: number, y: number) => void> = {
  flat: (pen, x, y) => pen.fillRect(x - 1, y, 2, 1),
  smile: (pen, x, y) => {
    pen.fillRect(x - 1, y, 3, 1)
    pen.fillRect(x + 2, y - 1, 1, 1)
  },
  open: (pen, x, y) => {
    pen.fillStyle = wine
    pen.beginPath()
    pen.ellipse(x + 0.5, y + 0.6, 1.7, 1.6, 0, 0, 7)
    pen.fill()
  },
  grin: (pen, x, y) => {
    pen.fillStyle = wine
    pen.beginPath()
    pen.arc(x + 0.5, y - 0.6, 2.4, 0, Math.PI)
    pen.fill()
  },
  wavy: (pen, x, y) =>
    stroke(pen, 0.9, line, [x - 1.6, y + 0.6, x - 0.4, y - 0.2, x + 0.8, y + 0.6, x + 2, y - 0.2]),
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
  const { x, y, apart = 6 } = look
  if (look.blush !== false) {
    pen.fillStyle = look.blush ?? rose
    pen.fillRect(x - 2, y + 4, 2, 1)
    pen.fillRect(x + apart + 1, y + 4, 2, 1)
  }
  const eyes = pose.eyes ?? look.eyes ?? 'open'
  eye(pen, x, y, eyes, 1, look.iris ?? line)
  eye(pen, x + apart, y, eyes, -1, look.iris ?? line)
  pen.fillStyle = line
  mouths[pose.mouth ?? look.mouth ?? 'flat'](pen, x + apart / 2 + 1, y + (look.mouthY ?? 5))
}
