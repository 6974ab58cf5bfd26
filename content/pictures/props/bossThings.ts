import type { Pen } from '../kit/canvas.ts'
import { brass, fade, gold, light, paper, shade, water } from '../kit/palette.ts'
import { box, circle, curve, draw, fill, inside, put, type Shape, wave } from '../kit/shapes.ts'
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
      draw(pen, curve(-24 + shine, -14, -25 + shine, -44, -8 + shine, -54), fade(paper, 0.9), 4)
      draw(pen, curve(22 - shine, -12, 24 - shine, -26, 19 - shine, -36), fade(paper, 0.6), 2.4)
    })
    draw(pen, dome, light(water, 0.5), 2)
    put(pen, circle(0, -66, 4.4), brass)
    put(pen, box(-36, -5, 72, 5, 2), brass)
    fill(pen, box(-33, -4, 30, 1.4, 1), light(brass, 0.5))
  },
  { frames: 6, speed: 9 },
)

/** One of the eight bells of Purrow. */
const townBell = standing([150, 132], pen => {
  const bell: Shape = pen => {
    pen.beginPath()
    pen.moveTo(-34, -6)
    pen.bezierCurveTo(-24, -16, -26, -30, -24, -40)
    pen.bezierCurveTo(-21, -60, 21, -60, 24, -40)
    pen.bezierCurveTo(26, -30, 24, -16, 34, -6)
    pen.closePath()
  }
  put(pen, circle(0, -6, 7, 6), brass)
  put(pen, bell, gold)
  inside(pen, bell, () => {
    fill(pen, box(10, -60, 30, 60), shade(gold))
    fill(pen, box(-40, -20, 80, 4), brass)
    draw(pen, curve(-17, -22, -16, -44, -6, -50), paper, 3)
  })
  put(pen, box(-37, -9, 74, 6, 3), brass)
})

/** What bosses bring along. */
export const bossThings: Shots = {
  town_bell: townBell,
  vozi_shield: dishCover,
}
