import { expect, test } from 'vitest'
import type { BlockGame } from '../../../src/behaviors/blocks/BlockGame.ts'
import { nameOf } from '../../../src/engine/model/classes.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../../../src/model/globals.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { switches } from '../switches.ts'

const yard = 9
const blocks = 326
const second = 60

const blockGame = () => $gameMap.event(1) as Game_Event
const board = () => blockGame().statemBehavior() as BlockGame | undefined
const tokens = () => $gamePlayer.actor().joyCoinNum()
const isPlayed = () => $gameMap.mapId() === blocks && board()?.dataMatrix !== undefined

async function begin(map: number, x: number, y: number): Promise<HeadlessGame> {
  const play = await HeadlessGame.begin(parsePlayScript(JSON.stringify({ map, x, y })))
  for (const id of [switches.eveningBegan, switches.storyOver]) $gameSwitches.set(id, true)
  $gameVozi.setRemove(false)
  play.step(2)
  return play
}

function until(play: HeadlessGame, isDone: () => boolean, seconds: number): void {
  for (let step = 0; !isDone(); step++) {
    if (step > seconds * second) throw new Error(`Map ${$gameMap.mapId()}: nothing came of it`)
    play.step(1)
  }
}

test('a token at the stall buys a round; whoever wins it is back with the token, and may play again', async () => {
  const play = await begin(yard, 13, 9)
  const stall = $gameMap.event(30)!
  $gamePlayer.placeAt(stall.px, stall.py)
  play.step(30)
  const before = tokens()
  play.press('up', true)
  play.step(4)
  play.press('up', false)
  until(play, isPlayed, 30)
  expect([before, tokens()]).toEqual([1, 0])

  $gamePlayer.placeAt(450, 1920)
  $gameVozi.placeAt(1700, 1920)
  board()!.dataMatrix[19] = [1, 1, 1, 1, 1, 1, 1, 1, 2, 1]
  board()!.checkItemRemove(blockGame())
  until(play, () => $gameMap.mapId() === yard, 30)
  expect(tokens()).toBe(1)

  // "Again", she says
  until(play, isPlayed, 30)
  expect([tokens(), $gameSwitches.value(switches.gameWon), board()!.dataMatrix.flat().some(Boolean)]).toEqual(
    [0, false, false],
  )
}, 60_000)

test('a round that nobody steers ends by itself, and its blocks stand where the board says, even after a load', async () => {
  const play = await begin(blocks, 8, 19)
  $gamePlayer.battleObject().immueDeath = true
  until(play, isPlayed, 30)
  const isOver = () => $gameSwitches.value(switches.blocksAtTop)
  const faults: string[] = []
  for (let at = 0; at < 200 && !isOver() && faults.length === 0; at++) {
    if (at === 40) await play.load(await play.save())
    play.step(second)
    faults.push(...faultsOfBoard().map(fault => `${fault} after ${at} s`))
  }
  expect([isOver(), faults]).toEqual([true, []])
}, 120_000)

function faultsOfBoard(): string[] {
  const game = board()!
  const settled = $gameMap.dynamicCharacters().filter(body => nameOf(body) === 'Game_TumbloxTerrain')
  const cells = game.dataMatrix.flat().filter(value => value > 0)
  const falling = [0, 1, 2, 3].map(index => game.cellPos(index))
  return [
    settled.length !== cells.length && `${settled.length} bodies for ${cells.length} cells`,
    falling.some(({ x, y }) => x < 0 || x > 9 || y > 19) && 'a piece off the board',
  ].filter(fault => fault !== false)
}
