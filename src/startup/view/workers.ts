/** Threads beside the page, by name. They start before the game's program is even asked for. */
export const workers: Readonly<Record<string, () => Worker>> = {
  kov_storage_worker: () =>
    new Worker(new URL('../../engine/devices/storage/worker/storageWorker.ts', import.meta.url), {
      type: 'module',
    }),
}
