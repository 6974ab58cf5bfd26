/*
 * Paints the signs that appear beside or above somebody: lines of surprise, clouds of thought,
 * bubbles with a mark in them, and a magic clock. Nearly all are cut-outs of their own size, whose
 * coordinates count from the upper left corner; the question mark goes through middled and counts
 * from the middle instead. A bubble is laid down before its mark, and its tail is joined to it by
 * a plain patch.
 */
import type { Painter, Picture } from '../../kit/canvas.ts'
import { fade, gold, lilac, mix, paper, rose, wine } from '../../kit/palette.ts'
import { blob, fillShape, oval, part, stroke } from '../../portraits/parts.ts'
import { star } from '../../ui/shapes.ts'
import { cutOut } from './cutOut.ts'
import { limb } from './doll.ts'
import { middled } from './people.ts'
import { stage } from './stage.ts'

/** Both have seen each other. */
export const surprise = (long: boolean): Picture =>
  cutOut(260, 150, pen => {
    // Angles are counted from straight up, negative to the left.
    for (const [angle, colour] of [
      [-60, gold],
      [-22, rose],
      [22, gold],
      [60, rose],
    ] as const) {
      // The canvas counts angles from the right, so 90 is taken off. For -60 this gives -150
      // degrees, and the long line runs from about (90, 117) to (33, 84).
      const turn = ((angle - 90) * Math.PI) / 180
      // The distances are from the point (130, 140): the long lines measure 66, the short ones 36
      // and start farther out.
      const [from, to] = long ? [46, 112] : [56, 92]
      limb(pen, colour, 9, [
        [130 + Math.cos(turn) * from, 140 + Math.sin(turn) * from],
        [130 + Math.cos(turn) * to, 140 + Math.sin(turn) * to],
      ])
    }
  })

/** What somebody thinks of, in a cloud with its two small ones. */
export const thought = (width: number, height: number, inside?: Painter, side: 1 | -1 = -1): Picture =>
  cutOut(width, height, pen => {
    // The cloud sits 14 above the middle, which leaves room for the two small ones below it.
    const [x, y] = [width / 2, height / 2 - 14]
    part(pen, oval(x + side * width * 0.36, height - 26, 8), paper)
    part(pen, oval(x + side * width * 0.28, height - 48, 13), paper)
    // Width has to exceed 52 and height 84, or the radii are no longer positive.
    const [rx, ry] = [width / 2 - 26, height / 2 - 42]
    const edge = Array.from({ length: 18 }, (_, i) => {
      const angle = (i / 18) * Math.PI * 2
      // Points lie by turns outside and inside the oval, which makes nine bumps. The number of
      // points has to stay even, or two inner ones would meet where the round closes.
      const out = i % 2 ? 1.08 : 0.93
      return [x + Math.cos(angle) * rx * out, y + Math.sin(angle) * ry * out]
    }).flat()
    part(pen, blob(edge), paper, dark =>
      stroke(pen, mix(dark, paper, 0.6), 14, x - rx, y + ry * 0.4, x, y + ry * 1.3, x + rx, y + ry * 0.4),
    )
    // From here the origin is the middle of the cloud. The painter is not scaled to it and has to
    // keep within rx and ry by itself.
    if (!inside) return
    pen.translate(x, y)
    inside(pen)
  })

/** Says no, in any language, to somebody on the left or on the right. */
export const refusal = (side: 1 | -1): Picture =>
  cutOut(190, 170, pen => {
    // The bubble is drawn with its tail at the lower left, and for -1 the pen is mirrored: x
    // becomes 190 - x, so the tip at 40 moves to 150. The cross is centred on 95 and looks the
    // same either way.
    if (side < 0) {
      pen.translate(190, 0)
      pen.scale(-1, 1)
    }
    part(pen, blob(64, 126, 40, 160, 96, 136), paper)
    part(pen, blob(18, 74, 30, 26, 95, 14, 160, 26, 172, 74, 160, 122, 95, 134, 30, 122), paper)
    // Plain paper over the joint, so that tail and bubble read as one piece.
    fillShape(pen, blob(44, 122, 56, 140, 90, 130), paper)
    limb(pen, wine, 14, [
      [68, 48],
      [122, 102],
    ])
    limb(pen, wine, 14, [
      [122, 48],
      [68, 102],
    ])
  })

export const magic = (): Picture =>
  stage(
    pen => {
      // The glow has faded out at radius 250, exactly where it meets the upper and lower edges, so
      // no border shows.
      const glow = pen.createRadialGradient(350, 250, 30, 350, 250, 250)
      glow.addColorStop(0, fade('#FFF0B8', 0.75))
      glow.addColorStop(0.6, fade(lilac, 0.4))
      glow.addColorStop(1, fade(lilac, 0))
      pen.fillStyle = glow
      pen.fillRect(0, 0, 700, 500)
      pen.strokeStyle = '#FFE9A8'
      for (const [radius, width] of [
        [226, 7],
        [200, 3],
        [120, 4],
      ] as const) {
        pen.lineWidth = width
        pen.beginPath()
        pen.arc(350, 250, radius, 0, 7)
        pen.stroke()
      }
      // a clock with stars for numbers
      for (let i = 0; i < 12; i++) {
        const angle = (i / 12) * Math.PI * 2
        const [x, y] = [350 + Math.cos(angle) * 162, 250 + Math.sin(angle) * 162]
        // Every third place, at 0, 3, 6 and 9, gets an eye instead of a star: right, below, left
        // and above.
        if (i % 3) star(pen, x, y, 14, '#FFE9A8', fade('#FFE9A8', 0.3))
        else {
          fillShape(pen, oval(x, y, 24, 15, 0), '#FFF6D8')
          fillShape(pen, oval(x, y, 9), '#5A3F8A')
        }
      }
      pen.lineWidth = 8
      pen.lineCap = 'round'
      pen.beginPath()
      pen.moveTo(350, 250)
      pen.lineTo(350, 160)
      pen.moveTo(350, 250)
      pen.lineTo(410, 280)
      pen.stroke()
    },
    700,
    500,
  )

export const alarm = (): Picture =>
  cutOut(150, 170, pen => {
    part(pen, blob(20, 74, 30, 28, 75, 16, 120, 28, 130, 74, 120, 118, 75, 130, 30, 118), gold)
    part(pen, blob(40, 116, 26, 150, 74, 126), gold)
    fillShape(pen, blob(42, 112, 40, 130, 70, 122), gold)
    limb(pen, wine, 13, [
      [75, 42],
      [75, 78],
    ])
    part(pen, oval(75, 104, 8), wine)
  })

/**
 * The margin of 18 stays the same at any size, so the width has to exceed 36.
 */
export const bubble = (width: number): Picture =>
  cutOut(width, width, pen => part(pen, oval(width / 2, width / 2, width / 2 - 18), paper))

export const question = (): Picture =>
  middled(150, 200, pen => {
    pen.scale(0.84, 0.84)
    const points: [number, number][] = Array.from({ length: 14 }, (_, i) => {
      // Three quarters of a circle, from the left over the top. Dividing by 13 puts the last of
      // the 14 points exactly at the end, (0, -2), from where the stem goes straight down.
      const angle = -Math.PI + (i / 13) * Math.PI * 1.5
      return [Math.cos(angle) * 42, -44 + Math.sin(angle) * 42]
    })
    limb(pen, gold, 22, [...points, [0, 14], [0, 34]])
    part(pen, oval(0, 76, 15), gold)
  })
