import { brush, wood } from '../kit/drums.ts'
import { type Part, scales, song } from '../kit/score.ts'
import { bass, bell, flute, pluck, reed, slidingReed } from '../kit/voices.ts'

/** In a good mood she whistles at work; there is no home in this scale, so she never gets there. */
const WORK = `
  5 - 6 - 3 - 5 - | - 3' 2' 6 5 - 3 - | 4 - 5 - 2 - 4 - | 6 _ _ 4 2 _ - - |
  5 - 6 - 3 - 5 - | - 4' 3' 2' 6 - 4 - | 5 6 5 3 2 - 4 - | 3 _ _ _ 5? - - -`

/** And then the other one. */
const MOOD = `
  3' _ _ 2' 6 _ - - | 2' _ _ 6 4 _ - - | 6 _ _ 5 3 _ - - | 5 _ 4 _ 2 _ _ - |
  5 - 6 - 3 - 5 - | 6 - 2' - 4 - 6 - | 3' 2' 6 5 4 - 2 - | 5 _ 6 _ 3 _ - -`

/** Everything here counts, nothing at the same speed. */
const counters: Part[] = [
  { voice: wood, pattern: '1 - 1? - 1? - 1? -', pitch: 940, level: 0.13, pan: 0.5 },
  { voice: wood, pattern: '- - - 1 - - 1? - | - 1 - - 1? - - 1?', pitch: 620, level: 0.15, pan: -0.5 },
  { voice: wood, pattern: '- - - - - - - - | - - - - - - 1? 1', pitch: 1400, level: 0.09, pan: 0.1 },
]

const laboratory = song({
  beatsPerMinute: 126,
  beats: 4,
  cells: 2,
  tonic: 63,
  scale: scales.wholeTones,
  chords: '1 1 2 2  1 4 3 1  5 4 3 2  1 4 2 5  1 3 5 2',
  room: 1.4,
  choruses: [
    [
      ...counters,
      { voice: bass, pattern: '1 - - 1? - - 3 -', octave: -2, level: 0.48 },
      { voice: pluck, pattern: '- 2 - 3 - 2 3 -', octave: -1, level: 0.34, pan: 0.3 },
      { voice: brush, pattern: '- - 1? - - - 1? -', level: 0.12, pan: -0.3 },
      { voice: reed, melody: WORK, octave: -1, level: 0.4, pan: -0.05 },
      { voice: flute, melody: WORK, bars: [1, 8], level: 0.16, pan: 0.3 },
      { voice: slidingReed, melody: MOOD, bars: [9, 16], octave: -1, level: 0.36, pan: 0.05 },
      // a light that comes on, and means nothing
      {
        voice: bell,
        pattern: '- - - - 3? - - - | - - - - - - - - | - - 2? - - - - -',
        level: 0.12,
        pan: 0.5,
      },
    ],
  ],
})

export const songs = { laboratory }
