import { brush, drum, wood } from '../kit/drums.ts'
import { type Part, type Song, scales, song } from '../kit/score.ts'
import { bass, bell, pluck, reed, strings } from '../kit/voices.ts'

/** The call as an ice van plays it, in a valley where nobody comes out. It never gets to the end of the street. */
const TUNE = `
  4 - 5 - 3 - 4 - | 2' 5 4 3 4 _ - - | 4 - 5 - 3 - 4 - | 5 4 3 2 3 _ - - |
  4 4 5 5 2' - 5 - | 3' - 2' 5 4 _ - - | 2' - 5 4 5 - 4 3 | 4 _ _ _ 5? - 4? - |
  2' - 3' - 2' - 5 - | 4 5 2' 5 4 _ - - | 3' - 4' - 3' - 2' - | 5 - 2' - 3' _ - - |
  4' - 3' 2' 3' - 5 - | 2' 5 4 3 4 - 5 - | 3' 2' 5 4 2' 5 4 3 | 5 - 4 - 5 _ - -`

const van: Part[] = [
  { voice: bass, pattern: '1 - 3 - 1 - 3 1?', octave: -2, level: 0.6 },
  { voice: drum, pattern: '1! - - - 1 - - -', level: 0.46 },
  // a sleigh drives beside it
  { voice: brush, pattern: '1? 1? 1 1? 1? 1? 1 1?', level: 0.22, pan: -0.3 },
  { voice: wood, pattern: '- - 1 - - - 1 1?', pitch: 86, level: 0.2, pan: 0.4 },
]

const inThisStreet = (parts: Part[]): Song =>
  song({
    beatsPerMinute: 150,
    beats: 4,
    cells: 2,
    tonic: 66,
    scale: scales.majorPentatonic,
    chords: `1 1 5 5  2 3 4 4  3 5 3 4  1 5 2 4  3 4 5 4`,
    room: 1.8,
    choruses: [parts],
  })

export const songs = {
  boss_devod: inThisStreet([
    ...van,
    { voice: bell, melody: TUNE, octave: 1, level: 0.34, pan: -0.06 },
    { voice: pluck, melody: TUNE, level: 0.42, pan: 0.12 },
    { voice: strings, pattern: '1+2+3 _ _ _ _ _ _ _', octave: -1, level: 0.16, pan: 0.2 },
    { voice: bell, pattern: '1 2 3 2 1 2 3 4', octave: 1, level: 0.2, pan: -0.2, bars: [17, 20] },
  ]),
  // the ice has broken
  boss_devod_b: inThisStreet([
    { voice: drum, pattern: '- 1? 1? - - 1? 1 1?', level: 0.5, pan: 0.15 },
    { voice: reed, pattern: '1 1? - 1 2? - 1 3?', octave: -1, level: 0.34, pan: 0.2 },
    { voice: reed, melody: TUNE, octave: -1, level: 0.24, pan: -0.25 },
    { voice: brush, pattern: '- 1 - 1 - 1 - 1!', level: 0.24, pan: -0.4 },
  ]),
}
