import { brush, drum, wood } from '../kit/drums.ts'
import { type Part, type Song, scales, song } from '../kit/score.ts'
import { bass, pluck, strings } from '../kit/voices.ts'

/** In and out, in and out: a seam that never gets to its knot. */
const SEAM = `
  5 6 5 3 5 - | 5 6 5 3 6 - | 4 5 4 2 4 - | 5 _ _ 4 2 4 | 5 6 5 3 5 - | 5 7 3' 2' 7 - | 6 5 4 5 6 4 | 5 _ 5? _ - -`
const HEM = `
  3' _ 2' _ 7 _ | 2' _ 7 _ 5 _ | 6 _ 5 _ 4 _ | 5 _ _ _ - - | 3' _ 2' _ 7 _ | 4' _ 3' _ 2' _ | 6 7 6 5 4 2 | 5 _ _ _ - -`

const steps: Part[] = [
  { voice: bass, pattern: '1 _ - - - -', octave: -2, level: 0.62 },
  { voice: pluck, pattern: '- - 2+3 - 2+3 -', octave: -1, level: 0.34, pan: 0.3 },
]
const treadle: Part[] = [
  { voice: drum, pattern: '1 - - - 1? -', level: 0.48 },
  { voice: wood, pattern: '- - 1 - 1 -', pitch: 760, level: 0.22, pan: -0.35 },
]
/** The wheel of the machine runs by itself. */
const wheel: Part[] = [
  { voice: drum, pattern: '- 1? 1? - - 1?', level: 0.38, pan: 0.15 },
  { voice: brush, pattern: '1? 1 1? 1 1? 1', level: 0.22, pan: 0.35 },
]

const waltz = (beatsPerMinute: number, tonic: number, more: readonly Part[]): Song =>
  song({
    beatsPerMinute,
    beats: 3,
    cells: 2,
    tonic,
    scale: scales.minor,
    chords: '1 6 4 5* 1 3 4 5*  3 7 4 5* 3 6 2 5*  1 4 6 5*',
    room: 1.6,
    choruses: [
      [
        ...steps,
        ...more,
        { voice: pluck, melody: SEAM, bars: [1, 8], level: 0.72, pan: -0.15 },
        { voice: strings, melody: HEM, bars: [9, 16], octave: -1, level: 0.34, pan: 0.1 },
        { voice: pluck, melody: HEM, bars: [9, 16], level: 0.5, pan: -0.2 },
        { voice: pluck, pattern: '1 2 3 4 3 2', octave: 1, bars: [17, 20], level: 0.34, pan: 0.25 },
      ],
    ],
  })

export const songs = {
  suvika: waltz(104, 60, [{ voice: strings, pattern: '1+2 _ _ _ _ _', octave: -1, level: 0.24, pan: 0.2 }]),
  boss_suvika_p1: waltz(132, 60, treadle),
  boss_suvika_p2: waltz(148, 63, [...treadle, ...wheel]),
}
