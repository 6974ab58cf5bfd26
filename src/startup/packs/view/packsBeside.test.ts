import { expect, test, vi } from 'vitest'
import { packsBeside } from './packsBeside.ts'

test('when the thread fails only after it was asked, all packs arrive without it', async () => {
  vi.stubGlobal('document', { baseURI: 'http://game/' })
  const thread = Object.assign(new EventTarget(), { postMessage() {} }) as unknown as Worker
  const read = packsBeside(thread, async name => new TextEncoder().encode(name))
  const first = read('boot.index')
  thread.dispatchEvent(new Event('error'))
  expect([await first, await read('boot.data')].map(String)).toEqual(
    ['boot.index', 'boot.data'].map(name => String(new TextEncoder().encode(name))),
  )
})
