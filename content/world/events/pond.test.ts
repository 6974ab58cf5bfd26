import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { switches } from '../switches.ts'
import { Walker } from './testing/Walker.ts'
import { Witness } from './testing/Witness.ts'

const shell = (number: number) => $gameMap.event(33 + number) as Game_Event

test('the way to the court opens to who strikes the shells as the frogs sing; no stroke meets two of them, and Zozuz none', async () => {
  const walker = await Walker.begin(3, 14, 8)
  $gameVozi.setRemove(false)
  walker.wait(420)
  const struck = () => [1, 2, 3, 4].map(number => shell(number).beHitNum())
  const song = [1, 3, 2, 4, 3, 1]
  for (const [i, number] of song.entries()) {
    const side = i % 2 ? 'left' : 'right'
    $gamePlayer.placeAt(shell(number).px + (side === 'right' ? -68 : 68), 860)
    walker.wait(40)
    const before = struck()
    walker.step(side)
    walker.strike()
    expect(struck().map((times, i) => times - before[i]!)).toEqual([1, 2, 3, 4].map(one => +(one === number)))
  }
  walker.until(() => $gameSwitches.value(switches.pondGate))
  // and stays open for whoever leaves and comes back
  const lock = () => ($gameMap.event(21) as Game_Event).px
  const open = lock()
  for (const map of [9, 3]) {
    $gamePlayer.reserveTransfer(map, 14, 8, 0, 0)
    walker.until(() => $gameMap.mapId() === map && !$gamePlayer.isTransferPending())
  }
  walker.wait(5)
  expect(Math.abs(lock() - open)).toBeLessThanOrEqual(2)
})

test('she and Zozuz get to the lock and out again unhurt, over the urchin that drops before them', async () => {
  const she = await Witness.at(3, 24, 5)
  she.run(`$gameSelfSwitches.set([3, 1, 'A'], true)
    $gameVozi.setRemove(false)
    for (const event of $gameMap.events()) if (event.battleObject()?.isMonster) event.battleObject().hp = 0`)
  she.until(() => $gamePlayer.isGrounding())
  const { hp } = $gamePlayer.battleObject()
  const urchin = $gameMap.event(50) as Game_Event
  const over = (from: number, to: number) => {
    she.walkTo(from)
    she.until(() => urchin.py > 820)
    she.jumpTo(to, 'twice')
    she.wait(60)
  }
  /** A stroke now and then takes her over the shells, and over Zozuz; she stays below the rock. */
  const swimTo = (x: number) => {
    she.go(
      () => she.side(x).length === 0,
      step => she.step(...she.side(x), ...(step % 50 < 20 && $gamePlayer.py > 700 ? ['jump'] : [])),
    )
    she.until(() => $gamePlayer.isGrounding())
  }
  over(16.2, 12)
  swimTo(4.8)
  she.until(() => $gameVozi.pixelDistanceToPlayer() < 200)
  swimTo(11.5)
  over(12.8, 16.8)
  she.walkTo(24)
  she.go(
    () => $gameMap.mapId() !== 3,
    step => she.step(...(step % 40 < 30 ? ['jump'] : [])),
  )
  expect([$gameMap.mapId(), $gamePlayer.battleObject().hp]).toEqual([9, hp])
  she.keep('pond')
})
