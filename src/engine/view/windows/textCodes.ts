/**
 * What writers put between the letters: \c[#551717] colour, \s[32] size, \w[30] a wait in steps, \! a wait for the
 * player, \\ a backslash.
 */
const code = /\\(?:c\[(#[\da-f]{3,8})\]|s\[(\d+)\]|w\[(\d+)\]|(!)|\\)/iy

export interface TextCode {
  length: number
  colour?: string
  size?: number
  wait?: number
  input?: boolean
}

/** None when the backslash at this place begins nothing known: it is then shown. */
export function readTextCode(text: string, index: number): TextCode | null {
  code.lastIndex = index
  const match = code.exec(text)
  if (!match) return null
  const [all, colour, size, wait, input] = match
  return {
    length: all.length,
    colour,
    size: size === undefined ? undefined : Number(size),
    wait: wait === undefined ? undefined : Number(wait),
    input: input !== undefined,
  }
}

/** The largest letters of the line that begins at this place. */
export function largestSize(text: string, index: number, current: number): number {
  const end = text.indexOf('\n', index)
  const line = text.slice(index, end < 0 ? undefined : end)
  let largest = current
  for (const [, size] of line.matchAll(/\\s\[(\d+)\]/g)) largest = Math.max(largest, Number(size))
  return largest
}
