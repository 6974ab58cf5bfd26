/*
 * Draws a glass dish cover and the town's bells, one large and a rack of eight small, and exports
 * them by name. The origin is the middle of the foot, with y negative upwards, and the drawings
 * use units half as large as the sizes given to `standing`. The large bell and the small ones
 * share one outline, so a change to it alters both pictures.
 */
import type { Pen } from '../kit/canvas.ts'
import { brass, fade, gold, light, paper, shade, water } from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, put, type Shape, wave } from '../kit/shapes.ts'
import type { Shots } from '../shots/shot.ts'
import { standing } from './kit.ts'

const dome: Shape = (pen: Pen) => {
  pen.beginPath()
  pen.moveTo(-33, -3)
  pen.bezierCurveTo(-36, -44, -22, -62, 0, -62)
  pen.bezierCurveTo(22, -62, 36, -44, 33, -3)
  pen.closePath()
}

/** A cover for hot dishes, of glass. */
const dishCover = standing(
  [150, 144],
  (pen, time) => {
    const shine = wave(time) * 3
    fill(pen, dome, fade(water, 0.25))
    inside(pen, dome, () => {
      // The left glint moves with `shine` and the right one against it, so they drift towards each
      // other and apart again.
      draw(pen, curve(-24 + shine, -14, -25 + shine, -44, -8 + shine, -54), fade(paper, 0.9), 4)
      draw(pen, curve(22 - shine, -12, 24 - shine, -26, 19 - shine, -36), fade(paper, 0.6), 2.4)
    })
    draw(pen, dome, light(water, 0.5), 2)
    put(pen, circle(0, -66, 4.4), brass)
    // Lies over the dome's lower edge at y -3 and closes it off with a rim.
    put(pen, box(-36, -5, 72, 5, 2), brass)
    fill(pen, box(-33, -4, 30, 1.4, 1), light(brass, 0.5))
  },
  { frames: 6, speed: 9 },
)

const bell: Shape = pen => {
  pen.beginPath()
  pen.moveTo(-34, -6)
  pen.bezierCurveTo(-24, -16, -26, -30, -24, -40)
  pen.bezierCurveTo(-21, -60, 21, -60, 24, -40)
  pen.bezierCurveTo(26, -30, 24, -16, 34, -6)
  pen.closePath()
}

/** One of the eight bells of Purrow. */
const townBell = standing([150, 132], pen => {
  // The clapper comes first: the bell and its rim cover the upper part, and only the lowest three
  // units hang out below.
  put(pen, circle(0, -6, 7, 6), brass)
  put(pen, bell, gold)
  inside(pen, bell, () => {
    fill(pen, box(10, -60, 30, 60), shade(gold))
    fill(pen, box(-40, -20, 80, 4), brass)
    draw(pen, curve(-17, -22, -16, -44, -6, -50), paper, 3)
  })
  put(pen, box(-37, -9, 74, 6, 3), brass)
})

/** All of them, where they belong. */
const eightBells = standing(
  [206, 92],
  (pen, time) => {
    for (let i = 0; i < 8; i++) {
      // Two rows of four: bell 5 has column 1 and the lower row, which gives x -12.5 and top -22.
      const [x, top] = [-37.5 + 25 * (i % 4), i < 4 ? -45 : -22]
      // The shift of 0.37 per bell keeps neighbours from swinging in step.
      at(pen, x, top, 9 * wave(time + i * 0.37), () => {
        put(pen, circle(0, 18, 2), brass)
        at(pen, 0, 19, 0, () => {
          // At 0.29 the bell's 68 units shrink to about 20, which leaves a gap in columns 25
          // apart.
          pen.scale(0.29, 0.29)
          put(pen, bell, gold)
          inside(pen, bell, () => {
            fill(pen, box(10, -60, 30, 60), shade(gold))
            fill(pen, box(-40, -18, 80, 5), brass)
          })
        })
      })
    }
    // The beams come last, to cover the points the bells hang from, at y -45 and -22.
    for (const y of [-46, -23]) put(pen, box(-51, y, 102, 2.4), shade(brass))
  },
  { frames: 8, speed: 8 },
)

/** What bosses bring along, and what they have taken. */
export const bossThings: Shots = {
  eight_bells: eightBells,
  town_bell: townBell,
  vozi_shield: dishCover,
}
