/*
 * Builds two pieces from small tables of parts, a full one with bass, sleigh and melody and a
 * barer one led by drums and reed. Parts are gathered into choruses, and one helper sets each list
 * of choruses in the same tempo, key and chord row. That common frame is why TUNE can sound in
 * both pieces unchanged.
 */
import { cymbal, drum, sleigh, snare, wood } from '../kit/drums.ts'
import { type Part, type Song, scales, song } from '../kit/score.ts'
import { bass, bell, flute, pluck, reed, strings } from '../kit/voices.ts'

/** The call as an ice van plays it, in a valley where nobody comes out. It never gets to the end of the street. */
const TUNE = `
  4 - 5 - 3 - 4 - | 2' 5 4 3 4 _ - - | 4 - 5 - 3 - 4 - | 5 4 3 2 3 _ - - |
  4 4 5 5 2' - 5 - | 3' - 2' 5 4 _ - - | 2' - 5 4 5 - 4 3 | 4 _ _ _ 5? - 4? - |
  2' - 3' - 2' - 5 - | 4 5 2' 5 4 _ - - | 3' - 4' - 3' - 2' - | 5 - 2' - 3' _ - - |
  4' - 3' 2' 3' - 5 - | 2' 5 4 3 4 - 5 - | 3' 2' 5 4 2' 5 4 3 | 5 - 4 - 5 _ - -`

/** The same with a second scoop, and something on top. */
const WITH_NUTS = `
  4 4/5 5 4 3 - 4 5 | 2' 5/2' 5 3 4 _ - - | 4 4/5 5 4 3 - 4 5 | 5 4/5 4 2 3 _ - - |
  4 5 2' 5 2' 3' 5 - | 3' 4' 2' 5 4 _ - - | 2' 2'/3' 5 4 5 2' 4 3 | 4 _ _ _ - - - - |
  2' 2'/3' 3' 5 2' - 5 4 | 4 5 2' 5/4 4 _ - - | 3' 3'/4' 4' 5' 3' - 2' - | 5 5/2' 2' 5 3' _ - - |
  4' 5' 3' 2' 3' 2' 5 - | 2' 5 4 3 4 5 2' - | 3' 2' 5 4 2' 3' 5' 4' | 5' - 4' - 2' _ - -`

/** Behind the shutters they pretend to be out. */
const SHUTTERS = `
  5 _ _ _ _ _ _ _ | 3 _ _ _ _ _ _ _ | 2 _ _ _ _ _ _ _ | 3 _ _ _ 2 _ _ _ |
  2' _ _ _ _ _ _ _ | 3' _ _ _ _ _ _ _ | 2' _ _ _ 5 _ _ _ | 4 _ _ _ - - - -`

/** Its motor stalls in the cold, every eighth bar, and has to be cranked. A sleigh drives beside it. */
const motor: Part = {
  voice: drum,
  pattern: '1! - 1? - 1 - 1? - | 1! - 1? - 1 - 1? 1?',
  fills: { 8: '1! - 1? - - - - -', 16: '1! - - 1? - - 1! 1!' },
  level: 0.56,
}
/**
 * The stall in bar 8 is spread over several parts, which have to be edited together: drum and bass
 * stop after the third cell, the wood enters on the fifth, and split snare strokes fill the last
 * two. The snare needs a second entry because its first ends at bar 16; this one sounds in bar 20
 * alone.
 */
const van: Part[] = [
  motor,
  { voice: bass, pattern: '1 - 3 - 1 - 3 1?', fills: { 8: '1 - 3 - - - - -' }, octave: -2, level: 0.46 },
  { voice: sleigh, pattern: '1 1? 1 1? 1 1? 1 1?', level: 0.16, pan: -0.35 },
  {
    voice: snare,
    pattern: '- - 1 - - - 1 - | - - 1 - - 1? 1 -',
    fills: { 8: '- - 1 - - - 1?/1? 1/1', 16: '- - 1 - 1/1 1 1/1 1!' },
    level: 0.2,
    pan: 0.1,
    bars: [1, 16],
  },
  { voice: snare, fills: { 20: '1?/1? 1?/1? 1?/1? 1/1 1/1 1/1 1!/1! 1!' }, level: 0.2, pan: 0.1 },
  {
    voice: wood,
    pattern: '- - 1 - - - 1 1? | - 1? - - 1 - - -',
    fills: { 8: '- - - - 1 - 1 -' },
    pitch: 1175,
    level: 0.24,
    pan: 0.4,
  },
]

/**
 * Four beats of two cells give the eight cells that each bar of a pattern or melody has to fill; a
 * pair such as 4/5 shares one cell. At 150 beats a minute a bar lasts 1.6 seconds, so the twenty
 * chords, one a bar, make a chorus of 32.
 */
const inThisStreet = (choruses: Part[][]): Song =>
  song({
    beatsPerMinute: 150,
    beats: 4,
    cells: 2,
    tonic: 66,
    scale: scales.majorPentatonic,
    chords: `1 1 5 5  2 3 4 4  3 5 3 4  1 5 2 4  3 4 5 4`,
    room: 1.8,
    choruses,
  })

/** The ice has broken. */
const cracks: Part[] = [
  {
    voice: drum,
    pattern: '- 1? 1? - - 1? 1 1?',
    fills: { 8: '- 1 1 - 1! 1 1! 1', 16: '1! 1 - 1! 1 - 1! 1' },
    level: 0.5,
    pan: 0.15,
  },
  { voice: snare, pattern: '- 1? - 1 - 1? - 1 | - 1? - 1 - 1/1 1? 1', level: 0.3, pan: -0.4 },
  {
    voice: cymbal,
    fills: { 1: '1! - - - - - - -', 9: '1 - - - - - - -', 17: '1 - - - - - - -' },
    level: 0.3,
  },
]

/**
 * The melodies end with bar 16, and in boss_devod a bell run takes over for bars 17 to 20, rising
 * first in one chorus and falling first in the other. SHUTTERS holds just eight bars, hence its
 * range. The last chorus of boss_devod_b leaves the tune out.
 */
export const songs = {
  boss_devod: inThisStreet([
    [
      ...van,
      { voice: bell, melody: TUNE, octave: 1, level: 0.34, pan: -0.06 },
      { voice: pluck, melody: TUNE, level: 0.5, pan: 0.12 },
      { voice: strings, pattern: '1+3 _ _ _ _ _ _ _', octave: -1, level: 0.12, pan: 0.2, bars: [1, 16] },
      { voice: bell, pattern: '1 2 3 2 1 2 3 4', octave: 1, level: 0.24, pan: -0.2, bars: [17, 20] },
    ],
    [
      ...van,
      { voice: pluck, melody: WITH_NUTS, level: 0.95, pan: -0.1 },
      { voice: flute, melody: SHUTTERS, bars: [1, 8], level: 0.24, pan: 0.35 },
      { voice: bell, pattern: '- - 3? - - 2? - -', octave: 1, level: 0.2, pan: 0.4, bars: [9, 16] },
      { voice: pluck, pattern: '- 2+3 - 2+3 - 2+3 - -', octave: -1, level: 0.3, pan: 0.3, bars: [1, 16] },
      { voice: bell, pattern: '4 3 2 1 2 3 4 -', octave: 1, level: 0.24, pan: 0.2, bars: [17, 20] },
    ],
  ]),
  boss_devod_b: inThisStreet([
    [
      ...cracks,
      { voice: reed, pattern: '1 1? - 1 2? - 1 3?', octave: -1, level: 0.34, pan: 0.2 },
      { voice: reed, melody: TUNE, octave: -1, level: 0.24, pan: -0.25 },
    ],
    [
      ...cracks,
      { voice: reed, pattern: '1 - 1 3? - 1 2? -', octave: -1, level: 0.34, pan: -0.2 },
      { voice: strings, pattern: '1+3 _ _ _ _ _ _ _', level: 0.2, pan: 0.25 },
    ],
  ]),
}
