/*
 * Checks the order in which the pool starts its entries, and how its wait ends, with loads that
 * hang until the test lets them go by name.
 */
import { expect, test } from 'vitest'
import { LoadingPool } from './LoadingPool.ts'

function poolWithDoors(limit: number) {
  const started: string[] = []
  const doors = new Map<string, { open(): void; shut(error: Error): void }>()
  const pool = new LoadingPool<string>(name => {
    started.push(name)
    return new Promise<void>((open, shut) => doors.set(name, { open, shut }))
  }, limit)
  // `setImmediate` comes after all pending promise steps, so by then a load that ended has made
  // way for the next.
  const turn = () => new Promise(resolve => setImmediate(resolve))
  return { pool, started, doors, turn }
}

test('two at a time, the last added next; what an entry adds is waited for, too', async () => {
  const { pool, started, doors, turn } = poolWithDoors(2)
  expect(['a', 'b', 'c', 'd'].map(name => pool.add(name))).toEqual([true, true, false, false])
  let isFinished = false
  const finished = pool.finished().then(() => {
    isFinished = true
  })
  doors.get('a')!.open()
  // The entry `a` still counts as working here, as its promise goes on only later. So `e` waits
  // behind `c` and `d`, and is taken first.
  pool.add('e')
  await turn()
  expect(started).toEqual(['a', 'b', 'e'])
  for (const name of ['b', 'e', 'd', 'c']) {
    expect(isFinished).toBe(false)
    doors.get(name)!.open()
    await turn()
  }
  await finished
  expect([started.join(''), pool.allLength()]).toEqual(['abedc', 0])
})

test('the first failure ends the wait, and nothing is started after it', async () => {
  const { pool, started, doors } = poolWithDoors(2)
  for (const name of ['a', 'b', 'c']) pool.add(name)
  // Shutting `b` empties the queue, so `c` never starts; `a` hangs on, and yet the wait ends.
  doors.get('b')!.shut(new Error('b is missing'))
  await expect(pool.finished()).rejects.toThrow('b is missing')
  expect(started).toEqual(['a', 'b'])
})
