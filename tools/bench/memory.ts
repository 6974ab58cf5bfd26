import { setTimeout } from 'node:timers/promises'
import type { Browser, CDPSession } from 'playwright-core'
import { switches } from '../../content/world/switches.ts'
import { createGameServer, folders, listen } from '../../shell/server.ts'
import { launchBrowser } from '../lib/chromium.ts'
import { buildRelease, releaseFolder } from '../lib/release.ts'
import type { Figure } from './Benchmark.ts'
import { UnwatchedPage } from './UnwatchedPage.ts'

/** By then the browser is done with what it does once, such as compiling the program. */
const settledAfter = 5000

const restedAfter = 15_000

/** From place to place, round and round. */
const ways = [3, 4, 9].map(map => `$gamePlayer.reserveTransfer(${map}, 12, 8, 6, 0)`)
const rounds = 20

/**
 * What the game holds, as the browser's own task manager counts it: the memory that belongs to nobody else, of the page's
 * process and of that for graphics, where drawn pictures lie. On the map, all places have been seen once, and the browser
 * has tidied up: what is more after the journey, the game has forgotten to let go.
 */
export async function memory(): Promise<Figure[]> {
  await buildRelease({})
  const game = createGameServer(folders([releaseFolder]), null)
  const browser = await launchBrowser()
  try {
    const address = await listen(game, 0, false)
    const page = await UnwatchedPage.open(browser, address)
    const begun = async () => {
      while (!(await page.run('"game" in window'))) await setTimeout(100)
      await page.run('window.game.ready.then(() => true)')
      await setTimeout(settledAfter)
    }
    await begun()
    const atTitle = await memoryOf(browser)
    await page.goTo(`${address}?map=9`)
    await begun()
    await page.click(5, 5) // sound only plays, and is only freed, once somebody has touched the page
    await page.run(`window.game.run('$gameSwitches.set(${switches.eveningBegan}, true)')`)
    await travel(page, 1)
    await tidyUp(page)
    const onMap = await memoryOf(browser)
    await travel(page, rounds)
    await tidyUp(page)
    const figure = (when: string, value: number) => ({
      name: `memory of page and graphics ${when}`,
      value,
      unit: 'MB',
    })
    return [
      figure('at the title', atTitle),
      figure('on a map', onMap),
      figure(`there, after ${ways.length * rounds} changes of place`, await memoryOf(browser)),
    ]
  } finally {
    await browser.close()
    game.close()
  }
}

/** What was just left is let go in the next seconds, and what the last place shows is unpacked. */
async function tidyUp(page: UnwatchedPage): Promise<void> {
  await setTimeout(restedAfter)
  await page.send('HeapProfiler.collectGarbage')
  await setTimeout(1000)
}

async function travel(page: UnwatchedPage, rounds: number): Promise<void> {
  for (let round = 0; round < rounds; round++)
    for (const way of ways) {
      await page.run(`window.game.run(${JSON.stringify(way)})`)
      await setTimeout(1000)
    }
}

/** Of a browser with a single page, in millions of bytes. */
export async function memoryOf(browser: Browser): Promise<number> {
  const processes = footprints(await traceMemory(await browser.newBrowserCDPSession()))
  const largest = (kind: RegExp) =>
    Math.max(...processes.filter(({ name }) => kind.test(name)).map(({ bytes }) => bytes))
  return (largest(/renderer/i) + largest(/gpu/i)) / 1e6
}

interface TraceEvent {
  pid: number
  name: string
  ph: string
  args: { name?: string; dumps?: { process_totals?: { private_footprint_bytes?: string } } }
}

async function traceMemory(browser: CDPSession): Promise<TraceEvent[]> {
  const events: TraceEvent[] = []
  browser.on('Tracing.dataCollected', ({ value }) => events.push(...(value as unknown as TraceEvent[])))
  const complete = new Promise(resolve => browser.once('Tracing.tracingComplete', resolve))
  await browser.send('Tracing.start', {
    traceConfig: { includedCategories: ['disabled-by-default-memory-infra'], excludedCategories: ['*'] },
  })
  await browser.send('Tracing.requestMemoryDump', { levelOfDetail: 'light' })
  await browser.send('Tracing.end')
  await complete
  await browser.detach()
  return events
}

function footprints(events: TraceEvent[]): { name: string; bytes: number }[] {
  const names = new Map(
    events.filter(({ name }) => name === 'process_name').map(({ pid, args }) => [pid, args.name ?? '']),
  )
  return events.flatMap(({ pid, args }) => {
    const bytes = args.dumps?.process_totals?.private_footprint_bytes
    return bytes ? [{ name: names.get(pid) ?? '', bytes: Number.parseInt(bytes, 16) }] : []
  })
}
