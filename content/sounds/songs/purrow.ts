import { brush, wood } from '../kit/drums.ts'
import { type Part, scales, song } from '../kit/score.ts'
import { bass, bell, pluck, reed } from '../kit/voices.ts'

/**
 * The town that can't sleep: a swung waltz. Everything grows from its call, 5 6 3 5, and each phrase stops just before
 * the 1. No melody of the game has a 1 of its own; it hangs in a bell that somebody took away.
 */
const TUNE = `
  5 _ 6 _ 3 _ | 5 _ _ _ - - | 4 _ 5 _ 2 _ | 4 _ _ _ - 5? |
  5 6 5 _ 3 _ | 6 _ _ 5 3 _ | 2 3 4 _ 6 _ | 6 _ 7! _ - -`

const ANSWER = `
  6 _ 6 5 3 _ | 5 _ _ 4 3 2 | 3 _ 5 _ 7 _ | 6 _ _ _ - 3? |
  4 _ 4 3 2 _ | 4 _ 6 _ _ 5 | 5 _ 6 _ 3 _ | 5! _ _ - - -`

const TUNE_AGAIN = `
  5 _ 6 5 3 _ | 5 _ _ 3 5 6 | 4 _ 5 4 2 _ | 4 _ _ 2 4 5 |
  5/6 5 3 _ 5 _ | 6 _ 3' _ 6 5 | 2 3 4 6 2' _ | 6 _ 7! _ - -`

const ANSWER_AGAIN = `
  6 _ 3 6 2' _ | 7 _ 6 5 4 2 | 3 _ 5 3 7 _ | 6 _ _ _ 5? 3? |
  4 _ 2 4 6 _ | 2' _ 6 _ 5 3 | 5 _ 6 _ 3 _ | 5! _ _ - - -`

/** While the tune rests, somebody tries the call once more, and loses the thread. */
const AFTERTHOUGHT = `- - - - - - | - - - - 5? _ | 6? _ 3? _ - - | - - - - - -`

const CHORDS = `1 6 2 5  3 6* 2 5  4 5 3 6*  2 4 5 5  1 4 2 5`

const waltz: Part[] = [
  { voice: bass, pattern: '1 _ _ _ - - | 3 _ _ _ 1? _', octave: -2, level: 0.54 },
  { voice: pluck, pattern: '- - 2+3+4 _ 2+3+4? _', octave: -1, level: 0.32, pan: -0.35 },
]

const blocks: Part[] = [
  { voice: wood, pattern: '- - 1? - 1 - | - - 1? - 1 1?', pitch: 620, level: 0.2, pan: 0.45 },
  { voice: wood, pattern: '1 - - - - - | 1 - - 1? - -', pitch: 410, level: 0.22, pan: 0.25 },
  { voice: brush, pattern: '- - 1? - 1? 1?', level: 0.16, pan: 0.1 },
]

const town = {
  beatsPerMinute: 96,
  beats: 3,
  cells: 2,
  swing: 0.62,
  tonic: 65,
  scale: scales.major,
  chords: CHORDS,
  room: 1.1,
}

const full: Part[] = [
  ...waltz,
  ...blocks,
  { voice: pluck, melody: TUNE, level: 1, pan: -0.1 },
  { voice: reed, melody: ANSWER, bars: [9, 16], octave: -1, level: 0.4, pan: 0.2 },
  { voice: pluck, melody: AFTERTHOUGHT, bars: [17, 20], level: 0.5, pan: -0.1 },
]

const turned: Part[] = [
  ...waltz,
  ...blocks,
  { voice: reed, melody: TUNE_AGAIN, octave: -1, level: 0.4, pan: 0.2 },
  { voice: pluck, pattern: '- - - 4? 3? 2?', octave: 0, bars: [1, 8], level: 0.28, pan: -0.4 },
  { voice: pluck, melody: ANSWER_AGAIN, bars: [9, 16], level: 1, pan: -0.1 },
  { voice: reed, melody: AFTERTHOUGHT, bars: [17, 20], octave: -1, level: 0.35, pan: 0.2 },
]

const meowTown = song({ ...town, choruses: [full, turned] })

/** The title begins almost alone, as if somebody hummed it on the way home. */
const mainTheme = song({
  ...town,
  choruses: [
    [
      { voice: pluck, melody: TUNE, level: 1, pan: -0.1 },
      { voice: pluck, pattern: '1 _ 2+3 _ 4? _', octave: -1, level: 0.34, pan: -0.3 },
      { voice: bass, pattern: '1 _ _ _ - -', octave: -2, bars: [5, 20], level: 0.55 },
      { voice: reed, melody: ANSWER, bars: [9, 16], octave: -1, level: 0.38, pan: 0.2 },
      { voice: wood, pattern: '- - 1? - 1 -', pitch: 620, bars: [9, 20], level: 0.18, pan: 0.4 },
      { voice: pluck, melody: AFTERTHOUGHT, bars: [17, 20], level: 0.5, pan: -0.1 },
    ],
    turned,
  ],
})

/** By night only the bell-maker's trial piece still sounds, slowly, with long pauses. */
const meowTownByNight = song({
  ...town,
  beatsPerMinute: 66,
  swing: 0.55,
  room: 2.6,
  choruses: [
    [
      { voice: bell, melody: TUNE, level: 0.7, pan: -0.1 },
      { voice: bell, melody: ANSWER, bars: [9, 16], octave: -1, level: 0.7, pan: 0.15 },
      { voice: bell, pattern: '1? _ _ _ 3? _ | 1? _ _ _ _ _', octave: -1, level: 0.3, pan: 0.1 },
      { voice: bell, melody: AFTERTHOUGHT, bars: [17, 20], octave: 1, level: 0.3, pan: -0.3 },
    ],
  ],
})

const LULLABY = `
  5 _ 6 3 _ 5 | 4 _ _ 6 _ _ | 5 _ 6 3 _ 2 | 2 _ _ _ _ - | 3 _ 4 5 _ 6 | 6 _ 4 6 _ 2' | 2' _ 6 4 _ _ | 5 _ _ _ _ - |
  6 _ 5 3 _ 5 | 5 _ _ 2 _ _ | 5 _ 4 3 _ 5 | 6 _ _ 3 _ _ | 4 _ 3 2 _ 4 | 6 _ _ _ 5? 4? | 5 _ 6 3 _ 5 | _ _ _ - - -`

const LULLABY_AGAIN = `
  5 _ 6 3 _ 5 | 4 5 4 6 _ _ | 5 _ 6 3 4 3 | 2 _ _ _ 2? 3? | 3 _ 4 5 6 5 | 6 _ 4 6 _ 2' | 2' 3' 2' 6 _ 4 | 5 _ _ _ _ - |
  6 _ 5 3 _ 5 | 7 _ 5 2 _ _ | 5 _ 4 3 4 5 | 6 _ _ 3 _ _ | 4 _ 3 2 3 4 | 6 _ _ _ 5? 4? | 5 _ 6 3 _ 5 | _ _ _ - - -`

const cradle = (pattern: string, octave: number, level: number): Part => ({
  voice: bell,
  pattern,
  octave,
  level,
  pan: 0.25,
})

/** Granny's musical box, wound up every evening; the pin for the last note is missing. */
const bedtimeStory = song({
  ...town,
  beatsPerMinute: 66,
  beats: 2,
  cells: 3,
  room: 2,
  chords: `1 4 1 5  6 4 2 5  4 5 3 6  4 4 5 5  1 4 6 5`,
  choruses: [
    [{ voice: bell, melody: LULLABY, level: 0.7, pan: -0.1 }, cradle('1 _ 3? 2? _ 3?', -1, 0.26)],
    [{ voice: bell, melody: LULLABY_AGAIN, level: 0.7, pan: -0.1 }, cradle('1 3? 2? 4? 2? 3?', -1, 0.24)],
  ],
})

export const songs = {
  main_theme: mainTheme,
  meow_town: meowTown,
  meow_town_n: meowTownByNight,
  bedtime_story: bedtimeStory,
}
