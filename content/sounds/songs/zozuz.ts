/*
 * Builds four songs in which struck pans do much of the drumming: a battle, a strict version of
 * the same tune, a fairground piece and a slow one. The two battles share TUNE, while the others
 * bring melodies of their own, and the pans of kitchen serve both the battle and the fair. Shared
 * parts are adapted by spreading them into new objects and never altered in place, so that one
 * song can't disturb another. Most melodies fill bars 1 to 16 and leave 17 to 20 to percussion and
 * short figures.
 */
import { clap, cymbal, drum, pan, wood } from '../kit/drums.ts'
import { type Part, scales, song } from '../kit/score.ts'
import { bass, organ, pluck, reed, strings } from '../kit/voices.ts'

/** The call, in a hurry. Whenever it should come home, somebody strikes a pan. */
const TUNE = `
  5 - 6 - 3 - 5 - | 5 6 5 3 2 _ - - | 5 - 6 - 3 - 5 6 | 7 _ 6 _ 5 _ - - |
  3' - 2' 6 5 - 6 - | 4 5 4 3 2 _ - 3 | 4 - 5 - 6 - 7 - | 5 _ _ _ - - - - |
  7 - 2' - 5 - 7 - | 6 7 6 5 4 _ - - | 6 - 2' - 5 - 6 5 | 2' _ 3' _ 6 _ - - |
  6 - 6 5 6 - 5 - | 4 - 4 5 4 - 3 - | 2 3 4 5 6 7 6 5 | 7 _ _ _ 2' _ _ _`

/** A second helping, with more of everything in it. */
const SECONDS = `
  5 5/6 5 3 - 3 5 - | 5 6 7 5 3/2 3 - - | 5 5/6 5 3 - 5 6 7 | 2' 7 6 _ 5 _ - - |
  3' - 2'/3' 2' 6 - 5 6 | 4 5 6 5 4/3 2 - 3 | 4 4/5 4 6 - 6 7 2' | 5 _ _ _ - - - - |
  7 7/2' 7 5 - 5 7 - | 6 7 2' 7 6/5 4 - - | 6 6/2' 6 5 - 4 6 5 | 3' 2' 6 _ 4 _ - - |
  6 - 6 5 6 2' 6 5 | 4 - 4 5 4 6 4 2 | 2 3 4 5 6 7 2' 4' | 2' _ 7 _ 5 _ 7 _`

/** She talks with her mouth full, whenever there is a gap. */
const MORE_SALT = `
  - - - - - - - - | - - - - - - 5/6 5 | - - - - - - - - | - - - - - - 3/2 3 |
  - - - - - - - - | - - - - - - 6/7 6 | - - - - - - - - | - - 5/6 7 2' - 3'/2' 7 |
  - - - - - - - - | - - - - - - 4/5 4 | - - - - - - - - | - - - - - - 6/5 4`

/** Two pans of different sizes, and a lid. They come when they like. */
const kitchen: Part[] = [
  {
    voice: pan,
    pattern: '- - 1 - - - 1 - | - - 1 - - 1? - 1 | - - 1 - - - 1 - | - 1? 1 - - 1 - -',
    fills: { 8: '- 1 1/1 - 1 1 1/1 1!', 16: '1 - 1 1/1 1 - 1/1 1/1' },
    pitch: 587,
    level: 0.42,
    pan: -0.4,
  },
  {
    voice: pan,
    pattern: '- 1? - - 1 - - - | - - - 1? - - 1 - | - 1? - - 1 - - - | 1? - - 1 - - 1 1?',
    fills: { 8: '1 - 1? - 1/1 - 1 -', 16: '- 1/1 - 1 - 1/1 - 1' },
    pitch: 880,
    level: 0.3,
    pan: 0.45,
  },
]

/**
 * The fill in bar 8 is nearly empty from the second cell to the sixth, because the pans of kitchen
 * have their own fill there. The second chorus replaces the pattern and keeps these fills and the
 * level, so they have to work with both patterns.
 */
const stove: Part = {
  voice: drum,
  pattern: '1! - - 1? 1 - - - | 1! - - 1? 1 - 1? -',
  fills: { 8: '1! - - - - - 1? 1', 16: '1! - 1 - 1 - 1 1!' },
  level: 0.62,
}
/**
 * Two bars long, so it goes ten times into the twenty bars of a chorus. The second bar ends on 3?
 * 1 2 in place of 1? 3 -, which leads back into the first.
 */
const run: Part = { voice: bass, pattern: '1 - 1? 3 - 1? 3 - | 1 - 1? 3 - 3? 1 2', octave: -2, level: 0.5 }
/**
 * There is no pattern, so the cymbal sounds on the first cell of bars 1 and 9 and nowhere else.
 * Those are the bars where the two halves of TUNE begin.
 */
const lid: Part = { voice: cymbal, fills: { 1: '1 - - - - - - -', 9: '1? - - - - - - -' }, level: 0.24 }

/** The last four bars of a round are hers alone: she drums on whatever is hot. */
const solo = (first: string, second: string): Part[] => [
  { voice: pan, pattern: first, pitch: 440, level: 0.46, pan: -0.15, bars: [17, 20] },
  { voice: pan, pattern: second, pitch: 698, level: 0.36, pan: 0.3, bars: [17, 20] },
]

/**
 * The two chord lines belong to the two choruses in order and differ in two bars: bar 3 goes from
 * 1 to 3, bar 11 from 4 to 2. A change to one has to be weighed for the other, since bass, kitchen
 * and solo run over both. In the second chorus the reed gives the tune to the pluck and uses
 * MORE_SALT to speak in between.
 */
const bossBattle = song({
  beatsPerMinute: 152,
  beats: 4,
  cells: 2,
  tonic: 67,
  scale: scales.mixolydian,
  chords: ['1 1 1 7  4 4 7 5  7 7 4 4  4 2 7 5  1 7 4 5', '1 1 3 7  4 4 7 5  7 7 2 4  4 2 7 5  1 7 4 5'],
  room: 1.1,
  choruses: [
    [
      run,
      stove,
      lid,
      ...kitchen,
      { voice: pluck, pattern: '1 2 3 2 1 2 3 4', octave: -1, level: 0.32, pan: 0.25 },
      { voice: reed, melody: TUNE, level: 0.46, pan: 0.05 },
      { voice: reed, melody: TUNE, octave: -1, level: 0.18, pan: -0.2 },
      ...solo(
        '1! 1? 1 1? 1! - 1? 1 | 1! - 1 1/1 1! - - - | 1! 1? 1 1? 1! - 1? 1 | 1/1 1 1/1 1 1! 1! 1! -',
        '- - - - - 1 - - | - 1 - - - 1 1/1 1 | - - - - - 1 - - | - - - - - - - 1!',
      ),
    ],
    [
      run,
      { ...stove, pattern: '1! - 1? - - 1 1? -' },
      lid,
      ...kitchen,
      { voice: clap, pattern: '- - 1 - - - 1 -', level: 0.26, pan: 0.1, bars: [5, 16] },
      { voice: organ, pattern: '- 1+2? - 1+2? - 1+2? 1+2 -', level: 0.14, pan: -0.3 },
      { voice: pluck, melody: SECONDS, level: 0.86, pan: -0.08 },
      { voice: reed, melody: MORE_SALT, level: 0.4, pan: 0.4 },
      { voice: reed, pattern: '1 _ _ _ _ _ 2 _', bars: [9, 16], octave: -1, level: 0.22, pan: 0.3 },
      ...solo(
        '1! - - 1 - - 1 - | 1 - - 1 - - 1 1 | 1! - - 1 - - 1 - | - - - - 1/1 1/1 1! 1!',
        '- 1 1? - 1 1? - 1 | - 1 1? - 1 1? - - | - 1 1? - 1/1 1? - 1/1 | 1! 1! 1! - - - - -',
      ),
    ],
  ],
})

/**
 * As she dreams it: the same tune without a single mistake. Every pan falls on its beat, each phrase has one more of
 * them, and nobody laughs.
 */
const rightOn = (pattern: string, bars: [number, number], pitch: number, side: number): Part => ({
  voice: pan,
  pattern,
  bars,
  pitch,
  level: 0.36,
  pan: side,
})
/**
 * The windows open at bars 1, 5, 9 and 13 and all close at 16, so a pan joins every four bars. By
 * bar 13 the four of them cover all cells but 1 and 5, which are the accents of the drum, and
 * three of them meet on cell 8. The order of the list matters: the second chorus of alwaysRight
 * takes the first three entries by position.
 */
const perfect: Part[] = [
  { voice: drum, pattern: '1! - 1? - 1! - 1? -', fills: { 16: '1! 1 1! 1 1! 1 1! 1' }, level: 0.68 },
  rightOn('- - 1 - - - 1 -', [1, 16], 294, -0.2),
  rightOn('- - - - - - - 1', [5, 16], 440, 0.3),
  rightOn('- - - 1 - - - 1', [9, 16], 587, -0.4),
  rightOn('- 1? - 1? - 1? - 1?', [13, 16], 880, 0.45),
]

/**
 * The same TUNE reads differently here, because its digits are steps of dorian on 62 and no longer
 * of mixolydian on 67. A 3 is now 62 plus three semitones, 65, where the battle had 67 plus four,
 * 71. In the second chorus slice(0, 3) picks the drum and the two lowest pans, and the new window
 * brings them all in at bar 9 instead of one after the other. The map makes copies, so the first
 * chorus keeps its staggered entries.
 */
const alwaysRight = song({
  beatsPerMinute: 144,
  beats: 4,
  cells: 2,
  tonic: 62,
  scale: scales.dorian,
  chords: `1 1 1 7  4 4 7 5  7 7 4 4  4 4 7 5  1 7 4 5`,
  room: 1.7,
  choruses: [
    [
      ...perfect,
      { voice: bass, pattern: '1 1? 1 1? 1 1? 1 1?', octave: -2, level: 0.46 },
      { voice: organ, pattern: '1+3 _ _ _ _ _ _ _', octave: -1, level: 0.18, pan: 0.2 },
      { voice: strings, melody: TUNE, level: 0.3, pan: -0.25 },
      { voice: reed, melody: TUNE, level: 0.42, pan: 0.1 },
      // the table is laid: knife, fork, knife, fork
      { voice: pan, pattern: '1! - 1 - 1! - 1 -', pitch: 587, level: 0.36, pan: -0.4, bars: [17, 20] },
      { voice: pan, pattern: '- 1 - 1 - 1 - 1', pitch: 784, level: 0.3, pan: 0.4, bars: [17, 20] },
    ],
    [
      // the guests come in, and all sit down at once
      { voice: drum, pattern: '1! - - - - - - - | 1! - - - 1! - - -', bars: [1, 8], level: 0.74 },
      { voice: bass, pattern: '1 _ _ _ _ _ _ _ | 1 _ _ _ 3 _ _ _', octave: -2, bars: [1, 8], level: 0.5 },
      { voice: pan, pattern: '- - - - 1 - - -', bars: [1, 8], pitch: 294, level: 0.4, pan: -0.2 },
      { voice: organ, melody: TUNE, bars: [1, 16], level: 0.34, pan: 0.1 },
      { voice: pluck, pattern: '1 2 3 4 3 2 3 2', bars: [1, 8], level: 0.36, pan: 0.35 },
      ...perfect.slice(0, 3).map((part): Part => ({ ...part, bars: [9, 16] })),
      { voice: bass, pattern: '1 1? 1 1? 1 1? 1 1?', octave: -2, bars: [9, 20], level: 0.46 },
      { voice: strings, pattern: '1+3 _ _ _ 2 _ _ _', bars: [9, 20], level: 0.2, pan: -0.25 },
      { voice: reed, melody: TUNE, octave: 1, bars: [1, 16], level: 0.12, pan: -0.35 },
      // and then they wait for her to drop something
      { voice: pan, pattern: '- - - - - - - - | 1 - - - - - - -', pitch: 587, level: 0.4, bars: [17, 20] },
      { voice: drum, pattern: '1! - - - - - - -', level: 0.7, bars: [17, 20] },
    ],
  ],
})

/** The call again, as a barrel organ has it: it is wound up by hand, and never to the end. */
const FAIR = `
  5 - 6 - 3 _ 5 - | 7 _ 6 5 3 _ - - | 5 - 6 - 3 _ 5 - | 2' _ 7 6 5 _ - - |
  4 - 6 - 4 _ 6 - | 3 5 7 5 3 _ 5 - | 2 3 4 5 6 7 6 4 | 5 _ _ _ - 5 6 7 |
  3' - 2' - 7 _ 5 - | 6 7 6 5 3 _ - - | 4' - 3' - 2' _ 6 - | 5 6 7 6 4 _ - - |
  3' 3' - 2' 7 _ 5 - | 6 _ 2' _ 4' _ 2' - | 7 6 5 4 2 4 6 5 | 7 _ 6 _ 5 _ 7 -`

/** What its smallest pipes do meanwhile. */
const TRILLS = `
  - - - - - - 5'/6' 5' | - - - - - 3' 5' - | - - - - - - 5'/6' 5' | - - - - - 7 2' - |
  - - - - - - 4'/5' 4' | - - - - - 5' 3' - | - - - - - - - - | - - 7'/5' 7' 5' _ - - |
  - - - - - - 5'/6' 5' | - - - - - 6' 3' - | - - - - - - 6'/5' 4' | - - - - - 2' 4' -`

/**
 * The clap waits for bar 9, where the second half of FAIR begins, and stays to the end. The cymbal
 * marks bars 1 and 9 with its fills.
 */
const stalls: Part[] = [
  {
    voice: drum,
    pattern: '1 - - - 1? - - -',
    fills: { 8: '1 - - - 1 - 1 1', 16: '1 1 - 1 1 1 - 1' },
    level: 0.5,
  },
  { voice: clap, pattern: '- - 1? - - - 1 - | - - 1? - - - 1 1?', level: 0.24, pan: -0.2, bars: [9, 20] },
  { voice: cymbal, fills: { 1: '1? - - - - - - -', 9: '1? - - - - - - -' }, level: 0.16 },
]

/**
 * The first chorus borrows kitchen at six tenths of its level, 0.42 becoming about 0.25 and 0.3
 * becoming 0.18, in copies, so the battle keeps its loud pans. The running down at the end is done
 * with windows: four strokes a bar in 17 and 18, two lower ones in 19, where [19, 19] means that
 * single bar, and no wood in 20. The pan then enters on the fifth cell, eight cells after the last
 * wooden stroke, about 1.6 seconds at 152. Moving one of these windows closes that gap.
 */
const fair = song({
  beatsPerMinute: 152,
  beats: 4,
  cells: 2,
  swing: 0.58,
  tonic: 67,
  scale: scales.mixolydian,
  chords: `1 1 1 5  4 1 2 5  1 6 4 7  1 2 5 5  1 4 7 5`,
  room: 1,
  choruses: [
    [
      ...stalls,
      ...kitchen.map(part => ({ ...part, level: part.level * 0.6 })),
      { voice: bass, pattern: '1 - 3? - 1 - 3? -', octave: -2, level: 0.5 },
      { voice: organ, pattern: '- - 2+3? - - - 2+3? -', octave: -1, level: 0.2, pan: -0.3 },
      { voice: reed, melody: FAIR, level: 0.42, pan: 0.05 },
      { voice: organ, melody: FAIR, octave: 1, level: 0.14, pan: 0.3 },
      // somebody winds it up
      { voice: wood, pattern: '1 1? 1? 1? 1 1? 1 1', pitch: 784, level: 0.26, bars: [17, 20] },
      { voice: pluck, pattern: '1 2 3 4 3 2 3 4', level: 0.34, pan: 0.25, bars: [17, 20] },
    ],
    [
      ...stalls,
      { voice: bass, pattern: '1 - 3? - 1 - 3? - | 1 - 3? - 1 2 3 -', octave: -2, level: 0.5 },
      { voice: pluck, pattern: '- - 2+3 - - - 2+3? 2+3?', octave: -1, level: 0.34, pan: -0.3 },
      { voice: organ, melody: FAIR, level: 0.36, pan: 0.05 },
      { voice: reed, melody: TRILLS, level: 0.26, pan: 0.4 },
      { voice: wood, pattern: '1 - - 1? - - 1 -', pitch: 784, level: 0.2, pan: 0.4, bars: [1, 16] },
      // it runs down, and is kicked
      { voice: wood, pattern: '1 - 1 - 1 - 1 -', pitch: 587, level: 0.26, bars: [17, 18] },
      { voice: wood, pattern: '1 - - - 1? - - -', pitch: 466, level: 0.26, bars: [19, 19] },
      { voice: pan, fills: { 20: '- - - - 1! - 1 1' }, pitch: 587, level: 0.4 },
    ],
  ],
})

/** The call, hummed over the washing-up. She breaks off to taste something. */
const HUM = `
  5 _ 6 _ 3 _ 5 _ | - - 6 7 6 5 3 _ | 5 _ 6 _ 3 _ 2 _ | 4 _ _ _ - - 3 4 |
  5 _ 7 _ 6 _ 5 _ | 3 _ 5 6 5 3 2 _ | 4 _ 3 _ 2 _ 4 _ | 5 _ _ _ - - - - |
  7 _ 2' _ 6 _ 5 _ | - - 2' 6 6 5 2 _ | 5 _ 6 _ 3 _ 5 _ | 2 _ _ _ - - 3 4 |
  5 _ 6 _ 7 _ 2' _ | 7 6 5 _ 3 _ 5 _ | 4 5 6 _ 2 3 4 6 | 5 _ _ _ _ _ 7 _`

/** Somebody dries up, and hums along a third too high. */
const DRIED = `
  - - - - 5 _ 7 _ | - - - - - - 5 6 | 7 _ 5 _ - - - - | - - 6? 5? 4? _ - - |
  7 _ 2' _ 3' _ 7 _ | - - - - 6 5 - - | - - 5 _ 4 _ 6 _ | 7 _ 5 3 2 _ - - |
  2' _ 4' _ - - 7 _ | - - - - - - 6 4 | 2' _ _ _ 5 _ 7 _ | - - 4? 5? 7? _ - - |
  7 _ - - 2' _ 4' _ | 2' _ 7 _ 5 _ - - | 6 _ 4 _ 6 _ 2' _ | 7 _ _ _ _ _ - -`

/**
 * The two pans sit far apart and don't strike together: the high one has cell 7 of the first bar
 * and cells 3 and 8 of the second, the low one has cell 5 of the second. Four strokes in two bars
 * leave the humming in front.
 */
const dishes: Part[] = [
  { voice: pan, pattern: '- - - - - - 1? - | - - 1? - - - - 1?', pitch: 880, level: 0.16, pan: -0.45 },
  { voice: pan, pattern: '- - - - - - - - | - - - - 1? - - -', pitch: 587, level: 0.2, pan: 0.45 },
]

/**
 * The slowest of the four, with the strongest swing and no drum or cymbal, so the bass and the
 * off-beat plucks have to carry the time. In the second chorus the pluck takes HUM and the reed is
 * free for DRIED. The two are meant to overlap in places: in bar 1 DRIED has 5 and 7 just where
 * HUM has 3 and 5, two scale steps above it.
 */
const kitchenHour = song({
  beatsPerMinute: 104,
  beats: 4,
  cells: 2,
  swing: 0.62,
  tonic: 67,
  scale: scales.mixolydian,
  chords: `1 1 4 7  1 6 2 5  7 4 1 5  1 5 2 5  1 7 4 5`,
  room: 1.2,
  choruses: [
    [
      ...dishes,
      { voice: bass, pattern: '1 - - 5? 1 - 3? -', octave: -2, level: 0.5 },
      { voice: pluck, pattern: '- 2+3? - 2+3? - 2+3? - 4?', octave: -1, level: 0.26, pan: -0.25 },
      { voice: reed, melody: HUM, level: 0.36, pan: 0.1 },
      { voice: pluck, pattern: '1 2 3 4 3 2 1 2', level: 0.34, pan: 0.25, bars: [17, 20] },
    ],
    [
      ...dishes,
      { voice: bass, pattern: '1 - 3? - 1 2 3 - | 1 - 3? - 4 3 2 -', octave: -2, level: 0.5 },
      { voice: wood, pattern: '- - 1? - - - 1 -', pitch: 620, level: 0.16, pan: 0.3 },
      { voice: pluck, melody: HUM, level: 0.9, pan: -0.1 },
      { voice: reed, melody: DRIED, level: 0.24, pan: 0.35 },
      { voice: pluck, pattern: '4 3 2 1 2 3 4 -', level: 0.34, pan: 0.25, bars: [17, 20] },
    ],
  ],
})

/**
 * Three of these share the tonic 67 and the mixolydian scale; alwaysRight alone leaves them. The
 * keys are what the outside sees, so the constants can be renamed freely and the keys can't.
 */
export const songs = {
  boss_battle_vozi: bossBattle,
  boss_battle_subconsciousness_p3: alwaysRight,
  mini_game: fair,
  vozi_time: kitchenHour,
}
