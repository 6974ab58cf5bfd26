/*
 * Paints the backdrop of the title screen as one picture and gives it out under the key
 * 'ui/title'. It works from back to front on a single pen: sky and disc, clouds, town, drifting
 * pages, then the roof and the cats on it. Each layer covers what came before, so the order of the
 * calls is the depth of the scene. Hills and the houses on them get their heights from the same
 * ridge function, and must be given the same numbers to fit together.
 */
import { dice, type Pen, type Picture, soft } from '../kit/canvas.ts'
import { fade, light, line, mix, night, paper, paperShade, regions, rose, shade } from '../kit/palette.ts'
import { blob, fillShape, oval, stroke } from '../portraits/parts.ts'

const width = 1760
const height = 720
const { odd: roofRed, skyTop, skyBottom, far } = regions.purrow

/** The evening's light. `rows`: from the farthest houses to the nearest. */
const colours = {
  sky: ['#F7A9A8', mix('#F7A9A8', skyTop, 0.6), skyTop, skyBottom],
  disc: '#FFF3D2',
  mark: '#FFE3BE',
  cloud: '#FFEBD0',
  cloudShade: '#FBCDB4',
  rows: [mix(far, skyBottom, 0.45), mix(far, '#B97A86', 0.35), '#A4607A'],
  window: '#FFF0B8',
} as const

/**
 * The glow, the disc and the paw print are all placed from this one centre, so they move together.
 */
const disc = { x: 1090, y: 300, radius: 236 }

function paintSky(pen: Pen) {
  // The slope ends at 640, and canvas carries the last colour on below it. The roof hides
  // everything from 590 down.
  const slope = pen.createLinearGradient(0, 0, 0, 640)
  // Spreads the colours evenly: four of them stand at 0, 1/3, 2/3 and 1.
  for (const [i, colour] of colours.sky.entries()) slope.addColorStop(i / (colours.sky.length - 1), colour)
  pen.fillStyle = slope
  pen.fillRect(0, 0, width, height)
  // The rings have radii of 444, 392, 340 and 288. They overlap, so the glow grows stronger
  // towards the disc.
  for (let ring = 4; ring > 0; ring--)
    fillShape(pen, oval(disc.x, disc.y, disc.radius + ring * 52), fade(colours.disc, 0.2))
  fillShape(pen, oval(disc.x, disc.y, disc.radius), colours.disc)
  // a paw print
  for (const [x, y, w, h] of [
    [-62, -112, 33, 27],
    [-104, -146, 13, 16],
    [-78, -168, 13, 17],
    [-48, -167, 13, 17],
    [-21, -143, 12, 15],
  ] as const)
    fillShape(pen, oval(disc.x + x, disc.y + y, w, h, -0.15), colours.mark)
}

/** Heaps of circles on a flat floor. */
function cloud(pen: Pen, x: number, y: number, size: number) {
  // Offsets and radius of each circle, as shares of the cloud's size. Each reaches 0.76 to 0.78
  // below the middle, which is past the floor at 0.62, so the cut goes through them all.
  const puffs = [
    [-1.5, 0.28, 0.5],
    [-0.8, 0, 0.78],
    [0.1, -0.22, 1],
    [0.98, 0.06, 0.72],
    [1.62, 0.3, 0.46],
  ] as const
  // The shaded cloud comes first and the bright one over it, lifted by 0.16 of the size. At size
  // 74 that leaves a shaded strip of about 12 along the floor.
  for (const [colour, drop] of [
    [colours.cloudShade, 0],
    [colours.cloud, -size * 0.16],
  ] as const) {
    pen.save()
    pen.beginPath()
    // Cuts off everything under the floor. The clip must be undone after each colour, or it would
    // also cut all that is painted later.
    pen.rect(0, 0, width, y + size * 0.62 + drop)
    pen.clip()
    for (const [dx, dy, r] of puffs)
      fillShape(pen, oval(x + dx * size, y + dy * size + drop, r * size), colour)
    pen.restore()
  }
}

/** A house with a cat's ears on its roof; lamps are lit in some of its windows. */
function house(pen: Pen, x: number, ground: number, wide: number, high: number, colour: string, lit: number) {
  // The unit for heights in the roof: an ear's tip at -1.18 rises 1.18 * 0.52, about 0.61 of the
  // house's width.
  const roof = wide * 0.52
  const top = ground - high
  pen.fillStyle = colour
  // The wall goes on 200 below the ground, so no gap opens where the hill falls away under the
  // house.
  pen.fillRect(x, top, wide, high + 200)
  pen.beginPath()
  // On an empty path the first lineTo acts as a moveTo, so the outline needs no separate start.
  for (const [px, py] of [
    [-0.1, 0],
    [0.04, -0.82],
    [0.1, -1.18],
    [0.28, -0.9],
    [0.72, -0.9],
    [0.9, -1.18],
    [0.96, -0.82],
    [1.1, 0],
  ] as const)
    pen.lineTo(x + px * wide, top + py * roof)
  pen.closePath()
  pen.fillStyle = mix(colour, roofRed, 0.24)
  pen.fill()
  const radius = wide * 0.1
  // A negative height is a window in the roof, counted in roof units. The others lie in the wall,
  // counted by the smaller of height and width, so they stay near the top of a tall, narrow house.
  for (const [i, [px, py]] of (
    [
      [0.28, 0.34],
      [0.72, 0.34],
      [0.5, -0.42],
    ] as const
  ).entries()) {
    // One bit of `lit` for each window: 5 is 101 in binary, so the left one and the one in the
    // roof are lit.
    const isLit = ((lit >> i) & 1) === 1
    const [wx, wy] = [x + px * wide, top + (py < 0 ? py * roof : py * Math.min(high, wide))]
    if (isLit) fillShape(pen, oval(wx, wy, radius * 1.9), fade(colours.window, 0.2))
    fillShape(pen, oval(wx, wy, radius), isLit ? colours.window : mix(colour, night, 0.25))
    // The bars take the colour of the wall and cross in the middle, so they cut the pane into
    // quarters.
    stroke(pen, colour, radius * 0.22, wx, wy - radius, wx, wy + radius)
    stroke(pen, colour, radius * 0.22, wx - radius, wy, wx + radius, wy)
  }
}

/** Where the eighth bell should hang. */
function belfry(pen: Pen, x: number, ground: number, colour: string) {
  pen.fillStyle = colour
  pen.fillRect(x - 34, ground - 190, 68, 300)
  pen.fillRect(x - 42, ground - 196, 84, 12)
  pen.beginPath()
  pen.roundRect(x - 22, ground - 176, 44, 60, [22, 22, 0, 0])
  // The opening is painted and not cut out: it shows this colour whatever stands behind the
  // belfry.
  pen.fillStyle = skyBottom
  pen.fill()
  // a hook and no bell
  stroke(pen, colour, 4, x, ground - 178, x, ground - 158)
  fillShape(pen, oval(x, ground - 155, 4), colour)
  // A low heap on the sill: its foot is at 116, just where the opening ends.
  fillShape(
    pen,
    blob(
      [x - 18, ground - 116],
      [x - 14, ground - 130],
      [x, ground - 134],
      [x + 14, ground - 129],
      [x + 18, ground - 116],
    ),
    colour,
  )
  pen.beginPath()
  for (const [px, py] of [
    [-48, -194],
    [-36, -250],
    [-28, -268],
    [-12, -262],
    [0, -290],
    [12, -262],
    [28, -268],
    [36, -250],
    [48, -194],
  ] as const)
    pen.lineTo(x + px, ground + py)
  pen.closePath()
  pen.fillStyle = mix(colour, roofRed, 0.3)
  pen.fill()
}

/**
 * The two waves can add up, so the ground strays up to 1.35 times `tall` from its level: 27 either
 * way for a `tall` of 20.
 */
const ridge = (x: number, phase: number, tall: number) =>
  Math.sin(x / 170 + phase) * tall + Math.sin(x / 71 + phase * 2) * tall * 0.35

function hill(pen: Pen, y: number, phase: number, tall: number, colour: string) {
  pen.beginPath()
  pen.moveTo(0, height)
  // The width is a multiple of 10, so the last point lies exactly on the right edge.
  for (let x = 0; x <= width; x += 10) pen.lineTo(x, y + ridge(x, phase, tall))
  pen.lineTo(width, height)
  pen.fillStyle = colour
  pen.fill()
}

function paintTown(pen: Pen) {
  // Both rows of houses draw from this one source in turn, so a call added in the first loop
  // changes what the second one gets.
  const chance = dice(21)
  const [farthest, middle, near] = colours.rows
  hill(pen, 500, 0.4, 20, farthest)
  // Starts left of the edge, so the row doesn't begin with a gap. Houses stand 20 below the crest
  // of their hill, with the same phase and height as the hill itself.
  for (let x = -20; x < width; x += 66 + chance() * 60)
    house(
      pen,
      x,
      520 + ridge(x, 0.4, 20),
      46 + chance() * 16,
      40 + chance() * 34,
      farthest,
      Math.floor(chance() * 8),
    )
  hill(pen, 556, 2.2, 16, middle)
  // Moves the origin to the belfry's foot before scaling, so it shrinks towards the ground and
  // stays in its place.
  pen.save()
  pen.translate(596, 566)
  pen.scale(0.78, 0.78)
  belfry(pen, 0, 0, middle)
  pen.restore()
  // Leaves room for the belfry at 596: no house starts from 472 to 640. The 40 is about half a
  // house's width.
  for (let x = 10; x < width; x += 122 + chance() * 70)
    if (Math.abs(x + 40 - 596) > 84)
      house(
        pen,
        x,
        572 + ridge(x, 2.2, 16),
        74 + chance() * 20,
        54 + chance() * 36,
        middle,
        Math.floor(chance() * 8),
      )
  hill(pen, 612, 4, 8, near)
}

/** A roof of the next street, with all who can't sleep on it. */
function paintRoof(pen: Pen) {
  const ridgeY = 590
  const dark = shade(roofRed)
  pen.fillStyle = roofRed
  pen.fillRect(0, ridgeY, width, height - ridgeY)
  // Odd rows begin half a tile further left, so each tile hangs over the joint of two in the row
  // above.
  for (let row = 0; row < 6; row++)
    for (let x = row % 2 ? -22 : 0; x < width; x += 44) {
      const y = ridgeY + 16 + row * 24
      pen.strokeStyle = dark
      pen.lineWidth = 3
      pen.beginPath()
      pen.arc(x + 22, y, 22, 0.08, Math.PI - 0.08)
      pen.stroke()
    }
  pen.fillStyle = light(roofRed, 0.16)
  pen.strokeStyle = line
  pen.lineWidth = 4
  // The tiles of the ridge come last and cover the top of the roof, from 581 to 601.
  for (let x = -10; x < width; x += 58) {
    pen.beginPath()
    pen.roundRect(x, ridgeY - 9, 58, 20, 9)
    pen.fill()
    pen.stroke()
  }
}

/** Sits with its back to us and looks at the sky. */
function sittingCat(pen: Pen, x: number, y: number, size: number, fur: string, stripes = false) {
  pen.save()
  pen.translate(x, y)
  pen.scale(size, size)
  // The shape must leave its path on the pen, as both stroke and fill use it. The fill covers the
  // inner half of the line, so 3.5 of its 7 stay visible, before scaling.
  const trace = (shape: (pen: Pen) => void, colour = fur) => {
    shape(pen)
    pen.lineWidth = 7
    pen.strokeStyle = line
    pen.lineJoin = 'round'
    pen.stroke()
    pen.fillStyle = colour
    pen.fill()
  }
  // The tail is a thin stroke on a thicker one, which leaves an edge of 4 on both sides. The body
  // then covers its root.
  stroke(pen, line, 19, 34, -10, 74, -4, 84, -40)
  stroke(pen, fur, 11, 34, -10, 74, -4, 84, -40)
  trace(blob(-36, 0, -42, -34, -24, -74, 24, -74, 42, -34, 36, 0))
  for (const side of [-1, 1])
    trace(p => {
      // The path stays open, so the stroke leaves out the ear's base. Both its ends lie under the
      // head, which is painted next.
      p.beginPath()
      p.moveTo(side * 34, -96)
      p.lineTo(side * 31, -136)
      p.lineTo(side * 4, -114)
    })
  trace(oval(0, -92, 38, 29))
  // Wipes out the line between head and body, so that they become one back.
  fillShape(pen, oval(0, -76, 22, 14), fur)
  if (stripes) for (const dy of [-52, -38, -24]) stroke(pen, shade(fur), 6, -16, dy, 0, dy + 6, 16, dy)
  pen.restore()
}

/** What is missing from the story drifts by. */
function page(pen: Pen, x: number, y: number, size: number, turn: number) {
  pen.save()
  pen.translate(x, y)
  pen.rotate(turn)
  pen.scale(size, size)
  const sheet = (p: Pen) => {
    p.beginPath()
    p.moveTo(-30, -38)
    p.quadraticCurveTo(0, -48, 32, -36)
    p.lineTo(30, 38)
    p.quadraticCurveTo(2, 28, -30, 40)
    p.closePath()
  }
  sheet(pen)
  pen.strokeStyle = line
  pen.lineWidth = 5
  pen.lineJoin = 'round'
  pen.stroke()
  pen.fillStyle = paper
  pen.fill()
  for (let row = 0; row < 4; row++)
    stroke(
      pen,
      mix(rose, paperShade, 0.5),
      4,
      -19,
      -22 + row * 14,
      2,
      -27 + row * 14,
      row === 3 ? 4 : 21,
      -21 + row * 14,
    )
  pen.restore()
}

/**
 * In the order of `page`'s parameters after the pen, since each entry is spread into the call.
 * Turns are in radians.
 */
const pages: [x: number, y: number, size: number, turn: number][] = [
  [730, 470, 0.62, -0.5],
  [792, 118, 0.8, 0.35],
  [1428, 92, 0.9, -0.25],
  [1566, 330, 0.7, 0.55],
  [214, 452, 0.7, 0.3],
  [104, 330, 0.5, -0.35],
]

/** Purrow can't sleep. */
function titlePicture(): Picture {
  return soft(width, height, pen => {
    pen.lineCap = 'round'
    paintSky(pen)
    for (const [x, y, size] of [
      [150, 150, 74],
      [640, 330, 52],
      [1500, 240, 80],
      [1010, 470, 60],
      [330, 400, 44],
    ] as const)
      cloud(pen, x, y, size)
    paintTown(pen)
    for (const each of pages) page(pen, ...each)
    paintRoof(pen)
    // The cats sit at 588, on the tiles of the ridge, so they must come after the roof.
    sittingCat(pen, 372, 588, 0.82, '#F0A050', true)
    sittingCat(pen, 470, 588, 0.62, '#D9C7E8')
    sittingCat(pen, 120, 588, 0.74, '#5A4A5E')
    sittingCat(pen, 1660, 588, 0.78, paper)
  })
}

export const titlePictures = (): Record<string, Picture> => ({
  'ui/title': titlePicture(),
})
