/*
 * Paints three pictures of jam and pastry: a whole heart, the same heart broken in two, and a jar
 * spilt over the floor. They share one heart outline, which is scaled for the crust, for the jam
 * inside it and for the tiny heart on the label. Later shapes cover earlier ones, so the order of
 * painting is also the order of depth.
 */
import { dice, type Pen, type Picture } from '../../kit/canvas.ts'
import { gold, line, paper, shade } from '../../kit/palette.ts'
import { blob, fillShape, oval, part, stroke } from '../../portraits/parts.ts'
import { cutOut } from './cutOut.ts'

/**
 * Lays a path and paints nothing, so it can be filled, or used for clipping as in brokenHeart. The
 * notch is 34 above the given point and the tip 86 below it, both multiplied: at y 116 and 1.16
 * they come to about 77 and 216.
 */
const heartShape = (x: number, y: number, times: number) => (pen: Pen) => {
  pen.beginPath()
  pen.moveTo(x, y + 86 * times)
  pen.bezierCurveTo(x - 130 * times, y + 6 * times, x - 92 * times, y - 92 * times, x, y - 34 * times)
  pen.bezierCurveTo(x + 92 * times, y - 92 * times, x + 130 * times, y + 6 * times, x, y + 86 * times)
  pen.closePath()
}

const jam = '#D2315A'
const crust = '#E2A15E'

/** A heart of pastry. */
export const heart = (): Picture =>
  cutOut(260, 250, pen => {
    part(pen, heartShape(130, 116, 1.16), crust, (dark, bright) => {
      stroke(pen, dark, 12, 20, 140, 90, 210, 130, 216)
      stroke(pen, bright, 9, 44, 90, 58, 62, 90, 56)
    })
    // The same centre with a smaller factor, 0.74 against 1.16, leaves a rim of pastry all round.
    part(pen, heartShape(130, 116, 0.74), jam, (_, bright) => {
      fillShape(pen, oval(98, 92, 16, 10, -0.6), bright)
      for (const [x, y] of [
        [120, 130],
        [150, 108],
        [134, 160],
        [164, 130],
        [104, 122],
      ] as const)
        fillShape(pen, oval(x, y, 3, 5), shade(jam))
    })
  })

export const brokenHeart = (): Picture =>
  cutOut(340, 330, pen => {
    // The crack runs from -20 to 340, past both edges of a picture 330 high, so that each half is
    // cut right through.
    const crack = [
      [170, -20],
      [150, 60],
      [182, 96],
      [150, 140],
      [178, 186],
      [164, 340],
    ] as const
    for (const side of [-1, 1]) {
      pen.save()
      // Moves to the heart's centre, turns, and moves back, so each half tilts about 170, 130
      // while it shifts 26 outwards.
      pen.translate(170 + side * 26, 130)
      pen.rotate(side * 0.2)
      pen.translate(-170, -130)
      // Everything on this side of the crack. The clip is set after the turn and so moves with its
      // half; the whole heart can then be painted twice, and one half shows each time.
      pen.beginPath()
      for (const [x, y] of crack) pen.lineTo(x, y)
      pen.lineTo(170 + side * 260, 340)
      pen.lineTo(170 + side * 260, -20)
      pen.closePath()
      pen.clip()
      part(pen, heartShape(170, 130, 1.16), crust)
      part(pen, heartShape(170, 130, 0.74), jam)
      // A second clip narrows the first, which keeps the line of the crack within the pastry.
      // Clips can't be widened again, so the other half depends on the restore below.
      heartShape(170, 130, 1.16)(pen)
      pen.clip()
      // Without a new path the heart's outline would be stroked as well. Half of the 12 falls
      // outside the clip, so 6 can be seen.
      pen.beginPath()
      for (const [x, y] of crack) pen.lineTo(x, y)
      pen.strokeStyle = line
      pen.lineWidth = 12
      pen.stroke()
      pen.restore()
    }
    // out it comes
    part(
      pen,
      blob([
        140, 150, 176, 140, 206, 156, 200, 214, 190, 250, 182, 216, 172, 286, 160, 222, 150, 244, 142, 204,
      ]),
      jam,
      (_, bright) => stroke(pen, bright, 6, 154, 166, 152, 184, 156, 200),
    )
    for (const [x, y] of [
      [176, 302],
      [196, 268],
    ] as const)
      part(pen, oval(x, y, 7, 9), jam)
  })

export const spill = (): Picture =>
  cutOut(860, 190, pen => {
    part(
      pen,
      blob([
        20, 110, 90, 60, 220, 74, 300, 34, 430, 54, 560, 26, 640, 66, 770, 56, 838, 104, 780, 148, 640, 142,
        560, 172, 420, 152, 260, 176, 160, 146, 70, 152,
      ]),
      jam,
      (dark, bright) => {
        stroke(pen, dark, 12, 60, 156, 300, 190, 800, 150)
        for (const [x, y] of [
          [130, 92],
          [330, 66],
          [590, 58],
          [740, 84],
        ] as const)
          stroke(pen, bright, 9, x, y, x + 26, y - 8, x + 54, y - 4)
        const chance = dice(67)
        for (let i = 0; i < 60; i++)
          fillShape(pen, oval(60 + chance() * 740, 66 + chance() * 90, 3, 5, chance() * 3), dark)
      },
    )
    // a jar, its lid, and a slice of bread
    pen.save()
    // The jar is drawn upright and laid on its side by the turn of 1.35, about 77 degrees. Jam and
    // label turn with it; the lid and the bread come after the restore and lie flat.
    pen.translate(690, 84)
    pen.rotate(1.35)
    part(pen, blob(-34, 44, -38, -30, 38, -30, 34, 44), '#CFE6E8', () =>
      fillShape(pen, blob(-40, 44, -34, 4, 40, 20, 40, 60), jam),
    )
    part(
      pen,
      p => {
        p.beginPath()
        p.roundRect(-22, -12, 44, 34, 5)
      },
      paper,
    )
    fillShape(pen, heartShape(0, 4, 0.13), jam)
    pen.restore()
    part(pen, oval(592, 118, 36, 12, -0.1), gold)
    part(pen, blob(196, 128, 190, 92, 236, 78, 290, 88, 296, 122, 240, 138), crust, (_, bright) =>
      fillShape(pen, oval(240, 100, 30, 10), bright),
    )
  })
