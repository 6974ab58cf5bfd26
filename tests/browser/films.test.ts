/*
 * Runs the films and the closing names in a page with a small made-up world, step by step, and
 * compares how long they take, what is heard and where they lead. Each test opens its own page and
 * closes it at the end. Exact counts of steps are expected, so a change in timing shows up here.
 */
import { expect, test } from 'vitest'
import { madeUpMap } from '../../src/model/testing/madeUpGame.ts'
import { inModule, openPage } from '../../tools/lib/page.ts'
import type * as Stage from './filmStage.ts'
import { smallWorld } from './smallWorld.ts'
import { withFilms } from './withFilms.ts'

const onStage = inModule<typeof Stage>('/tests/browser/filmStage.ts')

async function openMap(options = '') {
  // Four maps are needed, because one of the endings leads to map 5.
  const page = await openPage(`?manual&map=2${options}`, {
    files: withFilms(smallWorld([2, 3, 4, 5].map(() => madeUpMap()))),
  })
  await page.evaluate(async () => {
    await window.game.ready
    window.game.step(30)
  })
  return page
}

test.each([1152, 1280, 1760])(
  'both films run to their ends on a screen %i wide, with every picture',
  async width => {
    const page = await openMap(`&width=${width}`)
    // The steps are the same at every width. The blank at the end of `afterwards` stands before
    // the name of the music, which is empty by then.
    expect(await onStage(page, ({ watch }) => [watch('Scene_Story'), watch('Scene_Story2')])).toEqual([
      { steps: 4903, heard: ['bedtime_story'], afterwards: 'Scene_Map ' },
      { steps: 2691, heard: ['boss_dode_p1'], afterwards: 'Scene_Map ' },
    ])
    await page.close()
  },
)

test('a film can be left at any moment, by key, mouse or finger', async () => {
  const page = await openMap()
  const steps = await onStage(page, ({ finger, leave }) => {
    const mouse = (type: string) =>
      document.dispatchEvent(new MouseEvent(type, { clientX: 300, clientY: 300 }))
    const taken = [0, 1300].map(after => {
      const count = leave('Scene_Story', after, () => window.game.press('menu'))
      // The key has to be let go, or the next film would start with it held down.
      window.game.press('menu', false)
      return count
    })
    taken.push(leave('Scene_Story2', 700, () => mouse('mousedown')))
    mouse('mouseup')
    taken.push(leave('Scene_Story', 90, () => finger('touchstart', 1, 300, 300)))
    // a thumb that rests there since before the film has to be lifted first
    const pressAgain = () => {
      // The finger from the film before is still down, so it is lifted here before it can count as
      // a new touch.
      finger('touchend', 1, 300, 300)
      finger('touchstart', 1, 300, 300)
    }
    taken.push(leave('Scene_Story2', 60, pressAgain))
    finger('touchend', 1, 300, 300)
    return taken
  })
  // a key at once; a finger has to stay a little
  expect(steps).toEqual([2, 2, 31, 31, 31])
  await page.close()
})

test('the names run for 71 seconds, and then she wakes up where her ending has left her', async () => {
  const page = await openMap()
  const seen = await onStage(page, ({ ConfigManager, roll }) => {
    const before = ConfigManager.hasCompleteGame
    const whole = roll('Scene_StaffAgain', 0)
    // The entries are evaluated in order, so the second is read after the whole run and before the
    // two that are cut short.
    return [
      before,
      ConfigManager.hasCompleteGame,
      whole,
      roll('Scene_Staff', 3, 90),
      roll('Scene_Staff', 2, 1),
    ]
  })
  expect(seen).toEqual([
    false,
    true,
    { steps: 4254, afterwards: 'Scene_Map', mapId: 2 },
    { steps: 92, afterwards: 'Scene_Map', mapId: 5 },
    { steps: 3, afterwards: 'Scene_Title', mapId: 5 },
  ])
  await page.close()
})

test('what a story board says happens in its step, and what is gone moves no more', async () => {
  const page = await openMap()
  // Times on the board count from the entry before: 0 + 0 + 2 + 1 puts c into the fourth row. Two
  // steps later a is set to 7 and moves on to 8 and 9, and after two more it is deleted, so its
  // scale stays at 40.
  expect(await onStage(page, ({ lookClosely }) => lookClosely())).toEqual({
    seen: [
      'b:50 a:10 alpha 1 y 0',
      'b:50 a:20 alpha 1 y 0',
      'b:50 a:30 alpha 1 y 0',
      'c:0 b:50 a:40 alpha 1 y 0',
      'c:0 b:50 a:50 alpha 1 y 0',
      'c:0 b:50 a:8 alpha 1 y 0',
      'c:0 b:50 a:9 alpha 1 y 0',
      'c:0 b:50 alpha 0.5 y 0 noise',
      'c:0 b:50 alpha 0.5 y 30 noise',
      'c:0 b:50 alpha 0.5 y 30 noise',
      'c:0 b:50 alpha 0.5 y 30 noise',
      'c:0 b:50 alpha 0.5 y 0',
      'alpha 0.5 y 0',
      'alpha 0.5 y 0',
      'alpha 0.5 y 0',
      'alpha 0.5 y 0',
    ],
    scales: [1, 1, 1, 10, 20, 30, 40, 40, 40, 40, 40, 40, 40, 40, 40, 40],
  })
  await page.close()
})
