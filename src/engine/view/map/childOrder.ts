/** What decides how deep a child of the map lies. */
export interface Sorted {
  /** Layer; the lower one is drawn first. */
  z: number
  /** Depth on the characters' layer: a line of slope `zk` through `zy`, met at `zx`. */
  zx: number
  zy: number
  zk: number
  /** Grows with every sprite that is made. */
  spriteId: number
}

export const CHARACTERS = 3

/** Negative: `a` is drawn first. */
export function compareChildOrder(a: Sorted, b: Sorted): number {
  if (a.z !== b.z) return a.z - b.z
  if (a.z !== CHARACTERS) return a.spriteId - b.spriteId
  const x = a.zx + b.zx
  return x * a.zk + a.zy - (x * b.zk + b.zy)
}

/**
 * Sorts in place and answers whether anything moved. Equals keep their order. The children are nearly in order from
 * one frame to the next, and then this is one pass without garbage.
 */
export function sortChildren(children: Sorted[]): boolean {
  let moved = false
  for (let i = 1; i < children.length; i++) {
    const child = children[i]!
    let place = i
    while (place > 0 && compareChildOrder(children[place - 1]!, child) > 0) {
      children[place] = children[place - 1]!
      place--
    }
    if (place === i) continue
    children[place] = child
    moved = true
  }
  return moved
}
