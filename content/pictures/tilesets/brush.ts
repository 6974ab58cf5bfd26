import { crisp, type Pen, type Picture, sheet } from '../kit/canvas.ts'
import type { Region } from '../kit/palette.ts'
import { type Stamp, tileSize } from '../tiles.ts'
import type { StampPainter } from './draw.ts'

const unit = tileSize

export const sizeOf = ({ width, height }: Stamp): [number, number] => [width * unit, height * unit]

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
  (paint: (pen: Pen, width: number, height: number, region: Region) => void): StampPainter =>
  (stamp, region) =>
    crisp(stamp.width * unit, stamp.height * unit, pen =>
      paint(pen, stamp.width * unit, stamp.height * unit, region),
    )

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
