/*
 * Paints two complete rooms, a bedroom and a landing with four doors, and lends out the wallpaper,
 * sheep, shelf and way back. Both rooms start with `papered` and then add furniture from back to
 * front, with `h` as the floor that doors and bed stand on. The doors are data: each `DoorLook`
 * gives size, colour and its own `sign` function, and `door` does the painting. `back` is shared
 * by `doors` and `wayBack`, so the same door appears at the same place in both rooms.
 */
import { dice, type Pen } from '../kit/canvas.ts'
import {
  brass,
  gold,
  light,
  lilac,
  line,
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
import { archway, at, box, circle, curve, draw, fill, inside, polygon, put } from '../kit/shapes.ts'
import { writing } from './barrier.ts'
import { whole } from './brush.ts'
import type { StampPainters } from './draw.ts'

const { lit, dark, far, odd: white } = regions.bedrooms
const thread = mix(rose, white, 0.25)
const wall = mix(dark, lit, 0.45)
const dusk = '#5A4A86'

/** Papered, and sewn on. */
export function papered(
  pen: Pen,
  w: number,
  h: number,
  print: (x: number, y: number, i: number) => void,
): void {
  fill(pen, box(0, 0, w, h), wall)
  for (let x = 0; x < w; x += 96) fill(pen, box(x, 0, 48, h), mix(wall, dark, 0.22))
  let i = 0
  // Rows start at 40 and go down by 64, so `(y / 64) % 2` is 0.625 in one row and 1.625 in the
  // next. That shifts every second row by 48, half the distance between motifs.
  for (let y = 40; y < h - 90; y += 64)
    for (let x = (y / 64) % 2 < 1 ? 24 : 72; x < w; x += 96) print(x, y, i++)
  // a panel below, and a seam between
  fill(pen, box(0, h - 74, w, 74), mix(dark, night, 0.35))
  fill(pen, box(0, h - 78, w, 6), white)
  for (let x = 6; x < w; x += 20) fill(pen, box(x, h - 66, 12, 2.4), thread)
  for (let x = 0; x < w; x += 48) fill(pen, box(x, h - 58, 2, 58), mix(dark, lit, 0.3))
}

/**
 * The crescent is a full disc with a second one in `behind` painted over it, up and to the right.
 * Nothing is cut out, so the second disc shows wherever the ground has another colour.
 */
const moon = (pen: Pen, x: number, y: number, size: number, colour: string, behind: string) => {
  fill(pen, circle(x, y, size), colour)
  fill(pen, circle(x + size * 0.45, y - size * 0.15, size * 0.86), behind)
}

export const sheep = (pen: Pen, x: number, y: number, colour: string) => {
  for (const [dx, dy, radius] of [
    [-6, 0, 6],
    [0, -3, 7],
    [6, 0, 6],
  ] as const)
    fill(pen, circle(x + dx, y + dy, radius), colour)
  fill(pen, circle(x + 13, y - 3, 3.6, 3), shade(colour))
  for (const dx of [-6, 5]) fill(pen, box(x + dx, y + 4, 2, 5), shade(colour))
}

/** An alarm clock that has stopped. */
function alarmClock(pen: Pen, x: number, floor: number, size: number, colour: string): void {
  // The origin is the middle of the dial, 1.25 times `size` above the floor. The feet end at 1.2
  // times, and their thick stroke makes up the rest: at size 12 that is 14.4 of 15, with 1.5 of
  // stroke beyond.
  pen.save()
  pen.translate(x, floor - size * 1.25)
  for (const side of [-1, 1]) {
    put(pen, circle(side * size * 0.66, -size * 0.94, size * 0.42, size * 0.3, side * 0.7), brass)
    draw(
      pen,
      curve(side * size * 0.5, size * 0.8, side * size * 0.7, size, side * size * 0.8, size * 1.2),
      brass,
      3,
    )
  }
  // The case goes over the inner ends of bells and feet, so they seem to come from behind it.
  put(pen, circle(0, 0, size), colour)
  fill(pen, circle(0, 0, size * 0.74), paper)
  draw(pen, curve(0, 0, -size * 0.2, -size * 0.2, -size * 0.36, -size * 0.36), line, 2)
  draw(pen, curve(0, 0, 0, -size * 0.3, 0, -size * 0.56), line, 1.6)
  pen.restore()
}

/** A window with the night outside. */
function window(pen: Pen, x: number, bottom: number, wide: number, tall: number): void {
  const frame = archway(x, bottom, wide, tall)
  // A stroke lies half outside its path, and the fill covers the inner half. What remains around
  // the pane is 8 of white and 2 of dark line.
  draw(pen, frame, line, 20)
  draw(pen, frame, white, 16)
  fill(pen, frame, regions.bedrooms.skyTop)
  inside(pen, frame, () => {
    const chance = dice(348)
    for (let i = 0; i < 46; i++)
      fill(
        pen,
        circle(x + (chance() - 0.5) * wide, bottom - chance() * tall, chance() < 0.2 ? 2 : 1.1),
        mix(far, white, 0.7),
      )
    // The bands go from the highest to the lowest, each covering the foot of the one before. In a
    // window 316 tall they stand about 95, 63 and 32 above the sill, and `i * 2` shifts their
    // waves so that they don't run in step.
    for (const [i, up] of [0.3, 0.2, 0.1].entries()) {
      pen.fillStyle = mix(regions.bedrooms.skyTop, regions.bedrooms.skyBottom, 0.25 + i * 0.2)
      pen.beginPath()
      pen.moveTo(x - wide, bottom + 10)
      for (let dx = -wide / 2; dx <= wide / 2; dx += 6)
        pen.lineTo(x + dx, bottom - tall * up + Math.sin(dx / 26 + i * 2) * 7)
      pen.lineTo(x + wide, bottom + 10)
      pen.fill()
    }
    // the moon, asleep
    const [mx, my] = [x + wide * 0.12, bottom - tall * 0.64]
    fill(pen, circle(mx, my, 50), mix(regions.bedrooms.skyTop, gold, 0.16))
    fill(pen, circle(mx, my, 36), light(gold, 0.45))
    for (const side of [-1, 1])
      draw(
        pen,
        curve(mx + side * 14 - 7, my - 3, mx + side * 14, my + 4, mx + side * 14 + 7, my - 3),
        wine,
        2.4,
      )
    fill(pen, circle(mx + 2, my + 14, 4, 5), wine)
  })
  // The bars wait until the clipped view is finished, or sky and moon would cover them.
  draw(pen, polygon(x, bottom, x, bottom - tall, x, bottom), white, 6)
  draw(pen, polygon(x - wide / 2, bottom - tall * 0.44, x + wide / 2, bottom - tall * 0.44), white, 6)
  put(pen, box(x - wide / 2 - 16, bottom - 2, wide + 32, 12, 2), white)
  for (const side of [-1, 1]) {
    // `edge` is 20 outside the pane and `side` mirrors the cloth. At the top it reaches 42 back
    // toward the middle, so in a window 232 wide it hides 22 of the pane, while at the tie it
    // reaches only 8 and leaves the pane free.
    const edge = x + side * (wide / 2 + 20)
    const cloth = polygon(
      [edge + side * 22, bottom - tall - 22, edge - side * 42, bottom - tall - 22],
      [edge - side * 8, bottom - tall * 0.45, edge - side * 2, bottom + 26, edge + side * 26, bottom + 26],
    )
    put(pen, cloth, wine)
    inside(pen, cloth, () => {
      for (const fold of [-26, -8, 10])
        draw(
          pen,
          curve(
            edge + fold,
            bottom - tall - 30,
            edge + fold * 0.5,
            bottom - tall * 0.5,
            edge + fold,
            bottom + 40,
          ),
          shade(wine),
          6,
        )
    })
    put(pen, box(edge - 16, bottom - tall * 0.42, 34, 9, 4), gold)
  }
  // Painted last, the rod covers the top hem of both curtains.
  put(pen, box(x - wide / 2 - 60, bottom - tall - 30, wide + 120, 9, 4), brass)
}

/** A bed that nobody has slept in. */
function bed(pen: Pen, x: number, floor: number, wide: number): void {
  put(pen, box(x, floor - 104, 16, 104, 4), brass)
  put(pen, box(x + wide - 14, floor - 74, 14, 74, 4), brass)
  for (const [px, py] of [
    [x + 8, floor - 108],
    [x + wide - 7, floor - 78],
  ] as const)
    put(pen, circle(px, py, 9), gold)
  put(pen, box(x + 10, floor - 46, wide - 20, 26, 6), paper)
  put(pen, box(x + 18, floor - 66, 70, 26, 11), white)
  const quilt = box(x + 76, floor - 58, wide - 88, 44, 8)
  put(pen, quilt, lilac)
  inside(pen, quilt, () => {
    // Patches step up and down in turn, and the lilac shows in the other half of each column.
    // Twelve of them cover 288, enough for a bed up to 376 wide; what is too much is cut off by
    // the quilt.
    for (let i = 0; i < 12; i++)
      fill(pen, box(x + 76 + i * 24, floor - 58 + (i % 2) * 22, 24, 22), [rose, teal, gold][i % 3]!)
  })
}

/**
 * `y` is the top of the board, so whatever stands on the shelf takes the same `y` as its floor.
 * The brackets sit 16 in from either end.
 */
export function shelf(pen: Pen, x: number, y: number, wide: number): void {
  put(pen, box(x, y, wide, 9, 2), white)
  for (const side of [16, wide - 24])
    put(pen, polygon(x + side, y + 9, x + side + 8, y + 9, x + side, y + 24), paperShade)
}

/** Strands of Dode's hair along the floor. */
function hair(pen: Pen, from: number, floor: number): void {
  // The strands are laid out for exactly seven tones: `(i - 3) / 6` runs from -0.5 to 0.5, which
  // spreads them over the thickness of the lock. An eighth would fall outside it.
  const tones = [shade(dusk), dusk, light(dusk, 0.14), dusk, shade(dusk), light(dusk, 0.2), dusk]
  const lock = (points: readonly [number, number, number, number, number, number], thick: number) => {
    const [x, y, bendX, bendY, toX, toY] = points
    // One dark stroke, 4 thicker than the lock, goes under the strands and shows as their outline.
    draw(pen, curve(...points), line, thick + 4)
    for (const [i, tone] of tones.entries()) {
      // each goes its own way a little, and ends a little earlier
      const aside = ((i - 3) / 6) * thick
      // A sine of the strand's number gives each a different bend without dice, at most 0.7 of the
      // thickness to either side.
      const stray = Math.sin(i * 2.3) * thick * 0.7
      draw(
        pen,
        curve(x, y + aside, bendX + stray, bendY + aside * 1.6, toX + stray * 0.6, toY + aside),
        tone,
        3,
      )
    }
  }
  for (const side of [-1, 1]) {
    // Four locks to a side, ever thinner: two lie along the floor and two climb. The last begins
    // at 90 above the floor where the third ends at 96, so they overlap and read as one.
    lock([from + side * 10, floor, from + side * 120, floor - 46, from + side * 250, floor - 2], 16)
    lock([from + side * 60, floor + 2, from + side * 210, floor - 20, from + side * 380, floor + 2], 12)
    lock([from + side * 360, floor, from + side * 440, floor - 8, from + side * 424, floor - 96], 9)
    lock([from + side * 424, floor - 90, from + side * 410, floor - 170, from + side * 452, floor - 214], 6)
  }
}

/**
 * `x` is the middle of the door, not its left side, and `wide` and `tall` measure the leaf without
 * its frame. `sign` is given the middle and a point 0.68 of the way up.
 */
interface DoorLook {
  x: number
  wide: number
  tall: number
  leaf: string
  sign: (pen: Pen, x: number, y: number) => void
}

function door(pen: Pen, floor: number, { x, wide, tall, leaf, sign }: DoorLook): void {
  // `more` widens the arch on both sides and at the top, but the foot stays 4 below the floor.
  // Three nested arches then give a white frame reaching 12 out, a shadow of 4 next to the leaf,
  // and the leaf itself.
  const arch = (more: number) => archway(x, floor + 4, wide + more * 2, tall + more + 4)
  put(pen, arch(12), white)
  fill(pen, arch(4), paperShade)
  put(pen, arch(0), leaf)
  inside(pen, arch(0), () => {
    // The dice are started with the door's `x`, so moving a door can also change the marks on it.
    writing(
      pen,
      dice(x),
      [x - wide / 2 + 10, floor - tall * 0.5, wide - 20, tall * 0.42],
      mix(leaf, dark, 0.35),
      10,
    )
    // Painted after the writing, this strip darkens the left fifth of the leaf, marks included.
    fill(pen, box(x - wide / 2, floor - tall - 20, wide * 0.2, tall + 30), shade(leaf))
  })
  put(pen, circle(x + wide / 2 - 14, floor - tall * 0.38, 6), gold)
  sign(pen, x, floor - tall * 0.68)
}

/**
 * With its frame this door takes up 23 to 121 from the left, so anything a room puts there ends up
 * behind it or over it, depending on the order of the calls.
 */
const back: DoorLook = {
  x: 72,
  wide: 74,
  tall: 150,
  leaf: mix(lit, teal, 0.2),
  // an arrow back
  sign(pen, x, y) {
    draw(pen, curve(x - 16, y, x, y - 3, x + 14, y), thread, 4)
    put(pen, polygon(x - 22, y, x - 10, y - 9, x - 10, y + 9), thread)
  },
}

/** The door one has come in by, at the left of every room here. */
export const wayBack = (pen: Pen, floor: number) => door(pen, floor, back)

const bedroom = whole((pen, w, h) => {
  papered(pen, w, h, (x, y, i) => {
    // Every third motif is a sheep and the other two are moons.
    if (i % 3 === 2) sheep(pen, x, y, mix(wall, white, 0.16))
    else moon(pen, x, y, 9, mix(wall, gold, 0.26), wall)
  })
  window(pen, w / 2, h - 150, 232, 316)
  // The third number sets both how many clocks there are and how long the shelf is: four clocks
  // make it 194 long.
  for (const [x, y, clocks] of [
    [86, h - 330, 4],
    [690, h - 330, 4],
    [150, h - 218, 2],
  ] as const) {
    shelf(pen, x, y, clocks * 46 + 10)
    // Sizes are 12, 14.4 or 16.8, chosen by the clock's number and the shelf's `x`. On the shelf
    // at 86 they run 16.8, 14.4, 12, 16.8. The largest is 33.6 across, so clocks 46 apart never
    // touch.
    for (let i = 0; i < clocks; i++)
      alarmClock(pen, x + 28 + i * 46, y, 12 + ((i * 5 + x) % 3) * 2.4, [wine, teal, slate, rose][i % 4]!)
  }
  bed(pen, 706, h, 214)
  // a table with a glass of water and a book
  put(pen, box(138, h - 70, 120, 10, 3), brass)
  for (const x of [146, 242]) put(pen, box(x, h - 62, 8, 62, 2), brass)
  put(pen, box(158, h - 84, 52, 14, 2), wine)
  fill(pen, box(162, h - 80, 48, 7), white)
  put(pen, polygon(222, h - 94, 240, h - 94, 237, h - 70, 225, h - 70), mix(teal, white, 0.6))
  wayBack(pen, h)
  // The hair comes last because it reaches some 450 to either side and has to lie over bed, table
  // and door.
  hair(pen, w / 2, h - 4)
})

/**
 * Painted in this order, each with `x` as its middle. Signs work in fixed pixels and don't shrink
 * with the door, so a smaller leaf needs a smaller sign.
 */
const doors: readonly DoorLook[] = [
  back,
  {
    x: 408,
    wide: 190,
    tall: 330,
    leaf: wine,
    sign(pen, x, y) {
      // a chair with ears
      for (const side of [-1, 1])
        put(pen, polygon(x + side * 10, y - 34, x + side * 30, y - 54, x + side * 32, y - 20), gold)
      put(pen, box(x - 32, y - 38, 64, 56, 18), gold)
      put(pen, box(x - 36, y + 10, 72, 18, 6), light(gold, 0.3))
      for (const side of [-30, 22]) put(pen, box(x + side, y + 28, 8, 14, 2), brass)
      at(pen, x, y + 82, -3, () => {
        put(pen, box(-54, -17, 108, 34, 2), white)
        writing(pen, dice(5), [-44, -9, 88, 20], slate, 9)
      })
    },
  },
  {
    x: 648,
    wide: 92,
    tall: 232,
    leaf: '#2E2A3E',
    // a needle and thread
    sign(pen, x, y) {
      put(pen, polygon(x - 4, y - 46, x + 4, y - 46, x, y + 42), white)
      fill(pen, circle(x, y - 36, 1.6, 6), line)
      // The thread starts at the needle's eye, and the second curve begins exactly where the first
      // ends, so the two read as a single strand.
      draw(pen, curve(x, y - 36, x + 34, y - 20, x + 20, y + 6), thread, 2.4)
      draw(pen, curve(x + 20, y + 6, x - 10, y + 34, x - 26, y + 8), thread, 2.4)
    },
  },
  {
    x: 840,
    wide: 78,
    tall: 186,
    leaf: mix(lilac, dark, 0.35),
    // an open eye
    sign(pen, x, y) {
      put(pen, circle(x, y, 24, 14), white)
      fill(pen, circle(x, y, 9), wine)
      fill(pen, circle(x + 3, y - 3, 2.6), white)
      // The factors 1.1 and 1.3 spread the lashes outward: the right one goes from 16 to 20.8,
      // while the middle one stays upright.
      for (const dx of [-16, 0, 16])
        draw(pen, curve(x + dx, y - 14, x + dx * 1.1, y - 18, x + dx * 1.3, y - 23), line, 2)
    },
  },
]

/** Slippers in front of each door. */
const slippers = (pen: Pen, x: number, floor: number, colour: string) => {
  // Here `x` is the left side of the pair, unlike a door's. Each slipper is 17 wide and the second
  // starts 20 on, which leaves 3 between them.
  for (const dx of [0, 20]) {
    put(pen, box(x + dx, floor - 7, 17, 7, 3), colour)
    fill(pen, circle(x + dx + 13, floor - 7, 3.4), light(colour, 0.5))
  }
}

const landing = whole((pen, w, h) => {
  papered(pen, w, h, (x, y, i) => {
    // Every fourth motif is a moon; the others are two thin bars crossed at 30 degrees either way.
    if (i % 4 === 3) moon(pen, x, y, 8, mix(wall, gold, 0.2), wall)
    else
      for (const turn of [-30, 30])
        at(pen, x, y, turn, () => fill(pen, box(-8, -1, 16, 2.4), mix(wall, rose, 0.3)))
  })
  // a rail along the wall, and who has lived here
  for (const [x, y, tall, colour] of [
    [196, h - 330, 74, teal],
    [268, h - 300, 56, rose],
    [556, h - 400, 66, gold],
    [744, h - 330, 60, lilac],
  ] as const) {
    // A frame hangs with its middle at `x`, `y` and is 0.8 as wide as it is tall. Inside it the
    // shoulders come before the head, which overlaps them.
    put(pen, box(x - tall * 0.4, y - tall / 2, tall * 0.8, tall, 3), brass)
    fill(pen, box(x - tall * 0.4 + 5, y - tall / 2 + 5, tall * 0.8 - 10, tall - 10), mix(night, colour, 0.45))
    fill(pen, circle(x, y + tall * 0.24, tall * 0.24, tall * 0.2), colour)
    fill(pen, circle(x, y - tall * 0.06, tall * 0.15), paper)
  }
  // Doors follow the pictures, and the runner comes after the doors, so it crosses their feet in
  // the lowest 6 pixels.
  for (const look of doors) door(pen, h, look)
  slippers(pen, 470, h, lilac)
  slippers(pen, 692, h, slate)
  slippers(pen, 776, h, rose)
  // a runner, rolled out to the last of them
  fill(pen, box(0, h - 6, w, 6), wine)
  for (let x = 4; x < w; x += 16) fill(pen, box(x, h - 4, 8, 2), gold)
})

export const bedroomsPainters: StampPainters = { bedroom, landing }
