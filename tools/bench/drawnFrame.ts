import { buildContent } from '../../content/build.ts'
import { switches } from '../../content/world/switches.ts'
import type * as Crowd from '../../tests/browser/crowdStage.ts'
import { closePages, inModule } from '../lib/page.ts'
import { PageGame } from '../play/PageGame.ts'
import { parsePlayScript } from '../play/PlayScript.ts'
import type { Figure } from './Benchmark.ts'

const inCrowd = inModule<typeof Crowd>('/tests/browser/crowdStage.ts')
const figures = 100
/** Granny has read, and nobody asks anything. */
const quiet = `$gameSwitches.set(${switches.eveningBegan}, true)`

/** What the main thread does for one drawn frame of a crowded yard: a step of everything, then the picture's batches. */
export async function drawnFrame(): Promise<Figure[]> {
  await buildContent({ report: console.error })
  try {
    const game = await PageGame.begin(parsePlayScript('{ "map": 9, "x": 20, "y": 9 }'))
    await game.run(quiet)
    await game.step(60)
    const value = await inCrowd(
      game.page,
      ({ gather, timeOfFrame }, count) => {
        gather(count)
        return timeOfFrame()
      },
      figures,
    )
    return [{ name: `drawn frame, ${figures} figures`, value, unit: 'ms' }]
  } finally {
    await closePages()
  }
}
