import { chanceOf } from './chance.ts'
import { Filter } from './filter.ts'
import { aroundLoop } from './room.ts'
import { notesOf, type Song, secondsOf } from './score.ts'
import type { Note, Voice } from './voices.ts'

export const MUSIC_RATE = 44100

const hertz = (midi: number): number => 440 * 2 ** ((midi - 69) / 12)

/** Each note is played twice; after that one of the two takes sounds again. */
function takes(): (voice: Voice, note: Note) => Float32Array {
  const kept = new Map<Voice, Map<string, Float32Array>>()
  return (voice, note) => {
    const turn = Math.floor(note.chance() * 2)
    const key = [note.frequency, note.seconds.toFixed(2), note.force, turn].join()
    const own = kept.get(voice) ?? new Map<string, Float32Array>()
    kept.set(voice, own)
    const samples = own.get(key) ?? voice(note)
    own.set(key, samples)
    return samples
  }
}

/** Strength of the music of a place, as a small loudspeaker plays it. */
const LOUDNESS = 0.035
const PEAK = 0.85

/** Plays a song into one turn of its loop: what rings over the end sounds on at the start. */
export function play(song: Song, name: string): [Float32Array, Float32Array] {
  const length = Math.round(secondsOf(song) * MUSIC_RATE)
  const left = new Float32Array(length)
  const right = new Float32Array(length)
  const dry = new Float32Array(length)
  const chance = chanceOf(name)
  const take = takes()
  const swing = song.cells === 2 ? (song.swing ?? 0.5) : 0.5
  const swung = (beat: number): number => {
    const part = beat % 1
    return beat - part + (part < 0.5 ? part * 2 * swing : swing + (part - 0.5) * 2 * (1 - swing))
  }
  for (const note of notesOf(song)) {
    const { part } = note
    const from = (swung(note.at) * 60) / song.beatsPerMinute
    const until = (swung(note.at + note.beats) * 60) / song.beatsPerMinute
    const force = Math.min(1, note.force * (0.72 + 0.1 * chance()))
    const colour = Math.round(force * 8) / 8
    const samples = take(part.voice, {
      frequency: part.pitch ?? hertz(note.midi),
      seconds: (until - from) * 0.94,
      force: colour,
      chance,
      rate: MUSIC_RATE,
    })
    // Nobody in a band is a clock.
    const start = Math.round((from + 0.009 * chance()) * MUSIC_RATE)
    const angle = (((part.pan ?? 0) + 1) * Math.PI) / 4
    const level = (part.level * force) / colour
    const toLeft = Math.cos(angle) * level
    const toRight = Math.sin(angle) * level
    for (let i = 0; i < samples.length; i++) {
      const at = (start + i) % length
      const value = samples[i]!
      left[at]! += value * toLeft
      right[at]! += value * toRight
      dry[at]! += value * level
    }
  }
  const [roomLeft, roomRight] = aroundLoop(dry, MUSIC_RATE, song.room)
  for (let i = 0; i < length; i++) {
    left[i]! += roomLeft[i]! * 0.16
    right[i]! += roomRight[i]! * 0.16
  }
  finish([left, right], song.level ?? 0)
  return [left, right]
}

/** Takes off what is shrill and what only shakes the cone, then gives the loop its level, in decibels. */
function finish(sides: Float32Array[], level: number): void {
  let power = 0
  for (const side of sides) {
    const low = new Filter('low', MUSIC_RATE, 7500)
    const high = new Filter('high', MUSIC_RATE, 35)
    const speaker = new Filter('high', MUSIC_RATE, 180)
    // One run-up through the end of the loop settles the filters for its start.
    for (let i = side.length - MUSIC_RATE; i < side.length; i++) speaker.step(low.step(high.step(side[i]!)))
    for (let i = 0; i < side.length; i++) {
      side[i] = low.step(high.step(side[i]!))
      power += speaker.step(side[i]!) ** 2 / side.length / sides.length
    }
  }
  const gain = (LOUDNESS * 10 ** (level / 20)) / Math.sqrt(power)
  for (const side of sides) {
    for (let i = 0; i < side.length; i++) side[i] = PEAK * Math.tanh((side[i]! * gain) / PEAK)
  }
}
