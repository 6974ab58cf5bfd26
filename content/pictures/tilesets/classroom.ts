/*
 * Paints a school in a tower: the wall of the classroom, the hall with its throne and furniture, a
 * podium and the marble ground. `whole` wraps the painters of full backgrounds, `thing` the single
 * objects, and the small functions between them draw windows, owls or shelves at a given place.
 * The hall's great window is cut open, and the sky for it is a picture of its own. Stars, stones
 * and books are scattered by seeded `dice`, so an added or dropped call shifts all that follows
 * from the same dice. Many places are fixed for backgrounds 960 pixels wide.
 */
import { dice, type Pen } from '../kit/canvas.ts'
import {
  brass,
  elements,
  gold,
  ink,
  light,
  line,
  mix,
  night,
  paper,
  paperShade,
  regions,
  rose,
  shade,
  slate,
  wine,
} from '../kit/palette.ts'
import {
  at,
  box,
  circle,
  curve,
  draw,
  fill,
  inside,
  letterZ,
  polygon,
  put,
  type Shape,
} from '../kit/shapes.ts'
import { halo, hole, thing, whole } from './brush.ts'
import type { StampPainters } from './draw.ts'
import { type EarthPainter, earthOf, earthPainters } from './terrain.ts'

const { skyTop, skyBottom, far, lit, dark, odd: candle } = regions.classroom
const oak = '#6E4450'
const moon = '#FFF0B8'
/**
 * Five colours in the order of `elements`. Five is also written out below: in the columns of the
 * blackboard, the flags, the loose books and, together with two more colours, the seven of the
 * bookcase.
 */
const subjects = Object.values(elements)

/** A window that ends in a point, as all do in this tower. */
export const pointed =
  (x: number, y: number, w: number, h: number): Shape =>
  pen => {
    // The shoulders lie at 0.62 of the width, so the arch depends on the width alone: 60 across
    // puts them about 37 below the tip. `h` has to be more than that, or the sides would run
    // upwards.
    pen.beginPath()
    pen.moveTo(x, y + h)
    pen.lineTo(x, y + w * 0.62)
    pen.quadraticCurveTo(x, y + w * 0.2, x + w / 2, y)
    pen.quadraticCurveTo(x + w, y + w * 0.2, x + w, y + w * 0.62)
    pen.lineTo(x + w, y + h)
    pen.closePath()
  }

function nightSky(pen: Pen, x: number, y: number, w: number, h: number, seed: number): void {
  const bands = 6
  // Each band is one pixel too tall, so that no seam shows; the next one covers the surplus.
  // Dividing by bands - 1 gives the first band pure `skyTop` and the last pure `skyBottom`.
  for (let i = 0; i < bands; i++)
    fill(pen, box(x, y + (h * i) / bands, w, h / bands + 1), mix(skyTop, skyBottom, i / (bands - 1)))
  const chance = dice(seed)
  // One star for every 260 square pixels: 60 by 168 gives 39. They keep to the upper four fifths,
  // and about one in five is larger.
  for (let i = 0; i < (w * h) / 260; i++)
    fill(pen, circle(x + chance() * w, y + chance() * h * 0.8, chance() < 0.2 ? 1.7 : 0.9), paper)
}

/** With leads across the panes. */
function window(pen: Pen, x: number, y: number, w: number, h: number, seed: number): void {
  // The frame reaches 7 beyond the pane on each side and 3 below it. The sill is put last and
  // covers that lower edge.
  put(pen, pointed(x - 7, y - 9, w + 14, h + 12), lit)
  const pane = pointed(x, y, w, h)
  put(pen, pane, skyTop)
  // Sky and leads are drawn as for a rectangle, and the clip cuts them to the arch. The leads
  // follow the sky, which would otherwise paint them over.
  inside(pen, pane, () => {
    nightSky(pen, x, y, w, h, seed)
    for (let i = 1; i < 3; i++)
      draw(pen, curve(x + (w * i) / 3, y, x + (w * i) / 3, y + h / 2, x + (w * i) / 3, y + h), dark, 2)
    // Starts at the shoulders and goes on every 34: a window of 60 by 168 gets four bars, the last
    // about 139 down.
    for (let at = y + w * 0.62; at < y + h; at += 34)
      draw(pen, curve(x, at, x + w / 2, at, x + w, at), dark, 2)
  })
  put(pen, box(x - 12, y + h, w + 24, 7, 2), light(lit, 0.15))
}

/**
 * The rounding is half the thickness, so a stroke has round ends like chalk.
 */
export const chalk = (pen: Pen, x: number, y: number, long: number, colour = paperShade) =>
  fill(pen, box(x, y, long, 1.6, 0.8), colour)

/** The timetable with its five lessons. */
function blackboard(pen: Pen, x: number, y: number, w: number, h: number): void {
  put(pen, box(x - 8, y - 8, w + 16, h + 16, 4), oak)
  fill(pen, box(x - 6, y - 6, w + 12, 2), light(oak, 0.3))
  put(pen, box(x, y, w, h), mix(night, '#2F4A3C', 0.62))
  const column = w / 5
  subjects.forEach((colour, i) => {
    const left = x + i * column
    // No line before the first column, where the frame is already.
    if (i) fill(pen, box(left, y + 8, 1, h - 16), mix(slate, paper, 0.3))
    fill(pen, circle(left + column / 2, y + 17, 7), colour)
    fill(pen, circle(left + column / 2, y + 17, 3), paper)
    // Dice of its own for each column, so changing the rows of one leaves the others as they are.
    const chance = dice(i + 4)
    // A stroke is at least 12 long. At a width of 272 a column has 54.4, so the longest ends about
    // 45 from its left edge, short of the next line. Rows 0 and 3 take the colour of the subject.
    for (let row = 0; row < 6; row++)
      chalk(pen, left + 7, y + 33 + row * 13, 12 + chance() * (column - 28), row % 3 ? paperShade : colour)
  })
  // a drawing of the teacher
  draw(pen, circle(x + w - 15, y + h - 17, 6), paper, 1.2)
  draw(pen, polygon(x + w - 25, y + h - 24, x + w - 15, y + h - 29, x + w - 5, y + h - 24), paper, 1.2)
  put(pen, box(x - 8, y + h + 8, w + 16, 6, 2), light(oak, 0.12))
  // Pieces of chalk, 3 high from y + h + 5, so they lie exactly on the ledge that begins at y + h
  // + 8.
  for (const [at, colour] of [
    [20, paper],
    [38, rose],
    [w - 40, elements.water],
  ] as const)
    fill(pen, box(x + at, y + h + 5, 9, 3, 1), colour)
}

export function bookcase(pen: Pen, x: number, y: number, w: number, h: number, seed: number): void {
  put(pen, box(x, y, w, h, 3), oak)
  const chance = dice(seed)
  // Shelves are about 40 high, rounded to fill the case: 196 gives five, one every 38, with 31 of
  // room for the books. A case lower than 20 would get none.
  const rows = Math.round(h / 40)
  for (let row = 0; row < rows; row++) {
    const top = y + 6 + (row * (h - 6)) / rows
    const tall = (h - 6) / rows - 7
    fill(pen, box(x + 5, top, w - 10, tall), shade(oak, 2))
    // The step is at the end of the body, because it depends on how wide the book turned out. A
    // width of 92 lets the last one start at x + 77 at the latest; with the greatest width of 10
    // it ends at x + 87, where the back of the shelf ends too.
    for (let at = x + 7; at < x + w - 14; ) {
      const wide = 5 + Math.floor(chance() * 6)
      const high = tall * (0.6 + chance() * 0.34)
      const colour = mix([...subjects, wine, slate][Math.floor(chance() * 7)]!, dark, 0.42)
      // About one place in ten stays empty. The width still counts, so a gap is left and the loop
      // moves on.
      if (chance() > 0.1) {
        fill(pen, box(at, top + tall - high, wide, high), colour)
        fill(pen, box(at + 1, top + tall - high + 4, wide - 2, 1.4), light(colour, 0.35))
      }
      at += wide + 1
    }
  }
}

export function sconce(pen: Pen, x: number, y: number): void {
  // The glow is mixed from `far`, the colour of the schoolroom's wall, and would show as a disc on
  // a wall of another colour. The larger, fainter circle has to come first.
  fill(pen, circle(x, y - 12, 25), mix(far, candle, 0.1))
  fill(pen, circle(x, y - 12, 16), mix(far, candle, 0.2))
  draw(pen, curve(x, y + 12, x - 10, y + 8, x, y), brass, 3)
  put(pen, box(x - 3, y - 8, 6, 10, 1), paper)
  put(pen, circle(x, y - 13, 2.8, 4.6), candle)
}

const schoolWall = whole((pen, w, h) => {
  const panel = h - 84
  pen.fillStyle = far
  pen.fillRect(0, 0, w, h)
  // stone by stone, some lighter
  const chance = dice(18)
  // Stones of 50 by 24 in a grid of 52 by 26, which leaves joints of 2 in the wall's own colour.
  // Every other row starts half a stone further left, so that the joints do not line up.
  for (let y = 24, row = 0; y < panel; y += 26, row++)
    for (let x = row % 2 ? -26 : 0; x < w; x += 52)
      fill(pen, box(x + 1, y + 1, 50, 24, 3), mix(far, chance() < 0.2 ? lit : dark, 0.12 + chance() * 0.16))
  // Windows, bookcases, blackboard and lights are mirrored about 480: the left window starts at
  // 96, and the right one ends at 864, which is 96 short of 960.
  for (const [x, seed] of [
    [96, 3],
    [804, 8],
  ] as const)
    window(pen, x, 96, 60, 168, seed)
  bookcase(pen, 196, 150, 92, 196, 5)
  bookcase(pen, 672, 150, 92, 196, 9)
  blackboard(pen, 344, 96, 272, 118)
  for (const x of [316, 644]) sconce(pen, x, 150)
  // a flag for each element
  for (let i = 0; i < 20; i++) {
    // Twenty pieces of 48 make 960. Each string starts where the last one ended, and its flag
    // hangs in the middle with the right half shaded like a fold.
    const x = i * 48
    draw(pen, curve(x, 34, x + 24, 46, x + 48, 34), line, 1.6)
    const colour = mix(subjects[i % 5]!, far, 0.18)
    fill(pen, polygon(x + 14, 40, x + 34, 40, x + 24, 62), colour)
    fill(pen, polygon(x + 24, 40, x + 34, 40, x + 24, 62), shade(colour))
  }
  // Painted after the stones, because their lowest row may reach below `panel`. The rectangle runs
  // past the bottom, where the canvas cuts it off.
  pen.fillStyle = oak
  pen.fillRect(0, panel, w, h)
  for (let x = 0; x < w; x += 48) {
    fill(pen, box(x + 6, panel + 16, 36, 56, 3), shade(oak))
    fill(pen, box(x + 9, panel + 19, 30, 50, 2), mix(oak, shade(oak), 0.5))
  }
  fill(pen, box(0, panel - 4, w, 7), light(oak, 0.22))
  fill(pen, box(0, panel + 3, w, 2), shade(oak, 2))
  fill(pen, box(0, 0, w, 26), shade(far, 2))
})

/** Boards on a wall with arches; letters z come out of one of them. */
const podium = whole((pen, w, h) => {
  pen.fillStyle = dark
  pen.fillRect(0, 0, w, h)
  const chance = dice(81)
  for (let y = 20, row = 0; y < h; y += 20, row++)
    for (let x = row % 2 ? -24 : 0; x < w; x += 48)
      fill(pen, box(x + 1, y + 1, 46, 18, 2), mix(dark, chance() < 0.5 ? far : lit, chance() * 0.24))
  for (let i = 0; i < 5; i++) {
    // Centres at 96, 288, 480, 672 and 864: a full step between arches and half a step at either
    // end.
    const x = 96 + i * 192
    put(pen, pointed(x - 37, 27, 74, 140), mix(dark, lit, 0.4))
    const hollow = pointed(x - 29, 38, 58, 140)
    put(pen, hollow, shade(dark, 2))
    // The fourth arch has no owl to be seen, only its snoring. The letters grow from 6 to 10 as
    // they rise and drift to the right.
    if (i !== 3) owl(pen, x, 92, subjects[i]!)
    else
      for (const [dx, y, size] of [
        [-8, 106, 6],
        [2, 86, 8],
        [10, 64, 10],
      ] as const)
        draw(pen, letterZ(x + dx, y, size), mix(lit, paper, 0.4), 2.2)
  }
  // the boards, lit from above
  fill(pen, box(0, 0, w, 17), oak)
  for (let x = 0; x < w; x += 64) {
    fill(pen, box(x, 0, 62, 9), light('#9C6B57', 0.06))
    fill(pen, box(x, 0, 62, 2.4), light('#C98B5E', 0.3))
    for (const nail of [5, 55]) fill(pen, circle(x + nail, 5.6, 1), shade(oak))
  }
  fill(pen, box(0, 15, w, 3), shade(oak, 2))
})

/** An owl of stone, asleep. */
export function owl(pen: Pen, x: number, y: number, colour: string): void {
  // Eyes, ears and body are built around (x, y), which lies between the eyes and not in the middle
  // of the bird. It reaches from y - 19 up at the ears to the ledge that ends at y + 35.
  const stone = mix(lit, dark, 0.35)
  put(pen, circle(x, y + 8, 17, 21), stone)
  put(
    pen,
    polygon(x - 14, y - 4, x - 13, y - 19, x - 4, y - 11, x + 4, y - 11, x + 13, y - 19, x + 14, y - 4),
    stone,
  )
  fill(pen, circle(x, y + 15, 9, 12), light(stone, 0.16))
  for (const side of [-1, 1]) {
    fill(pen, circle(x + side * 6.4, y - 2, 6), light(stone, 0.24))
    draw(pen, curve(x + side * 3, y - 2, x + side * 6.4, y + 2.6, x + side * 10, y - 2), line, 1.6)
  }
  // The only place where the colour passed in is used. It is what tells the owls apart.
  fill(pen, polygon(x - 2.4, y + 1, x + 2.4, y + 1, x, y + 6), mix(colour, stone, 0.3))
  // The body ends at y + 29 and the ledge starts at y + 28, so it has to come last to seat the
  // owl.
  put(pen, box(x - 22, y + 28, 44, 7, 2), mix(dark, lit, 0.5))
}

const hallWall = whole((pen, w, h) => {
  const floor = 484
  const wall = mix(wine, night, 0.72)
  pen.fillStyle = wall
  pen.fillRect(0, 0, w, h)
  for (let x = 0; x < w; x += 60) {
    fill(pen, box(x, 0, 30, floor), mix(wall, night, 0.3))
    for (let y = 30; y < floor - 110; y += 52) {
      // Every other column is set 26 lower, half of the 52 between two ornaments: one starts at
      // 30, the next at 56.
      const [cx, cy] = [x + 15, y + ((x / 60) % 2) * 26]
      fill(
        pen,
        polygon(cx - 9, cy, cx, cy - 4, cx + 9, cy, cx + 4, cy + 3, cx, cy + 8, cx - 4, cy + 3),
        mix(wall, rose, 0.1),
      )
    }
  }
  // the great window, with the moon behind it
  const middle = w / 2
  put(pen, pointed(middle - 152, 62, 304, floor - 100), mix(wall, lit, 0.35))
  // through it one sees the sky, which is a picture of its own
  const pane = pointed(middle - 136, 82, 272, floor - 132)
  // The order matters here. The pane is painted, `hole` then opens it, and only afterwards come
  // the bars, which would otherwise be cut away with it.
  put(pen, pane, skyTop)
  hole(pen, pane)
  inside(pen, pane, () => {
    for (const x of [-68, 0, 68])
      draw(pen, curve(middle + x, 60, middle + x, 300, middle + x, floor), mix(wall, night, 0.4), 4)
    for (const y of [170, 262, 354])
      draw(pen, curve(middle - 140, y, middle, y, middle + 140, y), mix(wall, night, 0.4), 4)
  })
  // curtains
  for (const side of [-1, 1])
    for (let fold = 0; fold < 4; fold++) {
      // Fold 0 hangs 176 from the middle and fold 3 only 131, so the innermost lies on top and
      // just covers the pane's edge at 136. Further down each fold swings outwards by 3 times its
      // number.
      const x = middle + side * (176 - fold * 15)
      const cloth = fold % 2 ? wine : shade(wine)
      fill(
        pen,
        polygon(
          [x - 10, 48],
          [x + 10, 48],
          [x + 9 + side * fold * 3, floor - 22],
          [x - 9 + side * fold * 3, floor - 22],
        ),
        mix(cloth, night, 0.35),
      )
    }
  fill(pen, box(middle - 208, 38, 416, 13, 5), mix(brass, night, 0.3))
  for (const x of [60, 238, 722, 900]) pillar(pen, x, floor)
  // portraits of bats, hung upside down
  for (const [x, seed] of [
    [149, 0],
    [811, 1],
  ] as const)
    relative(pen, x, 236, seed)
  // The panelling covers the lowest 44 pixels of wall, curtains and pillars. That is why the
  // pillars get their feet only after it, at the same four places.
  const panel = mix(wall, night, 0.5)
  fill(pen, box(0, floor - 44, w, h), panel)
  fill(pen, box(0, floor - 47, w, 5), mix(wall, lit, 0.35))
  for (let x = 0; x < w; x += 60) fill(pen, box(x + 8, floor - 34, 44, 26, 2), mix(panel, wall, 0.5))
  for (const x of [60, 238, 722, 900]) put(pen, box(x - 25, floor - 26, 50, 26, 2), mix(dark, night, 0.3))
})

/** Behind the hall's window. What hides the moon drifts between the two. */
const hallSky = whole((pen, w, h) => {
  // The hall takes its middle from its width in the same way. The moon stands in the window only
  // while both pictures are equally wide and lie on top of each other.
  const middle = w / 2
  nightSky(pen, 0, 0, w, h, 12)
  const full = 178
  // From the outside inwards, 88, then 72, then the moon itself with 57: each circle covers the
  // middle of the one before.
  for (const [radius, strength] of [
    [88, 0.16],
    [72, 0.3],
  ] as const)
    fill(pen, circle(middle, full, radius), mix(skyTop, moon, strength))
  fill(pen, circle(middle, full, 57), moon)
  for (const [x, y, size] of [
    [-22, -20, 11],
    [16, 22, 14],
    [24, -18, 7],
    [-12, 26, 6],
  ] as const)
    fill(pen, circle(middle + x, full + y, size), shade(moon))
  for (const [x, y, size] of [
    [-120, 330, 46],
    [-60, 350, 60],
    [20, 356, 54],
    [96, 340, 50],
  ] as const)
    fill(pen, circle(middle + x, y, size, size * 0.6), mix(skyBottom, far, 0.5))
})

function pillar(pen: Pen, x: number, floor: number): void {
  const stone = mix(dark, night, 0.3)
  put(pen, box(x - 17, 0, 34, floor), stone)
  fill(pen, box(x - 13, 0, 6, floor), mix(stone, lit, 0.35))
  fill(pen, box(x + 6, 0, 10, floor), shade(stone))
  put(pen, box(x - 25, 58, 50, 13, 3), mix(stone, lit, 0.2))
}

function relative(pen: Pen, x: number, y: number, seed: number): void {
  draw(pen, polygon(x - 18, y - 52, x, y - 68, x + 18, y - 52), brass, 1.6)
  put(pen, circle(x, y, 37, 50), mix(brass, night, 0.2))
  const canvas = circle(x, y, 29, 42)
  put(pen, canvas, mix(night, lit, 0.25))
  // The tips of the wings reach y - 44, beyond the oval of 29 by 42, and are cut off at the frame.
  inside(pen, canvas, () => {
    // upside down
    const fur = seed ? '#7A5C78' : '#5C4A6E'
    fill(
      pen,
      polygon(x - 24, y - 44, x, y - 30, x + 24, y - 44, x + 17, y + 12, x, y + 2, x - 17, y + 12),
      shade(fur),
    )
    fill(pen, circle(x, y + 12, 13, 12), fur)
    for (const side of [-1, 1]) {
      fill(pen, polygon(x + side * 11, y + 14, x + side * 13, y + 32, x + side * 2, y + 22), fur)
      // The closed lids bend upwards here, while those of the owl bend downwards: this sleeper
      // hangs head down.
      draw(pen, curve(x + side * 8, y + 12, x + side * 5, y + 8, x + side * 2, y + 12), paper, 1.4)
    }
  })
}

/** Marble in two colours, edge on; below it old stone. */
const marble: EarthPainter = piece =>
  earthOf(piece, (pen, chance, surface) => {
    const stone = mix(dark, night, 0.45)
    // Two pixels too large on each side of a 48-pixel tile, so that no gap shows at its edges.
    fill(pen, box(-2, -2, 52, 52), stone)
    for (let row = 0; row < 2; row++)
      for (let i = 0; i < 3; i++)
        fill(
          pen,
          box(i * 24 - (row % 2) * 12 + 1, row * 24 + 1, 22, 22, 2),
          mix(stone, chance() < 0.4 ? far : night, 0.1 + chance() * 0.22),
        )
    // Without a surface the piece lies deeper in the ground and stays plain stone.
    if (!surface) return
    for (const [x, tone] of [
      [0, paperShade],
      [24, wine],
    ] as const) {
      // Measured at the middle of each slab, at 12 and at 36. On a slope both therefore stay level
      // and form a step.
      const top = surface(x + 12)
      const tile = mix(tone, night, 0.42)
      fill(pen, box(x, top, 24, 12), tile)
      fill(pen, box(x, top, 24, 3), mix(tone, night, 0.16))
    }
    fill(pen, box(-2, surface(24) + 12, 52, 3), shade(stone, 2))
  })

function door(pen: Pen, w: number, h: number): void {
  // Frame and leaf are as high as the stamp but start lower, at 6 and 20. Their lower edges fall
  // outside, and the door seems to stand on the ground.
  put(pen, pointed(6, 6, w - 12, h), lit)
  const leaf = pointed(15, 20, w - 30, h)
  put(pen, leaf, oak)
  inside(pen, leaf, () => {
    for (let x = 15; x < w - 14; x += 15) fill(pen, box(x, 0, 2, h), shade(oak))
    for (const y of [72, h - 36]) fill(pen, box(0, y, w, 7), mix(slate, night, 0.3))
  })
  put(pen, circle(w - 28, h * 0.62, 4.4), candle)
  // Inside, (0, 0) is the middle of the sheet, so paper and writing tilt together.
  at(pen, w / 2, 106, 4, () => {
    put(pen, box(-19, -9, 38, 19, 2), paper)
    chalk(pen, -14, -4, 28, wine)
    chalk(pen, -14, 1, 20, ink)
    chalk(pen, -14, 5.4, 24, ink)
  })
}

/** A throne as large as a bed. */
function throne(pen: Pen, w: number, h: number): void {
  const middle = w / 2
  const wood = mix(oak, night, 0.35)
  put(pen, pointed(middle - 52, 8, 104, h - 8), wood)
  put(pen, pointed(middle - 40, 30, 80, h - 70), mix(wine, night, 0.2))
  for (const [x, y] of [
    [-18, 90],
    [18, 90],
    [0, 64],
    [0, 118],
  ] as const)
    fill(pen, circle(middle + x, y, 2.6), gold)
  // a pillow, a second one, and a blanket
  put(pen, circle(middle - 4, h - 98, 34, 17, -0.1), paper)
  put(pen, circle(middle + 6, h - 78, 37, 15, 0.08), light(rose, 0.3))
  for (const side of [-1, 1]) {
    put(pen, box(middle + side * 58 - 11, h - 88, 22, 84, 6), wood)
    put(pen, circle(middle + side * 58, h - 92, 13), mix(brass, night, 0.15))
  }
  // Put after the armrests, whose inner sides are 47 from the middle: the blanket laps over them
  // by 3 at the top and by more below. Its sides slant, so the upright stripes need the clip.
  const blanket = polygon(middle - 50, h - 66, middle + 50, h - 66, middle + 56, h - 18, middle - 54, h - 14)
  put(pen, blanket, mix(lit, wine, 0.3))
  inside(pen, blanket, () => {
    for (let x = -60; x < 70; x += 24) fill(pen, box(middle + x, h - 70, 11, 60), mix(lit, paper, 0.3))
  })
  put(pen, box(middle - 74, h - 13, 148, 13, 3), shade(wood))
}

function candles(pen: Pen, w: number, h: number): void {
  const iron = mix(slate, night, 0.4)
  put(pen, box(w / 2 - 3, 52, 6, h - 54, 2), iron)
  put(pen, polygon(w / 2 - 20, h, w / 2 - 4, h - 14, w / 2 + 4, h - 14, w / 2 + 20, h), iron)
  draw(pen, curve(w / 2 - 32, 46, w / 2, 92, w / 2 + 32, 46), iron, 5)
  // The outer candles stand on the ends of the curved arm at 46, the middle one on the post, a
  // little lower at 50. `y` is the foot of a candle, and its flame floats 25 above.
  for (const [x, y] of [
    [-32, 46],
    [0, 50],
    [32, 46],
  ] as const) {
    put(pen, box(w / 2 + x - 4, y - 18, 8, 18, 1), paper)
    put(pen, circle(w / 2 + x, y - 25, 3.6, 6), candle)
  }
}

function books(pen: Pen, w: number, h: number): void {
  const chance = dice(33)
  for (let x = 14; x < w - 30; ) {
    const [wide, tall] = [7 + chance() * 6, 17 + chance() * 14]
    const colour = subjects[Math.floor(chance() * 5)]!
    // One book in four is missing. Its width was drawn before the test and is still added, so the
    // gap is as wide as the book would have been.
    if (chance() > 0.25) {
      put(pen, box(x, h - tall, wide, tall, 1), mix(colour, dark, 0.2))
      fill(pen, box(x + 1.6, h - tall + 4, wide - 3, 1.6), paper)
    }
    x += wide + 2
  }
}

/** A desk without a seat. */
function desk(pen: Pen, w: number, h: number): void {
  for (const x of [16, w - 26]) put(pen, box(x, h - 44, 9, 44, 2), shade(oak))
  // The top is put after the legs, which begin at h - 44 and are hidden down to its lower edge.
  put(pen, polygon(8, h - 50, w - 12, h - 58, w - 6, h - 46, 4, h - 38), light(oak, 0.15))
  put(pen, polygon(52, h - 60, 92, h - 63, 94, h - 55, 54, h - 51), paper)
  put(pen, box(112, h - 70, 10, 14, 2), skyBottom)
  draw(pen, curve(117, h - 68, 124, h - 84, 134, h - 88), paper, 3)
}

function globe(pen: Pen, w: number, h: number): void {
  put(pen, polygon(w / 2 - 22, h, w / 2 - 4, h - 14, w / 2 + 4, h - 14, w / 2 + 22, h), oak)
  put(pen, box(w / 2 - 3, h - 44, 6, 34, 2), oak)
  draw(pen, circle(w / 2, h - 78, 35), brass, 4)
  const ball = circle(w / 2, h - 78, 28)
  put(pen, ball, mix(elements.water, dark, 0.25))
  // Land and ice overlap the edge of the ball: the lowest patch reaches h - 48, while the ball
  // ends at h - 50.
  inside(pen, ball, () => {
    fill(pen, circle(w / 2 - 12, h - 88, 14, 10), mix(elements.wood, dark, 0.2))
    fill(pen, circle(w / 2 + 14, h - 68, 12, 16), mix(elements.soil, dark, 0.2))
    fill(pen, circle(w / 2 - 2, h - 54, 12, 6), paper)
  })
}

/**
 * The ground comes first in the table. If it ever held a name that is listed below it, the later
 * entry would win.
 */
export const classroomPainters: StampPainters = {
  ...earthPainters(marble),
  schoolWall,
  hallWall,
  hallSky,
  podium,
  door: thing(door),
  throne: thing(throne),
  candles: thing(candles),
  books: thing(books),
  desk: thing(desk),
  globe: thing(globe),
  glow: halo(candle, 0.5),
}
