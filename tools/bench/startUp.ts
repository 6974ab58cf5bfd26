import { readFile } from 'node:fs/promises'
import { createServer } from 'node:http'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { createGameServer, folders, listen } from '../../shell/server.ts'
import { contentFolder } from '../lib/build.ts'
import { launchBrowser } from '../lib/chromium.ts'
import { filesBelow } from '../lib/packs.ts'
import { buildRelease, releaseFolder } from '../lib/release.ts'
import type { Figure } from './Benchmark.ts'
import { type TraceEvent, traced } from './threadTime.ts'

const runs = 9
const wholeRuns = 3
/** Milliseconds after the title was asked for. */
const untilSeen = 1500
/** Music is only read when it plays. */
const loadedAtStart = /^(img|data|effects|audio\/se)\/|\.woff2$/

type Place = [path: string, start: number, end: number]

/** From opening the page until all is loaded, beside what the same files take without a game around them. */
export async function startUp(): Promise<Figure[]> {
  await buildRelease({})
  const game = createGameServer(folders([releaseFolder]), null)
  const bare = await servePlainFiles()
  const browser = await launchBrowser()
  const open = async (address: string, work: (page: Page) => Promise<unknown>) => {
    const page = await browser.newPage({ viewport: { width: 1280, height: 720 } })
    await page.goto(address)
    await work(page)
    await page.close()
  }
  /** From opening the page until all is loaded, which `load` answers in milliseconds of the page's own clock. */
  const time = async (address: string, load: () => Promise<number>): Promise<Start> => {
    let wait = 0
    const marks = await traced(browser, ['blink.user_timing'], () =>
      open(address, async page => {
        wait = await page.evaluate(load)
      }),
    )
    return { wait, work: marks.find(({ name }) => name === 'preloaded')!.tts! / 1000 }
  }
  try {
    const addresses = [await listen(game, 0, false), await listen(bare, 0, false)] as const
    const starts: [whole: Start, least: Start][] = []
    for (let i = 0; i < runs; i++)
      starts.push([await time(addresses[0], preload), await time(addresses[1], readAndDecode)])
    const middles = (kind: keyof Start) =>
      ([0, 1] as const).map(i => middle(starts.map(start => start[i][kind])) / 1000) as [number, number]
    const [whole, least] = middles('wait')
    const [ownWork, leastWork] = middles('work')
    const longest: number[] = []
    for (let i = 0; i < wholeRuns; i++)
      longest.push(
        longestPiece(
          await traced(browser, ['toplevel', 'blink.user_timing'], () => open(addresses[0], seeTitle)),
        ),
      )
    return [
      { name: 'start, until all is loaded', value: whole, unit: 's' },
      { name: 'the same files, merely read and decoded', value: least, unit: 's' },
      { name: 'start against mere reading', value: whole / least, unit: 'times as long' },
      { name: "the page's own thread meanwhile", value: ownWork, unit: 's of work' },
      { name: 'the same for mere reading', value: leastWork, unit: 's of work' },
      {
        name: "the page's own thread against mere reading",
        value: ownWork / leastWork,
        unit: 'times the work',
      },
      {
        name: 'its longest piece from the loading screen to the title',
        value: middle(longest),
        unit: 'ms of work',
      },
    ]
  } finally {
    await browser.close()
    game.close()
    bare.close()
  }
}

/** In milliseconds: how long one waits, and how long the page's own thread has worked by then. */
interface Start {
  wait: number
  work: number
}

async function seeTitle(page: Page): Promise<void> {
  await page.evaluate(() => window.game.ready)
  await page.waitForTimeout(untilSeen)
}

/**
 * What the page does in one go, without drawing or answering, once the loading screen was drawn: a task, and what waited for
 * promises behind it.
 */
function longestPiece(events: TraceEvent[]): number {
  const screen = events.find(({ name }) => name === 'loading screen')!
  const own = events.filter(({ pid, tid, ts }) => pid === screen.pid && tid === screen.tid && ts > screen.ts)
  const pieces: number[] = [0]
  let end = 0
  for (const { name, ts, dur = 0, tdur = 0 } of own.sort((a, b) => a.ts - b.ts)) {
    // a part of the one before
    if (ts < end) continue
    if (name.endsWith('RunTask')) pieces.push(tdur)
    else if (name.endsWith('PerformMicrotaskCheckpoint')) pieces.push(pieces.pop()! + tdur)
    end = ts + dur
  }
  return Math.max(...pieces) / 1000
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
  for (;;) {
    const [mark] = performance.getEntriesByName('preloaded')
    if (mark) return mark.startTime
    // a game that can't begin says so
    await Promise.race([window.game.ready, new Promise(resolve => setTimeout(resolve, 50))])
  }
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
  return performance.mark('preloaded').startTime
}
