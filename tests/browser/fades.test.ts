/*
 * Plays each kind of fade between two maps and checks that the new place is covered at first and
 * seen whole in the end. All cases run one after the other in the same page, so each starts from
 * the map where the last one ended.
 */
import { expect, test } from 'vitest'
import { madeUpMap } from '../../src/model/testing/madeUpGame.ts'
import { inModule, openPage } from '../../tools/lib/page.ts'
import type * as Stage from './fadeStage.ts'
import { smallWorld } from './smallWorld.ts'

const onStage = inModule<typeof Stage>('/tests/browser/fadeStage.ts')

const each = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11]
/** In the dark, in the picture of the last place, in its pieces. */
const oneOfAKind = [6, 7, 8]
const cases: [Stage.Disturbance, number[]][] = [
  ['nothing', each],
  ['another fade', oneOfAKind],
  ['menu', oneOfAKind],
  ['load', oneOfAKind],
]

test('every fade ends with the new place seen whole, whatever comes in between', async () => {
  const page = await openPage('?manual&map=2', { files: smallWorld([madeUpMap(), madeUpMap()]) })
  await page.evaluate(() => window.game.ready)
  for (const [disturbance, types] of cases)
    for (const type of types) {
      const seen = await onStage(page, ({ fade }, [type, disturbance]) => fade(type, disturbance), [
        type,
        disturbance,
      ] as const)
      // Disturbance and type are compared along with the result, so that a failure names its case.
      expect([disturbance, type, ...seen]).toEqual([disturbance, type, 'covered', 'whole'])
    }
  await page.close()
})
