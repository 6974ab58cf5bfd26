import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { beginArena, fighter, ground } from '../../statem/testing/arena.ts'
import { Game_BossRecover } from './Game_BossRecover.ts'
import { Game_MapCoin } from './Game_MapCoin.ts'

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

test('a coin counts once, and is gone', () => {
  const run = beginArena()
  $gamePlayer.placeAt(1000, ground)
  const coin = new Game_MapCoin(5)
  coin.placeAt(1000, ground - 20)
  $gameMap.createCharacter(coin)
  run.steps(60)
  expect([$gamePlayer.actor().coin(), $gameMap.dynamicCharacters().includes(coin)]).toEqual([5, false])
})
