/*
 * Measures how many megabytes of packs a second are unscrambled and joined. The index and data
 * files of a fresh release are read into memory once; each run then cuts new pieces from them,
 * opens the package with these and times only the loading of resources. The middle run gives the
 * figure.
 */
import { readdir, readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { PackageManager } from '../../src/startup/packs/PackageManager.ts'
import { unscrambling } from '../../src/startup/packs/PackReader.ts'
import { buildRelease, releaseFolder } from '../lib/release.ts'
import type { Figure } from './Benchmark.ts'

const runs = 51
/** As a browser hands them over. */
const pieceLength = 1 << 16

/** Unscrambling and joining the release's resource packs, whose pieces are in memory already. */
export async function packReader(): Promise<Figure[]> {
  await buildRelease({})
  const names = (await readdir(releaseFolder)).filter(name => /\.(index|data)$/.test(name))
  const files = new Map<string, Buffer>()
  for (const name of names) files.set(name, await readFile(join(releaseFolder, name)))
  const packs = [...files].filter(([name]) => name.startsWith('file'))
  const total = packs.reduce((sum, [, pack]) => sum + pack.length, 0)
  const times: number[] = []
  for (let run = 0; run < runs; run++) {
    // pieces are changed in place, so every run needs fresh ones
    const pieces = new Map([...files].map(([name, file]) => [name, cut(file)]))
    // Opening is awaited before the clock starts, so its time isn't counted.
    await PackageManager.open(unscrambling(async (path, onPiece) => pieces.get(path)!.forEach(onPiece)))
    const start = performance.now()
    await PackageManager.loadResource()
    times.push(performance.now() - start)
  }
  // Sorted by number, the third of five times is the median, so one slow run can't shift it.
  const seconds = times.sort((a, b) => a - b)[runs >> 1]! / 1000
  return [{ name: 'pack reader', value: total / seconds / 1e6, unit: 'MB/s' }]
}

function cut(file: Buffer): Uint8Array[] {
  const pieces: Uint8Array[] = []
  // The constructor copies; `subarray` alone would share memory with the file, and changes to a
  // piece would spoil later runs. 150000 bytes give pieces of 65536, 65536 and 18928.
  for (let start = 0; start < file.length; start += pieceLength)
    pieces.push(new Uint8Array(file.subarray(start, start + pieceLength)))
  return pieces
}
