import { brush, drum, wood } from '../kit/drums.ts'
import { type Part, scales, song } from '../kit/score.ts'
import { bass, harpsichord, pluck, reed, strings } from '../kit/voices.ts'

/** The call, a notch longer each time; then the tape lets go, and all of it comes back at once. */
const TAPE = `
  5 - 6 - 3 - 5 - | 6 - 7 - 4 - 6 - | 7 - 2' - 5 - 7 - | 2' 7 5 7 4 5 2 - |
  5 - 6 - 3 - 5 - | 6 - 7 - 4 - 6 - | 7 - 2' - 5 - 7 - | 4' 2' 7 5 4 2 7, - |
  3' - - 5 - 3' - 5 | 4' - - 6 - 4' - 6 | 5' - - 7 - 5' - 7 | 6' 4' 2' 6 4 2 6, - |
  5 5 6 - 3 - 5 _ | 6 6 7 - 4 - 6 _ | 7 7 2' - 5 - 7 _ | 2' _ _ _ 7 - 5 -`

/** Click, click, click. */
const ratchet: Part[] = [
  { voice: wood, pattern: '1 1? 1 1? 1 1? 1 1?', pitch: 1250, level: 0.14, pan: 0.45 },
  { voice: wood, pattern: '- - - 1 - - 1? -', pitch: 700, level: 0.2, pan: -0.4 },
  { voice: drum, pattern: '1! - - 1? 1 - 1? -', level: 0.52 },
  { voice: brush, pattern: '- - 1 - - - 1 1?', level: 0.28, pan: 0.2 },
  { voice: bass, pattern: '1 - 1 3 - 1 3 -', octave: -2, level: 0.62 },
]

export const songs = {
  projection: song({
    beatsPerMinute: 148,
    beats: 4,
    cells: 2,
    tonic: 62,
    scale: scales.dorian,
    chords: '1 4 5 7  1 4 5 7  1 4 5 2  1 4 5 5',
    room: 1.1,
    choruses: [
      [
        ...ratchet,
        { voice: pluck, pattern: '1 2 3 2 1 2 3 2', octave: -1, level: 0.3, pan: -0.3 },
        { voice: harpsichord, melody: TAPE, level: 0.46, pan: 0.05 },
        { voice: reed, melody: TAPE, octave: -1, level: 0.22, pan: -0.15 },
        { voice: strings, pattern: '1+3 _ _ _ 2 _ _ _', octave: -1, level: 0.2, bars: [9, 16] },
      ],
    ],
  }),
}
