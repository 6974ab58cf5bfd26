/*
 * Makes three songs from one waltz by changing its speed, its key and the parts laid beneath it.
 * The melodies are eight bars long and are placed by bar windows: one in bars 1 to 8, the next in
 * 9 to 16, and broken figures in 17 to 20. The lists of parts are plain shared constants that get
 * spread into both choruses, so an edit to one of them is heard in more than one place.
 */
import { brush, drum, scissors, snare, wood } from '../kit/drums.ts'
import { type Part, type Song, scales, song } from '../kit/score.ts'
import { bass, flute, pluck, strings } from '../kit/voices.ts'

/** In and out, in and out: a seam that never gets to its knot. */
const SEAM = `
  5 6 5 3 5 - | 5 6 5 3 6 - | 4 5 4 2 4 - | 5 _ _ 4 2 4 | 5 6 5 3 5 - | 5 7 3' 2' 7 - | 6 5 4 5 6 4 | 5 _ 5? _ - -`
/**
 * Follows SEAM in bars 9 to 16, and returns an octave lower beneath PLEATS in the second chorus,
 * so a changed note has to suit both settings.
 */
const HEM = `
  3' _ 2' _ 7 _ | 2' _ 7 _ 5 _ | 6 _ 5 _ 4 _ | 5 _ _ _ - - | 3' _ 2' _ 7 _ | 4' _ 3' _ 2' _ | 6 7 6 5 4 2 | 5 _ _ _ - -`

/** Two stitches on, one back. */
const BACKSTITCH = `
  5 3 5 6 5 3 | 6 3 6 5 3 - | 4 2 4 5 4 2 | 5 _ _ 2 4 2 | 5 3 5 6 5 3 | 5 7 3' 5' 3' 7 | 4 6 4 5 4 6 | 5 _ 2' _ - -`
const PLEATS = `
  3' 2' 3' 5' 7 _ | 2' 7 2' 4' 5 _ | 6 4 5 4' 4 _ | 5 _ _ _ 2' 4' | 3' 2' 3' 5' 7 _ | 4' 6 3' 6' 2' _ | 6 4 2 4 6 2' | 5 _ _ _ - -`

/** The thread, as long as she can hold it. */
const THREAD = `
  5 _ _ _ _ _ | 6 _ _ _ _ _ | 4 _ _ _ _ _ | 2 _ _ _ _ - | 3' _ _ _ _ _ | 7 _ _ _ _ _ | 4' _ _ _ _ _ | 2' _ _ _ - -`

/**
 * Falls on the fifth cell because treadle makes room for it: in bar 8 its drum and wood stop after
 * the third cell, in bar 16 after the fourth at the latest.
 */
const snip = '- - - - 1! -'
/**
 * The scissors have fills and no pattern, so they are heard in bars 8, 16 and 20 alone.
 */
const steps: Part[] = [
  { voice: bass, pattern: '1 _ - - - - | 1 _ - - 3? -', octave: -2, level: 0.48 },
  { voice: scissors, fills: { 8: snip, 16: snip, 20: '- - 1 - 1! -' }, level: 0.9, pan: 0.4 },
]
/**
 * A fill takes the place of the pattern in the bar its key names, counted from 1 within the
 * chorus.
 */
const treadle: Part[] = [
  {
    voice: drum,
    pattern: '1 - - - 1? - | 1 - - - 1? - | 1 - - - 1? - | 1 - - 1? 1 -',
    fills: { 8: '1! - 1! - - -', 16: '1! 1 1! 1 - -', 20: '1! 1 1 1 1! 1' },
    level: 0.56,
  },
  {
    voice: wood,
    pattern: '- 1? 1 - 1 1? | - 1? 1 - 1 - ',
    fills: { 8: '1 1? 1 - - -', 16: '1/1 1/1 1/1 - - -' },
    pitch: 760,
    level: 0.32,
    pan: -0.35,
  },
]
/** The wheel of the machine runs by itself, and the needle with it. */
const wheel: Part[] = [
  {
    voice: snare,
    pattern: '1?/1? 1? 1/1? 1? 1/1? 1? | 1?/1? 1? 1/1? 1? 1/1? 1/1',
    fills: { 8: '1/1 1/1 1! - - -', 16: '1/1 1/1 1!/1! - - -' },
    level: 0.16,
    pan: 0.2,
  },
  {
    voice: drum,
    pattern: '- 1? 1? - - 1? | - 1? 1? - 1 1?',
    fills: { 8: '- - - - - -' },
    level: 0.42,
    pan: 0.15,
  },
  { voice: brush, pattern: '1? 1 1? 1 1? 1', level: 0.24, pan: 0.35 },
]

/**
 * The bar windows count both ends, so [1, 8] and [9, 16] meet without a gap or an overlap. The
 * twenty chords cover the last window too. Put a part in more when it should sound in both
 * choruses.
 */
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
        { voice: pluck, pattern: '- - 2+3 - 2+3 -', octave: -1, level: 0.3, pan: 0.3 },
        { voice: pluck, melody: SEAM, bars: [1, 8], level: 0.86, pan: -0.15 },
        { voice: strings, melody: HEM, bars: [9, 16], octave: -1, level: 0.26, pan: 0.1 },
        { voice: pluck, melody: HEM, bars: [9, 16], level: 0.76, pan: -0.2 },
        { voice: pluck, pattern: '1 2 3 4 3 2', octave: 1, bars: [17, 20], level: 0.42, pan: 0.25 },
      ],
      [
        ...steps,
        ...more,
        { voice: pluck, pattern: '1 2 3 2 3 2', octave: -1, level: 0.3, pan: 0.35 },
        { voice: strings, melody: THREAD, bars: [1, 8], level: 0.3, pan: 0.1 },
        { voice: pluck, melody: BACKSTITCH, bars: [1, 8], level: 0.86, pan: -0.25 },
        { voice: flute, melody: PLEATS, bars: [9, 16], level: 0.32, pan: -0.1 },
        { voice: pluck, melody: HEM, bars: [9, 16], octave: -1, level: 0.5, pan: 0.2 },
        { voice: pluck, pattern: '4 3 2 1 2 3', octave: 1, bars: [17, 20], level: 0.42, pan: -0.25 },
        { voice: flute, pattern: '- - 3? _ _ _ | - - 2? _ _ _', bars: [17, 20], level: 0.2, pan: 0.3 },
      ],
    ],
  })

const softly: Part[] = [{ voice: strings, pattern: "1+2' _ _ _ _ _", octave: -1, level: 0.16, pan: 0.2 }]

/**
 * The tonic counts in semitones, so going from 60 to 63 lifts the whole waltz by three of them.
 */
export const songs = {
  suvika: waltz(104, 60, softly),
  boss_suvika_p1: waltz(132, 60, treadle),
  boss_suvika_p2: waltz(148, 63, [...treadle, ...wheel]),
}
