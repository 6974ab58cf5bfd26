import { existsSync } from 'node:fs'
import { mkdir, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { buildContent } from './build.ts'

let root: string
beforeEach(async () => {
  root = await mkdtemp(join(tmpdir(), 'content-'))
  await mkdir(join(root, 'from/barn/words'), { recursive: true })
  await say('moo')
  await barn("['cow', 'words/cow.txt'], ['hen', 'words/hen.txt']")
  await writeFile(join(root, 'from/barn/words/hen.txt'), 'cluck')
})
afterEach(() => rm(root, { recursive: true }))

const say = (word: string) => writeFile(join(root, 'from/barn/words/cow.txt'), word)

/** An area whose tasks copy one file each. */
const barn = (animals: string) =>
  writeFile(
    join(root, 'from/barn/tasks.ts'),
    `import { copyFile, mkdir } from 'node:fs/promises'
     export const tasks = [${animals}].map(([name, source]) => ({
       name,
       sources: ['barn/' + source],
       async run(out: string) {
         if (name === 'fox') throw new Error('no fox here')
         await mkdir(out + '/data', { recursive: true })
         await copyFile(new URL(source!, import.meta.url), out + '/data/' + name + '.txt')
         return ['data/' + name + '.txt']
       },
     }))`,
  )

const build = (picture = 'ui/gate') =>
  buildContent({
    from: join(root, 'from'),
    out: join(root, 'out'),
    pictures: [{ path: picture, width: 90, height: 40 }],
  })
const made = (file: string) => join(root, 'out', file)

test('only what changed or went missing is built again', async () => {
  expect((await build()).ran).toEqual(expect.arrayContaining(['barn/cow', 'barn/hen']))
  expect((await build()).ran).toEqual([])

  await say('MOO')
  expect((await build()).ran).toEqual(['barn/cow'])
  expect(await readFile(made('data/cow.txt'), 'utf8')).toBe('MOO')

  await rm(made('data/hen.txt'))
  expect((await build()).ran).toEqual(['barn/hen'])
})

test('a build that is stopped has not called up to date what it was about to make', async () => {
  await build()
  await barn("['seen', '../../out.json']")
  await build()
  const seen = JSON.parse(await readFile(made('data/seen.txt'), 'utf8'))
  expect(seen['barn/seen']?.hash).toBe('')
})

test('what a build has made that ended before its lists were written is listed by the next one', async () => {
  await build()
  await barn("['cow', 'words/cow.txt'], ['hen', 'words/hen.txt'], ['owl', 'words/hen.txt']")
  await expect(build('no\0name')).rejects.toThrow()
  await build()
  expect(await readFile(made('data/resources.json'), 'utf8')).toContain('data/owl.txt')
})

test('all is built again when what the last build wrote down is spoilt', async () => {
  await build()
  await writeFile(join(root, 'out.json'), '')
  expect((await build()).ran).toEqual(expect.arrayContaining(['barn/cow', 'barn/hen']))
})

test('a program counts with what it imports, but not with what only gives it types', async () => {
  const write = (name: string, text: string) => writeFile(join(root, 'from/barn/words', name), text)
  await write('owl.ts', "import { night } from './night.ts'\nimport type { Mouse } from './mouse.ts'\n")
  await write('night.ts', 'export const night = 1')
  await write('mouse.ts', 'export type Mouse = 1')
  await barn("['owl', 'words/owl.ts'], ['hen', 'words/hen.txt']")
  await build()
  await write('mouse.ts', 'export type Mouse = 2')
  expect((await build()).ran).toEqual([])
  await write('night.ts', 'export const night = 2')
  expect((await build()).ran).toEqual(['barn/owl'])
})

test('every named picture exists and is listed with its size', async () => {
  expect((await build()).standIns).toEqual(['ui/gate'])
  const sizes = JSON.parse(await readFile(made('data/pictures.json'), 'utf8'))
  expect(sizes).toEqual({ 'ui/gate': { width: 90, height: 40 } })
  const files = JSON.parse(await readFile(made('data/resources.json'), 'utf8'))
  expect(files).toEqual([
    'data/cow.txt',
    'data/hen.txt',
    'data/pictures.json',
    'data/resources.json',
    'img/ui/gate.png',
  ])
})

test('a failing task is named, the others finish, and what no task makes goes away', async () => {
  await build()
  await say('Moo?')
  await barn("['cow', 'words/cow.txt'], ['fox', 'words/cow.txt']")
  await expect(build()).rejects.toThrow(/barn\/fox: .*no fox here/s)
  expect(await readFile(made('data/cow.txt'), 'utf8')).toBe('Moo?')
  expect(existsSync(made('data/hen.txt'))).toBe(false)
})
