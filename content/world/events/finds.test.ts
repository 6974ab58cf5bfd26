import { expect, test } from 'vitest'
import type { ShopItem } from '../../../src/combatdata/actor/Shop.ts'
import { hpLine, upgradeLines } from '../../../src/combatdata/growth/upgradeLines.ts'
import { neverSold } from '../../../src/combatdata/items/Item.ts'
import { ornaments } from '../../../src/combatdata/items/ornaments.ts'
import { stones } from '../../../src/combatdata/items/stones.ts'
import { $gameMap, $gamePlayer, $gameSelfSwitches, $gameSwitches } from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { switches } from '../switches.ts'
import { places } from './maps.ts'

interface Given {
  type: string
  idx?: string
  num?: string
}

/** All that places give, each as often as it lies there. */
const finds = Object.values(places).flatMap(({ events }) =>
  events.flatMap(event =>
    (event?.pages ?? []).flatMap(({ list }) =>
      list.flatMap(({ parameters }) => (parameters[1] === 'addItem' ? [parameters[3] as Given] : [])),
    ),
  ),
)
const isOf = (type: string) => (find: Given) => find.type === type
const pieces = (type: string) => finds.filter(isOf(type)).reduce((sum, { num = '1' }) => sum + Number(num), 0)

test('what lies about and what the shop has lets her grow as far as one can, and no farther', async () => {
  await HeadlessGame.begin(parsePlayScript('{}'))
  $gameSwitches.set(switches.snows, true)
  const sold = (type: string) =>
    ($gamePlayer.actor().shopData() as ShopItem[]).find(item => item.type === type)!.itemNum
  const costs = upgradeLines.map(({ cap, cost }) => cap(8) * cost)
  const [hp] = costs.splice(hpLine, 1)
  expect([pieces('hpst') + sold('hpst'), pieces('skillst') + sold('skillst')]).toEqual([
    hp,
    costs.reduce((sum, cost) => sum + cost),
  ])
  expect(pieces('bell') + sold('bell')).toBe(8)
})

test('every charm and stone that no shop sells lies somewhere, once', () => {
  const found = (type: string) =>
    finds
      .filter(isOf(type))
      .map(({ idx }) => Number(idx))
      .sort((a, b) => a - b)
  const unsold = (rows: readonly { openTask: number }[]) =>
    rows.flatMap(({ openTask }, idx) => (openTask === neverSold ? idx : []))
  expect([found('ornaments'), found('stones')]).toEqual([unsold(ornaments), unsold(stones)])
})

test('a provision found with a full bag is hers all the same', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 339, "x": 2, "y": 11 }'))
  const whole = () => $gamePlayer.actor()._consumables.itemNum(1)
  $gamePlayer.actor().addConsumables(1, 9)
  const full = whole()
  const chest = $gameMap.event(42) as Game_Event
  chest.rangeStart()
  play.until(() => $gameSelfSwitches.value([339, 42, 'A']))
  expect(whole()).toBe(full + 1)
})
