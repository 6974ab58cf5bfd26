/*
 * Paints the stamps of a woodland glade: branches to walk on, a fence of cutlery, a camp, glowing
 * mushrooms, a burrow, roots and the roof of leaves. Apart from the branches, which are made to
 * measure for one tile, everything goes through thing and is laid out from the width and height it
 * is given. Layers build up from back to front, and a final false passed to put leaves out the
 * outline where shapes should melt into each other.
 */
import { crisp, type Pen, type Picture } from '../kit/canvas.ts'
import {
  danger,
  gold,
  leaf,
  light,
  line,
  mix,
  moss,
  paper,
  paperShade,
  rose,
  shade,
  slate,
  stone,
  wine,
} from '../kit/palette.ts'
import { box, circle, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { thing } from './brush.ts'
import type { StampPainters } from './draw.ts'
import { plankThickness } from './shapes.ts'
import { bark, curl } from './woodTrees.ts'

const size = tileSize
const beech = '#D9A66B'

/** What carries the heroine up here: bark, a few leaves, a twig that winds up at each end. */
const branch = (left: boolean, right: boolean, leafy: boolean) => (): Picture =>
  crisp(size, size, pen => {
    // A finished end stays six pixels inside the tile and leaves room for its curl; an open end
    // runs eight pixels over the edge, so that the next branch joins without a rim. With only the
    // left end finished, the log reaches from 6 to size + 8.
    const from = left ? 6 : -8
    const to = right ? size - 6 : size + 8
    // Taking one pixel off and starting at 0.5 keeps the log half a pixel inside plankThickness at
    // the top and at the bottom.
    const thick = plankThickness - 1
    // Curls come first, because the log has to cover the place where they begin.
    if (left) curl(pen, 7, plankThickness + 2, 5, 1, bark, 3)
    if (right) curl(pen, size - 7, plankThickness + 2, 5, -1, bark, 3)
    const log = box(from, 0.5, to - from, thick, 6)
    put(pen, log, bark)
    inside(pen, log, () => {
      pen.fillStyle = shade(bark)
      // The bands of shade and light are wider than the log; the clip gives them its rounded ends.
      pen.fillRect(from, thick - 4, size + 20, 6)
      pen.fillStyle = light(bark, 0.3)
      pen.fillRect(from + 3, 1, size + 20, 1.8)
      pen.fillStyle = shade(bark)
      for (const [x, y, long] of [
        [9, 5, 12],
        [28, 6.5, 14],
      ] as const)
        pen.fillRect(x, y, long, 1)
    })
    if (!leafy) return
    for (const [x, y, turn, tone] of [
      [14, plankThickness + 3, 0.9, moss],
      [21, plankThickness + 5, 0.2, leaf],
      [35, plankThickness + 3, -0.7, moss],
    ] as const)
      put(pen, circle(x, y, 5.4, 2.6, turn), tone)
  })

function spoon(pen: Pen, x: number, top: number, ground: number, colour: string) {
  // The handle is as long as the whole spoon but begins 30 lower, so it goes past the ground by
  // that much. With the ground at the lower edge, the picture cuts it off. The bowl is painted
  // later and hides its top.
  put(pen, box(x - 4, top + 30, 8, ground - top, 3), colour)
  pen.fillStyle = shade(colour)
  pen.fillRect(x + 1, top + 40, 2.4, ground)
  put(pen, circle(x, top + 24, 13, 21), colour)
  put(pen, circle(x, top + 23, 8, 14), shade(colour), false)
  put(pen, circle(x - 2, top + 20, 5, 9), light(shade(colour), 0.25), false)
}

function fork(pen: Pen, x: number, top: number, ground: number, colour: string) {
  put(pen, box(x - 3.5, top + 34, 7, ground - top, 3), colour)
  const head: Shape = p => {
    p.beginPath()
    p.moveTo(x - 10, top)
    // Runs along the head from left to right: three prongs four pixels wide with gaps of four
    // between them, 20 deep, and then the taper down to the handle.
    for (const [dx, dy] of [
      [-6, 0],
      [-6, 20],
      [-2, 20],
      [-2, 0],
      [2, 0],
      [2, 20],
      [6, 20],
      [6, 0],
      [10, 0],
      [10, 26],
      [4, 38],
      [-4, 38],
      [-10, 26],
    ] as const)
      p.lineTo(x + dx, top + dy)
    p.closePath()
  }
  put(pen, head, colour)
}

/** A fence of spoons and forks. */
const cutlery = thing((pen, w, h) => {
  // The tall spoon in the middle comes last, in front of its two neighbours, and the tapes then go
  // across all three.
  fork(pen, 11, 74, h, stone)
  spoon(pen, w - 12, 96, h, light(beech, 0.2))
  spoon(pen, w / 2, 2, h, beech)
  // tape, as the police have it, but of tea towels
  for (const [y, turn] of [
    [h * 0.46, 5],
    [h * 0.68, -6],
    [h * 0.87, 4],
  ] as const) {
    // The turn is added on the left and taken off on the right, so 5 makes the left end ten pixels
    // lower. Two pixels of overhang keep the ends of the tape out of sight.
    const tape = polygon(-2, y + turn, w + 2, y - turn, w + 2, y - turn + 13, -2, y + turn + 13)
    put(pen, tape, paper)
    inside(pen, tape, () => {
      for (let x = -12; x < w + 16; x += 16)
        put(pen, polygon(x, y + 24, x + 8, y + 24, x + 18, y - 12, x + 10, y - 12), rose, false)
    })
  }
})

/** Zozuz's camp, with a pot over the fire. */
const camp = thing((pen, w, h) => {
  // The fire stands left of the middle to leave the right side to the poster.
  const x = w * 0.42
  for (const dx of [-46, 46, 6]) {
    pen.strokeStyle = line
    pen.lineWidth = 8
    pen.beginPath()
    pen.moveTo(x + dx, h)
    // The feet spread wide and the tops cross a little: a leg whose foot is 46 to the right ends
    // about 5.5 to the left.
    pen.lineTo(x - dx * 0.12, 18)
    pen.stroke()
    pen.strokeStyle = dx === 6 ? shade(bark) : bark
    pen.lineWidth = 4.4
    // A stroke does not use up the path, so the same leg is stroked again, thinner, and keeps 1.8
    // pixels of outline on either side.
    pen.stroke()
  }
  pen.fillStyle = line
  pen.fillRect(x - 1, 26, 2, 34)
  // One flame in three sizes, the largest first so that the smaller ones stay visible. The foot
  // stays at h - 6 while the tip shrinks from 46 to about 33 and 18 above the ground. Inside, size
  // means this scale and not the side of a tile.
  const flame = (size: number, colour: string) =>
    put(
      pen,
      p => {
        p.beginPath()
        p.moveTo(x - 20 * size, h - 6)
        p.quadraticCurveTo(x - 22 * size, h - 26 * size, x - 8 * size, h - 34 * size)
        p.quadraticCurveTo(x - 4 * size, h - 26 * size, x, h - 46 * size)
        p.quadraticCurveTo(x + 6 * size, h - 28 * size, x + 12 * size, h - 32 * size)
        p.quadraticCurveTo(x + 24 * size, h - 20 * size, x + 19 * size, h - 6)
        p.closePath()
      },
      colour,
      false,
    )
  flame(1, '#F26D5B')
  flame(0.72, gold)
  flame(0.4, paper)
  // Logs go over the flames and hide their flat foot.
  for (const [dx, turn] of [
    [-18, 0.25],
    [18, -0.25],
  ] as const)
    put(pen, circle(x + dx, h - 5, 22, 5, turn), bark)
  const pot: Shape = p => {
    p.beginPath()
    p.moveTo(x - 31, 62)
    p.quadraticCurveTo(x - 40, 104, x - 14, 108)
    p.lineTo(x + 14, 108)
    p.quadraticCurveTo(x + 40, 104, x + 31, 62)
    p.closePath()
  }
  put(pen, pot, slate)
  inside(pen, pot, () => {
    pen.fillStyle = shade(slate)
    pen.fillRect(x + 10, 50, 40, 80)
    pen.fillStyle = light(slate, 0.35)
    pen.fillRect(x - 27, 68, 4, 22)
  })
  // The rim covers the open top of the pot. Herb and fish come after it, or it would cut through
  // them.
  put(pen, box(x - 35, 57, 70, 8, 4), stone)
  put(pen, circle(x + 6, 56, 12, 5), leaf)
  // a fish looks out of the soup
  put(pen, polygon(x - 20, 57, x - 12, 38, x - 2, 34, x + 1, 44, x - 4, 57), '#8FB0C4')
  pen.fillStyle = line
  pen.fillRect(x - 8, 41, 2.4, 2.4)
  // the wanted poster: a fish, from the front
  const post = w - 26
  put(pen, box(post - 3, 62, 6, h - 62), bark)
  put(pen, polygon(post - 22, 52, post + 20, 49, post + 23, 100, post - 20, 102), paper)
  // The tail is painted before the body, which covers its tip.
  put(pen, polygon(post + 6, 70, post + 15, 62, post + 15, 79), rose)
  put(pen, circle(post - 2, 70, 12, 7), rose)
  pen.fillStyle = line
  pen.fillRect(post - 9, 67, 2.4, 2.4)
  pen.fillStyle = wine
  pen.fillRect(post - 14, 86, 28, 2.4)
  pen.fillStyle = paperShade
  pen.fillRect(post - 14, 92, 20, 2)
})

/** They glow in the dark: a little for people, more for cats. */
const glowcaps = thing((pen, w, h) => {
  for (const [x, tall, wide] of [
    [w * 0.3, 26, 13],
    [w * 0.52, 15, 9],
    [w * 0.74, 20, 11],
  ] as const) {
    put(pen, box(x - 2.5, h - tall, 5, tall, 2), paper)
    const cap: Shape = p => {
      p.beginPath()
      p.moveTo(x - wide, h - tall + 3)
      // Such a curve rises only three quarters of the way to its control points. For a cap 13 wide
      // they lie 18.2 above the stem, and the top of the cap comes to 12.9.
      p.bezierCurveTo(
        x - wide,
        h - tall - wide * 1.4,
        x + wide,
        h - tall - wide * 1.4,
        x + wide,
        h - tall + 3,
      )
      p.closePath()
    }
    put(pen, cap, '#7FD6C8')
    put(pen, circle(x - wide * 0.3, h - tall - wide * 0.4, wide * 0.35, wide * 0.25), danger, false)
  }
})

/** A small animal asleep in its burrow. */
const burrow = thing((pen, w, h) => {
  const den = circle(w / 2, h / 2 + 2, w / 2 - 6, h / 2 - 5)
  put(pen, den, '#3A2430')
  // The hole is also the clip, so bedding and sleeper never spill over its rim. Body, head and ear
  // follow in that order, each over the one before.
  inside(pen, den, () => {
    put(pen, circle(w / 2, h - 4, w / 2, 9), leaf, false)
    put(pen, circle(w / 2 - 2, h / 2 + 6, 20, 12), '#C98B5E')
    put(pen, circle(w / 2 + 11, h / 2 + 9, 9, 7.5), light('#C98B5E', 0.2))
    put(pen, circle(w / 2 + 7, h / 2 + 1, 4, 4), '#EDB08C')
    pen.fillStyle = line
    pen.fillRect(w / 2 + 11, h / 2 + 8, 5, 1.6)
    pen.strokeStyle = shade('#C98B5E')
    pen.lineWidth = 3.4
    pen.beginPath()
    pen.arc(w / 2 - 4, h / 2 + 7, 15, 0.5, 2.9)
    pen.stroke()
  })
  pen.strokeStyle = paper
  pen.lineWidth = 1.8
  // Two letters Z, the further one smaller. They come after the clip because they drift out of the
  // hole.
  for (const [x, y, tall] of [
    [w / 2 + 18, h / 2 - 6, 5],
    [w / 2 + 26, h / 2 - 12, 3.4],
  ] as const) {
    pen.beginPath()
    pen.moveTo(x, y - tall)
    pen.lineTo(x + tall, y - tall)
    pen.lineTo(x, y)
    pen.lineTo(x + tall, y)
    pen.stroke()
  }
})

/** Roots in the ground. */
const buriedRoots = thing((pen, w, h) => {
  for (const [x, y, toX, toY, thick] of [
    [4, 0, 60, h * 0.6, 5],
    [60, h * 0.6, 108, h * 0.5, 3.4],
    [38, h * 0.42, 70, h - 6, 2.6],
    [w - 10, 0, w - 62, h * 0.75, 4],
    [w - 48, h * 0.58, w - 30, h - 5, 2.4],
  ] as const) {
    pen.strokeStyle = shade(bark)
    pen.lineWidth = thick
    pen.beginPath()
    pen.moveTo(x, y)
    // The control point lies straight below the start at the depth of the end, so a root first
    // goes down and then bends level. The second begins where the first one stops.
    pen.quadraticCurveTo(x, toY, toX, toY)
    pen.stroke()
  }
})

/** Leaves that have closed over a hole in the roof of the wood. */
const leafLid = thing((pen, w, h) => {
  // The lowest and darkest row goes first, and the lighter ones overlap it from above. The
  // remainder keeps the sign of x, so crowns shift by up to four pixels either way: -4 at x = -8,
  // 4 at x = 14.
  for (const [down, tone] of [
    [0, shade(moss)],
    [-9, moss],
    [-19, mix(moss, leaf, 0.5)],
  ] as const)
    for (let x = -8; x <= w + 8; x += 22)
      put(pen, circle(x, h * 0.45 + down + (x % 3) * 2, 19, 16), tone, false)
  for (const x of [w * 0.3, w * 0.5, w * 0.7]) {
    pen.strokeStyle = bark
    pen.lineWidth = 3
    pen.beginPath()
    pen.moveTo(x - 12, h * 0.62)
    pen.quadraticCurveTo(x, h * 0.8, x + 12, h * 0.6)
    pen.stroke()
  }
})

/** The roof of the wood from above: one can walk on it. Joins to itself. */
const treetops = thing((pen, w, h) => {
  // Rows go from the top down, and each lower one stands in front. Only the top row is outlined,
  // where the leaves meet the sky.
  for (const [down, tone, radius] of [
    [2, mix(moss, leaf, 0.5), 19],
    [18, moss, 21],
    [40, shade(moss), 23],
  ] as const)
    for (let i = -1; i <= 6; i++) {
      // Crowns stand a sixth of the width apart, so the one at 0 and the one at w are the same and
      // the edges fit. The middle row is shifted by half a step and starts before the left edge
      // for the same reason.
      const x = (i + (down === 18 ? 0.5 : 0)) * (w / 6)
      put(pen, circle(x, down + radius * 0.8, radius, radius * 0.8), tone, down === 2 ? line : false)
      pen.fillStyle = tone
      // Fills everything below the crown, a pixel wider on each side than its share, so neither a
      // gap nor the lower rim of the crown remains.
      pen.fillRect(x - w / 12 - 1, down + radius, w / 6 + 2, h)
    }
  for (let i = 0; i < 12; i++)
    put(pen, circle((i * 37) % w, 16 + ((i * 23) % 50), 3.6, 1.7, 0.5), i % 2 ? leaf : moss, false)
})

/**
 * Leaves grow on the middle piece and on the single one; the two end pieces have just their curl.
 */
export const gladePainters: StampPainters = {
  plankLeft: branch(true, false, false),
  plank: branch(false, false, true),
  plankRight: branch(false, true, false),
  plankSingle: branch(true, true, true),
  cutlery,
  camp,
  glowcaps,
  burrow,
  buriedRoots,
  leafLid,
  treetops,
}
