/*
 * Paints the backdrops that take their colours from a region: day sky, night sky, a far strip and
 * a near one. The strips are built from back to front, with ridges hiding the feet of things that
 * stand behind them. Ridge lines are made of whole waves, and trees, houses and stems go through
 * `around` with the strip's width, so that both ends meet. Day sky and strips have a second form
 * for the pond, chosen by comparing with `regions.pond` itself; a copy of that region would get
 * the ordinary one.
 */
import { crisp, dice, type Pen, type Picture, soft } from '../kit/canvas.ts'
import { fade, leaf, light, mix, night, paper, type Region, regions, shade } from '../kit/palette.ts'
import type { Stamp } from '../tiles.ts'
import { around, paperSky, sizeOf } from './brush.ts'
import type { StampPainters } from './draw.ts'

/** A heap of circles with a flat base. */
function cloud(pen: Pen, x: number, y: number, wide: number, colour: string, chance: () => number) {
  pen.fillStyle = colour
  const puffs = 5
  for (let i = 0; i < puffs; i++) {
    const along = (i / (puffs - 1)) * 2 - 1
    // For `wide` 100 the outer puffs have a radius of 16 to 20, the middle one 29 to 33.
    const radius = wide * (0.16 + 0.13 * (1 - along * along) + chance() * 0.04)
    pen.beginPath()
    // An end angle of 7 is more than a full turn (about 6.28), so the arc is a whole circle. The
    // other arcs and ellipses here use the same short cut.
    pen.arc(x + along * wide * 0.5, y - radius * 0.6, radius, 0, 7)
    pen.fill()
  }
  pen.beginPath()
  pen.roundRect(x - wide * 0.66, y - wide * 0.14, wide * 1.32, wide * 0.16, wide * 0.08)
  pen.fill()
}

function daySky(stamp: Stamp, region: Region): Picture {
  const [width, height] = sizeOf(stamp)
  return soft(width, height, pen => {
    const chance = dice(8)
    paperSky(pen, width, height, [region.skyTop, region.skyBottom])
    if (region === regions.pond) {
      // Shafts of light, leaning left and widening by 60 on the way down: the first spans 120 to
      // 190 at the top and -30 to 100 at the bottom.
      for (const [x, wide] of [
        [120, 70],
        [330, 110],
        [610, 60],
        [800, 100],
      ] as const) {
        pen.fillStyle = fade(paper, 0.13)
        pen.beginPath()
        pen.moveTo(x, 0)
        pen.lineTo(x + wide, 0)
        pen.lineTo(x + wide - 90, height)
        pen.lineTo(x - 150, height)
        pen.fill()
      }
      return
    }
    // From the widest and faintest disc to the solid one, so the glow builds up around the sun.
    for (const [radius, alpha] of [
      [92, 0.18],
      [70, 0.25],
      [48, 1],
    ] as const) {
      pen.fillStyle = fade(paper, alpha)
      pen.beginPath()
      pen.arc(210, 120, radius, 0, 7)
      pen.fill()
    }
    for (const [x, y, wide] of [
      [420, 110, 130],
      [700, 70, 90],
      [830, 190, 160],
      [130, 235, 120],
      [560, 250, 90],
    ] as const) {
      // The shadow goes first. It takes its own throws from the same dice, so its puffs differ
      // slightly in size from those of the cloud above it.
      cloud(pen, x + 4, y + 5, wide, fade(region.far, 0.28), chance)
      cloud(pen, x, y, wide, fade(paper, 0.85), chance)
    }
  })
}

function nightSky(stamp: Stamp, region: Region): Picture {
  const [width, height] = sizeOf(stamp)
  return soft(width, height, pen => {
    const chance = dice(21)
    paperSky(pen, width, height, [night, mix(night, region.far, 0.5)])
    for (let i = 0; i < 110; i++) {
      // Four throws a star, in this order: size, brightness, x, y. Changing the order moves the
      // whole sky.
      const size = chance() < 0.15 ? 2 : 1
      pen.fillStyle = fade(paper, 0.35 + chance() * 0.6)
      pen.fillRect(Math.floor(chance() * width), Math.floor(chance() * height * 0.75), size, size)
    }
    pen.fillStyle = fade(paper, 0.12)
    pen.beginPath()
    pen.arc(700, 100, 66, 0, 7)
    pen.fill()
    pen.fillStyle = '#FFF4D6'
    pen.beginPath()
    // The arc leaves a gap on the right, and the curve closes it by way of a point near the
    // centre. It dips in to about (715, 95), which makes the crescent.
    pen.arc(700, 100, 40, 0.5, Math.PI * 2 - 0.9)
    pen.quadraticCurveTo(700, 96, 700 + 40 * Math.cos(0.5), 100 + 40 * Math.sin(0.5))
    pen.fill()
  })
}

/** Two sine lines that end as they began: the strip joins to itself. */
const hills = (width: number, seed: number, tall: number) => (x: number) =>
  (Math.sin((x / width) * Math.PI * 4 + seed) * 0.6 +
    Math.sin((x / width) * Math.PI * 10 + seed * 2) * 0.25) *
  tall

/**
 * Fills from the line `top` down past the lower edge, so it covers whatever was painted there
 * before. Starting and ending 4 outside keeps the sides out of view.
 */
function ridge(pen: Pen, width: number, height: number, top: (x: number) => number, colour: string) {
  pen.fillStyle = colour
  pen.beginPath()
  pen.moveTo(-4, height + 4)
  for (let x = -4; x <= width + 4; x += 4) pen.lineTo(x, top(x))
  pen.lineTo(width + 4, height + 4)
  pen.fill()
}

/** A house far off: a box, a roof with two ears, eyes of light. */
function tinyHouse(
  pen: Pen,
  x: number,
  ground: number,
  size: number,
  wall: string,
  roof: string,
  lamp: string,
) {
  pen.fillStyle = wall
  // The wall goes a tenth of `size` below `ground`, so no gap opens under a house on a slope.
  pen.fillRect(x - size * 0.42, ground - size * 0.6, size * 0.84, size * 0.7)
  pen.fillStyle = roof
  pen.beginPath()
  pen.moveTo(x - size * 0.55, ground - size * 0.5)
  pen.lineTo(x - size * 0.4, ground - size * 1.2)
  pen.lineTo(x - size * 0.16, ground - size * 0.94)
  pen.lineTo(x + size * 0.16, ground - size * 0.94)
  pen.lineTo(x + size * 0.4, ground - size * 1.2)
  pen.lineTo(x + size * 0.55, ground - size * 0.5)
  pen.fill()
  pen.fillStyle = lamp
  for (const side of [-0.18, 0.18]) {
    pen.beginPath()
    pen.arc(x + side * size, ground - size * 0.26, size * 0.08, 0, 7)
    pen.fill()
  }
}

function roundTree(pen: Pen, x: number, ground: number, size: number, crown: string, trunk: string) {
  pen.fillStyle = trunk
  pen.fillRect(x - size * 0.06, ground - size * 0.7, size * 0.12, size * 0.8)
  // Offsets and radii are shares of `size`, with `dy` counted upwards. The crown's top is at 0.95
  // + 0.36 = 1.31, so a tree of size 50 is about 65 high.
  for (const [dx, dy, radius, tone] of [
    [0, 0.95, 0.36, crown],
    [-0.24, 0.74, 0.28, crown],
    [0.25, 0.76, 0.27, mix(crown, trunk, 0.22)],
    [-0.1, 1.08, 0.16, light(crown, 0.25)],
  ] as const) {
    pen.fillStyle = tone
    pen.beginPath()
    pen.arc(x + dx * size, ground - dy * size, radius * size, 0, 7)
    pen.fill()
  }
}

/** A stem with leaves, bent by the current. */
function longStem(pen: Pen, x: number, ground: number, tall: number, colour: string) {
  pen.strokeStyle = colour
  pen.lineWidth = 4
  pen.beginPath()
  pen.moveTo(x, ground)
  pen.bezierCurveTo(x + 14, ground - tall * 0.35, x - 14, ground - tall * 0.65, x + 5, ground - tall)
  pen.stroke()
  pen.fillStyle = colour
  pen.beginPath()
  pen.ellipse(x + 5, ground - tall, 22, 6, 0, 0, 7)
  pen.fill()
}

function farStrip(stamp: Stamp, region: Region): Picture {
  const [width, height] = sizeOf(stamp)
  const back = mix(region.far, region.skyBottom, 0.5)
  return crisp(
    width,
    height,
    pen => {
      const chance = dice(5)
      // The waves add up to at most 0.85 of `tall`, so this crest stays between about 91 and 149,
      // and the front one between 163 and 207.
      const rear = (x: number) => 120 + hills(width, 1, 34)(x)
      const front = (x: number) => 185 + hills(width, 3, 26)(x)
      if (region === regions.pond) {
        ridge(pen, width, height, x => 150 + hills(width, 1, 50)(x), mix(region.far, region.skyBottom, 0.6))
        // Stems are rooted at 260. The ridge painted after them lies no lower than about 235, so
        // it hides their feet.
        for (let x = 0; x < width; x += 80) {
          const tall = 120 + chance() * 110
          around(pen, width, () => longStem(pen, x, 260, tall, mix(region.far, region.skyBottom, 0.35)))
        }
        ridge(pen, width, height, x => 215 + hills(width, 4, 24)(x), region.far)
        return
      }
      ridge(pen, width, height, rear, back)
      for (let x = 0; x < width; x += 60) {
        // Dice are thrown before `around` and not inside its painter, so the result is the same
        // however often that painter runs.
        const at = x + chance() * 18
        const size = 26 + chance() * 12
        const roof = mix(back, region.odd, 0.3)
        around(pen, width, () =>
          tinyHouse(pen, at, rear(at) + 6, size, mix(back, paper, 0.25), roof, '#FFE9C4'),
        )
      }
      ridge(pen, width, height, front, region.far)
      for (let x = 0; x < width; x += 80) {
        const at = x + chance() * 24
        const size = 44 + chance() * 16
        // Size and kind are thrown for houses and trees alike, so the choice does not shift the
        // throws of what follows.
        const wooded = chance() < 0.45
        around(pen, width, () =>
          wooded
            ? roundTree(pen, at, front(at) + 6, size, mix(region.far, leaf, 0.35), shade(region.far))
            : tinyHouse(
                pen,
                at,
                front(at) + 8,
                size,
                mix(region.far, paper, 0.3),
                mix(region.far, region.odd, 0.45),
                '#FFE9A8',
              ),
        )
      }
    },
    { outline: false },
  )
}

function nearStrip(stamp: Stamp, region: Region): Picture {
  const [width, height] = sizeOf(stamp)
  return crisp(
    width,
    height,
    pen => {
      const chance = dice(17)
      const under = region === regions.pond
      const tone = under ? mix(region.far, region.lit, 0.4) : mix(region.far, leaf, 0.62)
      const top = (x: number) => 140 + hills(width, 2, 16)(x)
      // All three throws are made in both forms, though a stem ignores `size` and a tree ignores
      // `stem`. Hence both forms have their plants at the same places.
      for (let x = 0; x < width; x += 96) {
        const at = x + chance() * 30
        const size = 74 + chance() * 34
        const stem = 110 + chance() * 70
        around(pen, width, () =>
          under
            ? longStem(pen, at, 200, stem, tone)
            : roundTree(pen, at, top(at) + 8, size, tone, shade(region.far, 2)),
        )
      }
      // bushes: whole waves, so that the strip closes
      ridge(
        pen,
        width,
        height,
        x => top(x) - Math.abs(Math.sin((x / width) * Math.PI * 24)) * 14,
        mix(tone, shade(region.far), 0.4),
      )
      // The front bushes reach up to 10 below `top`, while the rear ones go no lower than `top`
      // itself: a band of the darker tone at least 10 high stays visible.
      ridge(
        pen,
        width,
        height,
        x => top(x) + 22 - Math.abs(Math.sin((x / width) * Math.PI * 18 + 1)) * 12,
        tone,
      )
    },
    { outline: false },
  )
}

export const depthPainters: StampPainters = {
  sky: daySky,
  skyNight: nightSky,
  far: farStrip,
  near: nearStrip,
}
