import { brush, cushion, cymbal, drum, snare, wood } from '../kit/drums.ts'
import { type Part, type Song, scales, song } from '../kit/score.ts'
import { bass, flute, harpsichord, organ, strings } from '../kit/voices.ts'

/** The call as a lullaby for dancing: three in a bar, and it never lies down on the last note. */
const TUNE = `
  5 _ 6 _ 3 _ | 5 _ _ _ - - | 5 _ 6 _ 3 4 | 2 _ _ _ - - | 4 _ 5 _ 2 _ | 4 _ 6 _ 2 _ | 3 _ 5 _ 7 _ | 5 _ _ _ - - |
  3' _ 2' _ 7 _ | 2' _ 6 _ 4 _ | 5 - 5 2' 7 - | 5 _ _ _ - - | 3' - 3' 4' 2' - | 7 - 7 2' 6 - | 5 6 5 4 3 4 | 5 _ 7 _ 2' _ |
  5 _ 6 _ 3 _ | 5 _ 6 _ 3' _ | 2' _ 7 _ 6 _ | 5 _ 7 _ 2' -`

/** He has turned over to the other side, and it goes on in there, faster. */
const TURNED_OVER = `
  5 4 5 6 3 - | 5 3 4 5 - - | 5 4 5 6 3 4 | 2 _ 4 5 4 - | 4 3 4 5 2 - | 4 2 4 6 2 - | 4 5 7 5 7 2' | 5 _ _ _ - - |
  3' 2' 3' 2' 7 5 | 2' 6 2' 6 4 - | 5 4 5 2' 7 5 | 5 _ _ 4 2 - | 3' 2' 3' 4' 2' - | 7 6 7 2' 6 4 | 6 5 4 6 5 4 | 5 7 2' 7 2' 4'`

/** Sheep: each takes a run, and is over the fence. */
const SHEEP = `
  - - - - 2' 3' | 5' _ 3' _ - - | - - - - 2' 3' | 4' _ 2' _ - - | - - - - 2' 3' | 4' _ 2' _ - - | - - - - 5 7 | 2' _ 7 _ - - |
  - - - - 2' 3' | 6' _ 4' _ - - | - - - - 4' 2' | 5' _ 2' _ - - | - - - - 3' 4' | 6' _ 4' _ - - | - - - - 4' 6' | 5' _ _ _ - -`

/** One heavy step and two on tiptoe: somebody is trying to sleep. Now and then he beats his pillow. */
const tiptoe: Part[] = [
  {
    voice: drum,
    pattern: '1! - - - - - | 1! - - - - 1? | 1! - - - - - | 1! - - - 1? 1?',
    fills: { 8: '1! - 1 - 1 -', 16: '1! 1 - 1! 1 -' },
    level: 0.6,
  },
  { voice: brush, pattern: '- - 1 - 1 - | - - 1 - 1 1?', level: 0.28, pan: -0.3 },
  {
    voice: cushion,
    fills: {
      4: '- - 1 - 1! -',
      8: '- - 1! 1! - -',
      12: '- - 1 - 1! -',
      16: '- 1 - 1 1! 1!',
      20: '- - 1! - 1! -',
    },
    level: 0.8,
    pan: 0.25,
  },
  { voice: cymbal, fills: { 1: '1? - - - - -', 9: '1? - - - - -' }, level: 0.2 },
]
/** Up and over. */
const hooves: Part = {
  voice: wood,
  pattern: '1? - 1 1? - 1 | 1! - - - 1? 1?',
  pitch: 587,
  level: 0.22,
  pan: -0.4,
}
const byMoonlight: Part[] = [
  { voice: drum, pattern: '- - 1? - 1? 1', level: 0.42, pan: 0.15 },
  {
    voice: snare,
    pattern: '- - 1 - 1 - | - - 1 - 1 1?',
    fills: { 8: '1?/1? 1?/1? 1/1 1/1 1!/1! 1!', 16: '1/1 1/1 1/1 1/1 1!/1! 1!' },
    level: 0.2,
    pan: 0.1,
    bars: [1, 16],
  },
  { voice: organ, pattern: "1+2' _ _ _ _ _", octave: -1, level: 0.14, pan: -0.2, bars: [1, 16] },
]

/** At full moon nobody whispers: faster, a third higher, and with the organ. */
const waltz = (beatsPerMinute: number, tonic: number, more: Part[] = []): Song =>
  song({
    beatsPerMinute,
    beats: 3,
    cells: 2,
    tonic,
    scale: scales.harmonicMinor,
    chords: '1 1 4 2  4 2 5 5  1 4 5 5  6 2 4 5  1 6 2 5',
    room: 1.4,
    choruses: [
      [
        ...tiptoe,
        ...more,
        { voice: bass, pattern: '1 _ - - 3 -', octave: -2, level: 0.42 },
        { voice: harpsichord, pattern: '- - 1+2 - 2+3 -', octave: -1, level: 0.26, pan: 0.3, bars: [1, 16] },
        { voice: harpsichord, melody: TUNE, level: 0.8, pan: 0.05 },
        { voice: strings, melody: TUNE, octave: -1, level: 0.18, pan: -0.2 },
      ],
      [
        ...tiptoe,
        ...more,
        hooves,
        { voice: bass, pattern: '1 _ - - 3 - | 1 - 2 - 3 -', octave: -2, level: 0.42 },
        { voice: harpsichord, melody: TURNED_OVER, level: 0.6, pan: -0.15 },
        { voice: flute, melody: SHEEP, level: 0.26, pan: 0.35 },
        { voice: strings, pattern: "1+2' _ _ _ _ _", octave: -1, level: 0.16, pan: 0.15, bars: [1, 16] },
        // all of them at once
        { voice: harpsichord, pattern: '1 2 3 4 3 2', octave: 1, level: 0.26, pan: -0.35, bars: [17, 20] },
        { voice: harpsichord, pattern: '- 4 3 2 3 4', level: 0.26, pan: 0.35, bars: [17, 20] },
      ],
    ],
  })

export const songs = {
  boss_dracula_p1: waltz(150, 67),
  boss_dracula_p2: waltz(168, 71, byMoonlight),
}
