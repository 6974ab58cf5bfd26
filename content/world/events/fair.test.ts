import { expect, test } from 'vitest'
import type { BlockGame } from '../../../src/behaviors/blocks/BlockGame.ts'
import { Game_VolleyBall } from '../../../src/companion/games/Game_VolleyBall.ts'
import { Game_Cyclones, Game_GenLighting } from '../../../src/companion/games/raceWeather.ts'
import { nameOf } from '../../../src/engine/model/classes.ts'
import {
  $gameMap,
  $gamePlayer,
  $gameScreen,
  $gameSelfSwitches,
  $gameSwitches,
  $gameVozi,
} from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { hurdles } from '../sketch/map300.ts'
import { switches } from '../switches.ts'
import { scoreBells } from './fair.ts'
import { carefulMouse, hastyMouse } from './testing/mouse.ts'

const yard = 9
const blocks = 326
const second = 60

const blockGame = () => $gameMap.event(1) as Game_Event
const board = () => blockGame().statemBehavior() as BlockGame | undefined
const tokens = () => $gamePlayer.actor().joyCoinNum()
const isPlayed = () => $gameMap.mapId() === blocks && board()?.dataMatrix !== undefined

async function begin(map: number, x: number, y: number, seed = 1): Promise<HeadlessGame> {
  const play = await HeadlessGame.begin(parsePlayScript(JSON.stringify({ map, x, y, seed })))
  for (const id of [switches.eveningBegan, switches.cloudsOpen, switches.storyOver])
    $gameSwitches.set(id, true)
  // as a round before has left them
  if (map !== yard) for (const own of ['B', 'C']) $gameSelfSwitches.set([map, 1, own], true)
  $gameVozi.setRemove(false)
  play.step(2)
  return play
}

test('a token at the stall buys a round; whoever wins it is back with the token, and may play again', async () => {
  const play = await begin(yard, 13, 9)
  const stall = $gameMap.event(30)!
  $gamePlayer.placeAt(stall.px, stall.py)
  play.step(30)
  const before = tokens()
  play.tap('up')
  play.until(isPlayed)
  expect([before, tokens()]).toEqual([1, 0])

  $gamePlayer.placeAt(450, 1920)
  $gameVozi.placeAt(1700, 1920)
  board()!.dataMatrix[19] = [1, 1, 1, 1, 1, 1, 1, 1, 2, 1]
  board()!.checkItemRemove(blockGame())
  play.until(() => $gameMap.mapId() === yard)
  expect(tokens()).toBe(1)
  expect(Math.abs($gameVozi.px - $gamePlayer.px), 'beside her').toBeGreaterThan(50)

  // "Again", she says
  play.until(isPlayed)
  expect([tokens(), $gameSwitches.value(switches.gameWon), board()!.dataMatrix.flat().some(Boolean)]).toEqual(
    [0, false, false],
  )

  // lost, but it was the last one
  play.until(() => $gameSwitches.value(switches.blocksFall))
  $gameSwitches.set(switches.blocksAtTop, true)
  play.until(() => $gameMap.mapId() === yard && tokens() === 1)
})

test('a round that nobody steers ends by itself, and its blocks stand where the board says, even after a load', async () => {
  const play = await begin(blocks, 8, 19)
  $gamePlayer.battleObject().immueDeath = true
  play.until(isPlayed)
  const isOver = () => $gameSwitches.value(switches.blocksAtTop)
  const faults: string[] = []
  for (let at = 0; at < 200 && !isOver() && faults.length === 0; at++) {
    if (at === 40) await play.load(await play.save())
    play.step(second)
    faults.push(...faultsOfBoard().map(fault => `${fault} after ${at} s`))
  }
  expect([isOver(), faults]).toEqual([true, []])
})

test('Zozuz, beaten in the middle of her great leap, is herself again', async () => {
  const play = await begin(blocks, 8, 19)
  play.until(() => $gameVozi.fightState._bodyAttacking === 'vozi_zxc_tumblox')
  $gameVozi.tumbloxAddHp(-9999)
  play.until(() => $gameMap.mapId() === yard)
  expect($gameVozi.isBodyAttacking()).toBe(false)
})

test('how to drop a piece is learned from the piece, not by the same keys elsewhere', async () => {
  const play = await begin(blocks, 8, 19)
  play.until(isPlayed)
  for (const learned of [10, 11]) $gameSelfSwitches.set([blocks, learned, 'A'], true)
  const isLearnedFrom = (x: number, y: number) => {
    $gamePlayer.placeAt(x, y)
    play.step(5)
    for (const held of [true, false]) {
      for (const key of ['down', 'attack']) play.press(key, held)
      play.step(15)
    }
    return $gameSelfSwitches.value([blocks, 12, 'A'])
  }
  play.step(2 * second)
  expect(isLearnedFrom(500, 1700)).toBe(false)
  const cells = $gameMap.dynamicCharacters().filter(body => nameOf(body) === 'Game_TumbloxCell')
  const [highest] = cells.sort((a, b) => a.py - b.py)
  expect(isLearnedFrom(highest!.px + 48, highest!.py - 80)).toBe(true)
})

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

/** One step of a game. */
type Move = (play: HeadlessGame) => void

const staysUnderBall: Move = play => {
  const [ball] = $gameMap.madeOf(Game_VolleyBall)
  const isHers = ball?._isLeft && ball.winner() === 0
  const way = (isHers ? Math.min(ball.px - 30, 930) : 480) - $gamePlayer.px
  const reaches = isHers && ball.px < 960 && Math.abs(ball.px - $gamePlayer.px) < 90
  play.press('right', way > 14)
  play.press('left', way < -14)
  play.press('up', reaches)
  play.press('attack', reaches && $gamePlayer.py - ball.py < 160)
  play.step(1)
  play.press('attack', false)
}

/** `looks`: sees lightning and whirlwinds, too. */
function runs(looks: boolean): Move {
  let jump = 0
  return play => {
    const isNear = (x: number, far: number) => x - $gamePlayer.px > -40 && x - $gamePlayer.px < far
    const bolt = looks && $gameMap.madeOf(Game_GenLighting).some(({ px }) => isNear(px, 90))
    const whirl = looks && $gameMap.madeOf(Game_Cyclones).some(({ px }) => isNear(px, 230))
    const isBlocked = whirl || hurdles.some(column => isNear(column * 96, 110))
    if (jump > 60 || (jump === 0 && isBlocked && !bolt)) jump = jump ? 0 : 1
    else if (jump > 0) jump++
    play.press('right', !bolt || !$gamePlayer.isGrounding())
    play.press('jump', jump > 0 && (jump < 24 || (whirl && jump > 30 && jump < 50)))
    play.step(1)
  }
}

const stands: Move = play => play.step(1)

test.each<[string, number, number, Move, won: boolean]>([
  ['at the beach, who is there when the ball comes, wins', 299, 7, staysUnderBall, true],
  ['who only watches it loses', 299, 7, stands, false],
  ['in the race, who looks at the sky wins', 300, 6, runs(true), true],
  ['who only sees hurdles loses', 300, 6, runs(false), false],
])('%s', async (_, map, y, move, won) => {
  const play = await begin(map, 4, y)
  const before = tokens()
  play.until(() => $gameMap.mapId() !== map, { move: () => move(play) })
  expect([$gameSwitches.value(switches.gameWon), tokens() - before, $gameVozi.isMiniGameState()]).toEqual([
    won,
    won ? 1 : 0,
    false,
  ])
  play.step(second)
  expect(Object.values(scoreBells).filter(bell => $gameScreen.picture(bell))).toEqual([])
})

const [larder, rounds] = [325, 8]

test.each<[string, () => Move, won: [least: number, most: number]]>([
  ['who sees where everybody goes wins most rounds', carefulMouse, [rounds / 2, rounds]],
  ['who has eyes for cheese alone loses most', hastyMouse, [0, rounds / 2 - 1]],
])('in the larder, %s', async (_, mouse, [least, most]) => {
  let won = 0
  for (let seed = 1; seed <= rounds; seed++) {
    const play = await begin(larder, 9, 20, seed)
    play.until(() => $gameSwitches.value(switches.catsRun))
    play.step(seed * 7)
    const move = mouse()
    play.until(() => $gameMap.mapId() !== larder, { move: () => move(play) })
    if ($gameSwitches.value(switches.gameWon)) won++
    // nobody hangs on a string any more
    expect([$gameMap.mapId(), $gameVozi.isMiniGameState()]).toEqual([yard, false])
    const { moveStrength, maxMoveSpeed } = $gamePlayer.battleObject()
    expect([moveStrength > 0, maxMoveSpeed, $gamePlayer._physicsFlag]).toEqual([true, 6, 0])
  }
  expect(won >= least && won <= most).toBe(true)
})
