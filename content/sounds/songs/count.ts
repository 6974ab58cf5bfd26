import { brush, drum } from '../kit/drums.ts'
import { type Part, type Song, scales, song } from '../kit/score.ts'
import { bass, harpsichord, organ, strings } from '../kit/voices.ts'

/** The call as a lullaby for dancing: three in a bar, and it never lies down on the last note. */
const TUNE = `
  5 _ 6 _ 3 _ | 5 _ _ _ - - | 5 _ 6 _ 3 4 | 2 _ _ _ - - | 4 _ 5 _ 2 _ | 4 _ 6 _ 2 _ | 3 _ 5 _ 7 _ | 5 _ _ _ - - |
  3' _ 2' _ 7 _ | 2' _ 6 _ 4 _ | 5 - 5 2' 7 - | 5 _ _ _ - - | 3' - 3' 4' 2' - | 7 - 7 2' 6 - | 5 6 5 4 3 4 | 5 _ 7 _ 2' _ |
  5 _ 6 _ 3 _ | 5 _ 6 _ 3' _ | 2' _ 7 _ 6 _ | 5 _ 7 _ 2' -`

/** One heavy step and two on tiptoe: somebody is trying to sleep. */
const tiptoe: Part[] = [
  { voice: bass, pattern: '1 _ - - 3 -', octave: -2, level: 0.62 },
  { voice: drum, pattern: '1! - - - - 1?', level: 0.5 },
  { voice: brush, pattern: '- - 1 - 1 -', level: 0.28, pan: -0.3 },
  { voice: harpsichord, pattern: '- - 1+2 - 2+3 -', octave: -1, level: 0.3, pan: 0.3 },
]
const doubled: Part[] = [
  { voice: drum, pattern: '- - 1? - 1? 1', level: 0.42, pan: 0.15 },
  { voice: organ, pattern: '1+2 _ _ _ _ _', octave: -1, level: 0.22 },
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
        { voice: harpsichord, melody: TUNE, level: 0.44, pan: 0.05 },
        { voice: strings, melody: TUNE, octave: -1, level: 0.24, pan: -0.2 },
        // the sheep, over the fence
        { voice: harpsichord, pattern: '1 2 3 4 3 2', octave: 1, level: 0.2, pan: -0.35, bars: [9, 16] },
      ],
    ],
  })

export const songs = {
  boss_dracula_p1: waltz(150, 67),
  boss_dracula_p2: waltz(168, 71, doubled),
}
