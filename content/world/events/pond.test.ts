import { expect, test } from 'vitest'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../../../src/model/globals.ts'
import { switches } from '../switches.ts'
import { Walker } from './testing/Walker.ts'

const shell = (number: number) => $gameMap.event(33 + number) as Game_Event

test('the way to the court opens to who strikes the shells as the frogs sing; no stroke meets two of them', async () => {
  const walker = await Walker.begin(3, 14, 8)
  $gameVozi.setRemove(false)
  for (const event of $gameMap.events() as Game_Event[])
    if (event.battleObject()?.isMonster) event.battleObject()!.hp = 0
  walker.wait(60)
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
})
