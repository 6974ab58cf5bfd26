/*
 * Paints a crab's shell with a cat's face in it, from back to front: legs, claws, ears, shell,
 * face. The legs are drawn from the ground before the origin moves, so they stay planted while the
 * rest tilts. Everything after that is measured from a point inside the body. Most heights use the
 * squashed height, so the parts sink together.
 */
import { blush, light, line, paper, rose, shade } from '../kit/palette.ts'
import { circle, fill, inside, polygon, put, type Shape, wave } from '../kit/shapes.ts'
import { kit } from './kits/creature.ts'
import { frontFace } from './kits/face.ts'
import { bite, walk } from './kits/moves.ts'

const shell = '#E07A5A'

/** A cat in the shell of a crab. */
export const catCrab = kit({
  room: [0.34, 0.6],
  moves: { move: walk, attack: bite, up_attack: bite },
  paint(pen, _look, pose, [width, height]) {
    const { squash = 1, tilt = 0, phase = 0, stride = 0, open = 0, eyes = 'open' } = pose
    const tall = height * squash
    for (const side of [-1, 1])
      for (const i of [0, 1, 2]) {
        // Each leg runs a third of a cycle behind its neighbour, so they don't step as one. With
        // `stride` 0 the feet stand still; at width 140 they are then 36.4, 54.6 and 72.8 from the
        // middle.
        const foot = side * width * (0.26 + i * 0.13) + wave(phase + i * 0.33) * stride * 3
        pen.strokeStyle = shade(shell)
        pen.lineWidth = 3
        pen.beginPath()
        pen.moveTo(side * width * (0.2 + i * 0.08), -tall * 0.34)
        pen.lineTo(side * width * (0.28 + i * 0.14), -tall * 0.42)
        // A fixed height, not a part of `tall`: squashing bends the legs but leaves the feet on
        // the ground.
        pen.lineTo(foot, -1)
        pen.stroke()
      }
    // From here on y 0 lies 0.3 of `tall` above the ground, and the body turns about that point by
    // half the tilt.
    pen.translate(0, -tall * 0.3)
    pen.rotate((tilt * 0.5 * Math.PI) / 180)
    for (const side of [-1, 1]) {
      // Each claw moves and turns the pen, so without save and restore the second would start from
      // the first.
      pen.save()
      pen.translate(side * width * 0.46, -tall * 0.5)
      // `side` mirrors the turn, so both claws lean inwards: by 0.3 radians at rest and 0.8 when
      // `open` is 1, apart from the small sway.
      pen.rotate(side * (-0.3 - open * 0.5 + wave(phase) * 0.08))
      put(pen, circle(0, -tall * 0.12, height * 0.2, height * 0.24), shell)
      // The dark wedge is the gap of the claw, 4 wide at its top when closed and 8 when fully
      // open.
      fill(pen, polygon(-2 - open * 2, -tall * 0.44, 0, -tall * 0.14, 2 + open * 2, -tall * 0.44), line)
      pen.restore()
    }
    // Ears come before the shell, which covers their lower edge.
    for (const x of [-0.16, 0.12])
      fill(
        pen,
        polygon(width * x, -tall * 0.6, width * (x + 0.04), -tall * 1.02, width * (x + 0.14), -tall * 0.66),
        shell,
      )
    const dome: Shape = pen => {
      pen.beginPath()
      pen.moveTo(-width * 0.42, 0)
      // The control points lie at 1.04 of `tall`, but the curve itself rises to only 0.78, so the
      // ears, up to 1.02, stand clear of it.
      pen.bezierCurveTo(-width * 0.46, -tall * 1.04, width * 0.46, -tall * 1.04, width * 0.42, 0)
      pen.closePath()
    }
    put(pen, dome, shell)
    inside(pen, dome, () => {
      fill(pen, circle(0, tall * 0.04, width * 0.44, tall * 0.16), shade(shell))
      for (const [x, y, size] of [
        [-0.26, 0.44, 0.05],
        [-0.14, 0.62, 0.035],
        [0.28, 0.5, 0.045],
      ] as const)
        fill(pen, circle(width * x, -tall * y, width * size), light(shell, 0.5))
    })
    // Has the same centre as the face below; move both together.
    fill(pen, circle(width * 0.04, -tall * 0.3, width * 0.17, tall * 0.22), paper)
    frontFace(pen, width * 0.04, -tall * 0.3, {
      width: 2,
      height: 4,
      gap: 4,
      eyes,
      open,
      mouth: 'cat',
      nose: rose,
      blush,
    })
  },
})({ name: 'cat_crab', body: [140, 76] })
