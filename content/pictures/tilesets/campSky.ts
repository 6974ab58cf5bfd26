/*
 * Paints four stamps for the sky and gathers them in one table. Two of them pass through `behind`,
 * which takes the size from the stamp, lets the painter draw and then lays a veil of `air` over
 * the result. The rabbit calls `crisp` itself and fades its colours one by one with `far`, while
 * the moon goes through `thing` and keeps its full colours. Positions are mostly fixed pixels, so
 * only some parts follow a stamp's width or height.
 */
import { crisp, over, type Pen } from '../kit/canvas.ts'
import {
  blush,
  brass,
  fade,
  gold,
  lilac,
  line,
  mix,
  paper,
  paperShade,
  regions,
  rose,
  shade,
  teal,
  wine,
} from '../kit/palette.ts'
import { along, box, circle, curve, draw, fill, fivePoints, inside, polygon, put } from '../kit/shapes.ts'
import { sizeOf, thing } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'

const { skyTop, skyBottom } = regions.barrier
const white = '#FFFFFF'
/**
 * A tone 0.45 of the way down from top to bottom. It stands for the whole sky, so whatever is
 * mixed towards it seems to recede.
 */
const air = mix(skyTop, skyBottom, 0.45)
const thread = mix(rose, skyBottom, 0.35)
/** In the sky, behind whoever climbs up there. */
const far = (colour: string, share: number) => mix(colour, air, share)

/** Paler than whoever jumps about before it. */
const behind =
  (paint: (pen: Pen, w: number) => void): StampPainter =>
  stamp => {
    const [w, h] = sizeOf(stamp)
    return crisp(
      w,
      h,
      pen => {
        // Paint first, veil second: the other way round the painter's colours would cover the
        // veil. The outline is mixed by the same 0.26, so that lines and surfaces fade alike.
        paint(pen, w)
        over(pen, () => fill(pen, box(0, 0, w, h), fade(air, 0.26)))
      },
      { outline: mix(line, air, 0.26) },
    )
  }

/** Somebody has joined the stars with a needle. It is the rabbit, and it has no eyes. */
const stitchedRabbit: StampPainter = ({ width, height }) =>
  crisp(
    width * 48,
    height * 48,
    pen => {
      // Written larger than they are drawn: after the scaling by 0.62 they reach from about 32 to
      // 166 across and 10 to 162 down. The order is the way of the thread, so swapping two points
      // crosses the stitches.
      const points = [
        [70, 250],
        [52, 206],
        [78, 160],
        [134, 146],
        [184, 118],
        [166, 64],
        [178, 16],
        [196, 60],
        [202, 108],
        [218, 58],
        [248, 22],
        [244, 70],
        [228, 116],
        [262, 138],
        [268, 172],
        [226, 190],
        [214, 232],
        [226, 262],
        [140, 262],
      ] as const
      // Scales the dashes and line widths as well as the places: stitches of 7 and gaps of 5 come
      // out at about 4.3 and 3.1.
      pen.scale(0.62, 0.62)
      pen.setLineDash([7, 5])
      for (const [i, [x, y]] of points.entries()) {
        // Wraps at the end: after point 18 comes 19 % 19 = 0, which closes the outline.
        const [toX, toY] = points[(i + 1) % points.length]!
        draw(pen, along(x, y, toX, toY), far(paper, 0.55), 2)
      }
      // The dash stays with the pen until it is changed, so it is cleared before anything else is
      // drawn.
      pen.setLineDash([])
      // A second pass, so that the stars lie on top of the thread ends. Numbers 0, 3, 6 and so on
      // up to 18 are large and golden; 18 and 0 are neighbours, so two golden ones meet there.
      for (const [i, [x, y]] of points.entries())
        fill(
          pen,
          fivePoints(x, y, i % 3 ? 5 : 8, i % 3 ? 2.2 : 3.4),
          i % 3 ? far(paper, 0.2) : far(gold, 0.15),
        )
    },
    { outline: false },
  )

/** Cut out of paper, and hung up. One eye is always open. */
const paperMoon = thing((pen, w, h) => {
  const x = w / 2
  // Ends 4 pixels below the moon's upper edge, which is at h - 108. The moon is put afterwards and
  // hides the end.
  draw(pen, along(x + 2, -4, x + 2, h - 104), thread, 2)
  // Measured from below, so a taller stamp lengthens the thread and leaves the moon where it is.
  const y = h - 62
  const whole = circle(x, y, 46)
  put(pen, whole, paper)
  // The shaded disc slips to the lower right and the pale one to the upper left, which leaves a
  // crescent of shade. Both reach past the rim and need the clip.
  inside(pen, whole, () => {
    fill(pen, circle(x + 10, y + 8, 46), paperShade)
    fill(pen, circle(x - 5, y - 4, 41), paper)
    for (const [dx, dy, size] of [
      [24, -20, 7],
      [-26, 22, 5],
      [20, 28, 4],
    ] as const)
      fill(pen, circle(x + dx, y + dy, size), paperShade)
  })
  put(pen, circle(x - 13, y - 4, 7, 8), white)
  fill(pen, circle(x - 11, y - 2, 3, 4), line)
  draw(pen, curve(x + 8, y - 3, x + 15, y + 4, x + 22, y - 3), line, 2.4)
  for (const side of [-1, 1]) fill(pen, circle(x + 4 + side * 24, y + 11, 6, 4), blush)
  draw(pen, curve(x - 3, y + 18, x + 4, y + 23, x + 11, y + 17), line, 2)
  put(
    pen,
    polygon(
      x - 31,
      y - 32,
      x - 14,
      y - 58,
      x + 26,
      y - 66,
      x + 52,
      y - 46,
      x + 56,
      y - 26,
      x + 40,
      y - 38,
      x + 30,
      y - 32,
    ),
    wine,
  )
  // The brim comes after the cap because it covers the cap's lower edge.
  put(pen, box(x - 36, y - 38, 70, 10, 5), white)
  put(pen, circle(x + 56, y - 22, 7), white)
})

/** Along a thread hangs whatever got wet on the way here: sixteen tiles of it. */
const dryingLine = behind((pen, w) => {
  // A parabola: 12 at both ends, 88 in the middle, and at a quarter of the width 12 + 76 * 0.75 =
  // 69. Whatever hangs here asks for its own height, so a change of the curve moves everything
  // along.
  const sag = (x: number) => 12 + 76 * (1 - ((x / w) * 2 - 1) ** 2)
  const way = (pen: Pen) => {
    // On an empty path the first lineTo only sets the starting point, so no moveTo is needed. The
    // steps of 6 begin outside the stamp, and at 768 pixels they end outside it too.
    pen.beginPath()
    for (let x = -4; x <= w + 4; x += 6) pen.lineTo(x, sag(x))
  }
  draw(pen, way, thread, 2)
  const peg = (x: number) => put(pen, box(x - 2, sag(x) - 4, 4, 8, 1), brass)
  const lamp = (x: number, colour: string) => {
    const y = sag(x)
    draw(pen, along(x, y, x, y + 8), line, 1.6)
    put(pen, circle(x, y + 19, 10, 11), colour)
    fill(pen, circle(x - 2, y + 18, 5, 7), mix(colour, paper, 0.6))
    for (const dy of [7, 28]) put(pen, box(x - 5, y + dy, 10, 3, 1), wine)
  }
  // Pegged by its brim and therefore upside down, with the bobble lowest.
  const cap = (x: number, colour: string) => {
    const y = sag(x)
    put(pen, polygon(x - 10, y + 2, x + 10, y + 2, x + 6, y + 22, x - 4, y + 38), colour)
    put(pen, box(x - 12, y - 1, 24, 6, 3), white)
    put(pen, circle(x - 4, y + 40, 4), white)
    peg(x - 8)
    peg(x + 8)
  }
  const mitten = (x: number, colour: string) => {
    const y = sag(x)
    put(pen, box(x + 4, y + 12, 8, 12, 4), colour)
    put(pen, box(x - 7, y + 2, 14, 26, 6), colour)
    fill(pen, box(x - 6, y + 5, 12, 3), mix(colour, paper, 0.6))
    peg(x)
  }
  const page = (x: number) => {
    const y = sag(x)
    put(pen, polygon(x - 17, y + 2, x + 17, y + 3, x + 15, y + 46, x - 15, y + 44), white)
    // The rows are 22, 17, 12, 22 and 17 long, so that they look like writing.
    for (let row = 0; row < 5; row++) fill(pen, box(x - 11, y + 10 + row * 6, 22 - (row % 3) * 5, 2), lilac)
    peg(x - 12)
    peg(x + 12)
  }
  // These places are pixels and do not stretch with `w`, though the sag does. At 768 pixels the
  // lamp at 394 hangs almost at the lowest point; a narrower stamp would cut off the right end of
  // the row.
  lamp(52, gold)
  cap(110, wine)
  mitten(160, teal)
  mitten(188, teal)
  lamp(240, rose)
  page(296)
  page(338)
  lamp(394, gold)
  cap(446, teal)
  mitten(496, rose)
  cap(546, lilac)
  lamp(598, rose)
  page(650)
  lamp(706, gold)
})

/** Below a shelf: cups, each on its own hook. */
const hungCups = behind((pen, w) => {
  for (const [i, colour] of [teal, rose, paper, gold].entries()) {
    // Three gaps between four cups, with 20 left at either side: a width of 144 gives about 20,
    // 55, 89 and 124.
    const x = 20 + i * ((w - 40) / 3)
    draw(pen, along(x, -2, x, 8), line, 1.8)
    draw(pen, circle(x, 12, 4), shade(colour), 2.4)
    put(pen, box(x - 8, 15, 16, 14, 4), colour)
    fill(pen, box(x - 5, 18, 3, 8, 1), mix(colour, white, 0.5))
  }
})

export const campSkyPainters: StampPainters = { stitchedRabbit, paperMoon, dryingLine, hungCups }
