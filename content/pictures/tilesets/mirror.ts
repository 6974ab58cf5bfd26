/*
 * Paints a moonlit garden of mirrors as one large backdrop, a translucent sheet to lie over a
 * scene, and shelves of glass. The backdrop is a paper sky with the wall on top; the wall goes
 * from stars and moon through trees and hedge to the mirrors and the marble floor, and later
 * layers hide the feet of earlier ones. Sheet and shelves are painted on their own.
 */
import { crisp, dice, type Pen, soft } from '../kit/canvas.ts'
import { fade, gold, light, lilac, mix, paper, regions, rose, shade, wine } from '../kit/palette.ts'
import { archway, box, circle, curve, draw, fill, inside, polygon, put } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { mirrored, type Paint, paperSky, sizeOf, whole } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'

const { skyTop, skyBottom, far, lit, odd: petal } = regions.mirror
const hedge = mix(far, lit, 0.9)
const frame = mix(gold, lit, 0.45)
const glass = mix(skyBottom, paper, 0.5)

/** In each of them one sees the next. */
function mirror(pen: Pen, x: number, bottom: number, wide: number, tall: number): void {
  // Arches of shrinking size leave the frame as bands: 5 pixels of gold at each side, then 4 of
  // its shade, then the glass.
  put(pen, archway(x, bottom, wide + 18, tall + 9), frame)
  fill(pen, archway(x, bottom, wide + 8, tall + 4), shade(frame))
  put(pen, archway(x, bottom - 5, wide, tall - 5), glass)
  inside(pen, archway(x, bottom - 5, wide, tall - 5), () => {
    fill(pen, box(x - wide, bottom - tall * 0.3, wide * 2, tall), mix(glass, hedge, 0.55))
    // Each reflection has 0.56 of the size before it and stands 13 percent of the height further
    // up: a glass 128 wide shows arches of about 72, 40 and 22. They go from large to small
    // because each is painted over the last.
    for (let i = 1, share = 0.56; i < 4; i++, share *= 0.56) {
      const floor = bottom - 5 - tall * 0.13 * i
      fill(pen, archway(x, floor, wide * share + 7, tall * share + 4), mix(frame, glass, 0.3 * i))
      fill(pen, archway(x, floor, wide * share, tall * share), mix(glass, paper, 0.12 * i))
    }
    for (const [at, thick] of [
      [-0.22, 9],
      [0.02, 4],
    ] as const)
      draw(
        pen,
        curve(
          x + wide * (at - 0.3),
          bottom,
          x + wide * at,
          bottom - tall / 2,
          x + wide * (at + 0.3),
          bottom - tall,
        ),
        fade(paper, 0.5),
        thick,
      )
  })
  for (const side of [-1, 1]) put(pen, circle(x + (side * (wide + 18)) / 2, bottom - 4, 7), frame)
  put(pen, circle(x, bottom - tall - 8, 8), petal)
  fill(pen, circle(x, bottom - tall - 8, 3.4), rose)
}

/**
 * A trunk with three balls or a cone on it. The crown rises above tall: the balls end at 1.25
 * times it, so 128 gives 160, and the cone at 1.2 times.
 */
function clipped(pen: Pen, x: number, bottom: number, tall: number, round: boolean): void {
  fill(pen, box(x - 3, bottom - tall * 0.5, 6, tall * 0.5), shade(hedge))
  if (round)
    for (const [up, radius] of [
      [0.4, 0.3],
      [0.82, 0.22],
      [1.12, 0.13],
    ] as const)
      fill(pen, circle(x, bottom - tall * up, tall * radius), hedge)
  else
    fill(
      pen,
      polygon(
        [x - tall * 0.26, bottom - tall * 0.22],
        [x, bottom - tall * 1.2],
        [x + tall * 0.26, bottom - tall * 0.22],
      ),
      hedge,
    )
}

/** The moon of the garden, wide awake. */
function moon(pen: Pen, x: number, y: number): void {
  fill(pen, circle(x, y, 70), fade(paper, 0.16))
  fill(pen, circle(x, y, 50), paper)
  for (const at of [-17, 17]) {
    fill(pen, circle(x + at, y - 4, 10), '#FFFFFF')
    draw(pen, circle(x + at, y - 4, 10), mix(paper, wine, 0.4), 2)
    // At 0.9 of the distance of the eyes, the pupils look slightly inwards.
    fill(pen, circle(x + at * 0.9, y - 3, 3.4), wine)
  }
  draw(pen, circle(x, y + 20, 3.4), mix(paper, wine, 0.4), 2)
}

/**
 * Places things from the left edge up to the middle at w / 2 and leaves the right side to
 * mirrored.
 */
const wall: Paint = mirrored((pen, w, h) => {
  const ground = h - 12
  const half = w / 2
  const chance = dice(20)
  // The power of 1.4 crowds the stars towards the top: a draw of 0.5 lands at about 0.19 of the
  // height instead of 0.25.
  for (let i = 0; i < 70; i++)
    fill(pen, circle(chance() * half, chance() ** 1.4 * h * 0.5, chance() < 0.15 ? 1.8 : 1), fade(paper, 0.8))
  moon(pen, half, 78)
  fill(pen, box(-10, ground - 30, w, 60), mix(hedge, skyBottom, 0.3))
  for (const [i, x] of [14, 146, 196, 330, 372].entries())
    clipped(pen, x, ground - 18, i % 2 ? 96 : 128, i % 2 === 0)
  // Begins 2 pixels above the foot of the trees and so hides where the trunks end.
  fill(pen, box(-10, ground - 20, w, 60), hedge)
  fill(pen, box(-10, ground - 20, w, 4), light(hedge, 0.3))
  mirror(pen, half, ground + 2, 128, 214)
  mirror(pen, 262, ground + 2, 92, 168)
  mirror(pen, 82, ground + 2, 74, 138)
  // a kerb of marble, and then the floor
  fill(pen, box(-10, ground, w, 40), mix(lilac, paper, 0.5))
  fill(pen, box(-10, ground, w, 4), paper)
  for (let x = 0; x < half; x += 48) fill(pen, box(x, ground + 4, 2, 40), mix(lilac, far, 0.4))
})

const room = whole((pen, width, height) => {
  paperSky(pen, width, height, [skyTop, skyBottom], { sheets: 9 })
  wall(pen, width, height)
})

/** Lies over what one sees in it. */
const shine: StampPainter = stamp => {
  const [width, height] = sizeOf(stamp)
  return soft(width, height, pen => {
    pen.fillStyle = fade(skyTop, 0.34)
    pen.fillRect(0, 0, width, height)
    pen.fillStyle = fade(paper, 0.9)
    pen.fillRect(0, 0, width, 2)
    pen.fillStyle = fade(paper, 0.3)
    pen.fillRect(0, 2, width, 3)
    // A pair of streaks, with its lean of 26, takes up 65 of the 96 pixels in a step, so pairs
    // never touch.
    for (let x = 20; x < width; x += 96)
      for (const [at, wide] of [
        [0, 22],
        [32, 7],
      ] as const) {
        pen.fillStyle = fade(paper, 0.2)
        pen.beginPath()
        pen.moveTo(x + at + 26, 3)
        pen.lineTo(x + at + 26 + wide, 3)
        pen.lineTo(x + at + wide, height)
        pen.lineTo(x + at, height)
        pen.fill()
      }
  })
}

/** A shelf of glass on a golden edge. */
const shelf = (left: boolean, right: boolean) => () =>
  crisp(tileSize, tileSize, pen => {
    // An open end runs 6 pixels past the tile, which keeps its rounded corner out of sight and
    // lets neighbours join; a closed end stops 1 pixel short.
    const [from, to] = [left ? 1 : -6, right ? tileSize - 1 : tileSize + 6]
    put(pen, box(from, 1, to - from, 12, 3), frame)
    fill(pen, box(from + 1, 2, to - from - 2, 5, 2), glass)
    fill(pen, box(from + 1, 2, to - from - 2, 1.6), paper)
    for (const x of [14, 34]) fill(pen, polygon(x, 7, x + 4, 7, x + 8, 2, x + 4, 2), paper)
    // With both ends closed the petal goes to the left one.
    if (left || right) put(pen, circle(left ? 7 : tileSize - 7, 9, 3), petal)
  })

export const mirrorPainters: StampPainters = {
  room,
  glass: shine,
  plankLeft: shelf(true, false),
  plank: shelf(false, false),
  plankRight: shelf(false, true),
  plankSingle: shelf(true, true),
}
