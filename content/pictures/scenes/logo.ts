import { type Pen, type Picture, soft } from '../kit/canvas.ts'
import { ink, line, paper, shade, water, wine } from '../kit/palette.ts'

const width = 440
const height = 232
/** The narrowest screens have no room for more than 330 pixels. */
const scale = 0.75
/** What the letters stand on. */
const ground = 142

/** Fonts are registered by whoever draws the scenes. */
interface Lettering {
  font: string
  /** Laid round the letters in their own colour, where the font has thin ones. */
  fat: number
  smallFont: string
  hasEars: boolean
}

const round: Lettering = { font: 'number', fat: 0, smallFont: '27px number', hasEars: true }
const brush: Lettering = { font: 'brush', fat: 3, smallFont: '26px brush', hasEars: false }

interface Letter {
  text: string
  x: number
  y: number
  colour: string
}

/** Side by side, as large as there is room for; they dance a little. The pen keeps their font. */
function arrange(pen: Pen, text: string, { font, fat }: Lettering): Letter[] {
  const gap = 3 + fat
  pen.font = `100px ${font}`
  const size = Math.min(132, (100 * (382 - gap * text.length)) / pen.measureText(text).width)
  pen.font = `${size}px ${font}`
  const widths = [...text].map(letter => pen.measureText(letter).width + gap)
  let left = (width - widths.reduce((sum, each) => sum + each, 0)) / 2
  return [...text].map((letter, i) => {
    const x = left + widths[i]! / 2
    left += widths[i]!
    return { text: letter, x, y: ground + Math.sin(i * 1.3) * 6, colour: i % 2 ? '#FF7FA3' : wine }
  })
}

/** A cat's, on the letter's upper edge. */
function traceEars(pen: Pen, { text, x, y }: Letter) {
  const { actualBoundingBoxAscent, width } = pen.measureText(text)
  const top = y - actualBoundingBoxAscent
  pen.beginPath()
  for (const half of [-width * 0.4, width * 0.4]) {
    pen.moveTo(x + half, top + 10)
    pen.lineTo(x + half * 0.92, top - 17)
    pen.lineTo(x + half * 0.3, top + 6)
    pen.closePath()
  }
}

/** One coat of paint for all letters, so that their rims run into each other. */
function coat(pen: Pen, letters: Letter[], { hasEars }: Lettering, rim: number, colour?: string) {
  pen.lineJoin = 'round'
  pen.lineWidth = rim
  for (const letter of letters) {
    pen.strokeStyle = pen.fillStyle = colour ?? letter.colour
    pen.fillText(letter.text, letter.x, letter.y)
    if (rim > 0) pen.strokeText(letter.text, letter.x, letter.y)
    if (!hasEars || letter !== letters[0]) continue
    traceEars(pen, letter)
    pen.fill()
    if (rim > 0) pen.stroke()
  }
}

function fish(pen: Pen, x: number, y: number) {
  pen.lineJoin = 'round'
  pen.strokeStyle = ink
  pen.lineWidth = 7
  pen.fillStyle = shade(water)
  pen.beginPath()
  pen.moveTo(x - 158, y)
  pen.lineTo(x - 210, y - 25)
  pen.quadraticCurveTo(x - 193, y, x - 210, y + 25)
  pen.closePath()
  pen.stroke()
  pen.fill()
  pen.fillStyle = water
  pen.beginPath()
  pen.ellipse(x + 12, y, 190, 27, 0, 0, 7)
  pen.stroke()
  pen.fill()
  pen.fillStyle = line
  pen.beginPath()
  pen.arc(x + 166, y - 5, 4.5, 0, 7)
  pen.fill()
}

/** Fat letters over a fish that carries the rest of the title. */
function logo(text: string, below: string, lettering: Lettering): Picture {
  return soft(width * scale, height * scale, pen => {
    pen.scale(scale, scale)
    pen.textAlign = 'center'
    fish(pen, 216, 196)
    const letters = arrange(pen, text, lettering)
    coat(pen, letters, lettering, lettering.fat + 34, ink)
    coat(pen, letters, lettering, lettering.fat + 20, paper)
    coat(pen, letters, lettering, lettering.fat)
    pen.font = lettering.smallFont
    pen.strokeStyle = ink
    pen.lineWidth = 7
    pen.strokeText(below, 226, 205)
    pen.fillStyle = paper
    pen.fillText(below, 226, 205)
  })
}

export const logos = (): Record<string, Picture> => ({
  'ui/logo': logo('托布蕾', '与最后一页', brush),
  'ui/logo_english': logo('Tobrel', 'and the last page', round),
  'ui/logo_japanese': logo('トブレル', 'と最後のページ', brush),
})
