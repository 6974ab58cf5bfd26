import { expect, it } from 'vitest'
import { behaves } from '../../content/world/events/commands.ts'
import { beginWithEvent } from '../behaviors/testing/beginWithEvent.ts'
import { $gameMap, $gamePlayer } from '../engine/model/game.ts'
import { Game_MapCoin } from '../map/pickups/Game_MapCoin.ts'
import { Game_MapRecover } from '../map/pickups/Game_MapRecover.ts'

it.each([
  [39, [1, 5]],
  [40, [1, 1, 5]],
  [50, [1, 1, 1, 5]],
  [69, [1, 1, 1, 1, 5]],
  [70, [5, 5]],
])('who had %i HP drops coins once: %j', (hp, coins) => {
  const { run, event } = beginWithEvent(behaves(2, 2))
  $gamePlayer.placeAt(3000, 960)
  const battleObject = event.battleObject()!
  battleObject.mhp = hp
  battleObject.hp = 1
  run.step()
  event.requestDamage(99)
  event.requestDamage(99)
  run.steps(3)
  const dropped = $gameMap.madeOf(Game_MapCoin)
  expect(dropped.map(coin => coin._coin).sort()).toEqual(coins)
})

it('what heals comes too late for who has fallen with a part of one HP left', () => {
  const { run } = beginWithEvent()
  const body = $gamePlayer.battleObject()
  body._hp = 0.4
  const herbs = new Game_MapRecover()
  herbs.placeAt($gamePlayer.px, $gamePlayer.py - 40)
  $gameMap.createCharacter(herbs)
  run.steps(5)
  expect([$gamePlayer.isDeath(), body._hp]).toEqual([true, 0.4])
})

it('a script waits for nobody who has died on the way', () => {
  const { run, event } = beginWithEvent(behaves(2, 2))
  event.pauseStatem()
  event.setCommonCommand('moveTo', { x: event.px + 2000, y: event.py, direction: 6 })
  run.steps(2)
  expect($gameMap.allEventCommandComplete()).toBe(false)
  event.battleObject()!.hp = 0
  run.steps(3)
  expect($gameMap.allEventCommandComplete()).toBe(true)
})
