import { dice, type Pen, type Picture, soft } from '../kit/canvas.ts'
import {
  fade,
  gold,
  leaf,
  light,
  moss,
  paper,
  paperShade,
  regions,
  rose,
  shade,
  wine,
} from '../kit/palette.ts'
import { around, hard } from './pattern.ts'

const [width, height] = [360, 240]
const frames = 6

/** Draws one thing around the origin. `turn` goes from -1 to 1: how much of its upper side is seen. */
type Flake = (pen: Pen, turn: number, colour: string) => void

/** Many of a kind, each a little further in its tumble from picture to picture. */
function tumbling(name: string, number: number, seed: number, colours: string[], flake: Flake) {
  const picture = (frame: number): Picture =>
    hard(width, height, pen => {
      const chance = dice(seed)
      for (let i = 0; i < number; i++) {
        // one to a field, so that they never come in heaps
        const x = ((i + chance() * 0.7) / number) * width
        const y = (((i * 0.618) % 1) + chance() * 0.1) * height
        const phase = (frame / frames + chance()) * Math.PI * 2
        const colour = colours[i % colours.length]!
        around(pen, width, height, () => {
          pen.translate(Math.round(x), Math.round(y + Math.sin(phase) * 2))
          pen.rotate(Math.sin(phase + i) * 0.6 + i)
          flake(pen, Math.cos(phase), colour)
        })
      }
    })
  return Object.fromEntries(Array.from({ length: frames }, (_, i) => [`${name}${i}`, picture(i)]))
}

const blade =
  (long: number, wide: number): Flake =>
  (pen, turn, colour) => {
    const half = wide * (0.35 + 0.65 * Math.abs(turn))
    pen.fillStyle = turn > 0 ? colour : shade(colour)
    pen.beginPath()
    pen.moveTo(-long, 0)
    pen.quadraticCurveTo(0, -half * 2, long, 0)
    pen.quadraticCurveTo(0, half * 2, -long, 0)
    pen.fill()
  }

const page: Flake = (pen, turn, colour) => {
  const tall = 2 + 5 * Math.abs(turn)
  pen.fillStyle = turn > 0 ? colour : paperShade
  pen.beginPath()
  pen.moveTo(-9, -tall)
  pen.lineTo(8, -tall - 1)
  // the torn side
  for (const [x, y] of [
    [9, -0.4],
    [7, 0],
    [10, 0.5],
    [7, 1],
  ] as const)
    pen.lineTo(x, tall * y)
  pen.lineTo(-8, tall + 1)
  pen.fill()
  if (Math.abs(turn) < 0.5) return
  pen.fillStyle = wine
  for (const y of [-0.5, 0, 0.5]) pen.fillRect(-6, Math.round(tall * y), y === 0.5 ? 6 : 11, 1)
}

/** Grains in the lamplight, that gleam by turns. */
const dust = (frame: number): Picture =>
  soft(width, height, pen => {
    const chance = dice(77)
    for (let i = 0; i < 46; i++) {
      const [x, y] = [Math.floor(chance() * width), Math.floor(chance() * height)]
      const gleam = (i + frame) % 3 === 0
      pen.fillStyle = fade(gleam ? paper : regions.well.odd, gleam ? 0.7 : 0.28)
      pen.fillRect(x, y, i % 5 === 0 ? 2 : 1, i % 5 === 0 ? 2 : 1)
    }
  })

/** What drifts through the air, by picture. */
export const adrift = (): Record<string, Picture> => ({
  ...tumbling('leaves', 7, 11, [leaf, gold, moss, '#F26D5B'], blade(6.5, 3.4)),
  ...tumbling('petals', 11, 23, [rose, '#FFD6E4', light(rose)], blade(4, 2.6)),
  ...tumbling('pages', 4, 31, [paper, '#FFFFFF'], page),
  dust0: dust(0),
  dust1: dust(1),
  dust2: dust(2),
})
