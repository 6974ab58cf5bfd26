/*
 * Paints six sheets about sewing: a workroom in full colour, and five scenes that use nothing but
 * `page` and `ink`. Each sheet is covered whole at first and then built up from back to front. In
 * the two-colour scenes `cut` lays a page-coloured shape with an ink edge over whatever was there,
 * `solid` fills with ink, and `hatch` stands in for the tones between. `seam` gives the dashed
 * lines in both kinds, and the workroom, the house and the tea room share one rabbit outline.
 */
import { dice, type Pen } from '../kit/canvas.ts'
import {
  brass,
  gold,
  line,
  mix,
  paper,
  paperShade,
  regions,
  rose,
  shade,
  slate,
  stone,
  teal,
  wine,
} from '../kit/palette.ts'
import { along, at, box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { wayBack } from './bedrooms.ts'
import { around, whole } from './brush.ts'
import type { StampPainters } from './draw.ts'

/**
 * `page` names a colour throughout this module, so the picture exported under that key is built as
 * `ground`.
 */
const { lit, dark, odd: ivory, skyTop: page, far: ink } = regions.sewing

/** Stitches, each as long as the gap after it is wide. */
function seam(pen: Pen, path: Shape, colour: string, thick: number, long = 9): void {
  // The dash is `long` drawn and 0.7 of that skipped, so 9 and 6.3 by default. The dash belongs to
  // the pen's state, and without the restore every later line would be broken up too.
  pen.save()
  pen.setLineDash([long, long * 0.7])
  draw(pen, path, colour, thick)
  pen.restore()
}

// ---- the tailor's room: patterns hang on its wall

/** A pattern of thin paper, pinned up. */
function pattern(pen: Pen, x: number, y: number, degrees: number, shape: Shape): void {
  // The shape has to be drawn around (0, 0), since it is moved, turned and later shrunk about that
  // point. Its shadow goes down first, shifted by 4 and 5, so that the paper covers all but a rim
  // of it.
  at(pen, x, y, degrees, () => {
    pen.save()
    pen.translate(4, 5)
    fill(pen, shape, mix(lit, dark, 0.45))
    pen.restore()
    put(pen, shape, mix(paper, lit, 0.16), mix(dark, lit, 0.2))
    inside(pen, shape, () => {
      pen.save()
      // Shrinking the outline to 0.86 about the origin makes an inner seam without a second shape.
      // The stitches shrink as well: 2 thick and 6 long become 1.72 and 5.16. Where the outline
      // bends inwards the smaller copy could stray over the edge, and the clip stops it there.
      pen.scale(0.86, 0.86)
      seam(pen, shape, mix(wine, lit, 0.35), 2, 6)
      pen.restore()
    })
  })
}

/**
 * (x, y) is the head, and the needle hangs 12 below it. The head is painted last and covers the
 * needle's upper end.
 */
const pin = (pen: Pen, x: number, y: number, colour: string) => {
  draw(pen, curve(x, y, x + 3, y + 6, x + 4, y + 12), mix(stone, dark, 0.3), 1.6)
  fill(pen, circle(x, y, 3.6), colour)
}

/**
 * Spans about -96 to 60 in height around its own origin, so the ears reach much further from it
 * than the feet do. Whoever wants it centred has to shift it, as the tea room does for its frame.
 */
const rabbitShape: Shape = pen => {
  pen.beginPath()
  pen.moveTo(-34, 60)
  pen.quadraticCurveTo(-52, 10, -26, -6)
  pen.quadraticCurveTo(-34, -30, -22, -40)
  pen.quadraticCurveTo(-34, -92, -18, -96)
  pen.quadraticCurveTo(-6, -90, -6, -46)
  pen.lineTo(6, -46)
  pen.quadraticCurveTo(8, -92, 20, -96)
  pen.quadraticCurveTo(36, -88, 22, -40)
  pen.quadraticCurveTo(34, -30, 26, -6)
  pen.quadraticCurveTo(52, 10, 34, 60)
  pen.closePath()
}

const bellShape: Shape = pen => {
  pen.beginPath()
  pen.moveTo(-36, 34)
  pen.quadraticCurveTo(-26, 20, -24, -8)
  pen.quadraticCurveTo(-20, -40, 0, -42)
  pen.quadraticCurveTo(20, -40, 24, -8)
  pen.quadraticCurveTo(26, 20, 36, 34)
  pen.closePath()
}

const fishShape = polygon(-50, 0, -28, -20, 8, -22, 34, -4, 54, -20, 50, 2, 54, 22, 34, 6, 8, 20, -28, 18)

/** A customer who stands still. `wears`: the cloth. */
function dressForm(pen: Pen, x: number, floor: number, wears: string): void {
  put(pen, box(x - 3, floor - 66, 6, 60), brass)
  put(pen, polygon(x - 30, floor, x - 22, floor - 8, x + 22, floor - 8, x + 30, floor), brass)
  // The outline goes down the left side and comes back up the right with the same offsets mirrored
  // about `x`. Its hem at floor - 54 covers the top of the pole, which reaches floor - 66.
  const body: Shape = pen => {
    pen.beginPath()
    pen.moveTo(x - 7, floor - 196)
    pen.quadraticCurveTo(x - 34, floor - 184, x - 30, floor - 160)
    pen.quadraticCurveTo(x - 14, floor - 122, x - 44, floor - 54)
    pen.lineTo(x + 44, floor - 54)
    pen.quadraticCurveTo(x + 14, floor - 122, x + 30, floor - 160)
    pen.quadraticCurveTo(x + 34, floor - 184, x + 7, floor - 196)
    pen.closePath()
  }
  put(pen, box(x - 6, floor - 210, 12, 20, 4), brass)
  put(pen, body, wears)
  inside(pen, body, () => {
    // This strip is a plain box from x - 50 to x - 20. Clipped to the body, it becomes a shadow
    // that follows the curve of the left side.
    fill(pen, box(x - 50, floor - 210, 30, 170), shade(wears))
    seam(pen, along(x, floor - 200, x, floor - 50), ivory, 2, 6)
    seam(pen, along(x - 50, floor - 64, x + 50, floor - 64), ivory, 2, 6)
  })
}

function spools(pen: Pen, x: number, y: number, count: number, seed: number): void {
  // Each spool takes 26, of which 18 is the spool itself. Three of them give a shelf of 92: the
  // first starts 10 in and the last ends at 80.
  put(pen, box(x, y, count * 26 + 14, 8, 2), brass)
  const chance = dice(seed)
  for (let i = 0; i < count; i++) {
    // Within this loop `at` is a number and hides the imported helper of the same name, so nothing
    // can be turned with that helper here.
    const at = x + 10 + i * 26
    const tall = 18 + chance() * 8
    // Each spool takes two numbers from `chance`, height first and colour second. Another draw
    // between them would shift the looks of all the spools after it. The index stays within the
    // six colours as long as `chance` gives less than 1.
    const colour = [rose, teal, gold, wine, slate, ivory][Math.floor(chance() * 6)]!
    put(pen, box(at, y - tall - 6, 18, tall + 6, 2), brass)
    fill(pen, box(at + 1, y - tall - 2, 16, tall - 2), mix(colour, lit, 0.2))
    for (let up = 4; up < tall - 4; up += 4)
      fill(pen, box(at + 1, y - up - 4, 16, 1), shade(mix(colour, lit, 0.2)))
  }
}

/** A sewing machine. */
function machine(pen: Pen, x: number, floor: number): void {
  const iron = '#3E3A5C'
  put(pen, box(x - 130, floor - 92, 260, 14, 4), brass)
  // Both legs use one curve, mirrored by `side`. It is drawn 10 thick in the line colour and then
  // 6 thick in iron, which leaves an outline of 2 on either edge, so the two curves must stay the
  // same.
  for (const side of [-1, 1]) {
    draw(
      pen,
      curve(x + side * 108, floor - 80, x + side * 66, floor - 40, x + side * 112, floor - 2),
      line,
      10,
    )
    draw(
      pen,
      curve(x + side * 108, floor - 80, x + side * 66, floor - 40, x + side * 112, floor - 2),
      iron,
      6,
    )
  }
  draw(pen, circle(x + 46, floor - 40, 30), iron, 5)
  // Each bar is 60 long, the full width of the wheel, so three bars turned by 60 degrees make six
  // spokes.
  for (const turn of [0, 60, 120])
    at(pen, x + 46, floor - 40, turn, () => fill(pen, box(-30, -1.5, 60, 3), iron))
  put(pen, box(x - 62, floor - 18, 84, 7, 3), iron)
  // A single closed path: up the right side, over the arm to the head on the left, then back along
  // the underside. The space between arm and base stays outside it, so the wall shows through
  // there.
  const arm: Shape = pen => {
    pen.beginPath()
    pen.moveTo(x - 84, floor - 92)
    pen.lineTo(x + 84, floor - 92)
    pen.lineTo(x + 84, floor - 108)
    pen.lineTo(x + 62, floor - 112)
    pen.lineTo(x + 64, floor - 172)
    pen.quadraticCurveTo(x + 60, floor - 192, x + 30, floor - 190)
    pen.lineTo(x - 62, floor - 184)
    pen.quadraticCurveTo(x - 84, floor - 182, x - 84, floor - 160)
    pen.lineTo(x - 84, floor - 128)
    pen.lineTo(x - 62, floor - 128)
    pen.lineTo(x - 58, floor - 158)
    pen.lineTo(x + 22, floor - 160)
    pen.quadraticCurveTo(x + 30, floor - 128, x + 14, floor - 108)
    pen.lineTo(x - 84, floor - 104)
    pen.closePath()
  }
  put(pen, arm, iron)
  draw(pen, curve(x - 50, floor - 174, x, floor - 182, x + 44, floor - 176), gold, 2.4)
  // The needle begins at floor - 130, 2 above the lower edge of the head, so no gap shows between
  // them. Its middle is x - 74, which is also where the thread from the spool comes down.
  put(pen, box(x - 76, floor - 130, 4, 32), '#DDE2F0')
  put(pen, circle(x + 84, floor - 158, 12, 24), iron)
  put(pen, box(x + 4, floor - 214, 18, 24, 2), rose)
  draw(pen, curve(x + 12, floor - 212, x - 50, floor - 232, x - 74, floor - 184), rose, 2)
}

const workroom = whole((pen, w, h) => {
  fill(pen, box(0, 0, w, h), lit)
  // cloth on the wall, in widths
  for (let x = 0; x < w; x += 80) {
    fill(pen, box(x, 0, 26, h), mix(lit, dark, 0.1))
    seam(pen, along(x, 0, x, h), mix(lit, ivory, 0.3), 2, 10)
  }
  fill(pen, box(0, h - 62, w, 62), mix(dark, lit, 0.2))
  fill(pen, box(0, h - 66, w, 6), ivory)
  // patterns
  pattern(pen, 214, 214, -6, rabbitShape)
  pattern(pen, 356, 152, 8, bellShape)
  pattern(pen, 622, 150, -10, fishShape)
  pattern(pen, 752, 226, 7, rabbitShape)
  pattern(pen, 486, 120, 0, circle(0, 0, 44))
  // Each pin belongs to a pattern hung above, and the thread below runs through these same points
  // in the order 214, 356, 486, 622, 752. A pattern that moves needs its pin and the thread's ends
  // moved with it.
  for (const [x, y, colour] of [
    [214, 170, rose],
    [356, 120, gold],
    [622, 140, teal],
    [752, 180, wine],
    [486, 92, gold],
  ] as const)
    pin(pen, x, y, colour)
  // one thread goes through it all, and hangs loose at its end
  draw(pen, curve(214, 170, 290, 250, 356, 120), wine, 2.4)
  draw(pen, curve(356, 120, 420, 200, 486, 92), wine, 2.4)
  draw(pen, curve(486, 92, 560, 210, 622, 140), wine, 2.4)
  draw(pen, curve(622, 140, 690, 270, 752, 180), wine, 2.4)
  draw(pen, curve(752, 180, 820, 300, 800, 360), wine, 2.4)
  spools(pen, 44, 150, 3, 3)
  spools(pen, 44, 214, 3, 8)
  spools(pen, 834, 130, 3, 5)
  spools(pen, 834, 194, 3, 6)
  // a measure, over a rail
  fill(pen, box(0, 22, w, 6), brass)
  for (const [x, long, colour] of [
    [120, 70, gold],
    [146, 110, gold],
    [860, 54, rose],
    [420, 40, teal],
  ] as const) {
    put(pen, box(x, 18, 12, long, 2), colour)
    // The tape starts at y = 18 and ends at 18 + `long`, and the marks stop short of that end by
    // at least 8. The one of length 40 ends at 58 and gets marks at 26, 34 and 42.
    for (let y = 26; y < long + 10; y += 8) fill(pen, box(x, y, 6, 1.6), line)
  }
  wayBack(pen, h)
  dressForm(pen, 184, h, wine)
  dressForm(pen, 300, h, mix(teal, dark, 0.3))
  machine(pen, 512, h)
  dressForm(pen, 808, h, paperShade)
  // rolls of cloth that lean in the corner
  for (const [x, tall, colour] of [
    [896, 190, rose],
    [920, 160, gold],
    [942, 206, slate],
  ] as const)
    put(pen, box(x, h - tall, 20, tall, 6), mix(colour, dark, 0.2))
})

// ---- what was long ago, in two colours

const cut = (pen: Pen, shape: Shape, thick = 3) => {
  // The filling is what makes things solid in these scenes: it wipes out stars, hatching and edges
  // behind the shape. Whatever belongs on top of it has to be drawn afterwards.
  fill(pen, shape, page)
  draw(pen, shape, ink, thick)
}
const solid = (pen: Pen, shape: Shape) => fill(pen, shape, ink)

/** Between the two colours there are only lines. */
function hatch(pen: Pen, shape: Shape, gap: number, degrees = 45, thick = 1.6): void {
  inside(pen, shape, () => {
    // The lines turn about one fixed point, not about the shape, so areas with the same gap and
    // angle share one grid and their lines meet. At 0 degrees they lie flat, at 90 they stand
    // upright. They reach everything within 1200 of that point at any angle. `gap` must be above
    // zero, or the loop never ends.
    at(pen, 480, 300, degrees, () => {
      for (let y = -1200; y < 1200; y += gap) fill(pen, box(-1200, y, 2400, thick), ink)
    })
  })
}

const star = (pen: Pen, x: number, y: number, size: number) => {
  for (const turn of [0, 90]) at(pen, x, y, turn, () => solid(pen, box(-size, -1, size * 2, 2)))
}

const blank = (pen: Pen, w: number, h: number) => fill(pen, box(0, 0, w, h), page)

/** What one walks on: the edge of a page, hemmed. */
const ground = whole((pen, w, h) => {
  blank(pen, w, h)
  solid(pen, box(0, 0, w, 5))
  seam(pen, along(0, 15, w, 15), ink, 3, 10)
  hatch(pen, box(0, 26, w, 22), 8, 90)
  solid(pen, box(0, 48, w, h))
  seam(pen, along(0, 60, w, 60), page, 2, 10)
})

const house = whole((pen, w, h) => {
  blank(pen, w, h)
  // Every other row is shifted by 24, half a step. For y = 30, y / 48 is 0.625 and the row stays
  // put; for y = 78 it is 1.625 and the row moves.
  for (let x = 24; x < w; x += 48)
    for (let y = 30; y < h - 80; y += 48) star(pen, x + ((y / 48) % 2 < 1 ? 0 : 24), y, 3)
  solid(pen, box(0, h - 70, w, 3))
  hatch(pen, box(0, h - 67, w, 67), 12, 90, 2)
  // the night outside
  const pane = box(500, 90, 130, 190, 64)
  // A stroke lies half inside its edge, and the ink filling then covers that inner half. Outside
  // the glass this leaves 3 of page colour with 4 of ink around it.
  draw(pen, pane, ink, 14)
  draw(pen, pane, page, 6)
  solid(pen, pane)
  inside(pen, pane, () => {
    fill(pen, circle(586, 150, 26), page)
    // An ink disc, a little smaller and set up and to the left, eats into the pale one and leaves
    // a crescent at the lower right.
    solid(pen, circle(574, 144, 23))
    for (const [x, y] of [
      [524, 190],
      [552, 234],
      [604, 214],
      [530, 130],
      [588, 256],
    ] as const)
      fill(pen, circle(x, y, 2.4), page)
  })
  draw(pen, along(565, 90, 565, 280), page, 5)
  draw(pen, along(500, 190, 630, 190), page, 5)
  // a wardrobe, wide open
  cut(pen, box(588, h - 252, 132, 252, 6), 4)
  solid(pen, box(600, h - 236, 108, 226, 3))
  for (const [x, long] of [
    [616, 150],
    [644, 180],
    [674, 134],
  ] as const) {
    cut(pen, polygon(x - 12, h - 204, x + 12, h - 204, x + 18, h - 204 + long, x - 18, h - 204 + long), 2)
    draw(pen, curve(x, h - 204, x + 6, h - 222, x - 2, h - 224), page, 2)
  }
  draw(pen, along(604, h - 224, 704, h - 224), page, 3)
  cut(pen, polygon(720, h - 248, 764, h - 234, 764, h + 4, 720, h), 4)
  // The door's corners are given twice, once for the shape and once for its shading, and have to
  // change together.
  hatch(pen, polygon(720, h - 248, 764, h - 234, 764, h + 4, 720, h), 9, -20)
  // a clock that has stopped
  cut(pen, polygon(426, h - 250, 456, h - 284, 486, h - 250), 4)
  cut(pen, box(428, h - 250, 56, 250, 3), 4)
  cut(pen, circle(456, h - 216, 21), 4)
  draw(pen, along(456, h - 230, 456, h - 216, 446, h - 208), ink, 3)
  solid(pen, box(442, h - 176, 28, 120, 3))
  fill(pen, circle(456, h - 84, 9), page)
  draw(pen, along(456, h - 172, 456, h - 84), page, 2)
  // a bed, and a lamp that is lit
  solid(pen, box(96, h - 150, 12, 150, 4))
  solid(pen, box(332, h - 96, 12, 96, 4))
  cut(pen, box(108, h - 58, 224, 34, 6), 4)
  cut(pen, box(114, h - 84, 66, 30, 13), 4)
  cut(pen, box(176, h - 76, 156, 46, 10), 4)
  // Two hatchings at opposite angles cross into a quilt of diamonds.
  hatch(pen, box(176, h - 76, 156, 46, 10), 12, 45, 2)
  hatch(pen, box(176, h - 76, 156, 46, 10), 12, -45, 2)
  draw(pen, along(64, h - 4, 64, h - 176), ink, 5)
  cut(pen, polygon(38, h - 172, 52, h - 214, 76, h - 214, 90, h - 172), 4)
  for (const [x, to] of [
    [30, 6],
    [64, 64],
    [98, 122],
  ] as const)
    seam(pen, along(x, h - 160, to, h - 110), ink, 2, 6)
  // a rabbit that isn't sewn yet
  at(pen, 856, h - 320, 8, () => {
    // Only stitches are drawn, with no `cut` beneath, so the wall's stars show through the rabbit.
    seam(pen, rabbitShape, ink, 3, 7)
    solid(pen, circle(0, -112, 4))
  })
  cut(pen, box(812, h - 74, 120, 10, 3), 4)
  for (const x of [824, 914]) solid(pen, box(x, h - 64, 7, 64))
  cut(pen, box(840, h - 92, 56, 17, 2), 3)
})

const roofs = whole((pen, w, h) => {
  blank(pen, w, h)
  const chance = dice(360)
  // Stars start at x = 210, beyond the tailor's wall, which ends at 198. Those that land on the
  // moon vanish when it is cut out.
  for (let i = 0; i < 40; i++) star(pen, 210 + chance() * (w - 220), 10 + chance() * 200, 2 + chance() * 4)
  // the moon, very near
  cut(pen, circle(700, 110, 74), 4)
  hatch(pen, circle(700, 110, 74), 7, 30)
  // The whole moon was hatched, and this disc clears all but a crescent at the lower right. Its
  // centre lies 26 from the moon's and its radius is 62; together that is 88, more than 74, so it
  // also breaks the outline at the upper left. The next line draws that again.
  fill(pen, circle(676, 100, 62), page)
  draw(pen, circle(700, 110, 74), ink, 4)
  for (const x of [658, 692]) draw(pen, curve(x - 9, 92, x, 101, x + 9, 92), ink, 3)
  solid(pen, circle(678, 122, 5, 6))
  // everybody is asleep
  const floor = h - 60
  for (const [x, wide, up, style] of [
    [208, 150, 44, 0],
    [330, 120, 26, 1],
    [430, 170, 50, 2],
    [580, 130, 22, 0],
    [690, 150, 46, 1],
    [820, 160, 30, 2],
  ] as const) {
    const roof = polygon(x - 8, floor, x + wide / 2, floor - up, x + wide + 8, floor)
    // The houses overlap, as the first ends at 358 and the second starts at 330, so the later ones
    // stand in front. The walls go 10 below the sheet, which keeps their bottom edge out of sight.
    cut(pen, box(x, floor, wide, 70), 4)
    solid(pen, box(x + wide * 0.24, floor + 16, 16, 22, 2))
    solid(pen, box(x + wide * 0.64, floor + 16, 16, 22, 2))
    // The chimney comes before the roof, so the slope hides its foot.
    cut(pen, box(x + wide * 0.68, floor - up - 4, 14, up, 1), 3)
    cut(pen, roof, 4)
    hatch(pen, roof, 8, [0, 45, -45][style]!, 2)
  }
  // a cat on a chimney
  solid(pen, circle(492, floor - 52, 15, 8))
  solid(pen, circle(478, floor - 58, 7))
  solid(pen, polygon(472, floor - 62, 474, floor - 71, 480, floor - 64, 485, floor - 70, 485, floor - 60))
  // The smoke rises from the fifth house: its chimney starts at 690 + 0.68 * 150 = 792 and its top
  // is at floor - 50. It has to move along with that house.
  seam(pen, curve(794, floor - 56, 812, floor - 90, 790, floor - 124), ink, 3, 6)
  // the tailor's house, whose window is lit
  cut(pen, box(30, 96, 168, h, 4), 4)
  hatch(pen, box(30, 96, 34, h), 7, 90)
  const gable = polygon(14, 104, 114, 14, 214, 104)
  cut(pen, gable, 4)
  hatch(pen, gable, 9, 0, 2)
  // The window is 84 wide with corners of 42, so its top is a half circle around (120, 210). The
  // rays below turn about that same point and start 66 from it, 24 beyond the glass.
  cut(pen, box(78, 168, 84, 120, 42), 6)
  solid(pen, box(66, 286, 108, 9, 2))
  draw(pen, along(120, 170, 120, 286), ink, 4)
  draw(pen, along(78, 226, 162, 226), ink, 4)
  for (const turn of [-56, -28, 0, 28, 56])
    at(pen, 120, 210, turn, () => seam(pen, along(0, -66, 0, -96), ink, 3, 7))
  // the tailor's sign
  draw(pen, along(198, 130, 250, 130), ink, 5)
  // The string starts 32 above this point, at about y = 130, the height of the bar it hangs from.
  at(pen, 232, 162, 8, () => {
    draw(pen, along(0, -32, 0, -22), ink, 2)
    solid(pen, polygon(-4, -22, 4, -22, 0, 34))
    fill(pen, circle(0, -14, 1.4, 5), page)
  })
})

/** Needles as high as pillars, and cloth between them: again and again. */
const chains = whole((pen, w, h) => {
  blank(pen, w, h)
  const chance = dice(361)
  // Four drapes of 240 make 960 in all, and an even number of them keeps the two kinds alternating
  // where the last meets the first. Nothing in here draws from `chance`, so it paints the same
  // however often it is run; the loose pages, which do, stay outside.
  around(pen, w, () => {
    for (const [i, x] of [0, 240, 480, 720].entries()) {
      const drape: Shape = pen => {
        pen.beginPath()
        pen.moveTo(x, 0)
        pen.lineTo(x + 240, 0)
        pen.lineTo(x + 240, 40)
        // The middle of the hem hangs halfway between its ends and the control point: at 115 for
        // even drapes and 135 for odd ones. The seam below repeats this curve 16 lower and needs
        // the same numbers.
        pen.quadraticCurveTo(x + 120, 190 + (i % 2) * 40, x, 40)
        pen.closePath()
      }
      cut(pen, drape, 4)
      hatch(pen, drape, i % 2 ? 11 : 15, i % 2 ? 45 : -45, 2)
      pen.save()
      pen.translate(0, 16)
      seam(pen, curve(x, 40, x + 120, 190 + (i % 2) * 40, x + 240, 40), ink, 3, 9)
      pen.restore()
    }
    // The needles come after all the drapes, so that each covers the line where two of them meet.
    for (const x of [0, 240, 480, 720]) {
      cut(pen, polygon(x - 13, -4, x + 13, -4, x + 9, h - 60, x, h, x - 9, h - 60), 4)
      solid(pen, circle(x, 44, 3.6, 26))
      hatch(pen, polygon(x + 2, 80, x + 13, 80, x + 9, h - 60, x, h), 8, 0)
    }
  })
  // loose pages
  for (let i = 0; i < 9; i++) {
    const x = 60 + i * 100 + chance() * 30
    const sheet = box(-17, -23, 34, 46, 2)
    at(pen, x, 190 + chance() * 90, -24 + chance() * 48, () => {
      cut(pen, sheet, 3)
      // Pages 0, 3 and 6 stay empty. The others get five lines of writing, 14, 18, 22, 14 and 18
      // long.
      if (i % 3) for (let y = -14; y < 18; y += 7) solid(pen, box(-11, y, 14 + ((y + 14) % 3) * 4, 2))
    })
  }
})

const teaRoom = whole((pen, w, h) => {
  blank(pen, w, h)
  // Stripes of 20 repeat every 48, but the lines in them keep one grid of 7 across the sheet, so
  // the stripes don't all begin at the same place in it.
  for (let x = 0; x < w; x += 48) hatch(pen, box(x, 0, 20, h - 50), 7, 90, 1.4)
  solid(pen, box(0, h - 50, w, 4))
  hatch(pen, box(0, h - 46, w, 46), 12, 0, 2)
  // curtains
  cut(pen, box(196, 24, 120, 126, 4), 5)
  solid(pen, box(204, 32, 104, 110))
  fill(pen, circle(276, 66, 15), page)
  // 256 is the middle of the window, and `side` mirrors the cloth about it. The curtains come
  // after the moon and the frame, so they hang in front of both.
  for (const side of [-1, 1]) {
    const cloth = polygon(
      [256 + side * 80, 14, 256 + side * 14, 14],
      [256 + side * 44, 96, 256 + side * 52, 168, 256 + side * 84, 168],
    )
    cut(pen, cloth, 4)
    hatch(pen, cloth, 9, 90, 2)
  }
  // cups, by size
  solid(pen, box(388, 92, 110, 5))
  // Only the rim moves with the size, from 82 for the first cup to 76 for the last. The bases stay
  // at 90, just above the shelf.
  for (const [i, size] of [8, 10, 12, 14].entries())
    cut(
      pen,
      polygon(
        [396 + i * 26 - 2, 90 - size],
        [396 + i * 26 + 18, 90 - size],
        [396 + i * 26 + 14, 90],
        [396 + i * 26 + 2, 90],
      ),
      3,
    )
  // a table for two
  cut(
    pen,
    polygon(
      [484, h - 66],
      [620, h - 66],
      [634, h - 22],
      [606, h - 32],
      [580, h - 20],
      [552, h - 32],
      [524, h - 20],
      [498, h - 32],
      [470, h - 22],
    ),
    4,
  )
  seam(pen, along(486, h - 44, 620, h - 44), ink, 3, 8)
  for (const x of [500, 600]) solid(pen, box(x, h - 28, 7, 28))
  // The pot is 18 high from its middle at h - 84, so it rests on the table's edge at h - 66.
  cut(pen, circle(552, h - 84, 22, 18), 4)
  solid(pen, circle(552, h - 104, 5))
  draw(pen, curve(572, h - 86, 590, h - 88, 592, h - 104), ink, 6)
  draw(pen, curve(531, h - 94, 514, h - 88, 532, h - 76), ink, 4)
  for (const x of [500, 610]) cut(pen, polygon(x - 9, h - 80, x + 9, h - 80, x + 6, h - 67, x - 6, h - 67), 3)
  seam(pen, curve(500, h - 84, 490, h - 98, 502, h - 112), ink, 2, 5)
  seam(pen, curve(610, h - 84, 620, h - 98, 608, h - 112), ink, 2, 5)
  // one chair has four cushions
  for (const [i, y] of [12, 24, 36, 48].entries()) {
    cut(pen, box(400 - i * 2, h - y, 66 + i * 4, 12, 6), 3)
    if (i % 2) hatch(pen, box(400 - i * 2, h - y, 66 + i * 4, 12, 6), 7)
  }
  // the pattern of a rabbit in a frame, sewn
  at(pen, 816, 78, 0, () => {
    cut(pen, box(-50, -50, 100, 100, 3), 5)
    // At half size the rabbit reaches from -48 to 30, and the shift of 9 makes that -39 to 39,
    // centred in the frame. The shift comes before the scaling, or it would be halved too.
    pen.translate(0, 9)
    pen.scale(0.5, 0.5)
    seam(pen, rabbitShape, ink, 4, 10)
  })
})

export const sewingPainters: StampPainters = { workroom, page: ground, house, roofs, chains, tea: teaRoom }
