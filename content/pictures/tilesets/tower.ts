/*
 * Paints the tiles, skies and furnishings of a tower. Its solid ground comes from earthPainters
 * with stone in place of grassy earth, so shapes, masks and seeds are shared with the other
 * tileset, while bookshelves take the names of the planks. Skies, roofs and the beam fill their
 * whole stamp; smaller things are handed a width and a height and place themselves by the floor,
 * the top or the middle. The export at the end ties the painters to stamp names.
 */
import { dice, type Pen, soft } from '../kit/canvas.ts'
import {
  brass,
  danger,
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
  slate,
  teal,
  wine,
} from '../kit/palette.ts'
import { box, circle, curve, draw, fill, fivePoints, inside, polygon, put } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { paperSky, sizeOf, strip, thing, whole } from './brush.ts'
import { pointed } from './classroom.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { type EarthPainter, earthOf, earthPainters } from './terrain.ts'
import { rooms } from './towerRooms.ts'

/**
 * Read once from regions.tower, so these painters keep the tower's colours whatever region a stamp
 * is painted for.
 */
const { skyTop, skyBottom, far, lit, dark, odd: candle } = regions.tower
const size = tileSize

/** Dressed stone, its upper edge worn by all who came late. */
const stone: EarthPainter = piece =>
  earthOf(piece, (pen, chance, surface) => {
    const wall = mix(dark, night, 0.28)
    fill(pen, box(-2, -2, size + 4, size + 4), wall)
    // Two rows of three stones, the second set back by 12: they start at 0, 24, 48 and at -12, 12,
    // 36. The third is there for the shifted row. A stone throws the dice twice, so adding or
    // leaving out one changes those after it.
    for (let row = 0; row < 2; row++)
      for (let i = 0; i < 3; i++)
        fill(
          pen,
          box(i * 24 - (row % 2) * 12 + 1, row * 24 + 1, 22, 22, 3),
          mix(wall, chance() < 0.35 ? lit : dark, 0.12 + chance() * 0.3),
        )
    // Light on the left, dark on the right and below, as in paintEarth, so both kinds of ground
    // seem lit from the same side.
    if (piece.left) fill(pen, box(0, 0, 4, size), mix(dark, lit, 0.55))
    if (piece.right) fill(pen, box(size - 4, 0, 4, size), shade(wall))
    if (piece.under !== undefined) fill(pen, box(0, piece.under - 5, size, 5), shade(wall, 2))
    if (!surface) return
    // Two slabs, each level at the height which the surface has under its middle, so slopes turn
    // into steps: for [size, 0] they lie at size - 12 and size - 36. earthOf still cuts them along
    // the true slope.
    for (let i = 0; i < 2; i++) {
      const x = i * 24
      const top = surface(x + 12)
      const slab = light(lit, i ? 0.14 : 0.24)
      fill(pen, box(x, top, 24, 11), shade(slab))
      fill(pen, box(x + 0.8, top, 22.4, 8, 2), slab)
      // On a bald piece the second slab goes without its bright edge, which does for stone what
      // the missing tuft does for grass.
      fill(pen, box(x + 0.8, top, 22.4, 2.4, 1), light(slab, piece.bald && i ? 0 : 0.5))
    }
    fill(pen, box(-2, surface(24) + 11, size + 4, 3), shade(wall, 2))
  })

/** A bookshelf on which one can stand. */
const shelf = (left: boolean, right: boolean): StampPainter =>
  strip((pen, i) => {
    const chance = dice(i + (left ? 4 : 9))
    const wood = '#9C6B57'
    // Closed ends run 4 past the tile so that neighbouring shelves join; open ends stop 1 short.
    const [from, to] = [left ? 1 : -4, right ? size - 1 : size + 4]
    fill(pen, box(from + 2, 8, to - from - 4, 32), shade(dark))
    // The loop has no step of its own: the width of a book moves x on. With a closed end the books
    // run over the tile edge. At an open right end the last may start just before 38 and reach 47,
    // where the upright painted later covers its end.
    for (let x = left ? 6 : -3; x < (right ? 38 : 50); ) {
      const [wide, tall] = [5 + chance() * 4, 16 + chance() * 8]
      const colour = mix([wine, teal, rose, gold, slate][Math.floor(chance() * 5)]!, dark, 0.3)
      fill(pen, box(x, 39 - tall, wide, tall, 1), colour)
      fill(pen, box(x + 1.4, 43 - tall, wide - 2.8, 1.4), paper)
      x += wide + 1
    }
    for (const [x, open] of [
      [1, left],
      [size - 5, right],
    ] as const)
      if (open) put(pen, box(x, 2, 4, 40, 1), wood)
    // Painted after the books, whose feet reach down to 39, so that they stand behind the front of
    // the board.
    put(pen, box(from, 38, to - from, 5, 2), wood)
    put(pen, box(from, 1, to - from, 12, 3), wood)
    fill(pen, box(from + 2, 1.6, to - from - 4, 2), light(wood, 0.4))
    fill(pen, box(from, 10, to - from, 3), shade(wood))
  }, line)

function stars(pen: Pen, width: number, height: number, seed: number): void {
  const chance = dice(seed)
  for (let i = 0; i < 190; i++) {
    // The power draws the stars upwards: a throw of 0.5 lands at about 0.38 of the height.
    const [x, y] = [chance() * width, chance() ** 1.4 * height]
    const large = chance() < 0.08
    // A small star throws the dice twice more than a large one, for strength and width. Changing
    // the share of large stars therefore moves the stars that follow.
    pen.fillStyle = fade(chance() < 0.25 ? candle : paper, large ? 1 : 0.35 + chance() * 0.5)
    if (large) {
      pen.fillRect(x - 3, y, 7, 1)
      pen.fillRect(x, y - 3, 1, 7)
    }
    pen.fillRect(x, y, large ? 1 : 1 + Math.round(chance()), 1)
  }
}

const skyNight: StampPainter = stamp => {
  const [width, height] = sizeOf(stamp)
  return soft(width, height, pen => {
    paperSky(pen, width, height, [light(skyTop, 0.08), mix(skyBottom, '#A9B8E8', 0.55)])
    stars(pen, width, height, 182)
    // Two faint haloes from the outside in, then the full disc. It comes after the stars, so none
    // shines through the moon.
    for (const [radius, strength] of [
      [74, 0.06],
      [56, 0.1],
      [40, 1],
    ] as const) {
      pen.fillStyle = fade(paper, strength)
      pen.beginPath()
      pen.arc(452, 88, radius, 0, 7)
      pen.fill()
    }
    // it has one eye shut
    pen.strokeStyle = '#C9BFA8'
    pen.lineWidth = 2.4
    for (const x of [438, 464]) {
      pen.beginPath()
      pen.arc(x, 84, 7, 0.3, Math.PI - 0.3)
      pen.stroke()
    }
  })
}

/** An evening sky. */
const sky: StampPainter = stamp => {
  const [width, height] = sizeOf(stamp)
  return soft(width, height, pen => {
    paperSky(pen, width, height, ['#54609E', '#F0A9A0'], { bend: 1.3 })
    pen.fillStyle = fade('#FFE3B8', 0.9)
    pen.beginPath()
    // The place is fixed in the picture and doesn't follow its width or height.
    pen.arc(690, 310, 46, 0, 7)
    pen.fill()
  })
}

/** Other towers, their windows lit. */
const roofs = whole((pen, width, height) => {
  const chance = dice(77)
  // The far row comes first and is mixed more strongly with the sky, so it looks paler and the
  // near row covers it.
  for (const [row, tone] of [
    [0, mix(far, skyBottom, 0.45)],
    [1, mix(far, skyBottom, 0.12)],
  ] as const)
    for (let x = row * 50 - 30; x < width + 40; x += 96 + chance() * 60) {
      const wide = 42 + chance() * 34
      const top = 96 + row * 76 + chance() * 80
      // Painted three times, one width apart, so that what sticks out at one side comes in at the
      // other and the picture can repeat sideways. A tower at x = -30 stands at width - 30 as
      // well.
      for (const shift of [-width, 0, width]) {
        const left = x + shift
        fill(pen, box(left, top, wide, height), tone)
        fill(pen, box(left - 5, top, wide + 10, 9), light(tone, 0.08))
        fill(
          pen,
          polygon(left - 8, top, left + wide / 2, top - wide * 1.25, left + wide + 8, top),
          mix(tone, wine, 0.2),
        )
      }
      for (let y = top + 26; y < height - 20; y += 44)
        if (chance() < 0.55)
          for (const shift of [-width, 0, width])
            fill(
              pen,
              pointed(x + shift + wide / 2 - 5, y, 10, 18),
              chance() < 0.6 ? mix(candle, tone, 0.25) : shade(tone),
            )
    }
})

function door(pen: Pen, w: number, h: number): void {
  // The full height h is used although the arch starts at 2, so its foot lies below the picture
  // and draws no line along the floor. The leaf does the same from 10.
  put(pen, pointed(1, 2, w - 2, h), light(lit, 0.16))
  const leaf = pointed(6, 10, w - 12, h)
  put(pen, leaf, '#8A5A5E')
  // Boards and bands are drawn straight across, and the arch trims them.
  inside(pen, leaf, () => {
    for (let x = 15; x < w - 8; x += 9) fill(pen, box(x, 0, 1.6, h), shade('#8A5A5E'))
    for (const y of [40, h - 22]) fill(pen, box(0, y, w, 4), slate)
  })
  put(pen, circle(w - 14, h * 0.62, 2.8), gold)
  put(pen, box(w / 2 - 9, 24, 18, 9, 1), paper)
  fill(pen, box(w / 2 - 6, 27, 12, 2), wine)
}

/** A low gate in the town wall. */
function gate(pen: Pen, w: number, h: number): void {
  put(pen, pointed(2, 4, w - 4, h), light(lit, 0.1))
  const dim = pointed(12, 20, w - 24, h)
  put(pen, dim, shade(night))
  // The steps count up from the floor, each 8 high and 12 shorter on the right. Their share of
  // light falls from 0.48 to 0.12, so the stairs fade into the dark. The bars come afterwards and
  // hang in front of them.
  inside(pen, dim, () => {
    for (let i = 0; i < 4; i++)
      fill(pen, box(12, h - 8 - i * 8, w - 24 - i * 12, 8), mix(night, lit, 0.12 * (4 - i)))
    for (let x = 20; x < w; x += 13) put(pen, box(x, 0, 4, 46), slate)
    for (let x = 20; x < w; x += 13) put(pen, polygon(x - 1, 46, x + 5, 46, x + 2, 55), slate)
  })
  const eye = w / 2
  put(pen, circle(eye, 14, 8, 5), paper)
  fill(pen, circle(eye, 14, 2.6), wine)
}

/** It comes down from a star. */
function rope(pen: Pen, w: number, h: number): void {
  const x = w / 2
  // The cord is measured from both ends, so a taller stamp gets a longer rope while star and
  // tassel keep their size.
  fill(pen, box(x - 2, 22, 4, h - 44), mix(gold, paper, 0.4))
  for (let y = 24; y < h - 26; y += 6) fill(pen, box(x - 2, y, 4, 2), brass)
  put(pen, fivePoints(x, 17, 14, 6), candle)
  put(pen, circle(x, h - 24, 5), wine)
  put(pen, polygon(x - 4, h - 20, x + 4, h - 20, x + 8, h - 2, x - 8, h - 2), wine)
}

function globe(pen: Pen, w: number, h: number): void {
  put(pen, box(w / 2 - 9, h - 5, 18, 5, 2), brass)
  // A radius of 14 round h - 20 ends at h - 6, just above the foot at h - 5.
  put(pen, circle(w / 2, h - 20, 14), teal)
  fill(pen, circle(w / 2 - 5, h - 24, 6, 5), '#8DB255')
  fill(pen, circle(w / 2 + 6, h - 15, 5, 6), '#8DB255')
  // Last, so that the bracket passes in front of the ball.
  draw(pen, curve(w / 2 - 15, h - 30, w / 2 - 20, h - 8, w / 2, h - 4), brass, 2.6)
}

/**
 * Ignores the width: the bag is 30 wide from x = 9, and h just sets it on the floor.
 */
function satchel(pen: Pen, _: number, h: number): void {
  put(pen, box(9, h - 21, 30, 21, 4), wine)
  put(pen, box(9, h - 21, 30, 11, 4), light(wine, 0.16))
  for (const x of [16, 30]) put(pen, box(x, h - 13, 4, 6, 1), gold)
  put(pen, box(24, h - 29, 5, 10, 1), paper)
}

function candles(pen: Pen, _: number, h: number): void {
  for (const [x, tall] of [
    [14, 15],
    [24, 23],
    [34, 11],
  ] as const) {
    put(pen, box(x - 4, h - tall, 8, tall, 2), paper)
    // The flame floats 1 above the wax, since its centre is 6 up and its half height 5. For the
    // candle of 23 it reaches from h - 24 to h - 34.
    put(pen, circle(x, h - tall - 6, 2.8, 5), candle)
  }
}

/** The light that goes round when time is up. */
function beam(pen: Pen, w: number, h: number): void {
  // From wide to narrow, 30, 24 and 12 across, each over the last, so the beam is brightest in its
  // middle.
  for (const [half, colour] of [
    [15, danger],
    [12, mix(danger, paper, 0.6)],
    [6, '#FFFFFF'],
  ] as const)
    fill(pen, box(w / 2 - half, 0, half * 2, h), colour)
  const chance = dice(166)
  // Sparks stay within 11 of the middle and thus on the two inner bands.
  for (let y = 10; y < h; y += 26) fill(pen, circle(w / 2 - 11 + chance() * 22, y, 1.4 + chance()), candle)
}

function sconce(pen: Pen, w: number): void {
  // Everything here is measured from the top, so no height is needed. The arm goes first, and the
  // dish hides its upper end.
  draw(pen, curve(w / 2, 38, w / 2 - 11, 34, w / 2 - 1, 26), brass, 3.4)
  put(pen, box(w / 2 - 7, 24, 14, 4, 2), brass)
  put(pen, box(w / 2 - 4, 11, 8, 14, 1), paper)
  put(pen, circle(w / 2, 5, 3, 5), candle)
}

export const towerPainters: StampPainters = {
  ...earthPainters(stone),
  plankLeft: shelf(true, false),
  plank: shelf(false, false),
  plankRight: shelf(false, true),
  plankSingle: shelf(true, true),
  sky,
  skyNight,
  roofs,
  rooms: whole(rooms),
  door: thing(door),
  gate: thing(gate),
  rope: thing(rope),
  globe: thing(globe),
  satchel: thing(satchel),
  candles: thing(candles),
  sconce: thing(sconce),
  beam: whole(beam),
  battlement: thing((pen, _, h) => {
    for (const x of [4, 52]) {
      // The blocks stand 10 apart and reach 2 below the picture, so no line shows at their feet.
      put(pen, box(x, h - 26, 38, 28, 2), mix(dark, lit, 0.35))
      fill(pen, box(x, h - 26, 38, 4), light(lit, 0.2))
    }
  }),
}
