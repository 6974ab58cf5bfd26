/*
 * Paints ground tiles and the things that grow, hang or flow on them, each as a small canvas
 * picture. An Earth value says which sides are open and how the surface runs; earthPath turns it
 * into an outline, earthOf clips a painter to that outline and strokes it, and earthPainters
 * builds the set of solid stamps from whatever EarthPainter it is given. The loose pieces are
 * plain pen painters wrapped by tile or crisps. Chance comes from dice with fixed seeds, so the
 * order in which chance is called is part of a picture.
 */
import { blank, crisp, dice, type Painter, type Pen, type Picture, sheet } from '../kit/canvas.ts'
import { danger, fade, leaf, light, line, mix, moss, type Region, regions, shade } from '../kit/palette.ts'
import { inside } from '../kit/shapes.ts'
import { side, tileSize } from '../tiles.ts'
import type { StampPainters } from './draw.ts'
import { plankThickness } from './shapes.ts'

const size = tileSize
/** Far enough outside the tile that a closed side shows no edge. */
const beyond = 24

/** A piece of ground: the height of its surface at the left and at the right edge, and its open sides. */
export interface Earth {
  /**
   * Counted downwards from the top edge of the tile; negative heights lie above it. Missing means
   * that the ground goes on upwards and gets no grass.
   */
  surface?: [left: number, right: number]
  left?: boolean
  right?: boolean
  /**
   * Height of the underside if that is open: size for a whole block, less for a thin one. Missing
   * means closed below.
   */
  under?: number
  /**
   * Feeds the dice. earthOf takes 1 if it is missing, so two pieces without a seed get the same
   * random numbers.
   */
  seed?: number
  /** Leaves out one tuft: the only sign of a wall that isn't one. */
  bald?: boolean
}

/**
 * The order counts, since callers unpack the pair as blade, then root. Regions are compared by
 * identity: a copy of regions.pond would get leaf and moss.
 */
const grassOf = (region: Region) =>
  region === regions.pond ? [light(region.lit, 0.25), region.lit] : [leaf, moss]

/**
 * Leaves a closed outline as the pen's current path, neither filled nor stroked. earthOf uses it
 * twice, for the clip and for the edge.
 */
export function earthPath(pen: Pen, { surface, left, right, under }: Earth) {
  const [topLeft, topRight] = surface ?? [-beyond, -beyond]
  // The surface runs on past a closed side along its own slope, so neighbouring slopes join
  // without a kink. With [size, size / 2] the rise is -0.5, and a closed left side begins at
  // at(-24) = size + 12.
  const rise = (topRight - topLeft) / size
  const from = left ? 0 : -beyond
  const to = right ? size : size + beyond
  const floor = under ?? size + beyond
  const at = (x: number) => topLeft + rise * x
  // Level ground gets corners of 6. On a slope round is 0, so both surface curves shrink to a
  // point and the line runs straight to the edge.
  const round = rise === 0 ? 6 : 0
  pen.beginPath()
  pen.moveTo(from, floor - (left ? 3 : 0))
  pen.lineTo(from, at(from) + round)
  pen.quadraticCurveTo(from, at(from), from + round, at(from + round))
  pen.lineTo(to - round, at(to - round))
  pen.quadraticCurveTo(to, at(to), to, at(to) + round)
  pen.lineTo(to, floor - (right ? 3 : 0))
  pen.quadraticCurveTo(to, floor, to - 3, floor)
  pen.lineTo(from + 3, floor)
  pen.quadraticCurveTo(from, floor, from, floor - 3)
  pen.closePath()
}

/** Also near the edges, or deep ground would look ruled. */
function spots(pen: Pen, region: Region, chance: () => number, top: number) {
  const tones = [mix(region.dark, region.lit, 0.28), shade(region.dark), mix(region.dark, region.lit, 0.14)]
  for (let i = 0; i < 12; i++) {
    pen.fillStyle = tones[i % 3]!
    const wide = 1.5 + chance() * 3.5
    pen.beginPath()
    // An end angle of 7 is a little more than a full turn (about 6.28), which gives the whole
    // ellipse. Other arcs in these tilesets use the same shortcut.
    pen.ellipse(5 + chance() * 38, top + chance() * (44 - top), wide, wide * 0.6, chance() * 0.5, 0, 7)
    pen.fill()
  }
}

/** Lit earth under a mat of grass whose blades hang over it. */
function lip(pen: Pen, earth: Earth, region: Region, chance: () => number, at: (x: number) => number) {
  const [blade, root] = grassOf(region) as [string, string]
  // Fills from 2 above the surface down to depth(x) below it. The shape begins and ends 2 outside
  // the tile, so its upright sides stay out of sight; fill closes the path by itself.
  const band = (depth: (x: number) => number, colour: string) => {
    pen.fillStyle = colour
    pen.beginPath()
    pen.moveTo(-2, at(-2) - 2)
    for (let x = -2; x <= size + 2; x += 1) pen.lineTo(x, at(x) + depth(x))
    pen.lineTo(size + 2, at(size + 2) - 2)
    pen.fill()
  }
  // whole waves a tile, so that neighbours meet
  const wave = (x: number, waves: number) => Math.sin((x / size) * Math.PI * 2 * waves)
  // Each later band covers the upper part of those before it, so the calls must keep this order.
  // This one reaches 2 deeper than the next and stays visible as its lower rim.
  band(x => 12 + wave(x, 2) * 1.2 + wave(x, 5), shade(region.lit))
  band(x => 10 + wave(x, 2) * 1.2 + wave(x, 5), region.lit)
  const tufts = Array.from({ length: 6 }, (_, i) => ({ x: i * 8 + 4, long: 2 + chance() * 4 }))
  const hang = (x: number) => {
    // The index is held between 0 and 5 because band also asks for x a little outside the tile,
    // from -2 to size + 2.
    const tuft = tufts[Math.min(5, Math.max(0, Math.floor(x / 8)))]!
    // This tuft covers x from 24 up to 32. Its dice have been thrown all the same, so the other
    // tufts hang just as they would without the bald spot.
    if (earth.bald && tuft === tufts[3]) return 1.5
    // A tuft is a tent: 4 deep at its borders, 4 + long in its middle. If the second tuft, at x =
    // 12, has long = 3, then hang(12) is 7, hang(14) is 5.5 and hang(16) is back at 4. Tile edges
    // come out at 4 too, so neighbours meet whatever their seeds.
    return 4 + Math.max(0, 1 - Math.abs(x - tuft.x) / 4) * tuft.long
  }
  band(x => hang(x) + 1.4, root)
  band(x => hang(x), blade)
  band(() => 1.8, light(blade, 0.35))
}

/** How a region's ground is painted, piece by piece. */
export type EarthPainter = (earth: Earth, region: Region) => Painter

/** A piece with its edge. `paint`: what it is made of; `surface`: how high its upper side lies there, if that is open. */
export const earthOf =
  (
    piece: Earth,
    paint: (pen: Pen, chance: () => number, surface?: (x: number) => number) => void,
    edge = line,
  ): Painter =>
  pen => {
    const { surface: ends, seed = 1 } = piece
    // Within the outline, paint may fill the whole tile without care for the shape. The edge is
    // centred on the same outline, so about half of its 2.2 shows.
    inside(
      pen,
      pen => earthPath(pen, piece),
      () => {
        // The factor pulls neighbouring seeds apart: seed 1 gives 990, seed 2 gives 1967. The
        // surface function is passed on only if the piece is open above; painters take its absence
        // as the sign to leave out the top.
        paint(pen, dice(seed * 977 + 13), ends && (x => ends[0] + ((ends[1] - ends[0]) * x) / size))
        // paint may have put paths of its own on the pen, so the outline has to be built again
        // before it can be stroked.
        earthPath(pen, piece)
        pen.strokeStyle = edge
        pen.lineWidth = 2.2
        pen.stroke()
      },
    )
  }

const paintEarth: EarthPainter = (earth, region) =>
  earthOf(earth, (pen, chance, surface) => {
    pen.fillStyle = region.dark
    pen.fillRect(0, 0, size, size)
    // Under an open surface the spots start at 12, about where the lit earth of level ground ends;
    // deep ground has them from 3 downwards.
    spots(pen, region, chance, surface ? 12 : 3)
    // Open sides get a light strip on the left and dark ones on the right and below, as if lit
    // from the left. A closed side gets none, or a seam would show between joined tiles.
    if (earth.left) {
      pen.fillStyle = mix(region.dark, region.lit, 0.45)
      pen.fillRect(0, 0, 3.5, size)
    }
    if (earth.right) {
      pen.fillStyle = shade(region.dark)
      pen.fillRect(size - 4, 0, 4, size)
    }
    if (earth.under !== undefined) {
      pen.fillStyle = shade(region.dark)
      pen.fillRect(0, earth.under - 5, size, 5)
    }
    // Last, so that the grass also covers the upper ends of the side strips.
    if (surface) lip(pen, earth, region, chance, surface)
  })

/**
 * A set bit means that the ground goes on at that side. Mask 0 is a block open all round: surface
 * [0, 0], left and right open, under at size.
 */
const openSides = (mask: number, seed: number): Earth => ({
  surface: mask & side.up ? undefined : [0, 0],
  left: !(mask & side.left),
  right: !(mask & side.right),
  under: mask & side.down ? undefined : size,
  seed,
})

/** Everything solid, by one hand. */
export function earthPainters(paint: EarthPainter): StampPainters {
  // Goes without the outline of crisp, because earthOf has stroked an edge already, and that one
  // is missing at closed sides, where tiles must join.
  const earth = (piece: Earth, region: Region): Picture =>
    crisp(size, size, paint(piece, region), { outline: false })
  const row = (count: number, piece: (i: number) => Earth, region: Region) =>
    sheet(Array.from({ length: count }, (_, i) => earth(piece(i), region)))
  // For stamps of one fixed shape. Halves of a long slope must agree at their common edge:
  // slopeUpLow ends at size / 2, where slopeUpHigh begins. The under pieces have their surface at
  // or above the top of the tile, from 0 to -size / 2 for instance, so just the lower fringe of
  // that grass and earth comes into view.
  const piece = (shape: Earth) => (_: unknown, region: Region) => earth(shape, region)
  return {
    // The place of a picture on the sheet is its mask, 0 to 15, so the order has a meaning and
    // can't be shuffled.
    ground: (_, region) => row(16, mask => openSides(mask, mask + 1), region),
    // One variant for each tile of the stamp's width. The first has seed 40, the same as fake, so
    // the dice fall alike for both; change one seed without the other and more than the bald tuft
    // would tell them apart.
    groundTops: ({ width }, region) => row(width, i => openSides(14, 40 + i), region),
    groundInsides: ({ width }, region) => row(width, i => openSides(15, 60 + i), region),
    slopeUpLow: piece({ surface: [size, size / 2], seed: 3 }),
    slopeUpHigh: piece({ surface: [size / 2, 0], seed: 4 }),
    slopeDownHigh: piece({ surface: [0, size / 2], seed: 5 }),
    slopeDownLow: piece({ surface: [size / 2, size], seed: 6 }),
    steepUp: piece({ surface: [size, 0], seed: 7 }),
    steepDown: piece({ surface: [0, size], seed: 8 }),
    underSlopeUp: piece({ surface: [0, -size / 2], seed: 14 }),
    underSlopeDown: piece({ surface: [-size / 2, 0], seed: 15 }),
    underSteepUp: piece({ surface: [0, -size], seed: 16 }),
    underSteepDown: piece({ surface: [-size, 0], seed: 17 }),
    halfLower: piece({ surface: [size / 2, size / 2], seed: 9 }),
    halfUpper: piece({ under: size / 2, seed: 10 }),
    kerbLow: piece({ surface: [size - 5, size - 5], left: true, right: true, seed: 11 }),
    kerbHigh: piece({ surface: [size - 15, size - 15], left: true, right: true, seed: 12 }),
    // A block open all round with cracks drawn over it. The numbers are x, y pairs; the two short
    // paths begin at points of the long one, (26, 30) and (19, 22), and so become its branches.
    cracked: (_, region) =>
      crisp(
        size,
        size,
        pen => {
          paint({ surface: [0, 0], left: true, right: true, under: size, seed: 13 }, region)(pen)
          pen.strokeStyle = line
          pen.lineWidth = 1.6
          for (const path of [
            [24, 12, 19, 22, 26, 30, 21, 44],
            [26, 30, 36, 34],
            [19, 22, 9, 26],
          ]) {
            pen.beginPath()
            // On an empty path the first lineTo just sets the starting point, so no moveTo is
            // needed.
            for (let i = 0; i < path.length; i += 2) pen.lineTo(path[i]!, path[i + 1]!)
            pen.stroke()
          }
        },
        { outline: false },
      ),
    fake: piece({ surface: [0, 0], seed: 40, bald: true }),
  }
}

const crisps = (count: number, paint: (i: number) => Painter, outline: string | false = line) =>
  sheet(Array.from({ length: count }, (_, i) => crisp(size, size, paint(i), { outline })))

/** A board with two grains; open ends are rounded. */
function board(pen: Pen, y: number, thick: number, colour: string, left: boolean, right: boolean) {
  // An open end stops 1 short of the tile. A closed one runs 24 past it, which takes its rounded
  // corners out of the picture too.
  const from = left ? 1 : -beyond
  const to = right ? size - 1 : size + beyond
  pen.fillStyle = shade(colour)
  pen.beginPath()
  pen.roundRect(from, y, to - from, thick, 3)
  pen.fill()
  pen.fillStyle = colour
  pen.beginPath()
  // Thinner by 3.5 than the shaded board beneath it, which remains as the lower edge.
  pen.roundRect(from, y, to - from, thick - 3.5, 3)
  pen.fill()
  pen.fillStyle = light(colour, 0.35)
  pen.fillRect(from + 2, y, to - from - 4, 1.6)
  pen.fillStyle = shade(colour)
  pen.fillRect(8, y + 5, 13, 1)
  pen.fillRect(27, y + 7.5, 11, 1)
}

const wood = '#C98B5E'
const nail = '#565470'

const plank =
  (left: boolean, right: boolean): Painter =>
  pen => {
    board(pen, 1, plankThickness - 2, wood, left, right)
    pen.fillStyle = nail
    pen.fillRect(4, 4, 2, 2)
    pen.fillRect(size - 6, 4, 2, 2)
  }

/** Earth that sticks out of a wall: thin, grassy, with roots. */
const ledge =
  (left: boolean, right: boolean, region: Region): Painter =>
  pen => {
    paintEarth({ surface: [0, 0], left, right, under: plankThickness + 2, seed: 5 }, region)(pen)
    pen.strokeStyle = shade(region.dark)
    pen.lineWidth = 1.4
    for (const x of [11, 30, 38]) {
      pen.beginPath()
      // Starts 1 above the underside, so that no gap opens between earth and root.
      pen.moveTo(x, plankThickness + 1)
      pen.quadraticCurveTo(x + 3, plankThickness + 5, x, plankThickness + 8)
      pen.stroke()
    }
  }

const thorns =
  (hanging: boolean): Painter =>
  pen => {
    // Turns the tile upside down before anything is drawn: y becomes size - y, so feet drawn at
    // size land at 0 and a tip at size - 30 hangs down to 30.
    if (hanging) {
      pen.translate(0, size)
      pen.scale(1, -1)
    }
    const vine = '#6A3A5A'
    for (const [x, tall] of [
      [6, 22],
      [15, 30],
      [24, 25],
      [33, 31],
      [42, 21],
    ] as const) {
      // The spike behind is 2 wider on either side and 3 taller than the vine painted over it, and
      // is left as a warning rim.
      pen.fillStyle = danger
      pen.beginPath()
      pen.moveTo(x - 6.5, size)
      pen.lineTo(x, size - tall - 3)
      pen.lineTo(x + 6.5, size)
      pen.fill()
      pen.fillStyle = vine
      pen.beginPath()
      pen.moveTo(x - 4.5, size)
      pen.lineTo(x, size - tall)
      pen.lineTo(x + 4.5, size)
      pen.fill()
      pen.fillStyle = light(vine, 0.3)
      pen.beginPath()
      pen.moveTo(x - 4.5, size)
      pen.lineTo(x, size - tall)
      pen.lineTo(x - 1, size)
      pen.fill()
    }
  }

/** Water moves in four pictures and is the same at both edges of the tile. */
function waterFrame(region: Region, frame: number, surface: boolean): Picture {
  const picture = blank(size, size)
  const pen = picture.getContext('2d')
  const tint = region === regions.pond ? '#2F7FA6' : '#5BB8C9'
  // A quarter turn for each picture: a fifth would equal the first, so the wave can run in a
  // circle.
  const phase = (frame / 4) * Math.PI * 2
  // Two whole waves fit the tile. The surface swings between 4.5 and 7.5; without one, -1 is
  // raised to 0 below and the tile is filled from its top.
  const crest = (x: number) => (surface ? 6 + Math.sin((x / size) * Math.PI * 4 + phase) * 1.5 : -1)
  // Going column by column with a rounded top gives the wave hard pixel steps. The columns are
  // size high and run out below, where the canvas cuts them off.
  for (let x = 0; x < size; x++) {
    const top = Math.round(crest(x))
    pen.fillStyle = fade(tint, 0.62)
    pen.fillRect(x, Math.max(0, top), 1, size)
    if (!surface) continue
    pen.fillStyle = fade('#FFF4D6', 0.9)
    pen.fillRect(x, top, 1, 2)
    pen.fillStyle = fade(light(tint, 0.4), 0.7)
    pen.fillRect(x, top + 2, 1, 2)
  }
  pen.fillStyle = fade('#FFF4D6', 0.35)
  // The remainder keeps the start of a glint below size - long, so it can't run over the right
  // edge.
  for (const [x, y, long] of [
    [6, 20, 9],
    [28, 31, 12],
    [14, 41, 7],
  ] as const)
    pen.fillRect((x + frame * 2) % (size - long), y, long, 1)
  return picture
}

const waterfallFrame =
  (frame: number): Painter =>
  pen => {
    pen.fillStyle = '#5BB8C9'
    pen.fillRect(0, 0, size, size)
    for (let x = 2; x < size; x += 8) {
      // The start lies from -size to just under 0, and a second copy hangs one size lower, so a
      // streak that leaves below comes in again above. For x = 2, frame 0 gives 14 - size and 14,
      // frame 1 gives 26 - size and 26.
      const start = ((x * 7 + frame * 12) % size) - size
      pen.fillStyle = x % 16 === 2 ? '#A9DDE0' : '#FFF4D6'
      for (const y of [start, start + size]) pen.fillRect(x, y, 3, 20)
    }
  }

const tuft =
  (i: number, region: Region): Painter =>
  pen => {
    const chance = dice(i + 3)
    const [blade, root] = grassOf(region) as [string, string]
    // Higher variants are thicker and taller: the first has 7 blades of less than 11, the fourth
    // 10 blades of less than 17.
    for (let n = 0; n < 7 + i; n++) {
      const x = 8 + chance() * 32
      const tall = 5 + chance() * (6 + i * 2)
      const lean = (chance() - 0.5) * 8
      pen.fillStyle = n % 2 ? blade : root
      pen.beginPath()
      pen.moveTo(x - 2, size)
      pen.quadraticCurveTo(x - 1, size - tall * 0.6, x + lean, size - tall)
      pen.quadraticCurveTo(x + 2, size - tall * 0.5, x + 2.5, size)
      pen.fill()
    }
  }

const petals = ['#FF9BB7', '#FFF4D6', '#B79BE0', '#F5B942']

const flower =
  (i: number): Painter =>
  pen => {
    const chance = dice(i * 31 + 5)
    for (let n = 0; n < 3; n++) {
      const x = 10 + n * 13 + chance() * 5
      const top = size - 9 - chance() * 10
      pen.strokeStyle = moss
      pen.lineWidth = 1.4
      pen.beginPath()
      pen.moveTo(x, size)
      pen.lineTo(x, top)
      pen.stroke()
      pen.fillStyle = petals[(i + n) % 4]!
      for (let p = 0; p < 5; p++) {
        pen.beginPath()
        // 1.257 is a fifth of a full turn, which sets the five petals evenly round the heart.
        pen.arc(x + Math.cos(p * 1.257) * 2.6, top + Math.sin(p * 1.257) * 2.6, 2, 0, 7)
        pen.fill()
      }
      // The fourth petal colour is the usual colour of the heart, which would vanish in it, so
      // that flower gets a darker one.
      pen.fillStyle = (i + n) % 4 === 3 ? '#B97A2E' : '#F5B942'
      pen.beginPath()
      pen.arc(x, top, 1.5, 0, 7)
      pen.fill()
    }
  }

const pebble =
  (i: number): Painter =>
  pen => {
    for (const [x, wide] of [
      [12, 5],
      [23 + i * 6, 7],
      [38, 4],
    ] as const) {
      pen.fillStyle = '#565470'
      pen.beginPath()
      // The centre is half a width above the floor but the stone reaches 0.7 down, so its foot
      // sinks below the tile and it seems to lie flat.
      pen.ellipse(x, size - wide * 0.5, wide, wide * 0.7, 0, 0, 7)
      pen.fill()
      pen.fillStyle = '#8C8AA3'
      pen.beginPath()
      pen.ellipse(x - 0.8, size - wide * 0.5 - 1, wide * 0.8, wide * 0.5, 0, 0, 7)
      pen.fill()
    }
  }

const hanging =
  (i: number, region: Region): Painter =>
  pen => {
    const [blade, root] = grassOf(region) as [string, string]
    const chance = dice(i + 77)
    for (let n = 0; n < 5; n++) {
      const x = 5 + n * 9.5
      const long = 8 + chance() * 28
      pen.strokeStyle = n % 2 ? root : blade
      pen.lineWidth = 1.8
      pen.beginPath()
      pen.moveTo(x, 0)
      pen.quadraticCurveTo(x + 3, long / 2, x, long)
      pen.stroke()
      pen.fillStyle = pen.strokeStyle
      // The leaves sit 6 apart, at 5, 11, 17 and so on. y % 12 is then 5 and 11 in turn, which
      // puts them right and left of the strand.
      for (let y = 5; y < long; y += 6) {
        pen.beginPath()
        pen.ellipse(x + (y % 12 < 6 ? 3 : -2), y, 2.4, 1.5, 0.5, 0, 7)
        pen.fill()
      }
    }
  }

/**
 * Fits a painter that needs just the region to the form of a stamp. The stamp itself is ignored:
 * the picture is one tile.
 */
const tile =
  (paint: (region: Region) => Painter, outline: string | false = line) =>
  (_: unknown, region: Region): Picture =>
    crisp(size, size, paint(region), { outline })

const column =
  (paint: Painter): Painter =>
  pen =>
    paint(pen)

/**
 * The spread stands first, so a name repeated further down would replace the ground stamp.
 */
export const terrainPainters: StampPainters = {
  ...earthPainters(paintEarth),
  plankLeft: tile(() => plank(true, false)),
  plank: tile(() => plank(false, false)),
  plankRight: tile(() => plank(false, true)),
  plankSingle: tile(() => plank(true, true)),
  ledgeLeft: tile(region => ledge(true, false, region), false),
  ledge: tile(region => ledge(false, false, region), false),
  ledgeRight: tile(region => ledge(false, true, region), false),
  post: tile(() =>
    column(pen => {
      pen.fillStyle = shade(wood)
      // Overshoots the tile by 2 above and below, so that stacked posts run on without an end. The
      // rope does the same.
      pen.fillRect(19, -2, 10, size + 4)
      pen.fillStyle = wood
      pen.fillRect(19, -2, 6, size + 4)
      pen.fillStyle = light(wood, 0.35)
      pen.fillRect(19, -2, 1.6, size + 4)
    }),
  ),
  brace: tile(() =>
    column(pen => {
      pen.strokeStyle = shade(wood)
      pen.lineWidth = 6
      pen.beginPath()
      pen.moveTo(24, size)
      pen.lineTo(size, 4)
      pen.stroke()
    }),
  ),
  rope: tile(() =>
    column(pen => {
      pen.fillStyle = '#B97A2E'
      pen.fillRect(22, -2, 4, size + 4)
      pen.fillStyle = '#F0D9AE'
      for (let y = 0; y < size; y += 6) pen.fillRect(22, y, 3, 3)
    }),
  ),
  chain: tile(() =>
    column(pen => {
      pen.strokeStyle = nail
      pen.lineWidth = 2
      for (let y = 4; y < size; y += 12) {
        pen.beginPath()
        pen.ellipse(24, y + 2, 3, 5, 0, 0, 7)
        pen.stroke()
        pen.fillStyle = '#8C8AA3'
        // The small bar ends at y + 11, while the next ring begins at y + 9, so the links hold
        // together.
        pen.fillRect(23, y + 6, 2, 5)
      }
    }),
  ),
  waterTop: (_, region) => sheet([0, 1, 2, 3].map(frame => waterFrame(region, frame, true))),
  water: (_, region) => sheet([0, 1, 2, 3].map(frame => waterFrame(region, frame, false))),
  waterfall: () => crisps(4, waterfallFrame, false),
  thorns: tile(() => thorns(false)),
  thornsHanging: tile(() => thorns(true)),
  tufts: (_, region) => crisps(4, i => tuft(i, region)),
  flowers: () => crisps(4, flower),
  pebbles: () => crisps(2, pebble),
  hanging: (_, region) => crisps(3, i => hanging(i, region)),
}
