/*
 * Paints five rooms under the ground, each a small scene. `buried` wraps the painter, and `vault`
 * builds the room and hands its callback `floor`, the height on which things stand. Places across
 * are fixed pixels; things on the ground are measured upwards from `floor`, while those on the
 * wall or under the ceiling mostly count from the top. What is drawn later lies in front, so the
 * order of the calls is the depth of the scene.
 */
import {
  brass,
  deep,
  gold,
  leaf,
  light,
  line,
  mix,
  paper,
  paperShade,
  regions,
  rose,
  shade,
  skin,
  slate,
  teal,
  wine,
} from '../kit/palette.ts'
import { along, box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { buried, candle, vault } from './digging.ts'
import type { StampPainters } from './draw.ts'
import { awake, mouse, nightcap, sheep } from './smallFolk.ts'
import { bell } from './town.ts'

const earth = regions.purrow.dark
const dark = shade(earth, 2)
const wood = '#A9744F'

/** Below the inn wait the sheep that its guests count. It has been a long night. */
const countedSheep = buried((pen, w, h) => {
  vault(pen, earth, w, h, 24, floor => {
    // the fence, and whose turn it is
    for (const x of [214, 232, 250]) put(pen, box(x, floor - 18, 4, 18, 1), wood)
    for (const y of [-15, -8]) put(pen, box(208, floor + y, 52, 3, 1), wood)
    // In mid-leap: its feet are 22 above the floor and the posts only 18 high.
    sheep(pen, { x: 232, y: floor - 22, tilt: -14 })
    sheep(pen, { x: 178, y: floor })
    sheep(pen, { x: 140, y: floor, cap: rose })
    sheep(pen, { x: 102, y: floor })
    // some have been counted too often
    sheep(pen, { x: 290, y: floor - 26, tilt: 180, turned: true })
    // The plank's upper side is at floor - 13, which is also where the sheep in the cap has its
    // feet. Move one and the other has to follow.
    put(pen, box(24, floor - 13, 46, 4, 1), wood)
    for (const x of [28, 62]) put(pen, box(x, floor - 9, 3, 9), wood)
    sheep(pen, { x: 46, y: floor - 13, cap: teal })
    candle(pen, 82, floor)
    for (let i = 0; i < 4; i++)
      for (let n = 0; n < 4; n++)
        draw(pen, along(104 + i * 20 + n * 4, 42, 104 + i * 20 + n * 4, 50), paperShade, 1.2)
    // Each slanting stroke crosses one group of four, from 3 before its first line to 3 after its
    // last. Four groups of five make twenty sheep so far.
    for (let i = 0; i < 4; i++) draw(pen, along(101 + i * 20, 49, 119 + i * 20, 43), paperShade, 1.2)
  })
})

/** Where the bells hung the wall has stayed clean. */
const ringersCellar = buried((pen, w, h) => {
  vault(pen, earth, w, h, 26, floor => {
    for (let i = 0; i < 8; i++) {
      // From the first to the last, x goes from 30 to 212 and the size shrinks from 0.66 to 0.415.
      // A ninth mark would stand at 238.
      const [x, size] = [30 + i * 26, 0.66 - i * 0.035]
      // The bell's shape has its own origin, so the pen is moved and scaled to it. Without save
      // and restore each mark would be shifted and shrunk on top of the one before, and the nail
      // would shrink with it.
      pen.save()
      pen.translate(x, 54)
      pen.scale(size, size)
      fill(pen, bell, mix(earth, paperShade, 0.3))
      pen.restore()
      fill(pen, box(x - 1, 38, 2, 4), gold)
    }
    // a rope without anything at its upper end, nor at its lower one
    draw(pen, curve(147, 20, 151, 60, 147, 92), paperShade, 3)
    // Three loose strands, all from the rope's end at 92. The mouse hangs on at the same height.
    for (const x of [143, 147, 152]) draw(pen, along(147, 92, x, 99), paperShade, 1.4)
    for (let y = 26; y < 90; y += 6) draw(pen, along(146, y, 151, y + 2), brass, 1.2)
    mouse(pen, { x: 155, y: 92, turned: true, tilt: -30, cap: rose })
    // the ringer, and what he rings now
    put(pen, box(84, floor - 20, 28, 20, 3), wood)
    for (const y of [-16, -6]) fill(pen, box(84, floor + y, 28, 2), slate)
    const coat = deep
    // Thigh, shin and shoe come before the coat, so that its hem hides where the leg begins. The
    // arm and the hand follow after the coat, because they lie across it.
    put(pen, box(104, floor - 22, 18, 8, 3), coat)
    put(pen, box(115, floor - 20, 7, 18, 2), coat)
    put(pen, box(114, floor - 5, 12, 5, 2), wine)
    put(pen, polygon(86, floor - 18, 88, floor - 46, 106, floor - 46, 110, floor - 18), coat)
    draw(pen, curve(98, floor - 40, 100, floor - 22, 116, floor - 26), shade(coat), 5)
    put(pen, circle(118, floor - 27, 3.4), skin)
    put(pen, circle(100, floor - 56, 12, 11), skin)
    awake(pen, 104, floor - 57)
    put(pen, polygon(100, floor - 52, 114, floor - 53, 112, floor - 47, 101, floor - 46), paperShade)
    nightcap(pen, 97, floor - 64, 20, wine)
    put(pen, circle(93, floor - 55, 4.5, 5.5), teal)
    put(pen, box(150, floor - 14, 42, 4, 1), wood)
    for (const x of [154, 184]) put(pen, box(x, floor - 11, 3, 11), wood)
    // Six high from floor - 20, so they end at floor - 14, exactly on the table.
    for (const [x, colour] of [
      [156, paper],
      [166, teal],
      [176, rose],
    ] as const)
      put(pen, box(x, floor - 20, 7, 6, 1), colour)
    candle(pen, 208, floor)
    mouse(pen, { x: 40, y: floor, cap: gold })
    mouse(pen, { x: 62, y: floor, turned: true })
    put(pen, box(47, floor - 6, 8, 5, 1), paper)
  })
})

/** The baker's dough rises at all hours, too. */
const doughCellar = buried((pen, w, h) => {
  vault(pen, earth, w, h, 24, floor => {
    const dough = '#F2DDB4'
    for (const x of [62, 146]) put(pen, box(x, floor - 8, 7, 8), wood)
    // Kept as a shape because it is used twice: once to paint the dough and once to clip the light
    // and shade on it.
    const risen: Shape = pen => {
      pen.beginPath()
      pen.moveTo(52, floor - 14)
      pen.bezierCurveTo(40, floor - 36, 70, floor - 48, 104, floor - 46)
      pen.bezierCurveTo(146, floor - 48, 176, floor - 34, 166, floor - 14)
      // A lobe that hangs outside the trough on the right, down to about floor - 4. The rest of
      // the lower edge may be rough, since the trough is put in front of it later.
      pen.bezierCurveTo(176, floor - 2, 160, floor + 1, 158, floor - 12)
      pen.closePath()
    }
    put(pen, risen, dough)
    // The shade is an ellipse from 50 to 170, wider than the dough in places; the clip trims it.
    inside(pen, risen, () => {
      draw(pen, curve(62, floor - 28, 76, floor - 40, 96, floor - 41), paper, 4)
      fill(pen, circle(110, floor - 8, 60, 9), shade(dough))
    })
    for (const x of [94, 124]) {
      put(pen, circle(x, floor - 33, 4, 4.6), paper)
      fill(pen, box(x, floor - 34, 2, 3), line)
    }
    put(pen, circle(109, floor - 23, 5, 3.4), wine)
    nightcap(pen, 88, floor - 44, 18, teal)
    put(pen, polygon(50, floor - 16, 164, floor - 16, 156, floor - 5, 58, floor - 5), wood)
    mouse(pen, { x: 26, y: floor, tilt: 8 })
    draw(pen, along(36, floor - 12, 52, floor - 26), paperShade, 5)
    // Shorter and thicker than the pale stroke below it, which sticks out at both ends as handles.
    draw(pen, along(40, floor - 16, 49, floor - 23), wood, 6)
    put(pen, box(186, floor - 18, 20, 18, 5), paperShade)
    put(pen, box(190, floor - 23, 12, 6, 2), paperShade)
    // Stands on the lid, whose upper side is at floor - 23.
    mouse(pen, { x: 196, y: floor - 23, turned: true, cap: wine }, paper)
  })
})

/** Prices are written below the shop. They are all for you. */
const shopCellar = buried((pen, w, h) => {
  vault(pen, earth, w, h, 24, floor => {
    const jars = [rose, teal, gold, leaf, wine, paperShade]
    for (const [row, y] of [48, floor - 18].entries()) {
      // Five jars above and four below, the lower row moved 4 to the right.
      for (let i = 0; i < 5 - row; i++) {
        // The upper row takes colours 0, 2, 4, 0, 2 and the lower one 3, 5, 1, 3, so no colour
        // turns up in both. The 6 is the length of `jars` and must change with it; if it were
        // larger, the index could miss.
        const [x, colour] = [30 + i * 17 + row * 4, jars[(i * 2 + row * 3) % 6]!]
        put(pen, box(x, y - 14, 12, 14, 3), colour)
        fill(pen, box(x + 2, y - 12, 2, 8, 1), light(colour, 0.5))
        put(pen, box(x + 1, y - 17, 10, 4, 1), wood)
        fill(pen, box(x + 5, y - 7, 6, 5), paper)
      }
      // Jars end at `y`, where the board begins. One board serves the whole row, so it stands
      // outside the inner loop.
      put(pen, box(24, y, 96, 4, 1), wood)
    }
    // somebody sits in a barrel
    put(pen, box(132, floor - 32, 30, 32, 7), wood)
    for (const y of [-25, -8]) fill(pen, box(132, floor + y, 30, 3), slate)
    put(pen, box(138, floor - 20, 18, 9, 4), line)
    for (const x of [143, 150]) fill(pen, circle(x, floor - 16, 1.8, 2.4), gold)
    mouse(pen, { x: 196, y: floor, turned: true })
    put(pen, polygon(172, floor, 174, floor - 16, 186, floor - 16, 186, floor), wood)
    put(pen, polygon(170, floor - 16, 188, floor - 22, 189, floor - 18, 172, floor - 12), paper)
    draw(pen, along(184, floor - 20, 190, floor - 30), wine, 1.6)
    candle(pen, 212, floor)
  })
})

/** Granny's scarf has grown through the floor. Somebody goes on with it from below. */
const scarfCellar = buried((pen, w, h) => {
  vault(pen, earth, w, h, 24, floor => {
    const scarf = [wine, rose, paper, teal]
    const stripes = (points: readonly (readonly [number, number])[]) =>
      points.slice(1).forEach(([x, y], i) => {
        // The dark stroke is 2 wider than the coloured one above it, which leaves an edge of 1 on
        // each side. `slice(1)` moves the index by one, so `points[i]` is the point before (x, y).
        draw(pen, along(...points[i]!, x, y), line, 12)
        draw(pen, along(...points[i]!, x, y), scarf[i % 4]!, 10)
      })
    for (const x of [40, 74]) {
      put(pen, box(x, floor - 30, 28, 30, 7), wood)
      for (const y of [-24, -8]) fill(pen, box(x, floor + y, 28, 3), slate)
      for (const dx of [7, 15, 22]) {
        put(pen, polygon(x + dx, floor - 30, x + dx - 4, floor - 42, x + dx + 4, floor - 42), deep)
        fill(pen, polygon(x + dx, floor - 38, x + dx - 2, floor - 42, x + dx + 2, floor - 42), dark)
      }
    }
    // Nine points make eight stripes, each colour twice. The first four points count from the
    // ceiling and the others from the floor, so in a higher room the fifth stripe grows longer.
    stripes([
      [128, 20],
      [130, 34],
      [134, 46],
      [132, 58],
      [124, floor - 12],
      [134, floor - 6],
      [148, floor - 6],
      [162, floor - 8],
      [176, floor - 14],
    ])
    mouse(pen, { x: 202, y: floor, turned: true, cap: gold })
    // Both needles run from the mouse to the scarf's last point, at 176 and floor - 14.
    draw(pen, along(172, floor - 22, 194, floor - 10), paperShade, 1.8)
    draw(pen, along(174, floor - 6, 194, floor - 14), paperShade, 1.8)
    put(pen, circle(224, floor - 8, 8), rose)
    for (const dx of [-3, 1])
      draw(pen, curve(220 + dx, floor - 13, 226 + dx, floor - 8, 222 + dx, floor - 2), wine, 1)
    draw(pen, curve(204, floor - 1, 212, floor, 218, floor - 3), rose, 1.4)
    put(pen, circle(250, floor - 7, 7), teal)
    mouse(pen, { x: 250, y: floor - 14 })
    candle(pen, 158, 56)
    // The little shelf begins at 56, where the candle above it ends.
    put(pen, box(148, 56, 24, 3, 1), wood)
  })
})

export const cellarPainters: StampPainters = {
  countedSheep,
  ringersCellar,
  doughCellar,
  shopCellar,
  scarfCellar,
}
