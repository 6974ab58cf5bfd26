import { type Picture, save, soft } from '../kit/canvas.ts'
import { grannyPortrait } from './granny.ts'
import { flatten, type Motion, saveModel, type Track } from './model.ts'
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

/** Lids fall for a moment at each of these steps. */
const blink = (...steps: number[]) => {
  const shut = (during: number, otherwise: number): Track => [
    [0, otherwise],
    ...steps.flatMap(
      (step): Track => [
        [step - 1, otherwise],
        [step, during],
        [step + 6, during],
        [step + 7, otherwise],
      ],
    ),
  ]
  return { eyes: { alpha: shut(0, 1) }, lids: { alpha: shut(1, 0) } }
}

/** There and back in one round of the motion. */
const sway = (duration: number, by: number, late = 0): Track => [
  [0, late ? by * 0.2 : 0],
  [duration * (0.5 + late), by],
  [duration, late ? by * 0.2 : 0],
]

const breath = 180
const idle: Motion = {
  duration: breath * 2,
  loop: true,
  layers: {
    body: { scaleY: [...sway(breath, 0.012), [breath * 1.5, 0.012], [breath * 2, 0]] },
    head: { rotation: sway(breath * 2, 0.025), y: sway(breath * 2, 2.5) },
    plait: { rotation: sway(breath * 2, -0.05, 0.08) },
    scarf: { rotation: sway(breath * 2, 0.012, 0.05) },
    fish: { rotation: sway(breath * 2, 0.02, 0.1) },
    pan: { rotation: sway(breath * 2, 0.02, 0.1) },
    bun: { rotation: sway(breath * 2, -0.02, 0.1) },
    ...blink(70, 250, 268),
  },
}
const talk: Motion = {
  duration: 60,
  loop: true,
  layers: {
    head: { rotation: sway(60, 0.02) },
    mouth: {
      alpha: [
        [0, 1],
        [10, 1],
        [11, 0],
        [20, 0],
        [21, 1],
        [34, 1],
        [35, 0],
        [46, 0],
        [47, 1],
        [60, 1],
      ],
    },
    mouthOpen: {
      alpha: [
        [0, 0],
        [10, 0],
        [11, 1],
        [20, 1],
        [21, 0],
        [34, 0],
        [35, 1],
        [46, 1],
        [47, 0],
        [60, 0],
      ],
    },
    ...blink(30),
  },
}
const asleep: Motion = {
  duration: 240,
  loop: true,
  layers: {
    body: { scaleY: sway(240, 0.016) },
    head: {
      rotation: [
        [0, 0.07],
        [120, 0.1],
        [240, 0.07],
      ],
      y: sway(240, 4),
    },
    eyes: { alpha: [[0, 0]] },
    lids: { alpha: [[0, 1]] },
  },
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
