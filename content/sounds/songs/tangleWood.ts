/*
 * Sets one sixteen-bar tune twice over a shared bass and brush. In the first chorus the reed has
 * the tune; in the second the pluck takes it over, which frees the reed to answer with ECHO while
 * a drum joins in.
 */
import { brush, drum } from '../kit/drums.ts'
import { type Part, scales, song } from '../kit/score.ts'
import { bass, pluck, reed } from '../kit/voices.ts'

const TUNE = `
  5 _ 6 _ 3 _ | 5 _ _ _ _ - | 4 _ 5 _ 2 _ | 4 _ _ _ 3 2 | 3 _ 4 _ 5 _ | 7 _ 5 _ 4 _ | 5 _ _ 4 3 2 | 2 _ _ _ - - |
  5 _ 5 6 7 _ | 7 _ _ 5 4 _ | 6 _ 2' _ 6 4 | 5 _ _ 3 _ _ | 3 _ 5 _ 7 _ | 6 _ _ 5 4 _ | 5 _ 6 _ 3 _ | 5 _ _ - - -`

/** Something between the trunks answers a bar late. */
const ECHO = `
  - - - - - - | 5? _ 6? _ 3? _ | 5? _ _ - - - | 4? _ 5? _ 2? _ | - - - - - - | - - 3? _ 5? _ | 7? _ _ - - - | - - 5? 4? 3? 2? |
  - - - - - - | - - 5? 4? 5? _ | - - - - - - | - - 5? _ 3? _ | - - - - - - | - - 4? _ 6? _ | - - - - - - | - - 5? _ 6? _`

/** Two against three: the twigs count otherwise than the feet. */
const twigs = (level: number): Part => ({
  voice: pluck,
  pattern: '1 _ 3 2 _ 3? | 1 _ 3 4 _ 3?',
  octave: -1,
  level,
  pan: -0.35,
})

const ground: Part[] = [
  { voice: bass, pattern: '1 _ _ _ _ 3? | 1 _ _ 1? _ _', octave: -2, level: 0.5 },
  { voice: brush, pattern: '- - 1? 1? 1 - | - 1? - 1? 1 1?', level: 0.26, pan: 0.35 },
]

/**
 * Left out of ground because the first chorus does without it.
 */
const steps: Part = { voice: drum, pattern: '1 - - - - - | 1? - - - - 1?', level: 0.32 }

/**
 * The twigs drop from 0.5 to 0.36 in the second chorus, where the same voice also carries the tune
 * at 0.9. The echo is plainest early on: bar 2 of ECHO has the 5, 6, 3 of bar 1 of TUNE.
 */
const blackForest = song({
  beatsPerMinute: 104,
  beats: 3,
  cells: 2,
  swing: 0.54,
  tonic: 62,
  scale: scales.dorian,
  chords: `1 1 4 4  1 7 5 5  3 7 4 1  3 4 4 5  1 4 1 4`,
  room: 1.9,
  choruses: [
    [...ground, twigs(0.5), { voice: reed, melody: TUNE, octave: -1, level: 0.42, pan: 0.1 }],
    [
      ...ground,
      steps,
      twigs(0.36),
      { voice: pluck, melody: TUNE, level: 0.9, pan: -0.05 },
      { voice: reed, melody: ECHO, octave: -1, level: 0.34, pan: 0.5 },
    ],
  ],
})

export const songs = { black_forest: blackForest }
