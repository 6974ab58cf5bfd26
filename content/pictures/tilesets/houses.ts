/*
 * Paints whole houses from a plan and a look, and exports the single parts for use elsewhere. The
 * call to house turns the stamp's tiles into pixels, lets partsOf work out where everything goes,
 * and paints from back to front: chimney, wall, timber, windows, door, front, awning, roof. A tone
 * function made from the region is passed down to the parts, and a colour that doesn't go through
 * it keeps its full strength.
 */
import { crisp, dice, type Pen } from '../kit/canvas.ts'
import {
  blush,
  deep,
  gold,
  leaf,
  light,
  line,
  mix,
  moss,
  paper,
  paperShade,
  type Region,
  rose,
  shade,
  slate,
  stone,
  water,
} from '../kit/palette.ts'
import { box, circle, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import type { StampPainter } from './draw.ts'
import { type HouseParts, type HousePlan, partsOf } from './housePlans.ts'

const unit = tileSize
/**
 * Has to equal the constant of the same name in housePlans.ts, which places the ridge at twice
 * this value; the roof below is drawn from y 22 with its ridge 22 px lower, so both come to 44.
 */
const wall = 22
export const wood = '#C98B5E'
export const darkWood = '#7E4F3E'

/** What the heroine only walks past is a third nearer to the haze than what she stands on. */
export const backdrop = (region: Region) => (colour: string) => mix(colour, region.far, 0.22)
export type Tone = (colour: string) => string

/** Rows of rounded shingles. */
export function shingles(pen: Pen, shape: Shape, colour: string, top: number, bottom: number, width: number) {
  // Takes a colour that has already been toned, as there is no tone parameter here.
  put(pen, shape, colour)
  inside(pen, shape, () => {
    const dark = shade(colour)
    const bright = light(colour, 0.22)
    for (let row = 0; top + row * 12 < bottom + 12; row++) {
      const y = top + row * 12
      // Odd rows shift by 8, half a shingle. Here width is the right-hand limit counted from x 0,
      // not the width of the shape, so a roof has to pass x + width.
      for (let x = (row % 2) * 8 - 8; x < width + 8; x += 16) {
        pen.strokeStyle = dark
        pen.lineWidth = 1.5
        pen.beginPath()
        pen.arc(x + 8, y, 8, 0.15, Math.PI - 0.15)
        pen.stroke()
        // A fixed pattern instead of chance, so a roof looks the same each time: in row 0 the
        // shingle at x 8 gives 56 % 11 = 1 and is bright, the one at x 24 gives 3 and isn't.
        if ((x * 7 + row * 5) % 11 < 2) {
          pen.fillStyle = bright
          pen.beginPath()
          pen.arc(x + 8, y, 6.5, 0, Math.PI)
          pen.fill()
        }
      }
    }
  })
}

export function plaster(pen: Pen, x: number, y: number, width: number, height: number, tone: Tone, seed = 3) {
  const chance = dice(seed)
  const wall = box(x, y, width, height)
  put(pen, wall, tone('#FBE3BE'))
  inside(pen, wall, () => {
    pen.fillStyle = tone(paperShade)
    pen.fillRect(x + width - 10, y, 10, height)
    pen.fillRect(x, y, width, 8)
    for (let i = 0; i < width / 40; i++) {
      const left = x + 8 + chance() * (width - 34)
      // The margins keep each group of bricks, 19 px wide and 10 px high, inside the wall and
      // above the footing. They count on a wall wider than 34 and higher than 50 px.
      const top = y + 16 + chance() * (height - 50)
      for (const [dx, dy, wide] of [
        [0, 0, 10],
        [12, 0, 7],
        [4, 6, 11],
      ] as const) {
        pen.fillStyle = tone(wood)
        pen.fillRect(left + dx, top + dy, wide, 4)
      }
    }
    // footing of rounded stones
    for (let at = x - 4; at < x + width; at += 17) {
      // Outside the clip on purpose of the shape: the stones begin 4 px left of the wall and reach
      // 3 px below it.
      put(pen, box(at, y + height - 11, 15, 14, 4), tone(stone), tone(slate))
      pen.fillStyle = tone(light(stone, 0.3))
      pen.fillRect(at + 3, y + height - 9, 7, 1.6)
    }
  })
}

export function beam(pen: Pen, x1: number, y1: number, x2: number, y2: number, tone: Tone, thick = 7) {
  // Flat ends make outline and wood stop at the same point; round ones would run past it.
  pen.lineCap = 'butt'
  // The wider dark line goes first and shows 1 px on both sides of the wood.
  for (const [width, colour] of [
    [thick + 2, line],
    [thick, darkWood],
  ] as const) {
    pen.strokeStyle = tone(colour)
    pen.lineWidth = width
    pen.beginPath()
    pen.moveTo(x1, y1)
    pen.lineTo(x2, y2)
    pen.stroke()
  }
  // Sets the cap to round whatever it was before, so a caller who needs another one must set it
  // again.
  pen.lineCap = 'round'
}

/** Round windows are eyes: lit, barred by a cross, with lids for shutters. */
export function roundWindow(pen: Pen, x: number, y: number, radius: number, tone: Tone, lit = true) {
  put(pen, circle(x, y, radius + 4), tone(darkWood), tone(line))
  // Lit glass skips the tone and so shines through the haze, while dark glass fades with the
  // house.
  put(pen, circle(x, y, radius), lit ? '#FFE08A' : tone(deep), tone(line))
  inside(pen, circle(x, y, radius), () => {
    pen.fillStyle = lit ? '#FFF4D6' : tone(water)
    pen.beginPath()
    pen.ellipse(x - radius * 0.35, y - radius * 0.35, radius * 0.5, radius * 0.38, -0.6, 0, 7)
    pen.fill()
    // The cross comes after the glint, so the bars lie in front of the glass.
    pen.fillStyle = tone(darkWood)
    pen.fillRect(x - 1.2, y - radius, 2.4, radius * 2)
    pen.fillRect(x - radius, y - 1.2, radius * 2, 2.4)
  })
}

export function flowerBox(pen: Pen, x: number, y: number, width: number, tone: Tone) {
  const colours = [rose, paper, gold, blush]
  // A tuft every 7 px: a box 46 px wide gets seven, the last centred on its right edge.
  for (let i = 0; i * 7 < width - 2; i++) {
    put(pen, circle(x + 4 + i * 7, y - 3, 4.4), tone(i % 2 ? leaf : moss), false)
    pen.fillStyle = colours[i % 4]!
    pen.beginPath()
    pen.arc(x + 4 + i * 7, y - 5 - (i % 2) * 2, 2.3, 0, 7)
    pen.fill()
  }
  // Comes last to hide the lower ends of the tufts, which reach 1.4 px into the box.
  put(pen, box(x, y, width, 8, 2), tone(wood), tone(line))
}

export function doorway(
  pen: Pen,
  x: number,
  ground: number,
  width: number,
  height: number,
  colour: string,
  tone: Tone,
) {
  // Grows to the sides and upwards while the foot stays on the ground. The round top takes width /
  // 2 of the height: a door of 38 by 74 is straight for 55 px, and one lower than 19 px would turn
  // its sides inside out.
  const arch =
    (grow: number): Shape =>
    p => {
      p.beginPath()
      p.moveTo(x - width / 2 - grow, ground)
      p.lineTo(x - width / 2 - grow, ground - height + width / 2)
      p.arc(x, ground - height + width / 2, width / 2 + grow, Math.PI, 0)
      p.lineTo(x + width / 2 + grow, ground)
      p.closePath()
    }
  put(pen, arch(5), tone(stone), tone(line))
  put(pen, arch(0), tone(colour), tone(line))
  inside(pen, arch(0), () => {
    pen.fillStyle = tone(shade(colour))
    for (let at = x - width / 2 + 8; at < x + width / 2; at += 9)
      pen.fillRect(at, ground - height, 1.5, height)
    pen.fillRect(x + width / 2 - 4, ground - height, 4, height)
  })
  put(pen, circle(x, ground - height + width * 0.55, width * 0.17), '#FFE08A', tone(line))
  put(pen, circle(x + width * 0.3, ground - height * 0.4, 2), gold, tone(line))
  // the flap, for the owners of the house
  put(pen, box(x - 6, ground - 13, 12, 12, 5), tone(shade(colour, 2)), tone(line))
}

/** A gable with the ears of a cat. */
const catRoof = (x: number, top: number, width: number, height: number): Shape => {
  // An ear grows with the roof up to 34 px, which it reaches at a width of about 227. Between the
  // ears the ridge runs level, 22 px below their tips.
  const slope = width * 0.09
  const ear = Math.min(34, width * 0.15)
  return polygon(
    [x, top + height],
    [x + slope * 0.8, top + 26],
    [x + slope + ear * 0.35, top],
    [x + slope + ear * 1.35, top + 22],
    [x + width - slope - ear * 1.35, top + 22],
    [x + width - slope - ear * 0.35, top],
    [x + width - slope * 0.8, top + 26],
    [x + width, top + height],
  )
}

export function roofOn(
  pen: Pen,
  x: number,
  top: number,
  width: number,
  height: number,
  colour: string,
  tone: Tone,
) {
  const shape = catRoof(x, top, width, height)
  shingles(pen, shape, tone(colour), top + 34, top + height, x + width)
  // The same two sums as in catRoof; if they differ, the pink slips out of the ears.
  const slope = width * 0.09
  const ear = Math.min(34, width * 0.15)
  for (const [left, turn] of [
    [x + slope, 1],
    [x + width - slope, -1],
  ] as const)
    put(
      pen,
      polygon(
        [left + turn * ear * 0.32, top + 22],
        [left + turn * ear * 0.42, top + 9],
        [left + turn * ear * 0.95, top + 21],
      ),
      tone(blush),
      false,
    )
  // Covers the lower edge of the shingles and sticks out 3 px on both sides.
  put(pen, box(x - 3, top + height - 5, width + 6, 8, 3), tone(darkWood), tone(line))
}

export function chimney(pen: Pen, x: number, y: number, tone: Tone) {
  put(pen, box(x, y, 20, 40), tone('#B86A5A'), tone(line))
  for (let row = 0; row < 4; row++) {
    pen.fillStyle = tone(shade('#B86A5A'))
    pen.fillRect(x, y + 7 + row * 8, 20, 1.4)
    pen.fillRect(x + (row % 2 ? 6 : 13), y + row * 8, 1.4, 8)
  }
  put(pen, box(x - 3, y - 4, 26, 7, 2), tone(stone), tone(line))
}

/** What makes one house another than its neighbour; `plan` says where everything is. */
export interface HouseLook {
  plan: HousePlan
  roof: string
  door: string
  /**
   * Colour of the cloth. It is hung only if the plan has an awning too.
   */
  awning?: string
  /**
   * Decides where bricks show through the plaster; without it plaster falls back to 3.
   */
  seed?: number
  /** Hangs and stands before the front. */
  front?(pen: Pen, tone: Tone, parts: HouseParts, width: number, height: number): void
}

function frame(
  pen: Pen,
  { eaves, storey }: HouseParts,
  floors: number,
  width: number,
  height: number,
  tone: Tone,
) {
  beam(pen, wall + 3, eaves, wall + 3, height, tone)
  beam(pen, width - wall - 3, eaves, width - wall - 3, height, tone)
  for (let floor = 1; floor < floors; floor++)
    beam(pen, wall, eaves + storey * floor, width - wall, eaves + storey * floor, tone)
  // Only taller houses get slanting braces, and these stand in the top floor.
  if (floors === 1) return
  beam(pen, wall + 6, eaves + storey, wall + 34, eaves + 6, tone, 5)
  beam(pen, width - wall - 6, eaves + storey, width - wall - 34, eaves + 6, tone, 5)
}

function cloth(pen: Pen, width: number, y: number, colour: string, tone: Tone) {
  const wide = width - 40
  const shape = polygon(28, y, width - 28, y, width - 18, y + 22, 18, y + 22)
  put(pen, shape, tone(paper), tone(line))
  for (let i = 0; i < 12; i++) {
    const left = 20 + (i * wide) / 12
    // The clip cuts the outer strips along the slanting sides. Odd strips are left out, since the
    // paper beneath already shows there. With a width of 160 each strip is 10 px wide.
    if (i % 2 === 0) inside(pen, shape, () => put(pen, box(left, y, wide / 12, 24), tone(colour), false))
    // Scallops hang below the cloth and therefore have to be painted without the clip.
    put(pen, circle(left + wide / 24, y + 22, wide / 24, 6), tone(i % 2 ? paper : colour), false)
  }
}

export const house =
  (look: HouseLook): StampPainter =>
  (stamp, region) => {
    const width = stamp.width * unit
    const height = stamp.height * unit
    const tone = backdrop(region)
    const parts = partsOf(look.plan, width, height)
    const { eaves, storey, door, windows, boxes, awning } = parts
    return crisp(width, height, pen => {
      // Goes first because its foot, at y 46, has to vanish behind the roof.
      chimney(pen, width * 0.7, 6, tone)
      // Starts 12 px above the eaves, so that no gap opens under the roof, and still ends at the
      // lower edge of the stamp.
      plaster(pen, wall, eaves - 12, width - wall * 2, height - eaves + 12, tone, look.seed)
      frame(pen, parts, look.plan.floors ?? 1, width, height, tone)
      windows.forEach(({ x, y, radius, lit }, i) => {
        roundWindow(pen, x, y, radius, tone, lit)
        // partsOf makes one box for each window in the same order, so the index fits both.
        flowerBox(pen, boxes[i]!.x, boxes[i]!.y, boxes[i]!.width, tone)
      })
      // The door grows with the storey up to 74 px: a storey of 80 gives 65.6, and from about 90
      // on it stays the same.
      doorway(pen, door, height, 38, Math.min(74, storey * 0.82), look.door, tone)
      // Whatever a look adds here covers windows and door, but is itself covered by awning and
      // roof.
      look.front?.(pen, tone, parts, width, height)
      if (awning && look.awning) cloth(pen, width, awning.y, look.awning, tone)
      roofOn(pen, 4, 22, width - 8, eaves - 22, look.roof, tone)
      // Sits in the gable, so it has to follow the roof. It is always lit, as no value is passed
      // for that.
      roundWindow(pen, width / 2, 22 + (eaves - 22) * 0.62, Math.min(11, width * 0.048), tone)
    })
  }
