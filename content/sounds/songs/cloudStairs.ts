/*
 * Builds a single song in three and exports it. The parts in steps open both choruses unchanged,
 * so an edit there is heard in each. TUNE goes from flute to pluck in the second chorus, which
 * frees the flute for ANSWER, whose notes all fall in even bars while its odd bars rest.
 */
import { brush, wood } from '../kit/drums.ts'
import { type Part, scales, song } from '../kit/score.ts'
import { bass, flute, pluck } from '../kit/voices.ts'

/** Up two steps, down one; the last one is missing. */
const TUNE = `
  5 _ 6 3 _ 5 | 6 _ _ 5 _ - | 6 _ 7 4 _ 6 | 7 _ _ 6 _ - | 7 _ 2' 5 _ 7 | 3' _ 2' 6 _ 3' | 4' _ 3' 2' _ 6 | 5' _ _ _ - - |
  5' _ 3' 6 _ 5 | 3 _ _ 5 6 7 | 6 _ 4 2 _ 4 | 6 _ _ 7 2' 3' | 3' _ 6 3 _ 6 | 6 _ 7 2' _ 6 | 4 _ 6 2' _ 7 | 7 _ _ _ - -`

/** Somebody higher up has heard it. */
const ANSWER = `
  - - - - - - | - - - 3'? 5'? 3'? | - - - - - - | - - - 4'? 6'? 4'? | - - - - - - | - - - 6'? _ 3'? | - - - - - - | - - 2'? 5'? _ _ |
  - - - - - - | 5'? _ _ 3'? _ _ | - - - - - - | 4'? _ _ 2'? _ _ | - - - - - - | - - - 6? 2'? 4'? | - - - - - - | - - 5'? 7'? _ _`

const steps: Part[] = [
  { voice: bass, pattern: '1 _ _ 3? _ _ | 1 _ _ _ _ 3?', octave: -2, level: 0.46 },
  { voice: pluck, pattern: '1 2 3 2 3 2? | 1 2 3 3 2 3?', octave: -1, level: 0.34, pan: -0.35 },
  { voice: brush, pattern: '- - 1? - - 1', level: 0.16, pan: 0.4 },
]

/**
 * Three beats of two cells make six cells, so each bar of TUNE, ANSWER and the patterns has six
 * entries; change one number and all of them need respelling.
 */
const skytop = song({
  beatsPerMinute: 132,
  beats: 3,
  cells: 2,
  tonic: 62,
  scale: scales.lydian,
  chords: `1 1 2 2  3 6 2 5  1 1 2 2  6 4 2 5  1 2 1 2`,
  room: 2,
  choruses: [
    [...steps, { voice: flute, melody: TUNE, level: 0.48, pan: 0.08 }],
    [
      ...steps,
      { voice: wood, pattern: '1? - - 1? - 1?', pitch: 700, level: 0.14, pan: -0.5 },
      { voice: pluck, melody: TUNE, level: 1.1, pan: -0.06 },
      { voice: flute, melody: ANSWER, level: 0.4, pan: 0.45 },
    ],
  ],
})

export const songs = { skytop }
