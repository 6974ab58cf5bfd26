/*
 * Makes a slower and a faster version of one four-beat battle song through a single function that
 * takes speed, tonic and extra parts. Both choruses stand on the same rhythm section: the first
 * sings the plain tune, the second a version with more notes in it under a slow flute. The
 * melodies fill bars 1 to 16, and bars 17 to 20 belong to short repeated figures.
 */
import { cymbal, drum, fizz, kettle, snare } from '../kit/drums.ts'
import { type Part, type Song, scales, song } from '../kit/score.ts'
import { bass, flute, pluck, reed } from '../kit/voices.ts'

/** The call as a doorbell rings it, again and again; then the current runs up the wires and doesn't arrive. */
const TUNE = `
  5 5 6 5 3 - 5 - | 4 _ 3 4 6 _ - - | 5 5 6 5 3 - 5 7 | 2' _ 7 6 5 - - - |
  6 6 7 6 4 - 6 - | 2' _ 7 2' 3' _ - - | 3' 2' 7 5 6 - 7 - | 5 _ _ _ - - - - |
  3' - 3' 2' 7 - 5 - | 6 6 7 6 3 _ - - | 4' - 3' 2' 7 - 6 - | 5 5 6 7 2' _ - - |
  3 4 5 6 7 - 7 - | 6 4 6 7 2' - 2' - | 7 6 7 2' 3' - 2' - | 5 6 7 2' 7 _ 5 -`

/** With interest: each bar costs a note more than agreed. */
const INTEREST = `
  5 5/6 5 5 3 - 5 7 | 4 - 3 4/6 6 _ - - | 5 5/6 5 5 3 5 7 3' | 2' 3' 2' 7 5 - - - |
  6 6/7 6 6 4 - 6 2' | 2' - 7 2'/3' 3' _ - - | 3' 2' 7 5 6 7 2' 7 | 5 _ _ _ - - - - |
  3' 5' 3' 2' 7 - 5 - | 6 6/7 6 3' 3 _ - - | 4' 3'/4' 3' 2' 7 - 6 - | 5 5/6 7 2' 3' _ - - |
  3 4 5 6 7 5 7 - | 6 4 6 7 2' 7 4' - | 7 6 7 2' 3' 2' 5' - | 5 6 7 2' 4' 2' 7 5`

/** Steam rises over it, slowly. */
const STEAM = `
  5 _ _ _ _ _ _ _ | 6 _ _ _ 7 _ _ _ | 3' _ _ _ _ _ _ _ | 2' _ _ _ - - - - |
  4' _ _ _ _ _ _ _ | 3' _ _ _ 2' _ _ _ | 3' _ _ _ _ _ _ _ | 2' _ _ _ - - - -`

/**
 * The snare stops at bar 16 because the choruses bring their own snare parts for the end; without
 * the window two of them would sound at once. Kettle and cymbal have fills and no pattern, so they
 * keep silent elsewhere. In bar 4 the kettle enters on the seventh cell, where both TUNE and
 * INTEREST are resting.
 */
const turbine: Part[] = [
  { voice: bass, pattern: '1 1? 1 1? 1 1? 3 1?', fills: { 16: '1 1 1 1 3 3 3 3' }, octave: -2, level: 0.5 },
  {
    voice: drum,
    pattern: '1! - - - 1 - - - | 1! - - 1? 1 - - 1?',
    fills: { 8: '1! - - 1 - - 1 -', 16: '1! - 1 - 1! - 1 1' },
    level: 0.6,
  },
  {
    voice: snare,
    pattern: '- - 1 - - - 1 -',
    fills: { 8: '- - 1 - 1?/1? 1/1 1/1 1!', 16: '1?/1? 1?/1? 1/1 1/1 1/1 1/1 1!/1! 1!' },
    level: 0.3,
    pan: 0.08,
    bars: [1, 16],
  },
  // it jumps the gap wherever it likes
  {
    voice: fizz,
    pattern: '- 1? - 1 - - 1? - | - - 1? - - 1 - 1/1 | - 1? - 1 - - 1? - | - 1 - 1/1 - - 1? 1',
    level: 0.5,
    pan: -0.4,
  },
  // and somewhere above the bath it answers
  {
    voice: kettle,
    fills: { 4: '- - - - - - 1? 1?/1?', 12: '- - - - - 1? 1?/1? 1/1' },
    octave: -2,
    level: 0.8,
    pan: 0.3,
  },
  { voice: cymbal, fills: { 1: '1 - - - - - - -', 9: '1 - - - - - - -' }, level: 0.26 },
]
/**
 * This drum strikes cells 2, 3, 6 and 8, while the one in turbine has 1 and 5 in its first bar, so
 * the two interlock there and meet on cell 8 of the second. The fizz sits to the right because the
 * other one is on the left. Neither part has fills, so both run straight through bars 8 and 16.
 */
const doubled: Part[] = [
  { voice: drum, pattern: '- 1? 1? - - 1? - 1', level: 0.42, pan: 0.15 },
  { voice: fizz, pattern: '1? - 1 1/1 - 1? 1 -', level: 0.36, pan: 0.45 },
]

/** Charged by the volt; with interest it is faster, a third higher, and beaten twice. */
const charged = (beatsPerMinute: number, tonic: number, more: Part[] = []): Song =>
  song({
    beatsPerMinute,
    beats: 4,
    cells: 2,
    tonic,
    scale: scales.lydian,
    chords: `1 2 1 5  2 5 6 5  1 6 2 5  3 2 5 5  1 2 3 5`,
    room: 1.1,
    choruses: [
      [
        ...turbine,
        ...more,
        { voice: pluck, pattern: '1 3 2 3 1 4 2 3', octave: 1, level: 0.24, pan: 0.35 },
        { voice: reed, melody: TUNE, level: 0.42, pan: 0.05 },
        { voice: flute, melody: TUNE, octave: 1, level: 0.16, pan: -0.3 },
        // the meter runs on
        { voice: pluck, pattern: '1 2 3 4 1 2 3 4', level: 0.4, pan: -0.2, bars: [17, 20] },
        { voice: snare, pattern: '- - - - - - 1? - | - - - - 1? - 1 -', level: 0.3, bars: [17, 20] },
      ],
      [
        ...turbine,
        ...more,
        { voice: pluck, melody: INTEREST, level: 0.86, pan: -0.08 },
        { voice: flute, melody: STEAM, bars: [1, 8], level: 0.3, pan: 0.35 },
        { voice: reed, pattern: '1 _ _ 1? - - 2 _', bars: [9, 16], level: 0.2, pan: 0.35 },
        // and is read aloud
        { voice: pluck, pattern: '4 3 2 1 4 3 2 1', level: 0.4, pan: -0.25, bars: [17, 20] },
        { voice: reed, pattern: '1 - - - 2 - - - | 2 - - - 3 - - -', level: 0.3, pan: 0.2, bars: [17, 20] },
        { voice: snare, fills: { 20: '1?/1? 1?/1? 1?/1? 1/1 1/1 1/1 1!/1! 1!' }, level: 0.3 },
      ],
    ],
  })

/**
 * At 144 a beat lasts about 417 milliseconds, at 160 it lasts 375, and a split cell such as 1/1
 * then leaves about 94 for each stroke. The step from 62 to 66 is four semitones.
 */
export const songs = {
  boss_battle_volmira_p1: charged(144, 62),
  boss_battle_volmira_p2: charged(160, 66, doubled),
}
