/*
 * Sorts the given array in place with a bottom-up merge sort over indices: each height is read
 * once, runs of 1, 2, 4 and so on are merged in pairs, and the bodies move only at the end. The
 * buffers are shared by all calls.
 */
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'

let heights = new Float64Array(256)
let order = new Int32Array(256)
let merged = new Int32Array(256)
const unsorted: Game_CharacterBase[] = []

/** The lowest body on the map first; bodies at one height keep their order. Merges runs, and leaves no garbage. */
export function sortLowestFirst(bodies: Game_CharacterBase[]): void {
  const count = bodies.length
  makeRoom(count)
  for (let i = 0; i < count; i++) {
    unsorted[i] = bodies[i]!
    heights[i] = bodies[i]!._py
    order[i] = i
  }
  for (let run = 1; run < count; run *= 2) {
    // With 5 bodies and runs of 2, the last start is 4: middle and end are both cut to 5, so the
    // odd one is merely copied.
    for (let start = 0; start < count; start += 2 * run)
      merge(start, Math.min(start + run, count), Math.min(start + 2 * run, count))
    const last = order
    order = merged
    merged = last
  }
  for (let i = 0; i < count; i++) bodies[i] = unsorted[order[i]!]!
}

function merge(start: number, middle: number, end: number): void {
  let left = start
  let right = middle
  for (let i = start; i < end; i++) {
    // On equal heights the left run goes first, which keeps the order stable.
    const takeLeft = left < middle && (right === end || heights[order[left]!]! >= heights[order[right]!]!)
    merged[i] = takeLeft ? order[left++]! : order[right++]!
  }
}

function makeRoom(count: number): void {
  // Old contents needn't be kept: the caller fills the buffers afterwards.
  if (count <= heights.length) return
  heights = new Float64Array(2 * count)
  order = new Int32Array(2 * count)
  merged = new Int32Array(2 * count)
}
