/**
 * Files that are played in a loop run on for half a second after its end, with its start once more. The jump back then
 * lies in the middle of what was encoded, where both sides are alike.
 */
const OVERLAP = 0.5

/** Where playback turns back, in seconds. */
export interface Loop {
  start: number
  length: number
}

export const loopOf = (seconds: number): Loop => ({ start: OVERLAP / 2, length: seconds })

/** One side of a loop as its file holds it: with the overlap, and a soft start that is heard only once. */
export function withOverlap(side: Float32Array, rate: number): Float32Array {
  const extra = Math.round(OVERLAP * rate)
  const file = new Float32Array(side.length + extra)
  file.set(side)
  file.set(side.subarray(0, extra), side.length)
  const fade = rate * 0.03
  for (let i = 0; i < fade; i++) file[i]! *= i / fade
  return file
}
