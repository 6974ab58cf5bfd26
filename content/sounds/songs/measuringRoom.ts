/*
 * Builds one piece whose rhythm and tune are both cut in groups of four bars. In TAPE the shape 5
 * 6 3 5 is raised a step to 6 7 4 6, then to 7 2' 5 7, where a strict shift would give 1'; the
 * fourth bar runs back down. Meanwhile a wood block strikes once, twice, four times, and then in
 * split cells. The chords go round in fours too, so a bar added to one of these would shift it
 * against the others.
 */
import { cymbal, drum, snare, wood } from '../kit/drums.ts'
import { type Part, scales, song } from '../kit/score.ts'
import { bass, flute, harpsichord, pluck, reed, strings } from '../kit/voices.ts'

/** The call, a notch longer each time; then the tape lets go, and all of it comes back at once. */
const TAPE = `
  5 - 6 - 3 - 5 - | 6 - 7 - 4 - 6 - | 7 - 2' - 5 - 7 - | 2' 7 5 7 4 5 2 - |
  5 - 6 - 3 - 5 - | 6 - 7 - 4 - 6 - | 7 - 2' - 5 - 7 - | 4' 2' 7 5 4 2 7, - |
  3' - - 5 - 3' - 5 | 4' - - 6 - 4' - 6 | 5' - - 7 - 5' - 7 | 6' 4' 2' 6 4 2 6, - |
  5 5 6 - 3 - 5 _ | 6 6 7 - 4 - 6 _ | 7 7 2' - 5 - 7 _ | 2' _ _ _ 7 - 5 -`

/** Measured again, in smaller units. */
const IN_INCHES = `
  5 5/6 6 5 3 5 3' - | 6 6/7 7 6 4 6 4' - | 7 7/2' 2' 7 5 7 5' - | 2' 7 5 7 4/5 4 2 - |
  5 3 5 6 5 3 5 3' | 6 4 6 4' 6 4 6 4' | 7 5 7 2' 7 5 7 5' | 4'/2' 7/5 4/2 7, - - - - |
  3' _ _ 5 _ _ 3' _ | 4' _ _ 6 _ _ 4' _ | 5' _ _ 7 _ _ 5' _ | 6'/4' 2'/6 4/2 6, - - - - |
  5 6 5 3 5 6 3' - | 6 4 6 2' 6 4 4' - | 7 2' 7 5 7 2' 5' - | 2' _ 7 _ 5 _ 2 -`

/** Click. Click, click. Click, click, click. And it whirrs back. */
const ratchet: Part[] = [
  {
    voice: wood,
    pattern: '1 - - - - - - - | 1 - 1 - - - - - | 1 - 1 - 1 - 1 - | 1/1 1/1 1/1 1/1 1/1 1/1 1! -',
    pitch: 1250,
    level: 0.34,
    pan: 0.45,
  },
  {
    voice: wood,
    pattern: '- - - 1? - - 1 - | - - - 1? - - 1 1? | - - - 1? - - 1 - | - - - - - - - 1!',
    pitch: 700,
    level: 0.3,
    pan: -0.4,
  },
  {
    voice: drum,
    pattern: '1! - - - 1 - - - | 1! - - 1? 1 - - - | 1! - - 1? 1 - 1? 1? | 1! - - - - - 1! 1',
    fills: { 16: '1! - 1 - 1! 1 1! 1' },
    level: 0.6,
  },
  {
    voice: snare,
    pattern: '- - 1 - - - 1 - | - - 1 - - - 1 1? | - - 1 - - 1? 1 1? | - - - - 1/1 1/1 1! -',
    level: 0.26,
    pan: 0.1,
  },
  { voice: cymbal, fills: { 1: '1? - - - - - - -', 9: '1? - - - - - - -' }, level: 0.24 },
]

/**
 * Both choruses last the sixteen bars of the melodies and have the same chords. The second packs
 * the falls tighter: the notes 4' 2' 7 5 4 2 7, take seven cells of bar 8 in TAPE but only four in
 * IN_INCHES, where 4'/2', 7/5 and 4/2 each share a cell. Its bass is two entries, a long note up
 * to bar 4 and a pulse from bar 5; the ranges have to stay adjoining, or the bass would double or
 * drop out.
 */
export const songs = {
  projection: song({
    beatsPerMinute: 148,
    beats: 4,
    cells: 2,
    tonic: 62,
    scale: scales.dorian,
    chords: ['1 4 5 7  1 4 5 7  1 4 5 2  1 4 5 5', '1 4 5 7  1 4 5 7  1 4 5 2  1 4 5 5'],
    room: 1.1,
    choruses: [
      [
        ...ratchet,
        { voice: bass, pattern: '1 - 1 3 - 1 3 -', fills: { 8: '1 - - - - - 3 3' }, octave: -2, level: 0.44 },
        { voice: pluck, pattern: '1 2 3 2 1 2 3 2', octave: -1, level: 0.34, pan: -0.3 },
        { voice: harpsichord, melody: TAPE, level: 0.66, pan: 0.05 },
        { voice: reed, melody: TAPE, octave: -1, level: 0.18, pan: -0.15 },
        { voice: strings, pattern: '1+3 _ _ _ _ _ _ _', octave: -1, level: 0.14, bars: [9, 16] },
      ],
      [
        ...ratchet,
        // she holds her breath, so as not to be wider than she is
        { voice: bass, pattern: '1 _ _ _ _ _ _ -', octave: -2, level: 0.44, bars: [1, 4] },
        { voice: bass, pattern: '1 - 1? 1 - 1? 3 -', octave: -2, level: 0.44, bars: [5, 16] },
        { voice: reed, melody: IN_INCHES, level: 0.42, pan: -0.1 },
        { voice: pluck, melody: IN_INCHES, octave: 1, level: 0.3, pan: 0.2 },
        { voice: flute, pattern: '3 _ _ _ _ _ _ _', bars: [5, 12], level: 0.2, pan: 0.4 },
        { voice: harpsichord, pattern: '- 2+3 - 2+3 - 2+3 - -', octave: -1, level: 0.26, pan: -0.35 },
      ],
    ],
  }),
}
