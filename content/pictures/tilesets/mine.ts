/*
 * Paints the things that stand, hang and grow in a mine: lantern fruits on stalks, timber props,
 * signs, tools and strips of ground. Most of it rests on two helpers: fruit draws a lantern in a
 * given size, and beam a piece of wood with its grain. The painters at the end wrap the drawing
 * functions in thing for single pictures, or in strip for tiles that get their number as well.
 * Stalks come before fruits and posts before boards, so that the joints are covered. Chance is set
 * up anew for each tile from its number.
 */
import { dice, type Pen } from '../kit/canvas.ts'
import {
  gold,
  light,
  line,
  mix,
  moss,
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
import { at, box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { halo, strip, thing } from './brush.ts'
import type { StampPainters } from './draw.ts'
import { mineRock } from './mineRock.ts'

const { odd: lamp, lit, dark } = regions.mine
const timber = '#B57F5A'
const stem = mix(moss, dark, 0.35)

/** Lanterns grow here. They sleep while they ripen, and glow with whatever they dream. */
function fruit(pen: Pen, x: number, y: number, radius: number, ripe = true): void {
  // An unripe fruit takes the tone of its stalk and a weaker light inside. The shape stays the
  // same.
  const skin = ripe ? lamp : mix(lamp, stem, 0.5)
  const bulb = circle(x, y, radius, radius * 1.16)
  put(pen, bulb, skin)
  // The darker oval is shifted to the lower right and would stick out of the fruit without the
  // clip. The bright one then covers its middle and leaves a rim of shade.
  inside(pen, bulb, () => {
    fill(pen, circle(x + radius * 0.5, y + radius * 0.55, radius, radius * 1.1), mix(skin, '#F08A3C', 0.35))
    fill(
      pen,
      circle(x - radius * 0.1, y + radius * 0.05, radius * 0.72, radius * 0.85),
      light(skin, ripe ? 0.65 : 0.2),
    )
  })
  // two ears, as on every lantern in Purrow
  const top = y - radius * 0.82
  put(
    pen,
    polygon(
      [x - radius * 0.95, top + radius * 0.34],
      [x - radius * 0.74, top - radius * 0.62],
      [x - radius * 0.22, top - radius * 0.12],
      [x + radius * 0.22, top - radius * 0.12],
      [x + radius * 0.74, top - radius * 0.62],
      [x + radius * 0.95, top + radius * 0.34],
    ),
    wine,
  )
  // Below 7 there is no room for eyes, and the fruit stays without a face. The tufts, with 3.4 to
  // 4.8, are such fruits.
  if (radius < 7) return
  pen.fillStyle = line
  for (const side of [-1, 1])
    pen.fillRect(x + side * radius * 0.42 - radius * 0.17, y + radius * 0.18, radius * 0.34, 1.6)
}

function stalk(pen: Pen, x: number, y: number, bendX: number, bendY: number, toX: number, toY: number): void {
  // The same curve twice: the wide dark line shows for 1.2 on either side of the thin one and
  // outlines it.
  draw(pen, curve(x, y, bendX, bendY, toX, toY), line, 5)
  draw(pen, curve(x, y, bendX, bendY, toX, toY), stem, 2.6)
}

const leafOn = (pen: Pen, x: number, y: number, turn: number) =>
  put(pen, circle(x, y, 6, 2.8, turn), mix(moss, teal, 0.2))

/** Hangs from the ceiling. Lengths are shares of the picture's height. */
const vine = (...fruits: [x: number, long: number, radius: number][]) =>
  thing((pen, w, h) => {
    for (const [x, long, radius] of fruits) {
      // The radius stays in pixels while the other two are shares. In a picture 100 high, 0.5 with
      // a radius of 11 puts the fruit's middle at 50 and the end of its stalk at 39.
      const [place, end] = [x * w, long * h]
      // Starts above the picture, so that no end can be seen. The signs are mirrored at the
      // middle, and the stalks on both sides bulge outwards; exactly 0.5 counts as right.
      stalk(pen, place + (x < 0.5 ? 6 : -6), -4, place + (x < 0.5 ? -12 : 12), end * 0.5, place, end - radius)
      leafOn(pen, place + (x < 0.5 ? -5 : 5), end * 0.42, x < 0.5 ? 0.7 : -0.7)
      fruit(pen, place, end, radius)
    }
  })

function beam(pen: Pen, x: number, y: number, wide: number, tall: number, isUpright: boolean): void {
  const wood = box(x, y, wide, tall, 2)
  put(pen, wood, timber)
  // The shaded part starts at two thirds and is as large as the whole beam; the clip cuts off the
  // rest. The same holds for a last grain mark that would run over the end.
  inside(pen, wood, () => {
    // An upright beam is lit on its left side and a lying one on top, and the grain follows the
    // long side.
    if (isUpright) {
      fill(pen, box(x, y, 3, tall), light(timber, 0.3))
      fill(pen, box(x + wide * 0.66, y, wide, tall), shade(timber))
      for (let n = 18; n < tall; n += 41) fill(pen, box(x + 5, y + n, 2, 12), shade(timber))
    } else {
      fill(pen, box(x, y, wide, 3), light(timber, 0.3))
      fill(pen, box(x, y + tall * 0.66, wide, tall), shade(timber))
      for (let n = 14; n < wide; n += 53) fill(pen, box(x + n, y + 6, 17, 1.6), shade(timber))
    }
  })
}

/** What holds the hill up; `sags`: how far it has given in. */
const frame = (sags: number) =>
  thing((pen, w, h) => {
    for (const side of [-1, 1]) {
      // The posts stand 20 from either edge. Multiplying by the side mirrors the braces, so that
      // both lean towards the middle.
      const x = w / 2 + side * (w / 2 - 20)
      put(
        pen,
        polygon(x - side * 6, 52, x - side * 40, 15, x - side * 28, 12, x - side * 5, 36),
        shade(timber),
      )
      beam(pen, x - 8, 6, 16, h, true)
    }
    // The lintel turns by a few degrees about its own middle. It comes after the posts and hides
    // their tops. The bolts on the next line don't turn with it, so a much larger angle would
    // leave them beside the wood.
    at(pen, w / 2, 9, sags, () => beam(pen, -w / 2 + 4, -8, w - 8, 17, false))
    for (const x of [18, w - 22]) fill(pen, circle(x, 9, 2), slate)
  })

const ladder = thing((pen, w, h) => {
  // The rails start above the picture and end below it, so neither end shows. The rungs lie over
  // them and stick out by 2 on each side.
  for (const x of [10, w - 16]) beam(pen, x, -4, 6, h + 8, true)
  for (let y = 12; y < h; y += 19) put(pen, box(8, y, w - 16, 5, 2), light(timber, 0.1))
})

function basket(pen: Pen, w: number, h: number): void {
  // The third fruit is in front of the other two. The weave and the rim come afterwards and hide
  // the lower parts, so the fruits lie in the basket.
  for (const [x, y, radius] of [
    [30, 26, 11],
    [64, 25, 11],
    [48, 31, 12],
  ] as const)
    fruit(pen, x, h - y, radius)
  const weave = polygon(12, h - 24, w - 12, h - 24, w - 20, h, 20, h)
  put(pen, weave, '#D9A66B')
  inside(pen, weave, () => {
    for (let row = 0; row < 3; row++)
      for (let x = 10 + (row % 2) * 7; x < w; x += 14)
        fill(pen, box(x, h - 21 + row * 7, 8, 4, 1), shade('#D9A66B'))
  })
  put(pen, box(8, h - 28, w - 16, 6, 3), light('#D9A66B', 0.25))
}

/** A signpost with a cushion on it. */
function cushionSign(pen: Pen, w: number, h: number): void {
  beam(pen, w / 2 - 4, 34, 8, h, true)
  put(pen, polygon(6, 16, w - 22, 12, w - 4, 29, w - 22, 47, 6, 44), light(timber, 0.25))
  const cushion: Shape = pen => {
    pen.beginPath()
    // The bends are pulled inwards on all four sides, which leaves pointed corners. The last curve
    // ends at the first point, so nothing needs closing.
    pen.moveTo(20, 22)
    pen.quadraticCurveTo(37, 27, 54, 20)
    pen.quadraticCurveTo(50, 30, 55, 39)
    pen.quadraticCurveTo(37, 35, 19, 39)
    pen.quadraticCurveTo(24, 30, 20, 22)
  }
  put(pen, cushion, rose)
  fill(pen, circle(37, 30, 2), wine)
  for (const x of [31, 43]) fill(pen, box(x - 2.4, 29, 5, 1.4), line)
}

/** The board of shifts. */
function shifts(pen: Pen, w: number, h: number): void {
  for (const x of [18, w - 24]) beam(pen, x, 20, 7, h, true)
  put(pen, box(6, 8, w - 12, h - 36, 3), light(timber, 0.12))
  put(pen, box(12, 14, w - 24, h - 48, 2), paper)
  for (let row = 0; row < 4; row++) {
    fill(pen, box(19, 19 + row * 8, 26, 2), paperShade)
    for (let i = 0; i < 5; i++) {
      const x = 54 + i * 13
      // The dot moves on by one place per row: places 0 and 4 in the first row, then 1, 2 and 3.
      // All other places get a small Z.
      if ((row * 3 + i) % 4 === 0) fill(pen, circle(x, 20 + row * 8, 2.4), wine)
      else {
        // asleep
        pen.strokeStyle = slate
        pen.lineWidth = 1.6
        // Each letter is a path of its own; without a new beginning, the next stroke would draw
        // the earlier letters again and join them.
        pen.beginPath()
        for (const [dx, dy] of [
          [-3, -2.4],
          [3, -2.4],
          [-3, 2.4],
          [3, 2.4],
        ] as const)
          pen.lineTo(x + dx, 20 + row * 8 + dy)
        pen.stroke()
      }
    }
  }
}

function helmets(pen: Pen, w: number, h: number): void {
  beam(pen, 4, 8, w - 8, 7, false)
  for (const [i, colour] of [gold, teal, rose].entries()) {
    const x = 26 + i * 46
    // The hook ends at 20 and the cap begins at about 16.5, so its lower end disappears behind the
    // helmet.
    fill(pen, box(x - 1.4, 12, 3, 8), slate)
    const cap: Shape = pen => {
      pen.beginPath()
      pen.moveTo(x - 16, 36)
      pen.bezierCurveTo(x - 16, 10, x + 16, 10, x + 16, 36)
      pen.closePath()
    }
    put(pen, cap, colour)
    inside(pen, cap, () => fill(pen, box(x + 4, 8, 20, 40), shade(colour)))
    put(pen, box(x - 19, 33, 38, 5, 2), colour)
    put(pen, circle(x, 25, 4.4), paper)
  }
  // Wipes the four rows from the lower edge downwards. It has to stay last, or later paint could
  // land there again.
  pen.clearRect(0, h, w, 4)
}

function pick(pen: Pen, w: number, h: number): void {
  // The origin is the foot of the handle on the ground, so the tool leans without leaving its
  // place.
  at(pen, w / 2 + 6, h, 12, () => {
    beam(pen, -3, -43, 6, 44, true)
    put(pen, polygon(-20, -34, -12, -43, 12, -43, 21, -33, 9, -38, -9, -38), stone)
  })
}

/** Lanterns that are still too small to come out. */
const seam = thing((pen, w, h) => {
  draw(pen, curve(6, h * 0.3, w * 0.4, h * 0.9, w - 8, h * 0.4), mix(stem, dark, 0.4), 4)
  for (const [x, y, radius] of [
    [0.14, 0.44, 7],
    [0.36, 0.66, 9],
    [0.62, 0.62, 7],
    [0.84, 0.44, 8],
  ] as const)
    fruit(pen, x * w, y * h, radius, radius > 8)
})

export const minePainters: StampPainters = {
  ...mineRock,
  vine: vine([0.3, 0.5, 11], [0.72, 0.8, 13]),
  vineLong: vine([0.26, 0.44, 10], [0.5, 0.86, 14], [0.8, 0.6, 11]),
  bush: thing((pen, _, h) => {
    for (const [foot, x, y, radius] of [
      [44, 22, 30, 11],
      [50, 74, 38, 12],
      [48, 46, 60, 14],
    ] as const) {
      // The stalk rises straight over its foot, to a bend 16 above the fruit's middle, and comes
      // down on top of it. For the first one, that is from (44, h + 2) by way of (44, h - 46) to
      // (22, h - 41).
      stalk(pen, foot, h + 2, foot, h - y - 16, x, h - y - radius)
      fruit(pen, x, h - y, radius)
    }
    for (const [x, turn] of [
      [34, 0.5],
      [60, -0.5],
    ] as const)
      leafOn(pen, x, h - 6, turn)
  }),
  tufts: strip((pen, i) => {
    // The throws depend on the tile's number, so neighbouring tiles differ. Their order matters:
    // place, height, bend, then size.
    const chance = dice(i + 61)
    for (let n = 0; n < 2 + (i % 2); n++) {
      const x = 10 + n * 14 + chance() * 6
      const tall = 8 + chance() * 9
      stalk(pen, x, 49, x + 3, 48 - tall * 0.6, x + (chance() - 0.5) * 8, 48 - tall)
      // Ripeness goes by tile and place together: in tile 0 the first one is unripe and the second
      // ripe.
      fruit(pen, x + 1, 47 - tall, 3.4 + chance() * 1.4, (i + n) % 3 > 0)
    }
  }, line),
  pebbles: strip((pen, i) => {
    const chance = dice(i + 9)
    for (const x of [9, 21, 34]) {
      const wide = 5 + chance() * 6
      // A stone is as high as its half width, 5 to 11. The shaded face uses the same corners as
      // the right side, so the two have to be changed together.
      put(
        pen,
        polygon(x - wide, 48, x - wide * 0.3, 48 - wide, x + wide * 0.6, 48 - wide * 0.7, x + wide, 48),
        lit,
      )
      fill(pen, polygon(x, 48, x + wide * 0.6, 48 - wide * 0.7, x + wide, 48), shade(lit))
    }
  }, line),
  hanging: strip((pen, i) => {
    const chance = dice(i + 23)
    for (const x of [8, 20, 33, 42]) {
      const long = 8 + chance() * 20
      const tone = mix(lit, dark, 0.3 + chance() * 0.3)
      // Begins above the tile, so the stones seem to grow out of the ceiling. The tip wanders by
      // up to 1.5 to either side.
      put(pen, polygon(x - 5, -2, x + 5, -2, x + (chance() - 0.5) * 3, long), tone)
      fill(pen, polygon(x, -2, x + 5, -2, x, long), shade(tone))
    }
  }, line),
  frame: frame(0),
  frameLow: frame(-2),
  ladder,
  basket: thing(basket),
  cushionSign: thing(cushionSign),
  shifts: thing(shifts),
  helmets: thing(helmets),
  pick: thing(pick),
  seam,
  rails: strip(pen => {
    // The sleepers stand 16 apart, and 36 + 16 is 4 in the next tile of 48, so the rhythm goes on
    // across the join. The rail runs 2 over both edges for the same reason.
    for (const x of [4, 20, 36]) fill(pen, box(x, 41, 9, 7, 1), shade(timber))
    fill(pen, box(-2, 38, 52, 4), stone)
    fill(pen, box(-2, 38, 52, 1.4), light(stone, 0.4))
  }, line),
  doormat: thing((pen, w, h) => {
    put(pen, box(10, h - 6, w - 20, 6, 2), rose)
    // A stripe starts before w - 16 and is 4 wide, so the last one still ends on the mat, which
    // goes to w - 10.
    for (let x = 16; x < w - 16; x += 9) fill(pen, box(x, h - 6, 4, 6), paper)
  }),
  glow: halo(lamp, 0.55),
}
