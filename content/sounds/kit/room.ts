import { Filter } from './filter.ts'

const COMBS = [0.0297, 0.0371, 0.0411, 0.0437, 0.0311, 0.0353, 0.0397, 0.0453]
const PASSES = [0.005, 0.0017]

/** The sound of a room around `samples`, without the sounds themselves. `seconds`: how long it takes to fall still. */
function tail(samples: Float32Array, rate: number, seconds: number, spread: number): Float32Array {
  const out = new Float32Array(samples.length)
  const combs = COMBS.filter((_, index) => index % 2 === spread).map(delay => ({
    line: new Float32Array(Math.round(delay * rate)),
    back: 0.001 ** (delay / seconds),
    damp: new Filter('low', rate, 3200, 0.6),
  }))
  const passes = PASSES.map(delay => new Float32Array(Math.round(delay * (1 + spread * 0.07) * rate)))
  for (let i = 0; i < samples.length; i++) {
    let sum = 0
    for (const { line, back, damp } of combs) {
      const at = i % line.length
      const value = line[at]!
      line[at] = samples[i]! + damp.step(value) * back
      sum += value
    }
    sum *= 0.25
    for (const line of passes) {
      const at = i % line.length
      const value = line[at]!
      const fed = sum + value * 0.5
      line[at] = fed
      sum = value - fed * 0.5
    }
    out[i] = sum
  }
  return out
}

/** For a single sound: it gets longer by its echo. */
export function inRoom(samples: Float32Array, rate: number, seconds: number, share: number): Float32Array {
  const long = new Float32Array(samples.length + Math.ceil(seconds * 0.8 * rate))
  long.set(samples)
  const room = tail(long, rate, seconds, 0)
  return long.map((value, index) => value + room[index]! * share)
}

/** For a loop: what rings on at its end is heard at its start. Answers the left and the right side. */
export function aroundLoop(
  samples: Float32Array,
  rate: number,
  seconds: number,
): [Float32Array, Float32Array] {
  const lead = Math.min(samples.length, Math.ceil(seconds * 1.5 * rate))
  const wrapped = new Float32Array(lead + samples.length)
  wrapped.set(samples.subarray(samples.length - lead))
  wrapped.set(samples, lead)
  return [tail(wrapped, rate, seconds, 0).subarray(lead), tail(wrapped, rate, seconds, 1).subarray(lead)]
}
