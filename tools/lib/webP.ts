import { createHash, randomUUID } from 'node:crypto'
import { existsSync } from 'node:fs'
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises'
import { availableParallelism } from 'node:os'
import { join } from 'node:path'
import sharp from 'sharp'
import { madeOnce } from '../../content/shared.ts'
import { projectFolder, run } from './project.ts'

/** The smallest form of a large picture takes seconds to find, so what was found stays here. */
const folder = join(projectFolder, 'build/webp')

/**
 * The same pixels, in two thirds of the space that a PNG takes. What shrinks the PNGs, `@napi-rs/image`, could make WebPs
 * as well, but up to two fifths larger, and without the colours of what can't be seen.
 */
export async function toWebP(png: Uint8Array): Promise<Uint8Array> {
  const name = createHash('sha1').update(png).digest('hex')
  const file = join(folder, name)
  const make = async () => {
    const fresh = `${file}.${randomUUID()}`
    const webP = sharp(png).webp({ lossless: true, exact: true, quality: 100, effort: 6 })
    await mkdir(folder, { recursive: true })
    await writeFile(fresh, await webP.toBuffer())
    await rename(fresh, file)
    return [name]
  }
  if (!existsSync(file)) await madeOnce('webp', name, folder, make)
  return readFile(file)
}

/** Side by side, in a process that has a thread for each processor: it has to be told so before it begins. */
export async function prepareWebPs(pngs: string[]): Promise<void> {
  if (pngs.length === 0) return
  const threads = { UV_THREADPOOL_SIZE: `${availableParallelism()}` }
  await run('tools/lib/prepareWebPs.ts', pngs, threads)
}
