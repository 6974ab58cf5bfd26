/*
 * Builds a mushroom creature on the shared kit, with a painter that draws feet, stem, cap and face
 * from one pose. Squash steers most of it: it sets height and width, and low values leave out the
 * feet and the face. The emerging move relies on this by starting at 0.34.
 */
import { light, mix, paper, paperShade, rose, shade } from '../kit/palette.ts'
import { circle, fill, inside, put, radians, type Shape, wave } from '../kit/shapes.ts'
import { kit } from './kits/creature.ts'
import { frontFace } from './kits/face.ts'
import { spit, walk } from './kits/moves.ts'
import type { CreatureMove } from './kits/pose.ts'

const cap = '#F26D5B'

/** Out of the ground, where only its cap could be seen. */
const comeOut: CreatureMove = {
  frames: [
    { squash: 0.34 },
    { squash: 0.5 },
    { squash: 0.84 },
    { squash: 1.14, eyes: 'wide' },
    { squash: 1 },
  ],
  speed: [6, 5, 5, 6, 6],
  once: true,
}

export const mushroomMonster = kit({
  room: [0.16, 0.12],
  moves: { move: walk, in: comeOut, attack: spit },
  paint(pen, _look, pose, [width, height]) {
    const { squash = 1, tilt = 0, phase = 0, stride = 0, open = 0, glow = 0, eyes = 'open' } = pose
    const tall = height * squash
    // Width makes up for lost height: squash 0.34 gives 1.198 times the width, 1.14 gives 0.958.
    const wide = width * (1.3 - squash * 0.3)
    if (squash > 0.6)
      for (const side of [-1, 1]) {
        const x = side * width * 0.16 + wave(phase + side * 0.25) * stride * width * 0.12
        fill(pen, circle(x, -2, width * 0.11, 2.4), shade(paperShade, 2))
      }
    // The feet are painted before this shift and the turn below, so they stay level on the ground
    // while stem and cap tilt.
    pen.translate(0, squash > 0.6 ? -2 : 0)
    pen.rotate(radians(tilt))
    const stem: Shape = pen => {
      pen.beginPath()
      pen.moveTo(-wide * 0.2, -tall * 0.6)
      pen.quadraticCurveTo(-wide * 0.34, -2, -wide * 0.22, 0)
      pen.lineTo(wide * 0.22, 0)
      pen.quadraticCurveTo(wide * 0.34, -2, wide * 0.2, -tall * 0.6)
      pen.closePath()
    }
    fill(pen, stem, paper)
    inside(pen, stem, () => {
      pen.fillStyle = paperShade
      pen.fillRect(wide * 0.1, -tall, wide, tall)
    })
    const colour = light(cap, glow * 0.4)
    const hat: Shape = pen => {
      pen.beginPath()
      pen.moveTo(-wide * 0.5, -tall * 0.42)
      pen.bezierCurveTo(-wide * 0.52, -tall * 1.18, wide * 0.52, -tall * 1.18, wide * 0.5, -tall * 0.42)
      pen.quadraticCurveTo(0, -tall * 0.28, -wide * 0.5, -tall * 0.42)
    }
    put(pen, hat, colour)
    // Shade and spots come after the cap and within its shape, so those near the rim don't spill
    // over it.
    inside(pen, hat, () => {
      fill(pen, circle(wide * 0.04, -tall * 0.24, wide * 0.62, tall * 0.24), shade(colour))
      for (const [x, y, size] of [
        [-0.28, 0.64, 0.09],
        [0.02, 0.84, 0.11],
        [0.3, 0.64, 0.08],
        [-0.06, 0.5, 0.05],
      ] as const)
        fill(pen, circle(x * wide, -y * tall, size * wide, size * wide * 0.8), paper)
    })
    // The first two emerging frames, 0.34 and 0.5, end here without a face; the third, 0.84, has
    // one.
    if (squash < 0.6) return
    frontFace(pen, wide * 0.04, -tall * 0.17, {
      width: 2,
      height: 4,
      gap: Math.round(width * 0.06),
      eyes,
      open,
      jaw: 3,
      blush: mix(rose, paper, 0.2),
    })
  },
})({
  name: 'mushroom_monster',
  called: { stand: 'mushroom_monster', stagger: 'mushroom_stagger' },
  body: [82, 84],
})
