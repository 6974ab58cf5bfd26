import type { Chance } from './chance.ts'
import { Filter } from './filter.ts'

export interface Note {
  frequency: number
  /** How long it is held; the sound may ring on. */
  seconds: number
  /** 0 to 1. Louder notes are brighter, too. */
  force: number
  chance: Chance
  rate: number
}

export type Voice = (note: Note) => Float32Array

export const TURN = 2 * Math.PI

/** Fills the held time and its release with `wave(time, index)`, between a soft start and a soft end. */
function held(
  note: Note,
  attack: number,
  release: number,
  wave: (time: number, index: number) => number,
): Float32Array {
  const { rate, seconds, force } = note
  const samples = new Float32Array(Math.ceil((seconds + release) * rate))
  for (let i = 0; i < samples.length; i++) {
    const time = i / rate
    const start = Math.min(1, time / attack)
    const end = time < seconds ? 1 : 1 - (time - seconds) / release
    samples[i] = wave(time, i) * start * end * end * force
  }
  return samples
}

/** A struck or plucked sound rings until it has died away; `decay` is the time to a thousandth. */
export function struck(
  note: Note,
  decay: number,
  wave: (time: number, index: number) => number,
  attack = 0.002,
): Float32Array {
  const { rate, force } = note
  const samples = new Float32Array(Math.ceil(decay * rate))
  for (let i = 0; i < samples.length; i++) {
    const time = i / rate
    const fade = 1 - time / decay
    samples[i] = wave(time, i) * Math.exp((-6.9 * time) / decay) * fade * Math.min(1, time / attack) * force
  }
  return samples
}

/** Rounds the corner of a saw or a pulse, so that high notes don't whistle. */
function corner(phase: number, step: number): number {
  if (phase < step) {
    const x = phase / step
    return x + x - x * x - 1
  }
  if (phase > 1 - step) {
    const x = (phase - 1) / step
    return x * x + x + x + 1
  }
  return 0
}

const saw = (phase: number, step: number): number => 2 * phase - 1 - corner(phase, step)

function pulse(phase: number, step: number, width: number): number {
  const shifted = (phase + 1 - width) % 1
  return (phase < width ? 1 : -1) + corner(phase, step) - corner(shifted, step) - (2 * width - 1)
}

const triangle = (phase: number): number => 4 * Math.abs(((phase + 0.75) % 1) - 0.5) - 1

/** Widens slowly into a note: no vibrato at its start. */
const waver = (time: number, hertz: number, depth: number): number =>
  depth * Math.min(1, Math.max(0, time - 0.15) * 4) * Math.sin(TURN * hertz * time)

/** A burst of noise that runs round in a tuned delay. */
export const pluck: Voice = note => {
  const { rate, frequency, force, chance } = note
  const decay = Math.min(2.2, 0.5 + 330 / frequency)
  const length = Math.max(2, Math.floor(rate / frequency - 0.5))
  const share = rate / frequency - 0.5 - length
  // An all-pass carries the fraction of a sample, so that high notes are in tune.
  const fine = (1 - share) / (1 + share)
  const line = new Float32Array(length)
  const soften = new Filter('low', rate, Math.min(5000, frequency * (3 + 5 * force)))
  let mean = 0
  for (let i = 0; i < length * 2; i++) line[i % length] = soften.step(chance() * 2 - 1)
  for (const value of line) mean += value / length
  for (let i = 0; i < length; i++) line[i] = line[i]! - mean
  const loss = 0.001 ** (1 / (frequency * decay * 1.3))
  const samples = new Float32Array(Math.ceil(decay * rate))
  let last = 0
  let passIn = 0
  let passOut = 0
  for (let i = 0; i < samples.length; i++) {
    const at = i % length
    const value = line[at]!
    const average = ((value + last) / 2) * loss
    last = value
    passOut = fine * (average - passOut) + passIn
    passIn = average
    line[at] = passOut
    const hold = i / rate < note.seconds ? 1 : Math.exp(-(i / rate - note.seconds) * 7)
    samples[i] = value * force * 1.6 * hold * Math.min(1, i / 40, (samples.length - i) / 400)
  }
  return samples
}

/** Two sines, the upper one bending the lower: 1 to 3.5. */
export const bell: Voice = note => {
  const { frequency, force } = note
  const index = (0.7 + 1.3 * force) * Math.min(1, 700 / frequency)
  return struck(note, Math.min(3.2, 1.2 + 600 / frequency), time => {
    const bend = index * Math.exp(-time * 3.2) * Math.sin(TURN * frequency * 3.5 * time)
    const under = 0.25 * Math.exp(-time * 1.5) * Math.sin(TURN * frequency * 0.5 * time)
    return 0.7 * Math.sin(TURN * frequency * time + bend) + under
  })
}

/** The same bell over moving water: its pitch sways by a few cents. */
export const waveringBell: Voice = note => {
  const { frequency, force, chance } = note
  const from = chance() * TURN
  const index = (0.4 + 0.9 * force) * Math.min(1, 600 / frequency)
  return struck(note, 3.4, time => {
    const sway = 0.9 * Math.sin(TURN * 0.8 * time + from) * Math.min(1, time)
    const bend = index * Math.exp(-time * 2.6) * Math.sin(TURN * frequency * 3.5 * time)
    return 0.75 * Math.sin(TURN * frequency * time + bend + sway) * (1 + 0.15 * Math.sin(TURN * 3.1 * time))
  })
}

/** It has a crack: two pitches a quarter of a half-tone apart beat against each other. */
export const crackedBell: Voice = note => {
  const { frequency, force } = note
  const index = (0.5 + force) * Math.min(1, 650 / frequency)
  return struck(note, Math.min(3, 1.2 + 500 / frequency), time => {
    const bend = index * Math.exp(-time * 3) * Math.sin(TURN * frequency * 3.5 * time)
    const crack = 0.45 * Math.sin(TURN * frequency * 2 ** (25 / 1200) * time + bend)
    return 0.55 * Math.sin(TURN * frequency * time + bend) + crack
  })
}

/** A bell that yawns: it opens slowly, and falls a third. */
export const yawningBell: Voice = note => {
  const { rate, frequency, seconds } = note
  const third = 2 ** (-4 / 12)
  let phase = 0
  return struck(
    note,
    seconds + 1.6,
    time => {
      const fallen = Math.min(1, Math.max(0, time / seconds - 0.3) / 0.7)
      phase += (frequency * (1 + (third - 1) * fallen * fallen * (3 - 2 * fallen))) / rate
      const open = 0.9 * Math.sin(Math.PI * Math.min(1, time / seconds))
      return 0.75 * Math.sin(TURN * phase + open * Math.sin(TURN * phase * 2))
    },
    0.12,
  )
}

/** A triangle with a twentieth of breath. */
export const flute: Voice = note => {
  const { rate, frequency, chance } = note
  const breath = new Filter('band', rate, frequency * 2, 1.5)
  const mellow = new Filter('low', rate, Math.min(5200, frequency * 5))
  let phase = 0
  return held(note, 0.05, 0.12, time => {
    phase = (phase + (frequency * (1 + waver(time, 5, 0.004))) / rate) % 1
    return mellow.step(0.8 * triangle(phase) + 0.05 * 4 * breath.step(chance() * 2 - 1))
  })
}

/** A narrow pulse behind a low-pass at 2.4 kHz. It comes from `below`, a share of its pitch, so quickly. */
const reedFrom =
  (below: number, haste: number): Voice =>
  note => {
    const { rate, frequency, force } = note
    const mouth = new Filter('low', rate, 1300 + 1100 * force)
    let phase = 0
    return held(note, 0.025, 0.09, time => {
      const scoop = 1 - below * Math.exp(-time * haste)
      const step = (frequency * scoop * (1 + waver(time, 5.4, 0.005))) / rate
      phase = (phase + step) % 1
      return 0.55 * mouth.step(pulse(phase, step, 0.25)) * (0.75 + 0.25 * Math.exp(-time * 5))
    })
  }

export const reed = reedFrom(0.012, 30)
/** Takes its time to get up to each note. */
export const slidingReed = reedFrom(0.13, 17)

/** Three saws six cents apart that come in like a breath. */
export const strings: Voice = note => {
  const { rate, frequency, chance } = note
  const bow = new Filter('low', rate, 900)
  const steps = [-6, 0, 6].map(cents => (frequency * 2 ** (cents / 1200)) / rate)
  const phases = steps.map(() => chance())
  return held(note, 0.3, 0.6, () => {
    let sum = 0
    for (let i = 0; i < 3; i++) {
      phases[i] = (phases[i]! + steps[i]!) % 1
      sum += saw(phases[i]!, steps[i]!)
    }
    return 0.3 * bow.step(sum)
  })
}

/** Short saws with their octave: quills on strings, as loud as they are. */
export const harpsichord: Voice = note => {
  const { rate, frequency, force } = note
  const lid = new Filter('low', rate, Math.min(4200, frequency * 7))
  const step = frequency / rate
  let phase = 0
  return struck(note, Math.min(1.1, 0.35 + 150 / frequency), time => {
    phase = (phase + step) % 1
    const octave = 0.4 * saw((phase * 2) % 1, step * 2)
    const quill = Math.exp(-time * 60) * 0.3 * force
    const held = time < note.seconds ? 1 : Math.exp(-(time - note.seconds) * 14)
    return 0.5 * lid.step(saw(phase, step) * (1 + quill) + octave) * held
  })
}

/** A sine and its octave, plucked with a thumb. */
export const bass: Voice = note => {
  const { frequency } = note
  return held(note, 0.008, 0.14, time => {
    const first = Math.sin(TURN * frequency * time)
    const octave = Math.sin(TURN * frequency * 2 * time) * Math.exp(-time * 3)
    const touch = Math.sin(TURN * frequency * 3 * time) * Math.exp(-time * 14)
    return (0.7 * first + 0.35 * octave + 0.2 * touch) * (0.35 + 0.65 * Math.exp(-time * 2.2))
  })
}

/** Five sines, like five pipes. */
export const organ: Voice = note => {
  const pipes = [0.5, 1, 2, 3, 4].map((ratio, index) => ({
    ratio,
    level: [0.3, 0.5, 0.28, 0.14, 0.08][index]!,
  }))
  return held(note, 0.04, 0.18, time => {
    let sum = 0
    for (const { ratio, level } of pipes) sum += level * Math.sin(TURN * note.frequency * ratio * time)
    return 0.6 * sum * (1 + 0.06 * Math.sin(TURN * 6 * time))
  })
}
