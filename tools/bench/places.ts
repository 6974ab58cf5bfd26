/*
 * Plays through the places of the game in one browser page and gathers what each visit reports.
 * The page is opened and made ready, a switch is set so that the story doesn't interrupt, and the
 * stage module starts watching before it lists the maps. The visits are then boiled down to three
 * figures.
 */
import { buildContent } from '../../content/build.ts'
import { switches } from '../../content/world/switches.ts'
import type * as Stage from '../../tests/browser/placesStage.ts'
import { closePages, inModule, openPage } from '../lib/page.ts'
import type { Figure } from './Benchmark.ts'

const inStage = inModule<typeof Stage>('/tests/browser/placesStage.ts')
const framesInPlace = 300
const yard = 9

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
    const visits: Stage.Visit[] = []
    // One after another, since all visits share the same page and its running game.
    for (const map of maps)
      visits.push(
        await inStage(page, (stage, [map, frames]) => stage.visit(map, frames), [
          map,
          framesInPlace,
        ] as const),
      )
    const late = visits.flatMap(({ latePictures }) => latePictures)
    // Each name is printed once, but the figure counts repeats: one picture late in two places
    // adds 2.
    if (late.length > 0) console.error(`Decoded as they were drawn: ${[...new Set(late)].join(', ')}`)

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
    ]
  } finally {
    // Also runs when a visit fails, so that no browser page is left open.
    await closePages()
  }
}
