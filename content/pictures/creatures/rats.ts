/*
 * Describes five rats to the shared rat builder, which differ in colours, moves and what they
 * carry. Short pose lists defined here serve the pouncing, hanging and gliding rats, while the
 * others borrow shared moves or add none. Two painters add what the builder is handed as extras: a
 * cloth to glide under and a blade to hold.
 */
import type { Pen } from '../kit/canvas.ts'
import { danger, gold, line, mix, paper, rose, stone } from '../kit/palette.ts'
import { box, circle, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { burst, fall, rise, swipe } from './kits/moves.ts'
import type { CreatureMove } from './kits/pose.ts'
import { rat } from './kits/rat.ts'

/**
 * Shared by four of the five rats, so a change here resizes them together; the one with the blade
 * has its own size.
 */
const body = [50, 54] as const

export const blackRat = rat({
  name: 'black_rat',
  called: { stand: 'black_rat' },
  body,
  fur: '#3D3354',
  iris: danger,
})

/** Comes near, and bursts. */
export const purpleRat = rat({
  name: 'purple_rat',
  body,
  fur: '#9A78C4',
  belly: '#B9E06A',
  moves: { attack: burst },
})

/** Teeth first, from above. */
const pounce: CreatureMove = {
  frames: [
    { tilt: 40, open: 1, eyes: 'wide' },
    { tilt: 46, open: 0.8, eyes: 'wide' },
  ],
  speed: [5, 5],
}

export const redRat = rat({ name: 'red_rat', body, fur: '#C4605A', moves: { attack: pounce } })

/** Clings on by its teeth, small enough to let one see whom it hangs on. */
const hang: CreatureMove = {
  frames: [-12, -5, 2, -5].map(tilt => ({ size: 0.68, lift: 9, tilt, open: 1, eyes: 'tight' })),
  speed: [7, 7, 7, 7],
}

/** Down from the wall by a handkerchief. */
const glide: CreatureMove = {
  frames: [-7, -2, 4, -2].map((tilt, i) => ({ tilt, spread: 1, phase: i / 4, stride: 0.5, eyes: 'wide' })),
  speed: [9, 9, 9, 9],
}

/**
 * Works upwards from the origin, so y is negative. For size 50 the cloth is 82 wide and its hem
 * corners lie at -56.
 */
function handkerchief(pen: Pen, size: number): void {
  const [wide, high] = [size * 0.82, size * 1.16]
  // Four strings run from one point to the corners and inner points of the hem. They are drawn
  // before the cloth, which covers their upper ends.
  for (const x of [-wide, -wide * 0.3, wide * 0.3, wide])
    draw(pen, polygon(0, -size * 0.2, x * 0.94, -high + 2), line, 1.2)
  const cloth: Shape = pen => {
    pen.beginPath()
    pen.moveTo(-wide, -high + 2)
    pen.bezierCurveTo(-wide * 0.8, -high * 1.74, wide * 0.8, -high * 1.74, wide, -high + 2)
    // Three arches close the hem from right to left; each rises 3 pixels between its ends.
    pen.quadraticCurveTo(wide * 0.64, -high - 4, wide * 0.3, -high + 2)
    pen.quadraticCurveTo(0, -high - 4, -wide * 0.3, -high + 2)
    pen.quadraticCurveTo(-wide * 0.64, -high - 4, -wide, -high + 2)
    pen.closePath()
  }
  put(pen, cloth, '#D65C5C')
  inside(pen, cloth, () => {
    for (const [x, y] of [
      [-0.62, -1.12],
      [-0.1, -1.16],
      [0.5, -1.1],
      [-0.34, -1.36],
      [0.22, -1.38],
    ] as const)
      fill(pen, circle(x * size, y * size, size * 0.08), paper)
  })
}

/** It bites, and doesn't let go. */
export const greyRat = rat({
  name: 'gray_rat',
  called: { stand: 'gray_rat' },
  body,
  room: [0.8, 1.5],
  fur: stone,
  hangsFrom: handkerchief,
  moves: { running: glide, jump: hang },
})

const fur = '#7C7488'

export const scimitarRat = rat({
  name: 'sword_rat',
  body: [62, 84],
  room: [0.94, 0.4],
  fur,
  belly: '#A9A2B4',
  iris: danger,
  held(pen, size) {
    // The blade goes first, so that guard and grip cover its foot.
    put(
      pen,
      polygon(-1, -2, -size * 0.08, -size * 0.4, size * 0.1, -size * 0.8, size * 0.14, -size * 0.4, 3, -2),
      '#E4E9F7',
    )
    put(pen, box(-3, -3, 8, 2), gold)
    put(pen, circle(1, 1, 3), mix(rose, fur, 0.25))
  },
  moves: { jumpup: rise, jumpdown: fall, attack: swipe },
})
