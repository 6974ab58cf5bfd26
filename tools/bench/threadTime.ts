import type { Page } from 'playwright-core'

interface Call {
  /** Microseconds that the thread has worked. */
  tdur?: number
  args: { data?: { functionName?: string } }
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
  const browser = await page.context().browser()!.newBrowserCDPSession()
  const calls: Call[] = []
  browser.on('Tracing.dataCollected', ({ value }) => {
    calls.push(...(value as unknown as Call[]).filter(({ args }) => args.data?.functionName === name))
  })
  const complete = new Promise(resolve => browser.once('Tracing.tracingComplete', resolve))
  await browser.send('Tracing.start', {
    traceConfig: { includedCategories: ['devtools.timeline'], excludedCategories: ['*'] },
  })
  try {
    await work()
  } finally {
    await browser.send('Tracing.end')
    await complete
    await browser.detach()
  }
  return calls.map(({ tdur = 0 }) => tdur / 1000)
}
