/*
 * Paints the stamps of a village: walls, roofs, a barn, trees, fences and the things that stand
 * between the houses. Repeating tiles come from a strip painter that is handed an index, single
 * things from one that is handed its width and height. Where the region tints the scenery, a tone
 * function made from it is passed along, and colours that should follow the region go through it;
 * the others stay as they are. Seeds for the dice are fixed numbers or built from index or width.
 * The table at the end also takes in ready painters from neighbouring modules.
 */
import { crisp, dice, type Pen } from '../kit/canvas.ts'
import {
  blush,
  brass,
  danger,
  gold,
  leaf,
  light,
  line,
  moss,
  paper,
  paperShade,
  type Region,
  rose,
  shade,
  slate,
  stone,
  teal,
  water,
  wine,
} from '../kit/palette.ts'
import { box, circle, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { strip, thing } from './brush.ts'
import { buriedPainters } from './buried.ts'
import { burrowPainters } from './burrows.ts'
import { cellarPainters } from './cellars.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { housePlans } from './housePlans.ts'
import {
  backdrop,
  beam,
  darkWood,
  doorway,
  flowerBox,
  house,
  roofOn,
  roundWindow,
  shingles,
  type Tone,
  wood,
} from './houses.ts'
import { loftPainters } from './lofts.ts'
import { townPainters } from './town.ts'

const unit = tileSize

/**
 * Built from back to front: the boarded gable, the gate with its two leaves, the round loft
 * window, and the roof over all. The roof and window are placed in pixels from the top and the
 * gate from the foot, so a taller stamp gets more wall between them rather than a larger barn.
 */
const barn: StampPainter = (stamp, region) => {
  const width = stamp.width * unit
  const height = stamp.height * unit
  const tone = backdrop(region)
  return crisp(width, height, pen => {
    const red = '#C4605A'
    const wall = polygon(26, height, 26, 150, width / 2, 60, width - 26, 150, width - 26, height)
    put(pen, wall, tone(red))
    inside(pen, wall, () => {
      pen.fillStyle = tone(shade(red))
      for (let x = 26; x < width; x += 15) pen.fillRect(x, 40, 1.8, height)
      pen.fillRect(width - 40, 40, 16, height)
    })
    const gate = box(width / 2 - 62, height - 118, 124, 120)
    put(pen, gate, tone(darkWood), tone(line))
    for (const side of [-1, 1]) {
      // The leaves run from -58 to -2 and from 2 to 58 around the middle, so a strip of the dark
      // gate 4 wide shows between them.
      const left = width / 2 + (side < 0 ? -58 : 2)
      put(pen, box(left, height - 113, 56, 114), tone(shade(red)), tone(line))
      // This tone answers paper whatever colour it is asked for, so the braces ignore the region.
      beam(pen, left + 3, height - 110, left + 53, height - 3, () => paper, 4)
      beam(pen, left + 53, height - 110, left + 3, height - 3, () => paper, 4)
    }
    put(pen, circle(width / 2, 128, 26), tone(darkWood), tone(line))
    put(pen, circle(width / 2, 128, 21), tone('#F5CF6A'), tone(line))
    inside(pen, circle(width / 2, 128, 21), () => {
      pen.strokeStyle = tone(brass)
      pen.lineWidth = 1.6
      for (let i = 0; i < 12; i++) {
        pen.beginPath()
        pen.moveTo(width / 2 - 22 + i * 4, 154)
        pen.lineTo(width / 2 - 16 + i * 3.4, 118 + (i % 3) * 5)
        pen.stroke()
      }
    })
    // The outer edge rises over two ears with tips at y 14, and the last three points come back
    // along the underside. That underside peaks at 66, just below the wall's tip at 60, so the
    // roof covers the slanting edge of the wall.
    const roof = polygon(
      [2, 168],
      [22, 126],
      [width * 0.26, 58],
      [width * 0.28, 14],
      [width * 0.37, 40],
      [width * 0.63, 40],
      [width * 0.72, 14],
      [width * 0.74, 58],
      [width - 22, 126],
      [width - 2, 168],
      [width - 30, 160],
      [width / 2, 66],
      [30, 160],
    )
    shingles(pen, roof, tone(region.odd), 40, 170, width)
  })
}

/**
 * Serves both tree sizes: the main measures are fractions of the stamp, and the seed comes from
 * its width, so trees of different widths need not share a pattern of leaves.
 */
const tree: StampPainter = stamp => {
  const width = stamp.width * unit
  const height = stamp.height * unit
  return crisp(width, height, pen => {
    const chance = dice(stamp.width * 7)
    const middle = width / 2
    const trunk: Shape = p => {
      p.beginPath()
      p.moveTo(middle - width * 0.13, height)
      p.quadraticCurveTo(middle - width * 0.05, height * 0.8, middle - width * 0.07, height * 0.45)
      p.lineTo(middle + width * 0.07, height * 0.45)
      p.quadraticCurveTo(middle + width * 0.04, height * 0.8, middle + width * 0.14, height)
      p.closePath()
    }
    put(pen, trunk, darkWood)
    inside(pen, trunk, () => {
      pen.fillStyle = shade(darkWood)
      pen.fillRect(middle + width * 0.01, 0, width * 0.2, height)
      pen.fillStyle = wood
      pen.fillRect(middle - width * 0.06, height * 0.5, 3, height * 0.3)
    })
    // Each clump is x, y and radius; the radius is a share of the width in both directions, so a
    // tall stamp does not stretch the clumps. The order counts: entries 2 to 4 are the upper ones
    // that get a highlight further down.
    const crown = [
      [0.3, 0.45, 0.25],
      [0.72, 0.46, 0.24],
      [0.5, 0.28, 0.27],
      [0.24, 0.3, 0.18],
      [0.77, 0.29, 0.18],
      [0.5, 0.5, 0.24],
    ] as const
    // All the dark clumps first, then all the lighter ones, each smaller and moved up and to the
    // left. Clump by clump, a dark rim would fall across the light of its neighbour.
    for (const [x, y, radius] of crown)
      put(pen, circle(width * x, height * y * 1.02, width * radius, width * radius * 0.86), moss, false)
    for (const [x, y, radius] of crown)
      put(
        pen,
        circle(width * x - 4, height * y - 5, width * radius * 0.88, width * radius * 0.72),
        leaf,
        false,
      )
    for (const [x, y, radius] of crown.slice(2, 5))
      put(
        pen,
        circle(width * x - 9, height * y - 12, width * radius * 0.5, width * radius * 0.36),
        light(leaf, 0.3),
        false,
      )
    // The number of specks grows with the width: 96 pixels give 11. Every fourth, from 0 on, is a
    // round blossom of radius 3; the rest are slim leaves, dark for odd numbers and light for even
    // ones.
    for (let i = 0; i < width / 9; i++) {
      const x = width * (0.14 + chance() * 0.72)
      const y = height * (0.16 + chance() * 0.4)
      pen.fillStyle = i % 4 === 0 ? rose : i % 2 ? moss : light(leaf, 0.3)
      pen.beginPath()
      pen.ellipse(x, y, i % 4 === 0 ? 3 : 4.5, i % 4 === 0 ? 3 : 1.8, 0.4, 0, 7)
      pen.fill()
    }
  })
}

/**
 * Lays the plaster, then lets the extra painter add its beam, window or stones on top. Without an
 * extra, the tile of index 0 stays plain and the later ones show three bare patches in wood
 * colour, further right and lower with each index.
 */
const wallTile = (extra?: (pen: Pen, tone: Tone, region: Region) => void): StampPainter =>
  strip((pen, i, region) => {
    const tone = backdrop(region)
    pen.fillStyle = tone('#FBE3BE')
    pen.fillRect(0, 0, unit, unit)
    const chance = dice(i * 5 + 2)
    if (!extra && i > 0)
      for (const [dx, dy, wide] of [
        [0, 0, 10],
        [12, 0, 7],
        [4, 6, 11],
      ] as const) {
        pen.fillStyle = tone(wood)
        pen.fillRect(6 + Math.floor(chance() * 3) + dx + i * 3, 12 + i * 6 + dy, wide, 4)
      }
    extra?.(pen, tone, region)
  })

/**
 * Here x is the middle and ground the foot. Staves, shadow and hoops are straight strips clipped
 * to the body, which bulges from 12 to 15 at half height, so the hoops end on its curve. The lid
 * comes after the clip because it is wider than the top.
 */
function barrel(pen: Pen, x: number, ground: number, tall: number) {
  const body: Shape = p => {
    p.beginPath()
    p.moveTo(x - 12, ground - tall)
    p.quadraticCurveTo(x - 18, ground - tall / 2, x - 12, ground)
    p.lineTo(x + 12, ground)
    p.quadraticCurveTo(x + 18, ground - tall / 2, x + 12, ground - tall)
    p.closePath()
  }
  put(pen, body, wood)
  inside(pen, body, () => {
    pen.fillStyle = shade(wood)
    pen.fillRect(x + 6, ground - tall, 12, tall)
    for (const dx of [-7, 0]) pen.fillRect(x + dx, ground - tall, 1.3, tall)
    pen.fillStyle = slate
    pen.fillRect(x - 20, ground - tall * 0.78, 40, 3.4)
    pen.fillRect(x - 20, ground - tall * 0.3, 40, 3.4)
  })
  put(pen, box(x - 13, ground - tall - 3, 26, 4, 2), light(wood, 0.3))
}

const hayPile = (pen: Pen, width: number, height: number, tall: number) => {
  const chance = dice(4)
  // The control points stand 1.2 times as high as asked, but such a curve reaches only three
  // quarters of that: a tall of 42 gives a heap of 37.8.
  const pile: Shape = p => {
    p.beginPath()
    p.moveTo(3, height)
    p.bezierCurveTo(6, height - tall * 1.2, width - 6, height - tall * 1.2, width - 3, height)
    p.closePath()
  }
  put(pen, pile, '#F2C45A')
  inside(pen, pile, () => {
    for (let i = 0; i < width * 0.8; i++) {
      pen.strokeStyle = [brass, '#FFE59A', '#D99A3A'][i % 3]!
      pen.lineWidth = 1.3
      const x = chance() * width
      const y = height - chance() * tall
      pen.beginPath()
      pen.moveTo(x, y)
      pen.lineTo(x + (chance() - 0.5) * 10, y + 4 + chance() * 5)
      pen.stroke()
    }
  })
}

function flag(pen: Pen, x: number, y: number, colour: string) {
  put(pen, polygon(x - 6, y, x + 6, y, x, y + 13), colour)
}

/**
 * Drawn around 0,0 with the nose up at -13 and the tail down at 19, so the pen has to be moved
 * into place first. The path goes down the right flank, round the tail and back up the left.
 */
const fishShape: Shape = pen => {
  pen.beginPath()
  pen.moveTo(0, -13)
  pen.bezierCurveTo(8, -6, 7, 6, 0, 12)
  pen.lineTo(5, 19)
  pen.lineTo(-5, 19)
  pen.lineTo(0, 12)
  pen.bezierCurveTo(-7, 6, -8, -6, 0, -13)
}

function hangingFish(pen: Pen, x: number, y: number, colour: string) {
  pen.save()
  pen.translate(x, y)
  put(pen, fishShape, colour)
  inside(pen, fishShape, () => {
    pen.fillStyle = shade(colour)
    pen.fillRect(2, -14, 8, 40)
  })
  pen.fillStyle = line
  pen.fillRect(-2, -7, 2, 2)
  pen.restore()
}

/**
 * Painters by stamp name. Shapes that begin at -9 put their ends outside the tile, so that a row
 * reads as one piece. The cottage, house and shop share one builder and differ in plan, colours
 * and seed. The groups spread in at the end come last, so a name found both in one of them and
 * above would take its painter from the group.
 */
export const purrowPainters: StampPainters = {
  wall: wallTile(),
  wallLeft: wallTile((pen, tone) => beam(pen, 4, 0, 4, unit, tone)),
  wallRight: wallTile((pen, tone) => beam(pen, unit - 4, 0, unit - 4, unit, tone)),
  wallTop: wallTile((pen, tone) => beam(pen, 0, 5, unit, 5, tone, 8)),
  wallBase: wallTile((pen, tone) => {
    for (let x = -6; x < unit; x += 18) put(pen, box(x, unit - 13, 16, 15, 4), tone(stone), tone(slate))
  }),
  wallBeam: wallTile((pen, tone) => beam(pen, 0, unit, unit, 0, tone)),
  windowRound: wallTile((pen, tone) => roundWindow(pen, 24, 22, 13, tone, false)),
  windowLit: wallTile((pen, tone) => roundWindow(pen, 24, 22, 13, tone, true)),
  windowSquare: wallTile((pen, tone) => {
    put(pen, box(9, 6, 30, 32, 3), tone(darkWood), tone(line))
    put(pen, box(13, 10, 22, 24), '#FFE08A', tone(line))
    pen.fillStyle = tone(darkWood)
    pen.fillRect(23, 10, 2, 24)
    pen.fillRect(13, 21, 22, 2)
    flowerBox(pen, 6, 38, 36, tone)
  }),
  windowCat: wallTile((pen, tone) => {
    roundWindow(pen, 24, 22, 15, tone, true)
    // The clip has the window's own radius of 15. The body reaches down to 40 but the glass ends
    // at 37, so the cat seems to sit behind the frame.
    inside(pen, circle(24, 22, 15), () => {
      put(pen, circle(24, 32, 9, 8), line, false)
      put(pen, circle(24, 22, 6), line, false)
      put(pen, polygon(18, 21, 18.6, 12, 23, 17), line, false)
      put(pen, polygon(30, 21, 29.4, 12, 25, 17), line, false)
      pen.fillStyle = danger
      pen.fillRect(20.8, 20.6, 2, 2)
      pen.fillRect(25.4, 20.6, 2, 2)
    })
  }),
  bricks: strip((pen, i, region) => {
    const tone = backdrop(region)
    const chance = dice(i + 40)
    // Odd rows are shifted by half a brick, which is why the columns start at -1: in those rows
    // that brick begins at -12 and fills the gap at the left edge. In even rows it falls wholly
    // outside.
    for (let row = 0; row < 4; row++)
      for (let column = -1; column < 3; column++) {
        const x = column * 24 + (row % 2) * 12
        pen.fillStyle = tone(chance() < 0.25 ? '#A85F52' : '#B86A5A')
        pen.fillRect(x, row * 12, 24, 12)
        pen.fillStyle = tone(shade('#B86A5A'))
        pen.fillRect(x, row * 12 + 10.6, 24, 1.4)
        pen.fillRect(x + 22.6, row * 12, 1.4, 12)
      }
  }),
  roof: strip((pen, _, region) => shingles(pen, box(-9, -9, 66, 66), region.odd, 0, unit, unit)),
  roofLeft: thing((pen, w, _, region) =>
    shingles(pen, polygon(0, unit, w, 0, w + 9, 0, w + 9, 60, 0, 60), region.odd, 0, unit, unit),
  ),
  roofRight: thing((pen, w, _, region) =>
    shingles(pen, polygon(-9, 0, 0, 0, w, unit, w, 60, -9, 60), region.odd, 0, unit, unit),
  ),
  eavesLeft: thing((pen, w) => put(pen, box(2, 0, w + 9, 10, 3), darkWood)),
  eaves: strip(pen => put(pen, box(-9, 0, 66, 10), darkWood), line),
  eavesRight: thing((pen, w) => put(pen, box(-9, 0, w + 7, 10, 3), darkWood)),
  barnWall: strip((pen, _, region) => {
    const tone = backdrop(region)
    pen.fillStyle = tone('#C4605A')
    pen.fillRect(0, 0, unit, unit)
    pen.fillStyle = tone(shade('#C4605A'))
    for (let x = 0; x < unit; x += 16) pen.fillRect(x, 0, 1.8, unit)
  }),
  hay: strip((pen, i) => {
    const chance = dice(i + 70)
    pen.fillStyle = '#E3B04C'
    pen.fillRect(0, 0, unit, unit)
    for (let n = 0; n < 46; n++) {
      pen.strokeStyle = [brass, '#FFE59A', '#C98B34'][n % 3]!
      pen.lineWidth = 1.3
      // With throws between 0 and 1 a strand starts between 3 and 41 and drifts by -4 to 6, so it
      // stays between -1 and 47.
      const x = 3 + chance() * 38
      const y = 2 + chance() * 36
      pen.beginPath()
      pen.moveTo(x, y)
      pen.lineTo(x + (chance() - 0.4) * 10, y + 7)
      pen.stroke()
    }
  }),
  ...Object.fromEntries(
    (['hedgeLeft', 'hedge', 'hedgeRight'] as const).map(name => [
      name,
      strip((pen, i) => {
        // An end piece stops 5 inside the tile on its closed side; an open side runs 12 past the
        // edge. The first tuft stands at from + 8, which is 13 on the left end and -4 otherwise.
        const from = name === 'hedgeLeft' ? 5 : -12
        const to = name === 'hedgeRight' ? unit - 5 : unit + 12
        put(pen, box(from, 14, to - from, unit, name === 'hedge' ? 0 : 9), moss, false)
        for (let x = from + 8; x < to - 4; x += 12) {
          put(pen, circle(x, 15, 9, 8), moss, false)
          put(pen, circle(x - 1, 14, 7, 5.4), leaf, false)
          put(pen, circle(x + 5, 30, 6, 4), leaf, false)
          put(pen, circle(x - 2, 41, 5, 3.4), leaf, false)
        }
        const chance = dice(i + 11)
        for (let n = 0; n < 4; n++)
          put(pen, circle(8 + chance() * 32, 14 + chance() * 26, 2.2), n % 2 ? rose : paper, false)
      }, line),
    ]),
  ),
  fence: strip(pen => {
    put(pen, box(-9, 22, 66, 5), wood)
    put(pen, box(-9, 36, 66, 5), wood)
    for (const x of [5, 21, 37]) {
      put(pen, polygon(x, unit, x, 17, x + 4, 12, x + 8, 17, x + 8, unit), paper)
      pen.fillStyle = paperShade
      pen.fillRect(x + 5.6, 17, 2.4, unit)
    }
  }, line),
  crate: thing((pen, w, h) => {
    put(pen, box(1, 1, w - 2, h - 2, 3), wood)
    pen.fillStyle = shade(wood)
    for (const y of [15, 30]) pen.fillRect(2, y, w - 4, 1.6)
    // The tone is used here to recolour the brace: what asks for line gets shaded wood, anything
    // else light wood. The frame is drawn afterwards, so it lies over the brace where they meet.
    beam(pen, 8, 8, w - 8, h - 8, colour => (colour === line ? shade(wood) : light(wood, 0.18)), 6)
    for (const [x, y, dx, dy] of [
      [1, 1, w - 2, 7],
      [1, h - 8, w - 2, 7],
      [1, 1, 7, h - 2],
      [w - 8, 1, 7, h - 2],
    ] as const)
      put(pen, box(x, y, dx, dy, 2), light(wood, 0.2), shade(wood))
    pen.fillStyle = slate
    for (const x of [3.5, w - 6]) for (const y of [3.5, h - 6]) pen.fillRect(x, y, 2, 2)
  }),
  barrel: thing((pen, w, h) => barrel(pen, w / 2, h - 1, 38)),
  haystack: thing((pen, w, h) => hayPile(pen, w, h, 42)),
  bale: thing((pen, w, h) => {
    const chance = dice(79)
    for (let left = 0; left < w; left += unit) {
      // no light falls through between four of them
      pen.fillStyle = line
      for (const x of [left, left + unit - 1]) for (const y of [0, h - 1]) pen.fillRect(x, y, 1, 1)
      put(pen, box(left + 1, 1, unit - 2, h - 2, 2), '#E3B04C', '#C98B34')
      for (let n = 0; n < 40; n++) {
        pen.strokeStyle = [brass, '#FFE59A', '#C98B34'][n % 3]!
        pen.lineWidth = 1.3
        const x = left + 5 + chance() * 34
        const y = 5 + chance() * 34
        pen.beginPath()
        pen.moveTo(x, y)
        pen.lineTo(x + 4 + chance() * 5, y + (chance() - 0.5) * 5)
        pen.stroke()
      }
      pen.fillStyle = darkWood
      for (const x of [13, 33]) pen.fillRect(left + x, 1, 1.6, h - 2)
    }
  }),
  bench: thing((pen, w, h) => {
    for (const x of [12, w - 18]) put(pen, box(x, h - 20, 6, 20), darkWood)
    put(pen, box(5, h - 40, w - 10, 7, 2), wood)
    put(pen, box(5, h - 30, w - 10, 5, 2), wood)
    put(pen, box(3, h - 22, w - 6, 6, 2), light(wood, 0.25))
  }),
  sign: thing((pen, w, h) => {
    put(pen, box(w / 2 - 3, 14, 6, h - 14), darkWood)
    put(pen, polygon(6, 8, 36, 8, 44, 17, 36, 26, 6, 26), light(wood, 0.3))
    put(pen, circle(20, 18, 4.4, 3.6), wine, false)
    for (const [x, y] of [
      [15, 13],
      [19, 11.4],
      [23.6, 12.6],
    ] as const)
      put(pen, circle(x, y, 1.7), wine, false)
  }),
  pots: thing((pen, _, h) => {
    for (const [x, size, colour] of [
      [16, 10, '#C4705A'],
      [40, 13, teal],
      [70, 11, '#C4705A'],
    ] as const) {
      // In JavaScript -1 % 2 is -1, which counts as true, so both odd leaves take the lighter
      // green. It also flips the step in height: leaf -1 sits 3 lower than the even ones and leaf
      // 1 sits 3 higher.
      for (let i = -2; i <= 2; i++)
        put(
          pen,
          circle(x + i * size * 0.34, h - size * 2 - 6 - (i % 2) * 3, size * 0.36, size * 0.6),
          i % 2 ? leaf : moss,
          false,
        )
      // The middle pot is known by its x of 40; moved elsewhere, its flower would turn from rose
      // to gold.
      put(pen, circle(x - 2, h - size * 2.6 - 4, 3.2), x === 40 ? rose : gold)
      put(
        pen,
        polygon(
          [x - size * 0.8, h - size * 1.5],
          [x + size * 0.8, h - size * 1.5],
          [x + size * 0.55, h - 1],
          [x - size * 0.55, h - 1],
        ),
        colour,
      )
      put(pen, box(x - size, h - size * 1.8, size * 2, size * 0.45, 2), light(colour, 0.2))
    }
  }),
  lamp: thing((pen, w, h) => {
    put(pen, box(w / 2 - 3, 44, 6, h - 44), slate)
    pen.fillStyle = stone
    pen.fillRect(w / 2 - 3, 46, 2, h - 54)
    put(pen, polygon(w / 2 - 10, h, w / 2 - 5, h - 12, w / 2 + 5, h - 12, w / 2 + 10, h), slate)
    put(pen, polygon(w / 2 - 11, 20, w / 2 + 11, 20, w / 2 + 8, 44, w / 2 - 8, 44), '#FFE08A')
    put(pen, circle(w / 2, 33, 4, 6), paper, false)
    // cap with ears
    put(
      pen,
      polygon(w / 2 - 14, 21, w / 2 - 11, 6, w / 2 - 4, 12, w / 2 + 4, 12, w / 2 + 11, 6, w / 2 + 14, 21),
      slate,
    )
  }),
  mailbox: thing((pen, w, h) => {
    put(pen, box(w / 2 - 3, h - 26, 6, 26), darkWood)
    put(pen, box(8, 8, w - 16, 20, 9), wine)
    pen.fillStyle = line
    pen.fillRect(14, 16, 14, 2.4)
    put(pen, box(w - 14, 2, 3, 12), gold)
  }),
  bunting: thing((pen, w) => {
    pen.strokeStyle = darkWood
    pen.lineWidth = 1.6
    pen.beginPath()
    pen.moveTo(0, 4)
    pen.quadraticCurveTo(w / 2, 36, w, 4)
    pen.stroke()
    const colours = [rose, paper, teal, gold]
    for (let i = 0; i < 10; i++) {
      const share = (i + 0.5) / 10
      // Follows the same curve as the string. Its control point lies midway, so x is share * w,
      // and 32 below the ends, so the drop is 64 * share * (1 - share). Flag 4 has share 0.45 and
      // hangs at 19.84, just above the lowest point of 20.
      flag(pen, share * w, 4 + 4 * 16 * share * (1 - share), colours[i % 4]!)
    }
  }),
  washing: thing((pen, w, h) => {
    for (const x of [4, w - 8]) put(pen, box(x, 6, 4, h - 6), darkWood)
    pen.fillStyle = paperShade
    pen.fillRect(6, 12, w - 12, 1.4)
    put(pen, polygon(24, 12, 58, 12, 60, 52, 22, 52), paper)
    put(pen, polygon(72, 12, 100, 12, 108, 24, 99, 28, 99, 48, 73, 48, 73, 28, 64, 24), rose)
    put(pen, polygon(122, 12, 134, 12, 134, 38, 142, 44, 136, 48, 122, 42), teal)
    put(pen, polygon(150, 12, 162, 12, 162, 38, 170, 44, 164, 48, 150, 42), teal)
    pen.fillStyle = blush
    pen.fillRect(24, 22, 35, 4)
  }),
  well: thing((pen, w, h) => {
    // The posts end at h - 30, behind the ring whose top is at h - 46. The ring is drawn later, so
    // their feet stay hidden.
    for (const x of [26, w - 33]) put(pen, box(x, 40, 7, h - 70), darkWood)
    put(pen, box(34, 54, w - 68, 6, 3), wood)
    pen.fillStyle = paperShade
    pen.fillRect(w / 2 - 1, 60, 2, 20)
    put(pen, polygon(w / 2 - 9, 78, w / 2 + 9, 78, w / 2 + 6, 94, w / 2 - 6, 94), slate)
    roofOn(pen, 14, 2, w - 28, 42, '#D65C5C', colour => colour)
    const ring = box(14, h - 46, w - 28, 47, 5)
    put(pen, ring, stone)
    inside(pen, ring, () => {
      // Each row is 12 high, odd ones shifted by half a stone of 20. The two strokes are the left
      // joint and the bed below it, which starts 10.4 down and ends flush with the row.
      for (let row = 0; row < 4; row++)
        for (let x = (row % 2) * 10; x < w; x += 20) {
          pen.fillStyle = slate
          pen.fillRect(x, h - 46 + row * 12, 1.6, 12)
          pen.fillRect(x, h - 35.6 + row * 12, 20, 1.6)
        }
    })
    put(pen, box(9, h - 52, w - 18, 9, 3), light(stone, 0.35))
  }),
  gatepost: thing((pen, w, h) => {
    put(pen, box(12, 26, 24, h - 26, 3), stone)
    pen.fillStyle = slate
    pen.fillRect(29, 28, 6, h)
    // a cat's face
    put(pen, polygon(9, 28, 10, 8, 19, 15, 29, 15, 38, 8, 39, 28), light(stone, 0.3))
    pen.fillStyle = line
    pen.fillRect(16, 36, 4, 2)
    pen.fillRect(27, 36, 4, 2)
    pen.fillRect(21, 43, 5, 1.6)
    put(pen, circle(w / 2, 60, 5), gold)
  }),
  sunflowers: thing((pen, w, h) => {
    for (const [x, y, size] of [
      [18, 34, 11],
      [48, 18, 14],
      [78, 40, 10],
    ] as const) {
      pen.strokeStyle = moss
      pen.lineWidth = 3
      pen.beginPath()
      pen.moveTo(x, h)
      pen.quadraticCurveTo(x + 4, (h + y) / 2, x, y)
      pen.stroke()
      put(pen, circle(x + 8, h - 22, 8, 4), leaf)
      put(pen, circle(x - 7, h - 34, 7, 3.6), leaf)
      // Petals first, disc after, so that it covers their inner ends. At size 14 a petal reaches
      // in to 9.24 and the disc out to 10.08.
      for (let i = 0; i < 12; i++) {
        const turn = (i / 12) * Math.PI * 2
        put(pen, circle(x + Math.cos(turn) * size, y + Math.sin(turn) * size, size * 0.34), gold, false)
      }
      put(pen, circle(x, y, size * 0.72), brass, shade(gold))
      pen.fillStyle = line
      pen.fillRect(x - 4, y - 1, 1.8, 2.6)
      pen.fillRect(x + 2.4, y - 1, 1.8, 2.6)
    }
    pen.fillStyle = moss
    pen.fillRect(0, h - 1, w, 1)
  }),
  door: thing((pen, w, h, region) => doorway(pen, w / 2, h, 36, 80, teal, backdrop(region))),
  barnDoor: thing((pen, w, h) => {
    put(pen, box(2, 2, w - 4, h - 2), '#A84E4C')
    beam(pen, 5, 6, w - 5, h - 4, () => paper, 5)
    beam(pen, w - 5, 6, 5, h - 4, () => paper, 5)
  }),
  cart: thing((pen, w, h) => {
    put(pen, polygon(4, 12, w - 18, 12, w - 24, 34, 10, 34), wood)
    pen.fillStyle = shade(wood)
    pen.fillRect(8, 22, w - 30, 1.6)
    beam(pen, w - 22, 24, w - 2, 14, colour => colour, 4)
    put(pen, circle(34, h - 13, 12), darkWood)
    put(pen, circle(34, h - 13, 8), paperShade)
    beam(pen, 26, h - 13, 42, h - 13, () => darkWood, 2)
    beam(pen, 34, h - 21, 34, h - 5, () => darkWood, 2)
  }),
  fishRack: thing((pen, w, h) => {
    for (const x of [8, w - 14]) put(pen, box(x, 10, 6, h - 10), darkWood)
    put(pen, box(2, 12, w - 4, 6, 3), wood)
    const colours = [water, rose, '#9FB7C9', gold, water]
    for (let i = 0; i < 5; i++) hangingFish(pen, 28 + i * 22, 36 + (i % 2) * 3, colours[i]!)
  }),
  jetty: strip((pen, i) => {
    put(pen, box(-9, 1, 66, 12), wood)
    pen.fillStyle = shade(wood)
    pen.fillRect(-9, 9.6, 66, 3.4)
    for (const x of [15, 31]) pen.fillRect(x, 1, 1.6, 12)
    // A post near the left side under index 0, none under index 1, and one at 34 under any other.
    if (i !== 1) put(pen, box(i === 0 ? 6 : 34, 13, 8, 40), darkWood)
  }, line),
  stall: thing((pen, w, h) => {
    for (const x of [12, w - 18]) put(pen, box(x, 30, 6, h - 30), darkWood)
    put(pen, box(4, h - 46, w - 8, 10, 2), light(wood, 0.25))
    put(pen, box(8, h - 37, w - 16, 38), wood)
    pen.fillStyle = shade(wood)
    for (let x = 22; x < w - 10; x += 16) pen.fillRect(x, h - 36, 1.6, 36)
    for (const [x, colour] of [
      [30, water],
      [62, rose],
      [96, gold],
      [132, water],
      [160, rose],
    ] as const)
      put(pen, circle(x, h - 50, 12, 6), colour)
    const cloth = polygon(14, 10, w - 14, 10, w - 2, 40, 2, 40)
    put(pen, cloth, paper)
    // Nine strips share the cloth's lower width of w - 4. The even ones are rose, and as nine is
    // odd the awning begins and ends in rose. The clip trims the strips to the slanting sides.
    for (let i = 0; i < 9; i++) {
      const left = 2 + (i * (w - 4)) / 9
      if (i % 2 === 0) inside(pen, cloth, () => put(pen, box(left, 8, (w - 4) / 9, 34), rose, false))
      // A scallop hangs under the middle of its strip, half a strip in radius, so neighbours
      // touch. It is drawn outside the clip because it reaches below the cloth, down to 48.
      put(pen, circle(left + (w - 4) / 18, 40, (w - 4) / 18, 8), i % 2 ? paper : rose)
    }
  }),
  bush: thing((pen, w, h) => {
    // Each dark ball is sunk 5 into the ground whatever its size: for 17 the middle is at h - 12.
    // That gives the bush a broad foot to stand on.
    for (const [x, size, colour] of [
      [22, 17, moss],
      [72, 18, moss],
      [48, 23, moss],
    ] as const)
      put(pen, circle(x, h - size + 5, size), colour, false)
    for (const [x, y, size] of [
      [19, 18, 11],
      [45, 30, 15],
      [69, 20, 12],
    ] as const)
      put(pen, circle(x, h - y + 3, size, size * 0.7), leaf, false)
    for (const [x, y] of [
      [16, 12],
      [33, 26],
      [52, 16],
      [60, 34],
      [78, 14],
    ] as const)
      put(pen, circle(x, h - y, 2.6), rose, false)
    pen.clearRect(0, h, w, 4)
  }),
  treeSmall: tree,
  tree,
  cottage: house({ plan: housePlans.cottage, roof: '#D65C5C', door: teal, seed: 5 }),
  house: house({ plan: housePlans.house, roof: '#C8624E', door: wine, seed: 8 }),
  shop: house({ plan: housePlans.shop, roof: '#5E8FA0', door: '#B97A2E', awning: rose, seed: 12 }),
  barn,
  ...townPainters,
  ...burrowPainters,
  ...cellarPainters,
  ...loftPainters,
  ...buriedPainters,
}
