import { MessageChannel } from 'node:worker_threads'
import { DataManager } from '../../src/engine/model/data/DataManager.ts'
import { installPorts } from '../../src/engine/model/ports.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../src/model/testing/madeUpGame.ts'
import type { Figure } from './Benchmark.ts'

const events = 400
const runs = 60

/** What a save takes from the game's own time: from its beginning until the worker has it. */
export async function saveLargeMap(): Promise<Figure[]> {
  // as the first scene does, before there is a map
  beginMadeUpGame([madeUpMap()])
  DataManager.prepareNewGame()
  DataManager.practiseSaving()
  const run = beginMadeUpGame([madeUpMap(Array.from({ length: events }, () => ({ pages: [page()] })))])
  const { port1: worker, port2 } = new MessageChannel()
  let handedOver = 0
  installPorts({
    storage: Object.assign(run.ports.storage, {
      async writeInBackground(name: string, snapshot: unknown) {
        worker.postMessage({ method: 'autoSaveGame', args: [1, name, snapshot] })
        if (name === 'slot0') handedOver = performance.now()
      },
    }),
  })
  const times: number[] = []
  for (let i = 0; i < runs; i++) {
    run.steps(10)
    const start = performance.now()
    await DataManager.autoSaveGame()
    times.push(handedOver - start)
  }
  port2.close()
  const name = `save of a map with ${events} events, until the worker has it`
  return [
    { name: `${name}, the first time`, value: times[0]!, unit: 'ms' },
    { name, value: times.sort((a, b) => a - b)[runs >> 1]!, unit: 'ms' },
  ]
}
