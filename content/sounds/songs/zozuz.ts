import { type Part, scales, song } from '../kit/score.ts'
import { bass, drum, organ, pan, pluck, reed, strings, wood } from '../kit/voices.ts'

/** The call, in a hurry. Whenever it should come home, somebody strikes a pan. */
const TUNE = `
  5 - 6 - 3 - 5 - | 5 6 5 3 2 _ - - | 5 - 6 - 3 - 5 6 | 7 _ 6 _ 5 _ - - |
  3' - 2' 6 5 - 6 - | 4 5 4 3 2 _ - 3 | 4 - 5 - 6 - 7 - | 5 _ _ _ - - - - |
  7 - 2' - 5 - 7 - | 6 7 6 5 4 _ - - | 6 - 2' - 5 - 6 5 | 2' _ 3' _ 6 _ - - |
  6 - 6 5 6 - 5 - | 4 - 4 5 4 - 3 - | 2 3 4 5 6 7 6 5 | 7 _ _ _ 2' _ _ _`

/** Two pans of different sizes, and a lid. */
const kitchen: Part[] = [
  { voice: pan, pattern: '- - 1 - - - 1 1?', pitch: 74, level: 0.34, pan: -0.4 },
  { voice: pan, pattern: '- 1? - - 1 - - -', pitch: 81, level: 0.24, pan: 0.45 },
]

const run: Part[] = [
  { voice: bass, pattern: '1 - 1? 3 - 1? 3 -', octave: -2, level: 0.62 },
  { voice: drum, pattern: '1! - - 1? 1 - - -', level: 0.5 },
]

const bossBattle = song({
  beatsPerMinute: 152,
  beats: 4,
  cells: 2,
  tonic: 67,
  scale: scales.mixolydian,
  chords: `1 1 1 7  4 4 7 5  7 7 4 4  4 2 7 5  1 7 4 5`,
  room: 1.1,
  choruses: [
    [
      ...run,
      ...kitchen,
      { voice: pluck, pattern: '1 2 3 2 1 2 3 4', octave: -1, level: 0.3, pan: 0.25 },
      { voice: reed, melody: TUNE, level: 0.46, pan: 0.05 },
      { voice: reed, melody: TUNE, octave: -1, level: 0.2, pan: -0.2 },
      // the last four bars are hers alone
      { voice: pan, pattern: '1 1? 1 1? 1! - 1? 1', pitch: 69, level: 0.3, bars: [17, 20] },
    ],
  ],
})

/** As she dreams it: the same tune without a single mistake. Every pan falls on its beat, and nobody laughs. */
const alwaysRight = song({
  beatsPerMinute: 144,
  beats: 4,
  cells: 2,
  tonic: 62,
  scale: scales.dorian,
  chords: `1 1 1 7  4 4 7 5  7 7 4 4  4 4 7 5  1 7 4 5`,
  room: 1.7,
  choruses: [
    [
      { voice: bass, pattern: '1 1? 1 1? 1 1? 1 1?', octave: -2, level: 0.62 },
      { voice: drum, pattern: '1! - 1? - 1! - 1? -', level: 0.56 },
      { voice: pan, pattern: '- - 1 - - - 1 -', pitch: 62, level: 0.36, pan: -0.2 },
      { voice: organ, pattern: '1+3 _ _ _ _ _ _ _', octave: -1, level: 0.26, pan: 0.2 },
      { voice: strings, melody: TUNE, octave: -1, level: 0.34, pan: -0.25 },
      { voice: reed, melody: TUNE, level: 0.36, pan: 0.1 },
      // the table is laid
      { voice: pan, pattern: '1 1 1 1 1 1 1 1', pitch: 74, level: 0.2, bars: [17, 20] },
    ],
  ],
})

/** The call again, as a barrel organ has it: it is wound up by hand, and never to the end. */
const FAIR = `
  5 - 6 - 3 _ 5 - | 7 _ 6 5 3 _ - - | 5 - 6 - 3 _ 5 - | 2' _ 7 6 5 _ - - |
  4 - 6 - 4 _ 6 - | 3 5 7 5 3 _ 5 - | 2 3 4 5 6 7 6 4 | 5 _ _ _ - 5 6 7 |
  3' - 2' - 7 _ 5 - | 6 7 6 5 3 _ - - | 4' - 3' - 2' _ 6 - | 5 6 7 6 4 _ - - |
  3' 3' - 2' 7 _ 5 - | 6 _ 2' _ 4' _ 2' - | 7 6 5 4 2 4 6 5 | 7 _ 6 _ 5 _ 7 -`

const fair = song({
  beatsPerMinute: 152,
  beats: 4,
  cells: 2,
  swing: 0.58,
  tonic: 67,
  scale: scales.mixolydian,
  chords: `1 1 1 5  4 1 2 5  1 6 4 7  1 2 5 5  1 4 7 5`,
  room: 1,
  choruses: [
    [
      { voice: bass, pattern: '1 - 3? - 1 - 3? -', octave: -2, level: 0.6 },
      { voice: organ, pattern: '- - 2+3? - - - 2+3? -', octave: -1, level: 0.2, pan: -0.3 },
      { voice: drum, pattern: '1 - - - 1? - - -', level: 0.4 },
      ...kitchen,
      { voice: reed, melody: FAIR, level: 0.42, pan: 0.05 },
      { voice: organ, melody: FAIR, octave: 1, level: 0.14, pan: 0.3 },
      // somebody winds it up
      { voice: wood, pattern: '1 1? 1? 1? 1 1? 1 1', pitch: 79, level: 0.26, bars: [17, 20] },
      { voice: pluck, pattern: '1 2 3 4 3 2 3 4', level: 0.3, pan: 0.25, bars: [17, 20] },
    ],
  ],
})

/** The call, hummed over the washing-up. She breaks off to taste something. */
const HUM = `
  5 _ 6 _ 3 _ 5 _ | - - 6 7 6 5 3 _ | 5 _ 6 _ 3 _ 2 _ | 4 _ _ _ - - 3 4 |
  5 _ 7 _ 6 _ 5 _ | 3 _ 5 6 5 3 2 _ | 4 _ 3 _ 2 _ 4 _ | 5 _ _ _ - - - - |
  7 _ 2' _ 6 _ 5 _ | - - 2' 6 6 5 2 _ | 5 _ 6 _ 3 _ 5 _ | 2 _ _ _ - - 3 4 |
  5 _ 6 _ 7 _ 2' _ | 7 6 5 _ 3 _ 5 _ | 4 5 6 _ 2 3 4 6 | 5 _ _ _ _ _ 7 _`

const kitchenHour = song({
  beatsPerMinute: 104,
  beats: 4,
  cells: 2,
  swing: 0.62,
  tonic: 67,
  scale: scales.mixolydian,
  chords: `1 1 4 7  1 6 2 5  7 4 1 5  1 5 2 5  1 7 4 5`,
  room: 1.2,
  choruses: [
    [
      { voice: bass, pattern: '1 - - 5? 1 - 3? -', octave: -2, level: 0.56 },
      { voice: pluck, pattern: '- 2+3? - 2+3? - 2+3? - 4?', octave: -1, level: 0.24, pan: -0.25 },
      ...kitchen,
      { voice: reed, melody: HUM, level: 0.36, pan: 0.1 },
      { voice: pluck, pattern: '1 2 3 4 3 2 1 2', level: 0.3, pan: 0.25, bars: [17, 20] },
    ],
  ],
})

export const songs = {
  boss_battle_vozi: bossBattle,
  boss_battle_subconsciousness_p3: alwaysRight,
  mini_game: fair,
  vozi_time: kitchenHour,
}
