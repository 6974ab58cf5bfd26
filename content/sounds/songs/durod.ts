import { clap, cymbal, drum, snare, wood } from '../kit/drums.ts'
import { type Part, scales, song } from '../kit/score.ts'
import { bass, flute, harpsichord, pluck, reed, strings } from '../kit/voices.ts'

/** The call, in five beats: she has one for each lesson, and counts them aloud. Nobody gets to say the last word. */
const TUNE = `
  5 - 6 - 3 - 5 _ - - | 5 4 3 - 2 - 3 _ - - | 6 - 5 - 6 - 2' _ - - | 7 _ 5 - 4 - 2 _ - - |
  5 - 6 - 3 - 5 - 6 - | 7 - 5 - 3 4 5 _ - - | 6 6 5 4 - 4 2 - 4 - | 5 _ _ _ 7, - 2 - 4 - |
  3' - 2' - 3' - 5' _ 3' - | 4' 3' 2' - 6 - 7 _ - - | 5 - 3' - 2' - 7 - 5 - | 4' - 2' - 7 - 5 _ _ _ |
  5 6 - 5 3 - 5 - 3' - | 4' - 3' 2' - 6 5 - 6 - | 2' 4' - 2' 6 - 4 5 6 - | 7 _ 2' _ 4' _ 2' - 7 -`

/** The class has to repeat it: five fingers, up and down. */
const EXERCISE = `
  4 _ 5 _ 6 _ 5 _ 4 _ | 3 _ 4 _ 5 _ 4 _ 3 _ | 3 _ 4 _ 6 _ 4 _ 3 _ | 2 _ 4 _ 5 _ 4 _ 2 _ |
  6 _ 5 _ 4 _ 5 _ 6 _ | 5 _ 4 _ 3 _ 4 _ 5 _ | 4 _ 5 _ 6 _ 5 _ 4 _ | 5 _ 4 _ 2 _ 4 _ 5 _ |
  3' _ 2' _ 6 _ 2' _ 3' _ | 4' _ 6 _ 4 _ 2' _ 4' _ | 3' _ 5 _ 7 _ 2' _ 3' _ | 2' _ 7 _ 5 _ 4 _ 2 _ |
  3 _ 4 _ 6 _ 4 _ 3 _ | 4 _ 6 _ 2' _ 4' _ 2' _ | 2 _ 4 _ 6 _ 4 _ 2 _ | 5 _ 4 _ 2 _ 4 _ 5 _`

/** Three and two, then two and three, and the pointer on the desk. Before each new lesson she counts to five. */
const timetable: Part[] = [
  {
    voice: drum,
    pattern: '1! - - - - - 1 - 1? - | 1! - - - - - 1 - - 1? | 1! - - - 1 - - - 1? - | 1! - - - 1 - 1? - 1 -',
    fills: { 8: '1! - 1! - 1! - 1! - 1! -', 16: '1! 1 1! 1 1! 1 1! 1 1! -' },
    level: 0.62,
  },
  {
    voice: snare,
    pattern: '- - - - 1 - - - 1? - | - - - - 1 - - - 1? 1? | - - 1 - - - 1 - - - | - - 1 - - - 1 - 1? 1?/1?',
    fills: { 8: '- - - - - - - - - 1!', 16: '- - 1?/1? - 1/1 - 1/1 1 1!/1! 1!' },
    level: 0.28,
    pan: -0.1,
  },
  // the pointer
  {
    voice: wood,
    pattern: '1 - - - - - 1 - - - | 1 - - - - - 1 - - - | 1 - - - 1 - - - - - | 1 - - - 1 - - - 1? -',
    fills: { 8: '1! - 1! - 1! - 1! - 1! -' },
    pitch: 1047,
    level: 0.34,
    pan: 0.4,
  },
  { voice: cymbal, fills: { 1: '1 - - - - - - - - -', 9: '1? - - - - - - - - -' }, level: 0.24 },
]

export const songs = {
  boss_battle_durod: song({
    beatsPerMinute: 140,
    beats: 5,
    cells: 2,
    tonic: 67,
    scale: scales.harmonicMinor,
    chords: '4 1 6 5  4 1 2 5  6 4 1 5  6 4 2 5  1 4 2 5',
    room: 1.2,
    choruses: [
      [
        ...timetable,
        { voice: bass, pattern: '1 - 1? 3 - 1? 1 - 3 -', octave: -2, level: 0.44 },
        { voice: harpsichord, pattern: '1 2 3 2 1 2 1 2 3 2', octave: -1, level: 0.2, pan: 0.25 },
        { voice: harpsichord, melody: TUNE, level: 0.7, pan: 0.05 },
        { voice: reed, melody: TUNE, octave: -1, level: 0.18, pan: -0.2 },
        { voice: strings, pattern: '1+3 _ _ _ _ _ 2 _ _ _', octave: -1, level: 0.14, bars: [9, 16] },
        // a question to the class
        { voice: harpsichord, pattern: '1 2 3 4 3 2 1 2 3 4', level: 0.36, pan: -0.2, bars: [17, 20] },
      ],
      [
        ...timetable,
        { voice: bass, pattern: '1 - - - 3 - 1 - 3? - | 1 - - - 3 - 1 - 2 3', octave: -2, level: 0.44 },
        { voice: reed, melody: TUNE, level: 0.44, pan: -0.08 },
        { voice: pluck, melody: EXERCISE, level: 0.42, pan: 0.35 },
        { voice: flute, melody: EXERCISE, octave: 1, level: 0.1, pan: 0.3 },
        { voice: harpsichord, pattern: '- - 2+3 - - - - - 2+3 -', octave: -1, level: 0.2, pan: -0.35 },
        // and the answer, from all benches
        { voice: clap, pattern: '- - - - - - 1 - 1 - | - - - - - - 1 1 1 -', level: 0.4, bars: [17, 20] },
        { voice: harpsichord, pattern: '4 3 2 1 2 3 - - - -', level: 0.4, pan: 0.15, bars: [17, 20] },
      ],
    ],
  }),
}
