/*
 * Paints the frozen ground, the ledges and the backgrounds of the snow region, and exports them as
 * a table of painters that snow.ts extends. Ground tiles are built up in layers: ice, ripple,
 * crystals, edges and at last the icing, all drawing on one source of chance, so the order of the
 * draws is part of the picture. Backgrounds go from far to near, their colours mixed towards the
 * sky or the deep ice with distance. Waves are whole numbers of periods wherever two edges have to
 * meet.
 */
import { crisp, dice, type Painter, type Pen, soft } from '../kit/canvas.ts'
import { fade, light, lilac, line, mix, night, paper, regions, shade } from '../kit/palette.ts'
import { box, circle, fill, inside, polygon } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { around, paperSky, sizeOf, whole } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { plankThickness } from './shapes.ts'
import { type Earth, earthOf, earthPainters } from './terrain.ts'

const size = tileSize
const { skyTop, skyBottom, far, lit, dark, odd: berry } = regions.snow
const ice = mix(dark, lilac, 0.16)
const rim = mix(line, '#3E5A9C', 0.55)
export const wafer = '#E2B06E'

// ---- ground: frozen in layers, with a ripple of berries, and snow that has run over its edge like icing

/** Whole waves a tile, so that neighbours meet. */
const wave = (x: number, waves: number) => Math.sin((x / size) * Math.PI * 2 * waves)

function ripple(pen: Pen, seed: number): void {
  // The seed matters only as odd or even: 26 or 28, used below as the strength, 0 or 2, of a
  // second and shorter wave. Both waves are zero at the edges of the tile, so either kind fits
  // beside the other.
  const y = 26 + (seed % 2) * 2
  for (const [down, tone, thick] of [
    [0, mix(ice, berry, 0.42), 3.4],
    [5, mix(ice, lit, 0.4), 1.8],
  ] as const) {
    pen.strokeStyle = tone
    pen.lineWidth = thick
    pen.beginPath()
    // Runs 2 pixels past both edges, so the ends of the stroke don't show. The first lineTo after
    // beginPath only sets the starting point.
    for (let x = -2; x <= size + 2; x += 2) pen.lineTo(x, 26 + down + wave(x, 1) * 5 + (y - 26) * wave(x, 2))
    pen.stroke()
  }
}

function icing(pen: Pen, at: (x: number) => number, chance: () => number, bald = false): void {
  // Four drips in slots of 12 pixels, centred at 6, 18, 30 and 42. All four lengths are drawn even
  // for a bald tile, so its other drips don't change.
  const drips = Array.from({ length: 4 }, (_, i) => ({ x: i * 12 + 6, long: 3 + chance() * 11 }))
  if (bald) drips[2]!.long = 0
  // Thickness of the snow at x: 9 everywhere, plus a rounded drip that reaches 5 pixels to either
  // side of its centre. With a length of 8, x = 9 gives 9 + 8 * 0.8 = 15.4. At 0 and 48 it is
  // plain 9, so neighbours meet.
  const depth = (x: number) => {
    // The clamp is for the overshoot: x = -2 would otherwise ask for drip -1, and x = 48 for drip
    // 4.
    const drip = drips[Math.min(3, Math.max(0, Math.floor(x / 12)))]!
    // Beyond the drip the term under the root is negative; without the maximum the result would be
    // NaN.
    return 9 + drip.long * Math.sqrt(Math.max(0, 1 - ((x - drip.x) / 5) ** 2))
  }
  // The darker pass goes 3 pixels deeper and comes first, which leaves a shaded edge under the
  // snow.
  for (const [more, tone] of [
    [3, mix(lit, dark, 0.6)],
    [0, lit],
  ] as const) {
    pen.fillStyle = tone
    pen.beginPath()
    // The shape begins a whole tile above the surface; nothing in here trims it to the surface
    // line.
    pen.moveTo(-2, at(-2) - size)
    for (let x = -2; x <= size + 2; x += 0.5) pen.lineTo(x, at(x) + depth(x) + more)
    pen.lineTo(size + 2, at(size + 2) - size)
    pen.fill()
  }
}

const frozen = (piece: Earth): Painter =>
  earthOf(
    piece,
    (pen, chance, surface) => {
      const { left, right, under, seed = 1, bald } = piece
      fill(pen, box(-2, -2, size + 4, size + 4), ice)
      ripple(pen, seed)
      // Each crystal takes three values from the same chance that later sets the drips, so another
      // number of crystals also changes the icing.
      for (let i = 0; i < 4; i++) {
        const [x, y, wide] = [6 + chance() * 34, 4 + chance() * 38, 2 + chance() * 4]
        fill(
          pen,
          polygon(x - wide, y, x, y - wide * 0.7, x + wide, y, x, y + wide * 0.5),
          mix(ice, lit, 0.25),
        )
      }
      if (left) fill(pen, box(0, 0, 4, size), mix(ice, lit, 0.55))
      if (right) fill(pen, box(size - 4, 0, 5, size), shade(ice))
      // Compared with undefined because 0 would be a valid height. The shaded band runs from 5
      // pixels above the underside to 1 below it.
      if (under !== undefined) fill(pen, box(-2, under - 5, size + 4, 6), shade(ice))
      // Last, so the snow runs over the ice and its edges. A piece without a surface gets none.
      if (surface) icing(pen, surface, chance, bald)
    },
    rim,
  )

/**
 * A ledge is level and its ice is 16 thick, 2 more than the floor physics knows. The piece is
 * spread last and may override both. The stamp's size isn't used: a ledge is one tile.
 */
const shelf = (piece: Earth) => () =>
  crisp(size, size, frozen({ surface: [0, 0], under: plankThickness + 2, ...piece }), { outline: false })

// ---- what lies behind

const sky =
  (top: string, bottom: string, more?: (pen: Pen, w: number, h: number) => void): StampPainter =>
  stamp => {
    const [w, h] = sizeOf(stamp)
    return soft(w, h, pen => {
      paperSky(pen, w, h, [top, bottom])
      more?.(pen, w, h)
    })
  }

/** A mountain like a sundae: scoops, one on the other, with sauce on the topmost. */
function sundae(
  pen: Pen,
  x: number,
  foot: number,
  wide: number,
  scoops: number,
  tone: string,
  sauce: string,
): void {
  // The lowest scoop rises by 0.7 of its radius, so its bottom sinks below the foot; the others
  // rise by 1.05 of their own, smaller radius. For a width of 300 the radii are 150, 108 and about
  // 78, and the centres lie 105, 218 and 300 above the foot.
  let y = foot
  let radius = wide / 2
  for (let i = 0; i < scoops; i++) {
    y -= radius * (i === 0 ? 0.7 : 1.05)
    const colour = mix(tone, lit, 0.12 * i)
    fill(pen, circle(x, y, radius), colour)
    fill(pen, circle(x - radius * 0.16, y - radius * 0.12, radius * 0.82), light(colour, 0.16))
    // its ruffle, where the spoon has pressed it down
    for (let edge = -3; edge <= 3; edge++)
      fill(
        pen,
        circle(x + (edge / 3) * radius * 0.92, y + radius * 0.62, radius * 0.2),
        mix(colour, dark, 0.22),
      )
    if (i === scoops - 1) {
      inside(pen, circle(x, y, radius), () => {
        // A band over the top, down to 0.38 of the radius above the centre, and four runs that
        // start just inside it. The longest ends 0.12 below the centre.
        fill(pen, box(x - radius, y - radius, radius * 2, radius * 0.62), sauce)
        for (const [dx, long] of [
          [-0.62, 0.28],
          [-0.2, 0.52],
          [0.2, 0.3],
          [0.6, 0.46],
        ] as const)
          fill(
            pen,
            box(
              x + dx * radius - radius * 0.13,
              y - radius * 0.6,
              radius * 0.26,
              radius * (0.2 + long),
              radius * 0.13,
            ),
            sauce,
          )
      })
      // Outside the clip, because most of it stands out above the scoop.
      fill(pen, circle(x + radius * 0.1, y - radius * 1.04, radius * 0.14), mix(sauce, '#822626', 0.4))
    }
    radius *= 0.72
  }
}

const mountains: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  return soft(w, h, pen => {
    const chance = dice(12)
    // Position, width, scoops, height of the foot above the lower edge, and share of sky in the
    // colour. The four hazier mountains come first, so the clearer ones stand in front of them.
    for (const [x, wide, scoops, down, share] of [
      [150, 300, 3, 150, 0.62],
      [430, 360, 3, 130, 0.56],
      [740, 320, 3, 160, 0.62],
      [930, 260, 2, 120, 0.5],
      [290, 260, 2, 90, 0.36],
      [600, 300, 2, 80, 0.3],
      [40, 280, 2, 70, 0.26],
      [850, 270, 2, 60, 0.24],
    ] as const) {
      const tone = mix(far, skyBottom, share)
      around(pen, w, () => sundae(pen, x, h - down, wide, scoops, tone, mix(berry, tone, 0.35 + share * 0.5)))
    }
    for (const [down, share] of [
      [96, 0.3],
      [50, 0.1],
    ] as const) {
      pen.fillStyle = mix(far, skyBottom, share)
      pen.beginPath()
      pen.moveTo(0, h)
      for (let x = 0; x <= w; x += 6)
        pen.lineTo(x, h - down - Math.sin((x / w) * Math.PI * 6 + down) * 14 - chance() * 0.5)
      pen.lineTo(w, h)
      pen.fill()
    }
  })
}

/** Firs here are wafers, put upside down. */
export function cone(
  pen: Pen,
  x: number,
  foot: number,
  wide: number,
  tall: number,
  tone: string,
  snow: string,
): void {
  const body = polygon(x - wide / 2, foot, x, foot - tall, x + wide / 2, foot)
  fill(pen, body, tone)
  inside(pen, body, () => {
    pen.strokeStyle = shade(tone)
    pen.lineWidth = Math.max(1, wide * 0.03)
    // The lattice starts well outside the cone on both sides, since its lines lean by 0.55 of the
    // height on their way up.
    for (let i = -8; i < 9; i++)
      for (const lean of [-1, 1]) {
        pen.beginPath()
        pen.moveTo(x + i * wide * 0.16, foot)
        pen.lineTo(x + i * wide * 0.16 + lean * tall * 0.55, foot - tall)
        pen.stroke()
      }
  })
  for (const [up, share] of [
    [0.86, 0.2],
    [0.56, 0.3],
    [0.22, 0.44],
  ] as const) {
    // Snow gets wider towards the foot: for a cone 50 wide, half is 6.2, 9.3 and 13.6. Four blobs
    // make the lower edge, and a flatter one above them closes the gaps.
    const half = wide * share * 0.62
    for (const dx of [-1, -0.35, 0.35, 1])
      fill(pen, circle(x + dx * half * 0.8, foot - tall * up, half * 0.5, half * 0.42), snow)
    fill(pen, circle(x, foot - tall * up - half * 0.24, half * 0.7, half * 0.4), snow)
  }
}

const slopes = whole((pen, w, h) => {
  const chance = dice(7)
  // Two and five whole waves, so the ridge has the same height at 0 and at w. The height also
  // shifts the first wave, which keeps the two ridges from running in parallel.
  const ridge = (x: number, down: number) =>
    h - down - Math.sin((x / w) * Math.PI * 4 + down) * 20 - Math.sin((x / w) * Math.PI * 10) * 6
  for (const [down, share, count, tall] of [
    [250, 0.42, 13, 70],
    [130, 0.24, 10, 96],
  ] as const) {
    const ground = mix(far, lit, 0.5 - share * 0.4)
    for (let i = 0; i < count; i++) {
      // Every fir stays within the first 0.7 of its own slot, so they are uneven but never change
      // order.
      const x = ((i + chance() * 0.7) / count) * w
      const high = tall * (0.8 + chance() * 0.5)
      const tone = mix(wafer, far, share + 0.28)
      // The foot is 10 pixels below the ridge; the ground is filled after the firs and buries it.
      around(pen, w, () => cone(pen, x, ridge(x, down) + 10, high * 0.52, high, tone, mix(lit, far, share)))
    }
    pen.fillStyle = ground
    pen.beginPath()
    pen.moveTo(-4, h + 4)
    for (let x = -4; x <= w + 4; x += 4) pen.lineTo(x, ridge(x, down))
    pen.lineTo(w + 4, h + 4)
    pen.fill()
  }
})

/** The inside of the mountain, with things frozen into it. */
const cave = whole((pen, w, h) => {
  const deep = mix(ice, '#2F5D8C', 0.5)
  const chance = dice(3)
  fill(pen, box(0, 0, w, h), deep)
  for (let i = 0; i < 34; i++) {
    const [x, y, wide] = [chance() * w, chance() * h, 14 + chance() * 46]
    // Two draws here, one for the tone and one for its strength. Everything below uses the same
    // chance, so the count and order matter.
    const tone = mix(deep, chance() < 0.5 ? ice : night, 0.1 + chance() * 0.14)
    fill(
      pen,
      polygon(x - wide, y + wide * 0.3, x, y - wide * 0.6, x + wide * 0.8, y, x + wide * 0.2, y + wide * 0.7),
      tone,
    )
  }
  // Half of every colour is the deep ice, which makes the things look frozen in rather than lying
  // in front.
  const within = (colour: string) => mix(colour, deep, 0.5)
  // a chair, a clock, a sock and a fish
  const [cx, cy] = [w * 0.16, h * 0.56]
  for (const part of [
    box(cx, cy - 44, 7, 84, 2),
    box(cx, cy, 40, 7, 2),
    box(cx + 33, cy, 7, 40, 2),
    box(cx, cy - 44, 20, 6, 2),
  ])
    fill(pen, part, within(wafer))
  fill(pen, circle(w * 0.42, h * 0.36, 25), within(wafer))
  fill(pen, circle(w * 0.42, h * 0.36, 20), within(paper))
  fill(pen, box(w * 0.42 - 1.5, h * 0.36 - 14, 3, 15), within(line))
  fill(pen, box(w * 0.42, h * 0.36 - 1.5, 10, 3), within(line))
  const [fx, fy] = [w * 0.64, h * 0.6]
  fill(pen, circle(fx, fy, 34, 15, -0.2), within('#5BB8C9'))
  fill(pen, polygon(fx - 30, fy + 5, fx - 54, fy - 6, fx - 48, fy + 24), within('#5BB8C9'))
  fill(pen, circle(fx + 19, fy - 7, 3), within(line))
  const [sx, sy] = [w * 0.85, h * 0.34]
  fill(
    pen,
    polygon(sx, sy, sx + 20, sy, sx + 20, sy + 30, sx + 42, sy + 40, sx + 36, sy + 54, sx, sy + 46),
    within(berry),
  )
  for (const down of [8, 20]) fill(pen, box(sx, sy + down, 20, 5), within(paper))
  for (let i = 0; i < 12; i++) {
    const [x, y] = [chance() * w, chance() * h]
    fill(pen, polygon(x - 2, y, x, y - 7, x + 2, y, x, y + 7), lit)
  }
  // it opens at both ends
  pen.globalCompositeOperation = 'destination-out'
  for (const end of [0, w])
    for (let y = 0; y <= h; y += 30)
      fill(pen, circle(end, y, 15 + ((y * 7) % 4) * 6 + Math.abs(y / h - 0.5) * 20, 22), line)
})

/**
 * As in the table of snow.ts, the spread comes first and the ledges after it win over entries of
 * the same name.
 */
export const snowfield: StampPainters = {
  ...earthPainters(piece => frozen(piece)),
  ledgeLeft: shelf({ left: true, seed: 5 }),
  ledge: shelf({ seed: 6 }),
  ledgeRight: shelf({ right: true, seed: 7 }),
  sky: sky(skyTop, skyBottom),
  skyNight: sky(night, mix(night, far, 0.5), (pen, w, h) => {
    // Stars sit on whole pixels, which keeps them sharp, and stay within the upper 0.8 of the sky.
    const chance = dice(8)
    for (let i = 0; i < 120; i++)
      fill(
        pen,
        box(Math.floor(chance() * w), Math.floor(chance() * h * 0.8), 1, 1),
        fade(paper, 0.4 + chance() * 0.6),
      )
  }),
  far: mountains,
  near: slopes,
  cave,
}
