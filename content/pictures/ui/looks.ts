import type { Pen } from '../kit/canvas.ts'
import {
  alarm,
  blush,
  danger,
  fade,
  gold,
  ink,
  leaf,
  light,
  lilac,
  mix,
  night,
  paper,
  paperShade,
  rose,
  shade,
  slate,
  teal,
  water,
  wine,
} from '../kit/palette.ts'
import { frontendLooks } from './frontend.ts'
import { iceBlock } from './iceBlock.ts'
import { type Look, type Looks, sized } from './look.ts'
import { mapLooks } from './maps.ts'
import { messageLooks, paw } from './message.ts'
import { selectionLooks } from './selection.ts'
import {
  arrow,
  catHead,
  ears,
  filling,
  fishMark,
  type Mood,
  plate,
  type State,
  star,
  trough,
} from './shapes.ts'
import { shopLooks } from './shop.ts'
import { touchLooks } from './touch.ts'

const sheetOfPaper =
  (state: State = 'plain', round = 10): Look =>
  (pen, width, height) =>
    plate(pen, 0, 0, width, height, state, round)

/** Somebody has run along its left end, beside the words. */
const pawedPaper: Look = (pen, width, height) => {
  sheetOfPaper('plain', 14)(pen, width, height)
  pen.fillStyle = rose
  for (let step = 0; step < 3; step++)
    paw(pen, 34 + (step % 2) * 18, height / 2 + 24 - step * 24, 11, step % 2 ? 20 : 8)
}
/** A cat looks over the upper edge. */
const newsOf =
  (fur: string): Look =>
  (pen, width, height) => {
    const top = 46
    catHead(pen, 66, top - 8, 56, fur)
    pen.translate(0, top)
    pawedPaper(pen, width, height - top)
  }
/** Dark where a pale title lies over its upper edge. */
const underTitle: Look = (pen, width, height) => {
  sheetOfPaper()(pen, width, height)
  pen.fillStyle = wine
  pen.beginPath()
  pen.roundRect(3, 3, width - 6, 14, [7, 7, 0, 0])
  pen.fill()
}
/** Chosen: rose, with ears; the ears need room above. */
const eared: Look = (pen, width, height) => {
  const size = Math.min(14, height * 0.2)
  ears(pen, 0, size * 1.3, width, size)
  plate(pen, 0, size * 1.2, width, height - size * 1.2, 'chosen')
}
const besideEared: Look = (pen, width, height) => {
  const size = Math.min(14, height * 0.2)
  plate(pen, 0, size * 1.2, width, height - size * 1.2)
}
/** Under what is chosen: numbers that lie over its edge can be read. */
const cushion: Look = (pen, width, height) => {
  const [x, y, side] = [width / 2 - 25, height / 2 - 27, 52]
  ears(pen, x, y, side, 11)
  pen.fillStyle = rose
  pen.strokeStyle = light(rose, 0.6)
  pen.lineWidth = 2
  pen.beginPath()
  pen.roundRect(x, y, side, side, 10)
  pen.fill()
  pen.stroke()
}
const lock: Look = (pen, width, height) => {
  plate(pen, 0, 0, width, height, 'locked')
  pen.strokeStyle = shade(paperShade)
  pen.lineWidth = 4
  pen.beginPath()
  pen.arc(width / 2, height / 2 - 8, 22, 0.3, Math.PI - 0.3)
  pen.stroke()
  for (const turn of [0.7, 1.2, 1.57, 1.94, 2.44]) {
    pen.beginPath()
    pen.moveTo(width / 2 + Math.cos(turn) * 24, height / 2 - 8 + Math.sin(turn) * 24)
    pen.lineTo(width / 2 + Math.cos(turn) * 32, height / 2 - 8 + Math.sin(turn) * 32)
    pen.stroke()
  }
}
/** Three pieces make a button of any length: this is one of them. */
const buttonPart =
  (part: 'left' | 'inner' | 'right', state: State): Look =>
  (pen, width, height) => {
    pen.save()
    pen.beginPath()
    pen.rect(0, 0, width, height)
    pen.clip()
    const from = part === 'left' ? 0 : -60
    const to = part === 'right' ? width : width + 60
    plate(pen, from, 0, to - from, height, state, 18)
    pen.restore()
  }
const tag =
  (part: 'edge' | 'inner' | 'whole'): Look =>
  (pen, width, height) => {
    pen.save()
    pen.beginPath()
    pen.rect(0, 0, width, height)
    pen.clip()
    plate(
      pen,
      part === 'inner' ? -60 : 0,
      0,
      part === 'whole' ? width : width + 120,
      height,
      'plain',
      height / 2,
    )
    pen.restore()
  }
const cat =
  (fur: string, mood: Mood = 'awake'): Look =>
  (pen, width, height) =>
    catHead(pen, width / 2, height * 0.59, Math.min(width * 0.9, height * 0.9), fur, mood)
/** Pressed into paper: the place of one thing. */
const dent: Look = (pen, width, height) => {
  for (const [top, colour] of [
    [0, shade(paperShade)],
    [3, paperShade],
  ] as const) {
    pen.fillStyle = colour
    pen.beginPath()
    pen.roundRect(1, 1 + top, width - 2, height - 2 - top, 10)
    pen.fill()
  }
}
/** Cloth under a plate, with an edge of small bows. */
const scallops =
  (colour: string): Look =>
  (pen, width, height) => {
    const radius = 11
    const edge = (from: number, to: number) => {
      const count = Math.round((to - from) / (radius * 1.7))
      return Array.from({ length: count + 1 }, (_, i) => from + (i * (to - from)) / count)
    }
    const [left, right, top, bottom] = [radius + 2, width - radius - 2, radius + 2, height - radius - 2]
    const bows = [
      ...edge(left, right).flatMap(x => [
        [x, top],
        [x, bottom],
      ]),
      ...edge(top, bottom).flatMap(y => [
        [left, y],
        [right, y],
      ]),
    ] as [number, number][]
    for (const [grown, fill] of [
      [2, ink],
      [0, colour],
    ] as const) {
      pen.fillStyle = fill
      for (const [x, y] of bows) {
        pen.beginPath()
        pen.arc(x, y, radius + grown, 0, 7)
        pen.fill()
      }
    }
    pen.fillRect(left, top, right - left, bottom - top)
  }
const arrowTo =
  (degrees: number): Look =>
  (pen, width, height) =>
    arrow(pen, width / 2, height / 2, Math.min(width, height) * 0.62, degrees)
const shiningStar =
  (colour: string, edge?: string): Look =>
  (pen, width, height) =>
    star(pen, width / 2, height * 0.53, Math.min(width, height) * 0.4, colour, edge)
const fill =
  (colour: string): Look =>
  (pen, width, height) =>
    filling(pen, width, height, colour)
const hollow: Look = (pen, width, height) => trough(pen, 0, 0, width, height)
const round =
  (outer: string, inner: string, sunk = 0): Look =>
  (pen, width, height) => {
    const radius = Math.min(width, height) / 2 - 4
    pen.fillStyle = fade(ink, 0.25)
    pen.beginPath()
    pen.arc(width / 2, height / 2 + 3, radius, 0, 7)
    pen.fill()
    pen.fillStyle = outer
    pen.strokeStyle = ink
    pen.lineWidth = 3
    pen.beginPath()
    pen.arc(width / 2, height / 2 + sunk, radius - 1.5, 0, 7)
    pen.fill()
    pen.stroke()
    pen.strokeStyle = inner
    pen.lineWidth = 1.6
    pen.beginPath()
    pen.arc(width / 2, height / 2 + sunk, radius - 7, 0, 7)
    pen.stroke()
  }
const word =
  (text: string, size: number, colour = rose): Look =>
  (pen, width, height) => {
    pen.font = `${size}px number`
    pen.textAlign = 'center'
    pen.textBaseline = 'middle'
    pen.lineJoin = 'round'
    pen.strokeStyle = ink
    pen.lineWidth = Math.max(3, size * 0.22)
    pen.strokeText(text, width / 2, height / 2 + size * 0.04)
    pen.fillStyle = colour
    pen.fillText(text, width / 2, height / 2 + size * 0.04)
  }
/** A sign, and beside it the way of the key that does the same. */
const withKey =
  (sign: string, colour: string, degrees: number): Look =>
  (pen, width, height) => {
    word(sign, 28, colour)(pen, width * 0.6, height)
    arrow(pen, width * 0.78, height / 2, 11, degrees, colour)
  }
/** Nothing above and below it. */
const within =
  (above: number, below: number, look: Look): Look =>
  (pen, width, height) => {
    pen.translate(0, above)
    look(pen, width, height - above - below)
  }
/** What lies behind it is a little lighter. */
const glass: Look = (pen, width, height) => {
  pen.fillStyle = fade(paper, 0.35)
  pen.strokeStyle = ink
  pen.lineWidth = 2
  pen.beginPath()
  pen.roundRect(1, 1, width - 2, height - 2, height / 2 - 1)
  pen.fill()
  pen.stroke()
}
const both =
  (...looks: Look[]): Look =>
  (pen, width, height) => {
    for (const look of looks) look(pen, width, height)
  }
const digits =
  (colour: string): Look =>
  (pen, width, height) => {
    const cell = width / 10
    pen.font = `${height * 0.86}px number`
    pen.textAlign = 'center'
    pen.textBaseline = 'alphabetic'
    pen.lineJoin = 'round'
    for (const [i, digit] of [...'1234567890'].entries()) {
      pen.strokeStyle = ink
      pen.lineWidth = height * 0.17
      pen.strokeText(digit, cell * (i + 0.5), height * 0.8, cell - 3)
      pen.fillStyle = colour
      pen.fillText(digit, cell * (i + 0.5), height * 0.8, cell - 3)
    }
  }

/** Wallpaper of a screen: faint fish and paws on warm paper. */
const wallpaper =
  (base: string, mark: string): Look =>
  (pen, width, height) => {
    pen.fillStyle = base
    pen.fillRect(0, 0, width, height)
    for (let row = 0; row * 90 < height + 90; row++)
      for (let x = (row % 2) * 90; x < width + 90; x += 180) {
        pen.fillStyle = mark
        const y = row * 90 + 30
        if ((row + x / 90) % 3 < 1.5) {
          pen.beginPath()
          pen.ellipse(x, y + 6, 13, 10, 0, 0, 7)
          for (const [dx, dy] of [
            [-14, -5],
            [-5, -13],
            [5, -13],
            [14, -5],
          ] as const) {
            pen.moveTo(x + dx + 5, y + dy)
            pen.arc(x + dx, y + dy, 5, 0, 7)
          }
          pen.fill()
        } else {
          pen.beginPath()
          pen.ellipse(x, y, 18, 9, -0.3, 0, 7)
          pen.moveTo(x - 14, y + 5)
          pen.lineTo(x - 30, y)
          pen.lineTo(x - 25, y + 16)
          pen.fill()
        }
      }
  }

const titled =
  (fur: string): Look =>
  (pen, width, height) => {
    plate(pen, 0, 0, width, height, 'plain', 16)
    const size = Math.min(40, height * 0.7)
    const inset = 26 + size / 2
    catHead(pen, inset, height / 2, size, fur, 'asleep')
    catHead(pen, width - inset, height / 2, size, fur, 'asleep')
  }
const faceFrame =
  (inner: string): Look =>
  (pen, width, height) => {
    const x = width / 2
    const y = height / 2 + 4
    pen.fillStyle = fade(ink, 0.25)
    pen.beginPath()
    pen.arc(x, y + 3, 46, 0, 7)
    pen.fill()
    ears(pen, x - 46, y - 31, 92, 15)
    pen.fillStyle = inner
    pen.strokeStyle = ink
    pen.lineWidth = 3
    pen.beginPath()
    pen.arc(x, y, 45, 0, 7)
    pen.fill()
    pen.stroke()
    pen.strokeStyle = rose
    pen.lineWidth = 3
    pen.beginPath()
    pen.arc(x, y, 41, 0, 7)
    pen.stroke()
  }
const awning =
  (down: boolean): Look =>
  (pen, width, height) => {
    for (let x = 0; x * 64 < width; x++) {
      pen.fillStyle = x % 2 ? paper : rose
      pen.fillRect(x * 64, down ? 24 : 0, 64, height - 24)
      pen.beginPath()
      pen.ellipse(x * 64 + 32, down ? 24 : height - 24, 32, 20, 0, 0, 7)
      pen.fill()
    }
    pen.fillStyle = fade(ink, 0.18)
    pen.fillRect(0, down ? 24 : height - 30, width, 6)
  }
const fog =
  (colour: string): Look =>
  (pen, width, height) => {
    const glow = pen.createRadialGradient(
      width / 2,
      height / 2,
      4,
      width / 2,
      height / 2,
      Math.min(width, height) / 2,
    )
    glow.addColorStop(0, fade(colour, 0.9))
    glow.addColorStop(0.5, fade(colour, 0.35))
    glow.addColorStop(1, fade(colour, 0))
    pen.fillStyle = glow
    pen.fillRect(0, 0, width, height)
  }
/** Beams that thin out toward the edge. */
const rays: Look = (pen, width, height) => {
  const radius = Math.min(width, height) / 2
  const glow = pen.createRadialGradient(width / 2, height / 2, radius * 0.15, width / 2, height / 2, radius)
  glow.addColorStop(0, fade(paper, 0.95))
  glow.addColorStop(0.55, fade(danger, 0.6))
  glow.addColorStop(1, fade(gold, 0))
  pen.fillStyle = glow
  const count = 12
  for (let i = 0; i < count; i++) {
    const from = (i / count) * Math.PI * 2
    pen.beginPath()
    pen.moveTo(width / 2, height / 2)
    pen.arc(width / 2, height / 2, radius, from, from + Math.PI / count)
    pen.fill()
  }
}
/** Stars and fish in a ring. */
const wreath: Look = (pen, width, height) => {
  const radius = Math.min(width, height) / 2 - 24
  const count = 10
  for (let i = 0; i < count; i++) {
    pen.save()
    pen.translate(width / 2, height / 2)
    pen.rotate((i / count) * Math.PI * 2)
    if (i % 2) star(pen, 0, -radius, 14, i % 4 === 1 ? gold : rose)
    else fishMark(pen, 0, -radius, 40, water)
    pen.restore()
  }
}
/** A ribbon of cats without end. */
const garland: Look = (pen, width, height) => {
  pen.fillStyle = ink
  pen.fillRect(0, 0, width, height)
  pen.fillStyle = rose
  pen.fillRect(0, 3, width, height - 6)
  pen.fillStyle = blush
  pen.fillRect(0, 7, width, 2)
  pen.fillRect(0, height - 9, width, 2)
  const furs = [paper, '#F0A050', lilac, slate]
  const pitch = width / 8
  for (let i = 0; i < 8; i++)
    catHead(pen, (i + 0.5) * pitch, height * 0.56, height * 0.6, furs[i % furs.length]!, 'happy')
}
const sign = (letter: string, colour: string): Look =>
  both(round(paper, rose), (pen, width, height) => word(letter, height * 0.5, colour)(pen, width, height))

const wood = (pen: Pen, y: number, width: number, height: number, colour: string, edge: string) => {
  for (const [inset, fill] of [
    [0, ink],
    [3, colour],
  ] as const) {
    pen.fillStyle = fill
    pen.beginPath()
    pen.roundRect(inset, y + inset, width - 2 * inset, height - 2 * inset, 12 - inset)
    pen.fill()
  }
  pen.strokeStyle = fade(edge, 0.5)
  pen.lineWidth = 1.5
  pen.beginPath()
  pen.roundRect(7, y + 7, width - 14, height - 14, 6)
  pen.stroke()
}
const darkPlate: Look = (pen, width, height) => wood(pen, 0, width, height, '#6B3A44', blush)
/** A cat that holds its tail under a word that rises beside it. */
const besideWord =
  (fur: string, mood: Mood): Look =>
  (pen, width, height) => {
    pen.lineCap = 'round'
    for (const [thickness, colour] of [
      [13, ink],
      [8, fur],
    ] as const) {
      pen.strokeStyle = colour
      pen.lineWidth = thickness
      pen.beginPath()
      pen.moveTo(44, height - 22)
      pen.quadraticCurveTo(70, height - 14, 92, height - 28)
      pen.lineTo(width - 8, height - 58)
      pen.stroke()
    }
    pen.translate(34, height - 36)
    pen.rotate(-0.2)
    catHead(pen, 0, 0, 54, fur, mood)
  }

/** With its front seen below. */
/** `depth`: of its side, below the face. */
const keyCap =
  (face: string, edge: string, depth = 6): Look =>
  (pen, width, height) => {
    for (const [inset, bottom, fill] of [
      [0, 0, ink],
      [3, 3, shade(face)],
      [3, 3 + depth, face],
    ] as const) {
      pen.fillStyle = fill
      pen.beginPath()
      pen.roundRect(inset, inset, width - 2 * inset, height - inset - bottom, 12 - inset)
      pen.fill()
    }
    pen.strokeStyle = fade(edge, 0.7)
    pen.lineWidth = 1.5
    pen.beginPath()
    pen.roundRect(6, 6, width - 12, height - 12 - depth, 6)
    pen.stroke()
  }

/** A frame whose middle lets see the filling that lies below. */
const window: Look = (pen, width, height) => {
  pen.fillStyle = paper
  pen.strokeStyle = ink
  pen.lineWidth = 2
  pen.beginPath()
  pen.roundRect(3, 3, width - 6, height - 6, 6)
  pen.roundRect(8, 7, width - 16, height - 14, 2)
  pen.fill('evenodd')
  pen.stroke()
}

/** Light around a full bar, with sparks that wander from picture to picture. */
const gleam =
  (...sparks: number[]): Look =>
  (pen, width, height) => {
    for (const [line, strength] of [
      [9, 0.25],
      [5, 0.5],
      [2, 0.9],
    ] as const) {
      pen.strokeStyle = fade(light(zp), strength)
      pen.lineWidth = line
      pen.beginPath()
      pen.roundRect(14, 6, width - 28, height - 12, 9)
      pen.stroke()
    }
    for (const [i, x] of sparks.entries())
      star(pen, width * x, i % 2 ? height - 7 : 7, 5, paper, fade(light(zp), 0.9))
  }

/**
 * A piece of the small map, enlarged: two rows of places. The second of the upper row has a way that leads up, the one
 * before it has none; the remarks above the picture point at them.
 */
const smallMapLesson: Look = (pen, width, height) => {
  pen.beginPath()
  pen.roundRect(1, 1, width - 2, height - 2, 12)
  pen.fillStyle = fade(ink, 0.78)
  pen.fill()
  pen.strokeStyle = fade(paper, 0.8)
  pen.lineWidth = 2
  pen.stroke()
  const [side, inner, gap, round] = [20, 14, 8, 4]
  const border = (side - inner) / 2
  const pitch = side + gap
  const [town, wood, pond, clouds] = ['#969B00', '#367F00', '#2E63FD', '#45B3BA'] as const
  pen.translate(75.5, 14)
  pen.scale(1.75, 1.75)
  const place = (column: number, row: number, columns: number, colour: string) => {
    const [x, y, length] = [column * pitch, row * pitch, columns * pitch - gap]
    pen.fillStyle = colour
    pen.beginPath()
    pen.roundRect(x, y, length, side, round)
    pen.fill()
    pen.fillStyle = mix(colour, '#FFFFFF', 0.5)
    pen.fillRect(x + border, y + border, length - 2 * border, inner)
  }
  const wayRight = (column: number, row: number, colour: string) => {
    pen.fillStyle = colour
    pen.fillRect(column * pitch + side, row * pitch + border, gap, inner)
  }
  const wayUp = (column: number, row: number, colour: string) => {
    pen.fillStyle = colour
    pen.fillRect(column * pitch + border, row * pitch - gap, inner, gap)
  }
  for (const [column, row, columns, colour] of [
    [-1, 0, 1, town],
    [0, 0, 1, town],
    [1, 0, 1, clouds],
    [2, 0, 2, clouds],
    [5, 0, 1, wood],
    [-1, 1, 3, town],
    [2, 1, 1, wood],
    [3, 1, 3, wood],
    [6, 1, 1, pond],
  ] as const)
    place(column, row, columns, colour)
  for (const [column, row, colour] of [
    [0, 0, town],
    [2, 1, wood],
    [5, 1, pond],
  ] as const)
    wayRight(column, row, colour)
  for (const [column, row, colour] of [
    [1, 0, clouds],
    [-1, 1, town],
    [3, 1, wood],
    [5, 1, wood],
  ] as const)
    wayUp(column, row, colour)
}

/** The page that is being written, so many lines of it. */
const written =
  (lines: number): Look =>
  (pen, width, height) => {
    plate(pen, 0, 0, width, height, 'plain', 10)
    pen.fillStyle = rose
    for (let i = 0; i < lines; i++) pen.fillRect(24 + i * 50, height / 2 - 5, 40, 10)
  }

/** A coin with a fish on it; the number stands beside it. */
const purse: Look = (pen, width, height) => {
  plate(pen, 0, 0, width, height)
  pen.fillStyle = gold
  pen.strokeStyle = ink
  pen.lineWidth = 2
  pen.beginPath()
  pen.arc(height * 0.42, height * 0.48, height * 0.21, 0, Math.PI * 2)
  pen.fill()
  pen.stroke()
  fishMark(pen, height * 0.42, height * 0.48, height * 0.23, paper)
}

/** What begins something stands at the left end; the other 58 pixels are for the word. */
const signEnd = 52
const signPlate =
  (mark: Look): Look =>
  (pen, width, height) => {
    const outline = () => {
      pen.beginPath()
      pen.roundRect(1.5, 1.5, width - 3, height - 6, 10)
    }
    pen.fillStyle = fade(ink, 0.25)
    pen.beginPath()
    pen.roundRect(0, 3, width, height - 3, 10)
    pen.fill()
    outline()
    pen.fillStyle = paper
    pen.fill()
    pen.save()
    pen.clip()
    pen.fillStyle = wine
    pen.fillRect(0, 0, signEnd, height)
    pen.restore()
    outline()
    pen.strokeStyle = ink
    pen.lineWidth = 3
    pen.stroke()
    mark(pen, signEnd, height)
  }

const keySign = (degrees: number) =>
  signPlate((pen, width, height) => arrow(pen, width / 2, height / 2 - 1, 17, degrees))

/** The same for fingers, which tap it: an arrow would look like the button for jumping. */
const tapSign = signPlate((pen, width, height) => {
  for (const [radius, thickness, colour] of [
    [10, 5, ink],
    [10, 2, rose],
    [3, 7, ink],
    [2, 5, rose],
  ] as const) {
    pen.strokeStyle = colour
    pen.lineWidth = thickness
    pen.beginPath()
    pen.arc(width / 2, height / 2 - 2, radius, 0, 7)
    pen.stroke()
  }
})

const rosyTrough: Look = (pen, width, height) => trough(pen, 0, 0, width, height, fade(rose, 0.35))
const smallTrough: Look = (pen, width, height) => trough(pen, 1, height - 14, width - 2, 12)

const hp = rose
const sp = gold
const zp = teal

/** Plates, bars, buttons and marks. */
export const looks: Looks = {
  // plates
  achieve_item: sized(541, 205, sheetOfPaper()),
  menu_system_back: sized(520, 64, sheetOfPaper()),
  menu_map_progress: sized(440, 46, sheetOfPaper()),
  menu_item_consumables: sized(430, 170, underTitle),
  menu_item_weapons: sized(292, 170, underTitle),
  menu_item_stones: sized(548, 132, underTitle),
  menu_item_ornaments: sized(876, 268, underTitle),
  map_player_status_back: sized(64, 64, sheetOfPaper()),
  choice_item: sized(616, 52, sheetOfPaper()),
  transport_command_back: sized(280, 540, sheetOfPaper()),
  transport_command_item_back: sized(254, 116, sheetOfPaper()),
  task_select_item: sized(640, 58, sheetOfPaper()),
  // rows are cut off at the picture's edge: no shadow below it
  menu_book_back: sized(872, 600, (pen, width, height) => sheetOfPaper()(pen, width, height + 3)),
  shop_select_item: sized(520, 42, sheetOfPaper()),
  obtain_item_text_back: sized(760, 130, sheetOfPaper()),
  screen_button_config_tips_back: sized(560, 64, sheetOfPaper()),
  signature_sample_back: sized(156, 30, sheetOfPaper()),
  shop_confirm_item_back: sized(500, 64, sheetOfPaper()),
  shop_confirm_icon_back: sized(48, 48, sheetOfPaper()),
  boss_score_back: sized(300, 56, sheetOfPaper()),
  quick_load_background: sized(330, 84, sheetOfPaper()),
  option_switch_pad: sized(96, 40, sheetOfPaper()),
  collection_tips: sized(320, 48, sheetOfPaper()),
  hard_guide_back: sized(
    760,
    520,
    both(sheetOfPaper('plain', 24), (pen, width, height) => {
      // under remarks, which are as light as the sheet
      pen.fillStyle = fade(paperShade, 0.8)
      pen.beginPath()
      pen.roundRect(48, 84, width - 96, 250, 16)
      pen.fill()
      // whoever can't sleep looks over the lower edge
      pen.save()
      pen.beginPath()
      pen.rect(0, 0, width, height - 6)
      pen.clip()
      for (const [i, fur] of [lilac, '#F0A050', paperShade, teal, rose].entries())
        catHead(pen, width / 2 + (i - 2) * 118, height - 22 + (i % 2) * 6, 84, fur, i % 2 ? 'happy' : 'awake')
      pen.restore()
      pen.translate(width / 2 - 190, 363)
      darkPlate(pen, 380, 50)
    }),
  ),
  small_map_guide: sized(420, 112, smallMapLesson),
  gallery_lock: sized(347, 214, lock),
  transport_command_lock: sized(252, 110, lock),
  menu_item_cursor: sized(58, 82, cushion),
  gameover_button_selected: sized(340, 70, within(0, 13, eared)),
  menu_book_command_select: sized(200, 58, eared),
  shop_confirm_select: sized(56, 44, eared),
  gameover_button_unselected: sized(340, 70, within(0, 13, besideEared)),
  menu_book_command_unselect: sized(200, 58, besideEared),
  shop_confirm_unselect: sized(56, 44, besideEared),
  shop_select_cursor: sized(520, 42, sheetOfPaper('chosen')),
  option_switch_cursor: sized(44, 40, sheetOfPaper('chosen')),
  gameover_select_box_back: sized(
    440,
    294,
    both(sheetOfPaper('plain', 20), (pen, width) => {
      catHead(pen, width / 2, 62, 54, lilac, 'asleep')
      for (const side of [-1, 1]) star(pen, width / 2 + side * 66, 56, 9, gold)
    }),
  ),
  // the page that is being written: line by line
  autosave_back1: sized(240, 64, written(1)),
  autosave_back2: sized(240, 64, written(2)),
  autosave_back3: sized(240, 64, written(3)),
  autosave_back4: sized(240, 64, written(4)),
  // under white letters
  menu_command_cursor_selected: sized(164, 84, besideWord(gold, 'awake')),
  menu_command_cursor_unselected: sized(164, 84, besideWord(lilac, 'asleep')),
  menu_system_playtime: sized(300, 56, darkPlate),
  menu_map_tips: sized(360, 40, darkPlate),
  transport_tips: sized(420, 48, darkPlate),
  menu_system_cursor: sized(528, 70, (pen, width, height) => wood(pen, 0, width, height, wine, rose)),
  option_cursor: sized(1040, 56, rosyTrough),
  option_control_cursor: sized(392, 40, rosyTrough),
  option_single_selected: sized(
    40,
    40,
    both(round(rose, paper), (pen, width, height) => catHead(pen, width / 2, height / 2 + 2, 22, gold)),
  ),
  option_single_unselected: sized(40, 40, round(fade(paper, 0.6), fade(ink, 0.5))),
  notification: sized(600, 156, newsOf(lilac)),
  notification_task_main: sized(460, 152, newsOf('#F0A050')),
  notification_task_sub: sized(420, 116, pawedPaper),
  notification_achievement: sized(540, 140, sheetOfPaper('plain', 14)),
  soft_guide_back: sized(560, 72, sheetOfPaper('plain', 24)),
  // hangs from the upper edge of the screen; a cat looks out beside the words
  transport_title_back: sized(
    262,
    78,
    both(
      (pen, width, height) => {
        pen.translate(0, -24)
        sheetOfPaper('plain', 24)(pen, width, height + 24)
      },
      pen => catHead(pen, 46, 66, 48, lilac, 'happy'),
    ),
  ),
  button_left: sized(24, 56, buttonPart('left', 'plain')),
  button_inner: sized(16, 56, buttonPart('inner', 'plain')),
  button_right: sized(24, 56, buttonPart('right', 'plain')),
  button_left_selected: sized(24, 56, buttonPart('left', 'chosen')),
  button_inner_selected: sized(16, 56, buttonPart('inner', 'chosen')),
  button_right_selected: sized(24, 56, buttonPart('right', 'chosen')),
  task_guide_pad_edge: sized(24, 48, tag('edge')),
  obtain_item_name_pad_edge: sized(24, 56, tag('edge')),
  task_guide_pad_inner: sized(16, 48, tag('inner')),
  obtain_item_name_pad_inner: sized(16, 56, tag('inner')),
  // cats
  message_cat: sized(64, 48, cat('#F0A050')),
  // it hangs by its middle, like a bell: the head sits at the height of the words
  soft_guide_cat: sized(64, 76, within(26, 0, cat('#F0A050'))),
  title_load_cursor_cat: sized(72, 56, cat('#F0A050')),
  option_progress_cursor: sized(28, 36, cat('#F0A050')),
  hard_guide_cat: sized(40, 34, cat(paper, 'happy')),
  menu_item_cat: sized(46, 38, cat(paper, 'happy')),
  autosave_cat: sized(64, 48, cat(lilac, 'asleep')),
  // read in every language
  autosave_text: sized(140, 32, word('SAVE', 24, paper)),
  skillst_panel_cat: sized(76, 62, cat(lilac, 'asleep')),
  gameover_title: sized(520, 120, titled(lilac)),
  // marks
  title_move_sign: sized(40, 56, arrowTo(180)),
  task_guide_arrow: sized(32, 32, arrowTo(-90)),
  map_moving_cursor: sized(26, 34, arrowTo(-90)),
  map_moving_cursor_back: sized(300, 24, (pen, width, height) => {
    trough(pen, 0, 4, width, height - 8)
    for (const [i, colour] of [leaf, gold, alarm].entries()) {
      pen.fillStyle = colour
      pen.fillRect(8 + (i * (width - 16)) / 3, 8, (width - 16) / 3, height - 16)
    }
  }),
  menu_logo_star1: sized(24, 24, shiningStar(gold)),
  menu_logo_star3: sized(18, 18, shiningStar(gold)),
  menu_logo_star5: sized(14, 14, shiningStar(gold)),
  menu_logo_star2: sized(20, 20, shiningStar(rose)),
  menu_logo_star4: sized(16, 16, shiningStar(rose)),
  boss_score_star: sized(40, 40, shiningStar(gold)),
  menu_boss_score_star: sized(44, 44, shiningStar(gold)),
  boss_rush_star: sized(40, 40, shiningStar(gold)),
  menu_boss_score_star_dark: sized(44, 44, shiningStar(shade(paperShade), slate)),
  menu_boss_score_unknow: sized(96, 96, both(sheetOfPaper('locked'), word('?', 54, paper))),
  menu_logo_fish: sized(96, 56, (pen, width, height) =>
    fishMark(pen, width / 2, height / 2, width * 0.92, water),
  ),
  task_signature: sized(24, 24, (pen, width, height) => {
    for (const degrees of [0, 90, 180, 270]) {
      const angle = (degrees * Math.PI) / 180
      arrow(pen, width / 2 + Math.cos(angle) * 8, height / 2 + Math.sin(angle) * 8, 6, degrees + 180, paper)
    }
  }),
  map_thumbnail: sized(222, 140, (pen, width, height) => {
    pen.beginPath()
    pen.roundRect(2, 2, width - 4, height - 4, 12)
    pen.fillStyle = fade(ink, 0.62)
    pen.fill()
    pen.strokeStyle = fade(paper, 0.7)
    pen.lineWidth = 2
    pen.stroke()
  }),
  collection_complete: sized(14, 14, (pen, width, height) =>
    star(pen, width / 2, height / 2, width / 2 - 1, gold),
  ),
  boss_rush: sized(460, 300, (pen, width, height) => {
    sheetOfPaper('plain', 18)(pen, width, height)
    catHead(pen, width / 2, 78, 88, paperShade, 'happy')
    for (const side of [-1, 1])
      for (const [along, size] of [
        [92, 24],
        [146, 17],
        [188, 12],
      ] as const)
        star(pen, width / 2 + side * along, 78 + along * 0.08, size, gold)
    star(pen, width / 2 - 52, height / 2 + 32, 34, gold)
  }),
  cancel: sized(44, 44, sign('×', wine)),
  logout: sized(64, 64, sign('→', wine)),
  logout_press: sized(64, 64, both(round(rose, paper, 2), word('→', 28, paper))),
  cancel_press: sized(44, 44, both(round(rose, paper, 2), word('×', 22, paper))),
  shop_confirm_add: sized(48, 40, withKey('+', leaf, -90)),
  shop_confirm_sub: sized(48, 40, withKey('−', rose, 90)),
  bell_back: sized(84, 40, tag('whole')),
  menu_item_slot: sized(48, 48, dent),
  menu_item_selected_back0: sized(458, 198, scallops(rose)),
  menu_item_selected_back1: sized(320, 198, scallops(water)),
  menu_item_selected_back2: sized(576, 160, scallops(gold)),
  menu_item_selected_back3: sized(904, 296, scallops(lilac)),
  interact: sized(110, 44, keySign(-90)),
  interact_down: sized(110, 44, keySign(90)),
  interact_touch: sized(110, 44, tapSign),
  // several stand side by side
  guide_button_back: sized(52, 56, (pen, width, height) => {
    pen.translate(2, 0)
    keyCap(wine, wine, 20)(pen, width - 4, height)
  }),
  menu_skill_back: sized(64, 88, sheetOfPaper()),
  menu_skill_button: sized(40, 44, keyCap(paper, rose)),
  quick_load_button: sized(56, 56, (pen, width, height) => keyCap(paper, rose)(pen, width, height - 4)),
  // bars
  map_player_hp_back: sized(298, 30, (pen, width) => trough(pen, 0, 5, width, 20)),
  map_player_hp_progress: sized(296, 18, fill(hp)),
  map_player_hp_roll: sized(296, 18, fill(paper)),
  map_player_sp_back: sized(238, 30, (pen, width) => trough(pen, 0, 17, width, 12)),
  map_player_sp_progress: sized(236, 10, fill(sp)),
  map_player_zp_back: sized(200, 14, hollow),
  map_player_zp_progress: sized(196, 12, fill(zp)),
  zxc_effect1: sized(232, 30, gleam(0.12, 0.4, 0.72)),
  zxc_effect2: sized(232, 30, gleam(0.24, 0.55, 0.84)),
  zxc_effect3: sized(232, 30, gleam(0.36, 0.66, 0.93)),
  zxc_effect4: sized(232, 30, gleam(0.18, 0.48, 0.78)),
  map_coin_back: sized(96, 44, purse),
  shop_coin_back: sized(150, 48, purse),
  map_player_bar_back: sized(440, 150, (pen, width) => {
    pen.fillStyle = fade(ink, 0.4)
    pen.beginPath()
    pen.roundRect(30, 58, width - 38, 60, 22)
    pen.fill()
  }),
  map_player_face_back: sized(108, 112, faceFrame('#FFE3C4')),
  map_boss_face_back: sized(108, 112, faceFrame('#FFE3C4')),
  map_enemy_hp_back: sized(318, 72, (pen, width) => trough(pen, 28, 45, width - 38, 18)),
  map_enemy_hp_progress: sized(272, 14, fill(alarm)),
  map_enemy_hp_roll: sized(272, 14, fill(paper)),
  map_boss_hp_back: sized(473, 96, (pen, width) => {
    trough(pen, 72, 61, width - 84, 26)
    catHead(pen, 56, 70, 42, wine)
  }),
  map_boss_hp_progress: sized(375, 18, fill('#B0343F')),
  map_boss_hp_roll: sized(375, 18, fill(paper)),
  map_hp_small: sized(80, 16, smallTrough),
  map_sp_small: sized(80, 16, smallTrough),
  map_hp_small_enemy: sized(80, 16, smallTrough),
  // three thin digits need all of it
  buff_status: sized(26, 14, (pen, width, height) => {
    pen.beginPath()
    pen.roundRect(0.5, 0.5, width - 1, height - 1, 4)
    pen.fillStyle = paper
    pen.fill()
    pen.strokeStyle = ink
    pen.stroke()
  }),
  spec_progress_back: sized(300, 24, window),
  spec_progress_small_back: sized(86, 22, window),
  map_hp_small_progress: sized(72, 6, fill(hp)),
  map_sp_small_progress: sized(72, 6, fill(sp)),
  map_hp_small_enemy_progress: sized(72, 6, fill(alarm)),
  spec_progress: sized(282, 8, fill(teal)),
  spec_progress_small: sized(68, 4, fill(teal)),
  menu_map_status_progress: sized(162, 10, fill(teal)),
  map_hp_small_letter: sized(24, 14, word('HP', 13)),
  map_sp_small_letter: sized(24, 14, word('SP', 13, gold)),
  map_hp_small_enemy_letter: sized(24, 14, word('HP', 13, paper)),
  map_digit_player_damage: sized(280, 36, digits('#FF6B6B')),
  map_digit_enemy_damage: sized(200, 26, digits(paper)),
  map_digit_recover: sized(240, 30, digits(leaf)),
  // backgrounds
  option_background: sized(1760, 720, wallpaper('#5A2A3C', fade(blush, 0.09))),
  menu_background: sized(208, 720, (pen, width, height) => {
    wallpaper('#5A2A3C', fade(blush, 0.09))(pen, width, height)
    pen.fillStyle = fade(blush, 0.4)
    pen.fillRect(width - 9, 0, 2, height)
    pen.fillStyle = ink
    pen.fillRect(width - 3, 0, 3, height)
  }),
  shop_background_middle: sized(1760, 600, wallpaper('#F6D9B0', fade('#E2B98A', 0.6))),
  shop_background_up: sized(1760, 96, awning(false)),
  shop_background_up_tiling: sized(128, 96, awning(false)),
  shop_background_down: sized(1760, 88, awning(true)),
  shop_background_down_tiling: sized(128, 88, awning(true)),
  screen_button_config_back: sized(1760, 720, wallpaper(mix(night, slate, 0.4), fade(lilac, 0.12))),
  obtain_item_cat: sized(432, 64, garland),
  obtain_item_light: sized(640, 640, both(fog(gold), rays)),
  obtain_item_aura: sized(360, 360, wreath),
  frozen: sized(96, 48, iceBlock),
  skip_story_button: sized(84, 44, sheetOfPaper('plain', 22)),
  skip_story_button_down: sized(84, 44, sheetOfPaper('chosen', 22)),
  skip_story_sign: sized(32, 32, (pen, width, height) => {
    for (const x of [0.3, 0.68]) arrow(pen, width * x, height / 2, width * 0.42, 0)
  }),
  // loading
  preload_bar_lower: sized(560, 40, within(6, 6, glass)),
  preload_bar_content: sized(560, 40, within(6, 6, fill(rose))),
  preload_bar_tiling: sized(
    64,
    40,
    within(6, 6, (pen, width, height) => {
      pen.fillStyle = fade(paper, 0.35)
      for (const x of [-32, 0, 32, 64]) {
        pen.beginPath()
        pen.moveTo(x, height)
        pen.lineTo(x + 16, 0)
        pen.lineTo(x + 32 - 2, 0)
        pen.lineTo(x + 14, height)
        pen.fill()
      }
      pen.clearRect(0, 0, width, 3)
      pen.clearRect(0, height - 3, width, 3)
    }),
  ),
  ...messageLooks,
  ...mapLooks,
  ...frontendLooks,
  ...selectionLooks,
  ...shopLooks,
  ...touchLooks,
  kov_engine_icon: sized(400, 80, both(sheetOfPaper('plain', 24), word('made of paper and fish', 26, blush))),
}
