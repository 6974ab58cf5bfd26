import { expect, test } from 'vitest'
import { makeEffect } from './effects.ts'
import { MUSIC_RATE, play } from './kit/band.ts'
import { EFFECT_RATE } from './kit/effect.ts'
import { Filter } from './kit/filter.ts'
import { song as checked, notesOf, type Song, scales } from './kit/score.ts'
import { bell, pluck } from './kit/voices.ts'
import { music, songOf } from './songs.ts'

const song: Song = {
  beatsPerMinute: 120,
  beats: 2,
  cells: 2,
  tonic: 60,
  scale: scales.major,
  chords: '1 6*',
  choruses: [[{ voice: pluck, melody: "5 _ b3'/6, - | - 2+4 _ _", level: 1 }]],
  room: 1,
}

test('a score is read as written: held, shared and joint notes, steps of chords', () => {
  const written = (part: object) =>
    notesOf({ ...song, choruses: [[{ voice: pluck, level: 1, ...part }]] }).map(note => [
      note.at,
      note.beats,
      note.midi,
    ])
  expect(written({ melody: "5 _ b3'/6, - | - 2+4 _ _" })).toEqual([
    [0, 1, 67],
    [1, 0.25, 75],
    [1.25, 0.25, 57],
    [2.5, 1.5, 62],
    [2.5, 1.5, 65],
  ])
  // The second chord lies below the tonic, with a raised third.
  expect(written({ pattern: '1 2 - 3' }).map(note => note[2])).toEqual([60, 64, 67, 57, 61, 64])
  expect(written({ pattern: '1 - - -', fills: { 2: '- - 1/1 -' } }).map(note => note[0])).toEqual([
    0, 3, 3.25,
  ])
  expect(written({ fills: { 2: '- - - 1' } }).map(note => note[0])).toEqual([3.5])
  expect(() => written({ melody: '5 6 3' })).toThrow('has not 4 cells')
  expect(() => written({ melody: '5 6 x 3' })).toThrow('"5 6 x 3" has a note that is none: x')
})

test('each chorus may have chords of its own, of the same length', () => {
  const roots = { voice: pluck, pattern: '1 _ _ _', level: 1 }
  const inTwo = { ...song, choruses: [[roots], [roots]] }
  const midi = (chords: Song['chords']) => notesOf({ ...inTwo, chords }).map(note => note.midi)
  expect(midi('1 4')).toEqual([60, 65, 60, 65])
  expect(midi(['1 4', '5 1'])).toEqual([60, 65, 55, 60])
  expect(() => checked({ ...inTwo, chords: ['1 4', '5'] })).toThrow('choruses of 2 and 1 bars')
})

/** Here the story is told to the end, twice. */
const lastNotes = ['boss_irin_p3, bar 20: a 1', 'boss_irin_p3, bar 40: a 1']

test('no melody sings the 1 but the last, and none rubs against its chord', async () => {
  const faults: string[] = []
  for (const name of music) {
    const tune = await songOf(name)
    const notes = notesOf(tune)
    const chords = notes.filter(
      note => note.part.pattern && !note.part.pitch && note.part.voice.name !== 'brush',
    )
    for (const note of notes.filter(({ part }) => part.melody)) {
      const bar = Math.floor(note.at / tune.beats) + 1
      if ((note.midi - tune.tonic) % 12 === 0) faults.push(`${name}, bar ${bar}: a 1`)
      const below = chords.find(
        other =>
          note.beats >= 0.5 &&
          (note.midi - other.midi + 120) % 12 === 1 &&
          other.at < note.at + note.beats - 0.01 &&
          note.at < other.at + other.beats - 0.01,
      )
      if (below && below.part.voice.name !== 'drum')
        faults.push(`${name}, bar ${bar}: a half-tone over its chord`)
    }
  }
  expect([...new Set(faults)].sort()).toEqual(lastNotes)
})

test('what rings over the end of a loop is heard at its start', () => {
  const late = { voice: bell, melody: '- - - - | - - - 5', level: 1 }
  const [left] = play({ ...song, choruses: [[late]] }, 'late')
  const strength = (from: number) =>
    Math.hypot(...left.subarray(from * MUSIC_RATE, (from + 0.05) * MUSIC_RATE))
  expect(strength(0)).toBeGreaterThan(strength(1.6) * 2)
  expect(Math.abs(left[0]! - left.at(-1)!)).toBeLessThan(0.05)
})

test.each([
  'fs_grass1',
  'glass_mon_onhit',
  'Ice2',
  'Thunder12',
  'electron_bullet',
  'heart_dash1',
  'coin',
  'bell',
])('the effect %s is strong enough, neither shrill nor cut off', name => {
  const samples = makeEffect(name)
  const filters = [new Filter('high', EFFECT_RATE, 6000), new Filter('high', EFFECT_RATE, 6000)]
  const shrill = samples.map(value => filters.reduce((rest, filter) => filter.step(rest), value))
  expect(Math.hypot(...shrill) / Math.hypot(...samples)).toBeLessThan(0.1)
  const peak = samples.reduce((most, value) => Math.max(most, Math.abs(value)), 0)
  expect(peak).toBeGreaterThan(0.05)
  expect(peak).toBeLessThan(0.95)
  expect(Math.abs(samples.at(-1)!)).toBeLessThan(0.01)
})
