/*
 * Paints the falling and lying cells of a block game, the fair stalls and the loose vegetables.
 * Small fillings drawn around the origin are the shared part: a cell sets one into a cushion, and
 * the bobbing painter sets the same one on the ground. Stalls wrap another painter, which draws
 * its goods between the posts and the roof. Both tables at the end are checked to hold painters
 * under their keys.
 */
import type { Pen } from '../kit/canvas.ts'
import {
  alarm,
  brass,
  danger,
  gold,
  leaf,
  light,
  line,
  mix,
  moss,
  night,
  paper,
  rose,
  shade,
  slate,
  teal,
} from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put, wave } from '../kit/shapes.ts'
import { eyes, type Paint } from './eyes.ts'

/** What lies in a block, and later about: around (0, 0), 30 pixels high. */
type Filling = (pen: Pen) => void

/**
 * Nine leaves, 40 degrees apart, close the circle.
 */
const cabbage: Filling = pen => {
  // leaf over leaf, with frills
  const leaves = [-150, -110, -70, -30, 10, 50, 90, 130, 170].map(degrees => (degrees * Math.PI) / 180)
  for (const turn of leaves) put(pen, circle(Math.cos(turn) * 10.5, 1 + Math.sin(turn) * 9, 5.4), moss)
  // A second round, after all the dark ones, so that no leaf's dark backing lies over its
  // neighbour's green.
  for (const turn of leaves) fill(pen, circle(Math.cos(turn) * 9.5, Math.sin(turn) * 8, 5), leaf)
  put(pen, circle(0, 2, 9.5, 9), light(leaf, 0.3))
  draw(pen, curve(0, 11, -1, 2, -1, -6), light(leaf, 0.75), 1.6)
  for (const side of [-1, 1]) {
    draw(pen, curve(0, 8, side * 4, 5, side * 7, 0), light(leaf, 0.75), 1.2)
    draw(pen, curve(0, 3, side * 3, 0, side * 5, -4), light(leaf, 0.75), 1.2)
  }
}

const pepper: Filling = pen => {
  // Tilts the whole pepper by 14, so the points inside can be written upright.
  at(pen, 0, 0, 14, () => {
    put(pen, polygon(-9, -7, 9, -7, 10, 2, 5, 10, 0, 16, -5, 10, -10, 2), alarm)
    fill(pen, polygon(-9, -7, -3, -8, -3, 4, -5, 9, -9, 1), '#E8503C')
    fill(pen, circle(-5, -3, 1.6, 3.4), light(alarm, 0.6))
    put(pen, polygon(-9, -8, -3, -11, 3, -11, 9, -8, 4, -5, 0, -8, -5, -5), leaf)
    draw(pen, curve(0, -10, 0, -15, 5, -16), moss, 3)
  })
}

/**
 * The flag swaps the burning spark at the fuse's end for a dull dot; falling cells use the lit
 * one, lying cells the other.
 */
const bomb =
  (isLit: boolean): Filling =>
  pen => {
    draw(pen, curve(3, -9, 5, -16, 11, -14), brass, 2.4)
    if (isLit) {
      fill(pen, polygon(12, -20, 14, -15, 19, -14, 14, -12, 13, -7, 10, -12, 5, -14, 10, -16), danger)
      fill(pen, circle(12, -14, 2), paper)
    } else fill(pen, circle(12, -14, 2), alarm)
    put(pen, circle(0, 3, 12), mix(night, slate, 0.3))
    fill(pen, circle(-4, -1, 3.4), light(slate, 0.5))
  }

/** A cushion with something in it, or with a face: awake as long as it falls. */
const cushion =
  (colour: string, isLying: boolean, filling?: Filling, seam = light(colour, 0.55)): Paint =>
  (pen, width, height) => {
    // The dark box stays visible as a 4 pixel strip below the lighter one, which is that much
    // shorter, and gives the cushion its thickness.
    put(pen, box(1, 1, width - 2, height - 2, 8), shade(colour))
    fill(pen, box(1, 1, width - 2, height - 6, 8), colour)
    fill(pen, box(6, 5, width - 12, height - 15, 6), light(colour, isLying ? 0.1 : 0.3))
    pen.setLineDash([4, 3])
    draw(pen, box(4.5, 4, width - 9, height - 12, 7), seam, 1.2)
    // The dash stays set on the pen, so without this reset the filling or the mouth would be drawn
    // dashed too.
    pen.setLineDash([])
    // A filling takes the place of the face, so a cushion has one or the other.
    if (filling) at(pen, width / 2, height / 2 - 2, 0, () => filling(pen))
    else {
      eyes(pen, width / 2, height / 2 - 3, 8, isLying, 1.6)
      if (!isLying) draw(pen, curve(width / 2 - 3, 27, width / 2, 30, width / 2 + 3, 27), line, 1.4)
    }
  }

/**
 * Greys a colour by nearly a third, to set lying cells apart from falling ones.
 */
const lying = (colour: string) => mix(colour, slate, 0.32)
const charcoal = '#6A6488'

/** Cells of the falling piece and of those that lie: plain, and with a bomb, a cabbage, a pepper. */
export const blockPainters = {
  tumblox_active_cell: cushion(rose, false),
  tumblox_active_cell1: cushion(charcoal, false, bomb(true), danger),
  tumblox_active_cell2: cushion('#B9D58C', false, cabbage),
  tumblox_active_cell3: cushion('#FFD37A', false, pepper),
  tumblox_terrain_cell: cushion(lying(rose), true),
  tumblox_terrain_cell1: cushion(mix(charcoal, night, 0.3), true, bomb(false), danger),
  tumblox_terrain_cell2: cushion(lying('#B9D58C'), true, cabbage),
  tumblox_terrain_cell3: cushion(lying(gold), true, pepper),
} satisfies Record<string, Paint>

/** Lies about, and bobs up and down. */
const bobbing =
  (filling: Filling): Paint =>
  (pen, width, height, time) =>
    at(pen, width / 2, height - 18 + wave(time), 0, () => filling(pen))

/** Under a striped roof lies what one plays with. */
const stall =
  (goods: Paint, stripes = rose): Paint =>
  (pen, width, height, time) => {
    // Posts first, then goods, then roof: goods that reach up vanish behind the cloth.
    for (const x of [5, width - 10]) put(pen, box(x, 20, 5, height - 20), '#7E4F3E')
    goods(pen, width, height, time)
    const cloth = polygon(8, 6, width - 8, 6, width - 1, 24, 1, 24)
    put(pen, cloth, paper)
    const stripe = (width - 2) / 9
    // An odd count, so both outer stripes are coloured. At width 92 a stripe is 10 wide.
    for (let i = 0; i < 9; i++) {
      const colour = i % 2 ? paper : stripes
      // The cloth slants at the sides, so the straight stripes are kept within it; the scallops
      // below hang over its edge and are painted outside that limit.
      inside(pen, cloth, () => fill(pen, box(1 + i * stripe, 4, stripe, 22), colour))
      put(pen, circle(1 + (i + 0.5) * stripe, 24, stripe / 2, 5), colour)
    }
  }

const cushions: Paint = (pen, _, height) => {
  // x and y are the upper left corner; eyes are placed from the middle.
  const pile = (x: number, y: number, size: number, colour: string, shut: boolean) => {
    put(pen, box(x, y, size, size, 4), colour)
    fill(pen, box(x + 2, y + 2, size - 4, size - 6, 3), light(colour, 0.3))
    eyes(pen, x + size / 2, y + size / 2 - 1, 4, shut)
  }
  // Cushions of 20 are stacked in steps of 21. The upper row starts 11 further right, so its
  // cushions rest across the joints of the lower row.
  const low = height - 21
  pile(14, low, 20, rose, true)
  pile(35, low, 20, '#B9D58C', true)
  pile(56, low, 20, '#FFD37A', true)
  pile(25, low - 21, 20, '#FFD37A', true)
  // The one cushion that is awake.
  pile(46, low - 21, 20, rose, false)
}

/**
 * The goods that use it call it last, so its front covers whatever reaches below its top, at 24
 * above the ground.
 */
const counter = (pen: Pen, width: number, height: number) => {
  put(pen, box(3, height - 24, width - 6, 22, 3), '#C98B5E')
  fill(pen, box(6, height - 22, width - 12, 2, 1), light('#C98B5E', 0.4))
}

const balls: Paint = (pen, width, height) => {
  for (const [x, size, colour] of [
    [24, 11, teal],
    [46, 13, rose],
    [67, 10, gold],
  ] as const) {
    // The centre lies one radius above the counter's top, so balls of any size rest on it: with
    // size 13 it is 37 above the ground.
    const ball = circle(x, height - 24 - size, size)
    put(pen, ball, paper)
    inside(pen, ball, () => {
      for (const side of [-1, 1])
        fill(
          pen,
          curve(x, height - 24 - size * 2, x + side * size * 1.6, height - 24 - size, x, height - 24),
          colour,
        )
    })
  }
  counter(pen, width, height)
}

/** Running shoes. */
const shoes: Paint = (pen, width, height) => {
  for (const [x, colour] of [
    [15, rose],
    [36, teal],
    [57, gold],
  ] as const)
    for (const dx of [0, 9]) {
      // Shaft, foot and sole, in that order; foot and sole both end at the counter's top. The
      // second shoe of a pair is 9 further right and overlaps the first.
      put(pen, box(x + dx, height - 38, 7, 13, 2), colour)
      put(pen, box(x + dx, height - 30, 12, 6, 3), colour)
      fill(pen, box(x + dx, height - 26, 12, 2, 1), paper)
    }
  counter(pen, width, height)
}

/** Ears on a band, for whoever is the mouse. */
const mouseEars: Paint = (pen, width, height) => {
  for (const [x, colour] of [
    [25, '#B8AEC0'],
    [60, '#D9B48C'],
  ] as const) {
    for (const side of [-1, 1]) {
      put(pen, circle(x + side * 8, height - 38, 8), colour)
      fill(pen, circle(x + side * 8, height - 38, 4.4), rose)
    }
    // Drawn after the ears, so the band passes over them; its ends meet the counter.
    draw(pen, curve(x - 12, height - 24, x, height - 40, x + 12, height - 24), line, 3)
  }
  counter(pen, width, height)
}

/**
 * Cabbage and pepper reuse the fillings of the cells, so a change to either drawing shows in both
 * tables.
 */
export const fillingPainters = {
  fair_blocks: stall(cushions),
  fair_ball: stall(balls, teal),
  fair_race: stall(shoes, gold),
  fair_cats: stall(mouseEars, slate),
  cabbage: bobbing(cabbage),
  pepper: bobbing(pepper),
} satisfies Record<string, Paint>
