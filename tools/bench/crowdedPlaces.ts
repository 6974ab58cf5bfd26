import { buildContent } from '../../content/build.ts'
import { switches } from '../../content/world/switches.ts'
import type * as Stage from '../../tests/browser/placesStage.ts'
import { closePages, inModule, openPage } from '../lib/page.ts'
import type { Figure } from './Benchmark.ts'
import { timesOfCalls } from './threadTime.ts'

const inStage = inModule<typeof Stage>('/tests/browser/placesStage.ts')
const yard = 9
/** The Lantern Mine and the Laboratory. */
const crowded = [11, 21]
const frames = 600
/** The places take turns, so that whatever else the machine does meets them all. */
const rounds = 3

/** What a step and its picture take of the page's own thread where most is going on, and in the yard. */
export async function crowdedPlaces(): Promise<Figure[]> {
  await buildContent({ report: console.error })
  const page = await openPage(`?manual&map=${yard}`)
  const run = (script: string) => page.evaluate(text => window.game.run(text), script)
  const timesIn = async (map: number) => {
    await inStage(page, (stage, map) => stage.visit(map, 0), map)
    // whoever is beaten leaves the place
    await run(`$gamePlayer.battleObject().addBuff('unvisible_invincible', ${2 * frames})`)
    return timesOfCalls(page, 'frameApart', () =>
      inStage(page, (stage, count) => stage.playApart(count), frames),
    )
  }
  try {
    await page.evaluate(() => window.game.ready)
    await run(`$gameSwitches.set(${switches.eveningBegan}, true)`)
    await inStage(page, stage => stage.watch())
    const times = new Map([yard, ...crowded].map(map => [map, [] as number[]]))
    for (let round = 0; round < rounds; round++)
      for (const [map, known] of times) known.push(...(await timesIn(map)))
    const busy = crowded.map(map => times.get(map)!)
    const slowest = Math.max(...busy.map(known => rank(known, 0.5)))
    return [
      {
        name: 'frame in the most crowded place against the yard',
        value: slowest / rank(times.get(yard)!, 0.5),
        unit: 'times as long',
      },
      {
        name: 'frame there, 99 of 100 are below',
        value: Math.max(...busy.map(known => rank(known, 0.99))),
        unit: 'ms',
      },
    ]
  } finally {
    await closePages()
  }
}

const rank = (values: number[], share: number) =>
  values.toSorted((a, b) => a - b)[Math.floor(values.length * share)]!
