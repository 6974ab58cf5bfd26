import { brush, kettle, wood } from '../kit/drums.ts'
import { type Part, scales, song } from '../kit/score.ts'
import { bass, bell, flute, pluck, reed, strings, waveringBell } from '../kit/voices.ts'

/** Where the paper ends. It is so still that the call waits for an answer, and the stars are late with theirs. */
const CALL = `
  5 _ 6 _ 3 _ 5 _ | _ _ _ _ - - - - | 4 _ 5 _ 2 _ 4 _ | _ _ _ _ - - - - | 6 _ 2' _ 7 _ 5 _ | 6 _ _ _ 4 _ 3 _ | 2 _ 4 _ 7, _ 2 _ | _ _ _ _ - - - - |
  5 _ 6 _ 3 _ 5 _ | 7 _ _ _ 5 _ 3 _ | 6 _ 4 _ 3 _ 4 _ | 2 _ _ _ - - - - | 3 _ 5 _ 6 _ 2' _ | 7 _ _ _ 5 _ 4 _ | 5 _ 6 _ 3 _ 2 _ | _ _ _ _ - - - -`
const STARS = `
  - - - - - - - - | - - 5'? - 3'? - - - | - - - - - - - - | - - 4'? - 2'? - - - | - - - - - - - - | - - - - 6'? - - - | - - - - - - - - | - - 5'? - 4'? - 2'? - |
  - - - - - - - - | - - - - - 5'? - - | - - - - - - - - | - - 4'? - 7'? - - - | - - - - - - - - | - - - - - 2'? - - | - - - - - - - - | - - 5'? - 2'? - - -`

/** Somebody comes nearer and hums along, and by and by the stars keep time. */
const NEARER = `
  5 _ 6 5 3 _ 5 _ | _ _ _ _ - 3 4 5 | 4 _ 5 4 2 _ 4 _ | _ _ _ _ - 4 5 7 | 6 _ 2' _ 7 6 5 _ | 6 _ _ _ 4 6 4 3 | 2 _ 4 _ 7, _ 2 4 | 5 _ _ _ - - - - |
  5 _ 6 5 3 _ 5 _ | 7 _ 2' 7 5 _ 3 _ | 6 _ 4 6 3' _ 4' _ | 2' _ _ _ - - - - | 3' _ 5 _ 6 _ 2' _ | 7 _ _ 2' 5 _ 4 _ | 5 _ 6 _ 3 _ 2 _ | _ _ _ _ - - - -`

const sky: Part[] = [
  { voice: strings, pattern: "1+3+2' _ _ _ _ _ _ _", octave: -1, level: 0.26, pan: 0.15 },
  { voice: strings, pattern: '1 _ _ _ _ _ _ _', octave: -2, level: 0.22, pan: -0.15 },
]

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
      ...sky,
      { voice: pluck, pattern: '1 - 3 - 2 - 3 - | - - 3 - 2 - - -', octave: -1, level: 0.28, pan: -0.4 },
      { voice: waveringBell, melody: CALL, bars: [1, 16], level: 0.52, pan: -0.05 },
      { voice: bell, melody: STARS, bars: [1, 16], level: 0.18, pan: 0.5 },
    ],
    [
      ...sky,
      { voice: pluck, pattern: "1 3 2' 3 1' 3 2' 3", level: 0.26, pan: 0.35 },
      { voice: bass, pattern: '1 _ _ _ _ _ - - | 1 _ _ _ 3? _ - -', octave: -2, level: 0.34 },
      { voice: flute, melody: NEARER, bars: [1, 16], level: 0.26, pan: -0.15 },
      { voice: waveringBell, melody: STARS, bars: [1, 16], octave: -1, level: 0.3, pan: -0.45 },
      { voice: bell, pattern: '- - - - 3? - 2? -', octave: 1, bars: [17, 20], level: 0.14, pan: 0.45 },
    ],
  ],
})

/** A corridor that gets longer the further one walks. At its end somebody knocks; nobody says "come in". */
const CORRIDOR = `
  5 _ 6 _ 3 _ _ _ | 3 _ _ _ 6 _ - - | 4 _ 6 _ 4 _ 3 _ | 2 _ _ _ - - - - |
  5 _ 6 _ 3' _ _ _ | 2' _ 7 _ 5 _ _ _ | 6 _ 4 _ 2 _ 4 _ | 5 _ _ _ - - - -`
const FURTHER_ON = `
  5 3 5 6 3' _ _ _ | 3' _ 6 _ 3 _ - - | 4 6 4' _ 3' _ 6 _ | 5 _ 2' _ - - - - |
  5 3 5 6 5' _ _ _ | 4' _ 2' _ 7 _ 5 _ | 6 4 6 2' 4' _ 2' _ | 5 _ _ _ - - - -`
/** A light under the door. */
const LIGHT = `3' _ _ _ _ _ 6 _ | 4' _ _ _ _ _ 6 _ | 2' _ _ _ 6 _ 4 _ | 5 _ _ _ - - - -`

const knock = '- - - - 1 1 1 -'
const footsteps: Part[] = [
  { voice: bass, pattern: '1 - - 1? - - 1 -', octave: -2, level: 0.5 },
  {
    voice: kettle,
    pattern: '1 - - - - - 1? - | 1 - - - - - - -',
    fills: { 4: '1 - - - - - - -', 8: '1 - - - - - - -', 12: '1 - - - - - - -' },
    octave: -2,
    level: 0.44,
    pan: -0.15,
  },
  { voice: wood, fills: { 4: knock, 8: knock, 12: '- - 1 1 1 - - -' }, pitch: 230, level: 0.9, pan: 0.3 },
  { voice: brush, pattern: '- - 1? - - 1? - -', level: 0.12, pan: 0.4 },
]

const doorAtTheEnd = song({
  beatsPerMinute: 76,
  beats: 4,
  cells: 2,
  tonic: 60,
  scale: scales.minor,
  chords: '1 6 4 5*  1 3 2 5*  6 4 2 5*',
  room: 3.2,
  choruses: [
    [
      ...footsteps,
      { voice: pluck, pattern: "1 2 1' 2 1 2 1' 2", octave: -1, level: 0.36, pan: -0.35 },
      { voice: strings, melody: CORRIDOR, bars: [1, 8], level: 0.3, pan: 0.05 },
      { voice: reed, melody: CORRIDOR, bars: [1, 8], octave: -1, level: 0.28, pan: 0.2 },
      { voice: bell, melody: LIGHT, bars: [9, 12], level: 0.26, pan: 0.35 },
    ],
    [
      ...footsteps,
      { voice: strings, pattern: "1+2' _ _ _ _ _ _ _", octave: -1, level: 0.2, pan: 0.15 },
      { voice: pluck, pattern: "1 2 1' 2 2' 1' 2 1'", octave: -1, level: 0.36, pan: 0.35 },
      { voice: waveringBell, melody: FURTHER_ON, bars: [1, 8], level: 0.34, pan: -0.1 },
      { voice: flute, melody: LIGHT, bars: [9, 12], level: 0.18, pan: -0.3 },
      { voice: bell, melody: LIGHT, bars: [9, 12], octave: 1, level: 0.1, pan: 0.4 },
    ],
  ],
})

export const songs = { sea_of_stars: seaOfStars, grimhold: doorAtTheEnd }
