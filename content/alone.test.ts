import { execFile } from 'node:child_process'
import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { execPath, pid } from 'node:process'
import { promisify } from 'node:util'
import { beforeEach, expect, onTestFinished, test } from 'vitest'
import { alone } from './alone.mjs'

const nobody = '999999999'

let lock: string
beforeEach(async () => {
  const folder = await mkdtemp(join(tmpdir(), 'alone-'))
  onTestFinished(() => rm(folder, { recursive: true }))
  lock = join(folder, 'lock')
})

test('several that find the lock of a dead holder at once still work one by one', async () => {
  const program = `
    import { appendFileSync } from 'node:fs'
    import { alone } from ${JSON.stringify(new URL('alone.mjs', import.meta.url))}
    const note = word => appendFileSync(${JSON.stringify(`${lock}.log`)}, word)
    while (Date.now() < ${Date.now() + 2000});
    await alone(${JSON.stringify(lock)}, async () => {
      note('in ')
      await new Promise(resolve => setTimeout(resolve, 50))
      note('out ')
    })`
  await writeFile(lock, nobody)
  const run = () => promisify(execFile)(execPath, ['--input-type=module', '--eval', program])
  await Promise.all(Array.from({ length: 6 }, run))
  expect(await readFile(`${lock}.log`, 'utf8')).toBe('in out '.repeat(6))
})

test('in a container, a stopped start may have left a lock with the number of this one', async () => {
  await writeFile(lock, `${pid}`)
  expect(await alone(lock, async () => 'done')).toBe('done')
})

test('a lock that can’t be written is a fault, not one that somebody else holds', async () => {
  await expect(alone(lock + 'x'.repeat(300), async () => {})).rejects.toThrow('ENAMETOOLONG')
})
