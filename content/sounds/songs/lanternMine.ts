import { brush, drum, pan, wood } from '../kit/drums.ts'
import { type Part, scales, song } from '../kit/score.ts'
import { bass, pluck, reed, waveringBell } from '../kit/voices.ts'

/** A shift song: everybody swings the pick to it, and nobody remembers how it ends. */
const TUNE = `
  4 _ _ 5 _ _ 2 _ | 4 _ _ _ - - - - | 3 _ _ 4 _ _ 2 _ | 3 _ _ _ - - 2? 3? |
  4 _ _ 5 _ _ 2' _ | 5 _ 4 _ 3 _ 2 _ | 3 _ 4 _ 5 _ 4 _ | 2 _ _ _ - - - - |
  2' _ _ 5 _ _ 4 _ | 5 _ _ _ - - 4? 5? | 2' _ 3' _ 2' _ 5 _ | 4 _ _ _ _ _ - - |
  3 _ _ 4 _ _ 5 _ | 2' _ 5 _ 4 _ 3 _ | 4 _ _ 5 _ _ 2 _ | 4 _ _ _ - - - -`

/** The next shift, on its way up. */
const BELOW = `
  - - - - 2' _ _ _ | - - 2 _ 4 _ _ _ | - - - - 5 _ _ _ | - - 2' _ 5 _ _ _ |
  - - - - 3 _ _ _ | - - 5 _ 2' _ _ _ | - - - - 2' _ _ _ | - - 2' _ 5 _ _ _`

/** What the lanterns dream, while the picks rest. */
const DREAM = `- - 4'? _ _ 5'? _ _ | - - 2'? _ _ _ _ _ | - - - 4'? _ _ 3'? _ | 2'? _ _ _ _ _ - -`

/** Somebody further down answers with his pick, and by and by all of them fall in. */
const picks: Part[] = [
  {
    voice: drum,
    pattern: '1 - - - - - - - | 1? - - - - - - 1?',
    fills: { 8: '1 - - - 1 - 1 -', 16: '1 - 1 - 1 - - -' },
    level: 0.36,
  },
  // the anvil, on the third beat
  {
    voice: pan,
    pattern: '- - - - 1 - - - | - - - - 1? - - 1?',
    fills: { 4: '- - - - 1 - 1? 1?', 8: '- - 1? - 1 - 1 1', 12: '- - - - 1 1? - 1', 16: '1 - 1 - 1! - - -' },
    pitch: 940,
    level: 0.18,
    pan: 0.35,
  },
  { voice: wood, pattern: '- - 1? - - 1? 1 - | - 1? - - - - 1? -', pitch: 520, level: 0.26, pan: -0.4 },
  { voice: wood, pattern: '- - - - - - - 1? | - - - 1? - - - -', pitch: 390, level: 0.24, pan: 0.5 },
  { voice: brush, pattern: '- - - - 1? - - -', level: 0.18, pan: 0.2 },
  { voice: pan, pattern: '- - 1? - - - 1? -', pitch: 1250, bars: [9, 15], level: 0.1, pan: -0.45 },
]

const cave = song({
  beatsPerMinute: 88,
  beats: 4,
  cells: 2,
  swing: 0.55,
  tonic: 60,
  scale: scales.minorPentatonic,
  chords: `1 1 4 4  3 3 4 5  2 2 3 1  4 3 4 4  1 4 3 4`,
  room: 2.4,
  choruses: [
    [
      ...picks,
      { voice: bass, pattern: '1 _ _ _ 3? _ 1 _ | 1 _ _ _ _ _ 3? _', octave: -2, level: 0.5 },
      { voice: pluck, melody: TUNE, octave: -1, level: 0.9, pan: -0.08 },
      { voice: reed, melody: BELOW, bars: [9, 16], octave: -1, level: 0.2, pan: 0.4 },
      { voice: waveringBell, melody: DREAM, bars: [17, 20], level: 0.3, pan: 0.3 },
      {
        voice: waveringBell,
        pattern: '- - - - - - 2? _ | - - - - - - - -',
        octave: 1,
        level: 0.1,
        pan: -0.5,
      },
    ],
  ],
})

export const songs = { cave }
