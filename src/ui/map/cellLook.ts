/** Pixels of a cell on the map of the world: its side, the light middle of it, the gap to the next, its round corners. */
export const cellLook = { side: 20, inner: 14, gap: 8, round: 4 } as const
export const cellStep = cellLook.side + cellLook.gap
export const cellBorder = (cellLook.side - cellLook.inner) / 2

const regionColors: Readonly<Record<number, number>> = {
  1: 0x969b00,
  2: 0x367f00,
  3: 0x2e63fd,
  4: 0xc146fb,
  5: 0x45b3ba,
  6: 0x8d31ff,
  7: 0x454b7f,
  8: 0xd34f7a,
  10: 0x454b7f,
  11: 0x5c50ff,
  13: 0x9e8998,
}

export const regionColor = (id: number): number => regionColors[id] ?? 0

/** Lighter: each channel goes a part of its way to white. */
export function upperColor(colour: number, parts: number): number {
  return [16, 8, 0].reduce((sum, bits) => {
    const channel = (colour >> bits) & 255
    return sum + ((channel + Math.trunc((255 - channel) / parts)) << bits)
  }, 0)
}

/** What stands on cells where something of this kind can be found. */
export const mapLetters = { save: 'S', travel: 'T', shop: 'C' } as const
