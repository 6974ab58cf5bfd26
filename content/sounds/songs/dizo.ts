/*
 * Builds one fight song of sixteen bars and exports it under its key. Both choruses open with the
 * same percussion and bass, then lay BOTH over bars 1 to 8 and QUARREL over bars 9 to 16, each
 * time with other voices. The percussion and bass lines are mostly eight bars long, so they fit
 * the sixteen twice. A change of length in one place has to be carried through melodies, patterns,
 * fills and bar ranges together.
 */
import { brush, cymbal, drum, kettle, snare, wood } from '../kit/drums.ts'
import { type Part, scales, song } from '../kit/score.ts'
import { bass, harpsichord, organ, pluck, reed, strings } from '../kit/voices.ts'

/** The same tune twice: it is all going so well; it never does. */
const BOTH = `
  5 _ #3 5 #3' _ 5 - | #6 _ 4 #6 4' _ #6 - | 5 #6 5 #6 #3 _ 5 - | 2' _ #7 _ 5 - 5? 5? |
  5 _ 3 5 3' _ 5 - | 6 _ 4 6 4' _ 6 - | 5 7 5 4 3 _ 5 - | 2' _ #7 _ 5 - - -`

/** And now they interrupt each other. */
const QUARREL = `
  #3' _ 2' _ #7 _ 5 - | 3' _ 2' _ #7 _ 5 - | #6 _ 5 4 #3 _ 5 - | 6 _ 5 4 3 _ 5 - |
  4 #6 4' #6 4 #6 4' - | 4 6 4' 6 4 6 4' - | 5 #7 2' 4' 2' #7 5 - | 5! _ #7 _ 2' _ - -`

/** In a good mood all the little instruments tick; in a bad one they are swept off the table. */
const moods: Part[] = [
  {
    voice: wood,
    pattern:
      '1 - 1? 1 - 1 1? - | 1 - 1? 1 - 1 1?/1? 1 | 1 - 1? 1 - 1 1? - | 1 1/1 1? 1 - - - - | - - - - - - - - | - - - - - - - - | - - - - - - - - | - - - - - - - 1',
    pitch: 1180,
    level: 0.3,
    pan: 0.45,
  },
  {
    voice: wood,
    pattern:
      '- - 1 - - - 1 - | - 1? 1 - - - 1 - | - - 1 - - - 1 - | - - 1 - - - - - | - - - - - - - - | - - - - - - - - | - - - - - - - - | - - - - - - 1 -',
    pitch: 784,
    level: 0.3,
    pan: -0.45,
  },
  {
    voice: drum,
    pattern:
      '1 - - - 1 - - - | 1 - - 1? 1 - - - | 1 - - - 1 - - - | 1 - - - 1! - 1! 1! | 1! - - 1 - - 1 - | 1! - - 1 - - 1 1 | 1! - - 1 - - 1 - | 1! - 1! - 1! - - -',
    level: 0.66,
  },
  {
    voice: snare,
    pattern:
      '- - - - - - - - | - - - - - - - - | - - - - - - - - | - - - - - - 1?/1? 1/1 | - - 1! - - - 1! - | - - 1! - - 1? 1! 1? | - - 1! - - - 1! - | - - 1/1 1 1/1 1 - -',
    level: 0.34,
    pan: 0.1,
  },
  {
    voice: kettle,
    pattern:
      '- - - - - - - - | - - - - - - - - | - - - - - - - - | - - - - - - - - | 1 - - - - - - 1? | 1 - - - - - 3? 3 | 1 - - - - - - 1? | 1 - 1 - 3 - - -',
    octave: -2,
    level: 0.6,
    pan: -0.2,
  },
  { voice: cymbal, fills: { 5: '1! - - - - - - -', 13: '1! - - - - - - -' }, level: 0.28 },
  { voice: brush, pattern: '- - 1? - - - 1? -', level: 0.2, pan: 0.2 },
]
/**
 * Eight bars, to turn together with the drums in moods: the first four leave gaps, bars 5 to 7
 * strike in every cell, and bar 8 thins out again before the pattern comes round.
 */
const pacing: Part = {
  voice: bass,
  pattern:
    '1 - - 3? 1 - 3 - | 1 - - 3? 1 - 3 - | 1 - - 3? 1 - 3 - | 1 - 3 - 1 - - - | 1 1? 1 1? 1 1? 3 1? | 1 1? 1 1? 1 1? 3 1? | 1 1? 1 1? 1 1? 3 1? | 1 - 1 - 3 - - -',
  octave: -2,
  level: 0.46,
}

/**
 * The stars in chords and the sharps in the melodies belong together. Over 1* the tune has #3,
 * over 4* it has #6, over 5* it has #7, while plain 1 and 4 go with plain 3 and 6. In QUARREL that
 * flips from bar to bar: bar 9 is 1* with #3', bar 10 is 1 with 3'. Move a star and the melody bar
 * above it has to follow.
 */
export const songs = {
  boss_zadoz: song({
    beatsPerMinute: 148,
    beats: 4,
    cells: 2,
    tonic: 60,
    scale: scales.minor,
    chords: '1* 4* 1* 5*  1 4 1 5*  1* 1 4* 4  4* 4 5* 5*',
    room: 1.2,
    choruses: [
      [
        ...moods,
        pacing,
        { voice: reed, melody: BOTH, bars: [1, 8], level: 0.5, pan: -0.1 },
        { voice: pluck, pattern: '1 2 3 2 1 2 3 2', octave: -1, bars: [1, 4], level: 0.34, pan: 0.3 },
        { voice: organ, pattern: "1+2' _ _ _ 3 _ _ _", octave: -1, bars: [5, 8], level: 0.22, pan: 0.3 },
        { voice: harpsichord, melody: QUARREL, bars: [9, 16], level: 0.76, pan: 0.1 },
        { voice: reed, melody: QUARREL, octave: -1, bars: [9, 16], level: 0.24, pan: -0.2 },
      ],
      [
        ...moods,
        pacing,
        { voice: pluck, melody: BOTH, bars: [1, 8], level: 0.9, pan: 0.1 },
        { voice: reed, melody: BOTH, bars: [1, 8], octave: -1, level: 0.22, pan: -0.25 },
        { voice: strings, pattern: "1+2' _ _ _ _ _ _ _", octave: -1, level: 0.18, pan: 0.2 },
        { voice: reed, melody: QUARREL, bars: [9, 16], level: 0.5, pan: -0.1 },
        { voice: harpsichord, pattern: '1 2 3 2 1 2 3 2', bars: [9, 16], level: 0.34, pan: 0.35 },
      ],
    ],
  }),
}
