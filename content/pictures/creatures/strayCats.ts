/*
 * Describes five cats to the shared cat builder, most of them with a painter for what sets them
 * apart. Those painters measure from the body's width and height, with the origin inside the body
 * and negative y above it. Moves come from the shared set.
 */
import { alarm, danger, gold, paper, rose, slate, stone, teal } from '../kit/palette.ts'
import { box, circle, fill, polygon, put } from '../kit/shapes.ts'
import { cat, collar, patches, stripes } from './kits/cat.ts'
import { burst, float, spit, toss } from './kits/moves.ts'

export const calicoCat = cat({
  name: 'calico_cat',
  body: [60, 56],
  fur: paper,
  belly: '#FFFFFF',
  mark: '#CF6F38',
  marks: patches,
  extra: collar(teal),
})

/** Under current. */
export const electricCat = cat({
  name: 'electron_cat',
  body: [64, 84],
  room: [0.36, 0.5],
  fur: '#7FD4FF',
  belly: '#E2F7F4',
  mark: danger,
  marks: stripes,
  eyes: gold,
  extra(pen, width, height) {
    // Anchors the bolt at the top of the body; its corners are offsets in pixels, so it moves with
    // the body's size but doesn't grow with it.
    const [x, y] = [width * 0.06, -height * 0.5]
    put(
      pen,
      polygon(
        [x - 2, y + 2],
        [x + 2, y - 7],
        [x + 1, y - 4],
        [x + 6, y - 12],
        [x + 3, y - 2],
        [x + 5, y - 2],
        [x + 1, y + 3],
      ),
      danger,
    )
  },
  moves: { attack: burst },
})

/** Throws fish bones. */
export const boneCat = cat({
  name: 'bone_cat',
  body: [60, 86],
  fur: '#6C5A78',
  belly: '#B7A6C4',
  mark: paper,
  marks: stripes,
  grumpy: true,
  extra(pen, width, height) {
    put(pen, box(-width * 0.4, height * 0.22, width * 0.8, 2.4, 1), paper)
    for (const x of [-0.26, -0.06, 0.14]) put(pen, box(width * x, height * 0.16, 2, height * 0.16, 1), paper)
  },
  moves: { attack: toss },
})

/** A cat's head full of bombs. */
export const bombCat = cat({
  name: 'bomb_cat',
  body: [72, 64],
  fur: slate,
  belly: stone,
  wings: paper,
  room: [0.5, 0.6],
  grumpy: true,
  extra(pen, width, height) {
    // The small red dot lies over the larger one and a little higher, so it must come second.
    fill(pen, circle(width * 0.04, -height * 0.54, 2.6), alarm)
    fill(pen, circle(width * 0.04, -height * 0.56, 1.2), danger)
  },
  moves: { stand: float, move: float, attack: spit },
})

/** With vines for hair; her touch turns to stone. */
export const medusa = cat({
  name: 'medusa',
  body: [68, 68],
  room: [0.6, 0.5],
  fur: '#8FB27A',
  belly: '#DDF0B8',
  eyes: rose,
  behind(pen, width, height) {
    for (let i = 0; i < 9; i++) {
      // Nine vines fan out in steps of 0.16 pi, from 0.86 pi to 2.14 pi. The fifth, at 1.5 pi,
      // points straight up, since y grows downwards.
      const turn = Math.PI * (0.86 + (i / 8) * 1.28)
      // A point in this vine's direction, at a share of width and height, so the fan is an ellipse
      // when the two differ.
      const at = (far: number) => [Math.cos(turn) * width * far, Math.sin(turn) * height * far] as const
      pen.strokeStyle = i % 2 ? '#4E7A3A' : '#6C9A52'
      pen.lineWidth = width * 0.09
      pen.beginPath()
      pen.moveTo(...at(0.36))
      // Tips swing 3 pixels left or right by turns. The circle below uses the same swing and
      // colour, and would come off its vine if just one of them changed.
      pen.quadraticCurveTo(...at(0.56), at(0.6)[0] + (i % 2 ? 3 : -3), at(0.64)[1])
      pen.stroke()
      fill(
        pen,
        circle(at(0.62)[0] + (i % 2 ? 3 : -3), at(0.66)[1], width * 0.055),
        i % 2 ? '#4E7A3A' : '#6C9A52',
      )
    }
  },
  moves: { stand: float, move: float },
})
