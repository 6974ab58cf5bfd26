import { expect, it } from 'vitest'
import { packKey, remc, saveKey, scramble } from './scrambler.ts'

it.each([
  ['the start of a file', 0, 20_000],
  ['its middle', 300_000, 20_000],
  ['where remainders stay the same', 94_906_249 - 5_000, 10_000],
])('restores %s that comes in pieces', (_, start, length) => {
  const plain = Uint8Array.from({ length }, (_, i) => i * 7)
  const scrambled = scramble(plain.slice(), packKey, start)
  expect(scrambled).toEqual(plain.map((byte, i) => remc(start + i, packKey, byte)))
  for (let at = 0, size = 1; at < length; at += size, size = (size * 3) % 1009)
    scramble(scrambled.subarray(at, at + size), packKey, start + at)
  expect(scrambled).toEqual(plain)
})

it('hides upper halves of bytes as well, though only by the topmost digit', () => {
  const upper = (key: number) => scramble(new Uint8Array(500), key).filter(byte => byte > 15).length
  expect([upper(saveKey) > 0, upper(saveKey & 0x7fffffff)]).toEqual([true, 0])
})
