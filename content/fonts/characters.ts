/** Where encodings of two bytes have the common characters of their language: the rows, and the first cell of each. */
const tables = [
  { encoding: 'gbk', rows: [0xa1, 0xf7], cell: 0xa1 },
  { encoding: 'euc-jp', rows: [0xa1, 0xf4], cell: 0xa1 },
  { encoding: 'big5', rows: [0xa1, 0xc6], cell: 0x40 },
] as const

/**
 * What a text of the game can be written in: all letters and signs, and the common Chinese characters of China, Japan and
 * Taiwan. The whole font has many more: it takes 4 MB more of the release, and 17 of the page's memory.
 */
export function usualCharacters(): Set<string> {
  const characters = new Set<string>()
  const add = (from: number, to: number) => {
    for (let code = from; code <= to; code++) characters.add(String.fromCodePoint(code))
  }
  add(0x20, 0x33ff)
  add(0xf900, 0xffee)
  for (const { encoding, rows, cell: first } of tables) {
    const decoder = new TextDecoder(encoding)
    for (let row: number = rows[0]; row <= rows[1]; row++)
      for (let cell: number = first; cell <= 0xfe; cell++) {
        const [character, ...more] = decoder.decode(Uint8Array.of(row, cell))
        if (character && more.length === 0 && character !== '\ufffd') characters.add(character)
      }
  }
  return characters
}
