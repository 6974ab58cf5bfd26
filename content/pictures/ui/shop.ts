import type { Pen } from '../kit/canvas.ts'
import { blush, brass, fade, gold, ink, paper, paperShade, rose, shade, wine } from '../kit/palette.ts'
import { type Look, type Looks, sized } from './look.ts'
import { arrow, ears, plate } from './shapes.ts'

/** Hangs from the awning on two cords. */
const hangingBoard: Look = (pen, width, height) => {
  const top = height / 2 - 18
  pen.strokeStyle = shade(brass)
  pen.lineWidth = 4
  for (const x of [48, width - 48]) {
    pen.beginPath()
    pen.moveTo(x, 0)
    pen.lineTo(x, top + 6)
    pen.stroke()
  }
  plate(pen, 0, top, width, 54, 'plain', 14)
}

/** The shelves behind the counter, and what stands on them. */
const shelves: Look = (pen, width, height) => {
  pen.fillStyle = fade(brass, 0.28)
  pen.strokeStyle = fade(shade(brass), 0.75)
  pen.lineWidth = 6
  pen.beginPath()
  pen.roundRect(5, 5, width - 10, height - 10, 18)
  pen.fill()
  pen.stroke()
  const colours = [rose, gold, blush, paperShade, wine]
  for (let row = 1; row < 4; row++) {
    const y = (height / 4) * row + 30
    pen.fillStyle = fade(shade(brass), 0.5)
    pen.fillRect(8, y, width - 16, 9)
    for (let i = 0; i * 64 < width - 110; i++) {
      const tall = 26 + ((i * 7 + row * 5) % 4) * 9
      if ((i + row) % 5 !== 0) jar(pen, 48 + i * 64, y, tall, colours[(i * 3 + row) % colours.length]!)
    }
  }
}

function jar(pen: Pen, x: number, foot: number, tall: number, colour: string): void {
  pen.fillStyle = fade(colour, 0.4)
  pen.beginPath()
  pen.roundRect(x, foot - tall, 34, tall, 7)
  pen.fill()
  pen.fillStyle = fade(shade(brass), 0.45)
  pen.fillRect(x + 4, foot - tall - 6, 26, 8)
}

const tail = { height: 26, fromRight: 96 }

/** Its end points to the lower right, where the shopkeeper sits. */
const balloon: Look = (pen, width, height) => {
  const foot = height - tail.height
  plate(pen, 0, 0, width, foot, 'plain', 20)
  const x = width - tail.fromRight
  pen.fillStyle = paper
  pen.strokeStyle = ink
  pen.lineWidth = 3
  pen.lineJoin = 'round'
  pen.beginPath()
  pen.moveTo(x, foot - 6)
  pen.lineTo(x + 34, height - 4)
  pen.lineTo(x + 36, foot - 6)
  pen.fill()
  pen.beginPath()
  pen.moveTo(x, foot - 4)
  pen.lineTo(x + 34, height - 4)
  pen.lineTo(x + 36, foot - 4)
  pen.stroke()
}

/** What the heroine can do, and what she could: the price stands between the two. */
const lesson =
  (isChosen: boolean): Look =>
  (pen, width, height) => {
    const top = 16
    if (isChosen) ears(pen, 0, top + 2, width, 14)
    plate(pen, 0, top, width, height - top, isChosen ? 'chosen' : 'plain', 18)
    const page = 478
    const [pageTop, pageFoot] = [62, height - 18]
    pen.fillStyle = fade(paper, isChosen ? 0.85 : 0.6)
    pen.strokeStyle = fade(wine, 0.35)
    pen.lineWidth = 2
    for (const side of [-1, 1]) {
      const x = width / 2 + side * 320 - page / 2
      pen.beginPath()
      pen.roundRect(x, pageTop, page, pageFoot - pageTop, 12)
      pen.fill()
      pen.stroke()
    }
    arrow(pen, width / 2, height / 2 + 40, 34, 0, isChosen ? paper : rose)
  }

/** A band of knitting from edge to edge. Lessons go by beneath it. */
const knitting: Look = (pen, width, height) => {
  const foot = height - 14
  pen.fillStyle = fade(ink, 0.25)
  pen.fillRect(0, foot, width, 7)
  pen.fillStyle = blush
  pen.fillRect(0, 0, width, foot)
  pen.strokeStyle = fade(rose, 0.55)
  pen.lineWidth = 5
  pen.lineCap = 'round'
  for (let row = 0; row * 13 < foot - 10; row++)
    for (let x = 0; x < width; x += 16) {
      pen.beginPath()
      pen.moveTo(x + 1, row * 13)
      pen.lineTo(x + 8, row * 13 + 8)
      pen.lineTo(x + 15, row * 13)
      pen.stroke()
    }
  pen.fillStyle = ink
  pen.fillRect(0, foot - 3, width, 3)
}

/** Nothing but a rim: what fills the bar lies below. */
const rim: Look = (pen, width, height) => {
  pen.fillStyle = ink
  pen.beginPath()
  pen.roundRect(0, 0, width, height, height / 2)
  pen.roundRect(4, 4, width - 8, height - 8, height / 2 - 4)
  pen.fill('evenodd')
}

export const shopLooks: Looks = {
  shop_info_bar_back: sized(536, 120, hangingBoard),
  shop_background_rect: sized(1240, 508, shelves),
  shop_balloon: sized(420, 160, balloon),
  shop_move_sign: sized(40, 28, (pen, width, height) => arrow(pen, width / 2, height / 2, height * 0.8, -90)),
  menu_map_status_progress_back: sized(170, 20, rim),
  skillst_panel_top: sized(1760, 92, knitting),
  skillst_panel_item_select: sized(1150, 222, lesson(true)),
  skillst_panel_item_unselect: sized(1150, 222, lesson(false)),
}
