/*
 * Paints the cats frame by frame and saves one sheet for each cat and key. drawCats walks through
 * catCast, drawCatMove measures the frame and paints each pose of a move, and paintCat builds the
 * cat from back to front: far paws, tail, ears, ball, markings, extras, face, near paws. Size
 * comes from catCast, posture from catMoves and colours from looks, so each can change without the
 * others. The cats look to the right, and the painters measure from the ball's middle in fractions
 * of its squashed size, with y growing downwards.
 */
import { crisp, over, type Pen, type Picture, save, sheet } from '../kit/canvas.ts'
import { blush, gold, light, line, mix, paper, rose, shade, slate, teal, wine } from '../kit/palette.ts'
import {
  type CatMove,
  type CatName,
  type CatPose,
  type CatRole,
  catCast,
  catFrame,
  catMoveOf,
} from './catPoses.ts'

/**
 * Only fur and belly are required. Without mark, the tail's tip takes the belly colour and any
 * marks would be painted in the shaded fur colour.
 */
interface CatLook {
  fur: string
  belly: string
  mark?: string
  /** Patches or stripes, painted inside the ball. */
  marks?(pen: Pen, width: number, height: number, colour: string): void
  /** Hats, collars, flowers: over everything, the ball's middle at the origin. */
  extra?(pen: Pen, width: number, height: number): void
  /**
   * Colour of the iris; without it only the dark pupil and its glint are painted.
   */
  eyes?: string
  /**
   * Half-closed eyes at rest. A pose that names its own eyes still wins, so grumpy cats blink and
   * stare like the others.
   */
  grumpy?: boolean
}

const radians = (degrees: number) => (degrees * Math.PI) / 180

/**
 * width and height are radii here, not full sizes, and turn is in radians, while poses count in
 * degrees. The end angle 7 is just past a full turn of about 6.28, so the outline closes.
 */
function ellipse(pen: Pen, x: number, y: number, width: number, height: number, colour: string, turn = 0) {
  pen.fillStyle = colour
  pen.beginPath()
  pen.ellipse(x, y, width, height, turn, 0, 7)
  pen.fill()
}

/**
 * The wedges start at 0.6 of the height above the middle, outside the ball's edge at 0.5, and the
 * side bars are centred on its rear edge. The clip in paintCat cuts both off along the fur.
 */
const stripes = (pen: Pen, width: number, height: number, colour: string) => {
  for (const x of [-0.42, -0.2, 0.02]) {
    pen.fillStyle = colour
    pen.beginPath()
    pen.moveTo(width * (x - 0.05), -height * 0.6)
    pen.lineTo(width * (x + 0.05), -height * 0.6)
    pen.lineTo(width * (x + 0.01), -height * 0.24)
    pen.fill()
  }
  for (const y of [-0.05, 0.14]) ellipse(pen, -width * 0.5, height * y, width * 0.14, height * 0.035, colour)
}

const patches = (pen: Pen, width: number, height: number, colour: string) => {
  ellipse(pen, -width * 0.3, -height * 0.28, width * 0.24, height * 0.22, colour, 0.4)
  ellipse(pen, width * 0.42, -height * 0.4, width * 0.17, height * 0.16, colour)
  ellipse(pen, -width * 0.4, height * 0.3, width * 0.15, height * 0.13, colour)
}

/**
 * size is the distance from the heart to the middle of a petal. Petals have half that as radius,
 * so the flower reaches 1.5 times size; the orange cat's 62 * 0.085 = 5.27 gives about 7.9 pixels.
 * The heart comes last to cover the inner ends of the petals.
 */
function marigold(pen: Pen, x: number, y: number, size: number) {
  for (let i = 0; i < 9; i++) {
    const turn = (i / 9) * Math.PI * 2
    ellipse(
      pen,
      x + Math.cos(turn) * size,
      y + Math.sin(turn) * size,
      size * 0.5,
      size * 0.5,
      i % 2 ? gold : '#E8902E',
    )
  }
  ellipse(pen, x, y, size * 0.66, size * 0.66, '#B9602A')
}

/**
 * The lower limits of two pixels keep band and bell visible on small cats: at a height of 22 the
 * band would otherwise be only 1.3 pixels thick.
 */
function collar(pen: Pen, width: number, height: number, colour: string) {
  pen.fillStyle = colour
  pen.fillRect(-width * 0.1, height * 0.34, width * 0.5, Math.max(2, height * 0.06))
  ellipse(pen, width * 0.17, height * 0.42, Math.max(2, width * 0.05), Math.max(2, width * 0.05), gold)
}

const ginger = '#F0A050'

/**
 * The Record over CatName makes the compiler ask for a look as soon as a cat joins catCast. marks
 * is clipped to the ball, extra is not, and both get the squashed size, so fractions of it follow
 * the cat as it stretches.
 */
const looks: Record<CatName, CatLook> = {
  cat1: {
    fur: '#D9C7E8',
    belly: paper,
    mark: '#A98BC9',
    marks: stripes,
    extra: (pen, w, h) => collar(pen, w, h, teal),
  },
  cat2: { fur: '#8C8AA3', belly: '#E4DDE8', mark: slate, marks: stripes, eyes: '#E8B23A' },
  cat3: { fur: paper, belly: '#FFFFFF', mark: '#D98A5C', marks: patches, eyes: teal },
  cat4: { fur: '#6E5A72', belly: '#B49DB4', mark: '#4A3A52', marks: stripes, eyes: gold, grumpy: true },
  cat5: { fur: '#4A3B5C', belly: '#5D4C70', eyes: '#FFE36E', grumpy: true },
  cat6: {
    fur: '#B98A72',
    belly: '#F0D9AE',
    mark: '#86584E',
    marks: stripes,
    grumpy: true,
    extra: (pen, w, h) => collar(pen, w, h, wine),
  },
  cat7: {
    fur: '#F3B7C8',
    belly: paper,
    mark: '#D98AA6',
    marks: patches,
    extra: (pen, w, h) => {
      // petals round the face
      for (let i = 0; i < 8; i++) {
        // Runs from -200 to 24 degrees: from low behind the face, over the top and down to the
        // front, which leaves the chin free.
        const turn = radians(-200 + i * 32)
        ellipse(
          pen,
          w * 0.12 + Math.cos(turn) * w * 0.46,
          Math.sin(turn) * h * 0.52,
          4,
          4,
          i % 2 ? rose : blush,
        )
      }
    },
  },
  orange_cat: {
    fur: ginger,
    belly: '#FFE3B8',
    mark: '#CF6F38',
    marks: stripes,
    extra: (pen, w, h) => marigold(pen, -w * 0.2, -h * 0.46, w * 0.085),
  },
  small_orange_cat: { fur: ginger, belly: '#FFE3B8', mark: '#CF6F38', marks: stripes },
  orange_cat_s: {
    fur: ginger,
    belly: '#FFE3B8',
    mark: '#CF6F38',
    marks: stripes,
    extra: (pen, w, h) => marigold(pen, -w * 0.2, -h * 0.46, w * 0.085),
  },
  horn_cat: {
    fur: '#E4E9F7',
    belly: '#FFFFFF',
    mark: '#A9B9DE',
    marks: stripes,
    grumpy: true,
    extra(pen, w, h) {
      pen.fillStyle = gold
      pen.beginPath()
      pen.moveTo(w * 0.02, -h * 0.4)
      // The tip stands above the ball's edge at half the height, which works because extras are
      // painted after the clip is lifted.
      pen.lineTo(w * 0.12, -h * 0.72)
      pen.lineTo(w * 0.2, -h * 0.38)
      pen.fill()
    },
  },
  muscle_cat: {
    fur: '#6C76A4',
    belly: '#A9B2D4',
    grumpy: true,
    extra(pen, w, h) {
      // two proud arms and a belt
      for (const x of [-0.42, 0.46]) ellipse(pen, w * x, h * 0.1, w * 0.15, h * 0.18, '#7D87B5')
      collar(pen, w, h, wine)
    },
  },
  penny: {
    fur: '#9A98AE',
    belly: '#D9D6E2',
    mark: slate,
    eyes: '#8DB255',
    grumpy: true,
    extra(pen, w, h) {
      // a waistcoat too small for her
      pen.fillStyle = wine
      pen.beginPath()
      pen.moveTo(-w * 0.46, h * 0.2)
      pen.quadraticCurveTo(w * 0.1, h * 0.3, w * 0.47, h * 0.18)
      pen.lineTo(w * 0.36, h * 0.38)
      pen.quadraticCurveTo(w * 0.1, h * 0.46, -w * 0.38, h * 0.38)
      pen.fill()
      ellipse(pen, w * 0.16, h * 0.32, 1.5, 1.5, gold)
    },
  },
  angora_cat: {
    fur: '#FFF8F0',
    belly: '#FFFFFF',
    mark: rose,
    extra: (pen, w, h) => collar(pen, w, h * 0.96, wine),
    eyes: rose,
  },
}

/**
 * Angle 0 points straight back and 90 straight up, since 180 + 90 = 270 degrees is upwards when y
 * grows downwards. The last part turns 0.9 radians further and curls the tip forward. The bend is
 * a control point, so the stroke is drawn towards it without passing through. Cats less than about
 * 26 pixels wide keep a length of 11, or the tail would hardly show behind the ball.
 */
function tail(pen: Pen, width: number, height: number, angle: number, fur: string, tip: string) {
  const long = Math.max(11, width * 0.42)
  const thick = Math.max(3.4, width * 0.12)
  const turn = radians(180 + angle)
  const x = -width * 0.38
  const y = height * 0.26
  const bendX = x + Math.cos(turn) * long * 0.6
  const bendY = y + Math.sin(turn) * long * 0.6
  const endX = bendX + Math.cos(turn + 0.9) * long * 0.5
  const endY = bendY + Math.sin(turn + 0.9) * long * 0.5
  pen.strokeStyle = fur
  pen.lineWidth = thick
  pen.beginPath()
  pen.moveTo(x, y)
  pen.quadraticCurveTo(bendX, bendY, endX, endY)
  pen.stroke()
  // Its radius is half the stroke's width, which rounds off the flat end of the line.
  ellipse(pen, endX, endY, thick * 0.5, thick * 0.5, tip)
}

function ear(pen: Pen, x: number, y: number, size: number, turn: number, fur: string, inner: string) {
  pen.save()
  pen.translate(x, y)
  pen.rotate(radians(turn))
  // The same outline twice, first in fur, then at 0.55 of the size for the inside. Both stand on
  // the line y = 1, so the rim is widest at the tip.
  for (const [scale, colour] of [
    [1, fur],
    [0.55, inner],
  ] as const) {
    pen.fillStyle = colour
    pen.beginPath()
    pen.moveTo(-size * 0.62 * scale, 1)
    pen.quadraticCurveTo(-size * 0.3 * scale, -size * 0.8 * scale, 0, -size * 1.15 * scale)
    pen.quadraticCurveTo(size * 0.36 * scale, -size * 0.8 * scale, size * 0.62 * scale, 1)
    pen.fill()
  }
  pen.restore()
}

function face(pen: Pen, width: number, height: number, pose: CatPose, look: CatLook) {
  // Features grow with the cat but never shrink below their size at a width of 26: a ball 24 wide
  // gives 1, one 88 wide gives about 3.4.
  const unit = Math.max(1, width / 26)
  const x = width * 0.14
  const y = height * 0.02
  const apart = width * 0.2
  const eyes = pose.eyes ?? (look.grumpy ? 'half' : 'open')
  for (const side of [-1, 1]) {
    const at = x + side * apart
    if (eyes === 'open' || eyes === 'wide' || eyes === 'half') {
      const tall = eyes === 'wide' ? 2.5 * unit : 2 * unit
      if (look.eyes) ellipse(pen, at, y, 2.1 * unit, tall + 0.5 * unit, look.eyes)
      ellipse(pen, at, y, 1.15 * unit, tall, line)
      ellipse(pen, at + 0.5 * unit, y - 0.9 * unit, 0.55 * unit, 0.6 * unit, paper)
      if (eyes === 'half') {
        // The lid is a patch of fur over the top of the finished eye with a dark edge below it, so
        // it has to come after pupil and glint.
        pen.fillStyle = look.fur
        pen.fillRect(at - 3 * unit, y - 3.4 * unit, 6 * unit, 2.2 * unit)
        pen.fillStyle = line
        pen.fillRect(at - 2 * unit, y - 1.5 * unit, 4 * unit, Math.max(1, 0.8 * unit))
      }
    } else if (eyes === 'shut') {
      pen.fillStyle = line
      pen.fillRect(at - 1.7 * unit, y + 0.5 * unit, 3.4 * unit, Math.max(1, unit * 0.9))
    } else {
      // Whatever is not open, wide, half or shut ends here, such as 'tight'. side mirrors the
      // strokes, so the points of both angles face each other, as in > <.
      pen.strokeStyle = line
      pen.lineWidth = 1.1 * unit
      pen.beginPath()
      pen.moveTo(at + side * 1.8 * unit, y - 1.7 * unit)
      pen.lineTo(at - side * 1.5 * unit, y)
      pen.lineTo(at + side * 1.8 * unit, y + 1.7 * unit)
      pen.stroke()
    }
    ellipse(pen, at + side * 1.6 * unit, y + 3.4 * unit, 1.6 * unit, 0.8 * unit, mix(rose, look.fur, 0.25))
  }
  pen.fillStyle = wine
  pen.fillRect(x - 0.9 * unit, y + 2 * unit, 1.9 * unit, 1.1 * unit)
  // Any mouth but 'open' gets the two hanging arcs, 'wavy' and a missing one included.
  if (pose.mouth === 'open') ellipse(pen, x, y + 5 * unit, 1.8 * unit, 1.9 * unit, wine)
  else {
    pen.strokeStyle = line
    pen.lineWidth = Math.max(0.9, unit * 0.8)
    pen.beginPath()
    pen.arc(x - 1.5 * unit, y + 3.4 * unit, 1.5 * unit, 0.1, Math.PI * 0.9)
    pen.stroke()
    pen.beginPath()
    pen.arc(x + 1.5 * unit, y + 3.4 * unit, 1.5 * unit, 0.1, Math.PI * 0.9)
    pen.stroke()
  }
  // whiskers
  pen.fillStyle = light(look.fur, 0.6)
  for (const dy of [2.4, 4.4]) {
    pen.fillRect(x + apart + 2.6 * unit, y + dy * unit, 3 * unit, Math.max(0.8, unit * 0.5))
    // Rectangles grow to the right, so the left whisker starts at 5.6 units, the gap of 2.6 plus
    // its length of 3, to mirror the right one.
    pen.fillRect(x - apart - 5.6 * unit, y + dy * unit, 3 * unit, Math.max(0.8, unit * 0.5))
  }
}

function paintCat(
  pen: Pen,
  look: CatLook,
  [width, height]: CatRole['body'],
  pose: CatPose,
  middle: number,
  ground: number,
) {
  const squash = pose.squash ?? 1
  const tall = height * squash
  // A flattened ball grows wider, as if it kept its bulk. For a body of 24 by 22 a squash of 0.86
  // gives a height of 18.9 and a width of 24 * 1.098 = 26.4.
  const wide = width * (1 + (1 - squash) * 0.7)
  const dark = shade(look.fur)
  const paw = Math.max(2.6, width * 0.1)
  pen.save()
  pen.translate(middle, ground - (pose.lift ?? 0))
  const [front, back] = pose.paws ?? [0, 0]
  const step = width / 26
  // Far paws take the shift with the opposite sign of the near ones, so paws [3, -3] move diagonal
  // pairs together. step scales the shift with the body; lift stays in plain pixels.
  ellipse(pen, wide * 0.3 - front * step, -paw * 0.7, paw * 1.25, paw * 0.8, dark)
  ellipse(pen, -wide * 0.24 - back * step, -paw * 0.7, paw * 1.25, paw * 0.8, dark)
  // From here on the origin is the ball's middle. The ball's lower edge stays 0.35 of a paw above
  // the ground, and the tilt turns everything up to the matching restore, but not the paws.
  pen.translate(0, -tall / 2 - paw * 0.35)
  pen.rotate(radians(pose.tilt ?? 0))
  tail(pen, wide, tall, pose.tail ?? 30, look.fur, look.mark ?? look.belly)
  const ears = pose.ears ?? 0
  const size = width * 0.24
  ear(pen, -wide * 0.2, -tall * 0.4, size, -16 - ears, look.fur, blush)
  ear(pen, wide * 0.33, -tall * 0.36, size, 18 + ears, look.fur, blush)
  const ball = () => {
    pen.beginPath()
    pen.ellipse(0, 0, wide / 2, tall / 2, 0, 0, 7)
  }
  ball()
  pen.fillStyle = look.fur
  pen.fill()
  // A clip can only be undone by restoring, so belly, shading and marks sit in a save of their
  // own. Extras painted inside it would lose whatever sticks out of the ball.
  pen.save()
  ball()
  pen.clip()
  ellipse(pen, -wide * 0.1, tall * 0.56, wide * 0.6, tall * 0.3, dark)
  ellipse(pen, wide * 0.14, tall * 0.36, wide * 0.3, tall * 0.24, look.belly)
  look.marks?.(pen, wide, tall, look.mark ?? dark)
  ellipse(pen, -wide * 0.16, -tall * 0.36, wide * 0.14, tall * 0.05, light(look.fur, 0.45), -0.3)
  pen.restore()
  look.extra?.(pen, wide, tall)
  face(pen, wide, tall, pose, look)
  pen.restore()
  // near paws over the ball
  pen.save()
  // The tilt is gone after the restore, so the origin is set on the ground again and the paws stay
  // flat while the body leans.
  pen.translate(middle, ground - (pose.lift ?? 0))
  for (const [x, shift] of [
    [wide * 0.16, front],
    [-wide * 0.36, back],
  ] as const) {
    over(pen, () => ellipse(pen, x + shift * step, -paw * 0.75, paw * 1.25 + 0.9, paw * 0.85 + 0.9, line))
    ellipse(pen, x + shift * step, -paw * 0.75, paw * 1.25, paw * 0.85, look.belly)
  }
  pen.restore()
}

/**
 * A body of 24 by 22 gets a frame of 42 by 39 with the ground at 37. The cat stands two pixels
 * right of the centre, at 23, which leaves more room for the tail behind it. Only the frames of
 * the move count here, not its speed.
 */
export function drawCatMove(name: CatName, move: CatMove): Picture {
  const { body }: CatRole = catCast[name]
  const [width, height, ground] = catFrame(body)
  return sheet(
    move.frames.map(pose =>
      crisp(width, height, pen => paintCat(pen, looks[name], body, pose, width / 2 + 2, ground)),
    ),
  )
}

/**
 * cat1 with the key stand becomes 'characters/;cat1_stand'. Keys that share a move are painted
 * separately, as move and fast_move of orange_cat. All sheets are painted before save is called,
 * so an error while painting leaves nothing handed over to it.
 */
export function drawCats(out: string): Promise<string[]> {
  const pictures: Record<string, Picture> = {}
  for (const [name, role] of Object.entries(catCast) as [CatName, CatRole][])
    for (const [key, move] of Object.entries(role.keys))
      pictures[`characters/;${name}_${key}`] = drawCatMove(name, catMoveOf(move))
  return save(out, pictures)
}
