import { describe, expect, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSystem, $gameVariables } from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { block, layGround } from '../../../src/physics/testing/yard.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { guestId, guestNumber, guest as whoIsThere } from './guests.ts'
import * as enemies from './kinds/enemies.ts'
import { EnemyWatch } from './testing/EnemyWatch.ts'

type Enemy = keyof typeof enemies

const floor = 960
const hard = 1
/** Steps that anybody needs to see it and to press a key. */
const time = 18
const turnsInASecond = 3
/** They run at her wherever she is, and past her. */
const hasty: Partial<Record<Enemy, number>> = { blackCat: 5, flowerFaceCat: 5 }
const aMoment = 120

/** Two ledges with nothing between them: the guest on the first, and she at `x`. */
async function meet(name: Enemy, x: number) {
  const play = await HeadlessGame.begin(parsePlayScript('{"map": 400, "x": 9, "y": 9}'))
  layGround(block(800, floor, 1700, 1152), block(2000, floor, 2900, 1152))
  $gameSystem.setDifficulty(hard)
  $gamePlayer.placeAt(x, floor)
  $gamePlayer.battleObject().immueDeath = true
  $gameVariables.set(whoIsThere, guestNumber(name))
  play.step(1)
  return { play, guest: $gameMap.event(guestId) as Game_Event }
}

/** They show themselves anywhere, or have no ledge. */
const inTheAir: Enemy[] = [
  'jellyfish',
  'piranha',
  'pufferfish',
  'yawn',
  'medusa',
  'flyingCat',
  'darkCloud',
  'bombCat',
  'plagueEye',
  'healingOwl',
  'catBird',
  'crow',
  'parkingHead',
  'splittingHead',
  'blackFog',
  'cell',
  'contaminant',
  'bigEye',
  'smallEye',
]
/** They run, leap or rush on, wherever that ends: their maps have floors or walls for that. */
const reckless: Enemy[] = [
  'blackCat',
  'shovingCat',
  'calicoCat',
  'heavyCat',
  'purpleRat',
  'drillCat',
  'sweepingMaid',
]
/** The leap of the red rat is the sign, and the yawn has no blow: one sees it coming. */
const withoutSign: Enemy[] = ['redRat', 'yawn']

/** To and fro before it, and over it. */
const dance = ['right', 'left', 'left', 'right', 'jump', 'left', 'right', 'jump']

describe.each(Object.keys(enemies) as Enemy[])('%s', name => {
  const isOnGround = !inTheAir.includes(name)

  test('warns of each blow, and stays on its ledge if it looks where it goes', async () => {
    const warnings: number[] = []
    for (const x of [1150, 1680]) {
      const { play, guest } = await meet(name, x)
      const watch = new EnemyWatch(guest)
      for (let step = 1; step <= 600; step++) {
        play.step(1)
        watch.look()
      }
      warnings.push(...watch.warnings)
      if (isOnGround && !reckless.includes(name)) expect(watch.fell).toBeLessThanOrEqual(0)
    }
    if (!withoutSign.includes(name)) expect(Math.min(...warnings)).toBeGreaterThanOrEqual(time)
  })

  test('doesn’t waver, whatever she does', async () => {
    const { play, guest } = await meet(name, 1250)
    const watch = new EnemyWatch(guest)
    for (let step = 0; step < 800 && $gamePlayer.py <= floor; step++) {
      const key = dance[Math.floor(step / 40) % dance.length]!
      for (const other of ['left', 'right', 'jump']) play.press(other, other === key)
      play.step(1)
      watch.look()
    }
    expect(watch.wavers).toBeLessThanOrEqual(hasty[name] ?? turnsInASecond)
    if (isOnGround) expect(watch.sat).toBeLessThan(aMoment)
  })
})
