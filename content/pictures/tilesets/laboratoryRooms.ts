/*
 * Paints the rooms behind the laboratory as one long picture of two storeys, and the great hall
 * that is seen through their windows. Rooms are placed in map tiles and turned into pixels by
 * multiplying with the tile size, while small details are plain pixel offsets. Each room lays its
 * wall first, then cuts its windows, then hangs its things, because a wall laid later would cover
 * them. One exported function shifts the pen to a starting column and runs every room, and the
 * other paints the hall as a picture of its own.
 */
import { dice, type Pen } from '../kit/canvas.ts'
import { alarm, leaf, light, mix, moss, paper, regions, rose, shade, teal } from '../kit/palette.ts'
import {
  along,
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
import { tileSize } from '../tiles.ts'
import { around, hole } from './brush.ts'

const unit = tileSize
const { skyBottom, far, lit, dark, odd } = regions.laboratory
/** What hangs on these walls keeps to the background: its rims are no darker than this. */
const edge = mix(dark, far, 0.35)
const yawn = '#B9E06A'

/**
 * Takes the place of put for whatever hangs on these walls, so that its rim gets the softer edge
 * colour.
 */
const hung = (pen: Pen, shape: Shape, colour: string) => put(pen, shape, colour, edge)

/** In tiles of the map: where a room begins, and how large it is inside. */
type Room = [x: number, y: number, width: number, height: number]

/** Rounded panels over a skirting of another colour. */
function wall(pen: Pen, [column, row, wide, high]: Room, tone: string, skirting: string): void {
  const [x, y, w, h] = [column * unit, row * unit, wide * unit, high * unit]
  // Panels come in steps of 96 whatever the room's width, so the last one may stick out. The clip
  // cuts it off before it reaches the next room.
  inside(pen, box(x, y, w, h), () => {
    fill(pen, box(x, y, w, h), shade(tone))
    for (let left = x; left < x + w; left += 96) {
      // From y + 2 this ends at y + h - 32, where the light line over the skirting starts. The 34
      // and the 32 below belong together.
      fill(pen, box(left + 2, y + 2, 92, h - 34, 9), tone)
      fill(pen, box(left + 8, y + 12, 80, 2, 1), light(tone, 0.5))
      for (const side of [9, 85])
        for (const up of [22, h - 42]) fill(pen, circle(left + side, y + up, 2), shade(tone))
    }
    fill(pen, box(x, y, w, 9), shade(tone, 2))
    fill(pen, box(x, y + h - 29, w, 30), skirting)
    fill(pen, box(x, y + h - 32, w, 5), light(skirting, 0.4))
    for (let left = x + 6; left < x + w; left += 24)
      fill(pen, box(left, y + h - 20, 12, 4, 2), shade(skirting))
  })
}

/** With a view of the great hall. */
function pane(pen: Pen, column: number, row: number, wide: number, high: number): void {
  const [x, y, w, h] = [column * unit, row * unit, wide * unit, high * unit]
  hung(pen, box(x - 8, y - 8, w + 16, h + 16, 14), lit)
  fill(pen, box(x - 5, y - 6, w + 10, 2.4, 1), light(lit, 0.5))
  // The frame must be there before the hole is cut, and the bars must come after it, or the hole
  // would take them away as well.
  hole(pen, box(x, y, w, h, 9))
  // A bar every 72, but none within the last 20, which avoids a sliver of glass at the right.
  // Reflections step by 144 and so fall into every second field.
  for (let left = x + 72; left < x + w - 20; left += 72) fill(pen, box(left, y, 5, h), lit)
  // reflections
  for (let left = x + 12; left < x + w - 30; left += 144)
    inside(pen, box(x, y, w, h, 9), () =>
      fill(
        pen,
        polygon(left + 22, y, left + 34, y, left + 8, y + h, left - 4, y + h),
        'rgba(255,255,255,0.28)',
      ),
    )
}

function dial(pen: Pen, x: number, y: number, radius: number, degrees: number, hand: string = odd): void {
  hung(pen, circle(x, y, radius + 4), lit)
  fill(pen, circle(x, y, radius), light(skyBottom, 0.5))
  // Nine marks from -120 to 120 degrees. Odd ones are shorter, also left of the middle, since -3 %
  // 2 is -1 and counts as true. A hand outside that range points to where there is no scale.
  for (let i = -4; i <= 4; i++)
    at(pen, x, y, i * 30, () => fill(pen, box(-1, -radius + 2, 2, radius * (i % 2 ? 0.14 : 0.24)), edge))
  at(pen, x, y, degrees, () => fill(pen, polygon(-2, 3, 0, -radius * 0.78, 2, 3), hand))
  fill(pen, circle(x, y, 2.6), edge)
}

const pipe = (pen: Pen, colour: string, ...points: number[]) => {
  // Points are x and y in turn, in tiles, so their number must be even.
  const path = along(...points.map(tiles => tiles * unit))
  // Rounds the bends for all three strokes; pipe does not set it back afterwards.
  pen.lineJoin = 'round'
  // One path, three widths: 13 for the rim, 9 for the pipe, which leaves 2 of rim on each side,
  // and 2.4 for the shine. The widest must be first.
  draw(pen, path, edge, 13)
  draw(pen, path, colour, 9)
  draw(pen, path, light(colour, 0.4), 2.4)
}

/** A sheet with a picture on it, and a pin. */
function sheet(pen: Pen, x: number, y: number, w: number, h: number, turn: number, paint: () => void): void {
  // The sheet turns about its top left corner, and paint runs inside the turn, so its drawing
  // counts from that corner and tilts along. The pin goes on after it to stay on top.
  at(pen, x, y, turn, () => {
    hung(pen, box(0, 0, w, h, 2), paper)
    paint()
    fill(pen, circle(w / 2, 3, 2.4), odd)
  })
}

/** How awake somebody is: a mouth that opens. */
function sleepyFace(pen: Pen, x: number, y: number, radius: number, open: number): void {
  fill(pen, circle(x, y, radius), mix(yawn, paper, 0.25))
  for (const side of [-1, 1])
    fill(pen, box(x + side * radius * 0.44 - 2.6, y - radius * 0.34, 5.2, 3 - open * 1.6, 1), edge)
  fill(pen, circle(x, y + radius * 0.34, radius * 0.3, radius * (0.1 + open * 0.36)), edge)
}

// ---- upstairs

/** The room where new floors are tried. */
function tryOuts(pen: Pen): void {
  // Upstairs the rooms take rows 1 to 4 and join at columns 10, 17 and 29; downstairs they take
  // rows 6 to 9 and join at 12 and 29. Moving one wall means moving its neighbour. Row 5 in
  // between is left to shafts.
  wall(pen, [0, 1, 10, 4], mix(far, skyBottom, 0.3), mix(odd, far, 0.4))
  pane(pen, 4.6, 1.7, 3, 1.5)
  dial(pen, 2.7 * unit, 2.1 * unit, 18, 70)
  dial(pen, 3.7 * unit, 2.3 * unit, 11, -40, teal)
  sheet(pen, 8.2 * unit, 1.6 * unit, 54, 44, 3, () => {
    // floors, and who has tried them
    for (let i = 0; i < 3; i++) {
      fill(pen, box(8, 14 + i * 9, 26, 4, 1), [odd, teal, leaf][i]!)
      // Two strokes make one cross, 5 by 5, beside each of the three floors.
      draw(pen, polygon(40, 13 + i * 9, 45, 18 + i * 9), alarm, 1.6)
      draw(pen, polygon(45, 13 + i * 9, 40, 18 + i * 9), alarm, 1.6)
    }
  })
}

/** On the board one sees what happens to a ray that is struck. */
function rayRoom(pen: Pen): void {
  wall(pen, [10, 1, 7, 4], mix(far, dark, 0.28), mix(dark, far, 0.3))
  const x = 14.5 * unit
  for (let y = 1.5 * unit; y < 5 * unit; y += 14) fill(pen, box(x - 2, y, 4, 7, 2), mix(odd, far, 0.45))
  for (const side of [-1, 1]) fill(pen, box(x + side * 22 - 3, unit, 6, 4 * unit), mix(dark, far, 0.2))
  hung(pen, box(13.05 * unit, 1.2 * unit, 44, 62, 4), shade(dark))
  // The middle of the board above, half of 44 and half of 62. The drawing is measured from here,
  // so these numbers must follow the board's size.
  const [bx, by] = [13.05 * unit + 22, 1.2 * unit + 31]
  // The ray comes down in blue to the dot in the middle and leaves as two red arrows, one to each
  // side.
  draw(pen, polygon(bx, by - 24, bx, by - 4), '#7FD4FF', 3)
  for (const side of [-1, 1]) {
    draw(pen, polygon(bx + side * 5, by + 2, bx + side * 16, by + 2), '#FF6A5A', 3)
    fill(pen, polygon(bx + side * 14, by - 3, bx + side * 20, by + 2, bx + side * 14, by + 7), '#FF6A5A')
  }
  fill(pen, circle(bx, by + 2, 4), paper)
  fill(pen, box(bx - 13, by + 19, 26, 2, 1), paper)
}

/** A hall with machines' heads on shelves. */
function headHall(pen: Pen): void {
  wall(pen, [17, 1, 12, 4], mix(far, skyBottom, 0.15), mix(teal, far, 0.45))
  pane(pen, 20.7, 1.6, 4.5, 1.7)
  const tones = [lit, mix('#8A7F9A', far, 0.3), mix('#6FA8A0', far, 0.3)]
  for (const [from, count] of [
    [17.5, 3],
    [26.3, 3],
  ] as const) {
    const shelf = 2.6 * unit
    for (let i = 0; i < count; i++) {
      const x = (from + 0.35 + i * 0.8) * unit
      // Adding the rounded start gives the shelves different orders: 17.5 rounds to 18 and yields
      // tones 0, 1, 2, while 26.3 rounds to 26 and yields 2, 0, 1.
      const tone = tones[(i + Math.round(from)) % 3]!
      // Ears before the head, which covers their inner ends; the shelf is painted after all its
      // heads.
      for (const side of [-1, 1])
        fill(
          pen,
          polygon(x + side * 12, shelf - 16, x + side * 11, shelf - 30, x + side * 3, shelf - 22),
          shade(tone),
        )
      hung(pen, box(x - 13, shelf - 23, 26, 23, 9), tone)
      fill(pen, circle(x, shelf - 11, 4.4), shade(tone, 2))
    }
    hung(pen, box(from * unit - 6, shelf, count * 0.8 * unit + 8, 6, 2), lit)
  }
}

/** The waiting room: two chairs and a dial. */
function waitingRoom(pen: Pen): void {
  wall(pen, [29, 1, 10, 4], mix(far, paper, 0.6), mix(rose, far, 0.45))
  // i / 3 runs from 0 to 1 over the four sheets, so the faces go from a closed mouth to a full
  // yawn. The tilt changes sides from one sheet to the next.
  for (let i = 0; i < 4; i++)
    sheet(pen, (30.4 + i * 0.62) * unit, 2.75 * unit, 24, 28, i % 2 ? 3 : -3, () =>
      sleepyFace(pen, 12, 16, 8.5, i / 3),
    )
  dial(pen, 31.6 * unit, 1.9 * unit, 22, 100)
  for (let i = 0; i < 2; i++) {
    // The wall's lower edge, row 5, is where the chair legs end, 13 below the seat's underside.
    const [x, y] = [(31.1 + i * 0.9) * unit, 5 * unit]
    hung(pen, box(x, y - 46, 34, 26, 8), mix(odd, far, 0.35))
    hung(pen, box(x - 2, y - 22, 38, 9, 4), mix(odd, far, 0.25))
    for (const side of [3, 29]) fill(pen, box(x + side, y - 13, 3, 13), edge)
  }
}

// ---- downstairs

/** The laundry, with a row of machines. */
function laundry(pen: Pen): void {
  wall(pen, [0, 6, 12, 4], mix(far, rose, 0.18), mix(rose, far, 0.5))
  // Read in pairs: down from row 6 to 7.1 at column 5.4, across to column 11.4, then down to 8.4.
  // The second pipe crosses it at column 8.2 and passes in front because it comes later.
  pipe(pen, mix(teal, far, 0.4), 5.4, 6, 5.4, 7.1, 11.4, 7.1, 11.4, 8.4)
  pipe(pen, mix(odd, far, 0.45), 8.2, 6, 8.2, 8.4)
  for (let i = 0; i < 4; i++) {
    const [x, y] = [(5.6 + i * 1.55) * unit, 10 * unit]
    hung(pen, box(x, y - 70, 62, 70, 7), mix(skyBottom, far, 0.3))
    fill(pen, box(x + 7, y - 64, 28, 7, 2), mix(lit, far, 0.4))
    fill(pen, circle(x + 50, y - 60, 3.4), i % 2 ? odd : leaf)
    hung(pen, circle(x + 31, y - 27, 21), lit)
    fill(pen, circle(x + 31, y - 27, 16), mix(teal, far, 0.25))
    inside(pen, circle(x + 31, y - 27, 16), () => {
      // Each drum is turned 70 degrees further, so no two heaps of washing lie alike. The list has
      // one colour for each of the four machines; a fifth would find none, and the exclamation
      // mark keeps TypeScript from saying so.
      at(pen, x + 31, y - 27, i * 70, () => fill(pen, box(-14, 0, 30, 18, 6), [paper, rose, paper, yawn][i]!))
      fill(
        pen,
        polygon(x + 18, y - 16, x + 30, y - 46, x + 36, y - 46, x + 24, y - 12),
        'rgba(255,255,255,0.4)',
      )
    })
  }
}

/** Everything has its hook, and every hook its label. */
function corridor(pen: Pen): void {
  wall(pen, [12, 6, 17, 4], mix(far, skyBottom, 0.4), mix(leaf, far, 0.5))
  pane(pen, 13, 6.5, 2.2, 1.1)
  pane(pen, 23.2, 6.7, 4, 1.3)
  const rail = 7.05 * unit
  hung(pen, box(16.3 * unit, rail, 2.9 * unit, 6, 2), lit)
  const tones = ['#7FD4FF', yawn, '#F5B942', alarm]
  tones.forEach((tone, i) => {
    // Four hooks from 16.75 to 18.73, inside the rail that spans 16.3 to 19.2. A fifth at 19.39
    // would hang beside it.
    const x = (16.75 + i * 0.66) * unit
    draw(pen, curve(x - 7, rail + 20, x, rail - 4, x + 7, rail + 20), edge, 1.8)
    hung(pen, polygon(x - 9, rail + 19, x + 9, rail + 19, x + 13, rail + 62, x - 13, rail + 62), paper)
    fill(pen, box(x - 11, rail + 36, 22, 3), mix(tone, paper, 0.3))
  })
  for (const [column, colour] of [
    [19.75, odd],
    [20.2, teal],
  ] as const) {
    const x = column * unit
    // The length of 132 is in pixels, but the top and the head are placed in tiles. A different
    // tile size would move the head without stretching the handle to it.
    fill(pen, box(x, 6.6 * unit, 4, 132), mix(edge, far, 0.3))
    hung(
      pen,
      polygon(x - 7, 9.35 * unit, x + 11, 9.35 * unit, x + 15, 9.9 * unit, x - 11, 9.9 * unit),
      mix(colour, far, 0.3),
    )
  }
}

/** The sickroom: a curtain and a chart. */
function sickroom(pen: Pen): void {
  wall(pen, [29, 6, 10, 4], mix(skyBottom, paper, 0.5), mix(teal, skyBottom, 0.45))
  const cloth = mix(rose, paper, 0.45)
  hung(pen, box(33.3 * unit, 6.5 * unit, 3.6 * unit, 5, 2), lit)
  // The middle fold has the plain cloth colour and the outer two the lighter one, so the folds can
  // be told apart.
  for (let i = 0; i < 3; i++) {
    const x = (33.4 + i * 0.42) * unit
    hung(
      pen,
      polygon(x, 6.62 * unit, x + 19, 6.62 * unit, x + 22 - i, 9.5 * unit, x - 2, 9.5 * unit),
      i % 2 ? cloth : light(cloth, 0.4),
    )
  }
  const [x, y] = [35 * unit, 6.85 * unit]
  sheet(pen, x, y, 78, 52, 0, () => {
    fill(pen, box(8, 8, 1.6, 36), edge)
    fill(pen, box(8, 43, 62, 1.6), edge)
    // Pairs again, counted from the sheet's corner: the line sinks from 14 at x = 30 to 36 at x =
    // 46, then jumps to 15 at x = 50. The letter sits over the low stretch, so it has to move with
    // the curve.
    draw(pen, along(10, 16, 22, 18, 30, 14, 40, 32, 46, 36, 50, 15, 68, 13), alarm, 2)
    draw(pen, letterZ(44, 24, 7), moss, 1.6)
  })
}

/** Where the floor between the storeys has a hole, there is still a wall behind it. */
function shafts(pen: Pen): void {
  // Start column and width of each hole, all in row 5, which no room's wall covers. They have to
  // match the gaps in the map's floor.
  for (const [column, wide] of [
    [0, 4],
    [31, 2],
  ] as const) {
    const x = column * unit
    fill(pen, box(x, 5 * unit, wide * unit, unit), mix(far, dark, 0.3))
    for (let y = 4; y < unit; y += 12) fill(pen, box(x, 5 * unit + y, wide * unit, 3), mix(far, dark, 0.45))
  }
}

/** Both storeys, from this column on. */
export const laboratoryRooms = (from: number) => (pen: Pen) => {
  // Moves the whole building left, so the wanted column lands on x = 0 and the rooms can keep
  // their map positions. The shift is not undone, so each call needs a pen that has not been moved
  // yet.
  pen.translate(-from * unit, 0)
  for (const room of [tryOuts, rayRoom, headHall, waitingRoom, laundry, corridor, sickroom, shafts]) room(pen)
}

/** The great hall, where yawns are kept. */
export function greatHall(pen: Pen, width: number, height: number): void {
  const chance = dice(21)
  // From back to front: each nearer row starts about 90 lower, is 10 wider and stands further
  // apart, and its share of skyBottom falls from 0.62 to 0.42 to 0.22, so distance looks paler or
  // deeper by tone alone.
  for (let row = 0; row < 3; row++) {
    const tone = mix(far, skyBottom, 0.62 - row * 0.2)
    for (let x = row * 34; x < width; x += 96 + row * 24) {
      // Rolled before around is called, so the painting inside uses no dice and comes out the same
      // however often it is run.
      const [wide, top] = [42 + chance() * 20 + row * 10, 40 + row * 90 + chance() * 60]
      around(pen, width, () => {
        // Height is measured from the top of the column, so its lower end runs out of the picture
        // and no foot is seen.
        fill(pen, box(x, top, wide, height, wide / 2), tone)
        fill(pen, box(x + 6, top + wide * 0.4, 5, height, 3), light(tone, 0.5))
        for (let y = top + 60; y < height; y += 74) fill(pen, box(x - 4, y, wide + 8, 7, 3), shade(tone))
      })
    }
  }
}
