import { dice, type Pen } from '../kit/canvas.ts'
import { danger, gold, light, line, mix, paper, regions, shade, slate, stone } from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { strip, thing } from './brush.ts'
import type { StampPainters } from './draw.ts'

const { far, lit, dark, odd } = regions.oldTown
export const shutterWood = '#7E5A6E'
const pane = '#FFD98A'
const plaster = mix(lit, '#C9A6A0', 0.35)
const slates = mix('#6A4A78', far, 0.25)

/** A round window with a lid; `open`: share of it that one sees. */
function lidWindow(pen: Pen, x: number, y: number, radius: number, open: number, glass = pane): void {
  put(pen, circle(x, y, radius + 4), mix(shutterWood, dark, 0.3))
  put(pen, circle(x, y, radius), glass)
  inside(pen, circle(x, y, radius), () => {
    fill(pen, circle(x - radius * 0.3, y + radius * 0.3, radius * 0.5, radius * 0.4), paper)
    fill(pen, box(x - 1.4, y - radius, 2.8, radius * 2), shade(shutterWood))
    const low = y - radius + radius * 2 * (1 - open)
    fill(pen, box(x - radius, y - radius - 2, radius * 2, low - y + radius + 2), shutterWood)
    for (let slat = y - radius + 3; slat < low - 2; slat += 5)
      fill(pen, box(x - radius, slat, radius * 2, 1.6), shade(shutterWood))
    fill(pen, box(x - radius, low - 2.4, radius * 2, 2.8), line)
  })
}

function shingled(pen: Pen, shape: Shape, x: number, top: number, wide: number, tall: number): void {
  put(pen, shape, slates)
  inside(pen, shape, () => {
    for (let row = 0; row * 11 < tall; row++)
      for (let at = x - 10 + (row % 2) * 8; at < x + wide + 10; at += 16) {
        draw(
          pen,
          curve(at, top + row * 11, at + 8, top + row * 11 + 12, at + 16, top + row * 11),
          shade(slates),
          1.6,
        )
        if ((at * 3 + row * 7) % 11 < 2)
          fill(pen, circle(at + 8, top + row * 11 + 2, 5, 3), light(slates, 0.16))
      }
  })
}

/** A door like a yawning mouth; it is shut all the same. */
function mouth(pen: Pen, x: number, foot: number, wide: number, tall: number): void {
  const arch =
    (grow: number): Shape =>
    p => {
      p.beginPath()
      p.moveTo(x - wide / 2 - grow, foot + 2)
      p.lineTo(x - wide / 2 - grow, foot - tall * 0.5)
      p.bezierCurveTo(
        x - wide / 2 - grow,
        foot - tall - grow * 1.4,
        x + wide / 2 + grow,
        foot - tall - grow * 1.4,
        x + wide / 2 + grow,
        foot - tall * 0.5,
      )
      p.lineTo(x + wide / 2 + grow, foot + 2)
      p.closePath()
    }
  put(pen, arch(5), mix(stone, dark, 0.3))
  put(pen, arch(0), shade(shutterWood))
  inside(pen, arch(0), () => {
    for (let at = x - wide / 2 + 8; at < x + wide / 2; at += 10)
      fill(pen, box(at, foot - tall, 1.8, tall), shade(shutterWood, 2))
    // teeth, or a curtain
    fill(pen, box(x - wide / 2, foot - tall - 2, wide, tall * 0.2), mix(paper, dark, 0.3))
  })
  fill(pen, circle(x + wide * 0.3, foot - tall * 0.38, 2.4), gold)
  put(pen, box(x - wide * 0.3, foot - 5, wide * 0.6, 5, 1), mix(odd, dark, 0.45))
}

interface Face {
  floors: number
  /** How far each of its eyes is open. */
  eyes: readonly number[]
  seed: number
}

/** A house like a tired face. */
const front = ({ floors, eyes, seed }: Face) =>
  thing((pen, w, h) => {
    const chance = dice(seed)
    const eaves = h * (floors > 2 ? 0.26 : 0.32)
    const body = box(20, eaves - 10, w - 40, h)
    put(pen, box(w * 0.66, 10, 20, 50), mix('#8A5A66', far, 0.3))
    put(pen, box(w * 0.66 - 3, 6, 26, 7, 2), slate)
    put(pen, body, mix(plaster, far, 0.24))
    inside(pen, body, () => {
      fill(pen, box(w - 34, 0, 20, h), mix(plaster, far, 0.46))
      fill(pen, box(0, eaves - 8, w, 14), mix(plaster, far, 0.5))
      for (let i = 0; i < w / 26; i++) {
        const [x, y] = [26 + chance() * (w - 70), eaves + 20 + chance() * (h - eaves - 50)]
        for (const [dx, dy, wide] of [
          [0, 0, 11],
          [13, 0, 8],
          [5, 7, 12],
        ] as const)
          fill(pen, box(x + dx, y + dy, wide, 5, 1), mix(dark, lit, 0.35))
      }
      for (let x = 16; x < w; x += 18) put(pen, box(x, h - 12, 16, 15, 4), mix(dark, lit, 0.4), shade(dark))
    })
    const storey = (h - eaves) / floors
    for (let floor = 1; floor < floors; floor++)
      put(pen, box(16, eaves + storey * floor - 5, w - 32, 8, 1), shade(shutterWood))
    for (const x of [18, w - 26]) put(pen, box(x, eaves - 4, 8, h), shade(shutterWood))
    eyes.forEach((open, i) => {
      const floor = Math.floor(i / 2)
      const x = w * (i % 2 ? 0.7 : 0.3)
      const y = eaves + storey * (floor + 0.46)
      lidWindow(pen, x, y, Math.min(18, w * 0.072), open, i % 5 === 3 ? mix(odd, pane, 0.35) : pane)
      put(pen, box(x - 20, y + 23, 40, 6, 2), shutterWood)
    })
    mouth(pen, w / 2, h, 42, Math.min(78, storey * 0.86))
    const ear = Math.min(34, w * 0.14)
    const roof = polygon(
      [2, eaves, 14, 34, 22, 6, 22 + ear, 30],
      [w - 22 - ear, 30, w - 22, 6, w - 14, 34, w - 2, eaves],
    )
    shingled(pen, roof, 0, 16, w, eaves)
    put(pen, box(0, eaves - 5, w, 9, 3), shade(shutterWood))
  })

/** On the walls that one climbs: both wings shut, and one that has come open a little. */
const shutters = (open: boolean) =>
  thing((pen, w, h) => {
    const [x, y, wide, tall] = [14, 12, w - 28, h - 30]
    put(pen, box(x - 5, y - 5, wide + 10, tall + 10, 4), mix(stone, dark, 0.4))
    put(pen, box(x, y, wide, tall, 2), open ? pane : shade(dark))
    if (open) fill(pen, box(x + wide * 0.38, y + 4, wide * 0.24, tall - 8), paper)
    const wing = (from: number, width: number) => {
      put(pen, box(from, y, width, tall, 2), shutterWood)
      for (let slat = y + 6; slat < y + tall - 6; slat += 7)
        fill(pen, box(from + 4, slat, width - 8, 3), shade(shutterWood))
      fill(pen, box(from + 1.4, y + 2, 1.6, tall - 4), light(shutterWood, 0.3))
    }
    const width = open ? wide * 0.36 : wide / 2 - 0.5
    wing(x, width)
    wing(x + wide - width, width)
    put(pen, box(x - 8, y + tall + 4, wide + 16, 7, 2), mix(stone, dark, 0.2))
  })

const door = thing((pen, w, h) => {
  mouth(pen, w / 2, h, 50, h - 34)
  lidWindow(pen, w / 2, h * 0.46, 9, 0.35)
})

/** A sheet of paper, so wide, with three lines on it. */
function notice(pen: Pen, wide: number): void {
  put(pen, box(-wide / 2, -16, wide, 32, 2), paper)
  for (const [y, short] of [
    [-9, 12],
    [-2, 18],
    [5, 14],
  ] as const)
    fill(pen, box(6 - wide / 2, y, wide - short, 2.4), line)
}

/** A chapel with wakeful saints in its windows. */
const chapel = thing((pen, w, h) => {
  const wall = mix(dark, far, 0.4)
  fill(pen, box(-4, -4, w + 8, h + 8), wall)
  for (let row = 0; row * 24 < h; row++)
    for (let x = row % 2 ? -24 : 0; x < w; x += 48) {
      fill(pen, box(x + 1, row * 24 + 1, 46, 22, 3), mix(wall, lit, 0.05 + ((x * 5 + row * 11) % 7) * 0.012))
    }
  const saints = [
    { x: w * 0.3, colours: ['#B4556E', '#4F8A94', '#C99A4A'] },
    { x: w * 0.72, colours: ['#7A5CA0', '#6E9A62', '#B4556E'] },
  ] as const
  for (const { x, colours } of saints) {
    const glass: Shape = p => {
      p.beginPath()
      p.moveTo(x - 40, 250)
      p.lineTo(x - 40, 110)
      p.quadraticCurveTo(x - 36, 64, x, 44)
      p.quadraticCurveTo(x + 36, 64, x + 40, 110)
      p.lineTo(x + 40, 250)
      p.closePath()
    }
    put(pen, glass, colours[0], line)
    inside(pen, glass, () => {
      for (let i = 0; i < 8; i++)
        fill(
          pen,
          polygon(
            [x, 120],
            [x + Math.cos(i * 0.785) * 200, 120 + Math.sin(i * 0.785) * 200],
            [x + Math.cos(i * 0.785 + 0.4) * 200, 120 + Math.sin(i * 0.785 + 0.4) * 200],
          ),
          colours[i % 3]!,
        )
      // a round saint with ears and a halo
      fill(pen, circle(x, 118, 30), gold)
      put(pen, polygon(x - 22, 120, x - 20, 88, x - 6, 100), mix(paper, lit, 0.2))
      put(pen, polygon(x + 22, 120, x + 20, 88, x + 6, 100), mix(paper, lit, 0.2))
      put(pen, circle(x, 118, 22, 19), mix(paper, lit, 0.2))
      for (const dx of [-8, 8]) {
        put(pen, circle(x + dx, 116, 5.4), paper)
        fill(pen, circle(x + dx, 116, 2.4), line)
      }
      put(pen, circle(x, 127, 3, 4), line)
      put(pen, polygon(x - 24, 252, x - 17, 142, x + 17, 142, x + 24, 252), colours[2])
      put(pen, polygon(x - 8, 170, x + 8, 170, x + 11, 196, x - 11, 196), gold)
      pen.strokeStyle = line
      pen.lineWidth = 2.4
      for (const y of [86, 140, 194]) {
        pen.beginPath()
        pen.moveTo(x - 44, y)
        pen.lineTo(x + 44, y)
        pen.stroke()
      }
    })
    draw(pen, glass, mix(stone, dark, 0.35), 7)
    draw(pen, glass, line, 1.6)
    put(pen, box(x - 48, 250, 96, 9, 2), mix(stone, dark, 0.3))
  }
  for (const x of [w * 0.07, w * 0.51, w * 0.93]) {
    const pillar = mix(lit, dark, 0.4)
    put(pen, box(x - 13, 22, 26, h - 22), pillar, shade(dark))
    fill(pen, box(x - 10, 22, 4, h), light(pillar, 0.2))
    fill(pen, box(x + 6, 22, 7, h), shade(pillar))
    put(pen, box(x - 20, 14, 40, 12, 3), pillar, shade(dark))
    put(pen, box(x - 19, h - 16, 38, 16, 3), pillar, shade(dark))
  }
  // tonight's sermon
  at(pen, 56, 78, -4, () => notice(pen, 30))
  // candles
  for (const x of [w * 0.18, w * 0.22, w * 0.4, w * 0.62, w * 0.84]) {
    put(pen, box(x - 3, h - 84, 6, 14, 1), paper)
    fill(pen, circle(x, h - 90, 2.6, 5), danger)
    put(pen, box(x - 7, h - 71, 14, 4, 1), gold)
  }
})

const pulpit = thing((pen, w, h) => {
  const body = polygon(10, 8, w - 10, 8, w - 22, h - 18, 22, h - 18)
  put(pen, body, shutterWood)
  inside(pen, body, () => fill(pen, box(w * 0.66, 0, w, h), shade(shutterWood)))
  put(pen, box(w / 2 - 12, 18, 24, 32, 11), light(shutterWood, 0.2))
  fill(pen, circle(w / 2, 34, 5), gold)
  put(pen, box(w / 2 - 7, h - 22, 14, 18), shade(shutterWood))
  put(pen, box(w / 2 - 20, h - 8, 40, 8, 2), shutterWood)
})

const pew = thing((pen, w, h) => {
  put(pen, box(10, h - 42, 9, 42, 3), shutterWood)
  put(pen, box(10, h - 24, w - 28, 8, 2), light(shutterWood, 0.2))
  put(pen, box(w - 28, h - 24, 8, 24, 2), shade(shutterWood))
  // a cushion
  put(pen, box(24, h - 31, 34, 9, 4), '#B4556E')
})

/** The town's gate has one eye, and that is shut. */
const gate = thing((pen, w, h) => {
  const wall = mix(lit, dark, 0.42)
  put(pen, box(0, 10, w, h), wall)
  inside(pen, box(0, 10, w, h), () => {
    for (let row = 0; row * 20 < h; row++)
      for (let x = row % 2 ? -20 : 0; x < w; x += 40)
        fill(pen, box(x + 1, 11 + row * 20, 38, 18, 3), mix(wall, lit, ((x * 7 + row * 5) % 9) * 0.03))
  })
  for (let x = -6; x < w; x += 44) put(pen, box(x, -4, 26, 22, 2), wall)
  const arch =
    (grow: number): Shape =>
    p => {
      p.beginPath()
      p.moveTo(w / 2 - 78 - grow, h + 4)
      p.lineTo(w / 2 - 78 - grow, 190)
      p.bezierCurveTo(w / 2 - 78 - grow, 90 - grow, w / 2 + 78 + grow, 90 - grow, w / 2 + 78 + grow, 190)
      p.lineTo(w / 2 + 78 + grow, h + 4)
      p.closePath()
    }
  put(pen, arch(12), mix(stone, dark, 0.2))
  put(pen, arch(0), shade(shutterWood))
  inside(pen, arch(0), () => {
    for (let x = w / 2 - 70; x < w / 2 + 78; x += 20) fill(pen, box(x, 80, 2, h), shade(shutterWood, 2))
    for (const y of [186, 262]) put(pen, box(w / 2 - 84, y, 168, 12, 2), slate)
    for (const y of [192, 268])
      for (let x = w / 2 - 70; x < w / 2 + 78; x += 28) fill(pen, circle(x, y, 2.6), stone)
  })
  put(pen, box(w / 2 - 1.5, 116, 3, h), line)
  const [x, y] = [w / 2, 62]
  put(pen, circle(x, y, 46, 25), mix(stone, dark, 0.15))
  put(pen, circle(x, y, 37, 17), mix(odd, dark, 0.3))
  inside(pen, circle(x, y, 37, 17), () => fill(pen, box(x - 40, y - 20, 80, 30), mix(shutterWood, lit, 0.3)))
  draw(pen, curve(x - 36, y + 4, x, y + 16, x + 36, y + 4), line, 2.6)
  for (const dx of [-24, -12, 0, 12, 24]) draw(pen, polygon(x + dx, y + 10, x + dx * 1.1, y + 18), line, 2.2)
  at(pen, w / 2 + 34, 226, 4, () => notice(pen, 44))
})

/** Below the gate: wine, potatoes, and a hidden door. */
const vault = thing((pen, w, h) => {
  const wall = mix(dark, far, 0.55)
  fill(pen, box(-4, -4, w + 8, h + 8), wall)
  for (let row = 0; row * 16 < h; row++)
    for (let x = row % 2 ? -16 : 0; x < w; x += 32)
      fill(pen, box(x + 1, row * 16 + 1, 30, 14, 3), mix(wall, lit, 0.04 + ((x + row * 5) % 5) * 0.015))
  put(pen, box(w - 80, h - 84, 58, 90, 26), mix(stone, dark, 0.3))
  put(pen, box(w - 74, h - 78, 46, 84, 21), shutterWood)
  for (const x of [w - 64, w - 52, w - 40]) fill(pen, box(x, h - 74, 1.8, 80), shade(shutterWood))
  lidWindow(pen, w - 51, h - 54, 8, 0.5, odd)
  fill(pen, circle(w - 36, h - 34, 2.4), gold)
  put(pen, circle(26, h - 20, 19), shade(shutterWood))
  put(pen, circle(26, h - 20, 12), shutterWood)
  fill(pen, circle(26, h - 16, 2.6), gold)
})

export const oldTownHouses: StampPainters = {
  frontTall: front({ floors: 3, eyes: [0.4, 0.55, 0.3, 0.45], seed: 5 }),
  frontWide: front({ floors: 2, eyes: [0.5, 0.35], seed: 8 }),
  window: shutters(false),
  windowLit: shutters(true),
  door,
  chapel,
  pulpit,
  pew,
  gate,
  vault,
  shingles: strip(pen => {
    const roof = box(-4, 0, 56, 26)
    shingled(pen, roof, -6, 2, 60, 24)
    fill(pen, box(-4, 0, 60, 2.4), light(slates, 0.35))
    fill(pen, box(-4, 22, 60, 4), shade(slates))
  }),
}
