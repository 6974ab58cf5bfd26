/*
 * Draws a girl with a fish for a sword, and her dream double, as canvas shapes in small local
 * units where -x lies behind her and +y points down. One builder takes a look, made of colours and
 * a function for the weapon, and returns a figure whose drawing methods close over it; the pose
 * passed in decides what hangs, swings or is left out. Where a shape has an outline, that is laid
 * down first and a little larger, and the coloured shape then covers its middle.
 */
import { over, type Pen } from '../kit/canvas.ts'
import { otherSelfsColours as dream } from '../kit/otherSelf.ts'
import {
  deep,
  gold,
  light,
  line,
  mix,
  paper,
  paperShade,
  rose,
  shade,
  skin,
  skinShade,
  water,
  wine,
} from '../kit/palette.ts'
import { radians } from '../kit/shapes.ts'
import { type Figure, heroic } from './body.ts'
import { spreadCloth } from './cloth.ts'
import { drawFace } from './face.ts'

/** The fish that is her sword: held by the tail, nose away from the hand. */
export function fish(pen: Pen, length: number) {
  const body = water
  const half = length * 0.17
  pen.fillStyle = shade(body)
  pen.beginPath()
  pen.moveTo(0, length * 0.1)
  pen.lineTo(-half * 1.15, -length * 0.17)
  pen.lineTo(0, -length * 0.07)
  pen.lineTo(half * 1.15, -length * 0.17)
  pen.closePath()
  pen.fill()
  const outline = () => {
    pen.beginPath()
    pen.moveTo(0, length * 0.02)
    pen.bezierCurveTo(-half * 1.7, length * 0.34, -half * 1.2, length * 0.85, 0, length)
    pen.bezierCurveTo(half * 1.2, length * 0.85, half * 1.7, length * 0.34, 0, length * 0.02)
  }
  outline()
  pen.fillStyle = body
  pen.fill()
  // The clip trims the two stripes to the body's outline, so they can be plain rectangles;
  // restoring lifts it again before the fin, which reaches beyond the body to 1.9 times half.
  pen.save()
  outline()
  pen.clip()
  pen.fillStyle = paper
  pen.fillRect(-half * 2, 0, half * 1.5, length)
  pen.fillStyle = shade(body)
  pen.fillRect(half * 0.55, 0, half, length)
  pen.restore()
  pen.fillStyle = shade(body, 2)
  pen.beginPath()
  pen.moveTo(half * 0.8, length * 0.36)
  pen.lineTo(half * 1.9, length * 0.5)
  pen.lineTo(half * 0.9, length * 0.62)
  pen.fill()
  pen.fillStyle = line
  pen.fillRect(-0.2, length * 0.76, 1.7, 1.7)
}

/** A ribbon that hangs from (x, y) down the back: two links, the second one turns further. */
function ribbon(
  pen: Pen,
  x: number,
  y: number,
  angle: number,
  lengths: number[],
  width: number,
  colour: string,
) {
  // At 0 degrees a link hangs straight down, at 90 it points straight back. With the scarf's
  // default of 8 the first link of 5 goes from (-4, -0.5) to about (-4.7, 4.5), the second one of
  // 5.5, at 24 degrees, to about (-6.9, 9.5).
  const points: [number, number][] = [[x, y]]
  let turn = angle
  for (const length of lengths) {
    const [px, py] = points.at(-1)!
    points.push([px - Math.sin(radians(turn)) * length, py + Math.cos(radians(turn)) * length])
    // Past 90 degrees the turn goes the other way, so a ribbon blown upwards bends back towards
    // level: 100 is followed by 84.
    turn += (turn > 90 ? -1 : 1) * 16
  }
  const draw = (tone: string, extra: number) => {
    pen.strokeStyle = tone
    pen.lineWidth = width + extra
    pen.beginPath()
    for (const point of points) pen.lineTo(...point)
    pen.stroke()
  }
  over(pen, () => draw(line, 1.9))
  draw(colour, 0)
  return points
}

function skirt(pen: Pen) {
  pen.beginPath()
  pen.moveTo(-4, -12.5)
  pen.lineTo(4, -12.5)
  pen.quadraticCurveTo(4.6, -5, 8, 3)
  pen.quadraticCurveTo(0, 5.4, -8, 3)
  pen.quadraticCurveTo(-4.8, -5, -4, -12.5)
  pen.closePath()
}

/** What Tobrel and whoever looks like her differ in. */
interface GirlLook {
  hair: string
  skin: string
  skinShade: string
  iris: string
  dress: string
  apron: string
  apronShade: string
  scarf: string
  shoes: string
  /**
   * Draws from the grip at the origin towards +y; both the back and the hand rely on that and ask
   * for a length of 27.
   */
  fish(pen: Pen, length: number): void
}

const girl = (look: GirlLook): Figure => ({
  measures: heroic,
  sleeve: look.dress,
  hand: look.skin,
  leg: look.apronShade,
  shoe: look.shoes,
  behind(pen, pose) {
    // slung across the back, tail out for the hand to find
    if (pose.held !== undefined || pose.ridden) return
    pen.save()
    if (pose.tuck) pen.translate(-9.5, 3)
    else pen.translate(-14.5, 1.5)
    // The nose at (0, 27) lands at about (-3, -23) when turned by 205 degrees, so the fish points
    // up behind her and its tail stays low.
    pen.rotate(radians(pose.tuck ? 188 : 205))
    look.fish(pen, 27)
    pen.restore()
  },
  trunk(pen) {
    skirt(pen)
    // The stroke here and the fill below both use the path that skirt has just traced, so nothing
    // in between may begin a new one.
    over(pen, () => {
      pen.strokeStyle = line
      pen.lineWidth = 1.9
      pen.stroke()
    })
    pen.fillStyle = look.dress
    pen.fill()
    pen.save()
    skirt(pen)
    pen.clip()
    pen.fillStyle = shade(look.dress)
    pen.fillRect(-10, -14, 4.6, 20)
    // apron: bib, ties, pocket
    pen.fillStyle = look.apron
    pen.beginPath()
    pen.moveTo(-1, -11)
    pen.lineTo(4, -11)
    pen.lineTo(5, -5)
    pen.lineTo(8, 2.2)
    pen.quadraticCurveTo(2, 3.6, -4, 2.4)
    pen.lineTo(-2, -5)
    pen.closePath()
    pen.fill()
    pen.fillStyle = look.apronShade
    pen.fillRect(-8, -5.6, 16, 1.2)
    pen.fillRect(-4.5, 1, 14, 1.4)
    pen.fillStyle = look.hair
    pen.fillRect(2, -2.6, 3, 2)
    pen.restore()
  },
  // both ends of the scarf in her hands, the rest full of wind
  canopy: (pen, pose) => spreadCloth(pen, pose, look.scarf),
  neck(pen, pose) {
    // With the canopy up the scarf serves as its cloth, so no loose end hangs down her back; the
    // band round her neck stays.
    if (!pose.canopy) ribbon(pen, -4, -0.5, pose.scarf ?? 8, [5, 5.5], 3.4, look.scarf)
    over(pen, () => {
      pen.fillStyle = line
      pen.beginPath()
      pen.roundRect(-6.2, -3.6, 12.6, 6.4, 3.2)
      pen.fill()
    })
    pen.fillStyle = look.scarf
    pen.beginPath()
    pen.roundRect(-5.4, -2.8, 11, 4.8, 2.4)
    pen.fill()
    pen.fillStyle = mix(look.scarf, look.hair, 0.35)
    pen.fillRect(-3, -2.4, 6, 1)
  },
  headBehind(pen, pose) {
    const points = ribbon(pen, -6.5, -5, (pose.plait ?? 12) + 18, [4, 4], 4.6, look.hair)
    // Two lengths give three points, the start included, so index 2 is the plait's end; the gold
    // band sits halfway along the second link.
    const [x, y] = points[2]!
    pen.fillStyle = gold
    pen.beginPath()
    // An end angle of 7 is more than a full turn, about 6.28, and so closes the circle.
    pen.arc((x + points[1]![0]) / 2, (y + points[1]![1]) / 2, 2, 0, 7)
    pen.fill()
  },
  head(pen, pose) {
    const skull = (grow: number) => {
      pen.beginPath()
      pen.ellipse(0, -8.6, 9 + grow, 8.6 + grow, 0, 0, 7)
    }
    over(pen, () => {
      skull(0.95)
      pen.fillStyle = line
      pen.fill()
    })
    skull(0)
    pen.fillStyle = look.hair
    pen.fill()
    // The face reaches to x = 11 and the fringe up to y = -18, both outside a skull that ends at 9
    // and -17.2; the clip cuts them to the round head.
    pen.save()
    skull(0)
    pen.clip()
    pen.fillStyle = shade(look.hair)
    pen.beginPath()
    pen.ellipse(-9, -3, 6, 9, 0.3, 0, 7)
    pen.fill()
    // face
    pen.fillStyle = look.skin
    pen.beginPath()
    pen.ellipse(2.6, -5.4, 8.4, 7, 0, 0, 7)
    pen.fill()
    // fringe: swept locks, parted over the near eye
    const fringe = (drop: number) => {
      pen.beginPath()
      pen.moveTo(-10, -18)
      pen.lineTo(13, -18)
      pen.lineTo(11, -8 + drop)
      pen.quadraticCurveTo(8, -8.6 + drop, 6.6, -11.4 + drop)
      pen.quadraticCurveTo(4.6, -8.6 + drop, 0.4, -8.6 + drop)
      pen.quadraticCurveTo(0.6, -10, 1.2, -11.2 + drop)
      pen.quadraticCurveTo(-2, -8.6, -3.2, -4.6 + drop)
      pen.quadraticCurveTo(-3.4, -1.6, -4.6, 0 + drop)
      pen.lineTo(-10, -1)
      pen.closePath()
      pen.fill()
    }
    // The same fringe one unit lower in the darker skin tone leaves a thin shadow under the tips
    // of the hair.
    pen.fillStyle = look.skinShade
    fringe(1)
    pen.fillStyle = look.hair
    fringe(0)
    pen.fillStyle = shade(look.hair)
    pen.beginPath()
    pen.ellipse(-9.5, -2.5, 4.6, 6, 0.4, 0, 7)
    pen.fill()
    pen.fillStyle = light(look.hair, 0.45)
    pen.beginPath()
    pen.ellipse(-1.5, -13.8, 5, 1.2, -0.22, 0, 7)
    pen.fill()
    pen.restore()
    // one lock that never lies down
    pen.strokeStyle = look.hair
    pen.lineWidth = 1.7
    pen.beginPath()
    pen.moveTo(0, -16.5)
    pen.quadraticCurveTo(1, -20, 4.4, -19.6)
    pen.stroke()
    drawFace(pen, pose, { x: -1, y: -7.6, iris: look.iris, mouthY: 5 })
  },
  held: pen => look.fish(pen, 27),
})

export const tobrel = girl({
  hair: rose,
  skin,
  skinShade,
  iris: wine,
  dress: deep,
  apron: paper,
  apronShade: paperShade,
  scarf: wine,
  shoes: wine,
  fish,
})

/** The bones of a fish: the sword of her other self. */
function bones(pen: Pen, length: number) {
  // Spine, ribs and tail are one path, stroked wide and dark, then narrow and pale, so the
  // crossings show no dark seams. The widths of the ribs do not scale with the length.
  const spine = (width: number, colour: string) => {
    pen.strokeStyle = colour
    pen.lineWidth = width
    pen.beginPath()
    pen.moveTo(0, -length * 0.1)
    pen.lineTo(0, length * 0.76)
    for (const [at, half] of [
      [0.16, 2.6],
      [0.3, 4],
      [0.44, 4.4],
      [0.58, 3.6],
    ] as const) {
      pen.moveTo(-half, length * (at - 0.05))
      pen.lineTo(0, length * at)
      pen.lineTo(half, length * (at - 0.05))
    }
    pen.moveTo(-3.6, -length * 0.17)
    pen.lineTo(0, -length * 0.04)
    pen.lineTo(3.6, -length * 0.17)
    pen.stroke()
  }
  spine(3.2, line)
  spine(1.5, dream.bone)
  const skull = (grow: number) => {
    pen.beginPath()
    pen.ellipse(0, length * 0.84, 3.6 + grow, 4.4 + grow, 0, 0, 7)
    pen.fill()
  }
  pen.fillStyle = line
  skull(0.9)
  pen.fillStyle = dream.bone
  skull(0)
  pen.fillStyle = dream.rose
  pen.fillRect(-0.4, length * 0.8, 2, 2)
}

/** Her other self, as Tobrel meets her in a dream. */
export const otherSelf = girl({
  hair: dream.violet,
  skin: dream.skin,
  skinShade: dream.skinShade,
  iris: dream.rose,
  dress: dream.dusk,
  apron: dream.apron,
  apronShade: dream.apronShade,
  scarf: dream.rose,
  shoes: dream.rose,
  fish: bones,
})
