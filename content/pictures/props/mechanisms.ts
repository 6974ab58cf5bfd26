/*
 * Paints the things the heroine uses or sets going, and hands them out by name in one table. Those
 * made with `standing` have the middle of their lower edge as origin and are painted upwards, into
 * negative y; the plain objects are painted around their middle. Small functions make the variants
 * that differ in colour, number or state. Moving pictures work out everything from `time`, a
 * fraction of the loop, so frames can be painted in any order.
 */
import { dice, type Pen } from '../kit/canvas.ts'
import {
  alarm,
  brass,
  danger,
  deep,
  gold,
  leaf,
  light,
  lilac,
  line,
  mix,
  paper,
  rose,
  shade,
  slate,
  stone,
  teal,
  water,
} from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put, wave } from '../kit/shapes.ts'
import type { Shot, Shots } from '../shots/shot.ts'
import { face, slab, solid, standing } from './kit.ts'

const wood = '#C98B5E'
const darkWood = '#7E4F3E'
const rock = '#8C8AA3'

const bigMushroom = standing([216, 166], pen => {
  // The stalk reaches up to -44 and the cap, painted later, hides its upper end.
  solid(pen, box(-15, -44, 30, 44, 8), paper, box(4, -44, 16, 44))
  // One path serves for the filling and for the clip, so the spots end exactly at the edge of the
  // cap.
  const cap = (p: Pen) => {
    p.beginPath()
    p.moveTo(-50, -34)
    p.bezierCurveTo(-50, -96, 50, -96, 50, -34)
    p.quadraticCurveTo(0, -22, -50, -34)
  }
  put(pen, cap, rose)
  inside(pen, cap, () => {
    fill(pen, circle(4, -22, 58, 18), shade(rose))
    for (const [x, y, size] of [
      [-28, -52, 8],
      [2, -66, 10],
      [30, -48, 8],
      [-8, -42, 5],
    ] as const)
      fill(pen, circle(x, y, size, size * 0.8), paper)
  })
  face(pen, 0, -18, 7, 'awake')
})

/** An arrow in a ring: its colour tells what it lends the heroine. */
const launchPoint = (colour: string, turn: number): Shot => ({
  size: [138, 138],
  frames: 6,
  speed: 6,
  outline: false,
  paint(pen, time) {
    const beat = wave(time)
    // The two rings beat against each other: as the outer one grows, the inner one shrinks.
    draw(pen, circle(0, 0, 30 + beat), light(colour, 0.5), 2)
    draw(pen, circle(0, 0, 26 - beat), colour, 4)
    at(pen, 0, 0, turn, () => {
      for (const [x, tone] of [
        [-12, light(colour, 0.6)],
        [0, light(colour, 0.3)],
        [12, colour],
      ] as const) {
        // The three arrowheads creep forward by 4 during a loop, then start over. Halfway through,
        // the middle one has its `step` at 2 and its tip at 9.
        const step = x + time * 4
        fill(
          pen,
          polygon(step - 8, -10, step, 0, step - 8, 10, step - 2, 10, step + 7, 0, step - 2, -10),
          tone,
        )
      }
    })
  },
})

const trackBoard = standing([196, 32], pen => {
  slab(pen, -48, -14, 96, 12, wood)
  for (const x of [-34, 34]) {
    put(pen, circle(x, -3, 5), slate)
    fill(pen, circle(x, -3, 2), stone)
  }
  fill(pen, polygon(-6, -11, 6, -8, -6, -5), danger)
})

const plate = (isDown: boolean) =>
  standing([92, 18], pen => {
    slab(pen, -22, -3, 44, 3, slate, 1)
    // Up or down, the lower edge stays at -2, overlapping the base by 1. Only the upper edge
    // sinks, from -8 to -5.
    slab(pen, -18, isDown ? -5 : -8, 36, isDown ? 3 : 6, isDown ? leaf : rose, 2)
  })

const lock = standing([196, 196], pen => {
  slab(pen, -48, -96, 96, 96, rock, 4)
  put(pen, circle(0, -50, 30), mix(rock, slate, 0.4))
  for (let i = 0; i < 4; i++) {
    const turn = (i / 4) * Math.PI * 2
    // Clockwise from the top: rose, gold, teal, lilac. The code shells have the same colours in
    // the same order with one to four rays, so change both together.
    put(pen, circle(Math.sin(turn) * 17, -50 - Math.cos(turn) * 17, 7), [rose, gold, teal, lilac][i]!)
  }
  face(pen, 0, -50, 5, 'asleep')
})

/** A shell on a post, as many rays on it as its place in the row. */
const codeShell = (colour: string, rays: number) =>
  standing([76, 54], pen => {
    const shell = (p: Pen) => {
      p.beginPath()
      p.moveTo(-17, -4)
      p.bezierCurveTo(-18, -32, 18, -32, 17, -4)
      p.quadraticCurveTo(0, 3, -17, -4)
    }
    put(pen, shell, colour)
    inside(pen, shell, () => {
      fill(pen, circle(8, 0, 16, 8), shade(colour))
      for (let i = 0; i < rays; i++) {
        // Spreads the rays evenly about the middle: four have x -10.5, -3.5, 3.5 and 10.5. The
        // smaller factors near the foot make them fan out, and the clip trims the outer ones at
        // the rim.
        const x = (i - (rays - 1) / 2) * 7
        draw(pen, curve(x * 0.3, -2, x * 0.8, -14, x, -24), paper, 2.4)
      }
    })
  })

const rayGenerator: Shot = {
  size: [88, 88],
  frames: 4,
  speed: 8,
  paint(pen, time) {
    solid(pen, circle(0, 0, 20), slate, circle(8, 9, 18), circle(-7, -8, 5, 3, -0.6))
    put(pen, circle(0, 0, 11), deep)
    fill(pen, circle(0, 0, 7 + wave(time)), water)
    fill(pen, circle(-2, -2, 2.4), paper)
  },
}

const field: Shot = {
  size: [104, 104],
  frames: 6,
  speed: 5,
  outline: false,
  paint(pen, time) {
    for (let i = 0; i < 3; i++) {
      // Three rings a third of a loop apart, each starting again at the middle after its age wraps
      // at 1. At `time` 0 their radii are 5, about 11.3 and about 17.7; they grow paler and
      // thinner on the way out.
      const age = (time + i / 3) % 1
      draw(pen, circle(0, 0, 5 + age * 19), mix(teal, paper, age), 3 * (1 - age) + 0.6)
    }
    fill(pen, circle(0, 0, 4), paper)
  },
}

const vent: Shot = {
  size: [64, 64],
  frames: 3,
  speed: 5,
  paint(pen, time) {
    solid(pen, box(-14, -14, 28, 28, 6), slate, box(2, -14, 14, 28))
    for (let i = 0; i < 4; i++) {
      pen.fillStyle = line
      pen.fillRect(-10, -10 + i * 6, 20, 2.4)
    }
    fill(pen, circle(-8 + time * 16, -12, 3, 1.4), paper)
  },
}

const bed = standing([100, 26], pen => {
  slab(pen, -24, -10, 48, 10, darkWood)
  for (const x of [-14, 0, 14]) {
    fill(pen, circle(x, -10, 5, 3), shade(darkWood))
    fill(pen, polygon(x - 2, -10, x, -13, x + 2, -10), leaf)
  }
})

/** Looks out, pulls itself together, and flies. */
const radish = standing(
  [84, 112],
  (pen, time) => {
    // Turns the fraction back into the frame number, 0 to 8; rounding absorbs the small errors of
    // the division. Frame 0 rests, 1 and 2 crouch, and from 3 on it flies. A change to `frames`
    // below needs the same change here.
    const frame = Math.round(time * 9)
    const isUp = frame >= 3
    const squeeze = frame === 1 ? 0.8 : frame === 2 ? 0.7 : isUp ? 1.08 : 1
    // What it loses in height it gains in width: 1.3 wide and 0.7 tall in frame 2. Scaling from
    // the origin keeps its foot on the ground.
    pen.scale(2 - squeeze, squeeze)
    if (isUp)
      for (const x of [-8, 0, 8])
        fill(pen, polygon(x - 3, -3, x, 1 + ((frame + x) % 3) * 2, x + 3, -3), frame % 2 ? gold : danger)
    for (const [x, lean] of [
      [-6, -9],
      [0, 0],
      [6, 9],
    ] as const)
      put(pen, polygon(x - 3, -36, x + lean, -50 - (frame % 2), x + 3, -36), leaf)
    const root = (p: Pen) => {
      p.beginPath()
      p.moveTo(-15, -28)
      p.bezierCurveTo(-16, -44, 16, -44, 15, -28)
      p.quadraticCurveTo(10, -8, 0, -3)
      p.quadraticCurveTo(-10, -8, -15, -28)
    }
    // Painted over the leaves, whose lower ends at -36 would otherwise show.
    put(pen, root, rose)
    inside(pen, root, () => {
      fill(pen, circle(12, -14, 12, 18), shade(rose))
      fill(pen, circle(-7, -33, 3, 4, 0.5), paper)
    })
    face(pen, 0, -25, 5, isUp ? 'awake' : 'asleep')
  },
  { frames: 9, speed: 4 },
)

/** Its wheels turn by themselves: they are pictures of their own. */
const cart = standing([292, 104], pen => {
  const tub = polygon(-71, -46, 71, -46, 60, -10, -60, -10)
  solid(pen, tub, darkWood, box(-72, -20, 144, 12), box(-66, -44, 132, 3))
  inside(pen, tub, () => {
    for (const x of [-52, -36, -20, -4, 12, 28, 44]) {
      pen.fillStyle = shade(darkWood)
      pen.fillRect(x, -46, 2, 36)
    }
  })
  // The rim comes after the tub and covers its upper edge, and it juts out a little on both sides.
  slab(pen, -72, -50, 144, 6, slate, 2)
  for (const x of [-66, 61]) slab(pen, x, -44, 5, 30, slate, 1)
  slab(pen, -62, -13, 124, 5, slate, 2)
  // it has a face
  face(pen, 14, -28, 9, 'awake')
})

/**
 * `radius` is in pen units; four times that is the diameter in game units, so a radius of 16 makes
 * a picture 64 across. The wheel touches the ground at the origin.
 */
const wheel = (radius: number, spokes: number) =>
  standing([radius * 4, radius * 4], pen => {
    put(pen, circle(0, -radius, radius), slate)
    fill(pen, circle(0, -radius, radius * 0.72), shade(darkWood))
    // A spoke is a bar across the whole wheel, so half a turn is shared out: three bars lie at 0,
    // 60 and 120 degrees.
    for (let i = 0; i < spokes; i++)
      at(pen, 0, -radius, (i / spokes) * 180, () => {
        pen.fillStyle = stone
        pen.fillRect(-radius * 0.72, -1, radius * 1.44, 2)
      })
    put(pen, circle(0, -radius, radius * 0.3), brass)
  })

const track = standing([100, 16], pen => {
  for (const x of [-18, 0, 18]) slab(pen, x - 5, -4, 10, 4, darkWood, 1)
  // Fills the whole width of 50 and has square ends, so tracks laid end to end join without a gap.
  slab(pen, -25, -7, 50, 3, stone, 0)
})

const prism: Shot = standing(
  [96, 96],
  (pen, time) => {
    const shape = polygon(0, -46, 20, -8, 0, 0, -20, -8)
    put(pen, shape, '#BFE6F2')
    inside(pen, shape, () => {
      fill(pen, polygon(0, -46, 20, -8, 0, 0), '#8FC4DE')
      // The four bands meet at (-2, -30) and move 7 to the right with each colour, which spreads
      // them like a fan. The clip keeps them within the glass.
      for (const [i, tone] of [rose, gold, leaf, water].entries())
        fill(pen, polygon(-20 + i * 7, -8, -2, -30, -13 + i * 7, -2), light(tone, 0.3 + 0.2 * wave(time)))
      fill(pen, polygon(-3, -38, 2, -30, -6, -16), paper)
    })
  },
  { frames: 4, speed: 12 },
)

const mark = standing([96, 16], pen => {
  put(pen, circle(0, -3, 21, 3), teal)
  fill(pen, circle(0, -3.6, 14, 1.4), paper)
})

/** A plate whose signs point down: it makes heavy. */
const heavyStone = standing([196, 44], pen => {
  slab(pen, -48, -20, 96, 20, '#6B5A8C', 4)
  for (const x of [-26, 0, 26]) fill(pen, polygon(x - 6, -14, x + 6, -14, x, -6), lilac)
})

const bubble: Shot = {
  size: [192, 192],
  frames: 6,
  speed: 9,
  outline: false,
  paint(pen, time) {
    // Added to the width and taken from the height, so the bubble wobbles without seeming to grow:
    // at 1.6 the outer ring has radii of 45.6 and 42.4.
    const squeeze = wave(time) * 1.6
    draw(pen, circle(0, 0, 44 + squeeze, 44 - squeeze), water, 3)
    draw(pen, circle(0, 0, 41 + squeeze, 41 - squeeze), light(water, 0.6), 1.6)
    fill(pen, circle(-18, -20, 9, 5, -0.7), '#FFFFFF')
    fill(pen, circle(20, 22, 3), '#FFFFFF')
  },
}

const guard: Shot = {
  size: [92, 92],
  frames: 4,
  speed: 7,
  paint(pen, time) {
    for (let i = 0; i < 6; i++) {
      // One loop turns the ring of balls by a sixth, 60 degrees. Each ball ends where the next one
      // began, and as all look alike the turning seems endless. With another number of balls, both
      // sixes here must change.
      const turn = (i / 6 + time / 6) * Math.PI * 2
      put(pen, circle(Math.cos(turn) * 15, Math.sin(turn) * 15, 6), alarm)
    }
    // Painted last but for the face, it covers the inner parts of the balls.
    solid(pen, circle(0, 0, 14), brass, circle(5, 6, 12), circle(-5, -6, 4, 2.4, -0.6))
    face(pen, 0, 1, 4.4, 'cross')
  },
}

const roundStone: Shot = {
  size: [304, 304],
  paint(pen) {
    const ring = circle(0, 0, 74)
    solid(pen, ring, rock, circle(46, 54, 62), circle(-34, -40, 16, 9, -0.7))
    // The same number on every paint is meant to keep the dents in place. Each dent draws three
    // values, so one more draw would shift all that follow.
    const chance = dice(9)
    // The dents are strewn over a square of 120, whose corners lie outside the ring; the clip cuts
    // off what sticks out.
    inside(pen, ring, () => {
      for (let i = 0; i < 9; i++)
        fill(pen, circle((chance() - 0.5) * 120, (chance() - 0.5) * 120, 4 + chance() * 5, 3), shade(rock))
    })
    face(pen, 0, 8, 18, 'asleep')
  },
}

export const mechanisms: Shots = {
  big_mushroom: bigMushroom,
  hyper_dash_point: launchPoint(alarm, 0),
  hyper_jump_point: launchPoint(deep, -90),
  track_board: trackBoard,
  plate_up: plate(false),
  plate_down: plate(true),
  code_lock: lock,
  code_shell1: codeShell(rose, 1),
  code_shell2: codeShell(gold, 2),
  code_shell3: codeShell(teal, 3),
  code_shell4: codeShell(lilac, 4),
  ray_generator: rayGenerator,
  energy_field: field,
  jet_vent: vent,
  radish_bed: bed,
  lab_radish: radish,
  mine_cart: cart,
  mine_wheel: wheel(16, 3),
  mine_wheel_small: wheel(9, 2),
  mine_track: track,
  prism,
  prism_mark: mark,
  gravity_stone: heavyStone,
  giant_bubble: bubble,
  circle_guard: guard,
  round_stone: roundStone,
}
