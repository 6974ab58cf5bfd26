/*
 * Paints the landscapes and the things of the sky as layers of paper: whole backgrounds go through
 * stage, while pieces to be laid over them, such as the sun and the moon, go through cutOut. The
 * order of the calls is the depth. Where rings is used it comes first, since it fills the whole
 * sheet; hills, houses and trees follow from far to near, and lamplight goes over the finished
 * scene. Scattered things draw their numbers from a dice made inside the painter with a set seed,
 * so the pictures share no state.
 */
import { dice, type Picture } from '../../kit/canvas.ts'
import { fade, gold, lilac, line, mix, paper, rose, shade } from '../../kit/palette.ts'
import { blob, fillShape, oval, part, stroke } from '../../portraits/parts.ts'
import { star } from '../../ui/shapes.ts'
import { cutOut } from './cutOut.ts'
import { cloud, hill, house, lamplight, rings, sheet, stage, stageHeight, stageWidth, tree } from './stage.ts'

/**
 * The colours that tell one valley from another; the shapes stay the same. In hills the far colour
 * comes first, because that hill is painted first and the near one overlaps it.
 */
interface Valley {
  light: string
  sky: string
  hills: [far: string, near: string]
  walls: string
  roofs: string
  windows: string
  leaves: string
  trunks: string
}

/** Purrow between its hills, as the book has it. */
const valley = (look: Valley, light: number, stars = 0): Picture =>
  stage(pen => {
    // This fills the whole sheet, so stars and hills must come after it.
    rings(pen, 491, 170, look.light, look.sky)
    const chance = dice(71)
    // With stars left at 0 the loop is skipped and the sky stays empty. Stars fall down to y 440,
    // and the hills painted later hide those that lie behind them.
    for (let i = 0; i < stars; i++)
      star(pen, chance() * 1760, chance() * 440, 4 + chance() * 6, paper, fade(paper, 0.15))
    // the meadow comes up before it
    pen.translate(0, -56)
    // A hill reaches 60 below the sheet, to 780. Moved up by 56 its foot lies at 724, which still
    // covers the lower edge at 720; a shift of more than 60 would leave a gap there.
    hill(pen, [560, 500, 540, 470, 530, 490, 560], look.hills[0], 3)
    for (const [x, ground, times] of [
      [610, 520, 0.5],
      [690, 510, 0.62],
      [780, 512, 0.5],
      [860, 520, 0.7],
      [950, 522, 0.55],
      [1030, 516, 0.62],
    ] as const)
      house(pen, x, ground, times, look.walls, look.roofs, look.windows)
    // Painted after the houses, so that this nearer hill overlaps whatever of them reaches below
    // its crest. The trees stand on it and therefore come later still.
    hill(pen, [610, 570, 590, 540, 580, 560, 600], look.hills[1], 5)
    for (const [x, ground, times] of [
      [140, 590, 1],
      [260, 588, 0.8],
      [1420, 580, 1.1],
      [1560, 584, 0.8],
    ] as const)
      tree(pen, x, ground, times, look.leaves, look.trunks)
    // The shift has to be undone before the lamplight, which covers the area from 0 to the full
    // height; otherwise its light would end 56 above the lower edge.
    pen.translate(0, 56)
    lamplight(pen, light)
  })

/**
 * Leaves the stars out, and with a strength of 0.7 its glow starts at 0.3 × 0.7 = 0.21 and its
 * dark rim ends at 0.35.
 */
export const morning = (): Picture =>
  valley(
    {
      light: '#FFF3CF',
      sky: '#FFC4A2',
      hills: ['#E9A98E', '#DCA07E'],
      walls: '#F6CBA8',
      roofs: '#D98476',
      windows: '#FFF0C8',
      leaves: '#B4BE72',
      trunks: '#9B6A4E',
    },
    0.7,
  )

/** Every window is lit. */
export const sleeplessNight = (): Picture =>
  valley(
    {
      light: '#7A6CC0',
      sky: '#1F1946',
      hills: ['#463C80', '#3C3372'],
      walls: '#5A4E96',
      roofs: '#332A68',
      windows: '#FFD98A',
      leaves: '#4C6488',
      trunks: '#2E2858',
    },
    0.8,
    70,
  )

/**
 * The near colour comes first among the parameters, though the far hill is painted first. The list
 * of flowers needs at least one colour: with none, i % 0 is NaN and no colour is found.
 */
export const meadow = (near: string, far: string, flowers: readonly string[]): Picture =>
  stage(
    pen => {
      // The strip is only 300 high, so width and height are handed on; with hill's own defaults
      // the foot would lie far below this picture.
      hill(pen, [86, 50, 70, 40, 76, 48, 84], far, 11, 1760, 300)
      hill(pen, [150, 120, 96, 112, 90, 124, 146], near, 13, 1760, 300)
      const chance = dice(21)
      for (let i = 0; i < 70; i++) {
        // Flowers stand between y 160 and 290, and a stem ends 16 lower, so the lowest ones are
        // cut by the edge at 300.
        const [x, y] = [chance() * 1760, 160 + chance() * 130]
        const colour = flowers[i % flowers.length]!
        stroke(pen, shade(near), 4, x, y + 16, x, y)
        // Petals of radius 4.4 sit 5 from the middle, which puts neighbours about 5.9 apart: they
        // overlap into one ring, and the gold heart covers where they meet.
        for (let petal = 0; petal < 5; petal++) {
          const angle = (petal / 5) * Math.PI * 2
          fillShape(pen, oval(x + Math.cos(angle) * 5, y + Math.sin(angle) * 5, 4.4), colour)
        }
        fillShape(pen, oval(x, y, 3), gold)
      }
    },
    1760,
    300,
  )

/** Its left end fits its right one. */
export const cloudStrip = (height: number, colour: string, seed: number, count = 6): Picture => {
  // The picture repeats after exactly this width, so whoever lays strips side by side has to step
  // by 1597 and not by the width of the stage.
  const width = 1597
  return stage(
    pen => {
      const chance = dice(seed)
      for (let i = 0; i < count; i++) {
        // Each cloud has its own share of the width and moves only within the first half of it,
        // which keeps them spread out. With a count of 6 a share is about 266, so cloud 1 lies
        // between 266 and 399. The height has to exceed 110 for y to run downward from 80.
        const [x, y] = [((i + chance() * 0.5) / count) * width, 80 + chance() * (height - 110)]
        const times = 0.6 + chance() * 0.5
        // Copies one width to either side make the ends fit: a cloud at x 40 that sticks out on
        // the left is painted again at 1637, where its missing part comes in at the right edge.
        for (const shift of [-width, 0, width]) cloud(pen, x + shift, y, times, colour)
      }
    },
    width,
    height,
  )
}

export const sun = (): Picture =>
  cutOut(240, 240, pen => {
    // Each ray is turned by its own angle, so that its long side points outward. It starts at 92 -
    // 15 = 77 from the middle, just outside the face with its radius of 74.
    for (let i = 0; i < 14; i++) {
      const angle = (i / 14) * Math.PI * 2
      const [x, y] = [120 + Math.cos(angle) * 92, 120 + Math.sin(angle) * 92]
      part(pen, oval(x, y, 15, 9, angle), i % 2 ? gold : '#FFDF8E')
    }
    // The ears come before the face: both of their lower points lie within its radius, so the disc
    // hides where they are joined.
    for (const side of [-1, 1])
      part(pen, blob(120 + side * 66, 90, 120 + side * 62, 34, 120 + side * 22, 58), '#FFDF8E')
    part(pen, oval(120, 122, 74), '#FFDF8E', (dark, bright) => {
      fillShape(pen, oval(104, 96, 40, 26), bright)
      stroke(pen, mix(dark, gold, 0.6), 12, 62, 160, 120, 200, 176, 162)
    })
    for (const side of [-1, 1]) {
      // The middle point is higher than the two ends, 106 against 120, which makes an eye that
      // arches upward.
      stroke(pen, line, 6, 120 + side * 32 - 14, 120, 120 + side * 32, 106, 120 + side * 32 + 14, 120)
      fillShape(pen, oval(120 + side * 48, 138, 11, 7), rose)
    }
    stroke(pen, line, 5, 104, 138, 112, 146, 120, 138)
    stroke(pen, line, 5, 120, 138, 128, 146, 136, 138)
  })

/** Deeper than the screen: it draws back before it falls. */
export const dusk = (): Picture =>
  stage(
    pen => {
      // The rings fill down to stageHeight + 100 = 820, which is still enough for this sheet of
      // 800. A sheet deeper than that would show a bare strip below.
      rings(pen, 1090, 420, '#F3B8C4', '#5A4C8C', 8, 1300)
      for (const [x, ground, times] of [
        [120, 560, 2.3],
        [330, 550, 1.7],
        [560, 552, 1.4],
        [1390, 552, 1.6],
        [1600, 560, 2.4],
      ] as const)
        tree(pen, x, ground, times, mix('#6F6AA4', '#5E9668', 0.3), '#4E3E6E')
      // Hills and lamplight need the greater height too, or they would end or fade as if the sheet
      // were 720 high.
      hill(pen, [560, 540, 552, 548, 540, 556], '#6C6A9C', 17, stageWidth, stageHeight + 80)
      hill(pen, [600, 590, 584, 590, 582, 600], '#54578A', 19, stageWidth, stageHeight + 80)
      // a stump to sit on
      part(pen, blob(1000, 600, 1012, 520, 1160, 520, 1174, 600, 1090, 612), '#7E5F6E', dark =>
        fillShape(pen, blob(990, 600, 1000, 520, 1044, 520, 1040, 620), dark),
      )
      part(pen, oval(1086, 520, 78, 20), '#D9B39A', dark => {
        for (const radius of [52, 28]) {
          // The oval leaves its path on the pen, and the stroke below uses it. Its height is 0.26
          // of its width, as with the cut face itself, 20 to 78, so the rings lie in the same
          // plane.
          oval(1086, 520, radius, radius * 0.26)(pen)
          pen.strokeStyle = dark
          pen.lineWidth = 4
          pen.stroke()
        }
      })
      lamplight(pen, 1, stageWidth, stageHeight + 80)
    },
    stageWidth,
    stageHeight + 80,
  )

export const reeds = (): Picture =>
  stage(
    pen => {
      const chance = dice(31)
      // The back row is painted first. The front one is darker and 26 shorter, between 44 and 114
      // against 70 to 140, so the tips behind stay visible above it.
      for (const [depth, colour] of [
        [0, '#4A4A7C'],
        [1, '#3C3A68'],
      ] as const)
        for (let i = 0; i < 64; i++) {
          // The 64 reeds stand about 30 apart with up to 24 of chance on top, while each is 32
          // wide at its foot; the row looks uneven but dense.
          const x = (i / 64) * 1900 + chance() * 24
          const tall = 70 + chance() * 70 - depth * 26
          const lean = (chance() - 0.5) * 50
          sheet(
            pen,
            p => {
              p.beginPath()
              p.moveTo(x - 15, 220)
              p.quadraticCurveTo(x - 4, 220 - tall * 0.5, x + lean, 220 - tall)
              p.quadraticCurveTo(x + 16, 220 - tall * 0.5, x + 17, 220)
              p.closePath()
            },
            mix(colour, '#6FA08A', chance() * 0.3),
            0.5,
          )
        }
      // A solid band from 212 down hides the feet of the reeds, which end at 220, and fills the
      // rest of the sheet.
      pen.fillStyle = '#3C3A68'
      pen.fillRect(0, 212, 1900, 88)
    },
    1900,
    300,
  )

export const nightSky = (): Picture =>
  stage(pen => {
    rings(pen, 631, 170, '#6C62B4', '#231C4A', 8, 1400)
    const chance = dice(41)
    for (let i = 0; i < 60; i++) {
      const [x, y] = [chance() * 1760, chance() * 430]
      star(pen, x, y, 4 + chance() * 6, paper, fade(paper, 0.15))
    }
    // Comes after the stars, which reach down to 430, and before the houses that stand on it; the
    // nearer hill then covers the ground in front of them.
    hill(pen, [560, 520, 545, 510, 540, 520, 556], '#3E3674', 43)
    for (const [x, ground, times] of [
      [330, 545, 0.7],
      [430, 540, 0.8],
      [1240, 530, 0.8],
      [1340, 536, 0.7],
    ] as const)
      house(pen, x, ground, times, '#554A90', '#2E2660', '#FFD98A')
    hill(pen, [600, 585, 578, 580, 590, 600], '#332B62', 47)
    lamplight(pen)
  })

/**
 * The face comes first, then the eyes and mouth, and last the nightcap, which lies over the upper
 * part of the disc. Its bobble ends at 198 + 13 = 211, within the 220 of the cut-out.
 */
export const moon = (): Picture =>
  cutOut(220, 220, pen => {
    part(pen, oval(110, 112, 78), '#FFEFC0', (dark, bright) => {
      fillShape(pen, oval(92, 84, 44, 34), bright)
      for (const [x, y, radius] of [
        [150, 90, 12],
        [134, 158, 15],
        [70, 150, 9],
      ] as const)
        fillShape(pen, oval(x, y, radius), mix(dark, '#FFEFC0', 0.6))
    })
    // The middle of each eye lies lower than its ends, 128 against 116, so the lids are closed,
    // the reverse of the sun's eyes. They are set round x 104 and not 110, which turns the face a
    // little to the left.
    for (const side of [-1, 1])
      stroke(pen, line, 6, 104 + side * 26 - 13, 116, 104 + side * 26, 128, 104 + side * 26 + 13, 116)
    stroke(pen, line, 5, 96, 142, 104, 147, 112, 142)
    // its nightcap
    part(pen, blob(46, 76, 76, 28, 130, 22, 176, 52, 204, 98, 188, 108, 166, 84), lilac, (_, bright) => {
      for (const x of [70, 106, 142]) stroke(pen, bright, 9, x, 76, x + 14, 50, x + 40, 24)
    })
    part(pen, oval(198, 112, 13), paper)
  })

export const nightTree = (): Picture =>
  cutOut(360, 620, pen => {
    // The trunk goes first, because the crowns have to cover its upper end at 250.
    part(pen, blob(128, 610, 150, 420, 120, 250, 190, 250, 200, 420, 236, 610), '#4A3A68', dark =>
      fillShape(pen, blob(110, 610, 140, 400, 130, 240, 160, 240, 168, 610), dark),
    )
    // From back to front: the large, lightest crown comes last and joins the two lower ones. The
    // widest reach is 250 + 92 = 342, inside the width of 360.
    for (const [x, y, radius, colour] of [
      [96, 250, 84, '#3E5A78'],
      [250, 240, 92, '#4A6C86'],
      [172, 150, 118, '#56809A'],
    ] as const)
      part(pen, oval(x, y, radius), colour, (_, bright) => {
        for (const [dx, dy] of [
          [-30, -20],
          [10, -44],
          [30, 10],
        ] as const)
          stroke(pen, bright, 6, x + dx, y + dy, x + dx + 12, y + dy - 8, x + dx + 24, y + dy)
      })
  })
