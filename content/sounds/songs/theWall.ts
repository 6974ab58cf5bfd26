/*
 * Builds a march in four-beat time, eight cells to the bar, from one sixteen-bar tune over a
 * shared rhythm section. Organ and cracked bell take turns at leading, and both choruses close
 * with the same four bars of yawning.
 */
import { cymbal, drum, kettle, snare } from '../kit/drums.ts'
import { type Part, scales, song } from '../kit/score.ts'
import { bass, crackedBell, organ, strings, yawningBell } from '../kit/voices.ts'

/** The old town's lullaby, marched. Whoever keeps watch has to keep in step, and mustn't come to an end. */
const TUNE = `
  5 - 5 6 3 - 5 - | 4 _ 2 _ _ _ - - | 4 - 4 6 2 - 4 - | 2 _ 4 _ _ _ - - |
  5 - 5 6 3 - 5 - | 7 _ 2' _ _ _ - - | 2' - 7 6 4 - 2 - | 3 _ _ _ _ _ - - |
  3' - 3' 2' 7 - 5 - | 2' _ 6 _ _ _ - - | 2' - 2' 7 6 - 4 - | 7 _ 5 _ _ _ - - |
  3 3 3 4 5 - 3 - | 4 4 4 6 2' - 6 - | 5 5 7 - 3' - 7 - | 5 _ _ _ _ _ - -`

/**
 * The holds run on across the bar line: the 5' starts on the fifth cell and lasts until the fourth
 * cell of the next bar. That is eight cells or four beats, two seconds at 120 beats a minute.
 */
const YAWNS = `- - - - 5' _ _ _ | _ _ _ _ - - - - | - - - - 4' _ _ _ | _ _ _ _ - - - -`

/** Somebody large walks up and down; a drummer walks beside, nods off in the sixteenth bar, and is awake at once. */
const watch: Part[] = [
  { voice: bass, pattern: '1 - 1? - 1 - 3 -', octave: -2, level: 0.46 },
  {
    voice: drum,
    pattern: '1! - - - 1! - - - | 1! - - - 1! - 1? 1?',
    fills: { 8: '1! - 1! - 1! - 1! -', 16: '1 - - - 1? - - -' },
    level: 0.66,
  },
  {
    voice: snare,
    pattern:
      '- - 1?/1? 1 - - 1?/1? 1 | - - 1?/1? 1 - 1? 1 - | - - 1?/1? 1 - - 1?/1? 1 | - 1?/1? 1 1 - 1?/1? 1 1',
    fills: { 8: '1?/1? 1?/1? 1?/1? 1?/1? 1/1 1/1 1!/1! 1!', 16: '1 1? - 1? - - - 1!/1!' },
    level: 0.3,
    pan: 0.25,
    bars: [1, 16],
  },
  {
    voice: kettle,
    pattern: '1 - - - - - - - | - - - - 3? - - - | 1 - - - - - - - | - - - - 3? - 3 -',
    octave: -2,
    level: 0.56,
    pan: -0.25,
  },
  { voice: cymbal, fills: { 1: '1! - - - - - - -', 9: '1 - - - - - - -' }, level: 0.28 },
]
/**
 * Four bars of melody for the four bars of the window, which opens when TUNE is over and the snare
 * of watch has stopped.
 */
const yawns: Part = { voice: yawningBell, melody: YAWNS, bars: [17, 20], octave: -1, level: 0.46, pan: -0.3 }

/**
 * When the cracked bell leads, the organ goes down an octave and from 0.36 to 0.2, so that it
 * doubles the tune without covering it.
 */
const plagueWall = song({
  beatsPerMinute: 120,
  beats: 4,
  cells: 2,
  tonic: 64,
  scale: scales.phrygian,
  chords: `1 7 2 7  1 7 2 1  3 2 2 3  1 2 3 1  1 1 2 2`,
  room: 1.8,
  choruses: [
    [
      ...watch,
      { voice: organ, pattern: '1+3 _ - - 1+3 _ - -', octave: -1, level: 0.16, pan: 0.25 },
      { voice: organ, melody: TUNE, level: 0.36, pan: -0.08 },
      yawns,
    ],
    [
      ...watch,
      { voice: strings, pattern: `1+2' _ _ _ _ _ _ _`, octave: -1, level: 0.2, pan: 0.2 },
      { voice: organ, melody: TUNE, octave: -1, level: 0.2, pan: 0.1 },
      { voice: crackedBell, melody: TUNE, level: 0.38, pan: -0.2 },
      yawns,
    ],
  ],
})

export const songs = { boss_plague_wall: plagueWall }
