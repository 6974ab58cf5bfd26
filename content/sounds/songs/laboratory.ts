/*
 * Builds a single piece of two choruses over a scale of equal whole-tone steps. Shared percussion
 * and a sparse bell run under both, while two eight-bar melodies, WORK and MOOD, take turns on
 * top. The bell's pattern is three bars long, so it drifts against the eight-bar phrases: it
 * starts afresh in bars 1, 4 and 7, and bar 9 catches its last bar.
 */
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
  {
    voice: wood,
    pattern: '1 - 1? - 1? - 1? -',
    fills: { 8: '1 1? 1? 1? 1 1? 1/1 1/1', 16: '1 - - - 1 - - -' },
    pitch: 940,
    level: 0.17,
    pan: 0.5,
  },
  { voice: wood, pattern: '- - - 1 - - 1? - | - 1 - - 1? - - 1?', pitch: 620, level: 0.2, pan: -0.5 },
  { voice: wood, pattern: '- - - - - - - - | - - - - - - 1? 1', pitch: 1400, level: 0.12, pan: 0.1 },
  {
    voice: brush,
    pattern: '- - 1? - - - 1? -',
    fills: { 8: '- - 1 - 1 - 1 1', 16: '- 1? 1 - 1 1? 1 1' },
    level: 0.15,
    pan: -0.3,
  },
]

/** A light that comes on, and means nothing. */
const light: Part = {
  voice: bell,
  pattern: '- - - - 3? - - - | - - - - - - - - | - - 2? - - - - -',
  level: 0.12,
  pan: 0.5,
}

/**
 * There is one chord row for each chorus. The second swaps the first two groups of eight: 1 1 2 2
 * 1 4 3 1 moves from bars 1 to 8 to bars 9 to 16, just as WORK does, and MOOD goes the other way
 * with 5 4 3 2 1 4 2 5. Each melody so keeps its own chords, and moving one means moving both.
 */
const laboratory = song({
  beatsPerMinute: 126,
  beats: 4,
  cells: 2,
  tonic: 63,
  scale: scales.wholeTones,
  chords: ['1 1 2 2  1 4 3 1  5 4 3 2  1 4 2 5  1 3 5 2', '5 4 3 2  1 4 2 5  1 1 2 2  1 4 3 1  5 3 1 4'],
  room: 1.4,
  choruses: [
    [
      ...counters,
      light,
      { voice: bass, pattern: '1 - - 1? - - 3 -', octave: -2, level: 0.48 },
      { voice: pluck, pattern: '- 2 - 3 - 2 3 -', octave: -1, level: 0.34, pan: 0.3 },
      { voice: reed, melody: WORK, bars: [1, 8], octave: -1, level: 0.4, pan: -0.05 },
      { voice: flute, melody: WORK, bars: [1, 8], level: 0.16, pan: 0.3 },
      { voice: slidingReed, melody: MOOD, bars: [9, 16], octave: -1, level: 0.42, pan: 0.05 },
      { voice: pluck, pattern: '1 2 3 2 1 2 3 -', bars: [17, 20], level: 0.3, pan: -0.3 },
    ],
    // today the other mood comes first
    [
      ...counters,
      light,
      { voice: bass, pattern: '1 _ - - 3? _ - - | 1 - - 1? - - 3 -', octave: -2, level: 0.48 },
      { voice: flute, melody: MOOD, bars: [1, 8], level: 0.26, pan: -0.15 },
      { voice: pluck, pattern: '3 - 2 - 1 - 2 -', octave: -1, bars: [1, 8], level: 0.36, pan: 0.35 },
      { voice: pluck, melody: WORK, bars: [9, 16], level: 0.95, pan: 0.05 },
      {
        voice: slidingReed,
        pattern: '- - - - - 2? _ _ | - - - - - - - -',
        octave: -1,
        bars: [9, 16],
        level: 0.24,
        pan: -0.4,
      },
      { voice: pluck, pattern: '- 2 - 3 - 2 3 -', octave: -1, bars: [9, 16], level: 0.3, pan: -0.3 },
      { voice: bell, pattern: '1 - 2 - 3 - - -', bars: [17, 20], level: 0.22, pan: 0.3 },
    ],
  ],
})

/**
 * The shorthand makes the constant's name the key, so renaming the constant would also rename the
 * song for whoever looks it up here.
 */
export const songs = { laboratory }
