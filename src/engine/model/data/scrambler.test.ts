import { expect, it } from 'vitest'
import { packKey, saveKey, scramble } from './scrambler.ts'

it('restores a file that comes in pieces', () => {
  const plain = Uint8Array.from({ length: 1000 }, (_, i) => i * 7)
  const scrambled = scramble(plain.slice(), packKey)
  expect(scrambled).not.toEqual(plain)
  for (let start = 0, size = 1; start < 1000; start += size, size = (size * 3) % 101)
    scramble(scrambled.subarray(start, start + size), packKey, start)
  expect(scrambled).toEqual(plain)
})

it('hides upper halves of bytes as well, though only by the topmost digit', () => {
  const upper = (key: number) => scramble(new Uint8Array(500), key).filter(byte => byte > 15).length
  expect([upper(saveKey) > 0, upper(saveKey & 0x7fffffff)]).toEqual([true, 0])
})
