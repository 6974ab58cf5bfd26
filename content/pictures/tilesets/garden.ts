/*
 * Paints the stamps of a formal garden in which nearly everything is symmetrical. Most things are
 * described for their left half and handed to mirrored, and thing then makes a stamp painter of
 * them; hanging turns some of them upside down in between. Sky, avenue, lath and flowers are built
 * by functions whose arguments choose the variant. Colours are taken from the garden region once,
 * when the module loads, and leaves and blossom supply the greenery that the things share.
 */
import { crisp, dice, type Pen, type Picture, sheet, soft } from '../kit/canvas.ts'
import {
  brass,
  fade,
  gold,
  leaf,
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
  stone,
  water,
  wine,
} from '../kit/palette.ts'
import { box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { mirrored, type Paint, paperSky, sizeOf, thing } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { hedgeNapPainters } from './hedgeNaps.ts'
import { type EarthPainter, earthOf, earthPainters } from './terrain.ts'

/**
 * The painters written here use these constants and not the region they are called with, so they
 * keep the garden's colours whichever region is passed. The region's colour called odd goes by
 * petal here.
 */
const { skyTop, skyBottom, far, lit, dark, odd: petal } = regions.garden
const size = tileSize
const box1 = mix(dark, lit, 0.4)
const marble = mix(paper, lilac, 0.3)

/** For the beds that hang over the others. */
const hanging =
  (paint: Paint): Paint =>
  (pen, width, height) => {
    // The shift has to come before the flip: together they send y to height - y, so a foot
    // standing at the bottom ends up at the top. Nothing here takes the transform back afterwards.
    pen.translate(0, height)
    pen.scale(1, -1)
    paint(pen, width, height)
  }

/** Clipped leaves. */
function leaves(pen: Pen, shape: Shape, seed: number, reach: [x: number, y: number, w: number, h: number]) {
  put(pen, shape, box1)
  inside(pen, shape, () => {
    const chance = dice(seed)
    const [x, y, w, h] = reach
    // One leaf for every 46 square pixels: a reach of 60 by 70 gives 4200 / 46, about 91.3, and so
    // 92 leaves.
    for (let i = 0; i < (w * h) / 46; i++) {
      const [px, py] = [x + chance() * w, y + chance() * h]
      // The two fractions add up along the diagonal, which puts the light at the upper left. A
      // leaf in the very middle has 0.5 + 0.5 = 1 and is already in shade.
      const tone = (px - x) / w + (py - y) / h > 0.9 ? shade(box1) : light(box1, 0.16)
      fill(pen, circle(px, py, 2.6, 1.5, chance() * 3), tone)
    }
  })
}

function blossom(pen: Pen, x: number, y: number, radius: number, colour: string): void {
  for (let i = 0; i < 5; i++) {
    // A quarter turn back puts the first petal at the top; the others follow 72 degrees apart.
    const turn = (i / 5) * Math.PI * 2 - Math.PI / 2
    fill(pen, circle(x + Math.cos(turn) * radius, y + Math.sin(turn) * radius, radius * 0.8), colour)
  }
  // The heart comes last and covers the place where the petals meet. With the petals the flower
  // reaches 1.8 times the radius from its middle.
  fill(pen, circle(x, y, radius * 0.6), gold)
}

/** Lawn above and, where it hangs, below. */
const lawn: EarthPainter = piece =>
  earthOf(
    piece,
    (pen, chance, surface) => {
      const earth = mix(dark, '#4A3A5A', 0.25)
      fill(pen, box(-2, -2, size + 4, size + 4), earth)
      for (let i = 0; i < 16; i++)
        fill(
          pen,
          circle(chance() * 48, chance() * 48, 3.4, 1.8, chance() * 3),
          mix(earth, i % 3 ? lit : night, 0.12 + chance() * 0.12),
        )
      // Open sides are lit on the left and shaded on the right, to agree with the light on the
      // clipped leaves.
      if (piece.left) fill(pen, box(0, 0, 4, size), mix(dark, lit, 0.4))
      if (piece.right) fill(pen, box(size - 4, 0, 4, size), shade(earth))
      // Lays grass along an edge given as a height for each x: with way 1 it grows down into the
      // soil from the top, with -1 it rises into it from below. The three layers go from deep to
      // shallow, so that each leaves a band of the one before in view.
      const turf = (edge: (x: number) => number, way: 1 | -1) => {
        // Boxes overshoot the edge by six pixels on the outer side. At depth 10 an upper edge at 8
        // gives 2 to 18, and a lower edge at 40 gives 30 to 46.
        for (const [deep, colour] of [
          [13, shade(lit)],
          [10, lit],
          [3, light(lit, 0.45)],
        ] as const)
          for (let x = -4; x < 52; x += 8)
            fill(
              pen,
              box(x, way > 0 ? edge(x + 4) - 6 : edge(x + 4) - deep, 8.2, deep + 6, deep > 3 ? 4 : 0),
              colour,
            )
        // Up to two flowers, one in each half, so they cannot land on the same spot. The second
        // call of chance() happens only when a flower is due.
        for (let i = 0; i < 2; i++)
          if (chance() < 0.55)
            blossom(pen, 8 + i * 24 + chance() * 10, edge(0) + way * 7, 1.7, i ? rose : paper)
      }
      if (surface && !piece.bald) turf(surface, 1)
      // An underside at height 0 counts too, hence the comparison with undefined instead of a test
      // for truth.
      if (piece.under !== undefined) turf(() => piece.under!, -1)
    },
    mix(line, dark, 0.3),
  )

/** White laths; roses hold them together. */
const lath = (left: boolean, right: boolean) => (): Picture =>
  crisp(size, size, pen => {
    // A closed end stops one pixel inside the tile to leave room for its outline. An open end runs
    // six pixels past the edge, so no outline shows where the next lath joins on.
    const [from, to] = [left ? 1 : -6, right ? size - 1 : size + 6]
    put(pen, box(from, 1, to - from, 5, 2), paper)
    put(pen, box(from, 10, to - from, 4, 2), paperShade)
    for (let x = 6; x < size; x += 12) put(pen, box(x, 1, 3, 13, 1), paper)
    for (const x of [10, 38]) blossom(pen, x, 9, 2.8, petal)
  })

/**
 * The axis of the sky in pixels, around which stars, faces and clouds are mirrored. It is fixed
 * and does not follow the width of the stamp.
 */
const centre = 368

/** The sun has its eyes shut, and so has the moon. */
const heaven =
  (colours: readonly [string, string], orb: string, cloud: string, starry: boolean): StampPainter =>
  stamp => {
    const [width, height] = sizeOf(stamp)
    return soft(width, height, pen => {
      paperSky(pen, width, height, colours, { sheets: 9 })
      const chance = dice(196)
      // Paints the same thing at equal distances on both sides of the axis. Whatever is random has
      // to be drawn before the call, as the stars do, or the two sides would differ.
      const twice = (x: number, paint: (x: number) => void) => {
        paint(centre + x)
        paint(centre - x)
      }
      if (starry)
        for (let i = 0; i < 90; i++) {
          // The power pulls stars toward the top: a draw of 0.5 becomes about 0.41, which puts the
          // star at 0.32 of the height instead of 0.4.
          const [x, y] = [chance() * 560, chance() ** 1.3 * height * 0.8]
          pen.fillStyle = fade(paper, 0.4 + chance() * 0.5)
          // Every ninth star is two pixels wide and high.
          twice(x, at => pen.fillRect(at, y, 1 + (i % 9 === 0 ? 1 : 0), 1 + (i % 9 === 0 ? 1 : 0)))
        }
      // Two faint halos go first and the full disc last, since it has to cover their middle.
      for (const [radius, strength] of [
        [104, 0.14],
        [80, 0.2],
        [56, 1],
      ] as const) {
        pen.fillStyle = fade(orb, strength)
        pen.beginPath()
        // An end angle of 7 is a little more than a full turn, so the circle closes.
        pen.arc(centre, 190, radius, 0, 7)
        pen.fill()
      }
      pen.strokeStyle = mix(orb, wine, 0.35)
      pen.lineWidth = 3
      twice(19, at => {
        pen.beginPath()
        // Angles from 0.3 to just under half a turn run through the lower side of a circle,
        // because y grows downward. That makes a closed lid, and below it a smile.
        pen.arc(at, 184, 9, 0.3, Math.PI - 0.3)
        pen.stroke()
      })
      pen.beginPath()
      pen.arc(centre, 202, 6, 0.4, Math.PI - 0.4)
      pen.stroke()
      for (const [x, y, wide] of [
        [190, 110, 120],
        [330, 210, 150],
        [130, 300, 110],
        [470, 90, 100],
      ] as const)
        twice(x, at => {
          pen.fillStyle = fade(cloud, 0.75)
          // Puffs and bar are measured in shares of the width. The outer puffs end at 0.4 + 0.16 =
          // 0.56 from the middle, exactly where the flat bar beneath them ends.
          for (const [dx, dy, radius] of [
            [-0.4, 0, 0.16],
            [-0.16, -0.08, 0.23],
            [0.16, -0.08, 0.23],
            [0.4, 0, 0.16],
          ] as const) {
            pen.beginPath()
            pen.arc(at + dx * wide, y + dy * wide, radius * wide, 0, 7)
            pen.fill()
          }
          pen.beginPath()
          pen.roundRect(at - wide * 0.56, y, wide * 1.12, wide * 0.16, 9)
          pen.fill()
        })
    })
  }

/** Avenues of clipped trees, toward a house with as many windows on the left as on the right. */
const avenue =
  (share: number, tall: number, house: boolean): StampPainter =>
  stamp => {
    const [width, height] = sizeOf(stamp)
    // A larger share brings the trees closer to the colour of the sky: 0.55 for the distant row,
    // 0.15 for the near one.
    const tone = mix(far, skyBottom, share)
    const paint = mirrored((pen, w, h) => {
      const ground = h - 96
      if (house) {
        const wall = light(tone, 0.4)
        // Wall and tower run a little past the middle, so that the two halves overlap and show no
        // seam.
        fill(pen, box(w / 2 - 120, ground - 96, 140, 130), wall)
        fill(
          pen,
          polygon(
            [w / 2 - 132, ground - 96],
            [w / 2 - 104, ground - 136],
            [w / 2, ground - 136],
            [w / 2, ground - 96],
          ),
          mix(tone, petal, 0.3),
        )
        fill(pen, box(w / 2 - 30, ground - 132, 40, 170), light(tone, 0.55))
        fill(
          pen,
          polygon(w / 2 - 40, ground - 132, w / 2, ground - 186, w / 2 + 8, ground - 132),
          mix(tone, petal, 0.4),
        )
        for (const x of [104, 76, 48])
          for (const y of [84, 48]) fill(pen, box(w / 2 - x, ground - y, 12, 22, 6), mix(tone, wine, 0.35))
        fill(pen, circle(w / 2, ground - 104, 13), mix(tone, wine, 0.35))
        fill(pen, box(w / 2 - 11, ground - 46, 20, 60, 8), mix(tone, wine, 0.35))
      }
      fill(pen, box(-10, ground, w + 20, h), tone)
      fill(pen, box(-10, ground, w + 20, 6), light(tone, 0.3))
      // Trees stand 1.25 times their height apart. With a house the row ends 150 pixels before the
      // middle, clear of the eaves at 132; at a height of 54 it begins at 22, 89.5 and 157.
      for (let x = house ? 22 : 60, i = 0; x < w / 2 - (house ? 150 : 30); x += tall * 1.25, i++) {
        // Trunks are rooted four pixels below the top of the lawn, which is painted already, so no
        // tree floats.
        const up = ground + 4
        fill(pen, box(x - 3, up - tall * 0.5, 6, tall * 0.5), shade(tone))
        // Cones and stacked balls take turns along the row.
        if (i % 2)
          fill(
            pen,
            polygon(x - tall * 0.28, up - tall * 0.3, x, up - tall * 1.25, x + tall * 0.28, up - tall * 0.3),
            mix(tone, dark, 0.2),
          )
        else
          for (const [y, radius] of [
            [0.42, 0.32],
            [0.86, 0.23],
            [1.16, 0.14],
          ] as const)
            fill(pen, circle(x, up - tall * y, tall * radius), mix(tone, dark, 0.2))
      }
    })
    return crisp(width, height, pen => paint(pen, width, height), { outline: false })
  }

const cat = mirrored((pen, w, h) => {
  const x = w / 2
  put(pen, box(x - 26, h - 16, 52, 16, 3), marble)
  fill(pen, box(x - 26, h - 16, 52, 5, 2), light(marble, 0.5))
  // Body, head and ear are three separate bushes, so the outline of each shows against the one
  // behind. Each has a seed and a reach of its own, the reach a little larger than the shape.
  leaves(pen, circle(x, h - 46, 28, 34), 3, [x - 30, h - 82, 60, 70])
  leaves(pen, circle(x, h - 92, 22, 20), 5, [x - 24, h - 114, 48, 44])
  leaves(pen, polygon(x - 21, h - 98, x - 19, h - 126, x - 4, h - 110), 6, [x - 24, h - 128, 24, 32])
  draw(pen, curve(x - 15, h - 93, x - 10, h - 88, x - 5, h - 93), line, 2)
  blossom(pen, x - 13, h - 66, 2.6, petal)
})

const ball = mirrored((pen, w, h) => {
  const x = w / 2
  put(pen, polygon(x - 13, h - 18, x + 13, h - 18, x + 9, h, x - 9, h), petal)
  put(pen, box(x - 16, h - 22, 32, 7, 2), light(petal, 0.25))
  // The stem reaches into both the rim of the pot and the ball of leaves. The ball is painted
  // afterwards and hides its upper end.
  fill(pen, box(x - 2.5, h - 44, 5, 24), '#8A5A5E')
  leaves(pen, circle(x, h - 58, 19), 9, [x - 20, h - 78, 40, 40])
  blossom(pen, x - 8, h - 62, 2.4, paper)
})

const arch = mirrored((pen, w, h) => {
  // Two rails 13 pixels apart, the inner one lower at the crown. The narrower stroke over the
  // wider one leaves 1.5 pixels of outline on either side.
  for (const thick of [0, 1]) {
    const path: Shape = pen => {
      pen.beginPath()
      pen.moveTo(14 + thick * 13, h)
      pen.lineTo(14 + thick * 13, 66)
      pen.quadraticCurveTo(16 + thick * 13, 12 + thick * 12, w / 2 + 1, 10 + thick * 12)
    }
    draw(pen, path, line, 7)
    draw(pen, path, paper, 4)
  }
  for (let y = 76; y < h; y += 18) put(pen, box(13, y, 16, 3, 1), paperShade)
  const chance = dice(12)
  for (let i = 0; i < 15; i++) {
    const along = i / 14
    // The first half of the plants climbs the post and the second follows the bend. They meet at
    // 20, 66: the climb ends at h - 8 - (h - 74) = 66, and the sine starts from 0. The last plant
    // hangs in the middle at 16.
    const [x, y] =
      along < 0.5
        ? [20, h - 8 - along * 2 * (h - 74)]
        : [20 + (along - 0.5) * 2 * (w / 2 - 20), 66 - Math.sin((along - 0.5) * Math.PI) * 50]
    fill(pen, circle(x + chance() * 8 - 4, y + chance() * 8 - 4, 6 + chance() * 3), i % 2 ? box1 : leaf)
    // Every other plant flowers, and the colours alternate: petal for i = 1, 5, 9 and 13, rose for
    // 3, 7 and 11.
    if (i % 2) blossom(pen, x + chance() * 6 - 3, y, 3.2, i % 4 === 1 ? petal : rose)
  }
})

/** A bed of moss with a pillow on either side. */
const bed = mirrored((pen, w, h) => {
  const x = w / 2
  put(pen, box(10, h - 30, 7, 30, 2), paper)
  put(pen, circle(13.5, h - 34, 5), gold)
  put(pen, box(8, h - 18, w, 18, 6), box1)
  leaves(pen, box(12, h - 24, w, 14, 6), 15, [12, h - 24, w, 14])
  put(pen, circle(36, h - 27, 19, 8, -0.08), paper)
  fill(pen, circle(34, h - 29, 12, 3.6, -0.08), '#FFFFFF')
  // The blanket goes 40 pixels past the middle so that its mirror image joins without a gap. It is
  // also the clip for the flowers embroidered on it.
  const cover: Shape = pen => {
    pen.beginPath()
    pen.moveTo(54, h - 25)
    pen.quadraticCurveTo(x, h - 33, x + 40, h - 25)
    pen.lineTo(x + 40, h - 6)
    pen.lineTo(50, h - 6)
    pen.closePath()
  }
  put(pen, cover, rose)
  inside(pen, cover, () => {
    for (let i = 0; i < 4; i++) blossom(pen, 62 + i * 14, h - 17 + (i % 2) * 5, 2.2, paper)
  })
})

/** Two cats of stone that spit water. */
const fountain = mirrored((pen, w, h) => {
  const x = w / 2
  // Both streams are described once and painted twice, first broad and tinted, then thin and pale,
  // which gives the water a bright core.
  const jet = (colour: string, thick: number) => {
    draw(pen, curve(x - 20, h - 96, x - 46, h - 128, x - 62, h - 42), colour, thick)
    draw(pen, curve(x, h - 150, x - 22, h - 176, x - 32, h - 104), colour, thick)
  }
  put(pen, box(x - 9, h - 140, 18, 104, 3), marble)
  put(pen, polygon(x - 40, h - 100, x + 4, h - 100, x + 4, h - 88, x - 26, h - 88), marble)
  fill(pen, box(x - 38, h - 102, 42, 4), water)
  // The water comes before the upper head and the basin: they hide where the high stream begins
  // and where the low one ends.
  jet(mix(water, paper, 0.4), 5)
  jet(paper, 2)
  put(pen, circle(x - 16, h - 112, 11, 9), marble)
  put(pen, polygon(x - 25, h - 116, x - 24, h - 128, x - 15, h - 120), marble)
  draw(pen, curve(x - 22, h - 113, x - 18, h - 110, x - 14, h - 113), line, 1.6)
  put(pen, circle(x, h - 150, 13), marble)
  draw(pen, curve(x - 9, h - 152, x - 6, h - 149, x - 3, h - 152), line, 1.6)
  const basin: Shape = pen => {
    pen.beginPath()
    pen.moveTo(x - 86, h - 42)
    pen.quadraticCurveTo(x - 80, h - 4, x - 40, h)
    pen.lineTo(x + 4, h)
    pen.lineTo(x + 4, h - 42)
    pen.closePath()
  }
  put(pen, basin, marble)
  inside(pen, basin, () => {
    fill(pen, box(x - 90, h - 14, 100, 14), shade(marble))
    for (let i = 0; i < 5; i++) blossom(pen, x - 66 + i * 16, h - 24, 2.4, petal)
  })
  // Rim and water lie over the open top of the basin and therefore come after it.
  put(pen, box(x - 90, h - 48, 94, 9, 4), light(marble, 0.4))
  fill(pen, box(x - 80, h - 48, 84, 4, 2), water)
})

const gate = mirrored((pen, w, h) => {
  const x = w / 2
  put(pen, box(4, 34, 15, h - 34, 2), marble)
  put(pen, circle(11.5, 27, 9), marble)
  // Bars get taller toward the middle: the one at 25 starts at 52, the one at 65 at 30. Their
  // height runs past the bottom of the picture, which cuts them level.
  for (let bar = 25; bar < x; bar += 8) put(pen, box(bar, 52 - (bar - 25) * 0.55, 3, h, 1), petal)
  draw(pen, curve(19, 58, x - 8, 34, x + 1, 34), petal, 4)
  put(pen, box(18, h - 40, x - 16, 4, 1), petal)
  draw(pen, circle(x, h - 60, 9), gold, 3)
})

const lantern = mirrored((pen, w, h) => {
  const x = w / 2
  put(pen, box(x - 2.5, 40, 5, h - 40, 1), paper)
  put(pen, polygon(x - 15, 20, x, 6, x + 15, 20), petal)
  put(pen, polygon(x - 12, 20, x + 12, 20, x + 8, 42, x - 8, 42), '#FFE9B0')
  fill(pen, circle(x, 31, 4, 6), gold)
})

const urn = mirrored((pen, w, h) => {
  const x = w / 2
  put(pen, polygon(x - 12, h - 22, x + 1, h - 22, x + 1, h, x - 7, h), marble)
  put(pen, box(x - 15, h - 26, 16, 6, 2), light(marble, 0.4))
  // The first flower sits on the axis and has its own colour; the other two appear again on the
  // right, which makes a bunch of five.
  for (const [dx, dy] of [
    [0, 34],
    [-8, 31],
    [-13, 27],
  ] as const)
    blossom(pen, x + dx, h - dy, 3.4, dx ? rose : petal)
})

/** A sundial. */
const sundial = mirrored((pen, w, h) => {
  const x = w / 2
  put(pen, polygon(x - 8, h - 24, x + 1, h - 24, x + 1, h, x - 12, h), stone)
  put(pen, circle(x, h - 27, 18, 5), marble)
  put(pen, polygon(x - 1.5, h - 42, x + 1.5, h - 42, x + 1.5, h - 28, x - 7, h - 28), brass)
})

const notice = mirrored((pen, w, h) => {
  const x = w / 2
  put(pen, box(x - 3, h - 24, 6, 24, 1), '#8A5A5E')
  put(pen, box(x - 19, h - 42, 38, 22, 4), paper)
  for (const y of [36, 31, 26]) fill(pen, box(x - 13, h - y, 26, 1.8, 1), wine)
})

/**
 * Makes a strip of separate tiles, each with two flowers that stay in their own half. Upside down
 * the tile is flipped first, so the stems grow from its upper edge.
 */
const flowers = (count: number, upsideDown: boolean): Picture =>
  sheet(
    Array.from({ length: count }, (_, i) =>
      crisp(size, size, pen => {
        if (upsideDown) {
          pen.translate(0, size)
          pen.scale(1, -1)
        }
        // The seed depends on the place in the strip and on the direction: tile 2 takes 17
        // standing and 104 hanging, so the hanging row is no copy of the other.
        const chance = dice(i * 7 + (upsideDown ? 90 : 3))
        for (const x of [12 + chance() * 6, 34 + chance() * 6]) {
          const tall = 14 + chance() * 12
          draw(pen, curve(x, size, x + 2, size - tall / 2, x, size - tall), box1, 2)
          fill(pen, circle(x + 4, size - tall * 0.4, 4, 1.8, -0.5), leaf)
          // The remainder is always 0 to 3, as neither number is negative, so a colour is always
          // found. In tile 1 a flower at 14.6 gives 1 + 15 = 16, remainder 0, and takes petal.
          blossom(pen, x, size - tall, 3, [petal, rose, paper, lilac][(i + Math.round(x)) % 4]!)
        }
      }),
    ),
  )

export const gardenPainters: StampPainters = {
  ...earthPainters(lawn),
  ...hedgeNapPainters,
  plankLeft: lath(true, false),
  plank: lath(false, false),
  plankRight: lath(false, true),
  plankSingle: lath(true, true),
  sky: heaven([skyTop, skyBottom], '#FFF0C0', '#FFF4F0', false),
  skyNight: heaven(['#4A3A86', '#C58AC0'], '#FFF4D6', '#8A6AB0', true),
  far: avenue(0.55, 54, true),
  near: avenue(0.15, 84, false),
  cat: thing(cat),
  catHanging: thing(hanging(cat)),
  ball: thing(ball),
  ballHanging: thing(hanging(ball)),
  arch: thing(arch),
  bed: thing(bed),
  fountain: thing(fountain),
  gate: thing(gate),
  lantern: thing(lantern),
  lanternHanging: thing(hanging(lantern)),
  sign: thing(notice),
  urn: thing(urn),
  sundial: thing(sundial),
  // The width of a stamp counts tiles, so it is also the number of flower tiles to make.
  flowers: stamp => flowers(stamp.width, false),
  hanging: stamp => flowers(stamp.width, true),
}
