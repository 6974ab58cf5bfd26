import type { Browser, Page } from 'playwright-core'

/** Something that the browser has noted down. Times are in microseconds; those of a thread count only while it works. */
export interface TraceEvent {
  name: string
  pid: number
  tid: number
  ts: number
  dur?: number
  /** The thread's own clock. */
  tts?: number
  /** How long the thread has worked on it. */
  tdur?: number
  args: { data?: { functionName?: string } }
}

/** What the browser notes down of these categories while `work` runs. */
export async function traced(
  browser: Browser,
  categories: string[],
  work: () => Promise<unknown>,
): Promise<TraceEvent[]> {
  const session = await browser.newBrowserCDPSession()
  const events: TraceEvent[] = []
  session.on('Tracing.dataCollected', ({ value }) => {
    for (const event of value as unknown as TraceEvent[]) events.push(event)
  })
  const complete = new Promise(resolve => session.once('Tracing.tracingComplete', resolve))
  await session.send('Tracing.start', {
    traceConfig: { includedCategories: categories, excludedCategories: ['*'] },
  })
  try {
    await work()
  } finally {
    await session.send('Tracing.end')
    await complete
    await session.detach()
  }
  return events
}

/**
 * What each call of a function has cost while `work` ran: milliseconds of its thread's own time, so neither other programs
 * nor the graphics process count. The browser must have called the function itself: a timer's, say, or a drawn frame's.
 */
export async function timesOfCalls(
  page: Page,
  name: string,
  work: () => Promise<unknown>,
): Promise<number[]> {
  const events = await traced(page.context().browser()!, ['devtools.timeline'], work)
  return events.filter(({ args }) => args.data?.functionName === name).map(({ tdur = 0 }) => tdur / 1000)
}
