/*
 * Paints one boss from a pose and lists the poses of all his moves. The parts are drawn in fixed
 * units for a figure 36 wide and 60 high, and the painter scales the pen to the real body before
 * it calls them. Feet stand at y 0 and up is negative. Parts follow from back to front, so the
 * order of calls decides what hides what. The moves hold numbers only: a frame names what differs
 * from the resting pose, and the painter fills in the rest.
 */
import { over, type Pen } from '../kit/canvas.ts'
import {
  alarm,
  fade,
  gold,
  lilac,
  line,
  mix,
  night,
  paper,
  paperShade,
  rose,
  shade,
  wine,
} from '../kit/palette.ts'
import {
  at,
  box,
  circle,
  curve,
  draw,
  fill,
  inside,
  polygon,
  put,
  radians,
  type Shape,
  wave,
} from '../kit/shapes.ts'
import { kit } from './kits/creature.ts'
import { frontFace } from './kits/face.ts'
import { blow, each } from './kits/moves.ts'
import type { CreatureMove, CreaturePose } from './kits/pose.ts'

/**
 * Used for the bundle and for the sleeves, so that they match.
 */
const gown = '#8A3358'
const lining = '#3A2A5E'
const pale = '#EFE2F2'

/** The dressing-gown, with its sash. */
const bundle: Shape = pen => {
  // Kept as a shape because it is needed twice: painted once, then used as the clip for all that
  // lies on the cloth. In a body 120 high its top, at -39, is 78 pixels up.
  pen.beginPath()
  pen.moveTo(0, -1)
  pen.bezierCurveTo(16, -1, 25, -4, 24, -14)
  pen.bezierCurveTo(24, -30, 14, -39, 0, -39)
  pen.bezierCurveTo(-14, -39, -24, -30, -24, -14)
  pen.bezierCurveTo(-25, -4, -16, -1, 0, -1)
  pen.closePath()
}

/** A slipper with ears. */
function slipper(pen: Pen, x: number, y: number, turn = 0): void {
  // Everything inside is measured from the sole and turns with it, which lets the same slipper
  // stand on the floor or strike in the air.
  at(pen, x, y, turn, () => {
    // Ears first, so that the slipper covers their base.
    for (const ear of [-1, 3]) put(pen, polygon(ear, -4, ear + 2, -8.6, ear + 4.4, -4), rose)
    put(pen, circle(0, -2.6, 7.4, 4), rose)
    fill(pen, circle(-3, -3, 3.4, 2.2), shade(rose))
    pen.fillStyle = line
    for (const eye of [1, 4]) pen.fillRect(eye, -3.4, 1, 2)
  })
}

/** Two points that stand up behind his head. */
function collar(pen: Pen): void {
  // `side` mirrors one set of points. The second polygon is smaller and leaves a rim of the lining
  // around it.
  for (const side of [-1, 1]) {
    put(pen, polygon(side * 3, -32, side * 21, -33, side * 26, -58, side * 12, -45), lining)
    fill(pen, polygon(side * 7, -36, side * 18, -37, side * 22, -52, side * 12, -43), wine)
  }
}

function nightcap(pen: Pen, phase: number): void {
  const sway = wave(phase) * 1.6
  const cap: Shape = pen => {
    pen.beginPath()
    pen.moveTo(16, -54)
    pen.bezierCurveTo(15, -68, -6, -73, -15, -64)
    // Only the hanging end sways. Its control point, its tip and the ball further down share `-27
    // + sway`; change one alone and the ball comes off the cap.
    pen.bezierCurveTo(-24, -60, -27 + sway, -50, -27 + sway, -42)
    pen.bezierCurveTo(-21, -48, -17, -52, -13, -53)
    pen.closePath()
  }
  put(pen, cap, lilac)
  inside(pen, cap, () => {
    // The stripes run past the cap at both ends and are cut off by the clip.
    for (const x of [-20, -11, -2, 7]) draw(pen, curve(x, -70, x + 4, -58, x - 1, -40), shade(lilac), 2.6)
  })
  put(pen, circle(-27 + sway, -40.4, 3.8), gold)
  // Painted last, since the brim hides the lower edge of the cap.
  put(pen, box(-15, -56, 33, 5.4, 2.6), paper)
}

/** Over the gown when they hang, beside his head when `spread` is 1. */
function sleeve(pen: Pen, side: 1 | -1, { spread = 0, holds = false }: CreaturePose): void {
  const from = [side * 15, -31] as const
  // With `spread` 0 the cuff hangs at 11 to the side and 18 up; with 1 it is at 32 and 50, level
  // with his head. The elbow in the next line moves out and up along with it.
  const to = [side * (11 + spread * 21), -18 - spread * 32] as const
  const arm = curve(...from, side * (24 + spread * 8), -22 - spread * 6, ...to)
  over(pen, () => draw(pen, arm, line, 11))
  // Two units narrower than the dark stroke before it, which leaves an outline of one unit on each
  // side. The left sleeve is darker, like the left of the gown.
  draw(pen, arm, side < 0 ? shade(gown) : gown, 9)
  put(pen, circle(...to, 5.6), paperShade)
  // The hand slides out of the cuff as the arm rises: at `spread` 1 it is 3 further out and 4
  // higher.
  put(pen, circle(to[0] + side * spread * 3, to[1] - 1 - spread * 3, 3.6), pale)
  // Only the right hand can hold the cup, and the cup is painted after the hand so that it lies in
  // front.
  if (holds && side > 0) cup(pen, to[0] + 5, to[1] - 5)
}

/** Warm milk. */
function cup(pen: Pen, x: number, y: number): void {
  // The handle is a full ring; the cup covers its inner half.
  draw(pen, circle(x + 5, y, 2.4, 2.8), paper, 1.6)
  put(pen, box(x - 5, y - 5, 10, 9, 2), paper)
  fill(pen, box(x - 4, y - 5, 8, 1.8, 0.8), '#FFFFFF')
  fill(pen, polygon(x - 2, y - 0.4, x, y + 2.4, x + 2, y - 0.4), alarm)
}

/**
 * A loop with one speed for each frame, so add or remove them in pairs. Frames without `eyes` get
 * the half-shut ones from the painter. Near the end he drops off and starts awake.
 */
const tired: CreatureMove = {
  frames: [
    { phase: 0 },
    { phase: 0.25, squash: 1.02 },
    { phase: 0.5, squash: 1.04, eyes: 'open' },
    { phase: 0.75, squash: 1.02 },
    { phase: 0.9, eyes: 'shut', tilt: 3 },
    { phase: 0.95, eyes: 'wide', squash: 1.04 },
  ],
  speed: [30, 14, 20, 14, 12, 8],
}

/** Without lifting his feet. */
const shuffle = each(
  5,
  [0, 1, 2, 3, 4, 5].map(i => ({ phase: i / 6, stride: 1, tilt: i % 3 ? 6 : 3, squash: i % 3 ? 1 : 0.96 })),
)

/** Rolled up. */
const rolling = each(
  3,
  [0, 60, 120, 180, 240, 300].map(turn => ({ turn, eyes: 'tight', lift: 1 })),
)

/**
 * A base to spread first in a frame, so that what follows wins: the frame with `squash: 0.9`
 * replaces the 0.94 from here.
 */
const sitting = { squash: 0.94, stride: 0.6, phase: 0.25, holds: true } as const

/** The count: a sleepless bat in a dressing-gown that is too large. */
export const count = kit<object>({
  room: [0.9, 0.44],
  moves: {},
  paint(pen, _look, pose, [width, height]) {
    // These defaults are the resting pose. `reach`, `lift` and `slash` occur in the moves but
    // aren't read in this painter, and `turn` is only tested for being there.
    const { squash = 1, tilt = 0, phase = 0, stride = 0, open = 0, eyes = 'half', glow = 0 } = pose
    // rolled up he is as wide as he is high
    const wide = pose.turn === undefined ? width / 36 : height / 60
    // Squashing makes him broader: in a body of 72 by 120 a squash of 0.8 scales by 2.28 across
    // and 1.6 upright, instead of 2 and 2. Rolled up, the width follows the height. The test above
    // is for `undefined`, because the first rolling frame has `turn` 0 and must count as rolled
    // up.
    pen.scale(wide * (1 + (1 - squash) * 0.7), (height / 60) * squash)
    // He tips over the edge of his feet, at 14 to the side he leans to, and not about his middle.
    // With tilt 0 this is 0 and the three steps below change nothing.
    const corner = Math.sign(tilt) * 14
    // Go to the corner, turn, go back: the order matters, as each step works in the space the last
    // one left.
    pen.translate(corner, 0)
    pen.rotate(radians(tilt))
    pen.translate(-corner, 0)
    // `stride` is capped at 1 here, because greater values are a signal and not a width: 3 in the
    // kick means that one slipper is up in the air.
    const step = wave(phase) * Math.min(1, stride) * 6
    // Two ovals behind him, the inner one brighter. They grow with `glow`: 1.1 makes the outer one
    // 36.3 by 41.8.
    if (glow) {
      fill(pen, circle(0, -30, 33 * glow, 38 * glow), fade('#FFE36E', 0.25))
      fill(pen, circle(0, -30, 28 * glow, 33 * glow), fade('#FFF0B8', 0.35))
    }
    collar(pen)
    // one of them strikes behind him
    if (stride > 2) slipper(pen, -30, -22, 118)
    else slipper(pen, -9 - step, 0)
    // Covers the top of the rear slipper; the front one is painted after the gown and stays whole.
    put(pen, bundle, gown)
    inside(pen, bundle, () => {
      // The dark oval covers most of the cloth, and the lighter one over it leaves shadow chiefly
      // along the left side.
      fill(pen, circle(-12, -4, 22, 40), shade(gown))
      fill(pen, circle(4, -20, 20, 22), gown)
      // Slanting lines every 8 units, in both directions, cross into a quilted pattern. They start
      // and end well outside the gown so that no corner stays bare, and the clip trims them.
      for (let i = -5; i < 7; i++) {
        draw(pen, polygon(i * 8, -42, i * 8 + 26, 2), mix(gown, lining, 0.28), 1.2)
        draw(pen, polygon(i * 8, -42, i * 8 - 26, 2), mix(gown, lining, 0.28), 1.2)
      }
      // Chest, lapels and sash come after the quilting, or its lines would run across them.
      fill(pen, polygon(-4, -40, 14, -40, 7, -14), pale)
      draw(pen, curve(-6, -40, 0, -26, 7, -13), paperShade, 4)
      draw(pen, curve(16, -40, 13, -26, 7, -13), paperShade, 4)
      fill(pen, box(-26, -16, 54, 5), gold)
    })
    // The loose end of the sash is drawn outside the clip, so that it can swing freely.
    draw(pen, curve(7, -13, 10, -7, 8 + wave(phase) * 1.4, -2), gold, 2.6)
    slipper(pen, 9 + step, 0)
    // Painted and then used as a clip, so that the shadow and the rings under the eyes stay on the
    // face.
    const head = circle(2, -45, 15, 13)
    put(pen, head, pale)
    inside(pen, head, () => {
      fill(pen, circle(-12, -42, 8, 16), mix(pale, lilac, 0.5))
      // rings under his eyes
      for (const x of [-4, 10]) fill(pen, circle(x, -40.6, 4.6, 2.6), mix(lilac, night, 0.2))
    })
    // `open` and `eyes` go straight from the pose to the face. The iris is set only while he
    // glows; otherwise the choice is left to `frontFace`.
    frontFace(pen, 3, -41, {
      width: 3,
      height: 5,
      gap: 5,
      iris: glow ? alarm : undefined,
      eyes,
      open,
      mouth: 'teeth',
      jaw: 5,
      blush: mix(rose, pale, 0.3),
    })
    // With the mouth shut, or nearly so, two small teeth still show. Beyond 0.15 they are dropped,
    // so as not to hang in the open mouth.
    if (open <= 0.15) {
      pen.fillStyle = paper
      for (const x of [1, 5]) pen.fillRect(x, -37, 1, 2)
    }
    // After the head, whose top it has to cover.
    nightcap(pen, phase)
    // Sleeves come last and lie over gown, head and cap. They take the whole pose because `spread`
    // and `holds` are read there and not here.
    sleeve(pen, -1, pose)
    sleeve(pen, 1, pose)
  },
})({
  name: 'dracula',
  body: [72, 120],
  moves: {
    stand: tired,
    move: shuffle,
    jumpup: each(6, [
      { squash: 1.1, spread: 0.7, eyes: 'wide' },
      { squash: 1.06, spread: 0.8, eyes: 'wide' },
    ]),
    jumpdown: each(5, [
      { spread: 1, phase: 0.2 },
      { spread: 0.8, phase: 0.7, squash: 1.04 },
    ]),
    sit_down: {
      frames: [
        { ...sitting, eyes: 'shut' },
        { ...sitting, eyes: 'shut', squash: 0.97, phase: 0.3 },
        { ...sitting, eyes: 'wide' },
        { ...sitting, eyes: 'half' },
      ],
      speed: [60, 50, 12, 40],
    },
    // one eye, then the other, then the cup
    sit_down_up: {
      frames: [
        { ...sitting, eyes: 'shut' },
        { ...sitting, eyes: 'half' },
        { ...sitting, eyes: 'wide', squash: 0.9 },
        { squash: 1.06, eyes: 'wide', holds: true, spread: 0.3 },
        { squash: 1.1, tilt: -12, eyes: 'tight', holds: true, spread: 0.9 },
        { tilt: 14, squash: 0.94, open: 1, eyes: 'wide', spread: 0.5 },
        { tilt: 4, open: 0.6, eyes: 'wide' },
      ],
      speed: [20, 16, 14, 12, 17, 8, 10],
      once: true,
    },
    feet_attack: blow({
      windUp: [
        { squash: 0.94, tilt: -6, eyes: 'half' },
        { squash: 0.86, tilt: -16, reach: -2, eyes: 'tight', stride: 1, phase: 0.75 },
      ],
      active: [{ tilt: 26, reach: 4, stride: 3, open: 0.8, eyes: 'wide', spread: 0.6, slash: [128, 206] }],
      rest: [{ tilt: 20, reach: 3, stride: 3, eyes: 'tight' }, { squash: 0.9, tilt: 6 }, { squash: 1.02 }],
    }),
    dash_ready: blow({
      windUp: [
        { squash: 0.9, tilt: -8, reach: -2, eyes: 'half' },
        { squash: 0.74, tilt: -12, reach: -4, eyes: 'tight' },
      ],
      active: [{ squash: 0.7, tilt: 10, eyes: 'tight' }],
      rest: [{ squash: 0.72, eyes: 'tight' }],
    }),
    dash_attack: rolling,
    // out of breath
    dash_after: {
      frames: [
        { squash: 0.78, tilt: -14, eyes: 'tight' },
        { squash: 0.86, tilt: -6, eyes: 'wide' },
        { squash: 0.84, tilt: 8, open: 0.8, eyes: 'shut' },
        { squash: 0.94, tilt: 4, open: 0.3, eyes: 'shut' },
        { squash: 0.84, tilt: 8, open: 0.8, eyes: 'shut' },
        { squash: 0.94, tilt: 4, open: 0.3, eyes: 'half' },
      ],
      speed: [14, 14, 18, 18, 18, 18],
      once: true,
    },
    up_dash: {
      frames: [
        { squash: 0.76, eyes: 'half' },
        { squash: 0.66, eyes: 'tight' },
        { squash: 1.2, spread: 0.1, eyes: 'tight', phase: 0.2 },
        { squash: 1.16, spread: 0.1, eyes: 'tight', phase: 0.7 },
      ],
      speed: [8, 10, 8, 40],
      once: true,
    },
    down_dash: blow({
      windUp: [
        { spread: 0.8, squash: 1.04, eyes: 'half' },
        { spread: 1, squash: 1.1, tilt: -16, eyes: 'wide', glow: 0.6 },
      ],
      active: [
        { tilt: 34, reach: -5, squash: 1.06, stride: 1, phase: 0.25, open: 0.9, eyes: 'wide', spread: 0.9 },
      ],
      rest: [{ tilt: 34, reach: -5, squash: 1.06, open: 0.9, eyes: 'wide', spread: 0.9 }],
    }),
    lands: {
      frames: [
        { squash: 0.56, spread: 0.5, eyes: 'tight', open: 0.4 },
        { squash: 0.64, spread: 0.3, eyes: 'tight' },
        { squash: 0.78, tilt: 6, eyes: 'shut', open: 0.5 },
        { squash: 0.8, tilt: 3, eyes: 'shut' },
        { squash: 0.9, eyes: 'half' },
      ],
      speed: [10, 14, 30, 30, 16],
      once: true,
    },
    prop_attack: blow({
      windUp: [
        { tilt: -8, spread: 0.6, eyes: 'half' },
        { tilt: -20, reach: 2, spread: 1, eyes: 'wide', glow: 0.7 },
      ],
      active: [{ tilt: 18, reach: -2, spread: 0.4, open: 0.9, eyes: 'wide', slash: [86, -40] }],
      rest: [{ tilt: 14, reach: -1, eyes: 'tight' }, { tilt: 4, spread: 0.4 }, { spread: 0.6 }],
    }),
    // curls up, then stands in the moonlight with his arms spread
    fullmoon: {
      frames: [
        { squash: 0.86, eyes: 'tight' },
        { squash: 0.8, eyes: 'tight', glow: 0.3 },
        { squash: 0.76, eyes: 'tight', glow: 0.6 },
        { squash: 1.14, spread: 1, open: 1, eyes: 'wide', glow: 1.1 },
        { squash: 1.1, spread: 1, open: 0.9, eyes: 'wide', glow: 1 },
        { squash: 1.14, spread: 1, open: 1, eyes: 'wide', glow: 1.1 },
        { squash: 1.04, spread: 0.6, eyes: 'wide', glow: 0.6 },
      ],
      speed: [30, 30, 28, 12, 26, 26, 18],
      once: true,
    },
    stun: each(14, [
      { squash: 0.76, tilt: -10, eyes: 'tight', open: 0.3 },
      { squash: 0.78, tilt: 0, eyes: 'shut' },
      { squash: 0.76, tilt: 10, eyes: 'tight', open: 0.3 },
      { squash: 0.78, tilt: 0, eyes: 'shut' },
    ]),
    asleep: {
      frames: [
        { squash: 0.86, eyes: 'shut', tilt: 4 },
        { squash: 0.89, eyes: 'shut', tilt: 4, phase: 0.3 },
        { squash: 0.92, eyes: 'shut', tilt: 3, open: 0.3, phase: 0.5 },
        { squash: 0.89, eyes: 'shut', tilt: 4, phase: 0.8 },
      ],
      speed: [36, 16, 36, 16],
    },
  },
})
