import { type Pen, type Picture, soft } from '../kit/canvas.ts'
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
import { mapLooks } from './maps.ts'
import { messageLooks } from './message.ts'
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

export type Look = (pen: Pen, width: number, height: number) => void

const sheetOfPaper =
  (state: State = 'plain', round = 10): Look =>
  (pen, width, height) =>
    plate(pen, 0, 0, width, height, state, round)

/** Chosen: rose, with ears; the ears need room above. */
/** A cat looks over the upper edge, to see who reads. */
const newsOf =
  (fur: string): Look =>
  (pen, width, height) => {
    const top = 46
    catHead(pen, width / 2, top - 8, 56, fur)
    pen.translate(0, top)
    sheetOfPaper('plain', 14)(pen, width, height - top)
  }
const eared: Look = (pen, width, height) => {
  const size = Math.min(14, height * 0.2)
  ears(pen, 0, size * 1.3, width, size)
  plate(pen, 0, size * 1.2, width, height - size * 1.2, 'chosen')
}
const besideEared: Look = (pen, width, height) => {
  const size = Math.min(14, height * 0.2)
  plate(pen, 0, size * 1.2, width, height - size * 1.2)
}
/** A frame that lies over what it marks. */
const frame: Look = (pen, width, height) => {
  const size = Math.min(12, height * 0.16)
  ears(pen, 2, size * 1.3, width - 4, size)
  pen.strokeStyle = ink
  pen.lineWidth = 7
  pen.beginPath()
  pen.roundRect(4, size * 1.2 + 4, width - 8, height - size * 1.2 - 8, 10)
  pen.stroke()
  pen.strokeStyle = rose
  pen.lineWidth = 3.4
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
const earRoom = 16
const besideDarkEared: Look = (pen, width, height) =>
  wood(pen, earRoom, width, height - earRoom, '#6B3A44', blush)
const darkEared: Look = (pen, width, height) => {
  ears(pen, 2, earRoom + 2, width - 4, 13)
  wood(pen, earRoom, width, height - earRoom, wine, rose)
}

/** Under white letters, with its front seen below. */
const keyCap: Look = (pen, width, height) => {
  for (const [inset, bottom, fill] of [
    [0, 0, ink],
    [3, 3, shade(wine)],
    [3, 9, wine],
  ] as const) {
    pen.fillStyle = fill
    pen.beginPath()
    pen.roundRect(inset, inset, width - 2 * inset, height - inset - bottom, 12 - inset)
    pen.fill()
  }
  pen.strokeStyle = fade(rose, 0.7)
  pen.lineWidth = 1.5
  pen.beginPath()
  pen.roundRect(6, 6, width - 12, height - 18, 6)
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

/** Four places as the small map shows them: the first two are one room, a way leads to the third, none to the last. */
const smallMapLesson: Look = (pen, width, height) => {
  pen.fillStyle = fade(ink, 0.62)
  pen.beginPath()
  pen.roundRect(0, 0, width, height, 16)
  pen.fill()
  const [side, inner, gap, round] = [20, 14, 8, 4]
  const size = 4
  const border = (side - inner) / 2
  pen.save()
  pen.translate((width - size * (4 * side + 3 * gap)) / 2, (height - size * side) / 2)
  pen.scale(size, size)
  const place = (column: number, columns: number, colour: string) => {
    const x = column * (side + gap)
    const length = columns * (side + gap) - gap
    pen.fillStyle = colour
    pen.beginPath()
    pen.roundRect(x, 0, length, side, round)
    pen.fill()
    pen.fillStyle = mix(colour, '#FFFFFF', 0.5)
    pen.fillRect(x + border, border, length - 2 * border, inner)
  }
  pen.fillStyle = '#969B00'
  pen.fillRect(2 * side + gap, border, gap, inner)
  place(0, 2, '#969B00')
  place(2, 1, '#367F00')
  place(3, 1, '#C146FB')
  pen.restore()
}

const hp = rose
const sp = gold
const zp = teal

const groups: [names: string, look: Look][] = [
  // plates
  [
    `achieve_item menu_system_back menu_map_progress
    menu_item_consumables menu_item_weapons menu_item_stones menu_item_ornaments map_player_status_back
    choice_item transport_command_back transport_command_item_back task_select_item
    menu_book_back shop_select_item obtain_item_text_back screen_button_config_tips_back signature_sample_back
    shop_confirm_item_back shop_confirm_icon_back boss_score_back quick_load_background
    option_switch_pad collection_tips menu_skill_back`,
    sheetOfPaper(),
  ],
  ['hard_guide_back', sheetOfPaper('plain', 24)],
  ['small_map_guide', smallMapLesson],
  [`gallery_lock transport_command_lock`, lock],
  ['menu_item_cursor', frame],
  [
    `gameover_button_selected menu_book_command_select
    shop_confirm_select`,
    eared,
  ],
  [
    `gameover_button_unselected menu_book_command_unselect
    shop_confirm_unselect`,
    besideEared,
  ],
  ['shop_select_cursor option_switch_cursor', sheetOfPaper('chosen')],
  [
    'gameover_select_box_back',
    both(sheetOfPaper('plain', 20), (pen, width) => {
      catHead(pen, width / 2, 62, 54, lilac, 'asleep')
      for (const side of [-1, 1]) star(pen, width / 2 + side * 66, 56, 9, gold)
    }),
  ],
  // the page that is being written: line by line
  ...[1, 2, 3, 4].map((lines): [string, Look] => [
    `autosave_back${lines}`,
    (pen, width, height) => {
      plate(pen, 0, 0, width, height, 'plain', 10)
      pen.fillStyle = rose
      for (let i = 0; i < lines; i++) pen.fillRect(24 + i * 50, height / 2 - 5, 40, 10)
    },
  ]),
  // under white letters
  ['menu_command_cursor_selected', darkEared],
  ['menu_command_cursor_unselected', besideDarkEared],
  ['menu_system_playtime menu_map_tips transport_tips', darkPlate],
  ['menu_system_cursor', (pen, width, height) => wood(pen, 0, width, height, wine, rose)],
  [
    'option_cursor option_control_cursor',
    (pen, width, height) => trough(pen, 0, 0, width, height, fade(rose, 0.35)),
  ],
  [
    'option_single_selected',
    both(round(rose, paper), (pen, width, height) => catHead(pen, width / 2, height / 2 + 2, 22, gold)),
  ],
  ['option_single_unselected', round(fade(paper, 0.6), fade(ink, 0.5))],
  ['notification', newsOf(lilac)],
  ['notification_task_main', newsOf('#F0A050')],
  ['notification_task_sub notification_achievement', sheetOfPaper('plain', 14)],
  ['soft_guide_back transport_title_back', sheetOfPaper('plain', 24)],
  ['boss_hint_back', sheetOfPaper('plain', 12)],
  ['button_left', buttonPart('left', 'plain')],
  ['button_inner', buttonPart('inner', 'plain')],
  ['button_right', buttonPart('right', 'plain')],
  ['button_left_selected', buttonPart('left', 'chosen')],
  ['button_inner_selected', buttonPart('inner', 'chosen')],
  ['button_right_selected', buttonPart('right', 'chosen')],
  ['task_guide_pad_edge obtain_item_name_pad_edge', tag('edge')],
  ['task_guide_pad_inner obtain_item_name_pad_inner', tag('inner')],
  // cats
  ['message_cat soft_guide_cat title_load_cursor_cat option_progress_cursor', cat('#F0A050')],
  ['hard_guide_cat menu_item_cat', cat(paper, 'happy')],
  ['autosave_cat skillst_panel_cat', cat(lilac, 'asleep')],
  ['gameover_title', titled(lilac)],
  // marks
  ['title_move_sign', arrowTo(180)],
  ['task_guide_arrow', arrowTo(-90)],
  ['map_moving_cursor', arrowTo(-90)],
  [
    'map_moving_cursor_back',
    (pen, width, height) => {
      trough(pen, 0, 4, width, height - 8)
      for (const [i, colour] of [leaf, gold, alarm].entries()) {
        pen.fillStyle = colour
        pen.fillRect(8 + (i * (width - 16)) / 3, 8, (width - 16) / 3, height - 16)
      }
    },
  ],
  ['menu_logo_star1 menu_logo_star3 menu_logo_star5', shiningStar(gold)],
  ['menu_logo_star2 menu_logo_star4', shiningStar(rose)],
  ['boss_score_star menu_boss_score_star boss_rush_star', shiningStar(gold)],
  ['menu_boss_score_star_dark', shiningStar(shade(paperShade), slate)],
  ['menu_boss_score_unknow', both(sheetOfPaper('locked'), word('?', 54, paper))],
  ['menu_logo_fish', (pen, width, height) => fishMark(pen, width / 2, height / 2, width * 0.92, water)],
  [
    'task_signature',
    (pen, width, height) => {
      for (const degrees of [0, 90, 180, 270]) {
        const angle = (degrees * Math.PI) / 180
        arrow(pen, width / 2 + Math.cos(angle) * 8, height / 2 + Math.sin(angle) * 8, 6, degrees + 180, paper)
      }
    },
  ],
  [
    'map_thumbnail',
    (pen, width, height) => {
      pen.beginPath()
      pen.roundRect(2, 2, width - 4, height - 4, 12)
      pen.fillStyle = fade(ink, 0.62)
      pen.fill()
      pen.strokeStyle = fade(paper, 0.7)
      pen.lineWidth = 2
      pen.stroke()
    },
  ],
  ['collection_complete', (pen, width, height) => star(pen, width / 2, height / 2, width / 2 - 1, gold)],
  [
    'boss_rush',
    (pen, width, height) => {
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
    },
  ],
  ['cancel', sign('×', wine)],
  ['logout', sign('→', wine)],
  ['logout_press', both(round(rose, paper, 2), word('→', 28, paper))],
  ['cancel_press', both(round(rose, paper, 2), word('×', 22, paper))],
  ['shop_confirm_add', word('+', 34, leaf)],
  ['shop_confirm_sub', word('−', 34, rose)],
  ['bell_back', tag('whole')],
  ['menu_item_slot', dent],
  ['menu_skill_hold', fill(rose)],
  ['menu_item_selected_back0', scallops(rose)],
  ['menu_item_selected_back1', scallops(water)],
  ['menu_item_selected_back2', scallops(gold)],
  ['menu_item_selected_back3', scallops(lilac)],
  [
    'interact',
    (pen, width, height) => {
      plate(pen, 0, 0, width, height)
      arrow(pen, 22, height / 2 - 1, 15, -90)
    },
  ],
  [
    'interact_down',
    (pen, width, height) => {
      plate(pen, 0, 0, width, height)
      arrow(pen, 22, height / 2 - 1, 15, 90)
    },
  ],
  ['guide_button_back', keyCap],
  ['guide_stick', round(wine, fade(rose, 0.7))],
  [
    'guide_stick_knob',
    (pen, width) => {
      for (const [radius, colour] of [
        [0, ink],
        [2.5, paper],
        [5, rose],
      ] as const) {
        pen.fillStyle = colour
        pen.beginPath()
        pen.arc(width / 2, width / 2, width / 2 - radius, 0, 7)
        pen.fill()
      }
    },
  ],
  // bars
  ['map_player_hp_back', (pen, width) => trough(pen, 0, 5, width, 20)],
  ['map_player_hp_progress', fill(hp)],
  ['map_player_hp_roll', fill(paper)],
  ['map_player_sp_back', (pen, width) => trough(pen, 0, 17, width, 12)],
  ['map_player_sp_progress', fill(sp)],
  ['map_player_zp_back', hollow],
  ['map_player_zp_progress', fill(zp)],
  ['zxc_effect1', gleam(0.12, 0.4, 0.72)],
  ['zxc_effect2', gleam(0.24, 0.55, 0.84)],
  ['zxc_effect3', gleam(0.36, 0.66, 0.93)],
  ['zxc_effect4', gleam(0.18, 0.48, 0.78)],
  [
    'map_coin_back shop_coin_back',
    both(sheetOfPaper(), (pen, _width, height) => {
      pen.fillStyle = gold
      pen.strokeStyle = ink
      pen.lineWidth = 2
      pen.beginPath()
      pen.arc(height * 0.55, height * 0.48, height * 0.24, 0, Math.PI * 2)
      pen.fill()
      pen.stroke()
      fishMark(pen, height * 0.55, height * 0.48, height * 0.26, paper)
    }),
  ],
  [
    'map_player_bar_back',
    (pen, width) => {
      pen.fillStyle = fade(ink, 0.28)
      pen.beginPath()
      pen.roundRect(30, 52, width - 34, 70, 22)
      pen.fill()
    },
  ],
  ['map_player_face_back map_boss_face_back', faceFrame('#FFE3C4')],
  ['map_enemy_hp_back', (pen, width) => trough(pen, 28, 45, width - 38, 18)],
  ['map_enemy_hp_progress', fill(alarm)],
  ['map_enemy_hp_roll', fill(paper)],
  [
    'map_boss_hp_back',
    (pen, width) => {
      trough(pen, 72, 61, width - 84, 26)
      catHead(pen, 56, 70, 42, wine)
    },
  ],
  ['map_boss_hp_progress', fill('#B0343F')],
  ['map_boss_hp_roll', fill(paper)],
  [
    'map_hp_small map_sp_small map_hp_small_enemy',
    (pen, width, height) => trough(pen, 1, height - 14, width - 2, 12),
  ],
  ['buff_status', (pen, width, height) => trough(pen, 0, 0, width, height, paper)],
  ['spec_progress_back spec_progress_small_back', window],
  ['map_hp_small_progress', fill(hp)],
  ['map_sp_small_progress', fill(sp)],
  ['map_hp_small_enemy_progress', fill(alarm)],
  ['spec_progress spec_progress_small menu_map_status_progress', fill(teal)],
  ['map_hp_small_letter', word('HP', 13)],
  ['map_sp_small_letter', word('SP', 13, gold)],
  ['map_hp_small_enemy_letter', word('HP', 13, paper)],
  ['map_digit_player_damage', digits('#FF6B6B')],
  ['map_digit_enemy_damage', digits(paper)],
  ['map_digit_recover', digits(leaf)],
  // backgrounds
  ['option_background', wallpaper('#5A2A3C', fade(blush, 0.09))],
  [
    'menu_background',
    (pen, width, height) => {
      wallpaper('#F7C5CF', fade(rose, 0.45))(pen, width, height)
      pen.fillStyle = ink
      pen.fillRect(width - 3, 0, 3, height)
    },
  ],
  ['shop_background_middle', wallpaper('#F6D9B0', fade('#E2B98A', 0.6))],
  ['shop_background_up shop_background_up_tiling', awning(false)],
  ['shop_background_down shop_background_down_tiling', awning(true)],
  ['screen_button_config_back', wallpaper(mix(night, slate, 0.4), fade(lilac, 0.12))],
  ['obtain_item_cat', garland],
  ['obtain_item_light', both(fog(gold), rays)],
  ['obtain_item_aura', wreath],
  ['frozen', iceBlock],
  ['skip_story_button', sheetOfPaper('plain', 22)],
  ['skip_story_button_down', sheetOfPaper('chosen', 22)],
  [
    'skip_story_sign',
    (pen, width, height) => {
      for (const x of [0.3, 0.68]) arrow(pen, width * x, height / 2, width * 0.42, 0)
    },
  ],
  // loading
  ['preload_bar_lower', hollow],
  ['preload_bar_content', fill(rose)],
  [
    'preload_bar_tiling',
    (pen, width, height) => {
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
    },
  ],
  ...messageLooks,
  ...mapLooks,
  ...frontendLooks,
  ...selectionLooks,
  ...shopLooks,
  ...touchLooks,
  ['kov_engine_icon', both(sheetOfPaper('plain', 24), word('made of paper and fish', 26, blush))],
  ['map_coin_back_light', fill(light(gold))],
]

export const looks: Record<string, Look> = Object.fromEntries(
  groups.flatMap(([names, look]) =>
    names
      .trim()
      .split(/\s+/)
      .map(name => [name, look] as const),
  ),
)

export const draw = (look: Look, width: number, height: number): Picture =>
  soft(width, height, pen => look(pen, width, height))
