import { expect, test, vi } from 'vitest'
import { DataManager } from '../../../src/engine/model/data/DataManager.ts'
import {
  $gameMap,
  $gamePlayer,
  $gameSelfSwitches,
  $gameSwitches,
  $gameVozi,
} from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { Stone } from '../../../src/statem/player/stones.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { switches } from '../switches.ts'
import { wait } from './commands.ts'
import { CarefulWithZozuz } from './testing/CarefulWithZozuz.ts'
import { runner } from './testing/runner.ts'

const wood = 7
const zozuz = 2
const outside = 20

const begin = (x: number, y: number) =>
  HeadlessGame.begin(parsePlayScript(JSON.stringify({ map: wood, x, y })))

test('from the edge of the wood to the clearing, a fight, and a friend', async () => {
  const play = await begin(0.5, 9)
  const run = runner(play)
  const move = () => {
    run('right')
    play.step(1)
  }
  play.until(() => $gameSwitches.value(switches.clearingShut), { move })
  for (const key of ['left', 'right', 'jump', 'attack']) play.press(key, false)
  play.until(() => $gameSwitches.value(switches.zozuzFights))

  const her = $gameMap.event(zozuz) as Game_Event
  const player = new CarefulWithZozuz(play, her, 14)
  play.until(() => her.isDeath() || $gamePlayer.isDeath(), { move: () => player.move() })
  play.until(() => $gameSwitches.value(switches.zozuzJoined) && !$gameMap.isEventBusy())
  expect([$gameSwitches.value(switches.clearingShut), $gameVozi.isRemove()]).toEqual([false, false])
  expect($gameMap.bossEvent(), 'in the way of the small map').toBeUndefined()
  expect(Math.abs($gameVozi.px - her.px)).toBeLessThan(200)
  const actor = $gamePlayer.actor()
  expect([actor.isTaskCompleted(3), actor.isStoneEquip(Stone.dashAttack)]).toEqual([true, true])
})

test('the Author speaks to whoever sees him, not to whoever stands in the leaves above him', async () => {
  const play = await begin(0.5, 9)
  const hasTask = () => $gamePlayer.actor().hasTask(11)
  $gamePlayer.placeAt(700, 384)
  play.step(60)
  expect([$gamePlayer.isGrounding(), $gamePlayer.py < 600, hasTask()]).toEqual([true, true, false])
  $gamePlayer.placeAt(230, 960)
  play.step(60)
  expect(hasTask()).toBe(true)
})

test('nothing strikes her while she waits for what a story does', async () => {
  const play = await begin(14.5, 9)
  $gameSwitches.set(switches.eveningBegan, true)
  $gameMap.interpreter().setup([wait(60)], 0)
  const isSafe = [10, 80].map(steps => {
    play.step(steps)
    return $gamePlayer.isInvincible()
  })
  expect(isSafe).toEqual([true, false])
})

test('the bell before the clearing saves once each time she comes, and heals', async () => {
  const play = await begin(35, 9)
  const save = vi.spyOn(DataManager, 'autoSaveGame').mockResolvedValue()
  const battleObject = $gamePlayer.battleObject()
  battleObject.hp = 20
  for (const times of [1, 2]) {
    $gamePlayer.placeAt(3700, 960)
    play.step(120)
    expect([save.mock.calls.length, battleObject.hp]).toEqual([times, battleObject.mhp])
    $gamePlayer.placeAt(2800, 960)
    play.step(20)
  }
  save.mockRestore()
})

test.each([
  ['has lost', 400, true],
  ['fell as she came', 4, false],
])('whoever %s finds the clearing open', async (_, steps, fights) => {
  const play = await begin(44, 9)
  play.step(steps)
  expect($gameSwitches.value(switches.clearingShut)).toBe(true)
  expect($gameSwitches.value(switches.zozuzFights)).toBe(fights)
  $gamePlayer.battleObject().hp = 0
  play.step(40)
  expect($gameMap.mapId()).not.toBe(wood)
  $gamePlayer.reserveTransfer(wood, outside, 9)
  play.step(4)
  expect([switches.clearingShut, switches.zozuzFights].map(id => $gameSwitches.value(id))).toEqual([
    false,
    false,
  ])
})

test('a wall that breaks, a tunnel to crawl through, and the way out of the cellar', async () => {
  const play = await begin(9, 9)
  $gamePlayer.battleObject().immueDeath = true
  const hold = (key: string, steps: number) => {
    play.tap(key, steps)
    play.step(12)
  }
  const find = (id: number) => $gameSelfSwitches.value([wood, id, 'A'])
  for (let blow = 0; blow < 12; blow++) {
    $gamePlayer.placeAt(900, 960)
    hold('right', 4)
    hold('attack', 4)
  }
  hold('right', 60)
  hold('up', 4)
  expect(find(8)).toBe(true)

  $gamePlayer.actor().addItem({ type: 'stones', idx: Stone.crawl })
  $gamePlayer.placeAt(3290, 960)
  play.press('down', true)
  play.step(20)
  hold('left', 110)
  play.press('down', false)
  play.step(30)
  expect($gamePlayer.py).toBeGreaterThan(960)
  $gamePlayer.placeAt(2928, 900)
  play.until(() => $gamePlayer.py <= 672 && $gamePlayer.isGrounding())
})
