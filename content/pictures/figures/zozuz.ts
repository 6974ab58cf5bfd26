/*
 * Draws a cook with a ponytail, a tall hat and a pan. One builder takes a look, made of colours
 * plus functions for hat and face, and returns a figure whose methods close over it, so another
 * look gives another cook of the same build. The pose chooses what is in the hand and whether the
 * pan rides on the back. Outlined shapes are passed as path functions, because the same path is
 * traced once for the dark rim, again for the fill, and in some cases a third time to clip the
 * shading.
 */
import { over, type Pen } from '../kit/canvas.ts'
import { gold, light, line, mix, paper, paperShade, rose, shade, skin, teal } from '../kit/palette.ts'
import { box, circle, fill, polygon, put } from '../kit/shapes.ts'
import { type Figure, heroic } from './body.ts'
import { spreadCloth } from './cloth.ts'
import { drawFace } from './face.ts'
import type { Pose } from './poses.ts'

/** What differs between her and what she dreams. */
export interface CooksLook {
  hair: string
  skin: string
  coat: string
  coatShade: string
  trousers: string
  shoe: string
  scarf: string
  hat(pen: Pen, look: CooksLook): void
  face(pen: Pen, pose: Pose): void
}

/**
 * The stroke of 1.9 lies half inside the shape, where the fill covers it, leaving a rim of 0.95.
 * The path function must begin its own path, or the second call would add to what the first one
 * left.
 */
export const rimmed = (pen: Pen, path: () => void, colour: string) => {
  over(pen, () => {
    path()
    pen.strokeStyle = line
    pen.lineWidth = 1.9
    pen.stroke()
  })
  path()
  pen.fillStyle = colour
  pen.fill()
}

const jacket = (pen: Pen) => {
  pen.beginPath()
  pen.moveTo(-4.6, -13)
  pen.lineTo(4.6, -13)
  pen.quadraticCurveTo(6, -6, 7, 1.6)
  pen.quadraticCurveTo(0, 3.4, -7, 1.6)
  pen.quadraticCurveTo(-6, -6, -4.6, -13)
  pen.closePath()
}

/** The pan rides on her back, handle up. */
const pan = (pen: Pen) => {
  pen.strokeStyle = '#B97A2E'
  pen.lineWidth = 2.4
  pen.beginPath()
  pen.moveTo(-9.5, -11)
  pen.lineTo(-12, -19)
  pen.stroke()
  pen.fillStyle = '#565470'
  pen.beginPath()
  pen.ellipse(-8, -5, 6, 7.4, 0.25, 0, 7)
  pen.fill()
  pen.fillStyle = '#8C8AA3'
  pen.beginPath()
  pen.ellipse(-9.4, -6.4, 3, 4.4, 0.25, 0, 7)
  pen.fill()
}

/** Held by its handle; the arm points down. */
const swungPan = (pen: Pen) => {
  put(pen, box(-1.4, -1, 2.8, 13, 1), '#B97A2E')
  put(pen, circle(0, 19, 8.6, 9), '#565470')
  fill(pen, circle(-1.4, 18, 5.6, 6), '#8C8AA3')
}

const fan = (pen: Pen) => {
  const ribs = 7
  const leaf = (from: number, to: number, colour: string) => {
    // Angles are in radians from straight along the arm: shares 0 and 1 lie 1.15 to either side,
    // at about (-17.3, 7.8) and (17.3, 7.8), and 0.5 lies at (0, 19).
    const tip = (share: number) =>
      [Math.sin((share - 0.5) * 2.3) * 19, Math.cos((share - 0.5) * 2.3) * 19] as const
    fill(pen, polygon(0, 1, ...tip(from), ...tip(to)), colour)
  }
  for (let i = 0; i < ribs; i++) leaf(i / ribs, (i + 1) / ribs, i % 2 ? rose : paper)
  fill(pen, circle(0, 2, 1.8), gold)
}

const bomb = (pen: Pen) => {
  put(pen, circle(0, 7, 6.4), '#3D3354')
  fill(pen, circle(-2.2, 4.6, 1.7), paper)
  fill(pen, circle(3, 14, 1.8), gold)
}

/** A band, then three puffs. */
const hat = (pen: Pen, look: CooksLook) => {
  const puffs = () => {
    pen.beginPath()
    pen.moveTo(-7, -14)
    pen.bezierCurveTo(-14, -17, -11, -26, -5, -24.4)
    pen.bezierCurveTo(-3, -30, 6, -29.4, 6.4, -24.4)
    pen.bezierCurveTo(12.4, -25, 13, -16, 7, -14)
    pen.closePath()
  }
  rimmed(pen, puffs, look.coat)
  pen.save()
  puffs()
  pen.clip()
  pen.fillStyle = look.coatShade
  pen.beginPath()
  pen.ellipse(-9, -17, 4, 6, 0, 0, 7)
  pen.fill()
  pen.fillRect(-2.6, -23, 1, 5)
  pen.fillRect(3.4, -23, 1, 5)
  pen.restore()
  // The band comes last and covers the lower edge of the puffs at y = -14.
  const band = () => {
    pen.beginPath()
    pen.roundRect(-7.4, -16.6, 15, 4, 1.4)
  }
  rimmed(pen, band, paper)
  pen.fillStyle = rose
  pen.fillRect(-7, -13.6, 14.4, 1)
}

export const cook = (look: CooksLook): Figure => ({
  measures: { ...heroic, thigh: 8, shin: 8 },
  sleeve: look.coat,
  hand: look.skin,
  leg: look.trousers,
  shoe: look.shoe,
  // Something held without a tool named is the pan itself, so none is drawn on her back; with a
  // tool such as the fan it stays there.
  behind: (pen, pose) => (pose.held === undefined || pose.tool) && pan(pen),
  held: (pen, pose) => ({ pan: swungPan, fan, bomb })[pose.tool ?? 'pan'](pen),
  // a tablecloth
  canopy: (pen, pose) => spreadCloth(pen, { ...pose, canopy: pose.canopy && pose.canopy + 0.6 }, rose),
  trunk(pen) {
    rimmed(pen, () => jacket(pen), look.coat)
    // Clipped to the jacket, which is at most 7 wide on either side, so shade and belt can be
    // rectangles that run past its edges.
    pen.save()
    jacket(pen)
    pen.clip()
    pen.fillStyle = look.coatShade
    pen.fillRect(-9, -14, 4.4, 18)
    pen.fillStyle = look.hair
    pen.fillRect(-9, -3.6, 18, 2)
    pen.fillStyle = gold
    for (const [x, y] of [
      [0.5, -10],
      [4, -10],
      [0.5, -6.6],
      [4, -6.6],
    ] as const)
      pen.fillRect(x, y, 1.2, 1.2)
    pen.restore()
  },
  neck(pen) {
    const scarf = () => {
      pen.beginPath()
      pen.moveTo(-5, -2.4)
      pen.lineTo(6, -2.4)
      pen.lineTo(3.4, 2.8)
      pen.lineTo(0, 1.2)
      pen.lineTo(-5, 1.4)
      pen.closePath()
    }
    rimmed(pen, scarf, look.scarf)
  },
  headBehind(pen, pose) {
    // a long ponytail
    const sway = ((pose.plait ?? 20) - 20) * 0.13
    // The sway is 0 at a plait of 20, which is also the default. At 50 it is 3.9 and the tail's
    // lower end moves from (-13, 3) to about (-17.7, -3.2), while both ends at the head stay put.
    pen.fillStyle = shade(look.hair)
    pen.beginPath()
    pen.moveTo(-5, -13)
    pen.bezierCurveTo(-15, -15 - sway * 0.6, -17 - sway, -6 - sway, -13 - sway * 1.2, 3 - sway * 1.6)
    pen.bezierCurveTo(-11, -1 - sway, -8, -2, -5, -4)
    pen.fill()
  },
  head(pen, pose) {
    const skull = () => {
      pen.beginPath()
      pen.ellipse(0, -8.4, 9, 8.4, 0, 0, 7)
    }
    rimmed(pen, skull, look.hair)
    pen.save()
    skull()
    pen.clip()
    pen.fillStyle = shade(look.hair)
    pen.beginPath()
    pen.ellipse(-9.5, -4, 4.6, 8, 0.3, 0, 7)
    pen.fill()
    pen.fillStyle = look.skin
    pen.beginPath()
    pen.ellipse(2.8, -5.2, 8.4, 7, 0, 0, 7)
    pen.fill()
    pen.fillStyle = look.hair
    pen.beginPath()
    pen.moveTo(-10, -18)
    pen.lineTo(12, -18)
    pen.lineTo(10.4, -9)
    pen.lineTo(7.6, -11)
    pen.lineTo(5.4, -8.2)
    pen.lineTo(3, -11)
    pen.lineTo(0.6, -8)
    pen.lineTo(-1.6, -10.4)
    pen.lineTo(-3.4, -2)
    pen.lineTo(-6, -0.4)
    pen.lineTo(-10, -2)
    pen.closePath()
    pen.fill()
    pen.restore()
    // The hat rises far above the skull, so it has to wait until the clip is lifted.
    look.hat(pen, look)
    look.face(pen, pose)
    pen.fillStyle = light(look.hair, 0.5)
    pen.fillRect(-6.4, -9.4, 1.4, 3)
  },
})

export const zozuz = cook({
  hair: teal,
  skin,
  coat: '#FFFBEF',
  coatShade: mix(paperShade, '#B79BE0', 0.25),
  trousers: shade(teal, 2),
  shoe: '#7E4F3E',
  scarf: rose,
  hat,
  face: (pen, pose) =>
    drawFace(pen, pose, {
      x: -1,
      y: -7.6,
      iris: shade(teal, 2),
      mouth: 'grin',
      mouthY: 5,
      blush: mix(rose, skin, 0.3),
    }),
})
