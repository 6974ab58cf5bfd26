/*
 * Draws the pictures of albums, music boxes and first screens. A look paints with a pen in a given
 * width and height, and the table at the end ties each one to its fixed size. Several looks come
 * from functions that take what varies, such as a sign, an angle or another look to mirror, so
 * that pairs share one drawing. The splash pictures are plain black on a clear ground, and parts
 * that must not show are erased instead of painted over.
 */
import type { Pen } from '../kit/canvas.ts'
import {
  blush,
  fade,
  gold,
  ink,
  mix,
  paper,
  paperShade,
  rose,
  shade,
  slate,
  teal,
  wine,
} from '../kit/palette.ts'
import { blob, fillShape, oval, part, stroke } from '../portraits/parts.ts'
import { type Look, type Looks, sized } from './look.ts'
import { arrow, ears, plate, star } from './shapes.ts'

/** A frame round an item of this size that lies at (x, y) in the picture: the ears look over its upper edge. */
export const around =
  (x: number, y: number, width: number, height: number): Look =>
  pen => {
    // The frame stands 5 outside the item, but its lower edge is drawn in by 3. For the item at
    // (15, 27) of 347 by 214 it starts at (10, 22) and measures 357 by 221.
    const gap = 5
    const [left, top, wide, high] = [x - gap, y - gap, width + gap * 2, height + gap * 2 - 3]
    ears(pen, left, top - 1, wide, 15)
    // Both strokes follow the same edge, so the thinner rose one leaves 2.5 of ink showing on
    // either side.
    for (const [thick, colour] of [
      [10, ink],
      [5, rose],
    ] as const) {
      pen.strokeStyle = colour
      pen.lineWidth = thick
      pen.beginPath()
      pen.roundRect(left, top, wide, high, 14)
      pen.stroke()
    }
  }

/** Lies over a picture of the album: the edge of its paper, and what holds it in the book. */
const photoFrame: Look = (pen, width, height) => {
  const [x, y, right, bottom] = [10, 9, 10, 9]
  pen.fillStyle = paper
  pen.beginPath()
  pen.roundRect(0, 0, width, height, 6)
  pen.roundRect(x, y, width - x - right, height - y - bottom, 3)
  // With evenodd the inner rectangle counts as outside, which leaves a clear window for the photo.
  // A plain fill would cover it with paper.
  pen.fill('evenodd')
  pen.strokeStyle = fade(ink, 0.5)
  pen.lineWidth = 2
  pen.strokeRect(x, y, width - x - right, height - y - bottom)
  // The last two numbers point from a corner into the picture, so one triangle serves all four
  // corners.
  for (const [cx, cy, sx, sy] of [
    [0, 0, 1, 1],
    [width, 0, -1, 1],
    [0, height, 1, -1],
    [width, height, -1, -1],
  ] as const) {
    pen.beginPath()
    pen.moveTo(cx, cy)
    pen.lineTo(cx + 34 * sx, cy)
    pen.lineTo(cx, cy + 34 * sy)
    pen.closePath()
    pen.fillStyle = wine
    pen.fill()
    stroke(pen, rose, 2, cx + 25 * sx, cy + 2 * sy, cx + 2 * sx, cy + 25 * sy)
  }
}

/** A bar of the comb in a music box; white letters stand on it. */
const tune: Look = (pen, width, height) => {
  plate(pen, 0, 0, width, height, 'plain', 18)
  pen.beginPath()
  pen.roundRect(5, 5, width - 10, height - 14, 14)
  pen.fillStyle = '#6B3A44'
  pen.fill()
  pen.save()
  // Clips to the panel just filled, which is still the current path. The staff lines are as long
  // as the whole picture and would run over its right edge otherwise; the restore below lifts the
  // clip again.
  pen.clip()
  for (let line = 0; line < 5; line++) {
    pen.fillStyle = fade(blush, 0.16)
    pen.fillRect(112, 22 + line * 12, width, 2)
  }
  // The heights fit the staff, whose lines lie 12 apart from 22 to 70: the first note sits on the
  // lowest line, the others between two lines.
  for (const [x, y] of [
    [560, 70],
    [604, 52],
    [640, 64],
    [690, 40],
  ] as const) {
    fillShape(pen, oval(x, y, 9, 7, -0.3), fade(blush, 0.3))
    stroke(pen, fade(blush, 0.3), 3, x + 8, y, x + 8, y - 30)
  }
  pen.restore()
}

/**
 * The sign is told one size, the shorter side, and centres itself by half of it. That matches the
 * disc in a square picture, as both music buttons are.
 */
const button =
  (sign: (pen: Pen, size: number) => void): Look =>
  (pen, width, height) => {
    const size = Math.min(width, height)
    part(pen, oval(width / 2, height / 2, size / 2 - 6), paper)
    sign(pen, size)
  }

// ---- the splash screen: black lines, which a filter turns white by night

const black = '#000000'
/**
 * Each list is one unbroken line of x and y in turn; separate strokes need separate lists.
 */
const lines = (pen: Pen, ...all: number[][]) => {
  for (const points of all) stroke(pen, black, 5, ...points)
}

function yarn(pen: Pen, x: number, y: number, radius: number) {
  pen.strokeStyle = black
  pen.lineWidth = 5
  oval(x, y, radius)(pen)
  pen.stroke()
  for (const [turn, flat] of [
    [0.5, 0.4],
    [0.5, 0.75],
    [-0.7, 0.35],
    [-0.7, 0.7],
  ] as const) {
    pen.beginPath()
    // The long half of the ellipse equals the ball's radius, so at any tilt the thread reaches the
    // outline. It runs 0.2 past a half turn at both ends, and flat sets how far it bulges.
    pen.ellipse(x, y, radius, radius * flat, turn, -0.2, Math.PI + 0.2)
    pen.stroke()
  }
}

/**
 * Drawn round (0, 0) with the toes upwards, then scaled, turned and moved as a whole. The saved
 * state keeps one print's turn from carrying over to the next.
 */
function pawPrint(pen: Pen, x: number, y: number, size: number, turn: number) {
  pen.save()
  pen.translate(x, y)
  pen.rotate(turn)
  pen.scale(size, size)
  fillShape(pen, oval(0, 4, 13, 10), black)
  for (const [dx, dy] of [
    [-15, -8],
    [-6, -16],
    [6, -16],
    [15, -8],
  ] as const)
    fillShape(pen, oval(dx, dy, 5, 6.5), black)
  pen.restore()
}

/** A thread from one edge of the screen to the other, and what has got caught in it. */
const thread: Look = pen => {
  pen.strokeStyle = black
  pen.lineWidth = 5
  pen.lineCap = 'round'
  pen.beginPath()
  pen.moveTo(0, 176)
  pen.bezierCurveTo(70, 190, 96, 120, 66, 96)
  pen.bezierCurveTo(30, 72, 20, 128, 66, 128)
  pen.bezierCurveTo(150, 130, 150, 40, 260, 0)
  pen.stroke()
  yarn(pen, 158, 166, 36)
  lines(pen, [134, 88, 152, 104, 152, 130])
  for (const [x, y, size] of [
    [222, 92, 10],
    [40, 36, 8],
    [96, 30, 5],
  ] as const)
    star(pen, x, y, size, black, black)
}

/** Asleep, with the tail over the nose. */
const sleepingCat: Look = (pen, _width, height) => {
  pen.strokeStyle = black
  pen.lineWidth = 5
  pen.lineCap = 'round'
  pen.lineJoin = 'round'
  const floor = height - 16
  blob(30, floor, 22, floor - 44, 74, floor - 84, 150, floor - 78, 190, floor - 34, 180, floor)(pen)
  pen.stroke()
  // the head, before the back's line
  const trace = () => {
    pen.beginPath()
    pen.moveTo(40, floor - 2)
    pen.quadraticCurveTo(16, floor - 34, 36, floor - 48)
    pen.lineTo(34, floor - 76)
    pen.lineTo(58, floor - 58)
    pen.lineTo(82, floor - 58)
    pen.lineTo(104, floor - 76)
    pen.lineTo(104, floor - 46)
    pen.quadraticCurveTo(122, floor - 20, 98, floor - 2)
    pen.closePath()
  }
  trace()
  // Erases the body's line where the head lies, leaving the inside clear. The path outlives the
  // fill, so the stroke that follows draws the same head, but the mode has to be back to normal
  // first or it would erase too.
  pen.globalCompositeOperation = 'destination-out'
  pen.fill()
  pen.globalCompositeOperation = 'source-over'
  pen.stroke()
  lines(
    pen,
    [46, floor - 32, 54, floor - 25, 62, floor - 32],
    [78, floor - 32, 86, floor - 25, 94, floor - 32],
  )
  lines(pen, [66, floor - 20, 70, floor - 16, 74, floor - 20], [180, floor, 236, floor + 6, 222, floor - 40])
  lines(pen, [0, floor + 3, 262, floor + 3])
  // The second letter is larger and stands higher, so they seem to rise from the head.
  for (const [x, y, size] of [
    [130, 64, 20],
    [158, 36, 28],
  ] as const)
    lines(pen, [x, y, x + size, y, x, y + size, x + size, y + size])
}

/** Every picture is drawn for the left side. */
const mirrored =
  (look: Look): Look =>
  (pen, width, height) => {
    // Moves to the right edge and then counts backwards, so x lands at width - x: in a picture 264
    // wide, 0 goes to 264. Without the move all of it would fall off the left side.
    pen.translate(width, 0)
    pen.scale(-1, 1)
    look(pen, width, height)
  }

const moonAndStars: Look = (pen, width) => {
  const middle = width / 2
  // The cords end where their things begin: the middle one at 44, the top of a moon of radius 28
  // centred at 72, and the outer ones at 26, just above stars that reach up to 27.
  lines(pen, [middle, 0, middle, 44], [middle - 90, 0, middle - 90, 26], [middle + 90, 0, middle + 90, 26])
  fillShape(pen, oval(middle, 72, 28), black)
  // A smaller disc, moved right and up, is bitten out of the moon to leave a crescent. The stars
  // need the normal mode again, or they would erase as well.
  pen.globalCompositeOperation = 'destination-out'
  fillShape(pen, oval(middle + 12, 64, 24), black)
  pen.globalCompositeOperation = 'source-over'
  for (const dx of [-90, 90]) star(pen, middle + dx, 38, 11, black, black)
}

const pawPrints: Look = (pen, width, height) => {
  // Three prints, 66 apart and turned a quarter to walk to the right. The middle one is 24 lower
  // than the others, as left and right paws would fall.
  for (let step = 0; step < 3; step++)
    pawPrint(pen, width / 2 + (step - 1) * 66, height - (step % 2 ? 24 : 48), 0.9, Math.PI / 2)
}

/** The author's mark: a moth. */
const moth: Look = pen => {
  part(pen, oval(140, 112, 104), '#FFE9A8')
  for (const side of [-1, 1]) {
    // Mirrors a list of points about the middle at 140: values at even places are x and change
    // sides, those at odd places are y and stay. So 8, 132 becomes 148, 132 on the right and 132,
    // 132 on the left.
    const at = (...points: number[]) => points.map((value, i) => (i % 2 ? value : 140 + side * value))
    part(pen, blob(at(8, 132, 44, 136, 74, 172, 40, 190, 14, 164)), shade('#C9A98B'))
    part(pen, blob(at(6, 112, 40, 66, 104, 60, 112, 92, 70, 138, 12, 138)), '#C9A98B', (_, bright) => {
      stroke(pen, bright, 8, ...at(30, 96, 64, 74, 98, 76))
    })
    fillShape(pen, oval(140 + side * 70, 100, 14), wine)
    fillShape(pen, oval(140 + side * 70, 100, 6), gold)
    stroke(pen, ink, 5, ...at(6, 88, 14, 62, 34, 50))
  }
  // Body and head follow the wings, to cover the inner edges where the two sides meet.
  part(pen, oval(140, 138, 15, 46), paperShade, dark => {
    for (const y of [128, 144, 160]) stroke(pen, dark, 5, 124, y, 140, y + 5, 156, y)
  })
  part(pen, oval(140, 96, 19), paperShade)
  for (const side of [-1, 1]) fillShape(pen, oval(140 + side * 8, 95, 4, 6), ink)
}

/** The studio's mark: a fox. */
const fox: Look = pen => {
  const fur = '#E8763A'
  part(pen, oval(140, 112, 104), mix('#8DB255', paper, 0.45))
  for (const side of [-1, 1]) {
    const x = (value: number) => 140 + side * value
    part(pen, blob(x(16), 78, x(56), 26, x(70), 34, x(72), 104, x(40), 116), fur)
    fillShape(pen, blob(x(34), 76, x(56), 46, x(60), 92), ink)
  }
  // Painted over the ears, whose lower ends disappear behind the head.
  part(pen, blob(140, 66, 196, 82, 214, 124, 164, 172, 140, 186, 116, 172, 66, 124, 84, 82), fur, () => {
    for (const side of [-1, 1])
      fillShape(
        pen,
        blob(
          [140, 176],
          [140 + side * 12, 142],
          [140 + side * 60, 122],
          [140 + side * 90, 124],
          [140 + side * 40, 196],
        ),
        paper,
      )
  })
  for (const side of [-1, 1])
    stroke(pen, ink, 7, 140 + side * 26, 126, 140 + side * 38, 114, 140 + side * 50, 124)
  fillShape(pen, oval(140, 172, 12, 9), ink)
  for (const [x, top] of [
    [52, 60],
    [84, 112],
    [208, 100],
    [236, 50],
  ] as const) {
    // Ink first and green after it leaves a rim of 3.5 on both sides of the stalk. The stalk stops
    // at top + 40, and the brown head reaches down to top + 48, so its end is hidden.
    stroke(pen, ink, 13, x, 214, x + 4, top + 40)
    stroke(pen, '#4E7A3A', 6, x, 214, x + 4, top + 40)
    part(pen, oval(x + 4, top + 22, 10, 26, 0.08), '#8A5A3A')
  }
}

/** The publisher: a swallow, and its name. `size` is that of the letters. */
const publisher =
  (size: number, back?: string): Look =>
  (pen, width, height) => {
    // Without a back the ground stays clear, and the mark can lie over something else.
    if (back) {
      pen.fillStyle = back
      pen.fillRect(0, 0, width, height)
    }
    pen.font = `${size}px number`
    pen.textAlign = 'left'
    pen.textBaseline = 'middle'
    // Measured after the font is set, since the width depends on it. Bird and name are centred as
    // one block, with 1.5 times size kept for the bird: a name 400 wide at size 150 in 1280 starts
    // its block at 327.5.
    const wide = pen.measureText('Vantor').width
    const left = (width - wide - size * 1.5) / 2
    pen.save()
    pen.translate(left + size * 0.6, height / 2)
    // The swallow is drawn for letters of 100 and scaled to fit: 56 makes it 0.56 as large. The
    // restore comes before the text, which is already set in its true size and would shrink or
    // grow again.
    pen.scale(size / 100, size / 100)
    fillShape(pen, blob(-62, -46, -20, -30, 0, 2, 34, -44, 74, -58, 40, -14, 16, 46, -4, 52, -20, 10), teal)
    fillShape(pen, blob(-4, 52, 4, 20, 24, 14, 12, 50), rose)
    pen.restore()
    pen.fillStyle = slate
    pen.fillText('Vantor', left + size * 1.5, height / 2 + size * 0.05)
  }

/** For players from eight years on. */
const ageMark: Look = (pen, width, height) => {
  plate(pen, 0, 0, width, height, 'plain', 14)
  pen.beginPath()
  // Ends 33 above the bottom, to leave a strip of the plate for the stars. At a height of 120 the
  // panel runs from 9 to 87, so 49 puts the text near its middle.
  pen.roundRect(9, 9, width - 18, height - 42, 8)
  pen.fillStyle = teal
  pen.fill()
  pen.textAlign = 'center'
  pen.textBaseline = 'middle'
  pen.fillStyle = paper
  pen.font = '50px number'
  pen.fillText('8+', width / 2, 49)
  for (const dx of [-18, 0, 18]) star(pen, width / 2 + dx, height - 20, 7, gold)
}

/** To the publisher's copy of the saves, and back. */
const cloud =
  (degrees: number, isPressed: boolean): Look =>
  pen => {
    // A pressed cloud sinks by 2 together with its arrow and swaps the two colours, so the arrow
    // stays visible against it.
    const drop = isPressed ? 2 : 0
    part(
      pen,
      blob(
        [12, 46 + drop],
        [6, 34 + drop],
        [16, 26 + drop],
        [24, 14 + drop],
        [42, 14 + drop],
        [48, 26 + drop],
        [58, 34 + drop],
        [52, 46 + drop],
      ),
      isPressed ? rose : paper,
    )
    arrow(pen, 32, 33 + drop, 17, degrees, isPressed ? paper : rose)
  }

/** Albums, music boxes and first screens. */
export const frontendLooks: Looks = {
  gallery_cursor: sized(371, 264, around(15, 27, 347, 214)),
  gallery_upper: sized(337, 196, photoFrame),
  music_item: sized(880, 100, tune),
  music_cursor: sized(904, 150, around(12, 25, 880, 100)),
  achieve_cursor: sized(565, 255, around(13, 26, 541, 205)),
  music_play: sized(
    58,
    58,
    button((pen, size) => arrow(pen, size / 2 + 1, size / 2, size * 0.42, 0)),
  ),
  music_pause: sized(
    58,
    58,
    button((pen, size) => {
      // The bars stand 7 to either side of the middle: at size 58 they cover 18 to 26 and 32 to
      // 40. Filling after stroking hides the inner half of the outline, so 2 of its 4 remain.
      for (const side of [-1, 1]) {
        pen.beginPath()
        pen.roundRect(size / 2 + side * 7 - 4, size * 0.32, 8, size * 0.36, 3)
        pen.fillStyle = rose
        pen.strokeStyle = ink
        pen.lineWidth = 4
        pen.stroke()
        pen.fill()
      }
    }),
  ),
  splash_edge_lt: sized(264, 210, thread),
  splash_edge_rt: sized(264, 210, mirrored(thread)),
  splash_edge_lb: sized(264, 190, sleepingCat),
  splash_edge_rb: sized(264, 190, mirrored(sleepingCat)),
  splash_edge_t: sized(320, 110, moonAndStars),
  splash_edge_b: sized(200, 80, pawPrints),
  dunmoth: sized(280, 224, moth),
  reedfox: sized(280, 224, fox),
  cadpa: sized(96, 120, ageMark),
  cloud_upload: sized(64, 64, cloud(-90, false)),
  cloud_upload_press: sized(64, 64, cloud(-90, true)),
  cloud_download: sized(64, 64, cloud(90, false)),
  cloud_download_press: sized(64, 64, cloud(90, true)),
  VantorSplash: sized(1280, 720, publisher(150, '#F7F7F7')),
  Vantor: sized(640, 360, publisher(110)),
  VantorLogo: sized(320, 96, publisher(56)),
  VantorLogon: sized(320, 96, publisher(56)),
}
