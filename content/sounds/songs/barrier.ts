import { scales, song } from '../kit/score.ts'
import { bell, pluck, strings, waveringBell } from '../kit/voices.ts'

/** Where the paper ends. It is so still that the call waits for an answer, and the stars are late with theirs. */
const CALL = `
  5 _ 6 _ 3 _ 5 _ | _ _ _ _ - - - - | 4 _ 5 _ 2 _ 4 _ | _ _ _ _ - - - - | 6 _ 2' _ 7 _ 5 _ | 6 _ _ _ 4 _ 3 _ | 2 _ 4 _ 7, _ 2 _ | _ _ _ _ - - - - |
  5 _ 6 _ 3 _ 5 _ | 7 _ _ _ 5 _ 3 _ | 6 _ 4 _ 3 _ 4 _ | 2 _ _ _ - - - - | 3 _ 5 _ 6 _ 2' _ | 7 _ _ _ 5 _ 4 _ | 5 _ 6 _ 3 _ 2 _ | _ _ _ _ - - - -`
const STARS = `
  - - - - - - - - | - - 5'? - 3'? - - - | - - - - - - - - | - - 4'? - 2'? - - - | - - - - - - - - | - - - - 6'? - - - | - - - - - - - - | - - 5'? - 4'? - 2'? - |
  - - - - - - - - | - - - - - 5'? - - | - - - - - - - - | - - 4'? - 7'? - - - | - - - - - - - - | - - - - - 2'? - - | - - - - - - - - | - - 5'? - 2'? - - -`

const seaOfStars = song({
  beatsPerMinute: 60,
  beats: 2,
  cells: 4,
  tonic: 60,
  scale: scales.minor,
  chords: '4 1 4 4  6 4 5 5  4 3 4 5  6 3 4 5  6 6 4 5',
  room: 3.4,
  choruses: [
    [
      { voice: strings, pattern: '1+2+3 _ _ _ _ _ _ _', octave: -1, level: 0.34, pan: 0.15 },
      { voice: strings, pattern: '1 _ _ _ _ _ _ _', octave: -2, level: 0.3, pan: -0.15 },
      { voice: pluck, pattern: '1 - 3 - 2 - 3 - | - - 3 - 2 - - -', octave: -1, level: 0.2, pan: -0.4 },
      { voice: waveringBell, melody: CALL, bars: [1, 16], level: 0.46, pan: -0.05 },
      { voice: bell, melody: STARS, bars: [1, 16], level: 0.16, pan: 0.5 },
    ],
  ],
})

export const songs = { sea_of_stars: seaOfStars }
