/*
 * Builds three songs and exports them under their own keys. The first is a single chorus cut into
 * four scenes by bar ranges, and the other two have two choruses over a shared set of parts.
 * Melodies are written from their own first bar and placed by their range, so DAY has three bars
 * and sits in bars 7 to 9. Whoever changes the length of a scene must change its melody, its
 * chords and the ranges of all parts that meet at that border.
 */
import { cymbal, drum, snare, wood } from '../kit/drums.ts'
import { type Part, scales, song } from '../kit/score.ts'
import { bass, bell, organ, pluck, reed, strings } from '../kit/voices.ts'

/** She never ends a phrase. */
const DOZING = `
  5 _ _ _ 6 _ _ _ | 3 _ _ _ 5 _ _ - | 4 _ _ _ 5 _ 2 _ | 4? _ - - - - - - | 5 _ _ _ 6 _ 3 _ | 4 _ 2 - - - - -`

/** Somebody has opened the shutters. */
const DAY = `5 7 3' _ 2' 7 5 _ | 4 5 7 _ 2' _ 7 _ | 6 5 4 6 5 2 - -`

/**
 * Five bars for bars 10 to 14, but the running bass and the drum stop after bar 13. The last bar,
 * a loud 5 held into 2', therefore hangs over the long bass note that already belongs to the
 * chair.
 */
const CHASE = `
  5 6 5 3 5 6 5 3 | 4 5 4 2 4 5 7 2' | 3' 2' 7 6 5 6 3 5 | 4 5 4 2 5 4 2 4 | 5! _ 2' _ - - - -`

/**
 * Six bars like DOZING, on the same organ at the same level, and the clock comes back with it. The
 * final 2? lies over a 5* chord, so the song stops without coming home to 1.
 */
const IN_THE_CHAIR = `
  5 _ _ _ _ _ 6 _ | 5 _ _ _ 4 _ 2 _ | 3 _ _ _ 5 _ _ _ | 6 _ 5 _ 4 _ - - | 5 _ _ _ 4 _ 2 _ | 2? _ _ - - - - -`

/** The clock in a hall where nobody looks at it. */
const clock = (bars: [number, number]): Part[] => [
  { voice: wood, pattern: '1 - - - - - - -', pitch: 640, bars, level: 0.2, pan: 0.4 },
  { voice: wood, pattern: '- - - - 1 - - -', pitch: 430, bars, level: 0.2, pan: 0.4 },
]

/** As long as her film: a night, from bar 7 a day, from bar 10 a run, from bar 15 the chair. */
const upAndDown = song({
  beatsPerMinute: 96,
  beats: 4,
  cells: 2,
  tonic: 60,
  scale: scales.minor,
  chords: `1 6 4 5* 1 4  3 7 4  1 7 6 5* 5*  1 4 6 2 5* 5*`,
  room: 2.4,
  choruses: [
    [
      { voice: organ, melody: DOZING, bars: [1, 6], level: 0.62, pan: -0.1 },
      { voice: pluck, melody: DAY, bars: [7, 9], level: 0.9, pan: 0.1 },
      { voice: organ, melody: CHASE, bars: [10, 14], level: 0.5, pan: -0.1 },
      { voice: pluck, melody: CHASE, bars: [10, 14], octave: 1, level: 0.5, pan: 0.25 },
      { voice: organ, melody: IN_THE_CHAIR, bars: [15, 20], level: 0.62, pan: -0.1 },
      { voice: strings, pattern: "1+2' _ _ _ _ _ _ _", octave: -1, level: 0.24, pan: 0.15 },
      { voice: bass, pattern: '1 _ _ _ - - - -', octave: -2, bars: [1, 9], level: 0.5 },
      { voice: bass, pattern: '1 - 1? - 1 - 1? -', octave: -2, bars: [10, 13], level: 0.62 },
      { voice: bass, pattern: '1 _ _ _ _ _ - -', octave: -2, bars: [14, 20], level: 0.5 },
      { voice: drum, pattern: '1 - - 1? 1 - 1? -', bars: [10, 13], level: 0.46 },
      ...clock([1, 6]),
      ...clock([15, 20]),
    ],
  ],
})

/** Awake: what she hummed in her sleep, at a run, and still without an end. */
const AWAKE = `
  5 _ 6 5 3 _ 5 - | 4 _ 5 4 2 _ 4 - | 3' _ 2' 7 6 _ 5 6 | 4 _ 2 _ 5? - - - | 5 _ 6 5 3 _ 6 - | 4 5 7 5 2' _ 7 - | 6 5 6 4 5 4 5 2 | 5! _ 2' - - - - -`

/** Down again, and up again. */
const SITS_DOWN = `
  3' 2' 3' 5' 3' - 7 - | 2' 7 2' 4' 2' - 7 - | 6 4 6 4' 3' _ 2' - | 2' _ 5 _ 2 _ - - |
  3' 2' 3' 6 3 _ - - | 4' 3' 4' 6 4 _ - - | 6 4 2 4 6 2' 4' 2' | 5! _ 2' _ 5 - - -`

/** She has forgotten what she got up for, and goes back to look. */
const WHAT_FOR = `
  5 3 5 6 5 3 5 - | 4 2 4 5 4 2 - - | 3' 3'/2' 7 6 5 6 3' - | 4 2 5 _ 2' - - - | 5 3 5 6 5 3 7 - | 4 5 7 5 2' 7 4' - | 6 5 4 6 5 4 2 4 | 5! - 2' - 5' - - -`

/** An alarm clock that nobody turns off. Before each half of the tune she drops off for a moment, and jumps up. */
const alarm: Part[] = [
  {
    voice: drum,
    pattern: '1! - - 1? 1 - 1? - | 1! - - 1? 1 - - 1 | 1! - - 1? 1 - 1? - | 1! - 1 - - 1? 1 1',
    fills: { 8: '1 - - - - - - 1!/1!', 16: '1 - - - - - 1!/1! 1!' },
    level: 0.6,
  },
  {
    voice: snare,
    pattern: '- - 1 - - - 1 - | - - 1 - - 1? 1 1?',
    fills: { 8: '- - - - - - 1/1 1!/1!', 16: '- - - - - 1/1 1/1 1!/1!' },
    level: 0.3,
    pan: 0.1,
    bars: [1, 16],
  },
  { voice: wood, pattern: '1 - 1? - 1 - 1? -', pitch: 1320, level: 0.26, pan: 0.45 },
  {
    voice: bell,
    fills: { 8: '- - - - - - 3/3 3/3', 16: '- - - - 3/3 3/3 3/3 3/3' },
    octave: 2,
    level: 0.3,
    pan: -0.3,
  },
  { voice: cymbal, fills: { 1: '1! - - - - - - -', 9: '1! - - - - - - -' }, level: 0.26 },
]
/**
 * Takes over in the last four bars, where no melody is placed and the snare of the alarm is
 * silent. A slash puts two strokes into one cell: at 156 beats a minute a cell lasts about 0.19
 * seconds, so 3/3 rings about every tenth of a second. It is much softer than the bell in alarm,
 * 0.13 against 0.3, because it goes on for four bars.
 */
const rings: Part = {
  voice: bell,
  pattern: '3/3 3/3 - - 3/3 3/3 - -',
  octave: 2,
  bars: [17, 20],
  level: 0.13,
  pan: -0.35,
}

/**
 * Twenty chords in sections of eight, eight and four. The fills in alarm are tied to bars 8 and
 * 16, the last bars of the two melody sections, where the tunes leave off early: AWAKE ends bar 8
 * with five rests, and the snare rolls in on the seventh cell. If a section is moved or made
 * longer, the fill numbers have to move with it, or the roll lands in the middle of a tune.
 */
const wideAwake = song({
  beatsPerMinute: 156,
  beats: 4,
  cells: 2,
  tonic: 63,
  scale: scales.minor,
  chords: '1 6 4 5* 1 4 2 5*  3 7 4 5* 6 4 2 5*  1 4 6 5*',
  room: 1.5,
  choruses: [
    [
      ...alarm,
      { voice: bass, pattern: '1 - 1? 1 - 1? 1 -', fills: { 8: '1 _ _ _ - - 3 3' }, octave: -2, level: 0.42 },
      { voice: strings, pattern: "1+2' _ _ _ _ _ _ _", octave: -1, bars: [1, 16], level: 0.14, pan: 0.15 },
      { voice: organ, melody: AWAKE, bars: [1, 8], level: 0.44, pan: -0.1 },
      { voice: pluck, melody: AWAKE, bars: [1, 8], octave: 1, level: 0.34, pan: 0.25 },
      { voice: pluck, melody: SITS_DOWN, bars: [9, 16], level: 0.95, pan: -0.1 },
      { voice: organ, melody: SITS_DOWN, bars: [9, 16], octave: -1, level: 0.16, pan: 0.25 },
      rings,
      { voice: pluck, pattern: '1 2 3 2 1 2 3 2', bars: [17, 20], level: 0.36, pan: 0.25 },
    ],
    [
      ...alarm,
      { voice: bass, pattern: '1 - 3? - 1 - 3? 1', fills: { 8: '1 _ _ _ - - 3 3' }, octave: -2, level: 0.42 },
      { voice: pluck, melody: WHAT_FOR, bars: [1, 8], level: 0.95, pan: 0.1 },
      { voice: organ, pattern: '- 1+2? - 1+2? - 1+2? - -', bars: [1, 8], level: 0.14, pan: -0.35 },
      { voice: reed, melody: SITS_DOWN, bars: [9, 16], level: 0.44, pan: -0.1 },
      { voice: organ, melody: SITS_DOWN, bars: [9, 16], octave: 1, level: 0.1, pan: 0.35 },
      { voice: strings, pattern: "1+2' _ _ _ _ _ _ _", octave: -1, bars: [9, 16], level: 0.14, pan: 0.15 },
      rings,
      { voice: organ, pattern: '1 - - 2 - - 3 -', bars: [17, 20], level: 0.26, pan: 0.2 },
    ],
  ],
})

/** Behind three doors somebody isn't asleep yet. */
const HUSH = `
  5 _ _ _ | 6 _ 5 _ | 3 _ _ _ | _ _ - - | 4 _ _ 5 | 2 _ _ _ | 4 _ 5 _ | 5 _ - - |
  5 _ _ _ | 6 _ 3' _ | 2' _ _ _ | 7 _ - - | 6 _ 5 _ | 4 _ _ 2 | 3 _ 4 _ | 5 _ - -`

/** Whoever it is has turned the light on again. */
const STILL_NOT = `
  5 _ 6 5 | 6 _ 5 3 | 3 _ 4 3 | 6 _ _ - | 4 _ 6 5 | 2 _ 4 _ | 4 5 2' _ | 5 _ - - |
  5 _ 7 5 | 6 _ 3' 6 | 2' _ 4' _ | 2' _ _ - | 6 _ 4' 6 | 4 _ 6 2 | 3 _ 6 3 | 5 _ _ -`

/**
 * One bar each, and no bar range, so they lie under the whole song in both choruses. At 60 beats a
 * minute a bar of two beats takes two seconds, and the wood ticks once in that time.
 */
const doors: Part[] = [
  { voice: strings, pattern: "1+2' _ _ _", octave: -1, level: 0.24, pan: 0.15 },
  { voice: bass, pattern: '1 _ _ -', octave: -2, level: 0.4 },
  { voice: wood, pattern: '1 - - -', pitch: 560, level: 0.14, pan: -0.4 },
]

/**
 * Four cells of half a second make a bar. An underscore at the start of a bar carries the note
 * over the bar line: in HUSH the 3 of the third bar holds for four cells and two more, three
 * seconds in all. Both melodies have sixteen bars against twenty chords.
 */
const threeDoors = song({
  beatsPerMinute: 60,
  beats: 2,
  cells: 2,
  tonic: 60,
  scale: scales.minor,
  chords: '1 4 6 6  4 2 5* 5*  1 6 4 5*  4 2 6 5*  1 4 2 5*',
  room: 2.8,
  choruses: [
    [
      ...doors,
      { voice: organ, melody: HUSH, level: 0.4, pan: -0.15 },
      { voice: pluck, pattern: '- 3? - 2?', level: 0.26, pan: 0.4 },
    ],
    [
      ...doors,
      { voice: bell, melody: STILL_NOT, level: 0.4, pan: 0.1 },
      { voice: organ, pattern: '- - 2? _', level: 0.12, pan: -0.35 },
      { voice: pluck, pattern: "1? 2? 1'? 2?", octave: -1, level: 0.26, pan: -0.4 },
    ],
  ],
})

/**
 * These keys are all that leaves the module, so the constants can be renamed freely, but a changed
 * key breaks whoever looks a song up by it.
 */
export const songs = { boss_dode_p1: upAndDown, boss_dode_p2: wideAwake, before_black_death: threeDoors }
