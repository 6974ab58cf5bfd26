import type { Motion, Track } from '../../../src/engine/view/layered/LayeredModel.ts'
import { type Picture, save, soft } from '../kit/canvas.ts'
import { grannyPortrait } from './granny.ts'
import { flatten, saveModel } from './model.ts'
import type { Portrait } from './parts.ts'
import { tobrelPortrait } from './tobrel.ts'
import { zozuzPortrait } from './zozuz.ts'

/** Which layers change places for an expression. */
const moods: Record<string, [hide: string[], show: string[]]> = {
  normal: [[], []],
  talk: [['mouth'], ['mouthOpen']],
  asleep: [['eyes'], ['lids']],
  yawn: [
    ['eyes', 'mouth'],
    ['lids', 'mouthOpen'],
  ],
}

type Keys = Track['keys']
const track = (layer: string, moves: Track['moves'], ...keys: Keys): Track => ({ layer, moves, keys })

/** There and back in one round of the motion; `late` shifts the turn, so that hair and cloth follow. */
const sway = (layer: string, moves: Track['moves'], length: number, from: number, to: number, late = 0) =>
  track(layer, moves, [length * late, from], [length * (0.5 + late), to])

/** Lids fall for a moment at each of these steps. */
function blink(...steps: number[]): Track[] {
  const keys = (open: number): Keys => [
    [0, open],
    ...steps.flatMap(
      (step): Keys => [
        [step, open],
        [step + 1, 1 - open],
        [step + 6, 1 - open],
        [step + 7, open],
      ],
    ),
  ]
  return [track('eyes', 'alpha', ...keys(1)), track('lids', 'alpha', ...keys(0))]
}

const idle: Motion = {
  length: 180,
  tracks: [
    sway('body', 'scaleY', 180, 1, 1.012),
    sway('head', 'rotation', 180, -0.8, 0.8, 0.1),
    sway('head', 'y', 180, 0, 2, 0.05),
    sway('plait', 'rotation', 180, 1.5, -2.5, 0.2),
    sway('scarf', 'rotation', 180, 0, 0.7, 0.1),
    sway('fish', 'rotation', 180, -0.7, 1, 0.15),
    sway('pan', 'rotation', 180, -0.7, 1, 0.15),
    sway('bun', 'rotation', 180, 0, -1.4, 0.2),
    ...blink(70, 88),
  ],
}
const talk: Motion = {
  length: 60,
  tracks: [
    sway('head', 'rotation', 60, -0.8, 1),
    ...(['mouth', 'mouthOpen'] as const).map((layer, shut) =>
      track(
        layer,
        'alpha',
        ...[0, 10, 20, 34, 46].flatMap((step, i): Keys => {
          const value = i % 2 === shut ? 1 : 0
          return [
            [step + 1, value],
            [[0, 10, 20, 34, 46, 60][i + 1]!, value],
          ]
        }),
      ),
    ),
    ...blink(28),
  ],
}
const asleep: Motion = {
  length: 240,
  tracks: [
    sway('body', 'scaleY', 240, 1, 1.016),
    sway('head', 'rotation', 240, 4, 6),
    sway('head', 'y', 240, 1, 5),
    track('eyes', 'alpha', [0, 0]),
    track('lids', 'alpha', [0, 1]),
  ],
}

/** Folder names below "artwork/" and "live2d/": the actors' aliases. */
const people: Record<string, Portrait> = {
  tobrel: tobrelPortrait,
  zozuz: zozuzPortrait,
  granny: grannyPortrait,
}

/** The head alone, as bars and lists show it. */
const face = (portrait: Portrait, mood: string): Picture => {
  const [hide, show] = moods[mood]!
  const whole = flatten(portrait, 0.36, ['body', 'scarf', 'fish', 'pan', ...hide], show)
  return soft(100, 104, pen => pen.drawImage(whole, 50 - 222 * 0.36, 104 - (portrait.above + 322) * 0.36 - 2))
}

export async function drawPortraits(out: string): Promise<string[]> {
  const pictures: Record<string, Picture> = {
    'ui/map_player_face1': face(tobrelPortrait, 'normal'),
    'ui/map_player_face_danger1': face(tobrelPortrait, 'yawn'),
    'ui/map_player_face3': face(zozuzPortrait, 'normal'),
  }
  const files: string[] = []
  for (const [alias, portrait] of Object.entries(people)) {
    for (const [mood, [hide, show]] of Object.entries(moods))
      pictures[`artwork/${alias}/${mood}`] = flatten(portrait, 1, hide, show)
    files.push(...(await saveModel(out, alias, portrait, 1, { idle, normal: idle, talk, asleep })))
  }
  // the title's figures are shown at less than half their size
  files.push(...(await saveModel(out, 'title', tobrelPortrait, 2.2, { idle })))
  files.push(...(await saveModel(out, 'title2', zozuzPortrait, 2.2, { idle })))
  return [...files, ...(await save(out, pictures))]
}
