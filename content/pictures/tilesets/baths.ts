/*
 * Paints the stamps of the baths: a tiled wall by day and night, the fittings that hang or stand
 * before it, and soft steam and light. Most painters are plain functions of a pen and a size in
 * pixels, which `thing` or `cloudy` turns into stamp painters, while `wall` makes its own canvas
 * with `crisp`. `pipe` is the common building block, used lying down, turned upright, and as stubs
 * on the boiler. All of it is gathered in `bathsPainters`, where `cloudBanks` is spread first, so
 * a key of the same name below it wins.
 */
import { crisp, type Pen, soft } from '../kit/canvas.ts'
import {
  brass,
  danger,
  fade,
  gold,
  ink,
  light,
  line,
  mix,
  night,
  paper,
  paperShade,
  regions,
  rose,
  shade,
  slate,
  teal,
  wine,
} from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { thing } from './brush.ts'
import { cloudBanks } from './cloudBanks.ts'
import type { StampPainter, StampPainters } from './draw.ts'

const { far: glaze, odd: pipework, skyTop, skyBottom } = regions.baths
const copper = '#C9784A'

/**
 * The bright and dark strips are shares of `thick`, so a pipe of any size looks round. At 15 thick
 * the light lies from 3 to 5.7 and the shade from 9.9 to 13.8.
 */
function pipe(pen: Pen, x: number, y: number, long: number, thick: number, colour = pipework): void {
  put(pen, box(x, y, long, thick, thick / 3), colour)
  fill(pen, box(x + 1, y + thick * 0.2, long - 2, thick * 0.18), light(colour, 0.5))
  fill(pen, box(x + 1, y + thick * 0.66, long - 2, thick * 0.26), shade(colour))
}

/**
 * A quarter turn swings the thickness to the left of the pivot. Starting at `x + thick` brings it
 * back, so the pipe fills `x` to `x + thick` and runs down from `y`.
 */
const upright = (pen: Pen, x: number, y: number, long: number, thick: number, colour = pipework) =>
  at(pen, x + thick, y, 90, () => pipe(pen, 0, 0, long, thick, colour))

/** Round, with a cross, and clouds behind. */
function porthole(pen: Pen, x: number, y: number, radius: number, isNight: boolean): void {
  put(pen, circle(x, y, radius + 6), pipework)
  const pane = circle(x, y, radius)
  put(pen, pane, isNight ? mix(night, '#4A3B66', 0.4) : skyTop)
  inside(pen, pane, () => {
    if (isNight) {
      // These offsets don't grow with `radius`. The farthest star sits almost 20 from the middle,
      // so a pane of less than about 21 would cut into it.
      for (const [dx, dy] of [
        [-14, -12],
        [8, -18],
        [16, 2],
        [-4, 4],
      ] as const)
        fill(pen, circle(x + dx, y + dy, 1.5), paper)
    } else fill(pen, circle(x, y + radius, radius * 1.2, radius * 0.9), skyBottom)
    const cloud = isNight ? '#4C5C96' : '#FFFFFF'
    for (const [dx, size] of [
      [-18, 11],
      [-2, 15],
      [16, 12],
    ] as const)
      fill(pen, circle(x + dx, y + radius * 0.8, size), cloud)
  })
  // The cross comes after the clipped view, so its bars lie over stars and clouds.
  draw(pen, curve(x - radius, y, x, y, x + radius, y), pipework, 3)
  draw(pen, curve(x, y - radius, x, y, x, y + radius), pipework, 3)
}

/** Of the wall over its pipes. */
const loft = 24

/** Tiles below, paint above, and many pipes. */
const wall =
  (isNight: boolean): StampPainter =>
  ({ width, height }) => {
    const [wide, tall] = [width * tileSize, height * tileSize]
    // By day a colour passes unchanged, by night it goes 0.56 of the way to `night`. New colours
    // in the wall need to pass through it too; `porthole` takes `isNight` instead and picks its
    // own.
    const dim = (colour: string) => (isNight ? mix(colour, night, 0.56) : colour)
    const paint = dim('#8FB0C6')
    const tile = dim(glaze)
    // Measured from the lowered origin set below, so with the loft of 24 the tiles take up the
    // bottom 174 pixels.
    const panel = tall - 198
    return crisp(
      wide,
      tall,
      pen => {
        // From here y 0 lies 24 below the top of the stamp. The paint therefore starts at `-loft`,
        // or the strip above would stay bare.
        pen.translate(0, loft)
        pen.fillStyle = paint
        pen.fillRect(0, -loft, wide, tall)
        for (let x = 0; x < wide; x += 96)
          fill(pen, box(x, -loft, 48, panel + loft), mix(paint, shade(paint), 0.3))
        // This darker ground shows as joints: tiles of 38 by 23 on a grid of 40 by 25 leave 2
        // pixels between them.
        pen.fillStyle = shade(tile)
        pen.fillRect(0, panel, wide, tall)
        for (let row = 0; panel + row * 25 < tall; row++)
          for (let x = row % 2 ? -20 : 0; x < wide; x += 40) {
            const [left, top] = [x + 1, panel + row * 25 + 1]
            // `x` is a multiple of 20, so the sum is whole and one tile in eleven along a row gets
            // the tint. Row 0 has it at x 0 and 440; in row 1 it falls at 300, where 15 + 7 makes
            // 22.
            const isOdd = (x / 20 + row * 7) % 11 === 0
            fill(pen, box(left, top, 38, 23, 2), isOdd ? mix(tile, dim(teal), 0.35) : tile)
            fill(pen, box(left + 3, top + 3, 14, 2), light(tile, 0.35))
          }
        fill(pen, box(0, panel - 7, wide, 9), dim(teal))
        fill(pen, box(0, panel - 7, wide, 2), light(dim(teal), 0.35))
        porthole(pen, 395, 116, 36, isNight)
        const metal = dim(pipework)
        pipe(pen, -8, 22, wide + 16, 15, metal)
        pipe(pen, -8, 44, wide + 16, 9, dim(copper))
        // Each upright starts just under the upper level pipe, which ends at 37, and crosses the
        // copper one. The collars go on last to hide both joints.
        for (const x of [60, 318, 640, 900]) {
          upright(pen, x, 38, panel - 30, 11, metal)
          put(pen, box(x - 4, 32, 20, 9, 3), light(metal, 0.2))
          put(pen, box(x - 4, panel - 16, 20, 9, 3), light(metal, 0.2))
        }
      },
      { outline: false },
    )
  }

/** A boiler in which thunder is kept. */
function boiler(pen: Pen, w: number, h: number): void {
  // The body is painted over the legs and hides their top 6 pixels. Its box is written out twice,
  // once to paint and once to clip, and the two have to stay the same, or bands and shading would
  // no longer end at its outline.
  const middle = w / 2
  for (const x of [middle - 62, middle + 46]) put(pen, box(x, h - 20, 16, 20, 3), shade(copper, 2))
  put(pen, box(middle - 82, 96, 164, h - 110, 40), copper)
  inside(pen, box(middle - 82, 96, 164, h - 110, 40), () => {
    fill(pen, box(middle + 34, 90, 60, h), shade(copper))
    fill(pen, box(middle - 70, 110, 12, h - 160, 6), light(copper, 0.45))
    for (const y of [132, h - 60]) {
      fill(pen, box(middle - 90, y, 180, 12), pipework)
      for (let x = middle - 78; x < middle + 84; x += 22)
        fill(pen, circle(x, y + 6, 2.6), light(pipework, 0.5))
    }
  })
  put(pen, box(middle - 30, 82, 60, 20, 4), pipework)
  // clouds behind the glass
  const glass = circle(middle, 208, 34)
  put(pen, circle(middle, 208, 41), pipework)
  put(pen, glass, mix(night, teal, 0.3))
  inside(pen, glass, () => {
    for (const [x, y, size] of [
      [-20, 18, 16],
      [4, 24, 18],
      [24, 16, 14],
    ] as const)
      fill(pen, circle(middle + x, 208 + y, size), '#C3D3EF')
    // The flash is painted after the clouds but within the same clip, so it stands before them and
    // can't leave the glass.
    put(
      pen,
      polygon(
        [middle + 4, 182],
        [middle - 12, 206],
        [middle - 1, 206],
        [middle - 7, 226],
        [middle + 14, 200],
        [middle + 3, 200],
      ),
      danger,
    )
  })
  // The stubs run 6 past the sides of the stamp. Their inner ends, 40 from each side, reach the
  // body only while `w` is at most 244.
  pipe(pen, -6, h - 104, 46, 14)
  pipe(pen, w - 40, 150, 46, 14)
}

function door(pen: Pen, w: number, h: number): void {
  put(pen, box(10, 6, w - 20, h, 30), pipework)
  // One shape serves as paint and as clip, so planks and bands can be drawn over the full size and
  // still end at the rounded leaf.
  const leaf = box(20, 16, w - 40, h, 24)
  put(pen, leaf, '#7FB4D8')
  inside(pen, leaf, () => {
    for (let x = 20; x < w - 20; x += 18) fill(pen, box(x, 0, 2, h), shade('#7FB4D8'))
    for (const y of [52, h - 36]) fill(pen, box(0, y, w, 8), pipework)
  })
  put(pen, circle(w / 2, 80, 17), skyTop)
  put(pen, circle(w - 36, h * 0.58, 5), gold)
}

function gauge(pen: Pen, w: number, h: number): void {
  put(pen, circle(w / 2, h / 2, 34), pipework)
  put(pen, circle(w / 2, h / 2, 27), paper)
  for (let i = 0; i <= 8; i++) {
    // The nine marks go clockwise from lower left at 0.8π, straight up at `i` 4, to lower right at
    // 2.2π. The last three are wine, and the hand below points just short of the first of those.
    const turn = Math.PI * (0.8 + i * 0.175)
    const [cos, sin] = [Math.cos(turn), Math.sin(turn)]
    draw(
      pen,
      polygon(w / 2 + cos * 20, h / 2 + sin * 20, w / 2 + cos * 24, h / 2 + sin * 24),
      i > 5 ? wine : ink,
      2,
    )
  }
  draw(pen, polygon(w / 2 - 4, h / 2 + 4, w / 2 + 16, h / 2 - 10), wine, 3)
  put(pen, circle(w / 2, h / 2, 4), gold)
}

/** The prices, in signs: drops and a flash. */
function prices(pen: Pen, w: number, h: number): void {
  draw(pen, polygon(w / 2 - 40, 26, w / 2, 6, w / 2 + 40, 26), line, 2)
  put(pen, box(10, 24, w - 20, h - 34, 6), brass)
  put(pen, box(17, 31, w - 34, h - 48, 3), mix(night, slate, 0.3))
  for (let row = 0; row < 3; row++) {
    const y = 48 + row * 23
    for (let i = 0; i <= row; i++)
      fill(
        pen,
        polygon(
          [30 + i * 13, y - 7],
          [24 + i * 13, y + 2],
          [29 + i * 13, y + 2],
          [26 + i * 13, y + 9],
          [35 + i * 13, y - 1],
          [30 + i * 13, y - 1],
        ),
        danger,
      )
    // The rows get 1, 3 and 4 gold dots, counted in from the right, against 1, 2 and 3 flashes
    // from the left. In the last row the dots reach in to `w - 63`, so the board has to be wider
    // than 138 to keep them off the dash, which ends at 75.
    for (let i = 0; i < 1 + row * 2 - (row > 1 ? 1 : 0); i++) fill(pen, circle(w - 26 - i * 11, y, 4), gold)
    fill(pen, box(67, y + 1, 8, 1.6), paperShade)
  }
}

/**
 * The cord starts above the stamp so that no end shows, and the shade, painted next, covers its
 * lower end.
 */
function lamp(pen: Pen, w: number): void {
  draw(pen, curve(w / 2, -4, w / 2, 16, w / 2, 34), line, 3)
  put(pen, polygon(8, 50, w / 2 - 7, 32, w / 2 + 7, 32, w - 8, 50), pipework)
  put(pen, circle(w / 2, 56, 10), '#FFF0B8')
  fill(pen, circle(w / 2 - 3, 53, 4), '#FFFFFF')
}

const mat = thing((pen, w, h) => {
  put(pen, box(6, h - 6, w - 12, 6, 3), rose)
  for (let x = 18; x < w - 16; x += 16) fill(pen, box(x, h - 4.6, 8, 2), paper)
})

/**
 * A stamp is measured in tiles, but `paint` gets pixels, the same size as the canvas it draws on.
 */
const cloudy =
  (paint: (pen: Pen, w: number, h: number) => void): StampPainter =>
  ({ width, height }) =>
    soft(width * tileSize, height * tileSize, pen => paint(pen, width * tileSize, height * tileSize))

/**
 * The outer stop is the same colour at strength 0, and the gradient keeps that beyond `radius`.
 * The corners of the square filled here stay clear, and no hard edge shows. The local `light`
 * hides the imported function of that name.
 */
function haze(pen: Pen, x: number, y: number, radius: number, colour: string, strength: number): void {
  const light = pen.createRadialGradient(x, y, 0, x, y, radius)
  light.addColorStop(0, fade(colour, strength))
  light.addColorStop(1, fade(colour, 0))
  pen.fillStyle = light
  pen.fillRect(x - radius, y - radius, radius * 2, radius * 2)
}

export const bathsPainters: StampPainters = {
  ...cloudBanks,
  wall: wall(false),
  wallNight: wall(true),
  boiler: thing(boiler),
  door: thing(door),
  gauge: thing(gauge),
  prices: thing(prices),
  lamp: thing(lamp),
  mat,
  steam: cloudy((pen, w, h) => {
    // Seven puffs go from 0.16 to about 0.84 of the width. Height repeats every three and size
    // every two, so neighbours never match in both.
    for (let i = 0; i < 7; i++)
      haze(pen, w * (0.16 + i * 0.113), h * (0.66 - (i % 3) * 0.1), h * (0.3 + (i % 2) * 0.1), '#FFFFFF', 0.5)
  }),
  glow: cloudy((pen, w, h) => haze(pen, w / 2, h / 2, w / 2, '#FFE9A8', 0.55)),
}
