import type { Pen } from '../kit/canvas.ts'
import { alarm, deep, fade, gold, ink, leaf, light, lilac, paper, rose, teal, water } from '../kit/palette.ts'
import { type Look, type Looks, sized } from './look.ts'
import { arrow, ears, plate, type State, triangle, trough } from './shapes.ts'

const disc = (pen: Pen, width: number, height: number, inset: number) => {
  pen.beginPath()
  pen.arc(width / 2, height / 2, Math.min(width, height) / 2 - inset, 0, 7)
}

/** The ink edge is seen on bright ground, the paper ring on dark. */
const glass =
  (filling: string, ring = paper): Look =>
  (pen, width, height) => {
    pen.fillStyle = filling
    disc(pen, width, height, 4)
    pen.fill()
    for (const [inset, thickness, colour] of [
      [4, 5, ink],
      [8.5, 4, ring],
    ] as const) {
      pen.strokeStyle = colour
      pen.lineWidth = thickness
      disc(pen, width, height, inset)
      pen.stroke()
    }
  }

/** The knob of the stick, with a sign for each way. */
const knob: Look = (pen, width, height) => {
  const size = 124
  pen.save()
  pen.translate((width - size) / 2, (height - size) / 2)
  glass(rose)(pen, size, size)
  pen.restore()
  for (const degrees of [0, 90, 180, 270]) {
    const angle = (degrees * Math.PI) / 180
    const [x, y] = [width / 2 + Math.cos(angle) * 34, height / 2 + Math.sin(angle) * 34]
    arrow(pen, x, y, 15, degrees, paper)
  }
}

/** What the special move still lacks. */
const shade: Look = (pen, width, height) => {
  pen.fillStyle = fade(ink, 0.5)
  disc(pen, width, height, 10)
  pen.fill()
}

/** Runs around the button, brighter toward its head. */
const spark: Look = (pen, width, height) => {
  const pieces = 24
  pen.lineCap = 'round'
  for (let i = 0; i < pieces; i++) {
    pen.strokeStyle = fade(light(teal, 0.5), (i / pieces) ** 2)
    pen.lineWidth = 3 + (i / pieces) * 6
    pen.beginPath()
    pen.arc(width / 2, height / 2, Math.min(width, height) / 2 - 9, i * 0.07, i * 0.07 + 0.05)
    pen.stroke()
  }
}

/** Three lines, and room for a word. */
const menu =
  (state: State): Look =>
  (pen, width, height) => {
    plate(pen, 0, 0, width, height, state, 16)
    for (const y of [-8, 0, 8]) {
      pen.fillStyle = ink
      pen.beginPath()
      pen.roundRect(16, height / 2 - 4 + y, 22, 4, 2)
      pen.fill()
    }
  }

const eared: Look = (pen, width, height) => {
  ears(pen, 0, 14, width, 11)
  plate(pen, 0, 12, width, height - 24, 'chosen', 18)
}

const asleep: Look = (pen, width, height) => {
  pen.lineJoin = 'round'
  for (const [x, y, size] of [
    [0.3, 0.68, 20],
    [0.52, 0.5, 26],
    [0.78, 0.3, 32],
  ] as const)
    for (const [thickness, colour] of [
      [size * 0.5, ink],
      [size * 0.24, lilac],
    ] as const) {
      pen.strokeStyle = colour
      pen.lineWidth = thickness
      pen.beginPath()
      const [left, top] = [width * x - size / 2, height * y - size / 2]
      pen.moveTo(left, top)
      pen.lineTo(left + size, top)
      pen.lineTo(left, top + size)
      pen.lineTo(left + size, top + size)
      pen.stroke()
    }
}

/** A battery with a cat's ears. */
const battery: Look = (pen, width, height) => {
  ears(pen, 1, 9, width - 2, 7)
  trough(pen, 0, 7, width, height - 7)
}

/** Lit above, and a gap between one cell and the next. */
const cell =
  (colour: string): Look =>
  (pen, width, height) => {
    pen.fillStyle = colour
    pen.fillRect(0, 2, width - 1, height - 2)
    pen.fillStyle = light(colour, 0.5)
    pen.fillRect(0, 2, width - 1, 4)
  }

const bolt: Look = (pen, width, height) => {
  triangle(
    pen,
    width * 0.7,
    1,
    1,
    height * 0.56,
    width * 0.46,
    height * 0.56,
    width * 0.3,
    height - 1,
    width - 1,
    height * 0.42,
    width * 0.54,
    height * 0.42,
  )
  pen.lineJoin = 'round'
  pen.strokeStyle = ink
  pen.lineWidth = 2
  pen.stroke()
  pen.fillStyle = paper
  pen.fill()
}

/** What thumbs play with; their signs are icons. */
export const touchLooks: Looks = {
  screen_button_unpressed: sized(160, 160, glass(fade(paper, 0.6))),
  screen_button_pressed: sized(160, 160, glass(fade(rose, 0.85))),
  screen_button_unpressed2: sized(160, 160, glass(fade(light(teal, 0.5), 0.75), light(teal, 0.6))),
  screen_button_pressed2: sized(160, 160, glass(fade(teal, 0.9))),
  screen_button_progress: sized(160, 160, shade),
  screen_button_energy: sized(160, 160, spark),
  joystick: sized(282, 282, knob),
  joystick_pressed: sized(282, 282, glass(fade(deep, 0.25), fade(paper, 0.8))),
  joystick_unpressed: sized(282, 282, glass(fade(deep, 0.25), fade(paper, 0.8))),
  menu_unpressed: sized(132, 46, menu('plain')),
  menu_pressed: sized(132, 46, menu('chosen')),
  screen_button_config_selected: sized(200, 76, eared),
  screen_button_config_unselected: sized(200, 76, (pen, width, height) =>
    plate(pen, 0, 12, width, height - 24, 'plain', 18),
  ),
  zzz: sized(96, 96, asleep),
  battery_background: sized(58, 32, battery),
  battery_energy_red: sized(5, 16, cell(alarm)),
  battery_energy_yellow: sized(5, 16, cell(gold)),
  battery_energy_blue: sized(5, 16, cell(water)),
  battery_energy_green: sized(5, 16, cell(leaf)),
  battery_charging: sized(12, 18, bolt),
}
