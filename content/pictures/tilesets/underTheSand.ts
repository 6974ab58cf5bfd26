/*
 * Paints the far side of a beach court and the life below the sand. Things above ground go through
 * behindTheCourt, which pales the finished drawing, and the scenes below mostly go through buried.
 * crab and gull are placed by the point their feet stand on, so a caller hands over the height of
 * a plank, floor or seat as y. fans builds one stand for two parties, which bring their own
 * colour, sign and spectators.
 */
import { crisp, dice, over, type Pen } from '../kit/canvas.ts'
import {
  blush,
  brass,
  fade,
  gold,
  light,
  lilac,
  line,
  mix,
  paper,
  paperShade,
  regions,
  shade,
  skin,
  slate,
  stone,
  teal,
  water,
  wine,
} from '../kit/palette.ts'
import { along, at, box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { sizeOf } from './brush.ts'
import { buried, candle, den } from './digging.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { awake, mole, nightcap } from './smallFolk.ts'

const { dark: sand, lit: drySand } = regions.beach
const wood = '#B97A2E'
const red = '#D65C5C'

/** Its feet on the ground at (x, y). `high`: both claws up, for a point. */
function crab(pen: Pen, x: number, y: number, size: number, colour: string, high = false): void {
  for (const side of [-1, 1]) {
    // Three legs on each side start at half the crab's height and end at y. They are drawn before
    // the shell, which hides where they join.
    for (const far of [0.5, 0.8, 1.1])
      draw(pen, along(x + side * size * far, y - size * 0.5, x + side * size * (far + 0.25), y), line, 2)
    // Everything grows with size. For a size of 10 the claws are 9 above the ground, or 19 when
    // high is set, and they reach about 17 to either side, so leave that much room between
    // neighbours.
    const claw = y - size * (high ? 1.9 : 0.9)
    draw(pen, along(x + side * size * 0.8, y - size * 0.6, x + side * size * 1.3, claw), line, 2.6)
    put(pen, circle(x + side * size * 1.35, claw - 2, size * 0.36), colour)
    draw(pen, along(x + side * size * 0.35, y - size, x + side * size * 0.35, y - size * 1.5), line, 1.4)
  }
  put(pen, circle(x, y - size * 0.6, size, size * 0.6), colour)
  fill(pen, circle(x - size * 0.2, y - size * 0.8, size * 0.5, size * 0.2), light(colour, 0.4))
  for (const side of [-1, 1]) awake(pen, x + side * size * 0.35, y - size * 1.55)
}

function gull(pen: Pen, x: number, y: number, turned = false): void {
  pen.save()
  pen.translate(x, y)
  // The mirror comes after the move to (x, y), so the gull turns on the spot over its own feet.
  if (turned) pen.scale(-1, 1)
  for (const dx of [-2, 3]) draw(pen, along(dx, -8, dx, 0), '#E8894A', 1.8)
  put(pen, polygon(-6, -16, -20, -9, -6, -8), slate)
  put(pen, circle(0, -13, 9, 7), '#FFFFFF')
  put(pen, circle(-3, -13, 7, 4, 0.2), stone)
  put(pen, circle(7, -22, 6), '#FFFFFF')
  put(pen, polygon(12, -24, 20, -21, 12, -19), gold)
  awake(pen, 7, -23)
  pen.restore()
}

/** A flag for whoever one is for. */
function pennant(pen: Pen, x: number, y: number, colour: string, sign: (pen: Pen) => void): void {
  draw(pen, along(x, y, x, y - 36), line, 3)
  draw(pen, along(x, y, x, y - 36), wood, 1.6)
  put(pen, polygon(x, y - 36, x + 24, y - 34, x + 20, y - 27, x + 24, y - 19, x, y - 20), colour)
  pen.save()
  // The sign is drawn around (0, 0), which lies here near the middle of the flag. fish and hat
  // keep to within about 10 pixels of it to stay on the cloth.
  pen.translate(x + 10, y - 28)
  sign(pen)
  pen.restore()
}

const fish = (pen: Pen) => {
  fill(pen, circle(-1, 0, 6, 3.4), paper)
  fill(pen, polygon(4, 0, 9, -4, 9, 4), paper)
}
const hat = (pen: Pen) => {
  for (const x of [-4, 0, 4]) fill(pen, circle(x, -2, 3.4), paper)
  fill(pen, box(-5, -1, 10, 6), paper)
}

/** Paler than whoever plays before it. */
export const behindTheCourt =
  (paint: (pen: Pen, w: number, h: number) => void): StampPainter =>
  stamp => {
    const [w, h] = sizeOf(stamp)
    const haze = 0.52
    return crisp(
      w,
      h,
      pen => {
        paint(pen, w, h)
        // The veil has to come after paint, or it would not reach the figures. The outline below
        // is mixed with the same haze, so lines and colours fade by the same amount.
        over(pen, () => fill(pen, box(0, 0, w, h), fade(drySand, haze)))
      },
      { outline: mix(line, drySand, haze) },
    )
  }

/** Behind the court; each half has its own. */
const fans = (colour: string, sign: (pen: Pen) => void, others: (pen: Pen, h: number) => void) =>
  behindTheCourt((pen, w, h) => {
    const plank = (y: number, from: number, to: number) => {
      put(pen, box(from, y, to - from, 6, 2), wood)
      fill(pen, box(from + 2, y + 1, to - from - 4, 1.6), light(wood, 0.4))
    }
    for (const x of [14, w / 2, w - 20]) put(pen, box(x, h - 54, 6, 54), shade(wood))
    pennant(pen, 30, h - 58, colour, sign)
    pennant(pen, w - 52, h - 58, colour, sign)
    // The spectators stand at h - 58 or h - 20, the tops of the two planks. These numbers are
    // repeated in both lists of fans, so moving a plank means changing them there as well.
    others(pen, h)
    plank(h - 58, 6, w - 6)
    plank(h - 20, 2, w - 2)
  })

const fansOfTobrel = fans(wine, fish, (pen, h) => {
  crab(pen, 70, h - 58, 10, red, true)
  gull(pen, 108, h - 58)
  crab(pen, 146, h - 58, 8, '#E8894A')
  crab(pen, 40, h - 20, 9, '#E8894A')
  crab(pen, 92, h - 20, 11, red)
  gull(pen, 140, h - 20, true)
  crab(pen, 196, h - 20, 9, lilac, true)
})

const fansOfZozuz = fans(teal, hat, (pen, h) => {
  gull(pen, 74, h - 58, true)
  crab(pen, 112, h - 58, 10, lilac)
  crab(pen, 150, h - 58, 9, red, true)
  crab(pen, 42, h - 20, 11, red, true)
  crab(pen, 92, h - 20, 8, '#E8894A')
  crab(pen, 138, h - 20, 10, lilac)
  gull(pen, 194, h - 20, true)
  // Hats for three of the crabs above, with x as there and y counted up from the bottom. A crab of
  // size 10 on the upper plank has its eyes at 58 + 15.5 = 73.5, so its hat goes to 78. Moving a
  // crab or changing its size means working this out again.
  for (const [x, y] of [
    [112, 78],
    [42, 42],
    [138, 40],
  ] as const) {
    for (const dx of [-4, 0, 4]) put(pen, circle(x + dx, h - y - 5, 4), paper)
    put(pen, box(x - 5, h - y - 4, 10, 6, 1), paper)
  }
})

/** The umpire sees everything, and says nothing. */
const umpire = behindTheCourt((pen, w, h) => {
  for (const side of [-1, 1]) draw(pen, along(w / 2 + side * 13, 66, w / 2 + side * 26, h), line, 7)
  for (const side of [-1, 1]) draw(pen, along(w / 2 + side * 13, 66, w / 2 + side * 26, h), wood, 4)
  for (const y of [90, 114, 138, 162]) {
    // The rungs widen with the legs, which stand 13 from the middle at y = 66 and 26 at the
    // ground. With h = 210 the rung at 138 is halfway down, so half is 19.5.
    const half = 13 + ((y - 66) / (h - 66)) * 13
    put(pen, box(w / 2 - half, y, half * 2, 5, 1), wood)
  }
  put(pen, box(w / 2 - 22, 60, 44, 7, 2), wood)
  gull(pen, w / 2 - 2, 60)
  // The cap sits on the gull's head, which is 5 right of the middle and 22 above the seat. It must
  // follow if the gull moves.
  put(pen, box(w / 2, 34, 12, 4, 2), wine)
})

/** Ground water, and who swims in it. */
const groundWater: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  const wet = mix('#6FA8BC', sand, 0.25)
  return crisp(
    w,
    h,
    pen => {
      // Four long waves and nine short ones fit the width exactly, so the surface is at 16 on both
      // edges and pieces side by side meet. In between it stays from 10 to 22.
      const surface = (x: number) =>
        16 + Math.sin((x / w) * Math.PI * 8) * 4 + Math.sin((x / w) * Math.PI * 18) * 2
      for (const [down, colour] of [
        [0, mix(sand, wet, 0.55)],
        [9, wet],
      ] as const) {
        // The damp sand is filled first and the water again 9 lower, which leaves a wet band along
        // the top. fill closes the path from the last corner back to the first.
        pen.beginPath()
        pen.moveTo(0, h)
        for (let x = 0; x <= w; x += 4) pen.lineTo(x, surface(x) + down)
        pen.lineTo(w, h)
        pen.fillStyle = colour
        pen.fill()
      }
      const chance = dice(31)
      for (let i = 0; i < 44; i++) {
        // Streaks start at 34, below the deepest the water's edge can lie, 22 + 9 = 31. The
        // longest is 22, so even the one furthest right ends 2 before the edge.
        const [x, y] = [6 + chance() * (w - 30), 34 + chance() * (h - 40)]
        fill(pen, box(x, y, 8 + chance() * 14, 1.6, 1), mix(wet, water, 0.4))
      }
      for (let i = 0; i < 16; i++)
        fill(pen, circle(10 + chance() * (w - 20), 32 + chance() * (h - 40), 2), light(wet, 0.3))
    },
    { outline: false },
  )
}

/** A crab that can't choose which house to wear. */
const shellShop = buried((pen, w, h) => {
  den(pen, sand, [w / 2, 50, w - 12, 84], 52, h - 12, () => {
    // The same height that den was given as its floor. The teapot, the crab and the candle stand
    // on it, so the two must change together.
    const floor = h - 12
    // y is the shelf a shell rests on: its middle lies 0.7 of its size above that, and its height
    // is nearly the same again.
    const spiral = (x: number, y: number, size: number, colour: string) => {
      put(pen, circle(x, y - size * 0.7, size, size * 0.75), colour)
      draw(pen, circle(x + size * 0.1, y - size * 0.7, size * 0.5, size * 0.38), shade(colour), 1.8)
      fill(pen, circle(x + size * 0.2, y - size * 0.7, size * 0.16), shade(colour))
    }
    put(pen, box(28, 46, 92, 4, 1), wood)
    spiral(42, 46, 11, blush)
    spiral(70, 46, 13, gold)
    spiral(100, 46, 10, lilac)
    // a teapot also fits
    put(pen, circle(46, floor - 10, 14, 10), teal)
    put(pen, polygon(57, floor - 10, 68, floor - 20, 70, floor - 16, 60, floor - 4), teal)
    put(pen, box(40, floor - 24, 12, 5, 2), teal)
    put(pen, box(146, 30, 34, floor - 34, 4), brass)
    fill(pen, box(150, 34, 26, floor - 42), light(water, 0.5))
    // bare, and a little shy
    crab(pen, 114, floor, 12, '#F2A58A')
    // The crab's image in the glass: smaller, tinted with water, in the middle of the pane at 163,
    // and with its feet at the pane's lower edge, floor - 8.
    crab(pen, 163, floor - 8, 9, mix('#F2A58A', water, 0.3))
    candle(pen, 204, floor)
  })
})

/** A ship that missed the sea. Below deck somebody still keeps watch. */
const landedShip = buried((pen, w, h) => {
  const hull: Shape = pen => {
    pen.beginPath()
    pen.moveTo(14, 34)
    pen.quadraticCurveTo(30, h - 8, 84, h - 6)
    pen.lineTo(w - 70, h - 6)
    pen.quadraticCurveTo(w - 26, h - 14, w - 8, 22)
    pen.lineTo(w - 60, 36)
    pen.closePath()
  }
  // The whole ship leans as one, because all of it is drawn inside this call. The mast comes
  // before the hull, which hides its foot.
  at(pen, 0, 4, 2, () => {
    draw(pen, along(122, 36, 118, 2), line, 9)
    draw(pen, along(122, 36, 118, 2), wood, 6)
    put(pen, hull, wood)
    inside(pen, hull, () => {
      for (let y = 46; y < h; y += 13) draw(pen, curve(0, y - 8, w / 2, y + 6, w, y - 10), shade(wood), 2)
    })
    const hold = box(58, 46, w - 142, 38, 6)
    put(pen, hold, shade(wood, 3))
    inside(pen, hold, () => {
      // The watchman stands at 86, while the hold ends at 84, so the clip trims his lowest edge.
      // His spyglass comes after him and lies in front.
      mole(pen, { x: 94, y: 86 })
      draw(pen, along(106, 62, 128, 56), line, 8)
      draw(pen, along(106, 62, 128, 56), brass, 5)
      put(pen, box(148, 66, 20, 18, 2), wine)
      // 158 and 66 are the middle and the top of the chest drawn just before, so the candle stands
      // on it.
      candle(pen, 158, 66)
    })
    for (const x of [34, w - 54]) {
      put(pen, circle(x, 56, 8), brass)
      fill(pen, circle(x, 56, 5), shade(wood, 3))
    }
  })
})

/** Three clams in one bed. The one in the middle has the sand in it. */
const clamBed = buried((pen, _w, h) => {
  for (const [i, x] of [26, 70, 114].entries()) {
    const colour = [blush, paperShade, lilac][i]!
    put(pen, circle(x, h - 12, 19, 9), shade(colour))
    fill(pen, circle(x, h - 18, 15, 7), shade(wine))
    awake(pen, x - 5, h - 18)
    awake(pen, x + 5, h - 18)
    // The lid comes after the dark opening and covers its upper part. The eyes, 2 below the lid's
    // edge, look out from under it.
    const lid = curve(x - 20, h - 20, x, h - 52, x + 20, h - 20)
    put(pen, lid, colour)
    for (const dx of [-9, 0, 9])
      draw(pen, along(x + dx * 1.3, h - 22, x + dx * 0.5, h - 33), shade(colour), 1.6)
    // The middle clam, i = 1, goes without a nightcap. The first has 0, which counts as false, and
    // gets wine; the last has 2 and gets teal.
    if (i !== 1) nightcap(pen, x, h - 36, 12, i ? teal : wine)
  }
})

/** Only for a minute, they said. */
const forgottenUncle = buried((pen, w, h) => {
  const x = w / 2
  put(pen, polygon(x - 17, 30, x + 17, 30, x + 12, h - 34, x - 12, h - 34), mix(red, paper, 0.2))
  for (let y = 36; y < h - 40; y += 11) fill(pen, box(x - 15, y, 30, 5), paper)
  for (const side of [-1, 1]) {
    draw(pen, curve(x + side * 17, 36, x + side * 27, 58, x + side * 14, 66), skin, 6)
    // Each leg is 8 wide, so taking off 4 centres it 7 from the middle: x - 11 to x - 3 on the
    // left, x + 3 to x + 11 on the right.
    put(pen, box(x + side * 7 - 4, h - 36, 8, 26, 3), skin)
    put(pen, circle(x + side * 9, h - 9, 8, 4.4), skin)
  }
  crab(pen, x + 34, h - 4, 7, red, true)
})

export const sandPainters: StampPainters = {
  fansOfTobrel,
  fansOfZozuz,
  umpire,
  groundWater,
  shellShop,
  landedShip,
  clamBed,
  forgottenUncle,
  // what one sees of him from above
  uncleAbove: behindTheCourt((pen, w, h) => {
    const x = w / 2
    // The mound is laid first and the head over it, so he seems to stick out of the sand. Like
    // forgottenUncle he is centred on w / 2, so stamps of equal width placed one above the other
    // line up.
    put(pen, circle(x, h - 2, 26, 8), drySand, shade(sand))
    put(pen, circle(x, h - 14, 12, 12), skin)
    put(pen, polygon(x - 15, h - 21, x - 9, h - 33, x + 9, h - 33, x + 15, h - 21), paper)
    for (const side of [-1, 1]) {
      put(pen, circle(x + side * 15, h - 20, 3), paper)
      // The dark glasses: two boxes 8 wide, from x - 9 to x - 1 and from x + 1 to x + 9, with 2
      // pixels left for the nose.
      put(pen, box(x + side * 5 - 4, h - 17, 8, 5, 2), line)
    }
    draw(pen, along(x - 3, h - 7, x + 3, h - 7), wine, 1.6)
  }),
}
