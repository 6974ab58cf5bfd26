import { expect, it } from 'vitest'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import type { Sprite } from '../../../engine/view/base/Sprite.ts'
import { beginMadeUpGame, madeUpMap } from '../../../model/testing/madeUpGame.ts'
import { openBubbles } from './openBubbles.ts'
import { placeOverhead } from './placeOverhead.ts'

it('a small bar hangs over the head, but never across words: there it goes under the feet', () => {
  beginMadeUpGame([madeUpMap()]).step()
  const [x, y] = [$gamePlayer.px - $gameMap.displayLeft(), $gamePlayer.py - $gameMap.displayTop()]
  const overHead = y - $gamePlayer.hitOffsetT() - 24
  const barUnder = (top: number) => {
    openBubbles.set($gamePlayer, { left: x - 200, top, right: x + 20, bottom: top + 60 })
    let place = 0
    const position = { set: (_: number, at: number) => (place = at) }
    placeOverhead({ position } as unknown as Sprite, $gamePlayer, 24)
    openBubbles.clear()
    return place
  }
  expect([barUnder(overHead - 100), barUnder(overHead - 40)]).toEqual([
    overHead,
    y + $gamePlayer.hitOffsetB() + 24,
  ])
})
