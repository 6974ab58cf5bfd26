/*
 * Builds one quiet song in three-beat time from strings in which digits are scale steps, _ holds a
 * note and - rests. Two melodies of sixteen bars and a shared accompaniment go into a single call
 * of song, whose two choruses move the same tune from near to far. The chords run to bar 20, four
 * bars past the melodies.
 */
import { brush, sleigh, wood } from '../kit/drums.ts'
import { type Part, scales, song } from '../kit/score.ts'
import { bass, bell, flute, pluck, strings } from '../kit/voices.ts'

/** A sleigh with nobody in it: its bells know the call by heart, and leave out the same note. */
const TUNE = `
  4 _ 5 3 _ 4 | 5 _ _ 4 _ - | 3 _ 4 2 _ 3 | 4 _ _ _ - 3? | 2' _ 5 4 _ 5 | 3' _ 2' 5 _ 4 | 5 _ 4 3 _ 2 | 3 _ _ _ - - |
  3' _ 4' 2' _ 3' | 2' _ _ 5 _ - | 5 _ 2' 4 _ 5 | 3 _ _ 4? 5? 2'? | 3' _ 2' 5 _ 4 | 5 _ 4 2 _ 3 | 4 _ 5 3 _ 4 | 5 _ _ _ - -`

/** The driver, if there were one, would sing this. */
const REINS = `
  4 _ _ _ 5 4 | 3 _ _ _ _ - | 2 _ _ 4 _ 3 | 2 _ _ _ _ - | 5 _ _ 2' _ 5 | 4 _ _ _ _ - | 3 _ 4 5 _ 4 | 2 _ _ _ _ - |
  5 _ _ 2' _ 3' | 5 _ _ _ _ - | 2' _ _ 5 _ 4 | 5 _ _ _ _ - | 3' _ _ 2' _ 5 | 2' _ 5 4 _ 5 | 2' _ _ 3' _ 2' | 5 _ _ _ _ -`

/**
 * Both choruses spread these parts in, so a level changed here changes both. The strings repeat
 * one bar, the other two repeat two.
 */
const harness: Part[] = [
  { voice: strings, pattern: '1+3 _ _ _ _ _', octave: -1, level: 0.2, pan: 0.2 },
  { voice: bass, pattern: '1 _ _ _ _ _ | 1 _ _ _ 3? _', octave: -2, level: 0.42 },
  { voice: sleigh, pattern: '1 - 1? - 1? - | 1 - 1? - 1? 1?', level: 0.1, pan: -0.35 },
]

/**
 * Three beats of two cells make the six cells that every bar of these strings has to fill. The
 * scale has five notes, so both melodies and the chords keep to 5 and below, and the melodies
 * climb further with the apostrophe.
 */
const iceWorld = song({
  beatsPerMinute: 92,
  beats: 3,
  cells: 2,
  tonic: 66,
  scale: scales.majorPentatonic,
  chords: `1 1 5 5  2 3 4 4  3 3 5 5  1 2 4 4  1 5 1 4`,
  room: 3,
  choruses: [
    [
      ...harness,
      { voice: brush, pattern: '1 1? 1? 1 1? 1?', level: 0.1, pan: -0.3 },
      { voice: bell, pattern: '- - 3? - - 2? | - - - 3? - -', octave: 1, level: 0.09, pan: 0.5 },
      { voice: bell, melody: TUNE, level: 0.56, pan: -0.06 },
      { voice: pluck, melody: TUNE, octave: -1, level: 0.34, pan: 0.14 },
    ],
    [
      ...harness,
      { voice: wood, pattern: '1 - 1? 1 - - | 1 - 1? 1 - 1?', pitch: 520, level: 0.14, pan: 0.4 },
      { voice: pluck, pattern: '1 2 3 2 3 2', octave: -1, level: 0.3, pan: -0.35 },
      { voice: flute, melody: REINS, level: 0.28, pan: -0.1 },
      // from the other side of the valley, a bar late
      { voice: bell, melody: TUNE, bars: [2, 16], octave: 1, level: 0.2, pan: 0.45 },
      { voice: pluck, pattern: '- - - 3? 2? 1?', octave: 1, bars: [17, 20], level: 0.5, pan: 0.3 },
    ],
  ],
})

export const songs = { ice_world: iceWorld }
