import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { beginArena, fighter, ground } from '../../statem/testing/arena.ts'
import { Game_BossRecover } from './Game_BossRecover.ts'

test('what is left of a helper waits, flies to its boss and heals it once', () => {
  const run = beginArena()
  $gamePlayer.placeAt(1200, ground)
  const boss = fighter(1000, 1)
  boss.battleObject().hp = 40
  const orb = new Game_BossRecover()
  orb.setupBossId(boss.eventId(), 25)
  orb.placeAt(1400, ground - 200)
  $gameMap.createCharacter(orb)
  run.steps(85)
  expect([orb.px, boss.battleObject().hp]).toEqual([1400, 40])
  run.steps(60)
  expect([boss.battleObject().hp, $gameMap.dynamicCharacters().includes(orb)]).toEqual([65, false])
})
