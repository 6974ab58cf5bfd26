/*
 * Paints the laboratory in three kinds of stamp: repeating tiles such as panels, gratings and
 * cables, single pieces of furniture, and the large backdrops. Furniture painters take the pen and
 * the picture's width and height, and most measure upwards from h, where a thing stands. Two
 * helpers are shared, one for the frame of both doors and one for the round yawns on the scales
 * and in the tank. The backdrops hand their pen to laboratoryRooms.ts, and the exported table
 * links stamp names to all of these.
 */
import { crisp, dice, type Pen, soft } from '../kit/canvas.ts'
import {
  fade,
  gold,
  leaf,
  light,
  line,
  mix,
  moss,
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
import { paperSky, sizeOf, strip, thing } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { greatHall, laboratoryRooms } from './laboratoryRooms.ts'
import { plankThickness } from './shapes.ts'
import { type EarthPainter, earthOf, earthPainters } from './terrain.ts'

const size = tileSize
const { skyTop, skyBottom, far, lit, dark, odd } = regions.laboratory
const enamel = '#EEF7F2'
/**
 * The colour of a yawn, used for the creatures, the liquid in the tank, the dial and the curve on
 * the screen. laboratoryRooms.ts keeps its own constant with this value, so change both together.
 */
const yawn = '#B9E06A'

/** Panels with a rivet in each corner, and a floor that has just been wiped. */
const panels: EarthPainter = piece =>
  earthOf(piece, (pen, chance, surface) => {
    const { left, right, under, bald } = piece
    // The dark ground reaches 2 past the tile on every side, and the panel starts 1 inside it. Two
    // panels next to each other thus show a joint 2 wide.
    fill(pen, box(-2, -2, size + 4, size + 4), shade(dark))
    const tone = mix(dark, lit, 0.12 + chance() * 0.16)
    fill(pen, box(1, 1, size - 2, size - 2, 5), tone)
    fill(pen, box(4, 2, size - 8, 1.6), light(tone, 0.16))
    for (const x of [6.5, size - 6.5])
      for (const y of [6.5, size - 6.5]) fill(pen, circle(x, y, 1.6), shade(dark))
    // About one panel in five gets a vent of four slats, at 16, 21, 26 and 31.
    if (chance() < 0.2) for (let i = 0; i < 4; i++) fill(pen, box(14, 16 + i * 5, 20, 2, 1), shade(dark))
    if (left) fill(pen, box(0, 0, 3.5, size), mix(dark, lit, 0.7))
    if (right) fill(pen, box(size - 4, 0, 5, size), shade(dark))
    // A height rather than a flag, hence the test against undefined: a plain truth test would also
    // skip a height of 0.
    if (under !== undefined) fill(pen, box(-2, under - 6, size + 4, 6), mix(dark, lit, 0.5))
    // Tiles without a surface are buried and end here, so all that follows belongs to the walkable
    // floor.
    if (!surface) return
    // The height is read once, at x = 24, and used for the full width, which makes the floor level
    // across the tile.
    const top = surface(24)
    // Three layers from the same top, each shallower than the last: 11 dark, 8 lit, 2.4 bright.
    // The dark one shows as a lip 3 high underneath, so the order must stay.
    fill(pen, box(-2, top, size + 4, 11), shade(lit))
    fill(pen, box(-2, top, size + 4, 8), lit)
    fill(pen, box(-2, top, size + 4, 2.4), light(lit, 0.6))
    // Marks fall on 4, 16, 28 and so on, and a bald tile leaves out the one at 28. If the start or
    // the step changes, 28 has to be a mark again or bald does nothing.
    for (let x = 4; x < size; x += 12) if (!bald || x !== 28) fill(pen, box(x, top + 5, 5, 1.8), odd)
    fill(pen, box(-2, top + 11, size + 4, 2), fade(line, 0.5))
    if (chance() < 0.5) fill(pen, box(30, top + 1, 9, 1.4), paper)
  })

/** A grating; one sees who stands on it, and from below their soles. */
const grating = (left: boolean, right: boolean): StampPainter =>
  strip(pen => {
    // An open end stops 1 inside the tile, so its outline is seen. A joined end runs 4 past it,
    // which pushes the outline out of the tile and lets the neighbour carry on without a line
    // between.
    const [from, to] = [left ? 1 : -4, right ? size - 1 : size + 4]
    put(pen, box(from, 1, to - from, plankThickness - 2, 3), lit)
    fill(pen, box(from + 2, 1.8, to - from - 4, 2), light(lit, 0.6))
    for (let x = 4; x < size - 2; x += 8) fill(pen, box(x, 6, 4, 3.4, 1), shade(dark))
    for (const [x, open] of [
      [from, left],
      [to - 5, right],
    ] as const)
      if (open) fill(pen, box(x, 2, 5, plankThickness - 4, 2), odd)
  }, line)

const cables = strip((pen, i) => {
  // The index goes into the dice, so each piece of the strip has its own set of cables.
  const chance = dice(i + 9)
  for (const x of [10, 24, 37]) {
    // Three rolls in ten leave a gap. A skipped cable uses one roll and a painted one three, so
    // changing this share also changes the lengths and colours of later cables.
    if (chance() < 0.3) continue
    const long = 12 + chance() * 22
    // A roll of 0.7 gives floor(2.1) = 2, which is slate. The factor 3 is the length of the list
    // and must grow with it.
    const colour = [teal, odd, slate][Math.floor(chance() * 3)]!
    draw(pen, curve(x, -2, x + 5, long / 2, x, long), shade(colour), 2.4)
    fill(pen, box(x - 3, long, 6, 6, 1), enamel)
    for (const side of [-2, 1]) fill(pen, box(x + side, long + 6, 1, 3), slate)
  }
}, line)

/** An unmade bed. */
function bed(pen: Pen, w: number, h: number): void {
  for (const x of [8, w - 14]) put(pen, box(x, h - 20, 5, 18, 1), far)
  for (const x of [10.5, w - 11.5]) put(pen, circle(x, h - 3, 3.4), slate)
  put(pen, box(3, h - 74, 9, 60, 4), enamel)
  put(pen, box(w - 11, h - 52, 8, 38, 4), enamel)
  put(pen, box(8, h - 30, w - 16, 13, 4), paperShade)
  put(pen, box(13, h - 44, 40, 17, 8), paper)
  fill(pen, circle(33, h - 39, 13, 4), paperShade)
  // The same polygon is painted and then used as the clip, so the checks follow its slanting
  // sides.
  const quilt = polygon(50, h - 42, w - 12, h - 38, w - 10, h - 12, 46, h - 15)
  put(pen, quilt, mix(rose, paper, 0.15))
  inside(pen, quilt, () => {
    for (let x = 46; x < w; x += 18)
      for (let y = 0; y < 3; y++)
        fill(pen, box(x + (y % 2) * 9, h - 43 + y * 11, 9, 11), mix(rose, wine, 0.16))
  })
  put(pen, polygon(46, h - 45, 62, h - 44, 58, h - 28, 44, h - 30), paper)
  put(pen, box(w - 12, h - 48, 16, 20, 1), gold)
  fill(pen, box(w - 10, h - 45, 11, 14), paper)
  draw(pen, polygon(w - 8, h - 40, w - 5, h - 36, w - 2, h - 42), odd, 1.4)
}

/**
 * Paints the whole door leaf, so both doors call it before adding anything of their own. The boxes
 * run past h to keep their lower edge out of sight, and the warning stripes take up the last 12
 * above the ground.
 */
function frame(pen: Pen, w: number, h: number, colour: string): void {
  put(pen, box(4, 12, w - 8, h, 12), lit)
  fill(pen, box(8, 15, w - 16, 2.6, 1), light(lit, 0.5))
  put(pen, box(12, 22, w - 24, h, 8), colour)
  fill(pen, box(w / 2 - 1, 22, 2, h), shade(colour, 2))
  inside(pen, box(12, 22, w - 24, h, 8), () => {
    for (let x = -10; x < w; x += 16) fill(pen, polygon(x, h, x + 8, h, x + 18, h - 12, x + 10, h - 12), odd)
  })
}

/** Frost comes in below it. */
function backDoor(pen: Pen, w: number, h: number): void {
  frame(pen, w, h, mix(far, dark, 0.2))
  put(pen, circle(w / 2, h * 0.46, 17), lit)
  fill(pen, circle(w / 2, h * 0.46, 13), '#8FB0E4')
  inside(pen, circle(w / 2, h * 0.46, 13), () => {
    // The heap's middle is 14 below the window's and it is 9 high, so its crest lies 5 under the
    // centre and the round clip cuts off the rest.
    fill(pen, circle(w / 2 - 3, h * 0.46 + 14, 16, 9), '#F7FBFF')
    for (const [x, y] of [
      [-7, -6],
      [4, -8],
      [7, 0],
      [-2, 1],
    ] as const)
      fill(pen, circle(w / 2 + x, h * 0.46 + y, 1.5), '#F7FBFF')
  })
  put(pen, circle(w / 2, h * 0.73, 10), odd)
  // Has to be the colour given to frame above: it makes the wheel look like a ring with the door
  // showing through.
  fill(pen, circle(w / 2, h * 0.73, 5.4), mix(far, dark, 0.2))
  // Two bars a quarter turn apart make the spokes.
  for (const turn of [20, 110]) at(pen, w / 2, h * 0.73, turn, () => fill(pen, box(-10, -1.4, 20, 2.8), odd))
  // x % 3 varies the drifts without dice: 14, 21 and 28 give heights of 8, 4 and 6, and then it
  // repeats. Their middles are on the ground line, so the upper half is what shows.
  for (let x = 14; x < w - 14; x += 7) fill(pen, circle(x + 3, h, 5, 4 + (x % 3) * 2), '#F7FBFF')
}

/** Above it a dial for Dizo's mood. */
function measuringDoor(pen: Pen, w: number, h: number): void {
  frame(pen, w, h, mix(teal, far, 0.3))
  put(pen, circle(w / 2, 34, 26), lit)
  fill(pen, circle(w / 2, 34, 21.5), paper)
  inside(pen, circle(w / 2, 34, 21.5), () => {
    // The two fields stop 8 short of the middle on either side at the top, leaving a neutral wedge
    // of paper between them. They overshoot the dial and rely on the clip.
    fill(pen, polygon(w / 2, 34, w / 2 - 40, 34, w / 2 - 40, 0, w / 2 - 8, 0), mix(yawn, paper, 0.4))
    fill(pen, polygon(w / 2, 34, w / 2 + 40, 34, w / 2 + 40, 0, w / 2 + 8, 0), mix(odd, paper, 0.35))
  })
  // With y growing downwards, a bend of 4 pulls the mouth's middle down into a smile on the left,
  // and -4 lifts it into a frown on the right.
  for (const [side, bend] of [
    [-1, 4],
    [1, -4],
  ] as const) {
    const x = w / 2 + side * 12
    for (const eye of [-3, 3]) fill(pen, box(x + eye - 0.8, 21, 1.8, 2.4), line)
    draw(pen, curve(x - 4, 28, x, 28 + bend, x + 4, 28), line, 1.6)
  }
  // The hand is drawn pointing straight up and then turned by 34, towards the frowning face. The
  // gold cap after it hides the pivot.
  at(pen, w / 2, 34, 34, () => put(pen, polygon(-2.6, 4, 0, -19, 2.6, 4), wine))
  put(pen, circle(w / 2, 35, 3.4), gold)
  put(pen, box(w / 2 - 18, h - 62, 36, 13, 2), paper)
  fill(pen, box(w / 2 - 13, h - 57, 26, 2.4), wine)
  for (const side of [-7, 5]) put(pen, box(w / 2 + side, h - 40, 2.6, 14, 1), gold)
}

/** A capsule, open in front. */
function pod(pen: Pen, w: number, h: number): void {
  put(pen, box(4, h - 14, w - 8, 14, 5), lit)
  for (let x = 12; x < w - 14; x += 14) fill(pen, box(x, h - 9, 8, 3, 1), odd)
  // Ends at h - 14, exactly where the base begins. The hood, painted later from 12 to 34, covers
  // the shell's rounded top.
  const shell = box(9, 26, w - 18, h - 40, 22)
  put(pen, shell, mix(teal, dark, 0.45))
  inside(pen, shell, () => {
    fill(pen, box(19, 34, w - 38, h, 16), mix(teal, skyBottom, 0.6))
    for (let y = 48; y < h - 20; y += 15) fill(pen, box(20, y, w - 40, 2.4), fade(paper, 0.75))
    fill(pen, polygon(26, h, 46, 30, 55, 30, 35, h), fade('#FFFFFF', 0.5))
  })
  put(pen, box(16, 12, w - 32, 22, 9), enamel)
  for (const [x, colour] of [
    [w / 2 - 15, odd],
    [w / 2, gold],
    [w / 2 + 15, leaf],
  ] as const)
    put(pen, circle(x, 23, 4.6), colour)
  draw(pen, curve(w / 2, 12, w / 2 + 3, 4, w / 2 + 16, 3), slate, 2.6)
  fill(pen, circle(w / 2 + 17, 3, 3), odd)
}

function desk(pen: Pen, w: number, h: number): void {
  for (const x of [9, w - 37]) put(pen, box(x, h - 36, 28, 36, 3), mix(lit, dark, 0.3))
  for (const x of [13, w - 33])
    for (const y of [31, 20]) {
      fill(pen, box(x, h - y, 20, 8, 2), lit)
      fill(pen, box(x + 7, h - y + 3, 6, 2), odd)
    }
  put(pen, box(3, h - 42, w - 6, 8, 3), enamel)
  // Screen and cups are placed by fixed distances from the left, unlike the right-hand drawers.
  // The last cup's handle reaches 126 and the desk top ends at w - 3, so the desk needs a width of
  // about 130.
  put(pen, box(50, h - 81, 46, 34, 6), lit)
  fill(pen, box(54, h - 77, 38, 26, 4), '#2F4A52')
  draw(
    pen,
    pen => {
      pen.beginPath()
      // On an empty path the first lineTo only sets the starting point, so no moveTo is needed.
      // The wave swings by 8 up to x = 20 and by 2 after that, as if something had calmed down.
      for (let x = 0; x < 34; x += 2) pen.lineTo(56 + x, h - 64 + Math.sin(x * 0.5) * (x > 20 ? 2 : 8))
    },
    yawn,
    1.8,
  )
  put(pen, box(68, h - 48, 10, 7), lit)
  // cups
  for (const [x, colour] of [
    [18, rose],
    [31, gold],
    [112, teal],
  ] as const) {
    put(pen, box(x, h - 52, 10, 10, 2), colour)
    draw(pen, circle(x + 11, h - 47, 3), colour, 1.6)
  }
}

/** A yawn: mostly mouth. */
function loose(pen: Pen, x: number, y: number, radius: number, open: number): void {
  // Nearly everything scales with radius. Keep open between 0 and 1: at 1 the mouth ends 0.26 +
  // 0.44 = 0.7 of a radius below the middle, inside the body's 0.92, while at 2 it would break
  // through the chin.
  put(pen, circle(x, y, radius, radius * 0.92), yawn)
  fill(pen, circle(x - radius * 0.35, y - radius * 0.45, radius * 0.3, radius * 0.18, -0.5), light(yawn, 0.6))
  for (const side of [-1, 1]) fill(pen, box(x + side * radius * 0.42 - 2, y - radius * 0.42, 4, 1.6), moss)
  fill(pen, circle(x, y + radius * 0.26, radius * 0.36, radius * (0.14 + open * 0.3)), wine)
}

/** Scales with a yawn on them. */
function scales(pen: Pen, w: number, h: number): void {
  put(pen, box(16, h - 24, w - 32, 24, 6), mix(lit, dark, 0.2))
  put(pen, circle(w / 2, h - 13, 9), paper)
  at(pen, w / 2, h - 12, 48, () => fill(pen, polygon(-1.4, 1, 0, -8, 1.4, 1), wine))
  put(pen, box(w / 2 - 3, h - 36, 6, 13), far)
  put(pen, polygon(10, h - 42, w - 10, h - 42, w - 19, h - 34, 19, h - 34), gold)
  // At radius 16 the yawn is 14.7 tall from the middle down, so from h - 58 it comes to rest just
  // above the pan at h - 42.
  loose(pen, w / 2, h - 58, 16, 0.9)
}

/** A tank with yawns in it. */
function tank(pen: Pen, w: number, h: number): void {
  // Lid and base are painted after the glass and cover its upper and lower edge.
  const glass = box(11, 12, w - 22, h - 26, 14)
  put(pen, glass, mix(skyTop, teal, 0.3))
  inside(pen, glass, () => {
    fill(pen, box(0, 36, w, h), mix(yawn, skyTop, 0.6))
    // These places are counted from the top left corner and do not follow w or h, so a tank of
    // another size needs new ones. The streak of light after them lies on top, which puts the
    // yawns behind the glass.
    for (const [x, y, radius, open] of [
      [36, 112, 13, 0.2],
      [62, 92, 11, 1],
      [38, 66, 10, 0.6],
      [60, 52, 7, 0.9],
    ] as const)
      loose(pen, x, y, radius, open)
    for (const [x, y] of [
      [25, 84],
      [72, 70],
      [50, 44],
      [70, 116],
    ] as const)
      draw(pen, circle(x, y, 2.4), fade(paper, 0.9), 1.2)
    fill(pen, polygon(20, h, 28, 0, 36, 0, 28, h), fade('#FFFFFF', 0.45))
  })
  put(pen, box(6, h - 16, w - 12, 16, 5), lit)
  put(pen, box(8, 6, w - 16, 11, 5), lit)
  for (let x = 16; x < w - 18; x += 14) fill(pen, box(x, h - 9, 8, 3, 1), odd)
}

/** A trolley with a covered dish and a cup. */
function trolley(pen: Pen, w: number, h: number): void {
  for (const x of [17, w - 17]) put(pen, circle(x, h - 5, 5), slate)
  for (const x of [12, w - 16]) put(pen, box(x, h - 35, 4, 27), far)
  put(pen, box(7, h - 16, w - 14, 5, 2), far)
  put(pen, box(5, h - 35, w - 10, 6, 2), enamel)
  put(pen, circle(w / 2 + 12, h - 34, 15, 12), far)
  fill(pen, box(w / 2 - 6, h - 34, 36, 8), enamel)
  put(pen, circle(w / 2 + 12, h - 47, 2.4), odd)
  put(pen, box(18, h - 45, 13, 10, 3), rose)
}

/** A plant beside a ruler. */
function plant(pen: Pen, w: number, h: number): void {
  put(pen, polygon(w / 2 - 13, h - 20, w / 2 + 13, h - 20, w / 2 + 9, h, w / 2 - 9, h), odd)
  for (const [x, y, turn] of [
    [-8, -46, -0.7],
    [9, -52, 0.7],
    [-6, -66, -0.5],
    [6, -74, 0.5],
  ] as const) {
    // The stem stops at 0.6 of the way out and the leaf, painted over it, takes up the rest.
    draw(pen, curve(w / 2, h - 20, w / 2, h + y, w / 2 + x * 0.6, h + y), moss, 2.4)
    put(pen, circle(w / 2 + x, h + y, 9, 5, turn), leaf)
  }
  put(pen, box(w / 2 + 15, h - 84, 5, 84, 1), gold)
  // Every third mark is long: of 6, 14, 22, 30 and so on, those divisible by 3 are 6, 30, 54 and
  // 78.
  for (let y = 6; y < 84; y += 8) fill(pen, box(w / 2 + 15, h - y, y % 3 ? 3 : 5, 1.2), line)
}

function ceilingLamp(pen: Pen, w: number): void {
  for (const x of [18, w - 20]) fill(pen, box(x, 0, 2.4, 12), slate)
  put(pen, polygon(10, 18, 16, 10, w - 16, 10, w - 10, 18), lit)
  put(pen, box(12, 18, w - 24, 6, 3), '#FFFBEA')
}

/** A note in Dizo's writing, half of it neat. */
function note(pen: Pen, w: number, h: number): void {
  at(pen, w / 2, h - 88, -3, () => {
    put(pen, box(-16, 0, 32, 40, 2), paper)
    // Three straight lines of 22, 16 and 22 make the neat half; the loose curves below them are
    // the other.
    for (let i = 0; i < 3; i++) fill(pen, box(-11, 9 + i * 5, 22 - (i % 2) * 6, 2), teal)
    draw(pen, curve(-11, 26, -4, 21, 0, 27), wine, 1.6)
    draw(pen, curve(0, 27, 5, 33, 11, 25), wine, 1.6)
    draw(pen, curve(-10, 34, 0, 30, 9, 35), wine, 1.6)
    put(pen, circle(0, 3, 3), odd)
  })
}

function bucket(pen: Pen, _: number, h: number): void {
  // All x values are fixed and the width is ignored, with the handle leaning out to 40.
  put(pen, polygon(8, h - 21, 32, h - 21, 28, h, 12, h), teal)
  fill(pen, circle(20, h - 21, 10, 2.6), '#DDF3EC')
  draw(pen, polygon(24, h - 20, 40, h - 46), gold, 3)
  for (const x of [11, 17, 23]) fill(pen, circle(x, h - 24, 3.4), '#FFFFFF')
}

export const laboratoryPainters: StampPainters = {
  ...earthPainters(panels),
  plankLeft: grating(true, false),
  plank: grating(false, false),
  plankRight: grating(false, true),
  plankSingle: grating(true, true),
  hanging: cables,
  // The sky fills the picture and has to come before the hall, which it would otherwise cover.
  hall: stamp => {
    const [width, height] = sizeOf(stamp)
    return soft(width, height, pen => {
      paperSky(pen, width, height, [skyTop, skyBottom])
      greatHall(pen, width, height)
    })
  },
  roomsLeft: stamp => crisp(...sizeOf(stamp), laboratoryRooms(0), { outline: false }),
  // The right half starts at the column given by its own width in tiles, so it continues the left
  // half without a gap or repeat only while both stamps are equally wide.
  roomsRight: stamp => crisp(...sizeOf(stamp), laboratoryRooms(stamp.width), { outline: false }),
  bed: thing(bed),
  backDoor: thing(backDoor),
  measuringDoor: thing(measuringDoor),
  pod: thing(pod),
  desk: thing(desk),
  scales: thing(scales),
  tank: thing(tank),
  trolley: thing(trolley),
  plant: thing(plant),
  lamp: thing(ceilingLamp),
  note: thing(note),
  bucket: thing(bucket),
}
