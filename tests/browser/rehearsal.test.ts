/*
 * Plays the same map in two pages, one of them with a rehearsal between the first 30 steps and the
 * walk to the right, and compares the random state and the saved bytes at the end.
 */
import { expect, test } from 'vitest'
import type * as Rehearsal from '../../src/view/rehearsal.ts'
import { inModule, openPage } from '../../tools/lib/page.ts'

const inRehearsal = inModule<typeof Rehearsal>('/src/view/rehearsal.ts')

test('the running game notices nothing of a rehearsal, and goes on as it would have', async () => {
  const play = async (rehearses: boolean) => {
    const page = await openPage('?manual&map=9')
    const seen = await inRehearsal(
      page,
      async ({ rehearse }, rehearses) => {
        await window.game.ready
        const { game } = window
        game.step(30)
        const steps = rehearses ? Array.from(rehearse()).length : 0
        game.press('right')
        game.step(60)
        game.draw()
        return { steps, random: game.random.state, save: Array.from(await game.save()).join() }
      },
      rehearses,
    )
    await page.close()
    return seen
  }
  // The number of steps is taken out before comparing, as it is 0 without a rehearsal; more than
  // 60 with one shows that there was something to notice.
  const [{ steps, ...rehearsed }, { steps: _, ...usual }] = await Promise.all([play(true), play(false)])
  expect(steps).toBeGreaterThan(60)
  expect(rehearsed).toEqual(usual)
})
