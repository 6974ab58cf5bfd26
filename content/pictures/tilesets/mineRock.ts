/*
 * Paints the mine: ground tiles of broken rock, thin ledges and three layers of backdrop. The
 * ground painter lays a dark body, strews splinters in it and then edges the open sides with
 * facets; a ledge is the same painter given a flat surface and a shallow underside. The backdrops
 * stand apart from it. Shapes go down from back to front, and a picture draws its variety from a
 * running sequence of chance, so one added draw changes whatever comes after it.
 */
import { crisp, dice, type Painter, type Pen, soft } from '../kit/canvas.ts'
import { fade, light, lilac, mix, night, paper, regions, shade } from '../kit/palette.ts'
import { box, circle, fill, polygon } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { around, sizeOf, whole } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { plankThickness } from './shapes.ts'
import { type Earth, earthOf, earthPainters } from './terrain.ts'

const size = tileSize
const { skyTop, skyBottom, far, lit, dark, odd: lamp } = regions.mine
/** Darker than whatever lies behind it: ground is told by its weight. */
const body = mix(shade(dark), night, 0.3)
const cut = mix(lit, lilac, 0.12)

// ---- ground: everything that a pick has struck has corners

/** Splinters deep in the rock; now and then one of them glows. */
function splinters(pen: Pen, chance: () => number, top: number): void {
  for (let i = 0; i < 8; i++) {
    // The ranges keep a splinter inside a tile of 48, so none is cut at an edge: the centre lies
    // between 6 and 42, half the width is at most 5.5, and that leaves 0.5 to 47.5.
    const [x, y] = [6 + chance() * 36, top + 3 + chance() * (40 - top)]
    const [wide, tall, lean] = [3 + chance() * 8, 3 + chance() * 6, (chance() - 0.5) * 8]
    fill(
      pen,
      polygon(x - wide / 2, y + tall / 2, x + lean / 2, y - tall / 2, x + wide / 2, y + tall / 3),
      mix(body, dark, 0.25 + chance() * 0.5),
    )
  }
  if (chance() < 0.22) {
    const [x, y] = [10 + chance() * 28, top + 8 + chance() * (30 - top)]
    fill(pen, polygon(x - 2, y, x, y - 3.4, x + 2, y, x, y + 3.4), mix(body, lamp, 0.62))
  }
}

/** A row of facets along the surface. Their corners lie on the tile's edges, so that neighbours meet. */
function facets(
  pen: Pen,
  at: (x: number) => number,
  colour: string,
  deep: number,
  chance: () => number,
): void {
  const wide = 12
  // One tip hangs in the middle part of each cell of 12: in the first it lies between 3.6 and 8.4.
  // The tile size has to be a multiple of 12, or the last stretch gets no tip.
  const tips = Array.from({ length: size / wide }, (_, i) => {
    const x = (i + 0.3 + chance() * 0.4) * wide
    return [x, at(x) + deep * (0.7 + chance() * 0.6)] as const
  })
  // At the edges the depth is fixed, not drawn, so tiles with different chances meet at the same
  // height: with deep at 12 that is 8.4 below the surface.
  const rim = (x: number): readonly [number, number] => [x, at(x) + deep * 0.7]
  const ends = [rim(-0.5), ...tips, rim(size + 0.5)]
  // First the dark triangles, each from a cell corner down to the tips on both sides of it. The
  // brighter ones below fill the cells between them.
  for (let i = 1; i < ends.length; i++) {
    const x = Math.min(size + 0.5, (i - 1) * wide)
    fill(
      pen,
      polygon(x, at(x), ...ends[i]!, ...ends[i - 1]!),
      mix(shade(colour), body, 0.1 + chance() * 0.35),
    )
  }
  tips.forEach(([x, y], i) => {
    const [from, to] = [i * wide, (i + 1) * wide]
    fill(pen, polygon(from, at(from), to, at(to), x, y), mix(colour, shade(colour), chance() * 0.5))
    fill(pen, polygon(from, at(from), to, at(to), x, at(x) + 3.4), light(colour, 0.16 + chance() * 0.2))
  })
}

/** The same along another side: it is painted as if it were the upper one. */
function turned(pen: Pen, quarters: number, paint: () => void): void {
  // One quarter brings the upper side to the right, two to the bottom, three to the left. Without
  // save and restore the next side would be turned as well.
  pen.save()
  pen.translate(size / 2, size / 2)
  pen.rotate((quarters * Math.PI) / 2)
  pen.translate(-size / 2, -size / 2)
  paint()
  pen.restore()
}

const rock = (piece: Earth): Painter =>
  earthOf(piece, (pen, chance, surface) => {
    const { left, right, under, bald } = piece
    fill(pen, box(-2, -2, size + 4, size + 4), body)
    splinters(pen, chance, surface ? 12 : 3)
    if (under !== undefined) {
      // After half a turn heights count from the bottom, so the underside lies at size - under and
      // its facets reach up into the rock.
      const up = size - under
      turned(pen, 2, () => facets(pen, () => up, mix(cut, body, 0.62), 7, chance))
    }
    if (left) turned(pen, 3, () => facets(pen, () => 0, mix(cut, body, 0.3), 7, chance))
    if (right) turned(pen, 1, () => facets(pen, () => 0, mix(cut, body, 0.55), 7, chance))
    // The surface comes last, so that it covers the ends of the side facets at the corners. The
    // share of body falls from underside to right to left to top, as if light came from the upper
    // left.
    if (surface) facets(pen, surface, bald ? mix(cut, body, 0.18) : cut, 12, chance)
  })

// ---- what lies behind

/** The darkest dark, in large facets. */
const depth: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  return soft(w, h, pen => {
    const chance = dice(4)
    const [across, down] = [80, 64]
    for (let row = 0; row * down < h; row++)
      for (let column = 0; column * across < w; column++) {
        const [x, y] = [column * across, row * down]
        const tone = mix(skyTop, skyBottom, Math.min(1, y / h))
        const corner = (row + column) % 2 ? [x, y, x + across, y + down] : [x + across, y, x, y + down]
        fill(pen, box(x, y, across + 1, down + 1), mix(tone, far, chance() * 0.22))
        fill(
          pen,
          polygon(corner[0]!, corner[1]!, corner[2]!, corner[3]!, x, y + down),
          mix(tone, far, chance() * 0.22),
        )
      }
  })
}

/** A lantern far away: a dot with a breath of light around it. */
function farLantern(pen: Pen, x: number, y: number, radius: number): void {
  for (const [size, alpha] of [
    [5, 0.08],
    [3, 0.14],
  ] as const)
    fill(pen, circle(x, y, radius * size), fade(lamp, alpha))
  fill(pen, circle(x, y, radius, radius * 1.2), lamp)
  fill(pen, circle(x, y, radius * 0.5), paper)
}

/** Rock that has grown from above and from below, and between it the veins along which lanterns ripen. */
const cavern: StampPainter = stamp => {
  const [w, h] = sizeOf(stamp)
  return soft(w, h, pen => {
    const chance = dice(19)
    const tones = [mix(far, skyBottom, 0.45), mix(far, skyBottom, 0.2)]
    for (const [layer, tone] of tones.entries())
      for (let i = 0; i < 11; i++) {
        const x = ((i + chance() * 0.8) / 11) * w
        const wide = 50 + chance() * 60
        const hangs = chance() < 0.55
        // Layer 0 lies behind and its rocks are longer, by 1.2 against 0.85, so they can show past
        // those in front. One that hangs there takes 0.288 to 0.648 of the height.
        const long = h * (hangs ? 0.24 + chance() * 0.3 : 0.2 + chance() * 0.26) * (layer ? 0.85 : 1.2)
        const [foot, tip] = hangs ? [-4, long] : [h + 4, h - long]
        const lean = (chance() - 0.5) * 40
        // Chance is used up before this callback, which therefore paints the same rock however
        // often it runs.
        around(pen, w, () => {
          fill(pen, polygon(x - wide, foot, x + wide, foot, x + lean, tip), tone)
          fill(pen, polygon(x - wide, foot, x - wide * 0.2, foot, x + lean, tip), light(tone, 0.05))
        })
      }
    for (let vein = 0; vein < 5; vein++) {
      const [x, y] = [(vein / 5) * w + chance() * 80, h * (0.2 + chance() * 0.5)]
      const lean = (chance() - 0.5) * 0.9
      const count = 4 + Math.floor(chance() * 4)
      // The jitter of up to 10 is smaller than the step of 26, so a vein runs from left to right
      // without doubling back.
      const dots = Array.from({ length: count }, (_, i) => [
        x + i * 26 + chance() * 10,
        y + i * 26 * lean + (chance() - 0.5) * 16,
        1.6 + chance() * 1.8,
      ])
      around(pen, w, () => {
        pen.strokeStyle = mix(far, lamp, 0.16)
        pen.lineWidth = 2
        pen.beginPath()
        // On an empty path the first lineTo only sets the starting point, so no moveTo is needed.
        for (const [dx, dy] of dots) pen.lineTo(dx!, dy!)
        pen.stroke()
        for (const [dx, dy, radius] of dots) farLantern(pen, dx!, dy!, radius!)
      })
    }
  })
}

/** Who worked here left a railway in the air: trestles, ladders, and tubs on ropes. */
const works = whole((pen, w, h) => {
  const wood = mix(far, skyBottom, 0.3)
  const beam = (x: number, y: number, toX: number, toY: number, thick: number, colour = wood) => {
    pen.strokeStyle = colour
    pen.lineWidth = thick
    pen.beginPath()
    pen.moveTo(x, y)
    pen.lineTo(toX, toY)
    pen.stroke()
  }
  const deck = h * 0.6
  for (let x = 0; x < w; x += 120) {
    around(pen, w, () => {
      for (const side of [-1, 1]) beam(x + side * 13, deck, x + side * 30, h, 7)
      for (let y = deck + 46; y < h; y += 74) {
        // The rungs have to end on the splayed legs, which stand 13 from the middle at the deck
        // and 30 at the bottom: halfway down that makes 21.5.
        const spread = 13 + ((y - deck) / (h - deck)) * 17
        beam(x - spread, y, x + spread, y, 5)
        beam(x - spread, y, x + spread + 5, y + 74, 3, shade(wood))
      }
    })
  }
  fill(pen, box(-4, deck - 8, w + 8, 9), wood)
  fill(pen, box(-4, deck - 8, w + 8, 2), light(wood, 0.16))
  for (let x = 6; x < w; x += 24) fill(pen, box(x, deck - 12, 13, 4), shade(wood))
  fill(pen, box(-4, deck - 14, w + 8, 2.4), mix(wood, lilac, 0.16))
  // full tubs
  for (const x of [190, 700]) {
    fill(pen, polygon(x, deck - 44, x + 66, deck - 44, x + 56, deck - 20, x + 10, deck - 20), shade(wood))
    for (const dx of [18, 48]) fill(pen, circle(x + dx, deck - 19, 6), mix(wood, lilac, 0.2))
    for (let i = 0; i < 5; i++) farLantern(pen, x + 12 + i * 11, deck - 47 - (i % 2) * 6, 3.4)
  }
  for (const [x, long] of [
    [70, 150],
    [420, 96],
    [560, 190],
    [880, 120],
  ] as const) {
    beam(x, -4, x, long, 2, shade(wood))
    farLantern(pen, x, long + 5, 5)
  }
})

/**
 * The piece is spread last, so it can replace the flat surface and the underside. Nothing is
 * painted until the returned function is called.
 */
const shelf = (piece: Earth) => () =>
  crisp(size, size, rock({ surface: [0, 0], under: plankThickness + 1, ...piece }), { outline: false })

export const mineRock: StampPainters = {
  ...earthPainters(piece => rock(piece)),
  ledgeLeft: shelf({ left: true, seed: 5 }),
  ledge: shelf({ seed: 6 }),
  ledgeRight: shelf({ right: true, seed: 7 }),
  sky: depth,
  far: cavern,
  near: works,
}
