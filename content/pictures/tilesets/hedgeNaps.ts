/*
 * Paints what stands in a dreaming garden: beds with sleepers, a misty edge with stars, a falling
 * pillow and figures clipped from hedges. Two builders carry the repeated work: nap puts any
 * sleeper between pillow and quilt, and clipped hands its painter a cut function that gives a
 * shape shadow and leaves. The chasm and the pillow are painters of their own. Scattered details
 * draw their numbers from dice with a set seed, so the order of those draws is part of the
 * picture.
 */
import { crisp, dice, over, type Pen, soft } from '../kit/canvas.ts'
import {
  brass,
  deep,
  fade,
  gold,
  light,
  lilac,
  line,
  mix,
  night,
  paper,
  regions,
  rose,
  skin,
  stone,
  teal,
  wine,
} from '../kit/palette.ts'
import {
  archway,
  box,
  circle,
  curve,
  draw,
  fill,
  inside,
  letterZ,
  polygon,
  put,
  type Shape,
} from '../kit/shapes.ts'
import { mirrored, sizeOf, whole } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'

const { dark, lit, odd: petal, far, skyTop } = regions.garden
const hedge = mix(dark, '#4A3A5A', 0.25)

/** A bed in an alcove of the hedge, the same from both sides. Here at last somebody sleeps. */
const nap =
  (sleeper: (pen: Pen) => void, quilt: string): StampPainter =>
  stamp => {
    // Built in layers: alcove, bedstead and pillow, then the sleeper, then the quilt over its
    // chin, then the letters and a veil over everything. A sleeper knows nothing of the stamp and
    // draws around its own origin.
    const [w, h] = sizeOf(stamp)
    const x = w / 2
    return crisp(
      w,
      h,
      pen => {
        // Flowers, bedpost and pillow are given for the left half only; the other side is left to
        // mirrored.
        mirrored((pen, _, h) => {
          fill(pen, archway(x, h - 4, w - 26, h - 20), mix(hedge, lit, 0.42))
          fill(pen, archway(x, h - 4, w - 38, h - 27), mix(hedge, night, 0.6))
          for (let i = 0; i < 7; i++) {
            // A quarter circle from the far left to the top: the first flower is at 0.58 of the
            // height, the seventh at 0.21, on the middle line.
            const turn = Math.PI + (i / 6) * (Math.PI / 2)
            fill(
              pen,
              circle(x + Math.cos(turn) * (w / 2 - 16), h * 0.58 + Math.sin(turn) * h * 0.37, 3),
              i % 2 ? petal : rose,
            )
          }
          // moon over the bed, then headboard and pillow
          put(pen, box(x - 43, h - 50, 8, 46, 3), paper)
          put(pen, circle(x - 39, h - 52, 5), gold)
          put(pen, box(x - 37, h - 42, 74, 20, 5), light(lilac, 0.3))
          put(pen, circle(x - 15, h - 29, 21, 9), paper)
        })(pen, w, h)
        // Puts the sleeper's origin, the middle of its head, 33 px above the lower edge. Without
        // the restore the quilt would be shifted as well.
        pen.save()
        pen.translate(x, h - 33)
        sleeper(pen)
        pen.restore()
        mirrored((pen, _, h) => {
          const cover = polygon(
            x - 37,
            h - 5,
            x - 36,
            h - 24,
            x - 18,
            h - 27,
            x + 18,
            h - 27,
            x + 36,
            h - 24,
            x + 37,
            h - 5,
          )
          put(pen, cover, quilt)
          // The turned-down sheet is a straight strip, and the clip trims it to the quilt's upper
          // edge, which drops from h - 27 in the middle to h - 24 at the sides.
          inside(pen, cover, () => {
            fill(pen, box(x - 40, h - 28, 80, 6), paper)
            for (const dx of [-27, -9]) fill(pen, circle(x + dx, h - 13, 3), light(quilt, 0.5))
          })
        })(pen, w, h)
        // Kept out of mirrored, so that the letters stand on one side only and aren't turned
        // round.
        draw(pen, letterZ(x + 22, h - 55, 7), paper, 1.6)
        draw(pen, letterZ(x + 30, h - 66, 4.4), paper, 1.4)
        over(pen, () => fill(pen, box(0, 0, w, h), fade(hedge, 0.3)))
      },
      { outline: false },
    )
  }

/**
 * Eyes lie at equal distances from the origin, so the head has to be centred on x 0. Each lid is 6
 * px wide and sags 1.5 px, half as far as its control point.
 */
const shutEyes = (pen: Pen, apart: number, y: number) => {
  for (const x of [-apart, apart]) draw(pen, curve(x - 3, y, x, y + 3, x + 3, y), line, 1.6)
}

const napOfBear = nap(pen => {
  const fur = '#A9744F'
  // Ears go first, so that the head covers their lower halves.
  for (const x of [-11, 11]) put(pen, circle(x, -11, 5), fur)
  put(pen, circle(0, 0, 15, 13), fur)
  put(pen, circle(0, 4, 6, 4.4), light(fur, 0.4))
  fill(pen, circle(0, 2, 2.4, 1.6), line)
  shutEyes(pen, 8, -3)
}, deep)

const napOfCat = nap(pen => {
  const fur = '#C9C2D8'
  for (const side of [-1, 1]) put(pen, polygon(side * 13, -4, side * 12, -18, side * 2, -10), fur)
  put(pen, circle(0, 0, 15, 12), fur)
  fill(pen, polygon(-2, 2, 2, 2, 0, 4), rose)
  shutEyes(pen, 7, -2)
}, teal)

const napOfGardener = nap(pen => {
  put(pen, circle(0, -1, 12), skin)
  put(pen, polygon(-12, -8, 12, -8, 7, -20, -7, -20), gold)
  // The brim covers the lower edge of the hat and the top of the face; it ends at y -5, which
  // leaves the eyes at -2 free.
  put(pen, box(-19, -10, 38, 5, 2), gold)
  shutEyes(pen, 5, -2)
  put(pen, polygon(-8, 3, 8, 3, 0, 10), stone)
}, wine)

/** Where the dream hasn't been finished: the lawn ends in mist, and below it are stars. */
const chasm: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  return soft(w, h, pen => {
    const air = pen.createLinearGradient(0, 0, 0, h)
    const mist = mix(far, paper, 0.45)
    const depth = mix(night, skyTop, 0.2)
    // Clear at the top, so that what lies beneath shows through; from 0.3 downwards the stops are
    // mist and sky at full strength.
    air.addColorStop(0, fade(mist, 0))
    air.addColorStop(0.2, fade(mist, 0.8))
    air.addColorStop(0.3, mist)
    air.addColorStop(0.46, mix(mist, skyTop, 0.75))
    air.addColorStop(0.68, mix(skyTop, depth, 0.72))
    air.addColorStop(1, depth)
    pen.fillStyle = air
    pen.fillRect(0, 0, w, h)
    const chance = dice(196)
    for (let i = 0; i < 50; i++) {
      // Stars keep to the lower half. Each takes three numbers in turn, for x, y and brightness,
      // so one more draw in here would move all the stars after it.
      const [x, y] = [chance() * w, h * (0.5 + chance() * 0.5)]
      pen.fillStyle = fade(paper, 0.5 + chance() * 0.5)
      // Every seventh star is 2 px wide, the others 1 px. Rounding keeps them on whole pixels,
      // where they stay sharp.
      pen.fillRect(Math.round(x), Math.round(y), i % 7 ? 1 : 2, i % 7 ? 1 : 2)
    }
    // sheets of it drift over the edge
    for (const [y, strength, turn] of [
      [0.24, 0.5, 0],
      [0.34, 0.4, 2],
      [0.45, 0.24, 4],
    ] as const) {
      pen.fillStyle = fade(paper, strength)
      pen.beginPath()
      pen.moveTo(0, h * y)
      // The upper edge swings between 12 and 0 px above h * y, the lower one on the way back
      // between 1 and 9 px below it. They never cross, and a sheet is at least 1 px thick.
      for (let x = 0; x <= w; x += 4) pen.lineTo(x, h * y - 6 - Math.sin((x / w) * Math.PI * 4 + turn) * 6)
      for (let x = w; x >= 0; x -= 4) pen.lineTo(x, h * y + 5 + Math.sin((x / w) * Math.PI * 6 + turn) * 4)
      pen.fill()
    }
  })
}

/** Sinks, and doesn't arrive. */
const lostPillow: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  return crisp(
    w,
    h,
    pen => {
      // Moves the origin to the middle before turning, so the pillow tilts about its own centre,
      // by about 19 degrees.
      pen.translate(w / 2, h / 2)
      pen.rotate(0.34)
      put(pen, box(-18, -11, 36, 22, 8), light(lilac, 0.45), mix(night, lilac, 0.5))
      for (const x of [-18, 18]) for (const y of [-10, 10]) fill(pen, circle(x, y, 3), light(lilac, 0.45))
      fill(pen, box(-12, 4, 26, 4, 2), lilac)
      fill(pen, circle(0, -2, 2), brass)
    },
    { outline: mix(night, lilac, 0.5) },
  )
}

/** Whoever has clipped the cats has gone on in the hedges. */
const clipped = (
  paint: (pen: Pen, w: number, h: number, cut: (shape: Shape, deep?: boolean) => void) => void,
): StampPainter =>
  whole((pen, w, h) => {
    // Seeded by size, and shared by all cuts of one figure: changing their order changes where the
    // leaves fall.
    const chance = dice(w + h)
    const cut = (shape: Shape, isDeep = false) => {
      pen.save()
      pen.translate(1.5, 2.5)
      fill(pen, shape, mix(hedge, night, 0.45))
      pen.restore()
      fill(pen, shape, mix(hedge, lit, isDeep ? 0.22 : 0.5))
      inside(pen, shape, () => {
        // Leaves are counted and scattered over the whole stamp, and the clip drops those outside
        // the shape. So large and small shapes are equally dense, at about one leaf for 90 square
        // pixels.
        for (let i = 0; i < (w * h) / 90; i++)
          fill(
            pen,
            circle(chance() * w, chance() * h, 2.6, 1.5, chance() * 3),
            mix(hedge, lit, (isDeep ? 0.1 : 0.34) + chance() * 0.3),
          )
      })
    }
    paint(pen, w, h, cut)
  })

const rosette = (pen: Pen, x: number, y: number, colour: string) => {
  // A step of 1.257 is a fifth of a full turn, so five petals close the ring.
  for (let turn = 0; turn < 5; turn++)
    fill(pen, circle(x + Math.cos(turn * 1.257) * 3.4, y + Math.sin(turn * 1.257) * 3.4, 2.8), colour)
  fill(pen, circle(x, y, 2), gold)
}

const clippedMoon = clipped((pen, w, h, cut) => {
  const [x, y] = [w / 2, h / 2 + 5]
  // The shape is traced anew for shadow, face and clip, so it must begin its own path. An end
  // angle of 7 is more than a full turn and closes the circle. The smaller disc on top leaves a
  // dark rim 9 px wide.
  cut(pen => {
    pen.beginPath()
    pen.arc(x, y, 48, 0, 7)
  }, true)
  cut(pen => {
    pen.beginPath()
    pen.arc(x, y, 39, 0, 7)
  })
  for (const side of [-1, 1]) {
    draw(pen, curve(x + side * 16 - 8, y - 5, x + side * 16, y + 3, x + side * 16 + 8, y - 5), hedge, 3)
    fill(pen, circle(x + side * 24, y + 9, 5, 4), mix(hedge, rose, 0.6))
  }
  draw(pen, curve(x - 7, y + 13, x, y + 18, x + 7, y + 13), hedge, 3)
  // Twelve steps of π / 6. The flowers reach about 62 px from the centre, which itself lies 5 px
  // below the middle of the stamp.
  for (let i = 0; i < 12; i++)
    rosette(pen, x + Math.cos(i * 0.5236) * 56, y + Math.sin(i * 0.5236) * 56, i % 2 ? petal : rose)
})

/** They have been counted for so long that nobody needs to do it any more. */
const clippedSheep = clipped((pen, _, h, cut) => {
  const sheep = (x: number, y: number) => {
    cut(pen => {
      pen.beginPath()
      for (const [dx, dy, radius] of [
        [-13, 0, 10],
        [0, -6, 13],
        [13, -1, 10],
        [0, 5, 12],
      ] as const) {
        // Moves to where the arc starts, or a line would join each circle to the last. All four
        // stay in one path, so the body gets one shadow and one coat of leaves.
        pen.moveTo(x + dx + radius, y + dy)
        pen.arc(x + dx, y + dy, radius, 0, 7)
      }
    })
    for (const dx of [-11, -5, 5, 11]) fill(pen, box(x + dx - 1.5, y + 12, 3, 10, 1), mix(hedge, night, 0.5))
    fill(pen, circle(x + 23, y - 5, 8, 7), mix(hedge, night, 0.5))
    draw(pen, curve(x + 22, y - 6, x + 25, y - 3, x + 28, y - 6), mix(hedge, lit, 0.8), 1.6)
  }
  sheep(32, h - 28)
  // The middle sheep is in the air: its legs end at h - 32, 6 px above the fence posts, while the
  // other two stand on the ground line at h - 6.
  sheep(96, h - 54)
  sheep(156, h - 28)
  for (const x of [88, 104]) fill(pen, box(x, h - 26, 4, 20, 1), mix(hedge, paper, 0.4))
  for (const y of [22, 14]) fill(pen, box(80, h - y, 36, 3, 1), mix(hedge, paper, 0.4))
  fill(pen, box(8, h - 6, 176, 2, 1), mix(hedge, lit, 0.4))
})

export const hedgeNapPainters: StampPainters = {
  napOfBear,
  napOfCat,
  napOfGardener,
  chasm,
  lostPillow,
  clippedMoon,
  clippedSheep,
}
