import type { Command } from '../records.ts'

const known = new WeakMap<readonly object[], Int32Array>()

/**
 * Where the branches and loops of a flat list lead: for "if" the place when its condition fails, for "else" and "break"
 * behind the end, for the end of a loop its beginning. Worked out once a list, so a running interpreter is just an
 * index. What is never closed reaches to the end of the list.
 */
export function jumpsOf(list: readonly Command[]): Int32Array {
  let jumps = known.get(list)
  if (!jumps) known.set(list, (jumps = findJumps(list)))
  return jumps
}

function findJumps(list: readonly Command[]): Int32Array {
  const jumps = new Int32Array(list.length).fill(list.length)
  const open: { at: number; breaks: number[] }[] = []
  list.forEach(({ code }, index) => {
    if (code === 'if' || code === 'loop') open.push({ at: index, breaks: [] })
    else if (code === 'else') {
      const branch = open.at(-1)
      if (!branch) return
      jumps[branch.at] = index + 1
      branch.at = index
    } else if (code === 'break') open.findLast(({ at }) => list[at].code === 'loop')?.breaks.push(index)
    else if (code === 'end') {
      const block = open.pop()
      jumps[index] = index + 1
      if (!block) return
      if (list[block.at].code === 'loop') jumps[index] = block.at
      else jumps[block.at] = index + 1
      for (const at of block.breaks) jumps[at] = index + 1
    }
  })
  return jumps
}
