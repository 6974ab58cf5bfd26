import { expect, test } from 'vitest'
import type * as Scenes from '../../src/engine/view/SceneManager.ts'
import type { Scene_Map } from '../../src/view/Scene_Map.ts'
import { inModule, openPage } from '../../tools/lib/page.ts'
import { smallWorld } from './smallWorld.ts'

test('a game lost against her companion is no end: the winner cheers, and they go on together', async () => {
  const page = await openPage('?manual&map=2', { files: smallWorld() })
  const seen = await page.evaluate(async () => {
    await window.game.ready
    const { game } = window
    const scene = () => game.look('SceneManager.currentName()')
    game.step(40)
    game.run('$gameVozi.setRemove(false)')
    game.run('$gameVozi._aiState = 5')
    game.run('$gamePlayer.battleObject().hp = 0')
    game.step(60)
    const fallen = scene()
    // nobody can skip it
    game.press('menu', true)
    game.step(240)
    const cheering = [scene(), game.look('$gameVozi.characterName()')]
    game.press('menu', false)
    game.step(260)
    const { hp, mhp } = game.look('$gamePlayer.battleObject()') as { hp: number; mhp: number }
    return [fallen, ...cheering, scene(), hp === mhp, game.look('$gameSwitches.value(179)')]
  })
  expect(seen).toEqual(['Scene_Gameover', 'Scene_Gameover', ';vozi_win', 'Scene_Map', true, true])
  await page.close()
})

test('nothing lies over the map that is seen from close by as she falls asleep', async () => {
  const page = await openPage('?manual&map=2', { files: smallWorld() })
  const seen = await inModule<typeof Scenes>('/src/engine/view/SceneManager.ts')(
    page,
    async ({ SceneManager }) => {
      await window.game.ready
      window.game.step(40)
      const map = SceneManager.currentScene() as Scene_Map
      const [spriteset, layers] = [map._spriteset, [...map.children]]
      window.game.run('$gamePlayer.battleObject().hp = 0')
      window.game.step(80)
      const shown = layers.filter(layer => layer.visible)
      return [window.game.look('SceneManager.currentName()'), shown.length, shown[0] === spriteset]
    },
  )
  expect(seen).toEqual(['Scene_Gameover', 1, true])
  await page.close()
})
