import { readDuration } from '../lib/durationOfTests.ts'
import type { Figure } from './Benchmark.ts'

/** What the last whole run has left: to run all tests once more would take longer than all other figures together. */
export async function wholeTests(): Promise<Figure[]> {
  const value = await readDuration()
  if (value === null) {
    console.error('How long `npm test` takes is known once it has run whole and without a fault.')
    return []
  }
  return [{ name: 'the last whole `npm test`', value, unit: 's' }]
}
