import { crisp, type Pen, type Picture, sheet, soft } from '../kit/canvas.ts'
import { fade, line, mix, type Region } from '../kit/palette.ts'
import { box, fill, inside, type Shape } from '../kit/shapes.ts'
import { type Stamp, tileSize } from '../tiles.ts'
import type { StampPainter } from './draw.ts'

const unit = tileSize

export const sizeOf = ({ width, height }: Stamp): [number, number] => [width * unit, height * unit]

export type Paint = (pen: Pen, width: number, height: number) => void
/** In the colours of the place. */
type PaintIn = (pen: Pen, width: number, height: number, region: Region) => void

/** One half, and the other one as in a mirror. */
export const mirrored =
  (paint: Paint): Paint =>
  (pen, width, height) => {
    for (const way of [1, -1]) {
      pen.save()
      if (way < 0) {
        pen.translate(width, 0)
        pen.scale(-1, 1)
      }
      inside(pen, box(-40, -40, width / 2 + 40.3, height + 80), () => paint(pen, width, height))
      pen.restore()
    }
  }

/** What stands at one edge of a strip goes on at the other. */
export function around(pen: Pen, width: number, paint: () => void): void {
  for (const shift of [-width, 0, width]) {
    pen.save()
    pen.translate(shift, 0)
    paint()
    pen.restore()
  }
}

/** A picture of one tile or more, its ground line at the bottom. */
export const thing =
  (paint: PaintIn): StampPainter =>
  (stamp, region) =>
    crisp(stamp.width * unit, stamp.height * unit, pen =>
      paint(pen, stamp.width * unit, stamp.height * unit, region),
    )

/** Without an outline: a wall, a view, whatever fills its stamp. */
export const whole =
  (paint: PaintIn): StampPainter =>
  (stamp, region) => {
    const [width, height] = sizeOf(stamp)
    return crisp(width, height, pen => paint(pen, width, height, region), { outline: false })
  }

/** Tiles that repeat: painted one by one, no outline at their seams. */
export const strip =
  (paint: (pen: Pen, i: number, region: Region) => void, outline: string | false = false): StampPainter =>
  (stamp, region) =>
    sheet(
      Array.from(
        { length: stamp.width },
        (_, i): Picture => crisp(unit, unit, pen => paint(pen, i, region), { outline }),
      ),
    )

/** Through it one sees whatever lies behind the picture. */
export function hole(pen: Pen, shape: Shape): void {
  pen.globalCompositeOperation = 'destination-out'
  fill(pen, shape, line)
  pen.globalCompositeOperation = 'source-over'
}

/** A sky: sheets of torn paper, one below the other. `bend` above 1 keeps the upper colour longer. */
export function paperSky(
  pen: Pen,
  width: number,
  height: number,
  [top, bottom]: readonly [string, string],
  { sheets = 7, bend = 1 } = {},
): void {
  for (let i = 0; i < sheets; i++) {
    pen.fillStyle = mix(top, bottom, (i / (sheets - 1)) ** bend)
    pen.beginPath()
    pen.moveTo(0, height)
    for (let x = 0; x <= width; x += 8) {
      const turn = (x / width) * Math.PI * 2
      const torn = Math.sin(turn * 2 + i * 1.7) * 7 + Math.sin(turn * 5 + i) * 3
      pen.lineTo(x, i === 0 ? 0 : (i / sheets) * height + torn)
    }
    pen.lineTo(width, height)
    pen.fill()
  }
}

/** Light around a lamp or whatever else shines; it fills its stamp. */
export const halo =
  (colour: string, strength: number): StampPainter =>
  stamp => {
    const [width, height] = sizeOf(stamp)
    return soft(width, height, pen => {
      const middle = width / 2
      const glow = pen.createRadialGradient(middle, middle, 4, middle, middle, middle)
      glow.addColorStop(0, fade(colour, strength))
      glow.addColorStop(0.4, fade(colour, strength * 0.36))
      glow.addColorStop(1, fade(colour, 0))
      pen.fillStyle = glow
      pen.fillRect(0, 0, width, height)
    })
  }
