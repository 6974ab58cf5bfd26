import { type Part, scales, song } from '../kit/score.ts'
import { bass, strings, waveringBell } from '../kit/voices.ts'

const TUNE = `
  5 _ 6 3 _ _ | 5 _ _ 4 _ _ | 2 _ 4 6 _ 7 | 6 _ _ _ _ - | 6 _ 7 5 _ 3 | 4 _ _ 2 _ _ | 3 _ 5 7 _ 5 | 2' _ _ 7 _ - |
  3' _ 2' 7 _ 5 | 7 _ _ _ _ 5? | 7 _ 6 5 _ 3 | 4 _ _ _ _ 2? | 3 _ 4 5 _ 6 | 6 _ _ 4 _ _ | 5 _ 6 3 _ _ | 5 _ _ _ - -`

/** The second time the fish have it: lower, and in no hurry. */
const TUNE_BELOW = `
  5 _ _ 6 _ _ | 3 _ _ 5 _ 4 | 2 _ _ 4 _ _ | 6 _ _ _ 5? 4? | 6 _ _ 5 _ _ | 4 _ 3 2 _ _ | 3 _ _ 5 _ _ | 7 _ _ _ _ - |
  3' _ _ 7 _ _ | 5 _ 6 7 _ _ | 7 _ _ 5 _ _ | 4 _ _ 2 _ _ | 3 _ _ 6 _ _ | 4 _ 5 6 _ _ | 5 _ 6 3 _ _ | 5 _ _ _ - -`

const water: Part[] = [
  { voice: strings, pattern: '1+2+3 _ _ _ _ _', octave: -1, level: 0.3, pan: 0.15 },
  { voice: strings, pattern: '2 _ _ _ _ _ | 3 _ _ _ _ _', octave: 0, level: 0.14, pan: -0.4 },
  { voice: bass, pattern: '1 _ _ _ _ _ | 1 _ _ 3? _ _', octave: -2, level: 0.42 },
]

/** A boat song over the pond: two chords that rock, and a fourth that is too high to come home. */
const lake = song({
  beatsPerMinute: 80,
  beats: 2,
  cells: 3,
  tonic: 68,
  scale: scales.lydian,
  chords: `1 1 2 2  6 2 3 5  6 5 3 2  6 2 5 5  1 2 1 2`,
  room: 2.8,
  choruses: [
    [
      ...water,
      { voice: waveringBell, melody: TUNE, level: 0.6, pan: -0.1 },
      { voice: waveringBell, pattern: '- - 3? - 2? -', level: 0.13, pan: 0.5 },
    ],
    [
      ...water,
      { voice: waveringBell, melody: TUNE_BELOW, octave: -1, level: 0.6, pan: 0.1 },
      { voice: waveringBell, pattern: '1? 2? 3? 2? 3? 2?', level: 0.13, pan: -0.5 },
    ],
  ],
})

export const songs = { lake }
