import { type Pen, type Picture, soft } from '../kit/canvas.ts'
import { alarm, deep, fade, gold, ink, leaf, lilac, paper, rose, slate, water, wine } from '../kit/palette.ts'
import { plate, triangle } from './shapes.ts'

/** Plate and cursor of 64 x 64 each, then four cells of the pause sign. */
export const windowSkin = (): Picture =>
  soft(192, 64, pen => {
    plate(pen, 0, 0, 64, 64)
    pen.fillStyle = fade(rose, 0.55)
    pen.strokeStyle = rose
    pen.lineWidth = 2
    pen.beginPath()
    pen.roundRect(65, 1, 62, 62, 9)
    pen.fill()
    pen.stroke()
    // a paw that taps
    for (let i = 0; i < 4; i++) {
      const x = 128 + (i % 2) * 32 + 16
      const y = Math.floor(i / 2) * 32 + 15 + [0, 1.5, 3, 1.5][i]!
      pen.fillStyle = wine
      pen.beginPath()
      pen.ellipse(x, y + 4, 6, 4.6, 0, 0, 7)
      pen.fill()
      for (const [dx, dy] of [
        [-6.5, -1],
        [-2.3, -4.6],
        [2.3, -4.6],
        [6.5, -1],
      ] as const) {
        pen.beginPath()
        pen.arc(x + dx, y + dy, 2.3, 0, 7)
        pen.fill()
      }
    }
  })

type Sign = (pen: Pen, time: number) => void

const text =
  (letters: string, colour: string, size = 21): Sign =>
  (pen, time) => {
    pen.font = `${size}px number`
    pen.textAlign = 'center'
    pen.textBaseline = 'middle'
    pen.fillStyle = colour
    pen.fillText(letters, 0, -3 + Math.sin(time * 6) * 1.4)
  }
const dots: Sign = (pen, time) => {
  for (let i = 0; i < 3; i++) {
    pen.fillStyle = time * 4 > i ? ink : fade(ink, 0.25)
    pen.beginPath()
    pen.arc((i - 1) * 8, -3, 2.8, 0, 7)
    pen.fill()
  }
}
const anger: Sign = (pen, time) => {
  pen.strokeStyle = alarm
  pen.lineWidth = 3.4
  const out = 1 + Math.sin(time * 12) * 0.12
  for (let i = 0; i < 4; i++) {
    pen.save()
    pen.translate(0, -3)
    pen.rotate((i * Math.PI) / 2)
    pen.beginPath()
    pen.moveTo(3 * out, 9 * out)
    pen.quadraticCurveTo(3 * out, 3 * out, 9 * out, 3 * out)
    pen.stroke()
    pen.restore()
  }
}
const heart =
  (colour: string): Sign =>
  (pen, time) => {
    const size = 0.85 + Math.sin(time * 9) * 0.12
    pen.save()
    pen.translate(0, -3)
    pen.scale(size, size)
    pen.fillStyle = colour
    pen.beginPath()
    pen.moveTo(0, 9)
    pen.bezierCurveTo(-17, -2, -8, -14, 0, -5)
    pen.bezierCurveTo(8, -14, 17, -2, 0, 9)
    pen.fill()
    pen.restore()
  }
const drops: Sign = (pen, time) => {
  for (const [x, delay] of [
    [-6, 0],
    [5, 0.3],
  ] as const) {
    const y = -10 + ((time + delay) % 1) * 10
    pen.fillStyle = water
    triangle(pen, x, y - 4, x + 4, y + 5, x - 4, y + 5)
    pen.fill()
    pen.beginPath()
    pen.arc(x, y + 5, 4, 0, 7)
    pen.fill()
  }
}
const bubble: Sign = (pen, time) => {
  pen.strokeStyle = deep
  pen.lineWidth = 2.4
  pen.beginPath()
  pen.ellipse(0, -3, 10 + Math.sin(time * 7), 10 - Math.sin(time * 7), 0, 0, 7)
  pen.stroke()
  pen.fillStyle = water
  pen.beginPath()
  pen.arc(-4, -7, 2.4, 0, 7)
  pen.fill()
}
const lamp: Sign = (pen, time) => {
  pen.fillStyle = gold
  pen.beginPath()
  pen.arc(0, -6, 7.5, 0, 7)
  pen.fill()
  pen.fillStyle = slate
  pen.fillRect(-3.5, 2, 7, 5)
  pen.strokeStyle = fade(gold, time)
  pen.lineWidth = 2
  for (const turn of [-2.6, -1.57, -0.55]) {
    pen.beginPath()
    pen.moveTo(Math.cos(turn) * 10, -6 + Math.sin(turn) * 10)
    pen.lineTo(Math.cos(turn) * 13, -6 + Math.sin(turn) * 13)
    pen.stroke()
  }
}
const sleep: Sign = (pen, time) => {
  for (let i = 0; i < 3; i++) {
    const rise = (time + i / 3) % 1
    pen.font = `${9 + rise * 9}px number`
    pen.textAlign = 'center'
    pen.fillStyle = fade(lilac, 1 - rise * 0.5)
    pen.fillText('z', -7 + rise * 14, 8 - rise * 14)
  }
}

/** Row n is icon n: "!", "?", unease, note, anger, heart, bubble, idea, pleased, asleep. */
const signs: Sign[] = [
  text('!', alarm, 26),
  text('?', deep, 24),
  drops,
  text('♪', leaf, 24),
  anger,
  heart(rose),
  bubble,
  lamp,
  dots,
  sleep,
]

const cell = 48

/** Six cells a sign: the balloon pops up, then its sign moves. */
export const balloons = (): Picture =>
  soft(cell * 6, cell * signs.length, pen => {
    for (const [row, sign] of signs.entries())
      for (let column = 0; column < 6; column++) {
        pen.save()
        pen.translate(column * cell + cell / 2, row * cell + cell - 2)
        const grown = [0.55, 1.08, 1, 1, 1, 1][column]!
        pen.scale(grown, grown)
        pen.translate(0, -22)
        pen.fillStyle = paper
        pen.strokeStyle = ink
        pen.lineWidth = 3
        pen.lineJoin = 'round'
        triangle(pen, -6, 12, 0, 20, 7, 12)
        pen.fill()
        pen.stroke()
        pen.beginPath()
        pen.ellipse(0, -3, 19, 17, 0, 0, 7)
        pen.fill()
        pen.stroke()
        triangle(pen, -4.5, 11, 0, 17, 5.5, 11)
        pen.fill()
        if (column > 0) sign(pen, (column - 1) / 5)
        pen.restore()
      }
  })
