/*
 * Paints the things of the game on canvas, frame by frame, and saves them. A painter gets a pen,
 * the unscaled width and height, and a time that starts at 0 and ends at 1 or just before it.
 * Functions such as coin, heap or belt take settings and give back a painter, so that one drawing
 * serves several names in the painters table. For each name drawThings asks for sizes, drawThing
 * makes a frame for each step in time, and the table supplies the painter. Within a painter the
 * order of calls matters, since later shapes cover earlier ones.
 */
import { crisp, dice, inSizes, onPixels, type Pen, type Picture, save, sheet } from '../kit/canvas.ts'
import {
  alarm,
  blush,
  brass,
  danger,
  deep,
  gold,
  leaf,
  light,
  lilac,
  line,
  mix,
  moss,
  night,
  paper,
  paperShade,
  rose,
  shade,
  slate,
  stone,
  teal,
  water,
  wine,
} from '../kit/palette.ts'
import { box, circle, fill, inside, polygon, put, type Shape, wave } from '../kit/shapes.ts'
import { blockPainters, fillingPainters } from './blocks.ts'
import { eyes, type Paint } from './eyes.ts'
import { type ThingName, thingSheet, things } from './things.ts'

const wood = '#C98B5E'
const darkWood = '#7E4F3E'
const sacking = '#E2BF8A'

/** Coins turn by their width; a fish is stamped on them. */
const coin =
  (colour: string): Paint =>
  (pen, width, height, time) => {
    // The width follows the cosine over half a turn: 6 at time 0, about 4.2 at 0.25, and 6 again
    // at 1, so the loop closes. At 0.5 it would be 0, and the lower bound of 1.4 keeps the edge of
    // the coin in sight.
    const wide = Math.max(1.4, Math.abs(Math.cos(time * Math.PI)) * 6)
    put(pen, circle(width / 2, height / 2, wide, 6), colour, false)
    inside(pen, circle(width / 2, height / 2, wide, 6), () => {
      put(pen, circle(width / 2 - 1, height / 2 - 1, wide * 0.7, 4.4), light(colour, 0.45), false)
      pen.fillStyle = shade(colour)
      pen.fillRect(width / 2 - wide * 0.4, height / 2 - 1, wide * 0.9, 2)
    })
  }
/** In pixels of the game, from the middle of its foot. */
interface Triangle {
  /**
   * Left, right and tip are places across, so what lies left of the middle is negative. Tall is a
   * positive height, which the drawing turns into a negative y.
   */
  left: number
  right: number
  tip: number
  tall: number
}

/**
 * Rock with coins in it, around its body. Who stands on it does so with the edge of her own body: that far the rock reaches
 * out, and it is flat on top.
 */
const ore =
  (coins: number, { left, right, tip, tall }: Triangle): Paint =>
  (pen, width, height) => {
    // The origin goes to the middle of the foot before the scale is set; afterwards the same step
    // would carry it only half as far. At a scale of 0.5 a rock with tall 138 is 69 high in the
    // picture.
    pen.translate(width / 2, height)
    pen.scale(0.5, 0.5)
    const reach = 22
    // The four corners of the slopes: for left -76, right 78 and tip 10 they are -98, -12, 32 and
    // 100. The reach on both sides of the tip is what gives the rock its flat top.
    const [from, near, far, to] = [left - reach, tip - reach, tip + reach, right + reach]
    /** On the left slope, so far up and so far over it; then on the right one. */
    const onLeft = (up: number, over = 0) => [from + (near - from) * up - over, -tall * up]
    // Up runs from 0 at the foot to 1 at the top. A positive over leads outward on both sides,
    // which is why it is added here and subtracted on the left; a negative one leads into the
    // rock. With the corners 100 and 32, onRight(0.7, 7) gives 100 - 47.6 + 7 = 59.4 across.
    const onRight = (up: number, over = 0) => [to + (far - to) * up + over, -tall * up]
    // The points go up the left slope, over the top and down the right one, and have to stay in
    // that order or the outline crosses itself. The uneven distances of 8, 1 and 6 break the
    // straight slopes into bumps.
    const rock = polygon(
      [from, 0],
      onLeft(0.3, 8),
      onLeft(0.48, 1),
      onLeft(0.82, 6),
      [near + 4, -tall],
      [far - 2, -tall],
      onRight(0.7, 7),
      onRight(0.52, 1),
      onRight(0.24, 6),
      [to, 0],
    )
    const colour = '#8A6A74'
    put(pen, rock, colour)
    inside(pen, rock, () => {
      // The shadow reaches out to the right corner at full height, well past the slope, and relies
      // on inside to cut it off at the rock.
      fill(
        pen,
        polygon(
          [far - 4, -tall],
          [far - 18, -tall * 0.7],
          [far + 6, -tall * 0.4],
          [far - 4, 0],
          [to, 0],
          [to, -tall],
        ),
        shade(colour),
      )
      // Shares two points with the shadow, at far - 4 and far - 18, so that light and dark meet
      // without a gap. Move them in both polygons together.
      fill(
        pen,
        polygon([near, -tall], [far - 4, -tall], [far - 18, -tall * 0.7], onLeft(0.82, 6)),
        light(colour, 0.2),
      )
      fill(
        pen,
        polygon(onLeft(0.48), onLeft(0.48, -34), onLeft(0.14, -20), onLeft(0.3, 8)),
        light(colour, 0.2),
      )
      for (let i = 0; i < coins; i++) {
        // Takes the fraction of a running multiple instead of chance, so the coins lie in the same
        // places in each drawing. Coin 0 gets 0.04 + 0.3 * 0.84 = 0.292 and coin 1 gets about
        // 0.771. The result stays below 0.88, which keeps the middle of a coin under the flat top.
        const up = 0.04 + ((i * 0.57 + 0.3) % 1) * 0.84
        // The rock's breadth at that height, drawn in by 12 on both sides because a coin has a
        // radius of 6.8. Only the place across is taken from the two points.
        const [start, end] = [onLeft(up, -12)[0]!, onRight(up, -12)[0]!]
        const [at, y] = [start + ((i * 0.755) % 1) * (end - start), -up * tall]
        put(pen, circle(at, y, 6.8, 6), gold)
        fill(pen, box(at - 3.2, y - 3.2, 2.8, 2.8), paper)
      }
    })
  }

/**
 * x is the middle and ground the y of the foot; the rest is measured in parts of wide and tall.
 * The stem comes first, then the cap over its upper end, then the face on the stem. With face
 * false it stops at stem and cap.
 */
function mushroomShape(
  pen: Pen,
  x: number,
  ground: number,
  wide: number,
  tall: number,
  cap: string,
  face: 'awake' | 'asleep' | false,
) {
  // A path kept as a function, because put and inside both need it. The stem ends at 0.55 of tall,
  // above the rim of the cap at 0.42, so the cap hides the join.
  const stem: Shape = p => {
    p.beginPath()
    p.moveTo(x - wide * 0.2, ground - tall * 0.55)
    p.quadraticCurveTo(x - wide * 0.3, ground - 2, x - wide * 0.22, ground)
    p.lineTo(x + wide * 0.22, ground)
    p.quadraticCurveTo(x + wide * 0.3, ground - 2, x + wide * 0.2, ground - tall * 0.55)
    p.closePath()
  }
  put(pen, stem, paper)
  inside(pen, stem, () => {
    pen.fillStyle = paperShade
    pen.fillRect(x + wide * 0.06, ground - tall, wide, tall)
  })
  // The control points lie at 1.16 of tall, but the curve doesn't reach them: its peak is (0.42 +
  // 3 * 1.16 + 3 * 1.16 + 0.42) / 8 = 0.975 of tall. So the cap stays just within the height it
  // was given.
  const hat: Shape = p => {
    p.beginPath()
    p.moveTo(x - wide * 0.5, ground - tall * 0.42)
    p.bezierCurveTo(
      x - wide * 0.5,
      ground - tall * 1.16,
      x + wide * 0.5,
      ground - tall * 1.16,
      x + wide * 0.5,
      ground - tall * 0.42,
    )
    p.quadraticCurveTo(x, ground - tall * 0.26, x - wide * 0.5, ground - tall * 0.42)
  }
  put(pen, hat, cap)
  inside(pen, hat, () => {
    put(pen, circle(x, ground - tall * 0.24, wide * 0.62, tall * 0.2), shade(cap), false)
    // The spots scale with the cap: dx and size are parts of wide, dy is a part of tall counted up
    // from the ground. A spot is a little flatter than it is broad.
    for (const [dx, dy, size] of [
      [-0.28, 0.62, 0.09],
      [0.02, 0.8, 0.11],
      [0.3, 0.6, 0.08],
      [-0.08, 0.5, 0.05],
    ] as const)
      put(pen, circle(x + dx * wide, ground - dy * tall, size * wide, size * wide * 0.8), paper, false)
  })
  if (!face) return
  eyes(pen, x + wide * 0.04, ground - tall * 0.25, wide * 0.1, face === 'asleep')
  pen.fillStyle = rose
  pen.fillRect(x - wide * 0.14, ground - tall * 0.14, 2, 1)
  pen.fillRect(x + wide * 0.18, ground - tall * 0.14, 2, 1)
}

/**
 * A cloud of five overlapping puffs. Size changes their spread to the sides and their radii but
 * not how high their middles lie, so a small heap draws together around the same height.
 */
const heap =
  (colour: string, face: 'awake' | 'asleep' | 'cross' = 'asleep', size = 1): Paint =>
  (pen, width, height, time) => {
    const middle = height * 0.6
    const grown = size * (1 + wave(time) * 0.025)
    const puffs = [
      [-0.3, 0.08, 0.2],
      [-0.1, -0.14, 0.25],
      [0.14, -0.1, 0.24],
      [0.32, 0.09, 0.18],
      [0, 0.12, 0.3],
    ] as const
    // The whole shaded layer is laid down before the coloured one. Painted puff by puff, the shade
    // of one would fall on the colour of its neighbour. It also sits lower: at a height of 40 by
    // 0.08 * 40 + 1.5 = 4.7.
    for (const [x, y, radius] of puffs)
      put(
        pen,
        circle(
          width / 2 + x * width * grown,
          middle + (y + 0.08) * height,
          radius * width * grown * 0.86,
          radius * height * 1.36 * grown,
        ),
        shade(colour),
        false,
      )
    for (const [x, y, radius] of puffs)
      put(
        pen,
        circle(
          width / 2 + x * width * grown,
          middle + y * height - 1.5,
          radius * width * grown * 0.82,
          radius * height * 1.2 * grown,
        ),
        colour,
        false,
      )
    put(
      pen,
      circle(width * 0.36, middle - height * 0.2, width * 0.1, height * 0.06),
      light(colour, 0.7),
      false,
    )
    // A heap this small has no room for a face. A shrinking one therefore loses it just after time
    // 0.4, and a growing one gets it at about 0.53.
    if (size < 0.6) return
    eyes(pen, width / 2 + 3, middle, width * 0.1, face === 'asleep')
    pen.fillStyle = face === 'cross' ? alarm : rose
    pen.fillRect(width / 2 - width * 0.14, middle + 4, 3, 1)
    pen.fillRect(width / 2 + width * 0.18, middle + 4, 3, 1)
  }
/**
 * Size is what is left of time, so at 0.4 the heap has 0.6 of its size. From 0.95 on nothing is
 * painted, and the frame stays empty instead of showing a speck. Heap gets 0 as its time, so that
 * breathing doesn't mix with the shrinking.
 */
const shrinking =
  (colour: string): Paint =>
  (pen, width, height, time) =>
    time < 0.95 && heap(colour, 'asleep', 1 - time)(pen, width, height, 0)
/**
 * Starts at 0.15 of the full size, not at nothing, and is whole at time 1: halfway it has 0.15 +
 * 0.425 = 0.575.
 */
const growing =
  (colour: string): Paint =>
  (pen, width, height, time) =>
    heap(colour, 'asleep', 0.15 + time * 0.85)(pen, width, height, 0)
/**
 * Time serves twice, for the mixed colour and for the breathing of the heap. The face turns cross
 * only after the middle; at exactly 0.5 it still sleeps.
 */
const tinted =
  (from: string, to: string): Paint =>
  (pen, width, height, time) =>
    heap(mix(from, to, time), time > 0.5 ? 'cross' : 'asleep')(pen, width, height, time)

const board =
  (colour: string): Paint =>
  (pen, width, height) => {
    put(pen, box(1, 2, width - 2, height - 5, 4), shade(colour))
    put(pen, box(1, 2, width - 2, height * 0.5, 4), colour, false)
    pen.fillStyle = light(colour, 0.4)
    pen.fillRect(5, 3, width - 10, 1.6)
    pen.fillStyle = shade(colour)
    // The gaps between planks come every 20 from 14 and keep 8 away from the right end: a board
    // 100 wide gets them at 14, 34, 54 and 74.
    for (let x = 14; x < width - 8; x += 20) pen.fillRect(x, 3, 1.4, height - 8)
    pen.fillStyle = slate
    for (const x of [5, width - 7]) pen.fillRect(x, height * 0.36, 2, 2)
  }

const springBody =
  (high: (time: number) => number, lit: boolean): Paint =>
  (pen, width, height, time) => {
    // High says how far the plate is lifted above its lowest place. For the bouncing spring it
    // goes from 24 down to 0 and back, for the standing one it stays at 2.
    const top = height - 16 - high(time)
    pen.lineWidth = 4
    // The same zigzag is drawn twice, thick and then thin, which leaves a dark edge of 1.3 on both
    // sides of the wire.
    for (const [colour, thick] of [
      [line, 6],
      [stone, 3.4],
    ] as const) {
      pen.strokeStyle = colour
      pen.lineWidth = thick
      pen.beginPath()
      // Seven points, left and right in turn. The factor height - 16 - top is just high(time), so
      // the coil starts at height - 8 and ends at top + 8, behind the plate that is painted over
      // it. When high is 0 the points lie on one level.
      for (let i = 0; i <= 6; i++)
        pen.lineTo(width / 2 + (i % 2 ? 9 : -9), height - 8 - (i / 6) * (height - 16 - top))
      pen.stroke()
    }
    put(pen, box(6, height - 9, width - 12, 8, 3), slate)
    put(pen, box(4, top, width - 8, 9, 4), lit ? rose : stone)
    pen.fillStyle = lit ? blush : light(stone, 0.4)
    pen.fillRect(9, top + 1.6, width - 18, 1.6)
  }

const belt =
  (part: -1 | 0 | 1, way: -1 | 1): Paint =>
  (pen, width, height, time) => {
    // An end piece is round only on its outer side. On a side where the belt goes on, the box runs
    // 12 past the picture, so its rounded corners fall outside and the pieces join flat.
    const band = box(part === -1 ? 2 : -12, 2, width + (part === 0 ? 24 : 10), height - 4, 10)
    put(pen, band, slate)
    inside(pen, band, () => {
      // The arrows start 16 before the picture and go on past its other edge, so that none is
      // missing while they slide in, whichever way they run.
      for (let x = -16; x < width + 16; x += 16) {
        // In one round an arrow moves exactly 16, the distance to the next one, and so the loop
        // has no jump. Changing one of the two numbers means changing both.
        const at = x + way * time * 16
        put(
          pen,
          polygon(at, 4, at + 6 * way, 7, at, 10, at + 4 * way, 10, at + 10 * way, 7, at + 4 * way, 4),
          gold,
          false,
        )
      }
    })
    for (const x of [width / 2]) put(pen, circle(x, height / 2 + 3, 4), stone)
  }

/** The barrel, 22 degrees up, about its middle: there it turns on its carriage. */
const cannon =
  (loaded: boolean): Paint =>
  (pen, width, height) => {
    pen.translate(width / 2, height / 2)
    // Angles on a canvas grow clockwise, so the minus lifts the right end, where the muzzle is.
    // What follows is drawn as if the barrel lay flat.
    pen.rotate(-0.384)
    put(pen, circle(-32, 0, 7), brass)
    const barrel = polygon(-28, -17, 63, -13, 63, 13, -28, 17)
    put(pen, barrel, slate)
    inside(pen, barrel, () => {
      put(pen, box(-30, 5, 101, 20), shade(slate), false)
      put(pen, box(-22, -12, 75, 3, 1), stone, false)
    })
    for (const x of [-20, 4]) put(pen, box(x, -18, 7, 36, 3), brass)
    put(pen, box(58, -17, 9, 34, 4), stone)
    // its eyes, open when it is loaded
    for (const x of [20, 34])
      if (loaded) put(pen, circle(x, -1, 3), paper)
      else put(pen, box(x - 3, -1, 6, 1.6), line, false)
    if (loaded) for (const x of [20, 34]) put(pen, circle(x, -1, 1.2), line, false)
  }

const carriage: Paint = (pen, width, height) => {
  const [x, y] = [width / 2, height]
  put(pen, polygon(x - 34, y - 30, x - 12, y - 30, x + 34, y - 12, x + 34, y - 6, x - 34, y - 6), darkWood)
  put(pen, box(x - 30, y - 27, 20, 4, 2), wood, false)
  for (const [dx, radius] of [
    [-20, 15],
    [24, 10],
  ] as const) {
    // The middle lies one radius above the foot, so the large wheel and the small one stand on the
    // same ground.
    put(pen, circle(x + dx, y - radius, radius), wood)
    put(pen, circle(x + dx, y - radius, radius * 0.72), darkWood)
    // Three bars as long as the inner wheel is wide, turned by 60 degrees from one to the next,
    // make six spokes.
    for (let spoke = 0; spoke < 3; spoke++) {
      // Without save and restore the turns would add up, and the second wheel and the hubs would
      // land in the wrong place.
      pen.save()
      pen.translate(x + dx, y - radius)
      pen.rotate((spoke / 3) * Math.PI)
      put(pen, box(-radius * 0.72, -1.2, radius * 1.44, 2.4), wood, false)
      pen.restore()
    }
    put(pen, circle(x + dx, y - radius, radius * 0.28), brass)
  }
}

const staff =
  (upside: boolean): Paint =>
  (pen, width, height) => {
    put(pen, box(width / 2 - 2.5, 20, 5, height - 20, 2), darkWood)
    put(pen, circle(width / 2, 15, 12), upside ? lilac : teal)
    put(pen, circle(width / 2 - 3, 11, 4, 3), paper, false)
    // Down is the larger y: with upside the tip at 9 lies above its base at 18 and the arrow
    // points up, otherwise it goes from 13 down to 22.
    const tip = upside ? 9 : 22
    const base = upside ? 18 : 13
    put(pen, polygon(width / 2 - 5, base, width / 2 + 5, base, width / 2, tip), paper)
  }

/** A sack with ears and a stern stitched face; the post gives way and swings back. */
const dummy: Paint = (pen, width, height, time) => {
  // With the origin at the foot of the post, the turn swings the whole dummy about the ground, and
  // heights are negative from here on.
  pen.translate(width / 2, height)
  pen.rotate(wave(time) * 0.18)
  put(pen, box(-2.5, -22, 5, 22), darkWood)
  put(pen, box(-15, -31, 30, 5, 2), darkWood)
  const sack = circle(0, -23, 11, 13)
  put(pen, sack, sacking)
  inside(pen, sack, () => {
    put(pen, circle(9, -16, 7, 14), shade(sacking), false)
    put(pen, box(-7, -20, 7, 7, 1), rose, shade(sacking))
    pen.fillStyle = wine
    for (const y of [-30, -27, -24]) pen.fillRect(-1, y, 2, 2)
  })
  // One set of numbers serves both ears, mirrored by the sign. They come before the head, which
  // covers their roots.
  for (const side of [-1, 1]) {
    put(pen, polygon(side * 10, -46, side * 9, -57, side * 2, -51), sacking)
    put(pen, polygon(side * 8, -49, side * 8, -54, side * 4, -51), blush, false)
  }
  const head = circle(0, -43, 10)
  put(pen, head, sacking)
  inside(pen, head, () => put(pen, circle(10, -39, 4, 9), shade(sacking), false))
  put(pen, box(-7, -35, 14, 3, 1), wood)
  onPixels(pen, 0, -46, () => {
    pen.fillStyle = line
    // The five dots around each place form a small x, three wide and three high, for an eye.
    for (const x of [-3, 4])
      for (const [dx, dy] of [
        [-1, 0],
        [1, 0],
        [0, 1],
        [-1, 2],
        [1, 2],
      ] as const)
        pen.fillRect(x + dx, dy, 1, 1)
    // The stitched mouth goes 6, 5, 6, 5 in y. The & gives 1 for -1 as well, where % 2 would give
    // -1 and put the first stitch too high.
    for (let x = -1; x < 3; x++) pen.fillRect(x, 5 + (x & 1), 1, 1)
  })
}

const crate: Paint = (pen, w, h) => {
  put(pen, box(1, 1, w - 2, h - 2, 3), wood)
  pen.fillStyle = shade(wood)
  for (const y of [15, 30]) pen.fillRect(2, y, w - 4, 1.6)
  put(pen, polygon(6, 8, 12, 6, w - 6, h - 10, w - 10, h - 6), light(wood, 0.18), shade(wood))
  // The frame comes after the slanting board and covers both its ends in the corners.
  for (const [x, y, dx, dy] of [
    [1, 1, w - 2, 7],
    [1, h - 8, w - 2, 7],
    [1, 1, 7, h - 2],
    [w - 8, 1, 7, h - 2],
  ] as const)
    put(pen, box(x, y, dx, dy, 2), light(wood, 0.2), shade(wood))
}

const hay: Paint = (pen, width, height) => {
  // Made anew for each drawing and with the same number, not once for the module, so that one
  // drawing doesn't go on where the last one stopped.
  const chance = dice(4)
  const pile: Shape = p => {
    p.beginPath()
    p.moveTo(2, height)
    // The control points lie above the picture, yet the top of the pile comes to 0.025 of the
    // height, just under the upper edge.
    p.bezierCurveTo(5, -height * 0.3, width - 5, -height * 0.3, width - 2, height)
    p.closePath()
  }
  put(pen, pile, '#F2C45A')
  inside(pen, pile, () => {
    for (let i = 0; i < 74; i++) {
      pen.strokeStyle = [brass, '#FFE59A', '#D99A3A'][i % 3]!
      pen.lineWidth = 1.3
      // A straw takes three numbers in a fixed order: across, down, slant. One more call in this
      // loop would shift the straws that follow.
      const x = chance() * width
      const y = chance() * height
      pen.beginPath()
      pen.moveTo(x, y)
      pen.lineTo(x + (chance() - 0.5) * 10, y + 7)
      pen.stroke()
    }
  })
}

const cart: Paint = (pen, w, h) => {
  put(pen, polygon(4, 8, w - 18, 8, w - 24, 32, 10, 32), wood)
  pen.fillStyle = shade(wood)
  pen.fillRect(8, 20, w - 30, 1.6)
  put(pen, polygon(w - 24, 24, w - 2, 12, w - 1, 15, w - 24, 29), darkWood)
  for (const x of [30, 58]) {
    put(pen, circle(x, h - 11, 10), darkWood)
    put(pen, circle(x, h - 11, 5), paperShade)
  }
}

const lever =
  (on: boolean): Paint =>
  (pen, width, height) => {
    pen.lineCap = 'round'
    // The stick leans 11 to the right when on and 11 to the left when off, and the knob sits on
    // the same tip.
    const tip = width / 2 + (on ? 11 : -11)
    for (const [colour, thick] of [
      [line, 6],
      [brass, 3.6],
    ] as const) {
      pen.strokeStyle = colour
      pen.lineWidth = thick
      pen.beginPath()
      pen.moveTo(width / 2, height - 8)
      pen.lineTo(tip, 10)
      pen.stroke()
    }
    put(pen, circle(tip, 9, 5), on ? leaf : alarm)
    // Painted last, so that the foot of the stick disappears in the base.
    put(pen, box(6, height - 11, width - 12, 10, 4), slate)
  }

const saveBell: Paint = (pen, width, height, time) => {
  put(pen, box(5, height - 6, width - 10, 5, 2), stone)
  for (const x of [7, width - 12]) put(pen, box(x, 12, 5, height - 18), darkWood)
  put(pen, polygon(2, 15, 8, 3, 15, 8, width - 15, 8, width - 8, 3, width - 2, 15), '#D65C5C')
  pen.save()
  // The origin is the point the bell hangs from, so it swings about its top. The posts and the
  // roof are already painted and stay still.
  pen.translate(width / 2, 16)
  pen.rotate(wave(time) * 0.14)
  const bell: Shape = p => {
    p.beginPath()
    p.moveTo(-12, 26)
    p.bezierCurveTo(-6, 20, -9, 3, 0, 2)
    p.bezierCurveTo(9, 3, 6, 20, 12, 26)
    p.closePath()
  }
  // The clapper goes before the bell, which hides its upper part: it reaches down to 31, the rim
  // only to 26.
  put(pen, circle(0, 28, 3), brass)
  put(pen, bell, gold)
  pen.fillStyle = paper
  pen.fillRect(-4, 9, 2, 9)
  pen.restore()
}

const travelStone: Paint = (pen, width, height, time) => {
  const body: Shape = p => {
    p.beginPath()
    p.moveTo(8, height)
    p.lineTo(11, 22)
    p.lineTo(12, 6)
    p.lineTo(21, 14)
    p.lineTo(width - 21, 14)
    p.lineTo(width - 12, 6)
    p.lineTo(width - 11, 22)
    p.lineTo(width - 8, height)
    p.closePath()
  }
  put(pen, body, stone)
  inside(pen, body, () => {
    pen.fillStyle = slate
    pen.fillRect(width - 21, 0, 20, height)
    pen.fillStyle = light(stone, 0.35)
    pen.fillRect(12, 22, 3, height - 30)
    put(pen, circle(14, height, 10, 6), moss, false)
    put(pen, circle(width - 14, height - 2, 8, 5), leaf, false)
  })
  // Worked out once, so that the pad and the four toes of the paw brighten together.
  const glow = mix(teal, paper, 0.3 + wave(time) * 0.3)
  put(pen, circle(width / 2, 40, 8, 7), glow)
  for (const [dx, dy] of [
    [-8, 27],
    [-3, 24],
    [3, 24],
    [8, 27],
  ] as const)
    put(pen, circle(width / 2 + dx, dy + 2, 2.6), glow)
}

const chest =
  (open: boolean): Paint =>
  (pen, width, height) => {
    // When open, the lid and the inside lie behind the front, so they are painted before it; a
    // closed lid comes after the front and overlaps it.
    if (open) {
      put(pen, box(4, 2, width - 8, 14, 6), shade(wood))
      put(pen, box(7, 12, width - 14, 10), danger, false)
    }
    put(pen, box(3, 18, width - 6, height - 19, 3), wood)
    if (!open) {
      put(pen, box(3, 6, width - 6, 16, 8), light(wood, 0.2))
    }
    pen.fillStyle = brass
    // The bands start at 19 on an open chest and at 7 on a closed one, where they cross the lid.
    // Their lengths differ by the same 12, so they end at height - 2 both times.
    for (const x of [10, width - 14]) pen.fillRect(x, open ? 19 : 7, 4, height - (open ? 21 : 9))
    put(pen, circle(width / 2, 23, 4.4), gold)
  }

const balloon: Paint = (pen, width, height, time) => {
  // Added to the balloon, its shine and its knot but not to the lower end of the string, which
  // stays fastened to the ground.
  const lift = wave(time) * 1.6
  pen.strokeStyle = darkWood
  pen.lineWidth = 1.4
  pen.beginPath()
  pen.moveTo(width / 2, 30 + lift)
  pen.quadraticCurveTo(width / 2 + 4, 40, width / 2, height)
  pen.stroke()
  put(pen, circle(width / 2, 17 + lift, 12, 14), rose)
  put(pen, circle(width / 2 - 4, 11 + lift, 3, 4), paper, false)
  put(pen, polygon(width / 2 - 3, 34 + lift, width / 2, 30 + lift, width / 2 + 3, 34 + lift), rose)
}

const bomb =
  (body: string, spark: string): Paint =>
  (pen, width, height, time) => {
    const size = width * 0.34
    pen.strokeStyle = brass
    pen.lineWidth = 2
    pen.beginPath()
    pen.moveTo(width / 2 + 2, height / 2 - size + 2)
    pen.quadraticCurveTo(width / 2 + 5, 3, width - 5, 5)
    pen.stroke()
    const [x, y] = [width / 2, height / 2 + 2]
    // The spark has two sizes and jumps between them at the middle of the round, which makes it
    // flicker.
    const flame = time < 0.5 ? 2.2 : 3
    put(pen, circle(width - 4, 4.5, flame), spark, false)
    put(pen, circle(width - 4, 4.5, flame * 0.5), paper, false)
    put(pen, circle(x, y, size), body)
    // A dark disc with a lighter one over it, slightly smaller and moved up and left. What stays
    // uncovered is a crescent at the lower right, at most about 0.3 of the radius thick; on the
    // other side inside cuts off what sticks out.
    inside(pen, circle(x, y, size), () => {
      put(pen, circle(x, y, size), shade(body), false)
      put(pen, circle(x - size * 0.16, y - size * 0.18, size * 0.94), body, false)
    })
    put(pen, circle(x - size * 0.4, y - size * 0.44, size * 0.24, size * 0.18, -0.7), paper, false)
  }

const pan: Paint = (pen, width, height) => {
  put(
    pen,
    polygon(
      [width * 0.1, height * 0.86],
      [width * 0.18, height * 0.94],
      [width * 0.5, height * 0.62],
      [width * 0.4, height * 0.54],
    ),
    brass,
  )
  // Lies over the inner end of the handle, so the two need no exact join.
  put(pen, circle(width * 0.6, height * 0.4, width * 0.34), slate)
  put(pen, circle(width * 0.57, height * 0.37, width * 0.24), stone, false)
}

const bigBall: Paint = (pen, width, height) => {
  // The ball has a fixed radius of 65 and doesn't follow the size of the picture; its lowest point
  // is 2 above the bottom edge.
  const middle = height - 67
  put(pen, circle(width / 2, middle, 65), slate)
  inside(pen, circle(width / 2, middle, 65), () => {
    put(pen, circle(width / 2 - 12, middle - 12, 56), mix(slate, stone, 0.4), false)
    put(pen, circle(width / 2 - 26, middle - 28, 18, 12, -0.6), light(stone, 0.3), false)
    // Nine rivets at steps of 0.7 come to 6.3, hardly more than a full turn of 6.283, so the ring
    // looks even. Another number of rivets needs another step.
    for (let i = 0; i < 9; i++)
      put(pen, circle(width / 2 + Math.cos(i * 0.7) * 52, middle + Math.sin(i * 0.7) * 52, 4.4), stone)
    eyes(pen, width / 2 + 6, middle + 4, 15, true, 3)
  })
}

const shining: Paint = (pen, width, height, time) => {
  // The stone and its bright facet are both measured from this y and so float as one.
  const y = 18 + wave(time) * 2
  put(
    pen,
    polygon(
      [width / 2, y - 15],
      [width / 2 + 12, y - 5],
      [width / 2 + 9, y + 11],
      [width / 2 - 9, y + 11],
      [width / 2 - 12, y - 5],
    ),
    lilac,
  )
  put(
    pen,
    polygon(width / 2, y - 12, width / 2 + 4, y - 3, width / 2 - 2, y + 5, width / 2 - 9, y - 4),
    paper,
    false,
  )
  put(pen, circle(width / 2, height - 3, 9 - wave(time), 2), mix(lilac, night, 0.3), false)
}

/**
 * Holds a painter at one moment, whatever time it is called with. So the dummy that stands and the
 * one that staggers can share one drawing.
 */
const fixed =
  (paint: Paint, time = 0): Paint =>
  (pen, width, height) =>
    paint(pen, width, height, time)

/**
 * The Record type asks for a painter for each ThingName, so a new name without one doesn't
 * compile. The spread tables come last and would replace an entry of the same name above them.
 */
const painters: Record<ThingName, Paint> = {
  coin_copper: coin('#D98A5C'),
  coin_silver: coin('#C9CEDF'),
  coin_gold: coin(gold),
  coin_stoneA: ore(30, { left: -76, right: 78, tip: 10, tall: 138 }),
  coin_stoneB: ore(20, { left: -80, right: 76, tip: 18, tall: 110 }),
  coin_stoneC: ore(9, { left: -54, right: 84, tip: -4, tall: 70 }),
  coin_stoneD: ore(0, { left: -48, right: 58, tip: 16, tall: 34 }),
  mushroom: (pen, width, height) =>
    mushroomShape(pen, width / 2, height - 1, width - 4, 42, '#F26D5B', 'asleep'),
  // out of the wall on its left
  wall_mushroom(pen, _width, height) {
    pen.translate(1, height / 2)
    // After a quarter turn the mushroom's up points right and its breadth runs along the wall.
    // That is why its width comes from the height of the picture, and 40 is how far it sticks out.
    pen.rotate(Math.PI / 2)
    mushroomShape(pen, 0, 0, height - 4, 40, lilac, 'asleep')
  },
  spring: springBody(time => 12 + Math.cos(time * Math.PI * 2) * 12, true),
  spring_stand: springBody(() => 2, false),
  spring_switch_on: lever(true),
  spring_switch_off: lever(false),
  moving_platform: board(wood),
  moving_platform_upper: board('#B56A6A'),
  moving_platform_cloud: heap('#FFFFFF'),
  balance_broad: board(wood),
  volmira_cloud: heap('#C3D3EF', 'awake'),
  volmira_cloud_off: heap('#FFFFFF'),
  volmira_cloud_hitting: tinted('#C3D3EF', '#FFFFFF'),
  volmira_cloud_reverse: tinted('#FFFFFF', '#C3D3EF'),
  down_attack_cloud: heap(blush, 'awake'),
  down_attack_cloud_fadeout: shrinking(blush),
  down_attack_cloud_fadein: growing(blush),
  jump_change_cloud: heap('#CFE8F7', 'awake'),
  gas_lion: (pen, width, height, time) => {
    // Ten discs, 36 degrees apart, make the mane. The face is painted over them and leaves only
    // their outer parts to be seen.
    for (let i = 0; i < 10; i++) {
      const turn = (i / 10) * Math.PI * 2
      put(pen, circle(width / 2 + Math.cos(turn) * 19, height / 2 + Math.sin(turn) * 19, 8), brass, false)
    }
    put(pen, circle(width / 2, height / 2, 18), stone)
    eyes(pen, width / 2, height / 2 - 5, 7, false, 1.4)
    put(pen, circle(width / 2, height / 2 + 7, 6 + time * 3, 5 + time * 2), line, false)
  },
  conveyor_switch: lever(true),
  conveyor_left_left: belt(-1, -1),
  conveyor_left_right: belt(-1, 1),
  conveyor_middle_left: belt(0, -1),
  conveyor_middle_right: belt(0, 1),
  conveyor_right_left: belt(1, -1),
  conveyor_right_right: belt(1, 1),
  artillery_body: cannon(false),
  artillery_in: cannon(true),
  artillery_base: carriage,
  normal_gravity_staff: staff(false),
  anti_gravity_staff: staff(true),
  black_board3: board('#4A3A52'),
  dummy: fixed(dummy),
  dummy_stagger: dummy,
  crate,
  haystack: hay,
  cart,
  lever_off: lever(false),
  lever_on: lever(true),
  save_bell: saveBell,
  travel_stone: travelStone,
  chest: chest(false),
  chest_open: chest(true),
  balloon,
  lamp(pen, width, height) {
    put(pen, box(width / 2 - 2, 26, 4, height - 26), slate)
    put(pen, polygon(width / 2 - 8, 10, width / 2 + 8, 10, width / 2 + 6, 28, width / 2 - 6, 28), '#FFE08A')
    put(
      pen,
      polygon(
        [width / 2 - 11, 11],
        [width / 2 - 8, 1],
        [width / 2 - 3, 6],
        [width / 2 + 3, 6],
        [width / 2 + 8, 1],
        [width / 2 + 11, 11],
      ),
      slate,
    )
    put(pen, box(width / 2 - 7, height - 5, 14, 5, 2), slate)
  },
  dried_fish(pen, width, height) {
    put(pen, polygon(2, 5, 9, height / 2, 2, height - 5), shade(wood))
    put(pen, circle(width / 2 + 3, height / 2, 14, 7.4), wood)
    put(pen, circle(width / 2, height / 2 - 2, 8, 2), light(wood, 0.4), false)
    pen.fillStyle = line
    pen.fillRect(width - 10, height / 2 - 3, 2, 2)
  },
  // its shell goes up and down, and its cap with it
  sleeping_snail(pen, width, height, time) {
    // Half the breath lifts the middle of the shell and half goes into its radius. So its lower
    // edge stays at height - 3 while the top rises by the full breath, up to 2, together with the
    // tip of the cap.
    const breath = time * 2
    put(pen, circle(width / 2 + 2, height - 3, 11, 3), sacking)
    put(pen, circle(5, height - 6, 4), sacking)
    put(pen, circle(width / 2 + 3, height - 10 - breath / 2, 8, 7 + breath / 2), '#B98A9E')
    put(pen, circle(width / 2 + 3, height - 10 - breath / 2, 4), light('#B98A9E', 0.4), false)
    put(pen, polygon(2, height - 8, 9, height - 8, 10, height - 15 - breath), rose)
    pen.fillStyle = line
    pen.fillRect(3, height - 6, 3, 1)
  },
  ability_stone: shining,
  vozi_bomb: bomb('#4A3B5C', gold),
  vozi_bomb_water: bomb(deep, water),
  small_bomb: bomb(wine, gold),
  small_bomb_caution: bomb(alarm, danger),
  vozi_pan: pan,
  big_iron_ball: bigBall,
  // Paints nothing on purpose: the name still needs an entry, and its frames stay empty.
  empty_character() {},
  ...blockPainters,
  ...fillingPainters,
}

/**
 * Times enlarges the canvas and the pen alike, so painters go on counting in the plain width and
 * height. Without a number of frames the thing gets one, at time 0.
 */
export function drawThing(name: ThingName, times = 1): Picture {
  const { size, frames = 1, once } = thingSheet(name)
  const [width, height] = size
  // one that plays once ends on its last look; one that goes round ends before its first
  const last = once ? Math.max(1, frames - 1) : frames
  // With four frames the times are 0, 1/3, 2/3 and 1 for one that plays once, and 0, 0.25, 0.5 and
  // 0.75 for one that goes round. The lower bound of 1 above keeps a single frame from dividing 0
  // by 0.
  return sheet(
    Array.from({ length: frames }, (_, i) =>
      crisp(width * times, height * times, pen => {
        // Has to come before the painter, which may move and turn the pen itself. Cannon, ore and
        // dummy don't set it back, so a frame must not start with the pen another one has used.
        pen.scale(times, times)
        painters[name](pen, width, height, i / last)
      }),
    ),
  )
}

/**
 * The names come from things, not from the table of painters, so only what is listed there gets
 * drawn and saved.
 */
export function drawThings(out: string): Promise<string[]> {
  // Hands inSizes a function instead of a finished picture, so that the thing can be painted anew
  // for a given size and not merely stretched.
  const pictures = (Object.keys(things) as ThingName[]).map(name =>
    inSizes(`characters/;${name}`, thingSheet(name).largest, times => drawThing(name, times)),
  )
  // Joins the groups into one object before saving; with equal keys the later group would win, and
  // the name in the key keeps them apart.
  return save(out, Object.assign({}, ...pictures))
}
