import { createHash, randomUUID } from 'node:crypto'
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import sharp from 'sharp'
import { projectFolder } from './project.ts'

/** The smallest form of a large picture takes seconds to find, so what was found stays here. */
const folder = join(projectFolder, 'build/webp')

/** The same pixels, in two thirds of the space that a PNG takes. */
export async function toWebP(png: Uint8Array): Promise<Uint8Array> {
  const file = join(folder, createHash('sha1').update(png).digest('hex'))
  const known = await readFile(file).catch(() => null)
  if (known) return known
  const webP = await sharp(png).webp({ lossless: true, exact: true, quality: 100, effort: 6 }).toBuffer()
  await mkdir(folder, { recursive: true })
  const fresh = `${file}.${randomUUID()}`
  await writeFile(fresh, webP)
  await rename(fresh, file)
  return webP
}
