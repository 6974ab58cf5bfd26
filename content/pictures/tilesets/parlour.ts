import { crisp, dice, type Pen, type Picture, sheet } from '../kit/canvas.ts'
import {
  brass,
  gold,
  ink,
  light,
  lilac,
  line,
  mix,
  night,
  paper,
  paperShade,
  regions,
  rose,
  shade,
  slate,
  teal,
  wine,
} from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { halo, thing } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'

const { far, lit: timber, dark: earth, odd: lamp } = regions.parlour
const quilt = far
const iron = mix(slate, night, 0.35)
const covers = [rose, teal, gold, lilac, '#D65C5C', paperShade] as const

/** A cushion around the origin, its corners drawn out. */
function cushion(pen: Pen, width: number, height: number, colour: string, number?: number): void {
  const [x, y] = [width / 2, height / 2]
  const cover: Shape = pen => {
    pen.beginPath()
    pen.moveTo(-x, -y)
    pen.quadraticCurveTo(0, -y * 0.74 - height * 0.24, x, -y)
    pen.quadraticCurveTo(x * 0.9 + 2, 0, x, y)
    pen.quadraticCurveTo(0, y * 0.74 + height * 0.24, -x, y)
    pen.quadraticCurveTo(-x * 0.9 - 2, 0, -x, -y)
    pen.closePath()
  }
  put(pen, cover, colour)
  inside(pen, cover, () => {
    fill(pen, circle(0, y * 1.3, x * 1.2, y * 0.9), shade(colour))
    draw(pen, curve(-x * 0.7, -y * 0.52, 0, -y * 0.86, x * 0.7, -y * 0.52), light(colour, 0.5), 1.6)
  })
  for (const [cx, cy] of [
    [-x, -y],
    [x, -y],
    [-x, y],
    [x, y],
  ] as const)
    put(pen, circle(cx, cy, 2.2), light(colour, 0.4))
  if (number === undefined) put(pen, circle(0, 0, 2.4), light(colour, 0.6))
  else {
    fill(pen, box(-10, -6, 21, 12, 2), paper)
    tallies(pen, -7, -4, number, 8)
  }
}

/** Tallies: four, and one across. */
function tallies(pen: Pen, x: number, y: number, count: number, tall: number, colour = ink): void {
  for (let i = 0; i < count; i++) {
    const group = Math.floor(i / 5)
    const left = x + group * tall * 1.5
    if (i % 5 === 4) draw(pen, polygon(left - 2, y + tall * 0.8, left + tall, y + tall * 0.2), colour, 1.4)
    else
      draw(pen, polygon(left + (i % 5) * tall * 0.28, y, left + (i % 5) * tall * 0.28, y + tall), colour, 1.4)
  }
}

/** Walls like cushions: rhombs with a button at each corner, over a panel of boards. */
const wall: StampPainter = ({ width, height }) => {
  const [wide, tall] = [width * tileSize, height * tileSize]
  const panel = tall - 84
  const [across, down] = [60, 44]
  return crisp(
    wide,
    tall,
    pen => {
      pen.fillStyle = shade(quilt, 2)
      pen.fillRect(0, 0, wide, tall)
      for (let row = -1; row * (down / 2) < panel + down; row++)
        for (let column = -1; column * across < wide + across; column++) {
          const x = column * across + (row % 2 ? across / 2 : 0)
          const y = (row * down) / 2
          const dim = Math.min(1, Math.max(0, 1 - y / panel)) * 0.4
          const colour = mix(quilt, shade(quilt, 2), dim)
          const rhomb = polygon(
            [x, y - down / 2 + 1.4],
            [x + across / 2 - 1.6, y],
            [x, y + down / 2 - 1.4],
            [x - across / 2 + 1.6, y],
          )
          fill(pen, rhomb, colour)
          inside(pen, rhomb, () => {
            fill(pen, polygon(x, y + down / 2, x + across / 2, y, x, y + 4, x - across / 2, y), shade(colour))
            fill(pen, circle(x - 7, y - 6, 8, 3, -0.6), light(colour, 0.16))
          })
        }
      for (let row = 0; row * (down / 2) < panel; row++)
        for (let column = 0; column <= wide / across; column++) {
          const x = column * across + (row % 2 ? 0 : across / 2)
          fill(pen, circle(x, (row * down) / 2, 2.6), mix(brass, quilt, 0.35))
        }
      const board = mix(timber, earth, 0.55)
      pen.fillStyle = board
      pen.fillRect(0, panel, wide, tall)
      for (let x = 0; x < wide; x += 24) {
        pen.fillStyle = shade(board)
        pen.fillRect(x, panel, 2, tall)
        pen.fillStyle = light(board, 0.08)
        pen.fillRect(x + 2, panel, 2, tall)
      }
      pen.fillStyle = light(board, 0.16)
      pen.fillRect(0, panel - 6, wide, 6)
      pen.fillStyle = shade(board, 2)
      pen.fillRect(0, panel, wide, 3)
      pen.fillStyle = shade(board)
      pen.fillRect(0, tall - 14, wide, 14)
      pen.fillStyle = light(board, 0.1)
      pen.fillRect(0, tall - 15, wide, 2)
      // the mine looks in from above
      pen.fillStyle = shade(board, 2)
      pen.fillRect(0, 0, wide, 22)
      pen.fillStyle = board
      pen.fillRect(0, 8, wide, 12)
      pen.fillStyle = light(board, 0.12)
      pen.fillRect(0, 8, wide, 2)
    },
    { outline: false },
  )
}

/** Boards laid along the room, on what the mine is made of. */
function boards(pen: Pen, i: number, isTop: boolean): void {
  const chance = dice(i * 17 + 3)
  pen.fillStyle = earth
  pen.fillRect(0, 0, tileSize, tileSize)
  for (let n = 0; n < 7; n++)
    fill(
      pen,
      circle(4 + chance() * 40, 18 + chance() * 28, 2 + chance() * 5, 1.5 + chance() * 2),
      n % 2 ? shade(earth) : mix(earth, timber, 0.16),
    )
  if (!isTop) return
  pen.fillStyle = line
  pen.fillRect(0, 0, tileSize, 17)
  pen.fillStyle = timber
  pen.fillRect(0, 1.5, tileSize, 12)
  pen.fillStyle = light(timber, 0.35)
  pen.fillRect(0, 1.5, tileSize, 2.4)
  pen.fillStyle = shade(timber)
  pen.fillRect(0, 10.5, tileSize, 3)
  const joint = 8 + Math.floor(chance() * 30)
  if (i % 2) {
    pen.fillStyle = line
    pen.fillRect(joint, 1.5, 1.6, 12)
  }
  pen.fillStyle = shade(timber)
  pen.fillRect((joint + 16) % 36, 6, 9, 1)
}

const floor =
  (isTop: (i: number) => boolean): StampPainter =>
  ({ width }) =>
    sheet(
      Array.from(
        { length: width },
        (_, i): Picture => crisp(tileSize, tileSize, pen => boards(pen, i, isTop(i)), { outline: false }),
      ),
    )

/** A round stove with a door like a mouth. */
function stove(pen: Pen, w: number, h: number): void {
  const x = w / 2
  draw(pen, curve(x - 20, h - 150, x - 22, h - 250, x - 16, -8), line, 26)
  draw(pen, curve(x - 20, h - 150, x - 22, h - 250, x - 16, -8), iron, 22)
  draw(pen, curve(x - 26, h - 150, x - 28, h - 250, x - 22, -8), light(iron, 0.25), 3)
  for (const y of [60, 150]) put(pen, box(x - 35, y, 30, 8, 3), light(iron, 0.14))
  for (const foot of [-52, 40]) put(pen, box(x + foot, h - 20, 14, 20, 3), iron)
  const belly: Shape = pen => {
    pen.beginPath()
    pen.moveTo(x - 52, h - 16)
    pen.bezierCurveTo(x - 92, h - 60, x - 84, h - 158, x - 16, h - 164)
    pen.bezierCurveTo(x + 78, h - 166, x + 94, h - 60, x + 54, h - 16)
    pen.closePath()
  }
  put(pen, belly, iron)
  inside(pen, belly, () => {
    fill(pen, circle(x + 10, h - 6, 84, 34), shade(iron))
    draw(pen, curve(x - 66, h - 70, x - 64, h - 136, x - 16, h - 150), light(iron, 0.3), 5)
  })
  put(pen, box(x - 62, h - 154, 122, 9, 4), light(iron, 0.14))
  put(pen, circle(x, h - 78, 42, 37), light(iron, 0.1))
  const mouth = circle(x, h - 78, 33, 28)
  put(pen, mouth, '#C6402C')
  inside(pen, mouth, () => {
    for (const [dx, tall, colour] of [
      [-20, 26, '#E8742F'],
      [0, 40, '#E8742F'],
      [20, 28, '#E8742F'],
      [-10, 24, lamp],
      [10, 28, lamp],
      [0, 16, paper],
    ] as const)
      fill(pen, curve(x + dx - 13, h - 44, x + dx, h - 52 - tall * 1.7, x + dx + 13, h - 44), colour)
  })
  for (const dx of [-14, 0, 14]) draw(pen, curve(x + dx, h - 108, x + dx, h - 78, x + dx, h - 48), line, 3)
  put(pen, circle(x + 48, h - 78, 4), brass)
  // a kettle with two ears
  const lid = h - 164
  draw(pen, curve(x + 8, lid - 16, x + 26, lid - 52, x + 46, lid - 16), line, 4)
  put(pen, polygon(x + 44, lid - 8, x + 62, lid - 26, x + 66, lid - 22, x + 50, lid + 2), teal)
  put(pen, circle(x + 27, lid - 12, 24, 17), teal)
  for (const dx of [14, 36])
    put(pen, polygon(x + dx - 5, lid - 24, x + dx, lid - 36, x + dx + 5, lid - 24), teal)
  draw(pen, curve(x + 12, lid - 18, x + 18, lid - 25, x + 28, lid - 26), light(teal, 0.5), 2.4)
}

function door(pen: Pen, w: number, h: number): void {
  const arch =
    (rim: number): Shape =>
    pen => {
      pen.beginPath()
      pen.moveTo(12 - rim, h)
      pen.lineTo(12 - rim, 62)
      pen.bezierCurveTo(14 - rim, 4 - rim, w - 14 + rim, 4 - rim, w - 12 + rim, 62)
      pen.lineTo(w - 12 + rim, h)
      pen.closePath()
    }
  put(pen, arch(9), timber)
  put(pen, arch(0), wine)
  inside(pen, arch(0), () => {
    for (let x = 12; x < w; x += 20) {
      pen.fillStyle = shade(wine)
      pen.fillRect(x, 0, 2, h)
    }
  })
  for (const y of [70, h - 34]) put(pen, box(10, y, 58, 7, 3), iron)
  put(pen, circle(w - 30, h - 74, 5), gold)
  // a flap for cats
  const flap = box(w / 2 - 27, h - 50, 54, 50, 20)
  put(pen, flap, shade(wine, 2))
  fill(pen, polygon(w / 2 - 14, h - 26, w / 2 - 10, h - 38, w / 2 - 4, h - 28), gold)
  fill(pen, polygon(w / 2 + 14, h - 26, w / 2 + 10, h - 38, w / 2 + 4, h - 28), gold)
  fill(pen, circle(w / 2, h - 20, 15, 12), gold)
}

/** A heap of cushions. */
function heap(pen: Pen, w: number, h: number): void {
  const chance = dice(5)
  const rows = [
    [6, 0],
    [5, 1],
    [4, 2],
    [2, 3],
    [1, 4],
  ] as const
  let colour = 0
  for (const [count, row] of rows)
    for (let i = 0; i < count; i++) {
      const x = w / 2 + (i - (count - 1) / 2) * 52 + (chance() - 0.5) * 10
      at(pen, x, h - 17 - row * 30, (chance() - 0.5) * 22, () =>
        cushion(
          pen,
          58 + chance() * 8,
          30 + chance() * 6,
          mix(covers[(colour += 1 + (i % 2)) % covers.length]!, quilt, 0.45),
        ),
      )
    }
}

function tower(pen: Pen, w: number, h: number): void {
  for (let i = 0; i < 6; i++)
    at(pen, w / 2 + [0, 4, -3, 5, -2, 2][i]!, h - 14 - i * 27, [0, -2, 3, -3, 4, -6][i]!, () =>
      cushion(pen, 74 - i * 3, 27, covers[(i * 2 + 1) % covers.length]!, i + 1),
    )
}

const one = (colour: string): StampPainter =>
  thing((pen, w, h) => at(pen, w / 2, h - 15, 0, () => cushion(pen, 72, 28, colour)))

function key(pen: Pen, x: number, y: number, long: number, colour: string): void {
  draw(pen, curve(x, y + 4, x, y + 10, x, y + long), colour, 2.4)
  draw(pen, curve(x, y + long - 1, x + 2, y + long - 1, x + 5, y + long - 1), colour, 2.4)
  draw(pen, curve(x, y + long - 6, x + 2, y + long - 6, x + 4, y + long - 6), colour, 2)
  put(pen, circle(x, y + 2, 4.4), colour)
  fill(pen, circle(x, y + 2, 1.8), line)
}

/** A key for each room. */
function keyRack(pen: Pen, w: number, h: number): void {
  put(pen, box(6, 10, w - 12, h - 20, 6), timber)
  put(pen, box(12, 16, w - 24, h - 32, 4), shade(timber, 2))
  for (let row = 0; row < 2; row++)
    for (let i = 0; i < 8; i++) {
      const [x, y] = [27 + i * 20, 21 + row * 26]
      fill(pen, circle(x, y, 1.6), brass)
      if ((row * 8 + i) % 5 !== 3) key(pen, x, y, 15 + ((i * 7) % 5), i % 3 ? brass : gold)
    }
}

/** The portrait of a cushion. */
const portrait = (colour: string): StampPainter =>
  thing((pen, w, h) => {
    draw(pen, polygon(w / 2 - 16, 14, w / 2, 2, w / 2 + 16, 14), brass, 2)
    put(pen, box(6, 12, w - 12, h - 16, 4), gold)
    put(pen, box(13, 19, w - 26, h - 30, 2), mix(night, teal, 0.35))
    at(pen, w / 2, h / 2 + 8, 0, () => cushion(pen, w * 0.52, h * 0.34, colour))
    for (const x of [-7, 7]) fill(pen, circle(w / 2 + x, h / 2 + 5, 2, 2.6), line)
  })

const scratched: StampPainter = ({ width, height }) =>
  crisp(
    width * tileSize,
    height * tileSize,
    pen => {
      for (let row = 0; row < 3; row++)
        tallies(pen, 14 + row * 6, 8 + row * 28, [15, 20, 13][row]!, 17, light(quilt, 0.4))
    },
    { outline: false },
  )

function lantern(pen: Pen, w: number): void {
  draw(pen, curve(w / 2, -4, w / 2, 30, w / 2, 74), iron, 3)
  put(pen, polygon(9, 88, 13, 74, 20, 81, 28, 81, 35, 74, 39, 88), wine)
  put(pen, box(12, 88, 24, 30, 8), lamp)
  fill(pen, circle(w / 2, 104, 7, 10), paper)
  put(pen, box(10, 116, 28, 6, 3), wine)
}

/** The landlady's book, cup and lamp. */
function ledger(pen: Pen, w: number, h: number): void {
  for (const x of [24, w - 34])
    put(pen, polygon(x, h - 46, x + 9, h - 46, x + 12, h, x + 2, h), shade(timber))
  put(pen, box(8, h - 56, w - 16, 12, 4), timber)
  at(pen, 52, h - 62, -4, () => {
    put(pen, box(-28, -7, 56, 12, 2), wine)
    put(pen, box(-26, -11, 25, 9, 1), paper)
    put(pen, box(1, -11, 25, 9, 1), paper)
    tallies(pen, -21, -9, 9, 5)
    tallies(pen, 5, -9, 4, 5)
  })
  draw(pen, curve(w - 28, h - 70, w - 16, h - 70, w - 26, h - 62), rose, 3)
  put(pen, box(w - 50, h - 76, 24, 20, 6), rose)
  fill(pen, circle(w - 38, h - 75, 9, 2.6), shade(brass))
}

const rug: StampPainter = ({ width, height }) =>
  crisp(width * tileSize, height * tileSize, pen => {
    const [w, h] = [width * tileSize, height * tileSize]
    put(pen, box(12, h - 7, w - 24, 7, 3), wine)
    for (let x = 26; x < w - 26; x += 22)
      fill(pen, polygon(x, h - 4, x + 7, h - 7, x + 14, h - 4, x + 7, h - 1), gold)
    for (const x of [4, w - 14])
      for (let i = 0; i < 3; i++) fill(pen, box(x, h - 6 + i * 2.2, 10, 1.4), paperShade)
  })

/** Cushions in the foreground, in the dark. */
const front: StampPainter = ({ width, height }) =>
  crisp(width * tileSize, height * tileSize, pen => {
    const h = height * tileSize
    for (const [x, y, size, turn, colour] of [
      [60, 20, 108, -6, rose],
      [166, 16, 100, 8, teal],
      [112, 50, 104, -3, lilac],
    ] as const)
      at(pen, x, h - y, turn, () => cushion(pen, size, size * 0.42, mix(shade(colour, 2), night, 0.45)))
  })

/** What holds the hill up: a post, and a brace to each side. */
function prop(pen: Pen, w: number, h: number): void {
  const wood = mix(timber, earth, 0.35)
  for (const side of [-1, 1])
    put(
      pen,
      polygon(w / 2 + side * 8, 92, w / 2 + side * 66, 14, w / 2 + side * 50, 14, w / 2 + side * 8, 70),
      shade(wood),
    )
  put(pen, box(w / 2 - 13, 0, 26, h + 8, 2), wood)
  pen.fillStyle = light(wood, 0.25)
  pen.fillRect(w / 2 - 11, 0, 3, h)
  pen.fillStyle = shade(wood)
  pen.fillRect(w / 2 + 5, 0, 6, h)
  for (const y of [h * 0.4, h * 0.72]) {
    pen.fillStyle = shade(wood)
    pen.fillRect(w / 2 - 6, y, 9, 2)
  }
  put(pen, box(w / 2 - 78, 0, 156, 18, 3), wood)
}

export const parlourPainters: StampPainters = {
  ground: floor(mask => mask % 2 === 0),
  groundTops: floor(() => true),
  groundInsides: floor(() => false),
  wall,
  glow: halo(lamp, 0.5),
  tally: scratched,
  rug,
  front,
  cushionRose: one(rose),
  cushionTeal: one(teal),
  cushionGold: one(gold),
  portrait: portrait(rose),
  portraitWide: portrait(gold),
  stove: thing(stove),
  door: thing(door),
  heap: thing(heap),
  tower: thing(tower),
  keyRack: thing(keyRack),
  lantern: thing(lantern),
  ledger: thing(ledger),
  prop: thing(prop),
}
