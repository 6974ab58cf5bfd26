import { expect, test } from 'vitest'
import { inModule, openPage } from '../../tools/lib/page.ts'
import type * as Stage from './monkeyStage.ts'
import { travelWorld } from './travelWorld.ts'
import { withFilms } from './withFilms.ts'

const onStage = inModule<typeof Stage>('/tests/browser/monkeyStage.ts')

test.each([
  ['options', ''],
  ['saves', ''],
  ['pictures', ''],
  ['music', ''],
  ['menu', '&map=2'],
  ['travel', '&map=2'],
  ['book', '&map=2'],
  ['gameover', '&map=2'],
  ['film', '&map=2'],
  ['names', '&map=2'],
  ['map', '&touch&map=2'],
] as const)('%s bears whatever is pressed (%s)', async (place, options) => {
  const page = await openPage(`?manual${options}`, { files: withFilms(travelWorld()) })
  const faults = await onStage(page, ({ bears }, play) => bears(play), {
    place,
    seed: 1,
    count: 300,
  } as const)
  expect(faults).toEqual([])
  await page.close()
})
