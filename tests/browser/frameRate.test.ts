import { expect, test } from 'vitest'
import { inModule, openPage } from '../../tools/lib/page.ts'
import type * as Stage from './frameRateStage.ts'

const onStage = inModule<typeof Stage>('/tests/browser/frameRateStage.ts')

test('keys, pad and fingers reach the same steps at any frame rate', async () => {
  const page = await openPage('tests/browser/empty.html')
  const [at30, at60, at144] = await onStage(page, async stage => {
    await stage.begin()
    return [30, 60, 144].map(stage.play)
  })
  expect(at60).toEqual({
    'left held': 'xxxxxxxxxxxxxxxxxxxx..........',
    // the newer key takes its repetition over
    'left in a menu': 'x.............................',
    'jump by key': '..x...........................',
    'bullet by pad': '............x.................',
    // a new direction is a new trigger, of both its halves
    'stick to the right': '......x...x...................',
    'stick upwards': '..........x...................',
    // the second time for less than a step
    'finger on attack': '........x.......x.............',
    'attack held': '........xxxxxx..x.............',
  })
  expect(at30).toEqual(at60)
  expect(at144).toEqual(at60)
})
