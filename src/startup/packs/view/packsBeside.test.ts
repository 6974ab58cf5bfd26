/*
 * Gives the reader a made-up thread that never answers, and checks that a pack already asked for
 * and a later one both come from the fallback.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { packsBeside } from './packsBeside.ts'

afterEach(() => void vi.useRealTimers())

test.each<[how: string, fail: (thread: EventTarget) => void]>([
  ['fails', thread => thread.dispatchEvent(new Event('error'))],
  ['falls silent', () => vi.advanceTimersByTime(60_000)],
])('when the thread %s after it was asked, all packs arrive without it', async (_, fail) => {
  // Must come before the first read, which sets an interval: the third check, after 15 of the 60
  // seconds, gives the thread up.
  vi.useFakeTimers()
  vi.stubGlobal('document', { baseURI: 'http://game/', querySelector: () => null })
  const thread = Object.assign(new EventTarget(), { postMessage() {} }) as unknown as Worker
  const read = packsBeside(thread, async name => new TextEncoder().encode(name))
  const first = read('boot.index')
  fail(thread)
  expect([await first, await read('boot.data')].map(String)).toEqual(
    ['boot.index', 'boot.data'].map(name => String(new TextEncoder().encode(name))),
  )
})
