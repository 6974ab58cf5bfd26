/*
 * Builds a tortoise on the shared kit, with a painter that goes from legs to head to shell. The
 * spread value of a pose says how far legs and head are out, and the shrinking moves change
 * nothing else. Because the shell is painted last, it hides whatever has been drawn in.
 */
import { light, mix, paperShade, rose, shade } from '../kit/palette.ts'
import { box, circle, fill, inside, put, type Shape, wave } from '../kit/shapes.ts'
import { kit } from './kits/creature.ts'
import { frontFace } from './kits/face.ts'
import { spit, walk } from './kits/moves.ts'
import type { CreatureMove } from './kits/pose.ts'

const skin = '#9CCB86'
const shell = '#B9785A'

/** `spread` is how much of it is out of its shell; at rest, all. */
const shrink = (shares: number[], speed = 5): CreatureMove => ({
  frames: shares.map(spread => ({ spread })),
  speed: shares.map(() => speed),
  once: true,
})

export const tortoise = kit({
  room: [0.5, 0.1],
  moves: {
    move: walk,
    shrink_in: shrink([1, 0.6, 0.3, 0]),
    shrink_out: shrink([0, 0.3, 0.6, 1]),
    shrink: shrink([0]),
    attack: spit,
  },
  paint(pen, _look, pose, [width, height]) {
    const {
      squash = 1,
      tilt = 0,
      phase = 0,
      stride = 0,
      spread = 1,
      open = 0,
      glow = 0,
      eyes = 'open',
    } = pose
    // Half the height is fixed: squash 0.8 still leaves 0.9 of it.
    const tall = height * (0.5 + squash / 2)
    const dark = shade(skin)
    // At 0.3 the legs are still there; at 0 they are gone.
    if (spread > 0.2)
      for (const [x, late] of [
        [-0.3, 0],
        [0.3, 0.5],
      ] as const) {
        // The second leg runs half a phase behind the first, so they don't step together.
        const step = wave(phase + late) * stride * width * 0.08
        fill(pen, box(width * x - width * 0.09 + step, -height * 0.2, width * 0.2, height * 0.2, 2), dark)
      }
    // On its legs the body is raised by a tenth of the height, which puts the dome's lower edge at
    // the top of the legs. Without legs it sinks to the ground.
    pen.translate(0, spread > 0.2 ? -height * 0.1 : 0)
    pen.rotate((tilt * 0.5 * Math.PI) / 180)
    if (spread > 0.1) {
      // The head slides out and up: its centre is at 0.64 of the width at spread 1 and at 0.43 at
      // 0.3, mostly under the shell.
      const [x, y] = [width * (0.34 + spread * 0.3), -tall * (0.3 + spread * 0.14)]
      fill(pen, circle(width * 0.4, -tall * 0.26, width * 0.2, height * 0.12), dark)
      fill(pen, circle(x, y, width * 0.2, width * 0.18), light(skin, glow * 0.4))
      frontFace(pen, x + width * 0.04, y, {
        width: 2,
        height: 3,
        gap: 2,
        eyes,
        open,
        jaw: 3,
        blush: mix(rose, skin, 0.4),
      })
    }
    const dome: Shape = pen => {
      pen.beginPath()
      pen.moveTo(-width * 0.5, -height * 0.1)
      pen.bezierCurveTo(-width * 0.5, -tall * 1.16, width * 0.44, -tall * 1.16, width * 0.48, -height * 0.1)
      pen.closePath()
    }
    put(pen, dome, shell)
    inside(pen, dome, () => {
      for (const [x, y, size] of [
        [-0.26, 0.62, 0.14],
        [0.02, 0.7, 0.17],
        [0.28, 0.58, 0.12],
        [-0.12, 0.32, 0.14],
        [0.18, 0.3, 0.14],
      ] as const)
        put(
          pen,
          circle(width * x, -tall * y, width * size, width * size * 0.8),
          light(shell, 0.3),
          shade(shell),
        )
    })
    // Covers the dome's straight lower edge, and juts out a little on both sides.
    put(pen, box(-width * 0.54, -height * 0.16, width * 1.08, height * 0.13, 2), paperShade)
  },
})({
  name: 'tortoise',
  // it stands as it runs: paddling
  called: { stand: 'tortoise_move_fast' },
  body: [80, 76],
})
