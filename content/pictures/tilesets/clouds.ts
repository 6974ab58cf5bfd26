/*
 * Gathers the painters of the cloud tileset and adds its brass fittings, bath-house pieces and
 * small growth. Most things are built in layers: `put` or a wide dark `draw` for the body, then
 * highlights and shade cut to the same shape by `inside`. `pipe` and `puffs` are shared by several
 * of the pieces, while ground and backdrops come ready from `cloudBanks`. In the table at the end,
 * entries further down replace earlier ones with the same key.
 */
import { crisp, dice, type Pen, type Picture, sheet } from '../kit/canvas.ts'
import {
  gold,
  light,
  line,
  mix,
  paper,
  paperShade,
  regions,
  rose,
  shade,
  slate,
  teal,
  water,
  wine,
} from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { strip, thing } from './brush.ts'
import { cloudBanks } from './cloudBanks.ts'
import type { StampPainters } from './draw.ts'
import { plumbingPainters } from './plumbing.ts'
import { plankThickness } from './shapes.ts'
import { treetopPainters } from './treetopFolk.ts'

const { lit, dark, odd: brassy } = regions.clouds
const rim = mix(dark, '#5A6BB0', 0.55)
const size = tileSize

/** A pipe along the way: it carries steam, and whoever comes from above. */
const across = (left: boolean, right: boolean) => (): Picture =>
  crisp(size, size, pen => {
    // A closed end stops 5 short of the tile's edge; an open one runs 6 past it, so that the
    // tube's rounded end is out of sight and neighbours join.
    const [from, to] = [left ? 5 : -6, right ? size - 5 : size + 6]
    const tube = box(from, 2, to - from, plankThickness - 3, 5)
    put(pen, tube, brassy)
    inside(pen, tube, () => {
      fill(pen, box(from, 3.4, to - from, 2), light(brassy, 0.55))
      fill(pen, box(from, plankThickness - 5, to - from, 6), shade(brassy))
    })
    // With no left end the first collar spans -9 to -3, off the tile. So a middle piece shows one
    // collar, at 22, and a single piece shows two, near its ends.
    for (const x of [left ? 4 : -9, right ? size - 10 : 22])
      put(pen, box(x, 0.5, 6, plankThickness, 2), light(brassy, 0.16))
  })

/**
 * Callers that stand a pipe on the ground pass `h + 8` for `to`, which puts the rounded lower end
 * below the picture.
 */
function pipe(pen: Pen, x: number, from: number, to: number, thick: number): void {
  const tube = box(x - thick / 2, from, thick, to - from, 4)
  put(pen, tube, brassy)
  inside(pen, tube, () => {
    fill(pen, box(x - thick / 2 + 2, from, thick * 0.2, to - from), light(brassy, 0.5))
    // As wide as the whole pipe and so too far to the right: `inside` cuts it at the tube's edge.
    fill(pen, box(x + thick * 0.2, from, thick, to - from), shade(brassy))
  })
  // Stopping 8 before `to` keeps a ring, which is 8 high, from sticking out past the end.
  for (let y = from + 22; y < to - 8; y += 62)
    put(pen, box(x - thick / 2 - 3, y, thick + 6, 8, 3), light(brassy, 0.14))
}

function wheel(pen: Pen, x: number, y: number, radius: number): void {
  // Three bars through the hub, turned by 0, 60 and 120 degrees, make six spokes.
  for (let i = 0; i < 3; i++) at(pen, x, y, i * 60, () => put(pen, box(-radius, -1.6, radius * 2, 3.2), wine))
  // The same circle twice, 7 wide and then 4: an edge of 1.5 is left on both sides of the coloured
  // ring.
  draw(pen, circle(x, y, radius), line, 7)
  draw(pen, circle(x, y, radius), wine, 4)
  put(pen, circle(x, y, 4), gold)
}

function puffs(pen: Pen, heaps: readonly (readonly [x: number, y: number, radius: number])[]): void {
  // Bodies first, lit faces second, so that the faces cover outlines inside the heap and it reads
  // as one cloud. For radius 15 the face has radius 12.3 and sits 2.1 left and 2.4 up, which
  // leaves shade at the lower right.
  for (const [x, y, radius] of heaps) put(pen, circle(x, y, radius), mix(dark, lit, 0.5), rim)
  for (const [x, y, radius] of heaps)
    fill(pen, circle(x - radius * 0.14, y - radius * 0.16, radius * 0.82), lit)
}

/** A pipe from which a cloud rises. */
const chimney = thing((pen, w, h) => {
  pipe(pen, w / 2, 62, h + 8, 26)
  put(pen, box(w / 2 - 20, 56, 40, 12, 4), light(brassy, 0.16))
  wheel(pen, w / 2, h - 46, 14)
  puffs(pen, [
    [w / 2 - 14, 40, 13],
    [w / 2 + 12, 36, 15],
    [w / 2 - 2, 22, 15],
  ])
})

const elbow = thing((pen, w, h) => {
  // A quadratic curve whose control point is the corner of the bend. `dx` moves it sideways and
  // down alike, so -6 puts the highlight on the outer side, up and to the left.
  const bend = (colour: string, thick: number, dx = 0) =>
    draw(pen, curve(20 + dx, h + 8, 20 + dx, 26 + dx, w + 8, 26 + dx), colour, thick)
  bend(line, 29)
  bend(brassy, 25)
  bend(light(brassy, 0.5), 4, -6)
  put(pen, box(3, h - 14, 34, 9, 3), light(brassy, 0.14))
  put(pen, box(w - 14, 9, 9, 34, 3), light(brassy, 0.14))
  put(pen, circle(w * 0.5, 40, 11), paper)
  draw(pen, polygon(w * 0.5, 40, w * 0.5 + 5, 34), wine, 2)
})

/** Towels on a line. */
function towels(pen: Pen, w: number, h: number): void {
  for (const x of [8, w - 8]) put(pen, box(x - 3, 8, 6, h, 2), brassy)
  draw(pen, curve(8, 14, w / 2, 26, w - 8, 14), line, 2)
  const colours = [rose, paper, teal, paperShade, rose]
  for (const [i, colour] of colours.entries()) {
    const x = 26 + i * ((w - 52) / 4.4)
    // Follows the sag of the line: 17 for the outer towels, 22 for the middle one.
    const y = 17 + Math.sin((i / 4) * Math.PI) * 5
    // Uneven lengths without dice: 40, 53, 48, 43 and 56.
    const long = 40 + ((i * 13) % 18)
    const towel: Shape = p => {
      p.beginPath()
      p.moveTo(x, y)
      p.lineTo(x + 30, y + 1)
      p.quadraticCurveTo(x + 35, y + long * 0.6, x + 31, y + long)
      p.lineTo(x + 4, y + long - 3)
      p.quadraticCurveTo(x - 3, y + long * 0.5, x, y)
    }
    put(pen, towel, colour)
    inside(pen, towel, () => {
      fill(pen, box(x + 22, y, 20, 90), shade(colour))
      // Stripes alternate against the list of colours, so a rose towel gets paper stripes and a
      // paper one rose. A change to that list needs a look at this.
      for (const down of [long - 15, long - 10])
        fill(pen, box(x - 6, y + down, 50, 2.4), i % 2 ? rose : paper)
    })
    for (const dx of [4, 24]) put(pen, box(x + dx, y - 4, 4, 8, 1), gold)
  }
}

const railing = strip(pen => {
  put(pen, box(-4, 14, 56, 6, 3), brassy)
  fill(pen, box(-4, 15, 56, 1.8), light(brassy, 0.5))
  put(pen, box(20, 18, 6, 32), brassy)
  put(pen, circle(23, 12, 5), light(brassy, 0.3))
}, line)

/** The door of the bath-house, between two pipes. */
function gate(pen: Pen, w: number, h: number): void {
  // The pipes stand at 26 and `w - 26`, exactly where the arch below begins and ends.
  for (const side of [-1, 1]) pipe(pen, w / 2 + side * (w / 2 - 26), 54, h + 8, 22)
  // The top of the arch lies halfway to its control point: (62 - 44 + 62) / 4 = 20. With half of
  // the 26 wide edge, it reaches up to 7.
  const arch = (colour: string, thick: number) =>
    draw(pen, curve(26, 62, w / 2, -22, w - 26, 62), colour, thick)
  arch(line, 26)
  arch(brassy, 22)
  draw(pen, curve(26, 56, w / 2, -28, w - 26, 56), light(brassy, 0.5), 3)
  const leaf = box(40, 62, w - 80, h - 62, 4)
  put(pen, leaf, '#7FB4D8')
  inside(pen, leaf, () => {
    for (let x = 40; x < w - 40; x += 19) fill(pen, box(x, 0, 2, h), shade('#7FB4D8'))
    fill(pen, box(w / 2 - 1.5, 0, 3, h), line)
  })
  put(pen, circle(w / 2, h * 0.42, 26), paper)
  // a flash, and a towel under it
  put(
    pen,
    polygon(
      [w / 2 + 6, h * 0.42 - 20],
      [w / 2 - 12, h * 0.42 + 3],
      [w / 2 - 1, h * 0.42 + 3],
      [w / 2 - 6, h * 0.42 + 20],
      [w / 2 + 13, h * 0.42 - 4],
      [w / 2 + 2, h * 0.42 - 4],
    ),
    gold,
  )
  for (const side of [-1, 1]) put(pen, circle(w / 2 + side * 12, h - 40, 4), gold)
  puffs(pen, [
    [30, h - 8, 16],
    [52, h - 3, 13],
    [w - 28, h - 8, 17],
    [w - 52, h - 2, 13],
  ])
  // Pipes and puffs run below `h`; this wipes the strip under the picture and has to come last.
  pen.clearRect(0, h, w, 8)
}

function duck(pen: Pen, w: number, h: number): void {
  put(pen, circle(w / 2 - 2, h - 12, 16, 12), gold)
  put(pen, polygon(w / 2 - 22, h - 22, w / 2 - 10, h - 18, w / 2 - 14, h - 8), gold)
  put(pen, circle(w / 2 + 9, h - 28, 10), gold)
  put(pen, polygon(w / 2 + 16, h - 29, w / 2 + 25, h - 26, w / 2 + 16, h - 23), '#E8742F')
  fill(pen, circle(w / 2 + 11, h - 30, 1.8), line)
  fill(pen, circle(w / 2 - 3, h - 14, 8, 5, -0.3), shade(gold))
}

/** A sign with three arrows up. */
function sign(pen: Pen, w: number, h: number): void {
  put(pen, box(w / 2 - 4, 40, 8, h), brassy)
  put(pen, box(8, 12, w - 16, 36, 16), lit, rim)
  // Each arrow stands 5 higher than the one to its left: the tips are at 26, 21 and 16, within the
  // board, which spans 12 to 48.
  for (const [i, x] of [w / 2 - 18, w / 2, w / 2 + 18].entries())
    put(pen, polygon(x - 8, 38 - i * 5, x, 26 - i * 5, x + 8, 38 - i * 5), teal)
}

/**
 * The three spreads come first, so that the pieces named here win over theirs.
 */
export const cloudsPainters: StampPainters = {
  ...cloudBanks,
  ...plumbingPainters,
  ...treetopPainters,
  plankLeft: across(true, false),
  plank: across(false, false),
  plankRight: across(false, true),
  plankSingle: across(true, true),
  tufts: (stamp): Picture =>
    sheet(
      Array.from({ length: stamp.width }, (_, i) => {
        // Seeded by column: a tile keeps its puffs however wide the stamp is.
        const chance = dice(i + 41)
        return crisp(
          size,
          size,
          pen =>
            puffs(
              pen,
              Array.from(
                { length: 3 },
                (_, n) => [9 + n * 14 + chance() * 5, 47 - chance() * 3, 5 + chance() * 5] as const,
              ),
            ),
          { outline: false },
        )
      }),
    ),
  // soap bubbles
  flowers: strip((pen, i) => {
    const chance = dice(i + 5)
    for (let n = 0; n < 3; n++) {
      const [x, y, radius] = [10 + n * 13, 40 - chance() * 24, 3 + chance() * 4]
      put(pen, circle(x, y, radius), mix(water, paper, 0.55))
      fill(pen, circle(x - radius * 0.3, y - radius * 0.3, radius * 0.3), paper)
    }
  }, rim),
  hanging: (stamp): Picture =>
    sheet(
      Array.from({ length: stamp.width }, (_, i) => {
        const chance = dice(i + 77)
        return crisp(
          size,
          size,
          pen => {
            for (let n = 0; n < 3; n++) {
              const [x, radius] = [9 + n * 15, 5 + chance() * 5]
              // The centre lies just above the tile, so the lower half shows, hanging 3.5 to 8
              // pixels down.
              put(pen, circle(x, -1, radius, radius * 0.9), mix(dark, '#B79BE0', 0.22), rim)
            }
          },
          { outline: false },
        )
      }),
    ),
  chimney,
  elbow,
  towels: thing(towels),
  railing,
  gate: thing(gate),
  duck: thing(duck),
  stairSign: thing(sign),
  rung: strip(pen => {
    put(pen, box(-6, 1, 60, 6, 3), slate)
    fill(pen, box(-6, 2, 60, 1.6), light(slate, 0.5))
  }, line),
}
