import { expect, test } from 'vitest'
import { runApart } from '../engine/model/headless/runApart.ts'
import { beginMadeUpGame, madeUpMap } from '../model/testing/madeUpGame.ts'
import { ACHIEVES, takeBossGuide } from './guideCounts.ts'

test('a fight shows a guide only so often, and what is played apart takes none away', () => {
  beginMadeUpGame([madeUpMap()])
  const take = () => takeBossGuide(ACHIEVES.PIEBALD_EYES, 2, 110)
  runApart(take)
  expect([take(), take(), take()]).toEqual([true, true, false])
})
