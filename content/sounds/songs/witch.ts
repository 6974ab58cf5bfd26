import { brush, drum, wood } from '../kit/drums.ts'
import { type Part, type Song, scales, song } from '../kit/score.ts'
import { bass, bell, flute, organ, pluck, reed, strings } from '../kit/voices.ts'

/** The call that all tunes grow from. She knows it by heart, up to where it stops. */
const CALL = `
  5 _ 6 5 3 _ 5 _ | 6 _ 5 3 6 _ - - | 4 _ 6 4 6 _ 4 _ | 5 _ _ 2 5? _ - - |
  5 _ 6 5 3 _ 5 _ | 7 _ 5 7 3' _ - - | 6 _ 4 6 4' _ 6 _ | 5 _ _ _ 2' _ - -`
const AND_THEN = `
  3' _ _ 6 3' _ 6 _ | 2' _ _ 7 4 _ 7 _ | 7 _ 5 _ 3 _ 5 _ | 6 _ _ _ 4 _ - - |
  3' _ 6 _ 3' _ 6 _ | 4' _ 6 _ 4 _ 6 _ | 6 _ 4 _ 2 _ 4 _ | 5 _ _ _ _ _ - -`
/** Asked once more. */
const WELL = `5? _ 6? _ 3? _ - - | 4? _ 6? _ - - - - | 6? _ 3? _ - - - - | 5? _ - - - - - -`

/** Nobody has heard it to the end until now. */
const THE_END = `5 _ 6 _ 3 _ 5 _ | 6 _ _ _ 4' _ 6 _ | 5 _ 6 _ 2' _ 5 _ | 1'! _ _ _ _ _ _ -`
const ANSWERED = `
  3' _ _ 6 3' _ 6 _ | 7 _ _ 5 3 _ 5 _ | 6 _ 4 _ 4' _ 6 _ | 5 _ _ _ 3 _ - - |
  4 _ 6 _ 2' _ 6 _ | 3' _ 6 _ 3 _ 6 _ | 4' _ 6 _ 4 _ 6 _ | 5 _ _ _ 2' _ - -`

const sleepless = '1 6 4 5* 1 3 4 5*  6 7 3 4 6 4 2 5*  1 4 6 5*'

/** At her bed: a night light, and a breath that never gets deeper. */
const bedside = song({
  beatsPerMinute: 66,
  beats: 4,
  cells: 2,
  tonic: 60,
  scale: scales.minor,
  chords: '1 6 4 5* 1 3 4 5*  1 4 6 5*',
  room: 2.8,
  choruses: [
    [
      { voice: bell, melody: CALL, bars: [1, 8], level: 0.5, pan: -0.15 },
      { voice: bell, melody: WELL, bars: [9, 12], octave: 1, level: 0.3, pan: 0.3 },
      { voice: strings, pattern: '1+2 _ _ _ _ _ _ _', octave: -1, level: 0.3, pan: 0.15 },
      { voice: bass, pattern: '1 _ _ _ _ _ - -', octave: -2, level: 0.4 },
    ],
  ],
})

const pulse: Part[] = [
  { voice: bass, pattern: '1 - 1? 1 - 1? 1 -', octave: -2, level: 0.58 },
  { voice: drum, pattern: '1! - - 1? 1 - 1? -', level: 0.48 },
  { voice: strings, pattern: '1+2 _ _ _ 1+3 _ _ _', octave: -1, level: 0.24, pan: 0.15 },
]
const gallop: Part[] = [
  { voice: drum, pattern: '- 1? 1? - - 1? 1 1?', level: 0.34, pan: 0.2 },
  { voice: brush, pattern: '1? 1 1? 1 1? 1 1? 1', level: 0.18, pan: 0.35 },
]

const awake = (beatsPerMinute: number, tonic: number, more: readonly Part[]): Song =>
  song({
    beatsPerMinute,
    beats: 4,
    cells: 2,
    tonic,
    scale: scales.minor,
    chords: sleepless,
    room: 1.6,
    choruses: [
      [
        ...pulse,
        ...more,
        { voice: organ, melody: CALL, bars: [1, 8], level: 0.46, pan: -0.1 },
        { voice: pluck, melody: AND_THEN, bars: [9, 16], level: 0.62, pan: -0.15 },
        { voice: reed, melody: AND_THEN, bars: [9, 16], octave: -1, level: 0.26, pan: 0.25 },
        { voice: bell, melody: WELL, bars: [17, 20], octave: 1, level: 0.34, pan: 0.3 },
      ],
    ],
  })

/** Everybody plays, and for once to the end. */
const toTheEnd = song({
  beatsPerMinute: 160,
  beats: 4,
  cells: 2,
  tonic: 60,
  scale: scales.major,
  chords: '1 6 4 5 1 3 4 5  6 3 4 1 2 6 4 5  1 4 5 1',
  room: 1.6,
  choruses: [
    [
      ...pulse,
      ...gallop,
      { voice: pluck, melody: CALL, bars: [1, 8], level: 0.62, pan: -0.15 },
      { voice: reed, melody: CALL, bars: [1, 8], octave: -1, level: 0.26, pan: 0.25 },
      { voice: flute, melody: ANSWERED, bars: [9, 16], level: 0.5, pan: -0.1 },
      { voice: organ, melody: ANSWERED, bars: [9, 16], octave: -1, level: 0.26, pan: 0.2 },
      { voice: wood, pattern: '- - 1 - - - 1 1?', pitch: 620, level: 0.16, pan: 0.45 },
      { voice: bell, melody: THE_END, bars: [17, 20], level: 0.5, pan: 0.1 },
      { voice: pluck, melody: THE_END, bars: [17, 20], octave: -1, level: 0.5, pan: -0.2 },
    ],
  ],
})

export const songs = {
  irin: bedside,
  boss_irin_p1: awake(112, 60, []),
  boss_irin_p2: awake(138, 63, gallop),
  boss_irin_p3: toTheEnd,
}
