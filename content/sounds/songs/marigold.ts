import { brush, drum, wood } from '../kit/drums.ts'
import { type Part, scales, song } from '../kit/score.ts'
import { bass, pluck, slidingReed } from '../kit/voices.ts'

/** The call, from somebody who sits on it. Then she counts, and is always one short. */
const TUNE = `
  4 - 5 - 2 _ 4 - | 4 _ _ 3 2 - - - | 4 - 5 - 2' _ 5 - | 4 5 4 3 5, _ _ - |
  2 3 4 - 4 3 2 - | 3 4 5 - 5 4 3 - | 4 5 2' - 3' _ 2' 5 | 4 _ _ _ - - - - |
  2' _ 5 4 5 - 2' - | 3' _ 2' 5 4 - - - | 2' - 3' - 4' _ 3' 2' | 5 _ 4 3 2 _ - - |
  4 4 - 4 5 - 4 - | 3 3 - 3 4 - 3 - | 2 3 4 5 2' 3' 4' - | 5' _ _ 4' 3' 2' 5 -`

const waddle: Part[] = [
  { voice: bass, pattern: '1 - - 1? 3 - 1 -', octave: -2, level: 0.66 },
  { voice: drum, pattern: '1! - - 1? 1 - 1? -', level: 0.52 },
  { voice: brush, pattern: '- - 1 - - - 1 1?', level: 0.3, pan: 0.3 },
]

const bossBattle = song({
  beatsPerMinute: 138,
  beats: 4,
  cells: 2,
  swing: 0.56,
  tonic: 60,
  scale: scales.minorPentatonic,
  chords: `1 1 5 5  3 3 4 4  2 2 5 1  3 3 4 4  1 1 3 4`,
  room: 1,
  choruses: [
    [
      ...waddle,
      { voice: pluck, pattern: '- - 2+3 - - 2+3? 2+3 -', octave: -1, level: 0.34, pan: -0.3 },
      { voice: slidingReed, melody: TUNE, level: 0.5, pan: 0.08 },
      { voice: slidingReed, melody: TUNE, octave: -1, level: 0.24, pan: -0.15 },
      // cushion by cushion
      { voice: wood, pattern: '1! - 1 - 1 - 1 1?', pitch: 76, level: 0.34, pan: 0.4, bars: [17, 20] },
      { voice: wood, pattern: '1? - - - 1? - - -', pitch: 69, level: 0.22, pan: 0.4, bars: [1, 16] },
    ],
  ],
})

export const songs = { boss_battle_piebald_cat: bossBattle }
