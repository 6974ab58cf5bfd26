import { fade, wine } from '../kit/palette.ts'
import type { Look } from './looks.ts'
import { ears } from './shapes.ts'

/** Lies over the middle of a chosen button: ears on its upper edge, nothing on its text. */
const buttonEars: Look = (pen, width, height) => ears(pen, 0, height / 2 - 24, width, 11)

/** Light texts run over the whole screen on it; it fades out above and below. */
const commandBand: Look = (pen, width, height) => {
  const band = pen.createLinearGradient(0, 0, 0, height)
  for (const [place, alpha] of [
    [0, 0],
    [0.3, 0.7],
    [0.7, 0.7],
    [1, 0],
  ] as const)
    band.addColorStop(place, fade(wine, alpha))
  pen.fillStyle = band
  pen.fillRect(0, 0, width, height)
}

export const selectionLooks: [names: string, look: Look][] = [
  ['button_cursor', buttonEars],
  ['title_select_background', commandBand],
]
