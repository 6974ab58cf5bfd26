import { packBase } from '../packs/view/packAddress.ts'
import type { PackOrder } from '../packs/view/packsBeside.ts'

/** Threads beside the page, by name. They start before the game's program is even asked for. */
export const workers: Readonly<Record<string, () => Worker>> = {
  kov_storage_worker: () =>
    new Worker(new URL('../../engine/devices/storage/worker/storageWorker.ts', import.meta.url), {
      type: 'module',
    }),
  // loose files have no packs
  ...(import.meta.env.DEV ? {} : { kov_pack_worker: startPackWorker }),
}

function startPackWorker(): Worker {
  const worker = new Worker(new URL('../packs/view/packWorker.ts', import.meta.url), { type: 'module' })
  worker.postMessage({ base: packBase() } satisfies PackOrder)
  return worker
}
