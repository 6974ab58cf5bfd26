import { availableParallelism } from 'node:os'

/** Works through a list with as many hands as there are processors. */
export async function together<T>(items: readonly T[], work: (item: T) => Promise<void>): Promise<void> {
  const queue = [...items]
  const hand = async () => {
    for (let item = queue.shift(); item !== undefined; item = queue.shift()) await work(item)
  }
  await Promise.all(Array.from({ length: Math.min(items.length, availableParallelism()) }, hand))
}
