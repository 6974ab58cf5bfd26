import { expect, it } from 'vitest'
import type { JetHead } from '../../../src/behaviors/mechanisms/jets.ts'
import {
  $gameMap,
  $gamePlayer,
  $gameSelfSwitches,
  $gameSwitches,
  $gameSystem,
} from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { switches } from '../switches.ts'
import { Walker } from './testing/Walker.ts'
import { Witness } from './testing/Witness.ts'

const [yard, well, mine] = [9, 4, 11]

it.each([7.3, 12.7])('from under the vault at %s she gets out of the well', async x => {
  const walker = await Walker.begin(well, x, 4)
  for (let i = 0; i < 90; i++) walker.step('jump')
  walker.walkTo(10)
  walker.until(() => $gameMap.mapId() !== well, 'jump')
  expect($gameMap.mapId()).toBe(yard)
})

it('whoever only jumps up it flies out over its roof, and can still turn aside on the way down', async () => {
  const walker = await Walker.begin(well, 9.5, 4)
  $gameSwitches.set(switches.eveningBegan, true)
  walker.until(() => $gameMap.mapId() !== well, 'jump')
  walker.wait(60)
  walker.until(() => $gamePlayer.isGrounding(), 'right')
  expect([$gameMap.mapId(), $gamePlayer.px > 31 * 96]).toEqual([yard, true])
})

it('a blow against the vault takes her down, one at a lion into the mine, and from there she rises to the yard', async () => {
  const she = await Witness.at(well, 10, 6)
  const { hp } = $gamePlayer.battleObject()
  she.walkTo(7.3)
  she.step('jump')
  she.until(() => $gamePlayer.vy === 0, 'jump')
  she.use('up', 'attack')
  she.walkTo(8.5)
  she.until(() => $gamePlayer.isGrounding())
  for (let i = 0; i < 130; i++) she.step('right')
  expect($gamePlayer.px).toBeLessThan(17.5 * 96)
  she.use('up', 'attack')
  she.until(() => $gameMap.mapId() === mine, 'right')

  she.until(() => $gameMap.mapId() === well, 'left')
  she.walkTo(9.5)
  she.until(() => $gamePlayer.py < 15 * 96, 'jump')
  she.until(() => $gamePlayer.py < 6 * 96, 'jump', ...she.side(8.5))
  she.walkTo(9.5)
  she.until(() => $gameMap.mapId() === yard, 'jump')
  she.keep('downTheWellAndUp')
  expect($gamePlayer.battleObject().hp).toBe(hp)
})

it('the tip how to sink stays until a blow takes her down: one of its keys does nothing for her, nor does a blow on the spot', async () => {
  const she = await Witness.at(well, 10, 6)
  const hasLearned = () => $gameSelfSwitches.value([well, 6, 'A'])
  she.wait(20)
  // what the tip does when one of its keys is pressed
  $gameSystem.setGuideCompleted()
  she.wait(5)
  const byOneKey = hasLearned()
  she.use('up', 'attack')
  she.wait(30)
  const onTheSpot = hasLearned()
  she.walkTo(7.3)
  she.step('jump')
  she.until(() => $gamePlayer.vy === 0, 'jump')
  she.use('up', 'attack')
  she.wait(5)
  expect([byOneKey, onTheSpot, hasLearned()]).toEqual([false, false, true])
})

it('the round stone stays where it is, and whoever strikes it flies off', async () => {
  const she = await Witness.at(well, 12, 13)
  const { px, py } = $gameMap.event(14)!
  she.step('jump')
  she.until(() => $gamePlayer.vy === 0, 'jump')
  const under = $gamePlayer.py
  she.use('up', 'attack')
  she.until(() => $gamePlayer.py > under + 48)
  expect($gameMap.event(14)).toMatchObject({ px, py })
})

it('a lion blows her away from its ore, until she strikes it', async () => {
  const she = await Witness.at(well, 7, 15)
  const lion = ($gameMap.event(20) as Game_Event).statemBehavior() as JetHead
  const blown = () => {
    const { px } = $gamePlayer
    she.wait(20)
    return $gamePlayer.px - px
  }
  const before = blown()
  she.walkTo(7.6)
  she.use('left', 'attack')
  expect([before, lion.isOn, blown()]).toEqual([60, false, 0])
  she.walkTo(6.5)
  for (let i = 0; i < 4; i++) she.strike()
  expect($gamePlayer.actor()._coin).toBeGreaterThan(0)
  she.keep('lion')
})
