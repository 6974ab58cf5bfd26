/*
 * Paints the walls inside a whole tower as one picture: first the bits behind holes in the floors,
 * then room after room with windows and furnishings. Rooms are given in tiles of the whole
 * picture, and pixels turns them into pen units. A room lays its wall with masonry or plaster and
 * then places things at offsets from its own corner. What comes later covers what came before, so
 * the wall has to come first. Scattered detail comes from dice with fixed seeds.
 */
import { dice, type Pen } from '../kit/canvas.ts'
import {
  brass,
  elements,
  gold,
  ink,
  light,
  lilac,
  mix,
  night,
  paper,
  paperShade,
  regions,
  rose,
  shade,
  slate,
  teal,
  wine,
} from '../kit/palette.ts'
import { along, at, box, circle, curve, draw, fill, inside, letterZ, polygon, put } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { hole } from './brush.ts'
import { bookcase, chalk, owl, pointed } from './classroom.ts'

const { far: shadow, lit, dark, odd: candle } = regions.tower
/** The walls are light, for there are only candles. */
const far = mix(shadow, lit, 0.3)
const unit = tileSize
const oak = '#7A5468'
const board = mix(night, '#2F4A3C', 0.62)

/** In tiles: where a room begins, and how large it is inside. */
type Room = [x: number, y: number, width: number, height: number]

/**
 * map returns a plain array, so the cast restores the four named places; it holds because one
 * number goes in for each that comes out.
 */
const pixels = (room: Room) => room.map(tiles => tiles * unit) as Room

/** Tall, in a frame of stone, with leads across it. */
function window(pen: Pen, x: number, y: number, w: number, h: number): void {
  // From the outside in: frame, reveal, pane. The leads follow after hole, or it would take them
  // away with the wall. In this module the name window means this function, not the browser's
  // global.
  put(pen, pointed(x - 7, y - 9, w + 14, h + 12), light(lit, 0.1))
  fill(pen, pointed(x - 3, y - 4, w + 6, h + 6), shade(dark))
  const pane = pointed(x, y, w, h)
  hole(pen, pane)
  inside(pen, pane, () => {
    // The leads stand 22 apart and stop before the far side: a pane 46 wide has them at 22 and 44,
    // one 44 wide just at 22.
    for (let i = 1; i * 22 < w; i++) fill(pen, box(x + i * 22 - 1, y, 2, h), dark)
    for (let across = y + w * 0.62; across < y + h; across += 34) fill(pen, box(x, across, w, 2), dark)
  })
  put(pen, box(x - 12, y + h, w + 24, 7, 2), light(lit, 0.22))
}

/** Stone by stone, some lighter; the ceiling throws a shadow if the wall reaches up to it. */
function masonry(pen: Pen, room: Room, seed: number, tone: string = far, hasCeiling = true): void {
  const [x, y, w, h] = pixels(room)
  inside(pen, box(x, y, w, h), () => {
    fill(pen, box(x, y, w, h), tone)
    const chance = dice(seed)
    // Rows are 24 high and stones 48 long, odd rows beginning 24 further left. A stone fills 46 by
    // 22, so the plain tone shows through as joints 2 wide. The clip cuts off what sticks out at
    // either side.
    for (let top = y, row = 0; top < y + h; top += 24, row++)
      for (let left = x - (row % 2 ? 24 : 0); left < x + w; left += 48)
        fill(
          pen,
          box(left + 1, top + 1, 46, 22, 3),
          mix(tone, chance() < 0.25 ? lit : dark, 0.16 + chance() * 0.2),
        )
    if (hasCeiling) fill(pen, box(x, y, w, 9), shade(tone))
  })
}

/** Plaster over a panel of boards. */
function plaster(pen: Pen, room: Room, tone: string, panel = 54): void {
  const [x, y, w, h] = pixels(room)
  const bottom = y + h
  fill(pen, box(x, y, w, h), tone)
  // The seed comes from the room's place, so a room that moves gets other blotches. [10, 13] gives
  // 323.
  const chance = dice(room[0] * 31 + room[1])
  // The number of blotches grows with the wall: 432 by 144 gets 24. The ceiling shadow and the
  // boards are painted later and cover those that spread into them.
  for (let i = 0; i < (w * h) / 2600; i++)
    fill(
      pen,
      circle(x + chance() * w, y + chance() * (h - panel), 5 + chance() * 12, 2 + chance() * 4),
      mix(tone, chance() < 0.5 ? lit : dark, 0.14),
    )
  fill(pen, box(x, y, w, 8), shade(tone))
  fill(pen, box(x, bottom - panel, w, panel), oak)
  // There is no clip here, so a width that isn't a multiple of 48 can push the last board out of
  // the room. panel has to stay above 26 for the inner field to have a height; the lowest in use,
  // 34, leaves it 8.
  for (let left = x; left < x + w; left += 48) {
    fill(pen, box(left + 6, bottom - panel + 11, 36, panel - 20, 3), shade(oak))
    fill(pen, box(left + 9, bottom - panel + 14, 30, panel - 26, 2), mix(oak, shade(oak), 0.5))
  }
  fill(pen, box(x, bottom - panel - 3, w, 6), light(oak, 0.24))
  fill(pen, box(x, bottom - panel + 3, w, 2), shade(oak, 2))
}

function blackboard(pen: Pen, x: number, y: number, w: number, h: number, write: () => void): void {
  put(pen, box(x - 6, y - 6, w + 12, h + 12, 3), oak)
  fill(pen, box(x - 4, y - 5, w + 8, 2), light(oak, 0.35))
  put(pen, box(x, y, w, h), board)
  // write draws at the picture's own coordinates, not from the corner of the board, and nothing
  // trims it: callers add the offset and keep within w and h.
  write()
  put(pen, box(x - 6, y + h + 6, w + 12, 5, 2), light(oak, 0.14))
  fill(pen, box(x + 12, y + h + 3, 9, 3, 1), paper)
  fill(pen, box(x + 27, y + h + 3, 7, 3, 1), rose)
}

function lines(pen: Pen, x: number, y: number, w: number, rows: number, step: number, seed: number): void {
  const chance = dice(seed)
  for (let row = 0; row < rows; row++) {
    let from = 0
    while (from < w - 10) {
      // Strokes of 6 to 22 stand for words, the last cut short at the right edge. The loop runs
      // only while more than 10 is left, so each turn moves on by at least 10 and it must end.
      const long = Math.min(6 + chance() * 16, w - from)
      chalk(pen, x + from, y + row * step, long, row % 4 ? paperShade : paper)
      from += long + 4
    }
  }
}

function clock(pen: Pen, x: number, y: number, radius: number, hour: number, minute: number): void {
  put(pen, circle(x, y, radius + 5), brass)
  put(pen, circle(x, y, radius), paper)
  // at turns the pen by degrees, so every mark is drawn as if at twelve o'clock. Each third mark
  // is twice as long.
  for (let i = 0; i < 12; i++)
    at(pen, x, y, i * 30, () =>
      fill(pen, box(-1.2, -radius + 3, 2.4, i % 3 ? radius * 0.1 : radius * 0.2), ink),
    )
  // The hour hand moves on with the minutes: 7:58 gives 239 degrees, and the minute hand below
  // 348. Both reach 0.06 of the radius past the centre, where the pin covers the joint.
  at(pen, x, y, (hour + minute / 60) * 30, () => put(pen, box(-2, -radius * 0.5, 4, radius * 0.56, 2), wine))
  at(pen, x, y, minute * 6, () => put(pen, box(-1.4, -radius * 0.8, 2.8, radius * 0.86, 1), ink))
  fill(pen, circle(x, y, 3), gold)
}

/**
 * Points are x, y pairs in tiles of the whole tower, not of the room.
 */
const rail = (pen: Pen, ...points: number[]) => {
  const path = along(...points.map(tiles => tiles * unit))
  draw(pen, path, shade(dark, 2), 7)
  draw(pen, path, mix(brass, dark, 0.35), 3.4)
  // The knobs go on the two ends, not on bends: with three points there are six numbers, and the
  // pairs at 0 and 4 are used.
  for (const end of [0, points.length - 2])
    put(pen, circle(points[end]! * unit, points[end + 1]! * unit, 5), brass)
}

function chain(pen: Pen, x: number, from: number, to: number): void {
  // The bar under a ring ends at y + 15, and the next ring starts at about y + 13.4, so the links
  // overlap. The wheel comes last and hides the first link.
  for (let y = from; y < to; y += 14) {
    draw(pen, circle(x, y + 4, 2.6, 4.6), mix(slate, lit, 0.4), 1.8)
    fill(pen, box(x - 0.9, y + 8, 1.8, 7), mix(slate, lit, 0.2))
  }
  put(pen, circle(x, from, 12), mix(brass, dark, 0.2))
  put(pen, circle(x, from, 4), gold)
}

function picture(pen: Pen, x: number, y: number, w: number, h: number, paint: () => void): void {
  draw(pen, polygon(x + w * 0.3, y, x + w / 2, y - 9, x + w * 0.7, y), brass, 1.4)
  put(pen, box(x, y, w, h, 2), mix(gold, dark, 0.15))
  const canvas = box(x + 4, y + 4, w - 8, h - 8)
  put(pen, canvas, mix(night, teal, 0.3))
  // paint uses the picture's own coordinates like write above, but here the canvas trims it, so a
  // figure may be larger than its frame.
  inside(pen, canvas, paint)
}

const sign = (pen: Pen, x: number, y: number, w: number, rows: number) => {
  // The sheet grows with its lines: 4 rows make it 32 high. The first line is a heading in wine,
  // and odd rows are 7 shorter.
  put(pen, box(x, y, w, 8 + rows * 6, 2), paper)
  for (let row = 0; row < rows; row++)
    fill(pen, box(x + 4, y + 5 + row * 6, w - 8 - (row % 2) * 7, 2, 1), row ? ink : wine)
}

// ---- room by room, from the ground up

/** The entrance, with lists of names on a board. */
function entrance(pen: Pen): void {
  const room: Room = [1, 31, 10, 4]
  // The seed is the number of the room's first row, as in the other rooms of bare stone.
  masonry(pen, room, 31)
  const [x, y, , h] = pixels(room)
  window(pen, 3.3 * unit, y + 26, 44, 104)
  put(pen, box(x + 5 * unit, y + 30, 132, 88, 3), oak)
  fill(pen, box(x + 5 * unit + 5, y + 35, 122, 78), mix(gold, oak, 0.55))
  for (const [dx, dy, w, rows, turn] of [
    [12, 10, 30, 9, -2],
    [50, 14, 28, 5, 3],
    [88, 9, 32, 8, 1],
    [52, 52, 30, 4, -4],
  ] as const)
    at(pen, x + 5 * unit + dx, y + 30 + dy, turn, () => sign(pen, 0, 0, w, rows))
  for (let left = x; left < x + 10 * unit; left += 48) {
    fill(pen, box(left, y + h - 30, 48, 30), oak)
    fill(pen, box(left + 6, y + h - 22, 36, 16, 2), shade(oak))
  }
  fill(pen, box(x, y + h - 33, 10 * unit, 5), light(oak, 0.24))
}

/** A shaft with chains in place of stairs. */
function shaft(pen: Pen): void {
  // Two walls make one room, the lower one tile narrower. It has no ceiling shadow, since it
  // carries on straight from the upper, whose 22 + 4 rows end where it starts. Both must be there
  // before the windows, as the first window reaches from one into the other.
  masonry(pen, [10, 22, 9, 4], 22)
  masonry(pen, [11, 26, 8, 9], 22, far, false)
  const [x, y] = [10 * unit, 22 * unit]
  window(pen, x + 60, y + 40, 40, 200)
  window(pen, 16.6 * unit, 27.4 * unit, 40, 132)
  for (const [column, from, to] of [
    [13, 22.4, 31],
    [15, 22.4, 30],
  ] as const)
    chain(pen, column * unit, from * unit, to * unit)
}

/** The room for detention. */
function detention(pen: Pen): void {
  const room: Room = [1, 27, 9, 3]
  plaster(pen, room, mix(far, wine, 0.22), 40)
  const [x, y] = pixels(room)
  blackboard(pen, x + 66, y + 20, 176, 68, () => lines(pen, x + 74, y + 28, 160, 9, 6.4, 12))
  put(pen, box(x + 286, y + 18, 52, 44, 3), lit)
  hole(pen, box(x + 292, y + 24, 40, 32))
  // Four bars after the hole, so that they stand in the opening.
  for (let i = 1; i < 5; i++) fill(pen, box(x + 291 + i * 8, y + 24, 3, 32), slate)
  clock(pen, x + 376, y + 40, 15, 5, 1)
}

/** The ways of the moving boards are rails on the wall. */
function boards(pen: Pen): void {
  masonry(pen, [1, 17, 9, 9], 17)
  for (const left of [3.1, 6.2]) window(pen, left * unit, 18.5 * unit, 46, 218)
  // Rails come after the windows, and so pass in front of them. A route that changes has to be
  // changed here as well, as the points are written out by hand.
  rail(pen, 7, 25.2, 9, 23.2, 9, 21.2)
  rail(pen, 2, 22.2, 2, 24.2)
  rail(pen, 5, 18.2, 5, 22.7)
}

/** The landing, with books and a picture of an owl. */
function landing(pen: Pen): void {
  const room: Room = [10, 17, 9, 4]
  plaster(pen, room, mix(far, lilac, 0.16), 44)
  const [x, y] = pixels(room)
  window(pen, x + 24, y + 24, 46, 108)
  window(pen, x + 242, y + 24, 46, 108)
  bookcase(pen, x + 92, y + 44, 62, 104, 7)
  picture(pen, x + 174, y + 32, 46, 54, () => {
    // x + 197 is the middle of the frame, 174 + 23. The body is painted first, the owl over it.
    fill(pen, circle(x + 197, y + 82, 20, 24), mix(lit, dark, 0.2))
    owl(pen, x + 197, y + 60, candle)
  })
}

/** First class: sitting still. */
function first(pen: Pen): void {
  const room: Room = [10, 13, 9, 3]
  plaster(pen, room, mix(far, teal, 0.16))
  const [x, y] = pixels(room)
  blackboard(pen, x + 262, y + 18, 102, 56, () => {
    draw(pen, circle(x + 290, y + 40, 9), paper, 1.4)
    draw(pen, curve(x + 285, y + 39, x + 290, y + 44, x + 295, y + 39), paper, 1.2)
    // These lines start right of the face and end at x + 354, inside the board's edge at x + 364.
    lines(pen, x + 310, y + 30, 44, 5, 7, 3)
  })
  for (const left of [64, 114]) owl(pen, x + left + 20, y + 56, elements.gold)
}

/** Second class: gymnastics, with rings. */
function second(pen: Pen): void {
  const room: Room = [10, 9, 9, 3]
  plaster(pen, room, mix(far, rose, 0.14), 34)
  const [x, y, , h] = pixels(room)
  const wood = light(oak, 0.16)
  for (const left of [104, 152]) {
    for (let rung = 0; rung < 8; rung++) fill(pen, box(x + left, y + 18 + rung * 13, 44, 3.6, 1), wood)
    // The posts follow the rungs and cover their ends.
    for (const side of [0, 42]) put(pen, box(x + left + side - 2, y + 10, 5, h - 16, 1), oak)
  }
  for (const left of [232, 262]) {
    fill(pen, box(x + left, y + 8, 2, 44), paperShade)
    // The ring's top, 59 - 8 = 51, lies just above the end of its rope at 52, so the two touch.
    draw(pen, circle(x + left + 1, y + 59, 8), gold, 3)
  }
  picture(pen, x + 304, y + 18, 44, 56, () => {
    const fur = '#7D86B8'
    fill(pen, circle(x + 326, y + 72, 22, 26), fur)
    fill(pen, circle(x + 326, y + 42, 11), fur)
    // side mirrors ear and paw about the middle at x + 326.
    for (const side of [-1, 1]) {
      fill(
        pen,
        polygon(x + 326 + side * 10, y + 40, x + 326 + side * 9, y + 26, x + 326 + side * 2, y + 34),
        fur,
      )
      fill(pen, circle(x + 326 + side * 17, y + 58, 8), light(fur, 0.2))
    }
  })
}

/** Third class: break. */
function third(pen: Pen): void {
  const room: Room = [10, 5, 9, 3]
  plaster(pen, room, mix(far, gold, 0.12), 42)
  const [x, y] = pixels(room)
  window(pen, x + 318, y + 20, 40, 62)
  at(pen, x + 52, y + 46, -3, () => sign(pen, 0, 0, 26, 4))
  fill(pen, box(x + 74, y + 32, 214, 7, 2), light(oak, 0.2))
  const things = [wine, teal, rose, lilac, gold, '#8DB255'] as const
  things.forEach((colour, i) => {
    const hook = x + 92 + i * 35
    put(pen, circle(hook, y + 41, 2.4), brass)
    // Hooks 2 and 5 stay empty; return leaves just this turn of forEach. Of the others, 1 and 3
    // get a hanging garment and 0 and 4 a bag with a strap.
    if (i % 3 === 2) return
    const cloth = mix(colour, dark, 0.25)
    if (i % 2)
      put(pen, polygon(hook - 3, y + 43, hook + 3, y + 43, hook + 8, y + 84, hook - 8, y + 84), cloth)
    else {
      draw(pen, curve(hook - 8, y + 58, hook, y + 34, hook + 8, y + 58), cloth, 2)
      put(pen, box(hook - 11, y + 56, 22, 18, 3), cloth)
      fill(pen, box(hook - 11, y + 56, 22, 6, 2), light(cloth, 0.25))
    }
  })
}

/** The examination: a high room, with a clock and a measure. */
function examination(pen: Pen): void {
  const room: Room = [1, 5, 8, 11]
  const tone = mix(far, night, 0.3)
  masonry(pen, room, 5, tone)
  const [x, y, w, h] = pixels(room)
  for (const left of [58, 282]) window(pen, x + left, y + 210, 44, 230)
  // a tapestry
  const cloth = polygon(
    [x + 138, y + 214],
    [x + 246, y + 214],
    [x + 246, y + 410],
    [x + 192, y + 448],
    [x + 138, y + 410],
  )
  put(pen, box(x + 128, y + 206, 128, 8, 4), brass)
  put(pen, cloth, mix(wine, night, 0.25))
  inside(pen, cloth, () => {
    for (const side of [146, 232]) fill(pen, box(x + side, y + 214, 5, 240), mix(gold, wine, 0.4))
    fill(pen, circle(x + 192, y + 300, 30), mix(paper, night, 0.25))
    // A second disc in the colour of the cloth, moved up and to the right, leaves a crescent of
    // the first. Change the colour of the cloth and this one must follow.
    fill(pen, circle(x + 204, y + 292, 26), mix(wine, night, 0.25))
    for (const [dx, dy, size] of [
      [2, 330, 8],
      [14, 352, 11],
      [-6, 380, 14],
    ] as const)
      draw(pen, letterZ(x + 192 + dx, y + dy, size), mix(gold, wine, 0.2), 2.6)
  })
  clock(pen, x + 192, y + 108, 64, 7, 58)
  // a measure up the wall
  for (let mark = 0; mark < 44; mark++) {
    // Marks climb from the floor in steps of 12, and each fourth is longer. The last of the 44
    // stands 516 up.
    const up = y + h - mark * 12
    // Long and short marks both end 4 before the right wall, so the longer ones reach further into
    // the room.
    fill(pen, box(x + w - 4 - (mark % 4 ? 7 : 15), up, mark % 4 ? 7 : 15, 2), mix(gold, tone, 0.35))
  }
}

/** Where a floor has a hole, there is still a wall behind it. */
const gaps: Room[] = [
  [1, 4, 2, 1],
  [17, 8, 2, 1],
  [10, 12, 2, 1],
  [17, 16, 2, 1],
]

/**
 * Apart from the two parts of the shaft, the walls don't overlap, so the order here is free as far
 * as they go.
 */
const allRooms = [entrance, shaft, detention, boards, landing, first, second, third, examination]

/** The whole tower but its top, which needs no wall. */
export function rooms(pen: Pen): void {
  // The row of a gap serves as its seed.
  for (const gap of gaps) masonry(pen, gap, gap[1])
  for (const room of allRooms) room(pen)
}
