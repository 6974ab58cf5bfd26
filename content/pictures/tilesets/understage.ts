/*
 * Paints five small scenes below the ground. Each is a callback given to `room`, where `buried`
 * supplies pen and size and `vault` hands back the height of the floor, from which standing things
 * are mostly measured upwards. Nothing is sorted by depth: what is painted later covers what came
 * before, so the order of the lines matters. The finished painters leave together in one table,
 * keyed by the names of their constants.
 */
import type { Pen } from '../kit/canvas.ts'
import {
  brass,
  deep,
  gold,
  light,
  lilac,
  line,
  paper,
  paperShade,
  regions,
  rose,
  shade,
  slate,
  stone,
  teal,
  wine,
} from '../kit/palette.ts'
import { along, at, box, circle, curve, draw, fill, letterZ, polygon, put } from '../kit/shapes.ts'
import { buried, candle, vault } from './digging.ts'
import type { StampPainters } from './draw.ts'
import { awake, mole, mouse } from './smallFolk.ts'

const earth = regions.hall.dark
const wood = '#A9744F'

/**
 * The floor is known only inside the callback of `vault`, so a scene is painted from there. Width
 * comes last, and a scene that measures from the left alone can leave it out.
 */
const room = (paint: (pen: Pen, floor: number, w: number) => void) =>
  buried((pen, w, h) => vault(pen, earth, w, h, 22, floor => paint(pen, floor, w)))

const stand = (pen: Pen, x: number, floor: number) => {
  draw(pen, along(x, floor, x, floor - 14), slate, 1.6)
  put(pen, polygon(x - 6, floor - 21, x + 5, floor - 19, x + 4, floor - 11, x - 7, floor - 13), paper)
}

/** Everybody upstairs fights to their music. */
const orchestra = room((pen, floor, w) => {
  // conductor
  put(pen, box(128, floor - 8, 26, 8, 2), wood)
  // The feet are at floor - 8, the top of the box, which is 8 high: change both together.
  mouse(pen, { x: 140, y: floor - 8, turned: true })
  draw(pen, along(134, floor - 18, 122, floor - 32), paper, 1.6)
  // double bass
  put(pen, circle(34, floor - 12, 11, 12), wood)
  put(pen, circle(34, floor - 27, 8, 8), wood)
  draw(pen, along(34, floor - 14, 34, floor - 50), shade(wood, 2), 3)
  put(pen, circle(34, floor - 51, 3), wood)
  mouse(pen, { x: 54, y: floor, turned: true, cap: teal })
  draw(pen, along(22, floor - 16, 50, floor - 11), paperShade, 1.6)
  // fiddles
  for (const [x, cap] of [
    [84, rose],
    [110, undefined],
  ] as const) {
    mouse(pen, { x, y: floor, cap })
    // Inside the callback the fiddle's middle is (0, 0), so body and neck turn as one. For x = 84
    // that middle lies at 93, floor - 11.
    at(pen, x + 9, floor - 11, -20, () => {
      put(pen, circle(0, 0, 4.6, 3), wine)
      draw(pen, along(4, 0, 12, 0), wood, 1.8)
    })
    draw(pen, along(x + 6, floor - 18, x + 15, floor - 6), paperShade, 1.2)
  }
  stand(pen, 172, floor)
  mouse(pen, { x: 190, y: floor, turned: true, cap: gold })
  put(pen, polygon(184, floor - 14, 170, floor - 34, 186, floor - 36), brass)
  // drum
  put(pen, circle(222, floor - 16, 16), wine)
  put(pen, circle(222, floor - 16, 12), paperShade)
  mouse(pen, { x: 250, y: floor, turned: true })
  draw(pen, along(243, floor - 10, 230, floor - 20), wood, 1.8)
  put(pen, circle(229, floor - 21, 2.6), paper)
  candle(pen, w - 22, floor)
})

/** Whoever loses goes down here, and is driven up again. */
const trapDoor = room((pen, floor, w) => {
  for (const [x, y, size] of [
    [42, floor - 22, 18],
    [70, floor - 12, 11],
  ] as const) {
    // Eight teeth, one every 45 degrees; stopping short of 360 keeps the first from being painted
    // twice. Each starts 3 inside the rim and ends 4 outside it, and the disc painted afterwards
    // covers the inner part. On the wheel of 18 they reach 22, just down to the floor.
    for (let turn = 0; turn < 360; turn += 45)
      at(pen, x, y, turn, () => put(pen, box(size - 3, -3, 7, 6, 1), brass))
    put(pen, circle(x, y, size), brass)
    put(pen, circle(x, y, size * 0.4), slate)
  }
  mole(pen, { x: 104, y: floor, turned: true })
  draw(pen, curve(98, floor - 16, 86, floor - 12, 78, floor - 16), rose, 3.4)
  // The ropes end at floor - 12, which is 2 below the top of the platform, so the platform has to
  // be painted after them to cover their ends.
  for (const x of [w - 56, w - 22]) draw(pen, along(x, 18, x, floor - 12), paperShade, 1.8)
  put(pen, box(w - 62, floor - 14, 46, 6, 2), wood)
  mouse(pen, { x: w - 40, y: floor - 14, turned: true, cap: rose })
})

/** Thunder, moon and waves wait for their evening. */
const props = room((pen, floor, w) => {
  // moon, with the string that it hangs from
  draw(pen, along(46, 20, 46, 36), paperShade, 1.4)
  put(pen, circle(46, 50, 15), gold)
  // The crescent is covered, not cut: a dark disc of 13, shifted 7 right and 5 up, hides part of
  // the gold one of 15.
  fill(pen, circle(53, 45, 13), shade(earth, 2))
  // waves
  for (const [i, colour] of [deep, teal].entries())
    put(
      pen,
      polygon(
        ...Array.from({ length: 15 }, (_, n) => [
          70 + n * 4 + i * 8,
          floor - 18 + i * 8 - (n % 4 === 2 ? 6 : n % 2 ? 3 : 0),
        ]),
        [126 + i * 8, floor],
        [70 + i * 8, floor],
      ),
      colour,
    )
  // thunder
  put(pen, box(146, 34, 26, floor - 44, 2), stone)
  draw(pen, curve(152, 38, 156, 50, 151, floor - 16), light(stone, 0.5), 2)
  mouse(pen, { x: 186, y: floor, turned: true })
  draw(pen, curve(181, floor - 10, 176, floor - 14, 171, floor - 14), '#A99AA2', 2.6)
  put(
    pen,
    polygon(
      [w - 34, floor - 42],
      [w - 24, floor - 42],
      [w - 29, floor - 30],
      [w - 20, floor - 30],
      [w - 36, floor - 8],
      [w - 31, floor - 24],
      [w - 39, floor - 24],
    ),
    gold,
  )
})

/** Here one is made up to look awake. */
const dressingRoom = room((pen, floor) => {
  put(pen, box(24, 38, 42, floor - 56, 4), brass)
  fill(pen, box(28, 42, 34, floor - 64), light(teal, 0.5))
  for (const y of [42, 52, 62]) for (const x of [24, 66]) put(pen, circle(x, y, 2.6), paper, brass)
  put(pen, box(18, floor - 16, 56, 4, 1), wood)
  for (const x of [22, 68]) put(pen, box(x, floor - 13, 3, 13), wood)
  for (const [x, colour] of [
    [28, rose],
    [37, wine],
    [46, lilac],
  ] as const)
    put(pen, box(x, floor - 22, 6, 6, 1), colour)
  put(pen, box(84, floor - 8, 16, 8, 2), wine)
  mouse(pen, { x: 92, y: floor - 8, turned: true })
  // costumes
  draw(pen, along(124, 38, 214, 38), brass, 2)
  for (const x of [126, 212]) draw(pen, along(x, 38, x, floor), brass, 2)
  for (const [i, colour] of [paper, deep, rose, teal, wine].entries()) {
    // Steps of 15 leave 1 between hems that are 14 wide. The third costume hangs at 168 and spans
    // 161 to 175, right above the feet at 166 and 172.
    const x = 138 + i * 15
    draw(pen, along(x, 38, x, 43), slate, 1.4)
    put(pen, polygon(x - 4, 43, x + 4, 43, x + 7, floor - 12, x - 7, floor - 12), colour)
  }
  // somebody has hidden among them, and nods off at last
  for (const x of [166, 172]) put(pen, circle(x, floor - 2, 4, 3), '#A99AA2')
  draw(pen, letterZ(188, floor - 8, 6), paper, 1.4)
})

/** The box office. A worm would like the whole front row. */
const tickets = room((pen, floor) => {
  put(pen, box(18, 32, 46, floor - 32, 3), wine)
  put(pen, box(24, 40, 34, 20, 8), line)
  mouse(pen, { x: 40, y: 66, cap: gold })
  put(pen, box(16, 60, 50, 5, 2), wood)
  put(pen, box(22, 66, 38, 8, 1), paper)
  draw(pen, along(26, 70, 56, 70), wine, 1.4)
  const worm = '#E08C8C'
  // The dark pass follows both curves before the coloured one starts. That leaves (9 - 7) / 2 = 1
  // of dark on either side, and no dark line across the body where the curves meet at 100, floor -
  // 4.
  for (const [colour, thick] of [
    [line, 9],
    [worm, 7],
  ] as const) {
    draw(pen, curve(84, floor - 26, 82, floor - 2, 100, floor - 4), colour, thick)
    draw(pen, curve(100, floor - 4, 130, floor - 12, 168, floor - 4), colour, thick)
  }
  awake(pen, 82, floor - 26)
})

export const understagePainters: StampPainters = { orchestra, trapDoor, props, dressingRoom, tickets }
