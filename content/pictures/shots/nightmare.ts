/*
 * Paints forks, a pan, a bomb, a magnet and the magnet's field, and keeps them by name in one
 * table of shots. `standing` and `painted` are given a size and a paint function, while the bomb
 * is written out as a whole shot so that one function gives both of its states. All movement comes
 * from the `time` handed to a paint function; nothing is remembered from one frame to the next.
 */
import type { Pen } from '../kit/canvas.ts'
import { danger, light, lilac, mix, paper, shade, stone } from '../kit/palette.ts'
import { box, circle, curve, draw, fill, polygon, put, type Shape, wave } from '../kit/shapes.ts'
import { face, standing } from '../props/kit.ts'
import { painted } from './kit.ts'
import type { Shot, Shots } from './shot.ts'

const iron = '#1C1533'
const silver = light(stone, 0.35)

/** A fork as tall as a tile. `x` is where its handle is. */
function fork(pen: Pen, x: number, turn: number): void {
  pen.save()
  pen.translate(x, 0)
  // Turned about the foot of the handle, so the points swing furthest: at 0.1 the top, 48 up, goes
  // about 4.8 to the right.
  pen.rotate(turn)
  const head: Shape = pen => {
    pen.beginPath()
    pen.moveTo(-2.4, 2)
    pen.bezierCurveTo(-3, -14, -10, -12, -10, -24)
    for (const tine of [-10, -4.6, 0.8, 6.2]) {
      pen.lineTo(tine, -40)
      pen.lineTo(tine + 1.9, -48)
      pen.lineTo(tine + 3.8, -40)
      // Tines start 5.4 apart and are 3.8 wide, so the one at -10 ends at -6.2 and the gap runs to
      // -4.6. The last, from 6.2, ends at 10, where the shoulder goes on without a gap.
      if (tine < 6) {
        pen.lineTo(tine + 3.8, -27)
        pen.lineTo(tine + 5.4, -27)
      }
    }
    pen.lineTo(10, -24)
    pen.bezierCurveTo(10, -12, 3, -14, 2.4, 2)
    pen.closePath()
  }
  put(pen, head, silver)
  fill(pen, polygon(6.4, -38, 9, -38, 9, -22, 3, -12, 6, -22), shade(stone))
  for (const tine of [-10, -4.6, 0.8, 6.2])
    fill(pen, polygon(tine + 0.4, -40, tine + 1.9, -48, tine + 3.4, -40), danger)
  pen.restore()
}

/** Its eyes are shut as long as something holds it. */
const dreamtBomb = (isHeld: boolean): Shot => ({
  size: [48, 54],
  frames: 4,
  speed: 6,
  anchorY: 1,
  largest: 4,
  // `anchorY` puts the shot's place at the lower edge of the frame, but the origin here is still
  // the middle.
  paint(pen, time) {
    draw(pen, curve(2, -8, 4, -13, 9, -11), '#8C6A9E', 1.8)
    fill(pen, circle(9.4, -10.6, 2.2 + wave(time) * 0.5), danger)
    put(pen, circle(0, 2, 9.6), '#4A2A62')
    fill(pen, circle(-3.4, -2.6, 2.4, 1.6, -0.7), light(lilac, 0.5))
    for (const x of [-3.2, 3.2])
      if (isHeld) fill(pen, box(x - 1.6, 3, 3.2, 1), paper)
      else {
        fill(pen, circle(x, 2.6, 2.6), iron)
        fill(pen, circle(x + 0.4, 2.8, 1), danger)
      }
  },
})

/** What Zozuz throws in her nightmare. */
export const nightmaresThings: Shots = {
  nightmare_spike: standing([204, 104], pen => {
    for (const [x, turn] of [
      [-36, -0.1],
      [36, 0.1],
      [-13, -0.03],
      [12, 0.04],
    ] as const)
      fork(pen, x, turn)
  }),
  // one of the two pans that are her eyes
  nightmare_pan: painted([96, 96], pen => {
    put(pen, box(-2.4, 3, 4.8, 17, 2), '#8C6A9E')
    fill(pen, circle(0, -8.5, 15), danger)
    put(pen, circle(0, -8.5, 13), iron)
    fill(pen, circle(0, -8.5, 10), mix(iron, '#6C5C9E', 0.45))
    fill(pen, circle(1.4, -7.6, 3.4, 4), danger)
  }),
  vozi_nightmare_bomb: dreamtBomb(false),
  vozi_nightmare_bomb_stagger: dreamtBomb(true),
  nightmare_magnet: painted(
    [92, 92],
    (pen, time) => {
      // Not undone here, so the shoe, its ends and the face all swing together.
      pen.rotate(wave(time) * 0.08)
      const shoe: Shape = pen => {
        pen.beginPath()
        pen.moveTo(-17, 17)
        pen.lineTo(-17, -2)
        pen.bezierCurveTo(-17, -23, 17, -23, 17, -2)
        pen.lineTo(17, 17)
        pen.lineTo(7, 17)
        pen.lineTo(7, -1)
        pen.bezierCurveTo(7, -9, -7, -9, -7, -1)
        pen.lineTo(-7, 17)
        pen.closePath()
      }
      put(pen, shoe, '#D34F7A')
      draw(pen, curve(-12, 6, -14, -12, -2, -15), light('#D34F7A', 0.5), 2)
      for (const x of [-17, 7]) put(pen, box(x, 9, 10, 8), paper)
      face(pen, 0, -11, 5, 'asleep')
    },
    { frames: 6, speed: 9 },
  ),
  // one sees who is in it
  nightmare_magnet_field: painted(
    [284, 284],
    (pen, time) => {
      for (let i = 0; i < 4; i++) {
        // Falls from 1 towards 0, so the rings close in from 68 to 8. They are a quarter apart:
        // 68, 53, 38 and 23 at time 0, and again at 0.25, which hides the seam of the loop.
        const share = 1 - ((time + i / 4) % 1)
        draw(pen, circle(0, 0, 8 + share * 60), mix(lilac, paper, 0.8 - share * 0.5), 1.6)
      }
      draw(pen, circle(0, 0, 69), paper, 2.4)
      for (let i = 0; i < 8; i++) {
        // Over one loop a dot moves an eighth of the way round, to where its neighbour began.
        const turn = (i + time) * (Math.PI / 4)
        fill(pen, circle(Math.cos(turn) * 69, Math.sin(turn) * 69, 2.6), '#D34F7A')
      }
    },
    { frames: 8, speed: 4, outline: false },
  ),
}
