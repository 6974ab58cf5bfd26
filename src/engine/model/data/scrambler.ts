/**
 * Hides packs and saves from a passing eye. It protects nothing, since the keys stand here. What a byte is combined with
 * depends on the key and on its place in the file alone: the same call scrambles and restores, in pieces of any size.
 */
export const packKey = 0x9d4c27e6
export const saveKey = 0xb3715ac8

/** Below 2 to the power 27, and prime, so that its remainders don't fall into step with the file. */
const modulus = 94_906_249

export function scramble(bytes: Uint8Array, key: number, start = 0): Uint8Array {
  for (let i = 0; i < bytes.length; i++) bytes[i] = remc(start + i, key, bytes[i]!)
  return bytes
}

/** One byte: one of the key's eight digits, chosen by the position, changes its lower half. */
export function remc(position: number, key: number, byte: number): number {
  const digit = (modulus % (position + 1)) & 7
  // arithmetic: the topmost digit keeps its sign and then changes the upper half too
  const value = digit === 7 ? key >> 28 : (key >> (digit * 4)) & 15
  return (byte ^ value) & 255
}
