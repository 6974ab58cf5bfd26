import { MessageChannel } from 'node:worker_threads'
import { DataManager } from '../../src/engine/model/data/DataManager.ts'
import type { HeadlessRun } from '../../src/engine/model/headless/HeadlessRun.ts'
import { installPorts } from '../../src/engine/model/ports.ts'
import { Game_CharacterDynamicCreate } from '../../src/model/Game_CharacterDynamicCreate.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../src/model/testing/madeUpGame.ts'
import type { Figure } from './Benchmark.ts'
import { prepareBrawl } from './fightStep.ts'

const events = 400
const runs = 60
const [fighters, bullets] = [60, 100]

/** What saves take from the game's own time: from their beginning until the worker has them. */
async function timesOfSaves(run: HeadlessRun): Promise<number[]> {
  const { port1: worker, port2 } = new MessageChannel()
  let handedOver = 0
  installPorts({
    storage: Object.assign(run.ports.storage, {
      async writeInBackground(name: string, snapshot: unknown) {
        // `postMessage` clones the snapshot before it returns, so the time noted below includes
        // that cost.
        worker.postMessage({ method: 'autoSaveGame', args: [1, name, snapshot] })
        if (name === 'slot0') handedOver = performance.now()
      },
    }),
  })
  const times: number[] = []
  for (let i = 0; i < runs; i++) {
    // The game moves on between saves, so that they don't all find the same state.
    run.steps(10)
    const start = performance.now()
    await DataManager.autoSaveGame()
    // Counts to the handing over, not to the end of `autoSaveGame`, whose remaining work is left
    // out.
    times.push(handedOver - start)
  }
  port2.close()
  return times
}

/**
 * Sorts a copy, so that `onMap[0]` stays the first save and not the quickest.
 */
const middle = (times: number[]) => times.toSorted((a, b) => a - b)[times.length >> 1]!

export async function saveLargeMap(): Promise<Figure[]> {
  // as the first scene does, before there is a map
  beginMadeUpGame([madeUpMap()])
  DataManager.prepareNewGame()
  Array.from(DataManager.practiseSaving())
  const onMap = await timesOfSaves(
    beginMadeUpGame([madeUpMap(Array.from({ length: events }, () => ({ pages: [page()] })))]),
  )
  const inFight = await timesOfSaves(prepareBrawl(fighters, bullets, [Game_CharacterDynamicCreate]))
  const name = `save of a map with ${events} events, until the worker has it`
  return [
    { name: `${name}, the first time`, value: onMap[0]!, unit: 'ms' },
    { name, value: middle(onMap), unit: 'ms' },
    {
      name: `save of a fight, ${fighters} fighters and ${bullets} bullets`,
      value: middle(inFight),
      unit: 'ms',
    },
  ]
}
