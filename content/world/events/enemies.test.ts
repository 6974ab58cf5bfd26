import { describe, expect, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSystem, $gameVariables } from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { block, layGround } from '../../../src/physics/testing/yard.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { variables } from './map400.ts'
import { EnemyWatch } from './testing/EnemyWatch.ts'

const floor = 960
const guestId = 10
const hard = 1
/** Steps that anybody needs to see it and to press a key. */
const time = 18
const turnsInASecond = 3
const aMoment = 120

/** Two ledges with nothing between them: the guest on the first, and she at `x`. */
async function meet(number: number, x: number) {
  const play = await HeadlessGame.begin(parsePlayScript('{"map": 400, "x": 9, "y": 9}'))
  layGround(block(800, floor, 1700, 1152), block(2000, floor, 2900, 1152))
  $gameSystem.setDifficulty(hard)
  $gamePlayer.placeAt(x, floor)
  $gamePlayer.battleObject().immueDeath = true
  $gameVariables.set(variables.guest, number)
  play.step(1)
  return { play, guest: $gameMap.event(guestId) as Game_Event }
}

/** They strike, by their numbers. Those who never do push, or heal. */
const fighters = [
  2, 3, 16, 17, 20, 21, 22, 23, 50, 51, 53, 57, 67, 69, 83, 84, 85, 86, 91, 94, 95, 117, 118, 119, 122, 123,
  124, 134, 135, 136, 149, 150, 151, 152, 156, 157, 158, 159, 179, 180, 181, 182, 183, 184,
]
const others = [9, 70, 92, 93, 125, 137, 138]
/** They show themselves anywhere, or have no ledge. */
const inTheAir = [20, 51, 53, 86, 92, 94, 123, 149, 152, 179, 180, 181, 183, 184]
/** They run on with her, wherever that ends. */
const pushers = [9, 93, 138]
/** The leap of the red rat is the sign. */
const leaps = [84]

/** To and fro before it, and over it. */
const dance = ['right', 'left', 'left', 'right', 'jump', 'left', 'right', 'jump']

describe.each([...fighters, ...others])('enemy %i', number => {
  const isOnGround = !inTheAir.includes(number)

  test('warns of each blow, and stays on its ledge', async () => {
    const warnings: number[] = []
    for (const x of [1150, 1680]) {
      const { play, guest } = await meet(number, x)
      const watch = new EnemyWatch(guest)
      for (let step = 1; step <= 600; step++) {
        play.step(1)
        watch.look()
      }
      warnings.push(...watch.warnings)
      if (isOnGround && !pushers.includes(number)) expect(watch.fell).toBeLessThanOrEqual(0)
    }
    if (!leaps.includes(number)) expect(Math.min(...warnings)).toBeGreaterThanOrEqual(time)
  })

  test('doesn’t waver, whatever she does', async () => {
    const { play, guest } = await meet(number, 1250)
    const watch = new EnemyWatch(guest)
    for (let step = 0; step < 800 && $gamePlayer.py <= floor; step++) {
      const key = dance[Math.floor(step / 40) % dance.length]!
      for (const other of ['left', 'right', 'jump']) play.press(other, other === key)
      play.step(1)
      watch.look()
    }
    expect(watch.wavers).toBeLessThanOrEqual(turnsInASecond)
    if (isOnGround) expect(watch.sat).toBeLessThan(aMoment)
  })
})
