/*
 * Ends a boss rush by script and checks that its result scene outlasts an early key, gives way to
 * a later one and has kept the score. The 3600 steps set as its time are one minute at 60 steps a
 * second, hence 00:01:00.00.
 */
import { expect, test } from 'vitest'
import { openPage } from '../../tools/lib/page.ts'
import { smallWorld } from './smallWorld.ts'

test('stars and time of a rush are seen for two seconds at least, kept, and lead back to the hall', async () => {
  const page = await openPage('?manual&map=2', { files: smallWorld() })
  const seen = () =>
    page.evaluate(() => window.game.look('[SceneManager.currentName(), $gameMap.isBossRushStarted()]'))
  await page.evaluate(async () => {
    await window.game.ready
    const { game } = window
    game.step(40)
    game.run(
      '$gameMap.startBossRush(); $gameMap.addBossRushScore(5); $gameMap._bossRushTime = 3600; $gameMap.endBossRush()',
    )
    game.step(10)
  })
  await page.keyboard.press('x')
  await page.evaluate(() => window.game.step(60))
  // Only 70 steps have passed since the rush ended; the 80 that follow go beyond the 120 of two
  // seconds.
  expect(await seen()).toEqual(['Scene_BossRushResult', true])
  await page.evaluate(() => window.game.step(80))
  await page.keyboard.down('x')
  await page.evaluate(() => window.game.step(30))
  expect(await seen()).toEqual(['Scene_Map', false])
  const kept = '[ConfigManager.bestStar(), ConfigManager.bestTime(), $gamePlayer._transportMapId]'
  expect(await page.evaluate(script => window.game.look(script), kept)).toEqual(['5', '00:01:00.00', 225])
  await page.close()
})
