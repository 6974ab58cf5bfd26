/*
 * Builds trees out of a few shared parts: an outline that tapers and bends, bark laid into that
 * outline, branches that wind up into curls, and heaps of leaves. An outline merely traces a path,
 * so the caller decides whether to fill it, clip to it or both. The painters work from back to
 * front, with branches mostly laid down before the bark that hides where they start, and crowns
 * after it. The leaf roof and its end pieces are drawn apart from the trees but share their layers
 * with each other, so that they fit side by side.
 */
import { crisp, dice, type Pen } from '../kit/canvas.ts'
import { danger, leaf, light, line, mix, moss, regions, shade, slate } from '../kit/palette.ts'
import { circle, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { sizeOf, whole } from './brush.ts'
import type { StampPainter } from './draw.ts'

const { dark } = regions.wood
/**
 * The other browns of the trees are shaded or lightened from this one, so changing it moves them
 * together.
 */
export const bark = '#7A5238'
/** A line that winds up into itself: every branch here ends in one. */
export function spiral(
  pen: Pen,
  x: number,
  y: number,
  size: number,
  turn: 1 | -1,
  colour: string,
  thick: number,
) {
  pen.strokeStyle = colour
  pen.lineWidth = thick
  pen.beginPath()
  for (let i = 0; i <= 36; i++) {
    const share = i / 36
    const angle = share * Math.PI * 3.4
    const radius = size * (1 - share * 0.86)
    // The centre lies size away on the side of turn, which makes the first point fall exactly on
    // (x, y) and lets a branch join there. From there the line rises, winds 1.7 times round and
    // closes in to 0.14 of its size: with size 10 it ends 1.4 from a centre at x + 10.
    const [dx, dy] = [turn * (size - Math.cos(angle) * radius), -Math.sin(angle) * radius]
    if (i === 0) pen.moveTo(x + dx, y + dy)
    else pen.lineTo(x + dx, y + dy)
  }
  pen.stroke()
}

/**
 * Winds the same spiral twice, first wider in the line colour and then in its own, which leaves a
 * rim of 1.2 on both sides.
 */
export function curl(
  pen: Pen,
  x: number,
  y: number,
  size: number,
  turn: 1 | -1,
  colour: string,
  thick: number,
) {
  spiral(pen, x, y, size, turn, line, thick + 2.4)
  spiral(pen, x, y, size, turn, colour, thick)
}

/** Leans from its foot to where its crown begins. */
export const trunk =
  (foot: number, top: number, ground: number, high: number, wide: number): Shape =>
  pen => {
    // The bending point is pushed past halfway towards the top: with foot 0 and top 100 it lies at
    // 85. The trunk therefore leans hard near the ground and straightens as it climbs.
    const bend = (foot + top) / 2 + (top - foot) * 0.35
    const middle = (ground + high) / 2
    pen.beginPath()
    // The foot is 2.35 times wide and the top 0.84 times, so 56 gives about 132 at the ground and
    // 47 above. Whoever places things on a trunk should reckon with this taper.
    pen.moveTo(foot - wide * 1.15, ground)
    pen.quadraticCurveTo(bend - wide * 0.5, middle, top - wide * 0.42, high)
    pen.lineTo(top + wide * 0.42, high)
    pen.quadraticCurveTo(bend + wide * 0.55, middle, foot + wide * 1.2, ground)
    pen.closePath()
  }

/**
 * Works out shade and grain from foot, top, ground, high and wide, not from the shape itself. They
 * must be the numbers the shape was made with, or the grain drifts off the wood.
 */
export function barkOn(
  pen: Pen,
  shape: Shape,
  foot: number,
  top: number,
  ground: number,
  high: number,
  wide: number,
) {
  put(pen, shape, bark)
  inside(pen, shape, () => {
    // The power below one lets the grain lean early, as the trunk does: halfway up it has covered
    // 57% of the way from foot to top.
    const along = (share: number) => foot + (top - foot) * share ** 0.8
    pen.lineWidth = wide * 0.5
    pen.strokeStyle = shade(bark)
    pen.beginPath()
    // This stroke is half of wide across and runs 0.55 of wide right of the middle. Much of it
    // falls outside the trunk, and the clip leaves a band of shade along the right side.
    for (let i = 0; i <= 10; i++) pen.lineTo(along(i / 10) + wide * 0.55, ground + (high - ground) * (i / 10))
    pen.stroke()
    pen.lineWidth = 2
    for (const [shift, colour] of [
      [-0.4, light(bark, 0.3)],
      [-0.1, shade(bark)],
      [0.15, shade(bark)],
    ] as const) {
      pen.strokeStyle = colour
      for (let part = 0; part < 4; part++) {
        pen.beginPath()
        for (let i = 0; i <= 4; i++) {
          // Four dashes to a line, each 0.18 of the height with a gap of 0.07 before the next. The
          // shift staggers the lines: at -0.4 the second dash runs from 0.29 to 0.47.
          const share = part * 0.25 + i * 0.045 + Math.abs(shift) * 0.1
          pen.lineTo(along(share) + wide * shift, ground + (high - ground) * share)
        }
        pen.stroke()
      }
    }
    pen.fillStyle = moss
    for (const side of [-1, 0.5]) pen.fillRect(foot + side * wide, ground - 5, wide * 0.7, 6)
  })
}

/**
 * Goes over all heaps once per tone instead of finishing them one by one. That way the dark
 * undersides melt into one mass and no heap's shadow covers the lit top of its neighbour.
 */
function crown(pen: Pen, heaps: (readonly [x: number, y: number, radius: number])[]) {
  for (const [x, y, radius] of heaps) put(pen, circle(x, y, radius, radius * 0.82), shade(moss), false)
  for (const [x, y, radius] of heaps)
    put(pen, circle(x - 3, y - radius * 0.12, radius * 0.9, radius * 0.7), moss, false)
  for (const [x, y, radius] of heaps)
    put(pen, circle(x - radius * 0.2, y - radius * 0.3, radius * 0.6, radius * 0.38), leaf, false)
  // The number of heaps picks the dice, so crowns with equally many heaps get the same pattern of
  // flecks, fitted to their own sizes.
  const chance = dice(heaps.length * 13)
  for (const [x, y, radius] of heaps)
    for (let i = 0; i < 5; i++)
      put(
        pen,
        circle(x + (chance() - 0.5) * radius * 1.3, y + (chance() - 0.6) * radius, 3.6, 1.7, 0.5),
        i % 2 ? shade(moss) : light(leaf, 0.3),
        false,
      )
}

/** The side to which it leans is the side on which it looks. */
export const leaningTree =
  (lean: number): StampPainter =>
  stamp => {
    const [w, h] = sizeOf(stamp)
    return crisp(w, h, pen => {
      // The foot stands on the side away from the lean, to bring the crown back near the middle:
      // 0.16 goes from 0.36 to 0.52 of the width, -0.14 from 0.64 to 0.50.
      const foot = w * (lean > 0 ? 0.36 : 0.64)
      const top = foot + lean * w
      const wide = w * 0.075
      const high = h * 0.3
      const shape = trunk(foot, top, h, high, wide)
      for (const [share, turn] of [
        [0.42, 1],
        [0.6, -1],
      ] as const)
        curl(pen, foot + (top - foot) * share, h - (h - high) * share, w * 0.075, turn, bark, 5)
      barkOn(pen, shape, foot, top, h, high, wide)
      // a sleeping face
      const y = h - (h - high) * 0.36
      const x = foot + (top - foot) * 0.3
      pen.fillStyle = line
      for (const dx of [-wide * 0.4, wide * 0.25]) pen.fillRect(x + dx - 3, y, 6, 1.8)
      put(pen, circle(x, y + 11, 3.4, 4), line, false)
      // Comes last because the trunk ends in a flat cut at 0.3 of the height, which the heaps have
      // to cover.
      crown(pen, [
        [top - w * 0.22, h * 0.27, w * 0.2],
        [top + w * 0.2, h * 0.26, w * 0.19],
        [top, h * 0.15, w * 0.22],
        [top - w * 0.04, h * 0.31, w * 0.19],
      ])
    })
  }

/** So high that its leaves are out of sight: only the trunk, from edge to edge. */
export const pillarTree: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  return crisp(w, h, pen => {
    // The top lies 8 above the picture, so the cut end of the trunk and its outline stay out of
    // view.
    const shape = trunk(w * 0.5, w * 0.54, h, -8, w * 0.26)
    curl(pen, w * 0.62, h * 0.42, 13, 1, bark, 6)
    barkOn(pen, shape, w * 0.5, w * 0.54, h, -8, w * 0.26)
    put(pen, circle(w * 0.5, h * 0.6, 11, 15), line)
    put(pen, circle(w * 0.5, h * 0.61, 8, 12), mix(line, dark, 0.5), false)
    pen.fillStyle = danger
    for (const dx of [-4, 2]) pen.fillRect(w * 0.5 + dx, h * 0.6, 2.4, 3)
  })
}

/** A roof of leaves over the path; the sun falls through its holes. */
export const canopy = whole((pen, w, h) => {
  const chance = dice(77)
  // Two and seven whole waves fit the width, so the roof is equally deep at both edges and can
  // repeat. It hangs between 0.28 and 0.68 of the height.
  const depth = (x: number) =>
    h * 0.48 + Math.sin((x / w) * Math.PI * 4) * h * 0.13 + Math.sin((x / w) * Math.PI * 14) * h * 0.07
  for (const [down, radius, colour] of [
    [8, 30, shade(moss)],
    [-10, 27, moss],
    [-30, 23, mix(moss, leaf, 0.5)],
  ] as const)
    for (let x = 0; x < w; x += 32) {
      const size = radius * (0.8 + chance() * 0.4)
      const y = depth(x) + down
      for (const shift of [-w, 0, w]) {
        put(pen, circle(x + shift, y, size, size * 0.8), colour, false)
        pen.fillStyle = colour
        // Fills the space from the upper edge down to the leaf heap. At 34 wide against a step of
        // 32 the strips overlap by 2, so no slit of sky opens between them.
        pen.fillRect(x + shift - 17, -4, 34, y + 4)
      }
    }
  for (let x = 12; x < w; x += 60) {
    const long = 16 + chance() * 40
    const y = depth(x) + 22
    pen.strokeStyle = moss
    pen.lineWidth = 2
    pen.beginPath()
    // Starts 2 above the depth of the roof, inside the leaves, so that the tendril seems to grow
    // out of them and not to float below.
    pen.moveTo(x, y - 24)
    pen.quadraticCurveTo(x + 5, y + long / 2, x, y + long)
    pen.stroke()
    // Leaves sit 8 apart and change sides each time; those at 0, 24 and 48 are moss, the rest
    // leaf.
    for (let at = 0; at < long; at += 8)
      put(pen, circle(x + (at % 16 ? 4 : -3), y + at, 4, 2.2, 0.5), at % 24 ? leaf : moss, false)
  }
})

/** Where the roof of leaves ends, and the sky begins. */
export const canopyEnd = (side: 1 | -1): StampPainter =>
  whole((pen, w, h) => {
    // The heaps are listed for the left edge, and -1 mirrors them to the right one. A piece made
    // with 1 therefore goes to the right of the roof.
    const at = (x: number) => (side > 0 ? x : w - x)
    // Offsets and tones repeat those of the canopy, and the first heap sits at 0.48 of the height,
    // the canopy's depth at its edges. Change one and the other must follow, or the joint shows.
    for (const [down, grow, colour] of [
      [8, 0, shade(moss)],
      [-10, -3, moss],
      [-30, -7, mix(moss, leaf, 0.5)],
    ] as const)
      for (const [x, y, radius] of [
        [-4, h * 0.48, 28],
        [8, h * 0.36, 25],
        [14, h * 0.2, 24],
        [10, h * 0.04, 26],
      ] as const)
        put(pen, circle(at(x), y + down, radius + grow, (radius + grow) * 0.85), colour, false)
  })

/** Where the wood begins: two trees that lean on each other. */
export const gate: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  return crisp(w, h, pen => {
    for (const [foot, top] of [
      [w * 0.14, w * 0.44],
      [w * 0.86, w * 0.56],
    ] as const) {
      const side = foot < w / 2 ? 1 : -1
      // The curl turns away from the opening: the left tree has side 1 and so winds to the left.
      // The cast is there because negating a 1 or -1 gives TypeScript a plain number.
      curl(pen, foot + (top - foot) * 0.56, h * 0.62, 15, -side as 1 | -1, bark, 6)
      barkOn(pen, trunk(foot, top, h, h * 0.14, 18), foot, top, h, h * 0.14, 18)
    }
    crown(pen, [
      [w * 0.24, h * 0.24, w * 0.15],
      [w * 0.78, h * 0.24, w * 0.15],
      [w * 0.38, h * 0.13, w * 0.16],
      [w * 0.63, h * 0.13, w * 0.16],
      [w * 0.5, h * 0.2, w * 0.13],
    ])
    // a lantern, for the last of the town's light
    pen.fillStyle = line
    // The cord is drawn after the crown, so the lantern hangs in front of the leaves. Its glass
    // starts 30 lower, just where the cord ends, and the cap then covers that joint.
    pen.fillRect(w / 2 - 0.8, h * 0.24, 1.6, 30)
    put(
      pen,
      polygon(
        [w / 2 - 8, h * 0.24 + 30],
        [w / 2 + 8, h * 0.24 + 30],
        [w / 2 + 6, h * 0.24 + 48],
        [w / 2 - 6, h * 0.24 + 48],
      ),
      '#FFE08A',
    )
    put(
      pen,
      polygon(
        [w / 2 - 11, h * 0.24 + 31],
        [w / 2 - 8, h * 0.24 + 20],
        [w / 2 - 3, h * 0.24 + 25],
        [w / 2 + 3, h * 0.24 + 25],
        [w / 2 + 8, h * 0.24 + 20],
        [w / 2 + 11, h * 0.24 + 31],
      ),
      slate,
    )
  })
}

/** How far they reach, and how high they begin: to the left the hill ends soon. */
const leftRoots = [[70, 34]] as const
const rightRoots = [
  [112, 20],
  [88, 40],
] as const

/** Asleep, with a door in its foot. Its branches are the shelves that one climbs. */
export const oldTree: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  return crisp(w, h, pen => {
    const x = w / 2
    const branch = (fromX: number, fromY: number, toX: number, toY: number, thick: number) => {
      // One curve, stroked three times. With thick 15 the strokes are 19, 15 and 8.25 wide, and
      // the last is raised by 2.7, which leaves the shade showing along the underside.
      const path = (colour: string, wide: number, down: number) => {
        pen.strokeStyle = colour
        pen.lineWidth = wide
        pen.beginPath()
        pen.moveTo(fromX, fromY + down)
        // The stroke is centred half its thickness below toY, so toY is the upper edge of the wood
        // at the tip, the height at which one would stand.
        pen.quadraticCurveTo((fromX * 2 + toX) / 3, toY + thick / 2 + 8 + down, toX, toY + thick / 2 + down)
        pen.stroke()
      }
      path(line, thick + 4, 0)
      path(shade(bark), thick, 0)
      path(bark, thick * 0.55, -thick * 0.18)
    }
    // Both branches start inside the trunk and are drawn before it, so that the bark covers their
    // blunt ends.
    branch(x - 20, h * 0.78, 18, h * 0.575, 15)
    branch(x + 20, h * 0.86, w - 62, h * 0.715, 13)
    // roots hold on to the hill
    for (const side of [-1, 1])
      for (const [reach, tall] of side < 0 ? leftRoots : rightRoots) {
        // The long, low root on the right comes first in its list and the short, steep one is laid
        // over it; turned round, the order would bury the longer one's start less and hide the
        // other.
        const root: Shape = p => {
          p.beginPath()
          p.moveTo(x + side * 20, h + 4)
          p.lineTo(x + side * 26, h - tall * 2)
          p.quadraticCurveTo(x + side * 62, h - tall * 0.5, x + side * reach, h + 4)
          p.closePath()
        }
        put(pen, root, side < 0 ? light(bark, 0.12) : shade(bark))
      }
    barkOn(pen, trunk(x, x, h, -8, 56), x, x, h, -8, 56)
    curl(pen, x - 74, h * 0.3, 15, 1, bark, 7)
    // its face: two lids, a nose that is a knot, a mouth that is a door
    pen.strokeStyle = line
    pen.lineWidth = 3
    for (const side of [-1, 1]) {
      pen.beginPath()
      pen.arc(x + side * 25, h * 0.57, 13, 0.25, Math.PI - 0.25)
      pen.stroke()
      for (const lash of [-8, 0, 8]) pen.fillRect(x + side * 25 + lash - 1, h * 0.57 + 11, 2, 5)
    }
    put(pen, circle(x, h * 0.665, 9, 12), light(bark, 0.18))
    put(pen, circle(x, h * 0.67, 4, 6), shade(bark), false)
    // Used twice, to paint the doorway and to confine the dark strip that gives its left side
    // depth. It reaches 2 below the picture, so no line closes it at the ground.
    const door: Shape = p => {
      p.beginPath()
      p.moveTo(x - 23, h + 2)
      p.lineTo(x - 23, h - 38)
      p.quadraticCurveTo(x - 20, h - 66, x, h - 66)
      p.quadraticCurveTo(x + 20, h - 66, x + 23, h - 38)
      p.lineTo(x + 23, h + 2)
      p.closePath()
    }
    put(pen, door, mix(line, dark, 0.3))
    inside(pen, door, () => {
      pen.fillStyle = mix(line, dark, 0.55)
      pen.fillRect(x - 23, h - 70, 8, 80)
    })
    // moss on its shoulders
    for (const [dx, y, size] of [
      [-44, h * 0.33, 15],
      [-36, h * 0.31, 11],
      [40, h * 0.42, 12],
    ] as const)
      put(pen, circle(x + dx, y, size, size * 0.5), leaf, false)
  })
}
