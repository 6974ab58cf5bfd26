/*
 * Paints the pieces of the wood and gathers them under their stamp names in one table. Small
 * plants, wood and stones stand on the bottom edge, with their heights counted up from h, while
 * the skies and forests fill the picture from edge to edge. Painters that scatter things make
 * their own dice from a fixed number and use up its throws in order, so an added or removed throw
 * shifts whatever is drawn after it. The trees come from a sister module and share their bark
 * colour with the log, stump and sign here.
 */
import { dice, type Pen, type Picture, soft } from '../kit/canvas.ts'
import {
  fade,
  gold,
  leaf,
  light,
  line,
  mix,
  moss,
  night,
  paper,
  paperShade,
  regions,
  rose,
  shade,
  slate,
  stone,
  teal,
} from '../kit/palette.ts'
import { box, circle, inside, polygon, put } from '../kit/shapes.ts'
import type { Stamp } from '../tiles.ts'
import { paperSky, sizeOf, thing, whole } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { gladePainters } from './glade.ts'
import { mushroom } from './mushroom.ts'
import { beams } from './wellShaft.ts'
import {
  bark,
  canopy,
  canopyEnd,
  curl,
  gate,
  leaningTree,
  oldTree,
  pillarTree,
  spiral,
  trunk,
} from './woodTrees.ts'

const { far, skyTop, skyBottom, lit, odd } = regions.wood

const fern = thing((pen, w, h) => {
  for (const [x, tall, turn] of [
    [w * 0.42, 30, -1],
    [w * 0.58, 34, 1],
    [w * 0.5, 40, 1],
    [w * 0.36, 20, -1],
    [w * 0.66, 22, 1],
  ] as const) {
    // The tip lies further out than the point the stalk bends towards: with tall 40 and turn 1 it
    // ends 22 to the right of x.
    const tip = x + turn * tall * 0.55
    pen.strokeStyle = moss
    pen.lineWidth = 2.4
    pen.beginPath()
    pen.moveTo(w / 2, h)
    pen.quadraticCurveTo(x, h - tall * 0.9, tip, h - tall)
    pen.stroke()
    for (let i = 2; i < 9; i++) {
      const share = i / 9
      // The two powers make the leaflets follow the bend of the stalk, which climbs first and then
      // leans out. A third of the way along they are 24% of the way sideways but already 52% of
      // the way up.
      const px = w / 2 + (tip - w / 2) * share ** 1.3
      const py = h - tall * (1 - (1 - share) ** 1.8)
      put(pen, circle(px, py - 2, 1.6, 5.4 * (1.1 - share), turn * 0.5), i % 2 ? leaf : moss, false)
    }
  }
})

const log = thing((pen, w, h) => {
  put(pen, box(10, h - 30, w - 20, 30, 8), bark)
  inside(pen, box(10, h - 30, w - 20, 30, 8), () => {
    pen.fillStyle = shade(bark)
    pen.fillRect(0, h - 10, w, 12)
    // The remainder staggers the grain: x = 24, 50 and 76 leave 0, 2 and 1, so the marks start at
    // h - 21, h - 15 and h - 18.
    for (let x = 24; x < w - 30; x += 26) pen.fillRect(x, h - 21 + (x % 3) * 3, 15, 1.8)
    pen.fillStyle = leaf
    pen.fillRect(0, h - 31, w * 0.7, 5)
    for (let x = 18; x < w * 0.66; x += 14) put(pen, circle(x, h - 26, 6, 4), leaf, false)
  })
  // The sawn end goes over the bark and the moss, and its rings follow from large to small, since
  // a larger one drawn later would hide the rest.
  put(pen, circle(w - 15, h - 15, 10, 15), paperShade)
  for (const size of [0.68, 0.36]) put(pen, circle(w - 15, h - 15, 10 * size, 15 * size), light(bark, 0.3))
  mushroom(pen, 34, h - 27, 9, 8, odd)
  mushroom(pen, 48, h - 27, 6, 5, odd)
})

const stump = thing((pen, w, h) => {
  const body = polygon(20, h - 32, w - 22, h - 32, w - 12, h, 8, h)
  put(pen, body, bark)
  inside(pen, body, () => {
    pen.fillStyle = shade(bark)
    pen.fillRect(w * 0.62, 0, w, h)
    for (const x of [28, 42]) pen.fillRect(x, h - 24, 1.8, 17)
  })
  // This ellipse runs from 20 to w - 22, exactly the upper corners of the body, so the cut closes
  // the stump without a step. Change the polygon and this must follow.
  put(pen, circle(w / 2 - 1, h - 32, w / 2 - 21, 6), paperShade)
  put(pen, circle(w / 2 - 1, h - 32, w / 4 - 10, 3), light(bark, 0.35))
})

/** A green hook taller than a cat. */
const hookWeed = thing((pen, w, h) => {
  for (const [x, tall, size, turn] of [
    [w * 0.36, 46, 12, 1],
    [w * 0.6, 66, 13, -1],
  ] as const) {
    pen.strokeStyle = moss
    pen.lineWidth = 5
    pen.beginPath()
    pen.moveTo(x - turn * 3, h)
    pen.quadraticCurveTo(x - turn * 7, h - tall / 2, x, h - tall)
    pen.stroke()
    // A curl begins exactly at the point it is given, so the hook grows out of the stem's end
    // without a gap.
    curl(pen, x, h - tall, size, turn, leaf, 4.4)
    put(pen, circle(x - turn * 9, h - tall * 0.3, 8, 3.6, turn * 0.5), leaf)
  }
})

/** A signpost with closed eyes. */
const woodSign = thing((pen, w, h) => {
  put(pen, box(w / 2 - 4, 20, 8, h - 20), bark)
  put(pen, polygon(8, 22, w - 20, 18, w - 5, 32, w - 20, 46, 8, 44), light(bark, 0.35))
  pen.fillStyle = shade(bark)
  pen.fillRect(14, 32, w - 38, 1.4)
  // closed eyes, and z
  pen.fillStyle = line
  for (const x of [22, 38]) pen.fillRect(x, 28, 8, 2)
  pen.strokeStyle = line
  pen.lineWidth = 2
  pen.beginPath()
  pen.moveTo(54, 26)
  pen.lineTo(62, 26)
  pen.lineTo(54, 36)
  pen.lineTo(62, 36)
  pen.stroke()
  put(pen, circle(w / 2 + 7, h - 4, 8, 4), leaf)
})

const boulder = thing((pen, w, h) => {
  const rock = polygon(8, h, 12, h - 26, 30, h - 42, 58, h - 40, w - 14, h - 22, w - 8, h)
  put(pen, rock, stone)
  inside(pen, rock, () => {
    put(pen, polygon(w * 0.55, h, w * 0.66, h - 44, w, h - 44, w, h), slate, false)
    // Both leaf patches rise above the rock, to h - 48 where its top is h - 42, and are cut to its
    // outline, so the moss follows the edge of the stone.
    put(pen, circle(32, h - 40, 24, 8), leaf, false)
    put(pen, circle(28, h - 42, 16, 5), light(leaf, 0.3), false)
  })
})

// ---- what lies far off

/** Seven sheets of torn paper, and light that falls across them. */
function sky(
  stamp: Stamp,
  top: string,
  bottom: string,
  more: (pen: Pen, w: number, h: number) => void,
): Picture {
  const [w, h] = sizeOf(stamp)
  return soft(w, h, pen => {
    paperSky(pen, w, h, [top, bottom])
    more(pen, w, h)
  })
}

/**
 * Fixes colour and strength first and returns the painter that sky expects. The places are plain
 * pixels and don't stretch with the width. A shaft slants to the left and widens by 40 on its way
 * down: the first spans 150 to 196 at the top and -20 to 66 at the bottom.
 */
const shafts = (colour: string, strength: number) => (pen: Pen, _: number, h: number) => {
  for (const [x, wide] of [
    [150, 46],
    [330, 90],
    [560, 40],
    [700, 110],
    [900, 50],
  ] as const) {
    pen.fillStyle = fade(colour, strength)
    pen.beginPath()
    pen.moveTo(x, 0)
    pen.lineTo(x + wide, 0)
    pen.lineTo(x + wide - 130, h)
    pen.lineTo(x - 170, h)
    pen.fill()
  }
}

const stars = (pen: Pen, w: number, h: number) => {
  const chance = dice(5)
  for (let i = 0; i < 70; i++) {
    pen.fillStyle = fade(paper, 0.3 + chance() * 0.5)
    // Whole coordinates keep a star on one sharp pixel; a fraction would smear it over its
    // neighbours.
    pen.fillRect(Math.floor(chance() * w), Math.floor(chance() * h * 0.5), 1, 1)
  }
  shafts(paper, 0.05)(pen, w, h)
}

/**
 * What sets one row of trees apart from another. Here wide is the middle thickness, which varies
 * from 0.7 to 1.3 times per tree, and floor is how high the bushes stand above the bottom edge.
 */
interface Forest {
  trees: number
  wide: number
  colour: string
  seed: number
  floor: number
  spirals?: boolean
}

/** Trunks from edge to edge, each leaning its own way, on a floor of bushes. */
const forest = ({ trees, wide, colour, seed, floor, spirals }: Forest): StampPainter =>
  whole((pen, w, h) => {
    const chance = dice(seed)
    for (let i = 0; i < trees; i++) {
      // A tree keeps to the middle 60% of its own slot, so neighbouring feet stay at least 0.4 of
      // a slot apart. With 15 trees the first stands between 1.3% and 5.3% of the width.
      const foot = ((i + 0.2 + chance() * 0.6) / trees) * w
      const top = foot + (chance() - 0.5) * 110
      const size = wide * (0.7 + chance() * 0.6)
      // Without spirals the dice isn't thrown here at all, so switching them on also changes the
      // height and turn of this tree and the whole of the trees after it.
      const curls = spirals && chance() < 0.7
      const high = 0.3 + chance() * 0.35
      const turn = chance() < 0.5 ? 1 : -1
      // Drawn three times, one width apart, so that a trunk or curl cut off at one edge comes back
      // in at the other and the picture can be laid beside itself.
      for (const shift of [-w, 0, w]) {
        if (curls)
          spiral(
            pen,
            foot + shift + (top - foot) * (1 - high),
            h * high,
            size * 0.9,
            turn,
            colour,
            size * 0.32,
          )
        trunk(foot + shift, top + shift, h, -10, size)(pen)
        pen.fillStyle = colour
        pen.fill()
      }
    }
    // The humps and the slow swell both come to zero at x = 0 and x = w as long as waves is a
    // whole number, which keeps the bushes level at the seam. With floor 70 and down 0 the edge
    // sits at h - 70 and can rise to h - 97 at most.
    const ridge = (x: number, down: number, waves: number) =>
      h -
      floor +
      down -
      Math.abs(Math.sin((x / w) * Math.PI * waves)) * 18 +
      Math.sin((x / w) * Math.PI * 4) * 9
    for (const [down, waves, tone] of [
      [0, 22, colour],
      [22, 16, mix(colour, lit, 0.28)],
    ] as const) {
      pen.fillStyle = tone
      pen.beginPath()
      pen.moveTo(-4, h + 4)
      for (let x = -4; x <= w + 4; x += 4) pen.lineTo(x, ridge(x, down, waves))
      pen.lineTo(w + 4, h + 4)
      pen.fill()
    }
  })

/** A curtain of vines; their flowers are shut. */
const vines = thing((pen, _w, h) => {
  const chance = dice(52)
  // Strands and their leaves both take their place from here, so the leaves stay on the swaying
  // line. Adding x to the angle keeps the strands from swaying in step.
  const swing = (x: number, y: number) => x + Math.sin(y / 44 + x) * 7
  // The first five are the back of the curtain, thicker and in shade; the last three hang before
  // them.
  for (const [i, x] of [12, 30, 46, 62, 82, 22, 54, 74].entries()) {
    const tone = i < 5 ? shade(moss) : moss
    const low = h - chance() * 26
    pen.strokeStyle = tone
    pen.lineWidth = i < 5 ? 6 : 4.4
    pen.beginPath()
    for (let y = -4; y <= low; y += 8) pen.lineTo(swing(x, y), y)
    pen.stroke()
    for (let y = 8 + chance() * 12; y < low; y += 15) {
      // The step of 15 is odd, so the remainder flips each time and the leaves change sides: 13.4
      // leaves 1.4 and goes left, 28.4 leaves 0.4 and goes right. An even step would put a
      // strand's leaves all on one side.
      const side = y % 2 < 1 ? 1 : -1
      put(pen, circle(swing(x, y) + side * 7, y, 8, 4.4, side * 0.5), i % 2 ? leaf : tone, false)
    }
  }
  for (const [x, y, colour] of [
    [24, 150, odd],
    [66, 236, rose],
    [32, 330, gold],
    [70, 408, odd],
  ] as const) {
    for (const turn of [-0.5, 0, 0.5]) put(pen, circle(x + turn * 13, y, 6, 12, turn), colour)
    put(pen, circle(x, y - 11, 7, 4.4), leaf)
    pen.fillStyle = line
    for (const dx of [-6, 2]) pen.fillRect(x + dx, y + 2, 4.4, 1.6)
  }
})

/**
 * Order matters round the spread: a glade painter replaces an entry of the same name above it, and
 * is itself replaced by one below.
 */
export const woodPainters: StampPainters = {
  vines,
  leaningTree: leaningTree(0.16),
  leaningTreeSmall: leaningTree(-0.14),
  pillarTree,
  canopy,
  canopyShort: canopy,
  canopyLeft: canopyEnd(-1),
  canopyRight: canopyEnd(1),
  gate,
  oldTree,
  beams,
  ...gladePainters,
  fern,
  log,
  stump,
  hookWeed,
  woodSign,
  boulder,
  toadstools: thing((pen, w, h) => {
    mushroom(pen, 24, h, 26, 19, odd)
    mushroom(pen, 54, h, 14, 13, odd)
    mushroom(pen, w - 18, h, 19, 12, rose)
  }),
  toadstoolTall: thing((pen, w, h) => {
    mushroom(pen, w / 2 - 4, h, 58, 36, odd)
    mushroom(pen, w - 16, h, 15, 12, gold)
  }),
  berries: thing((pen, w, h) => {
    for (const [x, size] of [
      [22, 18],
      [72, 19],
      [48, 25],
    ] as const)
      put(pen, circle(x, h - size + 5, size), shade(moss), false)
    for (const [x, y, size] of [
      [19, 18, 12],
      [46, 31, 17],
      [70, 20, 13],
    ] as const)
      put(pen, circle(x, h - y + 3, size, size * 0.7), moss, false)
    // The place also picks the colour: 80 and 44 divide by four and turn teal, the other four
    // berries take odd.
    for (const [x, y] of [
      [14, 13],
      [34, 28],
      [50, 17],
      [61, 36],
      [80, 15],
      [44, 40],
    ] as const)
      put(pen, circle(x, h - y, 3.4), x % 4 ? odd : teal)
    // The round bushes dip below h, and this wipes the strip under the ground line so that they
    // stand flat.
    pen.clearRect(0, h, w, 4)
  }),
  sky: stamp => sky(stamp, skyTop, skyBottom, shafts(paper, 0.16)),
  skyNight: stamp => sky(stamp, night, mix(night, far, 0.55), stars),
  far: forest({ trees: 15, wide: 15, colour: mix(far, skyBottom, 0.42), seed: 3, floor: 70 }),
  near: forest({ trees: 9, wide: 24, colour: mix(far, shade(far), 0.25), seed: 8, floor: 66, spirals: true }),
}
