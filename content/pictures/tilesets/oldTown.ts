/*
 * Paints an old town at rest: brick ground under cobbles, stone galleries, open shutters, things
 * that stand or hang in the street, and a sleepy moon over rows of crooked houses. The ground
 * painter also serves the galleries, which give it a flat surface and add teeth below. Skies and
 * rooftops come from factories, so day and night, or far and near, differ in their arguments
 * alone. One table at the end gathers everything, together with the imported house and rampart
 * painters.
 */
import { crisp, dice, type Pen, type Picture, soft } from '../kit/canvas.ts'
import { fade, light, line, mix, night, paper, regions, shade } from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { around, halo, paperSky, sizeOf, strip, thing, whole } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { oldTownHouses, shutterWood } from './oldTownHouses.ts'
import { rampartPainters } from './rampart.ts'
import { plankThickness } from './shapes.ts'
import { type Earth, type EarthPainter, earthOf, earthPainters } from './terrain.ts'

const size = tileSize
const { skyTop, skyBottom, far, lit, dark, odd } = regions.oldTown
const mortar = shade(dark)

// ---- ground: cobbles on old masonry

const brick = { wide: 24, tall: 12 }

function bricks(pen: Pen, chance: () => number): void {
  fill(pen, box(-2, -2, size + 4, size + 4), mortar)
  // Odd rows are shifted by half a brick: in a tile of 48 they start at -12, 12 and 36, so the
  // first and last are halves that go on in the neighbour. Four rows fit, an even number, so the
  // pattern also continues downwards.
  for (let row = 0; row < size / brick.tall; row++)
    for (let x = row % 2 ? -brick.wide / 2 : 0; x < size; x += brick.wide) {
      // what goes on in the next tile looks the same in every tile
      const isWhole = x >= 0 && x + brick.wide <= size
      const tone = mix(dark, lit, isWhole ? 0.1 + chance() * 0.22 : 0.2)
      const y = row * brick.tall
      fill(pen, box(x + 1, y + 1, brick.wide - 2, brick.tall - 2, 2.5), tone)
      fill(pen, box(x + 3, y + 1.6, brick.wide - 7, 1.6), light(tone, 0.14))
    }
}

/**
 * Four stones of 12 fill a tile of 48. The bed is a straight band between the heights at both
 * edges, but a stone takes the height at its own middle, so on a slope the stones step instead of
 * tilting.
 */
function cobbles(pen: Pen, surface: (x: number) => number, chance: () => number, bald = false): void {
  const top = (y: number, colour: string) => {
    pen.fillStyle = colour
    pen.beginPath()
    pen.moveTo(-2, surface(-2) - 2)
    pen.lineTo(size + 2, surface(size + 2) - 2)
    pen.lineTo(size + 2, surface(size + 2) + y)
    pen.lineTo(-2, surface(-2) + y)
    pen.fill()
  }
  // Mortar down to 13 and a lighter bed down to 10 over it leave a dark line of 3 along the
  // bottom.
  top(13, mortar)
  top(10, mix(dark, lit, 0.3))
  for (let i = 0; i < 4; i++) {
    const x = i * 12
    const y = surface(x + 6) + 1
    const tone = light(lit, chance() * 0.22)
    // The tone is drawn before the third stone is left out, so the fourth looks as it would in a
    // full tile.
    if (bald && i === 2) continue
    fill(pen, box(x + 0.6, y, 10.8, 8.6, 4), tone)
    fill(pen, box(x + 2.6, y + 1, 6, 1.8, 0.9), light(tone, 0.4))
  }
}

const masonry: EarthPainter = piece =>
  earthOf(piece, (pen, chance, surface) => {
    const { left, right, under, bald } = piece
    bricks(pen, chance)
    // Bright on the left, dark on the right and below, as if light came from the upper left. The
    // cobbles follow last and cover the upper ends of these strips.
    if (left) fill(pen, box(0, 0, 3.5, size), mix(dark, lit, 0.6))
    if (right) fill(pen, box(size - 4, 0, 5, size), mortar)
    if (under !== undefined) fill(pen, box(-2, under - 5, size + 4, 6), mortar)
    if (surface) cobbles(pen, surface, chance, bald)
  })

/** A gallery of stone, with a row of teeth below. */
const shelf = (piece: Earth) => (): Picture =>
  crisp(
    size,
    size,
    pen => {
      masonry({ surface: [0, 0], under: plankThickness + 1, ...piece }, regions.oldTown)(pen)
      // In a tile of 48 the teeth stand at 4, 20 and 36. The next would be at 52, which is 4 in
      // the neighbour, so the row goes on evenly.
      for (let x = 4; x < size - 4; x += 16)
        put(pen, box(x, plankThickness, 8, 7, 2), mix(dark, lit, 0.35), line)
    },
    { outline: false },
  )

/** A shutter that stands open. */
const shutter = (left: boolean, right: boolean) => (): Picture =>
  crisp(size, size, pen => {
    // An open end goes 8 pixels past the tile, so its rounded corner is cut off and the boards in
    // a row join.
    const from = left ? 2 : -8
    const to = right ? size - 2 : size + 8
    const board = box(from, 0.5, to - from, plankThickness - 1, 2.5)
    put(pen, board, shutterWood)
    inside(pen, board, () => {
      fill(pen, box(from, plankThickness - 5, size + 20, 6), shade(shutterWood))
      fill(pen, box(from, 1, size + 20, 1.8), light(shutterWood, 0.4))
      for (let x = 5; x < size; x += 8) fill(pen, box(x, 4.4, 4.4, 3.6, 1), shade(shutterWood))
    })
    for (const [is, x] of [
      [left, 6],
      [right, size - 12],
    ] as const)
      if (is) put(pen, box(x, plankThickness - 3, 6, 6, 2), '#565470')
  })

// ---- what lies behind: a sky with one eye open, and roofs down to the river

function moon(pen: Pen, x: number, y: number, open: number): void {
  for (const [radius, alpha] of [
    [104, 0.08],
    [80, 0.12],
  ] as const)
    fill(pen, circle(x, y, radius), fade(paper, alpha))
  fill(pen, circle(x, y, 54), '#F4E6C8')
  fill(pen, circle(x + 14, y + 10, 9), '#E2CFAE')
  fill(pen, circle(x - 24, y + 22, 6), '#E2CFAE')
  // The lid ends at y + 34 * (1 - open): 34 below the middle when shut, 6.8 at 0.8, and level with
  // it at 1, so the upper half stays covered even then. The dark rim and the lashes use the same
  // sum and must move with it.
  inside(pen, circle(x, y, 54), () => {
    // its lid
    fill(pen, box(x - 60, y - 60, 120, 60 + 34 * (1 - open)), mix(skyTop, '#F4E6C8', 0.34))
    fill(pen, box(x - 60, y + 34 * (1 - open) - 3, 120, 4), mix(skyTop, line, 0.4))
  })
  for (const dx of [-34, -17, 0, 17, 34])
    draw(
      pen,
      polygon(x + dx, y + 34 * (1 - open), x + dx * 1.15, y + 34 * (1 - open) + 10),
      mix(skyTop, line, 0.4),
      2.4,
    )
}

/**
 * The arguments make it day or night. The moon has a fixed place and comes after the stars, so its
 * disc covers those behind it.
 */
const sky =
  (top: string, bottom: string, open: number, stars: number): StampPainter =>
  stamp => {
    const [w, h] = sizeOf(stamp)
    return soft(w, h, pen => {
      paperSky(pen, w, h, [top, bottom])
      const chance = dice(16)
      for (let i = 0; i < stars; i++) {
        const wide = chance() < 0.15 ? 2 : 1
        fill(
          pen,
          box(Math.floor(chance() * w), Math.floor(chance() * h * 0.6), wide, wide),
          fade(paper, 0.3 + chance() * 0.6),
        )
      }
      moon(pen, 640, 120, open)
    })
  }

/** A gable with ears, as all over Purrow, but it has sunk to one side. */
function gable(
  pen: Pen,
  x: number,
  foot: number,
  wide: number,
  tall: number,
  lean: number,
  tone: string,
  lamp: string,
  chance: () => number,
): void {
  const eaves = foot - tall * 0.62
  const top = foot - tall
  // The lean grows evenly from nothing at the foot to all of it at the top: with lean 10 the
  // eaves, at 0.62 of the height, shift by 6.2. Walls, roof and windows all use it and so stay
  // together.
  const slant = (y: number) => ((foot - y) / tall) * lean
  fill(
    pen,
    polygon(
      [x - wide * 0.42, foot + 40, x - wide * 0.42 + slant(eaves), eaves],
      [x + wide * 0.42 + slant(eaves), eaves, x + wide * 0.42, foot + 40],
    ),
    tone,
  )
  const roof = mix(tone, night, 0.34)
  const shift = slant(top)
  fill(
    pen,
    polygon(
      [x - wide * 0.54 + slant(eaves), eaves + 4, x - wide * 0.36 + shift, top - wide * 0.08],
      [x - wide * 0.2 + shift, top + wide * 0.1, x + wide * 0.2 + shift, top + wide * 0.1],
      [x + wide * 0.36 + shift, top - wide * 0.08, x + wide * 0.54 + slant(eaves), eaves + 4],
    ),
    roof,
  )
  const radius = wide * 0.1
  for (let floor = 0; floor < 2; floor++)
    for (const side of [-0.2, 0.2]) {
      if (chance() < 0.3) continue
      const y = eaves + tall * (0.16 + floor * 0.26)
      const eye = circle(x + side * wide + slant(y), y, radius)
      fill(pen, eye, lamp)
      // half shut, all of them
      inside(pen, eye, () =>
        fill(pen, box(x - wide, y - radius, wide * 2, radius * (0.7 + chance() * 0.7)), roof),
      )
    }
}

const skyline = (
  rows: readonly (readonly [down: number, tone: string, wide: number, tall: number])[],
  seed: number,
): StampPainter =>
  whole((pen, w, h) => {
    const chance = dice(seed)
    for (const [down, tone, wide, tall] of rows) {
      // Slots are a little narrower than the houses, which therefore tend to overlap: at a width
      // of 46 a picture of 960 gets 22.
      const count = Math.round(w / (wide * 0.95))
      // yards and back walls: no gap between two houses goes down to the ground
      fill(pen, box(-4, h - down - tall * 0.5, w + 8, h), mix(tone, far, 0.35))
      for (let i = 0; i < count; i++) {
        const x = ((i + chance() * 0.3) / count) * w
        const high = tall * (0.72 + chance() * 0.56)
        const lean = (chance() - 0.5) * wide * 0.34
        const lamp = chance() < 0.24 ? mix(odd, tone, 0.25) : mix('#FFD98A', tone, 0.3)
        // One draw settles tint, chimney and the seed for the windows: 0.25 gives a tint of 0.04,
        // a chimney and the seed 2500.
        const from = chance()
        around(pen, w, () => {
          // Seeded anew in every run of the callback, so a house that is painted twice has the
          // same windows both times. The shared chance would give it different ones.
          const again = dice(Math.floor(from * 9999) + 1)
          gable(pen, x, h - down, wide, high, lean, mix(tone, far, from * 0.16), lamp, again)
          if (from < 0.4) fill(pen, box(x + wide * 0.1, h - down - high - 14, 9, 30), mix(tone, night, 0.3))
        })
      }
      // Hides the feet of the houses, which reach 40 below their line, before the next row is
      // painted in front.
      fill(pen, box(-4, h - down, w + 8, down + 8), mix(tone, far, 0.1))
    }
  })

// ---- on the street

/** A street lamp with its eyes shut and its light on. */
const lamp = thing((pen, _, h) => {
  // The head is measured from the top and the foot from h, so a taller picture lengthens the post
  // alone.
  const iron = '#565470'
  const post: Shape = p => {
    p.beginPath()
    p.moveTo(28, h)
    p.lineTo(28, 54)
    p.bezierCurveTo(28, 8, 70, 6, 70, 40)
  }
  // The same path twice, 10 wide and then 6 in iron, leaves an outline of 2 on either side.
  draw(pen, post, line, 10)
  draw(pen, post, iron, 6)
  draw(pen, polygon(26.4, h - 6, 26.4, 60), light(iron, 0.3), 1.4)
  put(pen, box(17, h - 14, 22, 14, 3), iron)
  put(pen, box(21, h - 60, 14, 6, 3), iron)
  put(pen, polygon(58, 52, 82, 52, 86, 78, 54, 78), '#FFE08A')
  fill(pen, polygon(61, 55, 68, 55, 66, 75, 59, 75), paper)
  // lids, and what it wears at night
  put(pen, polygon(56, 50, 84, 50, 85, 61, 55, 61), iron)
  put(pen, polygon(52, 78, 88, 78, 84, 84, 56, 84), iron)
  const cap: Shape = p => {
    p.beginPath()
    p.moveTo(54, 50)
    p.quadraticCurveTo(58, 24, 76, 30)
    p.quadraticCurveTo(92, 36, 91, 54)
    p.quadraticCurveTo(88, 44, 84, 50)
    p.closePath()
  }
  put(pen, cap, '#B4556E')
  put(pen, circle(91, 56, 4.4), paper)
  put(pen, box(52, 47, 34, 6, 3), paper)
})

const streetSign = thing((pen, w, h) => {
  put(pen, box(w / 2 - 4, 34, 8, h), shutterWood)
  // Drawn around an origin near the top of the post, so board and sign tilt as one.
  at(pen, w / 2, 32, -5, () => {
    put(pen, box(-42, -19, 84, 34, 4), light(shutterWood, 0.25))
    // a yawn, crossed out
    put(pen, circle(0, -2, 13), paper)
    fill(pen, circle(0, 1, 5, 7), line)
    for (const dx of [-5, 5]) fill(pen, box(dx - 2.4, -8, 4.8, 1.8), line)
    draw(pen, circle(0, -2, 13), '#C10000', 2.4)
    draw(pen, polygon(-9, 7, 9, -11), '#C10000', 2.4)
  })
})

/** Bottles of milk. */
const milk = thing((pen, w, h) => {
  for (const [x, tall] of [
    [w * 0.28, 26],
    [w * 0.5, 30],
    [w * 0.7, 24],
  ] as const) {
    put(pen, box(x - 6, h - tall, 12, tall, 4), paper)
    put(pen, box(x - 4, h - tall - 6, 8, 8, 2), '#9AD0D4')
    fill(pen, box(x + 1, h - tall + 3, 4, tall - 5, 2), '#E2D3C0')
  }
})

const caps = strip((pen, i) => {
  // The cord has the same height at both ends, so it runs on from tile to tile.
  draw(pen, curve(-4, 8, size / 2, 14, size + 4, 8), line, 2)
  // There are four colours, so i has to stay between 0 and 3.
  const colour = ['#B4556E', '#4F8A94', '#A98A3E', '#7A5CA0'][i]!
  for (const [x, y, turn] of [
    [14, 11, -6],
    [36, 11, 8],
  ] as const)
    at(pen, x, y, turn, () => {
      put(pen, polygon(-8, 0, 8, 0, 3, 22, -2, 24), x < 20 ? colour : light(colour, 0.3))
      put(pen, box(-9, -2, 18, 5, 2.5), paper)
      put(pen, circle(0, 26, 3.4), paper)
    })
}, line)

/** Poppies. */
const poppies = strip((pen, i) => {
  const chance = dice(i * 7 + 4)
  for (let n = 0; n < 3; n++) {
    // Slots of 14 with a jitter below 5 keep the three flowers apart and in order.
    const x = 9 + n * 14 + chance() * 5
    const y = size - 10 - chance() * 11
    draw(pen, curve(x, size, x + 3, (y + size) / 2, x, y), '#5E7A5A', 1.8)
    fill(pen, circle(x, y, 5, 3.6), '#C24A5C')
    fill(pen, circle(x - 1, y - 1.4, 3, 1.6), '#E07A80')
    fill(pen, circle(x, y + 0.6, 1.4), line)
  }
}, line)

const weeds = strip((pen, i) => {
  const chance = dice(i + 31)
  for (let n = 0; n < 6; n++) {
    const x = 6 + chance() * 36
    const tall = 4 + chance() * 9
    const lean = (chance() - 0.5) * 9
    fill(pen, polygon(x - 2, size, x + lean, size - tall, x + 2, size), n % 2 ? '#6E8A6A' : '#4E6A5C')
  }
}, line)

const ivy = strip((pen, i) => {
  const chance = dice(i + 61)
  for (const x of [7, 17, 29, 40]) {
    const long = 10 + chance() * 32
    draw(pen, curve(x, 0, x + 4, long / 2, x, long), '#4E6A5C', 1.8)
    // Leaves sit at 4, 10, 16, 22 and so on, and both tests below flip at every step. The first
    // leaf is on the right in the lighter green, the second on the left in the darker one.
    for (let y = 4; y < long; y += 6)
      fill(pen, circle(x + (y % 12 < 6 ? 3 : -2.6), y, 3.2, 2.2, 0.5), y % 4 < 2 ? '#6E8A6A' : '#4E6A5C')
  }
}, line)

const lamps = '#FFB35C'

/**
 * Later keys win, so a painter named below replaces one of the same name from the three spreads.
 */
export const oldTownPainters: StampPainters = {
  ...earthPainters(masonry),
  ...oldTownHouses,
  ...rampartPainters,
  ledgeLeft: shelf({ left: true, seed: 5 }),
  ledge: shelf({ seed: 6 }),
  ledgeRight: shelf({ right: true, seed: 7 }),
  plankLeft: shutter(true, false),
  plank: shutter(false, false),
  plankRight: shutter(false, true),
  plankSingle: shutter(true, true),
  sky: sky(skyTop, skyBottom, 0, 12),
  skyNight: sky(mix(skyTop, night, 0.3), skyBottom, 0.8, 130),
  far: skyline(
    [
      [230, mix(far, skyBottom, 0.7), 46, 92],
      [150, mix(far, skyBottom, 0.5), 62, 120],
    ],
    4,
  ),
  near: skyline([[120, mix(far, lit, 0.5), 116, 214]], 9),
  lamp,
  streetSign,
  milk,
  caps,
  flowers: poppies,
  tufts: weeds,
  hanging: ivy,
  glow: halo(lamps, 0.5),
}
