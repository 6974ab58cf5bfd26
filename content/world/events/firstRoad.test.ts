import { expect, test, vi } from 'vitest'
import { DataManager } from '../../../src/engine/model/data/DataManager.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { switches } from '../switches.ts'
import { CarefulWithZozuz } from './testing/CarefulWithZozuz.ts'
import { runner } from './testing/runner.ts'

const zozuz = 2
const lever = 32.5 * 96
const keys = ['left', 'right', 'up', 'down', 'jump', 'attack', 'bullet', 'item']

/** From a new game to the friend who joins, by keys alone. Answers how often she has nodded off on the way. */
async function playTheFirstRoad(lostFights: number): Promise<number> {
  const play = await HeadlessGame.begin(parsePlayScript('{}'))
  play.game.ports.message.answer(1)
  let asksForSave = true
  vi.spyOn(DataManager, 'autoSaveGame').mockImplementation(async () => {
    asksForSave = true
  })
  let save = await play.save()
  let losses = 0
  const playUntil = async (done: () => boolean, move: () => void) => {
    let left = 12_000
    while (!done()) {
      left -= play.until(() => done() || asksForSave || $gamePlayer.isDeath(), { within: left, move })
      if ($gamePlayer.isDeath()) {
        losses++
        expect(losses, 'fights lost').toBeLessThan(20)
        for (const key of keys) play.press(key, false)
        await play.load(save)
      } else if (asksForSave) {
        asksForSave = false
        save = await play.save()
      }
    }
    for (const key of keys) play.press(key, false)
  }
  const step = () => play.step(1)
  const isFree = () => !$gameMap.isEventBusy()
  const run = runner(play)
  const goRight = () => {
    run('right')
    step()
  }

  await playUntil(() => $gameSwitches.value(switches.eveningBegan) && isFree(), step)
  await playUntil(() => $gamePlayer.px > lever, goRight)
  let time = 0
  const pull = () => {
    play.press('up', time++ % 20 < 5)
    step()
  }
  await playUntil(() => $gameSwitches.value(switches.yardBridge), pull)
  while (!$gameSwitches.value(switches.zozuzJoined)) {
    await playUntil(() => $gameSwitches.value(switches.clearingShut), goRight)
    await playUntil(() => $gameSwitches.value(switches.zozuzFights), step)
    const her = $gameMap.event(zozuz) as Game_Event
    const before = losses
    const player = new CarefulWithZozuz(play, her, 14)
    // walks after her, and never strikes
    const follow = () => {
      const isRight = her.px > $gamePlayer.px
      play.press('right', isRight)
      play.press('left', !isRight)
      step()
    }
    const move = losses < lostFights ? follow : () => player.move()
    await playUntil(() => her.isDeath() || losses > before, move)
    if (losses === before) await playUntil(() => $gameSwitches.value(switches.zozuzJoined) && isFree(), step)
  }
  expect([$gameMap.mapId(), $gameVozi.isRemove()]).toEqual([7, false])
  return losses
}

test.each([0, 2])('from a new game to a friend, after %i lost fights', async fights => {
  expect(await playTheFirstRoad(fights)).toBeGreaterThanOrEqual(fights)
})
