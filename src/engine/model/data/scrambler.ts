import { buildSettings } from '../buildSettings.ts'

/**
 * Hides packs and saves from a passing eye. It protects nothing, since the keys come with the game. What a byte is
 * combined with depends on the key and on its place in the file alone: the same call scrambles and restores, in pieces
 * of any size.
 */
export const packKey = buildSettings.PACK_KEY
export const saveKey = buildSettings.SAVE_KEY

/** Below 2 to the power 27, and prime, so that its remainders don't fall into step with the file. */
const modulus = 94_906_249

/** Shorter stretches aren't worth the preparations. */
const worthWords = 64

/** One byte: one of the key's eight digits, chosen by the position, changes its lower half. */
export function remc(position: number, key: number, byte: number): number {
  return (byte ^ valueOf(key, modulus % (position + 1))) & 255
}

function valueOf(key: number, remainder: number): number {
  const digit = remainder & 7
  // arithmetic: the topmost digit keeps its sign and then changes the upper half too
  return digit === 7 ? key >> 28 : (key >> (digit * 4)) & 15
}

/**
 * `remc` for every byte, in place. Over long stretches of a file, the remainder falls by the same amount from byte to
 * byte, so that the values come again after eight bytes: there, whole words are combined.
 */
export function scramble(bytes: Uint8Array, key: number, start = 0): Uint8Array {
  const words = new Uint32Array(bytes.buffer, 0, bytes.buffer.byteLength >> 2)
  for (let i = 0; i < bytes.length; ) {
    const divisor = start + i + 1
    const fall = Math.floor(modulus / divisor)
    const stretch = fall === 0 ? bytes.length : Math.floor(modulus / fall) - divisor + 1
    const end = Math.min(bytes.length, i + stretch)
    if (end - i >= worthWords) i = scrambleWords(words, bytes, key, i, end, start)
    while (i < end) {
      bytes[i] = remc(start + i, key, bytes[i]!)
      i++
    }
  }
  return bytes
}

const pattern = new Uint8Array(8)
const patternWords = new Uint32Array(pattern.buffer)

/** Answers how far it came: less than a pair of words is left. */
function scrambleWords(
  words: Uint32Array,
  bytes: Uint8Array,
  key: number,
  from: number,
  end: number,
  start: number,
): number {
  let i = from
  for (; (bytes.byteOffset + i) % 4 !== 0; i++) bytes[i] = remc(start + i, key, bytes[i]!)
  for (let k = 0; k < 8; k++) pattern[k] = remc(start + i + k, key, 0)
  const [even, odd] = patternWords as unknown as [number, number]
  const first = (bytes.byteOffset + i) >> 2
  const last = first + ((end - i) >> 3) * 2
  for (let word = first; word < last; word += 2) {
    words[word]! ^= even
    words[word + 1]! ^= odd
  }
  return i + (last - first) * 4
}
