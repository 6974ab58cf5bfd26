/*
 * Draws the things a player finds in the way or can break, and exports them as a table of shots by
 * name. Things that come in several sizes or colours are made by small factories, which take a
 * size in pixels of the game, while single things are drawn with fixed numbers. Painters work in
 * units of two such pixels, with the origin at the middle of the foot. So a factory's `wide / 4`
 * is half its width in those units, and `tall / 2` its full height.
 */
import { dice, type Pen } from '../kit/canvas.ts'
import {
  blush,
  brass,
  gold,
  leaf,
  light,
  lilac,
  mix,
  moss,
  paper,
  rose,
  shade,
  slate,
  stone,
  teal,
  water,
} from '../kit/palette.ts'
import { box, circle, curve, draw, fill, inside, polygon, put, wave } from '../kit/shapes.ts'
import type { Shot, Shots } from '../shots/shot.ts'
import { cracks, face, slab, solid, standing } from './kit.ts'

const wood = '#C98B5E'
const rock = '#8A6A74'

/** Grows in tufts, with something in it. */
const tuft = (wide: number, tall: number, colour: string, blossom?: string): Shot =>
  standing([wide, tall], pen => {
    // Blades and blossoms take their numbers in turn from this one source, so one more call among
    // the blades changes what the blossoms get.
    const chance = dice(wide)
    const [x, y] = [wide / 4, tall / 2]
    const blade = (from: number, lean: number, high: number, tone: string) =>
      put(pen, polygon(from - 2.4, 0, from + lean, -high, from + 2.4, 0), tone)
    // A width of 124 gives 18 blades. Every other one is in the darker tone, so that they stand
    // out from each other.
    for (let i = 0; i < wide / 7; i++)
      blade(
        (chance() - 0.5) * 1.7 * x,
        (chance() - 0.5) * 10,
        y * (0.6 + chance() * 0.36),
        i % 2 ? colour : shade(colour),
      )
    // Without a blossom colour the condition fails at once and the tuft stays plain. A width of
    // 144 gives 8 blossoms, one of 84 gives 5.
    for (let i = 0; blossom && i < wide / 18; i++) {
      const [at, up] = [(chance() - 0.5) * 1.6 * x, -y * (0.36 + chance() * 0.46)]
      put(pen, circle(at, up, 4.4, 4), blossom)
      fill(pen, circle(at, up, 1.6), gold)
    }
  })

const shell = standing([88, 50], pen => {
  const shape = (p: Pen) => {
    p.beginPath()
    p.moveTo(-20, -3)
    p.bezierCurveTo(-22, -30, 22, -30, 20, -3)
    p.quadraticCurveTo(0, 3, -20, -3)
  }
  put(pen, shape, blush)
  inside(pen, shape, () => {
    fill(pen, circle(8, 0, 20, 8), shade(blush))
    // The ribs fan out: each starts at three tenths of its x on the lower edge and reaches its
    // full x at the top, so the outermost goes from 4.2 to 14.
    for (const x of [-14, -5, 5, 14]) draw(pen, curve(x * 0.3, 0, x * 0.8, -12, x, -24), shade(blush), 1.4)
  })
  face(pen, 0, -9, 5, 'asleep')
})

const chest = standing([92, 64], pen => {
  slab(pen, -21, -18, 42, 18, mix(wood, teal, 0.35))
  // The lid reaches down to y -17, one unit over the body's top at -18, so no gap shows. The brass
  // bands then run the full height across both.
  put(pen, box(-22, -30, 44, 13, 6), mix(wood, teal, 0.2))
  for (const x of [-14, 10]) slab(pen, x, -30, 4, 30, brass, 0)
  put(pen, box(-3, -20, 6, 7, 1), gold)
  draw(pen, curve(-20, -2, -10, -14, -16, -28), moss, 2.4)
})

const glow: Shot = {
  size: [96, 96],
  frames: 6,
  speed: 8,
  outline: false,
  paint(pen, time) {
    for (let i = 0; i < 4; i++) {
      // The four sparks are a quarter of a cycle apart, and the remainder sends each back to the
      // start. With time 0.5 the last one has 1.25, so its age is 0.25.
      const age = (time + i / 4) % 1
      const [x, y] = [Math.sin(i * 2.4) * 15, 12 - age * 26]
      // The size is nothing at age 0 and 1 and greatest halfway, so the jump from y -14 back to 12
      // happens while the spark is invisible.
      const size = Math.sin(age * Math.PI) * 3.4
      fill(pen, polygon(x, y - size * 1.6, x + size * 0.5, y, x, y + size * 1.6, x - size * 0.5, y), paper)
      fill(pen, polygon(x - size * 1.2, y, x, y - size * 0.4, x + size * 1.2, y, x, y + size * 0.4), gold)
    }
  },
}

const balloon = (colour: string): Shot =>
  standing(
    [68, 108],
    (pen, time) => {
      const sway = wave(time) * 2
      // The string's foot stays at 0, 0 while its upper end follows the balloon, and its middle
      // bends by twice the sway.
      draw(pen, curve(0, 0, sway * 2, -10, sway, -20), slate, 1.4)
      solid(
        pen,
        circle(sway, -36, 14, 16),
        colour,
        circle(sway + 6, -30, 11, 14),
        circle(sway - 5, -43, 3, 4.4, 0.4),
      )
      put(pen, polygon(sway - 3, -18, sway, -21, sway + 3, -18), colour)
      face(pen, sway, -34, 5, 'awake')
    },
    { frames: 4, speed: 12 },
  )

/**
 * Lumps of a cloud taller than it is wide, as sideways place, height and size. Place and size are
 * shares of half the width, height is a share of the full height. For the cloud of 100 by 134 the
 * first lump sits at 2.5, -53.6 with a radius of 12.
 */
const towering = [
  [0.1, 0.8, 0.48],
  [-0.36, 0.64, 0.5],
  [0.42, 0.52, 0.5],
  [-0.42, 0.36, 0.52],
  [0.3, 0.24, 0.6],
  [-0.1, 0.48, 0.7],
] as const

const cloud = (wide: number, tall: number): Shot =>
  standing(
    [wide, tall],
    (pen, time) => {
      const [x, y] = [wide / 4, tall / 2]
      const lumps =
        wide > tall
          ? ([
              [-0.6, 0.36, 0.42],
              [-0.16, 0.62, 0.5],
              [0.36, 0.56, 0.46],
              [0.66, 0.34, 0.38],
              [0, 0.3, 0.6],
            ] as const)
          : towering
      // Only the radii breathe; the centres hold still, so the cloud swells without drifting.
      const breath = 1 + wave(time) * 0.03
      // All lumps are painted in the dark tone first, two units lower, and then all in the light
      // one. Swap the loops and each lump would cast its shadow on the neighbour painted before
      // it, instead of the shade showing along the underside alone.
      for (const [tone, down] of [
        ['#C9B6DC', 2],
        ['#F2E4F7', 0],
      ] as const)
        for (const [dx, dy, size] of lumps)
          fill(
            pen,
            circle(dx * x, -dy * y + down, size * x * breath, size * (wide > tall ? y * 0.76 : x) * breath),
            tone,
          )
      cracks(pen, '#B49ACB', [-x * 0.4, -y * 0.7, -x * 0.2, -y * 0.5, -x * 0.34, -y * 0.3])
      face(pen, 2, -y * 0.4, x * 0.24, 'asleep')
    },
    { frames: 4, speed: 14 },
  )

/** Clay, with a band that tells how much is in it. */
const pot = (wide: number, tall: number, band: string): Shot =>
  standing([wide, tall], pen => {
    // One unit is kept free at the side and the top. The rim goes up to `-y - 1` and uses up the
    // one at the top.
    const [x, y] = [wide / 4 - 1, tall / 2 - 1]
    const body = (p: Pen) => {
      p.beginPath()
      p.moveTo(-x * 0.5, -y)
      // The control points lie at 1.4 and 1.1 times `x`, but the belly itself swings out to only a
      // little more than `x`.
      p.bezierCurveTo(-x * 1.4, -y * 0.76, -x * 1.1, 0, -x * 0.5, 0)
      p.lineTo(x * 0.5, 0)
      p.bezierCurveTo(x * 1.1, 0, x * 1.4, -y * 0.76, x * 0.5, -y)
    }
    put(pen, body, '#C9764F')
    inside(pen, body, () => {
      fill(pen, box(x * 0.24, -y, x, y), shade('#C9764F'))
      // Deliberately wider than the pot; `inside` trims the band to the curved sides.
      fill(pen, box(-x * 1.2, -y * 0.62, x * 2.4, y * 0.16), band)
      fill(pen, circle(-x * 0.46, -y * 0.34, x * 0.14, y * 0.14), light('#C9764F', 0.5))
    })
    slab(pen, -x * 0.66, -y - 1, x * 1.32, 4, '#A85C3C', 1)
  })

/** A wall of stones with a break right through it. */
const cracked = (wide: number, tall: number, colour: string, mark?: string): Shot =>
  standing([wide, tall], pen => {
    const [x, y] = [wide / 4, tall / 2]
    slab(pen, -x, -y, x * 2, y, colour)
    // The two side cracks start on corners of the main one, at `x * 0.16, -y * 0.72` and `-x *
    // 0.24, -y * 0.5`. Change a corner there and the branch must be changed with it.
    cracks(
      pen,
      shade(colour, 2),
      [-x * 0.2, -y + 2, x * 0.16, -y * 0.72, -x * 0.24, -y * 0.5, x * 0.2, -y * 0.26, -x * 0.06, -2],
      [x * 0.16, -y * 0.72, x * 0.7, -y * 0.8],
      [-x * 0.24, -y * 0.5, -x * 0.76, -y * 0.4],
    )
    if (!mark) return
    put(pen, circle(0, -y * 0.5, 9), mark)
    fill(pen, circle(-2, -y * 0.5 - 3, 3, 2), paper)
  })

/** A cracked steel shutter. */
const shutter = standing([100, 100], pen => {
  const steel = '#9DB8BB'
  slab(pen, -25, -50, 50, 50, steel)
  // Five slats, from y -44 to -12. Each is a light line with a dark one directly beneath it.
  for (let y = -44; y < -4; y += 8) {
    fill(pen, box(-22, y, 44, 2), light(steel, 0.5))
    fill(pen, box(-22, y + 2, 44, 1.4), shade(steel))
  }
  for (let x = -21; x < 20; x += 8) fill(pen, polygon(x, -3, x + 4, -3, x + 7, 0, x + 3, 0), '#FF7A45')
  // Here too the three branches begin at corners of the long crack: 6, -37, then -7, -25, then 6,
  // -12.
  cracks(
    pen,
    shade(steel, 3),
    [-5, -49, 6, -37, -7, -25, 6, -12, -3, -1],
    [6, -37, 19, -42],
    [-7, -25, -20, -19],
    [6, -12, 17, -8],
  )
})

const sealed: Shot = standing([196, 196], pen => {
  const shape = polygon(-48, -48, 0, -96, 48, -48, 0, 0)
  solid(pen, shape, '#6B5A8C', polygon(0, -96, 48, -48, 0, 0), polygon(-42, -48, 0, -90, 0, -84, -36, -48))
  put(pen, circle(0, -48, 15), lilac)
  fill(pen, circle(0, -48, 9), paper)
  fill(pen, polygon(0, -56, 3, -48, 0, -40, -3, -48), '#6B5A8C')
})

/** Its corners are those of its body, in pixels of the game. */
const crystal = (colour: string, ...corners: number[]): Shot => {
  const xs = corners.filter((_, i) => i % 2 === 0)
  const ys = corners.filter((_, i) => i % 2 === 1)
  const wide = Math.max(...xs.map(Math.abs)) * 2
  const tall = -Math.min(...ys)
  return standing([wide, tall], pen => {
    const half = corners.map(value => value / 2)
    const shape = polygon(...half)
    put(pen, shape, colour)
    // Finds the y of the tip, and the value just before it is its x. For `tower_crystal` the
    // halved list has -75 at index 5, so the tip is -5, -75. `indexOf` looks through x and y
    // values alike, so no earlier x may equal the tip's y.
    const top = half.indexOf(Math.min(...half.filter((_, i) => i % 2 === 1)))
    const [x, y] = [half[top - 1]!, half[top]!]
    inside(pen, shape, () => {
      // The dark and the light facet meet along a line from the tip to `x * 0.2` on the ground.
      // Their outer corners lie well beyond the crystal, and `inside` cuts them to its outline.
      fill(pen, polygon(x, y, wide, y * 0.7, wide, 0, x * 0.2, 0), shade(colour))
      fill(pen, polygon(x, y, x * 0.2, 0, -wide * 0.1, 0, x - wide * 0.08, y * 0.7), light(colour, 0.3))
      fill(pen, polygon(x - 3, y + 8, x + 2, y + 10, x - 5, y * 0.6, x - 9, y * 0.62), '#FFFFFF')
    })
  })
}

const brick = standing([100, 196], pen => {
  // Rows alternate between one stone of 48 and two of 24, so the joint in the middle never runs
  // through two rows.
  for (const [y, shift] of [
    [-96, 0],
    [-72, 1],
    [-48, 0],
    [-24, 1],
  ] as const)
    for (const x of shift ? [-24, 0] : [-24]) slab(pen, x, y, shift ? 24 : 48, 24, rock, 2)
})

/** A bucket that drifts in the well. */
const bucket = standing([110, 96], pen => {
  draw(pen, curve(-19, -32, 0, -58, 19, -32), slate, 2.6)
  put(pen, polygon(-20, -33, 20, -33, 15, -3, -15, -3), wood)
  // The same outline as the bucket just painted; change both together, or the hoops and shading no
  // longer fit it.
  inside(pen, polygon(-20, -33, 20, -33, 15, -3, -15, -3), () => {
    fill(pen, box(7, -34, 14, 34), shade(wood))
    for (const y of [-27, -11]) fill(pen, box(-22, y, 44, 4), slate)
    fill(pen, box(-15, -34, 3, 34), light(wood, 0.35))
  })
  // The dark opening comes last, to cover the straight upper edge and the ends of the handle.
  put(pen, circle(0, -33, 20, 4.4), shade(wood, 2))
})

/**
 * The first three clay pots differ in nothing but the colour of the band.
 */
export const breakables: Shots = {
  floating_bucket: bucket,
  forest_grass: tuft(124, 64, leaf),
  mandala_heap: tuft(144, 74, moss, rose),
  mandala_heap_small: tuft(84, 54, moss, rose),
  shell,
  sunken_chest: chest,
  glow,
  balloon_blue: balloon(water),
  break_cloud: cloud(144, 52),
  break_cloud_high: cloud(100, 134),
  clay_pot1: pot(56, 60, paper),
  clay_pot2: pot(56, 60, teal),
  clay_pot3: pot(56, 60, gold),
  clay_pot4: pot(144, 64, gold),
  cracked_wall: cracked(100, 100, rock),
  cracked_door: shutter,
  cracked_slab: cracked(100, 100, stone, lilac),
  sealed_slab: sealed,
  ray_seal: cracked(100, 100, slate, water),
  tower_brick: brick,
  barrier_block: standing([100, 100], pen => slab(pen, -24, -48, 48, 48, '#6B5A8C')),
  barrier_crystal1: crystal(lilac, -61, -6, -133, -96, -99, -302, -35, -394, 117, -286, 131, -178, 59, -2),
  barrier_crystal2: crystal(lilac, -75, -2, -107, -122, -17, -286, 109, -64, 55, -2),
  barrier_crystal3: crystal(lilac, -37, -2, -61, -88, -7, -192, 63, -96, 63, -26, 41, -2),
  tower_crystal: crystal(teal, -30, 0, -44, -70, -10, -150, 36, -90, 30, 0),
  tower_crystal_small: crystal(teal, -20, 0, -30, -40, -4, -90, 26, -54, 20, 0),
}
