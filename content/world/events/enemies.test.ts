import { expect, test } from 'vitest'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { $gameMap, $gamePlayer, $gameSystem, $gameVariables } from '../../../src/model/globals.ts'
import { block, layGround } from '../../../src/physics/testing/yard.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { variables } from './map400.ts'

const floor = 960
const guestId = 10
const hard = 1
/** It shows itself anywhere around her. */
const plagueEye = 86

/** Two ledges with nothing between them: the guest on the first, and she at `x`. */
async function meet(number: number, x: number) {
  const play = await HeadlessGame.begin(parsePlayScript('{"map": 400, "x": 9, "y": 9}'))
  layGround(block(800, floor, 1700, 1152), block(2000, floor, 2900, 1152))
  $gameSystem.setDifficulty(hard)
  $gamePlayer.placeAt(x, floor)
  $gamePlayer.battleObject().immueDeath = true
  $gameVariables.set(variables.guest, number)
  return { play, guest: $gameMap.event(guestId) as Game_Event }
}

const guests = [
  2, 3, 16, 21, 22, 23, 50, 51, 53, 57, 67, 69, 83, 84, 85, 86, 91, 95, 117, 118, 119, 122, 124, 134, 135,
  136, 137, 150, 152,
]
/** Steps that anybody needs to see it and to press a key. */
const time = 20

test.each(guests)('enemy %i gives a sign in time, and keeps to its ledge', async number => {
  const signs: number[] = []
  for (const x of [1150, 1680]) {
    const { play, guest } = await meet(number, x)
    const hp = $gamePlayer.battleObject().hp
    let sign = Number.POSITIVE_INFINITY
    let blow = Number.POSITIVE_INFINITY
    for (let step = 1; step <= 600; step++) {
      play.step(1)
      const givesSign = guest.showsBalloon() || guest.isBodyAttacking() || guest.specProgressVisible()
      if (givesSign) sign = Math.min(sign, step)
      if ($gamePlayer.battleObject().hp < hp) blow = Math.min(blow, step)
      if (number !== plagueEye) expect(guest.py, `step ${step}`).toBeLessThanOrEqual(floor)
    }
    signs.push(sign)
    if (blow < 600) expect(blow - sign).toBeGreaterThanOrEqual(time)
  }
  expect(Math.min(...signs)).toBeLessThan(600)
})
