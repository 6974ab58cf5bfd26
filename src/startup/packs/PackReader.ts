import { packKey, scramble } from '../../engine/model/data/scrambler.ts'
import { checkSum, unpackFile } from './format.ts'

/**
 * Answers a whole file, unscrambled, and an index unpacked. `onProgress` hears the length of each piece that has arrived;
 * `sum` tells whether a pack is as it was made.
 */
export type PackReader = (
  path: string,
  onProgress?: (length: number) => void,
  sum?: number,
) => Promise<Uint8Array>

/** Reads a file and hands over its pieces as they arrive. Whoever gets a piece may change it. */
export type Transport = (path: string, onPiece: (piece: Uint8Array) => void) => Promise<void>

/** Pieces are unscrambled as they arrive. */
export function unscrambling(transport: Transport): PackReader {
  return async (path, onProgress, sum) => {
    const pieces: Uint8Array[] = []
    let total = 0
    await transport(path, piece => {
      pieces.push(scramble(piece, packKey, total))
      total += piece.length
      onProgress?.(piece.length)
    })
    const whole = join(pieces, total)
    checkSum(path, whole, sum)
    return unpackFile(path, whole)
  }
}

function join(pieces: Uint8Array[], total: number): Uint8Array {
  if (pieces.length === 1) return pieces[0]!
  const whole = new Uint8Array(total)
  let position = 0
  for (const piece of pieces) {
    whole.set(piece, position)
    position += piece.length
  }
  return whole
}
