import { type Point, verticesBound } from '../../../src/core/UtilsGeometry.ts'
import { dice, type Pen } from '../kit/canvas.ts'
import { danger, light, line, mix, paper, shade } from '../kit/palette.ts'
import { circle, fill, inside, polygon, type Shape, wave } from '../kit/shapes.ts'
import type { Shot } from './shot.ts'

type Paint = Shot['paint']
type Size = readonly [width: number, height: number]

/** What hurts has a yellow rim; what is the heroine's has one of paper. */
interface Side {
  rim?: string
}
export const hers: Side = { rim: paper }

/** Turns about itself, once a round. */
export const spinning = (shot: Shot, frames = 8): Shot => ({
  ...shot,
  frames,
  speed: 3,
  paint(pen, time) {
    pen.rotate(time * Math.PI * 2)
    shot.paint(pen, 0)
  },
})

/** A ball that glows; `heart` is painted in its middle, its radius given. */
export function orb(
  size: number,
  colour: string,
  { rim = danger }: Side = {},
  heart?: (pen: Pen, radius: number, time: number) => void,
): Shot {
  const radius = size / 4
  return {
    size: [size * 1.2, size * 1.2],
    frames: 4,
    speed: 4,
    paint(pen, time) {
      const beat = 1 + wave(time) * 0.06
      fill(pen, circle(0, 0, radius * beat + 1.2), rim)
      fill(pen, circle(0, 0, radius * beat), colour)
      inside(pen, circle(0, 0, radius * beat), () => {
        fill(pen, circle(radius * 0.2, radius * 0.56, radius * 0.9, radius * 0.6), shade(colour))
        fill(pen, circle(-radius * 0.16, -radius * 0.18, radius * 0.62), light(colour, 0.35))
      })
      if (heart) heart(pen, radius, time)
      else {
        // a shine that goes round
        const turn = time * Math.PI * 2 - 2.3
        fill(
          pen,
          circle(Math.cos(turn) * radius * 0.5, Math.sin(turn) * radius * 0.5, Math.max(0.8, radius * 0.2)),
          paper,
        )
      }
    },
  }
}

/** Hollow, and never quite round. */
export function soap(size: number, colour: string, { rim = danger }: Side = {}): Shot {
  const radius = size / 4
  return {
    size: [size * 1.24, size * 1.24],
    frames: 4,
    speed: 5,
    paint(pen, time) {
      const squeeze = wave(time) * radius * 0.08
      const skin = circle(0, 0, radius + squeeze, radius - squeeze)
      fill(pen, circle(0, 0, radius + squeeze + 1.1, radius - squeeze + 1.1), rim)
      fill(pen, skin, colour)
      inside(pen, skin, () => {
        fill(pen, circle(1, 1, radius * 0.8 + squeeze, radius * 0.8 - squeeze), light(colour, 0.55))
        fill(pen, circle(-radius * 0.4, -radius * 0.46, radius * 0.26, radius * 0.17, -0.7), '#FFFFFF')
        fill(pen, circle(radius * 0.46, radius * 0.5, radius * 0.1), '#FFFFFF')
      })
    },
  }
}

/** Flies point first, to the right; ice, glass, needles. */
export function shard([long, thick]: Size, colour: string, { rim = danger }: Side = {}): Shot {
  const [x, y] = [long / 4, thick / 4]
  return {
    size: [long * 1.1, thick * 1.5],
    frames: 4,
    speed: 5,
    paint(pen, time) {
      fill(pen, polygon(-x - 1, 0, -x * 0.3, -y - 1.2, x + 1.6, 0, -x * 0.3, y + 1.2), rim)
      const stone = polygon(-x, 0, -x * 0.3, -y, x, 0, -x * 0.3, y)
      fill(pen, stone, light(colour, 0.3))
      inside(pen, stone, () => {
        fill(pen, polygon(-x, 0, x, 0, -x * 0.3, y), shade(colour))
        const at = -x + time * x * 2.4
        fill(pen, polygon(at, -y, at + x * 0.22, -y, at - x * 0.1, y, at - x * 0.32, y), '#FFFFFF')
      })
    },
  }
}

/** The same, point down. */
export const upright = (shot: Shot): Shot => ({
  ...shot,
  size: [shot.size[1], shot.size[0]],
  paint(pen, time) {
    pen.rotate(Math.PI / 2)
    shot.paint(pen, time)
  },
})

/** A wave that a blow sends off: a crescent, its back torn by the wind. */
export function blade([width, height]: Size, colour: string, { rim = danger }: Side = {}): Shot {
  const [x, y] = [width / 4, height / 4]
  const crescent =
    (inset: number, bend: number): Shape =>
    pen => {
      pen.beginPath()
      pen.moveTo(-x * 0.7 + inset * 0.4, -y + inset * 1.6)
      pen.quadraticCurveTo(x * 2.1 - inset * 2, 0, -x * 0.7 + inset * 0.4, y - inset * 1.6)
      pen.quadraticCurveTo(x * bend, 0, -x * 0.7 + inset * 0.4, -y + inset * 1.6)
    }
  return {
    size: [width * 1.1, height * 1.04],
    frames: 3,
    speed: 3,
    outline: false,
    paint(pen, time) {
      // what it leaves behind
      for (const [back, share, tone] of [
        [0.66 + wave(time) * 0.08, 0.5, light(colour, 0.3)],
        [0.36 + wave(time) * 0.05, 0.74, colour],
      ] as const) {
        pen.save()
        pen.translate(-x * back, 0)
        pen.scale(share, share)
        fill(pen, crescent(0, 1.14), tone)
        pen.restore()
      }
      fill(pen, crescent(0, 0.7 + wave(time) * 0.06), rim)
      fill(pen, crescent(Math.max(1, x * 0.07), 0.86), colour)
      fill(pen, crescent(Math.max(2, x * 0.2), 1.1), light(colour, 0.6))
    },
  }
}

/** A piece of a ray: laid end to end, pieces are one. They run up and down, or sideways if they are wider than high. */
export function ray([width, height]: Size, colour: string, { rim = danger }: Side = {}): Shot {
  const isFlat = width > height
  const thick = (isFlat ? height : width) / 4
  return {
    size: [width, height],
    frames: 3,
    speed: 3,
    outline: false,
    paint(pen, time) {
      if (isFlat) pen.rotate(Math.PI / 2)
      const long = Math.max(width, height)
      const stripe = (half: number, tone: string) => {
        pen.fillStyle = tone
        pen.fillRect(-half, -long, half * 2, long * 2)
      }
      const beat = wave(time) * 0.06
      stripe(thick, line)
      stripe(thick - 1, rim)
      stripe(thick * (0.74 + beat), colour)
      stripe(thick * (0.4 - beat), light(colour, 0.6))
      stripe(thick * (0.16 + beat), '#FFFFFF')
    },
  }
}

/** Thin and harmless: where a ray will be. */
export const aim = ([width, height]: Size, colour = danger): Shot => ({
  size: [width, height],
  frames: 2,
  speed: 5,
  outline: false,
  paint(pen, time) {
    pen.fillStyle = time < 0.5 ? colour : light(colour, 0.7)
    if (width > height) for (let x = -width / 4; x < width / 4; x += 8) pen.fillRect(x, -1, 5, 2)
    else for (let y = -height / 4; y < height / 4; y += 8) pen.fillRect(-1, y, 2, 5)
  },
})

/** Lightning from top to bottom; it begins and ends in the middle, so that one goes on where another ends. */
export function lightning([width, height]: Size, seed = 2): Shot {
  return {
    size: [width, height],
    frames: 3,
    speed: 3,
    outline: false,
    paint(pen, time) {
      const chance = dice(seed + Math.round(time * 9))
      const half = height / 4
      const steps = Math.max(2, Math.round(height / 26))
      const points = Array.from({ length: steps + 1 }, (_, i) => {
        const sway = i === 0 || i === steps ? 0 : (chance() - 0.5) * width * 0.3
        return [sway, -half + (i * half * 2) / steps] as const
      })
      const thick = Math.max(1.4, Math.min(4, width / 12))
      for (const [colour, more] of [
        [line, 4],
        [danger, 2],
        ['#FFFFFF', 0],
      ] as const) {
        pen.strokeStyle = colour
        pen.lineWidth = thick + more
        pen.beginPath()
        for (const point of points) pen.lineTo(...point)
        pen.stroke()
      }
    },
  }
}

/** Smoke, slime, spores: lumps that turn about each other. */
export function puff(size: number, colour: string, { rim = danger }: Side = {}): Shot {
  const radius = size / 4
  return {
    size: [size * 1.3, size * 1.3],
    frames: 4,
    speed: 5,
    paint(pen, time) {
      const lumps = [0, 1, 2, 3].map(i => {
        const turn = (i / 4 + time / 4) * Math.PI * 2
        return [Math.cos(turn) * radius * 0.42, Math.sin(turn) * radius * 0.42] as const
      })
      for (const [x, y] of lumps) fill(pen, circle(x, y, radius * 0.66 + 1), rim)
      for (const [x, y] of lumps) fill(pen, circle(x, y, radius * 0.66), colour)
      fill(pen, circle(-radius * 0.2, -radius * 0.26, radius * 0.44), light(colour, 0.35))
    },
  }
}

/** An end with a bang: a flash, a ball, and scraps that go to all sides. */
export function blast(size: number, colour: string, { rim = danger }: Side = {}, frames = 9): Shot {
  const radius = size / 4
  return {
    size: [size * 1.1, size * 1.1],
    frames,
    speed: 3,
    once: true,
    outline: false,
    paint(pen, time) {
      const grown = Math.min(1, 0.45 + time * 1.5)
      const star = (points: number, outer: number, inner: number, tone: string) => {
        pen.fillStyle = tone
        pen.beginPath()
        for (let i = 0; i < points * 2; i++) {
          const turn = (i / points) * Math.PI + 0.2
          const reach = i % 2 ? inner : outer
          pen.lineTo(Math.cos(turn) * reach, Math.sin(turn) * reach)
        }
        pen.fill()
      }
      if (time < 0.25) {
        star(8, radius * grown * 1.05, radius * 0.5, rim)
        star(8, radius * grown * 0.8, radius * 0.36, '#FFFFFF')
        return
      }
      // the ball opens into a ring, the ring into clouds
      const hollow = Math.max(0, (time - 0.35) * 1.45)
      const clouds = 9
      for (const [grow, tone] of [
        [1.6, rim],
        [0, time < 0.5 ? colour : mix(colour, paper, 0.3)],
      ] as const)
        for (let i = 0; i < clouds; i++) {
          const turn = (i / clouds) * Math.PI * 2 + time
          const out = radius * (0.35 + hollow * 0.56)
          const lump = Math.max(0, radius * (0.42 - hollow * 0.42) * (i % 3 ? 1 : 0.76) + grow * (1 - hollow))
          fill(pen, circle(Math.cos(turn) * out, Math.sin(turn) * out, lump), tone)
        }
      if (time < 0.45) fill(pen, circle(0, 0, radius * 0.5), light(colour, 0.7))
    },
  }
}

/** Flies off when something is struck, and spins; corners about the middle, in pixels of the sheet. */
export const piece = (colour: string, ...corners: number[]): Shot => ({
  size: [24, 24],
  paint(pen) {
    const shape = polygon(...corners)
    fill(pen, shape, colour)
    inside(pen, shape, () => fill(pen, polygon(-9, 9, 9, -4, 9, 9), shade(colour)))
  },
})

/** A leaf, a petal, a feather. */
export const leaflet = (colour: string, long = 5, wide = 2.4): Shot => ({
  size: [24, 24],
  paint(pen) {
    fill(pen, circle(0, 0, long, wide, -0.5), colour)
    pen.strokeStyle = shade(colour)
    pen.lineWidth = 1
    pen.beginPath()
    pen.moveTo(-long * 0.8, long * 0.42)
    pen.lineTo(long * 0.6, -long * 0.34)
    pen.stroke()
  },
})

/** For `orb`: an eye that looks where it flies. */
export const pupil = (iris: string) => (pen: Pen, radius: number) => {
  fill(pen, circle(radius * 0.24, 0, radius * 0.58), paper)
  fill(pen, circle(radius * 0.36, 0, radius * 0.36), iris)
  fill(pen, circle(radius * 0.42, 0, radius * 0.14, radius * 0.3), line)
}

export const painted = (size: Size, paint: Paint, more: Partial<Shot> = {}): Shot => ({
  size,
  paint,
  ...more,
})

/** Of something that strikes, in pixels of the sheet: x and y by turns. */
export const cornersOf = (outline: readonly Point[]) => outline.flatMap(({ x, y }) => [x / 2, y / 2])

/** Fills exactly what strikes, from its corners in the game; round between them. `paint` adds what is in it. */
export function shaped(
  corners: readonly Point[],
  colour: string,
  { rim = danger }: Side = {},
  paint: (pen: Pen, time: number, body: (share: number) => Shape) => void = () => {},
): Shot {
  const reach = (axis: 'x' | 'y') => 2 * Math.max(...corners.map(point => Math.abs(point[axis])))
  const middle = (a: Point, b: Point) => [(a.x + b.x) / 4, (a.y + b.y) / 4] as const
  const all = verticesBound(corners)
  const [x, y] = [(all.minX + all.maxX) / 4, (all.minY + all.maxY) / 4]
  /** Smaller towards its own middle. */
  const body =
    (share: number): Shape =>
    pen => {
      const at = ([px, py]: readonly [number, number]) =>
        [x + (px - x) * share, y + (py - y) * share] as const
      pen.beginPath()
      pen.moveTo(...at(middle(corners.at(-1)!, corners[0]!)))
      for (const [i, corner] of corners.entries()) {
        const next = corners[(i + 1) % corners.length]!
        pen.quadraticCurveTo(...at([corner.x / 2, corner.y / 2]), ...at(middle(corner, next)))
      }
      pen.closePath()
    }
  return {
    size: [reach('x') * 1.04 + 8, reach('y') * 1.04 + 8],
    frames: 4,
    speed: 4,
    paint(pen, time) {
      fill(pen, body(1.04), rim)
      fill(pen, body(0.97), colour)
      inside(pen, body(0.97), () => paint(pen, time, body))
    },
  }
}
