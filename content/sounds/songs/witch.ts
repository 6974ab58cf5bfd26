/*
 * Builds four songs around one eight-bar call: a quiet one, two battle versions from a shared
 * function, and a last one in major. In the first three the call is followed by AND_THEN and by
 * the questions of WELL, over chords that stop on 5*. The last one swaps these for ANSWERED and
 * THE_END, and its chords come home to 1. Melodies and chords fit bar by bar, so they have to be
 * changed together.
 */
import {
  brush,
  cushion,
  cymbal,
  drum,
  fizz,
  kettle,
  pan,
  scissors,
  sleigh,
  snare,
  wood,
} from '../kit/drums.ts'
import { type Part, type Song, scales, song } from '../kit/score.ts'
import { bass, bell, flute, harpsichord, organ, pluck, reed, strings } from '../kit/voices.ts'

/** The call that all tunes grow from. She knows it by heart, up to where it stops. */
const CALL = `
  5 _ 6 5 3 _ 5 _ | 6 _ 5 3 6 _ - - | 4 _ 6 4 6 _ 4 _ | 5 _ _ 2 5? _ - - |
  5 _ 6 5 3 _ 5 _ | 7 _ 5 7 3' _ - - | 6 _ 4 6 4' _ 6 _ | 5 _ _ _ 2' _ - -`
/**
 * Written over the chords 6 7 3 4 6 4 2 5*, and mostly made of their notes: the second bar has 2',
 * 7 and 4, which are the notes of chord 7. Moved to other bars or other chords it would clash.
 */
const AND_THEN = `
  3' _ _ 6 3' _ 6 _ | 2' _ _ 7 4 _ 7 _ | 7 _ 5 _ 3 _ 5 _ | 6 _ _ _ 4 _ - - |
  3' _ 6 _ 3' _ 6 _ | 4' _ 6 _ 4 _ 6 _ | 6 _ 4 _ 2 _ 4 _ | 5 _ _ _ _ _ - -`
/** As a child asks who has asked for it ten times. */
const AGAIN = `
  5 3 5 6 5 3 5 - | 6 3 6 3' 6 _ - - | 4 6 4' 6 4 6 4 - | 5 2 5 _ 2' _ - - |
  5 3 5 6 5 3 5 - | 7 5 7 3' 5' _ - - | 6 4 6 4' 6' _ 4' - | 5' _ 2' _ 5 _ - -`
/** Asked once more. */
const WELL = `5? _ 6? _ 3? _ - - | 4? _ 6? _ - - - - | 6? _ 3? _ - - - - | 5? _ - - - - - -`

/** Nobody has heard it to the end until now. */
const THE_END = `5 _ 6 _ 3 _ 5 _ | 6 _ _ _ 4' _ 6 _ | 5 _ 6 _ 2' _ 5 _ | 1'! _ _ _ _ _ _ -`
/**
 * Opens like AND_THEN and closes like CALL, but follows the chords 6 3 4 1 2 6 4 5 of the major
 * song. Its second bar therefore has 7, 5 and 3, the notes of chord 3, where AND_THEN has those of
 * chord 7.
 */
const ANSWERED = `
  3' _ _ 6 3' _ 6 _ | 7 _ _ 5 3 _ 5 _ | 6 _ 4 _ 4' _ 6 _ | 5 _ _ _ 3 _ - - |
  4 _ 6 _ 2' _ 6 _ | 3' _ 6 _ 3 _ 6 _ | 4' _ 6 _ 4 _ 6 _ | 5 _ _ _ 2' _ - -`

/**
 * Eight chords for the call, eight for AND_THEN and four for WELL, which makes the twenty bars of
 * a chorus. The song in major writes its own line, without the stars.
 */
const sleepless = '1 6 4 5* 1 3 4 5*  6 7 3 4 6 4 2 5*  1 4 6 5*'

/** A night light, and a breath that never gets deeper. */
const nightLight: Part[] = [
  { voice: strings, pattern: "1+2' _ _ _ _ _ _ _", octave: -1, level: 0.24, pan: 0.15 },
  { voice: bass, pattern: '1 _ _ _ _ _ - -', octave: -2, level: 0.4 },
]
/**
 * Here chords is a list with one line for each chorus. Together they are the line in sleepless cut
 * in two: the first eight chords go to CALL, the middle eight to AND_THEN, and both halves end
 * with the same last four. They are written out again, so a change to sleepless doesn't reach
 * them. A chorus has twelve bars, which is why WELL stands in 9 to 12.
 */
const bedside = song({
  beatsPerMinute: 66,
  beats: 4,
  cells: 2,
  tonic: 60,
  scale: scales.minor,
  chords: ['1 6 4 5* 1 3 4 5*  1 4 6 5*', '6 7 3 4 6 4 2 5*  1 4 6 5*'],
  room: 2.8,
  choruses: [
    [
      ...nightLight,
      { voice: bell, melody: CALL, bars: [1, 8], level: 0.5, pan: -0.15 },
      { voice: bell, melody: WELL, bars: [9, 12], octave: 1, level: 0.3, pan: 0.3 },
    ],
    [
      ...nightLight,
      { voice: flute, melody: AND_THEN, bars: [1, 8], level: 0.22, pan: -0.1 },
      { voice: pluck, pattern: '- - 2? - 1? - 2? -', bars: [1, 8], level: 0.2, pan: 0.4 },
      { voice: flute, melody: WELL, bars: [9, 12], level: 0.24, pan: -0.3 },
      { voice: bell, pattern: '- - - - - - 3? -', bars: [9, 12], octave: 1, level: 0.16, pan: 0.4 },
    ],
  ],
})

/** A heart that can't lie still, and a clock beside it. */
const heart: Part[] = [
  {
    voice: drum,
    pattern: '1! 1? - - - - - - | 1! 1? - - - - 1 1? | 1! 1? - - - - - - | 1! 1? - - 1! 1? - -',
    fills: { 8: '1! 1? - 1! 1? - 1! 1', 16: '1! 1 1! 1 1! 1 1! 1' },
    level: 0.72,
  },
  {
    voice: kettle,
    pattern: '- - - - 1 - - - | - - - - 1 - - 3?',
    fills: { 8: '- - - - 1?/1? 1?/1? 1/1 1/1', 16: '1?/1? 1?/1? 1/1 1/1 1/1 1/1 1!/1! 1!' },
    octave: -2,
    level: 0.66,
    pan: -0.2,
  },
  { voice: wood, pattern: '1 - - - 1? - - -', pitch: 640, level: 0.24, pan: 0.45 },
  { voice: cymbal, fills: { 1: '1 - - - - - - -', 9: '1 - - - - - - -' }, level: 0.26 },
]
/**
 * The snare leaves cells 1, 4 and 5 empty in its pattern, so the first stroke of the heart and the
 * kettle on cell 5 still come through. Its fills share bars 8 and 16 with those of heart, and all
 * of them swell together.
 */
const gallop: Part[] = [
  {
    voice: snare,
    pattern: '- 1? 1 - - 1? 1 1? | - 1? 1 - - 1? 1 1/1',
    fills: { 8: '- 1? 1 1 1/1 1 1/1 1!', 16: '1/1 1/1 1 1 1/1 1/1 1! 1!' },
    level: 0.3,
    pan: 0.1,
  },
  { voice: brush, pattern: '1? 1 1? 1 1? 1 1? 1', level: 0.2, pan: 0.35 },
]
/**
 * The strings of nightLight at 0.16 instead of 0.24, so they stay beneath the drums. The second
 * chorus of awake spreads this into a new object to add a window, which leaves the shared part as
 * it is for the others.
 */
const breath: Part = {
  voice: strings,
  pattern: "1+2' _ _ _ _ _ _ _",
  octave: -1,
  level: 0.16,
  pan: 0.15,
}

/**
 * In both choruses the lead changes hands at bars 9 and 17, in step with the three groups of
 * chords. The second chorus also splits its bass at bar 9, held before and driving after; the two
 * windows have to keep meeting there, or the bass drops out or doubles.
 */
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
        ...heart,
        ...more,
        breath,
        { voice: bass, pattern: '1 - 1? 1 - 1? 1 -', octave: -2, level: 0.42 },
        { voice: organ, melody: CALL, bars: [1, 8], level: 0.46, pan: -0.1 },
        { voice: pluck, melody: AND_THEN, bars: [9, 16], level: 0.95, pan: -0.15 },
        { voice: reed, melody: AND_THEN, bars: [9, 16], octave: -1, level: 0.24, pan: 0.25 },
        { voice: bell, melody: WELL, bars: [17, 20], octave: 1, level: 0.4, pan: 0.3 },
        { voice: pluck, pattern: "1 2 1' 2 1 2 1' 2", bars: [17, 20], level: 0.36, pan: -0.3 },
      ],
      [
        ...heart,
        ...more,
        { voice: bass, pattern: '1 _ _ _ 3? _ 1 -', octave: -2, bars: [1, 8], level: 0.46 },
        { voice: bass, pattern: '1 - 1? 1 - 1? 3 1', octave: -2, bars: [9, 20], level: 0.42 },
        { voice: bell, melody: AGAIN, bars: [1, 8], level: 0.4, pan: -0.1 },
        { voice: pluck, melody: AGAIN, bars: [1, 8], level: 0.5, pan: 0.2 },
        { voice: flute, melody: AND_THEN, bars: [9, 16], level: 0.34, pan: -0.15 },
        { voice: organ, pattern: '- 1+2? - 1+2? - 1+2? 1+2 -', bars: [9, 16], level: 0.14, pan: 0.35 },
        { ...breath, bars: [9, 16] },
        { voice: organ, melody: WELL, bars: [17, 20], level: 0.36, pan: -0.2 },
        { voice: bell, pattern: '- - - - 3? - 2? -', bars: [17, 20], octave: 1, level: 0.26, pan: 0.35 },
      ],
    ],
  })

/** Everybody who was beaten tonight drums with what is at hand, one after the other, and then all together. */
const friends: Part[] = [
  {
    voice: drum,
    pattern: '1! - - 1? 1 - 1? -',
    fills: { 8: '1! - 1 - 1! 1 1! 1' },
    bars: [1, 16],
    level: 0.58,
  },
  { voice: pan, pattern: '- - 1 - - 1? 1 -', pitch: 587, bars: [1, 4], level: 0.36, pan: -0.4 },
  { voice: cushion, pattern: '- - 1! - - - 1! 1', bars: [5, 8], level: 0.8, pan: 0.35 },
  { voice: wood, pattern: '1 - 1 - 1 - 1 1', pitch: 1047, bars: [9, 12], level: 0.34, pan: 0.4 },
  { voice: sleigh, pattern: '1 1? 1 1? 1 1? 1 1?', bars: [9, 12], level: 0.16, pan: -0.4 },
  { voice: scissors, pattern: '- - 1 - - - 1 -', bars: [13, 16], level: 0.4, pan: -0.35 },
  { voice: fizz, pattern: '- 1 - 1 - 1 - 1/1', bars: [13, 16], level: 0.4, pan: 0.4 },
  { voice: snare, pattern: '- - 1 - - - 1 1? | - - 1 - - 1? 1 1/1', bars: [5, 20], level: 0.28, pan: 0.1 },
  {
    voice: kettle,
    pattern: '1 - - - 3 - - -',
    fills: { 20: '1! - - - - - - -' },
    octave: -2,
    bars: [17, 20],
    level: 0.7,
  },
  {
    voice: cymbal,
    fills: { 1: '1 - - - - - - -', 17: '1! - - - - - - -', 20: '1! - - - - - - -' },
    level: 0.28,
  },
]
/**
 * Both choruses of toTheEnd need this, since the tunes before it stop at bar 16. The final 1'
 * starts bar 20 and is held for seven cells, about 1.3 seconds at 160, while kettle and cymbal
 * fall to a single stroke.
 */
const toldToTheEnd: Part[] = [
  { voice: bell, melody: THE_END, bars: [17, 20], level: 0.5, pan: 0.1 },
  { voice: pluck, melody: THE_END, bars: [17, 20], octave: -1, level: 0.6, pan: -0.2 },
]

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
      ...friends,
      ...toldToTheEnd,
      breath,
      { voice: bass, pattern: '1 - 1? 1 - 1? 3 -', octave: -2, level: 0.42 },
      { voice: pluck, melody: CALL, bars: [1, 8], level: 0.9, pan: -0.15 },
      { voice: reed, melody: CALL, bars: [1, 8], octave: -1, level: 0.26, pan: 0.25 },
      { voice: flute, melody: ANSWERED, bars: [9, 16], level: 0.36, pan: -0.1 },
      { voice: organ, melody: ANSWERED, bars: [9, 16], octave: -1, level: 0.2, pan: 0.2 },
    ],
    [
      ...friends,
      ...toldToTheEnd,
      { voice: bass, pattern: '1 - 3? - 1 - 3? 1', octave: -2, level: 0.42 },
      { voice: reed, melody: CALL, bars: [1, 8], level: 0.44, pan: 0.1 },
      { voice: harpsichord, pattern: '1 2 3 2 1 2 3 2', bars: [1, 8], level: 0.3, pan: -0.35 },
      { voice: bell, melody: ANSWERED, bars: [9, 16], level: 0.36, pan: 0.15 },
      { voice: pluck, melody: ANSWERED, bars: [9, 16], level: 0.7, pan: -0.15 },
      { voice: strings, pattern: "1+2' _ _ _ 3 _ _ _", bars: [9, 20], level: 0.14, pan: 0.2 },
      { voice: flute, melody: THE_END, bars: [17, 20], octave: 1, level: 0.16, pan: 0.35 },
    ],
  ],
})

/**
 * The battle climbs from 112 to 138 to 160 beats a minute. Its second song lies three semitones up
 * at 63, and the third returns to 60, the tonic of the quiet one. An empty list is passed to the
 * first because more has no default.
 */
export const songs = {
  irin: bedside,
  boss_irin_p1: awake(112, 60, []),
  boss_irin_p2: awake(138, 63, gallop),
  boss_irin_p3: toTheEnd,
}
