/*
 * Paints one large picture of a room for measuring visitors, with a door, a height board, a dark
 * booth, a chart and a pair of scales. Everything hangs on room: it works out the ground from the
 * picture's height and calls the helpers from the back to the front. Each helper gets the pen and
 * a place, and draws with fixed sizes or with shares of the size it is given. Wall, furniture,
 * skirting, floor, ceiling and side walls follow one another, and the later ones cover the rough
 * ends of the earlier. The picture may grow taller within limits, but the furniture keeps its
 * fixed distances from the left.
 */
import { dice, type Pen } from '../kit/canvas.ts'
import {
  alarm,
  fade,
  gold,
  light,
  line,
  mix,
  night,
  paper,
  regions,
  rose,
  shade,
  teal,
} from '../kit/palette.ts'
import { box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { paperSky, whole } from './brush.ts'
import type { StampPainters } from './draw.ts'

const { skyTop, skyBottom, far, lit, dark, odd } = regions.measuringRoom
const tape = '#FFD65C'
/**
 * The lower edge of the ceiling, measured from the top; the wall panels start here.
 */
const ceiling = 36
const wall = 12

/** A ruler as long as the room. */
function ruler(pen: Pen, width: number, y: number): void {
  // The darker strip is 2 taller than the bright one on top of it and shows below as an edge.
  fill(pen, box(0, y, width, 15), shade(tape))
  fill(pen, box(0, y, width, 13), mix(tape, paper, 0.25))
  for (let x = 4; x < width; x += 8) {
    // Marks stand 8 apart, and each sixth is long: those at 4, 52, 100 and so on.
    const isLong = (x - 4) % 48 === 0
    fill(pen, box(x, y, isLong ? 2 : 1, isLong ? 10 : 5), mix(line, tape, 0.25))
  }
}

/** Marks of how tall the visitors were. */
function heights(pen: Pen, x: number, bottom: number): void {
  // The upper edge is fixed while the lower one follows the ground, so a taller room gets a longer
  // board.
  const top = 92
  put(pen, box(x, top, 128, bottom - top, 4), paper)
  fill(pen, box(x + 5, top + 5, 118, bottom - top - 10, 2), mix(paper, skyTop, 0.35))
  // Counts upwards from the ground in steps of 12. The first mark and each fourth after it are
  // long and get a thin line across the board.
  for (let y = bottom - 12, i = 0; y > top + 12; y -= 12, i++) {
    fill(pen, box(x + 8, y, i % 4 ? 10 : 20, 2), odd)
    if (i % 4 === 0) fill(pen, box(x + 30, y, 88, 1), fade(odd, 0.35))
  }
  const grey = mix(far, dark, 0.4)
  // A single grey for all parts, without lines, so that overlapping pieces melt into one
  // silhouette.
  const outline = (shape: Shape) => fill(pen, shape, grey)
  pen.save()
  // From here on, y = 0 is the visitors' floor and up is negative. At a scale of 1.45 the hat,
  // whose top is at -57, ends about 88 above the bottom of the board, and the right edge stays
  // within its width of 128.
  pen.translate(x + 8, bottom - 5)
  pen.scale(1.45, 1.45)
  // a cat, a girl with a fish, and somebody below a hat
  outline(circle(21, -9, 8, 10))
  outline(circle(21, -22, 7, 6))
  outline(polygon(14, -23, 14, -32, 20, -27))
  outline(polygon(28, -23, 28, -32, 22, -27))
  outline(polygon(36, 0, 39, -24, 49, -24, 52, 0))
  outline(circle(44, -31, 8, 8))
  outline(polygon(38, -24, 30, -13, 38, -12, 34, -4, 42, -10))
  outline(polygon(58, 0, 60, -28, 71, -28, 74, 0))
  outline(circle(66, -34, 7.4, 7.4))
  outline(box(59, -50, 14, 14))
  outline(circle(66, -50, 10, 7))
  pen.restore()
}

function door(pen: Pen, x: number, bottom: number): void {
  put(pen, box(x - 29, bottom - 118, 58, 118, 7), dark)
  put(pen, box(x - 23, bottom - 112, 46, 112, 4), lit)
  fill(pen, box(x - 20, bottom - 109, 5, 106, 2), light(lit, 0.3))
  put(pen, box(x - 11, bottom - 98, 22, 26, 3), mix(night, dark, 0.3))
  // A gleam on the window; its corners keep 2 away from the upper and lower edge of the pane, as
  // there is no clip here.
  fill(
    pen,
    polygon(x - 8, bottom - 74, x + 2, bottom - 96, x + 6, bottom - 96, x - 4, bottom - 74),
    fade(paper, 0.3),
  )
  put(pen, box(x + 12, bottom - 56, 5, 12, 2), odd)
  put(pen, box(x - 12, bottom - 134, 24, 10, 3), dark)
  fill(pen, box(x - 9, bottom - 131, 18, 4, 1), odd)
}

/** A booth behind dark glass, with a lamp in it. */
function booth(pen: Pen, x: number, y: number, wide: number, tall: number): void {
  // The position is that of the glass; the frame reaches 9 further on each side.
  put(pen, box(x - 9, y - 9, wide + 18, tall + 18, 10), dark)
  fill(pen, box(x - 7, y - 7, wide + 14, 4, 3), light(dark, 0.3))
  const glass = box(x, y, wide, tall, 5)
  put(pen, glass, mix(night, dark, 0.3))
  // What is inside is placed by shares of the glass and may run over its edge. The desk, for one,
  // is as tall as the whole pane and starts at 0.8 of it, so without the clip it would hang far
  // below the booth.
  inside(pen, glass, () => {
    // a desk with a lamp, and a chair that has just been left
    fill(pen, circle(x + wide * 0.68, y + tall * 0.56, 62, 46), fade(gold, 0.18))
    // The smaller glow lies over the larger one, and as both are see-through the middle becomes
    // brighter.
    fill(pen, circle(x + wide * 0.68, y + tall * 0.52, 30, 22), fade(gold, 0.3))
    const inner = mix(night, dark, 0.72)
    fill(pen, box(x + wide * 0.2, y + tall * 0.8, wide * 0.66, tall), inner)
    draw(
      pen,
      curve(x + wide * 0.8, y + tall * 0.8, x + wide * 0.84, y + tall * 0.4, x + wide * 0.7, y + tall * 0.36),
      inner,
      3,
    )
    fill(
      pen,
      polygon(
        [x + wide * 0.62, y + tall * 0.48],
        [x + wide * 0.67, y + tall * 0.3],
        [x + wide * 0.74, y + tall * 0.48],
      ),
      gold,
    )
    fill(pen, box(x + wide * 0.28, y + tall * 0.4, wide * 0.17, tall * 0.34, 8), inner)
    for (let i = 0; i < 5; i++)
      fill(pen, box(x + wide * 0.5 + i * 2, y + tall * 0.78 - i * 4, 26, 3), mix(paper, dark, 0.4))
    // Two slanting reflections, each 0.06 of the width, leaning right by 0.3. They come last
    // because they lie on the glass, in front of lamp and chair.
    for (const at of [0.12, 0.24])
      fill(
        pen,
        polygon(
          [x + wide * at, y + tall],
          [x + wide * (at + 0.3), y],
          [x + wide * (at + 0.36), y],
          [x + wide * (at + 0.06), y + tall],
        ),
        fade(paper, 0.12),
      )
  })
  // Lamps below the frame, from x + 18 to x + 108. The list needs a colour for each of the six:
  // the exclamation mark only quiets the type check. The panel next to them is placed from the
  // right, so a booth narrower than about 186 would push it into the lamps.
  for (let i = 0; i < 6; i++)
    put(pen, circle(x + 18 + i * 18, y + tall + 22, 4), [odd, paper, teal, paper, gold, paper][i]!)
  put(pen, box(x + wide - 74, y + tall + 15, 66, 15, 4), dark)
  fill(pen, box(x + wide - 70, y + tall + 19, 40, 7, 2), odd)
}

/** How a yawn comes and goes. */
function chart(pen: Pen, x: number, y: number): void {
  draw(pen, polygon(x + 10, y - 14, x + 57, y - 26, x + 104, y - 14), dark, 1.4)
  put(pen, box(x, y - 14, 114, 84, 3), paper)
  fill(pen, box(x, y - 14, 114, 7, 3), shade(paper))
  for (let i = 0; i < 4; i++) fill(pen, box(x + 10, y + 4 + i * 16, 94, 1), fade(far, 0.8))
  // Three curves make one line: each starts where the one before it ended, at (50, 20) and at (68,
  // 30), and goes on in nearly the same direction.
  draw(pen, curve(x + 10, y + 54, x + 40, y + 56, x + 50, y + 20), alarm, 2.4)
  draw(pen, curve(x + 50, y + 20, x + 58, y - 4, x + 68, y + 30), alarm, 2.4)
  draw(pen, curve(x + 68, y + 30, x + 76, y + 60, x + 104, y + 56), alarm, 2.4)
  // Marks the peak, which the middle curve reaches at about (57, 10). If the curve is changed, the
  // dot has to follow by hand.
  fill(pen, circle(x + 57, y + 9, 4), rose)
}

/** Scales with a pillow on one side. */
function scales(pen: Pen, x: number, bottom: number): void {
  const metal = mix(lit, paper, 0.2)
  put(pen, box(x - 32, bottom - 8, 64, 8, 3), dark)
  put(pen, box(x - 4, bottom - 148, 8, 142, 3), metal)
  put(
    pen,
    polygon(x - 66, bottom - 130, x + 66, bottom - 152, x + 66, bottom - 145, x - 66, bottom - 123),
    metal,
  )
  put(pen, circle(x, bottom - 142, 8), odd)
  // How high the cords are tied on each side. Both values lie within the slanting beam at 62 from
  // the post, so a different slope needs different values here.
  for (const [side, high] of [
    [-1, 126],
    [1, 148],
  ] as const) {
    const at = x + side * 62
    for (const end of [-24, 24])
      draw(pen, polygon(at, bottom - high, at + end, bottom - high + 62), dark, 1.2)
    put(
      pen,
      polygon(
        [at - 30, bottom - high + 62],
        [at + 30, bottom - high + 62],
        [at + 20, bottom - high + 73],
        [at - 20, bottom - high + 73],
      ),
      metal,
    )
    if (side < 0) {
      put(pen, circle(at, bottom - high + 52, 23, 10), mix(paper, rose, 0.25))
      fill(pen, circle(at - 5, bottom - high + 49, 12, 4), paper)
    } else
      for (const [off, up, size] of [
        [-10, 0, 12],
        [6, 0, 15],
        [0, 15, 10],
      ] as const)
        put(pen, box(at + off - size / 2, bottom - high + 62 - up - size, size, size, 2), gold)
  }
}

const room = whole((pen, width, height) => {
  // The floor is one tile high, and what stands in the room ends at this line.
  const ground = height - tileSize
  const chance = dice(304)
  paperSky(pen, width, height, [skyTop, skyBottom], { sheets: 6 })
  // panels, each a little cleaner or less so
  for (let x = 0; x < width; x += 96)
    for (const [y, tall] of [
      [ceiling, 132],
      [ceiling + 132, 160],
    ] as const) {
      // Two throws for each panel: one picks the tone, the other its strength. A further throw in
      // between would change all panels after it.
      fill(pen, box(x + 2, y + 2, 92, tall - 4, 4), fade(chance() < 0.5 ? paper : far, 0.16 + chance() * 0.1))
      for (const at of [7, 87]) fill(pen, circle(x + at + 1, y + 9, 1.8), fade(dark, 0.45))
    }
  const dado = ground - 74
  // The panels stop at y = 328, and the darker band has to start there or higher, or else a strip
  // of the backdrop shows. It reaches 6 below the ground, where the floor covers it.
  fill(pen, box(0, dado, width, 80), far)
  for (let x = 0; x < width; x += 48) fill(pen, box(x, dado + 15, 1.4, 62), shade(far))
  // Comes before the furniture, so door and height board stand in front of the ruler.
  ruler(pen, width, dado)
  door(pen, 52, ground)
  heights(pen, 104, ground)
  booth(pen, 352, 100, 256, 132)
  chart(pen, 690, 124)
  scales(pen, 822, ground)
  // The skirting is drawn after the furniture and hides the lowest 6 of what stands on the ground.
  fill(pen, box(0, ground - 6, width, 6), dark)
  fill(pen, box(0, ground - 6, width, 1.6), lit)

  // the floor, and a mark at every step
  fill(pen, box(0, ground, width, tileSize), dark)
  fill(pen, box(0, ground, width, 12), shade(lit))
  fill(pen, box(0, ground, width, 9), lit)
  fill(pen, box(0, ground, width, 2.6), light(lit, 0.6))
  for (let x = 0; x < width; x += 48) {
    // With a width of 2, the mark sits in the middle of each step of 48.
    fill(pen, box(x + 23, ground + 3, 2, 6), odd)
    fill(pen, box(x + 1, ground + 14, 46, 32, 3), mix(dark, lit, x % 96 ? 0.16 : 0.26))
  }

  // the ceiling, with the rail that the line comes down from
  fill(pen, box(0, 0, width, ceiling), dark)
  for (let x = 0; x < width; x += 48)
    fill(pen, box(x + 1, 0, 46, ceiling - 10, 3), mix(dark, lit, x % 96 ? 0.12 : 0.22))
  fill(pen, box(0, ceiling - 8, width, 8), shade(lit))
  fill(pen, box(0, ceiling - 8, width, 2), light(lit, 0.4))
  for (let x = 12; x < width; x += 24) fill(pen, box(x, ceiling - 5, 10, 2), odd)
  for (const x of [0, width - wall]) {
    fill(pen, box(x, 0, wall, ground), dark)
    // The bright edge belongs on the side that faces the room: from 9.6 to 12 on the left wall,
    // and at the very start of the right one.
    fill(pen, box(x ? x : wall - 2.4, ceiling, 2.4, ground - ceiling), light(lit, 0.3))
  }
})

export const measuringRoomPainters: StampPainters = { room }
