import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { runShell } from './main.ts'

/** Opens the start page as a browser would, notes its profile, and stays until it is ended. */
const browser = `#!${process.execPath}
const { appendFileSync, readFileSync } = require('node:fs')
const option = name => process.argv.find(arg => arg.startsWith(name)).slice(name.length)
const page = readFileSync(new URL(option('--app=')), 'utf8')
const { origin, hash } = new URL(JSON.parse(page.match(/replace\\((.*)\\)/)[1]))
const headers = { Origin: origin, Authorization: 'Bearer ' + hash.slice('#shell='.length) }
fetch(origin + '/shell/stay', { method: 'POST', headers }).then(response => {
  appendFileSync(__dirname + '/windows', JSON.stringify({ pid: process.pid, profile: option('--user-data-dir=') }) + '\\n')
  return response.text()
})
`

let place: string
beforeEach(async () => {
  place = await mkdtemp(join(tmpdir(), 'start-'))
  await writeFile(join(place, 'browser.cjs'), browser, { mode: 0o700 })
  vi.stubEnv('CHROMIUM', join(place, 'browser.cjs'))
  vi.stubEnv('XDG_DATA_HOME', place)
  vi.stubEnv('XDG_CACHE_HOME', place)
  vi.spyOn(console, 'log').mockImplementation(() => {})
})
afterEach(async () => {
  vi.unstubAllEnvs()
  vi.restoreAllMocks()
  await rm(place, { recursive: true })
})

/** Starts the game and waits for its window. */
async function start(): Promise<{ profile: string; hasEnded(): boolean; closeWindow(): void }> {
  const open = await windows()
  const ended = vi.fn()
  runShell({ files: (_request, _response, next) => next(), arguments: [], port: null, window: true }).then(
    ended,
  )
  const { pid, profile } = await vi.waitFor(async () => {
    const now = await windows()
    expect(now.length).toBeGreaterThan(open.length)
    return now.at(-1)!
  }, 20_000)
  return { profile, hasEnded: () => ended.mock.calls.length > 0, closeWindow: () => process.kill(pid) }
}

async function windows(): Promise<{ pid: number; profile: string }[]> {
  const lines = await readFile(join(place, 'windows'), 'utf8').catch(() => '')
  return lines
    .split('\n')
    .filter(Boolean)
    .map(line => JSON.parse(line))
}

test('closing the window ends the program, and leaves another game beside it alone', async () => {
  const first = await start()
  const second = await start()
  // one browser for both would close both windows
  expect(second.profile).not.toBe(first.profile)
  first.closeWindow()
  await vi.waitFor(() => expect(first.hasEnded()).toBe(true), 20_000)
  expect(second.hasEnded()).toBe(false)
  second.closeWindow()
  await vi.waitFor(() => expect(second.hasEnded()).toBe(true), 20_000)
})

test('whoever stops it before its window is there is not told that it needs a browser', async () => {
  await writeFile(join(place, 'browser.cjs'), `#!${process.execPath}\nsetInterval(() => {}, 1000)`)
  const complain = vi.spyOn(console, 'error').mockImplementation(() => {})
  const files = vi.fn()
  const ended = runShell({ files, arguments: [], port: null, window: true })
  await vi.waitFor(() => expect(console.log).toHaveBeenCalled(), 20_000)
  process.emit('SIGTERM')
  await ended
  expect(complain).not.toHaveBeenCalled()
})
