/*
 * Paints the things that stand, grow and hang in the snow region and joins them with the painters
 * from snowfield.ts in one table, keyed by stamp name. A standing thing is a function of pen,
 * width and height that paints from back to front, so the order of its calls decides what covers
 * what. Wrapped in thing or strip, such functions become stamp painters; those given to strip take
 * an index instead of a size. Firs, back door, spoon and sign share one snow cap, which each of
 * them paints last.
 */
import { dice, type Pen, soft } from '../kit/canvas.ts'
import {
  fade,
  gold,
  light,
  line,
  mix,
  paper,
  regions,
  rose,
  shade,
  slate,
  stone,
  teal,
  wine,
} from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { strip, thing } from './brush.ts'
import type { StampPainters } from './draw.ts'
import { snowfield, wafer } from './snowfield.ts'

const { lit, dark, odd: berry } = regions.snow
const cold = mix(lit, dark, 0.45)
const crust = shade(wafer)

/** Snow lies on whatever stands still. */
function cap(pen: Pen, x: number, y: number, wide: number, tall: number): void {
  // The outline starts at the left end, arches over to the right and returns along the lower edge.
  // The control points lie at y - tall, but the curve itself rises only to y - 0.65 * tall, so y
  // runs through the snow and is not its top.
  const snow: Shape = p => {
    p.beginPath()
    p.moveTo(x - wide / 2, y + tall * 0.4)
    p.bezierCurveTo(x - wide / 2, y - tall, x + wide / 2, y - tall, x + wide / 2, y + tall * 0.4)
    // Counts down because the path has arrived at the right end. Each of the five scallops ends a
    // fifth of the width further left; odd ones sag to 0.75 * tall below y, even ones to 0.55 *
    // tall.
    for (let i = 4; i >= 0; i--) {
      const at = x - wide / 2 + (i / 5) * wide
      p.quadraticCurveTo(at + wide * 0.1, y + tall * (i % 2 ? 1.1 : 0.7), at, y + tall * 0.4)
    }
    p.closePath()
  }
  put(pen, snow, lit)
  inside(pen, snow, () => fill(pen, circle(x + wide * 0.2, y + tall, wide * 0.6, tall * 0.7), cold))
}

/** A fir: a wafer upside down, and as many scoops as it can carry. */
const fir = (scoops: number) =>
  thing((pen, w, h) => {
    const x = w / 2
    const cone = polygon(x - w * 0.36, h - 8, x, h * 0.08, x + w * 0.36, h - 8)
    put(pen, box(x - 6, h - 14, 12, 14), crust)
    put(pen, cone, wafer)
    inside(pen, cone, () => {
      // From each of 19 points on the ground, 15 apart, one line leans left and one right, which
      // gives the waffle its lattice. They start far outside the cone so that its corners get
      // lines too.
      for (let i = -9; i < 10; i++)
        for (const lean of [-1, 1])
          draw(pen, polygon(x + i * 15, h, x + i * 15 + lean * h * 0.45, 0), crust, 1.8)
      fill(pen, polygon(x + w * 0.1, h, x + 2, 0, w, 0, w, h), fade('#7E4F3E', 0.28))
    })
    // From the top down, so a lower scoop overlaps the one above. With three scoops the shares are
    // about 0.12, 0.45 and 0.78: the caps sit at 0.18, 0.42 and 0.66 of the height and are 0.29,
    // 0.5 and 0.71 of the width.
    for (let i = 0; i < scoops; i++) {
      const share = (i + 0.35) / scoops
      cap(pen, x, h * 0.1 + share * h * 0.72, w * (0.22 + share * 0.62), 13 + share * 7)
    }
  })

/** A shelter: a back wall, a roof and a fire. */
function refuge(pen: Pen, w: number, h: number): void {
  const wood = '#B9784F'
  const wall = box(34, 76, w - 68, h - 76, 3)
  put(pen, wall, wood)
  inside(pen, wall, () => {
    // A dark line with a light one right below it makes a groove between two boards, every 17
    // pixels.
    for (let y = 76; y < h; y += 17) {
      fill(pen, box(34, y, w, 2), shade(wood))
      fill(pen, box(34, y + 2, w, 2), light(wood, 0.14))
    }
    // out of the light
    fill(pen, box(34, 70, w, 26), fade('#3B1424', 0.3))
  })
  const pane = box(w * 0.42, 102, 58, 46, 8)
  put(pen, pane, '#FFD98A')
  put(pen, box(w * 0.42 + 26, 102, 5, 46), crust)
  put(pen, box(w * 0.42, 122, 58, 5), crust)
  // The sill sticks out 6 pixels on both sides of the pane and covers its lower edge; the pots
  // come after it, to stand in front.
  put(pen, box(w * 0.42 - 6, 146, 70, 7, 2), light(wood, 0.3))
  for (const [i, colour] of [rose, teal, gold].entries())
    put(pen, circle(w * 0.42 + 14 + i * 16, 141, 5, 7), colour)

  // the stove, with a kettle
  const [sx, foot] = [w * 0.76, h]
  // The pipe comes before the belly, and the roof, painted much later, covers it where they cross.
  put(pen, box(sx + 9, 20, 14, h - 88), slate)
  const belly = box(sx - 20, foot - 66, 68, 58, 14)
  put(pen, belly, slate)
  inside(pen, belly, () => fill(pen, box(sx + 24, foot - 70, 40, 80), shade(slate)))
  put(pen, box(sx - 7, foot - 50, 40, 30, 9), '#E8742F')
  put(pen, circle(sx + 13, foot - 28, 12, 8), gold)
  // The bars are as tall as the opening and come after the glow, so that the fire burns behind
  // them.
  for (const dx of [3, 13, 23]) put(pen, box(sx + dx - 1, foot - 50, 2.6, 30), line)
  for (const dx of [-14, 34]) put(pen, box(sx + dx, foot - 10, 8, 10), slate)
  // The kettle's lowest point is one pixel below the top of the stove, so no gap shows between
  // them.
  put(pen, circle(sx - 4, foot - 76, 15, 11), berry)
  put(pen, polygon(sx - 17, foot - 78, sx - 30, foot - 88, sx - 27, foot - 92, sx - 12, foot - 84), berry)

  // a bench, a blanket, somebody's knitting
  put(pen, box(52, h - 32, 98, 9, 3), light(wood, 0.3))
  for (const x of [58, 136]) put(pen, box(x, h - 24, 8, 24), shade(wood))
  put(pen, polygon(62, h - 34, 102, h - 34, 106, h - 12, 66, h - 10), rose)
  for (const y of [h - 28, h - 20]) fill(pen, box(62, y, 44, 3), paper)
  put(pen, circle(126, h - 40, 9), teal)
  draw(pen, polygon(118, h - 52, 136, h - 32), stone, 2.4)

  // Both posts cover a side edge of the wall. They begin at 70, above the eaves at 82, so the roof
  // hides their upper ends.
  for (const x of [26, w - 38]) put(pen, box(x, 70, 12, h - 70, 2), light(wood, 0.2))
  const roof: Shape = p => {
    p.beginPath()
    p.moveTo(2, 82)
    p.quadraticCurveTo(w * 0.2, 6, w / 2, 8)
    p.quadraticCurveTo(w * 0.8, 6, w - 2, 82)
    // Back from right to left in eight scallops. A curve goes only half way to its control point,
    // so they hang 13 or 7 pixels below the eaves.
    for (let i = 7; i >= 0; i--) {
      const x = 2 + (i / 8) * (w - 4)
      p.quadraticCurveTo(x + w / 16, 82 + (i % 2 ? 26 : 14), x, 82)
    }
    p.closePath()
  }
  put(pen, roof, lit)
  inside(pen, roof, () => {
    fill(pen, circle(w * 0.66, 96, w * 0.5, 30), cold)
    fill(pen, circle(w * 0.3, 34, 40, 10, -0.4), '#FFFFFF')
  })
  // two ears
  for (const side of [-1, 1])
    put(pen, polygon(w / 2 + side * 96, 30, w / 2 + side * 76, -2, w / 2 + side * 50, 16), lit)
}

/** The front of the ice parlour. */
function parlourFront(pen: Pen, w: number, h: number): void {
  const wall = box(14, 92, w - 28, h - 92, 4)
  put(pen, wall, '#FFE3E8')
  inside(pen, wall, () => fill(pen, box(w * 0.64, 0, w, h), '#F3C2CE'))
  // Two pixels taller than the room it has, which puts its lower edge below the picture.
  const door = box(w - 92, h - 92, 56, 94, 26)
  put(pen, door, '#7FB4D8')
  put(pen, circle(w - 64, h - 62, 12), paper)
  put(pen, circle(w - 46, h - 38, 3.4), gold)
  put(pen, box(32, h - 84, 92, 48, 4), '#3E5A9C')
  for (const [i, colour] of [rose, paper, teal, gold, '#B79BE0'].entries())
    put(pen, circle(44 + i * 17, h - 42, 9), colour)
  // The counter comes after the scoops and hides their lower parts, so they seem to lie behind it.
  put(pen, box(26, h - 38, 104, 9, 3), wafer)
  const awning: Shape = p => {
    p.beginPath()
    p.moveTo(20, 78)
    p.lineTo(w - 20, 78)
    p.lineTo(w - 4, 112)
    for (let i = 8; i >= 0; i--) {
      const x = 4 + (i / 9) * (w - 8)
      p.quadraticCurveTo(x + (w - 8) / 18, 126, x, 112)
    }
    p.closePath()
  }
  put(pen, awning, paper)
  inside(pen, awning, () => {
    // Uses the same ninths as the scallops above, so each scallop has a single colour: 0, 2, 4, 6
    // and 8 are berry, the others stay paper.
    for (let i = 0; i < 9; i += 2) {
      const x = 4 + (i / 9) * (w - 8)
      fill(pen, box(x, 70, (w - 8) / 9, 60), berry)
    }
  })
  // the menu
  const x = w / 2
  // The cone first, then the two lower scoops over its rim, then the third on top of both. The
  // topmost reaches y = -1, so there is no room to move it up.
  put(pen, polygon(x - 26, 42, x + 26, 42, x, 92), wafer)
  for (const [dx, dy, radius, colour] of [
    [-14, 30, 18, berry],
    [15, 30, 18, paper],
    [0, 12, 17, teal],
  ] as const)
    put(pen, circle(x + dx, dy + 4, radius), colour)
}

/** The back door of the laboratory, ajar. */
function backDoor(pen: Pen, w: number, h: number): void {
  const steel = '#9DB8BB'
  put(pen, box(2, 8, w - 4, h, 16), steel)
  inside(pen, box(2, 8, w - 4, h, 16), () => fill(pen, box(w * 0.7, 0, w, h), shade(steel)))
  put(pen, box(18, 34, w - 36, h - 30, 12), '#4C636E')
  put(pen, polygon(w - 40, 36, w - 22, 48, w - 22, h, w - 40, h), light(steel, 0.25))
  put(pen, circle(w / 2, 21, 6), '#FF7A45')
  for (const y of [62, 82, 102]) fill(pen, box(30, y, 26, 3), steel)
  // Two pixels wider than the picture on both sides. The middle scallop ends at about 13.6, just
  // above the lamp, whose top is at 15.
  cap(pen, w / 2, 7, w + 4, 12)
}

function sledge(pen: Pen, w: number, h: number): void {
  // The same curve twice, 6 wide and then 3, leaves a dark edge of 1.5 pixels on both sides of the
  // runner. Change both together.
  draw(pen, curve(8, h - 4, w - 30, h - 1, w - 8, h - 22), line, 6)
  draw(pen, curve(8, h - 4, w - 30, h - 1, w - 8, h - 22), stone, 3)
  for (const x of [22, 58]) put(pen, box(x, h - 20, 5, 16), crust)
  put(pen, box(10, h - 25, w - 30, 7, 3), berry)
  put(pen, box(24, h - 42, 34, 17, 4), wafer)
  put(pen, box(38, h - 42, 6, 17), wine)
}

/** A giant spoon in the snow. */
const spoon = thing((pen, w, h) => {
  // Within this call the foot of the spoon is the origin, so what stands above the ground has a
  // negative y. The handle goes 10 pixels further down than the foot.
  at(pen, w / 2, h, 9, () => {
    put(pen, box(-4, -h + 50, 8, h - 40, 4), stone)
    fill(pen, box(-2.4, -h + 54, 2, h - 50), light(stone, 0.5))
    put(pen, circle(0, -h + 34, 16, 25), stone)
    fill(pen, circle(1, -h + 34, 10, 18), slate)
    fill(pen, circle(-4, -h + 26, 4, 9), light(stone, 0.5))
  })
  // Outside the call above, so the heap stays level while the spoon leans; it covers the place
  // where the handle enters the ground.
  cap(pen, w / 2, h - 6, 40, 10)
})

const sign = thing((pen, w, h) => {
  put(pen, box(w / 2 - 4, 40, 8, h), crust)
  put(pen, polygon(4, 18, w - 20, 14, w - 4, 30, w - 20, 47, 4, 44), wafer)
  put(pen, polygon(28, 28, 48, 28, 38, 43), crust)
  put(pen, circle(38, 25, 9), berry)
  cap(pen, w * 0.42, 14, 66, 8)
})

/** Stairs down, and a lid that is never quite shut. */
const cellar = thing((pen, w, h) => {
  // The frame, the dark gap and the two gold spots in it come first; the lid starts where the
  // frame ends, at h - 24, and its left side is 2 pixels higher.
  put(pen, polygon(6, h, 18, h - 24, w - 18, h - 24, w - 6, h), '#7E4F3E')
  fill(pen, polygon(16, h - 3, 24, h - 19, w - 24, h - 19, w - 16, h - 3), '#3B1424')
  for (const [x, y] of [
    [w * 0.42, h - 11],
    [w * 0.55, h - 11],
  ] as const)
    fill(pen, circle(x, y, 2.6, 3.4), gold)
  put(pen, polygon(18, h - 24, w - 18, h - 24, w - 22, h - 40, 26, h - 42), '#B9784F')
  put(pen, circle(w / 2, h - 33, 3.4), gold)
})

/**
 * The spread comes first, so an entry below replaces one of the same name from snowfield.
 */
export const snowPainters: StampPainters = {
  ...snowfield,
  fir: fir(3),
  firTall: fir(4),
  refuge: thing(refuge),
  parlourFront: thing(parlourFront),
  backDoor: thing(backDoor),
  sledge: thing(sledge),
  spoon,
  iceSign: sign,
  cellar,
  tufts: strip(
    (pen, i) => {
      // The seed depends on i alone, so neighbours differ. Values are drawn in a fixed order, x,
      // width, height; one more draw in between changes everything after it.
      const chance = dice(i + 3)
      for (let n = 0; n < 3; n++) {
        const [x, wide] = [9 + n * 14 + chance() * 4, 7 + chance() * 7]
        put(pen, circle(x, 49, wide, 4 + chance() * 5), n % 2 ? cold : lit, mix(dark, '#3E5A9C', 0.4))
      }
    },
    mix(dark, '#3E5A9C', 0.4),
  ),
  // sprinkles
  flowers: strip((pen, i) => {
    const chance = dice(i + 17)
    // Five sprinkles and five colours: every tile shows each colour once, and i only shifts where
    // the row begins. Keep the 5 in the index equal to the length of this list.
    const colours = [berry, teal, gold, '#B79BE0', wine]
    for (let n = 0; n < 5; n++)
      at(pen, 6 + n * 9 + chance() * 3, 45 - chance() * 2, chance() * 180, () =>
        fill(pen, box(-4, -1.5, 8, 3, 1.5), colours[(n + i) % 5]!),
      )
  }),
  hanging: strip((pen, i) => {
    const chance = dice(i + 29)
    for (const x of [6, 16, 27, 38]) {
      // The icicles start at -2, so their flat upper edge is outside the tile, and the highlight
      // ends at 0.7 of the length.
      const long = 8 + chance() * 26
      put(pen, polygon(x - 4.5, -2, x + 4.5, -2, x, long), mix(lit, '#8FC4E8', 0.4), '#5A7FC0')
      fill(pen, polygon(x - 3, -2, x - 1, -2, x - 0.6, long * 0.7), '#FFFFFF')
    }
  }, '#5A7FC0'),
  glow: ({ width, height }) =>
    soft(width * tileSize, height * tileSize, pen => {
      // Centre, radius and the filled square all follow from the width alone, so this is meant for
      // square stamps. A stamp 4 tiles wide has its centre 2 tiles in.
      const middle = (width * tileSize) / 2
      const shine = pen.createRadialGradient(middle, middle, 4, middle, middle, middle)
      shine.addColorStop(0, fade('#FFC857', 0.5))
      shine.addColorStop(0.5, fade('#FFC857', 0.16))
      // Fully transparent at the radius, so the square that is filled shows no edge.
      shine.addColorStop(1, fade('#FFC857', 0))
      pen.fillStyle = shine
      pen.fillRect(0, 0, middle * 2, middle * 2)
    }),
}
