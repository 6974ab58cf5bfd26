import type { Motion, Track } from '../../../src/engine/view/layered/LayeredModel.ts'

/**
 * The looks that a line can ask for: which layers of the face show. What a mood doesn't name stays as at rest: open eyes
 * and the figure's own mouth.
 */
export const moods: Record<string, string[]> = {
  normal: [],
  happy: ['eyesHappy', 'mouthSmile'],
  cross: ['browsCross', 'mouthFrown'],
  sly: ['eyesHalf', 'mouthSmirk'],
  startled: ['eyesWide', 'browsUp', 'mouthRound'],
  yawn: ['eyesShut', 'mouthYawn'],
  asleep: ['eyesShut'],
}

/** What gives way to another layer of its kind. */
const atRest = (show: readonly string[]) => ({
  eyes: !show.some(name => name.startsWith('eyes')),
  awake: !show.includes('eyesHappy') && !show.includes('eyesShut'),
  mouth: !show.some(name => name.startsWith('mouth')),
})

/** Every layer that a mood decides about, and whether it shows. */
export function facesOf(mood: string): Map<string, boolean> {
  const show = moods[mood]!
  return new Map([
    ...Object.values(moods).flatMap(names => names.map(name => [name, show.includes(name)] as const)),
    ...Object.entries(atRest(show)),
  ])
}

type Keys = Track['keys']
const track = (layer: string, moves: Track['moves'], ...keys: Keys): Track => ({ layer, moves, keys })

/** Changes at once. */
const moodMotion = (mood: string): Motion => ({
  length: 1,
  tracks: [...facesOf(mood)].map(([layer, shows]) => track(layer, 'alpha', [0, Number(shows)])),
})

const breath = 180
const round = breath * 2

/** There and back with every breath; `late` shifts the turn, so that hair and cloth follow. */
const sway = (layer: string, moves: Track['moves'], from: number, to: number, late = 0) =>
  track(
    layer,
    moves,
    ...[0, 1, 2, 3].map((turn): Keys[number] => [breath * (turn / 2 + late), turn % 2 ? to : from]),
  )

/** Shown from one step to another, again and again; hidden in between, or the other way round. */
const flicker = (layer: string, shows: boolean, ...times: [from: number, to: number][]) =>
  track(
    layer,
    'alpha',
    [0, Number(!shows)],
    ...times.flatMap(
      ([from, to]): Keys => [
        [from, Number(!shows)],
        [from + 1, Number(shows)],
        [to, Number(shows)],
        [to + 1, Number(!shows)],
      ],
    ),
  )

const blinks: [number, number][] = [
  [70, 76],
  [88, 94],
  [251, 257],
]

/** Runs beside every mood. */
const life: Motion = {
  length: round,
  tracks: [
    sway('body', 'scaleY', 1, 1.012),
    sway('head', 'rotation', -0.8, 0.8, 0.1),
    sway('head', 'y', 0, 2, 0.05),
    sway('plait', 'rotation', 1.5, -2.5, 0.2),
    sway('scarf', 'rotation', 0, 0.7, 0.1),
    sway('load', 'rotation', -0.7, 1, 0.15),
    sway('bun', 'rotation', 0, -1.4, 0.2),
    sway('tail', 'rotation', -2, 4, 0.2),
    flicker('gaze', false, ...blinks),
    flicker('lids', true, ...blinks),
  ],
}

/** One word. */
const talk: Motion = {
  length: 16,
  tracks: [flicker('lips', false, [2, 8]), flicker('mouthOpen', true, [2, 8])],
}

/** All motions of a portrait, by name. */
export const motions: Record<string, Motion> = {
  life,
  talk,
  ...Object.fromEntries(Object.keys(moods).map(mood => [mood, moodMotion(mood)])),
}

/** For figures that only stand and wait. */
export const idleMotions: Record<string, Motion> = { life, idle: moodMotion('normal') }
