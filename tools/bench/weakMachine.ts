import type { Page } from 'playwright-core'
import { buildContent } from '../../content/build.ts'
import { switches } from '../../content/world/switches.ts'
import type * as Stage from '../../tests/browser/placesStage.ts'
import { closePages, inModule, openPage } from '../lib/page.ts'
import type { Figure } from './Benchmark.ts'
import { timesOfCalls } from './threadTime.ts'

const inStage = inModule<typeof Stage>('/tests/browser/placesStage.ts')
const timesSlower = 4
const seconds = 60
const untilSeen = 1000

/** The Lantern Mine, and Durod's fight: each time that her gem breaks, she calls the next of her fairies. */
const courses: { start: string; breaks?: number }[] = [
  { start: 'map=11&x=30&y=6' },
  { start: 'map=18&x=8.5&y=7', breaks: 5 },
]

/** A minute of play as players have it, sounds, saves and all, on a machine that takes four times as long for everything. */
export async function weakMachine(): Promise<Figure[]> {
  await buildContent({ report: console.error })
  try {
    const pages = await Promise.all(courses.map(({ start }) => beginOnWeakMachine(start)))
    const frames = await timesOfCalls(pages[0]!, 'onFrame', () =>
      Promise.all(
        courses.map(({ breaks }, i) =>
          inStage(pages[i]!, (stage, how) => stage.playFor(how), { seconds, breaks }),
        ),
      ),
    )
    const when = `a minute of the mine and of Durod's fight, processor throttled ${timesSlower} times`
    return [{ name: `longest frame in ${when}`, value: Math.max(...frames), unit: 'ms' }]
  } finally {
    await closePages()
  }
}

async function beginOnWeakMachine(start: string): Promise<Page> {
  const page = await openPage(`?${start}`)
  await page.evaluate(() => window.game.ready)
  await page.evaluate(script => window.game.run(script), `$gameSwitches.set(${switches.eveningBegan}, true)`)
  await inStage(page, stage => {
    stage.watch()
    stage.keepPace()
  })
  await page.waitForTimeout(untilSeen)
  const session = await page.context().newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: timesSlower })
  return page
}
