import type { Pen } from '../kit/canvas.ts'
import { blush, fade, lilac, paperShade, shade } from '../kit/palette.ts'
import { around } from './frontend.ts'
import { type Look, type Looks, sized } from './look.ts'
import { paw } from './message.ts'
import { arrow, catHead, ears, plate } from './shapes.ts'

/** A map on old paper that has been folded often. Somebody has walked across it where nothing is written. Remarks on it are lighter. */
const mapPaper: Look = (pen, width, height) => {
  plate(pen, 0, 0, width, height, 'plain', 18)
  const [left, right, top, bottom] = [12, width - 12, 12, height - 14]
  pen.fillStyle = fade(paperShade, 0.6)
  pen.beginPath()
  pen.roundRect(left, top, right - left, bottom - top, 10)
  pen.fill()
  for (const share of [1 / 3, 2 / 3]) {
    const x = Math.round(width * share)
    const y = Math.round(height * share)
    fold(pen, x, top, x, bottom)
    fold(pen, left, y, right, y)
  }
  pen.fillStyle = fade(shade(paperShade), 0.25)
  for (let step = 0; step < 3; step++) {
    const [x, y] = [30 + step * 36, top + 48 + (step % 2) * 22]
    paw(pen, left + x, y, 15, 84)
    paw(pen, right - x, y, 15, 84)
  }
}

/** The map that travellers look at has room for more than places. */
const travellersMap: Look = (pen, width, height) => {
  mapPaper(pen, width, height)
  pen.fillStyle = fade(shade(paperShade), 0.25)
  compass(pen, width - 90, height - 88, 46)
  seaMonster(pen, 56, height - 66)
}

/** Four long points, and a short one between any two. */
function compass(pen: Pen, x: number, y: number, size: number): void {
  pen.save()
  pen.translate(x, y)
  pen.strokeStyle = pen.fillStyle
  pen.lineWidth = 2
  pen.beginPath()
  pen.arc(0, 0, size * 0.62, 0, 7)
  pen.stroke()
  for (let point = 0; point < 8; point++) {
    const length = point % 2 ? size * 0.5 : size
    pen.beginPath()
    pen.moveTo(0, -length)
    pen.lineTo(size * 0.13, -size * 0.2)
    pen.lineTo(0, 0)
    pen.lineTo(-size * 0.13, -size * 0.2)
    pen.fill()
    pen.rotate(Math.PI / 4)
  }
  pen.restore()
}

/** A cat, as far as one sees: ears, two arches of a back, the tip of a tail, and waves. */
function seaMonster(pen: Pen, x: number, y: number): void {
  pen.save()
  pen.translate(x, y)
  pen.strokeStyle = pen.fillStyle
  pen.lineWidth = 3
  pen.lineCap = pen.lineJoin = 'round'
  pen.beginPath()
  pen.moveTo(-18, 20)
  pen.lineTo(-18, -14)
  pen.lineTo(-8, -4)
  pen.lineTo(8, -4)
  pen.lineTo(18, -14)
  pen.lineTo(18, 20)
  for (const [middle, radius] of [
    [52, 20],
    [96, 14],
  ] as const) {
    pen.moveTo(middle - radius, 20)
    pen.arc(middle, 20, radius, Math.PI, 0)
  }
  pen.moveTo(126, 20)
  pen.quadraticCurveTo(128, 0, 140, -6)
  for (const eye of [-8, 8]) {
    pen.moveTo(eye - 3, 6)
    pen.arc(eye, 6, 3, Math.PI, 0, true)
  }
  for (let wave = 0; wave < 8; wave++) {
    pen.moveTo(-28 + wave * 22, 28)
    pen.quadraticCurveTo(-17 + wave * 22, 36, -6 + wave * 22, 28)
  }
  pen.stroke()
  pen.restore()
}

/** Dark on one side, light on the other. */
function fold(pen: Pen, fromX: number, fromY: number, toX: number, toY: number): void {
  const [dx, dy] = fromX === toX ? [2, 0] : [0, 2]
  for (const [colour, shift] of [
    [fade(shade(paperShade), 0.3), 0],
    [fade('#FFFFFF', 0.8), 1],
  ] as const) {
    pen.strokeStyle = colour
    pen.lineWidth = 2
    pen.beginPath()
    pen.moveTo(fromX + dx * shift, fromY + dy * shift)
    pen.lineTo(toX + dx * shift, toY + dy * shift)
    pen.stroke()
  }
}

const nameTag: Look = (pen, width, height) => {
  ears(pen, 8, 14, width - 16, 12)
  plate(pen, 0, 12, width, height - 12, 'plain', 14)
  catHead(pen, 34, 32, 32, lilac, 'asleep')
}

const noteWithPaw: Look = (pen, width, height) => {
  plate(pen, 0, 0, width, height)
  pen.fillStyle = blush
  for (const [x, lift] of [
    [30, 3],
    [56, -4],
  ] as const)
    paw(pen, x, height / 2 - lift, 12, 80)
}

const chosenRow: Look = (pen, width, height) => plate(pen, 0, 0, width, height, 'chosen')

/** The map of the world, the tasks on it and the stones that one travels by. */
export const mapLooks: Looks = {
  menu_map_content: sized(600, 500, mapPaper),
  transport_map_back: sized(780, 540, travellersMap),
  menu_map_namebox: sized(320, 50, nameTag),
  menu_map_task_select_back: sized(560, 42, noteWithPaw),
  task_select_cursor: sized(640, 58, chosenRow),
  menu_map_task_select_cursor: sized(560, 42, chosenRow),
  transport_command_cursor: sized(260, 120, around(10, 10, 240, 103)),
  option_move_sign: sized(40, 32, (pen, width, height) => arrow(pen, width / 2, height / 2 + 2, 25, -90)),
}
