/*
 * Paints the well's solid ground, tile by tile, from a mask that tells on which sides the ground
 * goes on. `paintWall` turns the mask into an outline, fills it, lines each open side with stones
 * through `course` and lays moss on top; a thin shelf takes the same path with less thickness and
 * no stones below. Corner stones are separate pictures. Seeds decide the irregular parts, so the
 * same mask and seed are meant to give the same tile.
 */
import { crisp, dice, type Painter, type Pen, type Picture, sheet } from '../kit/canvas.ts'
import { leaf, light, lilac, line, mix, night, regions, shade, teal } from '../kit/palette.ts'
import { box, inside, put } from '../kit/shapes.ts'
import { side, tileSize } from '../tiles.ts'
import type { StampPainters } from './draw.ts'
import { plankThickness } from './shapes.ts'

const size = tileSize
/**
 * How far the outline runs past the tile where ground goes on, so that its edge and line fall
 * outside the picture.
 */
const beyond = 24

const { lit, dark } = regions.well
/** Darker than the shaft behind it at every depth: ground is told by its weight. */
const body = mix(shade(dark), night, 0.35)
export const mossLit = mix(leaf, teal, 0.45)
const mossDark = shade(mossLit, 2)

/** Stones face up, right, down, left; the light comes from above. */
const faces = [mix(light(lit, 0.22), lilac, 0.2), mix(lit, lilac, 0.12), shade(lit), mix(lit, dark, 0.25)]
/**
 * Each row must rise from 0 to the tile's full 48, since neighbouring numbers become one stone's
 * two ends.
 */
const joints = [
  [0, 17, 31, 48],
  [0, 13, 32, 48],
  [0, 15, 34, 48],
  [0, 19, 48],
]

/** The stones that line one open side, seen as if it were the upper one. */
function course(pen: Pen, turn: number, seed: number, thick = 11) {
  const chance = dice(seed * 71 + turn * 13 + 5)
  const colour = faces[turn]!
  const places = joints[Math.floor(chance() * joints.length)]!
  pen.save()
  // Turns the tile about its middle, a quarter clockwise per turn: the middle of the upper edge,
  // (24, 0), lands on (48, 24), the right side, when turn is 1.
  pen.translate(size / 2, size / 2)
  pen.rotate((turn * Math.PI) / 2)
  pen.translate(-size / 2, -size / 2)
  for (let i = 1; i < places.length; i++) {
    const from = places[i - 1]!
    const wide = places[i]! - from
    const deep = thick - 2 + chance() * 4
    // Starts 3 above the edge, so the upper rounded corners fall outside the tile. Taking 0.8 off
    // both ends leaves a joint of 1.6.
    const stone = box(from + 0.8, -3, wide - 1.6, deep + 3, 4)
    const tone = chance() < 0.3 ? mix(colour, body, 0.18) : colour
    put(pen, stone, tone)
    inside(pen, stone, () => {
      pen.fillStyle = shade(tone)
      pen.fillRect(from, deep - 3, wide, 4)
      pen.fillStyle = light(tone, 0.22)
      if (turn !== 2) pen.fillRect(from + 3, 1.5, wide - 8, 1.6)
    })
  }
  pen.restore()
}

/** A mat over the stones, with longer threads here and there; whole waves, so that neighbours meet. */
function moss(pen: Pen, seed: number) {
  const chance = dice(seed * 37 + 3)
  // Threads hang at 4, 12 and so on to 44 and reach 3.5 sideways, so none touches the tile's edge.
  // There the moss always has its plain depth, whatever the seed.
  const threads = Array.from({ length: 6 }, (_, i) => ({
    x: i * 8 + 4,
    long: chance() < 0.35 ? 8 : chance() * 4,
  }))
  const band = (more: number, colour: string) => {
    pen.fillStyle = colour
    pen.beginPath()
    pen.moveTo(-2, -2)
    for (let x = -2; x <= size + 2; x++) {
      const thread = threads[Math.min(5, Math.max(0, Math.floor(x / 8)))]!
      pen.lineTo(x, 4 + more + Math.max(0, 1 - Math.abs(x - thread.x) / 3.5) * thread.long)
    }
    pen.lineTo(size + 2, -2)
    pen.fill()
  }
  // The dark band lies 1.6 lower and must come first; the lit one then leaves just its lower rim
  // showing.
  band(1.6, mossDark)
  band(0, mossLit)
  pen.fillStyle = light(mossLit, 0.5)
  pen.fillRect(-2, -1, size + 4, 2.8)
}

/** Stones deep in the ground, hardly seen, so that it is not a hole. */
function buried(pen: Pen, seed: number) {
  const chance = dice(seed * 1973 + 7)
  for (let i = 0; i < 1 + (seed % 3); i++) {
    const [wide, tall] = [5 + chance() * 13, 4 + chance() * 6]
    pen.fillStyle = mix(body, dark, 0.14 + chance() * 0.2)
    pen.beginPath()
    pen.roundRect(2 + chance() * (44 - wide), 2 + chance() * (44 - tall), wide, tall, 3)
    pen.fill()
  }
}

interface Wall {
  /** Sides on which ground goes on, see `side`. */
  mask: number
  seed: number
  thick?: number
  bald?: boolean
}

function paintWall({ mask, seed, thick = size, bald }: Wall): Painter {
  const open = (bit: number) => !(mask & bit)
  // A corner is rounded only where both its sides are open, otherwise the ground would show a
  // notch towards its neighbour.
  const corner = (a: number, b: number) => (open(a) && open(b) ? 7 : 0)
  const [left, top] = [open(side.left) ? 0 : -beyond, open(side.up) ? 0 : -beyond]
  const right = open(side.right) ? size : size + beyond
  const bottom = open(side.down) ? thick : size + beyond
  const shape = (pen: Pen) => {
    pen.beginPath()
    pen.roundRect(left, top, right - left, bottom - top, [
      corner(side.left, side.up),
      corner(side.up, side.right),
      corner(side.right, side.down),
      corner(side.down, side.left),
    ])
  }
  return pen => {
    inside(pen, shape, () => {
      pen.fillStyle = body
      pen.fillRect(0, 0, size, size)
      if (thick === size) buried(pen, seed)
      if (open(side.down) && thick === size) course(pen, 2, seed)
      if (open(side.left)) course(pen, 3, seed)
      if (open(side.right)) course(pen, 1, seed)
      if (open(side.up)) course(pen, 0, seed)
      if (open(side.up) && !bald) moss(pen, seed)
      // The stones and moss have replaced the pen's path, so the outline is traced again before
      // the stroke. The clip cuts off the outer half of the line, leaving 1.1 of 2.2.
      shape(pen)
      pen.strokeStyle = line
      pen.lineWidth = 2.2
      pen.stroke()
    })
  }
}

const wall = (piece: Wall): Picture => crisp(size, size, paintWall(piece), { outline: false })
const walls = (count: number, piece: (i: number) => Wall) => () =>
  sheet(Array.from({ length: count }, (_, i) => wall(piece(i))))

/** One rounded stone where two lined sides meet inside a corner. */
const cornerStone = (turn: number) => () =>
  crisp(
    size,
    size,
    pen => {
      pen.translate(size / 2, size / 2)
      pen.rotate((turn * Math.PI) / 2)
      pen.translate(-size / 2, -size / 2)
      // Drawn for the upper right corner and turned from there: 1 is lower right, 2 lower left, 3
      // upper left. The lower two take the shaded face.
      put(pen, box(size - 11, -4, 16, 15, 4), faces[turn === 0 || turn === 3 ? 3 : 2]!)
    },
    { outline: false },
  )

const shelf = (mask: number, seed: number) => () => wall({ mask, seed, thick: plankThickness })

/**
 * In `ground` the index is the mask itself, so the pictures must stay in the order 0 to 15. `fake`
 * repeats the mask and seed of the first of `groundTops` and differs from it only by its missing
 * moss.
 */
export const wellGround: StampPainters = {
  ground: walls(16, mask => ({ mask, seed: mask + 1 })),
  groundTops: walls(4, i => ({ mask: 14, seed: 40 + i })),
  groundInsides: walls(8, i => ({ mask: 15, seed: 60 + i })),
  fake: walls(1, () => ({ mask: 14, seed: 40, bald: true })),
  cornerUpRight: cornerStone(0),
  cornerDownRight: cornerStone(1),
  cornerDownLeft: cornerStone(2),
  cornerUpLeft: cornerStone(3),
  ledgeLeft: shelf(side.right, 3),
  ledge: shelf(side.right + side.left, 4),
  ledgeRight: shelf(side.left, 6),
}
