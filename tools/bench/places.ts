import { buildContent } from '../../content/build.ts'
import { switches } from '../../content/world/switches.ts'
import type * as Stage from '../../tests/browser/placesStage.ts'
import { closePages, inModule, openPage } from '../lib/page.ts'
import type { Figure } from './Benchmark.ts'

const inStage = inModule<typeof Stage>('/tests/browser/placesStage.ts')
const framesInPlace = 300
const framesCompared = 1200
const yard = 9
/** The Lantern Mine and the Laboratory. */
const crowded = [11, 21]

/** What a player feels of a journey through all places: the first frame in each, and what comes too late for its frame. */
export async function places(): Promise<Figure[]> {
  await buildContent({ report: console.error })
  const page = await openPage(`?manual&map=${yard}`)
  try {
    await page.evaluate(() => window.game.ready)
    // Granny has read, and nobody asks anything
    await page.evaluate(
      script => window.game.run(script),
      `$gameSwitches.set(${switches.eveningBegan}, true)`,
    )
    const maps = await inStage(page, stage => {
      stage.watch()
      return stage.places()
    })
    const visit = (map: number, frames = framesInPlace) =>
      inStage(page, (stage, [map, frames]) => stage.visit(map, frames), [map, frames] as const)
    const visits: Stage.Visit[] = []
    for (const map of maps) visits.push(await visit(map))
    const late = visits.flatMap(({ latePictures }) => latePictures)
    if (late.length > 0) console.error(`Decoded as they were drawn: ${[...new Set(late)].join(', ')}`)

    const quiet = (await visit(yard, framesCompared)).frames
    const busy: number[][] = []
    for (const map of crowded) busy.push((await visit(map, framesCompared)).frames)
    const slowest = Math.max(...busy.map(frames => rank(frames, 0.5)))
    return [
      {
        name: 'first frame in a place, worst of all',
        value: Math.max(...visits.map(({ first }) => first)),
        unit: 'ms',
      },
      { name: 'pictures decoded in the midst of play, all places', value: late.length, unit: '' },
      {
        name: 'shaders compiled in the midst of play, all places',
        value: visits.reduce((sum, { lateShaders }) => sum + lateShaders, 0),
        unit: '',
      },
      {
        name: 'frame in the most crowded place against the yard',
        value: slowest / rank(quiet, 0.5),
        unit: 'times as long',
      },
      {
        name: 'frame there, 99 of 100 are below',
        value: Math.max(...busy.map(frames => rank(frames, 0.99))),
        unit: 'ms',
      },
    ]
  } finally {
    await closePages()
  }
}

const rank = (values: number[], share: number) =>
  values.toSorted((a, b) => a - b)[Math.floor(values.length * share)]!
