/*
 * Paints the stamps of a fairground: the evening sky, a distant skyline, the quilt and poles
 * around a shaft, and the things that stand about. The backdrops work out their own pixel size
 * from the stamp, while the rest leave that to strip or thing and just receive a pen with a size
 * or an index. Within a painter the order of the calls is the order of the layers, so what comes
 * later hides what came before. The finished painters meet in one table, keyed by the tile names
 * that drawTileSet looks up.
 */
import { crisp, dice, type Pen, soft } from '../kit/canvas.ts'
import {
  blush,
  brass,
  fade,
  gold,
  light,
  lilac,
  line,
  mix,
  night,
  paper,
  paperShade,
  rose,
  shade,
  teal,
  wine,
} from '../kit/palette.ts'
import { box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { paperSky, strip, thing } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { darkWood, wood } from './houses.ts'

const unit = tileSize

/** From violet down to the last light, with lanterns that somebody has let go. */
const dusk: StampPainter = (stamp, region) => {
  const [width, height] = [stamp.width * unit, stamp.height * unit]
  return soft(width, height, pen => {
    const chance = dice(12)
    paperSky(pen, width, height, [region.skyTop, region.skyBottom], { sheets: 11, bend: 1.6 })
    // Stars keep to the upper six tenths of the sky, and about 15 in 100 are two pixels wide
    // instead of one. The chance() calls form one sequence, so an extra call here would also move
    // the lanterns below.
    for (let i = 0; i < 130; i++) {
      const size = chance() < 0.15 ? 2 : 1
      pen.fillStyle = fade(paper, 0.25 + chance() * 0.5)
      pen.fillRect(Math.floor(chance() * width), Math.floor(chance() * height * 0.6), size, size)
    }
    // The glow goes down before the lantern. At size 5 it has a radius of 16 around a body 10 wide
    // and 12 tall.
    for (let i = 0; i < 16; i++) {
      const [x, y, size] = [chance() * width, height * (0.1 + chance() * 0.7), 3 + chance() * 4]
      fill(pen, circle(x, y, size * 3.2), fade(gold, 0.1))
      fill(pen, box(x - size, y - size * 1.2, size * 2, size * 2.4, size * 0.7), fade('#FFC98A', 0.75))
    }
  })
}

/** A cloth cone with stripes and a flag. */
function tentTop(pen: Pen, x: number, y: number, wide: number, tall: number, a: string, b: string) {
  const cloth = polygon(x, y - tall, x + wide / 2, y, x - wide / 2, y)
  fill(pen, cloth, a)
  inside(pen, cloth, () => {
    // The stripes are wedges a fifth of the base wide. For i = -2, 0 and 2 they span -0.5 to -0.3,
    // -0.1 to 0.1 and 0.3 to 0.5 of the width, which leaves two bands of the first colour between
    // them. They reach two pixels too low, and the clip trims them along the hem.
    for (let i = -2; i <= 2; i += 2) {
      const [left, right] = [(i - 0.5) / 5, (i + 0.5) / 5]
      fill(pen, polygon(x, y - tall, x + right * wide, y + 2, x + left * wide, y + 2), b)
    }
  })
}

/** The rest of the fair, far off: tents, a wheel, strings of lights. */
const tents: StampPainter = (stamp, region) => {
  const [width, height] = [stamp.width * unit, stamp.height * unit]
  const tone = mix(region.far, night, 0.25)
  // The wheel and the hill take this paler tone, the tents the darker one, so that the two
  // distances stay apart.
  const clear = mix(region.far, region.skyBottom, 0.22)
  return crisp(
    width,
    height,
    pen => {
      // the big wheel
      for (let i = 0; i < 12; i++) {
        // Twelve cabins sit 30 degrees apart around a hub at a fixed 690, 130. That position does
        // not follow the width of the stamp.
        const turn = (i / 12) * Math.PI * 2
        const [x, y] = [690 + Math.cos(turn) * 104, 130 + Math.sin(turn) * 104]
        draw(pen, polygon(690, 130, x, y), clear, 2.4)
        fill(pen, circle(x, y, 9), i % 2 ? mix(clear, rose, 0.3) : mix(clear, gold, 0.3))
      }
      draw(pen, circle(690, 130, 104), clear, 4)
      draw(pen, polygon(690, 130, 640, height), clear, 6)
      draw(pen, polygon(690, 130, 740, height), clear, 6)
      // a hill with trees, behind the tents
      fill(pen, box(0, 250, width, height), clear)
      for (let i = 0; i < 24; i++) {
        const x = i * 40 + (i % 3) * 7
        // Painting each crown again one width to the left and to the right lets a tree cut off by
        // one edge go on at the other, so the hill joins to itself.
        for (const side of [-width, 0, width])
          fill(pen, circle(x + side, 252 - (i % 4) * 6, 26 + (i % 5) * 3), clear)
      }
      for (const [x, wide, tall, top] of [
        [90, 200, 110, 200],
        [330, 260, 150, 210],
        [520, 150, 80, 220],
        [880, 190, 120, 205],
      ] as const) {
        // The wall starts two pixels above the hem to leave no gap under the roof. It runs far too
        // low on purpose: the dark ground from 290 down is painted later and covers its foot.
        fill(pen, box(x - wide * 0.42, top - 2, wide * 0.84, height), tone)
        tentTop(pen, x, top, wide, tall, tone, mix(tone, rose, 0.22))
        draw(pen, polygon(x, top - tall, x, top - tall - 20), tone, 3)
        fill(
          pen,
          polygon(x, top - tall - 20, x + 18, top - tall - 14, x, top - tall - 8),
          mix(tone, gold, 0.5),
        )
        fill(pen, box(x - 9, top + 30, 18, height, 9), mix(tone, gold, 0.55))
      }
      fill(pen, box(0, 290, width, height), mix(tone, night, 0.25))
      for (let x = 0; x < width; x += 24) {
        // The squared sine never turns negative, so the string hangs down from 250 and not above
        // it. It sags to 272 at x = 80 and is back at 250 at x = 160, where the next swag begins.
        const y = 250 + Math.sin((x / 160) * Math.PI) ** 2 * 22
        fill(pen, circle(x, y, 3), light(gold, 0.4))
      }
    },
    { outline: false },
  )
}

/** One patch of the quilt: dark, so that whatever falls before it is seen at once. */
const patch = (pen: Pen, isDark: boolean) => {
  const cloth = isDark ? '#39305F' : '#41386B'
  fill(pen, box(0, 0, unit, unit), cloth)
  pen.setLineDash([3, 4])
  draw(pen, box(2.5, 2.5, unit - 5, unit - 5, 3), light(cloth, 0.14), 1)
  // The dashes stay set on the pen until changed, so they are cleared for whatever is stroked
  // next.
  pen.setLineDash([])
}

/**
 * Takes the left edge of the post within its tile and returns the painter for it. With x = 1 the
 * dark rims fall on 0 and 13, with x = 35 on 34 and 47.
 */
const pole =
  (x: number): ((pen: Pen) => void) =>
  pen => {
    const post = box(x, -4, 12, unit + 8)
    fill(pen, post, paper)
    inside(pen, post, () => {
      // The stripes repeat every 24 pixels, so they meet those of the tile below only while
      // tileSize is a multiple of 24.
      for (let y = -24; y < unit + 24; y += 24)
        fill(pen, polygon(x - 1, y + 12, x + 13, y, x + 13, y + 12, x - 1, y + 24), rose)
      fill(pen, box(x + 8, -4, 4, unit + 8), fade(wine, 0.25))
    })
    // The rims are filled by hand down the two long sides. An outline around the whole post would
    // have to close at its ends, where one tile meets the next.
    for (const side of [x - 1, x + 12]) fill(pen, box(side, -4, 1, unit + 8), line)
  }

/** Scalloped cloth with a sleeping cat over the mouth of the shaft. */
const awning = thing((pen, w) => {
  const cloth = box(26, 14, w - 52, 42, 6)
  put(pen, cloth, paper)
  const stripe = (w - 52) / 18
  for (let i = 0; i < 18; i++) {
    const x = 26 + i * stripe
    const colour = i % 2 ? paper : rose
    inside(pen, cloth, () => fill(pen, box(x, 10, stripe, 50), colour))
    // The scallop hangs from the lower edge of the cloth at 56, so it is painted outside the clip;
    // the straight stripe above it stays within.
    put(pen, circle(x + stripe / 2, 56, stripe / 2, 10), colour)
  }
  fill(pen, box(28, 16, w - 56, 5, 3), fade(paper, 0.6))
  const middle = w / 2
  // Ears come before the head, whose ellipse then hides where they are attached.
  for (const side of [-1, 1])
    put(pen, polygon(middle + side * 40, 22, middle + side * 36, 0, middle + side * 14, 10), lilac)
  put(pen, circle(middle, 28, 46, 24), lilac)
  fill(pen, circle(middle, 35, 20, 12), light(lilac, 0.4))
  for (const side of [-1, 1])
    draw(pen, curve(middle + side * 30, 24, middle + side * 23, 30, middle + side * 16, 24), line, 2.4)
  draw(pen, curve(middle - 6, 34, middle - 3, 38, middle, 34), line, 2)
  draw(pen, curve(middle, 34, middle + 3, 38, middle + 6, 34), line, 2)
})

/** What comes next lies in a shop window of its own. */
const nextBox = thing((pen, w, h) => {
  // These ears also go first: the case starts at 14 and covers their lower corners at 22.
  for (const side of [-1, 1])
    put(pen, polygon(w / 2 + side * 76, 22, w / 2 + side * 70, 2, w / 2 + side * 40, 14), darkWood)
  put(pen, box(14, 14, w - 28, h - 28, 12), wood)
  fill(pen, box(18, 18, w - 36, 4, 2), light(wood, 0.35))
  put(pen, box(26, 30, w - 52, h - 58, 6), '#39305F')
  for (const [x, y] of [
    [22, 24],
    [w - 22, 24],
    [22, h - 22],
    [w - 22, h - 22],
  ] as const)
    fill(pen, circle(x, y, 3), brass)
  // a paw points to the shaft
  put(pen, polygon(2, h / 2, 14, h / 2 - 9, 14, h / 2 + 9), gold)
})

const mattress = thing((pen, w, h) => {
  put(pen, box(3, 1, w - 6, 30, 9), paper)
  for (let x = 18; x < w - 12; x += 24) fill(pen, box(x, 3, 7, 27), blush)
  fill(pen, box(5, 23, w - 10, 7, 5), fade(paperShade, 0.9))
  // The board overlaps the cushion by a pixel and the legs overlap the board by three, so no gap
  // opens between them.
  put(pen, box(8, 30, w - 16, 11, 3), darkWood)
  for (const x of [14, w - 26]) put(pen, box(x, 38, 12, h - 38), darkWood)
})

const tent = thing((pen, w, h) => {
  const middle = w / 2
  const wall: Shape = polygon(22, 120, w - 22, 120, w - 30, h, 30, h)
  put(pen, wall, teal)
  inside(pen, wall, () => {
    for (let x = 10; x < w; x += 48) fill(pen, box(x, 100, 24, h), paper)
    fill(pen, box(0, 118, w, 16), fade(night, 0.25))
  })
  put(pen, polygon(middle, 150, middle + 42, h, middle - 42, h), '#4A2F55')
  fill(pen, polygon(middle, 190, middle + 24, h, middle - 24, h), '#F5CF6A')
  // This cone brings the outline. tentTop then lays its stripes in a cone a pixel smaller all
  // round, which leaves the rim showing.
  put(pen, polygon(middle, 24, w - 6, 124, 6, 124), teal)
  tentTop(pen, middle, 123, w - 14, 98, teal, paper)
  // Ten scallops are spread over nine gaps, so the first sits at 20 and the last at w - 20.
  for (let i = 0; i < 10; i++)
    put(pen, circle(20 + i * ((w - 40) / 9), 124, 13, 9), i % 2 ? paper : shade(teal))
  draw(pen, polygon(middle, 28, middle, 2), darkWood, 4)
  put(pen, polygon(middle + 2, 2, middle + 34, 10, middle + 2, 18), rose)
})

/** A painted hurdle, so high that one has to jump. */
const hurdle = thing((pen, w, h) => {
  for (const x of [5, w - 12]) put(pen, box(x, 6, 7, h - 6, 2), darkWood)
  for (const y of [2, 20]) {
    const bar = box(1, y, w - 2, 13, 3)
    put(pen, bar, paper)
    inside(pen, bar, () => {
      // Starting at -8 lets a slanted stripe enter from beyond the left end; the clip cuts off
      // what sticks out.
      for (let x = -8; x < w; x += 20)
        fill(pen, polygon(x, y + 13, x + 10, y, x + 20, y, x + 10, y + 13), rose)
    })
  }
})

const banner = thing((pen, w, h) => {
  for (const x of [8, w - 18]) {
    put(pen, box(x, 8, 10, h - 8, 3), darkWood)
    put(pen, circle(x + 5, 7, 7), gold)
  }
  const cloth = polygon(14, 18, w - 14, 18, w - 14, 62, w / 2, 72, 14, 62)
  put(pen, cloth, paper)
  inside(pen, cloth, () => {
    // Odd rows start one square further in, which makes the chequers. Four rows of 14 reach from
    // 18 to 74, just past the tip of the cloth at 72.
    for (let row = 0; row < 4; row++)
      for (let i = row % 2; i < 18; i += 2) fill(pen, box(14 + i * 14, 18 + row * 14, 14, 14), '#39305F')
  })
})

/**
 * Unturned, the first patch is dark and any other light; turned, it is the other way round. Laying
 * the two kinds in alternate rows makes a two-patch strip into a chequerboard.
 */
const quilt = (turned: boolean): StampPainter => strip((pen, i) => patch(pen, (i === 0) !== turned))

export const fairPainters: StampPainters = {
  dusk,
  tents,
  quilt: quilt(false),
  quiltTurned: quilt(true),
  poleLeft: strip(pole(35)),
  poleRight: strip(pole(1)),
  awning,
  nextBox,
  mattress,
  tent,
  hurdle,
  banner,
}
