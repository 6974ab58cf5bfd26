import { brush, drum } from '../kit/drums.ts'
import { type Part, type Song, scales, song } from '../kit/score.ts'
import { bass, flute, pluck, reed } from '../kit/voices.ts'

/** The call as a doorbell rings it, again and again; then the current runs up the wires and doesn't arrive. */
const TUNE = `
  5 5 6 5 3 - 5 - | #4 _ 3 #4 5 _ - - | 5 5 6 5 3 - 5 7 | 2' _ 7 6 5 - - - |
  6 6 7 6 #4 - 6 - | 2' _ 7 2' 3' _ - - | 3' 2' 7 5 6 - 7 - | 5 _ _ _ - - - - |
  3' - 3' 2' 7 - 5 - | 6 6 7 6 3 _ - - | #4' - 3' 2' 7 - 6 - | 5 5 6 7 2' _ - - |
  3 4 5 6 7 - 7 - | 6 5 6 7 2' - 2' - | 7 6 7 2' 3' - 2' - | 5 6 7 2' 7 _ 5 -`

const wires: Part[] = [
  { voice: bass, pattern: '1 1? 1 1? 1 1? 3 1?', octave: -2, level: 0.62 },
  { voice: drum, pattern: '1! - - - 1 - - 1?', level: 0.52 },
  { voice: brush, pattern: '- 1? 1 - - 1? 1 -', level: 0.26, pan: -0.3 },
]
const doubled: Part = { voice: drum, pattern: '- 1? 1? - - 1? - 1', level: 0.4, pan: 0.15 }

/** Charged by the volt; with interest it is faster, a third higher, and beaten twice. */
const charged = (beatsPerMinute: number, tonic: number, more: Part[] = []): Song =>
  song({
    beatsPerMinute,
    beats: 4,
    cells: 2,
    tonic,
    scale: scales.lydian,
    chords: `1 2 1 5  2 5 6 5  1 6 2 5  3 2 5 5  1 2 3 5`,
    room: 1.1,
    choruses: [
      [
        ...wires,
        ...more,
        { voice: pluck, pattern: '1 3 2 3 1 4 2 3', octave: 1, level: 0.24, pan: 0.35 },
        { voice: reed, melody: TUNE, level: 0.42, pan: 0.05 },
        { voice: flute, melody: TUNE, octave: 1, level: 0.16, pan: -0.3 },
        // the meter runs on
        { voice: pluck, pattern: '1 2 3 4 1 2 3 4', level: 0.32, pan: -0.2, bars: [17, 20] },
      ],
    ],
  })

export const songs = {
  boss_battle_volmira_p1: charged(144, 62),
  boss_battle_volmira_p2: charged(160, 66, [doubled]),
}
