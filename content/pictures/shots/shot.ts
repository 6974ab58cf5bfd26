import { crisp, type Painter, type Pen, type Picture, sheet, soft } from '../kit/canvas.ts'

/** Whatever flies, bursts or breaks off. Sizes are those of the game: twice the pixels of the sheet. */
export interface Shot {
  size: readonly [width: number, height: number]
  frames?: number
  /** Steps a frame. */
  speed?: number
  /** Stays on its last frame. */
  once?: boolean
  /** Where its place is in the frame; usually in the middle. */
  anchorY?: number
  /** Somebody shows it up to so many times as large. */
  largest?: number
  /** Air and light have none. */
  outline?: false
  /** One sees through it: its colours blend, and it has no outline. */
  clear?: true
  /** The origin is its middle; `time` runs from 0 to 1 over the frames. */
  paint(pen: Pen, time: number): void
}

export type Shots = Readonly<Record<string, Shot>>

/** Frames leave room for the outline. */
export const frameOf = ({ size: [width, height], outline }: Shot): [number, number] => {
  const rim = outline === false ? 0 : 4
  return [Math.ceil((width + rim) / 4) * 2, Math.ceil((height + rim) / 4) * 2]
}

export function drawShot(shot: Shot, times = 1): Picture {
  const [width, height] = frameOf(shot)
  const { frames = 1, outline, clear, paint } = shot
  const frame = (index: number) => {
    const painter: Painter = pen => {
      pen.scale(times, times)
      pen.translate(width / 2, height / 2)
      paint(pen, index / frames)
    }
    const size = [width * times, height * times] as const
    return clear ? soft(...size, painter) : crisp(...size, painter, { outline })
  }
  return sheet(Array.from({ length: frames }, (_, index) => frame(index)))
}
