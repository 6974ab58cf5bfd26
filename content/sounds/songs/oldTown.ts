/*
 * Builds four pieces from one lullaby: the same melody, scale and chords with different rooms and
 * instruments, and partly different tempos. Each takes the common settings, adds its own, and
 * lists two choruses in which TUNE covers bars 1 to 16 and the yawns the four bars after. A change
 * to the shared constants is therefore heard in more than one piece.
 */
import { brush, wood } from '../kit/drums.ts'
import { type Part, scales, song } from '../kit/score.ts'
import { bass, crackedBell, flute, organ, pluck, slidingReed, strings, yawningBell } from '../kit/voices.ts'

/** A lullaby that has been sung too often: whoever sings it gets as far as the fourth word, and yawns. */
const TUNE = `
  5 _ 6 3 _ _ | 5 _ _ _ _ - | 4 _ 6 2 _ _ | 4 _ _ _ _ - | 3 _ 4 5 _ 6 | 7 _ _ 4 _ 2 | 6 _ 5 4 _ 2 | 3 _ _ _ _ - |
  7 _ 5 3' _ 7 | 6 _ _ 4 _ - | 2' _ 6 4 _ 6 | 7 _ _ _ _ 5 | 6 _ 5 3 _ 4 | 4 _ 6 4 _ 3 | 2 _ 4 6 _ 5 | 5 _ _ _ - -`

/**
 * Each note begins on the fourth cell and is held over the bar line to the third cell of the next,
 * six cells in all. That is two beats, about 1.6 seconds at 76 and a full 2 at 60.
 */
const YAWNS = `- - - 5 _ _ | _ _ _ - - - | - - - 4 _ _ | _ _ _ - - -`

/**
 * Has to be spread before a piece's own settings, since later keys win: a beatsPerMinute of 84
 * after the spread replaces the 76 here, while one before it would be lost. Two beats of three
 * cells make the six cells a bar has to fill.
 */
const lullaby = {
  beatsPerMinute: 76,
  beats: 2,
  cells: 3,
  tonic: 64,
  scale: scales.phrygian,
  chords: `1 1 2 2  6 7 2 1  3 4 2 7  6 4 2 5  1 1 2 2`,
}

/** The only clock that still goes. */
const clock: Part[] = [
  { voice: wood, pattern: '1 - - 1? - -', pitch: 560, level: 0.13, pan: 0.5 },
  { voice: wood, pattern: '- - - - - - | - - - - 1? -', pitch: 420, level: 0.13, pan: 0.4 },
]
/**
 * The strings repeat every bar and the bass every two, with its extra 3? halfway through the
 * second.
 */
const ground: Part[] = [
  { voice: strings, pattern: "1+3+2' _ _ _ _ _", octave: -1, level: 0.22, pan: 0.2 },
  { voice: bass, pattern: '1 _ _ _ _ _ | 1 _ _ 3? _ _', octave: -2, level: 0.46 },
]
/**
 * One object shared by all eight choruses, some taking it as it is and others spreading it to
 * change octave, level or pan. Voice, melody and bars are never overridden, so a change to those
 * reaches each piece.
 */
const yawns: Part = { voice: yawningBell, melody: YAWNS, bars: [17, 20], octave: -1, level: 0.5, pan: -0.3 }

/**
 * The cracked bell has the tune first; in the second chorus the organ takes it an octave lower,
 * and the bell drops back to a few stray notes.
 */
const lostWorld = song({
  ...lullaby,
  room: 2.6,
  choruses: [
    [...clock, ...ground, { voice: crackedBell, melody: TUNE, level: 0.6, pan: -0.1 }, yawns],
    [
      ...clock,
      ...ground,
      { voice: brush, pattern: '- - 1? - - 1?', level: 0.1, pan: -0.4 },
      { voice: organ, melody: TUNE, octave: -1, level: 0.3, pan: 0.1 },
      { voice: crackedBell, pattern: '- - - 3? _ _ | - - - - - 2?', level: 0.16, pan: -0.5 },
      yawns,
    ],
  ],
})

/** In the chapel the organ has it, half asleep, with all the room in the world. Then the choir, or what is left of it. */
const church = song({
  ...lullaby,
  room: 4,
  choruses: [
    [
      { voice: organ, pattern: "1+3+2' _ _ _ _ _", octave: -1, level: 0.15, pan: 0.25 },
      { voice: organ, pattern: '1 _ _ _ _ _', octave: -2, level: 0.3 },
      { voice: organ, melody: TUNE, level: 0.3, pan: -0.15 },
      { ...yawns, octave: 0, level: 0.36 },
    ],
    [
      { voice: strings, pattern: "1+3+2' _ _ _ _ _", octave: -1, level: 0.24, pan: 0.2 },
      { voice: organ, pattern: '1 _ _ _ _ _', octave: -2, level: 0.24 },
      { voice: flute, melody: TUNE, level: 0.24, pan: -0.2 },
      { voice: organ, melody: TUNE, octave: 1, level: 0.07, pan: 0.3 },
      { voice: crackedBell, pattern: '1? - - - - - | - - - - - -', octave: -1, level: 0.3, pan: 0.1 },
      { ...yawns, level: 0.4, pan: 0.3 },
    ],
  ],
})

/** Behind the shutters somebody tries again, on tiptoe. Somebody else is just as awake. */
const inner = song({
  ...lullaby,
  beatsPerMinute: 84,
  room: 2,
  choruses: [
    [
      ...clock,
      { voice: pluck, pattern: '1 - 2 3 - 2', octave: -1, level: 0.3, pan: 0.25 },
      { voice: bass, pattern: '1 _ _ _ - -', octave: -2, level: 0.4 },
      { voice: flute, melody: TUNE, level: 0.3, pan: -0.15 },
      yawns,
    ],
    [
      ...clock,
      { voice: strings, pattern: "1+2' _ _ _ _ _", octave: -1, level: 0.16, pan: -0.2 },
      { voice: bass, pattern: '1 _ _ _ - - | 1 _ _ 3? _ -', octave: -2, level: 0.4 },
      { voice: pluck, melody: TUNE, level: 0.95, pan: 0.15 },
      { voice: flute, pattern: '- - - 3? _ _ | - - - - - -', level: 0.12, pan: -0.4 },
      yawns,
    ],
  ],
})

/** In, and out. */
const asleep = (octave: number, pan: number): Part[] => [
  { voice: slidingReed, pattern: '1 _ _ - - - | - - - 1 _ _', octave, level: 0.2, pan },
  { voice: brush, pattern: '- - - 1? - - | - - - - - 1?', level: 0.1, pan },
]

/** The first one in the old town has made it. One hears that. And it is catching. */
const snoring = song({
  ...lullaby,
  beatsPerMinute: 60,
  room: 3,
  choruses: [
    [
      ...asleep(-2, -0.3),
      { voice: strings, pattern: "1+3+2' _ _ _ _ _", octave: -1, level: 0.24, pan: 0.2 },
      { voice: crackedBell, melody: TUNE, octave: -1, level: 0.44, pan: 0.1 },
      { ...yawns, level: 0.36 },
    ],
    [
      ...asleep(-2, -0.3),
      { voice: slidingReed, pattern: '- - 1? _ _ _ | _ - - - - -', octave: -1, level: 0.08, pan: 0.45 },
      { voice: organ, pattern: "1+2' _ _ _ _ _", octave: -1, level: 0.12, pan: 0.2 },
      { voice: flute, melody: TUNE, level: 0.22, pan: -0.1 },
      { voice: crackedBell, pattern: '- - - 3? _ _ | - - - - - -', level: 0.14, pan: 0.35 },
      { ...yawns, level: 0.36, pan: 0.3 },
    ],
  ],
})

/**
 * A chorus is twenty bars, or 40 beats, in each of them: about 32 seconds for the first two, 29
 * for the third at 84 and 40 for the last at 60.
 */
export const songs = {
  lost_world: lostWorld,
  lost_world_church: church,
  lost_world_inner: inner,
  lost_world_degenerate: snoring,
}
