import { expect, it } from 'vitest'
import { MemoryStorage } from '../headless/headlessPorts.ts'
import { installPorts } from '../ports.ts'
import { StorageManager } from './StorageManager.ts'

it('writes one name in the order of asking, though the first takes longest or fails', async () => {
  const storage = new MemoryStorage()
  const delays = [30, 20, 0]
  const write = storage.write.bind(storage)
  storage.write = async (name, bytes) => {
    const delay = name === 'config' ? delays.shift()! : 0
    await new Promise(resolve => setTimeout(resolve, delay))
    if (delay === 20) throw new Error('disk full')
    await write(name, bytes)
  }
  installPorts({ storage })
  const writes = Promise.allSettled(
    ['old', 'lost', 'new'].map(value => StorageManager.saveRecord('config', { value })),
  )
  expect(await StorageManager.loadRecord('config')).toEqual({ value: 'new' })
  expect((await writes).map(({ status }) => status)).toEqual(['fulfilled', 'rejected', 'fulfilled'])
})
