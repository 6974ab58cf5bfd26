/*
 * Weighs a freshly built release: all its files together, and the share that pictures have in it.
 * The latter comes from the resource index, not from the files themselves.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { packKey, scramble } from '../../src/engine/model/data/scrambler.ts'
import { decodeIndex, PACKAGE, type ResourceIndex, unpackFile } from '../../src/startup/packs/format.ts'
import { filesBelow } from '../lib/packs.ts'
import { buildRelease, releaseFolder } from '../lib/release.ts'
import type { Figure } from './Benchmark.ts'

/** What players have to fetch. */
export async function releaseSize(): Promise<Figure[]> {
  await buildRelease({})
  const read = (name: string) => readFile(join(releaseFolder, name))
  let whole = 0
  for (const name of await filesBelow(releaseFolder)) whole += (await read(name)).length
  const name = PACKAGE.RESOURCE_INDEX_NAME
  // The order matters: first the scrambling is undone with the key, then the file is unpacked,
  // then decoded.
  const index = decodeIndex(unpackFile(name, scramble(await read(name), packKey))) as ResourceIndex
  // pictures that are alike share their place
  const pictures = new Map(
    Object.entries(index)
      .filter(([path]) => path.startsWith('img/'))
      .map(([, { file, pos, size }]) => [`${file} ${pos}`, size]),
  )
  // Two paths that both point to position 100 of one file, with size 500, add 500 and not 1000.
  const sum = [...pictures.values()].reduce((sum, size) => sum + size, 0)
  return [
    { name: 'the release', value: whole / 1e6, unit: 'MB' },
    { name: 'pictures in it', value: sum / 1e6, unit: 'MB' },
  ]
}
