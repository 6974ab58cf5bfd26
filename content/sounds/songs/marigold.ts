/*
 * Builds one piece in which a heavy, waddling rhythm gives way to a count. Sixteen bars carry the
 * melody over cushion, brush and bass; then wood and cushion tap the count in bars 17 to 20. Both
 * choruses share these rhythm tables and differ in bass, accompaniment and who has the tune. The
 * two ranges meet without overlapping, so the cushion never plays both its patterns at once.
 */
import { brush, cushion, cymbal, wood } from '../kit/drums.ts'
import { type Part, scales, song } from '../kit/score.ts'
import { bass, pluck, slidingReed } from '../kit/voices.ts'

/** The call, from somebody who sits on it. Then she counts, and is always one short. */
const TUNE = `
  4 - 5 - 2 _ 4 - | 4 _ _ 3 2 - - - | 4 - 5 - 2' _ 5 - | 4 5 4 3 5, _ _ - |
  2 3 4 - 4 3 2 - | 3 4 5 - 5 4 3 - | 4 5 2' - 3' _ 2' 5 | 4 _ _ _ - - - - |
  2' _ 5 4 5 - 2' - | 3' _ 2' 5 4 - - - | 2' - 3' - 4' _ 3' 2' | 5 _ 4 3 2 _ - - |
  4 4 - 4 5 - 4 - | 3 3 - 3 4 - 3 - | 2 3 4 5 2' 3' 4' - | 5' _ _ 4' 3' 2' 5 -`

/** Whoever has to find a seat for it plays it with more steps. */
const ON_TIPTOE = `
  4 4/5 5 4 2 - 4 5 | 4 - 3 2/3 2 - - - | 4 4/5 5 - 2' 5 - 4 | 4 5 4 3 5, - 2 - |
  2 3 4 2/3 4 3 2 - | 3 4 5 3/4 5 4 3 - | 4 5 2' 3' 4' - 3' 2' | 4 _ _ _ - - - - |
  2' 5/2' 5 4 5 4 2' - | 3' 2' 5 4/3 4 - - - | 2' 2'/3' 3' - 4' 3' 5' - | 5 - 4/5 4 2 - - - |
  4 4 - 4/5 5 - 4 - | 3 3 - 3/4 4 - 3 - | 2 3 4 5 2' 3' 4' 5' | 5' - 4' 3'/2' 5 4 2 -`

/** She remarks on it from above, with her eyes shut. */
const REMARKS = `
  - - - - - - - - | - - - - - 4' _ 2' | _ _ - - - - - - | - - - - - - 5 _ |
  _ 4 _ _ - - - - | - - - - - - - - | - - - - - - - - | - 5 _ _ 3' _ _ 2' |
  _ _ - - - - - - | - - - - - 5 _ 4 | _ _ - - - - - - | - - - - - 2' _ 5 |
  _ _ _ - - - - - | - - - - - - 5 _ | _ _ _ _ - - - - | 2' _ _ _ _ _ - -`

/** Each step lets some air out of the furniture. */
const waddle: Part[] = [
  {
    voice: cushion,
    pattern: '1! - - 1? 1 - - - | 1! - - 1? 1 - 1? - | 1! - - 1? 1 - - - | 1! - 1? - 1 - 1 1?',
    fills: { 8: '1! - - 1! - - 1! -', 16: '1 1? 1 1 1! - 1! -' },
    level: 0.9,
    bars: [1, 16],
  },
  // her tail
  { voice: brush, pattern: '- - 1 - - - 1 1? | - - 1 - - 1? 1 -', level: 0.32, pan: 0.3, bars: [1, 16] },
  { voice: cymbal, fills: { 1: '1? - - - - - - -', 9: '1? - - - - - - -' }, level: 0.2, pan: -0.2 },
]

/** One, two, three; one, two, three ... there were four. */
const counting: Part[] = [
  {
    voice: wood,
    pattern: '1! - - - - - - - | 1! - 1 - - - - - | 1! - 1 - 1 - - - | 1! - 1 - 1 - - -',
    pitch: 659,
    level: 0.5,
    pan: 0.35,
    bars: [17, 20],
  },
  {
    voice: cushion,
    pattern: '1! - - - - - - - | 1! - 1 - - - - - | 1! - 1 - 1 - - - | 1! - 1 - 1 - - -',
    level: 0.9,
    bars: [17, 20],
  },
]

/**
 * The count strikes once, twice, then three times in each of the last two bars. In bar 20 the bass
 * fill falls on the same first, third and fifth cells and the chord pluck has stopped at 19, so
 * nothing covers the gap where a fourth stroke would be. REMARKS holds some notes over a bar line,
 * such as the 2' that ends its second bar, so its bars can't be reordered singly. The second chord
 * row differs from the first only in bars 4, 6 and 15.
 */
const bossBattle = song({
  beatsPerMinute: 138,
  beats: 4,
  cells: 2,
  swing: 0.56,
  tonic: 60,
  scale: scales.minorPentatonic,
  chords: ['1 1 5 5  3 3 4 4  2 2 5 1  3 3 4 4  1 1 3 4', '1 1 5 4  3 2 4 4  2 2 5 1  3 3 5 4  1 1 3 4'],
  room: 1,
  choruses: [
    [
      ...waddle,
      ...counting,
      {
        voice: bass,
        pattern: '1 - - 1? 3 - 1 -',
        fills: { 8: '1 - - 3 - - 1 -', 20: '1 - 1 - 1 - - -' },
        octave: -2,
        level: 0.56,
      },
      { voice: pluck, pattern: '- - 2+3 - - 2+3? 2+3 -', octave: -1, level: 0.36, pan: -0.3, bars: [1, 19] },
      { voice: slidingReed, melody: TUNE, level: 0.5, pan: 0.08 },
      { voice: slidingReed, melody: TUNE, octave: -1, level: 0.22, pan: -0.15 },
      { voice: wood, pattern: '1? - - - 1? - - -', pitch: 440, level: 0.2, pan: 0.4, bars: [1, 16] },
    ],
    [
      ...waddle,
      ...counting,
      {
        voice: bass,
        pattern: '1 - 3? - 1 - 3 1? | 1 - 3? - 1 3 2 3',
        fills: { 20: '1 - 1 - 1 - - -' },
        octave: -2,
        level: 0.56,
      },
      { voice: pluck, melody: ON_TIPTOE, level: 0.95, pan: -0.1 },
      { voice: slidingReed, melody: REMARKS, level: 0.4, pan: 0.35 },
      { voice: wood, pattern: '- 1? - 1 - 1? - 1?', pitch: 523, level: 0.22, pan: 0.4, bars: [1, 16] },
      { voice: pluck, pattern: '- - 2+3 - - - 2+3 -', octave: -1, level: 0.3, pan: -0.35, bars: [9, 19] },
    ],
  ],
})

/**
 * The key is the name other code has to use; it differs from the constant, so the two can be
 * renamed separately.
 */
export const songs = { boss_battle_piebald_cat: bossBattle }
