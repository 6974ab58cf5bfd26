import { expect, test } from 'vitest'
import type { Dode } from '../../../src/behaviors/bosses/dode/Dode.ts'
import {
  $gameMap,
  $gamePlayer,
  $gameSwitches,
  $gameVariables,
  $gameVozi,
} from '../../../src/engine/model/game.ts'
import { endLostGame, leaveLostGame } from '../../../src/map/lostGame.ts'
import { revertLastBossFlag } from '../../../src/map/revertLastBossFlag.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { switches } from '../switches.ts'

const blocks = 326
const landing = 349
const room = 348

let play: HeadlessGame

const isFree = () => !$gameMap.isEventBusy()

/** Goes to an event, and asks for what it offers. */
function use(id: number): void {
  play.until(isFree)
  const { px, py } = $gameMap.event(id)!
  $gamePlayer.placeAt(px, py)
  play.step(20)
  play.tap('up')
}

async function begin(map: number, x: number, y: number): Promise<void> {
  play = await HeadlessGame.begin(parsePlayScript(JSON.stringify({ map, x, y })))
  for (const id of [switches.zozuzJoined, switches.snows, switches.barrier]) $gameSwitches.set(id, true)
  play.step(20)
}

const dode = () => $gameMap.event(2) as Game_Event
const behavior = () => dode().statemBehavior() as Dode

test.each([
  [true, switches.gameWon],
  [false, switches.gameLost],
])('Zozuz and she play for who goes first; won: %s', async (isWon, outcome) => {
  await begin(landing, 4, 12)
  $gamePlayer.placeAt(600, 1248)
  play.until(() => $gameMap.mapId() === blocks)
  play.until(() => $gameSwitches.value(switches.blocksFall))
  play.step(30)
  if (isWon) $gameMap.event(2)!.requestDamage(9999)
  else {
    endLostGame()
    leaveLostGame()
  }
  play.until(() => $gameSwitches.value(outcome))
  play.until(() => $gameMap.mapId() === landing)
  play.until(() => $gameSwitches.value(switches.firstIsSettled) && isFree())
  play.step(30)
  // she guards the stairs
  expect([$gameVozi.isRemove(), $gameMap.event(3)!.characterName()]).toEqual([true, ';vozi_sitdown'])
  expect($gameSwitches.value(outcome)).toBe(false)
})

test('behind the big door Dode gets up, sits down, and gets up; then she has room for two', async () => {
  await begin(landing, 4, 12)
  $gameSwitches.set(switches.firstIsSettled, true)
  play.step(5)
  use(6)
  play.until(() => $gameMap.mapId() === room)
  expect($gameSwitches.value(switches.dodesFilmSeen)).toBe(true)
  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
  play.press('right', true)
  play.until(() => $gameSwitches.value(switches.dodeFights))
  play.press('right', false)
  for (const step of [0, 1]) {
    play.until(() => behavior().step === step && isFree())
    play.until(() => {
      if (!dode().isInvincible()) dode().requestDamage(9999)
      return dode().battleObject()!.hp <= 1
    })
  }
  play.until(() => $gameSwitches.value(switches.dodeAsleep) && isFree())
  expect([dode(), $gameMap.event(3)!].map(event => event.characterName())).toEqual(['', ';dode_doze'])
  // the way back is open
  const save = await play.save()
  use(5)
  play.until(() => $gameMap.mapId() === landing)

  // who takes the chair stays in it
  await play.load(save)
  use(3)
  play.until(() => $gameVariables.value(27) === 4)

  // by morning there is nothing more to rest from
  await play.load(save)
  $gameSwitches.set(switches.storyOver, true)
  play.step(5)
  use(3)
  play.step(200)
  expect([$gameVariables.value(27), isFree()]).toEqual([0, true])

  // who goes back to the camp meets her again
  await play.load(save)
  revertLastBossFlag()
  $gamePlayer.reserveTransfer(room, 3, 11)
  play.until(() => $gameMap.mapId() === room && $gamePlayer.px < 400)
  play.step(5)
  expect([dode().characterName(), $gameSwitches.value(switches.dodeBeaten)]).toEqual([';dode_doze', true])
})
