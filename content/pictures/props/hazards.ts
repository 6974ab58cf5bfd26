/*
 * Paints the things that hurt or block the way, and hands them out by name in one table. Sizes are
 * in game units and the pen works in halves of them, so a picture 192 wide is painted from -48 to
 * 48. Pictures made with `standing` or `hanging` have their origin on the lower or the upper edge,
 * the plain objects have it in their middle. Moving ones read `time` as a fraction of their loop
 * and keep nothing between calls, so a frame depends on `time` alone.
 */
import { dice, type Pen } from '../kit/canvas.ts'
import {
  alarm,
  brass,
  danger,
  gold,
  leaf,
  light,
  lilac,
  line,
  mix,
  moss,
  paper,
  shade,
  slate,
  stone,
  wine,
} from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put, wave } from '../kit/shapes.ts'
import type { Shot, Shots } from '../shots/shot.ts'
import { cracks, face, hanging, slab, solid, standing, thorn } from './kit.ts'

const rock = '#8A6A74'
const iron = '#6B6882'

/**
 * Takes half measures: corners lie at `wide` left and right, and the flat upper and lower edges
 * are half as long as the whole width. With 48 and 41.5 it spans 96 by 83, which is exactly the
 * boulder's size of 192 by 166.
 */
const hexagon = (wide: number, tall: number) =>
  polygon(wide / 2, -tall, wide, 0, wide / 2, tall, -wide / 2, tall, -wide, 0, -wide / 2, -tall)

/** Its corners are those of its body. */
const boulder: Shot = {
  size: [192, 166],
  paint(pen) {
    const shape = hexagon(48, 41.5)
    solid(
      pen,
      shape,
      rock,
      polygon(48, -8, 10, 22, -30, 44, 50, 50),
      polygon(-24, -40, 20, -40, 6, -28, -36, -16),
    )
    // Clipped to the stone, because the moss on the left reaches past its slanting edge.
    inside(pen, shape, () => {
      fill(pen, circle(-30, 22, 9, 5), moss)
      fill(pen, circle(-26, 19, 5, 3), leaf)
      fill(pen, circle(30, -26, 7, 4), moss)
      cracks(pen, shade(rock, 2), [-6, -42, -2, -28, -10, -18], [48, 4, 34, 8, 28, 18])
    })
    face(pen, 0, 4, 12, 'cross')
  },
}

const spikedBall: Shot = {
  size: [176, 176],
  paint(pen) {
    for (let i = 0; i < 10; i++) {
      // Sine and minus cosine put turn 0 at the top and go clockwise, as the rotation in `thorn`
      // does, so each thorn points straight away from the middle.
      const turn = (i / 10) * Math.PI * 2
      thorn(pen, Math.sin(turn) * 25, -Math.cos(turn) * 25, 17, 11, turn, iron)
    }
    // Painted after the thorns: their feet lie at 25, inside the radius of 29, and must be
    // covered. The tips reach 42, just within the half size of 44.
    solid(pen, circle(0, 0, 29), iron, circle(12, 14, 26, 24), circle(-10, -12, 9, 6, -0.7))
    face(pen, 0, 2, 9, 'cross')
  },
}

/** Turns about its middle: the rope is its lower half, and the ball hangs at its end. */
const rope: Shot = standing([28, 640], pen => {
  // The picture is 320 tall for the pen but only its lower half is painted, so that its middle, y
  // -160, is the pivot. Beads are 10.8 tall and 10 apart, and so overlap without gaps.
  for (let y = -160; y < -8; y += 10) {
    put(pen, circle(0, y + 4, 3.4, 5.4), brass)
    fill(pen, circle(-1, y + 3, 1, 3), gold)
  }
  put(pen, circle(0, -160, 6), slate)
  fill(pen, circle(-2, -162, 2), stone)
})

/**
 * `wide` is the width in pen units, `tall` the height in game units: 48 and 92 give a spike 48
 * wide and 46 deep for the pen.
 */
const hangingSpike = (wide: number, tall: number): Shot =>
  hanging([wide * 2, tall], pen => {
    const [x, y] = [wide / 2, tall / 2]
    const shape = polygon(
      [-x, 0],
      [x, 0],
      [x * 0.55, y * 0.4],
      [x * 0.2, y * 0.72],
      [0, y],
      [-x * 0.3, y * 0.66],
      [-x * 0.7, y * 0.3],
    )
    solid(
      pen,
      shape,
      rock,
      polygon(x * 0.1, 0, x, 0, x, y, 0, y),
      polygon(-x * 0.7, 2, -x * 0.3, 2, -x * 0.3, y * 0.4),
    )
    // Colours the lowest 18 percent; the clip cuts the plain rectangle to the shape of the tip.
    inside(pen, shape, () => fill(pen, polygon(-x, y * 0.82, x, y * 0.82, x, y, -x, y), danger))
  })

const urchin = (colour: string, mood: 'asleep' | 'cross'): Shot => ({
  size: [84, 84],
  frames: 4,
  speed: 12,
  paint(pen, time) {
    for (let i = 0; i < 13; i++) {
      const turn = (i / 13) * Math.PI * 2
      // Long and short thorns alternate, and the phase `i / 5` keeps neighbours from swelling
      // together. As 13 is odd, the first and the last, both short, stand side by side.
      const long = 9 + (i % 2) * 2 + wave(time, i / 5) * 1.2
      thorn(pen, Math.sin(turn) * 9, -Math.cos(turn) * 9, long, 5, turn, colour)
    }
    solid(pen, circle(0, 0, 11.5), colour, circle(5, 6, 10, 9), circle(-4, -5, 3, 2, -0.6))
    face(pen, 0, 0, 4, mood)
  },
})

const chandelier: Shot = hanging(
  [176, 100],
  (pen, time) => {
    draw(pen, curve(-32, 26, 0, 44, 32, 26), line, 6)
    draw(pen, curve(-32, 26, 0, 44, 32, 26), brass, 3)
    put(pen, box(-3, 0, 6, 38, 2), brass)
    solid(pen, circle(0, 40, 8), gold, circle(3, 43, 7, 6), circle(-2, 37, 2))
    for (const [i, x] of [-34, -17, 17, 34].entries()) {
      // The arm sags towards its middle, so the inner candles stand 6 lower than the outer ones.
      const y = Math.abs(x) === 17 ? 20 : 14
      put(pen, box(x - 5, y + 9, 10, 4, 2), brass)
      put(pen, box(x - 2, y, 4, 10, 1), paper)
      // The phase gives neighbouring flames a different height in the same frame.
      const flicker = wave(time, i / 3) * 1
      fill(pen, circle(x, y - 4, 3, 5 + flicker), danger)
      fill(pen, circle(x, y - 3, 1.4, 2.6), paper)
    }
  },
  { frames: 4, speed: 6 },
)

const chain: Shot = hanging([20, 200], pen => {
  for (let y = 0; y < 100; y += 9) {
    // Links are seen in turn from the front, wide and with a hole, and from the side, narrow. They
    // are 10.8 tall and 9 apart, so each laps over the next.
    const flat = (y / 9) % 2 === 0
    put(pen, circle(0, y + 5, flat ? 3.6 : 1.6, 5.4), brass)
    if (flat) fill(pen, circle(0, y + 5, 1.4, 3), shade(brass, 2))
  }
})

const nailBoard: Shot = standing([196, 92], pen => {
  // Half a turn makes the nails point down, from -16 to -1. The board comes after them and hides
  // their feet.
  for (let x = -42; x <= 42; x += 12) thorn(pen, x, -16, 15, 8, Math.PI, iron)
  slab(pen, -48, -45, 96, 30, '#7E4F3E')
  pen.fillStyle = shade('#7E4F3E')
  for (const x of [-24, 0, 24]) pen.fillRect(x, -42, 1.6, 24)
  for (const x of [-40, -8, 16, 40]) fill(pen, circle(x, -36, 2.4), stone)
})

/** Out and in again in 28 steps: two a frame. `side`: where it points, clockwise from up. */
const thrusting = (side: number, isOut: boolean): Shot => {
  const reach = 67
  // The foot is in the middle of a square, so that the spike fits whichever way it is turned.
  // Resting and moving pictures share this size, and one can replace the other without a jump.
  return {
    size: [reach * 4 + 16, reach * 4 + 16],
    frames: isOut ? 14 : 1,
    speed: 2,
    once: isOut,
    paint(pen, time) {
      const half = Math.round(time * 14)
      // Frames 0 to 6 go out and 7 to 13 come back, so the spike is longest, 7 + 6 * 10 = 67, in
      // both frames 6 and 7. The resting picture stays at 7.
      const out = isOut ? Math.max(0, half > 6 ? 13 - half : half) : 0
      const long = 7 + out * 10
      pen.rotate((side * Math.PI) / 2)
      for (const [x, share, thick] of [
        [-7, 0.6, 8],
        [7, 0.6, 8],
        [0, 1, 12],
      ] as const)
        thorn(pen, x, 0, Math.max(5, long * share), thick, 0, iron)
      slab(pen, -12, -4, 24, 5, slate, 1)
    },
  }
}

const tallSpike: Shot = standing([52, 362], pen => {
  const shape = polygon(0, -180, 11, -109, 11, 0, -11, 0, -11, -109)
  solid(
    pen,
    shape,
    iron,
    polygon(2, -180, 12, -109, 12, 0, 2, 0),
    polygon(-8, -106, -4, -130, -4, -4, -8, -4),
  )
  // Wider than the spike and higher than its tip, so after clipping the top 30 units are red from
  // edge to edge.
  inside(pen, shape, () => fill(pen, polygon(-12, -150, 12, -150, 0, -190), danger))
  for (const y of [-24, -60, -96]) slab(pen, -12, y, 24, 6, slate, 1)
})

const thorns: Shot = standing([128, 66], pen => {
  const stem = mix(moss, wine, 0.4)
  const stems = [
    [-29, -15, -46, 6],
    [-20, 2, -52, 22],
    [28, 12, -50, -12],
    [-8, 18, -44, 30],
    [12, -10, -40, -30],
  ] as const
  for (const [from, x, y, to] of stems) {
    draw(pen, curve(from, 0, x, y, to, 0), line, 8)
    draw(pen, curve(from, 0, x, y, to, 0), stem, 5)
    for (let i = 1; i < 5; i++) {
      const t = i / 5
      // A point of the quadratic curve with ends `a` and `c` and control `b`, so the thorns grow
      // on the stem. On the first stem, `t` 0.4 gives about (-16.7, -22.1). If `curve` bends
      // otherwise, this must change with it.
      const along = (a: number, b: number, c: number) => (1 - t) ** 2 * a + 2 * t * (1 - t) * b + t * t * c
      // Thorns near either end lean outwards, by up to 0.6 radians; the sign flips for stems that
      // run to the left.
      thorn(pen, along(from, x, to), along(0, y, 0), 8, 5, (t - 0.5) * (to > from ? 2 : -2), stem)
    }
  }
  for (const [x, y] of [
    [-18, -17],
    [14, -20],
    [0, -10],
  ] as const) {
    fill(pen, circle(x, y, 4.4, 3), alarm)
    fill(pen, circle(x - 1, y - 1, 1.8, 1.2), light(alarm, 0.5))
  }
})

/** Wavers along its upper edge, and goes on where the next one begins. */
function pool(wide: number, tall: number, colour: string, glow: string): Shot {
  const surface = (pen: Pen, time: number, y: number, tone: string) => {
    pen.fillStyle = tone
    pen.beginPath()
    pen.moveTo(-wide / 4, 0)
    // Exactly two waves fit into the width, so both ends have the same height and pools side by
    // side join. A whole number of waves must stay, and `time` must count in full turns, or seams
    // and jumps appear.
    for (let x = -wide / 4; x <= wide / 4; x += 2)
      pen.lineTo(x, y + Math.sin((x / (wide / 2)) * Math.PI * 4 + time * Math.PI * 2) * 1.6)
    pen.lineTo(wide / 4, 0)
    pen.fill()
  }
  return standing(
    [wide, tall],
    (pen, time) => {
      surface(pen, time, -tall / 2 + 3, glow)
      // Lies 3 lower than the bright layer and out of step with it, which leaves a bright rim of
      // changing thickness.
      surface(pen, time + 0.3, -tall / 2 + 6, colour)
      // Begun again from one number on each paint: a bubble must keep its place and its head start
      // from frame to frame, or it would not be seen to rise.
      const chance = dice(5)
      for (let i = 0; i < wide / 24; i++) {
        const x = (chance() - 0.5) * wide * 0.46
        // Wraps at 1, when the bubble starts again at the bottom. In lava it climbs 18, from -3 to
        // -21, while its radius grows from 1 to 3.
        const age = (time + chance()) % 1
        fill(pen, circle(x, -3 - age * (tall / 2 - 8), 1 + age * 2), glow)
      }
    },
    { frames: 6, speed: 8, outline: false },
  )
}

const mine: Shot = standing(
  [64, 32],
  (pen, time) => {
    slab(pen, -15, -5, 30, 5, slate, 1)
    solid(pen, circle(0, -5, 11, 7), iron, circle(4, -2, 10, 6), circle(-4, -8, 3, 1.4))
    fill(pen, circle(0, -12, 2.6), time < 0.5 ? alarm : danger)
  },
  { frames: 2, speed: 24 },
)

const wire: Shot = standing(
  [196, 30],
  (pen, time) => {
    draw(pen, curve(-48, -6, 0, 4, 48, -6), line, 5)
    draw(pen, curve(-48, -6, 0, 4, 48, -6), slate, 2.4)
    // Another number for each of the four frames, 3 to 6, makes the sparks leap about, yet the
    // loop repeats.
    const chance = dice(3 + Math.round(time * 4))
    pen.strokeStyle = danger
    pen.lineWidth = 1.6
    for (let i = 0; i < 4; i++) {
      const x = -40 + chance() * 80
      pen.beginPath()
      pen.moveTo(x, -3)
      pen.lineTo(x + 3, -7 - chance() * 3)
      pen.lineTo(x + 5, -5)
      pen.lineTo(x + 9, -12)
      pen.stroke()
    }
  },
  { frames: 4, speed: 4 },
)

const block: Shot = standing([100, 100], pen => {
  slab(pen, -24, -48, 48, 48, rock)
  cracks(pen, shade(rock, 2), [-22, -36, -14, -32, -12, -24], [22, -8, 12, -12])
  at(pen, 0, -26, 0, () => face(pen, 0, 0, 8, 'awake'))
})

const beam: Shot = standing(
  [64, 1152],
  (pen, time) => {
    const beat = wave(time)
    // Widest first, since each bar covers the middle of the one before. The two inner edges beat
    // in opposite directions.
    for (const [half, tone] of [
      [15, danger],
      [11 + beat, alarm],
      [6 - beat, light(alarm, 0.5)],
      [2.4, paper],
    ] as const) {
      pen.fillStyle = tone
      pen.fillRect(-half, -576, half * 2, 576)
    }
  },
  { frames: 4, speed: 4, outline: false },
)

/**
 * Names end in `_r`, `_b` or `_l` for sides 1, 2 and 3 of `thrusting`, and in nothing for 0, which
 * is up. Those with `out` move and play once.
 */
export const hazards: Shots = {
  forest_stone: boulder,
  spiked_ball: spikedBall,
  ball_rope: rope,
  stone_spike: hangingSpike(48, 92),
  stone_spike_big: hangingSpike(80, 150),
  urchin: urchin('#5A4A86', 'asleep'),
  urchin_drop: urchin('#3E6A8C', 'cross'),
  urchin_purple: urchin(mix(lilac, wine, 0.45), 'cross'),
  urchin_red: urchin('#B4413F', 'cross'),
  chandelier,
  chandelier_chain: chain,
  nail_board: nailBoard,
  floor_spike: thrusting(0, false),
  floor_spike_r: thrusting(1, false),
  floor_spike_b: thrusting(2, false),
  floor_spike_l: thrusting(3, false),
  floor_spike_out: thrusting(0, true),
  floor_spike_out_r: thrusting(1, true),
  floor_spike_out_b: thrusting(2, true),
  floor_spike_out_l: thrusting(3, true),
  tall_spike: tallSpike,
  thorn_bush: thorns,
  sticky_floor: pool(192, 24, '#8C5AA8', '#C79BE0'),
  lava: pool(288, 52, '#D8452F', '#FFB24A'),
  mine,
  live_wire: wire,
  rising_block: block,
  rising_beam: beam,
}
