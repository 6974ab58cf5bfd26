/*
 * Builds the program and a small set of content once, assembles a release of them in a temporary
 * folder, and plays copies of it in a browser. Tests get their copy from `makeRelease`, with
 * changed content if they ask for it, and serve it from a server of their own on the local
 * machine. They check a normal start, the dump of a crash, the change to a newer version, and a
 * table of faults that must end on an error page. Servers are gathered as they are made, so that
 * they can be closed before the folder is removed.
 */
import { cp, mkdtemp, readdir, rm, truncate, writeFile } from 'node:fs/promises'
import { createServer, type Server } from 'node:http'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import sirv from 'sirv'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { GameFolder } from '../../shell/GameFolder.ts'
import { Life } from '../../shell/Life.ts'
import { createGameServer, folders, listen } from '../../shell/server.ts'
import { contentFolder, programFolder } from '../../tools/lib/build.ts'
import { filesBelow } from '../../tools/lib/packs.ts'
import { openPage } from '../../tools/lib/page.ts'
import { assembleRelease, buildRelease } from '../../tools/lib/release.ts'
import { smallWorld } from './smallWorld.ts'

let folder: string
const servers: Server[] = []
const inFolder = (name: string) => join(folder, name)

beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'release-'))
  await buildRelease({})
  // somebody may build another one meanwhile
  await cp(programFolder, inFolder('program'), { recursive: true })
  for (const part of [
    'img/ui',
    'img/system',
    'img/characters',
    'img/achievement',
    'fonts',
    'icon',
    'audio/se',
    'img/pictures/neko_transform.png',
    'data/pictures.json',
  ])
    await cp(join(contentFolder, part), inFolder(`content/${part}`), { recursive: true })
  // hundreds of sounds take longer to decode than all else
  for (const sound of await readdir(inFolder('content/audio/se')))
    await cp(join(contentFolder, 'audio/se/cursor.ogg'), inFolder(`content/audio/se/${sound}`))
  // These come after the copies, so that they win over a copied file of the same path. Writing
  // makes no folders: `content/data` is there because `data/pictures.json` was copied into it.
  for (const [path, body] of Object.entries(smallWorld())) await writeFile(inFolder(`content/${path}`), body)
  // The list is drawn up last, when everything that it has to name is in place.
  await writeFile(
    inFolder('content/data/resources.json'),
    JSON.stringify(await filesBelow(inFolder('content'))),
  )
  await assembleRelease(inFolder('program'), inFolder('content'), inFolder('release'))
})

afterAll(async () => {
  for (const server of servers) server.close()
  await rm(folder, { recursive: true })
})

/**
 * Numbers the folders, so that a test can damage its release without touching that of another or
 * the common one.
 */
let made = 0

/** A release of the content with these files changed, or missing where they are null. Answers its folder. */
async function makeRelease(changes: Record<string, string | null> = {}): Promise<string> {
  const release = inFolder(`release-${++made}`)
  // Unchanged content gives the same release again, so a copy spares the work of assembling.
  if (Object.keys(changes).length === 0) {
    await cp(inFolder('release'), release, { recursive: true })
    return release
  }
  // Nothing is awaited between the counting and this line, so content and release bear the same
  // number even if two calls overlap.
  const content = inFolder(`content-${made}`)
  await cp(inFolder('content'), content, { recursive: true })
  for (const [path, body] of Object.entries(changes))
    if (body === null) await rm(join(content, path))
    else await writeFile(join(content, path), body)
  await assembleRelease(inFolder('program'), content, release)
  return release
}

async function open(release: string): Promise<Page> {
  // Without services this is the game as a mere web page; the desktop test below passes some
  // instead of null.
  const server = createGameServer(folders([release]), null)
  servers.push(server)
  return openPage(`${await listen(server, 0, false)}?map=2`)
}

test('a release plays from its packs, talks to nobody and can do without a tune', async () => {
  const system = JSON.parse(smallWorld()['data/system.json'] as string)
  // No such tune exists. The request for `audio/bgm/gone.ogg` is therefore allowed in the pattern
  // below, and the game has to start without it.
  system.titleMusic.name = 'gone'
  const page = await open(await makeRelease({ 'data/system.json': JSON.stringify(system) }))
  await page.evaluate(() => window.game.ready)
  const asked = await page.evaluate(() =>
    performance.getEntriesByType('resource').map(({ name }) => new URL(name).pathname),
  )
  // What may be fetched outside the packs is named here, besides the packs themselves:
  // `/file0.data` passes, while `/data/Map002.json` would be left over and fail the test.
  const loose = asked.filter(
    path =>
      !/^\/([\w.]+\.(index|data)|assets\/.*|fonts\/.*|icon\/.*|audio\/music\.json|audio\/bgm\/gone\.ogg)$/.test(
        path,
      ),
  )
  expect(loose).toEqual([])
  // A browser's own WebSocket would have a number as its state, 0 while it connects; undefined
  // shows that the page has put something else in its place.
  expect(await page.evaluate(() => String(new WebSocket('ws://127.0.0.1:9').readyState))).toBe('undefined')
  const steps = () => page.evaluate(() => window.game.look('$gameSystem.frameCount()') as number)
  await expect.poll(steps).toBeGreaterThan(0)
  // Key code 116 is F5. `dispatchEvent` answers false when a listener has prevented the default,
  // which here is the reload.
  const reloads = await page.evaluate(() =>
    document.dispatchEvent(new KeyboardEvent('keydown', { keyCode: 116, cancelable: true })),
  )
  expect(reloads).toBe(false)
  await page.close()
})

test('as a desktop program, it keeps what a crash had to say', async () => {
  const life = new Life()
  const games = await GameFolder.open(inFolder('games'))
  const about = { arguments: [], platform: 'linux', mainPath: '' }
  const services = { life, folder: games, secret: 'hush', about }
  const server = createGameServer(folders([await makeRelease()]), services)
  servers.push(server)
  // The word after `shell=` has to equal the secret given to the services.
  const page = await openPage(`${await listen(server, 0, false)}?map=2#shell=hush`)
  await page.evaluate(() => window.game.ready)
  // With `void` nothing is handed back to the test, so the rejection stays unhandled in the page,
  // as in a crash. If it were returned, `evaluate` itself would fail.
  await page.evaluate(() => void Promise.reject(new Error('the sea is shut')))
  // The dump is written some time after the rejection, so the folder is asked until exactly one is
  // there.
  await expect.poll(() => games.list('error')).toEqual([expect.stringMatching(/^error\d{13}$/)])
  const [dump] = await games.list('error')
  expect(String(await games.read(`error/${dump}`))).toMatch(/the sea is shut\n +at /)
  await page.close()
})

test('whoever loads the page of a new version plays that one, though the browser has kept the old packs', async () => {
  const keptForAnHour = { maxAge: 3600 }
  let files = sirv(await makeRelease(), keptForAnHour)
  // `files` is looked up at each request, so assigning it anew puts another release behind the
  // same address. A second server would have another port, and the browser's cache would not apply
  // to it.
  const server = createServer((request, response) => files(request, response))
  servers.push(server)
  const page = await openPage(`${await listen(server, 0, false)}?map=2`)
  const widthOfMap = () =>
    page.evaluate(() => window.game.ready.then(() => window.game.look('$gameMap.width()')))
  const old = await widthOfMap()
  const map = JSON.parse(smallWorld()['data/Map002.json'] as string)
  // One column more is enough to tell the new map from a kept one.
  const wider = { 'data/Map002.json': JSON.stringify({ ...map, width: map.width + 1 }) }
  files = sirv(await makeRelease(wider), keptForAnHour)
  await page.reload()
  expect([old, await widthOfMap()]).toEqual([map.width, map.width + 1])
  await page.close()
})

/**
 * Built files have a changing part after the dash, so they are found by how their names begin. If
 * none fits, `join` throws and the test fails instead of spoiling nothing.
 */
const program = async (release: string, name: string) => {
  const files = await readdir(join(release, 'assets'))
  return join(release, 'assets', files.find(file => file.startsWith(name))!)
}

/** After the release was made. */
const spoil = {
  missingStart: async (release: string) => rm(await program(release, 'index-')),
  strangeStart: async (release: string) => writeFile(await program(release, 'index-'), 'import a language'),
  emptyStart: async (release: string) => truncate(await program(release, 'index-')),
  missingProgram: async (release: string) => rm(await program(release, 'main-')),
  emptyProgram: async (release: string) => truncate(await program(release, 'main-')),
  shortLibrary: async (release: string) => truncate(await program(release, 'fflate-'), 1000),
  missingBootPack: (release: string) => rm(join(release, 'boot.data')),
  missingPack: (release: string) => rm(join(release, 'file0.data')),
  // Truncating would lengthen a shorter file with zeros, so this pack has to be larger than
  // 100,000 bytes for the cut to be one.
  shortPack: (release: string) => truncate(join(release, 'file0.data'), 100_000),
}

// The last column is either the name of a damage from `spoil`, done to the finished release, or
// changes to the content, made before it is assembled. So a broken map sits in an intact pack,
// while a short pack is itself what is broken.
test.each<[fault: string, named: RegExp, change: Record<string, string | null> | keyof typeof spoil]>([
  ['a page without its first program', /assets\/index-/, 'missingStart'],
  ["a browser that doesn't understand the program", /SyntaxError/, 'strangeStart'],
  ['an empty first program', /assets\/index-/, 'emptyStart'],
  ['a missing chunk', /assets\/main-/, 'missingProgram'],
  ['an empty chunk', /assets\/main-/, 'emptyProgram'],
  ['a chunk that was cut off', /assets\/fflate-/, 'shortLibrary'],
  ['a missing boot pack', /boot\.data/, 'missingBootPack'],
  ['a missing pack', /file0\.data/, 'missingPack'],
  ['a pack that was cut off', /file0\.data/, 'shortPack'],
  ['a broken map', /data\/Map002\.json/, { 'data/Map002.json': '{"width": 4' }],
  ['a missing font', /fonts\/main\.woff2/, { 'fonts/main.woff2': null }],
  ['a missing sound effect', /audio\/se\/coin\.ogg/, { 'audio/se/coin.ogg': null }],
  [
    'a workbook that is none',
    /data\/story-schinese\.xlsx/,
    { 'data/story-schinese.xlsx': 'Once upon a time' },
  ],
])('%s ends on an error page that names the file or the reason', async (_, named, change) => {
  const release = await makeRelease(typeof change === 'string' ? {} : change)
  if (typeof change === 'string') await spoil[change](release)
  const page = await open(release)
  // Either element will do, but not both at once: a locator that matches two makes `waitFor`
  // throw.
  const error = page.locator('#crash:visible, #start-error')
  await error.waitFor()
  expect(await error.innerText()).toMatch(named)
  expect(await page.locator('#spinner').count()).toBe(0)
  await page.close()
})
