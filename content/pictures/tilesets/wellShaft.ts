import { dice, type Pen, soft } from '../kit/canvas.ts'
import { deep, lilac, line, mix, night, paper, regions, rose, shade } from '../kit/palette.ts'
import { tileSize } from '../tiles.ts'
import type { StampPainter } from './draw.ts'

/** The opening far above: evening, as the yard has it. */
const opening = { x: 452, y: 92, wide: 116, tall: 56 }

/** How the light falls off on its way down, the brightest first. */
const fall = [
  mix('#FFC9A8', paper, 0.3),
  mix(rose, '#FFC9A8', 0.6),
  mix(lilac, rose, 0.35),
  mix(lilac, deep, 0.38),
  mix(deep, lilac, 0.4),
  mix(deep, lilac, 0.2),
  mix(deep, night, 0.22),
  mix(deep, night, 0.45),
]

const toPixel = (colour: string): number => {
  const value = Number.parseInt(colour.slice(1), 16)
  return (0xff000000 | ((value & 255) << 16) | (value & 0xff00) | (value >> 16)) >>> 0
}

/** Quarter steps between the colours, so that neighbouring bricks differ only a little. */
const tones = Array.from({ length: fall.length * 4 - 3 }, (_, i) =>
  toPixel(
    mix(fall[Math.floor(i / 4)]!, fall[Math.min(fall.length - 1, Math.floor(i / 4) + 1)]!, (i % 4) / 4),
  ),
)
const toneOf = (depth: number): number =>
  tones[Math.max(0, Math.min(tones.length - 1, Math.round(depth * (tones.length - 1))))]!

/** Every ring around the opening is an ellipse, farther out a wider one. */
const ringWidth = (ring: number) => opening.wide + ring * 1.7
const ringHeight = (ring: number) => opening.tall + ring

/** Where the courses of bricks begin: whoever looks up sees the near ones larger. */
const courses = [0]
while (courses.at(-1)! < 1300) courses.push(courses.at(-1)! + Math.min(24, 7 + courses.at(-1)! * 0.07))

const chance = dice(44)
const rough = Array.from({ length: 4096 }, chance)

/** On which ring a point lies, found from a guess nearby. */
function ringAt(dx: number, dy: number, guess: number): number {
  let ring = guess
  for (let i = 0; i < 5; i++) {
    const across = (dx / ringWidth(ring)) ** 2
    const down = (dy / ringHeight(ring)) ** 2
    const slope = 2 * ((across * 1.7) / ringWidth(ring) + down / ringHeight(ring))
    ring = Math.max(0, ring + (across + down - 1) / slope)
  }
  return ring
}

/** The colour of the brick, or of the joint, at a point of a ring. */
function brickTone(ring: number, dx: number, dy: number): number {
  let course = 0
  while (courses[course + 1]! <= ring) course++
  const from = courses[course]!
  const thick = courses[course + 1]! - from
  const middle = from + thick / 2
  const round = ringWidth(middle) * Math.PI * 2
  const count = Math.round(round / (thick * 2.6))
  const shift = rough[course + 900]!
  const turn = Math.atan2(dy / ringHeight(ring), dx / ringWidth(ring)) / (Math.PI * 2) + 0.5
  const along = (turn + shift) * count
  const brick = Math.floor(along)
  const isJoint = ((along - brick) * round) / count < 1.5
  // the kerb around the opening
  if (course === 0) return toneOf(isJoint ? 0.2 : 0.06)

  const wear = rough[(course * 131 + (brick % count) * 17) % rough.length]!
  // sideways the wall turns away from the light
  const aside = Math.abs(Math.cos((brick / count - shift - 0.5) * Math.PI * 2))
  const depth = 1 - Math.exp(-middle / 215) + aside * 0.1 + (wear - 0.5) * 0.07
  if (isJoint || ring - from < 1.5) return toneOf(depth + 0.09)
  const isUpperEdge = ring - from < 3 && wear > 0.35
  return toneOf(isUpperEdge ? depth - 0.045 : depth)
}

/** Looking up a round shaft of bricks, every one in the light that reaches it. */
export const shaft: StampPainter = stamp => {
  const width = stamp.width * tileSize
  const height = stamp.height * tileSize
  return soft(width, height, pen => {
    const image = pen.createImageData(width, height)
    const pixels = new Uint32Array(image.data.buffer)
    for (let x = 0; x < width; x++) {
      let ring = 200
      for (let y = 0; y < height; y++) {
        const dx = x + 0.5 - opening.x
        const dy = y + 0.5 - opening.y
        if ((dx / opening.wide) ** 2 + (dy / opening.tall) ** 2 < 1) continue
        ring = ringAt(dx, dy, ring)
        pixels[y * width + x] = brickTone(ring, dx, dy)
      }
    }
    pen.putImageData(image, 0, 0)
    pen.globalCompositeOperation = 'destination-over'
    paintEvening(pen)
  })
}

/** The sky, and before it the well's own roof, which has ears like every roof in town. */
function paintEvening(pen: Pen): void {
  const { x, y, wide, tall } = opening
  const { skyTop, skyBottom, odd } = regions.purrow
  const roof = mix(shade(odd, 2), line, 0.35)
  // painted from the front to the back: everything lies behind the bricks
  pen.fillStyle = roof
  pen.beginPath()
  for (const [dx, dy] of [
    [-58, 2],
    [-50, -46],
    [-28, -26],
    [28, -26],
    [50, -46],
    [58, 2],
  ] as const)
    pen.lineTo(x + dx, y + dy)
  pen.fill()
  pen.fillRect(x - 47, y, 6, tall + 4)
  pen.fillRect(x + 41, y, 6, tall + 4)
  pen.fillRect(x - 44, y + 12, 88, 4)
  pen.fillRect(x - 1, y + 14, 2, tall)
  for (let i = 0; i < 5; i++) {
    const size = 0.2 + i * 0.17
    pen.fillStyle = mix(paper, mix(skyTop, skyBottom, 0.4), i / 4)
    pen.beginPath()
    pen.ellipse(x - 20, y + 24, wide * 1.3 * size, tall * 1.6 * size, 0, 0, 7)
    pen.fill()
  }
  pen.fillStyle = skyTop
  pen.fillRect(x - wide - 8, y - tall - 8, wide * 2 + 16, tall * 2 + 16)
}

const blades = [
  { from: 0, wide: 104, lean: 0, strength: 0.2 },
  { from: -46, wide: 30, lean: -150, strength: 0.17 },
  { from: 40, wide: 36, lean: 110, strength: 0.14 },
]

/** What comes down of that light: blades that widen and fade, soft at their sides. */
export const beams: StampPainter = ({ width: columns, height: rows }) => {
  const width = columns * tileSize
  const height = rows * tileSize
  return soft(width, height, pen => {
    const image = pen.createImageData(width, height)
    for (let y = 0; y < height; y++) {
      const down = y / height
      const left = Math.min(1, down / 0.1) * (1 - down) ** 1.3
      for (let x = 0; x < width; x++) {
        let strength = 0
        for (const blade of blades) {
          const middle = width / 2 + blade.from + blade.lean * down
          const off = Math.abs(x - middle) / (blade.wide * (1 + down * 0.8))
          strength += blade.strength * Math.min(1, Math.max(0, 1 - off) * 3)
        }
        image.data.set([255, 240, 214, strength * left * 255], (y * width + x) * 4)
      }
    }
    pen.putImageData(image, 0, 0)
  })
}
