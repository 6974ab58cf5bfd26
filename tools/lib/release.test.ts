import { mkdir, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { PACKAGE } from '../../src/startup/packs/format.ts'
import { assembleRelease } from './release.ts'

let folder: string

beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'marks-'))
})
afterAll(() => rm(folder, { recursive: true }))

async function write(files: Record<string, string>): Promise<void> {
  for (const [path, text] of Object.entries(files)) {
    await mkdir(dirname(join(folder, path)), { recursive: true })
    await writeFile(join(folder, path), text)
  }
}

/** What the page of a release with this map asks for its packs by. */
async function markWith(map: string): Promise<string> {
  await write({ 'content/data/Map001.json': map })
  await assembleRelease(join(folder, 'program'), join(folder, 'content'), join(folder, 'release'))
  return /name="packs" content="(\w+)"/.exec(await readFile(join(folder, 'release/index.html'), 'utf8'))![1]!
}

test('whichever number of a map, an effect or a tune changes, browsers ask for new packs; for an equal release they keep theirs', async () => {
  await write({
    'program/index.html': '<title>A game</title>',
    'program/assets/main-1.js': '',
    'content/fonts/main.woff2': '',
    'content/effects/effects.json': '{}',
    'content/audio/music.json': '{}',
    ...Object.fromEntries(PACKAGE.BOOT_RESOURCE.map(path => [`content/${path}`, path])),
  })
  // letters this far apart are never both among those that the packs' indexes know
  const marks = [await markWith('[10,10]'), await markWith('[20,10]'), await markWith('[10,11]')]
  expect(new Set(marks).size).toBe(3)
  expect(await markWith('[10,10]')).toBe(marks[0])
  for (const path of ['effects/effects.json', 'audio/music.json']) {
    await write({ [`content/${path}`]: '{ }' })
    marks.push(await markWith('[10,10]'))
  }
  expect(new Set(marks).size).toBe(5)
})
