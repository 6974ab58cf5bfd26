/*
 * Measures a drawn frame in a real page, once with a crowd and once with a fight. Both begin in
 * the same yard and leave it to a stage module in the page to fill it and take the time. Each
 * closes its pages even when it fails, so the second starts without those of the first.
 */
import { buildContent } from '../../content/build.ts'
import { switches } from '../../content/world/switches.ts'
import type * as Crowd from '../../tests/browser/crowdStage.ts'
import type * as Fight from '../../tests/browser/fightStage.ts'
import { closePages, inModule } from '../lib/page.ts'
import { PageGame } from '../play/PageGame.ts'
import { parsePlayScript } from '../play/PlayScript.ts'
import type { Figure } from './Benchmark.ts'

const inFight = inModule<typeof Fight>('/tests/browser/fightStage.ts')
const inCrowd = inModule<typeof Crowd>('/tests/browser/crowdStage.ts')
const figures = 100
/** Granny has read, and nobody asks anything. */
const quiet = `$gameSwitches.set(${switches.eveningBegan}, true)`

/** What the main thread does for one drawn frame of a full yard: a step of everything, then the picture's batches. */
export async function drawnFrame(): Promise<Figure[]> {
  // Reports of the build go to the error output, apart from the figures that the tool prints.
  await buildContent({ report: console.error })
  // The second waits for the first, so the two never compete for the machine.
  return [await frameOfCrowd(), await frameOfFight()]
}

async function beginYard(): Promise<PageGame> {
  const game = await PageGame.begin(parsePlayScript('{ "map": 9, "x": 20, "y": 9 }'))
  await game.run(quiet)
  // A second of play at 60 steps is over before anything is added or timed.
  await game.step(60)
  return game
}

async function frameOfCrowd(): Promise<Figure> {
  try {
    const game = await beginYard()
    const value = await inCrowd(
      game.page,
      ({ gather, timeOfFrame }, count) => {
        gather(count)
        return timeOfFrame()
      },
      figures,
    )
    return { name: `drawn frame, ${figures} figures`, value, unit: 'ms' }
  } finally {
    await closePages()
  }
}

async function frameOfFight(): Promise<Figure> {
  try {
    const game = await beginYard()
    const { value, seen } = await inFight(game.page, ({ beginFight, count, timeOfFrame }) => {
      // The order matters: the fight begins, then the time is taken, and only then is it counted
      // who and what is there. The name of the figure thus tells what the yard held at the end of
      // the timing.
      beginFight()
      return { value: timeOfFrame(), seen: count() }
    })
    const { fighters, bullets, lights, effects } = seen
    const parts = `${fighters} figures, ${bullets} bullets, ${lights} lights, ${effects} effects and fog`
    return { name: `drawn frame of a fight, ${parts}`, value, unit: 'ms' }
  } finally {
    await closePages()
  }
}
