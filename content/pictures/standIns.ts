import { GlobalFonts } from '@napi-rs/canvas'
import { numberFont } from '../fonts/files.ts'
import { type Pen, type Picture, save, soft } from './kit/canvas.ts'
import { blush, ink, paper, paperShade, rose, wine } from './kit/palette.ts'

export interface PictureName {
  /** Below "img/", without its ending. */
  path: string
  width: number
  height: number
}

/** A paper card with two cat ears, its name on it: neat enough to play with, plain enough to be noticed. */
function card(pen: Pen, width: number, height: number, label: string) {
  const rim = Math.max(1, Math.min(3, height / 24))
  const ear = width > 40 && height > 40 ? Math.min(10, height / 8) : 0
  pen.lineWidth = rim
  pen.strokeStyle = ink
  pen.fillStyle = rose
  for (const middle of ear ? [width * 0.22, width * 0.78] : []) {
    pen.beginPath()
    pen.moveTo(middle - ear, ear + rim)
    pen.lineTo(middle, rim)
    pen.lineTo(middle + ear, ear + rim)
    pen.fill()
    pen.stroke()
  }
  pen.fillStyle = width * height > 200000 ? paperShade : paper
  pen.beginPath()
  const inset = rim / 2
  pen.roundRect(inset, ear + inset, width - rim, height - ear - rim, Math.min(10, height / 4))
  pen.fill()
  pen.stroke()
  if (height < 14 || width < 24) return
  const words = label.split(/[_/]/).filter(Boolean)
  const size = Math.max(6, Math.min(22, (width - 8) / 6, (height - ear - 8) / words.length))
  pen.font = `${size}px number`
  pen.textAlign = 'center'
  pen.textBaseline = 'middle'
  pen.fillStyle = wine
  const fits = words.length * size <= height - ear - 6
  const lines = fits && width < 300 ? words : [words.join(' ')]
  for (const [i, text] of lines.entries())
    pen.fillText(text, width / 2, (height + ear) / 2 + (i - (lines.length - 1) / 2) * size, width - 8)
}

/** A veil or a background must not hide the play: nearly clear, with its name in a corner. */
function veil(pen: Pen, width: number, height: number) {
  pen.globalAlpha = 0.12
  pen.fillStyle = blush
  pen.fillRect(0, 0, width, height)
}

function standIn({ path, width, height }: PictureName): Picture {
  const label = path.slice(path.indexOf('/') + 1).replace(/^;/, '')
  return soft(width, height, pen => {
    if (path.startsWith('overlays/')) veil(pen, width, height)
    else card(pen, width, height, label)
  })
}

export async function drawStandIns(out: string, names: PictureName[]): Promise<void> {
  GlobalFonts.registerFromPath(numberFont, 'number')
  await Promise.all(names.map(name => save(out, { [name.path]: standIn(name) })))
}
