import { mkdir, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { strToU8, zlibSync } from 'fflate'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { packKey, scramble } from '../../src/engine/model/data/scrambler.ts'
import { SeededRandom } from '../../src/engine/model/headless/SeededRandom.ts'
import {
  type BootIndex,
  decodeIndex,
  encodeIndexFile,
  PACKAGE,
  pathKey,
  type ResourceIndex,
} from '../../src/startup/packs/format.ts'
import { PackageManager } from '../../src/startup/packs/PackageManager.ts'
import { type Transport, unscrambling } from '../../src/startup/packs/PackReader.ts'
import { buildPacks } from './packs.ts'

const random = new SeededRandom(5)
const noise = (length: number) => Uint8Array.from({ length }, () => random.next() * 256)

const coin = noise(3_000)

/** Sizes that close packs in all ways: in the middle of the list, by one large file, and exactly full at the end. */
const files: Record<string, Uint8Array> = {
  ...Object.fromEntries(PACKAGE.BOOT_RESOURCE.map((path, i) => [path, noise(90 + i)])),
  'audio/se/coin.ogg': coin,
  'audio/se/copper.ogg': coin,
  'audio/se/empty.ogg': noise(0),
  'data/Map001.json': noise(9_000),
  'img/characters/;bomb.png': noise(70_000),
  'img/live2d/granny/granny.model3.json': noise(4_000),
  'img/ui/constructor.png': noise(6_000),
}
const outside: Record<string, Uint8Array> = {
  'audio/bgm/lake.ogg': noise(400),
  'img/ui/logo_legal.png': noise(10),
  'data/story-english.xlsx': noise(10),
}

let folder: string
let loose: string[]
const built = (name: string) => join(folder, 'packs', name)

beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'packs-'))
  for (const [path, bytes] of Object.entries({ ...files, ...outside })) {
    await mkdir(dirname(join(folder, 'game', path)), { recursive: true })
    await writeFile(join(folder, 'game', path), bytes)
  }
  await mkdir(built(''))
  loose = await buildPacks(join(folder, 'game'), built(''), {
    leaveOut: ['data/story-english.xlsx'],
    maxFileSize: 10_000,
  })
})
afterAll(() => rm(folder, { recursive: true }))

/** Hands the files over in pieces of any size, with pauses, so that packs arrive in turns. */
const inPieces: Transport = async (path, onPiece) => {
  const bytes = new Uint8Array(await readFile(built(path)))
  for (let start = 0; start < bytes.length; ) {
    const end = start + Math.ceil(random.next() * 5_000)
    onPiece(bytes.slice(start, end))
    start = end
    if (random.next() < 0.5) await new Promise(resolve => setImmediate(resolve))
  }
}

test('every packed file comes back as it was, whatever pieces it arrives in', async () => {
  await PackageManager.open(unscrambling(inPieces))
  expect(PackageManager.getResource('img/ui/preload.png')).toEqual(files['img/ui/preload.png'])
  expect([PackageManager.isBootFileLoaded(), PackageManager.isFileLoaded()]).toEqual([true, false])
  const seen: number[] = []
  const watch = setInterval(() => seen.push(PackageManager.progress()))
  await Promise.all([PackageManager.loadResourceIndex(), PackageManager.loadResource()])
  clearInterval(watch)
  expect(PackageManager.isFileLoaded()).toBe(true)
  expect(PackageManager.progress()).toBe(1)
  expect(seen).toEqual([...seen].sort((a, b) => a - b))

  for (const [path, bytes] of Object.entries(files))
    expect(PackageManager.getResource(pathKey(path)), path).toEqual(bytes)
  for (const path of ['img/characters/;bomb.png', 'constructor', ...Object.keys(outside)])
    expect(() => PackageManager.getResource(path)).toThrow(`resource : ${path} not find`)
  expect(loose).toEqual(['audio/bgm/lake.ogg'])
})

test.each([
  ['missing', 'boot.index', () => Promise.reject(new Error('boot.index: status 404'))],
  ['cut off', 'boot.data', (bytes: Uint8Array) => bytes.slice(0, -1)],
  ['garbled', 'resource.index', (bytes: Uint8Array) => bytes.fill(7)],
  ['slightly garbled', 'resource.index', () => scramble(zlibSync(strToU8('{"a" {')), packKey)],
  ['of another version', 'resource.index', () => encodeIndexFile({ a: { file: 0, pos: 0, size: 5 } })],
  ['cut off', 'file1.data', (bytes: Uint8Array) => bytes.slice(0, 100)],
  ['empty', 'file1.data', () => new Uint8Array()],
  ['full of holes', 'file1.data', (bytes: Uint8Array) => bytes.fill(0, 400, 500)],
])('a load ends with an error that names the file: %s %s', async (_, name, spoil) => {
  const load = async () => {
    const spoiled: Transport = async (path, onPiece) => {
      const bytes = new Uint8Array(await readFile(built(path)))
      onPiece(path === name ? await spoil(bytes) : bytes)
    }
    await PackageManager.open(unscrambling(spoiled))
    await Promise.all([PackageManager.loadResourceIndex(), PackageManager.loadResource()])
  }
  await expect(load()).rejects.toThrow(name)
})

test('what the loading screen shows comes from the boot pack, also when both indexes list it', async () => {
  const path = 'img/ui/preload.png'
  const index = await unscrambling(inPieces)(PACKAGE.RESOURCE_INDEX_NAME)
  const both = encodeIndexFile({
    ...(decodeIndex(index) as ResourceIndex),
    [path]: { file: 0, pos: 0, size: 5 },
  })
  const withBoth: Transport = async (name, onPiece) =>
    onPiece(name === PACKAGE.RESOURCE_INDEX_NAME ? both : new Uint8Array(await readFile(built(name))))
  await PackageManager.open(unscrambling(withBoth))
  await Promise.all([PackageManager.loadResourceIndex(), PackageManager.loadResource()])
  expect(PackageManager.getResource(path)).toEqual(files[path])
})

test('packs whose index tells no sums are read as well', async () => {
  const index = decodeIndex(await unscrambling(inPieces)(PACKAGE.BOOT_INDEX_NAME)) as BootIndex
  delete index['#header'].sums
  const withoutSums: Transport = async (name, onPiece) =>
    name === PACKAGE.BOOT_INDEX_NAME ? onPiece(encodeIndexFile(index)) : inPieces(name, onPiece)
  await PackageManager.open(unscrambling(withoutSums))
  await Promise.all([PackageManager.loadResourceIndex(), PackageManager.loadResource()])
  expect(PackageManager.getResource('audio/se/coin.ogg')).toEqual(coin)
})
