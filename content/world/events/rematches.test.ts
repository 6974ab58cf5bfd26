/*
 * Fights bosses again from the hall, once by asking a single one at her stage and once as a whole
 * rush by the gong. Both tests begin in the hall with chosen bosses marked as beaten, talk to an
 * event, wait for the boss to appear, and strike her down at once, so that what is tested is the
 * way into and out of the fights and not the fighting.
 */
import { expect, test, vi } from 'vitest'
import {
  $gameMap,
  $gamePlayer,
  $gameSwitches,
  $gameSystem,
  $gameVozi,
} from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { switches } from '../switches.ts'
import { hall, rematches } from './rematches.ts'

const author = 3
const marigoldsStage = 11

async function begin(beaten: readonly { beaten: number }[]): Promise<HeadlessGame> {
  const play = await HeadlessGame.begin(parsePlayScript(JSON.stringify({ map: hall, x: 38, y: 7 })))
  // A difficulty unlike the one a soft fight sets, so that it can be seen to come back afterwards.
  $gameSystem.setDifficultySettings(0.5)
  for (const rematch of beaten) $gameSwitches.set(rematch.beaten, true)
  $gameVozi.setRemove(false)
  play.step(2)
  return play
}

function talkTo(play: HeadlessGame, id: number): void {
  const { px, py } = $gameMap.event(id)!
  $gamePlayer.placeAt(px, py)
  play.step(20)
  play.tap('up')
}

/** Whatever she has to say in between: each blow leaves nothing of her. */
function beat(play: HeadlessGame): void {
  // Her health is refilled at every step of the wait, so that she lives through whatever the boss
  // does until the boss counts as dead.
  const boss = $gameMap.bossEvent() as Game_Event
  play.until(() => {
    $gamePlayer.battleObject().hp = $gamePlayer.battleObject().mhp
    boss.requestDamage(9999)
    return boss.isDeath()
  })
}

/**
 * Names the events whose present page would take her to another map. The boss is left out, because
 * her own event holds the transfer that follows the fight.
 */
const waysOut = () =>
  ($gameMap.events() as Game_Event[])
    .filter(event => !event.battleObject()?.isBoss && event.list().some(({ code }) => code === 'transfer'))
    .map(event => event.record()?.name)

test('who is asked again fights as hard as wanted, is beaten and seen back on her stage', async () => {
  const play = await begin(rematches)
  talkTo(play, marigoldsStage)
  play.until(() => $gameMap.bossEvent() !== undefined)
  // the first answer: softly
  expect([$gameMap.mapId(), $gameSystem.difficulty(), $gameVozi.isRemove()]).toEqual([13, -1, false])
  beat(play)
  play.until(() => $gameMap.mapId() === hall && !$gameSwitches.value(switches.bossRoom))
  expect([$gameSystem.difficulty(), $gameVozi.isRemove()]).toEqual([0.5, false])
  // Stages stand two tiles apart, 192 pixels, so less than 96 can only be Marigold's own.
  expect(Math.abs($gamePlayer.px - $gameMap.event(marigoldsStage)!.px)).toBeLessThan(96)
})

test('the gong calls whoever has been beaten before, one after the other, and all stars count', async () => {
  // Marigold, second in the order, is left unbeaten, so the rush has to pass over her from the
  // first fight to the third.
  const met = rematches.filter((_, i) => i !== 1)
  const play = await begin(met)
  talkTo(play, author)
  for (const { place, boss, isZozuz } of met) {
    // The map alone wouldn't do: several bosses share one, such as the butler and the count on 18.
    // The template tells that the next has really come.
    const isHere = () => $gameMap.bossEvent()?.battleObject()?.templateId() === boss.template
    play.until(() => $gameMap.mapId() === place[0] && isHere())
    // Zozuz can't stand at her side while she is the one to be fought.
    expect($gameVozi.isRemove()).toBe(isZozuz ?? false)
    expect(waysOut(), 'no door leads out of the fight').toEqual([])
    beat(play)
  }
  // The end is replaced by nothing, so that the score can still be read once the last fight has
  // called it.
  const end = vi.spyOn($gameMap, 'endBossRush').mockImplementation(() => {})
  play.until(() => end.mock.calls.length > 0)
  expect([$gameMap.bossRushScore(), $gameMap.bossRushAvergeScore()]).toEqual([met.length, 1])
})
