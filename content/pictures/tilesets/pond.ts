/*
 * Paints the stamps of an underwater place: rock, shells, plants, bubbles, ruins, a wreck and the
 * light that falls from above. Helpers draw the weed, the lilies and the columns, and the table of
 * painters sets them in place together with its own shapes. Masonry and the wreck's wood are mixed
 * towards the far colour of the pond before use, while plants and shells keep their full colours.
 * Painters get a pen and a size from a wrapper, except the two with see-through paint, which open
 * their own canvas and turn tiles into pixels themselves.
 */
import { dice, type Pen, soft } from '../kit/canvas.ts'
import {
  brass,
  deep,
  fade,
  gold,
  leaf,
  light,
  line,
  mix,
  moss,
  paper,
  regions,
  rose,
  shade,
  slate,
  stone,
  water,
} from '../kit/palette.ts'
import { box, circle, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { strip, thing } from './brush.ts'
import type { StampPainters } from './draw.ts'

const pond = regions.pond
/** Drowned masonry: a third on its way into the blue. */
const sunken = (colour: string) => mix(colour, pond.far, 0.36)
const pale = sunken('#D9D2E0')

/** A ribbon of weed that leans with the current. */
function weed(pen: Pen, x: number, ground: number, tall: number, colour: string, lean = 1) {
  // Up one edge, over the tip and down the other. A negative lean mirrors the bend and the tip,
  // while the foot stays between x - 5 and x + 6, so two ribbons can sway apart from neighbouring
  // roots.
  const blade: Shape = p => {
    p.beginPath()
    p.moveTo(x - 5, ground)
    p.bezierCurveTo(
      x - 16 * lean,
      ground - tall * 0.35,
      x + 16 * lean,
      ground - tall * 0.6,
      x + 2 * lean,
      ground - tall,
    )
    p.bezierCurveTo(x + 24 * lean, ground - tall * 0.6, x - 6 * lean, ground - tall * 0.35, x + 6, ground)
    p.closePath()
  }
  put(pen, blade, colour)
  inside(pen, blade, () => {
    pen.strokeStyle = light(colour, 0.35)
    pen.lineWidth = 2
    pen.beginPath()
    pen.moveTo(x - 3, ground)
    pen.bezierCurveTo(
      x - 13 * lean,
      ground - tall * 0.35,
      x + 17 * lean,
      ground - tall * 0.6,
      x + 2 * lean,
      ground - tall,
    )
    pen.stroke()
  })
}

function lilyLeaf(pen: Pen, x: number, y: number, wide: number) {
  put(pen, circle(x, y + 3, wide, wide * 0.24), moss)
  put(pen, circle(x, y, wide, wide * 0.22), leaf, moss)
  inside(pen, circle(x, y, wide, wide * 0.22), () =>
    put(pen, polygon(x, y, x + wide * 1.1, y - wide * 0.22, x + wide * 1.1, y + wide * 0.1), moss, false),
  )
}

function lilyFlower(pen: Pen, x: number, y: number, size: number) {
  // From the outer petals inwards, so that the pale upright one ends up in front. Each petal turns
  // about x, y: at size 24 its middle lies 14.4 above that point and its half height is 16.32, so
  // the lower ends overlap there.
  for (const [turn, colour] of [
    [-1.1, pond.odd],
    [1.1, pond.odd],
    [-0.55, light(pond.odd, 0.4)],
    [0.55, light(pond.odd, 0.4)],
    [0, paper],
  ] as const) {
    pen.save()
    pen.translate(x, y)
    pen.rotate(turn)
    put(pen, circle(0, -size * 0.6, size * 0.3, size * 0.68), colour, shade(pond.odd))
    pen.restore()
  }
  put(pen, circle(x, y - size * 0.3, size * 0.26, size * 0.2), gold, false)
}

/**
 * Shades the shaft inside its own outline, then sets the foot, and the capital if there is one, on
 * top to hide the shaft's ends. A broken column gets a jagged upper edge and no capital.
 */
function column(pen: Pen, x: number, top: number, ground: number, wide: number, broken = false) {
  const shaft: Shape = broken
    ? polygon(
        [x - wide / 2, ground],
        [x - wide / 2, top + 14],
        [x - wide * 0.2, top],
        [x + wide * 0.1, top + 18],
        [x + wide / 2, top + 6],
        [x + wide / 2, ground],
      )
    : box(x - wide / 2, top, wide, ground - top)
  put(pen, shaft, pale)
  inside(pen, shaft, () => {
    // The first band is the shadow, the others thin flutes. At a width of 46 the shadow starts
    // 13.8 right of the middle and is 13.8 wide, past the edge at 23, where the clip ends it.
    for (const [dx, colour] of [
      [0.3, shade(pale)],
      [0.06, mix(pale, shade(pale), 0.5)],
      [-0.24, mix(pale, shade(pale), 0.5)],
    ] as const) {
      pen.fillStyle = colour
      pen.fillRect(x + wide * dx, top, dx > 0.2 ? wide * 0.3 : 3, ground - top)
    }
    pen.fillStyle = light(pale, 0.4)
    pen.fillRect(x - wide * 0.42, top, 3, ground - top)
    // weed has climbed it
    const chance = dice(Math.round(x + wide))
    // Climbs from the ground in steps of 9 and stops once about 55 per cent of the height is
    // covered.
    for (let y = ground; y > top + (ground - top) * 0.45; y -= 9) {
      pen.fillStyle = pond.lit
      pen.beginPath()
      // Seven radians is a little more than a full turn, and canvas then draws the whole ellipse.
      pen.ellipse(x + (chance() - 0.5) * wide, y, 9, 5, 0, 0, 7)
      pen.fill()
    }
  })
  put(pen, box(x - wide * 0.72, ground - 12, wide * 1.44, 13, 3), pale)
  if (!broken) {
    put(pen, box(x - wide * 0.72, top - 2, wide * 1.44, 10, 3), pale)
    for (const side of [-1, 1]) put(pen, circle(x + side * wide * 0.56, top + 10, 7), pale)
  }
}

export const pondPainters: StampPainters = {
  rock: strip((pen, i) => {
    const chance = dice(i + 5)
    put(pen, box(-6, -6, 60, 60), sunken(slate), false)
    for (const [x, y, w, h] of [
      [2, 2, 26, 20],
      [30, 4, 17, 15],
      [4, 25, 18, 20],
      [24, 22, 23, 22],
    ] as const) {
      put(pen, box(x, y, w, h, 6), sunken(chance() < 0.3 ? light(stone, 0.2) : stone), shade(sunken(slate)))
      pen.fillStyle = sunken(light(stone, 0.4))
      pen.fillRect(x + 4, y + 3, w * 0.4, 1.6)
    }
  }),
  shell: thing((pen, w, h) => {
    const fan: Shape = p => {
      p.beginPath()
      p.moveTo(w / 2 - 5, h - 2)
      p.bezierCurveTo(2, h - 14, 6, 12, w / 2, 11)
      p.bezierCurveTo(w - 6, 12, w - 2, h - 14, w / 2 + 5, h - 2)
      p.closePath()
    }
    put(pen, fan, pond.odd)
    inside(pen, fan, () => {
      pen.strokeStyle = shade(pond.odd)
      pen.lineWidth = 1.8
      for (const x of [8, 16, 24, 32, 40]) {
        pen.beginPath()
        pen.moveTo(w / 2, h)
        pen.lineTo(x, 8)
        pen.stroke()
      }
    })
  }),
  starfish: thing((pen, w, h) => {
    const points: number[] = []
    // Ten corners, in turn 17 and 7 from the middle, give five arms. The turn starts at -1.57, a
    // quarter circle back, so corner 0 points straight up, and heights are squeezed by 0.8: its
    // tip lies 13.6 above the middle.
    for (let i = 0; i < 10; i++) {
      const radius = i % 2 ? 7 : 17
      points.push(
        w / 2 + Math.cos((i * Math.PI) / 5 - 1.57) * radius,
        h - 14 + Math.sin((i * Math.PI) / 5 - 1.57) * radius * 0.8,
      )
    }
    put(pen, polygon(...points), '#F2946B')
    pen.fillStyle = line
    pen.fillRect(w / 2 - 4, h - 17, 2, 2.6)
    pen.fillRect(w / 2 + 2, h - 17, 2, 2.6)
  }),
  coral: thing((pen, w, h) => {
    // All branches get one colour before the next colour begins. Painted branch by branch, the
    // dark edge of a later one would cut across the joint with an earlier one. The widths 13 and
    // 10 leave 1.5 of outline on each side.
    for (const [colour, width] of [
      [line, 13],
      ['#F27F7F', 10],
      ['#F9A9A0', 3],
    ] as const) {
      pen.strokeStyle = colour
      pen.lineWidth = width
      for (const path of [
        [48, h, 46, 60, 40, 24],
        [46, 64, 24, 50, 20, 30],
        [46, 52, 66, 44, 74, 18],
        [62, 46, 80, 50, 84, 40],
        [30, 50, 14, 56, 9, 50],
      ]) {
        pen.beginPath()
        pen.moveTo(path[0]!, path[1]!)
        pen.quadraticCurveTo(path[2]!, path[3]!, path[4]!, path[5]!)
        pen.stroke()
      }
    }
    pen.clearRect(0, h, w, 9)
  }),
  reeds: thing((pen, _, h) => {
    for (const [x, tall] of [
      [18, 120],
      [40, 138],
      [62, 108],
      [80, 126],
    ] as const) {
      pen.strokeStyle = moss
      pen.lineWidth = 4
      pen.beginPath()
      pen.moveTo(x, h)
      pen.quadraticCurveTo(x + 5, h - tall / 2, x, h - tall)
      pen.stroke()
      put(pen, box(x - 4, h - tall - 4, 8, 26, 4), brass)
    }
  }),
  weed: thing((pen, _, h) => {
    // Calls the helper above, not this entry of the same name: a key of an object is no variable.
    weed(pen, 16, h, 62, pond.lit)
    weed(pen, 32, h, 82, leaf, -1)
  }),
  weedTall: thing((pen, _, h) => {
    weed(pen, 16, h, 178, leaf)
    weed(pen, 33, h, 136, pond.lit, -1)
  }),
  lilyPad: thing((pen, w, h) => lilyLeaf(pen, w / 2, h - 12, 40)),
  lily: thing((pen, w, h) => {
    lilyLeaf(pen, w / 2, h - 10, 40)
    lilyFlower(pen, w / 2 - 4, h - 10, 24)
  }),
  bubbles: ({ width, height }) =>
    soft(width * tileSize, height * tileSize, pen => {
      for (const [x, y, size] of [
        [14, 80, 5],
        [30, 62, 8],
        [18, 38, 6],
        [34, 20, 4],
        [24, 8, 3],
      ] as const) {
        pen.fillStyle = fade(paper, 0.25)
        pen.strokeStyle = fade(paper, 0.85)
        pen.lineWidth = 1
        pen.beginPath()
        pen.arc(x, y, size, 0, 7)
        pen.fill()
        pen.stroke()
        pen.fillStyle = fade(paper, 0.95)
        pen.fillRect(x - size * 0.5, y - size * 0.5, 2, 2)
      }
    }),
  bottle: thing((pen, _, h) => {
    pen.save()
    pen.translate(22, h - 10)
    pen.rotate(-0.25)
    put(pen, box(-18, -9, 28, 17, 6), leaf)
    put(pen, box(8, -5, 12, 9, 2), leaf)
    put(pen, box(18, -5, 6, 9, 2), brass)
    put(pen, box(-12, -4, 16, 7, 1), paper)
    pen.restore()
  }),
  anchor: thing((pen, w, h) => {
    for (const [colour, width] of [
      [line, 13],
      [sunken(slate), 9],
      [sunken(light(stone, 0.2)), 2.4],
    ] as const) {
      pen.strokeStyle = colour
      pen.lineWidth = width
      pen.beginPath()
      pen.moveTo(w / 2, 20)
      pen.lineTo(w / 2 + 8, h - 12)
      pen.moveTo(w / 2 - 18, 34)
      pen.lineTo(w / 2 + 22, 30)
      pen.moveTo(16, h - 34)
      pen.quadraticCurveTo(w / 2, h + 8, w - 10, h - 40)
      pen.stroke()
      // The ring needs a path of its own. Added to the one above, the arc would be joined by a
      // straight line to the end of the flukes.
      pen.beginPath()
      pen.arc(w / 2 - 1, 13, 7, 0, 7)
      pen.stroke()
    }
    pen.clearRect(0, h, w, 9)
  }),
  pillar: thing((pen, w, h) => column(pen, w / 2, 6, h, 46)),
  pillarBroken: thing((pen, w, h) => column(pen, w / 2, 10, h, 46, true)),
  arch: thing((pen, w, h) => {
    const ring =
      (outer: number, inner: number): Shape =>
      p => {
        // Over the top from left to right along the outer edge, then back along the inner one. The
        // last argument turns the second arc against the clock; without it the arc would run
        // underneath and the shape would not be a half ring.
        p.beginPath()
        p.arc(w / 2, 132, outer, Math.PI, 0)
        p.lineTo(w / 2 + inner, 132)
        p.arc(w / 2, 132, inner, 0, Math.PI, true)
        p.closePath()
      }
    put(pen, ring(124, 86), pale)
    inside(pen, ring(124, 86), () => {
      // Twelve joints bound eleven stones, the first and last lying on the ends of the arch. Each
      // line runs from 80 to 130, beyond the band of 86 to 124 on both sides, and is clipped to
      // it.
      for (let i = 0; i <= 11; i++) {
        const turn = Math.PI + (i / 11) * Math.PI
        pen.strokeStyle = shade(pale)
        pen.lineWidth = 2.4
        pen.beginPath()
        pen.moveTo(w / 2 + Math.cos(turn) * 80, 132 + Math.sin(turn) * 80)
        pen.lineTo(w / 2 + Math.cos(turn) * 130, 132 + Math.sin(turn) * 130)
        pen.stroke()
      }
    })
    // a worn keystone
    put(
      pen,
      polygon(
        [w / 2 - 22, 16],
        [w / 2 - 20, 1],
        [w / 2 - 8, 10],
        [w / 2 + 8, 10],
        [w / 2 + 20, 1],
        [w / 2 + 22, 16],
        [w / 2 + 16, 46],
        [w / 2 - 16, 46],
      ),
      light(pale, 0.3),
    )
    pen.fillStyle = line
    pen.fillRect(w / 2 - 11, 20, 6, 2)
    pen.fillRect(w / 2 + 5, 20, 6, 2)
    pen.fillRect(w / 2 - 2, 27, 4, 2)
    // At 105 each pillar stands under the middle of the band, halfway between 86 and 124. Drawn
    // after the ring, its capital covers the end of the arch from 128 down.
    column(pen, w / 2 - 105, 130, h, 36)
    column(pen, w / 2 + 105, 130, h, 36)
  }),
  wreck: thing((pen, w, h) => {
    const hull: Shape = p => {
      p.beginPath()
      p.moveTo(10, h - 118)
      p.quadraticCurveTo(120, h - 74, w - 12, h - 132)
      p.quadraticCurveTo(w - 40, h - 20, w - 110, h)
      p.lineTo(64, h)
      p.quadraticCurveTo(20, h - 50, 10, h - 118)
    }
    const plank = sunken('#A86F52')
    pen.fillStyle = shade(plank)
    // Mast and sail come before the hull, whose deck dips to about h - 99 and so hides the mast's
    // foot at h - 86.
    put(pen, box(w * 0.42, 4, 10, h - 90), shade(plank))
    put(
      pen,
      polygon(w * 0.42 + 12, 14, w * 0.42 + 92, 44, w * 0.42 + 70, 58, w * 0.42 + 78, 74, w * 0.42 + 12, 82),
      sunken(paper),
    )
    put(pen, hull, plank)
    inside(pen, hull, () => {
      pen.strokeStyle = shade(plank)
      pen.lineWidth = 2
      for (let i = 1; i < 7; i++) {
        pen.beginPath()
        pen.moveTo(0, h - 118 + i * 17)
        pen.quadraticCurveTo(120, h - 74 + i * 17, w, h - 132 + i * 17)
        pen.stroke()
      }
      for (const x of [90, 160, 230]) {
        put(pen, circle(x, h - 50, 14), shade(plank, 2))
        put(pen, circle(x, h - 50, 10), deep)
        put(pen, circle(x - 3, h - 53, 4, 3), water, false)
      }
      put(pen, polygon(262, h - 40, 284, h - 30, 276, h - 14, 292, h, 250, h, 258, h - 20), shade(plank, 2))
    })
    weed(pen, 40, h, 60, pond.lit)
    weed(pen, w - 70, h, 50, leaf, -1)
    put(pen, circle(w * 0.42 + 5, 4, 6), rose)
  }),
  // light that has come all the way down
  shaft: ({ width, height }) =>
    soft(width * tileSize, height * tileSize, pen => {
      const fall = pen.createLinearGradient(0, 0, 0, height * tileSize)
      // it begins softly too: whoever swims up sees where
      fall.addColorStop(0, fade(paper, 0))
      fall.addColorStop(0.25, fade(paper, 0.3))
      fall.addColorStop(1, fade(paper, 0))
      pen.fillStyle = fall
      // Both beams slant left and widen by 20 on the way down: the first spans 86 to 138 at the
      // top and 2 to 74 at the bottom.
      for (const [left, wide] of [
        [86, 52],
        [150, 24],
      ] as const) {
        pen.beginPath()
        pen.moveTo(left, 0)
        pen.lineTo(left + wide, 0)
        pen.lineTo(left + wide - 64, height * tileSize)
        pen.lineTo(left - 84, height * tileSize)
        pen.fill()
      }
    }),
}
