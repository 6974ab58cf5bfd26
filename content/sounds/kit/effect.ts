import type { Chance } from './chance.ts'
import { Filter, type FilterKind } from './filter.ts'
import { inRoom } from './room.ts'
import type { Voice } from './voices.ts'

export const EFFECT_RATE = 22050

/** Makes one effect. `pitch` is 1, or up to 6 % off for the members of a numbered family; `member` counts from 1. */
export type Recipe = (make: { chance: Chance; pitch: number; member: number }) => Float32Array

const TURN = 2 * Math.PI

/** From one value to the other as the ear hears it: by equal ratios. */
const slide = (from: number, to: number, share: number): number => from * (to / from) ** share

interface Shape {
  seconds: number
  level?: number
  attack?: number
  /** 1 fades evenly, 2 and more drop at once and trail off. */
  fade?: number
}

function shaped({ seconds, level = 1, attack = 0.003, fade = 2 }: Shape, wave: (share: number) => number) {
  const samples = new Float32Array(Math.ceil(seconds * EFFECT_RATE))
  for (let i = 0; i < samples.length; i++) {
    const share = i / samples.length
    samples[i] = wave(share) * level * Math.min(1, i / EFFECT_RATE / attack) * (1 - share) ** fade
  }
  return samples
}

export type Wave = 'sine' | 'triangle' | 'saw' | 'pulse'

const WAVES: Record<Wave, (phase: number) => number> = {
  sine: phase => Math.sin(TURN * phase),
  triangle: phase => 4 * Math.abs(((phase + 0.75) % 1) - 0.5) - 1,
  saw: phase => 2 * phase - 1,
  pulse: phase => (phase < 0.25 ? 1.2 : -0.4),
}

export interface ToneOptions extends Shape {
  wave?: Wave
  from: number
  to?: number
  /** Low-pass in Hz. */
  dull?: number
  /** Half-tones up and down, and how often in a second. */
  waver?: [number, number]
}

export function tone({
  wave = 'sine',
  from,
  to = from,
  dull = 4500,
  waver,
  ...shape
}: ToneOptions): Float32Array {
  const filter = new Filter('low', EFFECT_RATE, dull)
  let phase = 0
  return shaped(shape, share => {
    const bend = waver ? 2 ** ((waver[0] * Math.sin(TURN * waver[1] * share * shape.seconds)) / 12) : 1
    phase = (phase + (slide(from, to, share) * bend) / EFFECT_RATE) % 1
    return filter.step(WAVES[wave](phase))
  })
}

export interface NoiseOptions extends Shape {
  chance: Chance
  kind?: FilterKind
  from: number
  to?: number
  quality?: number
}

export function noise({
  chance,
  kind = 'band',
  from,
  to = from,
  quality = 1,
  ...shape
}: NoiseOptions): Float32Array {
  const filter = new Filter(kind, EFFECT_RATE, from, quality)
  let count = 0
  return shaped(shape, share => {
    if (from !== to && count++ % 16 === 0) filter.tune(slide(from, to, share))
    return 1.6 * filter.step(chance() * 2 - 1)
  })
}

/** Layers over each other, each after its own wait in seconds. */
export function layers(...entries: (Float32Array | [number, Float32Array])[]): Float32Array {
  const placed = entries.map(entry =>
    Array.isArray(entry)
      ? { at: Math.round(entry[0] * EFFECT_RATE), samples: entry[1] }
      : { at: 0, samples: entry },
  )
  const sum = new Float32Array(Math.max(...placed.map(({ at, samples }) => at + samples.length)))
  for (const { at, samples } of placed) {
    for (let i = 0; i < samples.length; i++) sum[at + i]! += samples[i]!
  }
  return sum
}

/** As if a mouth opened from one formant to the other and closed again. */
export function throughMouth(samples: Float32Array, closed: number, open: number): Float32Array {
  const filter = new Filter('band', EFFECT_RATE, closed, 4)
  return samples.map((value, index) => {
    if (index % 16 === 0) filter.tune(slide(closed, open, Math.sin((Math.PI * index) / samples.length)))
    return filter.step(value)
  })
}

export const louder = (samples: Float32Array, level: number): Float32Array =>
  samples.map(value => value * level)

export const echoing = (samples: Float32Array, seconds: number, share: number): Float32Array =>
  inRoom(samples, EFFECT_RATE, seconds, share)

const MAJOR = [0, 2, 4, 5, 7, 9, 11]

/** Half-tones over the tonic of a degree as tunes write it: "5", "b3", "1'". */
function halfTones(degree: string): number {
  const match = /^(b?)(\d)('*)$/.exec(degree)!
  return MAJOR[(Number(match[2]) - 1) % 7]! - (match[1] ? 1 : 0) + 12 * match[3]!.length
}

/** Notes of a voice, one after the other: "5 6 3 5". */
export function jingle(
  chance: Chance,
  voice: Voice,
  degrees: string,
  { tonic = 349.2, gap = 0.1, hold = 0, force = 0.8 } = {},
): Float32Array {
  return layers(
    ...degrees.split(' ').map((degree, index): [number, Float32Array] => [
      index * gap,
      voice({
        frequency: tonic * 2 ** (halfTones(degree) / 12),
        seconds: hold || gap,
        force,
        chance,
        rate: EFFECT_RATE,
      }),
    ]),
  )
}

/** Of a blow that lands, in its loudest fifth of a second. */
const STRENGTH = 0.075

/** Dulls what would be shrill and gives the sound its level, in decibels, as a small loudspeaker plays it. */
export function finished(samples: Float32Array, level: number): Float32Array {
  const first = new Filter('low', EFFECT_RATE, 4500)
  const second = new Filter('high', EFFECT_RATE, 45)
  const speaker = new Filter('high', EFFECT_RATE, 180)
  const out = samples.map(value => second.step(first.step(value)))
  const heard = out.map(value => speaker.step(value))
  const span = Math.round(EFFECT_RATE / 5)
  let power = 0
  let loudest = 0
  heard.forEach((value, index) => {
    power += value * value - (index >= span ? heard[index - span]! ** 2 : 0)
    loudest = Math.max(loudest, power / span)
  })
  const gain = (STRENGTH * 10 ** (level / 20)) / Math.sqrt(loudest)
  const end = Math.min(out.length, EFFECT_RATE * 0.01)
  return out.map(
    (value, index) => 0.9 * Math.tanh((value * gain) / 0.9) * Math.min(1, (out.length - 1 - index) / end),
  )
}
