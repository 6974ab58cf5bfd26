import { onPixels, type Pen } from '../../kit/canvas.ts'
import { alarm, danger, light, line, paper, shade, slate, stone } from '../../kit/palette.ts'
import { box, circle, inside, polygon, put, type Shape } from '../../kit/shapes.ts'
import { kit } from './creature.ts'
import { pour, walk } from './moves.ts'

export interface MachineLook {
  metal: string
  /** The one light that tells what it is up to. */
  lamp: string
  /** How it gets about. */
  under?: 'wheels' | 'legs' | 'jet' | 'base'
  ears?: boolean
  /** In front: a drill, a barrel, a grabbing hand. */
  tool?: 'drill' | 'barrel' | 'claw'
  /** Over everything; the box's lower middle at the origin. */
  extra?(pen: Pen, width: number, height: number): void
}

const wave = (phase: number) => Math.sin(phase * Math.PI * 2)

const tools: Record<
  NonNullable<MachineLook['tool']>,
  (pen: Pen, size: number, phase: number, open: number) => void
> = {
  drill(pen, size, phase) {
    const bit = polygon(0, -size * 0.5, size * 1.3, 0, 0, size * 0.5)
    put(pen, bit, stone)
    inside(pen, bit, () => {
      pen.fillStyle = light(stone, 0.6)
      for (let i = -1; i < 4; i++)
        pen.fillRect((i + ((phase * 3) % 1)) * size * 0.4, -size, size * 0.14, size * 2)
    })
  },
  barrel(pen, size, _, open) {
    put(pen, box(-size * 0.2 - open * 2, -size * 0.34, size * 1.1, size * 0.68, 1), slate)
    put(pen, box(size * 0.7 - open * 2, -size * 0.44, size * 0.3, size * 0.88, 1), shade(slate))
  },
  claw(pen, size, _, open) {
    put(pen, box(-size * 0.2, -size * 0.14, size * 0.8, size * 0.28), slate)
    for (const side of [-1, 1]) {
      pen.save()
      pen.translate(size * 0.5, 0)
      pen.rotate(side * (0.2 + open * 0.6))
      put(
        pen,
        polygon(
          0,
          side * size * 0.16,
          size * 0.7,
          side * size * 0.3,
          size * 0.8,
          0,
          size * 0.4,
          side * size * 0.02,
        ),
        stone,
      )
      pen.restore()
    }
  },
}

/** A box and a dome with one light. It means well, in its way. */
export const machine = kit<MachineLook>({
  room: [0.42, 0.24],
  moves: { move: walk, attack: pour },
  paint(pen, look, pose, [width, height]) {
    const { squash = 1, tilt = 0, phase = 0, stride = 0, open = 0, glow = 0, eyes = 'open' } = pose
    const { metal, under = 'wheels' } = look
    const low = height * (under === 'legs' ? 0.26 : under === 'base' ? 0.08 : 0.16)
    const tall = (height - low) * (0.5 + squash / 2)
    const dark = shade(metal)
    if (under === 'jet') {
      const flame = (0.7 + 0.3 * wave(phase * 2)) * low * 1.2
      put(pen, polygon(-width * 0.2, -low, width * 0.2, -low, 0, flame - low * 0.2), danger, false)
      put(pen, polygon(-width * 0.1, -low, width * 0.1, -low, 0, flame * 0.6 - low * 0.3), paper, false)
    }
    if (under === 'legs')
      for (const side of [-1, 1]) {
        const x = side * width * 0.24
        const foot = x + wave(phase + side * 0.25) * stride * width * 0.14
        pen.strokeStyle = slate
        pen.lineWidth = width * 0.1
        pen.beginPath()
        pen.moveTo(x, -low - 2)
        pen.lineTo(foot, -2)
        pen.stroke()
        put(pen, box(foot - width * 0.12, -low * 0.36, width * 0.28, low * 0.36, 1), shade(slate), false)
      }
    pen.save()
    pen.translate(0, -low)
    pen.rotate((tilt * 0.6 * Math.PI) / 180)
    if (look.ears)
      for (const x of [-0.34, 0.12])
        put(
          pen,
          polygon(width * x, -tall * 0.7, width * (x + 0.06), -tall * 1.16, width * (x + 0.26), -tall * 0.84),
          dark,
          false,
        )
    const dome: Shape = pen => {
      pen.beginPath()
      pen.moveTo(-width * 0.44, -tall * 0.4)
      pen.bezierCurveTo(-width * 0.44, -tall * 1.14, width * 0.44, -tall * 1.14, width * 0.44, -tall * 0.4)
      pen.closePath()
    }
    put(pen, dome, light(metal, 0.3), false)
    inside(pen, dome, () =>
      put(pen, circle(-width * 0.2, -tall * 0.78, width * 0.12, tall * 0.06, -0.5), paper, false),
    )
    const body = box(-width / 2, -tall * 0.5, width, tall * 0.5, width * 0.1)
    put(pen, body, metal)
    inside(pen, body, () => {
      pen.fillStyle = dark
      pen.fillRect(-width / 2, -tall * 0.16, width, tall)
      pen.fillStyle = light(metal, 0.5)
      pen.fillRect(-width / 2, -tall * 0.5, width, 1)
      pen.fillStyle = line
      for (const x of [-0.42, 0.36]) pen.fillRect(width * x, -tall * 0.4, 1.4, 1.4)
    })
    look.extra?.(pen, width, tall)
    if (look.tool) {
      pen.save()
      pen.translate(width * 0.48, -tall * 0.28)
      tools[look.tool](pen, width * 0.34, phase, open)
      pen.restore()
    }
    // its light: dim asleep, red when hurt, yellow before it lets go
    const lamp = {
      tight: alarm,
      shut: shade(look.lamp, 2),
      happy: look.lamp,
      half: shade(look.lamp),
      open: look.lamp,
      wide: paper,
    }[eyes]
    const radius = Math.max(3, Math.round(width * (0.13 + glow * 0.03)))
    onPixels(pen, width * 0.12, -tall * 0.66, () => {
      put(pen, circle(0, 0, radius + 1), line, false)
      put(pen, circle(0, 0, radius), glow > 0.5 ? danger : lamp, false)
      pen.fillStyle = paper
      if (eyes !== 'shut')
        pen.fillRect(
          -Math.ceil(radius / 2),
          -Math.ceil(radius / 2),
          Math.ceil(radius / 3),
          Math.ceil(radius / 3),
        )
    })
    pen.restore()
    if (under === 'wheels')
      for (const x of [-0.3, 0.3]) {
        put(pen, circle(width * x, -low * 0.62, low * 0.72), shade(slate))
        onPixels(pen, width * x, -low * 0.62, () => {
          pen.fillStyle = stone
          const turn = phase * Math.PI * 2 * (stride || 0)
          pen.fillRect(
            Math.round(Math.cos(turn) * low * 0.3) - 1,
            Math.round(Math.sin(turn) * low * 0.3) - 1,
            2,
            2,
          )
        })
      }
    if (under === 'base') put(pen, box(-width * 0.58, -low, width * 1.16, low, 2), shade(slate))
  },
})
