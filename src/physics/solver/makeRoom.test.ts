/*
 * Changes the shapes of bodies between steps and checks where they end up. Each test lays out a
 * yard and runs at least one step before the change, because the first step only records a shape
 * and later changes are measured against that record. The last test asks for the answer directly,
 * without another step.
 */
import { expect, it } from 'vitest'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { beginYard, block, box, drive, layGround, plank } from '../testing/yard.ts'

type Change = (body: Game_CharacterBase) => void

const grow = (l: number, t: number, r: number, b: number) => (body: Game_CharacterBase) =>
  body.setHitRect({ l, t, r, b })
const points = [
  { x: -20, y: -40 },
  { x: 60, y: 0 },
  { x: -20, y: 40 },
]

/** Between a wall that begins at 400 and the floor at 500, below a ceiling at 380. */
const corner = () => [block(0, 500, 900, 600), block(400, 0, 500, 500), block(0, 300, 400, 380)]

// The box of a polygon ends a pixel past its last points, so it stands at 400 - 61 = 339 and 500 -
// 41 = 459.
it.each<[string, number, Change, [x: number, y: number, height: number]]>([
  ['grows into the wall', 370, grow(20, 80, 50, 0), [350, 500, 80]],
  ['grows into the floor', 300, grow(20, 80, 20, 30), [380, 470, 110]],
  ['becomes a polygon', 380, body => body.setVertices(points), [339, 459, 81]],
  ['turns its long side to the wall', 390, body => body.setMirrorLR(false), [370, 500, 80]],
  ['grows higher than its place', 300, grow(20, 150, 20, 0), [380, 500, 80]],
])('who %s stays out of it, and has its old size where there is no room', (name, x, change, expected) => {
  const run = beginYard()
  layGround(...corner())
  const body = box(x, 500)
  // Mirrored, it reaches 10 pixels to the right and touches the wall from 390; turned back it
  // reaches 30, which leaves 370.
  if (name.startsWith('turns')) {
    grow(10, 80, 30, 0)(body)
    body.setMirrorLR(true)
  }
  run.steps(2)
  change(body)
  // The place is read before the drive, which would close any gap to the wall and hide a move that
  // went too far.
  run.step()
  // beside the wall, and no further from it
  if (name === 'grows into the wall') expect(body.px).toBe(expected[0])
  drive(body, 5)
  run.steps(40)
  expect([body.px, body.py, body.hitOffsetT() + body.hitOffsetB()]).toEqual(expected)
})

it('who grows on a plank or a lift stays on it', () => {
  const run = beginYard()
  layGround(plank(0, 500, 200))
  const lift = drive(box(300, 500, { fix: true }), 0, -1)
  const bodies = [box(100, 500), box(300, 420)]
  run.steps(2)
  // The box now reaches 30 pixels below its anchor, so the anchor must rise by 30 for the feet to
  // stay on top.
  for (const body of bodies) grow(20, 80, 20, 30)(body)
  run.steps(40)
  expect(bodies.map(({ py }) => py)).toEqual([470, lift.py - 110])
})

it('tells who asks whether there is room in place, and changes nothing where there is none', () => {
  const run = beginYard()
  layGround(...corner())
  const body = box(300, 500)
  run.step()
  // Floor and ceiling are 120 pixels apart: 110 fits, 130 doesn't, and the second try must leave
  // the 110 of the first.
  const heights = [110, 130].map(height => [
    body.reshape(() => grow(20, height, 20, 0)(body)),
    body.hitOffsetT(),
  ])
  expect(heights).toEqual([
    [true, 110],
    [false, 110],
  ])
})
