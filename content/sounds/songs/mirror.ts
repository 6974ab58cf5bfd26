/*
 * Builds a piece, in two versions, out of phrases and their mirror images. Each four-bar phrase is
 * answered by its reflection, and the drums reflect themselves in time. The second chorus puts the
 * answers first, and its chord row swaps the same groups of four, so each phrase keeps its chords:
 * CALL has 1 4 3 5 in bars 1 to 4, and again in bars 5 to 8.
 */
import { brush, cymbal, drum, snare, wood } from '../kit/drums.ts'
import { type Part, type Song, scales, song } from '../kit/score.ts'
import { bass, flute, pluck, reed, strings, waveringBell } from '../kit/voices.ts'

/** The call, and what comes back from the mirror: every step up is one down there. */
const CALL = `
  5 - 6 5 3 - 5 - | 6 - 7 6 4 _ - - | 7 - 6 7 5 - 3 - | 5 _ 7 _ 5 _ - -`
/**
 * CALL turned over around its 5, each degree n becoming 10 - n: 6 comes back as 4 and 3 as 7. The
 * 6 in the third bar is the exception and returns as 2.
 */
const ANSWER = `
  5 - 4 5 7 - 5 - | 4 - 3 4 6 _ - - | 3 - 2 3 5 - 7 - | 5 _ 3 _ 5 _ - -`
/**
 * Four bars long like the others, so a phrase can move to another block of four by its range
 * alone.
 */
const LOUDER = `
  7 5 7 5 3' - 7 - | 6 4 6 4 6 _ - - | 5 3 5 3 5 6 7 5 | 7 _ 5 _ 7 _ - -`
/**
 * LOUDER by the same rule, here without exception. In a seven-note scale 3' counts as 10, which
 * gives 0, the step below 1, and so the low 7 in the first bar.
 */
const AND_BACK = `
  3 5 3 5 7, - 3 - | 4 6 4 6 4 _ - - | 5 7 5 7 5 4 3 5 | 3 _ 5 _ 3 _ - -`

/** What one drum does on the left, the other does on the right, backwards. */
const steps: Part[] = [
  {
    voice: drum,
    pattern: '1! - - 1? 1 - - - | - - - 1 1? - - 1!',
    fills: {
      4: '1! - - 1 1 - - 1!',
      8: '1! - 1 - - 1 - 1!',
      12: '1! - - 1 1 - - 1!',
      16: '1! 1 - 1 1 - 1 1!',
    },
    level: 0.85,
  },
  {
    voice: snare,
    pattern: '- 1? 1 - - - 1 - | - - - - - - - -',
    fills: { 8: '1/1 - - 1 - - - -', 16: '1/1 1? 1/1 1 - - - -' },
    level: 0.44,
    pan: -0.5,
  },
  {
    voice: snare,
    pattern: '- - - - - - - - | - 1 - - - 1 1? -',
    fills: { 8: '- - - - 1 - - 1/1', 16: '- - - - 1 1/1 1? 1/1' },
    level: 0.44,
    pan: 0.5,
  },
  { voice: cymbal, fills: { 1: '1? - - - - - - -', 17: '1? - - - - - - -' }, level: 0.22 },
]
/**
 * The second bar of each pair is the first read backwards: the left wood ends on 1 1?, so the
 * right one begins 1? 1. A stroke changed in one bar has to change at the mirrored cell of the
 * other.
 */
const doubled: Part[] = [
  { voice: wood, pattern: '1 - 1? 1 - - 1 1? | - - - - - - - -', pitch: 740, level: 0.36, pan: -0.5 },
  { voice: wood, pattern: '- - - - - - - - | 1? 1 - - 1 1? - 1', pitch: 740, level: 0.36, pan: 0.5 },
  { voice: drum, pattern: '- 1? - - - 1? 1 1? | 1? 1 1? - - - 1? -', level: 0.56, pan: 0.15 },
]

/**
 * Left and right add up to 5 in each cell, 1 against 4, then 2 against 3. The range fills the four
 * bars after the last phrase.
 */
const both = (voice: Part['voice'], level: number): Part[] => [
  { voice, pattern: '1 2 3 4 1 2 3 4', level, pan: -0.45, bars: [17, 20] },
  { voice, pattern: '4 3 2 1 4 3 2 1', level, pan: 0.45, bars: [17, 20] },
]

/** Each time she has more to say to herself. In the second round the mirror begins. */
const dream = (beatsPerMinute: number, tonic: number, more: Part[] = []): Song =>
  song({
    beatsPerMinute,
    beats: 4,
    cells: 2,
    tonic,
    scale: scales.major,
    chords: ['1 4 3 5  5 2 3 1  3 4 1 5  3 2 5 1  1 5 3 5', '5 2 3 1  1 4 3 5  3 2 5 1  3 4 1 5  5 3 5 1'],
    room: 1.6,
    choruses: [
      [
        ...steps,
        ...more,
        { voice: brush, pattern: '- - 1? - - 1? - -', level: 0.18, pan: 0.1 },
        { voice: bass, pattern: '1 - 1? 1 - 1? 3 -', octave: -2, level: 0.48 },
        { voice: pluck, pattern: '1 2 3 1 3 2 3 2', octave: -1, level: 0.34, pan: 0.35 },
        { voice: strings, pattern: '1+3 _ _ _ 2 _ _ _', octave: -1, level: 0.14, pan: -0.1 },
        { voice: flute, melody: CALL, bars: [1, 4], level: 0.56, pan: -0.35 },
        { voice: waveringBell, melody: ANSWER, bars: [5, 8], level: 0.5, pan: 0.35 },
        { voice: flute, melody: LOUDER, bars: [9, 12], level: 0.56, pan: -0.35 },
        { voice: reed, melody: AND_BACK, bars: [13, 16], level: 0.4, pan: 0.35 },
        // both at once, and neither listens
        ...both(pluck, 0.42),
      ],
      [
        ...steps,
        ...more,
        { voice: bass, pattern: '1 - 3? - 1 - 3? 1', octave: -2, level: 0.48 },
        { voice: pluck, pattern: '3 2 3 1 3 2 1 2', octave: -1, level: 0.34, pan: -0.35 },
        { voice: reed, melody: ANSWER, bars: [1, 4], level: 0.42, pan: 0.35 },
        { voice: pluck, melody: CALL, bars: [5, 8], level: 0.9, pan: -0.35 },
        { voice: waveringBell, melody: AND_BACK, bars: [9, 12], octave: 1, level: 0.4, pan: 0.35 },
        { voice: reed, melody: AND_BACK, bars: [9, 12], level: 0.2, pan: 0.35 },
        { voice: flute, melody: LOUDER, bars: [13, 16], level: 0.5, pan: -0.35 },
        { voice: pluck, melody: LOUDER, bars: [13, 16], level: 0.6, pan: -0.3 },
        ...both(flute, 0.26),
      ],
    ],
  })

/**
 * The second version is quicker, its tonic is four higher, and doubled joins both its choruses;
 * the first adds no extra parts. Twenty bars take about 38 seconds at 126 and 35 at 138.
 */
export const songs = {
  boss_battle_subconsciousness_p1: dream(126, 70),
  boss_battle_subconsciousness_p2: dream(138, 74, doubled),
}
