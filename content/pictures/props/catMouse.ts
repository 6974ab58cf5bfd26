/*
 * Draws the props of a game of cat and mouse: coloured strings, doors that stand open or shut, a
 * bell, cheese, the wave of a slammed door and Zozuz with a note. `line` and `door` are factories,
 * so the variants in the exported table differ only in their arguments. Most things stand on the
 * ground with the origin at the foot, but the wave is made with `painted` and drawn around its
 * middle. Zozuz is not drawn afresh but copied from her figure's own sheet.
 */
import { drawMove } from '../figures/body.ts'
import { moveOf } from '../figures/poses.ts'
import { zozuz } from '../figures/zozuz.ts'
import {
  alarm,
  brass,
  danger,
  fade,
  gold,
  ink,
  leaf,
  light,
  paper,
  shade,
  teal,
  water,
  wine,
} from '../kit/palette.ts'
import { box, circle, curve, draw, fill, inside, polygon, put, wave } from '../kit/shapes.ts'
import { painted } from '../shots/kit.ts'
import type { Shots } from '../shots/shot.ts'
import { slab, standing } from './kit.ts'

/** A washing line between two hooks; the pegs tell how long it will hold. */
const line = (colour: string) =>
  standing([196, 30], pen => {
    // The same curve twice: ink 5 wide beneath a colour 3 wide leaves a dark edge of one unit on
    // either side.
    draw(pen, curve(-47, -9, 0, -3, 47, -9), ink, 5)
    draw(pen, curve(-47, -9, 0, -3, 47, -9), colour, 3)
    for (const x of [-47, 47]) put(pen, circle(x, -9, 3), brass)
    for (const x of [-24, 0, 24]) put(pen, box(x - 1.5, -10, 3, 8, 1), paper)
  })

/**
 * The picture of an open door is 168 wide instead of 60, because the leaf swings out to x 40 on
 * one side while the origin must stay in the middle of the frame.
 */
const door = (colour: string, isOpen: boolean, isLoud: boolean) =>
  standing([isOpen ? 168 : 60, 168], pen => {
    for (const x of [-13, 9]) slab(pen, x, -82, 4, 82, '#7E4F3E', 0)
    slab(pen, -14, -84, 28, 5, '#7E4F3E', 1)
    // Shut, the leaf fills the gap between the posts exactly, from -9 to 9. Open, it hangs from
    // the right post at x 12.
    const [x, wide] = isOpen ? [12, 28] : [-9, 18]
    // The open leaf's outer edge is set 5 lower than its hinge side, top and bottom, to make it
    // look turned towards the viewer. Both edges are 78 high.
    const leafOfDoor = isOpen ? polygon(x, -79, x + wide, -74, x + wide, 4, x, -1) : box(x, -79, wide, 79)
    put(pen, leafOfDoor, colour)
    inside(pen, leafOfDoor, () => {
      fill(pen, box(x + 3, -70, wide - 6, 26, 3), shade(colour))
      fill(pen, box(x + 3, -38, wide - 6, 30, 3), shade(colour))
    })
    put(pen, circle(x + wide - 4, -40, 2), gold)
    if (!isLoud) return
    // a horn where others have a knocker
    put(pen, polygon(x + 4, -58, x + 12, -65, x + 12, -51), gold)
    put(pen, circle(x + 4, -58, 2.4), brass)
  })

const bell = standing([60, 112], pen => {
  draw(pen, polygon(0, -55, 0, -28), ink, 2)
  const dome = curve(-13, -6, 0, -52, 13, -6)
  put(pen, dome, gold)
  inside(pen, dome, () => fill(pen, box(4, -40, 12, 40), shade(gold)))
  put(pen, box(-14, -8, 28, 4, 2), brass)
  put(pen, circle(0, -3, 3), brass)
})

const wedge = standing(
  [76, 60],
  (pen, time) => {
    // Lifts everything painted after it, so cheese and holes bob as one piece.
    pen.translate(0, -3 + wave(time) * 1.4)
    const cheese = polygon(-17, -4, 17, -4, 17, -14, -6, -25, -17, -14)
    put(pen, cheese, gold)
    inside(pen, cheese, () => {
      fill(pen, polygon(-17, -14, 17, -14, -6, -26), light(gold, 0.45))
      for (const [x, y, size] of [
        [-8, -8, 3],
        [6, -9, 2.4],
        [11, -6, 1.8],
      ] as const)
        fill(pen, circle(x, y, size), shade(gold))
    })
  },
  { frames: 4, speed: 10 },
)

/** What rolls along a floor when a door has been slammed. */
const slam = painted(
  [64, 250],
  (pen, time) => {
    // Each arc is thinner than the one before, 5, 4 and 3 wide, with a pale core that narrows
    // along with it.
    for (let i = 0; i < 3; i++) {
      const x = -10 + i * 9 + wave(time) * 2
      draw(pen, curve(x - 6, -56, x + 8, 0, x - 6, 56), danger, 5 - i)
      draw(pen, curve(x - 6, -56, x + 8, 0, x - 6, 56), fade(paper, 0.9), 2.4 - i * 0.5)
    }
  },
  { frames: 4, speed: 4, outline: false },
)

/** Zozuz, who has lost her hiding place, with a note in her hand. */
const sulking = standing([150, 190], pen => {
  const { frames } = moveOf('standing')
  const sheet = drawMove(zozuz, moveOf('standing'), 12)
  // The sheet holds the frames of the move side by side in one row, so dividing by their number
  // gives the width of one.
  const [wide, tall] = [sheet.width / frames.length, sheet.height]
  // Copies the first frame only, centred on the origin and with its lower edge 4 below the ground
  // line.
  pen.drawImage(sheet, 0, 0, wide, tall, -wide / 2, 4 - tall, wide, tall)
  draw(pen, polygon(15, -20, 15, -62), '#B97A2E', 3)
  put(pen, box(-6, -88, 42, 24, 3), paper)
  // The bar and the three rings read as 1000.
  fill(pen, box(0, -82, 3, 12), alarm)
  for (const x of [10, 19, 28]) draw(pen, circle(x, -76, 2.8, 5), alarm, 2.4)
})

export const catMouseThings: Shots = {
  string_green: line(leaf),
  string_blue: line(water),
  string_white: line(paper),
  string_red: line(alarm),
  cat_mouse_door1_off: door(teal, false, false),
  cat_mouse_door1_on: door(teal, true, false),
  cat_mouse_door2_off: door(wine, false, true),
  cat_mouse_door2_on: door(wine, true, true),
  floor_bell: bell,
  cheese: wedge,
  door_wave: slam,
  vozi_catch_mouse_hidden_1000: sulking,
}
