import type { Hull } from './Hull.ts'

const merged: Hull[] = []

/** The lowest on the map first; hulls at one height keep their order. Merges runs and leaves no garbage. */
export function sortLowestFirst(hulls: Hull[]): void {
  const count = hulls.length
  for (let run = 1; run < count; run *= 2) {
    for (let start = 0; start < count; start += 2 * run)
      merge(hulls, start, Math.min(start + run, count), Math.min(start + 2 * run, count))
    for (let i = 0; i < count; i++) hulls[i] = merged[i]!
  }
}

function merge(hulls: Hull[], start: number, middle: number, end: number): void {
  let left = start
  let right = middle
  for (let i = start; i < end; i++)
    merged[i] =
      left < middle && (right === end || hulls[left]!.py >= hulls[right]!.py)
        ? hulls[left++]!
        : hulls[right++]!
}
