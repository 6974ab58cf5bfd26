/*
 * Paints two round hollows among leaves, one with birds in a nest under an umbrella, one with a
 * squirrel in a tub of suds. Both go through among, which draws the hollow, clips the scene to it,
 * and then hangs leaves and a thin green wash in front. The scenes get a pen and the height of the
 * floor. They count upwards from that floor but use fixed pixels across, so a wider stamp would
 * leave them off the middle.
 */
import type { Pen } from '../kit/canvas.ts'
import { fade, gold, leaf, light, line, mix, moss, paper, rose, shade, teal, wine } from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { whole } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { awake, nightcap } from './smallFolk.ts'

const twig = '#8A5A3E'
const shadow = shade(moss, 2)

/** A hollow among leaves, and whoever lives below the showers of others. */
const among = (paint: (pen: Pen, floor: number) => void): StampPainter =>
  whole((pen, w, h) => {
    const hollow: Shape = pen => {
      pen.beginPath()
      for (let i = 0; i <= 60; i++) {
        const turn = (i / 60) * Math.PI * 2
        // Math.abs turns the four waves of the sine into eight bumps around the rim, each up to 8%
        // further out. At i = 4 the turn is 24 degrees, the sine of 96 is about 0.99, and far is
        // nearly 1.08.
        const far = 1 + Math.abs(Math.sin(turn * 4)) * 0.08
        pen.lineTo(
          w / 2 + Math.cos(turn) * (w / 2 - 12) * far,
          h / 2 + 2 + Math.sin(turn) * (h / 2 - 13) * far,
        )
      }
      pen.closePath()
    }
    // The rim is stroked first, 6 wide, and the fill then covers its inner half, so about 3 pixels
    // of leaf green remain outside.
    draw(pen, hollow, mix(moss, leaf, 0.5), 6)
    fill(pen, hollow, shadow)
    inside(pen, hollow, () => {
      fill(pen, circle(w / 2, h / 2, w * 0.34, h * 0.3), mix(shadow, moss, 0.4))
      paint(pen, h - 20)
    })
    // it hangs into the picture again
    for (const [x, lean] of [
      [22, 30],
      [w - 24, -34],
      [w / 2 + 6, 8],
    ] as const)
      at(pen, x, 17, lean, () => {
        // These leaves hang from y = 17, just under the hollow's top edge at 15. Drawn after the
        // clip has ended, they may cross the rim and lie over the scene.
        put(pen, curve(0, -4, 9, 6, 0, 16), mix(moss, leaf, 0.6))
        fill(pen, curve(0, -4, -7, 6, 0, 16), mix(moss, leaf, 0.3))
      })
    // The wash goes over animals and leaves alike and sets them back into the shade. Anything
    // drawn after it would look too bright.
    fill(pen, hollow, fade(moss, 0.16))
  })

/** Three of them under one umbrella. It rains soap. */
const wetNest = among((pen, floor) => {
  const bird = (x: number, colour: string, cap?: string) => {
    put(pen, circle(x, floor - 15, 11, 12), colour)
    fill(pen, circle(x + 2, floor - 11, 6, 7), light(colour, 0.4))
    put(pen, polygon(x + 9, floor - 20, x + 17, floor - 17, x + 9, floor - 14), gold)
    awake(pen, x + 4, floor - 20)
    if (cap) nightcap(pen, x, floor - 26, 12, cap)
  }
  bird(48, teal, wine)
  bird(96, rose)
  // The middle bird comes last of the three, so it sits in front and covers the edges of the other
  // two. The nest follows and hides the birds' lower ends.
  bird(72, '#D9C08A')
  put(pen, polygon(30, floor - 8, 114, floor - 8, 102, floor + 8, 42, floor + 8), twig)
  for (let i = 0; i < 9; i++)
    draw(
      pen,
      curve(32 + i * 9, floor - 6, 40 + i * 8, floor + 1, 46 + i * 7, floor - 5),
      light(twig, 0.25),
      1.4,
    )
  draw(pen, curve(84, floor - 10, 84, floor - 40, 82, floor - 54), line, 2)
  const cloth: Shape = pen => {
    pen.beginPath()
    pen.moveTo(42, floor - 38)
    pen.bezierCurveTo(50, floor - 66, 112, floor - 66, 122, floor - 38)
    // Four scallops of 20 lead back from 122 to 42, where the outline began. With another count or
    // width the hem would miss that corner.
    for (let i = 0; i < 4; i++) pen.quadraticCurveTo(112 - i * 20, floor - 46, 102 - i * 20, floor - 38)
    pen.closePath()
  }
  put(pen, cloth, wine)
  inside(pen, cloth, () => {
    // The pale panels reach 2 below the hem and above the top of the cloth, and the clip cuts them
    // to its shape.
    for (const x of [62, 102])
      fill(pen, polygon(82, floor - 64, x - 10, floor - 36, x + 10, floor - 36), paper)
  })
})

/** What drips down from the bath-house is still warm. */
const squirrelsBath = among((pen, floor) => {
  const fur = '#C4683E'
  const tail: Shape = pen => {
    pen.beginPath()
    pen.moveTo(44, floor - 6)
    pen.bezierCurveTo(14, floor - 8, 18, floor - 52, 42, floor - 50)
    pen.bezierCurveTo(58, floor - 48, 46, floor - 34, 52, floor - 18)
    pen.closePath()
  }
  put(pen, tail, fur)
  fill(pen, curve(30, floor - 14, 24, floor - 34, 38, floor - 44), light(fur, 0.3))
  put(pen, circle(70, floor - 28, 12, 11), fur)
  put(pen, circle(64, floor - 40, 4, 5), fur)
  fill(pen, circle(77, floor - 24, 5, 4), light(fur, 0.45))
  fill(pen, circle(82, floor - 25, 1.8), line)
  draw(pen, curve(70, floor - 30, 73, floor - 27, 76, floor - 30), line, 1.6)
  // half a nut's shell is a tub
  put(pen, curve(70, floor - 40, 58, floor - 46, 80, floor - 46), rose)
  put(pen, box(57, floor - 41, 25, 6, 3), rose)
  const tub: Shape = pen => {
    pen.beginPath()
    pen.moveTo(42, floor - 18)
    pen.quadraticCurveTo(44, floor + 8, 76, floor + 7)
    pen.quadraticCurveTo(108, floor + 8, 110, floor - 18)
    pen.closePath()
  }
  // The tub goes over the body and tail, so the squirrel sits in it. The suds come after and lap
  // over the rim at floor - 18.
  put(pen, tub, twig)
  fill(pen, curve(52, floor - 12, 56, floor + 2, 78, floor + 3), light(twig, 0.22))
  for (const [x, y, size] of [
    [50, -19, 7],
    [62, -21, 6],
    [86, -20, 8],
    [100, -19, 6],
    [94, -27, 5],
    [112, -42, 4],
    [104, -54, 2.6],
  ] as const)
    put(pen, circle(x, floor + y, size), paper, mix(paper, teal, 0.5))
})

export const treetopPainters: StampPainters = { wetNest, squirrelsBath }
