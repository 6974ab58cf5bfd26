/*
 * Builds three songs on the same tonic and scale and exports them together. Each has its own array
 * of accompanying parts, which is spread first into both of its choruses, and melodies that change
 * voices or get a livelier variant the second time. The bar ranges decide who speaks when: the
 * short answering phrases wait for the last four bars, after the main tune is through. All three
 * progressions begin on 4 and end on 5, so the end leans forward and doesn't settle on 1.
 */
import { brush, drum, wood } from '../kit/drums.ts'
import { type Part, scales, song } from '../kit/score.ts'
import { bass, bell, flute, harpsichord, pluck, strings } from '../kit/voices.ts'

/** On tiptoe, because class has begun; and whoever is late gets no last word. */
const LATE = `
  5 - 6 - 3 - 5 - | 5 4 3 - 2 - 3 - | 6 - 6 5 4 - 6 - | 7 6 5 - 4 - 2 - |
  5 - 6 - 3 - 5 - | 6 - 2' - 3' 2' 6 - | 6 5 4 - 6 - 4 - | 5 _ 7 - 2' _ - - |
  3' - 3' 2' 6 - 3 - | 3' 4' 3' - 2' - 6 - | 4' - 4' 3' 6 - 4 - | 6 7 2' - 6 _ - - |
  5 - 6 - 3 - 5 - | 4 6 2' - 4' _ 2' - | 7 - 5 - 4 - 2 - | 5 _ _ _ 7 _ _ -`

/** Somebody runs up the stairs, two at a time, and slides the last part. */
const RUNNING = `
  5 _ 6 5 3 _ 5 _ | 5 4 3 4 5 _ 3 - | 6 _ 6 5 4 5 6 _ | 7 5 4 5 2 _ - - |
  5 _ 6 5 3 4 5 _ | 6 _ 2' _ 3' 4' 2' 6 | 6 5 4 5 6 _ 4 - | 5 _ 7 _ 2' _ _ - |
  3' _ 2' 3' 6 _ 3 _ | 3' 4' 3' 2' 6 _ - - | 4' _ 3' 4' 6 _ 4 _ | 6 5 4 6 2' _ - - |
  5 _ 6 5 3 _ 5 _ | 4 6 2' 6 4' _ 2' _ | 7 5 7 2' 4' _ 2' _ | 5 _ _ _ 7 _ _ -`

/** Somebody whispers the answer. */
const WHISPER = `- - - - 5'? - 6'? - | 3'? _ _ _ - - - - | - - - - 4'? - 6'? - | 2'? _ _ _ - - - -`

/** A ruler, a brush for the blackboard, and shoes. */
const lesson: Part[] = [
  {
    voice: drum,
    pattern: '1 - - - - - 1? - | 1 - - - 1? - - -',
    fills: { 8: '1 - - - 1 - 1 -', 16: '1 - 1? - 1 1? 1 1' },
    level: 0.34,
  },
  { voice: brush, pattern: '- - 1? - - - 1? 1? | - - 1? - - 1? 1? -', level: 0.18, pan: -0.35 },
  {
    voice: wood,
    pattern: '1? - - - 1? - - -',
    fills: { 4: '1? - - - 1? - 1 1', 8: '1 1? 1 1? 1 - 1 -', 12: '1? - - - 1? - 1 1', 16: '1 - 1 - 1 1 1 -' },
    pitch: 620,
    level: 0.2,
    pan: 0.5,
  },
]

/**
 * Sixteen bars of tune and four of whisper fill the twenty chords. WHISPER is the same melody both
 * times and differs in its players: one flute at 0.24 at first, then harpsichord and a pluck an
 * octave lower at 0.8 and 0.9. RUNNING replaces LATE over the same chords and keeps its outline,
 * so 5 - 6 - 3 - 5 - becomes 5 _ 6 5 3 _ 5 _.
 */
const magicSchool = song({
  beatsPerMinute: 120,
  beats: 4,
  cells: 2,
  tonic: 67,
  scale: scales.harmonicMinor,
  chords: '4 1 4 5  4 6 4 5  6 6 4 4  4 2 5 5  4 1 2 5',
  room: 1.6,
  choruses: [
    [
      ...lesson,
      { voice: bass, pattern: '1 - - 3? 1 - 3 -', octave: -2, level: 0.46 },
      { voice: harpsichord, pattern: '- 2 3 2 - 2 3 2', octave: -1, level: 0.2, pan: 0.35 },
      { voice: harpsichord, melody: LATE, level: 0.52, pan: -0.05 },
      { voice: flute, melody: WHISPER, bars: [17, 20], level: 0.24, pan: 0.3 },
      { voice: strings, pattern: "1+2' _ _ _ _ _ _ _", octave: -1, level: 0.16, bars: [9, 16], pan: 0.1 },
    ],
    [
      ...lesson,
      { voice: bass, pattern: '1 - 2? - 3 - 2? - | 1 - 3? - 2 - 3? -', octave: -2, level: 0.46 },
      { voice: pluck, pattern: '- 1+3 - 1+3? - 1+3 - 1+3?', octave: -1, level: 0.26, pan: -0.35 },
      { voice: flute, melody: RUNNING, level: 0.22, pan: 0.05 },
      { voice: harpsichord, melody: RUNNING, octave: -1, level: 0.5, pan: 0.3 },
      // everybody has heard the answer by now
      { voice: harpsichord, melody: WHISPER, bars: [17, 20], level: 0.8, pan: -0.3 },
      { voice: pluck, melody: WHISPER, bars: [17, 20], octave: -1, level: 0.9, pan: 0.1 },
    ],
  ],
})

/** After the last bell one pupil is still there, and writes the same line for the fiftieth time. */
const LINES = `
  5 _ _ _ 6 _ _ _ | 3 _ _ _ 5 _ - - | 4 _ _ _ 6 _ 4 _ | 2 _ _ _ _ _ - - |
  6 _ 5 _ 4 _ 6 _ | 3' _ _ _ 6 _ - - | 2' _ 6 _ 4 _ 2 _ | 5 _ _ _ 7 _ - -`
/**
 * LINES with curls, bar for bar over the same chords. A long first note is broken into itself, the
 * step above and itself again: 5 _ _ _ 6 becomes 5 6 5 _ 6, and the next note still arrives on the
 * fifth cell. The end differs, with 2' where LINES has 7.
 */
const MORE_NEATLY = `
  5 6 5 _ 6 _ _ _ | 3 4 3 _ 5 _ - - | 4 5 4 _ 6 _ 4 _ | 2 _ 4 _ 2 _ - - |
  6 5 6 _ 4 _ 6 _ | 3' 4' 3' _ 6 _ - - | 2' 6 4 _ 6 _ 2 _ | 5 _ _ _ 2' _ - -`
/** The window answers, or somebody outside. */
const WINDOW = `- - - - 5'? _ 6'? _ | 3'? _ _ _ _ _ - - | - - - - 4'? _ 6'? _ | 5'? _ _ _ - - - -`

/**
 * The harpsichord and the brush stop after bar 8, which is when WINDOW begins; wood and bass go on
 * beneath it. The two wood parts are one ticking, split in two because pitch is set for a whole
 * part and can't change within a pattern.
 */
const chalk: Part[] = [
  { voice: harpsichord, pattern: '1 - 2 - 3 - 2 -', octave: -1, level: 0.2, pan: -0.35, bars: [1, 8] },
  { voice: brush, pattern: '1? - 1? - 1? 1? - -', level: 0.1, pan: -0.4, bars: [1, 8] },
  { voice: wood, pattern: '1 - - - - - - -', pitch: 560, level: 0.16, pan: 0.45 },
  { voice: wood, pattern: '- - - - 1 - - -', pitch: 420, level: 0.16, pan: 0.45 },
  { voice: bass, pattern: '1 _ _ _ _ _ - -', octave: -2, level: 0.4 },
]

/**
 * Twelve chords here, eight for the lines and four for the window. WINDOW passes from a faint
 * flute to the bell, which is free by then because its other pattern ends at bar 8.
 */
const detention = song({
  beatsPerMinute: 88,
  beats: 4,
  cells: 2,
  tonic: 67,
  scale: scales.harmonicMinor,
  chords: '4 1 4 5  4 6 2 5  4 1 2 5',
  room: 2.8,
  choruses: [
    [
      ...chalk,
      { voice: bell, melody: LINES, bars: [1, 8], level: 0.44, pan: 0.05 },
      { voice: flute, melody: WINDOW, bars: [9, 12], level: 0.2, pan: 0.35 },
      { voice: strings, pattern: "1+2' _ _ _ _ _ _ _", octave: -1, bars: [5, 12], level: 0.16, pan: 0.15 },
    ],
    [
      ...chalk,
      { voice: flute, melody: MORE_NEATLY, bars: [1, 8], level: 0.22, pan: -0.1 },
      { voice: bell, pattern: '- - - - - - 3? -', octave: 1, bars: [1, 8], level: 0.14, pan: 0.4 },
      { voice: strings, pattern: "1+2' _ _ _ _ _ _ _", octave: -1, level: 0.16, pan: 0.15 },
      { voice: bell, melody: WINDOW, bars: [9, 12], level: 0.44, pan: -0.35 },
    ],
  ],
})

/** Higher up there is more air than school. */
const AIR = `
  5 _ _ 6 _ _ | 3 _ _ 5 _ _ | 6 _ 5 4 _ 3 | 4 _ _ _ _ - | 6 _ _ 2' _ _ | 4 _ _ 6 _ _ | 7 _ 6 5 _ 4 | 5 _ _ _ _ - |
  3' _ _ 2' _ 7 | 2' _ _ 6 _ - | 4' _ _ 3' _ 2' | 6 _ _ _ _ - | 5 _ 6 3 _ 5 | 4 _ 6 2' _ 4' | 3' _ 2' 7 _ 5 | 7 _ _ _ - -`

/** The stairs come after it, one turn further down. */
const STAIRS = `
  5 4 5 6 _ _ | 3 4 5 5 _ _ | 6 5 4 6 _ 3 | 4 _ _ _ 5 6 | 6 4 6 2' _ _ | 4 5 6 4' _ _ | 7 6 4 2 4 6 | 5 _ _ _ _ - |
  3' 4' 3' 2' 6 3 | 2' 3' 2' 6 _ - | 4' 6' 4' 3' _ 2' | 6 4 6 2' _ - | 5 4 6 3 4 5 | 4 2 6 2' _ 4' | 3' 5' 2' 7 _ 5 | 7 _ 2' _ - -`

/**
 * The strings hold through all six cells, while the bass lets go on the last one, so the chord
 * bridges the gap in the bass. Bass and pluck take two bars to come round.
 */
const floats: Part[] = [
  { voice: bass, pattern: '1 _ _ _ _ - | 1 _ _ 3? _ -', octave: -2, level: 0.4 },
  { voice: pluck, pattern: '1 2 3 2 3 2 | 1 3 2 3 2 3', octave: -1, level: 0.38, pan: -0.3 },
  { voice: strings, pattern: '1+3 _ _ _ _ _', octave: -1, level: 0.2, pan: 0.25 },
]

/**
 * In the second chorus AIR and STAIRS sound at the same time, so a changed note in one has to fit
 * the other as well as the chord. They meet on purpose-sized steps: in the first bar both reach 6
 * on the fourth cell, in the second both reach 5 there.
 */
const floatingHightower = song({
  beatsPerMinute: 120,
  beats: 3,
  cells: 2,
  tonic: 67,
  scale: scales.harmonicMinor,
  chords: '4 1 4 4  2 4 7 5  6 6 4 4  4 2 1 5  1 4 2 5',
  room: 2.6,
  choruses: [
    [...floats, { voice: flute, melody: AIR, level: 0.46, pan: 0.05 }],
    [
      ...floats,
      { voice: brush, pattern: '- - 1? - 1? -', level: 0.12, pan: -0.4 },
      { voice: pluck, melody: STAIRS, level: 0.8, pan: 0.1 },
      { voice: bell, melody: AIR, octave: 1, level: 0.16, pan: -0.35 },
      { voice: harpsichord, pattern: '- - 3? - 2? -', level: 0.14, pan: 0.5 },
    ],
  ],
})

/**
 * The first two share tonic and scale but not length or tempo: twenty bars at 120 against twelve
 * at 88, so a bar number in one is no place in the other.
 */
export const songs = {
  magic_school: magicSchool,
  magic_school_n: detention,
  floating_hightower: floatingHightower,
}
