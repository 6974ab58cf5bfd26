import { type Chance, chanceOf } from './kit/chance.ts'
import { wood } from './kit/drums.ts'
import { EFFECT_RATE, jingle, louder, noise, tone } from './kit/effect.ts'
import { Filter, filtered } from './kit/filter.ts'

export const BACKGROUND_SECONDS = 10
const LENGTH = BACKGROUND_SECONDS * EFFECT_RATE

const TURN = 2 * Math.PI

type Loop = Float32Array

/** Rises and falls `times` in the loop, an even number of times, so that its end meets its start. */
const swell = (index: number, times: number, depth: number, from = 0): number =>
  1 - depth + depth * (0.5 + 0.5 * Math.sin(TURN * ((times * index) / LENGTH + from)))

/** Noise whose filter has already run through the whole turn: no seam. */
function air(chance: Chance, band: (index: number) => number, quality: number): Loop {
  const raw = Float32Array.from({ length: LENGTH }, () => chance() * 2 - 1)
  const filter = new Filter('band', EFFECT_RATE, band(0), quality)
  const out = new Float32Array(LENGTH)
  for (let i = -EFFECT_RATE; i < LENGTH; i++) {
    const at = (i + LENGTH) % LENGTH
    if (i % 32 === 0) filter.tune(band(at))
    out[at] = filter.step(raw[at]!)
  }
  return out
}

function scatter(loop: Loop, seconds: number, sound: Float32Array): void {
  const from = Math.round(seconds * EFFECT_RATE)
  for (let i = 0; i < sound.length; i++) loop[(from + i) % LENGTH]! += sound[i]!
}

const BACKGROUNDS: Record<string, (chance: Chance) => Loop> = {
  crickets(chance) {
    const loop = air(chance, () => 1500, 0.6).map((value, index) => value * 0.05 * swell(index, 1, 0.5))
    for (const { tempo, hertz, level, from } of [
      { tempo: 10 / 12, hertz: 3250, level: 0.1, from: 0.1 },
      { tempo: 1.25, hertz: 2900, level: 0.07, from: 0.6 },
      { tempo: 2, hertz: 3600, level: 0.04, from: 1.1 },
    ]) {
      for (let at = from; at < BACKGROUND_SECONDS + from - 0.01; at += tempo) {
        for (let chirp = 0; chirp < 4; chirp++) {
          const sound = tone({ from: hertz, seconds: 0.035, attack: 0.012, fade: 1, dull: 6000, level })
          scatter(loop, (at + chirp * 0.045) % BACKGROUND_SECONDS, sound)
        }
      }
    }
    return loop
  },
  drip(chance) {
    const loop = air(chance, () => 220, 0.7).map((value, index) => value * 0.12 * swell(index, 2, 0.4))
    for (let drop = 0; drop < 9; drop++) {
      const at = BACKGROUND_SECONDS * ((drop + 0.7 * chance()) / 9)
      const pitch = 900 + 900 * chance()
      const sound = tone({
        from: pitch,
        to: pitch * 1.5,
        seconds: 0.06,
        fade: 1.5,
        level: 0.2 + 0.2 * chance(),
      })
      for (let echo = 0; echo < 5; echo++) scatter(loop, at + echo * 0.17, louder(sound, 0.45 ** echo))
    }
    return loop
  },
  wind(chance) {
    const low = air(chance, index => 380 + 260 * swell(index, 2, 1), 1.6)
    const high = air(chance, index => 800 + 500 * swell(index, 3, 1, 0.3), 3)
    return low.map(
      (value, index) => value * swell(index, 2, 0.7) + high[index]! * 0.5 * swell(index, 3, 0.9, 0.3),
    )
  },
  bubbles(chance) {
    const loop = air(chance, () => 260, 0.8).map((value, index) => value * 0.2 * swell(index, 2, 0.5))
    for (let count = 0; count < 46; count++) {
      const pitch = 240 + 420 * chance()
      const sound = tone({
        from: pitch,
        to: pitch * 1.9,
        seconds: 0.05 + 0.05 * chance(),
        fade: 1,
        level: 0.12 * chance() + 0.04,
      })
      scatter(loop, BACKGROUND_SECONDS * chance(), sound)
    }
    return loop
  },
  hum(chance) {
    const loop = air(chance, () => 500, 0.8).map((value, index) => value * 0.06 * swell(index, 2, 0.5))
    for (const [hertz, level] of [
      [50, 0.2],
      [100, 0.16],
      [150.1, 0.05],
      [200.2, 0.05],
    ] as const) {
      for (let i = 0; i < LENGTH; i++) loop[i]! += level * Math.sin((TURN * hertz * i) / EFFECT_RATE)
    }
    for (const at of [2.3, 6.1, 6.4])
      scatter(loop, at, louder(jingle(chance, wood, '1', { tonic: 900 }), 0.05))
    scatter(loop, 4.5, noise({ chance, from: 900, seconds: 0.9, attack: 0.4, fade: 1, level: 0.04 }))
    return loop
  },
}

/** All are equally loud and stay under the music. */
export function makeBackground(name: string): Loop {
  const make = BACKGROUNDS[name]
  if (!make) throw new Error(`No recipe for the background sound "${name}"`)
  const bright = make(chanceOf(name))
  const dull = new Filter('low', EFFECT_RATE, 4200)
  for (const value of bright.subarray(-EFFECT_RATE)) dull.step(value)
  const loop = filtered(bright, dull)
  const strength = Math.sqrt(loop.reduce((sum, value) => sum + value * value, 0) / LENGTH)
  return loop.map(value => 0.9 * Math.tanh((value * 0.07) / strength / 0.9))
}
