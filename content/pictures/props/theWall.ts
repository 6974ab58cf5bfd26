/*
 * Paints a wall that is alive, its eye, and the lamps, light and flowers that go with it, as named
 * shots plus one portrait. Painters take a pen and mostly a time, and facing, standing or painted
 * wraps them with a size and frame settings. The wall comes in two tones from one painter, while
 * the eye pictures lay a lid over an eyeball, in that order, with differing mood and closure.
 * Uneven stones come from dice with a fixed seed, made afresh inside the painter, so painting
 * again gives the same masonry.
 */
import { dice, type Pen, type Picture } from '../kit/canvas.ts'
import { medallion } from '../kit/medallion.ts'
import {
  alarm,
  brass,
  danger,
  fade,
  gold,
  light,
  line,
  mix,
  moss,
  night,
  paper,
  regions,
  rose,
  shade,
} from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put, type Shape, wave } from '../kit/shapes.ts'
import { painted } from '../shots/kit.ts'
import type { Shot, Shots } from '../shots/shot.ts'
import { standing } from './kit.ts'

const { lit, dark, odd: yawn } = regions.oldTown

// ---- the wall: a town wall with one arrow slit too many

/** As all figures it is painted facing right; its corners are told for who sees it face left. */
const facing = (paint: Shot['paint'], more: Partial<Shot> = {}): Shot =>
  standing(
    [wide, tall * 2],
    (pen, time) => {
      // Flips x about the origin before the painter runs. The front edge, written as x = -28 in
      // the painters below, therefore lands at 28 in the finished picture.
      pen.scale(-1, 1)
      paint(pen, time)
    },
    more,
  )

/** Half of what stops people, and how far the masonry goes on behind it. */
const face = -28
/**
 * facing reads wide and tall when it is called, not when it is defined, so these constants may
 * stand below it but must come before its first call. With a back of 168, wide comes to 680.
 */
const back = 168
const tall = 569
const wide = back * 4 + 8
/**
 * Here x is half the width, so the opening is 50 across and 194 high. Heights are negative because
 * y = 0 is the ground.
 */
const slit = { x: 25, top: -206, bottom: -12 } as const
const course = 15

/** The same stones each time, each a little different. */
function stones(pen: Pen, tone: (colour: string) => string): void {
  // One sequence serves the width, the colour and the blemish of the stones in turn. A call to
  // chance added or left out changes the stones that follow it.
  const chance = dice(17)
  fill(pen, box(face - 8, -tall - 4, back - face + 16, tall + 8), tone(shade(dark)))
  // With courses of 15 under a height of 569 the last row is 37, whose upper edge lies at -570, so
  // no gap is left at the top. Odd rows begin 12 further left, which staggers the joints.
  for (let row = 0; row * course < tall; row++) {
    const y = -(row + 1) * course
    let x = face - (row % 2 ? 12 : 0)
    while (x < back) {
      const wide = 20 + chance() * 18
      const colour = tone(mix(dark, lit, 0.34 + chance() * 0.5))
      // The inset of 0.8 on all sides leaves 1.6 of the darker ground between neighbours, which
      // reads as mortar.
      fill(pen, box(x + 0.8, y + 0.8, wide - 1.6, course - 1.6, 3), colour)
      fill(pen, box(x + 3, y + 1.8, wide - 8, 1.8, 0.9), light(colour, 0.22))
      if (chance() < 0.14) fill(pen, circle(x + wide * 0.6, y + course * 0.6, 2.4, 1.4), shade(colour))
      x += wide
    }
  }
}

/** A cap of stone over the slit, as heavy as a lid. */
const brow: Shape = pen => {
  // The path ends on the point it began with, (-41, -198), so it needs no closePath. The cap rises
  // to -240 and overhangs the frame of the slit on both sides.
  pen.beginPath()
  pen.moveTo(face - 13, slit.top + 8)
  pen.quadraticCurveTo(face - 16, slit.top - 34, 6, slit.top - 34)
  pen.quadraticCurveTo(44, slit.top - 32, 48, slit.top + 2)
  pen.quadraticCurveTo(8, slit.top - 14, face - 13, slit.top + 8)
}

/**
 * The lower leaves climb from y = -40 to -196 in sizes 7 to 9; a second tuft of three sits higher,
 * from -300 to -344, in size 8.
 */
const ivy: readonly (readonly [x: number, y: number, size: number])[] = [
  ...([64, 74, 70, 82, 92, 88, 98] as const).map((x, i) => [x, -40 - i * 26, 7 + (i % 3)] as const),
  ...([120, 128, 122] as const).map((x, i) => [x, -300 - i * 22, 8] as const),
]

/**
 * The colours named here and in stones all pass through tone, so one function can darken the whole
 * wall without a second painting. isAwake chooses between the open slit and a closed lid with
 * lashes.
 */
function wall(pen: Pen, tone: (colour: string) => string, isAwake: boolean): void {
  const body: Shape = pen => {
    pen.beginPath()
    pen.moveTo(face, 0)
    // At every third course, at 0, -45, -90 and so on, the edge steps 1.6 inwards, so the front is
    // not a ruled line.
    for (let y = 0; y > -tall; y -= course) pen.lineTo(face + (Math.round(y / course) % 3 ? 0 : 1.6), y)
    // battlements with ears
    for (let x = face; x < back; x += 56) {
      // Four merlons start at x = -28, 28, 84 and 140. The two tips of each stand 12 above the dip
      // between them and make the ears. The last one ends at 180, beyond back, so the closing edge
      // slants in to 168.
      pen.lineTo(x, -tall + 34)
      pen.lineTo(x + 5, -tall + 2)
      pen.lineTo(x + 15, -tall + 14)
      pen.lineTo(x + 25, -tall + 14)
      pen.lineTo(x + 35, -tall + 2)
      pen.lineTo(x + 40, -tall + 34)
    }
    pen.lineTo(back, 0)
    pen.closePath()
  }
  put(pen, body, tone(dark))
  // The stones run past the outline, since a row stops only when x has reached back. Clipping to
  // the body trims them to the battlements and the rear edge.
  inside(pen, body, () => {
    stones(pen, tone)
    fill(pen, box(back - 46, -tall, 60, tall), fade(tone(night), 0.28))
    fill(pen, box(face, -tall, 3, tall), tone(light(lit, 0.3)))
    for (const [x, y, size] of ivy) {
      fill(pen, circle(x, y, size, size * 0.8, 0.5), tone(shade(moss)))
      fill(pen, circle(x - size * 0.7, y - size * 0.5, size * 0.7, size * 0.55, -0.4), tone(moss))
    }
  })
  const { x, top, bottom } = slit
  // This frame is the opening grown by 7 on all sides and filled whole, so it has to come before
  // the dark of the slit.
  put(pen, box(-x - 7, top - 7, x * 2 + 14, bottom - top + 14, 30), tone(light(lit, 0.16)))
  put(pen, box(-x, top, x * 2, bottom - top, 25), tone(isAwake ? '#241A3A' : shade(night)))
  inside(pen, box(-x, top, x * 2, bottom - top, 25), () => {
    fill(pen, box(-x, top, 7, bottom - top), tone('#171027'))
    // Starting 26 below the top in steps of 34 gives five lines, at -180, -146, -112, -78 and -44.
    for (let y = top + 26; y < bottom; y += 34) fill(pen, box(-x, y, x * 2, 2), tone('#34284E'))
  })
  put(pen, brow, tone(light(lit, 0.06)))
  inside(pen, brow, () => fill(pen, box(face - 20, slit.top - 40, 90, 9), tone(light(lit, 0.34))))
  draw(pen, curve(10, slit.top - 30, 16, slit.top - 22, 12, slit.top - 14), tone(shade(dark)), 1.6)
  if (isAwake) return
  // it has nodded off
  draw(pen, curve(-18, -96, 0, -80, 18, -96), tone(lit), 5)
  for (const [x, turn] of [
    [-12, 24],
    [0, 0],
    [12, -24],
  ] as const)
    at(pen, x, -87, turn, () => fill(pen, box(-1.4, 0, 2.8, 11, 1), tone(lit)))
}

const standingWall = facing(pen => wall(pen, colour => colour, true))
/**
 * Same painter and same seed, so the stones match those of the standing wall one for one; what
 * differs is the night mixed into the colours and the closed slit.
 */
const remains = facing(pen => wall(pen, colour => mix(colour, night, 0.45), false))

/** Iron arms like horns, a night light on each. */
const horns = facing(
  (pen, time) => {
    for (const [y, long, late] of [
      [-268, 62, 0],
      [-420, 48, 0.4],
    ] as const) {
      // The hanging lamp alone takes the sway, the arm stays fixed. The differing values of late
      // keep the two lamps out of step.
      const sway = wave(time, late) * 1.6
      const arm = curve(face + 4, y, face - long * 0.5, y + 26, face - long, y - 16)
      // Two strokes on one curve, 11 and then 7 wide, leave an outline of 2 along either side. The
      // arm at -268 has its tip at x = -90, y = -284.
      draw(pen, arm, line, 11)
      draw(pen, arm, '#565470', 7)
      draw(pen, curve(face + 2, y - 2, face - long * 0.5, y + 23, face - long + 1, y - 15), '#7F7C9C', 2)
      put(pen, circle(face - long, y - 17, 4.6), brass)
      const x = face - long + sway
      draw(pen, polygon(face - long, y - 12, x, y + 8), line, 2)
      put(pen, box(x - 8, y + 8, 16, 19, 6), yawn)
      fill(pen, box(x - 5, y + 11, 5, 12, 2.5), paper)
      put(pen, box(x - 9, y + 6, 18, 4.6, 2), brass)
      put(pen, box(x - 7, y + 25, 14, 4, 2), brass)
    }
  },
  { frames: 6, speed: 14 },
)

/** An oriel, open below. */
const oriel = facing(pen => {
  const left = face - 118
  const floor = -318
  const bay: Shape = polygon(
    [face + 6, floor + 46, face - 26, floor + 40, left + 10, floor, left, floor - 8],
    [left, floor - 84, face + 6, floor - 84],
  )
  put(pen, bay, mix(dark, lit, 0.5))
  inside(pen, bay, () => {
    const chance = dice(4)
    // Each row begins a chance distance to the left of the bay, so the joints do not line up. The
    // seed is separate from the one in stones, so changing either leaves the other masonry as it
    // is.
    for (let y = floor + 46; y > floor - 90; y -= 13)
      for (let x = left - chance() * 14; x < face + 10; x += 24) {
        const colour = mix(dark, lit, 0.36 + chance() * 0.4)
        fill(pen, box(x + 0.8, y + 0.8, 22, 11.4, 3), colour)
        fill(pen, box(x + 3, y + 1.8, 14, 1.6, 0.8), light(colour, 0.2))
      }
    fill(pen, box(left, floor - 4, 200, 60), fade(night, 0.26))
  })
  const roof = polygon(
    [left - 10, floor - 80],
    [left + 18, floor - 118],
    [face + 6, floor - 118],
    [face + 6, floor - 80],
  )
  put(pen, roof, '#6A4A6E')
  inside(pen, roof, () => {
    // Rows go from the top down, 11 apart with tiles 16 high, so a row covers the lower rim of the
    // one above. Even rows have the colour of the roof itself.
    for (let row = 0; row < 4; row++)
      for (let x = left - 12 + (row % 2) * 7; x < face + 8; x += 14)
        fill(pen, circle(x, floor - 114 + row * 11, 7.4, 8), row % 2 ? '#7B587F' : '#6A4A6E')
  })
  // shutters, half closed like lids
  for (const x of [left + 32, left + 82]) {
    put(pen, circle(x, floor - 44, 15), '#2A1F40')
    inside(pen, circle(x, floor - 44, 15), () => {
      // The shutter reaches from floor - 60 to floor - 41 over an opening from floor - 59 to floor
      // - 29, so it hides three fifths of the height.
      fill(pen, box(x - 16, floor - 60, 32, 19), '#8A6A74')
      fill(pen, box(x - 16, floor - 43, 32, 2), line)
      fill(pen, circle(x, floor - 34, 4, 3), yawn)
    })
  }
})

// ---- its eye

const radius = 21
type Mood = 'open' | 'glares' | 'dazed'

/**
 * A glare swells with the beat and holds its gaze, an open eye lets the gaze wander, and a dazed
 * one ends after its spiral without an iris. This paints the whole ball, so the caller has to lay
 * the lid afterwards.
 */
function eyeball(pen: Pen, time: number, mood: Mood): void {
  const beat = mood === 'glares' ? wave(time) * 0.8 : 0
  fill(pen, circle(0, 0, radius + 2.4 + beat), danger)
  const ball = circle(0, 0, radius + beat)
  fill(pen, ball, mood === 'glares' ? mix(paper, rose, 0.35) : paper)
  inside(pen, ball, () => {
    fill(pen, circle(6, 13, radius, 13), '#E6D2BC')
    for (const [x, y, bend] of [
      [-20, -6, -3],
      [-19, 9, 4],
      [19, 8, -3],
      [18, -9, 3],
    ] as const)
      draw(pen, curve(x, y, x * 0.7, y + bend, x * 0.5, y * 0.7), '#D9798A', 1.4)
  })
  if (mood === 'dazed') {
    const spiral: Shape = pen => {
      pen.beginPath()
      // The first lineTo on an empty path acts as a moveTo. The spiral makes about 2.3 turns and
      // ends 13.6 from the centre, well inside the ball of 21. A time of 1 adds one full turn and
      // so meets time 0 again.
      for (let i = 0; i <= 40; i++) {
        const turn = i * 0.36 + time * Math.PI * 2
        pen.lineTo(Math.cos(turn) * i * 0.34, Math.sin(turn) * i * 0.34)
      }
    }
    draw(pen, spiral, shade(moss), 3)
    return
  }
  // The iris is painted outside the clipping above, so these numbers must keep it within the ball
  // themselves. In a glare its rim reaches to about 7.4 + 11.8 = 19.2 of a radius of 21.
  const look = mood === 'glares' ? 7.4 : 5 + wave(time) * 2
  const iris = mood === 'glares' ? 10.4 : 11.4
  fill(pen, circle(look, 1, iris + 1.4), shade(moss))
  fill(pen, circle(look, 1, iris), mood === 'glares' ? gold : yawn)
  fill(pen, circle(look + 1, 4, iris * 0.7, iris * 0.5), light(mood === 'glares' ? gold : yawn, 0.5))
  fill(pen, circle(look - 1, 1, mood === 'glares' ? 1.9 : 3.6, mood === 'glares' ? 8.4 : 7.4), line)
  fill(pen, circle(look - 4, -4, 2.4, 2), '#FFFFFF')
}

const lidColour = mix(lit, '#8A6A9A', 0.45)

/** From above, so far: 0 to 1. */
function lid(pen: Pen, shut: number): void {
  const ball = circle(0, 0, radius + 2.4)
  // Runs from -25 at shut 0 to 10.72 at shut 1. The hem of the flap sags to edge + 1 in the
  // middle, so a shut of 0.42 brings it down to about -9.
  const edge = -radius - 4 + shut * (radius * 1.32 + 8)
  inside(pen, ball, () => {
    const flap: Shape = pen => {
      pen.beginPath()
      pen.moveTo(-30, -40)
      pen.lineTo(30, -40)
      pen.lineTo(30, edge - 6)
      pen.quadraticCurveTo(0, edge + 8, -30, edge - 6)
      pen.closePath()
    }
    put(pen, flap, lidColour)
    fill(pen, circle(-5, -15, 10, 3, -0.2), light(lidColour, 0.3))
  })
}

const eyeSize = [100, 104] as const
/**
 * Whatever is in more is spread last and replaces the defaults: the glare gets speed 4 instead of
 * 10, the dazed eye 8 frames instead of 6.
 */
const eye = (mood: Mood, shut: number, more: Partial<Shot> = {}): Shot =>
  painted(
    eyeSize,
    (pen, time) => {
      eyeball(pen, time, mood)
      lid(pen, shut)
    },
    { frames: 6, speed: 10, ...more },
  )

const closingEye = painted(
  eyeSize,
  (pen, time) => {
    // Passing time 0 holds the gaze still while the lid comes down. The lid starts at 0.3 and has
    // come to 0.975 at time 0.75.
    eyeball(pen, 0, 'open')
    lid(pen, 0.3 + time * 0.9)
  },
  { frames: 4, speed: 2, once: true },
)

const shutEye = painted(
  eyeSize,
  (pen, time) => {
    eyeball(pen, 0, 'open')
    lid(pen, 1)
    // The lashes follow the hem of the lid: the outer pair starts at y = 8.64, the inner pair at
    // 10.8. Their length is the one thing here that moves with time.
    for (const [x, turn] of [
      [-14, 30],
      [-5, 10],
      [5, -10],
      [14, -30],
    ] as const)
      at(pen, x, 12 - Math.abs(x) * 0.24, turn, () =>
        fill(pen, box(-1.2, 0, 2.4, 8 + wave(time) * 0.8, 1), line),
      )
  },
  { frames: 4, speed: 14 },
)

/** By these it holds on to the stones. */
const tendrils = painted(
  [190, 170],
  (pen, time) => {
    const arms = 7
    for (let i = 0; i < arms; i++) {
      // Spreads the arms evenly around the eye. The sway shifts the middle of a curve at right
      // angles to its arm, by (-y, x), so the arm bends sideways while root and tip stay in place.
      const turn = (i / arms) * Math.PI * 2 + 0.3
      const sway = wave(time, i / 3) * 5
      const [x, y] = [Math.cos(turn), Math.sin(turn)]
      const arm = curve(x * 12, y * 12, x * 26 - y * sway, y * 26 + x * sway, x * 41, y * 37)
      draw(pen, arm, line, 9)
      draw(pen, arm, i % 2 ? moss : shade(moss), 6)
      fill(pen, circle(x * 40, y * 36, 5, 3.6, turn + 0.8), yawn)
    }
  },
  { frames: 8, speed: 9 },
)

// ---- on the ground before it

/** A night light on legs. */
const lamp = (isLit: boolean) =>
  standing(
    [110, 108],
    (pen, time) => {
      for (const [x, late] of [
        [-17, 0],
        [-6, 0.5],
        [6, 0],
        [17, 0.5],
      ] as const) {
        // Lit, neighbouring legs step in opposite halves of the wave. Gone out, the legs splay by
        // a fixed share of their place, from -3.4 to 3.4, so one frame is enough.
        const step = isLit ? wave(time, late) * 4 : x * 0.2
        draw(pen, curve(x, -12, x + step * 0.4, -5, x + step, -1.6), line, 5)
        draw(pen, curve(x, -12, x + step * 0.4, -5, x + step, -1.6), brass, 2.6)
      }
      put(pen, box(-23, -24, 46, 14, 5), brass)
      fill(pen, box(-20, -22, 30, 2.4, 1.2), light(brass, 0.5))
      const glass: Shape = pen => {
        pen.beginPath()
        pen.moveTo(-15, -24)
        pen.bezierCurveTo(-20, -46, 20, -46, 15, -24)
        pen.closePath()
      }
      put(pen, glass, isLit ? gold : '#6E6884')
      inside(pen, glass, () => {
        if (isLit) fill(pen, circle(0, -30, 9 + wave(time), 8), '#FFFFFF')
        else {
          draw(pen, polygon(-6, -40, -1, -33, -5, -28), line, 1.6)
          draw(pen, polygon(8, -38, 4, -32, 7, -26), line, 1.6)
        }
      })
      // its eyes, shut when it is out
      for (const side of [-1, 1]) {
        const x = side * 8
        if (isLit) {
          fill(pen, box(x - 2, -19, 4, 5, 1), line)
          fill(pen, box(x - 1.4, -18.4, 1.4, 1.8), paper)
        } else fill(pen, box(x - 3, -16, 6, 1.6), line)
      }
    },
    { frames: isLit ? 6 : 1, speed: 6 },
  )

/** Painted to be added to what lies behind it. */
const pillar = standing(
  [48, 1140],
  (pen, time) => {
    fill(pen, box(-12, -580, 24, 580), '#3A2C10')
    fill(pen, box(-7, -580, 14, 580), '#57431A')
    fill(pen, box(-2.5, -580, 5, 580), '#8A6C2C')
    // Twenty sparks 29 apart share out the height of 580. Time lifts them by up to one such gap,
    // and the factor 7 scatters them over 15 columns.
    for (let i = 0; i < 20; i++) {
      const y = -((i * 29 + time * 29) % 580)
      fill(pen, box(-8 + ((i * 7) % 15), y, 2, 5), '#C9A24A')
    }
  },
  { frames: 6, speed: 4, outline: false },
)

type Bloom = 'awake' | 'silent'
/** Of its picture while it waits, and then while it snaps. */
const cells = 6
const petal = '#9A5AB8'

function flower(pen: Pen, time: number, bloom: Bloom): void {
  const isSilent = bloom === 'silent'
  // Splits the twelve frames in two: the first six give -6 to -1, for waiting, and the next six
  // give 0 to 5, the steps of the snap. A time of 8/12 gives 2.
  const snap = Math.round(time * 2 * cells) - cells
  // Negative steps find nothing in the table and fall through to the waiting sway. It has to be ??
  // because the closing 0 is a real value that || would throw away. The throat shows above 0.5,
  // which is at steps 1 to 3.
  const wide = [0.3, 0.6, 1, 1, 0.2, 0][snap] ?? 0.24 + wave(2 * time) * 0.05
  const stretch = [-4, -8, 26, 24, 8, 0][snap] ?? wave(2 * time) * 1.4
  const high = isSilent ? 16 : 28 + stretch
  for (const [x, turn] of [
    [-12, -50],
    [12, 50],
    [-5, -18],
  ] as const)
    at(pen, x * 0.5, -2, turn, () => {
      put(pen, circle(0, -10, 4.6, 11), moss)
      fill(pen, circle(-1, -11, 1.2, 8), light(moss, 0.3))
    })
  const stem = isSilent ? curve(0, 0, 4, -26, 17, -15) : curve(0, 0, 4, -high * 0.5, 0, -high)
  draw(pen, stem, line, 7)
  draw(pen, stem, moss, 4)
  pen.save()
  pen.translate(isSilent ? 18 : 0, isSilent ? -13 : -high)
  // Unlike the turns given to at here, pen.rotate takes radians: 2.2 is about 126 degrees, so the
  // head hangs down from the bent stem.
  if (isSilent) pen.rotate(2.2)
  // One outline serves both halves, with x multiplied by side. At the widest step they are turned
  // 62 away from the middle, each to its own side.
  for (const side of [-1, 1])
    at(pen, 0, 0, side * wide * 62, () => {
      const half: Shape = pen => {
        pen.beginPath()
        pen.moveTo(0, 3)
        pen.bezierCurveTo(side * 19, 0, side * 19, -22, side * 2, -29)
        pen.quadraticCurveTo(side * 1, -14, 0, 3)
      }
      put(pen, half, isSilent ? mix(petal, '#8C8AA3', 0.6) : petal)
      inside(pen, half, () => fill(pen, circle(side * 13, -16, 3, 9, side * 0.3), light(petal, 0.4)))
      if (!isSilent)
        for (const y of [-7, -14, -21])
          fill(pen, polygon(side * 1, y, side * -4.4, y - 2.6, side * 1, y - 5), danger)
    })
  if (isSilent) {
    // with a plaster over its mouth
    at(pen, 0, -15, 24, () => put(pen, box(-9, -3, 18, 6, 2), paper))
  } else if (wide > 0.5) fill(pen, circle(0, -6, 5, 7), alarm)
  pen.restore()
}

const bloom = (kind: Bloom) =>
  standing([130, 190], (pen, time) => flower(pen, time, kind), { frames: 2 * cells, speed: 8 })

/** Half of a bullet that breaks in two: a yawning ball. */
const yawning = (size: number) =>
  painted(
    [size * 1.24, size * 1.24],
    (pen, time) => {
      const r = size / 4
      fill(pen, circle(0, 0, r + 1.3), danger)
      fill(pen, circle(0, 0, r), petal)
      fill(pen, circle(-r * 0.2, -r * 0.3, r * 0.6, r * 0.45), light(petal, 0.35))
      fill(pen, circle(0, r * 0.24, r * (0.3 + wave(time) * 0.08), r * 0.38), line)
    },
    { frames: 4, speed: 6 },
  )

/** How bars show it: through its slit. */
export const wallsFace = (): Picture =>
  medallion(pen => {
    pen.fillStyle = '#241A3A'
    pen.fillRect(0, 0, 100, 104)
    pen.translate(50, 58)
    // The two stones leave a gap from -32 to 32. The eye comes after them and, scaled by 1.55, is
    // about 36 in radius, so it laps over both edges.
    for (const side of [-1, 1]) put(pen, box(side * 56 - 24, -70, 48, 140, 16), light(lit, 0.1))
    pen.scale(1.55, 1.55)
    eyeball(pen, 0, 'open')
    lid(pen, 0.46)
  })

/** The Wall, its eye, and what grows and walks before it. */
export const theWallsThings: Shots = {
  evil_wall: standingWall,
  evil_wall_fade: remains,
  evil_wall_upper: horns,
  evil_wall_normal_upper: oriel,
  evil_eye: eye('open', 0.42),
  evil_eye_attack: eye('glares', 0.1, { speed: 4 }),
  evil_eye_closing: closingEye,
  evil_eye_closed: shutEye,
  evil_eye_dizzy: eye('dazed', 0.3, { frames: 8, speed: 5 }),
  // between two fights, on a cushion
  evil_eye_on_stage: standing(
    [130, 150],
    (pen, time) => {
      // The cushion goes first, and the eye is then moved up by 36. Its lower rim comes to about
      // -12.6, below the cushion's top at -18, so it looks sunk in.
      put(pen, circle(0, -9, 29, 9), '#D34F7A')
      fill(pen, circle(-6, -13, 18, 3), light('#D34F7A', 0.4))
      for (const x of [-29, 29]) put(pen, circle(x, -8, 3.4), gold)
      pen.translate(0, -36)
      eyeball(pen, time, 'open')
      lid(pen, 0.62)
    },
    { frames: 6, speed: 12 },
  ),
  evil_eye_body: tendrils,
  evil_eye_division: yawning(44),
  evil_eye_division_fragment: yawning(24),
  evil_light_bottom: lamp(true),
  evil_light_bottom_break: lamp(false),
  evil_laser: pillar,
  evil_purple_flower: bloom('awake'),
  evil_purple_flower_break: bloom('silent'),
}
