import { readFile } from 'node:fs/promises'
import { createServer } from 'node:http'
import { join } from 'node:path'
import { createGameServer, folders, listen } from '../../shell/server.ts'
import { contentFolder } from '../lib/build.ts'
import { launchBrowser } from '../lib/chromium.ts'
import { filesBelow } from '../lib/packs.ts'
import { buildRelease, releaseFolder } from '../lib/release.ts'
import type { Figure } from './Benchmark.ts'

const runs = 5
/** Music is only read when it plays. */
const loadedAtStart = /^(img|data|effects|audio\/se)\/|\.woff2$/

type Place = [path: string, start: number, end: number]

/** From opening the page until all is loaded, beside what the same files take without a game around them. */
export async function startUp(): Promise<Figure[]> {
  await buildRelease({})
  const game = createGameServer(folders([releaseFolder]), null)
  const bare = await servePlainFiles()
  const browser = await launchBrowser()
  /** Seconds from opening the page to the moment that `load` answers, in milliseconds of the page's own clock. */
  const time = async (address: string, load: () => Promise<number>) => {
    const page = await browser.newPage({ viewport: { width: 1280, height: 720 } })
    await page.goto(address)
    const seconds = (await page.evaluate(load)) / 1000
    await page.close()
    return seconds
  }
  try {
    const addresses = [await listen(game, 0, false), await listen(bare, 0, false)] as const
    const times: [whole: number, least: number][] = []
    for (let i = 0; i < runs; i++)
      times.push([await time(addresses[0], preload), await time(addresses[1], readAndDecode)])
    const [whole, least] = [middle(times.map(([whole]) => whole)), middle(times.map(([, least]) => least))]
    return [
      { name: 'start, until all is loaded', value: whole, unit: 's' },
      { name: 'the same files, merely read and decoded', value: least, unit: 's' },
      { name: 'start against mere reading', value: whole / least, unit: 'times as long' },
    ]
  } finally {
    await browser.close()
    game.close()
    bare.close()
  }
}

const middle = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1]!

/** All files in one, which no page could read faster. */
async function servePlainFiles() {
  const paths = (await filesBelow(contentFolder)).filter(path => loadedAtStart.test(path))
  const files = await Promise.all(paths.map(path => readFile(join(contentFolder, path))))
  let end = 0
  const places = paths.map((path, i): Place => [path, end, (end += files[i]!.length)])
  const answers: Record<string, string | Buffer> = {
    '/': '<!doctype html>',
    '/places': JSON.stringify(places),
    '/files': Buffer.concat(files),
  }
  return createServer((request, response) => {
    response.setHeader('Content-Type', request.url === '/' ? 'text/html' : 'application/octet-stream')
    response.end(answers[request.url!] ?? '')
  })
}

/** Runs in the game's page. */
async function preload(): Promise<number> {
  await window.game.ready
  return performance.getEntriesByName('preloaded')[0]!.startTime
}

/**
 * Runs in a page that has nothing else to do. Pictures are only read there, as in the game; sounds are unpacked, too, which
 * the game only does when they are heard: so the figure means the same as before it did.
 */
async function readAndDecode(): Promise<number> {
  const [places, files] = await Promise.all([
    fetch('/places').then(response => response.json() as Promise<Place[]>),
    fetch('/files').then(response => response.arrayBuffer()),
  ])
  const audio = new AudioContext()
  await Promise.all(
    places.map(async ([path, start, end]) => {
      const data = files.slice(start, end)
      if (path.endsWith('.ogg')) await audio.decodeAudioData(data)
      else if (path.endsWith('.json')) JSON.parse(new TextDecoder().decode(data))
      else if (path.endsWith('.woff2'))
        await new FontFace('font', `url(${URL.createObjectURL(new Blob([data]))})`).load()
    }),
  )
  return performance.now()
}
