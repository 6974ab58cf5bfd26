import type { Eyes } from '../../figures/poses.ts'
import { onPixels, type Pen } from '../../kit/canvas.ts'
import { line, paper, rose, wine } from '../../kit/palette.ts'

/** A shape in whole pixels with its corners taken off. */
export function pebble(pen: Pen, x: number, y: number, width: number, height: number, colour: string) {
  const [short, long] = width < height ? [width, height] : [height, width]
  const corner = short < 3 || long < 4 ? 0 : Math.max(1, Math.round(short / 5))
  pen.fillStyle = colour
  pen.fillRect(x + corner, y, width - corner * 2, height)
  pen.fillRect(x, y + corner, width, height - corner * 2)
}

/** One pixel after the other along a line that `height` tells, `thick` pixels high. */
function trace(pen: Pen, from: number, to: number, thick: number, height: (x: number) => number) {
  pen.fillStyle = line
  for (let x = from; x < to; x++) pen.fillRect(x, Math.round(height(x)), 1, thick)
}

export interface EyeLook {
  width: number
  height: number
  /** A coloured eye with a dark slit; all dark without. */
  iris?: string
}

/** One eye with its lower left corner at (x, y); `side` is 1 for the eye nearer the front. */
export function eye(pen: Pen, x: number, y: number, side: 1 | -1, look: EyeLook, eyes: Eyes) {
  const { width, height, iris } = look
  const thick = Math.max(1, Math.round(width / 4))
  const middle = x + (width - 1) / 2
  switch (eyes) {
    case 'open':
    case 'wide': {
      const tall = height + (eyes === 'wide' ? thick : 0)
      const slit = eyes === 'wide' ? 0 : Math.max(1, Math.round(width / 4))
      if (iris) pebble(pen, x - 1, y - tall, width + 2, tall, iris)
      pebble(pen, iris ? x + slit - 1 : x, y - tall, iris ? width + 2 - slit * 2 : width, tall, line)
      pen.fillStyle = paper
      return pen.fillRect(
        x + width - thick - (iris ? slit - 1 : 0),
        y - tall + (width > 3 ? thick : 0),
        thick,
        thick,
      )
    }
    case 'half': {
      const low = Math.ceil(height * 0.55)
      pebble(pen, x, y - low, width, low, line)
      if (iris) pebble(pen, x, y - low, Math.ceil(width / 2), low, iris)
      pen.fillStyle = line
      return pen.fillRect(x - 1, y - low - thick + 1, width + 2, thick)
    }
    case 'shut':
      return trace(pen, x - 1, x + width + 1, thick, at =>
        Math.abs(at - middle) > width / 2 ? y - thick - 1 : y - thick,
      )
    case 'happy':
      return trace(pen, x - 1, x + width + 1, thick, at => y - height / 2 + Math.abs(at - middle) - width / 2)
    case 'tight': {
      pen.fillStyle = line
      const reach = Math.max(1, Math.floor(height / 2))
      for (let row = -reach; row <= reach; row++)
        pen.fillRect(
          x + (side > 0 ? Math.abs(row) : width - 1 - Math.abs(row)),
          y - reach - 1 + row,
          thick,
          1,
        )
    }
  }
}

/** The one eye of somebody seen from the side, on white unless it is coloured; its lower left corner at the origin. */
export function sideEye(pen: Pen, size: number, eyes: Eyes, iris?: string) {
  if (!iris && (eyes === 'open' || eyes === 'wide')) {
    pen.fillStyle = paper
    pen.fillRect(-1, -size - 1, size + 2, size + 2)
  }
  eye(pen, 0, 0, 1, { width: size, height: size, iris }, eyes)
}

export interface FrontFace extends EyeLook {
  /** From the middle to each eye. */
  gap: number
  eyes: Eyes
  /** 0 is shut. */
  open: number
  mouth?: 'cat' | 'line' | 'teeth'
  nose?: string
  blush?: string | false
  /** Half the width of the mouth when it is wide open. */
  jaw?: number
}

/** A face seen from the front, the middle between its eyes' lower edges at (x, y). */
export function frontFace(pen: Pen, x: number, y: number, face: FrontFace) {
  const { gap, width, height, eyes, open, mouth = 'line', nose, blush = rose } = face
  const unit = Math.max(1, Math.round(width / 2))
  const jaw = face.jaw ?? unit * 4
  onPixels(pen, x, y, () => {
    if (blush) {
      pen.fillStyle = blush
      for (const left of [-gap - width - unit, gap + width - unit]) pen.fillRect(left, unit, unit * 2, unit)
    }
    eye(pen, -gap - width, 0, -1, face, eyes)
    eye(pen, gap, 0, 1, face, eyes)
    if (nose) {
      pen.fillStyle = nose
      pen.fillRect(-unit, 0, unit * 2, unit)
    }
    const top = nose ? unit : Math.round(height / 3)
    if (open > 0.15) {
      const [wide, tall] = [Math.round(jaw * (0.7 + 0.3 * open)), Math.max(2, Math.round(jaw * 1.25 * open))]
      pebble(pen, -wide, top, wide * 2, tall, wine)
      if (tall > 3)
        pebble(
          pen,
          -wide + unit,
          top + tall - Math.ceil(tall / 3),
          (wide - unit) * 2,
          Math.ceil(tall / 3),
          rose,
        )
      if (mouth === 'teeth') {
        pen.fillStyle = paper
        for (const left of [-wide + unit, wide - unit * 2]) pen.fillRect(left, top, unit, unit * 2)
      }
    } else if (mouth === 'cat')
      trace(pen, -3 * unit, 3 * unit, Math.max(1, unit - 1), at => {
        const along = Math.abs(at + 0.5) / unit
        return top + (along > 0.9 && along < 2.1 ? unit : 0)
      })
    else trace(pen, -unit, unit, Math.max(1, unit - 1), () => top + 1)
  })
}
