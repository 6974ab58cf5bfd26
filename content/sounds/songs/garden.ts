/*
 * Builds one slow song in which two melodies answer each other, eight bars each, with four quiet
 * bars after them. The second chorus swaps their order and uses fuller variants, and the chords
 * swap along with them.
 */
import { type Part, scales, song } from '../kit/score.ts'
import { bass, flute, pluck, strings, waveringBell } from '../kit/voices.ts'

/** Somebody hums; the garden hums it back upside down. Each waits for the other to end it. */
const HUMMED = `
  5 _ 6 3 _ 5 | 6 _ _ _ - - | 7 _ 6 4 _ 6 | 5 _ _ _ - - | 3' _ 2' 7 _ 2' | 6 _ _ 5 _ - | 4 _ 6 2' _ 6 | 5 _ _ _ _ -`
/**
 * HUMMED mirrored around 5: a step up becomes a step down, so 5 6 3 5 turns into 5 4 7 5. The
 * exception is 2', which becomes 2 where a strict mirror would give 1.
 */
const BACK = `
  5 _ 4 7 _ 5 | 4 _ _ _ - - | 3 _ 4 6 _ 4 | 5 _ _ _ - - | 7, _ 2 3 _ 2 | 4 _ _ 5 _ - | 6 _ 4 2 _ 4 | 5 _ _ _ _ -`

/** In the second round the garden begins, and somebody hums it back. */
const BEGUN = `
  5 _ 4 7 _ 5 | 4 _ _ 6 4 _ | 3 _ 4 6 _ 4 | 5 _ _ 7 5 _ | 7, _ 2 3 _ 2 | 4 6 4 5 _ - | 6 _ 4 2 _ 4 | 5 _ _ _ _ -`
const HUMMED_BACK = `
  5 _ 6 3 _ 5 | 6 _ _ 4 6 _ | 7 _ 6 4 _ 6 | 5 _ _ 3 5 _ | 3' _ 2' 7 _ 2' | 6 4 6 2' _ - | 4 _ 6 2' _ 6 | 5 _ _ _ _ -`

const lawn: Part[] = [
  { voice: strings, pattern: "1+3+2' _ _ _ _ _", octave: -1, level: 0.2, pan: 0.2 },
  { voice: bass, pattern: '1 _ _ _ _ - | 1 _ _ 3? _ -', octave: -2, level: 0.36 },
]

/**
 * One chord string for each chorus, with the first two groups of eight exchanged. HUMMED and
 * HUMMED_BACK need 1 4 5 1 beneath them, BACK and BEGUN need 1 2 6 3, so the order of melodies and
 * the order of chords can't be changed separately.
 */
const memory = song({
  beatsPerMinute: 66,
  beats: 2,
  cells: 3,
  tonic: 70,
  scale: scales.major,
  chords: ['1 4 5 1  6 4 2 5  1 2 6 3  5 4 2 5  6 4 2 5', '1 2 6 3  5 4 2 5  1 4 5 1  6 4 2 5  6 4 2 5'],
  room: 3,
  choruses: [
    [
      ...lawn,
      { voice: pluck, pattern: '1 2 3 4 3 2', octave: -1, level: 0.38, pan: -0.35 },
      { voice: flute, melody: HUMMED, bars: [1, 8], level: 0.36, pan: -0.15 },
      { voice: waveringBell, melody: BACK, bars: [9, 16], octave: -1, level: 0.5, pan: 0.3 },
      {
        voice: flute,
        melody: "- - 3'? _ _ _ | - - - - - - | - - 2'? _ _ _ | - - - - - -",
        bars: [17, 20],
        level: 0.28,
        pan: -0.3,
      },
    ],
    [
      ...lawn,
      { voice: pluck, pattern: '4 3 2 1 2 3', octave: -1, level: 0.38, pan: 0.35 },
      { voice: waveringBell, melody: BEGUN, bars: [1, 8], level: 0.46, pan: 0.3 },
      { voice: pluck, melody: HUMMED_BACK, bars: [9, 16], level: 0.8, pan: -0.1 },
      { voice: flute, melody: HUMMED_BACK, bars: [9, 16], octave: -1, level: 0.24, pan: -0.3 },
      {
        voice: waveringBell,
        melody: "- - 2'? _ _ _ | - - - 6? _ _ | - - 4? _ _ _ | - - - - - -",
        bars: [17, 20],
        level: 0.34,
        pan: 0.35,
      },
    ],
  ],
})

export const songs = { memory }
