/*
 * Draws a round body with spines all about it and a face in front. One pose drives everything:
 * `open` lengthens the spines and opens the mouth together, `glow` shortens them and lightens the
 * ball. Painting goes from back to front, so the ball hides the roots of the spines. The kit
 * returns a function, which is called at once with name, size and anchor.
 */
import { danger, light, mix, rose, shade } from '../kit/palette.ts'
import { at, circle, fill, inside, polygon, put, radians, wave } from '../kit/shapes.ts'
import { kit } from './kits/creature.ts'
import { frontFace } from './kits/face.ts'
import { burst, float } from './kits/moves.ts'

const colour = '#6C6A88'
/**
 * Spread evenly over the circle, about 25.7 degrees apart; changing the number needs no other
 * change.
 */
const spines = 14

/** A ball of spines. */
export const bristlingBall = kit({
  room: [0.5, 0.5],
  moves: { stand: float, move: float, attack: burst },
  // At width 88 the radius is 35.2. The spines then reach 43.6 at rest, just within half the
  // width, 40.1 at full glow and 83.8 when fully open.
  paint(pen, _look, pose, [width, height]) {
    const { squash = 1, tilt = 0, phase = 0, open = 0, glow = 0, eyes = 'half' } = pose
    const radius = width * 0.4
    // it draws them in before it lets them out
    const length = radius * (1.24 - glow * 0.1 + open * 1.14)
    // Moves the origin to the middle of the body, so that tilt and spines turn about the centre of
    // the ball. It must come before the rotation.
    pen.translate(0, -height / 2)
    pen.rotate(radians(tilt * 0.4))
    for (let i = 0; i < spines; i++)
      at(pen, 0, 0, (i / spines) * 360 + wave(phase) * 2, () =>
        put(pen, polygon(-radius * 0.17, -radius * 0.7, 0, -length, radius * 0.17, -radius * 0.7), danger),
      )
    // What it loses in height it gains in part in width: squash 0.8 gives 1.1 of the radius across
    // and 0.8 upright.
    const ball = circle(0, 0, radius * (1.5 - squash * 0.5), radius * squash)
    const lit = light(colour, glow * 0.3)
    put(pen, ball, lit)
    // Shadow and shine reach past the edge, so they are clipped to the same shape that was just
    // painted.
    inside(pen, ball, () => {
      fill(pen, circle(0, radius * 0.9, radius, radius * 0.56), shade(lit))
      fill(pen, circle(-radius * 0.36, -radius * 0.6, radius * 0.26, radius * 0.12, -0.4), light(lit, 0.5))
    })
    frontFace(pen, radius * 0.1, radius * 0.06, {
      width: 3,
      height: 5,
      gap: 4,
      eyes,
      open,
      jaw: 5,
      blush: mix(rose, lit, 0.3),
    })
  },
})({ name: 'bristle_ball', body: [88, 88], anchor: 'middle' })
