import type { Browser, CDPSession } from 'playwright-core'
import { createGameServer, folders, listen } from '../../shell/server.ts'
import { launchBrowser } from '../lib/chromium.ts'
import { buildRelease, releaseFolder } from '../lib/release.ts'
import type { Figure } from './Benchmark.ts'

/** What a browser needs for itself meanwhile, such as code that is compiled, has settled by then. */
const settledAfter = 5000

/**
 * What the game holds at its title, as the browser's own task manager counts it: memory that is its alone, in the page's
 * process and in that for graphics, where drawn pictures lie.
 */
export async function memory(): Promise<Figure[]> {
  await buildRelease({})
  const game = createGameServer(folders([releaseFolder]), null)
  const browser = await launchBrowser()
  try {
    const page = await browser.newPage({ viewport: { width: 1280, height: 720 } })
    await page.goto(await listen(game, 0, false))
    await page.evaluate(() => window.game.ready)
    await page.waitForTimeout(settledAfter)
    return [{ name: 'memory at the title, page and graphics', value: await memoryOf(browser), unit: 'MB' }]
  } finally {
    await browser.close()
    game.close()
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
